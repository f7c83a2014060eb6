/**
 * Costumes of the heroes. Each of the ten styles can be drawn for every hero: the portrait 10301 and the figure
 * guard-maidun-1 show hero 103 in the first style. A costume is an item that lets one hero wear one style.
 */

import { card, mainRoles } from './cast';
import { pseudoRandom } from './pseudoRandom';

/** Three shades of a colour. */
type Tones = readonly [light: string, middle: string, dark: string];

/**
 * The main role has a female and a male version of each costume. One item unlocks both. The id of the male version is
 * higher by this number.
 */
export const MALE_COSTUME_OFFSET = 50;

/** Decoration behind the shoulders: wings, banners and the like. */
export type Back = 'feathers' | 'dragon' | 'crystals' | 'butterfly' | 'stars' | 'banners' | 'fins' | 'tails' | 'wisps';
export type Crown = 'halo' | 'horns' | 'ice' | 'wreath' | 'hat' | 'kabuto' | 'coral' | 'ears' | 'hood' | 'cap';
export type Arms =
  'lance' | 'flame' | 'frost' | 'blossom' | 'comet' | 'naginata' | 'trident' | 'lantern' | 'scythe' | 'bow';

export interface Style {
  /** First part of the costume's name. The name of the hero follows. */
  name: string;
  /** Quality from 3 (blue) to 7 (gold). */
  grade: number;
  hair: string;
  cloth: string;
  /** Colours of hems, belt and shoulders. */
  trim: Tones;
  cloak: readonly [light: string, dark: string];
  /** Piece of clothing that covers the legs. */
  skirt: 'plates' | 'robe' | 'petals';
  back?: readonly [kind: Back, colors: Tones];
  crown: readonly [kind: Crown, colors: Tones];
  arms: readonly [kind: Arms, colors: Tones];
  /** Colour of the sparks and of the glow behind the figure. */
  light: string;
}

const GOLD: Tones = ['#fff3b8', '#f0b93a', '#94580f'];
const SILVER: Tones = ['#ffffff', '#bccbe6', '#586a94'];

export const styles: readonly Style[] = [
  {
    name: '圣翼',
    grade: 7,
    hair: '#f7e3a1',
    cloth: '#f6f2e6',
    trim: GOLD,
    cloak: ['#fffdf2', '#c9b27a'],
    skirt: 'plates',
    back: ['feathers', ['#ffffff', '#f4ecd2', '#d9b45c']],
    crown: ['halo', GOLD],
    arms: ['lance', GOLD],
    light: '#ffe58a',
  },
  {
    name: '龙焰',
    grade: 6,
    hair: '#3a0d12',
    cloth: '#7d1420',
    trim: GOLD,
    cloak: ['#e0401f', '#4a0a14'],
    skirt: 'plates',
    back: ['dragon', ['#ff9a4a', '#c42a1c', '#4f0a14']],
    crown: ['horns', ['#ffe0a8', '#b5652a', '#3c140a']],
    arms: ['flame', ['#fff1a0', '#ff8a2a', '#a81c10']],
    light: '#ff7a2e',
  },
  {
    name: '霜晶',
    grade: 6,
    hair: '#e6f4ff',
    cloth: '#2f6fb8',
    trim: SILVER,
    cloak: ['#dff6ff', '#4d8fd0'],
    skirt: 'robe',
    back: ['crystals', ['#f4feff', '#8fdcff', '#2d7fd0']],
    crown: ['ice', ['#ffffff', '#9fe4ff', '#3584cf']],
    arms: ['frost', ['#ffffff', '#8fe0ff', '#2a74c4']],
    light: '#9fe8ff',
  },
  {
    name: '花语',
    grade: 5,
    hair: '#f3a6c4',
    cloth: '#ffd3e2',
    trim: GOLD,
    cloak: ['#9fdc7c', '#2f7d4a'],
    skirt: 'petals',
    back: ['butterfly', ['#fff0b8', '#ff8fc0', '#a83f9a']],
    crown: ['wreath', ['#ffe3ee', '#ff6f9f', '#3f9a4a']],
    arms: ['blossom', ['#fff2c4', '#ff86b0', '#3f8f4a']],
    light: '#ffb3d4',
  },
  {
    name: '星夜',
    grade: 5,
    hair: '#8f7be0',
    cloth: '#2a2a78',
    trim: GOLD,
    cloak: ['#4b3fc0', '#12113f'],
    skirt: 'robe',
    back: ['stars', ['#fff6c0', '#ffd45a', '#8f74ff']],
    crown: ['hat', ['#5a4ee0', '#2b2590', '#12103f']],
    arms: ['comet', GOLD],
    light: '#b9a2ff',
  },
  {
    name: '赤武',
    grade: 5,
    hair: '#1c1620',
    cloth: '#b3202c',
    trim: GOLD,
    cloak: ['#2c2a38', '#0f0e18'],
    skirt: 'plates',
    back: ['banners', ['#ff5a4a', '#c01c2c', '#5c0a18']],
    crown: ['kabuto', ['#e0453f', '#8f1420', '#33070e']],
    arms: ['naginata', SILVER],
    light: '#ff6a5a',
  },
  {
    name: '沧海',
    grade: 5,
    hair: '#1f8f9a',
    cloth: '#147f8c',
    trim: ['#fff4e0', '#ffa98a', '#a8483f'],
    cloak: ['#5fe0d0', '#0c4a6a'],
    skirt: 'petals',
    back: ['fins', ['#c8fff0', '#3cc9c0', '#0f5f8f']],
    crown: ['coral', ['#ffd0c0', '#ff7a6a', '#a82f3f']],
    arms: ['trident', GOLD],
    light: '#7ff0e0',
  },
  {
    name: '九尾',
    grade: 6,
    hair: '#f7f2ea',
    cloth: '#f7f0e4',
    trim: ['#ffb0a0', '#d8303a', '#6f0c1c'],
    cloak: ['#e0363f', '#6f0f20'],
    skirt: 'robe',
    back: ['tails', ['#ffffff', '#ffb45a', '#e0662a']],
    crown: ['ears', ['#ffffff', '#ffb45a', '#d8303a']],
    arms: ['lantern', ['#fff0a0', '#ff5a3a', '#8f1420']],
    light: '#ffc36a',
  },
  {
    name: '幽影',
    grade: 6,
    hair: '#cfc4e8',
    cloth: '#2b2140',
    trim: SILVER,
    cloak: ['#4a3570', '#120c20'],
    skirt: 'robe',
    back: ['wisps', ['#e0b0ff', '#8a3fe0', '#2a0f5a']],
    crown: ['hood', ['#4a3a70', '#241a3c', '#0e0a1a']],
    arms: ['scythe', ['#f4e8ff', '#b58fff', '#4a1f9a']],
    light: '#b46aff',
  },
  {
    name: '游侠',
    grade: 4,
    hair: '#a8552a',
    cloth: '#3f7f3a',
    trim: ['#ffe2bd', '#b97a42', '#5c3416'],
    cloak: ['#7fbf4a', '#2a5a2c'],
    skirt: 'petals',
    crown: ['cap', ['#7fcf4a', '#3a8a34', '#1c4a20']],
    arms: ['bow', ['#ffe6b0', '#b9773a', '#5c3010']],
    light: '#c8f08a',
  },
];
/** `n` is 1-based. */
export const styleOf = (n: number): Style => styles[(n - 1) % styles.length];

/** A costume of a hero. The main role has a male and a female version. */
export interface Costume {
  id: number;
  /** Number of its style, 1-based. */
  n: number;
  /** Cards that can wear it. */
  cards: readonly number[];
  name: string;
  grade: number;
}
/** Costumes with the numbers of their styles. Those without a card belong to the main role. */
const lines: readonly (readonly [id: number, n: number, card?: number])[] = [
  [1, 10],
  [2, 5],
  [3, 8],
  [4, 1],
  [5, 6, 103],
  [6, 1, 103],
  [7, 7, 204],
  [8, 2, 304],
  [9, 9, 305],
  [10, 3, 106],
  [11, 4, 108],
  [12, 8, 207],
  [13, 5, 109],
  [14, 1, 111],
  [15, 9, 209],
  [16, 4, 211],
  [17, 2, 309],
  [18, 7, 311],
  [19, 3, 401],
  [20, 6, 402],
  [21, 1, 403],
];
/** Cards of the male main role, then those of the female one. */
const MAIN_ROLES_BY_SEX = [mainRoles.filter(({ sex }) => sex === 1), mainRoles.filter(({ sex }) => sex === 2)];
export const costumes: readonly Costume[] = lines.flatMap(([id, n, hero]) => {
  const { name, grade } = styleOf(n);
  if (hero) return { id, n, cards: [hero], name: `${name}·${card(hero).name}`, grade };
  return MAIN_ROLES_BY_SEX.map((roles, i) => ({
    id: i ? id : id + MALE_COSTUME_OFFSET,
    n,
    cards: roles.map((role) => role.id),
    name: `${name}·勇者`,
    grade,
  }));
});
/** Returns the id of the table row for a costume with this number of stars. */
export const costumeRow = ({ id }: Costume, star: number): number => 10 * id + star;
/**
 * Returns the costume of a simulated player's hero as id of its table row, or 0 for no costume. If there are costumes
 * for a hero, he wears one in about half of the cases.
 */
export function simulatedCostume(player: number, hero: number): number {
  const available = costumes.filter(({ cards }) => cards.includes(hero));
  const worn = available[Math.floor(2 * available.length * pseudoRandom(player, hero, 'costume'))];
  return worn ? costumeRow(worn, 1) : 0;
}
