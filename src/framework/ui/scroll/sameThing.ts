/** Members that tell a thing from all others … */
const NAMES = /^(\$_)?(id|rid|sId|uniqueId|role_?id|playerId|cvo|row)$/i;
/** … and what tells apart two of a kind whose `id` is that of the kind. */
const PLACES = ['pos', '$_pos', '$_baseId', '$_heroId', '$_diff'];
/** So far into data without a name their content is looked at. */
const DEPTH = 3;

type Members = Record<string, unknown>;

/** Whether two data stand for the same thing: an answer brings new objects for old ones, with other numbers in them. */
export function isSameThing(a: unknown, b: unknown, depth = DEPTH): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== typeof b || !a || !b) return false;
  if (typeof a === 'function') return true;
  if (typeof a !== 'object' || a.constructor !== b.constructor || !depth) return false;
  const [one, other] = [a as Members, b as Members];
  const keys = Object.keys(other);
  const names = keys.filter((key) => NAMES.test(key) && other[key]);
  const telling = names.length ? [...names, ...PLACES] : keys;
  return telling.every((key) => isSameThing(one[key], other[key], depth - 1));
}
