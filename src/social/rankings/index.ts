// The rankings of the server. Each ranking has stages. A stage is a value, such as a power of 100,000. Every player who
// reaches it can claim a reward. The endless tower (`pve/dungeon`) has a button that opens its ranking.

import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { files } from '../../core/resources/files';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import * as messages from './messages';
import { RankControl } from './RankControl';
import { RankModel } from './RankModel';
import * as skins from './skins';
import { RankStageAwardDicCVO, RankTypeDicCVO } from './tables';
import { RankAwardView } from './views/RankAwardView';
import { RankPanel } from './views/RankPanel';
import { RankWinnerView } from './views/RankWinnerView';
import { words } from './words';

const classes = {
  controls: { $_rank: RankControl },
  models: { f_getRank: RankModel },
  tables: { f_getRankType: RankTypeDicCVO, f_getRankStageAward: RankStageAwardDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.RANK,
    view: RankPanel,
    link: LinkType.$_RANK,
    rule: OpenCVO.RANKINGS,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
    preload: files(
      'f_getRankPath',
      'bg.jpg',
      'bg.jpg banner.png banner01.png banner02.png banner03.png banner04.png banner05.png',
    ),
  },
  { id: ViewId.RANK_AWARD, view: RankAwardView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.RANK_WINNER, view: RankWinnerView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({ icon: { id: DailyActivityId.$_RANK } });
