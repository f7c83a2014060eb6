// The tower fund (`TowerFun`) in the welfare hub: the player buys it once and claims rewards for completed floors of
// the tower.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import * as skins from './skins';
import { TowerFunControl } from './TowerFunControl';
import { TowerFunModel } from './TowerFunModel';
import { TowerFunDicCVO } from './tables';
import { TowerfunView } from './views/TowerfunView';

/**
 * The keys are the names for access elsewhere, such as `models.f_getTowerfun()` or
 * `controls.$_towerfun`. Renaming one breaks its callers.
 */
const classes = {
  controls: { $_towerfun: TowerFunControl },
  models: { f_getTowerfun: TowerFunModel },
  tables: { f_getFundTower: TowerFunDicCVO },
};
/**
 * Exists for the type checker only. The types are derived from `classes`, so a new entry in an
 * existing group needs no change here.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  // Gives false once all rewards are claimed, which ends the activity. Until then there is a
  // single run without id or end, since the fund has no schedule.
  runs: () => models.f_getTowerfun().f_isopen() && [{}],
  tabs: {
    [ActivityConst.$_TOWERFUN]: { red: RedId.TOWER_FUND, isRecommended: () => models.f_getTowerfun().f_isTuijian() },
  },
  page: () => new TowerfunView(),
});
