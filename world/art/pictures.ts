import { common } from './common';
import { hints } from './hints';
import { lettered } from './lettered';
import { login } from './login';
import type { Look } from './looks';
import { screens } from './screens';

const families = [...common, ...lettered, ...screens, ...login, ...hints];

/** The look of a picture in a sheet. The last hint fits every name. */
export function lookOf(name: string): Look {
  for (const [names, look] of families) {
    const match = names.exec(name);
    if (match) return look(name, ...match.slice(1));
  }
  throw new Error(`Nothing fits "${name}"`);
}
