import { HeroSantaConst } from '../HeroSantaConst';
import type { Place } from '../places';

const { $_VIEW_TYPE_1, $_VIEW_TYPE_2 } = HeroSantaConst;
/** Parts of the main screen: the hero with its stars, the weapon and the star map. */
export const PARTS = [HeroSantaConst.$_VIEW_TYPE_0, $_VIEW_TYPE_1, $_VIEW_TYPE_2] as const;
/** Keys of the names, in the same order. */
export const PART_NAMES = ['beyondStars', 'beyondWeapon', 'beyondMap'] as const;

/** Returns the slot of a part: 0 in the middle, 1 on the right, 2 on the left. */
export const f_getShowIndex = (part: number, current: number): number => (part - current + PARTS.length) % PARTS.length;
export const partAt = (slot: number, current: number): number => (current + slot) % PARTS.length;

const SLOTS: readonly (Place & { scale: number })[] = [
  { x: 360, y: 720, scale: 1 },
  { x: 550, y: 595, scale: 0.5 },
  { x: 170, y: 595, scale: 0.5 },
];
/** Scale of figures in the middle. Their original size is that of battles. */
const ENLARGED = 1.5;

/** Returns position and scale of a part's figure. For the star map, the position is its centre. */
export function f_getDisplayInfo(slot: number, part: number): { x: number; y: number; scaleX: number; scaleY: number } {
  const { x, y, scale } = SLOTS[slot];
  const at = (top: number, size: number) => ({ x, y: top, scaleX: size, scaleY: size });
  if (part === $_VIEW_TYPE_2) return slot ? at(y - 55, 0.2) : at(440, 1);
  if (part === $_VIEW_TYPE_1) return slot ? at(575, 1.1 * scale) : at(650, ENLARGED);
  return at(y, ENLARGED * scale);
}

/** Returns the position of a part's icon below the title. The selected one is in the middle. */
export const f_getIconPos = (slot: number): Place => ({ x: 343 + [0, 50, -50][slot], y: 798 });
