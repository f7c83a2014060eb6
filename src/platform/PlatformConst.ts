/** Ids of the publishing channels. The setting `platform` contains the id of the build's channel. */
export const PlatformConst = {
  /** Build without a channel. */
  $_P_DEFAULT: 'def',
  $_P_IOS: 'ios',
  $_P_IOS_3: 'ios3',
  $_P_IOS_4: 'ios4',
  $_P_IOS_HAIWAI: 'haiwaiIos',
  $_P_TAVRIN: 'tavrin',
  $_P_KvHaiWai: 'haiwai',
  $_P_PELASK: 'pelask',
  $_P_PELASK2: 'pelaskS2',
  $_P_KORVESH: 'korvesh',
  $_P_TAVRIN_H5: 'tavrinH5',
  $_P_OSTRALE_H5: 'ostraleH5',
  $_P_VARNEX_H5: 'varnexH5',
  $_P_BELMARO_H5: 'belmaroH5',
  $_P_WX: 'wxgame',
  $_P_QQ: 'qqgame',
} as const;

/** Milestones of a player that a channel may want to know. */
export const ExportConst = {
  $_firstLogin: 1,
  $_LOAD_2_PART: 2,
  /** Completion of a checkpoint. Its name is reported, too. */
  $_CHECK_POINT_ONE_complete: 3,
  $_SECONED_LGOIN: 4,
  $_PAY_300: 5,
  $_PAY_980: 6,
  $_SEVENT_LGOIN: 7,
  $_DIAMOND_2000: 8,
  $_CZQG: 9,
  $_XJHL: 10,
  /** The first draw of ten heroes. */
  $_ZHAOMU_10: 11,
  $_Guide_complete: 12,
  $_levelUp: 13,
  $_FIRST_ENTER_GUILD: 14,
} as const;
