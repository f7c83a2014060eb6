// Costumes (`Dress`) change the appearance of heroes and strengthen them. Permanent costumes also give the player
// charm, with which he reaches charm levels and their rewards.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DressControl } from './DressControl';
import { DressModel } from './DressModel';
import * as messages from './messages';
import * as skins from './skins';
import { DressCharmDicCVO, DressDicCVO, DressHeroDicCVO } from './tables';
import { DressBagTips, PetDressBagTip, TitleBagTip } from './views/bagTips';
import { DressCharmView } from './views/DressCharmView';
import { DressSelectView } from './views/DressSelectView';
import { DressStarView } from './views/DressStarView';
import { DressView } from './views/DressView';
import { words } from './words';

const classes = {
  controls: { $_dress: DressControl },
  models: { f_getDress: DressModel },
  tables: { f_getDress: DressDicCVO, f_getDressHero: DressHeroDicCVO, f_getDressCharm: DressCharmDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const screen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL };
const views = [
  { id: ViewId.DRESS, view: DressView, link: LinkType.$_DRESS, ...screen },
  { id: ViewId.DRESS_STAR, view: DressStarView, ...screen },
  { id: ViewId.DRESS_CHARM, view: DressCharmView, ...screen },
  { id: ViewId.DRESS_SELECT, view: DressSelectView, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
  { id: ViewId.DRESS_BAG_TIPS, view: DressBagTips, data: 'f_setData', modal: ModalType_T.$_ALERT3, isTip: true },
  { id: ViewId.TITLE_BAG_TIP, view: TitleBagTip, data: 'f_setData', modal: ModalType_T.$_ALERT3, isTip: true },
  { id: ViewId.PET_DRESS_BAG_TIP, view: PetDressBagTip, data: 'f_setData', modal: ModalType_T.$_ALERT3, isTip: true },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
