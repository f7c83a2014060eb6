import { word } from '../../framework/LangManager_T';

/** Suffixes in the file names of background images, by quality grade. They do not stand for quality letters. */
const SUFFIXES = ['c', 'c', 'c', 'b', 'a', 's', 'sss', 'ss'];
/** Returns the suffix for a quality grade. Grades above the last one use the last suffix. */
const suffixOf = (grade: number) => SUFFIXES[Math.min(Math.max(Math.floor(grade) || 0, 0), SUFFIXES.length - 1)];

const CAMP_NAMES = ['heroIV219', 'heroIV220', 'heroIV221'];
const LOCATION_NAMES = ['heroIV207', 'heroIV208', 'heroIV209', 'heroIV210', 'heroIV211'];
const isCamp = (camp: number) => camp >= 1 && camp <= CAMP_NAMES.length;
const isLocation = (location: number) => location >= 1 && location <= LOCATION_NAMES.length;

/** Constants of the line-up, and the names and images of camps, locations and qualities. */
export class HeroConst {
  // Filters for lists of heroes. All but the first are flags that can be combined
  static readonly $_HERO_ALL = 0;
  static readonly $_HERO_WAR = 1;
  /** Heroes who have gained neither levels nor stars. */
  static readonly $_HERO_BABY = 2;
  static readonly $_HERO_LEV = 4;
  static readonly $_HERO_TUPO = 8;

  // Positions: 1 to 5 are the line-up, 11 and above are assistants. Other heroes have position 0.
  static readonly $_BATTLE_CNT = 5;
  static readonly $_BATTLE_HERO_CNT = 5;
  static readonly $_ASSIST_CNT = 8;
  /** Position of the spirit that fights beside the heroes. */
  static readonly $_BATTLE_JINGLING_POS = 6;
  /** Position of the main role. */
  static readonly $_HERO_POS_MASTER = 1;

  // Kinds of pop-ups about the line-up
  static readonly $_TIPS_JIBAN = 1;
  static readonly $_TIPS_SKILL = 2;

  // Bottom bars of the hero screens
  static readonly $_BOTTOM_TYPE_HERO = 1;
  static readonly $_BOTTOM_TYPE_JIBAN = 2;
  static readonly $_BOTTOM_TYPE_HERO_UP = 3;
  static readonly $_BOTTOM_TYPE_EQM_UP = 4;
  static readonly $_BOTTOM_TYPE_ZHUZHAN = 5;
  static readonly $_BOTTOM_TYPE_SHENWEN = 6;

  // Camp 4 stands for heroes without a camp, such as the main role. Camp 4 has no name and no large image.
  static readonly $_CAMP_1 = 1;
  static readonly $_CAMP_2 = 2;
  static readonly $_CAMP_3 = 3;
  static readonly $_CAMP_4 = 4;

  /** Type of cards that do not fight, but are spent on growth: `CardType.$_MATIRIAL`. */
  static readonly $_TYPE_MATIRIAL = 100;

  static f_campName(camp: number, missing = ''): string {
    return isCamp(camp) ? word(CAMP_NAMES[camp - 1]) : missing;
  }
  static f_campSource(camp: number, missing = ''): string {
    return isCamp(camp) ? `comN2_diamond_camp${camp}_png` : missing;
  }
  /**
   * Returns the small image of a camp. For an unknown camp, returns the image that means "all camps", or null if
   * `withDefault` is false.
   */
  static f_campSource2(camp: number, withDefault?: true): string;
  static f_campSource2(camp: number, withDefault: boolean): string | null;
  static f_campSource2(camp: number, withDefault = true): string | null {
    if (camp >= HeroConst.$_CAMP_1 && camp <= HeroConst.$_CAMP_4) return `comN2_diamond_camp_s${camp}_png`;
    return withDefault ? 'comN2_diamond_camp_s0_png' : null;
  }

  static f_locationName(location: number, missing = ''): string {
    return isLocation(location) ? word(LOCATION_NAMES[location - 1]) : missing;
  }
  static f_locationSource(location: number, missing = ''): string {
    return isLocation(location) ? `juese_location_${location}_png` : missing;
  }
  static f_locationSource2(location: number, missing = ''): string {
    return isLocation(location) ? `zhaomu_location${location}_png` : missing;
  }
  static f_locationSource3(location: number, missing = ''): string {
    return isLocation(location) ? `juese_location2_${location}_png` : missing;
  }

  // Backgrounds by quality grade

  static f_getDiamondColorBgSource(grade: number): string {
    return `comN2_diamond_herobg_${suffixOf(grade)}_png`;
  }
  static f_getDiamondColorBgSource2(grade: number): string {
    return `comN2_diamond_hero_${suffixOf(grade)}_png`;
  }
  /** Returns the frame image for the icon of a monster. */
  static f_getDiamondColorBgSource3(grade: number): string {
    return `comN2_diamond_moster_${grade < 2 ? 'a' : suffixOf(grade)}_png`;
  }
}
