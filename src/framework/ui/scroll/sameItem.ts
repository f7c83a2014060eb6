/** Names of properties that usually identify an object. */
const ID_NAMES = /^(\$_)?(id|rid|sId|uniqueId|role_?id|playerId|cvo|row)$/i;
/** Names of properties that must be equal, too, because different objects of the same type can have the same `id`. */
const POSITION_NAMES = ['pos', '$_pos', '$_baseId', '$_heroId', '$_diff'];
/** Maximum depth to which nested objects are compared. */
const MAX_DEPTH = 3;

type Members = Record<string, unknown>;

/**
 * Returns true if two data objects represent the same item of a list, even if some of their values differ. This is the
 * case when a response of the server has replaced an object with a newer one.
 */
export function isSameItem(a: unknown, b: unknown, depth = MAX_DEPTH): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== typeof b || !a || !b) return false;
  if (typeof a === 'function') return true;
  if (typeof a !== 'object' || a.constructor !== b.constructor || !depth) return false;
  const [first, second] = [a as Members, b as Members];
  const keys = Object.keys(second);
  const idKeys = keys.filter((key) => ID_NAMES.test(key) && second[key]);
  const comparedKeys = idKeys.length ? [...idKeys, ...POSITION_NAMES] : keys;
  return comparedKeys.every((key) => isSameItem(first[key], second[key], depth - 1));
}
