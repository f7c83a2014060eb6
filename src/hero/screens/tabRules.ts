import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BATTLE_POSITIONS, type IHeroModel } from '../lineup/IHeroModel';
import { type HeroTab, HeroViewConst } from './HeroViewConst';
import { heroTabs } from './heroTabs';

const { $_TAB_LEV, $_TAB_STAR, $_TAB_SOUL, $_TAB_JUEXING } = HeroViewConst;
/** Heroes of this quality or a lower one cannot use the war souls of their position. */
const MAX_QUALITY_WITHOUT_SOULS = 3;

interface TabRule {
  /** Unlock rule of the tab. If the player taps the locked tab, a message tells him the condition. */
  unlockRule: number;
  /** Whether the tab exists for this hero. */
  isShown(hero: ItemsModelInfo): boolean;
  /** Whether the tab has a red dot. */
  isRed(hero: ItemsModelInfo, model: IHeroModel): boolean;
}

/** Decides when the hero screen shows each tab, locks it and marks it with a red dot. `heroTabs.ts` has their views. */
export const tabRules: Readonly<Record<HeroTab, TabRule>> = {
  [$_TAB_LEV]: {
    unlockRule: OpenCVO.$_HERO_LEV,
    isShown: () => true,
    isRed: (hero, model) => model.f_isCanLevUp(hero) || model.f_isCanPhase(hero) || model.f_isAimUpRed(hero),
  },
  [$_TAB_STAR]: {
    unlockRule: OpenCVO.$_HERO_TUPO,
    isShown: (hero) => heroTabs.has('HeroStarView') && canStarUp(hero),
    isRed: (hero, model) => model.f_isCanTupo(hero) || model.f_isSantaOpenRed(hero),
  },
  [$_TAB_SOUL]: {
    unlockRule: OpenCVO.$_HERO_SOUL,
    isShown: (hero) => heroTabs.has('HeroSoulInfoView') && isInBattlePosition(hero),
    isRed: (hero, model) => !!model.$_soulRed[hero.pos],
  },
  [$_TAB_JUEXING]: {
    unlockRule: OpenCVO.$_HERO_JUEXING,
    isShown: (hero) =>
      heroTabs.has('HeroJueXingView') && isInBattlePosition(hero) && canStarUp(hero) && canAwaken(hero),
    isRed: (hero, model) => !!model.$_juexingRed[hero.pos],
  },
};
export const allTabs: readonly HeroTab[] = [$_TAB_LEV, $_TAB_STAR, $_TAB_SOUL, $_TAB_JUEXING];

/** War souls and awakening belong to a battle position, so only the heroes there have these tabs. */
const isInBattlePosition = ({ pos }: ItemsModelInfo) => BATTLE_POSITIONS.includes(pos);
function canStarUp(hero: ItemsModelInfo): boolean {
  const card = hero.f_heroCVO;
  return !!card && (card.f_isMainRole || card.f_baseStar < card.$_tupoMax);
}
function canAwaken(hero: ItemsModelInfo): boolean {
  const card = hero.f_heroCVO;
  const limit = GameManager.cvo.f_getHeroJueXing().f_juexingLimit;
  return !!card && ((card.f_isMainRole && hero.f_getStar() >= limit) || card.$_levType >= limit);
}

/**
 * Returns whether the player can select the tab for this hero. If the unlock rule of the tab is not met and `fromTap`
 * is true, a message tells the player.
 */
export function canChoose(tab: HeroTab, hero: ItemsModelInfo | null, fromTap: boolean): boolean {
  if (!OpenCVO.f_isOpenOne(tabRules[tab].unlockRule, fromTap)) return false;
  return tab !== $_TAB_SOUL || (!!hero && hero.f_quality > MAX_QUALITY_WITHOUT_SOULS);
}
