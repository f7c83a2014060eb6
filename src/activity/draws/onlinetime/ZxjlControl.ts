import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { BaseControl_T } from '../../../framework/BaseControl_T';
import { ZxjlInfoCMD, ZxjlTimeInfoCMD } from './messages';

export class ZxjlControl extends BaseControl_T {
  /** Asks the server to break one or more eggs. The eggs of this activity contain rewards. */
  f_sendGet(): void {
    models.f_getZxjl().f_remember();
    send(ZxjlInfoCMD);
  }
  f_sendTimeInfo(): void {
    send(ZxjlTimeInfoCMD);
  }
}
