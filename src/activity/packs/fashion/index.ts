// Costume packs that cost money (`Szlb`): tabs in the theme hubs (`activity/framework/themes.ts`).

import { register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import * as messages from './messages';
import { SzlbControl } from './SzlbControl';
import { SzlbModel } from './SzlbModel';
import * as skins from './skins';
import { SzlbDicCVO } from './tables';
import { SzlbView } from './views/SzlbView';

declare module '../../../core/registry/known' {
  interface KnownControls {
    $_szlb: SzlbControl;
  }
  interface KnownModels {
    f_getSzlb: SzlbModel;
  }
  interface KnownTables {
    f_getSZLB: SzlbDicCVO;
  }
}

register({
  controls: { $_szlb: SzlbControl },
  models: { f_getSzlb: SzlbModel },
  tables: { f_getSZLB: SzlbDicCVO },
  messages,
  skins,
});

activities.register({
  runs: () => models.f_getSzlb().f_runs,
  tabs: {
    [ActivityConst.$_FASHIONLIBAO]: { at: ActivityConst.$_PANEL_TITLE },
    [ActivityConst.$_FASHIONLIBAO1]: { at: ActivityConst.$_PANEL_TITLE2 },
  },
  page: pageOf(SzlbView),
});
