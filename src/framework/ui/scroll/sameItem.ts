/** Names of properties that usually identify an object. */
const NAMES = /^(\$_)?(id|rid|sId|uniqueId|role_?id|playerId|cvo|row)$/i;
/** Names of properties that distinguish objects of the same type, if `id` is only the id of the type. */
const PLACES = ['pos', '$_pos', '$_baseId', '$_heroId', '$_diff'];
/** Maximum depth to which objects without such a property are compared. */
const DEPTH = 3;

type Members = Record<string, unknown>;

/**
 * Returns true if two data objects represent the same thing. A response replaces objects with new ones whose other values may
 * differ.
 */
export function isSameItem(a: unknown, b: unknown, depth = DEPTH): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== typeof b || !a || !b) return false;
  if (typeof a === 'function') return true;
  if (typeof a !== 'object' || a.constructor !== b.constructor || !depth) return false;
  const [one, other] = [a as Members, b as Members];
  const keys = Object.keys(other);
  const names = keys.filter((key) => NAMES.test(key) && other[key]);
  const telling = names.length ? [...names, ...PLACES] : keys;
  return telling.every((key) => isSameItem(one[key], other[key], depth - 1));
}
