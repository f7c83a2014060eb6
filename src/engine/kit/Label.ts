import { TextField } from '../text';
import { placed } from './layout';

/** Where labels look up the texts that skins name by a key. */
export const language = { textOf: (key: string): string => key };

/** All that a text field does, with a place in a layout. */
export class Label extends placed(TextField) {
  #word = '';

  /** The key of what it says, in the language of the player; for what never changes. */
  get word(): string {
    return this.#word;
  }
  set word(key: string) {
    this.#word = key;
    this.html = key && language.textOf(key);
  }
}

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
