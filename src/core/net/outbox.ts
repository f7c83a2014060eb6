import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { LocalStorageManager } from '../save/LocalStorageManager';
import type { Message, MessageClass } from './message';

/** A request that must reach the server. Saved on the device as JSON, so it holds plain values only. */
interface PendingRequest {
  protocol: number;
  ask: object;
  /** The part of the role's state that the request changes, as it was before the request was sent. */
  state?: unknown;
  isResent?: true;
}

const KEY = LocalStorageManager.$_outbox;
/** Id of the role to which the requests below belong. */
let roleId = 0;
/** Requests that may not have reached the server. Also saved on the device. */
let undelivered: readonly PendingRequest[] = [];
/** Requests without a response so far, whether delivered or not. */
let unanswered: readonly PendingRequest[] = [];

/**
 * Sends a request that must not get lost, such as the result of a battle. If the connection drops or the page is closed
 * before the server has received it, it is sent once more when the role next enters the game, unless the role's state
 * (`f_state` of the message) shows that the server has already processed it.
 *
 * Always returns true. The `report` function of a battle mode can return this value, so that the result screen waits
 * for the response (see `BattleMode` in `battle/flow/modes.ts`):
 *
 *   report: ({ isWin, data }) => isWin && sendReliably(TowerFinishCMD, { $_missionId: data.id }),
 */
export function sendReliably<A extends object>({ protocol }: MessageClass<A, object>, ask: A): true {
  loadForRole();
  const request: PendingRequest = { protocol, ask };
  request.state = commandOf(request)?.f_state(ask);
  const duplicate = undelivered.find((other) => keyOf(other) === keyOf(request));
  if (!duplicate) {
    unanswered = [...unanswered, request];
    saveUndelivered([...undelivered, request]);
  }
  transmit(duplicate ?? request);
  return true;
}

/**
 * Call when the response has arrived. Returns the fields of the oldest matching request, or undefined if it was already
 * acknowledged.
 */
export function acknowledge<A extends object>(
  { protocol }: MessageClass<A, object>,
  matches: (ask: A) => boolean = () => true,
): A | undefined {
  loadForRole();
  const request = unanswered.find((other) => other.protocol === protocol && matches(other.ask as A));
  if (request) remove(request);
  return request?.ask as A | undefined;
}

/** Call when the role has entered the game. Waits until the server has sent the role's current state. */
export function resendUndelivered(): void {
  loadForRole();
  const requests = undelivered;
  unanswered = requests;
  if (!requests.length) return;
  Manager_T.$_socket.f_whenProcessed(() => {
    for (const request of requests) if (undelivered.includes(request)) resend(request);
  });
}

function resend(request: PendingRequest): void {
  const command = commandOf(request);
  if (request.isResent || !command) {
    remove(request);
  } else if (JSON.stringify(command.f_state(request.ask)) !== JSON.stringify(request.state)) {
    // The state has changed, so the server has processed the request and only the response was lost.
    remove(request);
    command.f_wasProcessed(request.ask);
  } else {
    request.isResent = true;
    saveUndelivered(undelivered);
    transmit(request);
  }
}

function transmit(request: PendingRequest): void {
  const command = commandOf(request);
  if (!command || !Object.assign(command, request.ask).f_send()) return;
  // The server does not answer all requests, but its answers to heartbeats show what it has processed.
  Manager_T.$_socket.f_whenProcessed(() => {
    if (undelivered.includes(request)) saveUndelivered(without(undelivered, request));
  });
}

function remove(request: PendingRequest): void {
  unanswered = without(unanswered, request);
  if (undelivered.includes(request)) saveUndelivered(without(undelivered, request));
}

/** Loads the saved requests of the role, if another role has entered the game since the last call. */
function loadForRole(): void {
  const id = models.$_role?.id ?? 0;
  if (id === roleId) return;
  roleId = id;
  undelivered = savedRequests()[id] ?? [];
  unanswered = undelivered;
}

function saveUndelivered(requests: readonly PendingRequest[]): void {
  undelivered = requests;
  const { [roleId]: _, ...otherRoles } = savedRequests();
  const saved = requests.length ? { ...otherRoles, [roleId]: requests } : otherRoles;
  if (Object.keys(saved).length) GameManager.$_localStorage.f_setItem(KEY, saved);
  else GameManager.$_localStorage.f_deleteItem(KEY);
}

const savedRequests = () => Object(GameManager.$_localStorage.f_getItem(KEY)) as Record<number, PendingRequest[]>;
const commandOf = ({ protocol }: PendingRequest) =>
  Manager_T.$_socket.f_getCMD(protocol) as Message<object, object> | undefined;
const keyOf = ({ protocol, ask }: PendingRequest) => JSON.stringify([protocol, ask]);
const without = (requests: readonly PendingRequest[], request: PendingRequest) =>
  requests.filter((other) => other !== request);
