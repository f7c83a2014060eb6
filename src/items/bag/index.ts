// The bag lists items, heroes, hero fragments and equipment, in tabs. If the player has many heroes, the bag offers to
// decompose some of them. Decomposing turns heroes into items. This folder also contains the windows of gifts. A gift
// is an item that gives one of several rewards, which the player chooses.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { BagControl } from './BagControl';
import * as skins from './skins';
import { BagPanel } from './views/BagPanel';
import { ItemGiftSelectView } from './views/ItemGiftSelectView';
import { ItemGiftTips } from './views/ItemGiftTips';

const classes = {
  controls: { $_bag: BagControl },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT3;

const views = [
  {
    id: ViewId.BAG,
    view: BagPanel,
    link: LinkType.$_BAG_PANEL,
    rule: OpenCVO.$_TOWER_VIEW, // the rule of the bag, in spite of the name
    closesBottom: true,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
  { id: ViewId.ITEM_GIFT_SELECT, view: ItemGiftSelectView, modal },
  { id: ViewId.ITEM_GIFT_TIPS, view: ItemGiftTips, modal, isTip: true },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
