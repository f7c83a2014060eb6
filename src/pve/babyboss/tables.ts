import { type Column, column, ints, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, markup, row, rows, text } from '../../framework/layout';

/** The name of a picture, with its ending. */
const picture: Column<string> = {
  ...column((name) => `${name}_png`),
  write: (b, name) => text.write(b, name.replace(/_png$/, '')),
};
export interface Weakening {
  /** How much power a player may lack for it, in percent. */
  readonly gap: number;
  readonly buffs: readonly number[];
}
/** 20,2200001|50,2200002,2200003 */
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
  /** The light around each of them; an empty name is none. */
  $_rewardEff: texts,
  /** Within its group. */
  lv: i8,
  /** What the boss says. */
  $_bubble: markup,
  $_sceneId: i32,
  /** The picture of the home icon while it is the next one. */
  $_topIcon: picture,
  $_battlepower: i32,
  /** What weakens those who lack power; the first that fits counts. */
  $_deBuffZu: weakenings,
  $_titleSource: picture,
};
/** A level of the ladder that comes again and again. */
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
/** A level of that of new roles. */
export class BabyBossCreateCVO extends row({ $_group: i16, id: i16, $_duration: i32, ...level }) {}
export type Level = Pick<BabyBossCVO, '$_group' | 'id' | keyof typeof level>;

const LEAST_TIME = 2;

export class BabyBossCVODic {
  private ladder: readonly BabyBossCVO[] = [];
  private newRoles: readonly BabyBossCreateCVO[] = [];
  /** Who has fewer seconds left can begin no fight. */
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
  /** The last level of the last group. */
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
