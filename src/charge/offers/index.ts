// The daily offers panel (`DailyChargePanel`): a row of icons at the top of the screen. Below it, the panel opens the
// screen of the selected offer. The offers are flash deals (`../deals`) and the gifts for today's recharges (`../daily`).

import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as skins from './skins';
import { DailyChargePanel } from './views/DailyChargePanel';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const panel = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_PART, modal: ModalType_T.$_ALERT1 };
const views = [
  { id: ViewId.DAILY_CHARGE, view: DailyChargePanel, link: LinkType.$_DAILY_CHARGE, ...panel },
] as const satisfies readonly ViewEntry[];

register({ skins, views });

activities.register({
  runs: () => {
    const deals = models.f_getDailySecKill();
    const [first] = deals.f_getActIDArr();
    const picture = GameManager.cvo.f_getDailySeckill().f_getresInfo(first)?.$_mainicon || 'main_icon_17';
    return deals.f_showIcon && [{ picture: `${picture}_png` }];
  },
  icon: {
    id: DailyActivityId.$_DAILY_CHARGE,
    view: ViewId.DAILY_CHARGE,
    red: [RedId.DAILY_OFFERS, RedId.FLASH_DEALS],
    glows: () => models.f_getDailyCharge().f_ani,
    plays: () => models.f_getDailySecKill().f_getActIDArr().length > 0,
  },
});
