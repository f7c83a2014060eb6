/*
 * Writes layouts byte by byte, reads them back and compares the resulting components with the
 * written values. Each `Write` function appends one piece of data, and `part`, `children` and
 * `layoutOf` combine such functions into a tree. The data holds no field names, so the writers
 * must keep to the order, widths and version rules of `UIReadManager_T`; one byte too many or too
 * few would shift everything behind it. `read` supplies the canvas that receives the tree.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { ByteArrayExtend_T } from '../../ByteArrayExtend_T';
import { Manager_T } from '../../Manager_T';
import { setUpScreen } from '../widgets/fixture';
import type { ButtonIcon_T } from './ButtonIcon_T';
import { Canvas_T } from './Canvas_T';
import { CanvasModel_T } from './CanvasModel_T';
import { ComponentType_T, StyleName_T, UIVersion_T } from './ComponentConst';
import type { Container_T } from './Container_T';
import type { Image_T } from './Image_T';
import type { Text_T } from './Text_T';
import { UIReadManager_T } from './UIReadManager_T';

const { $_CONTAINER, $_TEXT, $_IMAGE, $_BUTTON_ICON, $_IMAGE_REMOTE } = ComponentType_T;
/** Last version of layouts in which icon buttons have no icon offset. */
const OLD = UIVersion_T.$_VERSION3;
/** First version of layouts in which icon buttons have an icon offset. */
const NEW = OLD + 1;

type Write = (b: ByteArrayExtend_T) => void;

beforeEach(() => {
  setUpScreen();
  Manager_T.$_uiRead = new UIReadManager_T();
});

/**
 * Returns a function that writes a component. `layers` are its layer flags, and `numbers` its position, size, opacity,
 * anchor, rotation and scale. `writeRest` writes the data that only this type of component has.
 */
function part(type: number, name: string, layers: number, writeRest: Write = () => {}, numbers: number[] = []): Write {
  return (b) => {
    // Opacity, anchors and scales are written in tenths, so the defaults of 10 mean fully opaque
    // and unscaled.
    const [x = 1, y = 2, w = 30, h = 40, alpha = 10, ax = 0, ay = 0, rotation = 0, sx = 10, sy = 10] = numbers;
    b.writeShort(type);
    b.writeUTF(name);
    for (const n of [x, y, w, h]) b.writeShort(n);
    for (const n of [alpha, ax, ay]) b.writeByte(n);
    b.writeShort(rotation);
    for (const n of [sx, sy, layers]) b.writeByte(n);
    writeRest(b);
  };
}
function children(...parts: Write[]): Write {
  return (b) => {
    b.writeByte(parts.length);
    for (const write of parts) write(b);
  };
}
const text: Write = (b) => {
  b.writeInt(0xff8800);
  b.writeBoolean(true);
  b.writeByte(22);
  b.writeUTF('right');
};
function iconButton(version: number): Write {
  return (b) => {
    // Counts the background pictures, not the style values. The rectangle belongs to the first
    // picture and is announced by the boolean in front of it.
    b.writeByte(2);
    b.writeUTF(StyleName_T.$_UP_BACK_SKIN);
    b.writeUTF('comS9_btn_png');
    b.writeBoolean(true);
    b.writeUTF(StyleName_T.$_UP_BACK_RECT);
    for (const n of [1, 2, 3, 4]) b.writeShort(n);
    b.writeUTF(StyleName_T.$_DOWN_BACK_SKIN);
    b.writeUTF('comS9_btn_down_png');
    b.writeBoolean(false);
    if (version > OLD) for (const n of [-7, 8]) b.writeShort(n);
  };
}
/**
 * For the canvas itself, the data contains only the size and the children, but no type, name or
 * layer flags.
 */
function layoutOf(...parts: Write[]): ByteArrayExtend_T {
  const b = new ByteArrayExtend_T();
  b.writeShort(640);
  b.writeShort(960);
  children(...parts)(b);
  return b;
}
function read(layout: ByteArrayExtend_T, version = NEW) {
  const canvas = new Canvas_T() as Canvas_T & Record<string, unknown>;
  // The flags 7 (1 + 2 + 4) stand for layers 0 to 2 and match the three layers created next. The
  // layout does not contain them, so they are set up before reading.
  canvas.f_layerID = 7;
  canvas.f_autoCreateLayer(3);
  canvas.f_read(layout, version);
  return canvas;
}

describe('a layout', () => {
  test('is read as a tree of components, which are also properties of the canvas', () => {
    const box = part($_CONTAINER, 'box', 5, children(part($_TEXT, 'title', 4, text), part($_IMAGE_REMOTE, 'icon', 1)));
    const canvas = read(layoutOf(box, part($_TEXT, 'title', 2, text)));
    const [container, outer] = canvas.$_children as [Container_T & { title: Text_T }, Text_T];
    const { title } = container;
    expect(canvas.width).toBe(640);
    expect(canvas.height).toBe(960);
    // The name `title` occurs twice. The canvas ends up with the outer one, which is read last,
    // while the inner one is a property of its container.
    expect(canvas.title).toEqual(outer);
    expect(canvas.icon).toEqual(container.$_children[1]);
    expect(title.f_color).toBe(0xff8800);
    expect(title.f_bold).toBe(true);
    expect(title.f_size).toBe(22);
    expect(title.f_align).toBe('right');
    // The flags 5 put the container on layers 0 and 2 of the canvas. The inner title has the flag
    // 4, which means layer 2, and that is the second layer of the container.
    expect([container.f_layers.map((l) => l.parent), title.f_layers[0].parent]).toEqual([
      [canvas.f_layers[0], canvas.f_layers[2]],
      container.f_layers[1],
    ]);
  });

  test('sets position, size and appearance of each component', () => {
    const grid: Write = (b) => {
      b.writeBoolean(true);
      for (const n of [1, 2, 3, 4]) b.writeShort(n);
    };
    const numbers = [-5, 6, 70, 80, 5, 0, 0, -90, -10, 25];
    const canvas = read(layoutOf(part($_IMAGE, 'a', 1, grid, numbers), part($_CONTAINER, 'b', 3, children(), numbers)));
    // The container has no layers when it is created. `f_readCommon` must create them before it
    // sets the position, opacity, rotation and scale; otherwise the setters would have nothing to
    // change, and `x` would be 0 instead of -5.
    for (const c of canvas.$_children) {
      const { x, y, width, height, alpha, rotation, scaleX, scaleY } = c;
      expect(x).toBe(-5);
      expect(y).toBe(6);
      expect(width).toBe(70);
      expect(height).toBe(80);
      expect(alpha).toBe(0.5);
      expect(rotation).toBe(-90);
      expect(scaleX).toBe(-1);
      expect(scaleY).toBe(2.5);
    }
    expect((canvas.a as Image_T).f_scale9Grid).toEqual({ x: 1, y: 2, width: 3, height: 4 });
  });

  test.each([
    [OLD, 0, 0],
    [NEW, -7, 8],
  ])('in version %i, offsets the icon of a button by %i, %i', (version, x, y) => {
    // The image behind the button shows that the reader stops at the right byte. The offsets take
    // four bytes, and if they were read or skipped in the wrong version, the type of `next` would
    // be read from the wrong place.
    const canvas = read(
      layoutOf(part($_BUTTON_ICON, 'go', 3, iconButton(version)), part($_IMAGE_REMOTE, 'next', 1)),
      version,
    );
    const button = canvas.go as ButtonIcon_T;
    expect(button.$_iconOffsetX).toBe(x);
    expect(button.$_iconOffsetY).toBe(y);
    expect(canvas.f_numChildren).toBe(2);
    expect([button.f_getStyle('upBackSkin'), button.f_getStyle('upBackRect')]).toEqual([
      'comS9_btn_png',
      { x: 1, y: 2, width: 3, height: 4 },
    ]);
  });

  test('causes an error if it contains a component of an unknown type', () => {
    expect(() => read(layoutOf(part(ComponentType_T.$_TREE, 'tree', 1)))).toThrow('no layout component of type 28');
  });
});

test('a bundle is split into its layouts', () => {
  const bundle = new ByteArrayExtend_T();
  const store = new CanvasModel_T();
  Manager_T.$_uiRead.f_readUIData(bundle.f_buffer, store);
  expect(store.f_canvases.size).toBe(0);
  // Because the empty layout comes first, a reader that passed its length of 0 on to `readBytes`
  // would swallow the entry of `bag` as well.
  for (const [key, layout] of Object.entries({ empty: new ByteArrayExtend_T(), bag: layoutOf() })) {
    bundle.writeUTF('3');
    bundle.writeUTF(key);
    bundle.writeShort(layout.length);
    bundle.writeBytes(layout);
  }
  Manager_T.$_uiRead.f_readUIData(bundle.f_buffer, store);
  expect([store.f_getBytes('empty')?.length, store.f_getVersion('bag')]).toEqual([0, '3']);
  expect(read(store.f_getBytes('bag') ?? expect.fail()).width).toBe(640);
  // Without the last byte, only 4 of the 5 bytes are left that the length of `bag` announces: two
  // shorts for the size and one byte for the number of children.
  expect(() => Manager_T.$_uiRead.f_readUIData(bundle.f_buffer.slice(0, -1), store)).toThrow(RangeError);
  store.f_clear();
  expect(store.f_getVersion('bag')).toBe(undefined);
});
