import { byKey, byPair, column } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { RankConst } from './RankConst';

export class RankTypeCVO extends row({
  $_type: i8,
  /** Note for editors of the table. The client does not show it. */
  $_name: text,
  // Title pictures for the list of rankings, for the stages and for the ranking itself
  $_source1: text,
  $_source2: text,
  $_source3: text,
  /** Text for a value, with {0} for the number. */
  $_basis: text,
  $_allLimitLv: i16,
  /** Below this level the ranking is locked. */
  $_limitLv: i16,
  $_title: text,
  /** Background picture in the list of rankings. */
  $_back: text,
}) {
  /** Text for a value. Checkpoints of the campaign are shown by name; its stages are always numbers. */
  valueText(value: number): string {
    const isCheckpoint = this.$_type === RankConst.$_RANK_TYPE_JUQING;
    const name = isCheckpoint ? GameManager.cvo.f_getCheckPoint().f_getCVO(value)?.$_name : undefined;
    return this.stageText(name ?? value);
  }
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
/** Rewards as kind, item and count: item,40000021,5|gold,90000001,50 */
const awards = column(
  (t): ItemConfig[] =>
    t
      .split('|')
      .filter(Boolean)
      .map((entry) => {
        const [$_type, id, count] = entry.split(',');
        return { $_type, id: Number(id), $_count: Number(count), toString: () => entry };
      }),
  (t) => (/^(\w+,\d+,\d+(\||$))*$/.test(t) ? undefined : `"${t}" is no list of "kind,item,count"`),
);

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
