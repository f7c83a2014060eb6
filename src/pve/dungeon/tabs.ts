import { ActivityConst } from '../../activity/framework/ActivityConst';

const { $_FUBEN_COIN, $_FUBEN_EQUIP, $_FUBEN_HERO_EXP, $_FUBEN_HERO_FRAG, $_FUBEN_HERO_GRADE, $_FUBEN_SHENWEN } =
  ActivityConst;
/** Activity tab of each daily dungeon. The position is the dungeon type minus 1. */
export const tabs: readonly number[] = [
  ...[$_FUBEN_COIN, $_FUBEN_HERO_GRADE, $_FUBEN_HERO_EXP],
  ...[$_FUBEN_HERO_FRAG, $_FUBEN_SHENWEN, $_FUBEN_EQUIP],
];
export const typeOfTab = (tab: number): number => tabs.indexOf(tab) + 1;
