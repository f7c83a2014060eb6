/*
 * Checks how grouped items are arranged, layered and released, and how views and list rows behave
 * when they are resized or removed. A small row skin with two top-level parts gives each item
 * three entries in `f_groups`: background, texts and the item itself. The group tests take an
 * `EUIGroup` from the pool and give it a fresh layer on the stage before any item is added,
 * because its sub-layers are created inside that layer. `setUpScreen` runs before each test, since
 * the pool, the stage and the log are shared services.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Collection, Container, group, image, List, skin, stage } from '../../../../engine';
import { LogType_T } from '../../../LogType_T';
import { Manager_T } from '../../../Manager_T';
import { frames, setUpScreen } from '../fixture';
import { BaseSuccView } from '../screens/BaseSuccView';
import { EUIGroup } from './EUIGroup';
import { EUIGroupItem } from './EUIGroupItem';
import { ItemRenderer_TT } from './ItemRenderer_TT';

beforeEach(setUpScreen);

const RowSkin = skin({ width: 100, height: 40 }, { $_back: image('comS9_bg_33_png'), $_texts: group({}) });
class Row extends EUIGroupItem {
  constructor() {
    super(RowSkin);
  }
}

describe('a group of items', () => {
  let rows: EUIGroup<Row>;
  let layer: Container;
  beforeEach(() => {
    layer = stage.addChild(new Container());
    rows = Manager_T.$_pool.f_create(EUIGroup) as EUIGroup<Row>;
    rows.f_initialize(layer);
  });
  const fill = (count: number) => Array.from({ length: count }, () => rows.f_addChild(new Row()));

  // The totals come from the position after each item, not from the items' own extent. In the
  // second case two items per column give y values of 0 and 50, then y returns to 0, so the total
  // height is 50 although a second step was begun. `f_layoutH2` adds the height of the last item
  // when its row is incomplete: five items in rows of two reach y = 80, plus 40 makes 120.
  test.each([
    // Method, its arguments, number of items, their positions, `$_itemTotalWidth` and `$_itemTotalHeight`
    ['f_layoutV', [0, 0, 125, 40], 4, '0,0 125,0 250,0 375,0', [500, 0]],
    ['f_layoutV', [0, 0, 100, 50, 2], 6, '0,0 0,50 100,0 100,50 200,0 200,50', [300, 50]],
    ['f_layoutH', [10, 5, 125, 40], 3, '10,5 10,45 10,85', [0, 120]],
    ['f_layoutH', [0, 0, 100, 50, 3], 4, '0,0 100,0 200,0 0,50', [200, 50]],
    ['f_layoutH2', [0, 0, 2], 5, '0,0 100,0 0,40 100,40 0,80', [100, 120]],
    ['f_layoutH2', [0, 0], 2, '0,0 0,40', [0, 80]],
  ] as const)('arranges its items with %s %j', (layout, args, count, positions, total) => {
    fill(count);
    (rows[layout] as (...a: readonly number[]) => void)(...args);
    expect(rows.f_getItems().map((i) => `${i.x},${i.y}`)).toEqual(positions.split(' '));
    expect([rows.$_itemTotalWidth, rows.$_itemTotalHeight]).toEqual(total);
  });

  test('puts the first parts of all items into one layer, and their second parts into the next one', () => {
    fill(2);
    // Index 0 applies to the item list and to each sub-layer, so the order of the parts must stay
    // the same as that of the items.
    rows.f_addChildAt(new Row(), 0);
    rows.f_layoutH(0, 0, 0, 40);
    const [backs, texts, items] = layer.$children as Container[];
    const parts = rows.f_getItems().map((i) => i.f_groups);
    expect([backs, texts, items].map((l) => l.$children)).toEqual([0, 1, 2].map((n) => parts.map((p) => p[n])));
    // The backgrounds are no longer children of their rows, so they have the right y only because
    // the row's setter passes it on.
    expect(backs.$children.map((b) => b.y)).toEqual([0, 40, 80]);
    const [first] = rows.f_getItems();
    rows.f_removeChild(first);
    // The second call finds no such item and returns, so no other row is removed by mistake.
    rows.f_removeChild(first);
    expect([backs, texts, items].map((l) => l.numChildren)).toEqual([2, 2, 2]);
    rows.f_pool();
    expect(layer.numChildren).toBe(0);
  });

  test('uses the layers that already exist', () => {
    const existing = layer.addChild(new Container());
    fill(1);
    // The existing child becomes the sub-layer for part 0. Only the layers for the texts and the
    // items are new, which makes three.
    expect([existing.numChildren, layer.numChildren]).toEqual([1, 3]);
    rows.f_pool();
    expect([existing.numChildren, layer.numChildren]).toEqual([0, 0]);
  });
});

test('the parts of an item move together, even if they are in other containers', () => {
  const item = new Row();
  item.f_move(10, 20);
  const [back, texts] = item.$children;
  // While the parts are children of the item, they keep their local position. Moving them too
  // would shift them twice.
  expect([item.x, back.x]).toEqual([10, 0]);
  const shared = new Container();
  for (const part of item.f_groups) shared.addChild(part);
  item.f_move(30, 40);
  item.x = 50;
  expect([item, back, texts].map((o) => [o.x, o.y])).toEqual([
    [50, 40],
    [50, 40],
    [50, 40],
  ]);
  item.f_setVisible(false);
  expect([back.visible, item.visible]).toEqual([false, false]);
  // Takes the parts back into the item, so `f_groups` shrinks to the item alone.
  item.f_isGroups = false;
  expect([item.$children, item.f_groups]).toEqual([[back, texts], [item]]);
  item.f_isGroups = true;
  for (const part of item.f_groups) shared.addChild(part);
  item.f_removeFromParent();
  expect(shared.numChildren).toBe(0);
});

test('the height of a result view depends on its background', () => {
  class Result extends BaseSuccView {
    override f_configUI(): void {
      this.$__isResize = true;
      super.f_configUI();
    }
  }
  const view = new Result();
  const size = (h: number) => {
    view.f_backHeight = h;
    return [view.height, view.$__bottomLayer.y];
  };
  // Both results grow by the same amount: 495 - 194 = 301, which is also how far the bottom layer
  // moves down.
  expect([size(100), size(450)]).toEqual([
    [194, 0],
    [495, 301],
  ]);
  view.f_show();
  frames(2);
  expect(view.parent?.name).toBe('UI_ALERT2');
  expect(view.$__back.height).toBe(450);
  expect(view.x).toBe(40);
  // The shift rounds down: 785 / 2 gives 392, and 605 / 2 gives 302 after the resize below.
  expect(view.y).toBe((1280 - 495) >> 1);
  Manager_T.$_stage.$_contentHeight = 1100;
  Manager_T.$_stage.f_resize();
  expect(view.y).toBe((1100 - 495) >> 1);
  expect(view.f_hide(true)).toBe(true);
  expect(view.parent).toBeNull();
  expect(view.f_getBackData()).toBeNull();
});

test('a list row disposes itself when it is removed from the stage', () => {
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  const onDispose = vi.fn();
  class Task extends ItemRenderer_TT<string> {
    override f_dispose(): void {
      super.f_dispose();
      onDispose(this.data);
    }
  }
  // Must be set before the rows are created, or their 'new' entries would be missing. The flag is
  // static, so it is switched off again below.
  ItemRenderer_TT.$_traceCount = true;
  const list = stage.addChild(new List());
  list.itemRenderer = Task;
  list.dataProvider = new Collection(['a', 'b']);
  frames(1);
  // Removes the rows at once: their 'dispose' entries are logged before the flag is cleared on the
  // next line.
  list.dataProvider = null;
  ItemRenderer_TT.$_traceCount = false;
  frames(1);
  // Each row appears once, because `f_dispose` stops listening for the removal before it leaves
  // its parent. Sorting makes the order of disposal irrelevant.
  expect(onDispose.mock.calls.flat().sort()).toEqual(['a', 'b']);
  // Leaves out the second argument, a fixed label.
  expect(trace.mock.calls.map((c) => [c[0], ...c.slice(2)])).toEqual([
    [LogType_T.$_INFO, 'Task', ' [', 'new', '] count:', 1],
    [LogType_T.$_INFO, 'Task', ' [', 'new', '] count:', 2],
    [LogType_T.$_INFO, 'Task', ' [', 'dispose', '] count:', 1],
    [LogType_T.$_INFO, 'Task', ' [', 'dispose', '] count:', 0],
  ]);
});
