import type { Container, DisplayObject } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';

/** Item of an `EUIGroup`; see `EUIGroupItem`. */
export interface GroupItem {
  /** Layers from bottom to top, ending with the item itself. */
  readonly f_groups: readonly DisplayObject[];
  readonly width: number;
  readonly height: number;
  f_move(x: number, y: number): void;
  f_dispose(): void;
}

type Pair = readonly [x: number, y: number];

/** Arranges items in rows or columns. The same part of all items is in a common layer. */
export class EUIGroup<T extends GroupItem = GroupItem> extends PoolObject {
  $__layer: Container | null = null;
  $__subLayers: Container[] = [];
  /** Layers that this group has created. Others existed before. */
  private made: Container[] = [];
  $__items: T[] = [];
  /** Size of the last layout. */
  $_itemTotalWidth = 0;
  $_itemTotalHeight = 0;

  f_initialize(layer: Container): void {
    this.$__layer = layer;
  }
  override f_start(): void {
    this.$__subLayers = [];
    this.made = [];
    this.$__items = [];
  }

  f_getItems(): readonly T[] {
    return this.$__items;
  }
  f_getItem(index: number): T | undefined {
    return this.$__items[index];
  }

  // Layouts

  /** Columns with `perColumn` items each, from top to bottom. With 0 or 1, all items are in one row. */
  f_layoutV(x: number, y: number, stepX: number, stepY: number, perColumn = 1): void {
    this.place([x, y], 1, perColumn, () => [stepX, stepY]);
  }
  /** Rows with `perRow` items each. With 0 or 1, all items are in one column. */
  f_layoutH(x: number, y: number, stepX: number, stepY: number, perRow = 1): void {
    this.place([x, y], 0, perRow, () => [stepX, stepY]);
  }
  /** Rows of items with different sizes. Each item follows the end of the previous one. */
  f_layoutH2(x: number, y: number, perRow = 1): void {
    this.place([x, y], 0, perRow, (item) => [item.width, item.height]);
    if (perRow > 1 && this.$__items.length % perRow) this.$_itemTotalHeight += this.$__items.at(-1)?.height ?? 0;
  }
  /** Fills lines along an axis (0 is x, 1 is y). */
  private place(start: Pair, along: 0 | 1, perLine: number, step: (item: T) => Pair): void {
    const across = along ? 0 : 1;
    const at: [number, number] = [...start];
    const far: [number, number] = [0, 0];
    for (const [i, item] of this.$__items.entries()) {
      item.f_move(...at);
      const by = step(item);
      if (perLine <= 1 || (i + 1) % perLine === 0) {
        at[along] = start[along];
        at[across] += by[across];
      } else at[along] += by[along];
      for (const side of [0, 1]) far[side] = Math.max(far[side], at[side]);
    }
    this.$_itemTotalWidth = far[0] - start[0];
    this.$_itemTotalHeight = far[1] - start[1];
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
  f_removeChild(item: T): void {
    const at = this.$__items.indexOf(item);
    if (at < 0) return;
    this.$__items.splice(at, 1);
    item.f_dispose();
  }
  f_removeAllChildren(): void {
    for (const item of this.$__items) item.f_dispose();
    this.$__items = [];
  }

  /** Uses the existing children of the layer first. */
  f_getSubLayer(i: number): Container {
    this.$__subLayers[i] ??= (this.$__layer?.getChildAt(i) as Container | undefined) ?? this.makeSubLayer();
    return this.$__subLayers[i];
  }
  private makeSubLayer(): Container {
    const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
    layer.touchChildren = true;
    this.$__layer?.addChild(layer);
    this.made.push(layer);
    return layer;
  }

  override f_disposeSelf(): void {
    this.$__layer = null;
    this.f_removeAllChildren();
    for (const layer of this.made) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    this.f_start();
  }
}
