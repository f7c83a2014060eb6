/*
 * Combines a background image and an editable `Text_T` into one input and forwards the text
 * properties to the latter. The placeholder is ordinary text in the same field: the focus
 * callbacks remove and restore it, and the `f_text` getter filters it out. Text changes go
 * straight to the field, while the background skin and the size are applied in `f_draw`, after an
 * invalidation.
 */
import { InvalidationType_T } from '../../InvalidationType_T';
import { StringUtil_T } from '../../util/StringUtil_T';
import { ComponentDefault_T, ComponentType_T, StyleName_T } from './ComponentConst';
import { Container_T } from './Container_T';
import { Image_T } from './Image_T';
import { Text_T } from './Text_T';
import { clearParts, View_T } from './View_T';

/** x position of the text in the input. */
const TEXT_X = 5;

/** Text input with a background. `f_prompt` is the placeholder that it shows while it is empty. */
export class TextInput_T extends Container_T {
  override get f_type(): number {
    return ComponentType_T.$_TEXT_INPUT;
  }

  declare $_back: Image_T;
  declare $_text: Text_T;
  declare $_editor: boolean;
  declare $_enabled: boolean;
  declare $_prompt: string;

  override f_start(): void {
    super.f_start();
    // The layers must exist before the children are added by layer index: 0 is the background, 1
    // the text above it.
    this.f_autoCreateLayer(2);
    this.touchEnabled = true;
    this.touchChildren = true;
    this.$_editor = true;
    this.$_enabled = true;
    this.$_prompt = '';
    this.$_width = ComponentDefault_T.$_TEXT_WIDTH;
    this.$_height = ComponentDefault_T.$_TEXT_HEIGHT;
    this.$_back = this.f_addChildAtLayerIndex(View_T.f_create(Image_T), 0);
    this.$_text = this.f_addChildAtLayerIndex(View_T.f_create(Text_T), 1);
    this.$_text.x = TEXT_X;
    // Set on the text itself, because the `f_editor` setter of this class returns early when
    // `$_editor` is already true.
    this.$_text.f_editor = true;
  }

  override f_setDefaultStyle(): void {
    this.f_setStyle(StyleName_T.$_UP_BACK_SKIN, null);
    this.f_setStyle(StyleName_T.$_DISENABLED_BACK_SKIN, null);
  }

  get f_editor(): boolean {
    return this.$_editor;
  }
  set f_editor(v: boolean) {
    if (v === this.$_editor) return;
    this.$_editor = v;
    this.$_text.f_editor = v;
  }
  /** The entered text. Empty while the placeholder is visible. */
  get f_text(): string {
    // Recognises the placeholder by comparison. With the prompt "Name", a field that shows "Name"
    // gives an empty string.
    return this.$_text.f_text === this.$_prompt ? '' : this.$_text.f_text;
  }
  set f_text(v: string) {
    this.$_text.f_text = v;
  }
  get f_color(): number {
    return this.$_text.f_color;
  }
  set f_color(v: number) {
    this.$_text.f_color = v;
  }
  get f_bold(): boolean {
    return this.$_text.f_bold;
  }
  set f_bold(v: boolean) {
    this.$_text.f_bold = v;
  }
  get f_size(): number {
    return this.$_text.f_size;
  }
  set f_size(v: number) {
    this.$_text.f_size = v;
  }
  get f_align(): string {
    return this.$_text.f_align;
  }
  set f_align(v: string) {
    this.$_text.f_align = v;
  }
  get f_maxChars(): number {
    return this.$_text.f_maxChars;
  }
  set f_maxChars(v: number) {
    this.$_text.f_maxChars = v;
  }
  /**
   * Touches are switched at once, but the matching background skin only appears when the component
   * is next drawn.
   */
  set f_enabled(v: boolean) {
    if (v === this.$_enabled) return;
    this.$_enabled = v;
    this.touchEnabled = v;
    this.touchChildren = v;
    this.f_invalidate(InvalidationType_T.$_ENABLED);
  }
  get f_prompt(): string {
    return this.$_prompt;
  }
  set f_prompt(v: string) {
    this.$_prompt = v;
    if (StringUtil_T.f_isEmpty(v)) return;
    // Replaces whatever the field contains, so set the prompt before `f_text`.
    this.$_text.f_text = v;
    this.$_text.f_setFocusInCB(this.f_focusIn, this);
    this.$_text.f_setFocusOutCB(this.f_focusOut, this);
  }

  /**
   * With the prompt "Name", focusing the untouched field empties it for typing. If it is still
   * empty when the focus leaves, `f_focusOut` puts "Name" back; an entered text is left alone by
   * both.
   */
  private f_focusIn(): void {
    if (this.$_text.f_text === this.$_prompt) this.$_text.f_text = '';
  }
  private f_focusOut(): void {
    if (StringUtil_T.f_isEmpty(this.$_text.f_text)) this.$_text.f_text = this.$_prompt;
  }

  override f_draw(): void {
    super.f_draw();
    // The skin depends on the styles and on `$_enabled`, so a change of either one redraws it.
    if (this.f_isInvalid(InvalidationType_T.$_STYLE, InvalidationType_T.$_ENABLED)) this.f_drawStyle();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
  }
  f_drawStyle(): void {
    this.$_back.source = this.f_getStyle(
      this.$_enabled ? StyleName_T.$_UP_BACK_SKIN : StyleName_T.$_DISENABLED_BACK_SKIN,
    );
  }
  f_drawSize(): void {
    this.$_back.f_setSize(this.$_width, this.$_height);
    // The background is repainted explicitly here, whereas `f_setSize` of `Text_T` does this
    // itself.
    this.$_back.f_repaint();
    this.$_text.f_setSize(this.$_width, this.$_height);
  }

  f_setFocus(): void {
    this.$_text.f_setFocus();
  }

  protected override release(): void {
    clearParts(this, '$_back', '$_text');
    super.release();
  }
}
