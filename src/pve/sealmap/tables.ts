import { conditions } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, type Column, column, ints } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { i32, row, text } from '../../framework/layout';

export class FfywDesCVO extends row({ id: i32, $_value: i32 }) {}

/** Coordinates separated by a comma. */
const position: Column<number[]> = {
  ...column((t) => CVOUtil.f_toIntArr(t, ',')),
  write: (bytes, coordinates) => text.write(bytes, String(coordinates)),
};
const number = column(Number);
const numbers = column((t) => t.split('|').map(Number));

/** A point of the map, which players take from monsters or from each other. */
export class FfywInfoCVO extends row({
  id: i32,
  /** Level of the monsters, written as a condition: `lev,60`. */
  $_lev: conditions,
  /** Conditions for a player to fight there. */
  $_cond: conditions,
  $_power: i32,
  $_name: text,
  /** Card whose portrait is on the map. */
  $_head: i32,
  /** Ids of the monsters. The views show the first one. */
  $_bosslist: ints,
  /** Seconds after which the monsters escape. */
  $_escapetime: i32,
  $_award: gains,
  /** Row of the drop table with additional random rewards. */
  $_dropid: i32,
  $_local: position,
  /** Seconds for which a player must hold the point to get its reward. */
  $_occupytime: i32,
  // Scale and position of the first monster in the map view
  $_scale: number,
  $_monsterlocal: numbers,
}) {
  get f_level(): number {
    return this.$_lev[0]?.$_value ?? 0;
  }
  /** The possible additional rewards without duplicates, sorted by item id. */
  get f_drops() {
    const drops = GameManager.cvo.f_getDrop().f_getCvo(this.$_dropid) ?? [];
    return [...new Map(drops.map((drop) => [drop.$_baseId, drop])).values()].sort((a, b) => a.$_baseId - b.$_baseId);
  }
  /** Skeleton name of the first monster. */
  get f_look(): string {
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_bosslist[0]);
    return card?.f_getCardModel(0, false)?.$_resource ?? '';
  }
  /** Total HP of the monsters. */
  get f_hpMax(): number {
    return this.$_bosslist.reduce((sum, card) => sum + maxHpOf(card), 0);
  }
}
export const maxHpOf = (card: number): number => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_hpMax ?? 0;

export class FfywDictCVO extends row({
  constants: byKey(FfywDesCVO, (r) => r.id),
  points: byKey(FfywInfoCVO, (r) => r.id),
}) {
  /** `id` is a value of `SealMapConstant`. */
  f_getDesSinglyInfo(id: number): FfywDesCVO | undefined {
    return this.constants.f_get(id);
  }
  f_getNumber(id: number): number {
    return this.f_getDesSinglyInfo(id)?.$_value ?? 0;
  }
  f_getInfo(id: number): FfywInfoCVO | undefined {
    return this.points.f_get(id);
  }
  /** Returns the points sorted by id. */
  f_getAllInfo(): FfywInfoCVO[] {
    return this.points.f_values.sort((a, b) => a.id - b.id);
  }
}
