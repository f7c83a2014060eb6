import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { GMingEvent } from './GMingConst';
import { log } from './log';
import {
  GMingAtkCMD,
  GMingBuyCMD,
  GMingCMD,
  GMingGetDataCMD,
  GMingGetPitCMD,
  GMingGetRewardCMD,
  GMingMoveCMD,
  GMingPath,
  GMingPlayerDataCMD,
  GMingRecordCMD,
} from './messages';

export class GMingControl extends BaseControl_T {
  /** Requests the state of the player. */
  f_getMyData(): void {
    send(GMingCMD);
  }
  /** Requests the state of the other players. */
  f_getPlayerDataList(): void {
    send(GMingPlayerDataCMD);
  }
  /** Requests the state of the player and of all others. From then on, the server also sends all changes. */
  f_getData(): void {
    send(GMingGetDataCMD);
  }
  /** Requests the points on the way between two points. */
  f_getPath(from: number, to: number): void {
    log('请求路径 fromId toId', from, to);
    send(GMingPath, { $_from: from, $_to: to });
  }
  /**
   * Lets the player's figure walk along the way that the model has stored. When the figure has arrived, call again
   * with `hasArrived` to tell the server that the player is at this point.
   */
  f_moveTo(point: number, hasArrived = false): void {
    if (!hasArrived) {
      models.f_getGMing().raise(GMingEvent.$_MOVE_BACK);
      return;
    }
    log('发起移动到 poin', point);
    send(GMingMoveCMD, { $_point: point });
  }
  /** Reports the result of a fight. */
  f_atk(point: number, pit: number, isWin: boolean): void {
    sendReliably(GMingAtkCMD, { $_point: point, $_pit: pit, $_isWin: isWin });
  }
  /** Occupies a free pit. Each mine has several pits, and one player can work in each. */
  f_getPit(point: number, pit: number): void {
    send(GMingGetPitCMD, { $_point: point, $_pit: pit });
  }
  /** Claims the reward for the player's work so far. */
  f_getReward(): void {
    send(GMingGetRewardCMD);
  }
  /** `type` is one of `GMingConst.$_TYPE_…`. */
  f_buy(type: number, count: number): void {
    log('额外购买 type count', type, count);
    send(GMingBuyCMD, { $_type: type, $_count: count });
  }
  f_record(): void {
    send(GMingRecordCMD);
  }
}
