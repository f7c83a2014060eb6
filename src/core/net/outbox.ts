import { Manager_T } from '../../framework/Manager_T';
import { models } from '../registry/models';
import type { MessageClass } from './message';

interface Report {
  role: number | undefined;
  protocol: number;
  ask: object;
  /** Returns whether the server has processed the report. Undefined if the report has not been sent yet. */
  isProcessed?: () => boolean;
}

/** Reports that the server has not answered. It never answers some of them. */
let unanswered: readonly Report[] = [];

/**
 * Sends a request that must not get lost, such as the result of a battle. If the connection is lost before the server has
 * processed the request, it is sent again when the role next enters the game.
 *
 * Always returns true. The `report` function of a battle mode can return this value, so that the result screen waits
 * for the response (see `BattleMode` in `battle/flow/modes.ts`):
 *
 *   report: ({ isWin, data }) => isWin && sendReliably(TowerFinishCMD, { $_missionId: data.id }),
 */
export function sendReliably<A extends object>({ protocol }: MessageClass<A, object>, ask: A): true {
  const report: Report = { role: models.$_role?.id, protocol, ask };
  // Reports that the server has processed by now belong to earlier fights.
  unanswered = [...unanswered.filter((one) => !one.isProcessed?.()), report];
  transmit(report);
  return true;
}

/** Call when the response has arrived. Returns the fields of the matching request, or undefined. */
export function acknowledge<A extends object>(
  { protocol }: MessageClass<A, object>,
  matches: (ask: A) => boolean = () => true,
): A | undefined {
  const matching = unanswered.filter((one) => one.protocol === protocol && matches(one.ask as A));
  // The server answers in the order of the requests, but it may leave out some answers, for example those to defeats.
  const report = matching.find((one) => !one.isProcessed?.()) ?? matching.at(-1);
  unanswered = unanswered.filter((other) => other !== report);
  return report?.ask as A | undefined;
}

/** Call when the role has entered the game. */
export function resendUnanswered(): void {
  const own = unanswered.filter(({ role }) => role === models.$_role?.id);
  // Some fights have several reports. If one of them is missing, send all of them again, because the missing one alone
  // would not tell the server whether it has already counted the fight.
  unanswered = own.every((one) => one.isProcessed?.()) ? [] : own;
  for (const report of unanswered) transmit(report);
}

function transmit(report: Report): void {
  const { $_socket } = Manager_T;
  // During a reconnection, the server may ignore the report or process it before older ones. `resendUnanswered` sends it
  // when the role has entered the game.
  if ($_socket.f_isConnected && !$_socket.isInGame) return;
  const command = $_socket.f_getCMD(report.protocol);
  if (!command || !Object.assign(command, report.ask).f_send()) return;
  // The server works in order: once it answers the heartbeat, it has processed the report. A new connection gets a new
  // object, so this one keeps its last state.
  const { heartbeats } = $_socket;
  const heartbeat = $_socket.sendHeartbeat();
  report.isProcessed = () => heartbeats.answered >= heartbeat;
}
