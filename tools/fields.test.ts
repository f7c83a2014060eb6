import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { overwrittenFields } from './fields';

test('finds fields whose initial values overwrite those from f_start or f_init', () => {
  const base = `
export class View extends Group {
  own = 1;
  constructor() {
    super();
    this.f_start();
  }
  f_start(): void {}
}
export function skinned<T extends Skin>() {
  return View as unknown as new () => View & Parts<T>;
}
`;
  const screens = `
export class Shop extends View {
  static count = 0;
  declare $_list: Item[];
  $_price?: number;
  private $_sold: Map<number, () => void> = new Map();
  private tab = 1;
  f_start(): void {
    this.$_list = [];
    this.$_sold = new Map();
  }
  f_show(tab = 0): void {}
}
class Sale<T extends Item = Item> extends Shop {}
export class Night<T extends Item>
  extends Sale<T>
  implements Timed
{
  #hours = 8;
  protected override f_start(): void {
    this.#hours = this.tab = 9;
  }
}
export class Arena extends skinned<typeof ArenaSkin>() {
  $_rank = 0;
  f_start(): void {
    this.$_rank = 1;
  }
}
export class Model {
  constructor() {
    this.f_init();
  }
}
export class Bag extends Model {
  count = 0;
}
export class Row {
  id = 0;
}
`;
  const files: [string, string][] = [
    ['screens.ts', screens],
    ['base.ts', base],
  ];
  expect(overwrittenFields(files)).toEqual([
    'screens.ts:6 Shop.$_sold',
    'screens.ts:7 Shop.tab',
    'screens.ts:19 Night.#hours',
    'screens.ts:25 Arena.$_rank',
    'screens.ts:36 Bag.count',
  ]);
});

test('no initial value of a class field overwrites a value from f_start or f_init', () => {
  const paths = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((p) => /(?<!\.test)\.ts$/.test(p));
  expect(overwrittenFields(paths.map((p) => [`src/${p}`, readFileSync(`src/${p}`, 'utf8')]))).toEqual([]);
});
