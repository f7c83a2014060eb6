import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';
import { needsOf } from './team';

export class RewardTaskCVO extends row({
  id: i32,
  $_name: text,
  $_content: text,
  /** Seconds, without a privilege. */
  $_time: i32,
  /** 1 to 6; a refresh asks before it drops one of more than 3. */
  $_star: i8,
  $_quality: i8,
  /** What it asks for: see `needsOf`. */
  $_condition: column(needsOf),
  /** Places for own heroes. */
  $_count: i8,
  /** The same for a lent one, on the board of the team. */
  $_helpCount: i8,
  $_type: i8,
  $_award: gains,
  /** Bounty coins. */
  $_consume: i32,
  /** What the whole time costs; none cannot be hurried. */
  $_quickConsume: gain,
}) {}

export class RewardTaskDictCVO extends row({ $_data: byKey(RewardTaskCVO, (r) => r.id) }) {
  /** So many bounty coins the bars show as full. */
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
  // Of which quality how many tasks have to be done to reach the level, on each board
  $_personValue: numbers,
  $_teamValue: numbers,
  /** The qualities that are offered. */
  $_qualityList: numbers,
}) {}

export class RewardTaskLevelDictCVO extends row({ $_data: byKey(RewardTaskLevelCVO, (r) => r.$_level) }) {
  f_getCVO(level: number): RewardTaskLevelCVO | undefined {
    return this.$_data.f_get(level);
  }
}
