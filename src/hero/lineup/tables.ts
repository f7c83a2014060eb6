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

/** The positions of assistants begin after this number, at 11. */
const ASSIST_OFFSET = 10;

/** The position of a fighting hero or an assistant. */
export class BianduiCVO extends row({
  id: i8,
  /** Cost of opening the position. */
  $_loss: gain,
  /** Id of the unlock rule, 0 if none. */
  $_openId: i16,
}) {
  declare private level?: number;

  /** Whether the role has opened the position. */
  f_isOpen(): boolean {
    const role = models.$_role;
    if (!role) return false;
    return this.id < ASSIST_OFFSET ? role.f_battleCnt >= this.id : role.f_assistCnt + ASSIST_OFFSET >= this.id;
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
    return this.$_rows.f_keys.filter((id) => id <= ASSIST_OFFSET);
  }
  get f_assistList(): number[] {
    return this.$_rows.f_keys.filter((id) => id > ASSIST_OFFSET);
  }
}

/** A bond: attributes that all fighting heroes gain if enough of them belong to certain camps. */
export class JibanCVO extends row({
  id: i16,
  /** Bonds of the same type replace each other: only the one with the highest id is active. */
  $_type: i8,
  $_camps: commaInts,
  /** Required number of heroes of each camp in `$_camps`. */
  $_nums: commaInts,
  $_name: text,
  $_attr: attrs,
  $_desc0: text,
}) {
  declare private description?: string;
  /** Whether the bond is active. The screen that lists the bonds sets this value. */
  declare $_isActive?: boolean;

  f_isMet(heroesByCamp: Readonly<Record<number, number>>): boolean {
    return this.$_camps.every((camp, i) => (heroesByCamp[camp] ?? 0) >= this.$_nums[i]);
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
  /** Returns the active bond of each type. */
  activeBonds(heroesByCamp: Readonly<Record<number, number>>): JibanCVO[] {
    return this.$_typeIds.f_values.flatMap((ids) => {
      const bonds = ids.flatMap((id) => this.f_getCVO(id) ?? []).filter((bond) => bond.f_isMet(heroesByCamp));
      return bonds.length ? bonds.reduce((best, bond) => (bond.id > best.id ? bond : best)) : [];
    });
  }
}
