import { skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { BaseDiamond, type ItemEntry } from './BaseDiamond';
import { Diamond } from './Diamond';
import { EUIGainDiamondSkin } from './skins';

/** A cell in a grid of rewards: an item icon with its count. */
export class EUIGainDiamond extends skinned(ScrollerItem2<ItemEntry>, EUIGainDiamondSkin) {
  declare $_icon: BaseDiamond | null;

  override f_initUI(): void {
    const icon = this.own(this.f_createIcon());
    this.$_icon = icon;
    icon.f_isShowTip = true;
    icon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    icon.f_setCountAlign('right');
    icon.f_setCount(0, null, 2);
    this.f_addViewChild(icon, this.$_commLayer, this.$_iconLayer1, this.$_iconLayer2, this.$_iconLayer3);
  }
  f_createIcon(): BaseDiamond {
    return Manager_T.$_pool.f_create(BaseDiamond);
  }

  override f_drawData(entry: ItemEntry): void {
    this.$_icon?.f_setUIData(entry);
  }
}

/** The same cell, but a tap calls `showItemInfoTips`, which has special tips for more kinds of items, such as spirits. */
export class GainInfoDiamond extends EUIGainDiamond {
  override f_createIcon(): Diamond {
    return Manager_T.$_pool.f_create(Diamond);
  }
}
