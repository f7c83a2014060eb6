import { FULL_RATE } from '../src/core/config/rates';
import { AttrVO } from '../src/hero/attributes/AttrVO';
import { fightingPower, scoredOf } from '../src/hero/attributes/fight';
import { scored } from '../world/hero/attributes/tables';
import { ratio } from './ratio';

// Compares the attribute class with plain objects and arrays that hold the same numbers.
const ids = [1, 2, 3, 4, 5, 6, 7, 8, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 201, 204, 205];
const values = ids.map((id) => 37 * id);
const hero = new AttrVO();
const other = new AttrVO();
for (const [i, id] of ids.entries()) {
  hero.put(id, values[i]);
  other.put(id, values[i]);
}

const scores = ids.map((id) => scored.find((row) => row.id === id)?.score ?? 0);
/** Sum of all results. It prevents the compiler from removing the calculations. */
let checksum = 0;
/**
 * Calculates the fighting power of `hero` without classes. The first four attributes are raised by the next four, which
 * are rates.
 */
function referencePower(): void {
  let sum = 0;
  let rates = 0;
  for (let i = 0; i < values.length; i++) {
    const score = scores[i];
    if (i < 4) sum += score * (values[i] + Math.floor((values[i] * values[i + 4]) / FULL_RATE));
    else if (score) rates += (score * (ids[i] === 106 ? values[i] - FULL_RATE : values[i])) / FULL_RATE;
  }
  checksum += Math.round((sum * (1 + rates / FULL_RATE)) / 10);
}
const scoredAttributes = scoredOf(scored.map(({ id, score }) => ({ id, $_score: score })));
ratio(
  'fighting power of a hero',
  () => {
    checksum += fightingPower(hero.f_attrs, scoredAttributes);
  },
  referencePower,
);

const sums: Record<number, number> = { ...hero.f_attrs };
const parts: Readonly<Record<number, number>> = { ...other.f_attrs };
ratio(
  'adding the attributes of one object to another',
  () => hero.f_addAttrVO(other, 1),
  () => {
    for (const id of ids) sums[id] = (sums[id] || 0) + Math.floor((1 * parts[id]) / FULL_RATE);
  },
);
if (Number.isNaN(checksum)) throw new Error('A result is not a number');
