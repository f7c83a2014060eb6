/*
 * Draws how far a currency has filled up as a pie-shaped sector and uses it as a mask, so that
 * just the matching part of a picture shows. The numbers, the pictures and the tap action come
 * from a subclass through abstract members. `f_start` builds the parts, lets the subclass register
 * events in `f_addEvent` and then calls `f_update`, which has to run again when the amount
 * changes. `f_update` redraws the sector, hands it to the icon or the glow, and ends with the hint
 * ring.
 */
import { OpenConst } from '../../../core/config/OpenConst';
import { GameManager } from '../../../core/GameManager';
import { ImageAnimation } from '../../../core/resources/ImageAnimation';
import { playSound } from '../../../core/resources/playSound';
import type { Container, Shape } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { Manager_T } from '../../../framework/Manager_T';
import { Container_T } from '../../../framework/ui/layered/Container_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { Text_T } from '../../../framework/ui/layered/Text_T';
import { Color_T } from '../../../framework/util/Color_T';

// Layout. `NAME_AREA` contains x, y, width and height.
const SCALE = 0.8;
const RADIUS = 49;
/**
 * The sector's shape is moved here, which lets `drawSector` draw around 0, 0.
 */
const CENTRE = [73, 54] as const;
const NAME_AREA = [-25, 84, 200, 28] as const;
const FULL_CIRCLE = 2 * Math.PI;
/** Even an empty gauge is filled to this ratio. */
const MIN_RATIO = 0.01;
/** The circle is drawn as a polygon with this number of sides. */
const CIRCLE_SIDES = 60;

/**
 * Round gauge for a currency that the player earns by idling. It fills clockwise and glows when it is more than half
 * full. A tap opens the screen where the player spends the currency.
 */
export abstract class Gauge extends Container_T {
  declare protected $_layer: Container;
  declare protected back: Image_T;
  declare protected icon: Image_T;
  declare private text: Text_T;
  /** Name of the function for which the currency is needed. */
  declare private caption: Text_T;
  declare private sector: Shape;
  declare private glow: Animation_T | null;
  declare private ring: ImageAnimation | null;

  protected abstract get pictureName(): string;
  protected abstract get amount(): number;
  /**
   * Amount at which the gauge counts as full. It must be above zero, because `ratio` divides by
   * it.
   */
  protected abstract get full(): number;
  /** Screen where the player spends the currency. */
  protected abstract get viewId(): number;
  /** True if a ring should invite the player to spend the currency now. */
  protected abstract get hasHint(): boolean;
  protected abstract f_onClick(): void;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
    this.$_layer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    // `declare` gives the fields no initial value, and `f_update` below reads `glow` and `ring` to
    // decide what to add or remove.
    this.glow = null;
    this.ring = null;
    this.scaleX = this.scaleY = SCALE;
    this.back = this.f_addChild(Manager_T.$_component.f_createImage(this.pictureName, -9, 0), this.$_layer);
    this.back.f_click(this.f_click, this);
    this.icon = this.f_addChild(Manager_T.$_component.f_createImage('battle_qbz1_png', 23, 3), this.$_layer);
    this.text = this.f_addChild(
      Manager_T.$_component.f_createText(-25, 112, 200, 28, Color_T.$_WHITE, 24, 'center', 2),
      this.$_layer,
    );
    this.sector = Manager_T.$_pool.f_createShape();
    this.sector.x = CENTRE[0];
    this.sector.y = CENTRE[1];
    this.sector.alpha = 0.5;
    this.$_layer.addChild(this.sector);
    this.caption = this.f_addChild(
      Manager_T.$_component.f_createText(...NAME_AREA, Color_T.$_WHITE, 24, 'center', 4),
      this.$_layer,
    );
    const rule = OpenConst.f_getOpenIdByViewId(this.viewId);
    this.caption.f_text = GameManager.cvo.f_getOpen().f_getCVO(rule)?.$_sysName ?? '';
    this.f_addEvent();
    this.f_update();
  }
  /**
   * Hook for subclasses. It runs before the first `f_update`, when the parts already exist.
   */
  f_addEvent(): void {}

  f_click(): void {
    playSound('main_icon_click');
    this.f_onClick();
  }

  /**
   * Not limited to 1: an amount of 150 with a full value of 100 gives 1.5. `drawSector` clamps the
   * value for itself.
   */
  protected get ratio(): number {
    return this.amount / this.full;
  }
  f_update(): void {
    this.text.f_text = `${this.amount}`;
    this.drawSector();
    const isGlowing = this.ratio > 0.5;
    this.icon.visible = !isGlowing;
    // The icon and the glow share one sector, so the mask goes to whichever is visible. With a
    // full value of 100, an amount of 50 still shows the icon and 51 switches to the glow.
    this.icon.f_layers[0].mask = isGlowing ? null : this.sector;
    if (isGlowing && !this.glow) {
      this.glow = this.f_addChild(GameManager.$_animation.f_createEffect('qb_circle', false), this.$_layer);
      this.glow.f_move(82, 69);
      this.glow.f_layers[0].mask = this.sector;
      // The glow was added last and would cover the caption, so the caption is added again to
      // bring it back to the front.
      this.$_layer.addChild(this.caption.f_layers[0]);
    } else if (!isGlowing && this.glow) {
      this.glow.f_layers[0].mask = null;
      this.f_removeChild(this.glow, true);
      this.glow = null;
    }
    this.f_updateGuide();
  }
  private drawSector(): void {
    const ratio = Math.min(1, Math.max(MIN_RATIO, this.ratio));
    const pen = this.sector.graphics.clear().beginFill(0xffffff).moveTo(0, 0);
    // Fewer sides are drawn for a smaller sector: a ratio of 0.25 gives 15 sides and ends at 90
    // degrees, at (49, 0). `MIN_RATIO` gives ceil(0.6) = 1, so the division by `sides` below does
    // not meet a zero.
    const sides = Math.ceil(CIRCLE_SIDES * ratio);
    for (let i = 0; i <= sides; i++) {
      const angle = (i / sides) * ratio * FULL_CIRCLE;
      // Sine for x and negative cosine for y start the arc at the top, at (0, -49), and turn it
      // clockwise, because y grows downwards.
      pen.lineTo(RADIUS * Math.sin(angle), -RADIUS * Math.cos(angle));
    }
    pen.lineTo(0, 0).endFill();
  }
  f_updateGuide(): void {
    if (this.hasHint === !!this.ring) return;
    if (this.ring) this.f_removeGuide();
    else {
      this.ring = Manager_T.$_pool.f_create(ImageAnimation);
      this.ring.f_update('guide_quan');
      this.ring.f_move(73, 50);
      this.f_addChild(this.ring, this.$_layer);
    }
  }
  protected f_removeGuide(): void {
    if (this.ring) this.f_removeChild(this.ring, true);
    this.ring = null;
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_removeAll(this);
    // The sector goes back to the pool below and may be handed out again, so neither picture may
    // keep it as a mask.
    this.icon.f_layers[0].mask = null;
    if (this.glow) this.glow.f_layers[0].mask = null;
    Manager_T.$_pool.f_pushShape(this.sector);
    this.glow = null;
    this.ring = null;
    super.release();
  }
}
