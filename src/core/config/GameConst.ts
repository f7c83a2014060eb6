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

/** The tunables of the whole game, by number. */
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

/** The tunables of the "global" table under their names, read anew each time, and the flags of the run. */
export class GameConst {
  /** The first package of a version: it holds little, and the rest is still to come. */
  static $_isFirstPacket = false;
  /** Fast mode: still images in place of animated effects, and fewer preloads. */
  static $_isMobilWeb = false;
  /** Width over height beyond which the picture is letter-boxed. */
  static $_SCENE_LIMIT_Rate = 0.677;
  /** The mini-game is being reviewed: nothing may be sold. */
  static $_minGame_verify = false;
  /** The login creates a role by itself. */
  static $_minGame_autoCreate = false;

  /** How far a "new" marker rises, and how long each half of its bobbing takes in milliseconds. */
  static readonly $_NEW_Y_OFFSET = 5;
  static readonly $_NEW_DELAY_CD = 650;
  /** A battle figure approaches in this many milliseconds × distance / speed. */
  static readonly $_MOVE_TO_ATK_BASE = 50;

  // What the times of an activity row count.
  /** Server-open days; ends in seconds. */
  static readonly $_SERVER_TIME = 1;
  /** Calendar dates; ends in milliseconds. */
  static readonly $_NORMAL_TIME = 2;
  /** Rounds of days. */
  static readonly $_LOOP = 3;
  static readonly $_WEEKLY = 4;
  static readonly $_MONTH = 5;

  /** Between the top of a battle figure and its HP strip. */
  static get f_bloodSpace(): number {
    return Number(value(1));
  }
  /** Anger for a unit whose opponent falls. */
  static get f_DEAD_ADD_ANGLE(): number {
    return Number(value(2));
  }
  static get f_deadToRemoveTime(): number {
    return Number(value(3));
  }
  /** How long an HP strip stays before it fades. */
  static get f_bloodWaitTime(): number {
    return Number(value(4));
  }
  static get f_bloodFadeTime(): number {
    return Number(value(5));
  }
  /** From a defeat to the next idle battle, at play rate 1. */
  static get f_TO_NEXT_TIME(): number {
    return Number(value(6));
  }
  static get f_ON_HOOK_FAST(): number {
    return Number(value(7));
  }
  /** A list with an entry for each quick idle fight of a day. */
  static get f_ON_HOOK_FAST_COUNT(): string {
    return value(8);
  }
  /** Of HP strips. */
  static get f_BLOOD_SCALE(): number {
    return Number(value(9));
  }
  static get f_AUTO_SHADOW(): boolean {
    return Number(value(10)) === 1;
  }
  /** Least battle time between two anger skills. */
  static get f_BIG_SKILL_SPACE(): number {
    return Number(value(11));
  }
  /** How long the line-up walks off between the waves of an idle battle. */
  static get f_WALK_OFF_TIME(): number {
    return Number(value(12));
  }
  /** Written before an amount of real money. */
  static get f_CHONG_ZHI_TYPE(): string {
    return value(13);
  }
  /** Of battle figures. */
  static get f_BATTLE_OFFECT_Y(): number {
    return Number(value(14));
  }
  /** Of the line-ups. */
  static get f_BATTLE_CENTER_Y(): number {
    return Number(value(15));
  }
  /** Of the own positions. */
  static get f_BATTLE_LEFT_CELL_X(): number[] {
    return numbers(16);
  }
  /** Of the enemy's positions. */
  static get f_BATTLE_RIGHT_CELL_X(): number[] {
    return numbers(17);
  }
  /** Between battle rows. */
  static get f_BATTLE_CARD_DIC_Y(): number {
    return Number(value(18));
  }
  /** Added for each battle position. */
  static get f_BATTLE__X(): number {
    return Number(value(19));
  }
  static get f_BATTLE_PET_POS(): Point {
    return point(20);
  }
  /** The play rate that stands for skipping a battle. */
  static get f_BATTLE_SKIP_SPEED(): number {
    return Number(value(21));
  }
  /** From a victory to the next idle battle, at play rate 1. */
  static get f_BATTLE_FINISH_TIME(): number {
    return Number(value(22));
  }
  static get f_LoadingBgCount(): number {
    return Number(value(23));
  }
  static get f_campAtkAdd(): number {
    return Number(value(24));
  }
  /** For each guide battle, the big cards to load ahead. */
  static get f_checkPointBigCard(): number[][] {
    return value(25)
      .replace(/[{}\s]/g, '')
      .split('|')
      .map((group) => CVOUtil.f_toIntArr(group, ','));
  }
  /** Of the dark mask behind a skill close-up. */
  static get f_skillModelAlpha(): number {
    return Number(value(26));
  }
  /** Knock-back distance. */
  static get f_beatBack(): number {
    return Number(value(27));
  }
  static get f_beatUp(): number {
    return Number(value(28));
  }
  static get f_BATTLE_JINGLING_POS(): Point {
    return point(33);
  }
  static get f_toAngerCnt(): number {
    return Number(value(34));
  }
}
