import { attributes } from '../../../content/curve';
import { good, type Hue, registerGoods } from '../../../content/goods';
import { Owner, ownItem, spiritEquipment } from '../../../content/ids';
import { pick, pseudoRandom } from '../../../content/pseudoRandom';
import { valuesOf } from '../../../hero/attributes/tables';

/*
 * Spirit equipment: each family has four kinds of pieces, and each kind exists in five qualities. There is a suit for
 * each family and quality. It is complete if the spirit wears all four kinds in this quality or a better one.
 */

export const QUALITIES = [3, 4, 5, 6, 7] as const;
/** The families, each with its name and colour. Their numbers are 1-based. */
export const families: readonly (readonly [name: string, hue: Hue])[] = [
  ['晨露', 'teal'],
  ['曦光', 'gold'],
  ['月影', 'purple'],
];
/** Keys of attributes, such as "atk". */
type Keys = Parameters<typeof attributes>[1][];
/** The kinds of pieces, each with its name, symbol and attributes. Their numbers are 1-based. */
const kinds: readonly (readonly [name: string, sign: string, keys: Keys])[] = [
  ['灵佩', 'gem-pendant', ['atk', 'hp']],
  ['灵环', 'ring', ['hp', 'pdef']],
  ['灵铃', 'ringing-bell', ['atk', 'mdef']],
  ['灵羽', 'feather', ['pdef', 'mdef']],
];
export const KIND_COUNT = kinds.length;
/** Power that a fully upgraded piece adds to the spirit, for each of the `QUALITIES`. */
const POWER = [160, 260, 400, 580, 800];
/** Lowest value of an attribute, relative to the highest one. */
const MIN_SHARE = 0.3;

export interface Piece {
  item: number;
  family: number;
  kind: number;
  quality: number;
  /** For each attribute, its lowest and highest value. */
  values: readonly { key: Keys[number]; min: number; max: number }[];
}
export const pieces: readonly Piece[] = families.flatMap((_, f) =>
  kinds.flatMap(([, , keys], k) =>
    QUALITIES.map((quality, q) => ({
      item: spiritEquipment(100 * (f + 1) + 10 * (k + 1) + quality),
      family: f + 1,
      kind: k + 1,
      quality,
      values: keys.map((key) => {
        const [[, max]] = valuesOf(attributes(POWER[q] / keys.length, key));
        return { key, min: Math.round(MIN_SHARE * max), max };
      }),
    })),
  ),
);
const piecesByItem = new Map(pieces.map((piece) => [piece.item, piece]));
export const findPiece = (item: number): Piece | undefined => piecesByItem.get(item);

/** An item that contains a random piece. */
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
      // The tips of the pieces name their sources: the idle income and the diamond shop (`items/stores/sources.ts`).
      row: { $_type: kind, $_desc_output: '1|20' },
    };
  }),
);

/** Chance that a chest contains a piece of at most this quality, for each of the `QUALITIES`. */
const QUALITY_CHANCES = [0.45, 0.8, 0.95, 0.992, 1];
/** Returns the random piece that a chest contains. */
export function randomPiece(random: () => number): number {
  const luck = random();
  const quality = QUALITIES[QUALITY_CHANCES.findIndex((chance) => luck < chance)] ?? QUALITIES[0];
  const candidates = pieces.filter((piece) => piece.quality === quality);
  return pick(candidates, random()).item;
}
/**
 * Returns the attribute values of a new piece. They are random, but always the same for a `seed`, and lie in the lowest
 * quarter of the possible range. A higher `minProgress` raises them: with 1, all values are the highest.
 */
export const initialValues = ({ values }: Piece, seed: number, minProgress = 0): number[] =>
  values.map(({ min, max }, i) => Math.round(min + (max - min) * Math.max(minProgress, 0.25 * pseudoRandom(seed, i))));
