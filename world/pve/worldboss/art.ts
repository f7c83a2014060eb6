/*
 * Pairs patterns for image names with the drawings to make for them; digits captured from a
 * portrait's name become the boss id, which settles both background and figure.
 */
import { glow } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { lair } from '../../art/lairs';
import { type Draw, type Family, inks, lettering, look, stamp } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing } from '../../art/things';
import { bosses, findCard } from '../../content/cast';

/**
 * The remainder of the boss id picks the entry: 601 % 5 = 1 gives 'snow'. Adding or reordering
 * entries changes the backgrounds of existing bosses.
 */
const COUNTRIES = ['forest', 'snow', 'desert', 'lava', 'dusk'];

const portrait =
  (boss: number): Draw =>
  async (pen, w, h) => {
    pen.save();
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 10);
    pen.clip();
    landscape(pen, w, h * 1.2, COUNTRIES[boss % COUNTRIES.length]);
    pen.fillStyle = glow(pen, w / 2, h * 0.5, w * 0.5, ['rgba(255,236,180,0.55)', 'rgba(255,226,150,0)']);
    pen.fillRect(0, 0, w, h);
    // An id without a card falls back to a figure chosen by remainder. The await keeps the rounded
    // clip in force until the figure is painted, since `restore` lifts it.
    await paintFigure(pen, (findCard(boss) ?? bosses[boss % bosses.length]).figure, w / 2, h * 0.98, 0.42);
    pen.restore();
  };
const arena: Draw = (pen, w, h) => lair(pen, w, h, { country: 'lava', y: 444, radius: 190 });

export const art: readonly Family[] = [
  [/^vivo_boss_(\d+)/, (_, boss) => look(200, 140, portrait(Number(boss)))],
  [/^vivo_dead/, () => stamp('已击败')],
  [/^vivo_fighting/, () => lettering(92, 36, '挑战中', { ...inks.fire, size: 26 })],
  [/^vivo_box/, () => look(84, 80, (pen) => drawThing(pen, ['chest', 'gold'], 42, 40, 76))],
  [/^vivo_chongbang/, () => look(78, 78, (pen) => drawThing(pen, ['podium-winner', 'gold'], 39, 39, 74))],
];
export const remote: readonly Family[] = [[/^vivo\/back2/, () => look(760, 1320, arena)]];
