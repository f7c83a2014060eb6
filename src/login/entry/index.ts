import { registerViews } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { skins } from '../../engine';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { LoginView } from './LoginView';
import { ServerNoticeView } from './ServerNoticeView';
import { ServerSelectView } from './ServerSelectView';
import * as entrySkins from './skins';
import { YinsiView } from './YinsiView';

skins.addAll(entrySkins);
registerViews([
  { id: ViewId.LOGIN, view: LoginView },
  { id: ViewId.SERVER_SELECT, view: ServerSelectView, modal: ModalType_T.$_TIP },
  { id: ViewId.SERVER_NOTICE, view: ServerNoticeView, modal: ModalType_T.$_TIP },
  { id: ViewId.YINSI, view: YinsiView, modal: ModalType_T.$_ALERT1 },
]);
