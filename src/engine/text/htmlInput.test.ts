/*
 * Tests `createHtmlInput` without a browser, by replacing `document` with a stub whose
 * `createElement` returns a simple event target. Each test creates an input for the shared
 * `field`, plays the browser by dispatching events on `input`, and then compares the two texts,
 * the selection or the calls of `onBlur`. No frames run by themselves here, so the tests call
 * `follow` where they need its effect.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../stage';
import { createHtmlInput } from './htmlInput';
import { TextField } from './TextField';

/** The part of an HTML element that `createHtmlInput` uses. */
class Element extends EventTarget {
  style = { setProperty() {}, transform: '' };
  value = '';
  /**
   * With null, the code under test takes the end of the value as the caret.
   */
  selectionEnd: number | null = null;
  focus = vi.fn();
  setSelectionRange = vi.fn();
  setAttribute = vi.fn();
  remove = vi.fn();
  blur() {
    this.dispatchEvent(new Event('blur'));
  }
  enter(value: string, type = 'input') {
    // The value must change before the event, because the listeners read it during the dispatch.
    this.value = value;
    this.dispatchEvent(new Event(type));
  }
}

let input: Element;
let field: TextField;

beforeEach(() => {
  vi.stubGlobal('document', {
    querySelector: () => ({ getBoundingClientRect: () => ({ left: 40, top: 20, width: 360 }) }),
    createElement: (name: string) => {
      const made = new Element();
      // A style element is created too, and it must not replace the input that the tests inspect.
      if (name !== 'style') input = made;
      return made;
    },
    body: { append() {} },
  });
  field = Object.assign(new TextField(), { type: 'input', size: 20, width: 100, text: '一', maxChars: 3 });
  stage.addChild(field);
});
afterEach(() => {
  stage.removeChildren();
  vi.unstubAllGlobals();
});

test('the HTML input follows the position, rotation and scale of the field', () => {
  const { follow } = createHtmlInput(field, () => {});
  field.x = 100;
  field.y = 50;
  field.scaleX = field.scaleY = 0.5;
  follow();
  // The page shows the stage at half its size. The input is 10 units taller than the letters, so it begins 5 units
  // above them.
  expect(input.style.transform).toBe('matrix(0.25,0,0,0.25,90,43.75)');
});

test('the field and the HTML input have the same text after edits', () => {
  const { follow, close } = createHtmlInput(field, () => {});
  expect(input.value).toBe('一');
  input.enter('一二三四');
  // Three characters are allowed and the caret is at the end, so the fourth is cut and the input
  // adopts the shortened text.
  expect([field.text, input.value]).toEqual(['一二三', '一二三']);
  field.text = '';
  follow();
  expect(input.value).toBe('');
  close();
  // Closing has removed the listeners, so this edit no longer reaches the field.
  input.enter('五');
  expect(field.text).toBe('');
});

test('opening the HTML input selects a prefilled line, but not a line that the player has typed', () => {
  const selectedOnOpening = () => {
    const { close } = createHtmlInput(field, () => {});
    // The tap that opens the input also causes a click on it, which would undo the selection.
    input.setSelectionRange.mockClear();
    // No `pointerdown` comes before this click, so it still counts as part of the opening tap.
    input.dispatchEvent(new Event('click'));
    const [last] = input.setSelectionRange.mock.calls;
    close();
    return last;
  };
  expect(selectedOnOpening()).toEqual([0, 1]);
  field.edit('二三');
  expect(selectedOnOpening()).toBeUndefined();
  field.text = '四五六';
  expect(selectedOnOpening()).toEqual([0, 3]);
  Object.assign(field, { multiline: true, height: 60 });
  expect(selectedOnOpening()).toBeUndefined();
});

test('a character typed in the middle of a full field does not remove the text after it', () => {
  createHtmlInput(field, () => {});
  input.enter('一二三');
  input.selectionEnd = 2;
  input.enter('一四二三');
  // Two characters follow the caret and are kept, which leaves room for one before it. The typed
  // one is dropped, and the caret goes to 3 - 2 = 1.
  expect([input.value, input.setSelectionRange.mock.lastCall]).toEqual(['一二三', [1, 1]]);
});

test('the text does not change while an input method composes a word', () => {
  const { follow } = createHtmlInput(field, () => {});
  input.enter('一', 'compositionstart');
  input.enter('一zhong');
  follow();
  expect([field.text, input.value]).toEqual(['一', '一zhong']);
  input.enter('一中', 'compositionend');
  expect(field.text).toBe('一中');
  // The Enter key that confirms a word may come after the end of the composition.
  const onBlur = vi.spyOn(input, 'blur');
  // The composition is already over, so the key code alone keeps the input open.
  input.dispatchEvent(Object.assign(new Event('keydown'), { key: 'Enter', keyCode: 229 }));
  expect(onBlur).not.toHaveBeenCalled();
});

test('the HTML input stays open when the player switches to another application', () => {
  const onBlur = vi.fn();
  createHtmlInput(field, onBlur);
  // An input that loses the focus but is still the active element means that the whole page lost
  // it.
  Object.assign(document, { activeElement: input });
  input.blur();
  expect(onBlur).not.toHaveBeenCalled();
  Object.assign(document, { activeElement: null });
  input.blur();
  expect(onBlur).toHaveBeenCalledOnce();
});

test('the Enter key closes a single-line input', () => {
  const onBlur = vi.fn();
  createHtmlInput(field, onBlur);
  const enter = Object.assign(new Event('keydown'), { key: 'Enter' });
  // The listener reads `multiline` at each key press, so one input can serve both cases.
  field.multiline = true;
  input.dispatchEvent(enter);
  expect(onBlur).not.toHaveBeenCalled();
  field.multiline = false;
  input.dispatchEvent(enter);
  expect(onBlur).toHaveBeenCalledOnce();
});
