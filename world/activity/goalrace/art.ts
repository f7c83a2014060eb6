/*
 * Draws the pictures of the goal races: banners for single-server and cross-server races, podium
 * backgrounds and a ranking icon. The picture name selects the scope and the race kind, and
 * `kindOf` supplies the title and hero.
 */
import { write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { type Family, inks, type Look, look, thing } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { card } from '../../content/cast';
import { kindOf } from './kinds';

/** Banner above the goals. Its right end stays empty, because the ranking button is there. */
const banner = (title: string, hero: number, width: number, height: number): Look =>
  look(width, height, async (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 12);
    pen.clip();
    landscape(pen, w, h * 1.4, title);
    halo(pen, w - 210, h / 2, h * 0.7);
    await paintFigure(pen, card(hero).figure, w - 210, h + 44, h / 148);
    write(pen, title, w * 0.32, h * 0.44, w * 0.54, { ...inks.fire, size: 60 });
    write(pen, '目标达成领好礼，冲上榜首赢大奖', w * 0.32, h * 0.8, w * 0.56, { ...inks.title, size: 24 });
  });
/** Background of the ranking, with a podium for the first three. */
const podium = (width: number, height: number): Look =>
  look(width, height, (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(0, 0, w, h, 12);
    pen.clip();
    landscape(pen, w, h * 1.2, 'city');
    // The horizontal positions are fractions of a 700 wide design, so they also fit the 688 wide
    // picture. Rank 1 stands 10 higher than the others.
    for (const [x, y, rank] of [
      [150 / 700, h - 62, 2],
      [548 / 700, h - 62, 3],
      [355 / 700, h - 72, 1],
    ]) {
      halo(pen, x * w, y - 60, 110);
      // The entries are not in order of rank, so the colour is looked up by rank, not by position.
      pen.fillStyle = ['#f2c14e', '#c9d3e0', '#d08a52'][rank - 1];
      pen.beginPath();
      // The block is as high as the whole picture and runs past its lower edge, so only its upper
      // corners look round.
      pen.roundRect(x * w - 90, y, 180, h, 10);
      pen.fill();
      pen.fillStyle = 'rgba(20,12,40,0.55)';
      pen.fillRect(x * w - 90, y + 14, 180, h);
    }
  });

export const pictures: readonly Family[] = [
  [
    /^quanminzhaomu\/(race|cross)(\d+)$/,
    (_, scope, kind) => {
      // The pattern captures text: `kindOf` needs a number, while the size check below compares
      // the text itself.
      const { name, hero } = kindOf(Number(kind));
      // The banner of the spending race is larger.
      const [width, height] = scope === 'race' && kind === '16' ? [720, 201] : [690, 168];
      return banner(`${scope === 'race' ? '全民' : '跨服'}${name}`, hero, width, height);
    },
  ],
  [/^quanminzhaomu\/banner$/, () => podium(688, 300)],
  [/^quanminzhaomu\/Extrabanner$/, () => podium(700, 270)],
];
export const art: readonly Family[] = [[/^qmzm_rank/, () => thing(78, 78, ['podium', 'gold'])]];
