import { Manager_T } from '../../framework/Manager_T';
import { serverSeconds } from './serverTime';

/**
 * Requests new data once when a time is reached that the server has announced.
 *
 *   private readonly attacks = new ScheduledRefresh(() => controls.$_guild.f_reqGCopyMyInfo());
 *   this.attacks.checkDue(model.$_atkCountBackTime); // call this every second
 */
export class ScheduledRefresh {
  /** The announced time that caused the last request, in seconds (server time). */
  private requestedFor = 0;

  constructor(private readonly request: () => void) {}

  /**
   * Requests the data if `time` has been reached. `time` is in seconds (server time), or 0 if none has been announced.
   * Does nothing while the connection is down; call it again later.
   */
  checkDue(time: number): void {
    if (!time || time > serverSeconds() || time === this.requestedFor || !Manager_T.$_socket.f_isConnected) return;
    this.requestedFor = time;
    this.request();
  }
}
