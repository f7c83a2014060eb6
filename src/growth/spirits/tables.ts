import { attrs, byKey, byPair, type Column, column, ints2 } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { QualityConst } from '../../core/config/QualityConst';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { bagOfStats, commonStats, reach } from '../../hero/cards/CardConfigCVO';
import { ItemsCVO } from '../../items/stores/tables';

/** Item id for spirits that have no item of their own. */
const ANY_SPIRIT = 13_000_002;

/** An amount of coins. The table contains only the number. */
const coins: Column<GainLossVO[]> = {
  read: (b) => GainLossVO.f_parse(`coin,${text.read(b)}`),
  write: (b, v) => text.write(b, Array.isArray(v) ? `${v[0]?.num ?? 0}` : String(v ?? '')),
  zero: () => [],
  fault: (t) => (/^\d*$/.test(t) ? undefined : `"${t}" is no amount`),
};
/** A value for each awakening, starting with the first; 0 for none. Example: 0|0|51 */
const bySteps = column(
  (t) => (t ? t.split('|').map(Number) : []),
  (t) => (/^(\d+(\|\d+)*)?$/.test(t) ? undefined : `"${t}" is no list of "number|number"`),
);

/** Price for leaving this level, and the rate by which the level multiplies the spirit's `$_levelAttr`. */
export class JingLingLevCVO extends row({
  $_quality: i8,
  $_level: i16,
  $_costGains: gains,
  $_costMoney: coins,
  $_ratio: i32,
  /** The step that a spirit of this level must have reached. */
  $_needStep: i8,
}) {}

export class JingLingStepCVO extends row({
  $_quality: i8,
  $_step: i8,
  $_costGains: gains,
  $_costMoney: coins,
  $_needLevel: i16,
  $_ratio: i32,
}) {}

export class JingLingStarCVO extends row({
  $_quality: i8,
  /** Number of awakenings. */
  $_star: i8,
  $_costGains: gains,
  $_ratio: i32,
  /** Part of its attributes that the wearer gets, per 10,000. */
  $_dressPercent: i32,
  $_skillAddPer: i32,
}) {}

export class JingLingQualityCVO extends row({
  id: i8,
  $_qualityStr: text,
  /** One of `QualityConst`. */
  $_colorId: i8,
}) {}

/** A pair of spirits. Entries with a single spirit have 0 for the other one. */
export class JingLingBookCVO extends row({
  id: i8,
  $_leftId: i32,
  $_rightId: i32,
  $_attr: attrs,
  $_itemName: text,
}) {}

export class JingLingCVO extends row({
  id: i32,
  itemId: i32,
  $_name: text,
  $_shortDesc: text,
  /** Also the key of the rows for levels, steps and awakenings. */
  $_quality: i8,
  $_levelAttr: attrs,
  $_stepAttr: attrs,
  $_starAttr: attrs,
  $_mode_ID: i32,
  $_scale: i16,
  $_type: i8,
  $_camp: i8,
  ...commonStats,
  $_attackSpeed: i32,
  $_ignoreDefense: i32,
  $_ignoreDec: i32,
  ...reach,
  $_location: i8,
  des: text,
  $_skillList: ints2,
  $_angerSkillList: bySteps,
  /** Milliseconds between two normal attacks. */
  $_normalSkillCd: i16,
  $_angerSkillPer: i16,
  $_stepBigLv: i8,
  $_jueXingBigLv: i8,
  $_peiYangBigLv: i8,
  $_iconId: i32,
  $_headIcon: text,
  $_animationPath: text,
  /** Added to the power from its attributes. */
  $_powerShow: i32,
}) {
  declare private attributes?: AttrVO;
  /** The first awakening that gives an anger skill. */
  declare $_unLockAngerSkillLv?: number;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_unLockAngerSkillLv = this.$_angerSkillList.findIndex(Boolean) + 1 || undefined;
  }

  /** Base attributes. The object belongs to this row, so callers must not change it. */
  f_getAttrVO(): AttrVO {
    this.attributes ??= bagOfStats(this);
    return this.attributes;
  }

  // Skills

  get f_normalSkill(): number {
    return this.$_skillList[0]?.[0] ?? 0;
  }
  /** Returns the anger skill in use. */
  f_getAngerSkill(awakened: number): number {
    return awakened ? this.$_angerSkillList[awakened - 1] || this.$_angerSkillList.at(-1) || 0 : 0;
  }
  /** Returns the anger skill to show. If none is unlocked yet, this is the first one that will be. */
  f_getAngerSkillShow(awakened: number): number {
    const isToCome = awakened < this.$_angerSkillList.length && !this.$_angerSkillList[awakened - 1];
    return isToCome
      ? (this.$_angerSkillList[(this.$_unLockAngerSkillLv ?? 0) - 1] ?? 0)
      : this.f_getAngerSkill(awakened);
  }
  f_getAngerList(awakened: number): AngerSkill[] {
    const list = this.$_angerSkillList.flatMap((skill, i) => (skill ? [{ skill, n: i + 1 }] : []));
    return list.map(({ skill, n }, i) => [n, skill, n, i === list.length - 1 ? 1 : 0, awakened >= n ? 1 : 0]);
  }
  f_skillUnLockSkillLv(): number | undefined {
    return this.$_unLockAngerSkillLv;
  }
  // Spirits have no passive skills
  f_getPsSkill(_phase: number): number {
    return 0;
  }
  f_getPsShowSkill(_phase: number): number {
    return 0;
  }
  f_psSkillUnlockLv(): number | undefined {
    return undefined;
  }
  f_getSkillAddPer(awakened: number): number {
    return this.$_angerSkillPer + (table().f_starLvAddCVO(this.$_quality, awakened)?.$_skillAddPer ?? 0);
  }
  /** Returns the part of its attributes that the wearer gets, for example 0.07 for 7 %. */
  f_getDressPercent(awakened: number): number {
    return (table().f_starLvAddCVO(this.$_quality, awakened)?.$_dressPercent ?? 0) / FULL_RATE;
  }

  // Appearance

  get f_dragonbonePath(): string {
    return GameManager.cvo.f_getCardModelCVO().f_getCVO(this.$_mode_ID)?.$_resource ?? '';
  }
  get f_color(): string {
    return QualityConst.f_getHtmlColor(table().f_getColor(this.$_quality));
  }
  get f_colorName(): string {
    return HtmlUtil_T.f_addColorTag(this.$_name, this.f_color);
  }
  f_getItemCVO(): ItemsCVO | undefined {
    const items = GameManager.cvo.f_getItem();
    return items.f_getCvo(this.itemId) ?? items.f_getCvo(ANY_SPIRIT);
  }

  // Upgrade costs from a given level, step or awakening on

  f_getUpgradeCost(level: number): GainLossVO[] {
    return table().f_lvAddCVO(this.$_quality, level)?.$_costGains ?? [];
  }
  f_getUpgradeCostMoney(level: number): GainLossVO[] {
    return table().f_lvAddCVO(this.$_quality, level)?.$_costMoney ?? [];
  }
  f_getUpStepCost(step: number): GainLossVO[] {
    return table().f_stepLvAddCVO(this.$_quality, step)?.$_costGains ?? [];
  }
  f_getUpStepCostMoney(step: number): GainLossVO[] {
    return table().f_stepLvAddCVO(this.$_quality, step)?.$_costMoney ?? [];
  }
  f_getJueXingCost(awakened: number): GainLossVO[] {
    return table().f_starLvAddCVO(this.$_quality, awakened)?.$_costGains ?? [];
  }

  // Cultivation by helpers. Not available yet: it has no costs and no effects, and all places are locked

  /** Attributes that helpers add, by place. */
  readonly $_attrHelpKeys: readonly number[] = [];

  f_getHelpKeyByPos(place: number): number | undefined {
    return this.$_attrHelpKeys[place];
  }
  f_getPosStateArr(_level = 0): number[] {
    return [1, 1, 1, 1, 1];
  }
  f_getPeiYangCost(_level: number): GainLossVO[] {
    return [];
  }
  f_getHelpPercent(_awakened: number): number {
    return 0;
  }
  f_getSkillPercent(_awakened: number): number {
    return 0;
  }
}

/** Position in the list, skill id, awakening that gives it, 1 if it is the last one, 1 if the spirit has it. */
export type AngerSkill = [index: number, skill: number, awakening: number, isLast: number, isActive: number];

/** Sources of spirits. */
export class JingLingSourcesCVO extends row({ id: i8, $_desc_output: text }) {}

const blocks = row({
  /** Contains at most one row. */
  $_sources: list(rows(JingLingSourcesCVO)),
  $_data: byKey(JingLingCVO, (r) => r.id),
  $_levelData: byPair(
    JingLingLevCVO,
    (r) => r.$_quality,
    (r) => r.$_level,
  ),
  $_stepData: byPair(
    JingLingStepCVO,
    (r) => r.$_quality,
    (r) => r.$_step,
  ),
  $_starData: byPair(
    JingLingStarCVO,
    (r) => r.$_quality,
    (r) => r.$_star,
  ),
  $_qualityData: byKey(JingLingQualityCVO, (r) => r.id),
  $_bookData: byKey(JingLingBookCVO, (r) => r.id),
});

export class JingLingDicCVO extends blocks {
  /** Sources of spirits, in the format of an item row. */
  declare $_tujingCVOs?: ItemsCVO;
  /** Highest level by quality and step. */
  declare $_bigLvData: Record<number, Record<number, number>>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    const [sources] = this.$_sources;
    this.$_tujingCVOs = sources && Object.assign(new ItemsCVO(), { $_desc_output: sources.$_desc_output });
    this.$_bigLvData = {};
    for (const levels of Object.values(this.$_levelData)) {
      for (const { $_quality, $_needStep, $_level } of Object.values(levels ?? {})) {
        this.$_bigLvData[$_quality] ??= {};
        const caps = this.$_bigLvData[$_quality];
        caps[$_needStep] = Math.max(caps[$_needStep] ?? 0, $_level);
      }
    }
  }

  /** The spirit that is used as a placeholder if the player has none. */
  get f_noneId(): number {
    return this.$_data.f_keys.find(Boolean) ?? 0;
  }
  f_getCVO(id: number): JingLingCVO | undefined {
    return this.$_data.f_get(id);
  }
  f_getColor(quality: number): number {
    return this.$_qualityData.f_get(quality)?.$_colorId ?? 0;
  }
  f_getQualityStr(quality: number): string {
    return this.$_qualityData.f_get(quality)?.$_qualityStr ?? '';
  }
  f_lvAddCVO(quality: number, level: number): JingLingLevCVO | undefined {
    return this.$_levelData[quality]?.[level];
  }
  f_stepLvAddCVO(quality: number, step: number): JingLingStepCVO | undefined {
    return this.$_stepData[quality]?.[step];
  }
  f_starLvAddCVO(quality: number, awakened: number): JingLingStarCVO | undefined {
    return this.$_starData[quality]?.[awakened];
  }
  /**
   * Returns the highest level at a step. If the step does not raise the limit, this is the limit of the previous step.
   */
  f_getBigLv(quality: number, step: number): number {
    const caps = this.$_bigLvData[quality];
    return caps?.[step] || caps?.[step - 1] || 0;
  }
  f_getBookCVO(id: number): JingLingBookCVO | undefined {
    return this.$_bookData.f_get(id);
  }
}

const table = () => GameManager.cvo.f_getJingLing();
