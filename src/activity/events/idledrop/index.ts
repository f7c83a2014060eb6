// Idle drop events (`Guajiwanfa`): the idle income includes items that the player can exchange in a shop. Each event
// has a page in an activity hub. Holiday events have a second page with the shop.

import { GameManager } from '../../../core/GameManager';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import { GuajiwanfaConst } from './GuajiwanfaConst';
import { GuajiwanfaModel } from './GuajiwanfaModel';
import * as skins from './skins';
import { GuajiwanfaDicCVO } from './tables';
import { GuajiwanfaDuihuanView } from './views/GuajiwanfaDuihuanView';
import { GuajiwanfaShopView } from './views/GuajiwanfaShopView';
import { GuajiwanfaView } from './views/GuajiwanfaView';
import { words } from './words';

/**
 * The keys are the names by which other code gets the instances: the views call
 * `models.f_getGuajiwanfa()` and `GameManager.cvo.f_getGjwf()`. Renaming a key breaks these calls.
 */
const classes = {
  models: { f_getGuajiwanfa: GuajiwanfaModel },
  tables: { f_getGjwf: GuajiwanfaDicCVO },
};
/**
 * These declarations merge into the shared interfaces at compile time and have no effect at run
 * time; the call of `register` below supplies the instances. They are derived with `typeof`, so
 * they follow changes of `classes`, `views` and `words`.
 */
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

/**
 * `as const` keeps the literal ids for `ScreensOf`, while `satisfies` checks the entries without
 * widening their types.
 */
const views = [
  { id: ViewId.GUAJIWANFA_DUIHUAN, view: GuajiwanfaDuihuanView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, words, views });

const { $_VIEWINDEX0, $_VIEWINDEX1 } = GuajiwanfaConst;
/**
 * This is a function so that the model is asked on each call and not once while the module loads.
 */
const runs = () => models.f_getGuajiwanfa().f_runs;
activities.register({
  runs,
  tabs: {
    [ActivityConst.$_GUAJIWANFA]: { at: $_VIEWINDEX0, red: RedId.IDLE_DROP },
    [ActivityConst.$_GUAJIWANFA1]: { at: $_VIEWINDEX0, red: RedId.IDLE_DROP_2 },
    [ActivityConst.$_EXTRA_GUAJIWANFA]: { at: $_VIEWINDEX1, red: RedId.IDLE_DROP_3 },
    [ActivityConst.$_EXTRA_GUAJIWANFA1]: { at: $_VIEWINDEX1, red: RedId.IDLE_DROP_4 },
  },
  page: pageOf(GuajiwanfaView),
});
// These tabs show the shop page. They have the same index and the same red dots as the two
// `$_EXTRA_` tabs above.
activities.register({
  runs,
  tabs: {
    [ActivityConst.$_HOLIDAY_SHOP]: { at: $_VIEWINDEX1, red: RedId.IDLE_DROP_3 },
    [ActivityConst.$_HOLIDAY_SHOP1]: { at: $_VIEWINDEX1, red: RedId.IDLE_DROP_4 },
  },
  // The page needs the id of the shop, not of the event, so the event's row is looked up first.
  // For an unknown id, `f_setData` receives undefined.
  page({ id = 0 }) {
    const page = new GuajiwanfaShopView();
    page.f_setData(GameManager.cvo.f_getGjwf().f_getSinglyInfo(id)?.$_poolid);
    return page;
  },
});
