import { cssColor } from '../color';
import { stage } from '../stage';
import type { HtmlInput } from './input';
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
 * Creates an HTML input that lies exactly over the field, with the same rotation and scale. The field does not draw its
 * text while the input exists. Calls `onBlur` when the input loses the focus.
 */
export function createHtmlInput(field: TextField, onBlur: () => void): HtmlInput {
  const canvas = document.querySelector('canvas') ?? document.body;
  const style = document.createElement('style');
  style.textContent = PROMPT_STYLE;
  const input = createElement(field);
  const listeners = new AbortController();
  const on = (type: string, listener: (e: Event) => void) =>
    input.addEventListener(type, listener, { signal: listeners.signal });

  // True while the player composes a word with an input method. The text must not be changed until he has confirmed the
  // word.
  let composing = false;
  const adoptText = () => {
    if (composing || input.value === field.text) return;
    const charactersAfterCaret = input.value.length - caretOf(input);
    input.value = field.text;
    const caret = Math.max(0, input.value.length - charactersAfterCaret);
    input.setSelectionRange(caret, caret);
  };
  const onEdited = () => {
    if (!composing) field.edit(input.value, caretOf(input));
    adoptText();
  };
  on('input', onEdited);
  on('compositionstart', () => {
    composing = true;
  });
  const onComposed = () => {
    composing = false;
    onEdited();
  };
  on('compositionend', onComposed);
  on('keydown', (e) => {
    const { key, keyCode } = e as KeyboardEvent;
    // If the player presses Enter to confirm a word, the input stays open. Some browsers report this key after
    // `compositionend`, with the code `INPUT_METHOD_KEY`.
    const isConfirming = composing || keyCode === INPUT_METHOD_KEY;
    if (key === 'Enter' && !field.multiline && !isConfirming) input.blur();
  });
  let isRefocusing = false;
  // If the player switches to another application, the input loses the focus but remains the active element. Then keep
  // it open.
  on('blur', () => document.activeElement !== input && !isRefocusing && onBlur());

  const follow = () => {
    updateStyle(input, field, canvas.getBoundingClientRect());
    adoptText();
  };
  follow();
  document.body.append(style, input);
  input.focus({ preventScroll: true });
  // Select a number, or a single line that the game has filled in, so that typing replaces it.
  const isReplaced = field.keyboard !== 'text' || !(field.multiline || field.isTyped);
  const select = () => input.setSelectionRange(isReplaced ? 0 : input.value.length, input.value.length);
  select();
  // The tap that opens the input also causes a click on it, which would move the caret and undo the selection.
  let isOpening = isReplaced;
  on('pointerdown', () => {
    isOpening = false;
  });
  on('click', () => isOpening && select());
  keyboardShift.show(input, canvas);
  return {
    follow,
    openKeyboard() {
      // Android only opens the keyboard when an element receives the focus, so blur it first.
      isRefocusing = true;
      input.blur();
      input.focus({ preventScroll: true });
      isRefocusing = false;
    },
    close() {
      // If the player taps a button while he composes a word, keep the word although he has not confirmed it.
      if (composing && field.stage) onComposed();
      keyboardShift.show(null, canvas);
      listeners.abort();
      style.remove();
      input.blur();
      input.remove();
    },
  };
}

const caretOf = (input: HTMLInputElement | HTMLTextAreaElement): number => input.selectionEnd ?? input.value.length;

function createElement(field: TextField): HTMLInputElement | HTMLTextAreaElement {
  let input: HTMLInputElement | HTMLTextAreaElement;
  if (field.multiline) {
    input = document.createElement('textarea');
  } else {
    input = document.createElement('input');
    input.type = field.password ? 'password' : 'text';
  }
  input.className = 'typing';
  input.inputMode = field.keyboard;
  input.enterKeyHint = field.multiline ? 'enter' : 'done';
  // Names and codes must not be corrected.
  input.autocomplete = 'off';
  input.autocapitalize = 'off';
  input.setAttribute('autocorrect', 'off');
  input.spellcheck = false;
  Object.assign(input.style, INPUT_STYLE);
  return input;
}

/** Updates position and style of the input. `canvasArea` is the area of the canvas on the page. */
function updateStyle(input: HTMLInputElement | HTMLTextAreaElement, field: TextField, canvasArea: DOMRect): void {
  const { size, lineSpacing, multiline } = field;
  // A single line is centred in the element. With several lines, each has half of the line spacing above it.
  const lineHeight = multiline ? size + lineSpacing : size * 1.5;
  const top = field.textY - (lineHeight - size) / 2;
  const m = field.matrixTo();
  const scale = canvasArea.width / stage.width;
  const x = canvasArea.left + (m.tx + m.c * top) * scale;
  const y = canvasArea.top + (m.ty + m.d * top) * scale;
  const factors = [m.a, m.b, m.c, m.d].map((v) => v * scale);
  input.placeholder = field.prompt;
  input.style.setProperty('--prompt', cssColor(field.promptColor));
  Object.assign(input.style, {
    transform: `matrix(${[...factors, x, y].join()})`,
    width: `${field.width}px`,
    height: `${multiline ? Math.max(lineHeight, field.height - top) : lineHeight}px`,
    font: cssFont(field),
    lineHeight: `${lineHeight}px`,
    textAlign: field.textAlign,
    color: cssColor(field.textColor),
  });
}
