import { GameConst } from '../../core/config/GameConst';
import { Hero_location_type } from '../../hero/cards/Hero_location_type';

const { $_FRONT, $_CENTER, $_CENTER2, $_BACK, $_BACK2 } = Hero_location_type;

/** Rows of a line-up from 1. */
export const BattleSkillTargetRange = { $_FRONT: 1, $_CENTER: 2, $_BACK: 3 } as const;

/** Returns the row of a position, one of `Hero_location_type`; undefined for positions that do not exist in battles. */
export function rowOf(location: number): number | undefined {
  if (location === $_FRONT) return BattleSkillTargetRange.$_FRONT;
  if (location === $_CENTER || location === $_CENTER2) return BattleSkillTargetRange.$_CENTER;
  if (location === $_BACK || location === $_BACK2) return BattleSkillTargetRange.$_BACK;
  return undefined;
}

/** Coordinates of the units: three columns for each side, and one point each for pets and spirits. */
export class BattleSlots {
  /** Width of the visible part of the ground. */
  readonly width = 720;
  readonly $_cardCenterY = GameConst.f_BATTLE_CENTER_Y;
  /** X coordinates by row. */
  readonly $_cardLeftLocationX = GameConst.f_BATTLE_LEFT_CELL_X;
  readonly $_cardRightLocationX = GameConst.f_BATTLE_RIGHT_CELL_X;
  /** Additional x for the first position of the front row and of the back row. */
  readonly $_cardLocationAddX = GameConst.f_BATTLE__X;
  readonly $_cardPetLocation = GameConst.f_BATTLE_PET_POS;
  readonly $_cardJinglingLocation = GameConst.f_BATTLE_JINGLING_POS;
  private readonly half = GameConst.f_BATTLE_CARD_DIC_Y / 2;

  /** Returns the x coordinate for a position of `Hero_location_type`. */
  f_getCardLoction2(location: number, isSelf: boolean): number {
    const row = (rowOf(location) ?? BattleSkillTargetRange.$_CENTER) - 1;
    const add = location === $_FRONT || location === $_BACK ? this.$_cardLocationAddX : 0;
    return isSelf ? this.$_cardLeftLocationX[row] + add : this.$_cardRightLocationX[row] - add;
  }

  /** Returns the y coordinate in a column with `count` units. `place` is 1-based. */
  f_getCardY(count: number, place: number): number {
    return this.$_cardCenterY + (2 * place - count - 1) * this.half;
  }

  /** Returns the x coordinate of the side's spirit. */
  f_getJinglingX(isSelf: boolean): number {
    const { x } = this.$_cardJinglingLocation;
    return isSelf ? x : this.width - x;
  }
}
