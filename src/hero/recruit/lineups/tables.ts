import { ints, ints2 } from '../../../core/config/columns';
import { type GainLossVO, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, list, row, rows } from '../../../framework/layout';

/** A recommended line-up. */
export class TuijianTeamCVO extends row({
  id: i16,
  /** Level of the line-up: 1 for beginners, 2 for advanced players, 3 for the best heroes. */
  $_type: i8,
  $_camp: i8,
  /** Card id of the hero who is shown as a large figure. `$_conds` has the ids of up to three others. */
  $_heroId: i32,
  $_conds: ints,
  // Rewards for having owned one, two, three and four of these heroes
  $_award1: gains,
  $_award2: gains,
  $_award3: gains,
  $_award4: gains,
  /** Combination skills, as pairs of card ids: the hero who has the skill, and his partner. */
  $_composeSkill: ints2,
}) {
  /** Rewards by the number of heroes that they require. If an entry is empty, there is no reward for this number. */
  get f_awardArr(): readonly (readonly GainLossVO[])[] {
    return [[], this.$_award1, this.$_award2, this.$_award3, this.$_award4];
  }
  get f_heroes(): number[] {
    return [this.$_heroId, ...this.$_conds];
  }
}

export class TuijianTeamDicCVO extends row({ $_rows: list(rows(TuijianTeamCVO)) }) {
  f_getAllInfo(): ReadonlyMap<number, TuijianTeamCVO> {
    return new Map(this.$_rows.map((team) => [team.id, team]));
  }
  f_getInfo(id: number): TuijianTeamCVO | undefined {
    return this.$_rows.findLast((team) => team.id === id);
  }
  f_getLevelArr(level: number): TuijianTeamCVO[] {
    return this.$_rows.filter((team) => team.$_type === level);
  }
  f_getCampArr(level: number, camp: number): TuijianTeamCVO[] {
    return this.f_getLevelArr(level).filter((team) => team.$_camp === camp);
  }
  f_getCampIdArr(level: number, camp: number): number[] {
    return this.f_getCampArr(level, camp).map((team) => team.id);
  }
}
