import { models } from '../../core/registry/models';
import { events } from '../../framework/events';
import { word } from '../../framework/LangManager_T';

/** Events of the model. */
export const NShilianEvent = events(
  /** The player's last run of today has changed. */
  '$_NOW_DATA_CHANGE',
  /** Starts the animation of the rewards after a victory. */
  '$_NOW_DATA_CHANGE_ANIM',
  /** A new day has begun and ended the run. */
  '$_DAY_CHANGE',
  '$_CHECK_RED',
  /** A first-clear reward has been claimed. */
  '$_FIRST_REWARD',
  /** The heroes that friends offer have changed, or the one that the player lends or borrows. */
  '$_HELP_HERO_CHANGE',
  /** The team selection has changed. */
  '$_SELECT_HERO',
  '$_RANK_CHANGE',
  /** The short ranking on the main screen has changed. */
  '$_RANK_N_CHANGE',
  '$_CAMP_CHANGE',
);

// Pictures by trial type, and by camp
const RANKINGS = ['label_wjsl_slphb_png', 'label_wjsl_sgphb_png', 'label_wjsl_yyphb_png', 'label_wjsl_hdphb_png'];
const CAMP_ICONS = ['wjsl_3_png', 'wjsl_2_png', 'wjsl_1_png'];
const CAMP_TITLES = ['label_wjsl_sgsl_png', 'label_wjsl_yysl_png', 'label_wjsl_hdsl_png'];

const trial = () => models.f_getNShilianModel();

export const NShilianConst = {
  // Tabs of the main screen
  $_TAB_PUTONG: 0,
  $_TAB_TESHU: 1,

  // Tabs of the ranking, of the rewards and of the lent heroes
  $_RANK_TAB_RANK: 0,
  $_RANK_TAB_REWARD: 1,
  $_REWARD_TAB_ADD: 0,
  $_REWARD_TAB_RANK: 1,
  $_REWARD_TAB_FIRST: 2,
  $_HELP_TAB_ME: 0,
  $_HELP_TAB_OTHER: 1,

  // Kinds of reward lists
  $_REWARD_RANK: 1,
  $_REWARD_ADD: 2,
  $_REWARD_FIRST: 3,

  // Tabs of the team selection: all heroes, or one camp
  $_HERO_ALL: 0,
  $_HERO_CAMP1: 1,
  $_HERO_CAMP2: 2,
  $_HERO_CAMP3: 3,

  // Trial types: the normal one, and those for heroes of one camp
  $_TYPE_PUTONG: 1,
  $_TYPE_CAMP1: 2,
  $_TYPE_CAMP2: 3,
  $_TYPE_CAMP3: 4,

  /** Stands for the borrowed hero in the team selection. */
  $_HELP_HERO_TAG: -1,
  /** Team size, including the main role. */
  $_TEAM_NUM: 5,
  /** Value of `$_gxhdOpenType` while a window shows all rewards of the run. The run ends when the player closes it. */
  $_GXHD_TYPE_CLIENT: 1,

  // Steps of the guide
  $_GUIDE_HELP: 1,
  $_GUIDE_CHALLENGE: 2,
  $_GUIDE_BOTH: 3,

  /** Id of the healing blessing, which lasts for one fight. */
  $_BUFF_ADD_HP: 600011,

  // Texts and images. In the first two functions, `index` is the trial type minus 1. In the others, it is the trial
  // type minus 2

  f_getNowTabName(index = trial().$_campType - 1): string {
    return word(`nShilianIV${20 - Math.max(0, index)}`);
  },
  f_getNowRankTabSource(index = trial().f_nowSelectType - 1): string {
    return RANKINGS[Math.max(0, index)];
  },
  f_getYuGaoDesc(index = trial().f_getNextCampType - 2): string {
    return word(`nShilianIV${24 - index}`);
  },
  /**
   * Returns the icon of a camp. The default is the camp of the next camp trial, or of the open one if `isNow` is true.
   */
  f_getYuGaoIcon(index?: number | null, isNow = false): string {
    const camp = index ?? (isNow ? trial().$_campType : trial().f_getNextCampType) - 2;
    return CAMP_ICONS[Math.max(0, camp)];
  },
  f_getYuGaoTitleImg(index = trial().f_getNextCampType - 2): string {
    return CAMP_TITLES[index];
  },
} as const;
