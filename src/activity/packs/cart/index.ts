// The shopping cart (`Fkgwc`): items for diamonds in the activity hubs, bought all at once. The discount grows with the
// total price.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import { FkgwcConst } from './FkgwcConst';
import { FkgwcControl } from './FkgwcControl';
import { FkgwcModel } from './FkgwcModel';
import * as messages from './messages';
import * as skins from './skins';
import { FkgwcDicCVO } from './tables';
import { FkgwcPushView } from './views/FkgwcPushView';
import { FkgwcView } from './views/FkgwcView';

/**
 * The keys are the names by which other code reaches the instances: `controls.$_fkgwc`,
 * `models.f_getFkgwc()` and, for the tables, `GameManager.cvo.f_getFkgwc()`. Model and tables can
 * share a key because they are separate groups.
 */
const classes = {
  controls: { $_fkgwc: FkgwcControl },
  models: { f_getFkgwc: FkgwcModel },
  tables: { f_getFkgwc: FkgwcDicCVO },
};
/**
 * Merges the names into the registry's types. Everything is derived from `classes` and `views`, so
 * a new entry there is typed without a change here.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `data` names the method that receives the arguments of `open`: `open(ViewId.FKGWC_PUSH, $_cvo,
 * $_count)` ends in `f_setData(good, purchasesLeft)`. `as const` keeps the literal types that
 * `ScreensOf` reads.
 */
const views = [
  { id: ViewId.FKGWC_PUSH, view: FkgwcPushView, data: 'f_setData', modal: ModalType_T.$_TIP },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

// The three hubs share one page class, which tells activities apart by the id it is given.
activities.register({
  runs: () => models.f_getFkgwc().f_runs,
  tabs: {
    [ActivityConst.$_DREVIKGOUWUCHE0]: { at: FkgwcConst.$_viewIndex0, red: RedId.CART },
    [ActivityConst.$_DREVIKGOUWUCHE1]: { at: FkgwcConst.$_viewIndex1, red: RedId.CART_2 },
    [ActivityConst.$_DREVIKGOUWUCHE2]: { at: FkgwcConst.$_viewIndex2, red: RedId.CART_3 },
  },
  page: pageOf(FkgwcView),
});
