import { models } from '../../core/registry/models';
import { events } from '../../framework/events';
import { word } from '../../framework/LangManager_T';

/** Raised on the model. */
export const NShilianEvent = events(
  /** Today's run. */
  '$_NOW_DATA_CHANGE',
  /** What a level has brought flies to the rewards of the run. */
  '$_NOW_DATA_CHANGE_ANIM',
  /** The runs of the day before are over. */
  '$_DAY_CHANGE',
  '$_CHECK_RED',
  /** A first-clear reward has been claimed. */
  '$_FIRST_REWARD',
  /** Whom the player lends, whom he has borrowed, or who is offered to him. */
  '$_HELP_HERO_CHANGE',
  /** The team that he is putting together. */
  '$_SELECT_HERO',
  '$_RANK_CHANGE',
  /** The few places that the main screen shows. */
  '$_RANK_N_CHANGE',
  '$_CAMP_CHANGE',
);

// By trial, and by camp
const RANKINGS = ['label_wjsl_slphb_png', 'label_wjsl_sgphb_png', 'label_wjsl_yyphb_png', 'label_wjsl_hdphb_png'];
const CAMP_ICONS = ['wjsl_3_png', 'wjsl_2_png', 'wjsl_1_png'];
const CAMP_TITLES = ['label_wjsl_sgsl_png', 'label_wjsl_yysl_png', 'label_wjsl_hdsl_png'];

const trial = () => models.f_getNShilianModel();

export const NShilianConst = {
  // Tabs of the main screen
  ...({ $_TAB_PUTONG: 0, $_TAB_TESHU: 1 } as const),
  // Tabs of the ranking, of the rewards, and of the helpers
  ...({ $_RANK_TAB_RANK: 0, $_RANK_TAB_REWARD: 1 } as const),
  ...({ $_REWARD_TAB_ADD: 0, $_REWARD_TAB_RANK: 1, $_REWARD_TAB_FIRST: 2 } as const),
  ...({ $_HELP_TAB_ME: 0, $_HELP_TAB_OTHER: 1 } as const),
  /** What a list of rewards is for. */
  ...({ $_REWARD_RANK: 1, $_REWARD_ADD: 2, $_REWARD_FIRST: 3 } as const),
  /** Whom the team set-up lists: all, or one camp. */
  ...({ $_HERO_ALL: 0, $_HERO_CAMP1: 1, $_HERO_CAMP2: 2, $_HERO_CAMP3: 3 } as const),
  /** The trials: the normal one, and those for heroes of one camp. */
  ...({ $_TYPE_PUTONG: 1, $_TYPE_CAMP1: 2, $_TYPE_CAMP2: 3, $_TYPE_CAMP3: 4 } as const),
  /** Stands for the borrowed hero in a team. */
  $_HELP_HERO_TAG: -1,
  /** With the main role. */
  $_TEAM_NUM: 5,
  /** The trial itself has opened the screen of gained items, to end the run. */
  $_GXHD_TYPE_CLIENT: 1,
  /** Steps of its guide. */
  ...({ $_GUIDE_HELP: 1, $_GUIDE_CHALLENGE: 2, $_GUIDE_BOTH: 3 } as const),
  /** Heals once, where the others last for the run. */
  $_BUFF_ADD_HP: 600011,

  // By trial

  f_getNowTabName(index = trial().$_campType - 1): string {
    return word(`nShilianIV${20 - Math.max(0, index)}`);
  },
  f_getNowRankTabSource(index = trial().f_nowSelectType - 1): string {
    return RANKINGS[Math.max(0, index)];
  },
  f_getYuGaoDesc(index = trial().f_getNextCampType - 2): string {
    return word(`nShilianIV${24 - index}`);
  },
  /** Of the open camp trial, or of the one after it. */
  f_getYuGaoIcon(index?: number | null, isNow = false): string {
    const camp = index ?? (isNow ? trial().$_campType : trial().f_getNextCampType) - 2;
    return CAMP_ICONS[Math.max(0, camp)];
  },
  f_getYuGaoTitleImg(index = trial().f_getNextCampType - 2): string {
    return CAMP_TITLES[index];
  },
} as const;
