import { places } from '../scene/buildings/places';
import { write } from './canvas';
import { paintFigure } from './figures';
import { meanings, PIECES } from './hints';
import { type Draw, draw, type Look, look, thing } from './looks';
import { lookOf } from './pictures';
import { piece, shapes } from './pieces';

// Draws an overview of the objects that the sample world can draw, with words below each object. A picture shows an
// object if its name contains one of these words and no other pattern matches the name first. To see the overview, run
// `npm run gallery` and open the page "words".

const WIDTH = 1400;
/** Width for each object. */
const COLUMN = 140;
const ROW_HEIGHT = 166;
/** Names of the maps by their numbers. */
const MAPS = ['', 'city', 'field', 'guild'];

interface Entry {
  word: string;
  look: Look;
}
const figureEntry = (name: string, scale = 0.62): Entry => ({
  word: name,
  look: look(COLUMN, 120, (pen, w, h) => paintFigure(pen, name, w / 2, h - 4, scale)),
});
const numberedFigures = (name: string, count: number) =>
  Array.from({ length: count }, (_, i) => figureEntry(`${name}-${i + 1}`));
/** Returns the words in a regular expression, separated by spaces. */
const wordsIn = (names: string) => names.replace(/\\[wd][+*]?|[\^$()?:!.*+\\]|\[.*?\]/g, '').replaceAll('|', ' ');

function entries(): Entry[] {
  const wordsOfPiece = Object.fromEntries(Object.entries(PIECES).map(([names, [piece]]) => [piece, wordsIn(names)]));
  return [
    ...Object.keys(shapes).map((name) => ({
      word: wordsOfPiece[name] ?? name,
      look: piece(name as keyof typeof shapes, 110),
    })),
    ...numberedFigures('pet', 12),
    ...numberedFigures('spirit', 6),
    ...numberedFigures('guard-maidun', 6),
    ...Object.entries(places).flatMap(([map, list]) =>
      list.map(({ id }) => {
        const picture = `map_pic_${Number(map) * 100 + id}`;
        return { word: `${MAPS[Number(map)]} ${picture}`, look: lookOf(`${picture}_png`) };
      }),
    ),
    ...meanings.map(([part, ...icon]) => ({ word: wordsIn(part.source), look: thing(64, 64, icon) })),
  ];
}

/** Draws the objects in rows, each above its words. */
export const catalogue: Draw = async (pen, w) => {
  const perRow = Math.floor(w / COLUMN);
  for (const [i, { word, look }] of entries().entries()) {
    const picture = await draw(look);
    const scale = Math.min(1, (COLUMN - 14) / look.width, 122 / look.height);
    const [x, y] = [((i % perRow) + 0.5) * COLUMN, Math.floor(i / perRow) * ROW_HEIGHT];
    const [width, height] = [look.width * scale, look.height * scale];
    pen.drawImage(picture, x - width / 2, y + 130 - height, width, height);
    write(pen, word, x, y + 146, COLUMN - 8, { size: 15, fill: ['#ffffff'] });
  }
};
export const cataloguePicture = (): Look => look(WIDTH, Math.ceil(entries().length / 10) * ROW_HEIGHT, catalogue);
