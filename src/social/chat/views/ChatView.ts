import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { TabPanel } from '../../../core/ui/TabPanel';
import { EventType, skinned, stage, type TouchEvent, typing } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { ChatChannelType, ChatEvent } from '../ChatConst';
import type { ChatInfo } from '../ChatInfo';
import type { ChatModel } from '../ChatModel';
import { withoutPunctuation } from '../messageText';
import { ChatViewSkin } from '../skins';
import { ChatContentItem } from './ChatContentItem';
import { ChatFaceBox } from './ChatFaceBox';
import { ChatPrivateContent } from './ChatPrivateContent';
import { ChatOtherRoleContent, ChatSelfRoleContent } from './ChatRoleContent';
import { Face } from './Face';

const { $_SYSTEM, $_WORLD, $_CORPS, $_FRIENDS, $_SERVER } = ChatChannelType;
/** Channel of each tab. */
const TABS = [$_SYSTEM, $_WORLD, $_CORPS, $_FRIENDS, $_SERVER] as const;
const TAB_WIDTH = 126;
/** Distance of the emoji popup above the button that opens it. */
const FACE_BOX_DISTANCE = 300;
/** Passed to `f_setPrompt` instead of a channel to show the general prompt. */
const NO_CHANNEL = -1;

type Row = EUIView_T & { f_init(message: ChatInfo): void };

/** The chat screen: messages by channel, and the input of the player. */
export class ChatView extends skinned(PersistentView, ChatViewSkin) {
  declare $_tab: EUIBtnGroup;
  declare private sendButton: EUIButton;
  private faceBox: ChatFaceBox | null = null;
  /** The rows of the list by their message, oldest first. */
  private rows: Map<ChatInfo, Row> = new Map();
  /** True if the whole list must be created again when it is drawn next. */
  private $_isInit = true;
  /** True if the prompt is a greeting. It is sent if the player has not typed anything. */
  private $_autoSend = false;
  /** The channel for which the player is typing. */
  private inputChannel: number = NO_CHANNEL;
  /** True if the player has sent a text since he opened the screen. Emojis do not count. */
  private $_haveSend = false;

  private get model(): ChatModel {
    return models.f_getChat();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.sendButton = this.button(() => this.f_sendMsg(), this.$_sendBack, this.$_sendIcon);
    this.button(this.goBack, this.$_closeBtn);
    this.makeTabs();
    this.f_setBtnData(this.model.$_curSelCnl);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ChatEvent.$_ADD_CHANNEL_MSG, this.f___onMsgUpdateHandler);
    this.f_addE(this.model, ChatEvent.$_OPEN_PRIVATE, this.f_openPrivate);
    this.f_addE(stage, EventType.TOUCH_TAP, this.f_onClickStageHandler);
  }

  // Channels

  private makeTabs(): void {
    const backs = [this.$_btnTab1, this.$_btnTab2, this.$_btnTab3, this.$_btnTab4, this.$_btnTab5];
    const names = [this.$_btnLabel1, this.$_btnLabel2, this.$_btnLabel3, this.$_btnLabel4, this.$_btnLabel5];
    this.$_tab = this.tabRow(this.f_onTabSelected, ...TABS.map((id, i) => [id, backs[i], names[i]] as const));
    // A second tap on the tab for private messages returns from a conversation to the list of conversations.
    this.$_tab.f___repeatedSelected((button: EUIButton | undefined) => {
      if (button?.$_id === $_FRIENDS) this.f_onTabSelected(button);
    }, this);
    this.$_tab.f_initAlign(TabPanel.$_TAB_RIGHT, backs[0].y, TAB_WIDTH);
    this.$_tab.f_switchTabHide($_SERVER, this.model.f_showServer);
    for (const [i, { x }] of backs.entries()) {
      Object.assign(this.unreadMarks[i].red, { x: x + TAB_WIDTH - 32 });
      Object.assign(this.unreadMarks[i].text, { x: x + TAB_WIDTH - 32 });
    }
  }
  private f_onTabSelected(button: EUIButton | undefined): void {
    if (!button) return;
    this.f_saveTempInput();
    this.model.$_curSelCnl = button.$_id;
    if (button.$_id === $_FRIENDS) this.model.f_changeToPrivateList();
    this.f_setBtnData(button.$_id);
  }
  private f_openPrivate(): void {
    this.f_setBtnData(this.model.$_curSelCnl);
  }
  /** Shows a channel, and adapts the input to it. */
  private f_setBtnData(channel: number): void {
    for (const id of TABS) Object.assign(this.$_tab.f_getBtn(id) ?? {}, { f_selected: id === channel });
    this.inputChannel = channel;
    this.f_clearChatNum(channel);
    const canSpeak = this.canSpeak(channel);
    this.$_input.enabled = canSpeak;
    this.sendButton.f_setEnable(canSpeak);
    this.$_faceButton.touchEnabled = canSpeak;
    if (canSpeak) this.$_faceButton.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_faceButton);
    this.$_input.text = '';
    this.f_setPrompt(channel);
    this.$_isInit = true;
    this.drawLater(this.drawMessages);
  }
  private canSpeak(channel: number): boolean {
    if (channel === $_CORPS) return !!models.f_getGuild().id;
    return channel === $_FRIENDS ? !!this.model.f_privateRoleID : channel !== $_SYSTEM;
  }

  // The input

  private f_saveTempInput(): void {
    if (this.$_input.text) this.model.f_saveInput(this.$_input.text, this.inputChannel);
  }
  /** Text that tells from which level the player can write in the channels; undefined if he has reached it. */
  private get lockedText(): string | undefined {
    const { $_CHAT_SHOUT } = OpenCVO;
    if (OpenCVO.f_isOpenOne($_CHAT_SHOUT)) return undefined;
    return word('chatIV6', GameManager.cvo.f_getOpen().f_getCVO($_CHAT_SHOUT)?.$_conds[0]?.$_value ?? '');
  }
  /**
   * Sets the prompt of the input for a channel. In the world channel and the channel between all servers, also restores
   * the text that the player has typed in the world channel but not sent.
   */
  private f_setPrompt(channel: number): void {
    const { $_input, model } = this;
    this.$_autoSend = false;
    if (channel !== $_WORLD && channel !== $_SERVER) {
      $_input.textAlign = 'center';
      $_input.prompt = word(channel === $_SYSTEM ? 'chatIV1' : channel === $_FRIENDS ? 'chatIV3' : 'chatIV4');
      return;
    }
    const savedInput = model.f_getInput;
    if (savedInput) {
      $_input.textAlign = 'left';
      $_input.edit(savedInput);
      $_input.prompt = savedInput;
      model.f_saveInput('', channel);
    } else if (!this.$_haveSend || $_input.prompt === word('chatIV1')) {
      $_input.textAlign = 'left';
      const greetings = word('chatIV8').split('|');
      $_input.prompt = greetings[Math.floor(Math.random() * greetings.length)];
      this.$_autoSend = true;
    }
  }

  /** Sends the emoji `face`, or the typed text if it is undefined. */
  private f_sendMsg(face?: string): void {
    const { $_input, model } = this;
    const channel = model.$_curSelCnl;
    if (channel === $_SYSTEM) return;
    const text = face ?? withoutPunctuation($_input.text || (this.$_autoSend ? $_input.prompt : ''));
    if (!text) FloatMsg.f_show(word('chatIV5'));
    else if (model.f_checkCD(channel) && this.sendText(channel, text) && !face) {
      $_input.text = '';
      $_input.prompt = '';
      this.$_haveSend = true;
      // The channel between all servers shares its saved input with the world channel. Clear it there.
      model.f_saveInput('', channel === $_SERVER ? $_WORLD : channel);
      this.f_setPrompt(channel);
    }
  }
  /** Sends a text. Returns false if the player's level is too low or there is no connection. */
  private sendText(channel: number, text: string): boolean {
    const chat = controls.$_chat;
    const { lockedText, model } = this;
    let isSent = false;
    if (channel === $_FRIENDS) isSent = chat.f_privateChat(model.f_privateRoleID, text);
    else if (!lockedText) isSent = chat.f_channelChat(channel, text);
    else FloatMsg.f_show(lockedText);
    // The cooldown begins with each attempt, even if nothing was sent.
    model.f_updateCD(channel);
    return isSent;
  }

  // Emojis

  /** A tap on the emoji button opens the popup. A tap anywhere outside the popup closes it. */
  private f_onClickStageHandler({ target }: TouchEvent): void {
    const { $_faceButton, $_boxLayer } = this;
    const isOpen = $_boxLayer.numChildren > 0;
    this.faceBox?.f_hide();
    if (target !== $_faceButton || isOpen) return;
    this.faceBox ??= new ChatFaceBox((face) => this.f_faceSelect(face));
    this.faceBox.f_show($_faceButton.y - FACE_BOX_DISTANCE, $_boxLayer, this.width);
  }
  private f_faceSelect(face: string): void {
    this.f_setPrompt(NO_CHANNEL);
    this.$_input.setFocus();
    this.f_sendMsg(Face.f_faceName(face));
  }

  // Unread numbers

  private get unreadMarks() {
    const reds = [this.$_red1, this.$_red2, this.$_red3, this.$_red4, this.$_red5];
    const texts = [this.$_txt1, this.$_txt2, this.$_txt3, this.$_txt4, this.$_txt5];
    return reds.map((red, i) => ({ red, text: texts[i] }));
  }
  private f_setChatNum(): void {
    for (const [i, { red, text }] of this.unreadMarks.entries()) {
      const count = this.model.f_getChatNum(TABS[i]);
      red.visible = count > 0;
      text.text = count ? `${count}` : '';
    }
  }
  private f_clearChatNum(channel: number): void {
    this.model.f_cleanChatNum(channel);
    this.model.raise(ChatEvent.$_ADD_CHANNEL_MSG, [channel]);
    this.f_setChatNum();
  }
  private f___onMsgUpdateHandler(channels?: readonly number[]): void {
    if (channels?.includes(this.model.$_curSelCnl)) this.drawLater(this.drawMessages);
    this.f_setChatNum();
  }

  // Messages

  private drawMessages(): void {
    // The chat only shows the recruiting messages of guilds in this list. Request it again, because it may be outdated.
    controls.$_guild.f_guildList();
    const { $_msgScroll, $_msgGroup, model } = this;
    const channel = model.$_curSelCnl;
    const partner = channel === $_FRIENDS ? model.f_privateRoleID : 0;
    if (partner) models.f_getFriend().f_removeRedPoint(partner);
    if (channel === $_FRIENDS && !partner) this.$_isInit = true;

    const messages = model.f_getInfos(channel);
    const shown = new Set(messages);
    let hasChanged = this.$_isInit;
    for (const [message, row] of this.rows) {
      if (!this.$_isInit && shown.has(message)) continue;
      hasChanged = true;
      row.f_dispose();
      this.rows.delete(message);
    }
    let y = 0;
    for (const message of messages) {
      hasChanged ||= !this.rows.has(message);
      const row = this.rows.get(message) ?? this.makeRow(message, partner);
      row.y = y;
      y += row.height;
    }
    $_msgGroup.contentHeight = y;
    if (hasChanged) $_msgScroll.f_scrollTo(y, false);
    this.$_isInit = false;
    this.$_nobody.visible = !messages.length;
  }
  private makeRow(message: ChatInfo, partner: number): Row {
    const row = this.$_msgGroup.addChild(new (this.rowClass(message, partner))() as Row);
    row.f_init(message);
    this.rows.set(message, row);
    return row;
  }
  private rowClass(message: ChatInfo, partner: number): new () => Row {
    if (message.f_type === $_FRIENDS && !partner) return ChatPrivateContent;
    if (message.f_type === $_SYSTEM || !message.f_fromID) return ChatContentItem;
    return message.f_fromID === models.$_role?.id ? ChatSelfRoleContent : ChatOtherRoleContent;
  }

  override f_dispose(): void {
    // If the player is still composing a word with an input method, finish it.
    typing.end(this.$_input);
    this.f_saveTempInput();
    for (const row of this.rows.values()) row.f_dispose();
    this.rows.clear();
    this.faceBox = null;
    super.f_dispose();
  }
}
