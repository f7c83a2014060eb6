import { ConditionVO } from '../../core/config/ConditionVO';
import { attrs, byKey } from '../../core/config/columns';
import { gain } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, row, text } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';
import { commaInts } from '../cards/CardConfigCVO';

/** Positions above this number assist. */
const ASSIST = 10;

/** A position of the line-up. */
export class BianduiCVO extends row({
  id: i8,
  /** Cost of opening it. */
  $_loss: gain,
  /** Id of the unlock rule, 0 if none. */
  $_openId: i16,
}) {
  declare private level?: number;

  /** Whether the role has opened the position. */
  f_isOpen(): boolean {
    const role = models.$_role;
    if (!role) return false;
    return this.id < ASSIST ? role.f_battleCnt >= this.id : role.f_assistCnt + ASSIST >= this.id;
  }
  /** Whether the role may open the position. If not, `showTips` tells the player why. */
  f_isCondSatisfy(showTips = false): boolean {
    return !this.$_openId || OpenCVO.f_isOpenOne(this.$_openId, showTips);
  }
  /** Role level at which the position opens. */
  get f_openLev(): number {
    this.level ??= GameManager.cvo.f_getOpen().f_getCVO(this.$_openId)?.f_getOpenLimit(ConditionVO.$_LEVEL) || 1;
    return this.level;
  }
}

export class BianduiDicCVO extends row({ $_rows: byKey(BianduiCVO, (r) => r.id) }) {
  f_getCVO(position: number): BianduiCVO | undefined {
    return this.$_rows.f_get(position);
  }
  get f_battleList(): number[] {
    return this.$_rows.f_keys.filter((id) => id <= ASSIST);
  }
  get f_assistList(): number[] {
    return this.$_rows.f_keys.filter((id) => id > ASSIST);
  }
}

/** A bond: attributes that all fighting heroes gain if the team has enough heroes of certain camps. */
export class JibanCVO extends row({
  id: i16,
  /** Bonds of the same type are levels, of which only the highest is active. */
  $_type: i8,
  // Camps, and the required number of heroes of each
  $_camps: commaInts,
  $_nums: commaInts,
  $_name: text,
  $_attr: attrs,
  $_desc0: text,
}) {
  declare private description?: string;
  /** Whether the bond is active for the team on the screen of bonds, which sets this value. */
  declare $_isActive?: boolean;

  /** `counts` is the number of heroes by camp. */
  f_isMet(counts: Readonly<Record<number, number>>): boolean {
    return this.$_camps.every((camp, i) => (counts[camp] ?? 0) >= this.$_nums[i]);
  }
  f_getDesc(): string {
    if (this.description === undefined) {
      const table = GameManager.cvo.f_getAttr();
      const gains = this.$_attr.f_keys.map((id) => {
        return ` ${table.f_getInfo(id)?.$_name ?? ''}+${this.$_attr.f_getValueShowStr(id)}`;
      });
      this.description = this.$_desc0 + gains.join('');
    }
    return this.description;
  }
}

export class JibanDicCVO extends row({ $_rows: byKey(JibanCVO, (r) => r.id) }) {
  private readonly $_typeIds = new KeysObject<number, number[]>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const { id, $_type } of this.$_rows.f_values) {
      this.$_typeIds.f_put($_type, [...this.$_typeIds.f_get($_type, []), id]);
    }
  }
  f_getCVO(id: number): JibanCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Ids of the bonds by type. */
  f_getTypeIds(): KeysObject<number, number[]> {
    return this.$_typeIds;
  }
  /** Returns the highest active bond of each type for the given number of heroes by camp. */
  met(counts: Readonly<Record<number, number>>): JibanCVO[] {
    return this.$_typeIds.f_values.flatMap((ids) => {
      const bonds = ids.flatMap((id) => this.f_getCVO(id) ?? []).filter((bond) => bond.f_isMet(counts));
      return bonds.length ? bonds.reduce((best, bond) => (bond.id > best.id ? bond : best)) : [];
    });
  }
}
