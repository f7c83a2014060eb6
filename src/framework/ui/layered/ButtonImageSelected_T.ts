import { ButtonImage_T } from './ButtonImage_T';
import { ComponentType_T } from './ComponentConst';
import { selectable } from './selectable';

export class ButtonImageSelected_T extends selectable(ButtonImage_T) {
  override get f_type(): number {
    return ComponentType_T.$_BUTTON_IMAGE_SELECTED;
  }
}
