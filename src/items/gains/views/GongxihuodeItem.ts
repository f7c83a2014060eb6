import { Ease, skinned, Tween } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { GongxihuodeItemSkin, PreGainTipItemSkin } from '../skins';

/** Milliseconds. */
const APPEAR = 180;
const ICON = { x: 9, y: 7, width: 95, height: 100 };

export class GongxihuodeItem extends skinned(ScrollerItem2<ItemEntry>, GongxihuodeItemSkin) {
  static readonly SIZE = 113;

  override f_dataChange(gain: ItemEntry): void {
    if (gain !== this.$_data) super.f_dataChange(gain);
  }
  override f_drawData(gain: ItemEntry): void {
    this.$_icon.item = gain;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
  /** Jumps into its place. */
  f_appear(): void {
    Tween.get(this.$_icon).set(scaled(0.3)).to(scaled(1), APPEAR, Ease.quartOut);
  }
  override f_removeFromParent(): void {
    Tween.removeTweens(this.$_icon);
    Object.assign(this.$_icon, scaled(1));
    super.f_removeFromParent();
  }
}

/** The icon around its middle. */
function scaled(scale: number) {
  const rest = (1 - scale) / 2;
  return { x: ICON.x + ICON.width * rest, y: ICON.y + ICON.height * rest, scaleX: scale, scaleY: scale };
}

export class PreGainTipItem extends skinned(ScrollerItem2<ItemEntry>, PreGainTipItemSkin) {
  static readonly W = 133;
  static readonly H = 138;

  override f_drawData(gain: ItemEntry): void {
    this.$_icon.item = gain;
  }
}
