import {
  BabyBossCMD,
  BabyBossCreateCMD,
  BabyBossCreateRewardCMD,
  BabyBossRewardCMD,
} from '../../../src/pve/babyboss/messages';
import { BabyBossCreateInfo, BabyBossInfo } from '../../../src/pve/babyboss/records';
import { currentPeriod } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { reward } from '../../core/values';
import { pairsOf } from '../../pvp/arena/fights';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { groupLevel, ladder, newRoles } from './tables';

interface LadderProgress {
  /** Number of the activity's run to which this progress belongs. */
  n: number;
  group: number;
  /** The last level that was beaten, possibly of the previous group. 0 if there is none. */
  beaten: number;
}
declare module '../../server/World' {
  interface Role {
    treasureBoss: { newRole: LadderProgress; ladder: LadderProgress };
  }
}
const RULES = { newRole: 113, ladder: 91 } as const;
const EVENTS = { newRole: 'newRoleBoss', ladder: 'bossLadder' } as const;
type Kind = keyof typeof RULES;
const levelsOf = (kind: Kind) => (kind === 'newRole' ? newRoles : ladder).rows as (typeof newRoles)['rows'];
const START: LadderProgress = { n: 0, group: 1, beaten: 0 };

export const treasureBossServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('treasureBoss', () => ({ newRole: { ...START }, ladder: { ...START } }));

  const runs = (role: Role, kind: Kind) => currentPeriod(server, role, EVENTS[kind]);
  const inGroup = (kind: Kind, group: number) => levelsOf(kind).filter((row) => row.$_group === group);
  /** Resets the recurring ladder when a new run begins. The first group depends on the role's level. */
  const startNewRun = (role: Role) => {
    const n = runs(role, 'ladder')?.n;
    if (!n || n === role.treasureBoss.ladder.n) return;
    const fit = ladder.rows.filter(({ $_group }) => groupLevel($_group) <= role.values.f_level - 4);
    role.treasureBoss.ladder = { n, group: fit.at(-1)?.$_group ?? 1, beaten: 0 };
  };
  const sendState = (role: Role) => {
    startNewRun(role);
    const own = role.treasureBoss;
    const create = runs(role, 'newRole');
    if (create) {
      const { group: $_groupId, beaten: $_reward } = own.newRole;
      push(
        BabyBossCreateCMD,
        { $_info: new BabyBossCreateInfo({ $_groupId, $_reward, $_endTime: create.until }) },
        role,
      );
    }
    const run = runs(role, 'ladder');
    if (!run) return;
    const { group, beaten } = own.ladder;
    const $_levels = inGroup('ladder', group).map(({ id }) => {
      const $_reward = id <= beaten ? 1 : 0;
      return new BabyBossInfo({ id, $_startTime: run.from, $_endTime: run.until, $_reward });
    });
    push(BabyBossCMD, { $_levels }, role);
  };
  onEnter(sendState);
  eachDay(sendState);
  onGrowTo((role, level) => {
    const won = newRoles.rows.filter((row) => Number(row.$_battlepower) <= 0.55 * role.values.f_fight);
    const last = won.at(-1);
    const isOver = last?.id === newRoles.rows.at(-1)?.id;
    const isGroupOver = last && inGroup('newRole', last.$_group).at(-1)?.id === last.id;
    const group = last ? last.$_group + (isGroupOver && !isOver ? 1 : 0) : 1;
    role.treasureBoss = { newRole: { ...START, group, beaten: last?.id ?? 0 }, ladder: { ...START } };
    if (level) startNewRun(role);
  });

  /** Gives the reward of a beaten level. A repeated claim changes nothing. */
  const claimReward = (role: Role, kind: Kind, id: number) => {
    const climb = role.treasureBoss[kind];
    const levels = inGroup(kind, climb.group);
    const next = levels.find((row) => row.id > climb.beaten);
    const refused = (why: number) => ({ id, $_result: why, $_gains: [] });
    if (id <= climb.beaten) return refused(0);
    if (!runs(role, kind) || role.values.f_level < opensAt(RULES[kind])) return refused(Refusal.OVER);
    if (next?.id !== id) return refused(Refusal.NOT_DONE);
    climb.beaten = id;
    if (id === levels.at(-1)?.id && inGroup(kind, climb.group + 1).length) {
      // Send the old group once more with its last level beaten, because the client shows it until the next group is
      // announced.
      sendState(role);
      climb.group++;
    }
    reward(server, role, next.$_reward);
    sendState(role);
    return { id, $_result: 0, $_gains: pairsOf(next.$_reward) };
  };
  answer(BabyBossCreateRewardCMD, (role, { id }) => claimReward(role, 'newRole', id));
  answer(BabyBossRewardCMD, (role, { id }) => claimReward(role, 'ladder', id));

  adminCommands.push({
    type: '活动',
    cmd: 'treasureboss',
    desc: '夺宝首领：已击败的关卡',
    example: 'treasureboss 13',
    run(_, role, id) {
      const group = newRoles.rows.find((row) => row.id === id)?.$_group ?? 1;
      role.treasureBoss.newRole = { n: 0, group, beaten: id };
      sendState(role);
      return `已击败${id}`;
    },
  });

  server.onCollect('claim', ({ role, ask }) => {
    for (const { id, $_battlepower } of ladder.rows)
      if (Number($_battlepower) <= role.values.f_fight) ask(BabyBossRewardCMD, { id });
  });
};
