import { type Container, Ease, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import type { FloatMsg } from './FloatMsg';

/** A toast that is waiting to be shown. */
export class FloatInfo {
  constructor(
    /** May contain markup. */
    readonly $_str: string,
    readonly $_color: number,
    /** Additional time on screen, in milliseconds. */
    readonly $_waitTime: number,
  ) {}
}

const HEIGHT = 37;
const MIN_WIDTH = 400;
/** Total horizontal space between the text and the edges of the background. */
const MARGIN = 30;
const FONT_SIZE = 18;
/** Duration in milliseconds of fading in, fading out and moving up. */
const FADE_TIME = 300;
/** Milliseconds until a toast begins to fade out. */
const DISPLAY_TIME = 1600;

/** One toast. It fades in, moves up when newer ones appear, and fades out. */
export class FloatItem extends Container_T {
  static readonly $_BACK_W = 600;
  static readonly $_START_Y = 460;
  static readonly $_TEXT_W = 600;
  static readonly $_THIS_H = 41;

  declare $__layer: Container;
  declare $__back: Image_T;
  declare $__nameText: Text_T;
  declare $__waitTime: number;
  declare $_isPool: boolean;

  override f_initLayer(): void {
    this.$__layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_isPool = false;
    this.$__waitTime = 0;
    this.f_setSize(FloatItem.$_BACK_W, HEIGHT);
    const { $_component } = Manager_T;
    this.$__back = $_component.f_createImage('comS9_borad_04_png', 0, 0, FloatItem.$_BACK_W, HEIGHT);
    const x = (FloatItem.$_BACK_W - FloatItem.$_TEXT_W) / 2;
    this.$__nameText = $_component.f_createText(x, 0, FloatItem.$_TEXT_W, HEIGHT, GameColor.$_DEF, FONT_SIZE);
    this.f_addChild(this.$__back, this.$__layer);
    this.f_addChild(this.$__nameText, this.$__layer);
  }

  /** Position of the toast, counted from the newest one, which is 1. */
  set f_index(n: number) {
    const y = FloatItem.$_START_Y - (FloatItem.$_THIS_H + 2) * n;
    Tween.get(this).to({ y }, FADE_TIME, Ease.circOut);
  }

  f_setData(info: FloatInfo): void {
    const { $__nameText: text } = this;
    text.f_color = info.$_color;
    text.f_htmlText = info.$_str;
    this.$__waitTime = info.$_waitTime;
    const width = Math.max(MIN_WIDTH, text.f_textWidth + MARGIN);
    this.$__back.f_setSize(width, HEIGHT);
    this.$__back.x = Math.floor((FloatItem.$_BACK_W - width) / 2);
    this.f_move(Math.floor((Manager_T.$_stage.width - FloatItem.$_BACK_W) / 2), FloatItem.$_START_Y);
    this.alpha = 0;
    Tween.get(this).to({ alpha: 1 }, FADE_TIME).wait(info.$_waitTime).call(this.f_tweenComplete, this);
    Manager_T.$_render.f_add(this.f____update, this, DISPLAY_TIME, 1);
  }

  f_tweenComplete(): void {
    this.container?.f_add();
  }
  f____update(): void {
    Tween.get(this).wait(this.$__waitTime).to({ alpha: 0 }, FADE_TIME).call(this.f_tweenCompleteII, this);
  }
  f_tweenCompleteII(): void {
    this.container?.f_remove(this);
  }
  private get container(): FloatMsg | null {
    return this.parent as FloatMsg | null;
  }

  /** Toasts are not reused. */
  override f_pool(): void {
    this.f_dispose();
  }
  protected override release(): void {
    Tween.removeTweens(this);
    Manager_T.$_render.f_remove(this.f____update, this);
    this.$__waitTime = 0;
    clearParts(this, '$__layer', '$__back', '$__nameText');
    super.release();
  }
}
