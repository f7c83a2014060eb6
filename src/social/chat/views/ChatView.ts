import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { TabPanel } from '../../../core/ui/TabPanel';
import { EventType, skinned, stage, type TouchEvent, typing } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIBtnGroup } from '../../../framework/ui/widgets/parts/EUIBtnGroup';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuildEvent } from '../../../guild/core/GuildConst';
import { ChatChannelType, ChatConst, ChatEvent } from '../ChatConst';
import type { ChatInfo } from '../ChatInfo';
import type { ChatModel } from '../ChatModel';
import { typed } from '../lines';
import { ChatViewSkin } from '../skins';
import { ChatContentItem } from './ChatContentItem';
import { ChatFaceBox } from './ChatFaceBox';
import { ChatPrivateContent } from './ChatPrivateContent';
import { ChatOtherRoleContent, ChatSelfRoleContent } from './ChatRoleContent';
import { Face } from './Face';

const { $_SYSTEM, $_WORLD, $_CORPS, $_FRIENDS, $_SERVER } = ChatChannelType;
/** Channel of each tab, and the pictures with its name: normal, and while it is selected. */
const TABS = [
  [$_SYSTEM, 'label_tab_chat_xitong_1_png', 'label_tab_chat_xitong_2_png'],
  [$_WORLD, 'label_tab_chat_shijie_1_png', 'label_tab_chat_shijie_2_png'],
  [$_CORPS, 'label_tab_chat_juntuan_1_png', 'label_tab_chat_juntuan_2_png'],
  [$_FRIENDS, 'label_tab_chat_shiliao_1_png', 'label_tab_chat_shiliao_2_png'],
  [$_SERVER, 'label_tab_chat_kuafu_1_png', 'label_tab_chat_kuafu_2_png'],
] as const;
const TAB = 126;
/** If the end of the list is no further away than this number of pixels, the list scrolls to new messages. */
const NEAR = 60;
/** Distance of the emoji popup above the button that opens it. */
const FACES = 300;
/** Word keys of the texts for empty channels. Other channels have a general text. */
const QUIET: Readonly<Record<number, string>> = { [$_SYSTEM]: 'chatNoNews', [$_FRIENDS]: 'chatNoPrivate' };
/** Passed to `f_setPrompt` instead of a channel to show the general prompt. */
const NONE = -1;

type Row = EUIView_T & { f_init(line: ChatInfo): void };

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
  private shown: number = NONE;
  /** True if the player has sent something since he opened the screen. */
  private $_haveSend = false;

  private get m(): ChatModel {
    return models.f_getChat();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_input.maxChars = ChatConst.MAX_LENGTH;
    this.sendButton = this.button(() => this.f_sendMsg(), this.$_sendBack, this.$_sendIcon);
    this.button(this.goBack, this.$_closeBtn);
    this.makeTabs();
    // The model only shows a recruiting message if its guild is in this list.
    this.requestData(() => controls.$_guild.f_guildList());
    this.f_setBtnData(this.m.$_curSelCnl);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.m, ChatEvent.$_ADD_CHANNEL_MSG, this.f___onMsgUpdateHandler);
    this.f_addE(this.m, ChatEvent.$_OPEN_PRIVATE, this.f_openPrivate);
    this.f_addE(stage, EventType.TOUCH_TAP, this.f_onClickStageHandler);
    this.follow(models.f_getGuild(), [GuildEvent.$_GUILD_INFO, GuildEvent.$_DEPART], this.checkGuild);
  }
  /** Updates the input if the player joins or leaves a guild while the guild channel is open. */
  private checkGuild(): void {
    if (this.shown === $_CORPS && this.$_input.enabled !== this.canSpeak($_CORPS)) this.f_setBtnData($_CORPS);
  }

  // Channels

  private makeTabs(): void {
    const backs = [this.$_btnTab1, this.$_btnTab2, this.$_btnTab3, this.$_btnTab4, this.$_btnTab5];
    const labels = [this.$_btnLabel1, this.$_btnLabel2, this.$_btnLabel3, this.$_btnLabel4, this.$_btnLabel5];
    const buttons = TABS.map(([channel, label, chosen], i) => {
      const button = this.button(() => {}, backs[i], labels[i]);
      button.$_id = channel;
      button.f_setStyle(0, 'source', Pic.TAB, Pic.TAB_CHOSEN);
      button.f_setStyle(1, 'source', label, chosen);
      return button;
    });
    this.$_tab = this.own(Manager_T.$_pool.f_create(EUIBtnGroup));
    this.$_tab.f_initialize(...buttons);
    this.$_tab.f___afterSelected(this.f_onTabSelected, this);
    // A second tap on the tab for private messages returns from a conversation to the list of conversations.
    this.$_tab.f___repeatedSelected((button: EUIButton | undefined) => {
      if (button?.$_id === $_FRIENDS) this.f_onTabSelected(button);
    }, this);
    this.$_tab.f_initAlign(TabPanel.$_TAB_RIGHT, backs[0].y, TAB);
    this.$_tab.f_switchTabHide($_SERVER, this.m.f_showServer);
    for (const [i, { x }] of backs.entries()) {
      Object.assign(this.unreadMarks[i].red, { x: x + TAB - 32 });
      Object.assign(this.unreadMarks[i].text, { x: x + TAB - 32 });
    }
  }
  private f_onTabSelected(button: EUIButton | undefined): void {
    if (!button) return;
    this.f_saveTempInput();
    this.m.$_curSelCnl = button.$_id;
    if (button.$_id === $_FRIENDS) this.m.f_changeToPrivateList();
    this.f_setBtnData(button.$_id);
  }
  private f_openPrivate(): void {
    this.f_saveTempInput();
    this.f_setBtnData(this.m.$_curSelCnl);
  }
  /** Shows a channel, and adapts the input to it. */
  private f_setBtnData(channel: number): void {
    for (const [id] of TABS) Object.assign(this.$_tab.f_getBtn(id) ?? {}, { f_selected: id === channel });
    this.shown = channel;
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
    this.drawLater(this.drawLines);
  }
  private canSpeak(channel: number): boolean {
    if (channel === $_CORPS) return !!models.f_getGuild().id;
    return channel === $_FRIENDS ? !!this.m.f_privateRoleID : channel !== $_SYSTEM;
  }

  // The input

  private f_saveTempInput(): void {
    if (this.$_input.text) this.m.f_saveInput(this.$_input.text, this.shown);
  }
  /** Text that tells from which level the player can write in the channels; undefined if he has reached it. */
  private get lockedText(): string | undefined {
    const { $_CHAT_SHOUT } = OpenCVO;
    if (OpenCVO.f_isOpenOne($_CHAT_SHOUT)) return undefined;
    return word('chatIV6', GameManager.cvo.f_getOpen().f_getCVO($_CHAT_SHOUT)?.$_conds[0]?.$_value ?? '');
  }
  /** Sets the prompt of the input for a channel. In public channels, also restores text that was not sent. */
  private f_setPrompt(channel: number): void {
    const { $_input, m, lockedText } = this;
    const isPartnerList = $_input.textAlign === 'center';
    this.$_autoSend = false;
    $_input.textAlign = 'center';
    if (channel === $_SYSTEM) $_input.prompt = word('chatIV1');
    else if (channel === $_FRIENDS)
      $_input.prompt = m.partnerName ? word('chatWhisperTo', m.partnerName) : word('chatIV3');
    else if (channel !== $_WORLD && channel !== $_SERVER) $_input.prompt = lockedText ?? word('chatIV4');
    else {
      $_input.textAlign = 'left';
      const kept = m.f_getInput;
      if (kept) {
        $_input.edit(kept);
        $_input.prompt = kept;
        m.f_saveInput('', channel);
      } else if (lockedText) $_input.prompt = lockedText;
      else if (!this.$_haveSend || $_input.prompt === word('chatIV1')) {
        const greetings = word('chatIV8').split('|');
        $_input.prompt = greetings[Math.floor(Math.random() * greetings.length)];
        this.$_autoSend = true;
      } else if (isPartnerList) $_input.prompt = word('chatIV4');
    }
  }

  /** Sends the emoji `face`, or the typed text if it is undefined. */
  private f_sendMsg(face?: string): void {
    const { $_input, m } = this;
    const channel = m.$_curSelCnl;
    if (!this.canSpeak(channel)) return;
    const text = face ?? typed($_input.text || (this.$_autoSend ? $_input.prompt : ''));
    if (!text) FloatMsg.f_show((channel !== $_FRIENDS && this.lockedText) || word('chatIV5'));
    else if (m.f_checkCD(channel) && this.say(channel, text) && !face) {
      $_input.text = '';
      $_input.prompt = '';
      this.$_haveSend = true;
      // The channel between all servers and the world channel share the saved input.
      m.f_saveInput('', channel === $_SERVER ? $_WORLD : channel);
      this.f_setPrompt(channel);
    }
  }
  /** Sends a text. Returns false if the player's level is too low. */
  private say(channel: number, text: string): boolean {
    const chat = controls.$_chat;
    const { lockedText } = this;
    // The cooldown also applies to players whose level is too low.
    this.m.f_updateCD(channel);
    if (channel === $_FRIENDS) chat.f_privateChat(this.m.f_privateRoleID, text);
    else if (!lockedText) chat.f_channelChat(channel, text);
    else {
      FloatMsg.f_show(lockedText);
      return false;
    }
    return true;
  }

  // Emojis

  /** Opens the emoji popup, or closes it after any tap, even on another window above the chat. */
  private f_onClickStageHandler({ target }: TouchEvent): void {
    const { $_faceButton, $_boxLayer } = this;
    const isOpen = $_boxLayer.numChildren > 0;
    this.faceBox?.f_hide();
    if (target !== $_faceButton || isOpen) return;
    this.faceBox ??= new ChatFaceBox((face) => this.f_faceSelect(face));
    this.faceBox.f_show($_faceButton.y - FACES, $_boxLayer, this.width);
  }
  private f_faceSelect(face: string): void {
    this.f_setPrompt(NONE);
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
      const count = this.m.f_getChatNum(TABS[i][0]);
      red.visible = count > 0;
      text.text = count ? `${count}` : '';
    }
  }
  private f_clearChatNum(channel: number): void {
    this.m.f_cleanChatNum(channel);
    this.m.raise(ChatEvent.$_ADD_CHANNEL_MSG);
    this.f_setChatNum();
  }
  private f___onMsgUpdateHandler(channels?: readonly number[]): void {
    if (channels?.includes(this.m.$_curSelCnl)) this.drawLater(this.drawLines);
    this.f_setChatNum();
  }

  // Messages

  private drawLines(): void {
    const { $_msgScroll, $_msgGroup, m } = this;
    const channel = m.$_curSelCnl;
    const partner = channel === $_FRIENDS ? m.f_privateRoleID : 0;
    if (partner) models.f_getFriend().f_removeRedPoint(partner);
    if (channel === $_FRIENDS && !partner) this.$_isInit = true;

    const lines = m.f_getInfos(channel);
    const shown = new Set(lines);
    let removedHeight = 0;
    for (const [line, row] of this.rows) {
      if (!this.$_isInit && shown.has(line)) continue;
      removedHeight += row.height;
      row.f_dispose();
      this.rows.delete(line);
    }
    const isAtEnd = $_msgGroup.scrollV + $_msgScroll.height >= $_msgGroup.contentHeight - NEAR;
    let y = 0;
    for (const line of lines) {
      const row = this.rows.get(line) ?? this.makeRow(line, partner);
      row.y = y;
      y += row.height;
    }
    $_msgGroup.contentHeight = y;
    const isOwn = lines.at(-1)?.f_fromID === models.$_role?.id;
    if (this.$_isInit || isAtEnd || isOwn) $_msgScroll.f_scrollTo(y, false);
    // The player is reading older messages, so keep them in place.
    else $_msgGroup.scrollV = Math.max(0, $_msgGroup.scrollV - removedHeight);
    this.$_isInit = false;
    this.$_nobody.visible = !lines.length;
    const isOutside = channel === $_CORPS && !this.canSpeak($_CORPS);
    const quiet = isOutside ? 'chatNoGuild' : (QUIET[channel] ?? 'chatQuiet');
    this.$_nobodyTxt.text = partner ? word('chatFirstWords', m.partnerName) : word(quiet);
  }
  private makeRow(line: ChatInfo, partner: number): Row {
    const row = this.$_msgGroup.addChild(new (this.rowClass(line, partner))() as Row);
    row.f_init(line);
    this.rows.set(line, row);
    return row;
  }
  private rowClass(line: ChatInfo, partner: number): new () => Row {
    if (line.f_type === $_FRIENDS && !partner) return ChatPrivateContent;
    if (line.f_type === $_SYSTEM || !line.f_fromID) return ChatContentItem;
    return line.f_fromID === models.$_role?.id ? ChatSelfRoleContent : ChatOtherRoleContent;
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
