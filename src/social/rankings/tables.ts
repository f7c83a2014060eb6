import { byKey, byPair, column } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { RankConst } from './RankConst';

export class RankTypeCVO extends row({
  $_type: i8,
  /** For whoever edits the table. */
  $_name: text,
  // Its titles in the list of rankings, above its stages and above its places
  $_source1: text,
  $_source2: text,
  $_source3: text,
  /** How its values read: {0} is the number. */
  $_basis: text,
  $_allLimitLv: i16,
  /** Below this level it is locked. */
  $_limitLv: i16,
  $_title: text,
  /** The picture behind it in the list of rankings. */
  $_back: text,
}) {
  /** The campaign ranks checkpoints, which have names; stages are always numbers. */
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

/** An item among rewards. */
interface ItemConfig {
  $_type: string;
  id: number;
  $_count: number;
}
/** A kind, an item and a count each: item,40000021,5|gold,90000001,50 */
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
