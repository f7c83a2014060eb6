import { petModel } from '../../content/ids';

/** Name and appearance of a pet. */
export interface PetLook {
  name: string;
  /** Quality from 2 (green) to 7 (gold). */
  grade: number;
  /** Name of the animal's picture. */
  animal: string;
  /** Colours that replace those of the original picture. */
  colors?: Readonly<Record<string, string>>;
  wings?: 'gold' | 'silver' | 'red' | 'teal' | 'purple';
  /** Colour of the glow around it. */
  aura?: string;
  /** Height in pixels. A hero is 180 pixels high. */
  height: number;
}

/** The pet that accompanies players who have not chosen one. */
export const defaultPet: PetLook = { name: '小鸡仔', grade: 2, animal: 'baby-chick', height: 70 };
export const DEFAULT_PET_CARD = 9001;

/** All other pets. The id of a pet is its position in this list, starting with 1. */
export const pets: readonly PetLook[] = [
  { name: '暖橘', grade: 3, animal: 'cat', height: 96 },
  { name: '松果', grade: 3, animal: 'chipmunk', height: 92 },
  {
    name: '夜铃',
    grade: 4,
    animal: 'owl',
    height: 100,
    aura: '#8e7bff',
    colors: { '#6d4534': '#4a3f9c', '#ffdea7': '#d9d2ff' },
  },
  {
    name: '青角',
    grade: 5,
    animal: 'deer',
    height: 128,
    aura: '#6ff0b0',
    colors: {
      '#7d4533': '#0f7f62',
      '#d3883e': '#2fb488',
      '#f3ad61': '#7be3bb',
      '#6d4534': '#ffd75e',
      '#ffdea7': '#eafff4',
    },
  },
  {
    name: '霜牙',
    grade: 5,
    animal: 'tiger',
    height: 112,
    aura: '#9fdcff',
    colors: { '#ff6723': '#a9c9ea', '#ff822d': '#e9f4ff', '#ffdea7': '#ffffff', '#212121': '#2f5b9c' },
  },
  {
    name: '流云',
    grade: 6,
    animal: 'horse',
    height: 146,
    aura: '#fff0b0',
    wings: 'gold',
    colors: { '#a56953': '#fffaf0', '#6d4534': '#e6d7c0', '#1c1c1c': '#e0a93a', '#e39d89': '#f3d9c9' },
  },
  { name: '琉璃', grade: 6, animal: 'peacock', height: 140, aura: '#5ff5d0' },
  { name: '烬羽', grade: 7, animal: 'phoenix-bird', height: 156, aura: '#ff8a3a' },
  {
    name: '鎏金',
    grade: 7,
    animal: 'dragon',
    height: 166,
    aura: '#ffd24a',
    wings: 'red',
    colors: { '#00d26a': '#ffc933', '#008463': '#c9781a', '#f70a8d': '#e8323c', '#fcd53f': '#fff3b0' },
  },
];

/** Finds a pet by the name of its figure, such as `pet-3`, or by its card id, such as `17003`. */
export function petOf(name: string): PetLook | undefined {
  if (name === `${DEFAULT_PET_CARD}` || name === 'pet-0') return defaultPet;
  const [, n] = /^pet-(\d+)$/.exec(name) ?? [];
  return pets[(n ? Number(n) : Number(name) - petModel(0)) - 1];
}
