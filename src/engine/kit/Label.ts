import { TextField } from '../text';
import { withConstraints } from './layout';

/**
 * `textOf` returns the text for a key that a skin uses. The client replaces it with a look-up in its language table.
 */
export const language = { textOf: (key: string): string => key };

/** Text field that can be placed by constraints. */
export class Label extends withConstraints(TextField) {
  #word = '';

  /** Key of the text in the language table. For texts that never change. */
  get word(): string {
    return this.#word;
  }
  set word(key: string) {
    this.#word = key;
    this.html = key && language.textOf(key);
  }
}

/** Single-line text box. */
export class TextInput extends withConstraints(TextField) {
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
