import { type Container, EventType, type Rect, type Texture, type TouchEvent } from '../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import type { PathInfo_T } from '../../res/PathInfo_T';
import { ButtonState_T, ComponentType_T, StyleName_T } from './ComponentConst';
import { Container_T } from './Container_T';
import { Image_T } from './Image_T';
import { clearParts, View_T } from './View_T';

const TOUCH_EVENTS = [
  EventType.TOUCH_BEGIN,
  EventType.TOUCH_TAP,
  EventType.TOUCH_CANCEL,
  EventType.TOUCH_END,
  EventType.TOUCH_RELEASE_OUTSIDE,
] as const;

/** Names of the background styles for each state: picture and nine-slice rectangle. */
const BACK_STYLES: Readonly<Record<number, readonly [skin: string, rect: string]>> = {
  [ButtonState_T.$_UP]: [StyleName_T.$_UP_BACK_SKIN, StyleName_T.$_UP_BACK_RECT],
  [ButtonState_T.$_DOWN]: [StyleName_T.$_DOWN_BACK_SKIN, StyleName_T.$_DOWN_BACK_RECT],
  [ButtonState_T.$_DISANABLED]: [StyleName_T.$_DISENABLED_BACK_SKIN, StyleName_T.$_DISENABLED_BACK_RECT],
  [ButtonState_T.$_SELECTED]: [StyleName_T.$_SELECT_BACK_SKIN, StyleName_T.$_SELECT_BACK_RECT],
};

/** Button with a background picture for each state. States without a picture use that of `$_UP`. */
export class ButtonImage_T extends Container_T {
  /** Sound of a tap on buttons that have no sound of their own. */
  static $_defauClickSound: PathInfo_T | null = null;
  static readonly $_DRAW_STATE = 1 << 8;

  override get f_type(): number {
    return ComponentType_T.$_BUTTON_IMAGE;
  }

  declare $_layer: Container;
  declare $_currentBack: Image_T;
  declare $_buttonState: number;
  /** If true, the content moves by one pixel while the button is pressed. */
  declare $_downOffset: boolean;
  declare $_enabled: boolean;
  declare $_clickFun: CallBackInfo_T | null;
  declare $_clickSound: PathInfo_T | null;
  /** Used by tabs. If true, `$_clickFun` is also called when the player taps the tab that is already selected. */
  declare $_isSelectedClick: boolean;
  /** State that a disabled button returns to when it is enabled. */
  declare private enabledState: number;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_buttonState = ButtonState_T.$_UP;
    this.$_downOffset = true;
    this.$_enabled = true;
    this.$_clickFun = null;
    this.$_clickSound = null;
    this.$_isSelectedClick = false;
    this.$_currentBack = this.f_addChild(View_T.f_create(Image_T), this.$_layer);
    this.f_addEvent();
    this.f_invalidate(InvalidationType_T.$_SIZE);
  }

  // State

  get f_buttonState(): number {
    return this.$_buttonState;
  }
  set f_buttonState(v: number) {
    if (v === this.$_buttonState) return;
    this.$_buttonState = v;
    this.f_stateChange();
  }
  f_stateChange(): void {
    this.f_invalidate(ButtonImage_T.$_DRAW_STATE);
  }

  get isDisabled(): boolean {
    return !this.$_enabled || this.$_buttonState === ButtonState_T.$_DISANABLED;
  }
  /**
   * Enables or disables the button. A disabled button still receives touches, so that they do not reach objects below
   * it.
   */
  f_setEnabled(enabled: boolean): void {
    if (enabled === this.$_enabled) return;
    this.$_enabled = enabled;
    if (!enabled) this.enabledState = this.isDown ? ButtonState_T.$_UP : this.$_buttonState;
    this.f_buttonState = enabled ? this.enabledState : ButtonState_T.$_DISANABLED;
  }
  private get isDown(): boolean {
    return this.$_buttonState === ButtonState_T.$_DOWN;
  }
  /** Distance by which the content moves while the button is pressed. */
  protected get pressOffset(): number {
    return this.$_downOffset && this.isDown ? 1 : 0;
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
    if (this.f_isInvalid(InvalidationType_T.$_STYLE, ButtonImage_T.$_DRAW_STATE)) this.f_drawState();
    this.f_drawLayout();
  }
  f_drawSize(): void {
    this.$_currentBack.f_setSize(this.$_width, this.$_height);
  }
  /** Positions the content, which can depend on the state. */
  f_drawLayout(): void {}
  f_drawState(): void {
    this.f_drawSkin(...BACK_STYLES[this.$_buttonState]);
  }
  f_drawSkin(skin: string, rect: string): void {
    const picture = this.f_getStyle<Texture | string>(skin);
    this.$_currentBack.source = picture || this.f_getStyle<Texture | string>(StyleName_T.$_UP_BACK_SKIN);
    this.$_currentBack.f_scale9Grid = this.f_getStyle<Rect>(picture ? rect : StyleName_T.$_UP_BACK_RECT);
    this.$_currentBack.f_move(this.f_getStyleXoffset(skin), this.f_getStyleYoffset(skin));
  }

  // Touches

  /** Layers that receive touches. Touches pass through the others. */
  protected get touchLayers(): readonly Container[] {
    return [this.$_layer];
  }
  override get touchEnabled(): boolean {
    return this.$_layer.touchEnabled;
  }
  override set touchEnabled(v: boolean) {
    for (const layer of this.touchLayers) layer.touchEnabled = v;
  }
  f_addEvent(): void {
    this.touchEnabled = true;
    for (const layer of this.touchLayers) for (const type of TOUCH_EVENTS) layer.on(type, this.f_handleEvent, this);
  }
  f_removeEvent(): void {
    for (const layer of this.f_layers) for (const type of TOUCH_EVENTS) layer.off(type, this.f_handleEvent, this);
  }

  /** Sets the callback for taps. If `sound` is null, `$_defauClickSound` is played. */
  f_click(fun: (e: TouchEvent, button: this) => void, owner: unknown, sound: PathInfo_T | null = null): void {
    this.$_clickFun = replaceCallback(this.$_clickFun, fun, owner);
    this.$_clickSound = sound;
  }

  f_handleEvent(e: TouchEvent): void {
    this.f_handleEventImp(e);
  }
  f_handleEventImp(e: TouchEvent): void {
    if (this.isDisabled) return;
    if (e.type === EventType.TOUCH_TAP) {
      Manager_T.$_sound.f_playEffectSound(this.$_clickSound ?? ButtonImage_T.$_defauClickSound);
      this.$_clickFun?.f_runCallBack(e, this);
    } else if (e.type !== EventType.TOUCH_BEGIN) {
      if (this.isDown) this.f_buttonState = ButtonState_T.$_UP;
    } else if (this.$_buttonState === ButtonState_T.$_UP) this.f_buttonState = ButtonState_T.$_DOWN;
  }

  protected override release(): void {
    this.f_removeEvent();
    this.$_clickFun?.f_pool();
    clearParts(this, '$_layer', '$_currentBack', '$_clickFun', '$_clickSound');
    super.release();
  }
}
