// Privilege cards (`Tequan`): each card gives a bonus in another feature while it is active, such as more quick fights
// or faster bounties. A quick fight immediately brings two hours of idle income. Bounties are tasks on which the player
// sends heroes.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { expiredSources } from '../../home/frame/expired';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { TequanEvent } from './TequanConst';
import { TequanModel } from './TequanModel';
import { ChargeTequanDicCVO } from './tables';
import { TequanTipsView } from './views/TequanTipsView';
import { TequanView } from './views/TequanView';

const classes = {
  models: { f_getTequan: TequanModel },
  tables: { f_getTequan: ChargeTequanDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.TEQUAN_TIPS, view: TequanTipsView, link: LinkType.$_EXPIRE_TEQUAN, modal: ModalType_T.$_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

const isRecommended = () => models.red.f_isRed(RedId.PRIVILEGES);
activities.register({ tabs: { [ActivityConst.$_GUIZU_TEQUAN]: { isRecommended } }, page: () => new TequanView() });
activities.register({
  runs: () => models.f_getTequan().f_runs,
  icon: { id: DailyActivityId.$_GUIZU, isRecommended: () => true },
});

expiredSources.push({
  model: () => models.f_getTequan(),
  event: TequanEvent.$_INFO_UPDATE,
  list: () =>
    GameManager.cvo
      .f_getTequan()
      .f_getCVOs()
      .filter(({ id }) => models.f_getTequan().f_getInfo(id).f_isShowTips())
      .map(({ id }) => ({ image: `gztq_xuanzhang0${id}_png`, view: ViewId.TEQUAN_TIPS, id })),
});
