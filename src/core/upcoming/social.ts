import type { BaseControl_T } from '../../framework/BaseControl_T';

export interface ChatControl extends BaseControl_T {
  /** The floating chat button goes. */
  f_hideChatIcon(): void;
}

export interface ChatModel {
  f_checkChatShow(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getChat: ChatModel;
  }
  interface UpcomingControls {
    $_chat: ChatControl;
  }
}
