// The lost treasure (`LostTreasure`): daily tasks bring clues, and the player opens treasures with the clues.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import { LostTreasureControl } from './LostTreasureControl';
import { LostTreasureModel } from './LostTreasureModel';
import * as messages from './messages';
import * as skins from './skins';
import {
  LostTreasureActDicCVO,
  LostTreasureChargeDicCVO,
  LostTreasureGradeDicCVO,
  LostTreasureTaskDicCVO,
} from './tables';
import { LostTreasureDetailView } from './views/LostTreasureDetailView';
import { LostTreasureView } from './views/LostTreasureView';

/**
 * The keys become the accessors that the model uses for its own tables, such as
 * `GameManager.cvo.f_getLostTAct()` for the event days. A renamed key has to change there too.
 */
const classes = {
  controls: { $_lostTreasure: LostTreasureControl },
  models: { f_getLostTreasure: LostTreasureModel },
  tables: {
    f_getLostTAct: LostTreasureActDicCVO,
    f_getLostTTask: LostTreasureTaskDicCVO,
    f_getLostTCharge: LostTreasureChargeDicCVO,
    f_getLostTGrade: LostTreasureGradeDicCVO,
  },
};
/**
 * Adds the types of the classes to the shared interfaces. `typeof views` may refer to a constant
 * declared further down, because it is resolved at compile time.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * The main window also has a link type, so links can refer to it; the detail window has none and
 * is known by its view id alone.
 */
const views = [
  {
    id: ViewId.LOST_TREASURE,
    view: LostTreasureView,
    link: LinkType.$_LOST_TREASURE,
    modal: ModalType_T.$_PANEL,
    level: ViewLevel_T.$_VIEW4,
  },
  { id: ViewId.LOST_TREASURE_DETAIL, view: LostTreasureDetailView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

// Makes the classes, messages, skins and windows known while this module loads.
register({ ...classes, messages, skins, views });

// This event has an icon that names its own window, instead of tabs and a page in a hub.
activities.register({
  // Evaluated on each call, so the result follows the schedule; with no running event the list is
  // empty.
  runs: () => models.f_getLostTreasure().f_runs,
  icon: { id: DailyActivityId.$_LOST_TREASURE, view: ViewId.LOST_TREASURE, red: RedId.LOST_TREASURE },
});
