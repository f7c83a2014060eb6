/*
 * Collects a kind and a text of up to 120 characters and hands both to the settings control. The
 * hint is real text inside the field, so the focus handlers take it out and put it back. When the
 * server accepts the feedback, the settings model hides the dialog.
 */
import { controls } from '../../core/registry/controls';
import { EventType, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { ConfigDialog } from './ConfigDialog';
import { shezhi3Skin } from './skins';

const MAX_LENGTH = 120;

/** Dialog for sending feedback to the operator. */
export class ConfigFeedback extends skinned(ConfigDialog, shezhi3Skin) {
  /** Kind of the feedback: 1 for suggestions, 2 for problems. */
  declare $_curSelect: number;

  override f_configUI(): void {
    super.f_configUI();
    this.f_select(1);
    this.$_feedback.maxChars = MAX_LENGTH;
    this.$_feedback.text = this.hint;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_rightTrack1, EventType.TOUCH_TAP, () => this.f_select(1));
    this.f_addE(this.$_rightTrack2, EventType.TOUCH_TAP, () => this.f_select(2));
    this.f_addE(this.$_feedback, EventType.FOCUS_IN, () => {
      // A draft differs from the hint, so it survives when the player returns to the field.
      if (this.$_feedback.text === this.hint) this.$_feedback.text = '';
    });
    this.f_addE(this.$_feedback, EventType.FOCUS_OUT, () => {
      this.$_feedback.text ||= this.hint;
    });
    this.f_addE(this.$_btn1, EventType.TOUCH_TAP, this.f_send);
  }
  protected override f_layout(height: number): void {
    // Measured from the bottom edge: a stage height of 1280 gives y = 363.
    this.f_move(120, height - 917);
  }

  private get hint(): string {
    return word('shezhiIV6');
  }
  f_select(type: number): void {
    this.$_curSelect = type;
    this.$_right1.visible = type === 1;
    this.$_right2.visible = type === 2;
  }
  f_send(): void {
    controls.$_config.f_feedback(this.$_curSelect, this.$_feedback.text);
  }
}
