import type { Family } from './art/looks';
import type { Effect } from './core/effects';
import type { Feature } from './server/GameServer';
import type { TableRows } from './tables/write';

/** Texts by group and number: the client asks for `commonIV122`. Several features may add to one group. */
export type Texts = Readonly<Record<string, Readonly<Record<number, string>>>>;

/** What the world holds of one of the client's features, in a folder under the client's own path. */
export interface WorldFeature {
  /** What the server answers. */
  server?: Feature;
  /** The rows of its tables, by their getters. */
  tables?: TableRows;
  texts?: Texts;
  /** The words that its pictures carry, as `art/words.ts` has those of all. */
  words?: Readonly<Record<string, string>>;
  /** The looks of its pictures in sheets, by patterns of their names; they come before those of all. */
  art?: readonly Family[];
  /** The looks of those by their address: `home/bg` is `res4/home/bg.jpg`. */
  remote?: readonly Family[];
  /** Its effects by their names, where `core/effects.ts` does not know them by a part of that. */
  effects?: Readonly<Record<string, Effect>>;
  /**
   * What the client puts into the names of pictures and effects at run time, by the part before it, beside the numbers
   * up to 20: `{ pet_icon_: ['cat', 'dog'] }` for `pet_icon_${kind}_png`.
   */
  parts?: Readonly<Record<string, readonly string[]>>;
}
