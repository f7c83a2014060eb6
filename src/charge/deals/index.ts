// Flash deals (`DailySecKill`, `Mrms`): items that the player buys with diamonds. An activity offers a group of deals
// for a limited time. The daily offers panel (`../offers`) opens their screen.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { DailySecKillControl } from './DailySecKillControl';
import { DailySecKillModel } from './DailySecKillModel';
import * as messages from './messages';
import * as skins from './skins';
import { DailySecKillDicCVO } from './tables';
import { DailySecKillView } from './views/DailySecKillView';

const classes = {
  controls: { $_dailyseckill: DailySecKillControl },
  models: { f_getDailySecKill: DailySecKillModel },
  tables: { f_getDailySeckill: DailySecKillDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.DAILY_SEC_KILL, view: DailySecKillView, data: 'f_setData' },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
