// War souls, worn in the eight sockets of a battle position by whoever stands there.

import { bring } from '../../../core/registry';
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

declare module '../../../core/registry/known' {
  interface KnownTables {
    f_getSoul: SoulDicCVO;
    f_getSoulGroup: SoulGroupDicCVO;
    f_getSoulPlace: SoulPlaceDicCVO;
  }
}

heroTabs.bring('HeroSoulEquipView', () => HeroSoulEquipView);
heroTabs.bring('HeroSoulInfoView', () => HeroSoulInfoView);

bring({
  tables: { f_getSoul: SoulDicCVO, f_getSoulGroup: SoulGroupDicCVO, f_getSoulPlace: SoulPlaceDicCVO },
  skins,
  views: [
    { id: ViewId.HERO_SOUL_BAG, view: HeroSoulBagView, modal: ModalType_T.$_ALERT1 },
    { id: ViewId.HERO_SOUL_BOOK, view: HeroSoulBookView, modal: ModalType_T.$_ALERT1 },
    { id: ViewId.HERO_SOUL_PREVIEW, view: HeroSoulPreview, modal: ModalType_T.$_ALERT1 },
  ],
});
