import { Manager_T } from '../../framework/Manager_T';
import { models } from '../registry/models';
import type { MessageClass } from './message';

interface Report {
  role: number | undefined;
  protocol: number;
  ask: object;
}

/** Reports that the server has not answered. */
let unanswered: readonly Report[] = [];

/**
 * Sends a request that must not get lost, such as the result of a battle. If the connection is lost before the response
 * arrives, the request is sent again when the role next enters the game.
 *
 * Always returns true. The `report` function of a battle mode can return this value, so that the result screen waits
 * for the response (see `BattleMode` in `battle/flow/modes.ts`):
 *
 *   report: ({ isWin, data }) => isWin && sendReliably(TowerFinishCMD, { $_missionId: data.id }),
 */
export function sendReliably<A extends object>({ protocol }: MessageClass<A, object>, ask: A): true {
  const report = { role: models.$_role?.id, protocol, ask };
  unanswered = [...unanswered, report];
  transmit(report);
  return true;
}

/** Call when the response has arrived. Returns the fields of the oldest matching request, or undefined. */
export function acknowledge<A extends object>(
  { protocol }: MessageClass<A, object>,
  matches: (ask: A) => boolean = () => true,
): A | undefined {
  const report = unanswered.find((other) => other.protocol === protocol && matches(other.ask as A));
  unanswered = unanswered.filter((other) => other !== report);
  return report?.ask as A | undefined;
}

/** Call when the role has entered the game. */
export function resendUnanswered(): void {
  unanswered = unanswered.filter(({ role }) => role === models.$_role?.id);
  for (const report of unanswered) transmit(report);
}

function transmit({ protocol, ask }: Report): void {
  const command = Manager_T.$_socket.f_getCMD(protocol);
  if (command) Object.assign(command, ask).f_send();
}
