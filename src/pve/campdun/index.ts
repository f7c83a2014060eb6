// Camp dungeons (`CampDun`): each of the three hero camps has a dungeon, in which its heroes are stronger. Each dungeon
// is open on some weekdays.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { CampDunControl } from './CampDunControl';
import { CampDunModel } from './CampDunModel';
import * as messages from './messages';
import * as skins from './skins';
import { CampDunAwardDicCVO, CampDunChapterDicCVO, CampDungeonConstDicCVO, CampDunOpenDicCVO } from './tables';
import { CampDunChallView } from './views/CampDunChallView';
import { CampDunFightPreView } from './views/CampDunFightPreView';
import { CampDunSelectView } from './views/CampDunSelectView';

const classes = {
  controls: { $_campDun: CampDunControl },
  models: { f_getCampDun: CampDunModel },
  tables: {
    f_getCampDunConst: CampDungeonConstDicCVO,
    f_getCampDunOpen: CampDunOpenDicCVO,
    f_getCampDunChap: CampDunChapterDicCVO,
    CampDunAwardDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.CAMP_DUN_SELECT,
    view: CampDunSelectView,
    link: LinkType.$_CAMP_DUN,
    modal: ModalType_T.$_ALERT1,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
  },
  { id: ViewId.CAMP_DUN_CHALL, view: CampDunChallView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL },
  // Windows with a `level` reopen after a fight. This one has none, so it stays closed.
  { id: ViewId.CAMP_DUN_FIGHT_PRE, view: CampDunFightPreView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
