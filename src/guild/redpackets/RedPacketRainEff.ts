import { Component, Group, skinned, Tween } from '../../engine';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { WishPoolAwardSkin } from './skins';

/** Milliseconds that an icon takes to fall, and the maximum random addition. */
const FALL = { ms: 1500, more: 500 };
const TURN = 50;

/** Lets icons fall over the whole screen for a while. Create a new object for each shower. */
export class RedPacketRainEff {
  $_oneLineCount = 5;
  /** Milliseconds between two rows, and until the end. */
  $_oneDelay = 200;
  $_endTime = 2000;
  $_fall = FALL;
  $_showIconSource: readonly string[] = ['ljhl_jinbi_png'];
  // By icon. If empty, icons have their original size and equal probability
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
  f_initBaseInfo(iconsInRow: number, interval = 200, length = 2000): void {
    this.$_oneLineCount = iconsInRow;
    this.$_oneDelay = interval;
    this.$_endTime = length;
  }

  f_begin(): void {
    this.f_dropLine();
    Manager_T.$_render.f_add(this.f_dropLine, this, this.$_oneDelay);
    Manager_T.$_render.f_add(this.f_end, this, this.$_endTime, 1);
  }
  private f_dropLine(): void {
    const { $_mainGroup } = this;
    if (!$_mainGroup) return;
    const { width, height } = Manager_T.$_stage;
    for (let i = 0; i < this.$_oneLineCount; i++) {
      const kind = chooseIcon(this.$_probability, this.$_showIconSource.length);
      const item = new RedPacketRainItem();
      this.$_effItemArr.push(item);
      item.f_setData(this.$_showIconSource[kind], this.$_iconWidth[kind], this.$_iconHeight[kind]);
      item.x = width * Math.random();
      $_mainGroup.addChild(item);
      const turned = TURN * (2 * Math.random() - 1);
      const { ms, more } = this.$_fall;
      Tween.get(item).to({ y: height, rotation: turned }, ms + more * Math.random());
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
 * Selects an icon by weight, or with equal probability if there are no weights. `luck` is 0 (inclusive) to 1 (exclusive).
 */
export function chooseIcon(weights: readonly number[], count: number, luck = Math.random()): number {
  if (!weights.length) return Math.floor(luck * count);
  const all = weights.reduce((sum, weight) => sum + weight, 0);
  let sum = 0;
  const chosen = weights.findIndex((weight) => {
    sum += weight / all;
    return sum >= luck;
  });
  return chosen < 0 ? weights.length - 1 : chosen;
}

/** An icon that falls. It contains only its picture, because about a hundred fall at once. */
export class RedPacketRainItem extends skinned(Component, WishPoolAwardSkin) {
  f_setData(icon: string, width?: number, height?: number): void {
    this.$_icon.source = icon;
    if (width) this.$_icon.width = width;
    if (height) this.$_icon.height = height;
  }
}
