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

/** What is asked about goals and all that hangs on them; their states come by themselves. */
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
  /** The player has opened a screen that goals may ask him to look at. */
  f_sendOpenView(id: number): void {
    send(AimTaskOpenViewCMD, { id });
  }
  f_sendMainlineTask(): void {
    send(MainlineTaskCMD);
  }

  /** Position 0 awakens the artifact, 1 to 4 fills that slot. */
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
