import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i32, list, row } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { JingLingConst } from './JingLingConst';
import type { JingLingCVO, JingLingDicCVO } from './tables';

const { $_NOT_HAVE_POS, $_JINGLING_EQUIP_COUNT } = JingLingConst;
/** Value that stands for spirit equipment in the methods of `StorageEquieMul`. */
const SPIRIT_EQUIPMENT = 1;

/** A spirit of the player, one that another player's hero wears, or one from the table that the player does not own. */
export class JingLingInfo extends row({
  /**
   * The slot: a number that identifies the spirit among those of the player. For another player's spirit, the battle
   * position that wears it.
   */
  pos: i32,
  /** Kind of spirit: the id in the table. */
  id: i32,
  /** Battle position of the hero who wears it, 0 for none. */
  $_heroPos: i8,
  $_nowLv: i8,
  /** Number of steps. A step is an upgrade that raises the level limit. */
  $_nowStepLv: i8,
  /** Number of awakenings. */
  $_jueXingLv: i8,
  $_skillList: list(i32),
}) {
  /** Number of copies of the spirit in a reward. `Diamond` shows this number and then resets it to 1. */
  num = 1;
  /** Level of cultivation, an upgrade that the game does not have yet. Always 0. */
  $_peiYangLv = 0;
  /** True if the player owns it. */
  $_isMy = false;
  /** False if another player owns it. True if the player or nobody owns it. */
  $_isSelf = true;
  /** True if it belongs to another player and takes part in his battles. */
  $_isBattle = false;
  /** Last result of `f_attr`. */
  $_attr?: AttrVO;

  get cvo(): JingLingCVO | undefined {
    return table().f_getCVO(this.id);
  }
  /** If the player does not own the spirit, its attributes are only shown on the screen that the spirit book opens. */
  private get isUnknown(): boolean {
    return this.pos === $_NOT_HAVE_POS && !models.f_getJingLing().$_fromBookLink;
  }

  // Attributes. Each call returns a new object, which the caller may change

  get f_attr(): AttrVO {
    this.f_initAttr();
    return this.$_attr as AttrVO;
  }
  f_initAttr(): void {
    this.$_attr = this.isUnknown ? new AttrVO() : this.attributesAt();
  }
  /** Returns the current attributes, or with `isStepBack` those before the last step. */
  f_lastAttr(_unused?: unknown, isStepBack = false): AttrVO {
    return this.isUnknown ? new AttrVO() : this.attributesAt({ step: this.$_nowStepLv - (isStepBack ? 1 : 0) });
  }
  get f_nextLvAttr(): AttrVO | undefined {
    return this.isUnknown || this.f_isBigestLv() ? undefined : this.attributesAt({ level: this.$_nowLv + 1 });
  }
  get f_nextStepAttr(): AttrVO | undefined {
    return this.$_nowStepLv === this.cvo?.$_stepBigLv ? undefined : this.attributesAt({ step: this.$_nowStepLv + 1 });
  }
  get f_nextStarAttr(): AttrVO | undefined {
    return this.$_jueXingLv === this.cvo?.$_jueXingBigLv
      ? undefined
      : this.attributesAt({ awakenings: this.$_jueXingLv + 1 });
  }
  private attributesAt({ level = this.$_nowLv, step = this.$_nowStepLv, awakenings = this.$_jueXingLv } = {}): AttrVO {
    const { cvo } = this;
    if (!cvo) return new AttrVO();
    const { $_quality } = cvo;
    const attributes = cvo.f_getAttrVO().f_clone();
    attributes.f_addAttrVO(cvo.$_levelAttr, table().f_lvAddCVO($_quality, level)?.$_ratio ?? 0);
    attributes.f_addAttrVO(cvo.$_stepAttr, table().f_stepLvAddCVO($_quality, step)?.$_ratio ?? 0);
    attributes.f_addAttrVO(cvo.$_starAttr, table().f_starLvAddCVO($_quality, awakenings)?.$_ratio ?? 0);
    attributes.f_addAttrVO(this.f_getEquipAttr());
    return attributes;
  }
  get f_fight(): number {
    if (this.pos === $_NOT_HAVE_POS) return 0;
    return AttrVO.f_getFight(this.f_attr.f_attrs) + (this.cvo?.$_powerShow ?? 0);
  }

  // Spirit equipment belongs to a battle position. Its attributes go to the spirit that the hero there wears

  f_getEquipArr(): ItemsModelInfo[] {
    // The server does not send the spirit equipment of other players.
    if (!this.$_isSelf || !this.$_heroPos) return [];
    const worn = models.f_getItems().f_getEqmStore();
    const slots = Array.from({ length: $_JINGLING_EQUIP_COUNT }, (_, i) => i + 1);
    return slots.flatMap((slot) => worn.f_getItem(this.$_heroPos, slot, SPIRIT_EQUIPMENT) ?? []);
  }
  f_getEquipAttr(): AttrVO {
    const sum = new AttrVO();
    for (const piece of this.f_getEquipArr()) sum.f_addAttrVO(models.f_getSpiritEquip().f_getItemAttr(piece));
    return sum;
  }

  // Upgrades

  get f_onBattle(): boolean {
    return (this.$_isSelf && this.pos === models.f_getJingLing().$_onBattlePos) || this.$_isBattle;
  }
  /** True if it has been upgraded, so that a rebirth can return the costs. */
  get canHuiShou(): boolean {
    return this.$_nowLv > 1 || this.$_nowStepLv > 0 || this.$_jueXingLv > 0 || this.$_peiYangLv > 0;
  }
  /** Highest level at the current step. */
  get f_nowLvBig(): number {
    return table().f_getBigLv(this.cvo?.$_quality ?? 0, this.$_nowStepLv);
  }
  /** Highest level at the previous step. */
  get f_lastStepLvBig(): number {
    return table().f_getBigLv(this.cvo?.$_quality ?? 0, this.$_nowStepLv - 1);
  }
  f_isBigestLv(): boolean {
    return this.$_nowLv === this.f_nowLvBig && this.$_nowStepLv === this.cvo?.$_stepBigLv;
  }
  /** Fraction of the spirit's attributes that its wearer gets, for example 0.07 for 7 %. */
  get f_dressPercent(): number {
    return this.isUnknown ? 0 : (this.cvo?.f_getDressPercent(this.$_jueXingLv) ?? 0);
  }
  get f_dressPercentNext(): number {
    return this.cvo?.f_getDressPercent(this.$_jueXingLv + 1) ?? 0;
  }
  // Helpers: heroes who make a spirit stronger. The game does not have them yet

  /** Fraction by which helpers increase the spirit's attributes. */
  get f_helpPercent(): number {
    return this.cvo?.f_getHelpPercent(this.$_jueXingLv) ?? 0;
  }
  get f_helpPercentNext(): number {
    return this.cvo?.f_getHelpPercent(this.$_jueXingLv + 1) ?? 0;
  }
  /** Fraction by which helpers strengthen the spirit's anger skill. */
  get f_skillLvPercent(): number {
    return this.cvo?.f_getSkillPercent(this.$_jueXingLv) ?? 0;
  }
  get f_skillLvPercentNext(): number {
    return this.cvo?.f_getSkillPercent(this.$_jueXingLv + 1) ?? 0;
  }
  /** States of the places for helpers, as `$_POS_` constants. */
  f_getPosStateArr(): number[] {
    return this.cvo?.f_getPosStateArr(this.$_peiYangLv) ?? [];
  }
  /** Returns true if the place for a helper exists, even if it is locked. `place` is 1-based. */
  f_isOpenPos(place: number): boolean {
    return !!this.f_getPosStateArr()[place - 1];
  }

  // Upgrade costs

  f_getUpgradeCost(): GainLossVO[] {
    return this.cvo?.f_getUpgradeCost(this.$_nowLv) ?? [];
  }
  f_getUpgradeCostMoney(): GainLossVO[] {
    return this.cvo?.f_getUpgradeCostMoney(this.$_nowLv) ?? [];
  }
  f_getUpStepCost(): GainLossVO[] {
    return this.cvo?.f_getUpStepCost(this.$_nowStepLv) ?? [];
  }
  f_getUpStepCostMoney(): GainLossVO[] {
    return this.cvo?.f_getUpStepCostMoney(this.$_nowStepLv) ?? [];
  }
  f_getJueXingCost(): GainLossVO[] {
    return this.cvo?.f_getJueXingCost(this.$_jueXingLv) ?? [];
  }
  f_getPeiYangCost(): GainLossVO[] {
    return this.cvo?.f_getPeiYangCost(this.$_peiYangLv) ?? [];
  }
  /** Returns how many more levels the player can pay for with his items. */
  f_getMetrialLv(): number {
    return this.affordableLevels((level) => this.cvo?.f_getUpgradeCost(level));
  }
  /** Returns how many more levels the player can pay for with his money. */
  f_getMoneyLv(): number {
    return this.affordableLevels((level) => this.cvo?.f_getUpgradeCostMoney(level));
  }
  private affordableLevels(costOf: (level: number) => GainLossVO[] | undefined): number {
    const sums = new Map<number, number>();
    const maxLevel = this.f_nowLvBig;
    for (let level = this.$_nowLv; level < maxLevel; level++) {
      for (const cost of costOf(level) ?? []) {
        const sum = (sums.get(cost.$_baseId) ?? 0) + cost.num;
        sums.set(cost.$_baseId, sum);
        if (cost.f_selfCount < sum) return level - this.$_nowLv;
      }
    }
    return maxLevel - this.$_nowLv;
  }

  // Wearer

  f_getHeroInfo(): ItemsModelInfo | undefined {
    return this.$_heroPos ? models.f_getHero(this.$_isSelf).f_getItemByPos(this.$_heroPos) : undefined;
  }
  /** Returns a helper. The helper in place 1 is the hero at battle position 1, and so on. */
  f_getHelpHeroInfo(position: number): ItemsModelInfo | undefined {
    return position ? models.f_getItems().f_getHeroStore().f_getItemByPos(position) : undefined;
  }
}

const table = (): JingLingDicCVO => GameManager.cvo.f_getJingLing();
