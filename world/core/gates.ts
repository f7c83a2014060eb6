import { opensAt } from '../content/curve';
import type { AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { Refusal } from './errorCodes';
import { refuse } from './notices';
import { unlocks } from './unlocks';
import { onValuesChanged } from './values';

const isVip = ([type]: string[]) => type === 'vip';

/**
 * Returns true if a feature is unlocked for a role. `rule` is the id of an unlock rule. `OpenCVO` explains the
 * conditions of these rules.
 */
export function isOpen(server: GameServer, role: Role, rule: number): boolean {
  const row: { $_conds?: string; $_vipCondLv?: string; $_serverDay?: number } | undefined = unlocks.find(rule);
  const { f_level, f_vipLevel } = role.values;
  const isMet = ([type, needed]: string[]) => (type === 'vip' ? f_vipLevel : f_level) >= Number(needed);
  const [conditions, conditionsForVips] = [row?.$_conds, row?.$_vipCondLv].map((text) =>
    text ? text.split('|').map((one) => one.split(',')) : [],
  );
  if (server.openDayOf(role) < (row?.$_serverDay ?? 0)) return false;
  return !conditions.length || conditions.some((one) => isMet(one) && (!isVip(one) || conditionsForVips.every(isMet)));
}

/** `run` is called when a role reaches or passes the level at which a feature is unlocked. */
export function onUnlock(server: GameServer, rule: number, run: (role: Role) => void): void {
  onValuesChanged(server, (role, { f_level = 0 }, before) => {
    if (before < opensAt(rule) && f_level >= opensAt(rule)) run(role);
  });
}

/** Refuses these requests until the feature is unlocked for the role. The player is told the reason. */
export function requireUnlock(server: GameServer, rule: number, ...types: readonly AnyMessage[]): void {
  for (const type of types) {
    server.gate(type, (role, ask) => {
      if (isOpen(server, role, rule)) return true;
      const emptyAnswer = type.answer.zero() as object;
      if ('$_result' in emptyAnswer) server.push(type, { ...emptyAnswer, ...ask, $_result: Refusal.NOT_OPEN }, role);
      else refuse(server, role, Refusal.NOT_OPEN);
      return false;
    });
  }
}
