import { cssColor } from '../color';
import { stage } from '../stage';
import type { TypingBox } from './input';
import { lift } from './lift';
import { cssFont } from './measure';
import type { TextField } from './TextField';

const LOOK = {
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
const PROMPT_LOOK = '.typing::placeholder { color: var(--prompt); opacity: 1 }';

/** The code of each key that an input method takes for itself. */
const CHOOSING = 229;

/**
 * An input element laid over the canvas exactly where the field stands, turned and scaled like it. Meanwhile the field
 * draws no text of its own.
 */
export function openPageBox(field: TextField, left: () => void): TypingBox {
  const canvas = document.querySelector('canvas') ?? document.body;
  const style = document.createElement('style');
  style.textContent = PROMPT_LOOK;
  const box = createBox(field);
  const listening = new AbortController();
  const on = (type: string, listener: (e: Event) => void) =>
    box.addEventListener(type, listener, { signal: listening.signal });

  // An input method's half-written word is neither cut nor filtered before the player has chosen its characters.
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
    // Some browsers tell of the Enter that has chosen a word only after the word.
    const isChoosing = composing || keyCode === CHOOSING;
    if (key === 'Enter' && !field.multiline && !isChoosing) box.blur();
  });
  let isRefocusing = false;
  // While another application is in front, the box remains the page's active element, and the typing goes on afterwards.
  on('blur', () => document.activeElement !== box && !isRefocusing && left());

  const follow = () => {
    place(box, field, canvas.getBoundingClientRect());
    takeText();
  };
  follow();
  document.body.append(style, box);
  box.focus({ preventScroll: true });
  // What he types takes the place of a number, and of a line that he has not written himself.
  const isReplaced = field.keyboard !== 'text' || !(field.multiline || field.isTyped);
  const choose = () => box.setSelectionRange(isReplaced ? 0 : box.value.length, box.value.length);
  choose();
  // The tap that has opened the box goes on as a click on it, which puts the caret under the finger.
  let isOpening = isReplaced;
  on('pointerdown', () => {
    isOpening = false;
  });
  on('click', () => isOpening && choose());
  lift.show(box, canvas);
  return {
    follow,
    openKeyboard() {
      // Android opens the keyboard only for an element that did not have the focus.
      isRefocusing = true;
      box.blur();
      box.focus({ preventScroll: true });
      isRefocusing = false;
    },
    close() {
      // The player sees the word and taps a button: it counts, chosen or not.
      if (composing && field.stage) composed();
      lift.show(null, canvas);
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
  // Names and codes stay as they were typed.
  box.autocomplete = 'off';
  box.autocapitalize = 'off';
  box.setAttribute('autocorrect', 'off');
  box.spellcheck = false;
  Object.assign(box.style, LOOK);
  return box;
}

/** Brings place and look up to date; `page` is where the canvas stands. */
function place(box: HTMLInputElement | HTMLTextAreaElement, field: TextField, page: DOMRect): void {
  const { size, lineSpacing, multiline } = field;
  // One line stands in the middle of its element; of several, each has half its spacing above it.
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
