import { i8, i16, i32, list, map, row } from '../../../framework/layout';

/** The first holes of the skill wheel are filled before the others. */
const FIRST_HOLES = [1, 2, 3];

/** How far a hero has come beyond ten stars. */
export class HeroSantaInfoData extends row({
  /** The hero himself, not his card. */
  $_heroId: i32,
  $_weaponLv: i32,
  /** The hole of the skill wheel that the player has locked, 0 for none. */
  $_lockSkillHole: i32,
  /** Holes of the star map. */
  $_unlockHole: list(i8, i16),
  /** The book in each hole of the skill wheel. */
  $_skillList: map(i8, i32),
  /** The stone in each hole of the star map. */
  $_starMap: map(i8, i32),
}) {
  /** Where the next book goes, 0 when chance decides. */
  get f_lockSkillHole(): number {
    return this.$_lockSkillHole || (FIRST_HOLES.find((hole) => !this.$_skillList.has(hole)) ?? 0);
  }
}
