import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { type Codec, i8, i16, i32, list, mapped, type Row, row, rows, text } from '../../framework/layout';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import type { AttrVO } from '../attributes/AttrVO';
import { EqmSkillCVO } from './EqmSkillCVO';

/** Equipment data of an item. */
export class EqmBaseCVO extends row({
  /** Item id. */
  $_itemBase: i32,
  /** Attributes gained by strengthening. They are multiplied by the rate of the level. */
  $_qhAttrVO: attrs,
  /** Attributes gained by refining. They are multiplied by the rate of the level. */
  $_jlAttrVO: attrs,
  /** Number of the piece's suit, 0 or less if it belongs to none. */
  $_suitId: i32,
  $_qhMaxlev: i16,
  $_jlMaxlev: i16,
  /** Passive skills as a text such as `3|5,1`. Only the first number of each group is used. */
  $_skillStr: text,
  $_fcScore: i32,
}) {
  declare private skills?: EqmSkillCVO[];

  get f_skillList(): EqmSkillCVO[] {
    this.skills ??= CVOUtil.f_toIntArr2(this.$_skillStr).map(([id]) => new EqmSkillCVO(id));
    return this.skills;
  }
}

// Cost of levels

const QUALITIES = [2, 3, 4, 5, 6, 7] as const;
/** Cost of a level by the quality of the piece. */
const costs = { $_cost2: text, $_cost3: text, $_cost4: text, $_cost5: text, $_cost6: text, $_cost7: text };

/** Cost and effect of a level. */
export class EqmLossRowCVO extends row({
  $_level: i16,
  ...costs,
  /** Rate by which the attributes for strengthening or refining are multiplied at this level, per 10,000. */
  $_attrRate: i32,
  $_roleLev: i16,
}) {}
/**
 * Cost and effect of refining a treasure. It also costs copies of the treasure (`$_selfCnt`), and an extra cost that is
 * the same for all qualities.
 */
export class EqmBwJlLossRowCVO extends row({
  $_level: i16,
  ...costs,
  $_attrRate: i32,
  $_selfCnt: i8,
  $_roleLev: i16,
  $_extra: text,
}) {}
type LossRow = EqmLossRowCVO & Partial<Pick<EqmBwJlLossRowCVO, '$_selfCnt' | '$_extra'>>;

/** Costs, effects and limits of all levels of one kind of growth, such as refining treasures. */
export class EqmLossCVO {
  private readonly levels: ReadonlyMap<number, LossRow>;
  private readonly costs = new Map<string, GainLossVO[]>();
  private readonly $_maxLevs = new Map<number, number>();
  /** Highest level by required role level. */
  private readonly $_roleLevDic = new Map<number, number>();
  private selfCost?: GainLossVO;

  constructor(readonly rows: readonly LossRow[]) {
    this.levels = new Map(rows.map((level) => [level.$_level, level]));
    for (const { $_level, $_roleLev } of rows) {
      this.$_roleLevDic.set($_roleLev, Math.max($_level, this.$_roleLevDic.get($_roleLev) ?? 0));
    }
    for (const quality of QUALITIES) {
      const end = rows.find((level) => !levelExists(level, quality));
      this.$_maxLevs.set(quality, end ? end.$_level - 1 : (rows.at(-1)?.$_level ?? 0));
    }
  }

  /** Role levels that unlock further levels, in the order of the rows. */
  get $_roleLevArr(): number[] {
    return [...this.$_roleLevDic.keys()];
  }

  f_getLoss(quality: number, level: number): GainLossVO[] | undefined {
    const row = this.levels.get(level);
    if (!row || !levelExists(row, quality)) return undefined;
    const key = `${quality}_${level}`;
    let cost = this.costs.get(key);
    if (!cost) {
      cost = [...GainLossVO.f_parse(costOf(row, quality)), ...GainLossVO.f_parse(row.$_extra)];
      this.costs.set(key, cost);
    }
    return cost;
  }
  f_getMaxLev(quality: number): number {
    return this.$_maxLevs.get(quality) || 1;
  }
  f_getAttrRate(level: number): number {
    return this.levels.get(level)?.$_attrRate ?? 0;
  }
  /**
   * Returns the copies of the piece that the level costs, or undefined if it costs none. Returns the same object on each
   * call and only changes its item and amount, so callers must not keep it.
   */
  f_getSelfCnt(level: number, item: number): GainLossVO | undefined {
    const count = this.levels.get(level)?.$_selfCnt;
    if (!count) return undefined;
    this.selfCost ??= new GainLossVO(`${GainLossVO.$_ITEM},${item},${count}`);
    return Object.assign(this.selfCost, { $_baseId: item, num: count });
  }
  /** Returns the highest level that a role level allows. */
  f_getLevLimit(roleLevel: number): number {
    for (let level = roleLevel; level >= 1; level--) {
      const limit = this.$_roleLevDic.get(level);
      if (limit !== undefined) return limit;
    }
    return 1;
  }
  /** Returns the required role level, or 1000 if the level does not exist. */
  f_getRoleLev(level: number): number {
    return this.levels.get(level)?.$_roleLev || 1000;
  }
}

function costOf(level: LossRow, quality: number): string {
  return level[`$_cost${quality}` as keyof typeof costs] ?? '';
}
/** Returns whether pieces of this quality can reach the level. */
function levelExists(level: LossRow, quality: number): boolean {
  const cost = costOf(level, quality);
  const hasExtraCost = !!level.$_extra && level.$_extra !== '0';
  // For a level that pieces of this quality cannot reach, the cost is empty, or it is "0" and there is no extra cost.
  return !!cost && (cost !== '0' || hasExtraCost);
}

function losses<R extends LossRow & Row>(type: new () => R): Codec<EqmLossCVO> {
  return mapped(
    list(rows(type)),
    (levels) => new EqmLossCVO(levels),
    (table) => table.rows as R[],
  );
}

// Master levels

/** Master level: a bonus that a position gets when all its equipment or all its treasures have reached a level. */
export class EqmDashiRowCVO extends row({ id: i16, $_needLev: i16, $_attr: attrs }) {}

export class EqmDashiCVO extends row({ $_rows: byKey(EqmDashiRowCVO, (r) => r.id) }) {
  get $_maxDashiId(): number {
    return Math.max(0, ...this.$_rows.f_keys);
  }
  f_getAttr(id: number): AttrVO | undefined {
    return this.$_rows.f_get(id)?.$_attr;
  }
  /** Returns undefined if the master level does not exist. */
  f_getNeedEqmLev(id: number): number | undefined {
    return this.$_rows.f_get(id)?.$_needLev || undefined;
  }
}

/** Bonus for wearing a number of pieces of a suit. */
export class EqmSuitCVO extends row({ $_suitId: i32, $_count: i8, $_attr: attrs }) {}

const masterLevels = rows(EqmDashiCVO);

export class EqmDicCVO extends row({
  $_bases: byKey(EqmBaseCVO, (r) => r.$_itemBase),
  // `eqm` is the equipment, `bw` are the treasures, `Qh` is strengthening, and `Jl` is refining.
  $_eqmQhLoss: losses(EqmLossRowCVO),
  $_bwQhLoss: losses(EqmLossRowCVO),
  $_eqmJlLoss: losses(EqmLossRowCVO),
  $_bwJlLoss: losses(EqmBwJlLossRowCVO),
  $_eqmQhDashi: masterLevels,
  $_bwQhDashi: masterLevels,
  $_eqmJlDashi: masterLevels,
  $_bwJlDashi: masterLevels,
  /** Constants of the equipment, by the ids in `EqmLabel`. */
  f_labelObj: byKey(LabelCVO, (r) => r.id),
  $_suits: byKey(EqmSuitCVO, (r) => `${r.$_suitId}_${r.$_count}`),
}) {
  declare private suits: Map<number, number[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.suits = new Map();
    for (const { $_suitId, $_itemBase } of this.$_bases.f_values) {
      if ($_suitId <= 0) continue;
      const items = this.suits.get($_suitId);
      if (items) items.push($_itemBase);
      else this.suits.set($_suitId, [$_itemBase]);
    }
  }

  f_getBaseCVO(item: number): EqmBaseCVO | undefined {
    return this.$_bases.f_get(item);
  }
  /** Returns the item ids of a suit. */
  f_getSuitBases(suit: number): number[] | undefined {
    return this.suits?.get(suit);
  }
  f_getSuitAttr(suit: number, count: number): AttrVO | undefined {
    return this.$_suits.f_get(`${suit}_${count}`)?.$_attr;
  }
  f_qhGrowAttr(item: number): AttrVO | undefined {
    return this.f_getBaseCVO(item)?.$_qhAttrVO;
  }
  f_jlGrowAttr(item: number): AttrVO | undefined {
    return this.f_getBaseCVO(item)?.$_jlAttrVO;
  }

  f_eqmQhMaxLev(quality: number): number {
    return this.$_eqmQhLoss.f_getMaxLev(quality);
  }
  f_eqmJlMaxLev(quality: number): number {
    return this.$_eqmJlLoss.f_getMaxLev(quality);
  }
  f_bwQhMaxLev(quality: number): number {
    return this.$_bwQhLoss.f_getMaxLev(quality);
  }
  f_bwJlMaxLev(quality: number): number {
    return this.$_bwJlLoss.f_getMaxLev(quality);
  }

  // The following methods select the table by slot. Slots 5 and 6 are for treasures.

  qhLossOf(slot: number): EqmLossCVO {
    return ItemsConst.f_isBaowu(slot) ? this.$_bwQhLoss : this.$_eqmQhLoss;
  }
  jlLossOf(slot: number): EqmLossCVO {
    return ItemsConst.f_isBaowu(slot) ? this.$_bwJlLoss : this.$_eqmJlLoss;
  }
  qhDashiOf(slot: number): EqmDashiCVO {
    return ItemsConst.f_isBaowu(slot) ? this.$_bwQhDashi : this.$_eqmQhDashi;
  }
  jlDashiOf(slot: number): EqmDashiCVO {
    return ItemsConst.f_isBaowu(slot) ? this.$_bwJlDashi : this.$_eqmJlDashi;
  }
  f_qhLoss(slot: number, quality: number, level: number): GainLossVO[] | undefined {
    return this.qhLossOf(slot).f_getLoss(quality, level);
  }
  f_jlLoss(slot: number, quality: number, level: number): GainLossVO[] | undefined {
    return this.jlLossOf(slot).f_getLoss(quality, level);
  }
  f_qhDashiMax(slot: number): number {
    return this.qhDashiOf(slot).$_maxDashiId;
  }
  f_jlDashiMax(slot: number): number {
    return this.jlDashiOf(slot).$_maxDashiId;
  }
  f_qhDashiNeed(slot: number, id: number): number | undefined {
    return this.qhDashiOf(slot).f_getNeedEqmLev(id);
  }
  f_jlDashiNeed(slot: number, id: number): number | undefined {
    return this.jlDashiOf(slot).f_getNeedEqmLev(id);
  }
  f_qhDashiAttr(slot: number, id: number): AttrVO | undefined {
    return this.qhDashiOf(slot).f_getAttr(id);
  }
  f_jlDashiAttr(slot: number, id: number): AttrVO | undefined {
    return this.jlDashiOf(slot).f_getAttr(id);
  }
}

// Composing

/** A step of composing: a number of copies of a piece become the next better piece for the same slot. */
export class EqmComposeCVO extends row({
  /** Slot, 1 to 4. */
  $_part: i8,
  $_itemId: i32,
  $_nextId: i32,
  $_costNum: i8,
  /** All costs. The last entry contains the copies; it is added after parsing. */
  $_cost: gains,
  $_gain: gains,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_cost.push(new GainLossVO(`${GainLossVO.$_ITEM},${this.$_itemId},${this.$_costNum}`));
  }
  /** Price in coins for composing one piece. */
  get coins(): number {
    return this.$_cost.find((entry) => entry.$_moneyType === MoneyConst.$_MONEY_COIN)?.num ?? 0;
  }
}

export class EqmComposeDicCVO {
  /** Steps by slot and consumed piece, sorted by item id. */
  private steps = new Map<number, Map<number, EqmComposeCVO>>();
  /** First step for each slot. */
  private firstSteps = new Map<number, EqmComposeCVO>();
  private byMaterial = new Map<number, EqmComposeCVO>();
  private byProduct = new Map<number, EqmComposeCVO>();

  f_parse(b: ByteArrayExtend_T): void {
    const all = list(rows(EqmComposeCVO)).read(b);
    this.firstSteps = new Map(all.toReversed().map((step) => [step.$_part, step]));
    this.byMaterial = new Map(all.map((step) => [step.$_itemId, step]));
    this.byProduct = new Map(all.map((step) => [step.$_nextId, step]));
    this.steps = new Map();
    for (const step of all.toSorted((a, b) => a.$_part - b.$_part || a.$_itemId - b.$_itemId)) {
      if (!this.steps.has(step.$_part)) this.steps.set(step.$_part, new Map());
      this.steps.get(step.$_part)?.set(step.$_itemId, step);
    }
  }

  f_getAllInfo(): ReadonlyMap<number, ReadonlyMap<number, EqmComposeCVO>> {
    return this.steps;
  }
  f_getPartInfo(slot: number): ReadonlyMap<number, EqmComposeCVO> | undefined {
    return this.steps.get(slot);
  }
  /** Returns the step that consumes a piece. */
  f_getInfo(slot: number, item: number): EqmComposeCVO | undefined {
    return this.steps.get(slot)?.get(item);
  }
  f_getItemInfo(item: number): EqmComposeCVO | undefined {
    return this.byMaterial.get(item);
  }
  /** Returns the step that produces a piece. */
  f_getInfoByNextId(item: number): EqmComposeCVO | undefined {
    return this.byProduct.get(item);
  }
  /** Returns the step with which composing for a slot begins. */
  f_getPartInitInfo(slot: number): EqmComposeCVO | undefined {
    return this.firstSteps.get(slot);
  }
}
