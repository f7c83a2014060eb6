// Custom packs (`Dzlb`) in the theme hubs (`activity/framework/themes.ts`): the player chooses some of the rewards,
// then buys or claims the pack.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { DzlbControl } from './DzlbControl';
import { DzlbModel } from './DzlbModel';
import * as messages from './messages';
import * as skins from './skins';
import { DzlbDicCVO, ZsDzlbDicCVO } from './tables';
import { DzlbChooseView } from './views/DzlbChooseView';
import { DzlbView } from './views/DzlbView';

/**
 * The keys are the names under which other code reaches the instances, such as
 * `models.f_getDzlb()` and `controls.$_dzlb`. The types below are derived from this object, so a
 * renamed key changes both.
 */
const classes = {
  controls: { $_dzlb: DzlbControl },
  models: { f_getDzlb: DzlbModel },
  tables: { f_getDZLB: DzlbDicCVO, f_getzsDzlb: ZsDzlbDicCVO },
};
/**
 * Merges the names into the shared interfaces. This exists for the type checker only; the call of
 * `register` does the work at run time.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the exact id and view types for `ScreensOf`, while `satisfies` checks the
 * entries without widening them.
 */
const views = [
  { id: ViewId.DZLB_CHOOSE, view: DzlbChooseView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  // A function, because the runs change with the server day and must be computed anew.
  runs: () => models.f_getDzlb().f_runs,
  tabs: {
    [ActivityConst.$_DZLB]: { at: ActivityConst.$_PANEL_TITLE, red: RedId.CUSTOM_PACKS },
    [ActivityConst.$_DZLB1]: { at: ActivityConst.$_PANEL_TITLE2, red: RedId.CUSTOM_PACKS_2 },
  },
  // Both tabs use this one page class.
  page: () => new DzlbView(),
});
