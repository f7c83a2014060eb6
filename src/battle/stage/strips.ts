import { Ease, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Component_T } from '../../framework/ui/layered/Component_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';

/** When a bar becomes shorter, the lost part stays visible behind it and shrinks within this many milliseconds. */
const TRAIL_TIME = 200;
/** Alpha of the lost part. */
const TRAIL_ALPHA = 0.5;

/** Name of a picture, and its area. */
type Picture = readonly [name: string, x: number, y: number, width: number, height: number];

/** A progress bar. A half-transparent copy behind it shows the part that has just been lost. */
export abstract class BaseStripView extends Component_T {
  /** Frame behind the bar. */
  declare $_back: Image_T | null;
  /** Copy behind the bar. It shrinks more slowly than the bar. */
  declare $_stripBg: Image_T | null;
  declare $_strip: Image_T | null;
  /** Width of the full bar. */
  declare $_originWidth: number;
  /** Width of the bar if the value is 0. */
  declare $_minWidth: number;
  /** If false, the copy behind the bar shrinks immediately. */
  declare $_needTween: boolean;
  /** Current value. NaN before the first one has been set. */
  declare $_cur: number;
  declare $_total: number;

  override f_initLayer(): void {
    this.f_autoCreateLayer(2);
  }
  override f_start(): void {
    super.f_start();
    this.$_back = null;
    this.$_stripBg = null;
    this.$_strip = null;
    this.$_originWidth = 0;
    this.$_minWidth = 0;
    this.$_needTween = true;
    this.$_cur = Number.NaN;
    this.$_total = Number.NaN;
    this.f_drawParts();
  }
  /** Creates the pictures of the bar. */
  protected abstract f_drawParts(): void;

  protected f_addBack(...picture: Picture): void {
    this.$_back = this.add(picture);
  }
  /** Adds the bar and, if `trail` is given, the copy behind it. */
  protected f_addStrip(picture: Picture, trail?: Picture): void {
    if (trail) {
      this.$_stripBg = this.add(trail);
      this.$_stripBg.alpha = TRAIL_ALPHA;
    }
    this.$_strip = this.add(picture);
    this.$_originWidth = picture[3];
  }
  private add(picture: Picture): Image_T {
    const image = Manager_T.$_component.f_createImage(...picture);
    this.$_layers[0].addChild(image.f_layers[0]);
    return image;
  }

  /** Sets the side of the unit. Some bars have a different colour for enemies. */
  set f_isSelf(_isSelf: boolean) {}
  f_getW(): number {
    return (this.$_originWidth + 4) * this.scaleX;
  }

  /** Fills the bar to a ratio from 0 to 1. Does not change the stored value. */
  f_updateScale(ratio: number): void {
    this.fill(this.$_originWidth * ratio);
    if (this.$_stripBg) this.$_stripBg.width = this.$_originWidth * ratio;
  }
  f_updateValue(value: number, total: number): void {
    if (value === this.$_cur && total === this.$_total) return;
    this.$_cur = value;
    this.$_total = total;
    const ratio = total > 0 ? Math.max(0, Math.min(value, total)) / total : 0;
    const width = Math.max(this.$_minWidth, this.$_originWidth * ratio);
    this.fill(width);
    const trail = this.$_stripBg;
    if (!trail) return;
    Tween.removeTweens(trail);
    if (this.$_needTween) Tween.get(trail).to({ width }, TRAIL_TIME);
    else trail.width = width;
  }
  protected fill(width: number): void {
    if (!this.$_strip) return;
    this.$_strip.width = width;
    this.$_strip.visible = width > 0;
  }

  /**
   * Shows the bar for `wait` milliseconds, and then fades it out within `fade` milliseconds. If both are 0, the bar is
   * hidden immediately.
   */
  f_showTime(wait: number, fade: number): void {
    Tween.removeTweens(this);
    this.alpha = wait || fade ? 1 : 0;
    if (this.alpha) Tween.get(this).wait(wait).to({ alpha: 0 }, fade, Ease.cubicOut);
  }

  protected override release(): void {
    Tween.removeTweens(this);
    if (this.$_stripBg) Tween.removeTweens(this.$_stripBg);
    for (const part of [this.$_back, this.$_stripBg, this.$_strip]) part?.f_pool();
    clearParts(this, '$_back', '$_stripBg', '$_strip');
    super.release();
  }
}

const FRAME = Pic.TRACK;
const GREEN = Pic.BAR;
const RED = 'comS9_Progress_red_png';

/** HP bar above a figure: green for the player's side, red for enemies. */
export class BloodStripView extends BaseStripView {
  static readonly $_NormalW: number = 108;
  static readonly $_NormalH: number = 16;

  protected f_drawParts(): void {
    this.f_addBack(FRAME, 0, 0, BloodStripView.$_NormalW, BloodStripView.$_NormalH);
    this.f_addStrip([GREEN, 2, 2, 104, 12], [GREEN, 0, 0, 104, 12]);
  }
  override set f_isSelf(isSelf: boolean) {
    for (const bar of [this.$_strip, this.$_stripBg]) if (bar) bar.source = isSelf ? GREEN : RED;
    this.fill(this.$_originWidth);
  }

  /** Changes the size of the frame. `f_updateValue` then fills the bar to the new size. If `isCentred` is true, the bar is centred on its x coordinate. */
  f_setBackSize(width: number, height: number, isCentred = false): void {
    this.$_back?.f_setSize(width, height);
    this.$_originWidth = width - 4;
    if (isCentred) this.anchorX = width / 2;
  }
}

/** HP bar above a boss. */
export class BossStipView extends BaseStripView {
  static readonly $_NormalW = 200;
  static readonly $_NormalH = 22;
  /** Distance between frame and bar. */
  static readonly $_barWoffset = 4;

  protected f_drawParts(): void {
    const { $_NormalW, $_NormalH, $_barWoffset } = BossStipView;
    const bar = [RED, $_barWoffset, 5, $_NormalW - 2 * $_barWoffset, 12] as const;
    this.f_addBack(FRAME, 0, 0, $_NormalW, $_NormalH);
    this.f_addStrip(bar, bar);
  }
  override f_getW(): number {
    return (this.$_originWidth + 2 * BossStipView.$_barWoffset) * this.scaleX;
  }
  f_setBackSize(width: number, height: number, isCentred = false): void {
    this.$_back?.f_setSize(width, height);
    this.$_originWidth = width - 2 * BossStipView.$_barWoffset;
    if (isCentred) this.anchorX = width / 2;
  }
}

/**
 * Progress bar above a figure. Shows the cool-down of a spirit, or how soon a sleeping unit wakes up. Some passive
 * skills put their owner to sleep.
 */
export class AngerStripView extends BaseStripView {
  protected f_drawParts(): void {
    this.f_addBack('battle_anger_barBg_png', 0, 0, 96, 12);
    this.f_addStrip(['battle_anger_bar_png', 3, 3, 89, 6]);
  }
}

/** Size in pixels of the bars on the hero cards of a fight. These bars have no frame, because the cards contain one. */
const CARD = { width: 85, height: 10, minWidth: 4 };

/** Anger on a hero card. */
export class AngerStripView2 extends BaseStripView {
  protected f_drawParts(): void {
    const bar = ['battle_anger_bar1_png', 0, 0, CARD.width, CARD.height] as const;
    this.f_addStrip(bar, bar);
    this.$_minWidth = CARD.minWidth;
  }
}
/** HP on a hero card. */
export class BloodStripView2 extends BaseStripView {
  protected f_drawParts(): void {
    const bar = ['battle_hp_bar_png', 0, 0, CARD.width, CARD.height] as const;
    this.f_addStrip(bar, bar);
    this.$_minWidth = CARD.minWidth;
  }
}

/** Progress bar that also shows its value as a text, such as 73/146. */
export class StripView extends BaseStripView {
  declare private text: Text_T | null;

  protected f_drawParts(): void {
    this.f_addBack(FRAME, 0, 0, 300, 22);
    this.f_addStrip([GREEN, 4, 4, 292, 14]);
    this.text = Manager_T.$_component.f_createText(0, 0, 300, 20, GameColor.$_WHITE, 18, 'center', 2, 7551518);
    this.$_layers[0].addChild(this.text.f_layers[0]);
    this.f_updateScale(0.5);
    this.write(20, 100);
  }
  override f_updateValue(value: number, total: number): void {
    super.f_updateValue(value, total);
    this.write(value, total);
  }
  private write(value: number, total: number): void {
    if (this.text) this.text.f_text = `${value}/${total}`;
  }
  protected override release(): void {
    this.text?.f_pool();
    this.text = null;
    super.release();
  }
}
