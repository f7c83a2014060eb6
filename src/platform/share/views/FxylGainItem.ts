/*
 * Shows one reward icon in front of a background that turns without end. The constructor builds
 * the icon and starts the rotation, `f_setData` then fills in the pictures, and `f_dispose` must
 * stop the rotation.
 */
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { skinned, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIGroupItem } from '../../../framework/ui/widgets/lists/EUIGroupItem';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { FxylGainItemSkin } from '../skins';

/** Milliseconds per rotation. */
const ROTATION_TIME = 1000;

/** The icon of a reward on a rotating background. */
export class FxylGainItem extends skinned(EUIGroupItem, FxylGainItemSkin) {
  declare $_icon: BaseDiamond;

  constructor() {
    super();
    this.$_icon = this.own(Manager_T.$_pool.f_create(BaseDiamond));
    this.$_icon.f_move(10, 11);
    this.f_addViewChild(this.$_icon, this.$_iconLayer0, this.$_iconLayer1, this.$_iconLayer2, this.$_iconLayer3);
    Tween.get(this.$_back, { loop: true }).set({ rotation: 0 }).to({ rotation: 360 }, ROTATION_TIME);
  }

  f_setData(showType: number, gain: GainLossVO): void {
    // Show type 0 uses `fxyl_di01_png`, since the images are numbered from 1.
    this.$_back.source = `fxyl_di0${showType + 1}_png`;
    this.$_icon.cvo = gain.$_baseId;
  }

  override f_dispose(): void {
    // The tween loops, so it would never end by itself.
    Tween.removeTweens(this.$_back);
    super.f_dispose();
  }
}
