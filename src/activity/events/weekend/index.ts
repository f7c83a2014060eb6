// Bags of rewards, one for each day from Saturday to Monday (`WeekendReward`). A page of the main activity hub.

import { type Instances, register } from '../../../core/registry';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { WeekendRewardCVODic } from './tables';
import { WeekendRewardView } from './views/WeekendRewardView';
import { WeekendRewardModel } from './WeekendRewardModel';

const classes = {
  models: { f_getWeekendReward: WeekendRewardModel },
  tables: { WeekendRewardCVODic },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  tabs: { [ActivityConst.$_WEEKEND_REWARD]: { red: RedId.WEEKEND } },
  page: () => new WeekendRewardView(),
});
