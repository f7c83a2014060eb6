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

/** Test renderer that logs its calls. */
export class Cell extends skinned(ScrollerItem4<string | number>, CellSkin) {
  static log: string[] = [];
  static made = 0;

  constructor(skinName: SkinData = CellSkin) {
    super(skinName);
    Cell.made++;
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

/** Returns the log since the last call. */
export const told = (): string => Cell.log.splice(0).join(' ');

/** Creates a scroller with this content in the upper left corner. */
export function scrollerOf<T extends ScrollerBaseContainer>(
  Content: new () => T,
  set: { width?: number; height?: number; isH?: boolean } = {},
): [Scroller_TT, T] {
  const { width = 300, height = 250, isH = false } = set;
  const scroller = stage.addChild(new Scroller_TT());
  const [scrollPolicyH, scrollPolicyV] = isH ? ['on', 'off'] : ['off', 'on'];
  Object.assign(scroller, { width, height, scrollPolicyH, scrollPolicyV });
  const content = Manager_T.$_pool.f_create(Content);
  return [scroller, content];
}

type Point = readonly [x: number, y: number];

/** Simulates a drag along these points, one per frame. */
export function drag([x, y]: Point, ...places: Point[]): void {
  stage.input.begin(0, x, y);
  for (const place of places) {
    stage.input.move(0, ...place);
    frames(1);
  }
  stage.input.end(0, ...(places.at(-1) ?? ([x, y] as const)));
}

export const numbers = (count: number, from = 0): number[] => Array.from({ length: count }, (_, i) => i + from);
