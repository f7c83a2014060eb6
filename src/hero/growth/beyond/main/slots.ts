import { HeroSantaConst } from '../HeroSantaConst';
import type { Place } from '../places';

const { $_VIEW_TYPE_1, $_VIEW_TYPE_2 } = HeroSantaConst;
/** What the screen shows one at a time: the hero with his stars, his weapon, his star map. */
export const PARTS = [HeroSantaConst.$_VIEW_TYPE_0, $_VIEW_TYPE_1, $_VIEW_TYPE_2] as const;
/** In the same order. */
export const PART_NAMES = ['beyondStars', 'beyondWeapon', 'beyondMap'] as const;

/** Where a part stands while another one is chosen: 0 in the middle, 1 to its right, 2 to its left. */
export const f_getShowIndex = (part: number, current: number): number => (part - current + PARTS.length) % PARTS.length;
export const partAt = (slot: number, current: number): number => (current + slot) % PARTS.length;

const SLOTS: readonly (Place & { scale: number })[] = [
  { x: 360, y: 720, scale: 1 },
  { x: 550, y: 595, scale: 0.5 },
  { x: 170, y: 595, scale: 0.5 },
];
/** Figures are drawn for battles. */
const ENLARGED = 1.5;

/** The place of a part's figure; that of the star map has its middle there. */
export function f_getDisplayInfo(slot: number, part: number): { x: number; y: number; scaleX: number; scaleY: number } {
  const { x, y, scale } = SLOTS[slot];
  const at = (top: number, size: number) => ({ x, y: top, scaleX: size, scaleY: size });
  if (part === $_VIEW_TYPE_2) return slot ? at(y - 55, 0.2) : at(440, 1);
  if (part === $_VIEW_TYPE_1) return slot ? at(575, 1.1 * scale) : at(650, ENLARGED);
  return at(y, ENLARGED * scale);
}

/** The small signs below the title: the chosen one in the middle. */
export const f_getIconPos = (slot: number): Place => ({ x: 343 + [0, 50, -50][slot], y: 798 });
