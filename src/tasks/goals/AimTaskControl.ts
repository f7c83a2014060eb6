import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { AimTaskGodActiveCMD, AimTaskGodPinCMD } from '../artifacts/messages';
import { KnightActAwardGetCMD, KnightActTaskGetCMD } from '../knight/messages';
import {
  AimTaskAwardUnlockCMD,
  AimTaskGetCMD,
  AimTaskGetStarCMD,
  AimTaskOpenViewCMD,
  MainlineTaskCMD,
} from './messages';

/** Sends the requests about goals, goal stars, artifacts, the main-line task and knight tasks. */
export class AimTaskControl extends BaseControl_T {
  f_sendGetAward($_taskId: number): void {
    send(AimTaskGetCMD, { $_taskId });
  }
  f_sendGetStar(): void {
    send(AimTaskGetStarCMD);
  }
  f_sendUnlock(): void {
    send(AimTaskAwardUnlockCMD);
  }
  /** Reports that the player has opened a screen, because some goals require it. */
  f_sendOpenView(id: number): void {
    send(AimTaskOpenViewCMD, { id });
  }
  /** Claims the reward of the main-line task. */
  f_sendMainlineTask(): void {
    send(MainlineTaskCMD);
  }

  /** Awakens an artifact if `$_position` is 0. Otherwise, `$_position` is the number of the slot to fill. */
  f_reqActiveGod(id: number, $_position: number): void {
    send(AimTaskGodActiveCMD, { id, $_position });
  }
  f_reqPinGod(id: number): void {
    send(AimTaskGodPinCMD, { id });
  }

  f_sendKnightTaskGet($_taskId: number): void {
    send(KnightActTaskGetCMD, { $_taskId });
  }
  f_sendKnightAwardGet(): void {
    send(KnightActAwardGetCMD);
  }
}
