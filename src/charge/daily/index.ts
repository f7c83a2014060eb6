// Gifts for players who have recharged enough today (`Mrsc`). The daily offers panel (`../offers`) opens their screen.
// The model also holds the player's VIP funds (`../funds`). The player buys a VIP fund once and can then claim a reward
// for each of thirty days.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { DailyChargeModel } from './DailyChargeModel';
import * as messages from './messages';
import * as skins from './skins';
import { DailyChargeDicCVO } from './tables';
import { DailyChargeView } from './views/DailyChargeView';
import { words } from './words';

const classes = {
  models: { f_getDailyCharge: DailyChargeModel },
  tables: { f_getDailyCharge: DailyChargeDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [{ id: ViewId.DAILY_CHARGE_GIFTS, view: DailyChargeView }] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
