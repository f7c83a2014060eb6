/*
 * Sends the player's actions on the stars of the astrolabe to the server.
 */
import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { StarPlateChangeCMD, StarPlateResetCMD, StarPlateTimeCMD, StarPlateUpCMD } from './messages';

export class StarPlateControl extends BaseControl_T {
  f_upStar(id: number): void {
    send(StarPlateUpCMD, { id });
  }
  f_accelerate(id: number, type: number): void {
    // The model remembers the star only if `send` reports success, so a failed request leaves the
    // previous id in place.
    if (send(StarPlateTimeCMD, { id, type })) models.f_getStarPlate().$_accelerateId = id;
  }
  f_reset(type: number): void {
    send(StarPlateResetCMD, { type });
  }
  f_change(id: number): void {
    send(StarPlateChangeCMD, { id });
  }
}
