import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { DailyActivityCVO, DailyActivityTimeCVO } from '../../../home/icons/tables';

const { $_STATE_IN, $_STATE_PRE, $_ACT_TYPE_GBOSS } = DailyActivityCVO;
/** The server surely has opened it then. */
const MORE = 2;

interface Times {
  isOpen: boolean;
  /** Seconds until it ends, or until the next one begins; 0 when nobody knows. */
  left: number;
}
/** Whether the boss is there. The server tells that, and maybe when he comes next; else the hours of the table do. */
export function timesOfBoss(): Times {
  const table = GameManager.cvo.f_getDailyActivity();
  const ids = table.f_getActTypeIds($_ACT_TYPE_GBOSS);
  const rows = ids.flatMap((id) => table.f_getCvo(id) ?? []);
  const running = rows.find(({ f_status }) => f_status === $_STATE_IN);
  if (running) return { isOpen: true, left: running.f_countdown };
  const announced = rows.findLast(({ f_status }) => f_status === $_STATE_PRE)?.f_countdown ?? 0;
  if (announced > 0) return { isOpen: false, left: announced };

  const now = serverSeconds();
  const nextAfter = (moment: number | Date) =>
    ids.map((id) => DailyActivityTimeCVO.f_nextStartCvo(table.f_getTimeCvos(id), 0, moment)).find((row) => row);
  const today = nextAfter(now);
  if (today) return { isOpen: false, left: today.f_getCountdown(now) };
  const midnight = new Date(now * 1000);
  midnight.setHours(24, 0, 0, 0);
  const tomorrow = nextAfter(midnight);
  const untilMidnight = Math.floor(midnight.getTime() / 1000) - now;
  return { isOpen: false, left: tomorrow ? untilMidnight + tomorrow.f_startSecond + MORE : 0 };
}
