// The guild guard (`Gward`), an event of one day. Players attack members of other guilds to earn score, and are
// attacked as well. A player who was beaten can take revenge or ask his guild for help. At regular intervals, each
// player also earns score for guard duty (`Shouwei`). The more enemies have beaten him, the less he earns for it. Score
// brings rewards to players and guilds. For each point of score, the player also gets a guard coin, a currency.

import './battle';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { GwardLabel } from './GwardConst';
import { GwardControl } from './GwardControl';
import { GwardModel } from './GwardModel';
import * as messages from './messages';
import * as skins from './skins';
import { GwardDicCVO } from './tables';
import { GwardRankPanel } from './views/GwardRankPanel';
import { GwardReportPanel } from './views/GwardReportPanel';
import { GwardShouweiView } from './views/GwardShouweiView';
import { GwardView } from './views/GwardView';
import { words } from './words';

const classes = {
  controls: { $_gward: GwardControl },
  models: { f_getGward: GwardModel },
  tables: { f_getGward: GwardDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

/** Returns the files of the map behind the screen. */
function mapFiles(): PathInfo_T[] | undefined {
  const scene = GameManager.cvo.f_getGward().f_number(GwardLabel.MAP);
  return GameManager.cvo.f_getScene().f_getCVO(scene)?.f_getPreloadPath();
}

const panel = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  {
    id: ViewId.GWARD,
    view: GwardView,
    link: LinkType.$_GWARD_VIEW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
    gate: () => models.f_getGuild().f_openView(ViewId.GWARD, false),
    forMembers: true,
    preload: mapFiles,
  },
  { id: ViewId.GWARD_SHOUWEI, view: GwardShouweiView, ...panel },
  { id: ViewId.GWARD_REPORT, view: GwardReportPanel, ...panel },
  { id: ViewId.GWARD_RANK, view: GwardRankPanel, ...panel },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({ icon: { id: DailyActivityId.$_GWARD, view: ViewId.GWARD } });
