import { byKey, byPair, column } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { RankConst } from './RankConst';

/** A ranking. */
export class RankTypeCVO extends row({
  $_type: i8,
  /** Note for editors of the table. The client does not show it. */
  $_name: text,
  /** Title picture in the list of all rankings. */
  $_source1: text,
  /** Title picture of the screen with the rewards of this ranking. */
  $_source2: text,
  /** Title picture of the screen with the players of this ranking. */
  $_source3: text,
  /** Text for a player's value. It contains {0} in place of the number. */
  $_basis: text,
  /** Not used by the client. */
  $_allLimitLv: i16,
  /** Role level at which the ranking opens. */
  $_limitLv: i16,
  $_title: text,
  /** Background picture in the list of rankings. */
  $_back: text,
}) {
  /**
   * Returns the text for a player's value. In the campaign ranking this is a checkpoint, which is shown by its name.
   */
  valueText(value: number): string {
    const isCheckpoint = this.$_type === RankConst.$_RANK_TYPE_JUQING;
    const name = isCheckpoint ? GameManager.cvo.f_getCheckPoint().f_getCVO(value)?.$_name : undefined;
    return this.stageText(name ?? value);
  }
  /**
   * Returns `$_basis` with `value` in place of {0}. The list of a ranking's rewards uses this method for the value that
   * a reward requires. So this list shows a checkpoint by its number, not by its name.
   */
  stageText(value: number | string): string {
    return this.$_basis.replace('{0}', () => `${value}`);
  }
}
export class RankTypeDicCVO extends row({ $_rows: byKey(RankTypeCVO, (r) => r.$_type) }) {
  f_getInfo(type: number): RankTypeCVO | undefined {
    return this.$_rows.f_get(type);
  }
}

/** An item in a reward. */
interface ItemConfig {
  $_type: string;
  id: number;
  $_count: number;
}
/** Rewards, each as kind, item and count: item,40000021,5|gold,90000001,50 */
const awards = column(
  (text): ItemConfig[] =>
    text
      .split('|')
      .filter(Boolean)
      .map((entry) => {
        const [$_type, id, count] = entry.split(',');
        return { $_type, id: Number(id), $_count: Number(count), toString: () => entry };
      }),
  (text) => (/^(\w+,\d+,\d+(\||$))*$/.test(text) ? undefined : `"${text}" is no list of "kind,item,count"`),
);

/** A stage of a ranking: players whose value is at least `$_rank_cond` can claim the reward. */
export class RankStageAwardCVO extends row({ $_type: i8, $_rank_cond: i32, $_award: awards }) {}
export class RankStageAwardDicCVO extends row({
  $_rows: byPair(
    RankStageAwardCVO,
    (r) => r.$_type,
    (r) => r.$_rank_cond,
  ),
}) {
  f_getInfo(type: number, cond: number): RankStageAwardCVO | undefined {
    return this.$_rows[type]?.[cond];
  }
}
