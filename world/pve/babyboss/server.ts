import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  BabyBossCMD,
  BabyBossCreateCMD,
  BabyBossCreateRewardCMD,
  BabyBossRewardCMD,
} from '../../../src/pve/babyboss/messages';
import { BabyBossCreateInfo, BabyBossInfo } from '../../../src/pve/babyboss/records';
import { pairsOf } from '../../battle/pvp/fights';
import { currentPeriod } from '../../content/calendar';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { reward } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { groupLevel, ladder, newRoles } from './tables';

/**
 * Progress on a ladder. On a ladder, the player beats one boss after the other. Each boss is a level, and several
 * levels form a group.
 */
interface LadderProgress {
  /** Round of the recurring ladder to which this progress belongs. Always 0 in the ladder for new roles. */
  n: number;
  /** Number of the current group. When the player has beaten all levels of a group, the next one begins. */
  group: number;
  /** Id of the last beaten level, possibly of the previous group. 0 if there is none. */
  beaten: number;
}
declare module '../../server/World' {
  interface Role {
    treasureBoss: { newRole: LadderProgress; ladder: LadderProgress };
  }
}
/** Unlock rules. */
const RULES = { newRole: OpenCVO.$_BABYBOSS_CREATE, ladder: OpenCVO.$_BABYBOSS } as const;
/** Names of the events in `content/calendar.ts`. */
const EVENTS = { newRole: 'newRoleBoss', ladder: 'bossLadder' } as const;
/** The two ladders: the one for new roles and the recurring one. */
type Kind = keyof typeof RULES;
const levelsOf = (kind: Kind) => (kind === 'newRole' ? newRoles : ladder).rows as (typeof newRoles)['rows'];
const START: LadderProgress = { n: 0, group: 1, beaten: 0 };

const currentRound = (server: GameServer, role: Role, kind: Kind) => currentPeriod(server, role, EVENTS[kind]);
const levelsInGroup = (kind: Kind, group: number) => levelsOf(kind).filter((row) => row.$_group === group);
/** Resets the recurring ladder when a new round begins. The first group depends on the role's level. */
function startNewRound(server: GameServer, role: Role): void {
  const n = currentRound(server, role, 'ladder')?.n;
  if (!n || n === role.treasureBoss.ladder.n) return;
  const beatable = ladder.rows.filter(({ $_group }) => groupLevel($_group) <= role.values.f_level - 4);
  role.treasureBoss.ladder = { n, group: beatable.at(-1)?.$_group ?? 1, beaten: 0 };
}
function sendState(server: GameServer, role: Role): void {
  startNewRound(server, role);
  const newRoleRound = currentRound(server, role, 'newRole');
  if (newRoleRound) {
    const { group: $_groupId, beaten: $_reward } = role.treasureBoss.newRole;
    server.push(
      BabyBossCreateCMD,
      { $_info: new BabyBossCreateInfo({ $_groupId, $_reward, $_endTime: newRoleRound.until }) },
      role,
    );
  }
  const round = currentRound(server, role, 'ladder');
  if (!round) return;
  const { group, beaten } = role.treasureBoss.ladder;
  const $_levels = levelsInGroup('ladder', group).map(({ id }) => {
    const $_reward = id <= beaten ? 1 : 0;
    return new BabyBossInfo({ id, $_startTime: round.from, $_endTime: round.until, $_reward });
  });
  server.push(BabyBossCMD, { $_levels }, role);
}
/** Records that the player has beaten a level, and gives him its reward. A repeated claim changes nothing. */
function claimReward(server: GameServer, role: Role, kind: Kind, id: number) {
  const progress = role.treasureBoss[kind];
  const levels = levelsInGroup(kind, progress.group);
  const next = levels.find((row) => row.id > progress.beaten);
  const refused = (refusal: number) => ({ id, $_result: refusal, $_gains: [] });
  if (id <= progress.beaten) return refused(0);
  if (!currentRound(server, role, kind) || !isOpen(server, role, RULES[kind])) return refused(Refusal.OVER);
  if (next?.id !== id) return refused(Refusal.NOT_DONE);
  progress.beaten = id;
  if (id === levels.at(-1)?.id && levelsInGroup(kind, progress.group + 1).length) {
    // Send the finished group first, because the client shows it until the player closes the screen.
    sendState(server, role);
    progress.group++;
  }
  reward(server, role, next.$_reward);
  sendState(server, role);
  return { id, $_result: 0, $_gains: pairsOf(next.$_reward) };
}

export const treasureBossServer: Feature = (server) => {
  const { answer, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('treasureBoss', () => ({ newRole: { ...START }, ladder: { ...START } }));

  onEnter((role) => sendState(server, role));
  eachDay((role) => sendState(server, role));
  onGrowTo((role, level) => {
    // An average player has beaten all bosses whose recommended power is at most 55 % of his own.
    const won = newRoles.rows.filter((row) => Number(row.$_battlepower) <= 0.55 * role.values.f_fight);
    const last = won.at(-1);
    const isOver = last?.id === newRoles.rows.at(-1)?.id;
    const isGroupOver = last && levelsInGroup('newRole', last.$_group).at(-1)?.id === last.id;
    const group = last ? last.$_group + (isGroupOver && !isOver ? 1 : 0) : 1;
    role.treasureBoss = { newRole: { ...START, group, beaten: last?.id ?? 0 }, ladder: { ...START } };
    if (level) startNewRound(server, role);
  });

  answer(BabyBossCreateRewardCMD, (role, { id }) => claimReward(server, role, 'newRole', id));
  answer(BabyBossRewardCMD, (role, { id }) => claimReward(server, role, 'ladder', id));

  server.onCollect('claim', ({ role, ask }) => {
    for (const { id, $_battlepower } of ladder.rows)
      if (Number($_battlepower) <= role.values.f_fight) ask(BabyBossRewardCMD, { id });
  });
};

adminCommands.push({
  type: '活动',
  cmd: 'treasureboss',
  desc: '夺宝首领：已击败的关卡',
  example: 'treasureboss 13',
  run(server, role, id) {
    const group = newRoles.find(id)?.$_group ?? 1;
    role.treasureBoss.newRole = { n: 0, group, beaten: id };
    sendState(server, role);
    return `已击败${id}`;
  },
});
