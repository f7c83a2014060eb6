// War souls. The player puts them into the eight sockets of a battle position, where they strengthen the hero who
// stands there.

import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T } from '../../../framework/ui/ViewConst';
import { heroTabs } from '../../screens/heroTabs';
import { HeroSoulBagView } from './HeroSoulBagView';
import { HeroSoulBookView } from './HeroSoulBookView';
import { HeroSoulEquipView } from './HeroSoulEquipView';
import { HeroSoulInfoView } from './HeroSoulInfoView';
import { HeroSoulPreview } from './HeroSoulPreview';
import * as skins from './skins';
import { SoulDicCVO, SoulGroupDicCVO, SoulPlaceDicCVO } from './tables';
import { words } from './words';

const classes = {
  tables: { f_getSoul: SoulDicCVO, f_getSoulGroup: SoulGroupDicCVO, f_getSoulPlace: SoulPlaceDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

heroTabs.register('HeroSoulEquipView', () => HeroSoulEquipView);
heroTabs.register('HeroSoulInfoView', () => HeroSoulInfoView);

const views = [
  { id: ViewId.HERO_SOUL_BAG, view: HeroSoulBagView, data: 'f_setPos', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SOUL_BOOK, view: HeroSoulBookView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SOUL_PREVIEW, view: HeroSoulPreview, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views, words });
