import { createCanvas } from '@napi-rs/canvas';
import { ImageSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { stage } from '../stage';
import { TextField } from '../text';
import { Leaf } from './Leaf';
import { Texts } from './texts';

const createElement = vi.hoisted(() => {
  const made = vi.fn();
  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('document', { createElement: made });
  return made;
});

test('texts of a new screen reuse the canvases of the closed one', () => {
  createElement.mockImplementation(() => createCanvas(1, 1));
  const texts = new Texts();
  const open = () => {
    const fields = ['设置', '背景音乐', '游戏音效'].map((text) => Object.assign(new TextField(), { text }));
    for (const field of fields) texts.draw(stage.addChild(field), new Leaf());
    return fields;
  };
  const close = (fields: TextField[]) => {
    for (const field of fields) field.removeFromParent();
    texts.releaseRemoved();
  };
  close(open());
  createElement.mockClear();
  const fields = open();
  expect(createElement).not.toHaveBeenCalled();
  // Two texts never share a canvas.
  open();
  expect(createElement).toHaveBeenCalledTimes(fields.length);
});

test('a text that returns to the stage is only drawn again if its content, its style or the fonts have changed', () => {
  createElement.mockImplementation(() => createCanvas(1, 1));
  const texts = new Texts();
  const field = Object.assign(new TextField(), { text: '英雄', background: true });
  const update = vi.spyOn(ImageSource.prototype, 'update');
  const isDrawnAgain = (change: () => void) => {
    field.removeFromParent();
    texts.releaseRemoved();
    update.mockClear();
    change();
    texts.draw(stage.addChild(field), new Leaf());
    return update.mock.calls.length > 0;
  };
  expect(isDrawnAgain(() => {})).toBe(true);
  expect(isDrawnAgain(() => {})).toBe(false);
  const changes = [
    () => (field.text = '战灵'),
    () => (field.textColor = 0xff0000),
    () => (field.backgroundColor = 0xff0000),
    () => (field.width = 200),
    () => texts.redraw(),
  ];
  expect(changes.map(isDrawnAgain)).toEqual(changes.map(() => true));
});
