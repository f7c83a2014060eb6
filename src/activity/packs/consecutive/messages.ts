import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list, row, rows } from '../../../framework/layout';
import { LianchlEvent } from './LianchlConst';

/** The pack of a day. Times are in server seconds. */
export class LianChongData extends row({ id: i32, $_is_buy: i8, $_start_time: i32, $_end_time: i32 }) {}

/**
 * Requests the state of the packs. The server also pushes it after each purchase and claim, and when the sale begins or
 * ends. The list of packs is empty when the sale has ended.
 */
export class LiancInfoCMD extends message(Protocol.$_CMD_LIANCHONG_INFO, {
  ask: {},
  answer: {
    /** Number of packs that the player has bought. */
    $_count: i16,
    /** Packs of all days. */
    $_arr1: list(rows(LianChongData)),
    /** Ids of the claimed rewards. */
    $_arr2: list(i32),
  },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getLianchl().f_setinfoArr(info);
  }
}
export type LianChongData1 = LiancInfoCMD['bodies']['answer'];

/** Claims a reward for the number of packs bought. */
export class LiancIJinduCMD extends message(Protocol.$_CMD_LIANCHONG_REWARD, {
  once: true,
  usesErrorTable: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    models.f_getLianchl().raise(LianchlEvent.$_GETREWARD, 0);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    models.f_getLianchl().raise(LianchlEvent.$_GETREWARD, answer.$_result);
  }
}
