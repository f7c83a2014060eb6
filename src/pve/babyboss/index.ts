// The ladders of treasure bosses (`BabyBoss`): the player beats one boss after the other. Each boss is a level. Several
// levels form a group; the next group follows when all of them are beaten. There is a ladder for new roles and a
// recurring one.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { toTab } from '../../core/links/linkTargets';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { BabyBossModel } from './BabyBossModel';
import * as messages from './messages';
import * as skins from './skins';
import { BabyBossCVODic } from './tables';
import { BabyBossCreateView } from './views/BabyBossCreateView';
import { BabyBossShowView } from './views/BabyBossShowView';
import { BabyBossView } from './views/BabyBossView';

const classes = {
  models: { f_getBabyBossModel: BabyBossModel },
  tables: { f_getBabyBossCVO: BabyBossCVODic },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.BABY_BOSS_CREATE,
    view: BabyBossCreateView,
    link: LinkType.$_BABYBOSS_CREATE,
    modal: ModalType_T.$_PANEL,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
  },
  { id: ViewId.BABY_BOSS_SHOW, view: BabyBossShowView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages,
  skins,
  views,
  links: { [LinkType.$_BABYBOSS]: toTab(ActivityConst.$_BABYBOSS) },
});

const model = () => models.f_getBabyBossModel();
activities.register({
  runs: () => model().f_createRuns,
  // Do not set `view`: the screen `BABY_BOSS_CREATE` would then only open while the ladder for new roles is running.
  // The recurring ladder also uses this screen.
  icon: {
    id: DailyActivityId.$_BABYBOSS_CREATE,
    red: RedId.BOSS_LADDER_NEW_ROLES,
    glows: () => models.red.f_isRed(RedId.BOSS_LADDER_NEW_ROLES),
  },
});
// The recurring ladder has a tab, but never an icon.
activities.register({ runs: () => false, icon: { id: DailyActivityId.$_BABYBOSS } });
activities.register({
  runs: () => model().f_runs,
  tabs: { [ActivityConst.$_BABYBOSS]: {} },
  page: () => new BabyBossView(),
});
