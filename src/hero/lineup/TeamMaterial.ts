import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroEvent } from './HeroEvent';
import { heroStore } from './heroStore';
import { TeamSoulReds } from './TeamSoulReds';

/** Returns whether the player still has the hero and can spend it. */
const isSpare = (hero: ItemsModelInfo) => heroStore().f_getItemById(hero.id) === hero && hero.f_isCanLoss();

/**
 * The heroes that the player selects as material for the star-up of another hero. A star-up has a list of requirements,
 * such as "two heroes with five stars". The player selects heroes for one requirement at a time.
 */
export abstract class TeamMaterial extends TeamSoulReds {
  /** Selected heroes, in the order in which the player selected them. */
  declare $_tupoSelectList: ItemsModelInfo[];
  // The requirement for which the player is selecting heroes
  /** Item id of the required hero, 0 if any card is accepted. */
  declare $_tupoSelectItemBase: number;
  /** Required number of heroes. */
  declare $_tupoSelectCnt: number;
  /** Index in the list of requirements. Two requirements can be the same in everything else. */
  declare $_tupoSelectIndex: number;
  /** Index of the requirement for which each hero is selected. */
  declare private requirementOf: Map<ItemsModelInfo, number>;
  /** The star-up on the screen costs this many copies of the hero. */
  declare $_tupoSelfNeed: number;
  /** Whether the player has everything that this star-up costs. */
  declare $_isHeroCanTupo: boolean;

  override f_init(): void {
    super.f_init();
    this.$_tupoSelectList = [];
    this.requirementOf = new Map();
    this.$_tupoSelectItemBase = 0;
    this.$_tupoSelectCnt = 0;
    this.$_tupoSelectIndex = 0;
    this.$_tupoSelfNeed = 0;
    this.$_isHeroCanTupo = false;
  }

  override f_clearTupoSelected(): void {
    const selected = this.$_tupoSelectList;
    for (const hero of selected) hero.$_tempStarItemBase = 0;
    this.$_tupoSelectList = [];
    this.requirementOf.clear();
    if (selected.length) this.raise(HeroEvent.$_TUPO_SELECTED);
  }
  /** Deselects heroes that can no longer be spent, because they are gone or in use. */
  deselectMissingMaterial(): void {
    for (const hero of this.$_tupoSelectList.filter((selected) => !isSpare(selected))) {
      this.f_checkTupoSelected(hero.$_tempStarItemBase, hero);
    }
  }
  /**
   * Saves the selection and returns a function that restores it. If `f_clearTupoSelected` has been called since then,
   * the returned function deselects all heroes instead.
   */
  saveMaterialSelection(): () => void {
    const list = this.$_tupoSelectList;
    const saved = list.map((hero) => {
      return { hero, item: hero.$_tempStarItemBase, index: this.requirementOf.get(hero) ?? 0 };
    });
    return () => {
      const wasCleared = this.$_tupoSelectList !== list;
      this.f_clearTupoSelected();
      if (wasCleared) return;
      for (const { hero, item, index } of saved.filter((selected) => isSpare(selected.hero))) {
        hero.$_tempStarItemBase = item;
        this.requirementOf.set(hero, index);
        this.$_tupoSelectList.push(hero);
      }
      this.raise(HeroEvent.$_TUPO_SELECTED);
    };
  }
  f_isTupoSelect(hero: ItemsModelInfo): boolean {
    return this.$_tupoSelectList.includes(hero);
  }
  /**
   * Returns how many heroes are selected for the requirement with this index. Without an index, counts the heroes for
   * all requirements with this item and number of stars.
   */
  f_getTupoSelectCnt(item: number, star: number, index?: number): number {
    return this.$_tupoSelectList.filter((hero) =>
      index === undefined
        ? hero.$_tempStarItemBase === item && hero.f_getStar() === star
        : this.requirementOf.get(hero) === index,
    ).length;
  }
  /**
   * Selects a hero for the current requirement, or deselects the hero if it is selected already. Returns whether it is
   * selected now.
   */
  f_checkTupoSelected(item: number, hero: ItemsModelInfo, showMsg = false): boolean {
    const wasSelected = this.f_isTupoSelect(hero);
    if (wasSelected) {
      hero.$_tempStarItemBase = 0;
      this.requirementOf.delete(hero);
      this.$_tupoSelectList.splice(this.$_tupoSelectList.indexOf(hero), 1);
    } else if (this.f_getTupoSelectCnt(item, hero.f_getStar(), this.$_tupoSelectIndex) >= this.$_tupoSelectCnt) {
      if (showMsg) FloatMsg.f_show(word('heroIV231'));
      return false;
    } else {
      hero.$_tempStarItemBase = item;
      this.requirementOf.set(hero, this.$_tupoSelectIndex);
      this.$_tupoSelectList.push(hero);
    }
    this.raise(HeroEvent.$_TUPO_SELECTED);
    return !wasSelected;
  }
  /**
   * Returns up to `count` copies of a hero that have gained exactly `tupo` stars. Copies with low phases and levels
   * come first. A count of -1 returns all copies.
   */
  f_getSelfLossList(item: number, count: number, excludeId = 0, tupo = 0): ItemsModelInfo[] {
    if (count <= 0 && count !== -1) return [];
    const found = heroStore()
      .f_getInfoListByBase(item)
      .filter((hero) => hero.id !== excludeId && hero.f_tupo === tupo)
      .sort((a, b) => a.f_phase - b.f_phase || a.f_level - b.f_level);
    return count > 0 ? found.slice(0, count) : found;
  }
  /** Same as `f_getSelfLossList`, but leaves out copies that cannot be spent, and returns ids. */
  f_getSelfLossIdList(item: number, count: number, excludeId = 0, tupo = 0): number[] {
    if (count <= 0 && count !== -1) return [];
    const free = this.f_getSelfLossList(item, -1, excludeId, tupo).filter((hero) => hero.f_isCanLoss());
    return (count > 0 ? free.slice(0, count) : free).map((hero) => hero.id);
  }
}
