import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i32, list, row } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { JingLingConst } from './JingLingConst';
import type { JingLingCVO, JingLingDicCVO } from './tables';

const { $_NOT_HAVE_POS, $_JINGLING_EQUIP_COUNT } = JingLingConst;
/** Worn equipment of this kind is that of spirits. */
const OF_SPIRITS = 1;

/** A spirit: one that the player owns, one that another player's hero wears, or what nobody owns. */
export class JingLingInfo extends row({
  /** Its place among those that the player has; the battle position of another player's. */
  pos: i32,
  id: i32,
  /** The battle position that wears it, 0 for none. */
  $_heroPos: i8,
  $_nowLv: i8,
  $_nowStepLv: i8,
  /** How often it has awakened. */
  $_jueXingLv: i8,
  $_skillList: list(i32),
}) {
  /** As an entry of a list; a new icon shows it once. */
  num = 1;
  $_peiYangLv = 0;
  /** The player owns it. */
  $_isMy = false;
  /** It is no other player's. */
  $_isSelf = true;
  /** Another player's: it fights with his line-up. */
  $_isBattle = false;
  /** As `f_attr` has last worked them out. */
  $_attr?: AttrVO;

  get cvo(): JingLingCVO | undefined {
    return table().f_getCVO(this.id);
  }
  /** Nobody owns it, and it is not looked at in the book. */
  private get isBlank(): boolean {
    return this.pos === $_NOT_HAVE_POS && !models.f_getJingLing().$_fromBookLink;
  }

  // Attributes: every bag is new, and the caller's

  get f_attr(): AttrVO {
    this.f_initAttr();
    return this.$_attr as AttrVO;
  }
  f_initAttr(): void {
    this.$_attr = this.isBlank ? new AttrVO() : this.grown();
  }
  /** Those that it has or, to compare, had a step before. */
  f_lastAttr(_unused?: unknown, isStepBack = false): AttrVO {
    return this.isBlank ? new AttrVO() : this.grown({ step: this.$_nowStepLv - (isStepBack ? 1 : 0) });
  }
  get f_nextLvAttr(): AttrVO | undefined {
    return this.isBlank || this.f_isBigestLv() ? undefined : this.grown({ level: this.$_nowLv + 1 });
  }
  get f_nextStepAttr(): AttrVO | undefined {
    return this.$_nowStepLv === this.cvo?.$_stepBigLv ? undefined : this.grown({ step: this.$_nowStepLv + 1 });
  }
  get f_nextStarAttr(): AttrVO | undefined {
    return this.$_jueXingLv === this.cvo?.$_jueXingBigLv ? undefined : this.grown({ star: this.$_jueXingLv + 1 });
  }
  private grown({ level = this.$_nowLv, step = this.$_nowStepLv, star = this.$_jueXingLv } = {}): AttrVO {
    const { cvo } = this;
    if (!cvo) return new AttrVO();
    const { $_quality } = cvo;
    const bag = cvo.f_getAttrVO().f_clone();
    bag.f_addAttrVO(cvo.$_levelAttr, table().f_lvAddCVO($_quality, level)?.$_ratio ?? 0);
    bag.f_addAttrVO(cvo.$_stepAttr, table().f_stepLvAddCVO($_quality, step)?.$_ratio ?? 0);
    bag.f_addAttrVO(cvo.$_starAttr, table().f_starLvAddCVO($_quality, star)?.$_ratio ?? 0);
    bag.f_addAttrVO(this.f_getEquipAttr());
    return bag;
  }
  get f_fight(): number {
    if (this.pos === $_NOT_HAVE_POS) return 0;
    return AttrVO.f_getFight(this.f_attr.f_attrs) + (this.cvo?.$_powerShow ?? 0);
  }

  // Spirit equipment stays with the battle position

  f_getEquipArr(): ItemsModelInfo[] {
    // Nobody tells what others' spirits wear.
    if (!this.$_isSelf || !this.$_heroPos) return [];
    const worn = models.f_getItems().f_getEqmStore();
    const slots = Array.from({ length: $_JINGLING_EQUIP_COUNT }, (_, i) => i + 1);
    return slots.flatMap((slot) => worn.f_getItem(this.$_heroPos, slot, OF_SPIRITS) ?? []);
  }
  f_getEquipAttr(): AttrVO {
    const sum = new AttrVO();
    for (const piece of this.f_getEquipArr()) sum.f_addAttrVO(models.f_getSpiritEquip().f_getItemAttr(piece));
    return sum;
  }

  // How far it has grown

  get f_onBattle(): boolean {
    return (this.$_isSelf && this.pos === models.f_getJingLing().$_onBattlePos) || this.$_isBattle;
  }
  /** It has grown, so that rebirth gives something back. */
  get canHuiShou(): boolean {
    return this.$_nowLv > 1 || this.$_nowStepLv > 0 || this.$_jueXingLv > 0 || this.$_peiYangLv > 0;
  }
  /** The highest level at its step, and at the one before. */
  get f_nowLvBig(): number {
    return table().f_getBigLv(this.cvo?.$_quality ?? 0, this.$_nowStepLv);
  }
  get f_lastStepLvBig(): number {
    return table().f_getBigLv(this.cvo?.$_quality ?? 0, this.$_nowStepLv - 1);
  }
  f_isBigestLv(): boolean {
    return this.$_nowLv === this.f_nowLvBig && this.$_nowStepLv === this.cvo?.$_stepBigLv;
  }
  /** The part of its attributes that its wearer has: 0.07 for 7 %. */
  get f_dressPercent(): number {
    return this.isBlank ? 0 : (this.cvo?.f_getDressPercent(this.$_jueXingLv) ?? 0);
  }
  get f_dressPercentNext(): number {
    return this.cvo?.f_getDressPercent(this.$_jueXingLv + 1) ?? 0;
  }
  /** The parts that helpers add to its attributes and to its great skill. */
  get f_helpPercent(): number {
    return this.cvo?.f_getHelpPercent(this.$_jueXingLv) ?? 0;
  }
  get f_helpPercentNext(): number {
    return this.cvo?.f_getHelpPercent(this.$_jueXingLv + 1) ?? 0;
  }
  get f_skillLvPercent(): number {
    return this.cvo?.f_getSkillPercent(this.$_jueXingLv) ?? 0;
  }
  get f_skillLvPercentNext(): number {
    return this.cvo?.f_getSkillPercent(this.$_jueXingLv + 1) ?? 0;
  }
  f_getPosStateArr(): number[] {
    return this.cvo?.f_getPosStateArr(this.$_peiYangLv) ?? [];
  }
  /** There is such a place for a helper, from 1 on; it may still be locked. */
  f_isOpenPos(place: number): boolean {
    return !!this.f_getPosStateArr()[place - 1];
  }

  // What it takes to grow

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
  /** For how many levels the items suffice, and for how many the money. */
  f_getMetrialLv(): number {
    return this.levelsPaid((level) => this.cvo?.f_getUpgradeCost(level));
  }
  f_getMoneyLv(): number {
    return this.levelsPaid((level) => this.cvo?.f_getUpgradeCostMoney(level));
  }
  private levelsPaid(costOf: (level: number) => GainLossVO[] | undefined): number {
    const sums = new Map<number, number>();
    const cap = this.f_nowLvBig;
    for (let level = this.$_nowLv; level < cap; level++) {
      for (const cost of costOf(level) ?? []) {
        const sum = (sums.get(cost.$_baseId) ?? 0) + cost.num;
        sums.set(cost.$_baseId, sum);
        if (cost.f_selfCount < sum) return level - this.$_nowLv;
      }
    }
    return Math.max(0, cap - this.$_nowLv);
  }

  // Who wears it

  f_getHeroInfo(): ItemsModelInfo | undefined {
    return this.$_heroPos ? models.f_getHero(this.$_isSelf).f_getItemByPos(this.$_heroPos) : undefined;
  }
  f_getHelpHeroInfo(position: number): ItemsModelInfo | undefined {
    return position ? models.f_getItems().f_getHeroStore().f_getItemByPos(position) : undefined;
  }
}

const table = (): JingLingDicCVO => GameManager.cvo.f_getJingLing();
