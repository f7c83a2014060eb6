// The recharge wheel (`PayTable`), for players who have recharged. Its most valuable awards are called grand prizes.
// Its rows are in the configuration table of the lucky wheels.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import { PayTableControl } from './PayTableControl';
import { PayTableModel } from './PayTableModel';
import * as skins from './skins';
import { PayTableView } from './views/PayTableView';

/**
 * The keys are the names by which other code reaches the instances, such as
 * `models.f_getPaytable()` in the messages, so renaming one affects those callers.
 */
const classes = {
  controls: { $_payTable: PayTableControl },
  models: { f_getPaytable: PayTableModel },
};
/**
 * Merges the types of these classes and screens into the shared registry interfaces. They are
 * derived with `typeof`, so a new entry in `classes` or `views` is typed without a change here.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` preserves the literal ids for `ScreensOf`, while `satisfies` checks the entries
 * without widening them.
 */
const views = [
  {
    id: ViewId.PAY_TABLE,
    view: PayTableView,
    link: LinkType.$_PAY_TABLE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  // A function, so that each call sees the current state: the list is empty before the first
  // recharge and after the last award.
  runs: () => models.f_getPaytable().f_runs,
  icon: { id: DailyActivityId.$_PAYTABLE, view: ViewId.PAY_TABLE, red: RedId.RECHARGE_WHEEL },
});
