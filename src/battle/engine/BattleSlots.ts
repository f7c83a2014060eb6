import { GameConst } from '../../core/config/GameConst';
import { Hero_location_type } from '../../hero/cards/Hero_location_type';

const { $_FRONT, $_CENTER, $_CENTER2, $_BACK, $_BACK2 } = Hero_location_type;

/** Numbers of the rows in a line-up. */
export const BattleSkillTargetRange = { $_FRONT: 1, $_CENTER: 2, $_BACK: 3 } as const;

/** Returns the row of a value of `Hero_location_type`, or undefined for any other number. */
export function rowOf(location: number): number | undefined {
  if (location === $_FRONT) return BattleSkillTargetRange.$_FRONT;
  if (location === $_CENTER || location === $_CENTER2) return BattleSkillTargetRange.$_CENTER;
  if (location === $_BACK || location === $_BACK2) return BattleSkillTargetRange.$_BACK;
  return undefined;
}

/**
 * Coordinates of the units on the ground. The front, centre and back row of a line-up are vertical columns there. Pets
 * and spirits have fixed points.
 */
export class BattleSlots {
  /** Width of the visible part of the ground. */
  readonly width = 720;
  readonly $_cardCenterY = GameConst.f_BATTLE_CENTER_Y;
  // X coordinates of the front, centre and back row on both sides
  readonly $_cardLeftLocationX = GameConst.f_BATTLE_LEFT_CELL_X;
  readonly $_cardRightLocationX = GameConst.f_BATTLE_RIGHT_CELL_X;
  /**
   * Distance by which tanks (`$_FRONT`) and shooters (`$_BACK`) are moved from the x coordinate of their row towards
   * the enemy.
   */
  readonly $_cardLocationAddX = GameConst.f_BATTLE__X;
  readonly $_cardPetLocation = GameConst.f_BATTLE_PET_POS;
  readonly $_cardJinglingLocation = GameConst.f_BATTLE_JINGLING_POS;
  private readonly halfDistanceY = GameConst.f_BATTLE_CARD_DIC_Y / 2;

  /** Returns the x coordinate for a value of `Hero_location_type`. */
  f_getCardLoction2(location: number, isSelf: boolean): number {
    const row = (rowOf(location) ?? BattleSkillTargetRange.$_CENTER) - 1;
    const extraX = location === $_FRONT || location === $_BACK ? this.$_cardLocationAddX : 0;
    return isSelf ? this.$_cardLeftLocationX[row] + extraX : this.$_cardRightLocationX[row] - extraX;
  }

  /** Returns the y coordinate of the unit number `place` (from 1) in a row of `count` units. */
  f_getCardY(count: number, place: number): number {
    return this.$_cardCenterY + (2 * place - count - 1) * this.halfDistanceY;
  }

  /** Returns the x coordinate of the side's spirit. */
  f_getJinglingX(isSelf: boolean): number {
    const { x } = this.$_cardJinglingLocation;
    return isSelf ? x : this.width - x;
  }
}
