import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroEvent } from './HeroEvent';
import { heroStore } from './heroStore';
import { TeamSoulReds } from './TeamSoulReds';

/** The player still has him and can spend him. */
const isSpare = (hero: ItemsModelInfo) => heroStore().f_getItemById(hero.id) === hero && hero.f_isCanLoss();

/** The heroes that the player picks to be spent for the star of another. */
export abstract class TeamMaterial extends TeamSoulReds {
  /** In the order in which they were picked. */
  declare $_tupoSelectList: ItemsModelInfo[];
  // The requirement that the player is filling: its item and number
  declare $_tupoSelectItemBase: number;
  declare $_tupoSelectCnt: number;
  /** Its place in the list of requirements: two of them can ask for the same star. */
  declare $_tupoSelectIndex: number;
  declare private pickedFor: Map<ItemsModelInfo, number>;
  /** The own copies that the shown star takes, and whether it can be reached. */
  declare $_tupoSelfNeed: number;
  declare $_isHeroCanTupo: boolean;

  override f_init(): void {
    super.f_init();
    this.$_tupoSelectList = [];
    this.pickedFor = new Map();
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
    this.pickedFor.clear();
    if (picked.length) this.raise(HeroEvent.$_TUPO_SELECTED);
  }
  /** Puts back who is gone or in use by now. */
  f_dropLostPicks(): void {
    for (const hero of this.$_tupoSelectList.filter((picked) => !isSpare(picked))) {
      this.f_checkTupoSelected(hero.$_tempStarItemBase, hero);
    }
  }
  /** Remembers the picks, and gives back how they are put in force again, unless all have been given up meanwhile. */
  f_keepPicks(): () => void {
    const list = this.$_tupoSelectList;
    const picks = this.$_tupoSelectList.map((hero) => {
      return { hero, item: hero.$_tempStarItemBase, index: this.pickedFor.get(hero) ?? 0 };
    });
    return () => {
      const isGivenUp = this.$_tupoSelectList !== list;
      this.f_clearTupoSelected();
      if (isGivenUp) return;
      for (const { hero, item, index } of picks.filter((pick) => isSpare(pick.hero))) {
        hero.$_tempStarItemBase = item;
        this.pickedFor.set(hero, index);
        this.$_tupoSelectList.push(hero);
      }
      this.raise(HeroEvent.$_TUPO_SELECTED);
    };
  }
  f_isTupoSelect(hero: ItemsModelInfo): boolean {
    return this.$_tupoSelectList.includes(hero);
  }
  /** `index` is the place of the requirement in its list. */
  f_isPickedFor(hero: ItemsModelInfo, index: number): boolean {
    return this.pickedFor.get(hero) === index;
  }
  /** How many are picked for a requirement: by its place in the list, or for want of that by its item and star. */
  f_getTupoSelectCnt(item: number, star: number, index?: number): number {
    return this.$_tupoSelectList.filter((hero) =>
      index === undefined
        ? hero.$_tempStarItemBase === item && hero.f_getStar() === star
        : this.pickedFor.get(hero) === index,
    ).length;
  }
  /** Picks a hero for the requirement that the player is filling, or puts him back. True when he is picked now. */
  f_checkTupoSelected(item: number, hero: ItemsModelInfo, showMsg = false): boolean {
    const isPicked = this.f_isTupoSelect(hero);
    if (isPicked) {
      hero.$_tempStarItemBase = 0;
      this.pickedFor.delete(hero);
      this.$_tupoSelectList.splice(this.$_tupoSelectList.indexOf(hero), 1);
    } else if (this.f_getTupoSelectCnt(item, hero.f_getStar(), this.$_tupoSelectIndex) >= this.$_tupoSelectCnt) {
      if (showMsg) FloatMsg.f_show(word('heroIV231'));
      return false;
    } else {
      hero.$_tempStarItemBase = item;
      this.pickedFor.set(hero, this.$_tupoSelectIndex);
      this.$_tupoSelectList.push(hero);
    }
    this.raise(HeroEvent.$_TUPO_SELECTED);
    return !isPicked;
  }
  /** Copies of a hero outside the line-up, the least grown first; count -1 gives all. `tupo`: starred up so often. */
  f_getSelfLossList(item: number, count: number, excludeId = 0, tupo = 0): ItemsModelInfo[] {
    if (count <= 0 && count !== -1) return [];
    const found = heroStore()
      .f_getInfoListByBase(item)
      .filter((hero) => hero.id !== excludeId && hero.f_tupo === tupo)
      .sort((a, b) => a.f_phase - b.f_phase || a.f_level - b.f_level);
    return count > 0 ? found.slice(0, count) : found;
  }
  /** Those of them that can be spent. */
  f_getSelfLossIdList(item: number, count: number, excludeId = 0, needStar = 0): number[] {
    if (count <= 0 && count !== -1) return [];
    const free = this.f_getSelfLossList(item, -1, excludeId, needStar).filter((hero) => hero.f_isCanLoss());
    return (count > 0 ? free.slice(0, count) : free).map((hero) => hero.id);
  }
}
