import { shade, style } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, sliced } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';

// Symbols of a level and of the paid track
export const BADGE: Thing = ['checked-shield', 'blue'];
export const CREST: Thing = ['star-medal', 'gold'];

export const art: readonly Family[] = [
  [/^yzzl_zldj_02/, () => look(88, 88, (pen, w) => drawThing(pen, BADGE, w / 2, w / 2, 84))],
  [/^yzzl_zhanlin_01/, () => look(220, 220, (pen, w) => drawThing(pen, CREST, w / 2, w / 2, 200))],
  [/^yzzl_title/, () => lettering(270, 72, '勇者之证', inks.title)],
  [/^yzzl_biaoti/, () => lettering(280, 72, '进阶之证', inks.fire)],
  [/^yzzl_jinjie/, () => sliced(100, 60, 14, 14, frames.colored('#ffe2a0', '#f0b85c'))],
  // Background and filling of the progress bar that runs along the list of levels
  [/^yzzl_jdt_01/, () => look(16, 16, frames.filled('#101c3c'))],
  [/^yzzl_jdt_02/, () => look(16, 16, frames.filled(style.gold[1] ?? '#ffc23d'))],
];

// Pictures that the client loads by their path: the background of the screen and that of the offer
export const passBack: Family = [
  /^brave\/bg$/,
  () =>
    look(760, 1280, (pen, w, h) => {
      landscape(pen, w, h, 'dusk pass', false);
      // Darken the sky, because texts are shown on it.
      pen.fillStyle = shade(pen, 0, 520, ['rgba(14,14,52,0.72)', 'rgba(14,14,52,0.6)', 'rgba(14,14,52,0)']);
      pen.fillRect(0, 0, w, 520);
    }),
];
export const passBanner: Family = [
  /^brave\/yzzl_qizhi/,
  (path) =>
    look(632, 180, (pen, w, h) => {
      landscape(pen, w, h, path, false);
      // Darken the ground, because a text is shown on it.
      pen.fillStyle = shade(pen, 60, 120, ['rgba(14,14,52,0)', 'rgba(14,14,52,0.7)']);
      pen.fillRect(0, 60, w, h - 60);
    }),
];
