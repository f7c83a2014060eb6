import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface ChatControl extends BaseControl_T {
  /** The floating chat button goes. */
  f_hideChatIcon(): void;
  /** Offers something of the player's to a channel; 1 is a hero, by his id. */
  f_share(kind: number, id: number, channel: number): void;
  f_channelChat(channel: number, text: string): void;
}
export const ChatChannelType = { $_WORLD: 2 } as const;

export interface ChatModel {
  f_afterLogin(first: boolean): void;
  f_checkChatShow(): void;
  f_hideIcon(): void;
  /** The same, but during a battle the button goes. */
  f_checkShow(): void;
}

export interface FriendModel extends BaseModel_T {
  /** Hearts that friends have given. */
  f_xinNum: number;
}
/** Raised on that model. */
export const FriendEvent = { $_FRIEND_XIN_NUM: 'A' } as const;

export interface MailModel {
  /** There are letters to read, or gifts to take out of them. */
  f_isRedPoint(): boolean;
}

/** The best players. */
export interface XuanyaoModel {
  /** Pops up when it is due; true when it has. */
  f_openView(): boolean;
}

export interface RankModel {
  /** Whether a reward of the rankings waits. */
  f_checkRed(): boolean;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getMail: MailModel;
    f_getRank: RankModel;
    f_getXuanyao: XuanyaoModel;
    f_getChat: ChatModel;
    f_getFriend: FriendModel;
  }
  interface UpcomingControls {
    $_chat: ChatControl;
  }
}
