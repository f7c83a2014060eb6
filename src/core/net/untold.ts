import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { LocalStorageManager } from '../save/LocalStorageManager';
import type { Message, MessageClass } from './message';

/** Plain values only, for they lie on the device. */
interface Deed {
  protocol: number;
  ask: object;
  /** What the server's state was before. */
  state?: unknown;
  isRepeated?: true;
}

const KEY = LocalStorageManager.$_untold;
/** Of the role that is in the game: also where the device keeps nothing. */
let lost: readonly Deed[] = [];
/** What is not answered yet, told or not. */
let awaited: readonly Deed[] = [];
let owner = 0;

/** Reads what a closed page has left. */
function own(): void {
  const role = models.$_role?.id ?? 0;
  if (role === owner) return;
  owner = role;
  lost = stored()[role] ?? [];
  awaited = lost;
}
const stored = () => Object(GameManager.$_localStorage.f_getItem(KEY)) as Record<number, Deed[]>;
function keep(deeds: readonly Deed[]): void {
  lost = deeds;
  const { [owner]: _, ...others } = stored();
  const kept = deeds.length ? { ...others, [owner]: deeds } : others;
  if (Object.keys(kept).length) GameManager.$_localStorage.f_setItem(KEY, kept);
  else GameManager.$_localStorage.f_deleteItem(KEY);
}
const cmdOf = (deed: Deed) => Manager_T.$_socket.f_getCMD(deed.protocol) as Message<object, object> | undefined;
const textOf = ({ protocol, ask }: Deed) => JSON.stringify([protocol, ask]);
const without = (deeds: readonly Deed[], deed: Deed) => deeds.filter((one) => one !== deed);

/**
 * Sends what the player has done for good, such as the end of a fight, so that neither a lost line nor a closed page undoes
 * it. What had not left, or left as the line broke, is told once more at the next entry; not when the server's state, which
 * the message names in `f_state`, has changed since: then it has counted. True, for a result that waits for the answer.
 *
 *   report: ({ isWin, data }) => isWin && surely(TowerFinishCMD, { $_missionId: data.id }),
 */
export function surely<A extends object>({ protocol }: MessageClass<A, object>, ask: A): true {
  own();
  const deed: Deed = { protocol, ask };
  deed.state = cmdOf(deed)?.f_state(ask);
  const same = lost.find((one) => textOf(one) === textOf(deed));
  if (!same) {
    awaited = [...awaited, deed];
    keep([...lost, deed]);
  }
  tell(same ?? deed);
  return true;
}
/** The server has answered the oldest of them, or of those that fit: what was asked. Nothing when it has done so before. */
export function heard<A extends object>(
  { protocol }: MessageClass<A, object>,
  fits: (ask: A) => boolean = () => true,
): A | undefined {
  own();
  const deed = awaited.find((one) => one.protocol === protocol && fits(one.ask as A));
  if (deed) end(deed);
  return deed?.ask as A | undefined;
}
function end(deed: Deed): void {
  awaited = without(awaited, deed);
  if (lost.includes(deed)) keep(without(lost, deed));
}
/** The role has entered the game: what the server tells of it by itself is there before the answer to anything asked now. */
export function tellAgain(): void {
  own();
  const deeds = lost;
  awaited = deeds;
  if (!deeds.length) return;
  Manager_T.$_socket.f_afterAll(() => {
    for (const deed of deeds) if (lost.includes(deed)) repeat(deed);
  });
}
function repeat(deed: Deed): void {
  const cmd = cmdOf(deed);
  if (deed.isRepeated || !cmd) end(deed);
  else if (JSON.stringify(cmd.f_state(deed.ask)) !== JSON.stringify(deed.state)) {
    end(deed);
    cmd.f_hasCounted(deed.ask);
  } else {
    deed.isRepeated = true;
    keep(lost);
    tell(deed);
  }
}
function tell(deed: Deed): void {
  const cmd = cmdOf(deed);
  if (!cmd || !Object.assign(cmd, deed.ask).f_send()) return;
  // Some are never answered.
  Manager_T.$_socket.f_afterAll(() => {
    if (lost.includes(deed)) keep(without(lost, deed));
  });
}
