// Seven-day targets (`NewSevenTarget`): tasks for the first weeks of a server. Each week has its own tasks. They give
// points, which open boxes.

import { activities } from '../../activity/framework/activities';
import { running } from '../../activity/framework/running';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import { NewSevenTargetControl } from './NewSevenTargetControl';
import { NewSevenTargetModel } from './NewSevenTargetModel';
import * as skins from './skins';
import {
  SevenDayNewDictCvo,
  SevenTargetEventDictCVO,
  SevenTargetProgressDictCVO,
  SevenTargetTaskDictCVO,
} from './tables';
import { NewSevenTargetView } from './views/NewSevenTargetView';

/**
 * The keys are the names under which other code reaches the instances, such as
 * `models.f_getNewSevenTarget()`. A model and a table may share a key because they belong to
 * separate groups.
 */
const classes = {
  controls: { $_newSevenTar: NewSevenTargetControl },
  models: { f_getNewSevenTarget: NewSevenTargetModel },
  tables: {
    f_getSevenEvent: SevenTargetEventDictCVO,
    SevenTargetTaskDictCVO,
    SevenTargetProgressDictCVO,
    f_getNewSevenTarget: SevenDayNewDictCvo,
  },
};
/**
 * Merges the types of this module into the shared interfaces. They are derived from `classes` and
 * `views`, so a new entry there is typed without a change here.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.NEW_SEVEN_TARGET,
    view: NewSevenTargetView,
    link: [LinkType.$_MUBIOA, LinkType.$_NEW_SEVEN_TARGET],
    // Gives true while an activity runs, otherwise the text that says why the screen stays closed.
    // The lookup has to wait inside the function, because the model is registered further below.
    gate: () => models.f_getNewSevenTarget().f_isOpen() || word('dailyTaskIV7'),
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

// Runs when the module is imported.
register({ ...classes, messages, skins, views });

activities.register({
  // Reads the table when called, not at import, so the result follows the current day.
  // `RedId.TARGETS` is the key under which `NewSevenTargetModel` reports its red dot.
  runs: () => running(GameManager.cvo.f_getNewSevenTarget().f_getAllresCVO().f_values),
  icon: { id: DailyActivityId.$_NEW_SEVEN_TARGET, view: ViewId.NEW_SEVEN_TARGET, red: RedId.TARGETS },
});
