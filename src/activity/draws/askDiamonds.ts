import type { GainLossVO } from '../../core/config/GainLossVO';
import { serverClock } from '../../core/net/serverTime';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { word } from '../../framework/LangManager_T';

/** The draws of an activity. */
interface Draws {
  /** The server second until which the player does not want to be asked. */
  $_quietUntil: number;
}

/** Asks before diamonds pay for a draw. Of tickets that are too few for it none are taken, which surprises who holds some. */
export function askDiamonds(
  draws: Draws,
  count: number,
  cost: GainLossVO,
  tickets: GainLossVO | undefined,
  draw: () => void,
): void {
  const time = serverClock();
  if (time.f_serverSecond < draws.$_quietUntil) {
    draw();
    return;
  }
  const yes = (isChecked: boolean) => {
    if (isChecked) draws.$_quietUntil = time.f_serverSecond + time.f_nextDayLimitSeconds;
    draw();
  };
  const held = tickets?.f_selfCount;
  const why = held ? word('drawTicketsShort', tickets.f_name, tickets.num, held) : '';
  const { YES, NO, $_CHECK } = AlertPanel;
  const question = word('drawForDiamonds', cost.num, cost.f_name, count) + why;
  AlertPanel.f_show(question, null, yes, null, YES | NO | $_CHECK).f_setCheckPoint(
    ...([365, 200, word('commonIV119'), 164, 'center'] as const),
  );
}
