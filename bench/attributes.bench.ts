import { AttrVO } from '../src/hero/attributes/AttrVO';
import { fightingPower, scoredOf } from '../src/hero/attributes/fight';
import { scored } from '../world/hero/attributes/tables';
import { ratio } from './ratio';

// Compares the attribute class with plain objects and arrays that hold the same numbers.
const ids = [1, 2, 3, 4, 5, 6, 7, 8, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 201, 204, 205];
const values = ids.map((id) => 37 * id);
const hero = new AttrVO();
const more = new AttrVO();
for (const [i, id] of ids.entries()) {
  hero.put(id, values[i]);
  more.put(id, values[i]);
}

const scores = ids.map((id) => scored.find((row) => row.id === id)?.score ?? 0);
let sink = 0;
function bareFight(): void {
  let sum = 0;
  let rates = 0;
  for (let i = 0; i < values.length; i++) {
    const score = scores[i];
    if (i < 4) sum += score * (values[i] + Math.floor((values[i] * values[i + 4]) / 10_000));
    else if (score) rates += (score * (ids[i] === 106 ? values[i] - 10_000 : values[i])) / 10_000;
  }
  sink += Math.round((sum * (1 + rates / 10_000)) / 10);
}
const counted = scoredOf(scored.map(({ id, score }) => ({ id, $_score: score })));
ratio(
  'fighting power of a hero',
  () => {
    sink += fightingPower(hero.f_attrs, counted);
  },
  bareFight,
);

const sums: Record<number, number> = { ...hero.f_attrs };
const parts: Readonly<Record<number, number>> = { ...more.f_attrs };
ratio(
  'a part of one bag added to another',
  () => hero.f_addAttrVO(more, 1),
  () => {
    for (const id of ids) sums[id] = (sums[id] || 0) + Math.floor((1 * parts[id]) / 10_000);
  },
);
if (Number.isNaN(sink)) throw new Error('The results of both versions differ');
