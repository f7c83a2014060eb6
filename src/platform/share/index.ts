// Sharing, following and inviting on the channels, and the rewards for it. An invited role brings further rewards as it
// gets older and reaches higher levels. The overseas apps also show notices: pop-ups with a picture and a link.

import { activities, pageOf } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { PlatformManager } from '../PlatformManager';
import { ConcernModel, DrevikModel, OstraleModel } from './channelModels';
import { FxylConst } from './channels';
import { FacebookModel } from './FacebookModel';
import * as messages from './messages';
import { ShareControl } from './ShareControl';
import { ShareModel } from './ShareModel';
import * as skins from './skins';
import { DrevikDicCVO, FacebookDicCVO, OstraleDicCVO, ShareGiftNorDicCVO, ShareParamsCVO } from './tables';
import { FxylView } from './views/FxylView';
import { HdtcView } from './views/HdtcView';
import { ShareGuideView } from './views/ShareGuideView';
import { ShareView } from './views/ShareView';
import { YqpjView } from './views/YqpjView';

/**
 * Kept in a constant because the interfaces below take their types from it. The keys are the names
 * callers use, such as `controls.$_share` or `models.f_getOstrale()`. A key may occur under both
 * models and tables: `models.f_getOstrale()` returns the state of the channel,
 * `GameManager.cvo.f_getOstrale()` its table.
 */
const classes = {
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
};
/**
 * Merges these entries into the registry's interfaces, so a class added to `classes` is typed for
 * callers without another declaration. `views` may be named before its definition because only its
 * type is used.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the exact ids and classes for `ScreensOf`, while `satisfies` checks each entry
 * without widening it. `FxylView` is missing here because it is registered below as the page of a
 * tab.
 */
const views = [
  { id: ViewId.SHARE, view: ShareView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.SHARE_GUIDE, view: ShareGuideView, modal: ModalType_T.$_TIP_0 },
  { id: ViewId.HDTC, view: HdtcView, data: 'f_setData', modal: ModalType_T.$_ALERT3 },
  { id: ViewId.YQPJ, view: YqpjView, modal: ModalType_T.$_TIP },
] as const satisfies readonly ViewEntry[];

// `messages` and `skins` are passed as whole modules, so what they export reaches `register`
// without being listed here.
register({ ...classes, messages, skins, views });

const { $_VIEWTYPE_FACEBOOK, $_VIEWTYPE_OSTRALE, $_VIEWTYPE_DREVIK } = FxylConst;
/**
 * `id` is also the key of the channel's entry in `channels`. The platform is checked through
 * functions, so it is read when asked for and not while this module loads.
 */
const tabs = [
  { tab: 143, id: $_VIEWTYPE_FACEBOOK, red: RedId.SHARE, isCurrentChannel: () => PlatformManager.f_isHaiwaiGame },
  {
    tab: 152,
    id: $_VIEWTYPE_OSTRALE,
    red: RedId.SHARE_OSTRALE,
    isCurrentChannel: () => PlatformManager.f_isOstraleGame,
  },
  { tab: 153, id: $_VIEWTYPE_DREVIK, red: RedId.SHARE_DREVIK, isCurrentChannel: () => PlatformManager.f_isDrevikGame },
];
for (const { tab, id, red, isCurrentChannel } of tabs) {
  // `runs` gives false on a foreign channel and otherwise a list with one entry. On Ostrale, for
  // example, the three tabs give false, `[{ id: 2 }]` and false.
  activities.register({ runs: () => isCurrentChannel() && [{ id }], tabs: { [tab]: { red } }, page: pageOf(FxylView) });
}
activities.register({
  icon: { id: DailyActivityId.$_FACEBOOK_FANS, open: () => models.f_getFacebook().f_gotoFans() },
});
// The adapter is looked up when the icon is opened, so the call goes to the one that is current
// then.
activities.register({
  icon: { id: DailyActivityId.$_OSTRALE_SVIP, open: () => GameManager.$_platform.$_curSDK.f_addSVIP() },
});
