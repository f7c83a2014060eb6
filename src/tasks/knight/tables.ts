import { byGroup, byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, mapped, row, text } from '../../framework/layout';
import { CLAIMED } from '../progress';

/** File name of a picture. The table omits its extension. */
const picture = mapped(
  text,
  (name) => `${name}_png`,
  (source) => source.replace(/_png$/, ''),
);

/** A round of knight tasks: its prize and its pictures. */
export class KnightActCVO extends row({
  $_round: i16,
  /** The first item is the prize, a hero. */
  $_gain: gains,
  $_timeType: i8,
  $_startTime: text,
  $_endTime: text,
  /** Picture of the activity icon. */
  $_iconRes: picture,
  /** Background picture in the fast mode (`GameConst.$_isMobilWeb`). Otherwise, the effect `$_backEff` is shown. */
  $_backRes: text,
  /** Picture of the hero. */
  $_kuangRes: picture,
  $_descRes: picture,
  $_backEff: text,
  /** Effect with the title of the round. */
  $_descEff: text,
}) {}

export class KnightActDicCVO extends row({ $_infos: byKey(KnightActCVO, (r) => r.$_round) }) {
  f_getInfo(round: number): KnightActCVO | undefined {
    return this.$_infos.f_get(round);
  }
  f_getAllInfo() {
    return this.$_infos;
  }
}

/** A task of a round. */
export class KnightActTaskCVO extends row({
  $_round: i16,
  /** Number of the task in its round, 1-based. */
  $_index: i8,
  $_enumId: i16,
  /** The target. An empty string means 0. */
  $_param: column(Number),
  $_award: gains,
  $_viewLink: i16,
}) {
  f_getParamDesc(): string {
    return `${this.$_param}`;
  }
  /** Returns true if the task is done, even if its reward has been claimed. */
  f_isDone(progress: number): boolean {
    return progress === CLAIMED || this.f_isClaimable(progress);
  }
  /** Returns true if the task is done and its reward has not been claimed. */
  f_isClaimable(progress: number): boolean {
    return progress !== CLAIMED && progress >= this.$_param;
  }
}

export class KnightActTaskDicCVO extends row({ $_rounds: byGroup(KnightActTaskCVO, (r) => r.$_round) }) {
  /** Returns the tasks of a round by their number. If two rows have the same number, the later one wins. */
  f_getRoundInfo(round: number): ReadonlyMap<number, KnightActTaskCVO> {
    return new Map(this.$_rounds.get(round)?.map((task) => [task.$_index, task]));
  }
  f_getInfo(round: number, index: number): KnightActTaskCVO | undefined {
    return this.$_rounds.get(round)?.findLast((task) => task.$_index === index);
  }
}
