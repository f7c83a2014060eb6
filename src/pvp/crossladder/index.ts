// The cross-server ladder (`CrossPvp`, `Kuafu1v1`). A season lasts from Monday to Friday. Players attack players of
// other servers and win or lose score. They also get chests with rewards for the number of their attacks. The best
// players of a season take part in the championship (`pvp/championship`), which uses the same control and model.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { CrossPvpControl } from './CrossPvpControl';
import { CrossPvpModel } from './CrossPvpModel';
import * as messages from './messages';
import * as skins from './skins';
import * as tables from './tables';
import { CrossPvpAwardView } from './views/CrossPvpAwardView';
import { CrossPvpGodView } from './views/CrossPvpGodView';
import { CrossPvpMainTipsView } from './views/CrossPvpMainTipsView';
import { CrossPvpRankView } from './views/CrossPvpRankView';
import { CrossPvpRecordView } from './views/CrossPvpRecordView';
import { CrossPvpView } from './views/CrossPvpView';
import './battle';

const classes = {
  controls: { $_crossPvp: CrossPvpControl },
  models: { f_getCrossPvp: CrossPvpModel },
  tables: {
    f_getCrossPvpConst: tables.CrossPvpConstDicCVO,
    f_getCrossPvpCountAward: tables.CrossPvpCountAwardDicCVO,
    f_getCrossPvpRankAward: tables.CrossPvpRankAwardDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const { $_MONEY_GOLD, $_MONEY_COIN } = MoneyConst;
const screen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL } as const;
/** After a battle or replay, the client reopens only windows with a `level`. */
const dialog = { level: ViewLevel_T.$_VIEW4, modal: ModalType_T.$_ALERT1 } as const;

const views = [
  { id: ViewId.CROSS_PVP, view: CrossPvpView, link: LinkType.$_CROSS_PVP, ...screen },
  { id: ViewId.CROSS_PVP_RANK, view: CrossPvpRankView, ...dialog },
  { id: ViewId.CROSS_PVP_RECORD, view: CrossPvpRecordView, ...dialog },
  { id: ViewId.CROSS_PVP_GOD, view: CrossPvpGodView, money: [$_MONEY_GOLD, $_MONEY_COIN], ...screen },
  { id: ViewId.CROSS_PVP_AWARD, view: CrossPvpAwardView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.CROSS_PVP_MAIN_TIPS, view: CrossPvpMainTipsView },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
