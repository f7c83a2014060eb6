/*
 * Connects commissions, ranks and grades to the server: it sets up the stored part of a role,
 * answers the client's requests, and reacts to deeds and new days. The called functions change
 * `role.adventurer` themselves and return 0 or a refusal code, which the handlers pass on as
 * `$_result`. On entry and on each new day, the week is renewed before the commissions are sent,
 * because their progress is counted from the start of that week.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  YongzheExchangeCMD,
  YongzheGuildTaskAwardCMD,
  YongzheMaoxianzheCMD,
  YongzheWeijieCMD,
} from '../../../src/hero/adventurer/messages';
import { mailUnclaimed } from '../../core/claims';
import { onDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen, requireUnlock } from '../../core/gates';
import { reward, rewardAndShow, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import { registerStrength } from '../lineup/strength';
import {
  beginWeek,
  type CommissionProgress,
  claimReward,
  endedClaims,
  growRole,
  newProgress,
  sendCommissions,
  sendProgressOf,
} from './commissions';
import { averageRank, gradeOf, raiseGrade, raiseRank, strengthOf } from './ranks';
import { BADGE, MEDAL, tiers, trades } from './tables';

declare module '../../server/World' {
  interface Role {
    adventurer: CommissionProgress & {
      rank: number;
      /** Number of completed levels in all grades together. Each grade has five levels. */
      steps: number;
    };
  }
}

registerStrength('adventurers', strengthOf);

export const adventurers: Feature = (server) => {
  const { answer, eachDay, onCollect, onEnter, onGrowTo, push, rolePart } = server;
  // Both numbers are also the row index of the next purchase: with rank 1 the next cost is in
  // `ranks.rows[1]`, which is rank 2, and with 0 steps it is in `grades.rows[0]`.
  rolePart('adventurer', () => ({ rank: 1, steps: 0, ...newProgress() }));
  onEnter((role) => {
    beginWeek(server, role);
    push(YongzheMaoxianzheCMD, { $_result: 0, lv: role.adventurer.rank }, role);
    push(YongzheWeijieCMD, { $_result: 0, ...gradeOf(role) }, role);
    sendCommissions(server, role);
  });

  // Commissions

  mailUnclaimed(server, '公会委托', (role) => endedClaims(server, role));
  eachDay((role) => {
    beginWeek(server, role);
    sendCommissions(server, role);
  });
  onDeed(server, (role, deed) => sendProgressOf(server, role, deed));
  answer(YongzheGuildTaskAwardCMD, (role, { $_taskType, $_index }) => ({
    $_result: claimReward(server, role, $_taskType, $_index),
  }));

  // Rank, grade and exchange

  answer(YongzheMaoxianzheCMD, (role) => {
    const refusal = raiseRank(server, role);
    // After a refusal the rank is unchanged, so the client gets its present rank together with the
    // reason.
    return { $_result: refusal, lv: role.adventurer.rank };
  });
  answer(YongzheWeijieCMD, (role) => {
    const refusal = raiseGrade(server, role);
    return { $_result: refusal, ...gradeOf(role) };
  });
  requireUnlock(server, OpenCVO.$_MAOXIAN_WEIJIE, YongzheExchangeCMD);
  answer(YongzheExchangeCMD, (role, { id, $_count }) => {
    const trade = trades.find(id);
    // `spend` stands last because it takes the cost: an unknown trade or a count below 1 is
    // refused before anything is taken.
    if (!trade || $_count < 1 || !spend(server, role, trade.$_loss, $_count)) return { $_result: Refusal.ITEMS };
    rewardAndShow(server, role, trade.$_gain, $_count);
    return { $_result: 0 };
  });

  // Test roles

  onGrowTo((role, level) => {
    role.adventurer.rank = averageRank(level);
    growRole(server, role);
    // A role of level 50 gets 100 badges and 5 medals.
    if (isOpen(server, role, OpenCVO.$_MAOXIAN_WEIJIE))
      reward(server, role, `item,${BADGE},${2 * level}|item,${MEDAL},${Math.round(level / 10)}`);
  });
  onCollect('claim', ({ ask }) => {
    // `claimReward` accepts only the next unclaimed target. This works because the rows list the
    // targets of each commission in ascending order.
    for (const { $_taskType, $_index } of tiers.rows) ask(YongzheGuildTaskAwardCMD, { $_taskType, $_index });
  });
  onCollect('improve', ({ repeat }) => {
    repeat(YongzheMaoxianzheCMD, {});
    repeat(YongzheWeijieCMD, {});
  });
};
