import { beforeEach, expect, test } from 'vitest';
import { clock } from '../clock';
import { EventType } from '../events';
import { stage } from '../stage';
import { lift, move, press, tap } from './fixture';
import { Collection, custom, ItemRenderer, List, label, list, type Scroller, scroller, skin, skinned } from './index';

const RowSkin = skin(
  { width: 100, height: 40 },
  { $_name: label({ text: '' }) },
  { states: { down: { $_name: { bold: true } } } },
);
let rowsCreated = 0;

class Row extends skinned(ItemRenderer<string>, RowSkin) {
  readonly id = ++rowsCreated;
  constructor() {
    super();
    this.skinName = RowSkin;
  }
  protected override dataChanged(): void {
    this.$_name.text = `${this.itemIndex}${this.data}`;
  }
}

const texts = (l: List) => l.renderers.map((r) => (r as Row).$_name.text);
const ids = (l: List) => l.renderers.map((r) => (r as Row).id);

let rows: List;
beforeEach(() => {
  stage.removeChildren();
  rowsCreated = 0;
  rows = stage.addChild(new List());
  rows.gap = 5;
  rows.dataProvider = new Collection(['a', 'b', 'c']);
  rows.itemRenderer = Row;
});

test('a list creates new renderers for new data', () => {
  expect(rows.height).toBe(130);
  clock.tick();
  expect([texts(rows), rows.renderers[2].y]).toEqual([['0a', '1b', '2c'], 90]);
  rows.dataProvider?.replaceAll(['d']);
  expect(rows.numChildren).toBe(0);
  rows.validateNow();
  expect([texts(rows), ids(rows)]).toEqual([['0d'], [4]]);
  rows.dataProvider = null;
  expect(rows.numChildren).toBe(0);
});

test('new data raise PROPERTY_CHANGE for the content size, even if the size is the same', () => {
  clock.tick();
  const changes: unknown[] = [];
  rows.on(EventType.PROPERTY_CHANGE, (e) => changes.push(e.data));
  clock.tick();
  rows.dataProvider?.replaceAll(['d', 'e', 'f']);
  clock.tick();
  expect(changes).toEqual(['contentWidth', 'contentHeight']);
});

test('a list only raises CHANGE when the player selects another row', () => {
  let changes = 0;
  rows.on(EventType.CHANGE, () => changes++);
  rows.selectedItem = 'a';
  clock.tick();
  expect((rows.renderers[0] as Row).$_name.bold).toBe(true);
  tap([95, 60]);
  tap([95, 60]);
  expect(changes).toBe(1);
  expect(rows.selectedIndex).toBe(1);
  expect(rows.selectedItem).toBe('b');
  expect(rows.renderers.map((r) => r.getCurrentState())).toEqual(['up', 'down', 'up']);
  rows.dataProvider?.replaceAll(['d']);
  expect(rows.selectedIndex).toBe(-1);
});

test('dragging a list scrolls it without selecting a row', () => {
  const view = stage.addChild(new ItemRenderer());
  view.skinName = skin(
    {},
    { $_scroller: scroller({ width: 100, height: 80 }, { $_list: list({}) }), $_row: custom(Row) },
  );
  const { $_list, $_scroller } = view as unknown as { $_list: List; $_scroller: Scroller };
  $_list.itemRenderer = Row;
  $_list.dataProvider = new Collection(['a', 'b', 'c']);
  expect([$_list.parent, $_scroller.viewport]).toEqual([$_scroller, $_list]);
  clock.tick();
  press([50, 70]);
  move([50, 40]);
  lift([50, 40]);
  expect($_list.scrollV).toBe(30);
  expect($_list.contentHeight).toBe(120);
  expect($_list.height).toBe(80);
  expect($_list.selectedIndex).toBe(-1);
});
