import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BATTLE_POSITIONS, type IHeroModel } from '../lineup/IHeroModel';
import { type HeroTab, HeroViewConst } from './HeroViewConst';
import { heroTabs } from './heroTabs';

const { $_TAB_LEV, $_TAB_STAR, $_TAB_SOUL, $_TAB_JUEXING } = HeroViewConst;
/** Only heroes above this quality grade have war souls. */
const MAX_QUALITY_WITHOUT_SOULS = 3;

interface Rule {
  /** Unlock rule. A tap on a locked tab shows its text. */
  opens: number;
  /** Label images for the normal and the selected state. */
  labels: readonly [string, string];
  isShown(hero: ItemsModelInfo): boolean;
  isRed(hero: ItemsModelInfo, model: IHeroModel): boolean;
}

/** Rules of the hero screen for its tabs. The growth features provide the views. */
export const tabRules: Readonly<Record<HeroTab, Rule>> = {
  [$_TAB_LEV]: {
    opens: OpenCVO.$_HERO_LEV,
    labels: ['label_tab_peiyan1_png', 'label_tab_peiyan2_png'],
    isShown: () => true,
    isRed: (hero, model) => model.f_isCanLevUp(hero) || model.f_isCanPhase(hero) || model.f_isAimUpRed(hero),
  },
  [$_TAB_STAR]: {
    opens: OpenCVO.$_HERO_TUPO,
    labels: ['label_tab_shengxin1_png', 'label_tab_shengxin2_png'],
    isShown: (hero) => heroTabs.has('HeroStarView') && canStarUp(hero),
    isRed: (hero, model) => model.f_isCanTupo(hero) || model.f_isSantaOpenRed(hero),
  },
  [$_TAB_SOUL]: {
    opens: OpenCVO.$_HERO_SOUL,
    labels: ['label_tab_zhanling1_png', 'label_tab_zhanling2_png'],
    isShown: (hero) => heroTabs.has('HeroSoulInfoView') && fights(hero),
    isRed: (hero, model) => !!model.$_soulRed[hero.pos],
  },
  [$_TAB_JUEXING]: {
    opens: OpenCVO.$_HERO_JUEXING,
    labels: ['label_tab_juexing1_png', 'label_tab_juexing2_png'],
    isShown: (hero) => heroTabs.has('HeroJueXingView') && fights(hero) && canStarUp(hero) && canAwaken(hero),
    isRed: (hero, model) => !!model.$_juexingRed[hero.pos],
  },
};
export const allTabs: readonly HeroTab[] = [$_TAB_LEV, $_TAB_STAR, $_TAB_SOUL, $_TAB_JUEXING];

/** Growth that belongs to a position is available only for heroes in battle positions. */
const fights = ({ pos }: ItemsModelInfo) => BATTLE_POSITIONS.includes(pos);
function canStarUp(hero: ItemsModelInfo): boolean {
  const card = hero.f_heroCVO;
  return !!card && (card.f_isMainRole || card.f_baseStar < card.$_tupoMax);
}
function canAwaken(hero: ItemsModelInfo): boolean {
  const card = hero.f_heroCVO;
  if (!card) return false;
  const star = card.f_isMainRole ? hero.f_getStar() : card.$_levType;
  return star >= GameManager.cvo.f_getHeroJueXing().f_juexingLimit;
}

/** Returns whether the tab can be selected. With `fromTap`, a message tells the player why not. */
export function canChoose(tab: HeroTab, hero: ItemsModelInfo | null, fromTap: boolean): boolean {
  if (!OpenCVO.f_isOpenOne(tabRules[tab].opens, fromTap)) return false;
  return tab !== $_TAB_SOUL || (!!hero && hero.f_quality > MAX_QUALITY_WITHOUT_SOULS);
}
