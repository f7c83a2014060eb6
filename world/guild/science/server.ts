import { GScienceCMD, GScienceTupoCMD, GScienceUpgradeCMD } from '../../../src/guild/science/messages';
import { GScienceInfo } from '../../../src/guild/science/records';
import { idleBonuses } from '../../battle/flow/idleDrops';
import { opensAt } from '../../content/curve';
import { Refusal } from '../../core/errorCodes';
import { reward, spend } from '../../core/values';
import { sendStrength } from '../../hero/lineup/strength';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, onMemberEnter } from '../core/guilds';
import { BLUEPRINT, NOTES } from './goods';
import { levels, phases, rows, technologies, types, UNLOCK_RULE, usualAt } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Level and phase of each technology by its id. */
    science: Record<number, { lv: number; phase: number }>;
  }
}

const stateOf = (role: Role, id: number) => role.science?.[id] ?? { lv: 0, phase: 0 };
const levelRow = (one: number, at: number) => levels.rows.find(({ id, lv }) => id === one && lv === at);
const phaseRow = (one: number, at: number) => phases.rows.find(({ id, $_phase }) => id === one && $_phase === at);
/** Total bonus of a role's technologies as attribute text, either for his heroes or for himself. */
function givenBy(role: Role, isForHeroes: boolean): string {
  return technologies
    .filter(({ key }) => (key !== 'exp_add') === isForHeroes)
    .flatMap(({ id }) => {
      const { lv, phase } = stateOf(role, id);
      return [lv && levelRow(id, lv)?.$_attr, phase && phaseRow(id, phase)?.$_attr].filter(Boolean);
    })
    .join('|');
}
/** Bonus of a role's technologies for his heroes. */
export const technologyOf = (role: Role): string => givenBy(role, true);
idleBonuses.push((role) => {
  const rates = [...givenBy(role, false).matchAll(/,(\d+)/g)].map(([, rate]) => Number(rate));
  return { exp: rates.reduce((sum, rate) => sum + rate, 0) };
});

const needed = (conditions = '') => Number(`${conditions}`.split(',')[1] ?? 0);

export const scienceServer: Feature = (server) => {
  const { answer, push, rolePart, onGrowTo } = server;
  rolePart('science', () => ({}));
  const sendState = (_: GameServer, role: Role) => {
    const $_all = Object.entries(role.science).map(
      ([id, { lv, phase }]) => new GScienceInfo({ $_kejiId: Number(id), lv, $_phase: phase }),
    );
    push(GScienceCMD, { $_all }, role);
  };
  onMemberEnter(sendState);
  answer(GScienceCMD, (role) => sendState(server, role));
  onGrowTo((role, level) => {
    if (level < opensAt(UNLOCK_RULE)) return;
    role.science = Object.fromEntries(technologies.map((one) => [one.id, usualAt(one, level)]));
    reward(server, role, `item,${NOTES},60|item,${BLUEPRINT},8`);
  });

  /** Checks the conditions of a step and pays its price. Returns 0 or the reason for a refusal. */
  const pay = (role: Role, guild: Guild | undefined, id: number, step: { $_conds?: unknown; $_cost?: unknown }) => {
    const type = rows.rows.find((row) => row.id === id)?.$_type;
    const opening = types.rows.find(({ $_type }) => $_type === type)?.$_conds;
    if (!guild) return Refusal.IMPOSSIBLE;
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.NOT_OPEN;
    if (guild.level < Math.max(needed(`${opening}`), needed(`${step.$_conds}`))) return Refusal.NOT_DONE;
    return spend(server, role, `${step.$_cost}`) ? 0 : Refusal.ITEMS;
  };
  const isGateClosed = (id: number, { lv, phase }: { lv: number; phase: number }) =>
    (levelRow(id, lv)?.$_needTupo ?? 0) > phase;

  answer(GScienceUpgradeCMD, (role, { $_kejiId: id }) => {
    const own = stateOf(role, id);
    const step = levelRow(id, own.lv);
    const isPossible = step && levelRow(id, own.lv + 1) && !isGateClosed(id, own);
    const $_result = isPossible ? pay(role, guildOf(server, role), id, step) : Refusal.WRONG;
    if ($_result) return { $_result, $_kejiId: id, lv: own.lv };
    role.science[id] = { ...own, lv: own.lv + 1 };
    sendStrength(server, role);
    return { $_result, $_kejiId: id, lv: own.lv + 1 };
  });
  answer(GScienceTupoCMD, (role, { $_kejiId: id }) => {
    const own = stateOf(role, id);
    const step = phaseRow(id, own.phase);
    const isPossible = step && phaseRow(id, own.phase + 1) && isGateClosed(id, own);
    const $_result = isPossible ? pay(role, guildOf(server, role), id, step) : Refusal.WRONG;
    if ($_result) return { $_result, $_kejiId: id, $_phase: own.phase };
    role.science[id] = { ...own, phase: own.phase + 1 };
    sendStrength(server, role);
    return { $_result, $_kejiId: id, $_phase: own.phase + 1 };
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const $_kejiId of Object.keys(role.science).map(Number)) {
      repeat(GScienceUpgradeCMD, { $_kejiId });
      repeat(GScienceTupoCMD, { $_kejiId });
    }
  });
};
