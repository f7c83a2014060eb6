// The guild boss (`Gboss`). Each guild fights its own boss at noon and in the evening. During these events, players can
// also attack members of other guilds and take a part of their score. The boss has treasures: items that are sold in
// the guild's auction after the event. The more members take part, the more treasures are sold.

import './battle';
import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { GbossControl } from './GbossControl';
import { GbossModel } from './GbossModel';
import * as messages from './messages';
import * as skins from './skins';
import { GbossDicCVO } from './tables';
import { Gboss2GrabPanel } from './views/Gboss2GrabPanel';
import { Gboss2RankPanel } from './views/Gboss2RankPanel';
import { Gboss2RecPanel } from './views/Gboss2RecPanel';
import { Gboss2View } from './views/Gboss2View';
import { words } from './words';

const classes = {
  controls: { $_gboss: GbossControl },
  models: { f_getGboss: GbossModel },
  tables: { f_getGboss: GbossDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const panel = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  {
    id: ViewId.GBOSS2,
    view: Gboss2View,
    link: LinkType.$_GUILD_BOSS,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    gate: () => models.f_getGuild().f_openView(ViewId.GBOSS2, false),
    forMembers: true,
  },
  { id: ViewId.GBOSS2_RANK, view: Gboss2RankPanel, ...panel },
  { id: ViewId.GBOSS2_GRAB, view: Gboss2GrabPanel, ...panel },
  { id: ViewId.GBOSS2_REC, view: Gboss2RecPanel, ...panel },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({ icon: { id: DailyActivityId.$_GBOSS, view: ViewId.GBOSS2 } });
