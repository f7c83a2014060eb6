import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../stage';
import { openPageBox } from './pageBox';
import { TextField } from './TextField';

/** The part of an HTML element that the text box uses. */
class Element extends EventTarget {
  style = { setProperty() {}, transform: '' };
  value = '';
  selectionEnd: number | null = null;
  focus = vi.fn();
  setSelectionRange = vi.fn();
  setAttribute = vi.fn();
  remove = vi.fn();
  blur() {
    this.dispatchEvent(new Event('blur'));
  }
  enter(value: string, type = 'input') {
    this.value = value;
    this.dispatchEvent(new Event(type));
  }
}

let box: Element;
let field: TextField;

beforeEach(() => {
  vi.stubGlobal('document', {
    querySelector: () => ({ getBoundingClientRect: () => ({ left: 40, top: 20, width: 360 }) }),
    createElement: (name: string) => {
      const made = new Element();
      if (name !== 'style') box = made;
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

test('follows the position, rotation and scale of the field', () => {
  const { follow } = openPageBox(field, () => {});
  field.x = 100;
  field.y = 50;
  field.scaleX = field.scaleY = 0.5;
  follow();
  // The page shows the stage at half its size, and the element begins 5 units above the line.
  expect(box.style.transform).toBe('matrix(0.25,0,0,0.25,90,43.75)');
});

test('passes edits to the field and adopts its corrections', () => {
  const { follow, close } = openPageBox(field, () => {});
  expect(box.value).toBe('一');
  box.enter('一二三四');
  expect([field.text, box.value]).toEqual(['一二三', '一二三']);
  field.text = '';
  follow();
  expect(box.value).toBe('');
  close();
  box.enter('五');
  expect(field.text).toBe('');
});

test('typing replaces a prefilled line, but not a line that the player has typed', () => {
  const chosen = () => {
    const { close } = openPageBox(field, () => {});
    // The tap that opens the box also places the caret.
    box.setSelectionRange.mockClear();
    box.dispatchEvent(new Event('click'));
    const [last] = box.setSelectionRange.mock.calls;
    close();
    return last;
  };
  expect(chosen()).toEqual([0, 1]);
  field.edit('二三');
  expect(chosen()).toBeUndefined();
  field.text = '四五六';
  expect(chosen()).toEqual([0, 3]);
  Object.assign(field, { multiline: true, height: 60 });
  expect(chosen()).toBeUndefined();
});

test('a character typed in the middle of a full field does not remove the text after it', () => {
  openPageBox(field, () => {});
  box.enter('一二三');
  box.selectionEnd = 2;
  box.enter('一四二三');
  expect([box.value, box.setSelectionRange.mock.lastCall]).toEqual(['一二三', [1, 1]]);
});

test('does not change the text while an input method composes a word', () => {
  const { follow } = openPageBox(field, () => {});
  box.enter('一', 'compositionstart');
  box.enter('一zhong');
  follow();
  expect([field.text, box.value]).toEqual(['一', '一zhong']);
  box.enter('一中', 'compositionend');
  expect(field.text).toBe('一中');
  // The Enter key that confirms a word may come after the end of the composition.
  const left = vi.spyOn(box, 'blur');
  box.dispatchEvent(Object.assign(new Event('keydown'), { key: 'Enter', keyCode: 229 }));
  expect(left).not.toHaveBeenCalled();
});

test('stays open when the player switches to another application and back', () => {
  const left = vi.fn();
  openPageBox(field, left);
  Object.assign(document, { activeElement: box });
  box.blur();
  expect(left).not.toHaveBeenCalled();
  Object.assign(document, { activeElement: null });
  box.blur();
  expect(left).toHaveBeenCalledOnce();
});

test('Enter closes a single-line input', () => {
  const left = vi.fn();
  openPageBox(field, left);
  const enter = Object.assign(new Event('keydown'), { key: 'Enter' });
  field.multiline = true;
  box.dispatchEvent(enter);
  expect(left).not.toHaveBeenCalled();
  field.multiline = false;
  box.dispatchEvent(enter);
  expect(left).toHaveBeenCalledOnce();
});
