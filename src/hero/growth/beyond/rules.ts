import { GameManager } from '../../../core/GameManager';
import type { HeroSantaUnlockCVO } from './tables';

// Unlocks by star. A value applies from the star of its row on, until a later row has a higher one.

const unlocks = (): HeroSantaUnlockCVO[] => [...GameManager.cvo.f_getSanTaUnlock().f_getAllInfo().values()];
const until = (star: number) => unlocks().filter((row) => row.$_star <= star);

/** Number of unlocked holes in the skill wheel. */
export const skillHolesAt = (star: number): number => Math.max(0, ...until(star).map((row) => row.$_skillCount));
export const starOfSkillHole = (hole: number): number => unlocks().find((row) => row.$_skillCount >= hole)?.$_star ?? 0;

/** Number of unlocked holes in the star map. */
export const mapHolesAt = (star: number): number => Math.max(0, ...until(star).map((row) => row.$_holeCount));
export const starOfMapHole = (hole: number): number => unlocks().find((row) => row.$_holeCount >= hole)?.$_star ?? 0;

/** Star that unlocks a system (`$_SYS_TYPE_…`), infinity if none does. */
export const starOfSystem = (type: number): number =>
  GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(type)?.$_star ?? Number.POSITIVE_INFINITY;
