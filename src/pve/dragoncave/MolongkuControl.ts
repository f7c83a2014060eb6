import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  MolongBuyCntCMD,
  MolongCombatCMD,
  MolongEnterCMD,
  MolongGainTaskCMD,
  MolongHoleDetailCMD,
  MolongHoleGainCMD,
  MolongOwnHoleCMD,
  MolongOwnRankCMD,
  MolongReportCMD,
} from './messages';

/** Requests of the dragon cave. Players occupy its holes to gather rewards. */
export class MolongkuControl extends BaseControl_T {
  /** Tells the server that the player has opened or closed the cave. */
  f_enter($_isEnter: boolean): void {
    send(MolongEnterCMD, { $_isEnter });
  }
  /** `$_type` is one of `HoleDetail`. */
  f_holeDetail($_type: number, $_holeId: number): void {
    send(MolongHoleDetailCMD, { $_type, $_holeId });
  }
  /** Attacks the holder of a hole. `rid` is his id. */
  f_combat($_holeId: number, rid: number): void {
    send(MolongCombatCMD, { $_holeId, rid });
  }
  /**
   * Occupies a hole, extends the time for which the player holds it, or gives it up. `$_type` is the id of a
   * `MolongkuHoleLossCVO`, or `GIVE_UP`.
   */
  f_ownHole($_holeId: number, $_type: number): void {
    send(MolongOwnHoleCMD, { $_holeId, $_type });
  }
  f_buyCount(): void {
    send(MolongBuyCntCMD);
  }
  /** Requests the reports about a hole, or those about the player's own fights if the id is 0. */
  f_reportList($_holeId: number): void {
    send(MolongReportCMD, { $_holeId });
  }
  f_gainTask($_taskId: number): void {
    send(MolongGainTaskCMD, { $_taskId });
  }
  /**
   * Tells the server how the player receives the rewards of a hole that he no longer holds: at once or by mail.
   * `$_type` is one of `HoleGain`. `$_gainType` is the value that the server has sent with these rewards.
   */
  f_holeGain($_type: number, $_gainType: number): void {
    send(MolongHoleGainCMD, { $_type, $_gainType });
  }
  f_ownRank(): void {
    send(MolongOwnRankCMD);
  }
}
