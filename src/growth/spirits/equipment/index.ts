// Spirit equipment: the spirit at each battle position can wear four pieces. Four pieces of different kinds that belong
// together are a suit. A complete suit gives the hero at this position an effect in battles.

import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { SpiritEquipModel } from './SpiritEquipModel';
import * as skins from './skins';
import { SpiritEquipAttrDicCVO, SpiritEquipDicCVO, SpiritEquipSuitDicCVO } from './tables';
import { SpiritEquipBookView } from './views/SpiritEquipBookView';
import { SpiritEquipTip } from './views/SpiritEquipTip';
import { SpiritEquipUpgradeView } from './views/SpiritEquipUpgradeView';
import { SpiritEquipView } from './views/SpiritEquipView';
import { SpiritEquipWearEqmView } from './views/SpiritEquipWearEqmView';
import { words } from './words';

const classes = {
  models: { f_getSpiritEquip: SpiritEquipModel },
  tables: {
    f_getSpiritEquip: SpiritEquipDicCVO,
    f_getSpiritEquipAttr: SpiritEquipAttrDicCVO,
    f_getSpiritEquipSuit: SpiritEquipSuitDicCVO,
  },
};
declare module '../../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    SpiritEquipView: typeof SpiritEquipView;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  { id: ViewId.SPIRIT_EQUIP_TIP, view: SpiritEquipTip, modal: ModalType_T.$_TIP },
  { id: ViewId.SPIRIT_EQUIP_WEAR_EQM, view: SpiritEquipWearEqmView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.SPIRIT_EQUIP_UPGRADE, view: SpiritEquipUpgradeView, modal: ModalType_T.$_ALERT1 },
  {
    id: ViewId.SPIRIT_EQUIP_BOOK,
    view: SpiritEquipBookView,
    level: ViewLevel_T.$_VIEW2,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: { SpiritEquipView },
  skins,
  words,
  views,
});
