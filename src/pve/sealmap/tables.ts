import { conditions } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, type Column, column, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { i32, row, text } from '../../framework/layout';

export class FfywDesCVO extends row({ id: i32, $_value: i32 }) {}

/** Joined by a comma. */
const place: Column<number[]> = {
  ...column((t) => CVOUtil.f_toIntArr(t, ',')),
  write: (b, at) => text.write(b, String(at)),
};
const number = column(Number);

/** A point of the map. */
export class FfywInfoCVO extends row({
  id: i32,
  /** The level of its monsters. */
  $_lev: conditions,
  $_cond: conditions,
  $_power: i32,
  $_name: text,
  /** The card whose head stands on the map. */
  $_head: i32,
  /** Cards, the first of which everybody sees. */
  $_bosslist: ints,
  /** Seconds for which they stay. */
  $_escapetime: i32,
  $_award: gains,
  /** What may come on top, as a row of the drops. */
  $_dropid: i32,
  $_local: place,
  /** Seconds until the point belongs to whoever holds it. */
  $_occupytime: i32,
  // How its first monster shows on the screen of the map
  $_scale: number,
  $_monsterlocal: ints,
}) {
  get f_level(): number {
    return this.$_lev[0]?.$_value ?? 0;
  }
  /** Each of the things that may come on top once, in the order of their numbers. */
  get f_drops() {
    const drops = GameManager.cvo.f_getDrop().f_getCvo(this.$_dropid) ?? [];
    return [...new Map(drops.map((drop) => [drop.$_baseId, drop])).values()].sort((a, b) => a.$_baseId - b.$_baseId);
  }
  /** The name of the skeleton of its first monster. */
  get f_look(): string {
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_bosslist[0]);
    return card?.f_getCardModel(0, false)?.$_resource ?? '';
  }
  /** The HP of all its monsters together. */
  get f_hpMax(): number {
    return this.$_bosslist.reduce((sum, card) => sum + hpOf(card), 0);
  }
}
export const hpOf = (card: number): number => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_hpMax ?? 0;

export class FfywDictCVO extends row({
  labels: byKey(FfywDesCVO, (r) => r.id),
  points: byKey(FfywInfoCVO, (r) => r.id),
}) {
  /** One of `FfywLabel`. */
  f_getDesSinglyInfo(id: number): FfywDesCVO | undefined {
    return this.labels.f_get(id);
  }
  f_getNumber(id: number): number {
    return this.f_getDesSinglyInfo(id)?.$_value ?? 0;
  }
  f_getInfo(id: number): FfywInfoCVO | undefined {
    return this.points.f_get(id);
  }
  /** By their numbers. */
  f_getAllInfo(): FfywInfoCVO[] {
    return this.points.f_values.sort((a, b) => a.id - b.id);
  }
}
