import { CELLS } from '../../../../src/pve/adventure/MaoXianConst';
import { glow, plate, shade, style } from '../../../art/canvas';
import { type Draw, type Family, inks, lettering, look } from '../../../art/looks';
import { piece } from '../../../art/pieces';
import { drawThing, type Thing } from '../../../art/things';

const CARD = { width: 126, height: 146 };
/** The pictures on the cards have different shapes, so that they can be told apart without colours. */
const PICTURES: readonly Thing[] = [
  ['crown', 'gold'],
  ['cut-diamond', 'blue'],
  ['treasure-map', 'brown'],
  ['magic-lamp', 'orange'],
  ['round-bottom-flask', 'green'],
  ['feather', 'teal'],
  ['compass', 'silver'],
  ['heart-necklace', 'red'],
  ['mushroom', 'pink'],
  ['owl', 'purple'],
];
if (PICTURES.length !== CELLS / 2) throw new Error('The list of pictures must contain one for each pair of cards');

const face =
  (what: Thing): Draw =>
  async (pen, w, h) => {
    await piece('cardface', w, h).draw(pen, w, h);
    pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.5, ['rgba(255,255,255,0.9)', 'rgba(255,240,200,0)']);
    pen.fillRect(0, 0, w, h);
    drawThing(pen, what, w / 2, h / 2, w * 0.66);
  };
/** Background of the two digits of the remaining time. */
const clock: Draw = (pen, w, h) => {
  plate(pen, 2, 2, w - 4, h - 4, { radius: 26, fill: ['#3a2f7c', '#1d1748'], rim: style.gold, width: 5, shine: 0.2 });
  pen.fillStyle = shade(pen, 0, h, ['rgba(255,255,255,0.12)', 'rgba(255,255,255,0)']);
  pen.fillRect(16, 12, w - 32, h / 2 - 12);
};

const notice: Draw = (pen, w, h) =>
  plate(pen, 2, 2, w - 4, h - 4, { radius: 18, fill: ['#b5622a', '#7a3512'], rim: style.gold, width: 4, shine: 0.25 });

export const art: readonly Family[] = [
  [/^mxwf_card_back/, () => piece('cardback', CARD.width, CARD.height)],
  [
    /^mxwf_card_(\d+)_png/,
    (_, kind) => look(CARD.width, CARD.height, face(PICTURES[(Number(kind) + PICTURES.length - 1) % PICTURES.length])),
  ],
  [/^mxwf_clock/, () => look(140, 84, clock)],
  [/^mxwf_memory/, () => look(660, 64, notice)],
  [/^mxwf_jian_png/, () => lettering(30, 37, '-', { ...inks.fire, size: 44 })],
];
