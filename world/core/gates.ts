import { opensAt } from '../content/curve';
import type { AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { Refusal } from './errorCodes';
import { refuse } from './notices';
import { unlocks } from './unlocks';
import { onValuesChanged } from './values';

/**
 * Returns true if a feature is unlocked for a role. `rule` is the id of an unlock rule, usually a constant of `OpenCVO`,
 * which also explains the conditions. Returns true if there is no such rule.
 */
export function isOpen(server: GameServer, role: Role, rule: number): boolean {
  const row = unlocks.find(rule);
  if (!row) return true;
  if (server.openDayOf(role) < row.$_serverDay) return false;
  const { f_level, f_vipLevel } = role.values;
  /** `condition` is a text such as "lev,30" or "vip,3". */
  const isMet = (condition: string) => {
    const [type, needed] = condition.split(',');
    return (type === 'vip' ? f_vipLevel : f_level) >= Number(needed);
  };
  const [conditions, conditionsForVips] = [row.$_conds, row.$_vipCondLv].map((text) => text.split('|').filter(Boolean));
  const doesVipCount = conditionsForVips.every(isMet);
  return !conditions.length || conditions.some((one) => isMet(one) && (doesVipCount || !one.startsWith('vip')));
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
