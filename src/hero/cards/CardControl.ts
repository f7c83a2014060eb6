import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CardConfigCVO } from './CardConfigCVO';

export class CardControl extends BaseControl_T {
  /** Returns the highest phase that the main role can reach with the player's present goal stars. */
  f_getMainMaxPhase(card: CardConfigCVO): number {
    const last = GameManager.cvo.f_getCardLev().f_getCVO(card.$_levMax, card.$_levType)?.$_phase ?? 0;
    const stars = models.f_getAimTask().f_lingLv;
    const next = GameManager.cvo.f_getAimTaskStar().f_getAllInfo().f_values[stars];
    return next ? Math.min(next.$_grade, last) : last;
  }
}
