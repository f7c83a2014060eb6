import { i8, i16, i32, list, map, row } from '../../../framework/layout';

/** The first three books go to these holes of the skill wheel. */
const FIRST_HOLES = [1, 2, 3];

/** Record of a hero that has entered the growth beyond ten stars. */
export class HeroSantaInfoData extends row({
  /** Id of the hero, not of its card. */
  $_heroId: i32,
  $_weaponLv: i32,
  /** Hole of the skill wheel that the player has chosen ("locked") for the next book. 0 for none. */
  $_lockSkillHole: i32,
  /** Opened holes of the star map. */
  $_unlockHole: list(i8, i16),
  /** Skill books by hole of the skill wheel. */
  $_skillList: map(i8, i32),
  /** Stones by hole of the star map. */
  $_starMap: map(i8, i32),
}) {
  /** Hole of the skill wheel that receives the next book, 0 if the server chooses it at random. */
  get f_lockSkillHole(): number {
    return this.$_lockSkillHole || (FIRST_HOLES.find((hole) => !this.$_skillList.has(hole)) ?? 0);
  }
}
