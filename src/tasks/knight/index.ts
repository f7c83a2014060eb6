// Knight tasks. They come in rounds. The player wins a hero by completing all tasks of a round.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { KnightActModel } from './KnightActModel';
import * as messages from './messages';
import * as skins from './skins';
import { KnightActDicCVO, KnightActTaskDicCVO } from './tables';
import { KnightActView } from './views/KnightActView';

/**
 * The keys of `models` are the method names under which callers get the instances, as in
 * `models.f_getKnightAct()`.
 */
const classes = {
  models: { f_getKnightAct: KnightActModel },
  tables: { f_getKnightAct: KnightActDicCVO, f_getKnightActTask: KnightActTaskDicCVO },
};
/**
 * These interfaces are derived from `classes` and `views` with `typeof`, so an entry added there
 * is typed for the registries without a second declaration.
 */
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `as const` keeps the literal types for `ScreensOf`, while `satisfies` still checks each entry
 * against `ViewEntry`.
 */
const views = [
  { id: ViewId.KNIGHT_ACT, view: KnightActView, link: LinkType.$_KNIGHT_ACT, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  // This is a function so that each call reads the model's current state. The result is empty once
  // the round has run out.
  runs: () => models.f_getKnightAct().f_runs,
  icon: { id: DailyActivityId.$_KNIGHT_ACT, red: RedId.KNIGHTS },
});
