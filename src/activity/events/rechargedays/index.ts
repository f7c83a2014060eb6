// Rewards for recharging on a certain number of days (`Ljhl`), in the main activity hub. The server determines the
// round.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { LjhlModel } from './LjhlModel';
import * as messages from './messages';
import * as skins from './skins';
import { LjhlDicCVO } from './tables';
import { LjhlView } from './views/LjhlView';

/**
 * `satisfies`-style checks are absent here, so the keys matter: `models.f_getLjhl()` in the
 * message and the view resolves by exactly this name.
 */
const classes = {
  models: { f_getLjhl: LjhlModel },
  tables: { f_getLjhl: LjhlDicCVO },
};
/**
 * Merges the classes into the shared registry types, so a renamed key in `classes` shows up as a
 * type error wherever the old name is used.
 */
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  // The function is evaluated when asked, so a round pushed later counts. Round 2 gives `[{ id: 2
  // }]`; round 0 gives `false`, and the tab is closed.
  runs: () => !!models.f_getLjhl().$_round && [{ id: models.f_getLjhl().$_round }],
  tabs: { [ActivityConst.$_LEIJIHAOLI]: { red: RedId.RECHARGE_DAYS } },
  page: () => new LjhlView(),
});
