import { events } from '../../framework/events';

const LOCATIONS = 5;
/** Frames of treasures by quality; those that are not named are grey. */
const TREASURE_FRAMES: Record<number, string> = {
  2: 'comN3_spkuang_lv2_png',
  3: 'comN3_spkuang_lan2_png',
  4: 'comN3_spkuang_zi2_png',
  5: 'comN3_spkuang_cheng2_png',
  6: 'comN3_spkuang_hong2_png',
  7: 'comN3_spkuang_huang2_png',
};

/** How items are numbered and told apart. */
export const ItemsConst = {
  // Stores
  $_BAG: 1,
  /** What the line-up wears. */
  $_EQUIE: 2,
  $_MAOXIAN: 3,
  /** Heroes and their fragments. */
  $_HERO: 99,

  // Checks of red dots, as bits of the items model
  $_RED_CHECK_EQM: 1,
  /** Strengthening and refining what is worn. */
  $_RED_CHECK_EQM_UP: 2,
  $_RED_ITEM_USE: 4,
  $_RED_HECHENG_HERO: 8,
  $_RED_HECHENG_EQM: 16,
  $_RED_JINGLING_HERO: 32,

  // Groups
  $_GROUP_COMMON: 0,
  /** Equipment, treasures and runes, told apart by their type. */
  $_GROUP_EQUIP: 1,
  $_GROUP_HERO: 2,
  $_GROUP_HERO_CLIP: 3,
  $_GROUP_EQM_CLIP: 4,
  $_GROUP_MAOXIAN: 6,
  $_GROUP_CLIP: 7,
  $_GROUP_MONEY: 11,
  $_GROUP_GIFT_SELECT: 12,
  $_GROUP_GIFT_RAND: 13,
  $_GROUP_DRESS: 14,
  $_GROUP_TITLE: 15,
  $_GROUP_ZHANLING: 16,
  $_GROUP_JINGLING: 17,
  $_GROUP_JINGLING_CLIP: 18,
  $_GROUP_PET_DRESS: 20,
  $_GROUP_SANTA_STONE: 21,
  $_GROUP_RED_BAG: 22,
  $_GROUP_SANTA_SKILL: 23,
  $_GROUP_JINGLING_EQUIP: 24,
  $_GROUP_BAOWU_SKILL: 25,
  /** Only shown; nobody holds any. */
  $_GROUP_SHOW: 100,

  // Types within the group of equipment: 1 to 4 equipment, 5 and 6 treasures
  $_TYPE_COMMON: 0,
  $_TYPE_EQM: 1,
  $_TYPE_SHENWEN: 7,

  $_QUALITY_GREEN: 2,
  $_QUALITY_BLUE: 3,
  $_QUALITY_PURPLE: 4,
  $_QUALITY_ORANGE: 5,

  // Kinds of extra attributes
  $_EXATTR_LEV: 1,
  $_EXATTR_EXP: 2,
  $_EXATTR_REFINE: 3,
  $_EXATTR_TUPO: 6,
  /** A rolled attribute of a treasure. */
  $_EXATTR_ATTR: 7,
  /** A rolled skill of a treasure. */
  $_EXATTR_SKILL: 8,
  $_EXATTR_PHASE: 9,
  $_EXATTR_HERO_POS: 10,
  $_EXATTR_DRESS: 11,
  $_EXATTR_WEAR_POS: 12,
  $_EXATTR_FIGHT_ATTRS: 14,
  $_EXATTR_JUEXING: 15,
  $_ZHUANGBEI_POWER_SHOW: 16,
  $_EXATTR_SPIRIT_EQUIP: 17,
  /** A treasure skill in the socket that the target names. */
  $_EXATTR_BAOWU_SKILL_DRESS: 18,
  /** How many sockets were opened beside the first ones. */
  $_EXATTR_BAOWU_SKILL_OPEN: 19,

  // What is above these has been grown.
  $_MIN_HERO_LEVEL: 1,
  $_MIN_HERO_TUPO: 0,
  $_MIN_HERO_PHASE: 0,
  $_MIN_EQM_LEVEL: 0,
  $_MIN_EQM_REFINE: 0,
  $_MIN_BAOWU_LEVEL: 0,
  $_MIN_BAOWU_REFINE: 0,

  // The slots of a battle position
  $_EQM_CNT: 6,
  $_EQM_TYPE_LIST: [1, 2, 3, 4, 5, 6],
  $_EQM_TYPE_LIST_EQM: [1, 2, 3, 4],
  $_EQM_TYPE_LIST_BW: [5, 6],

  f_isEqm: (type: number): boolean => type >= 1 && type <= 4,
  f_isBaowu: (type: number): boolean => type === 5 || type === 6,
  f_isShenwen: (type: number): boolean => type === 7,

  /** The badge of a hero's place, empty for none. */
  f_getLocationSource(location: number): string {
    return location >= 1 && location <= LOCATIONS ? `comN2_diamond_location_${location}_png` : '';
  },
  /** The frame of a treasure's slot. */
  f_getBwIconBack: (quality: number): string => TREASURE_FRAMES[quality] ?? 'comN3_spkuang_hui_png',
} as const;

/** Raised on the items model; the first three with the store as `ItemsConst` numbers it. */
export const ItemsEvent = events(
  '$_ITEM_UPDATE_EVENT',
  '$_HERO_UPDATE_EVENT',
  '$_EQUIP_UPDATE_EVENT',
  /** Another choice of a gift was picked. */
  '$_ITEM_GIFT_INDEX_SELECT',
);

/** Which heroes a held count leaves out or takes in, as bits. One in the line-up never counts. */
export const ItemCountType = {
  $_NONE: 0,
  /** Also those that have been grown. */
  $_INCLUDE_GROWN: 1,
  /** Not those that help other players. */
  $_EXCLUDE_HELP: 2,
  /** Not those that cannot be spent. */
  $_EXCLUDE_CANOT_LOSS: 4,
  $_DEFAULT: 0,
  /** What may be spent, for every test of a cost. */
  $_DEF_EXCLUDE: 6,
} as const;

/** Items that the code names. */
export const ItemID = {
  /** Pays for another name. */
  $_RENAME: 40000011,
} as const;
