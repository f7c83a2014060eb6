import { HeroSantaConst } from '../HeroSantaConst';
import type { Point } from '../points';

const { $_VIEW_TYPE_1, $_VIEW_TYPE_2 } = HeroSantaConst;
// The main screen has three sections: the hero with its stars, the weapon, and the star map. The current section is in
// the middle, the others are on its right and left. These places are the slots 0, 1 and 2.

export const SECTIONS = [HeroSantaConst.$_VIEW_TYPE_0, $_VIEW_TYPE_1, $_VIEW_TYPE_2] as const;
/** Keys of the section names, in the same order. */
export const SECTION_NAMES = ['beyondStars', 'beyondWeapon', 'beyondMap'] as const;

/** Returns the slot of a section. */
export const f_getShowIndex = (section: number, current: number): number =>
  (section - current + SECTIONS.length) % SECTIONS.length;
/** Returns the section in a slot. */
export const sectionAt = (slot: number, current: number): number => (current + slot) % SECTIONS.length;

const SLOTS: readonly (Point & { scale: number })[] = [
  { x: 360, y: 720, scale: 1 },
  { x: 550, y: 595, scale: 0.5 },
  { x: 170, y: 595, scale: 0.5 },
];

/**
 * Returns position and scale of the part that shows a section in this slot. The hero and the weapon are animated
 * figures. The star map is an image, and `x` and `y` are the centre of this image.
 */
export function f_getDisplayInfo(
  slot: number,
  section: number,
): { x: number; y: number; scaleX: number; scaleY: number } {
  const { x, y, scale } = SLOTS[slot];
  const at = (top: number, size: number) => ({ x, y: top, scaleX: size, scaleY: size });
  if (section === $_VIEW_TYPE_2) return slot ? at(y - 55, 0.2) : at(440, 1);
  if (section === $_VIEW_TYPE_1) return slot ? at(575, scale) : at(650, scale);
  return at(y, scale);
}

/** Returns the position of a section's small icon. These icons are in a row below the name of the current section. */
export const f_getIconPos = (slot: number): Point => ({ x: 343 + [0, 50, -50][slot], y: 798 });
