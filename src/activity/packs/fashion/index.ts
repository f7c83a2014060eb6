// Costume packs that cost money (`Szlb`): tabs in the theme hubs (`activity/framework/themes.ts`).

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import * as messages from './messages';
import { SzlbControl } from './SzlbControl';
import { SzlbModel } from './SzlbModel';
import * as skins from './skins';
import { SzlbDicCVO } from './tables';
import { SzlbView } from './views/SzlbView';

const classes = {
  controls: { $_szlb: SzlbControl },
  models: { f_getSzlb: SzlbModel },
  tables: { f_getSZLB: SzlbDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  runs: () => models.f_getSzlb().f_runs,
  tabs: {
    [ActivityConst.$_FASHIONLIBAO]: { at: ActivityConst.$_PANEL_TITLE },
    [ActivityConst.$_FASHIONLIBAO1]: { at: ActivityConst.$_PANEL_TITLE2 },
  },
  page: pageOf(SzlbView),
});
