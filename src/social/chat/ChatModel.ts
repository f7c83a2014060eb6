import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ChatChannelType, ChatConst, ChatEvent } from './ChatConst';
import { ChatInfo } from './ChatInfo';
import { ChatStorageData } from './ChatStorageData';
import type { ChatRolePrivateInfoCMD } from './messages';
import { f_encodeZhaomuId } from './messageText';
import { ChatIcon } from './views/ChatIcon';

const { $_WORLD, $_CORPS, $_FRIENDS, $_SERVER } = ChatChannelType;
type Position = readonly [x: number, y: number];
const STORAGE_KEY = LocalStorageManager.$_chat;
/** Limits the value to the range. If `least` is greater than `most`, as on short screens, returns `most`. */
const clamped = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

export class ChatModel extends BaseModel_T {
  /** The channel that is open. If the chat is closed, the channel that it will show. */
  declare $_curSelCnl: number;
  /** Role id of the partner in the open private conversation; 0 if none is open. */
  declare private partner: number;
  declare private history: ChatStorageData | null;
  /**
   * Chat history by role id. That of the present role is a `ChatStorageData`. Those of other roles are kept as the
   * device has stored them.
   */
  declare $_localStorageDataMap: Record<string, unknown>;
  /** Number of unread messages by channel. */
  declare $_chatNums: Record<number, number | undefined>;
  /** Time of the player's last message in the world channel, in server seconds. */
  declare $_wordChatCD: number;
  /** Unsent input for the world channel. */
  declare $_chatTempInput: string;
  /** 1 if the player can use the channel between all servers, otherwise 0. */
  declare $_isServerChat: number;
  declare $_rolePrivateInfos: Record<number, ChatRolePrivateInfoCMD['bodies']['answer'] | undefined>;
  declare private icon: ChatIcon | null;
  /** Position to which the player has dragged the chat button. */
  declare private iconPosition: Position | null;

  override f_init(): void {
    this.$_curSelCnl = $_WORLD;
    this.partner = 0;
    this.history = null;
    this.$_localStorageDataMap = {};
    this.$_chatNums = {};
    this.$_chatTempInput = '';
    this.$_isServerChat = 0;
    this.icon?.f_dispose();
    this.icon = null;
    // Keep these values after a logout.
    this.$_wordChatCD ??= 0;
    this.$_rolePrivateInfos ??= {};
    this.iconPosition ??= null;
  }
  override f_afterLogin(): void {
    this.$_chatNums = {};
    this.f_checkChatShow();
    this.raise(ChatEvent.$_ADD_CHANNEL_MSG);
  }
  override f_newLevel(): void {
    this.f_checkChatShow();
  }

  // History

  /**
   * History of the present role; null before the login. It is loaded when it is first needed, because messages can
   * arrive as soon as the role enters the game.
   */
  get $_localStorageData(): ChatStorageData | null {
    const id = models.$_role?.id;
    if (!id) return null;
    if (this.history?.rId !== id) {
      const { [id]: storedHistory, ...others } = Object(GameManager.$_localStorage.f_getItem(STORAGE_KEY)) as Record<
        string,
        unknown
      >;
      this.history = new ChatStorageData(id).f_clone(storedHistory);
      const kept = Object.entries(others).slice(-ChatConst.MAX_OTHER_ROLES);
      this.$_localStorageDataMap = { ...Object.fromEntries(kept), [id]: this.history };
      if (!storedHistory) this.f_saveLocalData();
    }
    return this.history;
  }
  f_saveLocalData(): void {
    if (this.$_localStorageData) GameManager.$_localStorage.f_setItem(STORAGE_KEY, this.$_localStorageDataMap);
  }

  /**
   * Returns the messages of a channel, oldest first. For private messages, returns the open conversation, or the list
   * of conversations if none is open.
   */
  f_getInfos(channel: number): readonly ChatInfo[] {
    const history = this.$_localStorageData;
    if (channel !== $_FRIENDS) return history?.$_chatDatas[channel] ?? [];
    return (this.partner ? history?.$_chatPrivateDatas[this.partner] : history?.$_chatPrivateListArr) ?? [];
  }

  /** Adds a message that has arrived in a channel. */
  receive(message: ChatInfo, channel: number): void {
    const history = this.$_localStorageData;
    if (history) this.afterReceiving(message, history.f_pushInfo(message, channel));
  }
  receivePrivate(message: ChatInfo, partner: number, name: string, sex: number): void {
    const history = this.$_localStorageData;
    if (!history) return;
    history.f_pushPrivateInfo(message, partner, name, sex);
    if (message.f_fromID === partner && !this.isReading($_FRIENDS, partner))
      models.f_getFriend().f_setRedPoint(partner);
    this.afterReceiving(message, $_FRIENDS, partner);
  }
  private afterReceiving(message: ChatInfo, channel: number, partner = 0): void {
    const isOwn = message.f_fromID === models.$_role?.id;
    // The player has read his own message, even if he has left the conversation before the server sends it back. So count
    // it as a message of the open conversation.
    this.f_updateChatNum(channel, isOwn ? this.partner : partner);
    this.raise(ChatEvent.$_ADD_CHANNEL_MSG, [channel]);
    this.f_saveLocalData();
    if (isOwn) GameManager.$_platform.f_chatMonitor(channel, message.f_htmlText, partner);
  }

  /** Deletes the guild channel when the player leaves his guild. */
  forgetGuild(): void {
    const history = this.$_localStorageData;
    if (history) history.$_chatDatas[$_CORPS] = [];
    this.f_cleanChatNum($_CORPS);
    this.raise(ChatEvent.$_ADD_CHANNEL_MSG, [$_CORPS]);
    this.f_saveLocalData();
  }

  // Unread messages

  private isReading(channel: number, partner: number): boolean {
    const isOpen = channel === this.$_curSelCnl && Manager_T.$_view.f_isOpenning(ViewId.CHAT);
    return isOpen && (channel !== $_FRIENDS || partner === this.partner);
  }
  f_updateChatNum(channel: number, partner = 0): void {
    if (this.isReading(channel, partner) || !OpenCVO.f_isOpenOne(OpenCVO.$_CHAT)) return;
    this.$_chatNums[channel] = (this.$_chatNums[channel] ?? 0) + 1;
  }
  /** Marks all messages of a channel as read. */
  f_cleanChatNum(channel: number): void {
    this.$_chatNums[channel] = 0;
  }
  f_getChatNum(channel: number): number {
    if (channel === $_SERVER && !this.f_showServer) return 0;
    return this.$_chatNums[channel] ?? 0;
  }

  // Open channel and partner

  f_setChatChannel(channel: number, partner = 0): void {
    this.$_curSelCnl = channel;
    this.f_privateRoleID = partner;
    this.raise(ChatEvent.$_OPEN_PRIVATE);
  }
  /** Role id of the partner in the open private conversation; 0 if none is open. */
  get f_privateRoleID(): number {
    return this.partner;
  }
  set f_privateRoleID(v: number) {
    this.partner = v;
    this.f_checkRolePrivateInfo(v);
  }
  f_changeToPrivateList(): void {
    if (this.partner) this.f_privateRoleID = 0;
  }
  /** Requests the partner's account on the platform. Only one publishing channel needs it. */
  f_checkRolePrivateInfo(id: number): void {
    if (this.$_rolePrivateInfos[id] || GameUtil.f_ridToSrvId(id) <= 0) return;
    if (models.f_getOstrale().f_isOstrale()) controls.$_chat.f_rolePrivateInfo(id);
  }
  /** True if the player can use the channel between all servers. */
  get f_showServer(): boolean {
    return this.$_isServerChat === 1;
  }
  openServerChat(): void {
    this.$_isServerChat = 1;
    this.raise(ChatEvent.$_ADD_CHANNEL_MSG);
  }

  // Sending

  /** Returns true if the cooldown of the channel is over. Otherwise tells the player how long it lasts. */
  f_checkCD(channel: number): boolean {
    const left = this.$_wordChatCD + ChatConst.COOLDOWN + 1 - serverSeconds();
    if (channel !== $_WORLD || left <= 0) return true;
    FloatMsg.f_show(word('chatIV7', left));
    return false;
  }
  f_updateCD(channel: number): void {
    if (channel === $_WORLD) this.$_wordChatCD = serverSeconds();
  }
  /** Keeps text that the player has typed but not sent. */
  f_saveInput(text: string, channel: number): void {
    if (channel === $_WORLD) this.$_chatTempInput = text;
  }
  get f_getInput(): string {
    return this.$_chatTempInput;
  }

  /** Posts a guild's recruiting message in the world channel. Returns false if there is no connection. */
  f_sendGMMsg(guild: number, senderName: string): boolean {
    const text = f_encodeZhaomuId(guild) + ChatConst.$_CHAT_GM_GUILD_ZHAOMU + senderName;
    return controls.$_chat.f_channelChat($_WORLD, text);
  }
  /** Shows a guild's recruiting message, but only if the guild is in the list of guilds. */
  f_showGMMsg(guild: number, channel: number, senderName: string): void {
    const listedGuild = models.f_getGuild().$_guildList.f_get(guild);
    if (!listedGuild) return;
    const f_htmlText = word(
      'guildIV163',
      HtmlUtil_T.f_escape(senderName),
      HtmlUtil_T.f_escape(listedGuild.$_name),
      guild,
    );
    this.receive(new ChatInfo({ f_type: channel, f_zhaomuId: guild, f_htmlText }), channel);
  }

  // Chat button

  get chatIcon(): ChatIcon {
    this.icon ??= new ChatIcon();
    return this.icon;
  }
  f_showIcon(): void {
    const { chatIcon } = this;
    // If the button is already visible, keep its position, because a screen may have moved it.
    if (chatIcon.parent) return;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_CHAT, chatIcon);
    this.placeIcon();
  }
  /** Moves the button to its position, but not beyond the edges of the screen. */
  placeIcon(): void {
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    const [right, bottom] = word('chatIV12').split('|').map(Number);
    this.icon?.f_setPos(...this.clampedPosition(...(this.iconPosition ?? [width - right, height - bottom])));
  }
  private clampedPosition(x: number, y: number): Position {
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    const [left, right, top, bottom] = word('chatIV11').split('|').map(Number);
    return [clamped(x, left, width - right), clamped(y, top, height - bottom)];
  }
  f_hideIcon(): void {
    this.icon?.removeFromParent();
  }
  f_checkChatShow(): void {
    if (OpenCVO.f_isOpenOne(OpenCVO.$_CHAT)) this.f_showIcon();
    else this.f_hideIcon();
  }
  f_checkShow(): void {
    if (models.f_getBattle().f_isBattle) this.f_hideIcon();
    else this.f_checkChatShow();
  }
  /** Call while the player drags the button. `x` and `y` are the position of the finger. Returns that of the button. */
  f_checkXY(x: number, y: number): Position {
    return this.f_fixPos(x - ChatIcon.SIZE / 2, y - ChatIcon.SIZE / 2);
  }
  f_fixPos(x: number, y: number): Position {
    this.iconPosition = this.clampedPosition(x, y);
    return this.iconPosition;
  }
}
