import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

export class SpTreaControl extends BaseControl_T {
  f_sendGetInfo(): void {
    send(messages.SpiritTreasureInfoCMD);
  }
  f_sendOpen(): void {
    send(messages.SpiritTreasureOpenCMD);
  }
  f_sendDig(pos: number): void {
    models.f_getSpiritTreasure().f_expectDig(pos);
    send(messages.SpiritTreasureDigCMD, { pos });
  }
  /**
   * Claims the reward of a fight. Sent reliably, because the player cannot repeat the fight. If the request got lost,
   * he would not get the reward.
   */
  f_sendBattFinish(pos: number): void {
    sendReliably(messages.SpiritTreasureBattleAwardCMD, { pos });
  }
  /** Doubles a big reward. */
  f_sendDouble(pos: number): void {
    send(messages.SpiritTreasureDoubleCMD, { pos });
  }
  f_sendScan(): void {
    send(messages.SpiritTreasureScanCMD);
  }
  f_sendGift(id: number): void {
    send(messages.SpiritTreasureGiftCMD, { id });
  }
}
