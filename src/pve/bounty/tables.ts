import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';
import { needsOf } from './team';

export class RewardTaskCVO extends row({
  id: i32,
  $_name: text,
  $_content: text,
  /** Duration in seconds. One of the privilege cards, which the player can buy, shortens it. */
  $_time: i32,
  /** Number of stars from 1 to 6. A task with more stars takes longer and brings more. */
  $_star: i8,
  $_quality: i8,
  /** Requirements for the heroes. See `needsOf` for the format. */
  $_condition: column(needsOf),
  /** Maximum number of the player's own heroes. */
  $_count: i8,
  /** Number of other players' heroes, for team tasks. */
  $_helpCount: i8,
  /** Board to which the task belongs. */
  $_type: i8,
  $_award: gains,
  /** Cost in bounty coins. */
  $_consume: i32,
  /**
   * Price for finishing the task at once. It falls with the remaining time. Without a price, the player cannot finish
   * the task early.
   */
  $_quickConsume: gain,
}) {}

export class RewardTaskDictCVO extends row({ $_data: byKey(RewardTaskCVO, (r) => r.id) }) {
  /** Number of bounty coins at which the progress bar on the board is full. */
  readonly $_maxCoin = 22_000;

  get $_idList(): readonly number[] {
    return this.$_data.f_values.map(({ id }) => id);
  }
  f_getCVO(id: number): RewardTaskCVO | undefined {
    return this.$_data.f_get(id);
  }
}

/** Integers separated by commas. */
const numbers = column((t) => CVOUtil.f_toIntArr(t, ','));
/** A bounty level. Higher levels offer better tasks. */
export class RewardTaskLevelCVO extends row({
  $_level: i32,
  // To reach this level, the player must finish tasks on both boards. Each of these two columns is for one board and
  // contains two numbers: the minimum quality of the tasks, and how many of them the player must finish.
  /** For the board with tasks that need only the player's own heroes. */
  $_personValue: numbers,
  /** For the team board. */
  $_teamValue: numbers,
  /** Qualities of the tasks that this level offers. */
  $_qualityList: numbers,
}) {}

export class RewardTaskLevelDictCVO extends row({ $_data: byKey(RewardTaskLevelCVO, (r) => r.$_level) }) {
  f_getCVO(level: number): RewardTaskLevelCVO | undefined {
    return this.$_data.f_get(level);
  }
}
