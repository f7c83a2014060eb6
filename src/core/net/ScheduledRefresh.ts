import { Manager_T } from '../../framework/Manager_T';
import { serverSeconds } from './serverTime';

/** Seconds until the first repetition. Doubles with each further one. */
const FIRST_INTERVAL = 10;

/**
 * Requests new data at a time that the server has announced. The request is repeated at growing intervals until a
 * response announces a later time.
 *
 *   private readonly season = new ScheduledRefresh(() => controls.$_molong.f_enter(true));
 *   this.season.checkDue(model.$_endTs); // call this every second
 */
export class ScheduledRefresh {
  /** The announced time that caused the last request, in seconds (server time). */
  private requestedFor = 0;
  /** The time at which this request can be repeated, in seconds (server time). */
  private repeatAt = 0;
  private interval = FIRST_INTERVAL;

  constructor(private readonly requestData: () => void) {}

  /**
   * Requests the data if `time` has been reached. `time` is in seconds (server time), or 0 if none has been announced.
   * Does nothing while the connection is down; call it again later.
   */
  checkDue(time: number): void {
    if (!Manager_T.$_socket.f_isConnected) return;
    const now = serverSeconds();
    if (!time || time > now) return;
    if (time !== this.requestedFor) this.interval = FIRST_INTERVAL;
    else if (now < this.repeatAt) return;
    this.requestedFor = time;
    this.repeatAt = now + this.interval;
    this.interval *= 2;
    this.requestData();
  }
}
