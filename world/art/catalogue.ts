import { places } from '../scene/buildings/places';
import { write } from './canvas';
import { paintFigure } from './figures';
import { meanings, PIECES } from './hints';
import { type Draw, draw, type Look, look, thing } from './looks';
import { lookOf } from './pictures';
import { piece, shapes } from './pieces';

// Picture of everything that a picture name can refer to by a word. Run `npm run gallery` and open the page "words".

const WIDTH = 1400;
const ROOM = 140;
const BUILDERS = ['', 'city', 'field', 'guild'];

interface Entry {
  word: string;
  look: Look;
}
const someone = (name: string, s = 0.62): Entry => ({
  word: name,
  look: look(ROOM, 120, (pen, w, h) => paintFigure(pen, name, w / 2, h - 4, s)),
});
const numbered = (name: string, count: number) => Array.from({ length: count }, (_, i) => someone(`${name}-${i + 1}`));
const plainWords = (names: string) => names.replace(/\\[wd][+*]?|[\^$()?:!.*+\\]|\[.*?\]/g, '').replaceAll('|', ' ');

function entries(): Entry[] {
  const wordsOf = Object.fromEntries(Object.entries(PIECES).map(([names, [word]]) => [word, plainWords(names)]));
  return [
    ...Object.keys(shapes).map((word) => ({
      word: wordsOf[word] ?? word,
      look: piece(word as keyof typeof shapes, 110),
    })),
    ...numbered('pet', 12),
    ...numbered('spirit', 6),
    ...numbered('guard-maidun', 6),
    ...Object.entries(places).flatMap(([map, list]) =>
      list.map(({ id }) => {
        const art = Number(map) * 100 + id;
        return { word: `${BUILDERS[Number(map)]} map_pic_${art}`, look: lookOf(`map_pic_${art}_png`) };
      }),
    ),
    ...meanings.map(([part, ...what]) => ({ word: plainWords(part.source), look: thing(64, 64, what) })),
  ];
}

/** Draws each object above the words for it. */
export const catalogue: Draw = async (pen, w) => {
  const perRow = Math.floor(w / ROOM);
  for (const [i, { word, look }] of entries().entries()) {
    const picture = await draw(look);
    const scale = Math.min(1, (ROOM - 14) / look.width, 122 / look.height);
    const [x, y] = [((i % perRow) + 0.5) * ROOM, Math.floor(i / perRow) * 166];
    const [wide, high] = [look.width * scale, look.height * scale];
    pen.drawImage(picture, x - wide / 2, y + 130 - high, wide, high);
    write(pen, word, x, y + 146, ROOM - 8, { size: 15, fill: ['#ffffff'] });
  }
};
export const cataloguePicture = (): Look => look(WIDTH, Math.ceil(entries().length / 10) * 166, catalogue);
