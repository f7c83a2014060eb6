import { GuideConst as G } from '../guide/GuideConst';
import { RedId } from '../red/RedId';
import type { CheckRed } from './CheckRed';

/** An element of the home screen that can have a red dot or a "new" mark. */
interface Element {
  /** The element is redrawn when one of these red dots changes. */
  reds?: readonly number[];
  /**
   * Guide groups. Each of them stands for a function that guides explain to a new player. The element is redrawn when
   * the "new" mark of one of these functions changes.
   */
  groups?: readonly number[];
  draw(check: CheckRed): void;
}

/** Guide groups whose functions are in the city. */
export const CITY_GROUPS = [
  G.$_GROUP_YONGZHE_JIE,
  G.$_GROUP_GONGFANG,
  G.$_GROUP_SHENWEN,
  G.$_GROUP_YXSD,
  G.$_GROUP_SKZF,
  G.$_GROUP_LIANQI,
];
/** Guide groups whose functions are outside the city. */
export const FIELD_GROUPS = [
  G.$_GROUP_ARENA_COMBAT,
  G.$_GROUP_WUJIN_COMBAT,
  G.$_GROUP_VIVO,
  G.$_GROUP_DINAO,
  G.$_GROUP_XSRW,
  G.$_GROUP_MOLONG,
  G.$_GROUP_SHENGDIAN,
  G.$_GROUP_FUBAN,
];
/** Guide groups whose functions are on the idle map. */
export const BATTLE_GROUPS = [G.$_GROUP_MAOXIAN, G.$_GROUP_QUICK_COMBAT];
/** The bag button has a red dot while one of these is on. */
export const BAG_REDS = [
  RedId.EQUIPMENT_BETTER,
  RedId.ITEMS,
  RedId.HERO_FRAGMENTS,
  RedId.EQUIPMENT_FRAGMENTS,
  RedId.COSTUME_ITEMS,
];

/**
 * Elements of the home screen in drawing order. Buttons that lead to a scene have no `reds` here. `CheckRed` redraws
 * them when a red dot in their scene changes.
 */
const elements = {
  $_checkRoleRedIcon: {
    reds: [
      RedId.HERO_LEVEL,
      RedId.HERO_STAR,
      RedId.HERO_BETTER,
      RedId.HERO_ASSIST,
      RedId.WAR_SOULS,
      RedId.AWAKENING,
      RedId.RUNES,
      RedId.COSTUMES,
      RedId.TITLES,
      RedId.GOAL_STAR,
      RedId.SPIRITS_WORN,
    ],
    draw: (check) => check.f_checkRoleRed(),
  },
  $_checkGuildRedIcon: { draw: (check) => check.f_checkGuildRed() },
  $_checkGuildNewIcon: { groups: [G.$_GROUP_GUILD], draw: (check) => check.f_checkGuildNew() },
  $_checkMainRedIcon: { draw: (check) => check.f_checkMainRed() },
  $_checkMainNewIcon: { groups: CITY_GROUPS, draw: (check) => check.f_checkMainNew() },
  $_checkBagRedIcon: { reds: BAG_REDS, draw: (check) => check.f_checkBagRed() },
  $_checkMaoxianRedIcon: { draw: (check) => check.f_checkMaoxianRed() },
  $_checkMaoxianNewIcon: { groups: FIELD_GROUPS, draw: (check) => check.f_checkMaoxianNew() },
  $_checkBattleNewIcon: { groups: BATTLE_GROUPS, draw: (check) => check.f_checkBattleNew() },
  $_checkTaskRedIcon: { reds: [RedId.GOALS], draw: (check) => check.f_checkRenWuRed() },
} satisfies Record<string, Element>;

export type ElementName = keyof typeof elements;
export const orderedElements = Object.entries(elements) as readonly (readonly [ElementName, Element])[];
