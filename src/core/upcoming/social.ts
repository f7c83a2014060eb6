import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { BaseModel_T } from '../../framework/BaseModel_T';

export interface ChatControl extends BaseControl_T {
  /** The floating chat button goes. */
  f_hideChatIcon(): void;
}

export interface ChatModel {
  f_checkChatShow(): void;
}

export interface FriendModel extends BaseModel_T {
  /** Hearts that friends have given. */
  f_xinNum: number;
}
/** Raised on that model. */
export const FriendEvent = { $_FRIEND_XIN_NUM: 'A' } as const;

declare module '../registry/known' {
  interface UpcomingModels {
    f_getChat: ChatModel;
    f_getFriend: FriendModel;
  }
  interface UpcomingControls {
    $_chat: ChatControl;
  }
}
