import { ActivityConst } from '../../activity/framework/ActivityConst';

const { $_FUBEN_COIN, $_FUBEN_EQUIP, $_FUBEN_HERO_EXP, $_FUBEN_HERO_FRAG, $_FUBEN_HERO_GRADE, $_FUBEN_SHENWEN } =
  ActivityConst;
/** Activity tabs of the daily dungeons, in the order of the dungeon types, which begin with 1. */
export const tabs: readonly number[] = [
  ...[$_FUBEN_COIN, $_FUBEN_HERO_GRADE, $_FUBEN_HERO_EXP],
  ...[$_FUBEN_HERO_FRAG, $_FUBEN_SHENWEN, $_FUBEN_EQUIP],
];
/** Returns the type of the dungeon on a tab, or 0 if there is none. */
export const typeOfTab = (tab: number): number => tabs.indexOf(tab) + 1;
