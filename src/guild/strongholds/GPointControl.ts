import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  GPointBuffUpCMD,
  GPointChallengeCMD,
  GPointEnterViewCMD,
  GPointGetRewardCMD,
  GPointPointDetailCMD,
  GPointRecordCMD,
} from './messages';

export class GPointControl extends BaseControl_T {
  /** Tells the server that the player opens or closes the map. */
  enterView(isEntering: boolean): void {
    send(GPointEnterViewCMD, { type: Number(isEntering) });
  }
  /** Requests the details of a stronghold, either of the player's own guild or of the opponent. */
  pointDetail(isSelf: boolean, id: number): void {
    send(GPointPointDetailCMD, { isSelf: Number(isSelf), id });
  }
  /** Buys the next level of the attribute bonus. Returns false if no request was sent. */
  buffUp(): boolean {
    return send(GPointBuffUpCMD);
  }
  /** Attacks a stronghold of the opponent. */
  challenge(id: number, difficulty: number): void {
    send(GPointChallengeCMD, { id, $_type: difficulty });
  }
  getReward(): void {
    send(GPointGetRewardCMD);
  }
  f_noticeRec(): void {
    send(GPointRecordCMD);
  }
}
