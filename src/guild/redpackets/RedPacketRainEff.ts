import { Component, Group, skinned, Tween } from '../../engine';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { WishPoolAwardSkin } from './skins';

/** Milliseconds that an icon takes to fall, and the maximum random addition. */
const FALL = { ms: 1500, more: 500 };
/** Area in which the icons fall. */
const AREA = { width: 720, height: 1280 };

/** Lets icons rain over the whole screen for a while. Create a new instance for each rain. */
export class RedPacketRainEff {
  /** Number of icons that start to fall at the same time. */
  $_oneLineCount = 5;
  /** Milliseconds until the next icons start to fall. */
  $_oneDelay = 200;
  /** Milliseconds until the animation ends. */
  $_endTime = 2000;
  $_fall = FALL;
  $_showIconSource: readonly string[] = ['ljhl_jinbi_png'];
  // Size and weight of each icon. If these lists are empty, icons have their original size and equal probability.
  $_iconWidth: readonly number[] = [];
  $_iconHeight: readonly number[] = [];
  $_probability: readonly number[] = [];
  $_mainGroup: Group | null = new Group();
  $_effItemArr: RedPacketRainItem[] = [];
  $_callBack: CallBackInfo_T | null = null;

  constructor() {
    const group = this.$_mainGroup as Group;
    group.touchChildren = true;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, group);
  }

  f_initCallBack(fun?: () => void, thisObject?: unknown): void {
    if (fun && thisObject) this.$_callBack = CallBackInfo_T.f_create(fun, thisObject);
  }
  f_initIcon(
    icons: readonly string[],
    widths: readonly number[],
    heights: readonly number[],
    weights: readonly number[] = [],
  ): void {
    this.$_showIconSource = icons;
    this.$_iconWidth = widths;
    this.$_iconHeight = heights;
    this.$_probability = weights;
  }
  f_initBaseInfo(iconsInRow: number, interval = 200, duration = 2000): void {
    this.$_oneLineCount = iconsInRow;
    this.$_oneDelay = interval;
    this.$_endTime = duration;
  }

  f_begin(): void {
    this.f_dropLine();
    Manager_T.$_render.f_add(this.f_dropLine, this, this.$_oneDelay);
    Manager_T.$_render.f_add(this.f_end, this, this.$_endTime, 1);
  }
  private f_dropLine(): void {
    const { $_mainGroup } = this;
    if (!$_mainGroup) return;
    for (let i = 0; i < this.$_oneLineCount; i++) {
      const index = chooseIcon(this.$_probability, this.$_showIconSource.length);
      const item = new RedPacketRainItem();
      this.$_effItemArr.push(item);
      item.f_setData(this.$_showIconSource[index], this.$_iconWidth[index], this.$_iconHeight[index]);
      item.x = AREA.width * Math.random();
      $_mainGroup.addChild(item);
      const { ms, more } = this.$_fall;
      Tween.get(item).to({ y: AREA.height }, ms + more * Math.random());
    }
  }
  /** Ends the animation. Also called if the player skips it. */
  f_end(): void {
    this.$_callBack?.f_runCallBack();
    Manager_T.$_render.f_removeAll(this);
    for (const item of this.$_effItemArr) Tween.removeTweens(item);
    this.$_effItemArr = [];
    this.$_mainGroup?.removeFromParent();
    this.$_mainGroup?.removeChildren();
    this.$_mainGroup = null;
  }
}

/**
 * Returns the index of a random icon, chosen by weight, or with equal probability if there are no weights. `random` is
 * a number from 0 (inclusive) to 1 (exclusive).
 */
export function chooseIcon(weights: readonly number[], count: number, random = Math.random()): number {
  if (!weights.length) return Math.floor(random * count);
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  let sum = 0;
  const chosen = weights.findIndex((weight) => {
    sum += weight / total;
    return sum >= random;
  });
  return chosen < 0 ? weights.length - 1 : chosen;
}

/** A falling icon. It is as simple as possible, because about a hundred of them fall at once. */
export class RedPacketRainItem extends skinned(Component, WishPoolAwardSkin) {
  f_setData(icon: string, width?: number, height?: number): void {
    this.$_icon.source = icon;
    if (width) this.$_icon.width = width;
    if (height) this.$_icon.height = height;
  }
}
