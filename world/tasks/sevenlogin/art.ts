/*
 * Draws the pictures and labels for the gifts of the login days. The day is cut out of the
 * picture's name and leads through `gifts` to an item, which is shown as a hero if it stands for
 * one and otherwise as a thing.
 */
import { glow } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { thingOf } from '../../art/marks';
import { portrait } from '../../art/people';
import { halo } from '../../art/scenery';
import { findGood } from '../../content/goods';
import { gifts, heroOf } from './tables';

/**
 * Days count from 1, so "1" reads `gifts[0]`. A day without a gift gives item 0.
 */
const itemOf = (day: string): number => gifts[Number(day) - 1]?.[0] ?? 0;

export const art: readonly Family[] = [
  // The gift of a day: its large picture, its small picture, and its name
  [
    /^sevenlogin_gift(\d+)/,
    (name, day) => {
      const hero = heroOf(itemOf(day));
      if (!hero) return thing(150, 180, thingOf(findGood(itemOf(day)), name));
      return look(150, 180, (pen, w, h) => paintFigure(pen, hero.figure, w / 2, h - 10, 0.85));
    },
  ],
  [
    /^sevendaylogin_gift(\d+)/,
    (name, day) => {
      const hero = heroOf(itemOf(day));
      if (!hero) return thing(70, 70, thingOf(findGood(itemOf(day)), name));
      return look(70, 70, portrait(`${hero.id}`, { hasSky: false }));
    },
  ],
  [/^label_sevendaylogin_gift(\d+)/, (_, day) => lettering(148, 40, nameOf(day), inks.title)],
  [/^label_sevendaylogin_title(\d+)/, (_, day) => lettering(240, 52, nameOf(day), inks.title)],

  [/^label_sevendaylogin_qrdl/, () => lettering(105, 30, '开服好礼', inks.title)],
  [/^label_sevendaylogin_(di|tian)_/, (_, word) => lettering(34, 40, word === 'di' ? '第' : '天', inks.title)],
  [/^sevendaylogin_qr/, () => thing(91, 91, ['present', 'red'])],
  [/^sevendaylogin_title_bg/, () => look(342, 79, frames.ribbon)],
  [/^sevendaylogin_select/, () => look(106, 158, frames.hollow(['#ffffff', '#ffe27a', '#ffb52e'], 7, 16))],
  [
    /^sevenlogin_light/,
    () =>
      look(300, 300, (pen, w) => {
        const middle = w / 2;
        pen.fillStyle = glow(pen, middle, middle, middle, ['rgba(255,240,190,0.6)', 'rgba(255,226,150,0)']);
        // The circle has 32 slices of 11.25 degrees, and only the even ones are filled, which
        // leaves 16 rays with equal gaps.
        for (let i = 0; i < 32; i += 2) {
          // Each ray needs its own path. Otherwise every fill would paint the earlier translucent
          // rays again and make them denser.
          pen.beginPath();
          pen.moveTo(middle, middle);
          pen.arc(middle, middle, middle, (i * Math.PI) / 16, ((i + 1) * Math.PI) / 16);
          pen.fill();
        }
        halo(pen, middle, middle, middle);
      }),
  ],
];

/**
 * The functions in `art` may use this later constant because they run only after the module has
 * loaded.
 */
const nameOf = (day: string): string => findGood(itemOf(day))?.name ?? '';
