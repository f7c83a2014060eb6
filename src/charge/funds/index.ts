// Funds (`Fund`): the player buys them once and claims rewards later. The growth fund, in the welfare hub, has rewards
// at certain role levels. The window that recommends the growth fund also offers a free reward, which the player can
// claim once. The VIP funds, in their own hub, have rewards on each of thirty days; the player's state for them is part
// of the model in `../daily`.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { hubView } from '../../activity/framework/hubView';
import { LinkType } from '../../core/links/LinkType';
import { toTab } from '../../core/links/linkTargets';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { FundModel } from './FundModel';
import * as messages from './messages';
import * as skins from './skins';
import { FundChargeDicCVO, FundConditionDicCVO, FundDicCVO, FundVIPCvoDict } from './tables';
import { FundVIPPreviewView } from './views/FundVIPPreview';
import { FundVIPView } from './views/FundVIPView';
import { FundView } from './views/FundView';
import { FundVipActPanel } from './views/FundVipActPanel';
import { words } from './words';

const classes = {
  models: { f_getFund: FundModel },
  tables: {
    f_getFund: FundDicCVO,
    f_getFundVIP: FundVIPCvoDict,
    f_getFundCondition: FundConditionDicCVO,
    f_getFundCharge: FundChargeDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.FUND_VIP_ACT,
    view: FundVipActPanel,
    link: LinkType.$_FUND_VIP,
    hub: ActivityConst.$_PANEL_ZUNXIANG,
    ...hubView,
  },
  { id: ViewId.FUND_VIP_PREVIEW, view: FundVIPPreviewView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages,
  skins,
  words,
  views,
  links: {
    [LinkType.$_FUND_VIP_128]: toTab(ActivityConst.$_ZUNXIANG),
    [LinkType.$_FUND_VIP_328]: toTab(ActivityConst.$_ZUNXIANG1),
  },
});

activities.register({
  runs: () => models.f_getFund().f_isShowIcon() && [{}],
  tabs: { [ActivityConst.$_FULI_FUND]: { red: RedId.GROWTH_FUND, isRecommended: () => !models.f_getFund().f_isOpen } },
  page: () => new FundView(),
});
activities.register({ tabs: { [ActivityConst.$_ZUNXIANG]: {} }, page: () => new FundVIPView(1) });
activities.register({ tabs: { [ActivityConst.$_ZUNXIANG1]: {} }, page: () => new FundVIPView(2) });
activities.register({
  icon: {
    id: DailyActivityId.$_FUND_VIP,
    red: [RedId.VIP_FUND, RedId.VIP_FUND_2],
    isRecommended: () => !Object.keys(models.f_getDailyCharge().$_fundVipObject).length,
  },
});
