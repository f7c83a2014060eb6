import {
  YongzheExchangeCMD,
  YongzheGuildTaskAwardCMD,
  YongzheGuildTaskCMD,
  YongzheMaoxianzheCMD,
  YongzheWeijieCMD,
} from '../../../src/hero/adventurer/messages';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { opensAt, systemPower } from '../../content/curve';
import { findGood } from '../../content/goods';
import { Owner, ownRule } from '../../content/ids';
import { mailUnclaimed } from '../../core/claims';
import { countDeed, type Deeds, onDeed, progressOf } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { requireUnlock } from '../../core/gates';
import { players } from '../../core/players';
import { reward, rewardAndShow, spend } from '../../core/values';
import { itemsOf } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightersOf, registerStrength, sendStrength } from '../lineup/strength';
import { BADGE, grades, type Kind, kinds, LAST_RANK, MEDAL, rankPower, ranks, tiers, trades } from './tables';

declare module '../../server/World' {
  interface Role {
    adventurer: {
      rank: number;
      /** Number of completed levels in all grades together. Each grade has five levels. */
      steps: number;
      /** Number of claimed rewards, by kind of commission. Commissions are tasks of the adventurers' guild. */
      claimed: Record<number, number>;
      /** Week to which the progress of the weekly commissions belongs. */
      week: number;
      /** Counts of all deeds at the beginning of that week. */
      since: Deeds;
      /**
       * Best value so far by kind of commission, for values that can get worse again, such as a place in the ranking.
       */
      best: Record<number, number>;
    };
  }
}

/** Unlock rule of the adventurers' guild. */
const UNLOCK_RULE = 41;
const COMMISSIONS_RULE = ownRule(Owner.HEROES, 1);
/** Grade and level before the first level has been completed. */
const NO_GRADE = { $_grade: 1, lv: 0 };

registerStrength('adventurers', ({ adventurer }, _position) => {
  if (!adventurer) return '';
  const ofRank = ranks.rows.slice(0, adventurer.rank).map(({ $_addAttr }) => $_addAttr);
  const steps = grades.rows
    .slice(0, adventurer.steps)
    .flatMap(({ $_addAttr, $_extraAttr }) => [$_addAttr, $_extraAttr]);
  return [...ofRank, ...steps].filter(Boolean).join('|');
});

export const adventurers: Feature = (server) => {
  const { answer, eachDay, onEnter, onGrowTo, push, rolePart } = server;
  rolePart('adventurer', () => ({ rank: 1, steps: 0, claimed: {}, week: 0, since: {}, best: {} }));

  // Commissions

  const current = (role: Role, { counts, isWeekly }: Kind): number => {
    switch (counts) {
      case 'quality': {
        const worn = itemsOf(role).filter(({ store }) => store === ItemsConst.$_EQUIE);
        return Math.max(0, ...worn.map(({ item }) => findGood(item)?.quality ?? 0));
      }
      case 'team':
        return fightersOf(role).length >= 5 ? 1 : 0;
      case 'place':
        return 1 + players(server, role).filter(({ power }) => power > role.values.f_fight).length;
      default:
        return progressOf(role, counts, isWeekly ? role.adventurer.since : {});
    }
  };
  const progress = (role: Role, kind: Kind): number => {
    const now = current(role, kind);
    if (kind.isWeekly) return now;
    const { best } = role.adventurer;
    best[kind.id] = (kind.isRising ? Math.max : Math.min)(best[kind.id] ?? now, now);
    return best[kind.id];
  };
  const sendState = (role: Role, some?: readonly Kind[]) =>
    push(
      YongzheGuildTaskCMD,
      {
        $_mode: some ? 1 : 0,
        $_tasks: (some ?? kinds).map((kind) => ({
          $_taskType: kind.id,
          $_getIndex: role.adventurer.claimed[kind.id] ?? 0,
          $_progress: progress(role, kind),
        })),
      },
      role,
    );
  const isReached = (role: Role, kind: Kind, value: number) =>
    kind.isRising ? progress(role, kind) >= value : progress(role, kind) <= value;

  mailUnclaimed(server, '公会委托', (role) => {
    const { week, claimed } = role.adventurer;
    if (!week || week === server.weekOf() || role.values.f_level < opensAt(COMMISSIONS_RULE)) return [];
    return kinds
      .filter(({ isWeekly }) => isWeekly)
      .map((kind) => {
        const rows = tiers.rows.filter(
          ({ $_taskType, $_index }) => $_taskType === kind.id && $_index > (claimed[kind.id] ?? 0),
        );
        const rewards = rows.map(({ $_index: id, $_gain: gains, $_value }) => {
          return { id, gains, isReached: isReached(role, kind, $_value) };
        });
        return { claimed: [], rewards };
      });
  });
  const beginWeek = (role: Role) => {
    const part = role.adventurer;
    if (part.week === server.weekOf()) return;
    Object.assign(part, { week: server.weekOf(), since: { ...role.deeds } });
    for (const { id, isWeekly } of kinds) if (isWeekly) delete part.claimed[id];
  };
  eachDay((role) => {
    beginWeek(role);
    sendState(role);
  });
  onDeed(server, (role, deed) => {
    if (!role.adventurer) return;
    // When the role has become stronger, its equipment, line-up or place in the ranking can have changed as well.
    const computed =
      deed === 'power' ? kinds.filter(({ counts }) => ['quality', 'team', 'place'].includes(counts)) : [];
    const changed = [...kinds.filter(({ counts }) => counts === deed), ...computed];
    if (changed.length) sendState(role, changed);
  });
  answer(YongzheGuildTaskAwardCMD, (role, { $_taskType, $_index }) => {
    const kind = kinds.find(({ id }) => id === $_taskType);
    const tier = tiers.rows.find((row) => row.$_taskType === $_taskType && row.$_index === $_index);
    const claimed = role.adventurer.claimed[$_taskType] ?? 0;
    if (!kind || !tier || role.values.f_level < opensAt(COMMISSIONS_RULE)) return { $_result: Refusal.NOT_OPEN };
    if ($_index !== claimed + 1) return { $_result: Refusal.CLAIMED };
    if (!isReached(role, kind, tier.$_value)) return { $_result: Refusal.NOT_DONE };
    role.adventurer.claimed[$_taskType] = $_index;
    rewardAndShow(server, role, tier.$_gain);
    sendState(role, [kind]);
    return { $_result: 0 };
  });

  // Rank, grade and exchange

  const rankOf = (role: Role) => ({ $_result: 0, lv: role.adventurer.rank });
  const gradeOf = (role: Role) => {
    const { $_grade, lv } = grades.rows[role.adventurer.steps - 1] ?? NO_GRADE;
    return { $_result: 0, $_grade, lv };
  };
  /** Takes the cost. Returns 0, or the reason why the server refuses. */
  const pay = (role: Role, cost: string | undefined) => {
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.LEVEL;
    return cost && spend(server, role, cost) ? 0 : Refusal.ITEMS;
  };
  answer(YongzheMaoxianzheCMD, (role) => {
    const $_result = pay(role, ranks.rows[role.adventurer.rank]?.$_loss);
    if (!$_result) {
      role.adventurer.rank++;
      countDeed(server, role, 'adventurer');
      sendStrength(server, role);
    }
    return { ...rankOf(role), $_result };
  });
  answer(YongzheWeijieCMD, (role) => {
    const $_result = pay(role, grades.rows[role.adventurer.steps]?.$_loss);
    if (!$_result) {
      role.adventurer.steps++;
      sendStrength(server, role);
    }
    return { ...gradeOf(role), $_result };
  });
  requireUnlock(server, UNLOCK_RULE, YongzheExchangeCMD);
  answer(YongzheExchangeCMD, (role, { id, $_count }) => {
    const trade = trades.rows.find((row) => row.id === id);
    if (!trade || $_count < 1 || !spend(server, role, trade.$_loss, $_count)) return { $_result: Refusal.ITEMS };
    rewardAndShow(server, role, trade.$_gain, $_count);
    return { $_result: 0 };
  });

  onEnter((role) => {
    beginWeek(role);
    push(YongzheMaoxianzheCMD, rankOf(role), role);
    push(YongzheWeijieCMD, gradeOf(role), role);
    sendState(role);
  });
  onGrowTo((role, level) => {
    const part = role.adventurer;
    part.rank = 1;
    for (let left = systemPower('adventurers', level) / 5; part.rank < LAST_RANK && left > 0; part.rank++)
      left -= rankPower(part.rank + 1);
    // Mark the earned rewards as claimed, except the last one of each commission and those of weekly commissions. So a
    // test role has something to claim.
    for (const kind of kinds) {
      const reached = kind.targets.filter((target) => isReached(role, kind, target));
      if (!kind.isWeekly) part.claimed[kind.id] = Math.max(0, reached.length - 1);
    }
    if (level >= opensAt(UNLOCK_RULE))
      reward(server, role, `item,${BADGE},${2 * level}|item,${MEDAL},${Math.round(level / 10)}`);
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { $_taskType, $_index } of tiers.rows) ask(YongzheGuildTaskAwardCMD, { $_taskType, $_index });
  });
  server.onCollect('improve', ({ repeat }) => {
    repeat(YongzheMaoxianzheCMD, {});
    repeat(YongzheWeijieCMD, {});
  });
};
