// Sharing, following and inviting on the channels, with the rewards for it.

import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { ConcernModel, DrevikModel, OstraleModel } from './channelModels';
import { FacebookModel } from './FacebookModel';
import * as messages from './messages';
import { ShareControl } from './ShareControl';
import { ShareModel } from './ShareModel';
import * as skins from './skins';
import { DrevikDicCVO, FacebookDicCVO, OstraleDicCVO, ShareGiftNorDicCVO, ShareParamsCVO } from './tables';
import { HdtcView } from './views/HdtcView';
import { ShareGuideView } from './views/ShareGuideView';
import { ShareView } from './views/ShareView';
import { YqpjView } from './views/YqpjView';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_share: ShareControl;
  }
  interface KnownModels {
    f_getshare: ShareModel;
    f_getConcern: ConcernModel;
    f_getOstrale: OstraleModel;
    f_getDrevik: DrevikModel;
    f_getFacebook: FacebookModel;
  }
  interface KnownTables {
    f_getShareGiftNor: ShareGiftNorDicCVO;
    f_shareParams: ShareParamsCVO;
    f_getOstrale: OstraleDicCVO;
    f_getDrevik: DrevikDicCVO;
    f_getFacebook: FacebookDicCVO;
  }
}

bring({
  controls: { $_share: ShareControl },
  models: {
    f_getshare: ShareModel,
    f_getConcern: ConcernModel,
    f_getOstrale: OstraleModel,
    f_getDrevik: DrevikModel,
    f_getFacebook: FacebookModel,
  },
  tables: {
    f_getShareGiftNor: ShareGiftNorDicCVO,
    f_shareParams: ShareParamsCVO,
    f_getOstrale: OstraleDicCVO,
    f_getDrevik: DrevikDicCVO,
    f_getFacebook: FacebookDicCVO,
  },
  messages,
  skins,
  views: [
    { id: ViewId.SHARE, view: ShareView, modal: ModalType_T.$_ALERT1 },
    { id: ViewId.SHARE_GUIDE, view: ShareGuideView, modal: ModalType_T.$_TIP_0 },
    { id: ViewId.HDTC, view: HdtcView, modal: ModalType_T.$_ALERT3 },
    { id: ViewId.YQPJ, view: YqpjView, modal: ModalType_T.$_TIP },
  ],
});
