import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { LocalStorageManager } from '../save/LocalStorageManager';
import type { MessageClass } from './message';

/** Plain values only, for they lie on the device. */
interface Deed {
  protocol: number;
  ask: object;
}

const KEY = LocalStorageManager.$_untold;
const all = () => Object(GameManager.$_localStorage.f_getItem(KEY)) as Record<number, Deed[]>;
const own = () => all()[models.$_role?.id ?? 0] ?? [];
function keep(deeds: readonly Deed[]): void {
  const { [models.$_role?.id ?? 0]: _, ...others } = all();
  const kept = deeds.length ? { ...others, [models.$_role?.id ?? 0]: deeds } : others;
  if (Object.keys(kept).length) GameManager.$_localStorage.f_setItem(KEY, kept);
  else GameManager.$_localStorage.f_deleteItem(KEY);
}

/**
 * Sends what the player has done for good, such as the end of a fight, so that neither a lost line nor a closed page undoes
 * it: it is told again at each entry until the server has answered with the same message, whose `f_onAnswer` and `f_onRefusal`
 * call `heard`. The server counts it once.
 *
 *   surely(TowerFinishCMD, { $_missionId: 5 });
 */
export function surely<A extends object>({ protocol }: MessageClass<A, object>, ask: A): void {
  const deed = { protocol, ask };
  const isKept = own().some((one) => JSON.stringify(one) === JSON.stringify(deed));
  if (!isKept) keep([...own(), deed]);
  tell(deed);
}
/** The server has answered the oldest of them; false when it has done so before. */
export function heard({ protocol }: { protocol: number }): boolean {
  const deeds = own();
  const i = deeds.findIndex((deed) => deed.protocol === protocol);
  if (i >= 0) keep(deeds.filter((_, at) => at !== i));
  return i >= 0;
}
export function tellAgain(): void {
  for (const deed of own()) tell(deed);
}
function tell({ protocol, ask }: Deed): void {
  const cmd = Manager_T.$_socket.f_getCMD(protocol);
  if (cmd) Object.assign(cmd, ask).f_send();
}
