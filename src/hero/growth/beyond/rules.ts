import { GameManager } from '../../../core/GameManager';
import type { HeroSantaUnlockCVO } from './tables';

// Limits that depend on the number of a hero's stars (`star`). With 12 stars, a hero has everything that the rows for 1
// to 12 stars unlock.

const unlocks = (): HeroSantaUnlockCVO[] => [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()];
const rowsUpTo = (star: number) => unlocks().filter((row) => row.$_star <= star);

/** Returns how many holes of the skill wheel a hero with this number of stars has. */
export const skillHolesAt = (star: number): number => Math.max(0, ...rowsUpTo(star).map((row) => row.$_skillCount));
/** Returns how many stars a hero needs for a hole of the skill wheel, 0 if the hole does not exist. */
export const starOfSkillHole = (hole: number): number => unlocks().find((row) => row.$_skillCount >= hole)?.$_star ?? 0;

/** Returns how many holes of the star map a hero with this number of stars can open. */
export const mapHolesAt = (star: number): number => Math.max(0, ...rowsUpTo(star).map((row) => row.$_holeCount));
/** Returns how many stars a hero needs for a hole of the star map, 0 if the hole does not exist. */
export const starOfMapHole = (hole: number): number => unlocks().find((row) => row.$_holeCount >= hole)?.$_star ?? 0;

/**
 * Returns how many stars a hero needs for a feature (`HeroSantaConst.$_SYS_TYPE_…`), infinity if no star unlocks it.
 */
export const starOfSystem = (type: number): number =>
  GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(type)?.$_star ?? Number.POSITIVE_INFINITY;
