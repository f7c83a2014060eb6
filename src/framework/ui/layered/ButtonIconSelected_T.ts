import { ButtonIcon_T } from './ButtonIcon_T';
import { ComponentType_T, StyleName_T } from './ComponentConst';
import { selectable } from './selectable';

export class ButtonIconSelected_T extends selectable(ButtonIcon_T) {
  override get f_type(): number {
    return ComponentType_T.$_BUTTON_ICON_SELECTED;
  }

  protected override get iconStyle(): string {
    return this.f_getSelected() ? StyleName_T.$_SELECT_ICON_SKIN : super.iconStyle;
  }

  /** Enables or disables touches. Unlike in other buttons, the look does not change. */
  override f_setEnabled(enabled: boolean): void {
    if (enabled === this.$_enabled) return;
    this.$_enabled = enabled;
    this.touchEnabled = enabled;
  }
}
