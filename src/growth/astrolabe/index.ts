// The astrolabe (`StarPlate`): four plates with stars. Three of them belong to the camps (factions) of heroes, and the
// fourth to the main role and the heroes without a camp. The player lights the stars and raises their level. Every star
// strengthens the heroes to whom its plate belongs, and large stars also give them a battle skill. The stars cost
// stardust, an item that the player can get in exchange for currencies.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { StarPlateControl } from './StarPlateControl';
import { StarPlateModel } from './StarPlateModel';
import * as skins from './skins';
import { StarPlateCVODic } from './tables';
import { StarPlateChangeView } from './views/StarPlateChangeView';
import { StarPlateDetailView } from './views/StarPlateDetailView';
import { StarPlatePointView } from './views/StarPlatePointView';
import { StarPlateUnLockView } from './views/StarPlateUnLockView';
import { StarPlateUpView } from './views/StarPlateUpView';
import { StarPlateView } from './views/StarPlateView';

const classes = {
  controls: { $_starPlate: StarPlateControl },
  models: { f_getStarPlate: StarPlateModel },
  tables: { f_getStarPlate: StarPlateCVODic },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT2;
const size = ViewSizeType_T.$_FULL;

const views = [
  { id: ViewId.STAR_PLATE, view: StarPlateView, link: LinkType.$_STAR_PLATE, level: ViewLevel_T.$_VIEW1, size },
  { id: ViewId.STAR_PLATE_POINT, view: StarPlatePointView, data: 'f_setData', level: ViewLevel_T.$_VIEW2, size },
  { id: ViewId.STAR_PLATE_DETAIL, view: StarPlateDetailView, modal },
  { id: ViewId.STAR_PLATE_UN_LOCK, view: StarPlateUnLockView, modal },
  { id: ViewId.STAR_PLATE_UP, view: StarPlateUpView, modal },
  { id: ViewId.STAR_PLATE_CHANGE, view: StarPlateChangeView, modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
