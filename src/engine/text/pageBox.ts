import { cssColor } from '../color';
import { stage } from '../stage';
import type { TypingBox } from './input';
import { keyboardShift } from './keyboardShift';
import { cssFont } from './measure';
import type { TextField } from './TextField';

const INPUT_STYLE = {
  position: 'fixed',
  left: '0',
  top: '0',
  margin: '0',
  padding: '0',
  border: '0',
  outline: 'none',
  resize: 'none',
  background: 'transparent',
  transformOrigin: '0 0',
};
const PROMPT_STYLE = '.typing::placeholder { color: var(--prompt); opacity: 1 }';

/** Key code that browsers report for keys that an input method handles. Players use input methods to type Chinese. */
const INPUT_METHOD_KEY = 229;

/**
 * Creates an HTML input that lies exactly over the field, with the same rotation and scale. The field does not draw its text
 * while the input exists. Calls `left` when the input loses the focus.
 */
export function openPageBox(field: TextField, left: () => void): TypingBox {
  const canvas = document.querySelector('canvas') ?? document.body;
  const style = document.createElement('style');
  style.textContent = PROMPT_STYLE;
  const box = createBox(field);
  const listening = new AbortController();
  const on = (type: string, listener: (e: Event) => void) =>
    box.addEventListener(type, listener, { signal: listening.signal });

  // True while the player composes a word with an input method. The text must not be changed until he has confirmed the word.
  let composing = false;
  const takeText = () => {
    if (composing || box.value === field.text) return;
    const behind = box.value.length - caretOf(box);
    box.value = field.text;
    const caret = Math.max(0, box.value.length - behind);
    box.setSelectionRange(caret, caret);
  };
  const edited = () => {
    if (!composing) field.edit(box.value, caretOf(box));
    takeText();
  };
  on('input', edited);
  on('compositionstart', () => {
    composing = true;
  });
  const composed = () => {
    composing = false;
    edited();
  };
  on('compositionend', composed);
  on('keydown', (e) => {
    const { key, keyCode } = e as KeyboardEvent;
    // The Enter key may only confirm a word. Some browsers report it after the end of the composition.
    const isChoosing = composing || keyCode === INPUT_METHOD_KEY;
    if (key === 'Enter' && !field.multiline && !isChoosing) box.blur();
  });
  let isRefocusing = false;
  // If the player switches to another application, the input loses the focus but remains the active element. Then keep it open.
  on('blur', () => document.activeElement !== box && !isRefocusing && left());

  const follow = () => {
    place(box, field, canvas.getBoundingClientRect());
    takeText();
  };
  follow();
  document.body.append(style, box);
  box.focus({ preventScroll: true });
  // Select the whole text if it is a number or a single line that the player has not typed, so that typing replaces it.
  const isReplaced = field.keyboard !== 'text' || !(field.multiline || field.isTyped);
  const choose = () => box.setSelectionRange(isReplaced ? 0 : box.value.length, box.value.length);
  choose();
  // The tap that opens the input also causes a click on it, which would move the caret and undo the selection.
  let isOpening = isReplaced;
  on('pointerdown', () => {
    isOpening = false;
  });
  on('click', () => isOpening && choose());
  keyboardShift.show(box, canvas);
  return {
    follow,
    openKeyboard() {
      // Android only opens the keyboard when an element receives the focus, so blur it first.
      isRefocusing = true;
      box.blur();
      box.focus({ preventScroll: true });
      isRefocusing = false;
    },
    close() {
      // If the player taps a button while he composes a word, keep the word although he has not confirmed it.
      if (composing && field.stage) composed();
      keyboardShift.show(null, canvas);
      listening.abort();
      style.remove();
      box.blur();
      box.remove();
    },
  };
}

const caretOf = (box: HTMLInputElement | HTMLTextAreaElement): number => box.selectionEnd ?? box.value.length;

function createBox(field: TextField): HTMLInputElement | HTMLTextAreaElement {
  let box: HTMLInputElement | HTMLTextAreaElement;
  if (field.multiline) {
    box = document.createElement('textarea');
  } else {
    box = document.createElement('input');
    box.type = field.password ? 'password' : 'text';
  }
  box.className = 'typing';
  box.inputMode = field.keyboard;
  box.enterKeyHint = field.multiline ? 'enter' : 'done';
  // Names and codes must not be corrected.
  box.autocomplete = 'off';
  box.autocapitalize = 'off';
  box.setAttribute('autocorrect', 'off');
  box.spellcheck = false;
  Object.assign(box.style, INPUT_STYLE);
  return box;
}

/** Updates position and style of the input. `page` is the area of the canvas on the page. */
function place(box: HTMLInputElement | HTMLTextAreaElement, field: TextField, page: DOMRect): void {
  const { size, lineSpacing, multiline } = field;
  // A single line is centred in the element. With several lines, each has half of the line spacing above it.
  const lineHeight = multiline ? size + lineSpacing : size * 1.5;
  const top = field.textY - (lineHeight - size) / 2;
  const m = field.matrixTo();
  const scale = page.width / stage.width;
  const x = page.left + (m.tx + m.c * top) * scale;
  const y = page.top + (m.ty + m.d * top) * scale;
  const turn = [m.a, m.b, m.c, m.d].map((v) => v * scale);
  box.placeholder = field.prompt;
  box.style.setProperty('--prompt', cssColor(field.promptColor));
  Object.assign(box.style, {
    transform: `matrix(${[...turn, x, y].join()})`,
    width: `${field.width}px`,
    height: `${multiline ? Math.max(lineHeight, field.height - top) : lineHeight}px`,
    font: cssFont(field),
    lineHeight: `${lineHeight}px`,
    textAlign: field.textAlign,
    color: cssColor(field.textColor),
  });
}
