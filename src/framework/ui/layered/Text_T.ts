/*
 * Wraps a text field that is borrowed from a pool and lies in the component's single layer.
 * Property setters write directly to the field; only the size takes a detour through `$_width` and
 * `$_height` and is copied in `f_drawSize`. Callbacks are kept in pooled objects, and fixed
 * listener methods forward the engine events to them. On release the listeners are removed first,
 * then the field and the callback objects go back to their pools.
 */
import { type Container, type EngineEvent, EventType, type TextField } from '../../../engine';
import { type CallBackInfo_T, replaceCallback } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { Component_T } from './Component_T';
import { ComponentDefault_T, ComponentType_T } from './ComponentConst';
import { clearParts } from './View_T';

type TextCallBack = (e: EngineEvent, text: Text_T) => void;

/** Component with a text field. Changes apply immediately, not in the next frame. */
export class Text_T extends Component_T {
  override get f_type(): number {
    return ComponentType_T.$_TEXT;
  }

  declare $_layer: Container;
  declare $_textField: TextField;
  /**
   * The four callbacks are null until they are set. The listeners check for this, and `release`
   * returns those that exist to the pool.
   */
  declare $_clickFun: CallBackInfo_T | null;
  declare $_linkFun: CallBackInfo_T | null;
  declare $_focusInFun: CallBackInfo_T | null;
  declare $_focusOutFun: CallBackInfo_T | null;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    this.$_clickFun = null;
    this.$_linkFun = null;
    this.$_focusInFun = null;
    this.$_focusOutFun = null;
    super.f_start();
    this.$_width = ComponentDefault_T.$_TEXT_WIDTH;
    this.$_height = ComponentDefault_T.$_TEXT_HEIGHT;
    // The field belongs to this component only until `release`, so other code must not keep a
    // reference to it.
    this.$_textField = Manager_T.$_pool.f_createTextField();
    this.$_textField.verticalAlign = 'middle';
    this.$_layer.addChild(this.$_textField);
  }

  get f_color(): number {
    return this.$_textField.textColor;
  }
  set f_color(v: number) {
    this.$_textField.textColor = v;
  }
  get f_bold(): boolean {
    return this.$_textField.bold;
  }
  set f_bold(v: boolean) {
    this.$_textField.bold = v;
  }
  get f_size(): number {
    return this.$_textField.size;
  }
  set f_size(v: number) {
    this.$_textField.size = v;
  }
  get f_text(): string {
    return this.$_textField.text;
  }
  set f_text(v: string) {
    this.$_textField.text = v;
  }
  /** Text with markup, as created by `HtmlUtil_T`. */
  set f_htmlText(v: string) {
    this.$_textField.html = v;
  }
  get f_align(): string {
    return this.$_textField.textAlign;
  }
  set f_align(v: string) {
    // The cast only satisfies the type checker. Nothing checks the string at run time, so the
    // caller must pass a valid value.
    this.$_textField.textAlign = v as TextField['textAlign'];
  }
  set f_verticalAlign(v: string) {
    this.$_textField.verticalAlign = v as TextField['verticalAlign'];
  }
  get f_textWidth(): number {
    return this.$_textField.textWidth;
  }
  get f_textHeight(): number {
    return this.$_textField.textHeight;
  }
  get f_wordWrap(): boolean {
    return this.$_textField.wordWrap;
  }
  set f_wordWrap(v: boolean) {
    this.$_textField.wordWrap = v;
  }
  get f_multiline(): boolean {
    return this.$_textField.multiline;
  }
  set f_multiline(v: boolean) {
    this.$_textField.multiline = v;
  }
  set f_stroke(v: number) {
    this.$_textField.stroke = v;
  }
  set f_strokeColor(v: number) {
    this.$_textField.strokeColor = v;
  }
  set f_lineSpacing(v: number) {
    this.$_textField.lineSpacing = v;
  }
  set f_border(v: boolean) {
    this.$_textField.border = v;
  }
  set f_background(v: boolean) {
    this.$_textField.background = v;
  }
  set f_backgroundColor(v: number) {
    this.$_textField.backgroundColor = v;
  }
  get f_maxChars(): number {
    return this.$_textField.maxChars;
  }
  set f_maxChars(v: number) {
    this.$_textField.maxChars = v;
  }
  set f_textType(v: 'dynamic' | 'input') {
    this.$_textField.type = v;
  }
  /** If true, the player can edit the text. */
  set f_editor(v: boolean) {
    // Switches the type and the touches together, as a field that gets no touches cannot be tapped
    // for editing. Passing false also turns off the touches that `f_setLinkCB` and
    // `f_setFocusInCB` need, so call those afterwards.
    this.f_textType = v ? 'input' : 'dynamic';
    this.$_textField.touchEnabled = v;
    this.touchChildren = v;
  }

  override f_setSize(width: number, height: number): void {
    super.f_setSize(width, height);
    // Repaints without waiting for the next frame, in keeping with the other setters, which change
    // the field immediately.
    this.f_repaint();
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  /**
   * Only here does the field get its size. Code that assigns `$_width` or `$_height` directly does
   * not change the field until this runs.
   */
  f_drawSize(): void {
    this.$_textField.width = this.$_width;
    this.$_textField.height = this.$_height;
  }

  f_appendText(text: string): void {
    this.$_textField.appendText(text);
  }
  f_setFocus(): void {
    this.$_textField.setFocus();
  }

  /**
   * Taps are listened for on the layer, not on the field, so this also works for text that is
   * neither editable nor contains links.
   */
  f_setClickCB(fun: TextCallBack, owner: unknown): void {
    this.$_layer.touchEnabled = true;
    this.$_layer.on(EventType.TOUCH_TAP, this.f_onTap, this);
    this.$_clickFun = replaceCallback(this.$_clickFun, fun, owner);
  }
  f_setLinkCB(fun: TextCallBack, owner: unknown): void {
    this.enableFieldTouches();
    this.$_textField.on(EventType.LINK, this.f_onLink, this);
    // Setting another callback replaces the stored one; the listener `f_onLink` stays the same and
    // looks up the current callback for each event.
    this.$_linkFun = replaceCallback(this.$_linkFun, fun, owner);
  }
  f_setFocusInCB(fun: TextCallBack, owner: unknown): void {
    this.enableFieldTouches();
    this.$_textField.on(EventType.FOCUS_IN, this.f_onFocusIn, this);
    this.$_focusInFun = replaceCallback(this.$_focusInFun, fun, owner);
  }
  /**
   * Unlike `f_setFocusInCB`, this does not enable touches. For the player to focus the field by
   * touch, `f_editor` or one of the other field callbacks must have enabled them.
   */
  f_setFocusOutCB(fun: TextCallBack, owner: unknown): void {
    this.$_textField.on(EventType.FOCUS_OUT, this.f_onFocusOut, this);
    this.$_focusOutFun = replaceCallback(this.$_focusOutFun, fun, owner);
  }
  /**
   * Both flags are needed: the field must accept touches, and its parent must let them through to
   * its children.
   */
  private enableFieldTouches(): void {
    this.$_textField.touchEnabled = true;
    this.touchChildren = true;
  }

  private f_onTap(e: EngineEvent): void {
    this.$_clickFun?.f_runCallBack(e, this);
  }
  private f_onLink(e: EngineEvent): void {
    this.$_linkFun?.f_runCallBack(e, this);
  }
  private f_onFocusIn(e: EngineEvent): void {
    this.$_focusInFun?.f_runCallBack(e, this);
  }
  private f_onFocusOut(e: EngineEvent): void {
    this.$_focusOutFun?.f_runCallBack(e, this);
  }

  /**
   * Removes the listeners but keeps the callback objects and the touch flags. The optional calls
   * allow for a component whose layer or field is already gone.
   */
  f_removeEvent(): void {
    this.$_layer?.off(EventType.TOUCH_TAP, this.f_onTap, this);
    // Covers link, focus in and focus out at once, as they are registered on the field with this
    // object as owner.
    this.$_textField?.offAll(this);
  }

  protected override release(): void {
    // Must come before the field is returned to the pool. Otherwise its next user would still
    // trigger the listeners of this component.
    this.f_removeEvent();
    Manager_T.$_pool.f_pushTextField(this.$_textField);
    for (const c of [this.$_clickFun, this.$_linkFun, this.$_focusInFun, this.$_focusOutFun]) c?.f_pool();
    // The references are cleared last because the steps above still use them.
    clearParts(this, '$_layer', '$_textField', '$_clickFun', '$_linkFun', '$_focusInFun', '$_focusOutFun');
    super.release();
  }
}
