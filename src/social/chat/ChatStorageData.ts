import { ChatChannelType, ChatConst } from './ChatConst';
import { ChatInfo } from './ChatInfo';
import { recruitingGuild } from './messageText';

const { $_WORLD, $_SYSTEM } = ChatChannelType;

function addMessage(list: ChatInfo[], message: ChatInfo): void {
  list.push(message);
  if (list.length > ChatConst.$_MAX_MSG) list.shift();
}
const entriesOf = (stored: unknown) => Object.entries(Object(stored) as Record<string, unknown>);
const messagesOf = (stored: unknown) => (Array.isArray(stored) ? stored.filter(Boolean).map(ChatInfo.restore) : []);

/** Chat history of a role. The device stores it. All lists of messages begin with the oldest one. */
export class ChatStorageData {
  /** Messages by channel. */
  readonly $_chatDatas: Record<number, ChatInfo[] | undefined> = Object.fromEntries(
    Object.values(ChatChannelType).map((channel) => [channel, []]),
  );
  /** Private messages by the partner's role id. */
  $_chatPrivateDatas: Record<number, ChatInfo[] | undefined> = {};
  /** The list of private conversations, latest first. Each entry contains the last two messages. */
  $_chatPrivateListArr: ChatInfo[] = [];

  constructor(readonly rId: number) {}

  /**
   * Adds a message to a channel. A message from the server to the world channel is added to the system channel instead.
   * Returns the channel to which the message was added.
   */
  f_pushInfo(message: ChatInfo, channel: number): number {
    const target = channel === $_WORLD && !message.f_fromID ? $_SYSTEM : channel;
    const list = this.$_chatDatas[target];
    if (list) addMessage(list, message);
    return target;
  }

  f_pushPrivateInfo(message: ChatInfo, partner: number, name: string, sex: number): void {
    Object.assign(message, { f_toID: partner, f_toName: name, f_toSex: sex });
    this.f_updatePrivateList(message);
    const list = this.$_chatPrivateDatas[partner] ?? [];
    this.$_chatPrivateDatas[partner] = list;
    addMessage(list, message);
  }
  private f_updatePrivateList(message: ChatInfo): void {
    const { f_toID, f_toName, f_toSex, f_type, f_htmlText, receiveTime } = message;
    const before = this.$_chatPrivateListArr.find((one) => one.f_toID === f_toID);
    // Only messages from the partner contain his VIP level and portrait. For messages to him, use the previous values.
    const { f_vipLvl, f_headID, f_headID2 } = message.f_fromID === f_toID ? message : (before ?? new ChatInfo());
    const row = new ChatInfo({
      f_type,
      f_toID,
      f_toName,
      f_toSex,
      f_htmlText,
      f_vipLvl,
      f_headID,
      f_headID2,
      receiveTime,
      f_fromID: f_toID,
      f_content2: before?.f_htmlText ?? '',
    });
    const others = this.$_chatPrivateListArr.filter((one) => one !== before);
    this.$_chatPrivateListArr = [row, ...others].slice(0, ChatConst.MAX_PARTNERS);
    for (const { f_toID: id } of others.slice(ChatConst.MAX_PARTNERS - 1)) delete this.$_chatPrivateDatas[id];
  }

  /** Loads the history that the device has stored. Skips damaged parts. */
  f_clone(stored: unknown): this {
    const { $_chatDatas, $_chatPrivateDatas } = Object(stored) as Partial<ChatStorageData>;
    for (const [channel, messages] of entriesOf($_chatDatas)) {
      for (const message of messagesOf(messages)) {
        const isRecruiting = message.f_type === $_WORLD && recruitingGuild(message.f_htmlText) !== undefined;
        if (!isRecruiting) this.f_pushInfo(message, Number(channel));
      }
    }
    for (const [partner, messages] of entriesOf($_chatPrivateDatas)) {
      if (!Number(partner)) continue;
      for (const message of messagesOf(messages))
        this.f_pushPrivateInfo(message, Number(partner), message.f_toName, message.f_toSex);
    }
    this.$_chatPrivateListArr.sort((a, b) => b.receiveTime - a.receiveTime);
    return this;
  }
}
