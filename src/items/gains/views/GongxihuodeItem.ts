import { Ease, skinned, Tween } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { GongxihuodeItemSkin, PreGainTipItemSkin } from '../skins';

/** Milliseconds in which a new icon drops into its place. */
const DROP_DURATION = 260;
const ICON = { x: 11, y: 9, width: 90, height: 95 };

/** A cell of the window of gained items. */
export class GongxihuodeItem extends skinned(ScrollerItem2<ItemEntry>, GongxihuodeItemSkin) {
  /** Width and height of the cell, with the space to the next one. */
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
  /** Plays the animation with which the icon drops into its place. */
  f_appear(): void {
    Tween.get(this.$_icon).set(scaled(1.9)).to(scaled(0.94), DROP_DURATION, Ease.quadOut).to(scaled(1), 80);
    Tween.get(this.$_icon)
      .set({ alpha: 0 })
      .to({ alpha: 1 }, DROP_DURATION / 2);
  }
  override f_removeFromParent(): void {
    Tween.removeTweens(this.$_icon);
    Object.assign(this.$_icon, scaled(1), { alpha: 1 });
    super.f_removeFromParent();
  }
}

/** Returns the properties that scale the icon around its centre. */
function scaled(scale: number) {
  const margin = (1 - scale) / 2;
  return { x: ICON.x + ICON.width * margin, y: ICON.y + ICON.height * margin, scaleX: scale, scaleY: scale };
}

/** A cell of the window that shows rewards in advance. */
export class PreGainTipItem extends skinned(ScrollerItem2<ItemEntry>, PreGainTipItemSkin) {
  static readonly W = 133;

  override f_drawData(gain: ItemEntry): void {
    this.$_icon.item = gain;
  }
}
