import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { registerViews } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { skins } from '../../engine';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { ConcernModel, DrevikModel, OstraleModel } from './channelModels';
import { FacebookModel } from './FacebookModel';
import { ShareControl } from './ShareControl';
import { ShareModel } from './ShareModel';
import * as shareSkins from './skins';
import { DrevikDicCVO, FacebookDicCVO, OstraleDicCVO, ShareGiftNorDicCVO, ShareParamsCVO } from './tables';
import { HdtcView } from './views/HdtcView';
import { ShareGuideView } from './views/ShareGuideView';
import { ShareView } from './views/ShareView';
import { YqpjView } from './views/YqpjView';

controls.bring('$_share', () => new ShareControl());

models.bring('f_getshare', () => new ShareModel());
models.bring('f_getConcern', () => new ConcernModel());
models.bring('f_getOstrale', () => new OstraleModel());
models.bring('f_getDrevik', () => new DrevikModel());
models.bring('f_getFacebook', () => new FacebookModel());

tables.bring('f_getShareGiftNor', () => new ShareGiftNorDicCVO());
tables.bring('f_shareParams', () => new ShareParamsCVO());
tables.bring('f_getOstrale', () => new OstraleDicCVO());
tables.bring('f_getDrevik', () => new DrevikDicCVO());
tables.bring('f_getFacebook', () => new FacebookDicCVO());

skins.addAll(shareSkins);
registerViews([
  { id: ViewId.SHARE, view: ShareView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.SHARE_GUIDE, view: ShareGuideView, modal: ModalType_T.$_TIP_0 },
  { id: ViewId.HDTC, view: HdtcView, modal: ModalType_T.$_ALERT3 },
  { id: ViewId.YQPJ, view: YqpjView, modal: ModalType_T.$_TIP },
]);
