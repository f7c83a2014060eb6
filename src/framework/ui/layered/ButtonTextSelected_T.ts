/*
 * Text button that can stay selected: `selectable` adds the toggling, this class its type code.
 */
import { ButtonText_T } from './ButtonText_T';
import { ComponentType_T } from './ComponentConst';
import { selectable } from './selectable';

export class ButtonTextSelected_T extends selectable(ButtonText_T) {
  override get f_type(): number {
    return ComponentType_T.$_BUTTON_TEXT_SELECTED;
  }
}
