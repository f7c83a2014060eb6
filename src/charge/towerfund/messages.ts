import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list } from '../../framework/layout';

/**
 * Claims a reward. The answer contains whether the fund has been bought (1), and the ids of the claimed rewards. It is
 * also pushed at login and after the purchase.
 */
export class TowerFunCMD extends message(Protocol.$_CMD_TOWERFUN_INFO, {
  once: true,
  ask: { $_id: i8 },
  answer: { $_isactive: i8, $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_isactive, $_ids }: Answer<this>): void {
    const model = models.f_getTowerfun();
    model.f_setIsActive($_isactive);
    model.f_setIdArr($_ids);
  }
}
