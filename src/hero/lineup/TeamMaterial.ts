import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroEvent } from './HeroEvent';
import { heroStore } from './heroStore';
import { TeamSoulReds } from './TeamSoulReds';

/** Returns whether the player still has the hero and can spend it. */
const isSpare = (hero: ItemsModelInfo) => heroStore().f_getItemById(hero.id) === hero && hero.f_isCanLoss();

/** The heroes that the player selects as material for the star-up of another hero. */
export abstract class TeamMaterial extends TeamSoulReds {
  /** In the order in which they were selected. */
  declare $_tupoSelectList: ItemsModelInfo[];
  // The requirement for which the player is selecting heroes: its item and number
  declare $_tupoSelectItemBase: number;
  declare $_tupoSelectCnt: number;
  /** Index in the list of requirements. Two of them can ask for the same star. */
  declare $_tupoSelectIndex: number;
  declare private requirementOf: Map<ItemsModelInfo, number>;
  /** Number of copies of the hero that the shown star-up costs, and whether it is possible. */
  declare $_tupoSelfNeed: number;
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
    const picked = this.$_tupoSelectList;
    for (const hero of picked) hero.$_tempStarItemBase = 0;
    this.$_tupoSelectList = [];
    this.requirementOf.clear();
    if (picked.length) this.raise(HeroEvent.$_TUPO_SELECTED);
  }
  /** Deselects heroes that are gone or in use by now. */
  deselectMissingMaterial(): void {
    for (const hero of this.$_tupoSelectList.filter((picked) => !isSpare(picked))) {
      this.f_checkTupoSelected(hero.$_tempStarItemBase, hero);
    }
  }
  /**
   * Remembers the selection and returns a function that restores it. That function restores nothing if the selection
   * has been cleared in the meantime.
   */
  saveMaterialSelection(): () => void {
    const list = this.$_tupoSelectList;
    const picks = this.$_tupoSelectList.map((hero) => {
      return { hero, item: hero.$_tempStarItemBase, index: this.requirementOf.get(hero) ?? 0 };
    });
    return () => {
      const isGivenUp = this.$_tupoSelectList !== list;
      this.f_clearTupoSelected();
      if (isGivenUp) return;
      for (const { hero, item, index } of picks.filter((pick) => isSpare(pick.hero))) {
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
  /** `index` is the index of the requirement in its list. */
  isSelectedFor(hero: ItemsModelInfo, index: number): boolean {
    return this.requirementOf.get(hero) === index;
  }
  /**
   * Returns how many heroes are selected for a requirement, which is identified by its index or else by its item and
   * star.
   */
  f_getTupoSelectCnt(item: number, star: number, index?: number): number {
    return this.$_tupoSelectList.filter((hero) =>
      index === undefined
        ? hero.$_tempStarItemBase === item && hero.f_getStar() === star
        : this.requirementOf.get(hero) === index,
    ).length;
  }
  /** Selects a hero for the current requirement, or deselects it. Returns whether it is selected now. */
  f_checkTupoSelected(item: number, hero: ItemsModelInfo, showMsg = false): boolean {
    const isPicked = this.f_isTupoSelect(hero);
    if (isPicked) {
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
    return !isPicked;
  }
  /**
   * Returns copies of a hero that have been starred up `tupo` times, the least developed first. A count of -1 returns
   * all.
   */
  f_getSelfLossList(item: number, count: number, excludeId = 0, tupo = 0): ItemsModelInfo[] {
    if (count <= 0 && count !== -1) return [];
    const found = heroStore()
      .f_getInfoListByBase(item)
      .filter((hero) => hero.id !== excludeId && hero.f_tupo === tupo)
      .sort((a, b) => a.f_phase - b.f_phase || a.f_level - b.f_level);
    return count > 0 ? found.slice(0, count) : found;
  }
  /** Same as `f_getSelfLossList`, but returns the ids of only those copies that can be spent. */
  f_getSelfLossIdList(item: number, count: number, excludeId = 0, needStar = 0): number[] {
    if (count <= 0 && count !== -1) return [];
    const free = this.f_getSelfLossList(item, -1, excludeId, needStar).filter((hero) => hero.f_isCanLoss());
    return (count > 0 ? free.slice(0, count) : free).map((hero) => hero.id);
  }
}
