import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';
import { needsOf } from './team';

export class RewardTaskCVO extends row({
  id: i32,
  $_name: text,
  $_content: text,
  /** Duration in seconds, without a privilege. */
  $_time: i32,
  /** 1 to 6. A refresh asks for confirmation if it would remove a task with more than 3 stars. */
  $_star: i8,
  $_quality: i8,
  /** Requirements. See `needsOf` for the format. */
  $_condition: column(needsOf),
  /** Number of the player's own heroes. */
  $_count: i8,
  /** Number of lent heroes, for team tasks. */
  $_helpCount: i8,
  $_type: i8,
  $_award: gains,
  /** Cost in bounty coins. */
  $_consume: i32,
  /** Price for finishing the task immediately after its start. Without a price, it cannot be finished early. */
  $_quickConsume: gain,
}) {}

export class RewardTaskDictCVO extends row({ $_data: byKey(RewardTaskCVO, (r) => r.id) }) {
  /** Number of bounty coins at which the bars are full. */
  readonly $_maxCoin = 22_000;

  get $_idList(): readonly number[] {
    return this.$_data.f_values.map(({ id }) => id);
  }
  f_getCVO(id: number): RewardTaskCVO | undefined {
    return this.$_data.f_get(id);
  }
}

const numbers = column((t) => CVOUtil.f_toIntArr(t, ','));
export class RewardTaskLevelCVO extends row({
  $_level: i32,
  // Tasks that are required for this level: quality and number, for each board
  $_personValue: numbers,
  $_teamValue: numbers,
  /** Qualities of the offered tasks. */
  $_qualityList: numbers,
}) {}

export class RewardTaskLevelDictCVO extends row({ $_data: byKey(RewardTaskLevelCVO, (r) => r.$_level) }) {
  f_getCVO(level: number): RewardTaskLevelCVO | undefined {
    return this.$_data.f_get(level);
  }
}
