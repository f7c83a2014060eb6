import { events } from '../../framework/events';

/** Highest value of `Hero_location_type`. There is a badge for each value from 1 to this one. */
const LAST_LOCATION = 5;
/** Frames of treasure slots by quality. Other qualities have a grey frame. */
const TREASURE_FRAMES: Record<number, string> = {
  2: 'comN3_spkuang_lv2_png',
  3: 'comN3_spkuang_lan2_png',
  4: 'comN3_spkuang_zi2_png',
  5: 'comN3_spkuang_cheng2_png',
  6: 'comN3_spkuang_hong2_png',
  7: 'comN3_spkuang_huang2_png',
};

/** Numbers of item stores, groups and types, kinds of extra attributes, and the slots of equipment. */
export const ItemsConst = {
  // Stores
  $_BAG: 1,
  /** Equipment worn by the line-up. */
  $_EQUIE: 2,
  /** The bag that is used in adventures. */
  $_MAOXIAN: 3,
  /** Heroes and their fragments. Only the client has this store; the server sends them as part of the bag. */
  $_HERO: 99,

  // Flags for `f_invalidate` of the items model, which updates these red dots
  /** Better equipment for the line-up. */
  $_RED_CHECK_EQM: 1,
  /** Strengthening and refining worn equipment. */
  $_RED_CHECK_EQM_UP: 2,
  /** Items in the bag that can be used. */
  $_RED_ITEM_USE: 4,
  /** Hero fragments that can be combined. */
  $_RED_HECHENG_HERO: 8,
  /** Equipment fragments that can be combined. */
  $_RED_HECHENG_EQM: 16,
  /** Spirits. */
  $_RED_JINGLING_HERO: 32,

  // Groups of items. `CLIP` means fragments, which can be combined into an item.
  $_GROUP_COMMON: 0,
  /** Equipment, treasures and runes, distinguished by their type. */
  $_GROUP_EQUIP: 1,
  $_GROUP_HERO: 2,
  $_GROUP_HERO_CLIP: 3,
  $_GROUP_EQM_CLIP: 4,
  $_GROUP_MAOXIAN: 6,
  $_GROUP_CLIP: 7,
  $_GROUP_MONEY: 11,
  /** Gifts from which the player chooses one reward. */
  $_GROUP_GIFT_SELECT: 12,
  /** Gifts with random rewards. */
  $_GROUP_GIFT_RAND: 13,
  $_GROUP_DRESS: 14,
  $_GROUP_TITLE: 15,
  /** War souls. */
  $_GROUP_ZHANLING: 16,
  /** Spirits. */
  $_GROUP_JINGLING: 17,
  $_GROUP_JINGLING_CLIP: 18,
  $_GROUP_PET_DRESS: 20,
  /** Stones for heroes with more than ten stars. */
  $_GROUP_SANTA_STONE: 21,
  $_GROUP_RED_BAG: 22,
  /** Skills for heroes with more than ten stars. */
  $_GROUP_SANTA_SKILL: 23,
  /** Equipment of spirits. */
  $_GROUP_JINGLING_EQUIP: 24,
  /** Skills for the sockets of treasures. */
  $_GROUP_BAOWU_SKILL: 25,
  /** Only for display. The player never owns one. */
  $_GROUP_SHOW: 100,

  // Types within the equipment group. Types 1 to 4 are equipment, 5 and 6 are treasures. The type is also the slot.
  $_TYPE_COMMON: 0,
  $_TYPE_EQM: 1,
  /** Runes. */
  $_TYPE_SHENWEN: 7,

  $_QUALITY_GREEN: 2,
  $_QUALITY_BLUE: 3,
  $_QUALITY_PURPLE: 4,
  $_QUALITY_ORANGE: 5,

  // Kinds of extra attributes
  $_EXATTR_LEV: 1,
  $_EXATTR_EXP: 2,
  $_EXATTR_REFINE: 3,
  /** Number of star-ups. */
  $_EXATTR_TUPO: 6,
  /** A randomly rolled attribute of a treasure. */
  $_EXATTR_ATTR: 7,
  /** A randomly rolled skill of a treasure. */
  $_EXATTR_SKILL: 8,
  $_EXATTR_PHASE: 9,
  /** 1 if the spirit takes part in battles, otherwise 0. */
  $_EXATTR_HERO_POS: 10,
  /** Item id of the costume that a hero wears. */
  $_EXATTR_DRESS: 11,
  /** Socket in which a war soul is worn. */
  $_EXATTR_WEAR_POS: 12,
  /** A randomly rolled attribute of a rune. */
  $_EXATTR_FIGHT_ATTRS: 14,
  /** Awakening level of a spirit. */
  $_EXATTR_JUEXING: 15,
  $_ZHUANGBEI_POWER_SHOW: 16,
  /** An attribute of spirit equipment. */
  $_EXATTR_SPIRIT_EQUIP: 17,
  /** A skill in a treasure. `$_target` is the number of its socket. */
  $_EXATTR_BAOWU_SKILL_DRESS: 18,
  /** Number of sockets that the player has unlocked. Does not include the sockets that are open from the start. */
  $_EXATTR_BAOWU_SKILL_OPEN: 19,

  // Levels of new items. If an item has a higher level, the player has upgraded it.
  $_MIN_HERO_LEVEL: 1,
  $_MIN_HERO_TUPO: 0,
  $_MIN_HERO_PHASE: 0,
  $_MIN_EQM_LEVEL: 0,
  $_MIN_EQM_REFINE: 0,
  $_MIN_BAOWU_LEVEL: 0,
  $_MIN_BAOWU_REFINE: 0,

  // Equipment slots of each position in the line-up
  $_EQM_CNT: 6,
  $_EQM_TYPE_LIST: [1, 2, 3, 4, 5, 6],
  $_EQM_TYPE_LIST_EQM: [1, 2, 3, 4],
  $_EQM_TYPE_LIST_BW: [5, 6],

  f_isEqm: (type: number): boolean => type >= 1 && type <= 4,
  f_isBaowu: (type: number): boolean => type === 5 || type === 6,
  f_isShenwen: (type: number): boolean => type === 7,

  /** Returns the badge for a value of `Hero_location_type`, or an empty string if a card has no location. */
  f_getLocationSource(location: number): string {
    return location >= 1 && location <= LAST_LOCATION ? `comN2_diamond_location_${location}_png` : '';
  },
  /** Returns the frame of a treasure slot. */
  f_getBwIconBack: (quality: number): string => TREASURE_FRAMES[quality] ?? 'comN3_spkuang_hui_png',
} as const;

/** Events of the items model. The number of the changed store is the argument of the first three. */
export const ItemsEvent = events<{
  $_EQUIP_UPDATE_EVENT: [store: number];
  $_HERO_UPDATE_EVENT: [store: number];
  $_ITEM_UPDATE_EVENT: [store: number];
}>()(
  '$_ITEM_UPDATE_EVENT',
  '$_HERO_UPDATE_EVENT',
  '$_EQUIP_UPDATE_EVENT',
  /** The player has selected another reward of a gift. */
  '$_ITEM_GIFT_INDEX_SELECT',
);

/** Flags for counting heroes. Assistants and heroes in the line-up never count. */
export const ItemCountType = {
  $_NONE: 0,
  /** Include heroes that have been upgraded. */
  $_INCLUDE_GROWN: 1,
  /** Exclude heroes that help other players. */
  $_EXCLUDE_HELP: 2,
  /** Exclude the main role, which can never be spent. */
  $_EXCLUDE_CANOT_LOSS: 4,
  $_DEFAULT: 0,
  /** Flags for checking whether the player can pay a cost: both `EXCLUDE` flags. */
  $_DEF_EXCLUDE: 6,
} as const;

/** Minimum level at which a hero can wear a treasure in slot 5. */
export const TREASURE_LEVEL = 100;
/** Minimum number of stars with which a hero can wear a treasure in slot 6. */
export const TREASURE_STAR = 6;

/** Ids of items that the code refers to. */
export const ItemID = {
  /** Pays for changing the role's name. */
  $_RENAME: 40000011,
} as const;
