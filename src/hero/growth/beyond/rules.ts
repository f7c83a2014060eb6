import { GameManager } from '../../../core/GameManager';
import type { HeroSantaUnlockCVO } from './tables';

// What a star opens. Rows say it from their star on, until another one says more.

const unlocks = (): HeroSantaUnlockCVO[] => [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()];
const until = (star: number) => unlocks().filter((row) => row.$_star <= star);

/** Holes of the skill wheel, from the first on. */
export const skillHolesAt = (star: number): number => Math.max(0, ...until(star).map((row) => row.$_skillCount));
export const starOfSkillHole = (hole: number): number => unlocks().find((row) => row.$_skillCount >= hole)?.$_star ?? 0;

/** Holes of the star map, from the first on. */
export const mapHolesAt = (star: number): number => Math.max(0, ...until(star).map((row) => row.$_holeCount));
export const starOfMapHole = (hole: number): number => unlocks().find((row) => row.$_holeCount >= hole)?.$_star ?? 0;

/** The star that opens a system, as `HeroSantaConst` numbers them; nobody reaches one that no star opens. */
export const starOfSystem = (type: number): number =>
  GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(type)?.$_star ?? Number.POSITIVE_INFINITY;
