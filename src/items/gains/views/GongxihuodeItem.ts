import { Ease, skinned, Tween } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { GongxihuodeItemSkin, PreGainTipItemSkin } from '../skins';
import { rowOf } from './rowOf';

const CREAM = 0xfff0cf;
/** Milliseconds in which a new icon drops into its place. */
const DROP_DURATION = 260;
const ICON = { x: 15, y: 8, width: 98, height: 103 };

/** An item or amount of money that the player has received. */
export interface GainedItem {
  gain: ItemEntry;
  /** True if the window highlights this item as the best one. */
  isBest: boolean;
}

/** A cell of the window of gained items. */
export class GongxihuodeItem extends skinned(ScrollerItem2<GainedItem>, GongxihuodeItemSkin) {
  static readonly W = 128;
  static readonly H = 156;
  /** Centre of the icon. */
  static readonly CENTRE = { x: ICON.x + ICON.width / 2, y: ICON.y + ICON.height / 2 };

  override f_dataChange(gained: GainedItem): void {
    if (gained !== this.$_data) super.f_dataChange(gained);
  }
  override f_drawData({ gain, isBest }: GainedItem): void {
    this.$_icon.item = gain;
    this.$_name.text = rowOf(gain)?.f_name ?? '';
    this.$_name.textColor = isBest ? GameColor.$_YELLOW_3 : CREAM;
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
  static readonly H = 138;

  override f_drawData(gain: ItemEntry): void {
    this.$_icon.item = gain;
  }
}
