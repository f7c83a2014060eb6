import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { CAMPS, CampDunLabel, TEAM_SIZE } from '../../../src/pve/campdun/CampDunConst';
import { CampDunAwardCMD, CampDunCombatCMD, CampDunCPCMD, CampDunInfoCMD } from '../../../src/pve/campdun/messages';
import { CampDunData, CampDunProData } from '../../../src/pve/campdun/records';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { pairsOf } from '../../battle/pvp/fights';
import { openCamps } from '../../content/calendar';
import { mainRoles } from '../../content/cast';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { onValuesChanged, reward, rewardAndShow } from '../../core/values';
import { fightersOf, heroCard, isHero } from '../../hero/lineup/strength';
import { findItem, followThings, type Thing } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ATTEMPTS, chapters, constants, damageRewards, hpOf, levelOf } from './tables';

declare module '../../server/World' {
  interface Role {
    campDungeons: {
      /** Attempts used today. */
      used: number;
      /** Highest cleared difficulty, by camp. */
      cleared: Record<number, number>;
      /** Ids of the heroes who fought last in the dungeon, by camp. */
      teams: Record<number, number[]>;
      /** The running fight, and the day on which it began. */
      fight?: { camp: number; difficulty: number; day: number };
    };
  }
}

/** Returns how many heroes of the camp the team must contain. */
const needOf = (difficulty: number) => Number(constants.get(CampDunLabel.NEED).$_valueStr.split(',')[difficulty - 1]);

/** Default team for the first fight: the line-up, with the main role first. */
const lineUpOf = (role: Role) =>
  fightersOf(role)
    .sort((a, b) => Number(isMain(b)) - Number(isMain(a)))
    .slice(0, TEAM_SIZE)
    .map(({ id }) => id);
const isMain = (hero: Thing) => mainRoles.includes(heroCard(hero));

export const campDungeonServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay, onGrowTo, atEndOfRequest } = server;
  rolePart('campDungeons', () => ({ used: 0, cleared: {}, teams: {} }));

  /** The line-up that the server has last sent to the client as the default team. */
  const sentLineUps = new WeakMap<Role, string>();
  const sendState = (role: Role) => {
    sentLineUps.set(role, `${lineUpOf(role)}`);
    const { used, cleared, teams } = role.campDungeons;
    const $_progress = Object.entries(cleared).map(
      ([camp, $_hard]) => new CampDunProData({ $_type: Number(camp), $_hard }),
    );
    const $_camps = openCamps(server).map(
      (camp) => new CampDunData({ $_type: camp, $_battleIds: teams[camp] ?? lineUpOf(role) }),
    );
    push(CampDunInfoCMD, { $_count: used, $_progress, $_camps }, role);
  };
  onEnter(sendState);
  /** Sends the default team again if the line-up has changed. */
  const updateDefaultTeam = (role: Role) => {
    if (!sentLineUps.has(role) || !isOpen(server, role, OpenCVO.$_CAMP_DUN)) return;
    atEndOfRequest(() => {
      if (sentLineUps.get(role) !== `${lineUpOf(role)}`) sendState(role);
    });
  };
  followThings(server, (role, thing) => isHero(thing) && updateDefaultTeam(role));
  onValuesChanged(server, updateDefaultTeam);
  eachDay((role) => {
    role.campDungeons.used = 0;
    sendState(role);
  });
  onGrowTo((role, level) => {
    const cleared = Math.max(0, chapters.rows.filter((row) => levelOf(row.$_diff) + 10 <= level).length / CAMPS.length);
    role.campDungeons = { used: 0, cleared: cleared ? { 1: cleared, 2: cleared, 3: cleared } : {}, teams: {} };
  });

  const rowOf = (camp: number, difficulty: number) =>
    chapters.rows.find((row) => row.$_type === camp && row.$_diff === difficulty);
  /** Returns why the player can neither fight nor sweep now, 0 if he can. */
  const refusalFor = (role: Role, camp: number, difficulty: number): number => {
    if (!isOpen(server, role, OpenCVO.$_CAMP_DUN) || !openCamps(server).includes(camp)) return Refusal.NOT_OPEN;
    if (!rowOf(camp, difficulty)) return Refusal.WRONG;
    return role.campDungeons.used >= ATTEMPTS ? Refusal.ATTEMPTS : 0;
  };
  /**
   * Returns true if the player owns all heroes of the team, if they all have different cards, and if enough of them
   * belong to the camp.
   */
  const isValidTeam = (role: Role, camp: number, difficulty: number, team: readonly number[]): boolean => {
    const heroes = team.map((id) => findItem(role, id));
    const cards = heroes.map((hero) => hero && isHero(hero) && heroCard(hero));
    const ofCamp = cards.filter((card) => card && card.camp === camp).length;
    const hasValidSize = team.length > 0 && team.length <= TEAM_SIZE;
    const isUnique = new Set(cards).size === team.length;
    return hasValidSize && isUnique && cards.every(Boolean) && ofCamp >= needOf(difficulty);
  };
  answer(CampDunCombatCMD, (role, { $_type, $_hard, $_battleIds }) => {
    const { cleared, teams } = role.campDungeons;
    const isNext = $_hard === (cleared[$_type] ?? 0) + 1;
    const canFight = isNext && isValidTeam(role, $_type, $_hard, $_battleIds);
    const refusal = refusalFor(role, $_type, $_hard) || (canFight ? 0 : Refusal.NOT_DONE);
    if (!refusal) {
      teams[$_type] = $_battleIds;
      role.campDungeons.fight = { camp: $_type, difficulty: $_hard, day: role.day };
      sendState(role);
    }
    return { $_type, $_hard, $_battleIds, $_result: refusal };
  });
  answer(CampDunCPCMD, (role, { $_type, $_hard, $_point }) => {
    const state = role.campDungeons;
    const row = rowOf($_type, $_hard);
    const isRunning = state.fight?.camp === $_type && state.fight.difficulty === $_hard;
    // The client repeats the report if the connection was lost, so the server may have counted the fight already.
    if (!row || !isRunning) return { $_type, $_hard, $_gains: [] };
    // A fight that lasts over midnight costs no attempt of the new day.
    if (state.fight?.day === role.day) state.used++;
    state.fight = undefined;
    const isWin = $_point >= hpOf(row);
    const damageReward = damageRewards.rows.findLast(
      (other) => other.$_type === $_type && other.$_diff === $_hard && other.$_minHit <= $_point,
    );
    if (isWin) {
      state.cleared[$_type] = $_hard;
      reward(server, role, rewardsWithBonus(server, SjjlConst.$_ID_CAMPDUN, row.$_firstKill));
    } else if (damageReward) reward(server, role, damageReward.$_reward);
    sendState(role);
    return { $_type, $_hard, $_gains: isWin || !damageReward ? [] : pairsOf(damageReward.$_reward) };
  });
  answer(CampDunAwardCMD, (role, { $_type, $_hard }) => {
    const isCleared = $_hard <= (role.campDungeons.cleared[$_type] ?? 0);
    const refusal = refusalFor(role, $_type, $_hard) || (isCleared ? 0 : Refusal.NOT_DONE);
    const row = rowOf($_type, $_hard);
    if (!refusal && row) {
      role.campDungeons.used++;
      sendState(role);
      rewardAndShow(server, role, row.$_showReward);
    }
    return { $_type, $_hard, $_result: refusal };
  });
};
