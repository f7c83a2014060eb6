import type { Container, DisplayObject } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';

/** Item of an `EUIGroup`; see `EUIGroupItem`. */
export interface GroupItem {
  /**
   * Display objects of the item from bottom to top. The group adds the first one to its lowest layer, the second one to
   * the next layer, and so on.
   */
  readonly f_groups: readonly DisplayObject[];
  readonly width: number;
  readonly height: number;
  f_move(x: number, y: number): void;
  f_dispose(): void;
}

type Pair = readonly [x: number, y: number];

/**
 * Arranges items in rows or columns. The first parts of all items are in one layer, their second parts in the next one,
 * and so on.
 */
export class EUIGroup<T extends GroupItem = GroupItem> extends PoolObject {
  $__layer: Container | null = null;
  $__subLayers: Container[] = [];
  $__items: T[] = [];
  /** Approximate width and height of the group. The size of the last item may be missing. */
  $_itemTotalWidth = 0;
  $_itemTotalHeight = 0;

  f_initialize(layer: Container): void {
    this.$__layer = layer;
  }
  override f_start(): void {
    this.$__subLayers = [];
    this.$__items = [];
  }

  f_getItems(): readonly T[] {
    return this.$__items;
  }
  f_getItem(index: number): T | undefined {
    return this.$__items[index];
  }

  // Layouts

  /**
   * Arranges the items in columns with `perColumn` items each. With 0 or 1, all items are in one row. `stepX` and
   * `stepY` are the distances between two items.
   */
  f_layoutV(x: number, y: number, stepX: number, stepY: number, perColumn = 1): void {
    this.place([x, y], 1, perColumn, () => [stepX, stepY]);
  }
  /** Arranges the items in rows with `perRow` items each. With 0 or 1, all items are in one column. */
  f_layoutH(x: number, y: number, stepX: number, stepY: number, perRow = 1): void {
    this.place([x, y], 0, perRow, () => [stepX, stepY]);
  }
  /** Like `f_layoutH`, for items with different sizes. Each item begins where the previous one ends. */
  f_layoutH2(x: number, y: number, perRow = 1): void {
    this.place([x, y], 0, perRow, (item) => [item.width, item.height]);
    if (perRow > 1 && this.$__items.length % perRow) this.$_itemTotalHeight += this.$__items.at(-1)?.height ?? 0;
  }
  /**
   * Arranges the items in lines. `lineAxis` is the axis along which a line runs: 0 for x, 1 for y. `distanceTo` returns
   * the distances from an item to the next one and to the next line.
   */
  private place(start: Pair, lineAxis: 0 | 1, perLine: number, distanceTo: (item: T) => Pair): void {
    const otherAxis = lineAxis ? 0 : 1;
    const position: [number, number] = [...start];
    const end: [number, number] = [0, 0];
    for (const [i, item] of this.$__items.entries()) {
      item.f_move(...position);
      const distance = distanceTo(item);
      if (perLine <= 1 || (i + 1) % perLine === 0) {
        position[lineAxis] = start[lineAxis];
        position[otherAxis] += distance[otherAxis];
      } else position[lineAxis] += distance[lineAxis];
      for (const axis of [0, 1]) end[axis] = Math.max(end[axis], position[axis]);
    }
    this.$_itemTotalWidth = end[0] - start[0];
    this.$_itemTotalHeight = end[1] - start[1];
  }

  // Items

  f_addChild(item: T): void {
    for (const [i, part] of item.f_groups.entries()) this.f_getSubLayer(i).addChild(part);
    this.$__items.push(item);
  }
  f_addChildAt(item: T, index: number): void {
    for (const [i, part] of item.f_groups.entries()) this.f_getSubLayer(i).addChildAt(part, index);
    this.$__items.splice(index, 0, item);
  }
  /** Removes and disposes the item. */
  f_removeChild(item: T): void {
    const index = this.$__items.indexOf(item);
    if (index < 0) return;
    this.$__items.splice(index, 1);
    item.f_dispose();
  }
  f_removeAllChildren(): void {
    for (const item of this.$__items) item.f_dispose();
    this.$__items = [];
  }

  /** Returns the layer for the parts with this index: an existing child of `$__layer`, or a new one. */
  f_getSubLayer(i: number): Container {
    this.$__subLayers[i] ??= (this.$__layer?.getChildAt(i) as Container | undefined) ?? this.makeSubLayer();
    return this.$__subLayers[i];
  }
  private makeSubLayer(): Container {
    const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
    layer.touchChildren = true;
    this.$__layer?.addChild(layer);
    return layer;
  }

  override f_disposeSelf(): void {
    this.$__layer = null;
    this.f_removeAllChildren();
    for (const layer of this.$__subLayers) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    this.f_start();
  }
}
