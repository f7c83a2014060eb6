/*
 * Sends requests for levels and breakthroughs without checking conditions; the model changes only
 * when the answers arrive.
 */
import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { GScienceTupoCMD, GScienceUpgradeCMD } from './messages';

export class GScienceControl extends BaseControl_T {
  f_upgrade($_kejiId: number): void {
    send(GScienceUpgradeCMD, { $_kejiId });
  }
  f_tupo($_kejiId: number): void {
    send(GScienceTupoCMD, { $_kejiId });
  }
}
