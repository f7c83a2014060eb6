import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { DailyActivityCVO, DailyActivityTimeCVO } from '../../../home/icons/tables';

const { $_STATE_IN, $_STATE_PRE, $_ACT_TYPE_GBOSS } = DailyActivityCVO;
/**
 * Seconds added to the countdown, because the server starts the event a moment late. `f_getCountdown` adds the same.
 */
const OPENING_DELAY = 2;

interface Times {
  /** True while the boss is present. */
  isOpen: boolean;
  /** Seconds until the event ends or the next one begins; 0 if unknown. */
  left: number;
}
/**
 * Returns whether the boss is present, and the time until he leaves or appears. If the server has not announced when he
 * appears next, the time comes from the table.
 */
export function timesOfBoss(): Times {
  const table = GameManager.cvo.f_getDailyActivity();
  const ids = table.f_getActTypeIds($_ACT_TYPE_GBOSS);
  const rows = ids.flatMap((id) => table.f_getCvo(id) ?? []);
  const running = rows.find(({ f_status }) => f_status === $_STATE_IN);
  if (running) return { isOpen: true, left: running.f_countdown };
  const announced = rows.findLast(({ f_status }) => f_status === $_STATE_PRE)?.f_countdown ?? 0;
  if (announced > 0) return { isOpen: false, left: announced };

  const now = serverSeconds();
  /** Returns the first event that starts after `moment` on the same day. `moment` is a date or server seconds. */
  const nextAfter = (moment: number | Date) =>
    ids.map((id) => DailyActivityTimeCVO.f_nextStartCvo(table.f_getTimeCvos(id), 0, moment)).find((row) => row);
  const today = nextAfter(now);
  if (today) return { isOpen: false, left: today.f_getCountdown(now) };
  const midnight = new Date(now * 1000);
  midnight.setHours(24, 0, 0, 0);
  const tomorrow = nextAfter(midnight);
  const untilMidnight = Math.floor(midnight.getTime() / 1000) - now;
  return { isOpen: false, left: tomorrow ? untilMidnight + tomorrow.f_startSecond + OPENING_DELAY : 0 };
}
