import { word } from '../../framework/LangManager_T';

const LETTERS = ['c', 'c', 'c', 'b', 'a', 's', 'sss', 'ss'];
/** The letter in the names of backgrounds; a grade above the last one counts as that. */
const letterOf = (grade: number) => LETTERS[Math.min(Math.max(Math.floor(grade) || 0, 0), LETTERS.length - 1)];

const CAMP_NAMES = ['heroIV219', 'heroIV220', 'heroIV221'];
const LOCATION_NAMES = ['heroIV207', 'heroIV208', 'heroIV209', 'heroIV210', 'heroIV211'];
const isCamp = (camp: number) => camp >= 1 && camp <= CAMP_NAMES.length;
const isLocation = (location: number) => location >= 1 && location <= LOCATION_NAMES.length;

/** The numbers of the line-up, and what tells camps, places and qualities apart on the screen. */
export class HeroConst {
  // Which heroes a list shows; all but the first can be added up
  static readonly $_HERO_ALL = 0;
  static readonly $_HERO_WAR = 1;
  /** Neither levelled nor starred up. */
  static readonly $_HERO_BABY = 2;
  static readonly $_HERO_LEV = 4;
  static readonly $_HERO_TUPO = 8;

  /** Positions 1 to 5 fight, the spirit stands at 6, those who assist from 11 on; 0 is outside the line-up. */
  static readonly $_BATTLE_CNT = 5;
  static readonly $_BATTLE_HERO_CNT = 5;
  static readonly $_ASSIST_CNT = 8;
  static readonly $_BATTLE_JINGLING_POS = 6;
  /** That of the main role. */
  static readonly $_HERO_POS_MASTER = 1;

  // What pops up about the line-up
  static readonly $_TIPS_JIBAN = 1;
  static readonly $_TIPS_SKILL = 2;

  // The bottom bars of the hero screens
  static readonly $_BOTTOM_TYPE_HERO = 1;
  static readonly $_BOTTOM_TYPE_JIBAN = 2;
  static readonly $_BOTTOM_TYPE_HERO_UP = 3;
  static readonly $_BOTTOM_TYPE_EQM_UP = 4;
  static readonly $_BOTTOM_TYPE_ZHUZHAN = 5;
  static readonly $_BOTTOM_TYPE_SHENWEN = 6;

  /** The fourth, to which the main role belongs, has neither a name nor a large picture. */
  static readonly $_CAMP_1 = 1;
  static readonly $_CAMP_2 = 2;
  static readonly $_CAMP_3 = 3;
  static readonly $_CAMP_4 = 4;

  /** The type of material cards. */
  static readonly $_TYPE_MATIRIAL = 100;

  static f_campName(camp: number, missing = ''): string {
    return isCamp(camp) ? word(CAMP_NAMES[camp - 1]) : missing;
  }
  static f_campSource(camp: number, missing = ''): string {
    return isCamp(camp) ? `comN2_diamond_camp${camp}_png` : missing;
  }
  /** A small one; for no camp that of all camps, or none. */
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

  // Backgrounds by the grade of quality

  static f_getDiamondColorBgSource(grade: number): string {
    return `comN2_diamond_herobg_${letterOf(grade)}_png`;
  }
  static f_getDiamondColorBgSource2(grade: number): string {
    return `comN2_diamond_hero_${letterOf(grade)}_png`;
  }
  /** For monsters. */
  static f_getDiamondColorBgSource3(grade: number): string {
    return `comN2_diamond_moster_${grade < 2 ? 'a' : letterOf(grade)}_png`;
  }
}
