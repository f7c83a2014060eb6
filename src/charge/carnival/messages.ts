import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32 } from '../../framework/layout';

/**
 * Pushed at login, and when a carnival begins or ends: its id (0 if none is running), the number of used spins, and the
 * end in server seconds.
 */
export class ZhuanshiKhInfoCMD extends message(Protocol.$_CMD_ZHUANSHI_KF_INFO, {
  answer: { $_actId: i32, $_count: i8, $_endTs: i32 },
}) {
  protected override f_onAnswer({ $_actId, $_count, $_endTs }: Answer<this>): void {
    models.f_getZhuanshiKh().f_setInfo($_actId, $_count, $_endTs);
  }
}

/**
 * Spins once. The answer contains the number of used spins and the won diamonds. If the server refuses the spin, it
 * also sends the present state with `ZhuanshiKhInfoCMD`.
 */
export class ZhuanshiKhZhuanGainCMD extends message(Protocol.$_CMD_ZHUANSHI_KF_ZHUAN_GAIN, {
  once: true,
  ask: { $_actId: i32 },
  answer: { $_actId: i32, $_count: i8, $_addGold: i32 },
}) {
  protected override f_onAnswer({ $_actId, $_count, $_addGold }: Answer<this>): void {
    models.f_getZhuanshiKh().f_setPrize($_actId, $_count, $_addGold);
  }
}
