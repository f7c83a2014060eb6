/*
 * Draws the attribute icons, 28 by 28 in size: the id in the picture name selects a symbol and its
 * colour.
 */
import { type Family, thing } from '../../art/looks';
import type { Thing } from '../../art/things';

/** Symbols and colours of the attribute icons, by attribute id. */
const SIGNS: Readonly<Record<string, Thing>> = {
  1: ['crossed-swords', 'red'],
  2: ['hearts', 'pink'],
  3: ['checked-shield', 'blue'],
  4: ['magic-shield', 'purple'],
  101: ['power-lightning', 'gold'],
  102: ['bullseye', 'orange'],
  103: ['turtle-shell', 'green'],
  104: ['quick-slash', 'red'],
  105: ['shield-echoes', 'teal'],
  106: ['archery-target', 'gold'],
  107: ['sprint', 'green'],
  108: ['fist', 'orange'],
  109: ['armor-punch', 'silver'],
  110: ['healing', 'green'],
  111: ['health-increase', 'pink'],
  112: ['wolf-head', 'red'],
  113: ['beast-eye', 'teal'],
  202: ['broken-shield', 'purple'],
  203: ['pierced-body', 'brown'],
};

/**
 * The names match `$_icon` in the attribute table: attr_icon_102_png, for the crit rate, shows the
 * orange bullseye. An id without an entry shows the crossed swords of attribute 1.
 */
export const art: readonly Family[] = [[/^attr_icon_(\d+)_png/, (_, id) => thing(28, 28, SIGNS[id] ?? SIGNS[1])]];
