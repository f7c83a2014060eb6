import {
  type Container,
  custom,
  type EngineEvent,
  EventType,
  Group,
  type Part,
  type Rect,
  type Values,
} from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { GameManager } from '../GameManager';
import { ImageAnimation } from '../resources/ImageAnimation';

interface Pooled {
  /** Missing if the component adds its pictures to the part by itself. */
  readonly f_layers?: readonly Container[];
  f_pool(): void;
}

/**
 * Base class of skin parts for remote pictures, numbers made of images, effects and animated figures. A part creates
 * its component when the part is added to the stage, and releases it when the part is removed.
 *
 *   $_portrait: remote({ x: 20, width: 100, height: 100 }),     this.$_portrait.url = GameManager.$_path.f_getHeadPath(…);
 *   $_power: digits(NumImageConfig.$_TYPE_FIGHT, { x: 300 }),   this.$_power.value = 1200;
 *   $_light: effect('btn_light', { x: 73, y: 25 }),             this.$_light.visible = canClaim;
 *   $_hero: figure({ x: 360, y: 500 }),                         this.$_hero.look = 'elf-qingshi';
 */
export abstract class ComponentPart<T extends Pooled> extends Group {
  /** Null while the part is not on the stage. */
  protected component: T | null = null;

  protected abstract createComponent(): T | null;
  /** Applies the properties of the part to the component. */
  protected abstract applyProperties(component: T): void;

  protected updateComponent(): void {
    if (this.component) this.applyProperties(this.component);
  }
  protected acquire(): void {
    this.component ??= this.createComponent();
    if (!this.component) return;
    for (const layer of this.component.f_layers ?? []) this.addChild(layer);
    this.applyProperties(this.component);
  }
  protected releaseComponent(): void {
    this.component?.f_pool();
    this.component = null;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.acquire();
    else if (e.type === EventType.REMOVED_FROM_STAGE) this.releaseComponent();
  }
}

/** Shows a picture from a URL, in its own size unless a width or a height is set. */
export class Remote extends ComponentPart<ImageRemote_T> {
  #url: string | PathInfo_T | null = null;
  /** If true, the centre of the picture is at the position of the part. */
  isCentred = false;

  get url(): string | PathInfo_T | null {
    return this.#url;
  }
  set url(v: string | PathInfo_T | null) {
    this.#url = v;
    this.updateComponent();
  }
  /** Whether the picture has loaded. */
  get isLoaded(): boolean {
    return !!this.component?.f_isComplete;
  }
  /** Whether the picture has loaded or could not be loaded. */
  get isSettled(): boolean {
    return this.isLoaded || !!this.component?.$_hasFailed;
  }
  protected createComponent(): ImageRemote_T {
    const picture = Manager_T.$_component.f_createImageRemote();
    // `ScreenView` ignores pictures in layers without `touchChildren`. A tap on such a picture would count as a tap
    // beside the window and close it.
    for (const layer of picture.f_layers) layer.touchChildren = true;
    if (this.isCentred) picture.f_setCompleteFun(this.moveAnchor, this);
    return picture;
  }
  private moveAnchor(): void {
    this.anchorX = this.width / 2;
    this.anchorY = this.height / 2;
  }
  protected applyProperties(component: ImageRemote_T): void {
    const { explicitWidth, explicitHeight } = this;
    const isSized = explicitWidth >= 0 || explicitHeight >= 0;
    if (isSized)
      component.f_setSize(explicitWidth >= 0 ? explicitWidth : -1, explicitHeight >= 0 ? explicitHeight : -1);
    component.$_isAutoResize = !isSized;
    component.f_url = this.#url;
  }
}

/**
 * Picture behind a full screen. On short screens, the whole view is scaled down and no longer fills the width of the
 * screen. The picture is then stretched to the edges. Its containers must begin at the left edge of the view.
 */
export class Background extends Remote {
  protected override acquire(): void {
    super.acquire();
    Manager_T.$_stage.f_add(this.stretch, this);
    // The width may be unknown until the picture has loaded.
    this.component?.f_setCompleteFun(this.stretch, this);
    this.stretch();
  }
  protected override releaseComponent(): void {
    Manager_T.$_stage.f_remove(this.stretch, this);
    super.releaseComponent();
  }
  private stretch(): void {
    const { $_uiScale, $_contentWidth } = Manager_T.$_stage;
    const { x, width } = this;
    const centre = $_contentWidth / 2;
    /** Distance from the centre of the screen to the nearer edge of the picture. */
    const reach = Math.min(centre - x, x + width - centre);
    // One more pixel, because the position of the view is rounded.
    const needed = $_uiScale < 1 ? centre / $_uiScale + 1 : centre;
    const factor = reach > 0 ? Math.max(1, needed / reach) : 1;
    this.scaleX = factor;
    // Keep the centre of the screen in place.
    this.anchorX = (centre - x) * (1 - 1 / factor);
  }
}

/** Shows a number made of images, aligned to the left, the centre or the right of its position. */
export class Digits extends ComponentPart<NumImageView> {
  #kind = '';
  #value: number | string = '';
  #textAlign: 'left' | 'center' | 'right' = 'left';
  /** Image of a word in front of the number, a constant of `NumImageConfig`. */
  sign = '';

  /** Kind of the digits, a constant of `NumImageConfig`. */
  get digits(): string {
    return this.#kind;
  }
  set digits(v: string) {
    this.#kind = v;
    this.updateComponent();
  }
  get value(): number | string {
    return this.#value;
  }
  set value(v: number | string) {
    this.#value = v;
    this.updateComponent();
  }
  get textAlign(): 'left' | 'center' | 'right' {
    return this.#textAlign;
  }
  set textAlign(v: 'left' | 'center' | 'right') {
    this.#textAlign = v;
    this.updateComponent();
  }
  /** Width of the number in pixels. Also known while the part is not on the stage. */
  get length(): number {
    const { padding, w } = NumImageConfig.f_getPadding(this.#kind);
    const widths = [...`${this.#value}`].map((c) =>
      NumImageConfig.f_getItemWidth(this.#kind, `${this.#kind}${c}_png`, w),
    );
    if (this.sign) widths.push(NumImageConfig.f_getPadding(this.sign).w);
    return widths.reduce((sum, width) => sum + padding + width, widths.length ? -padding : 0);
  }
  /** Calculates the size instead of measuring the images, because they may not have loaded yet. */
  protected override measureContent(out: Rect): Rect {
    if (this.#textAlign !== 'left') return super.measureContent(out);
    const { length } = this;
    return out.setTo(0, 0, length, length && NumImageConfig.f_getPadding(this.#kind).h);
  }
  protected createComponent(): NumImageView {
    return Manager_T.$_pool.f_create(NumImageView);
  }
  protected applyProperties(component: NumImageView): void {
    component.f_update(this.#value, this.#kind, this.sign);
    component.x = { left: 0, center: -component.width / 2, right: -component.width }[this.#textAlign];
    // The width may have changed, so lay out the neighbours again.
    this.invalidateLayout();
  }
}

/** Plays an effect while the part is on the stage, as often as its table row says. An empty name shows nothing. */
export class Effect extends ComponentPart<Animation_T> {
  #name = '';
  #isStill = false;
  // Point of the pictures that is at the position of the part
  offsetX = 256;
  offsetY = 256;
  /** If true, the effect starts again each time it ends, even if its table row limits how often it is played. */
  repeats = false;

  get effect(): string {
    return this.#name;
  }
  set effect(v: string) {
    if (v === this.#name) return;
    this.#name = v;
    this.releaseComponent();
    if (this.stage) this.acquire();
  }
  /** If true, the effect stays at its first frame. */
  get isStill(): boolean {
    return this.#isStill;
  }
  set isStill(v: boolean) {
    this.#isStill = v;
    this.updateComponent();
  }
  /** Plays the effect from its first frame. */
  restart(): void {
    this.component?.f_gotoAndPlay(1);
  }
  override get scaleX(): number {
    return super.scaleX;
  }
  override set scaleX(v: number) {
    super.scaleX = v;
    this.updateScale();
  }
  override get scaleY(): number {
    return super.scaleY;
  }
  override set scaleY(v: number) {
    super.scaleY = v;
    this.updateScale();
  }
  /** The scale of the part replaces that of the table row. It must not multiply it. */
  private updateScale(): void {
    const { component } = this;
    if (!component?.f_cvo) return;
    const { $_scale } = component.f_cvo;
    component.scaleX = this.scaleX === 1 ? $_scale : 1;
    component.scaleY = this.scaleY === 1 ? $_scale : 1;
  }
  protected createComponent(): Animation_T | null {
    if (!this.#name) return null;
    return GameManager.$_animation.f_createEffect(this.#name, false, null, null, this.offsetX, this.offsetY);
  }
  protected applyProperties(component: Animation_T): void {
    this.updateScale();
    if (this.repeats) component.f_setPlayCompleteFun(this.restart, this);
    if (this.#isStill) component.f_gotoAndStop(1);
  }
}

/** Like `Effect`, for effects whose frames are single images: see `ImageAnimation`. */
export class Sequence extends ComponentPart<ImageAnimation> {
  sequence = '';

  protected createComponent(): ImageAnimation {
    return Manager_T.$_pool.f_create(ImageAnimation);
  }
  protected applyProperties(component: ImageAnimation): void {
    component.f_update(this.sequence);
  }
}

/** An animated figure. Its feet are at the position of the part. An empty look shows nothing. */
export class Figure extends ComponentPart<SkeletalAnimation> {
  #look = '';
  #action: string = FigureAction.$_STAND;
  #rest: string = FigureAction.$_STAND;
  #speed = 1;
  #isStill = false;
  #isActing = false;

  /** Name of the skeleton. */
  get look(): string {
    return this.#look;
  }
  set look(v: string) {
    this.#look = v;
    if (!v) this.releaseComponent();
    else if (this.component) this.applyProperties(this.component);
    else if (this.stage) this.acquire();
  }
  get action(): string {
    return this.#action;
  }
  set action(v: string) {
    this.#action = v;
    this.component?.f_play(v, true);
  }
  /** Action to play when another one has ended. If empty, the figure keeps the last pose. */
  get rest(): string {
    return this.#rest;
  }
  set rest(v: string) {
    this.#rest = v;
    if (this.component) this.component.$_defAction = v;
  }
  /** 1 is the normal speed. */
  get speed(): number {
    return this.#speed;
  }
  set speed(v: number) {
    this.#speed = v;
    this.component?.f_setTimeScale(this.#isStill ? 0 : v);
  }
  /** If true, the animation is paused. */
  get isStill(): boolean {
    return this.#isStill;
  }
  set isStill(v: boolean) {
    this.#isStill = v;
    this.component?.f_setTimeScale(v ? 0 : this.#speed);
  }
  /** Plays an action once, then the rest action. `done` is called in between. */
  act(action: string, done?: () => void): void {
    const { component } = this;
    this.#action = this.rest;
    this.#isActing = !!component;
    component?.f_play(action, true, 1);
    component?.f__playComplete(() => {
      this.#isActing = false;
      component.f_play(this.rest);
      done?.();
    }, this);
  }
  get isActing(): boolean {
    return this.#isActing && !!this.component;
  }
  protected createComponent(): SkeletalAnimation | null {
    // Without a look there is no component, because one from the pool would still show its last skeleton.
    return this.#look ? SkeletalAnimation.f_create() : null;
  }
  protected applyProperties(component: SkeletalAnimation): void {
    component.$_defAction = this.rest;
    component.f_path = GameManager.$_path.f_getClothesPath(this.#look);
    component.f_play(this.#action);
    component.f_setTimeScale(this.#isStill ? 0 : this.#speed);
  }
}

export const remote = (set?: Values<Remote>): Part<Remote> => custom(Remote, set);
export const background = (set?: Values<Background>): Part<Background> => custom(Background, set);
export const digits = (kind: string, set?: Values<Digits>): Part<Digits> => custom(Digits, { digits: kind, ...set });
export const effect = (name: string, set?: Values<Effect>): Part<Effect> => custom(Effect, { effect: name, ...set });
export const figure = (set?: Values<Figure>): Part<Figure> => custom(Figure, set);
export const sequence = (name: string, set?: Values<Sequence>): Part<Sequence> =>
  custom(Sequence, { sequence: name, ...set });
