import { TextField } from '../text';
import { placed } from './layout';

/** All that a text field does, with a place in a layout. */
export class Label extends placed(TextField) {}

/** A text that the player types. */
export class TextInput extends placed(TextField) {
  constructor() {
    super();
    this.type = 'input';
    this.verticalAlign = 'middle';
    this.touchEnabled = true;
  }
  get enabled(): boolean {
    return this.touchEnabled;
  }
  set enabled(v: boolean) {
    this.touchEnabled = !!v;
  }
}
