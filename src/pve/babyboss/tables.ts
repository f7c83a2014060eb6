import { type Column, column, ints, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, markup, row, rows, text } from '../../framework/layout';

/** Name of an image. The table stores it without "_png". */
const picture: Column<string> = {
  ...column((name) => `${name}_png`),
  write: (b, name) => text.write(b, name.replace(/_png$/, '')),
};
export interface Weakening {
  /** Maximum missing power for these buffs, in percent of the recommended power. */
  readonly gap: number;
  readonly buffs: readonly number[];
}
/** Format: 20,2200001|50,2200002,2200003 */
const weakenings: Column<readonly Weakening[]> = column((t) =>
  t
    .split('|')
    .filter(Boolean)
    .map((group) => group.split(',').map(Number))
    .map(([gap, ...buffs]) => ({ gap, buffs })),
);

const level = {
  $_bossList: ints,
  $_reward: gains,
  /** Effect around each reward, empty if there is none. */
  $_rewardEff: texts,
  /** Number within the group. */
  lv: i8,
  /** Speech bubble of the boss. */
  $_bubble: markup,
  $_sceneId: i32,
  /** Image of the home icon while this level is the next one. */
  $_topIcon: picture,
  $_battlepower: i32,
  /** Buffs for players with too little power. The first matching entry counts. */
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

const LEAST_TIME = 2;

export class BabyBossCVODic {
  private ladder: readonly BabyBossCVO[] = [];
  private newRoles: readonly BabyBossCreateCVO[] = [];
  /** No fight can be started when fewer seconds than this are left. */
  $_endTimeLimit = 0;

  f_parse(b: ByteArrayExtend_T): void {
    this.ladder = list(rows(BabyBossCVO)).read(b);
    const constants = list(rows(WideLabelCVO)).read(b);
    this.$_endTimeLimit = constants.find(({ id }) => id === LEAST_TIME)?.f_getNumber() ?? 0;
    this.newRoles = list(rows(BabyBossCreateCVO)).read(b);
  }

  f_getCVO(id: number): BabyBossCVO | undefined {
    return this.ladder.find((one) => one.id === id);
  }
  f_getCreateCVO(id: number): BabyBossCreateCVO | undefined {
    return this.newRoles.find((one) => one.id === id);
  }
  f_getGroupData(group: number): BabyBossCVO[] {
    return this.ladder.filter((one) => one.$_group === group);
  }
  f_getCreateGroupData(group: number): BabyBossCreateCVO[] {
    return this.newRoles.filter((one) => one.$_group === group);
  }
  /** Returns whether this is the last level of the last group. */
  f_isEndGroup(id: number): boolean {
    return isEnd(this.ladder, id);
  }
  f_isEndCreateGroup(id: number): boolean {
    return isEnd(this.newRoles, id);
  }
}
function isEnd(all: readonly Level[], id: number): boolean {
  const last = Math.max(...all.map(({ $_group }) => $_group));
  return all.findLast(({ $_group }) => $_group === last)?.id === id;
}
