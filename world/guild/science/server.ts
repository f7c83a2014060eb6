import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GScienceCMD, GScienceTupoCMD, GScienceUpgradeCMD } from '../../../src/guild/science/messages';
import { GScienceInfo } from '../../../src/guild/science/records';
import { idleBonuses } from '../../battle/flow/idleDrops';
import { opensAt } from '../../content/curve';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { reward, spend } from '../../core/values';
import { sendStrength } from '../../hero/lineup/strength';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, onMemberEnter } from '../core/guilds';
import { BLUEPRINT, NOTES } from './goods';
import { averageState, levels, phases, rows, technologies, types } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Level and phase of each technology by its id. */
    science: Record<number, { lv: number; phase: number }>;
  }
}

const stateOf = (role: Role, id: number) => role.science[id] ?? { lv: 0, phase: 0 };
const levelRow = (id: number, lv: number) => levels.rows.find((row) => row.id === id && row.lv === lv);
const phaseRow = (id: number, phase: number) => phases.rows.find((row) => row.id === id && row.$_phase === phase);
/** Total bonus of a role's technologies as attribute text, either for his heroes or for his idle income. */
function bonusOf(role: Role, isForHeroes: boolean): string {
  return technologies
    .filter(({ key }) => (key !== 'expAdd') === isForHeroes)
    .flatMap(({ id }) => {
      const { lv, phase } = stateOf(role, id);
      return [lv && levelRow(id, lv)?.$_attr, phase && phaseRow(id, phase)?.$_attr].filter(Boolean);
    })
    .join('|');
}
/** Bonus of a role's technologies for his heroes. */
export const technologyBonus = (role: Role): string => bonusOf(role, true);
idleBonuses.push((role) => {
  const rates = [...bonusOf(role, false).matchAll(/,(\d+)/g)].map(([, rate]) => Number(rate));
  return { exp: rates.reduce((sum, rate) => sum + rate, 0) };
});

/** Reads the guild level from conditions such as `guild_level,3`. */
const guildLevelIn = (conditions = '') => Number(`${conditions}`.split(',')[1] ?? 0);

export const scienceServer: Feature = (server) => {
  const { answer, push, rolePart, onGrowTo } = server;
  rolePart('science', () => ({}));
  const sendState = (role: Role) => {
    const $_all = Object.entries(role.science).map(
      ([id, { lv, phase }]) => new GScienceInfo({ $_kejiId: Number(id), lv, $_phase: phase }),
    );
    push(GScienceCMD, { $_all }, role);
  };
  onMemberEnter(server, sendState);
  answer(GScienceCMD, sendState);
  onGrowTo((role, level) => {
    if (level < opensAt(OpenCVO.$_GSCIENCE)) return;
    role.science = Object.fromEntries(
      technologies.map((technology) => [technology.id, averageState(technology, level)]),
    );
    reward(server, role, `item,${NOTES},60|item,${BLUEPRINT},8`);
  });

  /** Checks the conditions of the next level or phase and pays its price. Returns 0 or the reason for a refusal. */
  const pay = (role: Role, guild: Guild | undefined, id: number, step: { $_conds?: unknown; $_cost?: unknown }) => {
    const type = rows.get(id).$_type;
    const typeConditions = types.rows.find(({ $_type }) => $_type === type)?.$_conds;
    if (!guild) return Refusal.IMPOSSIBLE;
    if (!isOpen(server, role, OpenCVO.$_GSCIENCE)) return Refusal.NOT_OPEN;
    if (guild.level < Math.max(guildLevelIn(`${typeConditions}`), guildLevelIn(`${step.$_conds}`)))
      return Refusal.NOT_DONE;
    return spend(server, role, `${step.$_cost}`) ? 0 : Refusal.ITEMS;
  };
  const needsBreakthrough = (id: number, { lv, phase }: { lv: number; phase: number }) =>
    (levelRow(id, lv)?.$_needTupo ?? 0) > phase;

  answer(GScienceUpgradeCMD, (role, { $_kejiId: id }) => {
    const state = stateOf(role, id);
    const step = levelRow(id, state.lv);
    const isPossible = step && levelRow(id, state.lv + 1) && !needsBreakthrough(id, state);
    const refusal = isPossible ? pay(role, guildOf(server, role), id, step) : Refusal.WRONG;
    if (refusal) return { $_result: refusal, $_kejiId: id, lv: state.lv };
    role.science[id] = { ...state, lv: state.lv + 1 };
    sendStrength(server, role);
    return { $_result: 0, $_kejiId: id, lv: state.lv + 1 };
  });
  answer(GScienceTupoCMD, (role, { $_kejiId: id }) => {
    const state = stateOf(role, id);
    const step = phaseRow(id, state.phase);
    const isPossible = step && phaseRow(id, state.phase + 1) && needsBreakthrough(id, state);
    const refusal = isPossible ? pay(role, guildOf(server, role), id, step) : Refusal.WRONG;
    if (refusal) return { $_result: refusal, $_kejiId: id, $_phase: state.phase };
    role.science[id] = { ...state, phase: state.phase + 1 };
    sendStrength(server, role);
    return { $_result: 0, $_kejiId: id, $_phase: state.phase + 1 };
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const $_kejiId of Object.keys(role.science).map(Number)) {
      repeat(GScienceUpgradeCMD, { $_kejiId });
      repeat(GScienceTupoCMD, { $_kejiId });
    }
  });
};
