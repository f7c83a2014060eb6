// Activity hubs: screens with a strip of entries, one for each running activity. Activities register their pages with
// `activities.register(…)`. A theme (`themes.ts`) groups several activities for some days. While it runs, its hub has
// an icon on the home screen. A goal race is an activity in which players reach goals. Most races also have a ranking.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { GuideConst } from '../../home/guide/GuideConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { LeftTopHome } from '../../home/icons/LeftTopHome';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from './ActivityConst';
import { ActivityControl } from './ActivityControl';
import { ActivityModel } from './ActivityModel';
import { ActivityPanel } from './ActivityPanel';
import { ActivityTitlePanel, ActivityTitlePanel2, ActivityTitleRankPanel } from './ActivityTitlePanel';
import { activities } from './activities';
import { hubView } from './hubView';
import { QiandaoPanel } from './QiandaoPanel';
import * as skins from './skins';
import { ViewIndexDicCVO } from './tables';
import { TitleActivityModel, TitleRankActivityModel } from './themes';

const classes = {
  controls: { $_activity: ActivityControl },
  models: { f_getActivity: ActivityModel, f_getTitAct: TitleActivityModel, f_getactrank: TitleRankActivityModel },
  tables: { f_getViewIndex: ViewIndexDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.ACTIVITY,
    view: ActivityPanel,
    link: LinkType.$_XIANSHI_ACTIVITY,
    hub: ActivityConst.$_PANEL_ACTIVITY,
    ...hubView,
  },
  {
    id: ViewId.QIANDAO,
    view: QiandaoPanel,
    link: LinkType.$_QIANDAO_PANEL,
    hub: ActivityConst.$_PANEL_FULI,
    ...hubView,
  },
  {
    id: ViewId.ACTIVITY_TITLE,
    view: ActivityTitlePanel,
    link: LinkType.$_TITLE_ACTIVITY,
    hub: ActivityConst.$_PANEL_TITLE,
    gate: () => models.f_getTitAct().runs.length > 0,
    ...hubView,
  },
  {
    id: ViewId.ACTIVITY_TITLE2,
    view: ActivityTitlePanel2,
    link: LinkType.$_TITLE_ACTIVITY2,
    hub: ActivityConst.$_PANEL_TITLE2,
    ...hubView,
  },
  {
    id: ViewId.ACTIVITY_TITLE_RANK,
    view: ActivityTitleRankPanel,
    link: LinkType.$_TITLE_RANK_ACTIVITY,
    hub: ActivityConst.$_PANEL_TITLE_RANK,
    ...hubView,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });

const hubs = () => models.f_getActivity();
activities.register({
  runs: () => [{ picture: hubs().isYoungServer ? 'main_icon_7_0_png' : undefined }],
  icon: {
    id: DailyActivityId.$_ACTIVITY,
    red: RedId.ACTIVITIES,
    news: RedId.ACTIVITIES_NEW,
    hasBoth: true,
    glows: () => hubs().f_hasAni,
  },
});
activities.register({
  icon: {
    id: DailyActivityId.$_FULI,
    red: RedId.WELFARE,
    guide: {
      step: GuideConst.$_TYPE_HOME_FULI,
      group: GuideConst.$_GROUP_QIANDAO,
      open: () => LeftTopHome.f_showQiandaoPanel(),
    },
  },
});

const { $_actIndex0, $_actIndex1 } = TitleActivityModel;
activities.register({
  runs: () => models.f_getTitAct().runs,
  icon: {
    id: DailyActivityId.$_TITLE_ACTIVITY,
    at: $_actIndex0,
    view: ViewId.ACTIVITY_TITLE,
    red: RedId.THEME,
    news: RedId.THEME_NEW,
    hasBoth: true,
    glows: () => !hubs().isOpened(ActivityConst.$_PANEL_TITLE),
  },
});
activities.register({
  runs: () => models.f_getTitAct().runs,
  icon: {
    id: DailyActivityId.$_TITLE_ACTIVITY2,
    at: $_actIndex1,
    view: ViewId.ACTIVITY_TITLE2,
    red: RedId.THEME_2,
    news: RedId.THEME_2_NEW,
    hasBoth: true,
    glows: () => !hubs().isOpened(ActivityConst.$_PANEL_TITLE2),
  },
});
activities.register({
  runs: () => models.f_getactrank().runs,
  icon: {
    id: DailyActivityId.$_TITLE_RANK_ACTIVITY,
    red: RedId.RACE_THEME,
    news: RedId.RACE_THEME_NEW,
    hasBoth: true,
  },
});
