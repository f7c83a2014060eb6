// The wish summon (`HeartWish`, also `xyzm`): draws with a grand prize that the player chooses. A page of the theme
// hubs.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import { HeartWishControl } from './HeartWishControl';
import { HeartWishModel } from './HeartWishModel';
import * as messages from './messages';
import * as skins from './skins';
import { HeartWishDicCVO } from './tables';
import { HeartWishSelectView } from './views/HeartWishSelectView';
import { HeartWishView } from './views/HeartWishView';

const classes = {
  controls: { $_xyzm: HeartWishControl },
  models: { f_getxyzm: HeartWishModel },
  tables: { f_getxyzm: HeartWishDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.HEART_WISH_SELECT, view: HeartWishSelectView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  runs: () => models.f_getxyzm().f_runs,
  tabs: {
    [ActivityConst.$_HEARTWISH]: { at: ActivityConst.$_PANEL_TITLE, red: RedId.WISH_SUMMON },
    [ActivityConst.$_HEARTWISH2]: { at: ActivityConst.$_PANEL_TITLE2, red: RedId.WISH_SUMMON_2 },
  },
  page: pageOf(HeartWishView),
});
