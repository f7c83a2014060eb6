// The activity icons on the home screen: which ones are visible (`CheckShow`), where they are, and what a tap opens.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { ActIconModel } from './ActIconModel';
import { DailyActivityId } from './IconConst';
import * as messages from './messages';
import * as skins from './skins';
import { DailyActivityDicCVO } from './tables';
import { ActivityCenterView } from './views/ActivityCenterView';

const classes = {
  models: { f_getActIcon: ActIconModel },
  tables: { f_getDailyActivity: DailyActivityDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.ACT_NOTICE, view: ActivityCenterView, link: LinkType.$_ACT_NOTICE, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => ActivityCenterView.f_getSortDatas(false).length > 0 && [{}],
  icon: { id: DailyActivityId.$_ACT_NOTICE },
});
