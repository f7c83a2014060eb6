import type { Container, DisplayObject } from '../../../../engine';
import { Manager_T } from '../../../Manager_T';
import { PoolObject } from '../../../PoolObject';

/** What a group holds; `EUIGroupItem` is one. */
export interface GroupItem {
  /** Its layers from the bottom up, its own display last. */
  readonly f_groups: readonly DisplayObject[];
  readonly width: number;
  readonly height: number;
  f_move(x: number, y: number): void;
  f_dispose(): void;
}

type Pair = readonly [x: number, y: number];

/** Places items in rows or columns of one layer, with the same part of all of them in a common sub-layer. */
export class EUIGroup<T extends GroupItem = GroupItem> extends PoolObject {
  $__layer: Container | null = null;
  $__subLayers: Container[] = [];
  /** Those that this group has made; the others belong to the layer. */
  private made: Container[] = [];
  $__items: T[] = [];
  /** What the last layout needed. */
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

  /** Columns of so many items, filled from the top; with one or none all stand in a row. */
  f_layoutV(x: number, y: number, stepX: number, stepY: number, perColumn = 1): void {
    this.place([x, y], 1, perColumn, () => [stepX, stepY]);
  }
  /** Rows of so many items; with one or none all stand in a column. */
  f_layoutH(x: number, y: number, stepX: number, stepY: number, perRow = 1): void {
    this.place([x, y], 0, perRow, () => [stepX, stepY]);
  }
  /** Rows in which each item stands beside the one before, under the last one of the row above. */
  f_layoutH2(x: number, y: number, perRow = 1): void {
    this.place([x, y], 0, perRow, (item) => [item.width, item.height]);
    if (perRow > 1 && this.$__items.length % perRow) this.$_itemTotalHeight += this.$__items.at(-1)?.height ?? 0;
  }
  /** Fills lines along one side, 0 for x and 1 for y. */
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

  /** What the layer holds already serves first. */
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
