import { attrs, byKey, byPair, type Column, column, ints2 } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import { QualityConst } from '../../core/config/QualityConst';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { attributesOf, commonStats, movement } from '../../hero/cards/CardConfigCVO';
import { ItemsCVO } from '../../items/stores/tables';

/** Item that stands for spirits without an item of their own. */
const DEFAULT_SPIRIT_ITEM = 13_000_002;

/** An amount of coins. The table contains only the number. */
const coins: Column<GainLossVO[]> = {
  read: (b) => GainLossVO.f_parse(`coin,${text.read(b)}`),
  write: (b, v) => text.write(b, Array.isArray(v) ? `${v[0]?.num ?? 0}` : String(v ?? '')),
  zero: () => [],
  fault: (t) => (/^\d*$/.test(t) ? undefined : `"${t}" is not a whole number`),
};
/** Anger skill that each awakening unlocks, starting with the first. 0 for an awakening that unlocks no skill. */
const skillsByAwakening = column(
  (t) => (t ? t.split('|').map(Number) : []),
  (t) => (/^(\d+(\|\d+)*)?$/.test(t) ? undefined : `"${t}" is not a list such as "0|51|52"`),
);

/** A level. Spirits of the same quality have the same levels. */
export class JingLingLevCVO extends row({
  $_quality: i8,
  $_level: i16,
  // Price for the next level, in items and coins
  $_costGains: gains,
  $_costMoney: coins,
  /** Factor for the spirit's `$_levelAttr` at this level, per 10,000. */
  $_ratio: i32,
  /** The step that a spirit of this level must have reached. */
  $_needStep: i8,
}) {}

/** A step: an upgrade that raises the level limit. Spirits of the same quality have the same steps. */
export class JingLingStepCVO extends row({
  $_quality: i8,
  $_step: i8,
  // Price for the next step, in items and coins
  $_costGains: gains,
  $_costMoney: coins,
  /** Level that the next step requires. */
  $_needLevel: i16,
  /** Factor for the spirit's `$_stepAttr` at this step, per 10,000. */
  $_ratio: i32,
}) {}

/** An awakening. Spirits of the same quality have the same awakenings. */
export class JingLingStarCVO extends row({
  $_quality: i8,
  /** Number of awakenings. */
  $_star: i8,
  /** Price for the next awakening. */
  $_costGains: gains,
  /** Factor for the spirit's `$_starAttr` after this number of awakenings, per 10,000. */
  $_ratio: i32,
  /** Part of the spirit's attributes that the wearer gets, per 10,000. */
  $_dressPercent: i32,
  /** Added to the chance of the anger skill, per 10,000. */
  $_skillAddPer: i32,
}) {}

export class JingLingQualityCVO extends row({
  id: i8,
  /** Letters that the player sees, such as "SS". */
  $_qualityStr: text,
  /** One of `QualityConst`. */
  $_colorId: i8,
}) {}

/**
 * A pair of spirits in the book. If the player has owned both, he can activate the pair, which strengthens his line-up.
 * Some entries have only one spirit; the id of the other one is 0.
 */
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
  /** Decides which rows for levels, steps and awakenings apply. */
  $_quality: i8,
  // Attributes that levels, steps and awakenings add. They are multiplied by the `$_ratio` of those rows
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
  ...movement,
  $_location: i8,
  des: text,
  $_skillList: ints2,
  $_angerSkillList: skillsByAwakening,
  /** Milliseconds between two normal attacks. */
  $_normalSkillCd: i16,
  /** Chance that an attack uses the anger skill, per 10,000. Awakenings raise this chance. */
  $_angerSkillPer: i16,
  // Highest step, highest number of awakenings, and highest level of cultivation, an upgrade that the game does not
  // have yet
  $_stepBigLv: i8,
  $_jueXingBigLv: i8,
  $_peiYangBigLv: i8,
  $_iconId: i32,
  $_headIcon: text,
  $_animationPath: text,
  /** Number that is added to the power of the spirit's attributes. */
  $_powerShow: i32,
}) {
  declare private attributes?: AttrVO;
  /** Screens show the first anger skill as locked below this number of awakenings. */
  declare $_unLockAngerSkillLv?: number;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_unLockAngerSkillLv = this.$_angerSkillList.findIndex(Boolean) + 1 || undefined;
  }

  /** Base attributes. The object belongs to this row, so callers must not change it. */
  f_getAttrVO(): AttrVO {
    this.attributes ??= attributesOf(this);
    return this.attributes;
  }

  // Skills

  get f_normalSkill(): number {
    return this.$_skillList[0]?.[0] ?? 0;
  }
  /**
   * Returns the anger skill that the spirit uses in battles, or 0 if the spirit has not been awakened. If the list has
   * no skill for this number of awakenings, returns the last skill of the list, even if screens show it as locked.
   */
  f_getAngerSkill(awakenings: number): number {
    return awakenings ? this.$_angerSkillList[awakenings - 1] || this.$_angerSkillList.at(-1) || 0 : 0;
  }
  /**
   * Returns the anger skill to show. If the list has none for this number of awakenings, returns its first skill, or
   * its last one if the list is shorter.
   */
  f_getAngerSkillShow(awakenings: number): number {
    const hasNoSkill = awakenings < this.$_angerSkillList.length && !this.$_angerSkillList[awakenings - 1];
    return hasNoSkill
      ? (this.$_angerSkillList[(this.$_unLockAngerSkillLv ?? 0) - 1] ?? 0)
      : this.f_getAngerSkill(awakenings);
  }
  /** Returns all anger skills for the preview, and whether this number of awakenings has unlocked them. */
  f_getAngerList(awakenings: number): AngerSkill[] {
    const skills = this.$_angerSkillList.flatMap((skill, i) => (skill ? [{ skill, unlock: i + 1 }] : []));
    return skills.map(({ skill, unlock }, i) => [
      unlock,
      skill,
      unlock,
      i === skills.length - 1 ? 1 : 0,
      awakenings >= unlock ? 1 : 0,
    ]);
  }
  f_skillUnLockSkillLv(): number | undefined {
    return this.$_unLockAngerSkillLv;
  }

  // Spirits have no passive skills. These methods only exist because cards have them
  f_getPsSkill(_phase: number): number {
    return 0;
  }
  f_getPsShowSkill(_phase: number): number {
    return 0;
  }
  f_psSkillUnlockLv(): number | undefined {
    return undefined;
  }

  /** Returns the chance of the anger skill, per 10,000. */
  f_getSkillAddPer(awakenings: number): number {
    return this.$_angerSkillPer + (table().f_starLvAddCVO(this.$_quality, awakenings)?.$_skillAddPer ?? 0);
  }
  /** Returns the fraction of the spirit's attributes that its wearer gets, for example 0.07 for 7 %. */
  f_getDressPercent(awakenings: number): number {
    return (table().f_starLvAddCVO(this.$_quality, awakenings)?.$_dressPercent ?? 0) / FULL_RATE;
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
    return items.f_getCvo(this.itemId) ?? items.f_getCvo(DEFAULT_SPIRIT_ITEM);
  }

  // Prices for the next upgrade after this level, step or number of awakenings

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
  f_getJueXingCost(awakenings: number): GainLossVO[] {
    return table().f_starLvAddCVO(this.$_quality, awakenings)?.$_costGains ?? [];
  }

  // Cultivation, in which heroes make a spirit stronger. It is not available yet, so the places for heroes are locked

  /** For each place, the id of the attribute that its hero adds. */
  readonly $_attrHelpKeys: readonly number[] = [];

  /** `place` is 0-based. */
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

/**
 * An anger skill in the preview. `index` and `awakenings` are both the number of awakenings that unlock it. `isLast` is
 * 1 for the last skill, `isActive` is 1 if it is unlocked, otherwise 0.
 */
export type AngerSkill = [index: number, skill: number, awakenings: number, isLast: number, isActive: number];

/** Text about the sources of spirits, which are the places where players get them. */
export class JingLingSourcesCVO extends row({ id: i8, $_desc_output: text }) {}

const tablesOfSpirits = row({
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

export class JingLingDicCVO extends tablesOfSpirits {
  /** The sources of spirits. They are stored in an item row, because the views that list sources need one. */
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
        const maxLevels = this.$_bigLvData[$_quality];
        maxLevels[$_needStep] = Math.max(maxLevels[$_needStep] ?? 0, $_level);
      }
    }
  }

  /** Id of the spirit that is used as a placeholder for a hero without a spirit. */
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
  f_starLvAddCVO(quality: number, awakenings: number): JingLingStarCVO | undefined {
    return this.$_starData[quality]?.[awakenings];
  }
  /**
   * Returns the highest level at a step. If no level requires this step, returns the highest level at the step directly
   * before it, or 0 if there is none.
   */
  f_getBigLv(quality: number, step: number): number {
    const maxLevels = this.$_bigLvData[quality];
    return maxLevels?.[step] || maxLevels?.[step - 1] || 0;
  }
  f_getBookCVO(id: number): JingLingBookCVO | undefined {
    return this.$_bookData.f_get(id);
  }
}

const table = () => GameManager.cvo.f_getJingLing();
