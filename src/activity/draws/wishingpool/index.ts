// The wishing pool (`WishPool`), where the player wishes for coins. A page of the welfare hub
// (`activity/framework/QiandaoPanel.ts`).

import { OpenCVO } from '../../../core/config/OpenCVO';
import { type Instances, register } from '../../../core/registry';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { WishPoolBuyDicCVO, WishPoolConstDicCVO, WishPoolLvAwardDicCVO, WishPoolStageAwardDicCVO } from './tables';
import { WishPoolView } from './views/WishPoolView';
import { WishPoolControl } from './WishPoolControl';
import { WishPoolModel } from './WishPoolModel';

/**
 * The keys are the names under which the instances are reached elsewhere, for example
 * `controls.$_wishPool`, `models.f_getWishPool()` and `GameManager.cvo.f_getWishPoolBuy()`.
 * Renaming a key therefore means renaming its uses.
 */
const classes = {
  controls: { $_wishPool: WishPoolControl },
  models: { f_getWishPool: WishPoolModel },
  tables: {
    f_getWishPoolConst: WishPoolConstDicCVO,
    f_getWishPoolLv: WishPoolLvAwardDicCVO,
    f_getWishPoolBuy: WishPoolBuyDicCVO,
    f_getWishPoolStage: WishPoolStageAwardDicCVO,
  },
};
/**
 * Derives the registry's types from `classes`, so an entry added there is typed at its uses
 * without a second declaration.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  // Falsy while the feature is closed, otherwise a single run. Its object is empty because the
  // page takes its dates and counts from the model.
  runs: () => OpenCVO.f_isOpenOne(OpenCVO.$_WISH_POOL) && [{}],
  tabs: { [ActivityConst.$_WISH_POOL]: { red: RedId.WISHING_POOL } },
  page: () => new WishPoolView(),
});
