// The guild (`Gonghui`, `Juntuan`): list of guilds, members and their jobs, applications and news. Each guild has one
// master. He and his deputies are its leaders. Leaders can post recruiting messages in the chat to find new members.
// The sign-in is a reward that each member can claim once a day. Names with `Zd` belong to the guild hall, with `Hy` or
// `Huoyue` to the activity points of members, and with `Js` to donations.

import { LinkType } from '../../core/links/LinkType';
import { toView } from '../../core/links/linkTargets';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GuildControl } from './GuildControl';
import { GuildModel } from './GuildModel';
import * as messages from './messages';
import * as programmeMessages from './programmeMessages';
import * as skins from './skins';
import { GuildDicCVO, GuildTargetCVODic } from './tables';
import { GuildApplyFightTip } from './views/GuildApplyFightTip';
import { GuildApplyPanel } from './views/GuildApplyView';
import { GuildCreatePanel } from './views/GuildCreatePanel';
import { GuildCreateTips } from './views/GuildCreateTips';
import { GuildDetailTip } from './views/GuildDetailTip';
import { GuildOtherPanel } from './views/GuildOtherPanel';
import { GuildZdPanel } from './views/GuildZdPanel';
import { words } from './words';

const classes = {
  controls: { $_guild: GuildControl },
  models: { f_getGuild: GuildModel },
  tables: { f_getGuild: GuildDicCVO, f_getGuildTarget: GuildTargetCVODic },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const panel = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_PART, modal: ModalType_T.$_PANEL } as const;
const modal = ModalType_T.$_ALERT2;

const views = [
  { id: ViewId.GUILD_CREATE, view: GuildCreatePanel, closesBottom: true, ...panel },
  { id: ViewId.GUILD_CREATE_TIPS, view: GuildCreateTips, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.GUILD_DETAIL_TIP, view: GuildDetailTip, link: LinkType.$_GUILD_DETAIL, modal },
  {
    id: ViewId.GUILD_ZD,
    view: GuildZdPanel,
    link: LinkType.$_GUILD_ZD_PANEL,
    gate: () => models.f_getGuild().f_openView(ViewId.GUILD_ZD, true),
    forMembers: true,
    ...panel,
  },
  {
    id: ViewId.GUILD_OTHER,
    view: GuildOtherPanel,
    gate: () => models.f_getGuild().f_openView(ViewId.GUILD_OTHER, true),
    forMembers: true,
    ...panel,
  },
  { id: ViewId.GUILD_APPLY, view: GuildApplyPanel, ...panel, forMembers: true },
  { id: ViewId.GUILD_APPLY_FIGHT_TIP, view: GuildApplyFightTip, modal, forMembers: true },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages: { ...messages, ...programmeMessages },
  skins,
  words,
  views,
  scenes: [{ id: ViewId.GUILD_SCENE, enter: () => models.f_getGuild().f_openView(ViewId.GUILD_SCENE, true) }],
  // Do not use `toScene` here: it closes the open screens even if the player is not in a guild.
  links: { [LinkType.$_GUILD_SCENE]: toView(ViewId.GUILD_SCENE) },
});
