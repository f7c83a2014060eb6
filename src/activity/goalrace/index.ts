// Goal races of a single server (`QuanMing`): for some days, players reach goals in one kind of activity. Most races
// also have a ranking. The server sends the goals of the current races. The row of a goal names the kind of its race
// and the hub that shows it. Some races are about quick fights, which immediately bring idle income, or about wishes
// for coins in the wishing pool.

import { GameManager } from '../../core/GameManager';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../framework/ui/ViewConst';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { activities } from '../framework/activities';
import * as messages from './messages';
import { QuanMingConst, races } from './QuanMingConst';
import { QuanMingModel, type RaceRun } from './QuanMingModel';
import * as skins from './skins';
import { QuanMingDicCVO } from './tables';
import { QuanMingMainTipsView } from './views/QuanMingMainTipsView';
import { QuanMingRankView, QuanMingRankView1 } from './views/QuanMingRankView';
import { QuanMingView } from './views/QuanMingView';
import { words } from './words';

const classes = {
  models: { f_getQuanMing: QuanMingModel },
  tables: { f_getQuanMing: QuanMingDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.QUAN_MING_RANK, view: QuanMingRankView, modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_VIEW4 },
  { id: ViewId.QUAN_MING_MAIN_TIPS, view: QuanMingMainTipsView },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

const pageOf = (View: new () => EUIView_T & { f_setData(race: RaceRun): void }) => (race: RaceRun) => {
  const page = new View();
  page.f_setData(race);
  return page;
};
/** True if the race has a ranking. */
const isRanked = ({ id, kind }: RaceRun) => !!GameManager.cvo.f_getQuanMing().f_getRankCondCvo(id, kind);

for (const { kind, goalTabs, rankingTab } of races) {
  const runs = () => models.f_getQuanMing().racesOf(kind);
  activities.register({
    runs,
    tabs: Object.fromEntries(goalTabs.map(([at, tab, red]) => [tab, { at, red }])),
    page: pageOf(QuanMingView),
  });
  if (!rankingTab) continue;
  activities.register({
    runs: () => runs().filter(isRanked),
    tabs: { [rankingTab]: { at: QuanMingConst.$_viewIndex1 } },
    page: pageOf(QuanMingRankView1),
  });
}
