// Stronghold contest (`GPoint`): twice a week for half an hour, two guilds attack each other's strongholds and take
// flags.

import './battle';
import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { GPointControl } from './GPointControl';
import { GPointModel } from './GPointModel';
import * as messages from './messages';
import * as skins from './skins';
import { GPointCVODic } from './tables';
import { GPointFightView } from './views/GPointFightView';
import { GPointRecordPanel } from './views/GPointRecordPanel';
import { GPointRewardTip } from './views/GPointRewardTip';
import { GPointUpTip } from './views/GPointUpTip';
import { GPointView } from './views/GPointView';

const classes = {
  controls: { $_gPoint: GPointControl },
  models: { f_getGPoint: GPointModel },
  tables: { f_getGPoint: GPointCVODic },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const dialog = { modal: ModalType_T.$_ALERT2, forMembers: true } as const;

const views = [
  {
    id: ViewId.G_POINT,
    view: GPointView,
    link: LinkType.$_GPOINT,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    forMembers: true,
  },
  { id: ViewId.G_POINT_RECORD, view: GPointRecordPanel, modal: ModalType_T.$_ALERT1, forMembers: true },
  { id: ViewId.G_POINT_FIGHT, view: GPointFightView, ...dialog },
  { id: ViewId.G_POINT_REWARD_TIP, view: GPointRewardTip, ...dialog },
  { id: ViewId.G_POINT_UP_TIP, view: GPointUpTip, ...dialog },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({ icon: { id: DailyActivityId.$_GPOINT, view: ViewId.GUILD_ENTER } });
