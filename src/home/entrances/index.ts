// Screens that list the entrances to several game modes, such as adventures and the endless trial. `modes.ts` lists the
// screen that each entrance opens, and the condition that unlocks it. One of the modes is the dream boss, which is a
// different boss each day.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { BossFubenEnterView, FubenEnterView, GScienceEnterView, GuildEnterView, StarPlateEnterView } from './screens';
import * as skins from './skins';
import { FubenEnterDictCVO } from './tables';

const classes = {
  tables: { f_getFubenEnter: FubenEnterDictCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const screen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL } as const;

const views = [
  { id: ViewId.FUBEN_ENTER, view: FubenEnterView, link: LinkType.$_FUBEN_ENTER, ...screen },
  { id: ViewId.GUILD_ENTER, view: GuildEnterView, link: LinkType.$_GPOINT_ENTER, ...screen },
  { id: ViewId.STAR_PLATE_ENTER, view: StarPlateEnterView, link: LinkType.$_STAR_ENTER, ...screen },
  { id: ViewId.G_SCIENCE_ENTER, view: GScienceEnterView, link: LinkType.$_GSCIENCE_ENTERVIEW, ...screen },
  { id: ViewId.BOSS_FUBEN_ENTER, view: BossFubenEnterView, link: LinkType.$_BOSS_FUBEN_ENTER, ...screen },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
