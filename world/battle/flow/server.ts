import {
  BattleCheckPointInfoCMD,
  BattleCheckPointPlayerTipCMD,
  BattleCheckPointProgressCMD,
  BattleCheckPointShareCMD,
  BattleCheckPointStageCMD,
  BattleEnterDunCMD,
  BattleGetHookRewardCMD,
  BattleHookRewardCMD,
  BattleMainDunCMD,
  BattleQuickFightCMD,
  BattleQuickFightGetCMD,
} from '../../../src/battle/flow/messages';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { extraQuickFights } from '../../activity/goalrace/extraPurchases';
import { addFreeQuickFights, quickFights } from '../../charge/privileges/server';
import { idleBonus } from '../../charge/vip/tables';
import { pageOf } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { claim } from '../../core/claims';
import { countDeed, reached } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { requireUnlock } from '../../core/gates';
import { players } from '../../core/players';
import { reward, rewardAndShow, spend } from '../../core/values';
import { uses } from '../../items/stores/server';
import { DROP_CYCLE, idleGains } from '../../scene/campaign/rewards';
import { checkpoints } from '../../scene/campaign/tables';
import { MAX_BOUGHT, quickPrice } from '../../scene/quickfight/tables';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type IdleTime, idleBonuses, idleBonusOf, idleDropTexts } from './idleDrops';

declare module '../../server/World' {
  interface Role {
    mainLine: {
      /** Server time in seconds since which the idle rewards accumulate. */
      since: number;
      /** Total number of idle seconds for which the role has claimed the rewards. */
      collected: number;
      /** Checkpoints whose award the role has claimed. */
      awards: number[];
      /** Number of free quick fights that are left today. */
      free: number;
      /** Number of quick fights that the role has bought today. */
      bought: number;
      /** True if today's free quick fights of the privilege card have been added to `free`. */
      hasCardBonus: boolean;
      /** Mode of the fight that has begun, until the client reports its result. */
      fighting?: number;
    };
  }
}

/** Maximum number of idle minutes that accumulate. */
const MAX_IDLE_MINUTES = 16 * 60;
idleBonuses.push(({ values }) => idleBonus(values.f_vipLevel));

/** A quick fight brings the rewards of this number of idle minutes. */
const QUICK_FIGHT_MINUTES = 120;
const FREE_QUICK_FIGHTS = 1;
/** The idle battle brings no more intelligence (a currency) when the role has this amount. */
const MAX_INTELLIGENCE = 10_000;
/** Idle minutes that are added with the first victory, so that the player sees some rewards. */
const FIRST_VICTORY_MINUTES = 60;
/** Maximum number of players that the server lists for a checkpoint, or for a page of the checkpoint map. */
const MAX_LISTED_PLAYERS = 10;
const checkpointsWithAward = checkpoints.rows.filter(({ $_stageAward }) => $_stageAward);

/**
 * Returns the rewards of a period. They contain intelligence only if the role has less than `maxIntelligence`. The
 * amount is not reduced, even if it raises the role's total above `maxIntelligence`.
 */
function idleRewards(server: GameServer, role: Role, time: IdleTime, maxIntelligence = MAX_INTELLIGENCE): string {
  const { f_checkPoint, f_qingbao } = role.values;
  const allGains = idleGains(f_checkPoint, time, idleBonusOf(role));
  const gains = f_qingbao < maxIntelligence ? allGains : allGains.replace(/\bqingbao,\d+\||\|qingbao,\d+\b/, '');
  return [gains, ...idleDropTexts(server, role, time)].join('|');
}
/**
 * Returns the period for a quick fight. Idling brings items in a fixed sequence, which repeats after `DROP_CYCLE`
 * minutes. The period begins at a random minute of this sequence, so that a quick fight can bring any of the items.
 */
const quickFightTime = (server: GameServer): IdleTime => ({
  minutes: QUICK_FIGHT_MINUTES,
  before: Math.floor(server.random() * DROP_CYCLE),
});
/**
 * Item that brings the same rewards as a quick fight. `MAX_INTELLIGENCE` does not apply to this item: the client warns
 * the player about the maximum before a quick fight (`QuickFightTip`), but not when he uses the item.
 */
const QUICK_FIGHT_ITEM = 40_000_081;
uses.set(QUICK_FIGHT_ITEM, (server, role) =>
  idleRewards(server, role, quickFightTime(server), Number.POSITIVE_INFINITY),
);

/**
 * Call when the client reports the result of a fight. Returns false if it has already reported this fight: it sends the
 * report again if the connection was lost before the response arrived.
 */
export function endsFight({ mainLine }: Role, mode: number): boolean {
  const isNew = mainLine.fighting === mode;
  mainLine.fighting = undefined;
  return isNew;
}

export const mainLine: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute } = server;
  const newQuickFights = () => ({ free: FREE_QUICK_FIGHTS, bought: 0, hasCardBonus: false });
  rolePart('mainLine', () => ({ since: server.seconds, collected: 0, awards: [], ...newQuickFights() }));

  /** Returns the number of seconds for which the rewards can be claimed now. */
  const secondsIdled = ({ mainLine: { since } }: Role) =>
    Math.min(60 * MAX_IDLE_MINUTES, Math.max(0, server.seconds - since));
  /** Returns the rewards that can be claimed now. Counts seconds, so that the player loses no part of a minute. */
  const waitingRewards = (role: Role) => {
    const { collected, since } = role.mainLine;
    const before = Math.floor(collected / 60);
    const minutes = Math.floor((collected + secondsIdled(role)) / 60) - before;
    return minutes > 0 ? idleRewards(server, role, { minutes, before, since }) : '';
  };
  const maxBought = (role: Role) => MAX_BOUGHT + quickFights(server, role).bought + extraQuickFights(server, role);
  const pushWaitingRewards = (role: Role) => {
    const $_rewards = gainsOf(waitingRewards(role)).flatMap(({ good, count }) =>
      good && count > 0 ? [{ $_item: good.id, $_count: count }] : [],
    );
    push(
      BattleHookRewardCMD,
      { $_checkPoint: role.values.f_checkPoint, $_since: role.mainLine.since, $_rewards },
      role,
    );
  };
  const pushQuickFights = (role: Role) => {
    const { free, bought } = role.mainLine;
    push(BattleQuickFightGetCMD, { $_free: free, $_bought: bought }, role);
  };
  const pushProgress = (role: Role) => {
    const id = role.values.f_checkPoint;
    const others = players(server, role);
    // Percentage of the other players who have passed fewer checkpoints than this role.
    const $_percent = Math.floor((100 * others.filter(({ checkpoint }) => checkpoint < id).length) / others.length);
    push(BattleCheckPointProgressCMD, { $_percent }, role);
    push(BattleCheckPointShareCMD, { $_stage: pageOf(id + 1) - 1, $_percent }, role);
  };

  server.onGrowTo((role) => {
    const passed = checkpointsWithAward.filter(({ id }) => id <= role.values.f_checkPoint);
    // Leave the last award unclaimed, so that test roles show one.
    role.mainLine.awards = passed.slice(0, -1).map(({ id }) => id);
    // Leave room for the intelligence of some hours of idling.
    role.values.f_qingbao = Math.min(role.values.f_qingbao, 0.8 * MAX_INTELLIGENCE);
  });
  eachDay((role) => {
    Object.assign(role.mainLine, newQuickFights());
    addFreeQuickFights(server, role);
    pushWaitingRewards(role);
    pushQuickFights(role);
  });
  onEnter((role) => {
    pushWaitingRewards(role);
    pushQuickFights(role);
    pushProgress(role);
    push(BattleCheckPointStageCMD, { $_ids: role.mainLine.awards }, role);
  });

  // Players who are in the game see how their rewards grow.
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const { role } of server.sessions) if (role?.server === serverId) pushWaitingRewards(role);
  });

  answer(BattleEnterDunCMD, (role, { $_type }) => {
    role.mainLine.fighting = $_type;
    return { $_canEnter: true };
  });
  answer(BattleMainDunCMD, (role, { $_fought, $_isWin }) => {
    const { f_checkPoint } = role.values;
    const row = checkpoints.rows[$_fought - 1];
    if (!$_isWin || !row || $_fought > f_checkPoint + 1) return { $_won: 0, $_checkPoint: f_checkPoint };
    // The client repeats a report if it has not received the response. Give the rewards only once.
    if ($_fought > f_checkPoint) {
      role.values.f_checkPoint = $_fought;
      reward(server, role, row.$_gains);
      pushProgress(role);
      if ($_fought === 1) {
        role.mainLine.since = server.seconds - 60 * FIRST_VICTORY_MINUTES;
        pushWaitingRewards(role);
      }
      countDeed(server, role, 'boss');
      reached(server, role, 'checkpoint', $_fought);
    }
    return { $_won: 1, $_checkPoint: role.values.f_checkPoint };
  });

  answer(BattleGetHookRewardCMD, (role) => {
    const gains = waitingRewards(role);
    if (gains) {
      role.mainLine.collected += secondsIdled(role);
      role.mainLine.since = server.seconds;
      rewardAndShow(server, role, gains);
      countDeed(server, role, 'gather');
    }
    pushWaitingRewards(role);
  });
  requireUnlock(server, OpenCVO.QUICK_FIGHT, BattleQuickFightCMD);
  answer(BattleQuickFightCMD, (role) => {
    const counts = role.mainLine;
    if (counts.free > 0) counts.free--;
    else if (counts.bought >= maxBought(role)) return Refusal.ATTEMPTS;
    else if (spend(server, role, quickPrice(counts.bought))) counts.bought++;
    else return undefined;
    const gains = idleRewards(server, role, quickFightTime(server));
    rewardAndShow(server, role, gains);
    pushQuickFights(role);
    countDeed(server, role, 'quickFight');
    return {};
  });

  answer(BattleCheckPointStageCMD, (role, { id }) => {
    const { awards: claimed } = role.mainLine;
    const rewards = checkpointsWithAward.map(({ id, $_stageAward: gains }) => {
      return { id, gains, isReached: id <= role.values.f_checkPoint };
    });
    claim(server, role, { claimed, rewards }, id);
    return { $_ids: claimed };
  });
  answer(BattleCheckPointInfoCMD, (role, { id }) => {
    const passed = players(server, role).filter(({ checkpoint }) => checkpoint >= id);
    const $_players = passed
      .slice(-MAX_LISTED_PLAYERS)
      .map((other) => ({ $_rid: other.id, $_item: heroItem(other.card), $_name: other.name }));
    return { $_count: passed.length + (role.values.f_checkPoint >= id ? 1 : 0), $_players };
  });
  answer(BattleCheckPointPlayerTipCMD, (role, { f_stage }) => ({
    $_values: players(server, role)
      .filter(({ checkpoint }) => pageOf(checkpoint + 1) === f_stage)
      .slice(-MAX_LISTED_PLAYERS)
      .map(({ checkpoint }) => checkpoint + 1),
  }));

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of checkpointsWithAward) ask(BattleCheckPointStageCMD, { id });
  });
  // Limit the intelligence that a test role has gained from items. A real player would have spent it on adventures.
  server.onCollect('startToday', ({ role }) => {
    role.values.f_qingbao = Math.min(role.values.f_qingbao, 0.8 * MAX_INTELLIGENCE);
  });
};
