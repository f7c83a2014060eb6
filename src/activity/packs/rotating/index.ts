// Rotating packs (`Xjhl`): a group of two packs is for sale for real money. After some days, another group replaces it.
// An icon on the home screen opens the packs.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { XjhlDicCVO } from './tables';
import { XjhlView } from './views/XjhlView';
import { XjhlControl } from './XjhlControl';
import { XjhlModel } from './XjhlModel';

/**
 * The keys become accessor names used elsewhere, such as `models.f_getXjhl()` and
 * `GameManager.cvo.f_getXJHL()`, so renaming a key breaks those calls.
 */
const classes = {
  controls: { $_xjhl: XjhlControl },
  models: { f_getXjhl: XjhlModel },
  tables: { f_getXJHL: XjhlDicCVO },
};
/**
 * Adds the types behind those accessors by declaration merging. This exists only for the type
 * checker; the call of `register` does the work at run time.
 */
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the exact ids and classes for `ScreensOf`, and `satisfies` checks the entries
 * without widening them.
 */
const views = [
  { id: ViewId.XJHL, view: XjhlView, link: LinkType.$_XJHL, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  // The model is looked up on each call, not while this module loads, so the answer follows the
  // current state.
  runs: () => models.f_getXjhl().f_runs,
  icon: {
    id: DailyActivityId.$_XJHL,
    view: ViewId.XJHL,
    red: RedId.ROTATING_PACKS,
    news: RedId.ROTATING_PACKS_NEW,
    hasBoth: true,
    // Separate from `runs`: once the player has opened the screen, the glow is off while the icon
    // stays.
    glows: () => models.f_getXjhl().ani,
  },
});
