/*
 * Runs kit components with small skins and checks their parts, layout, states, touches and
 * pictures. The asset adapter answers from `pictures` by default, so sizes are known immediately
 * after a part is created. Layout is mostly deferred: tests change a property, then call
 * `clock.tick()` or `validateNow()` before they read positions. Tests that replace a hook of the
 * shared `assets` put the old one back at the end.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '../clock';
import { Container } from '../display';
import { EventType } from '../events';
import { Shape } from '../graphics';
import { stage } from '../stage';
import { Texture, TextureImage } from '../texture';
import { lift, press, tap } from './fixture';
import {
  assets,
  type Button,
  button,
  Component,
  custom,
  group,
  Image,
  image,
  Label,
  label,
  rect,
  skin,
  skinned,
} from './index';

/**
 * The texture has a size but no image data, which is enough for layout.
 */
const picture = (width: number, height: number) => new Texture(new TextureImage(null, width, height));
const pictures: Record<string, Texture> = { icon_png: picture(40, 30), big_png: picture(80, 60) };
assets.adapter = { getAsset: (name, done) => done(pictures[name]) };

beforeEach(() => stage.removeChildren());

const RowSkin = skin(
  { width: 400, height: 100 },
  {
    $_back: rect({ left: 0, right: 0, top: 10, bottom: 0, color: 0x223344 }),
    $_icon: image('icon_png', { right: 20, verticalCenter: 0 }),
    $_group: group(
      { x: 10, y: 20 },
      { $_name: label({ text: 'name', size: 20 }), _line: image('icon_png', { y: 30 }) },
    ),
    $_light: image('big_png', { mask: '_shape' }),
    _shape: rect({ width: 10, height: 10 }),
  },
  { states: { down: { $_icon: { source: 'big_png' }, $_name: { text: 'chosen', visible: false } } } },
);

class Row extends skinned(Component, RowSkin) {
  /**
   * Field initializers run right after the base constructor, so this fails unless the parts
   * already exist and are laid out by then.
   */
  readonly initialValues = [this.$_name.text, `${this.width} ${this.$_icon.x}`];
}

test('a view has the parts of its skin as members as soon as it is created', () => {
  const row = new Row();
  // The icon is 40 wide and 20 from the right edge: 400 - 20 - 40 = 340.
  expect(row.initialValues).toEqual(['name', '400 340']);
  expect(row.skinParts).toEqual(['$_back', '$_icon', '$_group', '$_name', '$_light']);
  expect(row.$_back.y).toBe(10);
  expect(row.$_back.width).toBe(400);
  expect(row.$_back.height).toBe(90);
  expect(row.$_icon.y).toBe(35);
  expect(row.$_name.parent).toBe(row.$_group);
  // `_shape` is not among the members, so the test reaches it as the fifth direct child.
  expect(row.$_light.mask).toBe(row.$children[4]);
});

test('a view without a skin raises SKIN_COMPLETE once, when it is first added to the stage', () => {
  const view = new Component();
  let events = 0;
  view.on(EventType.SKIN_COMPLETE, () => events++);
  expect(events).toBe(0);
  stage.addChild(view);
  stage.removeChild(view);
  stage.addChild(view);
  expect(events).toBe(1);
});

test('a part keeps a position set by code until a size or a constraint changes', () => {
  const row = new Row();
  // The following changes touch neither the size of the row nor a constraint, so the pass in
  // `tick` must leave 341 alone.
  row.$_icon.x += 1;
  row.$_back.height = 50;
  row.addChild(row.$_group);
  row.addChild(new Label()).text = 'new';
  clock.tick();
  expect([row.$_icon.x, row.$_back.height]).toEqual([341, 50]);

  row.width = 500;
  expect(row.$_icon.x).toBe(341);
  clock.tick();
  // The new width applies the constraint again: 500 - 20 - 40 = 440. The row's height is
  // unchanged, so the background keeps the 50 set by code.
  expect(row.$_icon.x).toBe(440);
  expect(row.$_back.width).toBe(500);
  expect(row.$_back.height).toBe(50);

  row.$_icon.right = 100;
  row.validateNow();
  expect(row.$_icon.x).toBe(360);

  row.$_icon.rotation = 90;
  row.$_name.text = 'longer';
  row.addChild(new Label());
  clock.tick();
  expect(row.$_icon.x).toBe(360);

  // Once the icon has another parent, the row must no longer position it, even when its own width
  // changes.
  const elsewhere = new Container();
  elsewhere.addChild(row.$_icon).x = 7;
  row.width = 600;
  clock.tick();
  expect(row.$_icon.x).toBe(7);
});

test('a picture with constraints is positioned again when it has loaded', () => {
  const waiting: ((t: Texture) => void)[] = [];
  const { adapter } = assets;
  // Holds the callbacks back, so that the test decides when the picture arrives.
  assets.adapter = { getAsset: (_name, done) => waiting.push(done) };
  const view = new Component();
  view.width = 200;
  const mirrored = Object.assign(new Image(), { source: 'later', horizontalCenter: 0, scaleX: -2 });
  view.addChild(mirrored);
  clock.tick();
  expect(mirrored.x).toBe(100);
  waiting[0](picture(40, 30));
  clock.tick();
  // Scaled, the picture is 80 wide and centred from 60 to 140. It is mirrored, so its origin is
  // the right edge.
  expect(mirrored.x).toBe(140);
  assets.adapter = adapter;
});

test('leaving a state restores the previous values, except those that code has changed since', () => {
  const row = new Row();
  row.currentState = 'down';
  expect(row.$_icon.source).toBe('big_png');
  expect(row.$_name.text).toBe('chosen');
  expect(row.$_name.visible).toBe(false);
  row.$_name.text = 'mine';
  row.currentState = 'up';
  expect(row.$_icon.source).toBe('icon_png');
  expect(row.$_name.text).toBe('mine');
  expect(row.$_name.visible).toBe(true);
  row.validateNow();
  expect(row.$_icon.x).toBe(340);
});

test('setting another skin replaces all parts of the first one', () => {
  const view = new Component();
  view.skinName = skin({}, { a: image('icon_png', { x: 5 }), b: group({}, { c: label({}) }) });
  // The image ends at 5 + 40 = 45. `c` is a child of the group `b`, so the view itself has two
  // children.
  expect([view.width, view.numChildren]).toEqual([45, 2]);
  view.skinName = skin({}, { d: image('big_png') });
  expect(view.width).toBe(80);
  expect(view.numChildren).toBe(1);
  expect('a' in view).toBe(false);
  expect('c' in view).toBe(false);
});

test('a missing skin causes an error that names the skin and the class that needs it', () => {
  // The name is checked before any part is dropped, so a failed assignment leaves the row with its
  // old skin.
  expect(() => Object.assign(new Row(), { skinName: 'ArenaSkin' })).toThrow('Row needs the skin "ArenaSkin"');
});

test('a component takes touches on its whole area unless it is disabled', () => {
  const taps: string[] = [];
  const below = stage.addChild(new Row());
  const above = stage.addChild(new Row());
  for (const [name, row] of Object.entries({ below, above })) {
    row.touchEnabled = true;
    row.on(EventType.TOUCH_TAP, () => taps.push(name));
  }
  // With the background hidden, no visible part covers the point (200, 90), so the first tap hits
  // the row's own area. Once `above` is disabled, the same tap goes through to the row below.
  above.$_back.visible = false;
  tap([200, 90]);
  above.enabled = false;
  tap([200, 90]);
  expect(taps).toEqual(['above', 'below']);
});

test('a button shows the states "down" and "disabled" of its skin', () => {
  const view = stage.addChild(new Component());
  view.skinName = skin({}, { $_go: button({ width: 50, height: 50 }) });
  const { $_go } = view as unknown as { $_go: Button };
  const look = skin(
    {},
    { icon: image('icon_png') },
    { states: { down: { icon: { x: 1 } }, disabled: { icon: { x: 2 } } } },
  );
  $_go.skinName = look;
  const x = () => $_go.getChildAt(0)?.x;
  press([10, 10]);
  expect(x()).toBe(1);
  // The finger is lifted outside the 50 by 50 button, which must end the pressed state too.
  lift([100, 100]);
  expect(x()).toBe(0);
  $_go.enabled = false;
  expect(x()).toBe(2);
});

test('an image on the stage reports each picture that it starts or stops showing', () => {
  const held: string[] = [];
  const { onHold } = assets;
  assets.onHold = (name, isHeld) => held.push(`${isHeld ? '+' : '-'}${name}`);
  const o = new Image();
  o.source = 'icon_png';
  // Off the stage the image knows its size but holds no picture.
  expect([o.width, held]).toEqual([40, []]);
  stage.addChild(o);
  o.source = 'big_png';
  stage.removeChild(o);
  // The picture is replaced while the image is off the stage. Adding the image again must fetch it
  // anew by name, hence the width of 90.
  pictures.big_png.dispose();
  pictures.big_png = picture(90, 60);
  stage.addChild(o);
  expect(o.width).toBe(90);
  o.source = undefined;
  expect(held).toEqual(['+icon_png', '-icon_png', '+big_png', '-big_png', '+big_png', '-big_png']);
  expect([o.width, o.texture]).toEqual([0, null]);
  assets.onHold = onHold;
});

test('a group arranges its visible parts and is as large as they are', () => {
  const view = new Component();
  const s = skin(
    {},
    {
      column: group(
        { layout: 'vertical', gap: 10, align: 'center' },
        { a: image('icon_png'), b: image('icon_png', { visible: false }), c: rect({ width: 100, height: 20 }) },
      ),
      row: group(
        { layout: 'horizontal', width: 300, gap: 5, align: 'right' },
        { d: image('icon_png'), e: image('icon_png') },
      ),
      tiles: group(
        { layout: 'tile', columns: 2, gap: 10, rowGap: 20 },
        { f: image('icon_png'), g: image('icon_png'), h: image('icon_png'), _plain: custom(Shape, { x: 3 }) },
      ),
    },
  );
  view.skinName = s;
  const { column, row, tiles, a, b, c, d, e, f, g, h } = view as unknown as Record<string, Image>;
  expect(column.width).toBe(100);
  // The hidden `b` takes neither space nor a gap: 30 + 10 + 20 = 60.
  expect(column.height).toBe(60);
  expect(a.x).toBe(30);
  expect(c.y).toBe(40);
  expect(row.height).toBe(30);
  // Aligned to the right of 300, the two pictures and their gap take 85, so the first starts at
  // 215.
  expect(d.x).toBe(215);
  expect(e.x).toBe(260);
  expect(tiles.width).toBe(90);
  expect(tiles.height).toBe(80);
  expect(f.x).toBe(0);
  expect(g.x).toBe(50);
  expect(h.x).toBe(0);
  expect(h.y).toBe(50);
  b.visible = true;
  // The size is measured on reading, 30 + 10 + 30 + 10 + 20 = 100, but `c` moves only in the next
  // layout pass.
  expect(column.height).toBe(100);
  clock.tick();
  expect(c.y).toBe(80);
});

test('parts that are stretched to the size of a view do not make it larger', () => {
  const view = new Component();
  view.skinName = skin(
    {},
    { back: rect({ left: -5, right: -5, top: 0, bottom: 0 }), icon: image('icon_png', { left: 10, right: undefined }) },
  );
  const { back } = view as unknown as { back: Image };
  // Only the icon counts: 10 + 40 = 50. The background then extends 5 beyond both sides, which
  // makes it 60 wide.
  expect(view.width).toBe(50);
  expect(back.x).toBe(-5);
  expect(back.width).toBe(60);
});
