import { group, label, type SkinData, skin, skinned, stage } from '../../../engine';
import { frames } from '../../fixture';
import { Manager_T } from '../../Manager_T';
import { Scroller_TT } from './Scroller_TT';
import type { ScrollerBaseContainer } from './ScrollerBaseContainer';
import { ScrollerItem4 } from './ScrollerItem4';

export { frames };

export const CellSkin = skin(
  { width: 100, height: 100 },
  { $_back: group({ width: 100, height: 100 }), $_icon: group({ x: 9 }), $_text: label({}) },
);

/** Test renderer that logs the data that it receives, and logs them again with "-" when they are removed. */
export class Cell extends skinned(ScrollerItem4<string | number>, CellSkin) {
  static log: string[] = [];
  static created = 0;

  constructor(skinName: SkinData = CellSkin) {
    super(skinName);
    Cell.created++;
  }
  override f_dataChange(data: string | number): void {
    Cell.log.push(`${data}`);
    super.f_dataChange(data);
  }
  override f_clearData(): void {
    Cell.log.push(`-${this.$_data}`);
    super.f_clearData();
  }
  override f_drawData(data: string | number): void {
    this.$_text.text = `${data}`;
  }
  f_doCountdown(): void {
    Cell.log.push(`tick ${this.$_data}`);
  }
}

/** Returns what has been logged since the last `takeLog()`. */
export const takeLog = (): string => Cell.log.splice(0).join(' ');

/** Creates a scroller in the upper left corner of the stage, and a container for it. */
export function scrollerOf<T extends ScrollerBaseContainer>(
  ContainerClass: new () => T,
  set: { width?: number; height?: number; isH?: boolean } = {},
): [Scroller_TT, T] {
  const { width = 300, height = 250, isH = false } = set;
  const scroller = stage.addChild(new Scroller_TT());
  const [scrollPolicyH, scrollPolicyV] = isH ? ['on', 'off'] : ['off', 'on'];
  Object.assign(scroller, { width, height, scrollPolicyH, scrollPolicyV });
  const container = Manager_T.$_pool.f_create(ContainerClass);
  return [scroller, container];
}

type Point = readonly [x: number, y: number];

/** Simulates a drag from the first point along the others, one per frame. */
export function drag(start: Point, ...path: Point[]): void {
  stage.input.begin(0, ...start);
  for (const point of path) {
    stage.input.move(0, ...point);
    frames(1);
  }
  stage.input.end(0, ...(path.at(-1) ?? start));
}

export function tap(point: Point): void {
  drag(point);
}

/** Returns `count` consecutive numbers, starting with `from`. */
export const numbers = (count: number, from = 0): number[] => Array.from({ length: count }, (_, i) => i + from);
