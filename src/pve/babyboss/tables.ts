import { type Column, column, ints, picture, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, markup, row, rows, text } from '../../framework/layout';

/** Buffs that weaken the team if the player has less power than recommended. */
export interface Weakening {
  /** Upper limit of the missing power, in percent of the recommended power. */
  readonly gap: number;
  readonly buffs: readonly number[];
}
/** In the table, each entry consists of the gap and the ids of the buffs: 20,2200001|50,2200002,2200003 */
const weakenings: Column<readonly Weakening[]> = column((t) =>
  t
    .split('|')
    .filter(Boolean)
    .map((group) => group.split(',').map(Number))
    .map(([gap, ...buffs]) => ({ gap, buffs })),
);

/**
 * Columns that the levels of both ladders have. A ladder is a row of bosses whom the player beats one after the other.
 * Each boss is a level. Several levels form a group.
 */
const level = {
  /** Cards of the boss and his guards. */
  $_bossList: ints,
  $_reward: gains,
  /** Effect around each reward, empty if there is none. */
  $_rewardEff: texts,
  /** Number of the level within its group. */
  lv: i8,
  /** Text in the speech bubble of the boss. */
  $_bubble: markup,
  $_sceneId: i32,
  /** Icon of the boss. For the ladder for new roles, the home screen shows the icon of the next boss. */
  $_topIcon: picture,
  /** Recommended power. */
  $_battlepower: i32,
  /** The first entry whose `gap` is at least the missing power applies. */
  $_deBuffZu: weakenings,
  $_titleSource: picture,
};
/** A level of the recurring ladder. */
export class BabyBossCVO extends row({
  $_group: i16,
  id: i16,
  $_timeType: i16,
  $_startTime: text,
  $_endTime: text,
  $_roundDays: i16,
  $_roundGroup: i16,
  ...level,
}) {}
/** A level of the ladder for new roles. */
export class BabyBossCreateCVO extends row({ $_group: i16, id: i16, $_duration: i32, ...level }) {}
export type Level = Pick<BabyBossCVO, '$_group' | 'id' | keyof typeof level>;

/** Id of the row in the constants table that contains `$_endTimeLimit`. */
const END_TIME_LIMIT = 2;

export class BabyBossCVODic {
  /** Levels of the recurring ladder. */
  private ladder: readonly BabyBossCVO[] = [];
  /** Levels of the ladder for new roles. */
  private newRoles: readonly BabyBossCreateCVO[] = [];
  /** The player cannot start a fight if the ladder ends in fewer seconds than this. */
  $_endTimeLimit = 0;

  f_parse(b: ByteArrayExtend_T): void {
    this.ladder = list(rows(BabyBossCVO)).read(b);
    const constants = list(rows(WideLabelCVO)).read(b);
    this.$_endTimeLimit = constants.find(({ id }) => id === END_TIME_LIMIT)?.f_getNumber() ?? 0;
    this.newRoles = list(rows(BabyBossCreateCVO)).read(b);
  }

  f_getCVO(id: number): BabyBossCVO | undefined {
    return this.ladder.find((row) => row.id === id);
  }
  f_getCreateCVO(id: number): BabyBossCreateCVO | undefined {
    return this.newRoles.find((row) => row.id === id);
  }
  f_getGroupData(group: number): BabyBossCVO[] {
    return this.ladder.filter((row) => row.$_group === group);
  }
  f_getCreateGroupData(group: number): BabyBossCreateCVO[] {
    return this.newRoles.filter((row) => row.$_group === group);
  }
  /** Returns whether this is the last level of the last group. */
  f_isEndGroup(id: number): boolean {
    return isLastLevel(this.ladder, id);
  }
  f_isEndCreateGroup(id: number): boolean {
    return isLastLevel(this.newRoles, id);
  }
}
function isLastLevel(levels: readonly Level[], id: number): boolean {
  const lastGroup = Math.max(...levels.map(({ $_group }) => $_group));
  return levels.findLast(({ $_group }) => $_group === lastGroup)?.id === id;
}
