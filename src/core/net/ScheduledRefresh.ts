import { Manager_T } from '../../framework/Manager_T';
import { serverSeconds } from './serverTime';

/** Seconds until it asks again; each time twice as many. */
const PATIENCE = 10;

/**
 * Asks for what is to change at a moment that the server has named, once that has come. Where the answer names no later
 * one, it does not ask every second, but ever more rarely.
 *
 *   private readonly season = new ScheduledRefresh(() => controls.$_molong.f_enter(true));
 *   this.season.checkDue(model.$_endTs); // as often as one likes
 */
export class ScheduledRefresh {
  private moment = 0;
  private next = 0;
  private pause = PATIENCE;

  constructor(private readonly ask: () => void) {}

  /** `moment` is in server seconds, 0 if there is none. Without a connection nothing is asked; a later call does that. */
  checkDue(moment: number): void {
    if (!Manager_T.$_socket.f_isConnected) return;
    const now = serverSeconds();
    if (!moment || moment > now) return;
    if (moment !== this.moment) this.pause = PATIENCE;
    else if (now < this.next) return;
    this.moment = moment;
    this.next = now + this.pause;
    this.pause *= 2;
    this.ask();
  }
}
