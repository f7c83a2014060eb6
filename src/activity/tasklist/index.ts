// Task lists that are available for some days (`Sxyl`), in the hub of their theme.

import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from '../framework/ActivityConst';
import { activities, pageOf } from '../framework/activities';
import * as messages from './messages';
import { SxylControl } from './SxylControl';
import { SxylModel } from './SxylModel';
import * as skins from './skins';
import { SxylDictCVO } from './tables';
import { SxylView } from './views/SxylView';

const classes = {
  controls: { $_sxyl: SxylControl },
  models: { f_getSxyl: SxylModel },
  tables: { f_getSxyl: SxylDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  runs: () => models.f_getSxyl().f_runs,
  tabs: {
    [ActivityConst.$_SXYL]: { at: ActivityConst.$_PANEL_TITLE, red: RedId.TASK_LIST },
    [ActivityConst.$_SXYL2]: { at: ActivityConst.$_PANEL_TITLE2, red: RedId.TASK_LIST_2 },
  },
  page: pageOf(SxylView),
});
