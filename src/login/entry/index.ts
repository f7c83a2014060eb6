// The screens that open before the player enters the game: login, notice, terms and server list.

import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { LoginView } from './LoginView';
import { ServerNoticeView } from './ServerNoticeView';
import { ServerSelectView } from './ServerSelectView';
import * as skins from './skins';
import { words } from './words';
import { YinsiView } from './YinsiView';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.LOGIN, view: LoginView },
  { id: ViewId.SERVER_SELECT, view: ServerSelectView, data: 'f_setData', modal: ModalType_T.$_TIP },
  { id: ViewId.SERVER_NOTICE, view: ServerNoticeView, modal: ModalType_T.$_TIP },
  { id: ViewId.YINSI, view: YinsiView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  words,
  views,
});
