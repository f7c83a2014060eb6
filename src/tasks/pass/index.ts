// The battle pass (`Brave`). Tasks give experience, which raises the level of the pass, and each level has rewards.
// Some rewards are only for players who have bought the paid track. A season lasts one month.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { BraveModel } from './BraveModel';
import * as messages from './messages';
import * as skins from './skins';
import { BraveChargeCVODic, BraveCVODic } from './tables';
import { BraveBuyLvTip } from './views/BraveBuyLvTip';
import { BraveBuyVIPTip } from './views/BraveBuyVIPTip';
import { BravePanel } from './views/BravePanel';
import { words } from './words';

const classes = {
  models: { f_getBraveModel: BraveModel },
  tables: { f_getBraveCVO: BraveCVODic, f_getBraveCharge: BraveChargeCVODic },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.BRAVE,
    view: BravePanel,
    link: LinkType.$_BRAVE_PANEL,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.BATTLE_PASS_LEVELS, view: BraveBuyLvTip, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.BRAVE_BUY_VIP_TIP, view: BraveBuyVIPTip, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({
  runs: () => [{ picture: 'main_icon_25_png' }],
  icon: { id: DailyActivityId.$_BRAVE, red: RedId.PASS },
});
