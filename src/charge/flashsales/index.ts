// Flash sales (`Qianggou`): packs that are sold for some days, a week or a month, each a limited number of times. They
// have tabs in the activity hubs and the recharge hub.
//
// The model also holds the personal sales (`../starsales`): packs that the server offers to one player for some hours.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { type ActivityTab, activities } from '../../activity/framework/activities';
import { GameConst } from '../../core/config/GameConst';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { RedId } from '../../home/red/RedId';
import * as messages from './messages';
import { QianggouModel, saleGroup } from './QianggouModel';
import * as skins from './skins';
import { QianggouDicCVO } from './tables';
import { QianggouView } from './views/QianggouView';

const classes = {
  models: { f_getQianggou: QianggouModel },
  tables: { f_getQianggou: QianggouDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

/**
 * Returns three tabs for the sales of one schedule. `type` is the schedule: dates, server days, rounds, weeks or
 * months. `first` is the id of the first tab. `reds` are the ids of the red dots.
 */
const tabs = (first: number, type: number, reds: readonly number[] = []): Record<number, ActivityTab> =>
  Object.fromEntries([0, 1, 2].map((i) => [first + i, { at: saleGroup(type, i + 1), red: reds[i] }]));
const { FLASH_SALE, FLASH_SALE_2, FLASH_SALE_3, FLASH_WEEKLY, FLASH_MONTHLY } = RedId;

activities.register({
  runs: () => models.f_getQianggou().f_runs,
  tabs: {
    ...tabs(ActivityConst.$_QIANGGOU_NORMAL, GameConst.$_NORMAL_TIME, [FLASH_SALE, FLASH_SALE_2, FLASH_SALE_3]),
    ...tabs(ActivityConst.$_QIANGGOU_SERVER_TIME, GameConst.$_SERVER_TIME),
    ...tabs(ActivityConst.$_QIANGGOU_LOOP, GameConst.$_LOOP),
    ...tabs(ActivityConst.$_QIANGGOU_WEEKLY, GameConst.$_WEEKLY, [FLASH_WEEKLY, FLASH_WEEKLY, FLASH_WEEKLY]),
    ...tabs(ActivityConst.$_QIANGGOU_MONTH, GameConst.$_MONTH, [FLASH_MONTHLY, FLASH_MONTHLY, FLASH_MONTHLY]),
  },
  // `id` is the `saleGroup` that the tab shows.
  page: ({ id = 0 }) => new QianggouView(Math.floor(id / 10), id % 10),
});
