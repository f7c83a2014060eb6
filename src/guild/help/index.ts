// Help among guild members (`GuildHelp`): a member requests items, and can claim a part of them each time that somebody
// helps him. When he has made the maximum number of requests for one day and all of them are complete, he can also open
// a box with a reward.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { GuildHelpModel } from './GuildHelpModel';
import * as messages from './messages';
import * as skins from './skins';
import { GuildHelpDicCVO } from './tables';
import { GuildHelpMyTip } from './views/GuildHelpMyTip';
import { GuildHelpPanel } from './views/GuildHelpPanel';
import { GuildHelpRewardTip } from './views/GuildHelpRewardTip';
import { words } from './words';

const classes = {
  models: { f_getGuildHelp: GuildHelpModel },
  tables: { f_getGuildHelp: GuildHelpDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const tip = { modal: ModalType_T.$_ALERT2, forMembers: true } as const;

const views = [
  {
    id: ViewId.GUILD_HELP,
    view: GuildHelpPanel,
    link: LinkType.$_GUILD_HELP,
    modal: ModalType_T.$_ALERT1,
    forMembers: true,
  },
  { id: ViewId.GUILD_HELP_MY_TIP, view: GuildHelpMyTip, ...tip },
  { id: ViewId.GUILD_HELP_REWARD_TIP, view: GuildHelpRewardTip, ...tip },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
