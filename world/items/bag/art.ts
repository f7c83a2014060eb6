import { type Colors, GRADES, glow, plate, style, write } from '../../art/canvas';
import * as frames from '../../art/frames';
import { corner, type Family, inks, lettering, look, thing } from '../../art/looks';
import { gradeOf } from '../../art/marks';
import { portrait } from '../../art/people';

/** Card of the hero whose portrait is above the list of rewards in `PreGainTip`. */
const PORTRAIT_CARD = 108;
const GREEN: Colors = ['#8fe06a', '#2f8a35'];
const BLUE: Colors = ['#73c8ff', '#2f6cc8'];
const ORANGE: Colors = ['#ffb45c', '#c9541a'];
const emptyCell = frames.plated({
  radius: 12,
  fill: ['#14224a', '#22366a'],
  rim: ['#4d649c', '#364b80'],
  width: 3,
  shine: 0,
});
const tag = (text: string, width: number, fill: Colors) =>
  look(width, 22, (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 6, fill, rim: style.gold, width: 1.5, shine: 0.2 });
    write(pen, text, w / 2, h / 2, w - 4, { size: 16, fill: ['#ffffff'], edge: '#14300f', width: 3 });
  });
/** Returns the colours of an icon's background. `letter` is the quality of the hero. */
const backgroundOf = (letter: string): string[] => {
  const [, middle, dark] = GRADES[gradeOf(letter)];
  return [dark, middle];
};
const frameOf = (letter: string) => frames.hollow(GRADES[gradeOf(letter)], 7, 16);

/** Backgrounds, frames and marks of item icons, and two pictures of `PreGainTip`. */
export const art: readonly Family[] = [
  [/^comN2_diamond_png/, () => look(98, 103, emptyCell)],
  [
    /^comN2_diamond_herobg_(\w+)_png/,
    (_, letter) => look(98, 98, frames.plated({ radius: 12, fill: backgroundOf(letter), shine: 0 })),
  ],
  // The frame covers the edges of the background. It is hardly larger than other icons, so that glows fit it as well.
  [
    /^comN2_diamond_hero_(\w+)_png/,
    (_, letter) =>
      look(114, 110, (pen) => {
        pen.translate(5, 3);
        frameOf(letter)(pen, 104, 107);
      }),
  ],
  [/^comN2_diamond_moster_(\w+)_png/, (_, letter) => look(114, 105, frameOf(letter))],
  [/^comN2_diamond_duiwu/, () => tag('上阵', 47, GREEN)],
  [/^comN2_diamond_zhuzhan/, () => tag('助战', 47, BLUE)],
  // Mark on a hero whom another player has lent
  [/^comN2_yuanzhu/, () => tag('援助', 47, BLUE)],
  // The upper part stays empty, because the icon shows the level there.
  [
    /^comN2_diamond_using|^shenwen_shiyongzhong/,
    () =>
      look(26, 48, (pen) => {
        pen.translate(0, 26);
        return tag('装', 26, GREEN).draw(pen, 26, 22);
      }),
  ],
  [/^comN2_diamond_qingyuan/, () => corner('羁绊', ORANGE)],
  [/^comN2_diamond_szjb/, () => thing(30, 30, ['clothes', 'pink'])],
  [
    /^comN2_diamon_gl/,
    () =>
      look(48, 48, (pen, w) => {
        frames.disc(
          pen,
          w / 2,
          w / 2,
          w / 2,
          glow(pen, w / 2, w / 2, w / 2, ['rgba(255,246,200,0.9)', 'rgba(255,226,150,0)']),
        );
      }),
  ],
  // `art/remote.ts` draws these two pictures at twice the size that is given here.
  [/^common_comm_rwjl/, () => lettering(347, 45, '奖励预览', { ...inks.title, size: 22 })],
  [
    /^common_comm_ren/,
    () =>
      look(120, 83, (pen) => {
        pen.translate(17, 0);
        return portrait(`${PORTRAIT_CARD}`, { hasSky: false })(pen, 86, 86);
      }),
  ],
];
