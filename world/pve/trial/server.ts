import { AttrType } from '../../../src/hero/attributes/AttrType';
import { AttrVO } from '../../../src/hero/attributes/AttrVO';
import { HeroConst } from '../../../src/hero/cards/HeroConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import {
  NShilianBattleEndCMD,
  NShilianBattleStartCMD,
  NShilianBuffIdCMD,
  NShilianCampCMD,
  NShilianCMD,
  NShilianEndBattleCMD,
  NShilianGetFirstRewardCMD,
  NShilianNowDataCMD,
  NShilianSetTeamCMD,
} from '../../../src/pve/trial/messages';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianHelpHeroData, NShilianHistoryData } from '../../../src/pve/trial/records';
import { TrialConstant } from '../../../src/pve/trial/tables';
import { card } from '../../content/cast';
import { adminCommands } from '../../core/admin';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { companionsOf, type Fighter, lineupOfRole, player } from '../../core/players';
import { reward, rewardAndShow } from '../../core/values';
import { skillsBeyond } from '../../hero/growth/beyond/server';
import { heroCard, isHero, isMainRole } from '../../hero/lineup/strength';
import { extraOf, findItem } from '../../items/stores/things';
import { pairsOf } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { buffs } from './blessings';
import { BLESSING_INTERVAL, constants, LEVELS_LOST, levels, MIN_HERO_LEVEL, TYPES, UNLOCK_LEVEL } from './tables';

/** A hero of the team with its remaining HP and anger. */
interface Member extends Fighter {
  hp: number;
  anger: number;
  isLent: boolean;
}
interface Run {
  /** Trial type. */
  type: number;
  /** First level of the run. When the run ends, `endRun` replaces this value with `level`. */
  start: number;
  /** The next fight is at the level after this one. A victory raises this value, and a defeat lowers it. */
  level: number;
  /** The highest level cleared today. */
  high: number;
  rewards: [item: number, count: number][];
  /** Empty after the run has ended. */
  team: Member[];
  /** Id of the active blessing, 0 if there is none. */
  blessing: number;
}
declare module '../../server/World' {
  interface Role {
    trial: {
      // By trial type: the highest cleared level, and the highest level whose first-clear reward has been claimed
      high: Record<number, number>;
      claimed: Record<number, number>;
      /** Last run of today. Null if a new day has begun since the last login. */
      run?: Run | null;
    };
  }
}

const { $_TYPE_PUTONG, $_TEAM_NUM } = NShilianConst;
const MAX_CAMP_LEVELS = Number(constants.rows.find(({ id }) => id === TrialConstant.MAX_CAMP_LEVELS)?.$_value);

const rowOf = (type: number, level: number) => levels.rows.find((row) => row.$_type === type && row.id === level);
/** Returns the camp trial that is open today. The camps take turns. */
export const campTrial = (server: GameServer): number => $_TYPE_PUTONG + 1 + (server.dayOf() % 3);
/**
 * Returns the level of a trial that an average player has reached. `level` is his role level. Camp trials are harder,
 * because players have only two or three heroes of a camp.
 */
export const averageLevel = (level: number, type: number): number =>
  Math.max(0, (type === $_TYPE_PUTONG ? 5 : 4) * (level - UNLOCK_LEVEL));
/** A test role uses all of its items, so it gets as far as a simulated player who is this many role levels higher. */
const LEVELS_AHEAD = 4;
const isTrial = (server: GameServer, type: number) => type === $_TYPE_PUTONG || type === campTrial(server);

type BorrowedHeroSource = (server: GameServer, role: Role) => Fighter | undefined;
const borrowedHeroSources: BorrowedHeroSource[] = [];
/** Registers a function that returns the hero that a role has borrowed for its next run. */
export const registerBorrowedHeroes = (source: BorrowedHeroSource): void => void borrowedHeroSources.push(source);

/** Returns attributes in the format of the messages. */
export function toAttributes(pairs: Iterable<readonly [id: number, value: number]>): AttrVO {
  const attrs = new AttrVO();
  attrs.f_addList(pairs);
  return attrs;
}
function heroData({ $_heroBase, $_pos, $_lev, $_tupo, $_phase, $_attrs, hp, anger, isLent, ...one }: Member) {
  const $_attr = toAttributes($_attrs);
  $_attr.put(AttrType.$_CUR_HP, hp);
  $_attr.put(AttrType.$_anger, anger);
  return new NShilianHelpHeroData({
    $_baseId: $_heroBase,
    $_position: $_pos,
    $_heroLv: $_lev,
    $_tupo,
    $_phase,
    $_attr,
    $_isHelp: isLent,
    $_psSkill: one.$_psSkills,
    $_buffs: one.$_buffList,
  });
}
/** Keeps only the passive skills that the client cannot derive from the hero's card, position and camp. */
export const withOwnSkills = (role: Role, one: Fighter): Fighter => {
  const hero = findItem(role, one.$_heroId);
  return { ...one, $_psSkills: hero ? skillsBeyond(role, hero) : [] };
};
const newMember = (one: Fighter, isLent = false): Member => ({
  ...one,
  anger: 0,
  isLent,
  hp: one.$_attrs.find(([id]) => id === AttrType.$_hp_Max)?.[1] ?? 0,
});

export const trialServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo } = server;
  rolePart('trial', () => ({ high: {}, claimed: {} }));

  const sendHistory = (role: Role) => {
    const { high, claimed } = role.trial;
    const $_list = TYPES.map(
      ($_type) =>
        new NShilianHistoryData({ $_type, $_highLevel: high[$_type] ?? 0, $_getRewardLv: claimed[$_type] ?? 0 }),
    );
    push(NShilianCMD, { $_list }, role);
  };
  const sendTeam = (role: Role) =>
    push(NShilianSetTeamCMD, { $_team: (role.trial.run?.team ?? []).map(heroData) }, role);
  const sendRun = (role: Role) => {
    const { type = 0, start = 0, level = 0, high = 0, rewards = [] } = role.trial.run ?? {};
    const now = { $_type: type, $_startLevel: start, $_nowLevel: level, $_highLevel: high, $_rewards: rewards };
    push(NShilianNowDataCMD, now, role);
  };
  const sendCamp = (role: Role) => {
    push(NShilianCampCMD, { $_type: campTrial(server), $_endTime: server.secondsAt(server.dayOf() + 1) }, role);
  };
  onEnter((role) => {
    sendHistory(role);
    sendCamp(role);
    push(NShilianBuffIdCMD, { $_buffId: role.trial.run?.blessing ?? 0 }, role);
    sendTeam(role);
    // A run with type 0 tells the client that a new day has begun.
    if (role.trial.run !== undefined) sendRun(role);
    if (!role.trial.run) delete role.trial.run;
  });

  /** Gives the rewards of the run and removes them from it. Players who are offline get them by mail. */
  const giveRewards = (role: Role) => {
    const gains = (role.trial.run?.rewards ?? []).map(([item, count]) => `item,${item},${count}`).join('|');
    if (role.trial.run) role.trial.run.rewards = [];
    if (!gains) return;
    const isHere = [...server.sessions].some((session) => session.role === role);
    if (isHere) reward(server, role, gains);
    else sendMail(server, role.id, { title: '无尽试炼', text: '你昨日在无尽试炼中赢得的奖励', gains });
  };
  eachDay((role) => {
    giveRewards(role);
    role.trial.run = null;
    sendCamp(role);
    push(NShilianBuffIdCMD, { $_buffId: 0 }, role);
    sendTeam(role);
    sendRun(role);
  });

  const bestOf = (role: Role, type: number) => role.trial.high[type] ?? 0;
  const isOpen = (role: Role, type: number, level: number): boolean => {
    const row = rowOf(type, level);
    return !!row && (level <= bestOf(role, type) || role.values.f_level >= Number(row.$_cond.split(',')[1] ?? 0));
  };
  /** Returns the level at which the first run of a day begins. */
  const firstLevelOf = (role: Role, type: number) => Math.max(1, bestOf(role, type) - BLESSING_INTERVAL);
  /** Ends the run and lowers its level by `levelsLost`. */
  const endRun = (role: Role, levelsLost: number) => {
    const { run } = role.trial;
    if (!run?.team.length) return;
    giveRewards(role);
    const level = Math.max(firstLevelOf(role, run.type) - 1, run.level - levelsLost);
    Object.assign(run, { start: level, level, team: [], blessing: 0 });
    sendTeam(role);
    sendRun(role);
  };

  /**
   * Returns the fighters for the selected heroes. Returns undefined if a hero or a position occurs twice, the main role
   * is missing, or a hero may not enter this trial.
   */
  const teamOf = (role: Role, type: number, chosen: readonly (readonly [number, number])[]): Fighter[] | undefined => {
    const heroes = chosen.flatMap(([id, pos]) => {
      const hero = findItem(role, id);
      return hero && isHero(hero) ? [{ ...hero, pos }] : [];
    });
    const cards = heroes.map(heroCard);
    const isFit = heroes.every(({ pos, ...hero }, i) => {
      if (pos === 1) return isMainRole(heroes[i]);
      const isOfCamp = type === $_TYPE_PUTONG || cards[i].camp === type - 1;
      return pos <= $_TEAM_NUM && isOfCamp && extraOf({ pos, ...hero }, ItemsConst.$_EXATTR_LEV) >= MIN_HERO_LEVEL;
    });
    const areDifferent =
      new Set(cards).size === chosen.length && new Set(chosen.map(([, pos]) => pos)).size === chosen.length;
    return isFit && areDifferent && heroes.some(({ pos }) => pos === 1) ? lineupOfRole(role, heroes) : undefined;
  };
  /**
   * Returns whether a borrowed hero can join: the position must be free, the team must not contain the same card, and
   * the trial must allow his camp.
   */
  const canJoin = ({ $_heroBase }: Fighter, pos: number, team: readonly Fighter[], type: number): boolean =>
    pos <= $_TEAM_NUM &&
    !team.some((one) => one.$_pos === pos || one.$_heroBase === $_heroBase) &&
    (type === $_TYPE_PUTONG || card($_heroBase).camp === type - 1);
  answer(NShilianBattleStartCMD, (role, { $_type, $_heroList, $_helpPos }) => {
    const before = role.trial.run;
    const team = teamOf(role, $_type, $_heroList);
    const helper = $_helpPos ? borrowedHeroSources.flatMap((source) => source(server, role) ?? [])[0] : undefined;
    const start = before ? before.level + 1 : firstLevelOf(role, $_type);
    if (role.values.f_level < UNLOCK_LEVEL || !isTrial(server, $_type)) refuse(server, role, Refusal.NOT_OPEN);
    else if (before?.team.length || (before && before.type !== $_type)) refuse(server, role, Refusal.WRONG);
    else if (!isOpen(role, $_type, start)) refuse(server, role, Refusal.LEVEL);
    else if (!team || ($_helpPos && !(helper && canJoin(helper, $_helpPos, team, $_type))))
      refuse(server, role, Refusal.WRONG);
    else {
      const own = player(server, role, role.id);
      const spirit = own && companionsOf(server, own).find(({ $_pos }) => $_pos === HeroConst.$_BATTLE_JINGLING_POS);
      role.trial.run = {
        type: $_type,
        start,
        level: start - 1,
        high: before?.high ?? 0,
        rewards: [],
        blessing: 0,
        team: [
          ...team.map((one) => newMember(withOwnSkills(role, one))),
          ...(helper ? [newMember({ ...helper, $_pos: $_helpPos }, true)] : []),
          ...(spirit ? [newMember(spirit)] : []),
        ],
      };
      countDeed(server, role, 'trial');
      push(NShilianBuffIdCMD, { $_buffId: 0 }, role);
      sendTeam(role);
      sendRun(role);
    }
    return {};
  });
  answer(NShilianBuffIdCMD, (role, { $_buffId }) => {
    const { run } = role.trial;
    const isDue = run && (!run.blessing || (run.level + 1 - run.start) % BLESSING_INTERVAL === 0);
    if (run?.team.length && isDue && buffs.rows.some(({ id }) => id === $_buffId)) run.blessing = $_buffId;
    return { $_buffId: run?.blessing ?? 0 };
  });

  const addRewards = (run: Run, gains: string) => {
    for (const [item, count] of pairsOf(gains)) {
      const same = run.rewards.find(([one]) => one === item);
      if (same) same[1] += count;
      else run.rewards.push([item, count]);
    }
  };
  answer(NShilianBattleEndCMD, (role, { $_type, $_level, $_heroList }) => {
    const { run, high } = role.trial;
    if (!run?.team.length || run.type !== $_type) return { $_state: 0, $_rewards: [] };
    // The client repeats the report if the connection was lost, so the level may have been counted already.
    if ($_level === run.level + 1) {
      run.level = $_level;
      if ($_level > run.high) addRewards(run, rowOf($_type, $_level)?.$_rewardAdd ?? '');
      run.high = Math.max(run.high, $_level);
      high[$_type] = Math.max(bestOf(role, $_type), $_level);
      for (const { pos, $_hp, $_anger } of $_heroList) {
        const one = run.team.find(({ $_pos }) => $_pos === pos);
        if (one) Object.assign(one, { hp: $_hp, anger: $_anger });
      }
      sendHistory(role);
    }
    const { rewards } = run;
    const mayContinue =
      $_type === $_TYPE_PUTONG || (isTrial(server, $_type) && run.level - run.start + 1 < MAX_CAMP_LEVELS);
    const isOver = !isOpen(role, $_type, run.level + 1) || !mayContinue;
    if (isOver) endRun(role, 0);
    else sendRun(role);
    return { $_state: isOver ? 2 : 1, $_rewards: rewards };
  });
  answer(NShilianEndBattleCMD, (role) => {
    endRun(role, LEVELS_LOST);
    return {};
  });

  answer(NShilianGetFirstRewardCMD, (role, { $_type }) => {
    const { claimed } = role.trial;
    const last = claimed[$_type] ?? 0;
    const next = levels.rows.find((row) => row.$_type === $_type && row.id > last && row.$_rewardFirst);
    if (next && next.id <= bestOf(role, $_type)) {
      claimed[$_type] = next.id;
      rewardAndShow(server, role, next.$_rewardFirst);
    } else refuse(server, role, Refusal.NOT_DONE);
    return { $_type, $_level: claimed[$_type] ?? 0 };
  });

  onGrowTo((role, level) => {
    role.trial = { high: {}, claimed: {} };
    if (level <= UNLOCK_LEVEL) return;
    role.trial.high = Object.fromEntries(TYPES.map((type) => [type, averageLevel(level + LEVELS_AHEAD, type)]));
    role.trial.claimed = Object.fromEntries(
      Object.entries(role.trial.high).map(([type, high]) => [
        type,
        Math.max(0, high - (high % BLESSING_INTERVAL) - BLESSING_INTERVAL),
      ]),
    );
  });
  adminCommands.push({
    type: '副本',
    cmd: 'trial',
    desc: '无尽试炼通关层数',
    example: 'trial 30',
    run(_, role, level) {
      role.trial = { high: { [$_TYPE_PUTONG]: Math.max(0, level) }, claimed: {}, run: null };
      sendHistory(role);
      sendTeam(role);
      return `第${level}层`;
    },
  });
};
