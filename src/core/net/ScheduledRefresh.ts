import { Manager_T } from '../../framework/Manager_T';
import { serverSeconds } from './serverTime';

/** Seconds until the first repetition. Doubles with each further one. */
const FIRST_INTERVAL = 10;

/**
 * Requests new data when a point in time that the server has named is reached. If the response does not name a later
 * time, the request is repeated at growing intervals instead of every second.
 *
 *   private readonly season = new ScheduledRefresh(() => controls.$_molong.f_enter(true));
 *   this.season.checkDue(model.$_endTs); // may be called as often as you like
 */
export class ScheduledRefresh {
  private moment = 0;
  private nextRequest = 0;
  private interval = FIRST_INTERVAL;

  constructor(private readonly ask: () => void) {}

  /**
   * `moment` is in seconds (server time), or 0 if there is none. Does nothing while the connection is down; call it
   * again later.
   */
  checkDue(moment: number): void {
    if (!Manager_T.$_socket.f_isConnected) return;
    const now = serverSeconds();
    if (!moment || moment > now) return;
    if (moment !== this.moment) this.interval = FIRST_INTERVAL;
    else if (now < this.nextRequest) return;
    this.moment = moment;
    this.nextRequest = now + this.interval;
    this.interval *= 2;
    this.ask();
  }
}
