import type { Family } from './art/looks';
import type { Effect } from './core/effects';
import type { Feature } from './server/GameServer';
import type { TableRows } from './tables/write';

/** Texts by group and number. The client requests them as `commonIV122`. Several features may add to the same group. */
export type Texts = Readonly<Record<string, Readonly<Record<number, string>>>>;

/** The sample world's part of a client feature. Its folder has the same path as that of the feature in the client. */
export interface WorldFeature {
  /** Handles the requests of the feature. */
  server?: Feature;
  /** Rows of its configuration tables. `TableRows` explains the keys. */
  tables?: TableRows;
  texts?: Texts;
  /** Words that are drawn on its images, like those in `art/words.ts`. */
  words?: Readonly<Record<string, string>>;
  /** Descriptions of its images in sheets, by name pattern. These patterns are tried before the general ones. */
  art?: readonly Family[];
  /** Descriptions of its images with files of their own, by path: `home/bg` is `res4/home/bg.jpg`. */
  remote?: readonly Family[];
  /** Its effects by name. Not needed for names that match a pattern in `core/effects.ts`. */
  effects?: Readonly<Record<string, Effect>>;
  /**
   * The client builds some names of images and effects at run time, such as `pet_icon_${kind}_png`. Each key is the
   * beginning of such a name. Its list contains the values that the client can insert after this beginning:
   * `{ pet_icon_: ['cat', 'dog'] }`. Numbers up to 20 need not be listed.
   */
  parts?: Readonly<Record<string, readonly string[]>>;
}
