// The guild dungeon (`GuildCopy`, `GCopy`): a series of levels with one boss each. All members attack the same boss
// until it is dead.

import './battle';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GuildCopyModel } from './GuildCopyModel';
import * as messages from './messages';
import * as skins from './skins';
import { GuildCopyDicCVO } from './tables';
import { GuildCopyBattleEndTip } from './views/GuildCopyBattleEndTip';
import { GuildCopyView } from './views/GuildCopyView';

/**
 * Both the registration and the types below derive from this object, so a new model or table needs
 * an entry only here.
 */
const classes = {
  models: { f_getGuildCopy: GuildCopyModel },
  tables: { f_getGuildCopy: GuildCopyDicCVO },
};
/**
 * Merges the names into the shared interfaces, which lets other modules call
 * `models.f_getGuildCopy()` with its exact type. `typeof views` is only a type, so it may precede
 * the constant.
 */
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * `satisfies` checks the entries but keeps their exact types, from which `ScreensOf` derives the
 * screens.
 */
const views = [
  {
    id: ViewId.GUILD_COPY,
    view: GuildCopyView,
    link: LinkType.$_GUILD_COPY,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    forMembers: true,
  },
  {
    id: ViewId.GUILD_COPY_BATTLE_END_TIP,
    view: GuildCopyBattleEndTip,
    modal: ModalType_T.$_ALERT2,
    forMembers: true,
  },
] as const satisfies readonly ViewEntry[];

// Runs when this module is loaded, so it must be imported before the dungeon is used.
register({ ...classes, messages, skins, views });
