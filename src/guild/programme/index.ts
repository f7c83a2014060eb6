// Daily activities of guild members: they sign in, donate to the guild (`Jianshe`, `JS`), complete tasks for activity
// points (`Huoyue`, `HY`), work on weekly targets together, and raise skills. The data is in the model of `../core`.

import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as skins from './skins';
import { GuildHyPanel } from './views/GuildHyPanel';
import { GuildJsPanel } from './views/GuildJsPanel';
import { GuildSignShowView } from './views/GuildSignShowView';
import { GuildSignView } from './views/GuildSignView';
import { GuildSkillPanel } from './views/GuildSkillPanel';
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const panel = {
  level: ViewLevel_T.$_VIEW1,
  size: ViewSizeType_T.$_PART,
  modal: ModalType_T.$_PANEL,
  forMembers: true,
} as const;

const views = [
  { id: ViewId.GUILD_SIGN, view: GuildSignView, modal: ModalType_T.$_ALERT1, forMembers: true },
  { id: ViewId.GUILD_SIGN_SHOW, view: GuildSignShowView, modal: ModalType_T.$_ALERT2, forMembers: true },
  {
    id: ViewId.GUILD_HY,
    view: GuildHyPanel,
    link: LinkType.$_GUILD_HUOYUE_PANEL,
    gate: () => models.f_getGuild().f_openView(ViewId.GUILD_HY, true),
    ...panel,
  },
  {
    id: ViewId.GUILD_JS,
    view: GuildJsPanel,
    link: LinkType.$_GUILD_JS_PANEL,
    gate: () => models.f_getGuild().f_openView(ViewId.GUILD_JS, true),
    ...panel,
  },
  {
    id: ViewId.GUILD_SKILL,
    view: GuildSkillPanel,
    link: LinkType.$_GUILD_SKILL_PANEL,
    gate: () => models.f_getGuild().f_openView(ViewId.GUILD_SKILL, true),
    ...panel,
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  words,
  views,
});
