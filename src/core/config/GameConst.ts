import { Point } from '../../engine';
import { i16, row, text } from '../../framework/layout';
import { GameManager } from '../GameManager';
import { CVOUtil } from './CVOUtil';
import { byKey } from './columns';

export class GlobalCVO extends row({ id: i16, $_value: text }) {
  get f_numVal(): number {
    return Number(this.$_value);
  }
}

/** The table with the global settings of the game, by id. `GameConst` gives them names. */
export class GlobalDicCVO extends row({ $_data: byKey(GlobalCVO, (r) => r.id) }) {
  f_getCVO(id: number): GlobalCVO | undefined {
    return this.$_data.f_get(id);
  }
}

function value(id: number): string {
  return GameManager.cvo.f_getGlobal().f_getCVO(id)?.$_value ?? '';
}
function numbers(id: number): number[] {
  return value(id).split('|').map(Number);
}
function point(id: number): Point {
  const [x, y] = numbers(id);
  return new Point(x, y);
}

/** The global settings by name, and flags that are set at start-up. */
export class GameConst {
  /** True in an app that contains few files and downloads the rest later. */
  static $_isFirstPacket = false;
  /**
   * True in the fast mode, which is for slow devices: the client shows still images instead of animated effects and
   * preloads fewer files.
   */
  static $_isMobilWeb = false;
  /** If the screen's ratio of width to height is higher than this, there are borders at the sides. */
  static $_SCENE_LIMIT_Rate = 0.677;
  /** True while a channel reviews this version as a mini-game. Purchases must be hidden then. */
  static $_minGame_verify = false;
  /** True if the client creates a role by itself at login, without asking for a name. */
  static $_minGame_autoCreate = false;

  /** Distance in pixels by which a "new" marker moves up and down. */
  static readonly $_NEW_Y_OFFSET = 5;
  /** Milliseconds for each half of that movement. */
  static readonly $_NEW_DELAY_CD = 650;
  /** Factor for the time in which a battle figure approaches its target: milliseconds = factor × distance / speed. */
  static readonly $_MOVE_TO_ATK_BASE = 50;

  // Types of the schedule in an activity row: see `TimedRow` in `activity/framework/running.ts`
  /** The activity runs from one server day to another. Day 1 is the day on which the server opened. */
  static readonly $_SERVER_TIME = 1;
  /** The activity runs from one calendar date to another. */
  static readonly $_NORMAL_TIME = 2;
  /**
   * The activity runs in rounds of several days that follow each other. After the last round, the first one begins
   * again.
   */
  static readonly $_LOOP = 3;
  /** The activity runs every week, from Monday to Sunday. */
  static readonly $_WEEKLY = 4;
  /** The activity runs every calendar month. */
  static readonly $_MONTH = 5;

  // Settings from the table. Times are in milliseconds, distances and positions in pixels.

  /** Distance between the top of a battle figure and its HP bar. */
  static get f_bloodSpace(): number {
    return Number(value(1));
  }
  /** Anger that a unit gains when it kills an opponent. */
  static get f_DEAD_ADD_ANGLE(): number {
    return Number(value(2));
  }
  /** Not used by the client. */
  static get f_deadToRemoveTime(): number {
    return Number(value(3));
  }
  /** Time after a change until an HP bar begins to fade out. */
  static get f_bloodWaitTime(): number {
    return Number(value(4));
  }
  static get f_bloodFadeTime(): number {
    return Number(value(5));
  }
  /** Time before the next wave of a battle, and between a defeat and the next idle battle. */
  static get f_TO_NEXT_TIME(): number {
    return Number(value(6));
  }
  /** Not used by the client. */
  static get f_ON_HOOK_FAST(): number {
    return Number(value(7));
  }
  /**
   * Text with one entry for each quick fight (`scene/quickfight/`) that is possible on a day, such as 0|20|50. The
   * client only counts the entries.
   */
  static get f_ON_HOOK_FAST_COUNT(): string {
    return value(8);
  }
  /** Scale of HP bars. */
  static get f_BLOOD_SCALE(): number {
    return Number(value(9));
  }
  /** Not used by the client. */
  static get f_AUTO_SHADOW(): boolean {
    return Number(value(10)) === 1;
  }
  /** Minimum time between two anger skills. */
  static get f_BIG_SKILL_SPACE(): number {
    return Number(value(11));
  }
  /** Time in which `BattleControl.f_selfWalkToLeft` moves the line-up. */
  static get f_WALK_OFF_TIME(): number {
    return Number(value(12));
  }
  /** Currency sign for prices in real money. */
  static get f_CHONG_ZHI_TYPE(): string {
    return value(13);
  }
  /** Vertical offset of battle figures. */
  static get f_BATTLE_OFFECT_Y(): number {
    return Number(value(14));
  }
  /** Vertical centre of the line-ups. */
  static get f_BATTLE_CENTER_Y(): number {
    return Number(value(15));
  }
  /**
   * X positions of the front, centre and back row of the player's line-up. On the screen, a row is a vertical column.
   */
  static get f_BATTLE_LEFT_CELL_X(): number[] {
    return numbers(16);
  }
  /** X positions of the front, centre and back row of the enemy's line-up. */
  static get f_BATTLE_RIGHT_CELL_X(): number[] {
    return numbers(17);
  }
  /** Vertical distance between two neighbours in a row. */
  static get f_BATTLE_CARD_DIC_Y(): number {
    return Number(value(18));
  }
  /**
   * Distance by which tanks (`Hero_location_type.$_FRONT`) and shooters (`$_BACK`) are moved from the x position of
   * their row towards the enemy.
   */
  static get f_BATTLE__X(): number {
    return Number(value(19));
  }
  /** Position of the pet. */
  static get f_BATTLE_PET_POS(): Point {
    return point(20);
  }
  /** Speed of a skipped battle; 1 is normal. */
  static get f_BATTLE_SKIP_SPEED(): number {
    return Number(value(21));
  }
  /** Delay before the result screen of a fight opens. At double speed, the delay is half as long. */
  static get f_BATTLE_FINISH_TIME(): number {
    return Number(value(22));
  }
  /** Not used by the client. */
  static get f_LoadingBgCount(): number {
    return Number(value(23));
  }
  /** Not used by the client. */
  static get f_campAtkAdd(): number {
    return Number(value(24));
  }
  /**
   * For each scripted battle (the first battles of a new player), the ids of the cards whose large pictures are
   * preloaded. See `PreloadManager`.
   */
  static get f_checkPointBigCard(): number[][] {
    return value(25)
      .replace(/[{}\s]/g, '')
      .split('|')
      .map((group) => CVOUtil.f_toIntArr(group, ','));
  }
  /** Opacity of the dark background behind a skill close-up. */
  static get f_skillModelAlpha(): number {
    return Number(value(26));
  }
  /** Distance by which a figure is knocked back. */
  static get f_beatBack(): number {
    return Number(value(27));
  }
  /** Height to which a figure is thrown up. */
  static get f_beatUp(): number {
    return Number(value(28));
  }
  /** Position of the spirit. */
  static get f_BATTLE_JINGLING_POS(): Point {
    return point(33);
  }
  /** Not used by the client. */
  static get f_toAngerCnt(): number {
    return Number(value(34));
  }
}
