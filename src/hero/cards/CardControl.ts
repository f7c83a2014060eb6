import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CardConfigCVO } from './CardConfigCVO';

export class CardControl extends BaseControl_T {
  /**
   * How far the main role can be advanced while goals hold it back: the goal grade that the player works on is the
   * phase that he may reach.
   */
  f_getMainMaxPhase(card: CardConfigCVO): number {
    const last = GameManager.cvo.f_getCardLev().f_getCVO(card.$_levMax, card.$_levType)?.$_phase ?? 0;
    const stars = models.f_getAimTask().f_lingLv;
    const next = GameManager.cvo.f_getAimTaskStar().f_getAllInfo().f_values[stars];
    return next ? Math.min(next.$_grade, last) : last;
  }
}
