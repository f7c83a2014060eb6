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
import { moreQuickFights } from '../../activity/goalrace/more';
import { quickFights } from '../../charge/privileges/server';
import { idleBonus } from '../../charge/vip/tables';
import { pageOf } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { claim } from '../../core/claims';
import { countDeed, reached } from '../../core/deeds';
import { requireUnlock } from '../../core/gates';
import { players } from '../../core/players';
import { reward, rewardAndShow, spend } from '../../core/values';
import { uses } from '../../items/stores/server';
import { DROP_CYCLE, idleGains } from '../../scene/campaign/rewards';
import { checkpoints } from '../../scene/campaign/tables';
import { MOST_BOUGHT, quickPrice } from '../../scene/quickfight/tables';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { dropped, type IdleTime, idleBonuses, idleBonusOf } from './idleDrops';

declare module '../../server/World' {
  interface Role {
    mainLine: {
      /** Server time in seconds since which the idle rewards accumulate. */
      since: number;
      /** Total seconds of idling whose rewards have been claimed. */
      collected: number;
      /** Checkpoints whose award the role has claimed. */
      awards: number[];
      /** Quick fights today: free ones that are left, and bought ones that are used. */
      free: number;
      bought: number;
    };
  }
}

/** Maximum number of idle minutes that accumulate. */
const FULL = 16 * 60;
idleBonuses.push(({ values }) => idleBonus(values.f_vipLevel));

/** Rule of the unlock table for quick fights. */
const QUICK_FIGHT = 45;
/** Idle minutes whose rewards a quick fight brings. */
const QUICK = 120;
const FREE = 1;
/** Maximum intelligence of a role from idling. */
const MOST_INTELLIGENCE = 10_000;
/** Idle minutes that are added with the first victory, so that the player sees some rewards. */
const FIRST = 60;
/** Maximum number of players in a list. */
const SHOWN = 10;
const withAward = checkpoints.rows.filter(({ $_stageAward }) => $_stageAward);

/** Returns what a period of idling brings, with intelligence up to `most`. */
function idled(server: GameServer, role: Role, time: IdleTime, most = MOST_INTELLIGENCE): string {
  const { f_checkPoint, f_qingbao } = role.values;
  const room = Math.max(0, most - f_qingbao);
  const gains = idleGains(f_checkPoint, time, idleBonusOf(role))
    .replace(/\bqingbao,(\d+)/, (_, count) => `qingbao,${Math.min(Number(count), room)}`)
    .replace(/\bqingbao,0\||\|qingbao,0\b/, '');
  return [gains, ...dropped(server, role, time)].join('|');
}
/** Returns two hours at a random point of a long period, so that each drop has its usual chance. */
const quickTime = (server: GameServer): IdleTime => ({
  minutes: QUICK,
  before: Math.floor(server.random() * DROP_CYCLE),
});
/**
 * Item that brings as much as a quick fight. It ignores the maximum of intelligence, because the client does not warn
 * the player about a loss.
 */
const TWO_HOURS = 40_000_081;
uses.set(TWO_HOURS, (server, role) => idled(server, role, quickTime(server), Number.POSITIVE_INFINITY));

export const mainLine: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute } = server;
  const today = () => ({ free: FREE, bought: 0 });
  rolePart('mainLine', () => ({ since: server.seconds, collected: 0, awards: [], ...today() }));

  const secondsIdled = ({ mainLine: { since } }: Role) => Math.min(60 * FULL, Math.max(0, server.seconds - since));
  /** Returns the accumulated rewards. Counts in seconds, so that claiming loses no part of a minute. */
  const gathered = (role: Role) => {
    const { collected } = role.mainLine;
    const before = Math.floor(collected / 60);
    const minutes = Math.floor((collected + secondsIdled(role)) / 60) - before;
    return minutes > 0 ? idled(server, role, { minutes, before }) : '';
  };
  const mostBought = (role: Role) => MOST_BOUGHT + quickFights(server, role).bought + moreQuickFights(server, role);
  const tellGathered = (role: Role) => {
    const $_rewards = gainsOf(gathered(role)).flatMap(({ good, count }) =>
      good && count > 0 ? [{ $_item: good.id, $_count: count }] : [],
    );
    push(
      BattleHookRewardCMD,
      { $_checkPoint: role.values.f_checkPoint, $_since: role.mainLine.since, $_rewards },
      role,
    );
  };
  const tellQuick = (role: Role) => {
    const { free, bought } = role.mainLine;
    push(BattleQuickFightGetCMD, { $_free: free, $_bought: bought }, role);
  };
  const tellProgress = (role: Role) => {
    const id = role.values.f_checkPoint;
    const others = players(server, role);
    // Percentage of the other players who have not got as far as this role.
    const $_percent = Math.floor((100 * others.filter(({ checkpoint }) => checkpoint < id).length) / others.length);
    push(BattleCheckPointProgressCMD, { $_percent }, role);
    push(BattleCheckPointShareCMD, { $_stage: pageOf(id + 1) - 1, $_percent }, role);
  };

  server.onGrowTo((role) => {
    const passed = withAward.filter(({ id }) => id <= role.values.f_checkPoint);
    // The last award can still be claimed.
    role.mainLine.awards = passed.slice(0, -1).map(({ id }) => id);
    // Leaves room for some hours of idling.
    role.values.f_qingbao = Math.min(role.values.f_qingbao, 0.8 * MOST_INTELLIGENCE);
  });
  eachDay((role) => {
    Object.assign(role.mainLine, today());
    role.mainLine.free += quickFights(server, role).free;
    tellGathered(role);
    tellQuick(role);
  });
  onEnter((role) => {
    tellGathered(role);
    tellQuick(role);
    tellProgress(role);
    push(BattleCheckPointStageCMD, { $_ids: role.mainLine.awards }, role);
  });

  // Players in the game see their rewards grow.
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const { role } of server.sessions) if (role?.server === serverId) tellGathered(role);
  });

  answer(BattleEnterDunCMD, () => ({ $_canEnter: true }));
  answer(BattleMainDunCMD, (role, { $_fought, $_isWin }) => {
    const { f_checkPoint } = role.values;
    const row = checkpoints.rows[$_fought - 1];
    // The client repeats a report if it has not received the response.
    if (!$_isWin || !row || $_fought > f_checkPoint + 1) return { $_won: 0, $_checkPoint: f_checkPoint };
    if ($_fought > f_checkPoint) {
      role.values.f_checkPoint = $_fought;
      reward(server, role, row.$_gains);
      tellProgress(role);
      if ($_fought === 1) {
        role.mainLine.since = server.seconds - 60 * FIRST;
        tellGathered(role);
      }
      countDeed(server, role, 'boss');
      reached(server, role, 'checkpoint', $_fought);
    }
    return { $_won: 1, $_checkPoint: role.values.f_checkPoint };
  });

  answer(BattleGetHookRewardCMD, (role) => {
    const gains = gathered(role);
    if (gains) {
      role.mainLine.collected += secondsIdled(role);
      role.mainLine.since = server.seconds;
      rewardAndShow(server, role, gains);
      countDeed(server, role, 'gather');
    }
    tellGathered(role);
  });
  requireUnlock(server, QUICK_FIGHT, BattleQuickFightCMD);
  answer(BattleQuickFightCMD, (role) => {
    const part = role.mainLine;
    if (part.free > 0) part.free--;
    else if (part.bought < mostBought(role) && spend(server, role, quickPrice(part.bought))) part.bought++;
    else {
      tellQuick(role);
      return;
    }
    const gains = idled(server, role, quickTime(server));
    rewardAndShow(server, role, gains);
    tellQuick(role);
    countDeed(server, role, 'quickFight');
  });

  answer(BattleCheckPointStageCMD, (role, { id }) => {
    const { awards: claimed } = role.mainLine;
    const rewards = withAward.map(({ id, $_stageAward: gains }) => {
      return { id, gains, isReached: id <= role.values.f_checkPoint };
    });
    claim(server, role, { claimed, rewards }, id);
    return { $_ids: claimed };
  });
  answer(BattleCheckPointInfoCMD, (role, { id }) => {
    const passed = players(server, role).filter(({ checkpoint }) => checkpoint >= id);
    const $_players = passed
      .slice(-SHOWN)
      .map((other) => ({ $_rid: other.id, $_item: heroItem(other.card), $_name: other.name }));
    return { $_count: passed.length + (role.values.f_checkPoint >= id ? 1 : 0), $_players };
  });
  answer(BattleCheckPointPlayerTipCMD, (role, { f_stage }) => ({
    $_values: players(server, role)
      .filter(({ checkpoint }) => pageOf(checkpoint + 1) === f_stage)
      .slice(-SHOWN)
      .map(({ checkpoint }) => checkpoint + 1),
  }));
};
