import { ActivityConst } from '../../activity/framework/ActivityConst';

/** Activity tabs of the daily dungeons, in the order of the dungeon types, which begin with 1. */
export const tabs: readonly number[] = [
  ActivityConst.$_FUBEN_COIN,
  ActivityConst.$_FUBEN_HERO_GRADE,
  ActivityConst.$_FUBEN_HERO_EXP,
  ActivityConst.$_FUBEN_HERO_FRAG,
  ActivityConst.$_FUBEN_SHENWEN,
  ActivityConst.$_FUBEN_EQUIP,
];
/** Returns the type of the dungeon on a tab, or 0 if there is none. */
export const typeOfTab = (tab: number): number => tabs.indexOf(tab) + 1;
