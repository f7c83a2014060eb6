// Gifts for the total recharge (`AccRecharge`): during an activity, the player gets gifts when the sum of his recharges
// reaches certain amounts. An activity has one of three schedule types: server days, calendar dates or rounds. Each
// type has a tab in the main activity hub.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { GameConst } from '../../core/config/GameConst';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { RedId } from '../../home/red/RedId';
import { AccRechargeModel } from './AccRechargeModel';
import * as messages from './messages';
import * as skins from './skins';
import { AccRechargeDicCVO } from './tables';
import { AccRechargeView } from './views/AccRechargeView';

const classes = {
  models: { f_getAccRecharge: AccRechargeModel },
  tables: { f_getAccRecharge: AccRechargeDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  runs: () => models.f_getAccRecharge().f_runs,
  tabs: {
    [ActivityConst.$_ACC_RECHARGE_NORMAL]: { at: GameConst.$_NORMAL_TIME, red: RedId.RECHARGE_SUM },
    [ActivityConst.$_ACC_RECHARGE_SERVER_TIME]: { at: GameConst.$_SERVER_TIME, red: RedId.RECHARGE_SUM_DAYS },
    [ActivityConst.$_ACC_RECHARGE_LOOP]: { at: GameConst.$_LOOP, red: RedId.RECHARGE_SUM_ROUNDS },
  },
  // `id` is the schedule type.
  page: ({ id = 0 }) => new AccRechargeView(id),
});
