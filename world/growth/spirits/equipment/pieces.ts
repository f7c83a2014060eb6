import { attributes } from '../../../content/curve';
import { good, type Hue, registerGoods } from '../../../content/goods';
import { Owner, ownItem, spiritEquipment } from '../../../content/ids';
import { pseudoRandom } from '../../../content/pseudoRandom';
import { valuesOf } from '../../../hero/attributes/tables';

/*
 * Spirit equipment: each family has one piece of each kind in five qualities. Better pieces can also complete suits of
 * a lower quality.
 */

export const QUALITIES = [3, 4, 5, 6, 7] as const;
export const families: readonly (readonly [name: string, hue: Hue])[] = [
  ['晨露', 'teal'],
  ['曦光', 'gold'],
  ['月影', 'purple'],
];
type Keys = Parameters<typeof attributes>[1][];
/** The kinds of pieces. The first one has number 1. */
const kinds: readonly (readonly [name: string, sign: string, keys: Keys])[] = [
  ['灵佩', 'gem-pendant', ['atk', 'hp']],
  ['灵环', 'ring', ['hp', 'pdef']],
  ['灵铃', 'ringing-bell', ['atk', 'mdef']],
  ['灵羽', 'feather', ['pdef', 'mdef']],
];
export const KINDS = kinds.length;
/** Power that a fully upgraded piece adds to the spirit, by quality from blue on. */
const POWER = [160, 260, 400, 580, 800];
const MIN_PART = 0.3;

export interface Piece {
  item: number;
  family: number;
  kind: number;
  quality: number;
  /** For each attribute, its lowest and highest value. */
  values: readonly { key: Keys[number]; least: number; most: number }[];
}
export const pieces: readonly Piece[] = families.flatMap((_, f) =>
  kinds.flatMap(([, , keys], k) =>
    QUALITIES.map((quality, q) => ({
      item: spiritEquipment(100 * (f + 1) + 10 * (k + 1) + quality),
      family: f + 1,
      kind: k + 1,
      quality,
      values: keys.map((key) => {
        const [[, most]] = valuesOf(attributes(POWER[q] / keys.length, key));
        return { key, least: Math.round(MIN_PART * most), most };
      }),
    })),
  ),
);
const byItem = new Map(pieces.map((piece) => [piece.item, piece]));
export const findPiece = (item: number): Piece | undefined => byItem.get(item);

export const [CHEST] = registerGoods([
  {
    ...good(ownItem(Owner.SPIRITS, 2), '灵装匣', 60, 5, 'locked-chest', 'purple', '打开后获得一件灵装'),
    row: { $_usable: true, $_multiUseable: true },
  },
]);
registerGoods(
  pieces.map(({ item, family, kind, quality }) => {
    const [name, hue] = families[family - 1];
    const [kindName, sign] = kinds[kind - 1];
    const text = `精灵佩戴的${kindName}，集齐不同种类可激活套装`;
    return {
      ...good(item, `${name}${kindName}`, 0, quality, sign, hue, text),
      row: { $_type: kind, $_desc_output: '1|20' },
    };
  }),
);

const SHARES = [0.45, 0.8, 0.95, 0.992, 1];
/** Returns the random piece that a chest contains. */
export function randomPiece(random: () => number): number {
  const luck = random();
  const quality = QUALITIES[SHARES.findIndex((share) => luck < share)] ?? QUALITIES[0];
  const fitting = pieces.filter((piece) => piece.quality === quality);
  return fitting[Math.floor(random() * fitting.length)].item;
}
/** Returns the initial attribute values of a new piece. `minProgress` is the minimum progress from 0 to 1. */
export const initialValues = ({ values }: Piece, seed: number, minProgress = 0): number[] =>
  values.map(({ least, most }, i) =>
    Math.round(least + (most - least) * Math.max(minProgress, 0.25 * pseudoRandom(seed, i))),
  );
