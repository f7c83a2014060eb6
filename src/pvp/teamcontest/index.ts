// The team contest (`TopTeam`). On three days a week, players of all servers fight in teams of two. For each fight, the
// server adds a third player to each team. A fight has three bouts, and each player fights in one of them. The third
// players fight in the last bout. Their names stay hidden until it begins.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import { TopTeamControl } from './TopTeamControl';
import { TopTeamModel } from './TopTeamModel';
import * as tables from './tables';
import { TopTeamApplyView } from './views/TopTeamApplyView';
import { TopTeamAwardView } from './views/TopTeamAwardView';
import { TopTeamCreateView } from './views/TopTeamCreateView';
import { TopTeamDuanWeiView } from './views/TopTeamDuanWeiView';
import { TopTeamGodView } from './views/TopTeamGodView';
import { TopTeamPanel } from './views/TopTeamPanel';
import { TopTeamRecordPanel } from './views/TopTeamRecordPanel';
import { words } from './words';

const classes = {
  controls: { $_topTeam: TopTeamControl },
  models: { f_getTopTeam: TopTeamModel },
  tables: {
    f_getTopTeamConst: tables.TopTeamConstDicCVO,
    TopTeamOpenDicCVO: tables.TopTeamOpenDicCVO,
    f_getTopTeamPhase: tables.TopTeamPhaseAwardDicCVO,
    f_getTopTeamRank: tables.TopTeamRankAwardDicCVO,
    TopTeamLikeDicCVO: tables.TopTeamLikeDicCVO,
  },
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
    id: ViewId.TOP_TEAM,
    view: TopTeamPanel,
    link: LinkType.$_TOP_TEAM,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.TOP_TEAM_CREATE, view: TopTeamCreateView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.TOP_TEAM_AWARD, view: TopTeamAwardView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.TOP_TEAM_APPLY, view: TopTeamApplyView, modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.TOP_TEAM_GOD, view: TopTeamGodView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
  { id: ViewId.TOP_TEAM_RECORD, view: TopTeamRecordPanel, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.TOP_TEAM_DUAN_WEI, view: TopTeamDuanWeiView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
