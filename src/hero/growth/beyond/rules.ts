import { GameManager } from '../../../core/GameManager';
import type { HeroSantaUnlockCVO } from './tables';

// Functions that stars unlock. A star is given by its number, so a hero with star 12 has 12 stars. Such a hero has
// everything from the rows of the stars 1 to 12.

const unlocks = (): HeroSantaUnlockCVO[] => [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()];
const rowsUpTo = (star: number) => unlocks().filter((row) => row.$_star <= star);

/** Returns how many holes of the skill wheel a hero with this star has. */
export const skillHolesAt = (star: number): number => Math.max(0, ...rowsUpTo(star).map((row) => row.$_skillCount));
/** Returns the star that unlocks a hole of the skill wheel, 0 if none does. */
export const starOfSkillHole = (hole: number): number => unlocks().find((row) => row.$_skillCount >= hole)?.$_star ?? 0;

/** Returns how many holes of the star map a hero with this star can open. */
export const mapHolesAt = (star: number): number => Math.max(0, ...rowsUpTo(star).map((row) => row.$_holeCount));
/** Returns the star that unlocks a hole of the star map, 0 if none does. */
export const starOfMapHole = (hole: number): number => unlocks().find((row) => row.$_holeCount >= hole)?.$_star ?? 0;

/** Returns the star that unlocks a feature (`HeroSantaConst.$_SYS_TYPE_…`), or infinity if none does. */
export const starOfSystem = (type: number): number =>
  GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(type)?.$_star ?? Number.POSITIVE_INFINITY;
