/*
 * Draws a small round badge: a dark disc, a green one 2 pixels smaller on top, and a golden cycle
 * sign.
 */
import { disc } from '../../../art/frames';
import { type Family, look, thing } from '../../../art/looks';

export const art: readonly Family[] = [
  [
    /^dzlb_return/,
    () =>
      look(40, 40, async (pen, w, h) => {
        disc(pen, w / 2, h / 2, 19, '#2a1808');
        disc(pen, w / 2, h / 2, 17, '#3f8f3a');
        await thing(w, h, ['cycle', 'gold']).draw(pen, w, h);
      }),
  ],
];
