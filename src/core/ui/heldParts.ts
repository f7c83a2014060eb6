import { custom, type EngineEvent, EventType, Group, type Part, type Rect, type Values } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { GameManager } from '../GameManager';
import { ImageAnimation } from '../resources/ImageAnimation';

/**
 * Skin parts for pictures with an address of their own, numbers in pictures, effects and figures. Each holds its layered
 * component only while it is on the stage, so that no view has to make, place or release one:
 *
 *   $_portrait: remote({ x: 20, width: 100, height: 100 }),     this.$_portrait.url = GameManager.$_path.f_getHeadPath(…);
 *   $_power: digits(NumImageConfig.$_TYPE_FIGHT, { x: 300 }),   this.$_power.value = 1200;
 *   $_light: effect('btn_light', { x: 73, y: 25 }),             this.$_light.visible = canClaim;
 *   $_hero: figure({ x: 360, y: 500 }),                         this.$_hero.look = 'elf-qingshi';
 */
export abstract class HeldPart<T extends View_T> extends Group {
  /** None off the stage. */
  protected held: T | null = null;

  protected abstract take(): T | null;
  /** Gives the component what the part has been told. */
  protected abstract tell(held: T): void;

  protected told(): void {
    if (this.held) this.tell(this.held);
  }
  protected acquire(): void {
    this.held ??= this.take();
    if (!this.held) return;
    for (const layer of this.held.f_layers) this.addChild(layer);
    this.tell(this.held);
  }
  protected letGo(): void {
    this.held?.f_pool();
    this.held = null;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.acquire();
    else if (e.type === EventType.REMOVED_FROM_STAGE) this.letGo();
  }
}

/** Shows a picture by its address, in its own size unless one is set. */
export class Remote extends HeldPart<ImageRemote_T> {
  #url: string | PathInfo_T | null = null;

  get url(): string | PathInfo_T | null {
    return this.#url;
  }
  set url(v: string | PathInfo_T | null) {
    this.#url = v;
    this.told();
  }
  /** The picture has come. */
  get isThere(): boolean {
    return !!this.held?.f_isComplete;
  }
  protected take(): ImageRemote_T {
    const picture = Manager_T.$_component.f_createImageRemote();
    // As any picture, it is a part of what it lies on: a tap there is not one beside that.
    for (const layer of picture.f_layers) layer.touchChildren = true;
    return picture;
  }
  protected tell(held: ImageRemote_T): void {
    const { explicitWidth, explicitHeight } = this;
    if (explicitWidth >= 0 && explicitHeight >= 0) held.f_setSize(explicitWidth, explicitHeight);
    held.f_url = this.#url;
  }
}

/** Shows a number in pictures: from its place on, around it, or up to it. */
export class Digits extends HeldPart<NumImageView> {
  #set = '';
  #value: number | string = '';
  #textAlign: 'left' | 'center' | 'right' = 'left';
  /** The picture of a word before the number, of `NumImageConfig`, too. */
  sign = '';

  /** One of `NumImageConfig`. */
  get digits(): string {
    return this.#set;
  }
  set digits(v: string) {
    this.#set = v;
    this.told();
  }
  get value(): number | string {
    return this.#value;
  }
  set value(v: number | string) {
    this.#value = v;
    this.told();
  }
  get textAlign(): 'left' | 'center' | 'right' {
    return this.#textAlign;
  }
  set textAlign(v: 'left' | 'center' | 'right') {
    this.#textAlign = v;
    this.told();
  }
  /** The room that the number takes, on the stage or not. */
  get length(): number {
    const { padding, w } = NumImageConfig.f_getPadding(this.#set);
    const widths = [...`${this.#value}`].map((c) =>
      NumImageConfig.f_getItemWidth(this.#set, `${this.#set}${c}_png`, w),
    );
    if (this.sign) widths.push(NumImageConfig.f_getPadding(this.sign).w);
    return widths.reduce((sum, width) => sum + padding + width, widths.length ? -padding : 0);
  }
  /** Its pictures may be yet to come. */
  protected override measureContent(out: Rect): Rect {
    if (this.#textAlign !== 'left') return super.measureContent(out);
    const { length } = this;
    return out.setTo(0, 0, length, length && NumImageConfig.f_getPadding(this.#set).h);
  }
  protected take(): NumImageView {
    return Manager_T.$_pool.f_create(NumImageView);
  }
  protected tell(held: NumImageView): void {
    held.f_update(this.#value, this.#set, this.sign);
    held.x = { left: 0, center: -held.width / 2, right: -held.width }[this.#textAlign];
    // What stands beside it makes room.
    this.invalidateLayout();
  }
}

/** Plays an effect around its place for as long as it shows; without a name there is none. */
export class Effect extends HeldPart<Animation_T> {
  #name = '';
  #isStill = false;

  get effect(): string {
    return this.#name;
  }
  set effect(v: string) {
    if (v === this.#name) return;
    this.#name = v;
    this.letGo();
    if (this.stage) this.acquire();
  }
  /** From then on it stands at its first picture. */
  get isStill(): boolean {
    return this.#isStill;
  }
  set isStill(v: boolean) {
    this.#isStill = v;
    this.told();
  }
  protected take(): Animation_T | null {
    return this.#name ? GameManager.$_animation.f_createEffect(this.#name, false) : null;
  }
  protected tell(held: Animation_T): void {
    if (this.#isStill) held.f_gotoAndStop(1);
  }
}

/** The same for an effect whose pictures lie one by one in a sheet, as those of the stars do. */
export class Sequence extends HeldPart<ImageAnimation> {
  sequence = '';

  protected take(): ImageAnimation {
    return Manager_T.$_pool.f_create(ImageAnimation);
  }
  protected tell(held: ImageAnimation): void {
    held.f_update(this.sequence);
  }
}

/** A figure with its feet at its place; without a look there is none. */
export class Figure extends HeldPart<SkeletalAnimation> {
  #look = '';
  #action: string = FigureAction.$_STAND;
  #rest: string = FigureAction.$_STAND;
  #speed = 1;
  #isStill = false;
  #isActing = false;

  /** The name of its skeleton. */
  get look(): string {
    return this.#look;
  }
  set look(v: string) {
    this.#look = v;
    if (!v) this.letGo();
    else if (this.held) this.tell(this.held);
    else if (this.stage) this.acquire();
  }
  get action(): string {
    return this.#action;
  }
  set action(v: string) {
    this.#action = v;
    this.held?.f_play(v, true);
  }
  /** What it does when it has done something; with nothing it stays as that has left it. */
  get rest(): string {
    return this.#rest;
  }
  set rest(v: string) {
    this.#rest = v;
    if (this.held) this.held.$_defAction = v;
  }
  /** 1 is as it was drawn. */
  get speed(): number {
    return this.#speed;
  }
  set speed(v: number) {
    this.#speed = v;
    this.held?.f_setTimeScale(this.#isStill ? 0 : v);
  }
  /** Stands like a statue. */
  get isStill(): boolean {
    return this.#isStill;
  }
  set isStill(v: boolean) {
    this.#isStill = v;
    this.held?.f_setTimeScale(v ? 0 : this.#speed);
  }
  /** Does that once, and then what it does at rest. */
  act(action: string): void {
    const { held } = this;
    this.#action = this.rest;
    this.#isActing = !!held;
    held?.f_play(action, true, 1);
    held?.f__playComplete(() => {
      this.#isActing = false;
      held.f_play(this.rest);
    }, this);
  }
  get isActing(): boolean {
    return this.#isActing && !!this.held;
  }
  protected take(): SkeletalAnimation | null {
    // One from the pool still has a skeleton, and would show it.
    return this.#look ? SkeletalAnimation.f_create() : null;
  }
  protected tell(held: SkeletalAnimation): void {
    held.$_defAction = this.rest;
    held.f_path = GameManager.$_path.f_getClothesPath(this.#look);
    held.f_play(this.#action);
    held.f_setTimeScale(this.#isStill ? 0 : this.#speed);
  }
}

export const remote = (set?: Values<Remote>): Part<Remote> => custom(Remote, set);
export const digits = (kind: string, set?: Values<Digits>): Part<Digits> => custom(Digits, { digits: kind, ...set });
export const effect = (name: string, set?: Values<Effect>): Part<Effect> => custom(Effect, { effect: name, ...set });
export const figure = (set?: Values<Figure>): Part<Figure> => custom(Figure, set);
export const sequence = (name: string, set?: Values<Sequence>): Part<Sequence> =>
  custom(Sequence, { sequence: name, ...set });
