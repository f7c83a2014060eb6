// Cross-server goal races (`QuanMingCross`), in a separate hub. In each race, one kind of action brings points, for
// example recruiting, quick fights (which immediately bring idle income) or wishes in the wishing pool. The players of
// several servers get rewards for the goals that they reach and for their rank. The races work like those in
// `activity/goalrace`, but the server sends the start and end of each race.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from '../framework/ActivityConst';
import { activities, pageOf } from '../framework/activities';
import { hubView } from '../framework/hubView';
import * as messages from './messages';
import { crossRaces, QuanMingCrossModel } from './QuanMingCrossModel';
import { QuanMingCrossDicCVO } from './tables';
import { QuanMingCrossPanel, QuanMingCrossRankView, QuanMingCrossView } from './views';

const classes = {
  models: { f_getQuanMingCross: QuanMingCrossModel },
  tables: { f_getQuanMingCross: QuanMingCrossDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.QUAN_MING_CROSS,
    view: QuanMingCrossPanel,
    link: LinkType.$_CROSS_QUANMING,
    hub: ActivityConst.$_PANEL_CROSS_QUANMING,
    gate: () => models.f_getQuanMingCross().runs.length > 0,
    ...hubView,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, views });

activities.register({
  runs: () => models.f_getQuanMingCross().runs,
  icon: {
    id: DailyActivityId.$_QUANMING_CROSS,
    view: ViewId.QUAN_MING_CROSS,
    red: RedId.CROSS_RACE,
    news: RedId.CROSS_RACE_NEW,
    hasBoth: true,
    glows: () => !models.f_getActivity().isOpened(ActivityConst.$_PANEL_CROSS_QUANMING),
  },
});
for (const { kind, tab, red, ranks } of crossRaces) {
  const runs = () => models.f_getQuanMingCross().runs.filter((run) => run.kind === kind);
  activities.register({ runs, tabs: { [tab]: { red } }, page: pageOf(QuanMingCrossView) });
  activities.register({ runs, tabs: { [ranks]: {} }, page: pageOf(QuanMingCrossRankView) });
}
