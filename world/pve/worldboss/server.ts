import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import {
  VivoAtkBossTsCMD,
  VivoAtkRoleTsCMD,
  VivoBossGainCMD,
  VivoBuyItemCMD,
  VivoCombatBossCMD,
  VivoCombatPVPCMD,
  VivoDmgListCMD,
  VivoEnterCMD,
  VivoGaunzhuCMD,
  VivoGiveUpBossGainCMD,
  VivoGuwuCMD,
  VivoItemBuyCMD,
  VivoKillGainCMD,
  VivoOpenPanelCMD,
  VivoPushCountCMD,
  VivoPushScoreCMD,
  VivoRoleInfoCMD,
  VivoTaskGainCMD,
  VivoTimeCntCMD,
  VivoTipsCMD,
  VivoUpdPassCMD,
} from '../../../src/pve/worldboss/messages';
import { VivoBossData, VivoKiller, VivoPassData, VivoRankInfo } from '../../../src/pve/worldboss/records';
import { VivoConst, VivoPurchase } from '../../../src/pve/worldboss/VivoConst';
import { CombatExtra } from '../../../src/pvp/arena/ArenaCombatInfo';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { privileges } from '../../charge/vip/tables';
import { openingHours } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { claim } from '../../core/claims';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { player } from '../../core/players';
import { reward, rewardAndShow, spend } from '../../core/values';
import { uses } from '../../items/stores/server';
import { onFightEnd, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Boss, fightBoss, fightForSimulatedPlayers, newBoss, ranking, simulatedPlayerIds } from './bosses';
import { EXTRA_FIGHT_ITEM, TICKET } from './goods';
import {
  type BossRow,
  FREE_FIGHTS,
  fightPrices,
  hoursAliveOf,
  MAX_TIMED_FIGHTS,
  RESPAWN_SECONDS,
  rankGains,
  roleLevelOf,
  TIMED_FIGHT_SECONDS,
  bosses as table,
  tasks,
  ticketPrices,
} from './tables';

interface WorldBoss extends Boss {
  /** Points that a player has taken from others, by player id. Negative if others have taken more from him. */
  stolenPoints: Record<number, number>;
  /** Ids of the players who have cheered for those who fight the boss. This has no effect on the fights. */
  cheers: number[];
  /** For defeated VIP bosses: the rank of each role with a reward, 0 after the role has claimed it. */
  rewardRanks: Record<number, number>;
}
declare module '../../server/World' {
  interface World {
    /** World bosses by server id and boss id. */
    worldBosses?: Record<number, Record<number, WorldBoss>>;
  }
  interface Role {
    worldBoss: {
      /** Number of free fights that the role has used today. */
      used: number;
      /** Number of rewards for VIP bosses that the role has received today. */
      claimedVip: number;
      /** Number of purchases today, by `VivoPurchase`. */
      bought: Record<number, number>;
      /** Number of unused additional fights from items and purchases. */
      extraFights: number;
      /** Number of unused additional fights that the role has received over time. */
      timedFights: number;
      /** Time at which `timedFights` next increases, in server seconds. */
      nextTimedFight: number;
      /** Number of the role's fights against each boss, by boss id. */
      fights: Record<number, number>;
      /** Ids of the bosses that were defeated with the help of this role. */
      defeated: number[];
      /** Ids of the normal bosses for which the role can claim a reward. */
      unclaimed: number[];
      /** Ids of the tasks whose rewards the role has claimed. */
      claimedTasks: number[];
      // The normal boss and the VIP boss that the role has begun to fight, 0 if there is none
      currentBoss: number;
      currentVipBoss: number;
      // Times from which the role can fight a boss and a player again, in server seconds
      canFightBossesFrom: number;
      canFightPlayersFrom: number;
      /** A setting that clients can change. No screen uses it. */
      hasTips: boolean;
    };
  }
}

// Kinds of fights, as the client registers them in `src/pve/worldboss/battle.ts`
const BOSS_FIGHT = 0;
const PLAYER_FIGHT = 3;
/** Waiting time after a fight against a boss or a player. */
const WAITING_SECONDS = 60;
const RANKS_SHOWN = 50;
/** Points for reducing the HP of a boss from full to 0. Each player gets the part that he has earned by his damage. */
const POINTS_PER_BOSS = 10_000;
/** Share of the loser's points that the winner of a fight between players gets. */
const STOLEN_SHARE = 0.1;
/** Chance of an additional reward for a fight, and for a defeated boss. */
const EXTRA_REWARD_CHANCE = { FIGHT: 0.15, DEFEAT: 0.3 };
/** Milliseconds between two updates for players who are watching a boss. */
const UPDATE_INTERVAL = 1000;
const { $_TYPE_VIP } = VivoConst;

const fallen = defineNotice({ id: 2401, at: NoticeAt.BAR_AND_WORLD, text: '{0}给了世界首领{1}最后一击！' });
const robbed = defineNotice({ id: 2402, at: NoticeAt.PASSING, text: '{0}从你手中夺走了{1}首领积分' });

const rowOf = (id: number): BossRow | undefined => table.rows.find((row) => row.id === id);
const isVip = (id: number) => rowOf(id)?.$_type === $_TYPE_VIP;
/** Returns the role level that a boss requires. */
const levelOf = (id: number) => Number(rowOf(id)?.$_conds?.split(',')[1] ?? 0);
const pointsOf = ({ damage, maxHp, stolenPoints }: WorldBoss, id: number) =>
  Math.max(0, Math.ceil((POINTS_PER_BOSS * (damage[id] ?? 0)) / maxHp) + (stolenPoints[id] ?? 0));
/** Returns whether the role can still claim a reward for a VIP boss today. */
const canClaim = (role: Role) =>
  role.worldBoss.claimedVip < (privileges.rows.find(({ lv }) => lv === role.values.f_vipLevel)?.$_vivoCnt ?? 0);
const newProgress = () => ({
  used: 0,
  claimedVip: 0,
  bought: {},
  extraFights: 0,
  timedFights: 0,
  nextTimedFight: 0,
  fights: {},
  defeated: [],
  unclaimed: [],
  claimedTasks: [],
  currentBoss: 0,
  currentVipBoss: 0,
  canFightBossesFrom: 0,
  canFightPlayersFrom: 0,
  hasTips: true,
});

uses.set(EXTRA_FIGHT_ITEM, (server, role) => {
  role.worldBoss.extraFights++;
  server.atEndOfRequest(() => sendCounts(server, role));
  return '';
});
function sendCounts({ push }: GameServer, role: Role): void {
  const { used, claimedVip, extraFights, timedFights, nextTimedFight } = role.worldBoss;
  push(VivoPushCountCMD, { $_combatCnt: used, $_combatVipCnt: claimedVip, $_itemAddCnt: extraFights }, role);
  push(VivoTimeCntCMD, { $_count: timedFights, $_next: nextTimedFight }, role);
}

export const worldBossServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo, world } = server;
  rolePart('worldBoss', newProgress);
  /** The boss that each role is watching. */
  const watching = new Map<Role, number>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  // Bosses

  const newWorldBoss = (id: number, born: number): WorldBoss => ({
    ...newBoss(rowOf(id)?.$_bossId ?? 0, roleLevelOf(id), born, hoursAliveOf(id)),
    stolenPoints: {},
    cheers: [],
    rewardRanks: {},
  });
  const bossesOf = (serverId: number): Record<number, WorldBoss> => {
    world.worldBosses ??= {};
    world.worldBosses[serverId] ??= {};
    const all = world.worldBosses[serverId];
    const { from, isOpen } = openingHours(server, 'worldBoss');
    for (const { id = 0 } of table.rows) all[id] ??= newWorldBoss(id, isOpen ? from : server.seconds);
    return all;
  };
  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);

  const bossData = (role: Role, id: number): VivoBossData => {
    const boss = bossesOf(role.server)[id];
    const killer = boss.killer && player(server, role, boss.killer);
    const killers = killer && {
      $_rid: killer.id,
      $_name: killer.name,
      $_sex: killer.sex,
      lv: killer.level,
      fc: killer.power,
      $_icon: killer.portrait,
      $_iconBack: killer.frame,
    };
    return new VivoBossData({
      id,
      hp: boss.hp,
      $_hpMax: boss.maxHp,
      $_rebornTs: boss.died ? boss.died + RESPAWN_SECONDS : 0,
      $_fight: roleLevelOf(id),
      $_gainRids: new Map(Object.entries(boss.rewardRanks).map(([rid, place]) => [Number(rid), place ? 0 : 1])),
      $_killers: killers ? [new VivoKiller(killers)] : [],
    });
  };
  const sendBosses = (role: Role, ids = table.rows.map(({ id = 0 }) => id)) =>
    push(VivoOpenPanelCMD, { $_flag: 0, $_bosses: ids.map((id) => bossData(role, id)) }, role);
  const passOf = ({ worldBoss: own }: Role, id: number) =>
    new VivoPassData({
      id,
      $_isPass: own.defeated.includes(id),
      $_totalCnt: own.fights[id] ?? 0,
      $_flag: 0,
      $_killGain: own.unclaimed.includes(id),
    });
  const sendPass = (role: Role, id: number) => push(VivoUpdPassCMD, passOf(role, id), role);
  const sendCurrentBosses = (role: Role) => {
    const { currentBoss, currentVipBoss } = role.worldBoss;
    push(VivoGiveUpBossGainCMD, { $_combatId: currentBoss, $_combatVipId: currentVipBoss }, role);
  };
  const sendDamage = (role: Role, id: number) => {
    const boss = bossesOf(role.server)[id];
    const { list, place } = ranking(server, role, boss, (one) => pointsOf(boss, one));
    const shown = list.slice(0, RANKS_SHOWN);
    // Add the role itself if it is not among the first.
    const own = place > RANKS_SHOWN && player(server, role, role.id);
    if (own) shown.push({ ...own, place, value: pointsOf(boss, role.id) });
    const $_list = shown.map(
      (one) =>
        new VivoRankInfo({
          rid: one.id,
          $_name: one.name,
          $_guildId: one.guildId,
          $_guildName: one.guildName,
          $_masterBase: one.card,
          $_rank: one.place,
          $_score: one.value,
          dmg: boss.damage[one.id] ?? 0,
        }),
    );
    push(VivoDmgListCMD, { $_vivoId: id, $_list }, role);
  };
  const updateWatchers = (serverId: number, id: number) => {
    for (const [role, watched] of watching) {
      if (role.server !== serverId || watched !== id) continue;
      sendBosses(role, [id]);
      sendDamage(role, id);
    }
  };

  /** Call when a boss has been defeated. Everyone who has points can claim a reward. */
  const handleDefeat = (serverId: number, id: number) => {
    const boss = bossesOf(serverId)[id];
    for (const role of rolesOf(serverId)) {
      const own = role.worldBoss;
      if (own.currentBoss === id) own.currentBoss = 0;
      if (own.currentVipBoss === id) own.currentVipBoss = 0;
      if (pointsOf(boss, role.id)) {
        if (!own.defeated.includes(id)) own.defeated.push(id);
        if (isVip(id)) boss.rewardRanks[role.id] = ranking(server, role, boss, (one) => pointsOf(boss, one)).place;
        else if (!own.unclaimed.includes(id)) own.unclaimed.push(id);
      }
      if (role.id === boss.killer) notice(server, fallen, [role, rowOf(id)?.$_name ?? ''], serverId);
      sendCurrentBosses(role);
      sendPass(role, id);
    }
    for (const role of playing(server)) if (role.server === serverId) sendBosses(role, [id]);
    updateWatchers(serverId, id);
  };
  /** Returns the reward for a place in the ranking of a VIP boss, with the bonus of the day of its defeat. */
  const gainsFor = (id: number, place: number, died?: number) => {
    const own = rankGains.rows.find((row) => row.$_vivoId === id && row.$_rank === place)?.$_gains;
    const gains = [rowOf(id)?.$_gains, own].filter(Boolean).join('|');
    return rewardsWithBonus(server, SjjlConst.$_ID_VIVO, gains, server.dayOf(died));
  };
  /** Replaces a defeated boss. Sends unclaimed rewards by mail. */
  const respawn = (serverId: number, id: number) => {
    const all = bossesOf(serverId);
    const { rewardRanks, died = 0 } = all[id];
    for (const role of rolesOf(serverId)) {
      const place = rewardRanks[role.id];
      if (!place || !canClaim(role)) continue;
      role.worldBoss.claimedVip++;
      sendCounts(server, role);
      const text = `你在${rowOf(id)?.$_name}的伤害排名中获得第${place}名，这是尚未领取的奖励。`;
      sendMail(server, role.id, { title: 'VIP首领', text, gains: gainsFor(id, place, died) });
    }
    all[id] = newWorldBoss(id, died + RESPAWN_SECONDS);
    for (const role of playing(server)) if (role.server === serverId) sendBosses(role, [id]);
    updateWatchers(serverId, id);
  };
  /**
   * Applies everything that has happened to a boss up to now: the attacks of simulated players, its defeat and its
   * return. Returns whether simulated players have attacked it.
   */
  const simulate = (serverId: number, id: number): boolean => {
    const now = server.seconds;
    const { isOpen, from } = openingHours(server, 'worldBoss');
    let hasChanged = false;
    for (;;) {
      const boss = bossesOf(serverId)[id];
      if (boss.died) {
        if (now < boss.died + RESPAWN_SECONDS) return hasChanged;
        respawn(serverId, id);
      } else {
        // Simulated players only fight during the opening hours.
        boss.simulatedUntil = isOpen ? Math.max(boss.simulatedUntil, from) : now;
        if (fightForSimulatedPlayers(boss, now, simulatedPlayerIds(serverId))) hasChanged = true;
        if (boss.hp) return hasChanged;
        handleDefeat(serverId, id);
      }
    }
  };
  const simulateAll = (serverId: number) => {
    for (const { id = 0 } of table.rows) if (simulate(serverId, id)) updateWatchers(serverId, id);
  };
  /** After a second, sends changes to the players who are watching a boss. Continues as long as anybody is watching. */
  const sendUpdates = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const online = playing(server);
      for (const role of watching.keys()) if (!online.includes(role)) watching.delete(role);
      const watched = new Map(
        [...watching].map(([{ server: serverId }, id]) => [`${serverId},${id}`, [serverId, id] as const]),
      );
      for (const [serverId, id] of watched.values()) if (simulate(serverId, id)) updateWatchers(serverId, id);
      if (watching.size) sendUpdates();
    }, UPDATE_INTERVAL);
    timer.unref?.();
  };

  // Players

  /** Updates `timedFights`, which increases over time. Returns true if it has changed. */
  const addTimedFights = (role: Role): boolean => {
    const own = role.worldBoss;
    const before = own.timedFights;
    if (own.timedFights < MAX_TIMED_FIGHTS) own.nextTimedFight ||= server.seconds + TIMED_FIGHT_SECONDS;
    while (own.nextTimedFight && own.nextTimedFight <= server.seconds) {
      own.timedFights++;
      own.nextTimedFight = own.timedFights < MAX_TIMED_FIGHTS ? own.nextTimedFight + TIMED_FIGHT_SECONDS : 0;
    }
    return own.timedFights !== before;
  };
  const sendPurchases = (role: Role) => {
    for (const $_type of Object.values(VivoPurchase)) {
      push(VivoItemBuyCMD, { $_type, $_count: role.worldBoss.bought[$_type] ?? 0 }, role);
    }
  };
  const sendWaitingTimes = (role: Role) => {
    const { canFightBossesFrom, canFightPlayersFrom } = role.worldBoss;
    push(VivoAtkBossTsCMD, { $_seconds: Math.max(0, canFightBossesFrom - server.seconds) }, role);
    push(VivoAtkRoleTsCMD, { $_seconds: Math.max(0, canFightPlayersFrom - server.seconds) }, role);
  };
  onEnter((role) => {
    addTimedFights(role);
    const $_bosses = table.rows.map(({ id = 0 }) => passOf(role, id));
    push(VivoRoleInfoCMD, { $_bosses, $_tasks: role.worldBoss.claimedTasks }, role);
    sendCounts(server, role);
    sendPurchases(role);
    sendWaitingTimes(role);
    sendCurrentBosses(role);
  });
  eachDay((role) => {
    Object.assign(role.worldBoss, { used: 0, claimedVip: 0, bought: {} });
    sendCounts(server, role);
    sendPurchases(role);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    simulateAll(serverId);
    for (const role of playing(server)) if (role.server === serverId && addTimedFights(role)) sendCounts(server, role);
  });
  onGrowTo((role, level) => {
    const open = table.rows.filter(({ id = 0 }) => levelOf(id) < level && (!isVip(id) || role.values.f_vipLevel > 0));
    const ids = open.map(({ id = 0 }) => id);
    const counted = ids.map((id) => [id, Math.min(40, 2 * (level - levelOf(id)))]);
    const normal = ids.filter((id) => !isVip(id));
    const fights = Object.fromEntries(counted);
    // Leave the rewards of the last two completed tasks unclaimed.
    const done = tasks.rows.filter((task) => (fights[task.$_vivoId ?? 0] ?? 0) >= (task.$_count ?? 0));
    const claimed = done.slice(0, -2).map(({ id = 0 }) => id);
    role.worldBoss = { ...newProgress(), fights, defeated: ids, unclaimed: normal.slice(-1), claimedTasks: claimed };
    if (ids.length) reward(server, role, `item,${TICKET},2|item,${EXTRA_FIGHT_ITEM},1`);
  });

  /** Returns why the role cannot fight a boss now, 0 if it can. */
  const refusal = (role: Role, id: number): number => {
    if (!rowOf(id)) return Refusal.WRONG;
    if (!openingHours(server, 'worldBoss').isOpen || role.values.f_level < opensAt(6)) return Refusal.NOT_OPEN;
    if (role.values.f_level < levelOf(id)) return Refusal.LEVEL;
    simulate(role.server, id);
    return bossesOf(role.server)[id].hp ? 0 : Refusal.LATE;
  };
  /** Uses up a fight, free ones first. Returns false if none is left. */
  const useUpFight = (role: Role): boolean => {
    const own = role.worldBoss;
    if (own.used < FREE_FIGHTS) own.used++;
    else if (own.timedFights) own.timedFights--;
    else if (own.extraFights) own.extraFights--;
    else return false;
    addTimedFights(role);
    return true;
  };
  /**
   * Takes the price of a fight. Returns 0, or the reason why the role cannot pay.
   *
   * A fight against a normal boss uses up one of the role's attempts. A fight against a VIP boss costs a ticket if
   * `currentVipBoss` is 0; otherwise it is free. `currentVipBoss` is the VIP boss that the role fought last. The field
   * is set to 0 when that boss is defeated or the player gives up fighting it.
   */
  const payForFight = (role: Role, id: number): number => {
    const own = role.worldBoss;
    if (!isVip(id)) {
      if (!useUpFight(role)) return Refusal.ATTEMPTS;
      own.currentBoss = id;
      return 0;
    }
    if (!canClaim(role)) return Refusal.ATTEMPTS;
    if (!own.currentVipBoss && !spend(server, role, `item,${TICKET},1`)) return Refusal.ITEMS;
    own.currentVipBoss = id;
    return 0;
  };
  answer(VivoCombatBossCMD, (role, { $_vivoId: id }) => {
    const own = role.worldBoss;
    const mustWait = own.canFightBossesFrom > server.seconds;
    const $_result = refusal(role, id) || (mustWait ? Refusal.TOO_SOON : payForFight(role, id));
    const currentBosses = () => ({ $_combatId: own.currentBoss, $_combatVipId: own.currentVipBoss });
    if ($_result) return { $_result, ...currentBosses() };
    own.canFightBossesFrom = server.seconds + WAITING_SECONDS;
    own.fights[id] = (own.fights[id] ?? 0) + 1;
    const row = rowOf(id);
    const extraReward = row?.$_gains2 && server.random() < EXTRA_REWARD_CHANCE.FIGHT ? row.$_gains2 : '';
    const won = [rewardsWithBonus(server, SjjlConst.$_ID_VIVO, `${row?.$_gains1 ?? ''}`), extraReward]
      .filter(Boolean)
      .join('|');
    const boss = bossesOf(role.server)[id];
    const before = pointsOf(boss, role.id);
    const extras = (): [number, number][] => [[VivoExtra.$_BONUS, isVip(id) ? pointsOf(boss, role.id) - before : 0]];
    fightBoss(server, role, BOSS_FIGHT, { boss, gains: won, extras });
    countDeed(server, role, 'worldBoss');
    sendCounts(server, role);
    sendWaitingTimes(role);
    if (boss.hp) {
      sendPass(role, id);
      updateWatchers(role.server, id);
    } else handleDefeat(role.server, id);
    return { $_result, ...currentBosses() };
  });

  answer(VivoCombatPVPCMD, (role, { $_vivoId: id, rid }) => {
    const own = role.worldBoss;
    const boss = bossesOf(role.server)[id];
    const foe = rid !== role.id && player(server, role, rid);
    const why = refusal(role, id) || (own.canFightPlayersFrom > server.seconds ? Refusal.TOO_SOON : 0);
    if (why) return { $_result: why };
    if (!foe || foe.server !== role.server || !pointsOf(boss, rid)) return { $_result: Refusal.WRONG };
    own.canFightPlayersFrom = server.seconds + WAITING_SECONDS;
    sendWaitingTimes(role);
    startFight(server, role, { kind: PLAYER_FIGHT, foe, about: { id, born: boss.born } });
    return { $_result: 0 };
  });
  onFightEnd(PLAYER_FIGHT, (_, role, { isWin, foe, about }) => {
    const boss = bossesOf(role.server)[about.id];
    if (!isWin || !foe || boss.born !== about.born || !boss.hp) return {};
    const points = Math.ceil(STOLEN_SHARE * pointsOf(boss, foe.id));
    boss.stolenPoints[foe.id] = (boss.stolenPoints[foe.id] ?? 0) - points;
    boss.stolenPoints[role.id] = (boss.stolenPoints[role.id] ?? 0) + points;
    // Add the role to the ranking, even if it has not fought the boss.
    boss.damage[role.id] ??= 0;
    updateWatchers(role.server, about.id);
    const other = playing(server).find((one) => one.id === foe.id);
    if (other) {
      notice(server, robbed, [role, points], other);
      const guildOf = (id: number) => player(server, other, id)?.guildId;
      const guild = guildOf(foe.id);
      const members = Object.keys(boss.damage).map(Number);
      const $_guildScore = members
        .filter((id) => guild && guildOf(id) === guild)
        .reduce((sum, id) => sum + pointsOf(boss, id), 0);
      push(VivoPushScoreCMD, { $_roleScore: pointsOf(boss, foe.id), $_guildScore }, other);
    }
    return { extras: [[CombatExtra.SCORE, points]] };
  });

  answer(VivoOpenPanelCMD, (role, { $_isOpen }) => {
    if (!$_isOpen) return;
    simulateAll(role.server);
    return { $_flag: 0, $_bosses: table.rows.map(({ id = 0 }) => bossData(role, id)) };
  });
  answer(VivoEnterCMD, (role, { $_vivoId }) => {
    watching.delete(role);
    if (rowOf($_vivoId)) {
      watching.set(role, $_vivoId);
      simulate(role.server, $_vivoId);
      sendBosses(role, [$_vivoId]);
      sendDamage(role, $_vivoId);
      sendUpdates();
    }
    return { $_vivoId };
  });
  answer(VivoKillGainCMD, (role, { $_vivoId: id }) => {
    const own = role.worldBoss;
    const row = rowOf(id);
    if (!row || !own.unclaimed.includes(id)) return { $_result: Refusal.CLAIMED };
    own.unclaimed = own.unclaimed.filter((one) => one !== id);
    const extraReward = server.random() < EXTRA_REWARD_CHANCE.DEFEAT ? row.$_killGains2 : '';
    const gains = rewardsWithBonus(server, SjjlConst.$_ID_VIVO, `${row.$_killGains1 ?? ''}`);
    rewardAndShow(server, role, [gains, extraReward].filter(Boolean).join('|'));
    sendPass(role, id);
    return { $_result: 0 };
  });
  answer(VivoBossGainCMD, (role, { $_vivoId: id }) => {
    const { rewardRanks, died } = bossesOf(role.server)[id] ?? { rewardRanks: {} };
    const place = rewardRanks[role.id];
    if (!place || !canClaim(role)) {
      refuse(server, role, place ? Refusal.ATTEMPTS : Refusal.CLAIMED);
      return;
    }
    rewardRanks[role.id] = 0;
    role.worldBoss.claimedVip++;
    sendCounts(server, role);
    rewardAndShow(server, role, gainsFor(id, place, died));
    return { $_vivoId: id };
  });
  answer(VivoTaskGainCMD, (role, { $_vivoId: id }) => {
    const { fights, claimedTasks: claimed } = role.worldBoss;
    const rewards = tasks.rows.map(({ id = 0, $_vivoId = 0, $_count = 0, $_gains }) => {
      return { id, gains: `${$_gains}`, isReached: (fights[$_vivoId] ?? 0) >= $_count };
    });
    const why = claim(server, role, { claimed, rewards }, id, Refusal.NOT_DONE);
    if (!why) return { $_vivoId: id };
    refuse(server, role, why);
    return undefined;
  });

  const buyable = { [VivoPurchase.TICKET]: ticketPrices, [VivoPurchase.FIGHT]: fightPrices };
  answer(VivoBuyItemCMD, (role, { $_type }) => {
    const own = role.worldBoss;
    const next = (own.bought[$_type] ?? 0) + 1;
    const price = buyable[$_type as keyof typeof buyable]?.rows.find(({ $_count }) => $_count === next);
    if (!price) return { $_result: Refusal.ATTEMPTS };
    if (!spend(server, role, `${price.$_loss}`)) return { $_result: Refusal.DIAMONDS };
    own.bought[$_type] = next;
    if ($_type === VivoPurchase.FIGHT) own.extraFights++;
    else reward(server, role, `item,${TICKET},1`);
    sendPurchases(role);
    sendCounts(server, role);
    return { $_result: 0 };
  });
  answer(VivoGuwuCMD, (role, { $_vivoId }) => {
    const boss = bossesOf(role.server)[$_vivoId];
    if (!boss) return Refusal.WRONG;
    if (boss.cheers.includes(role.id)) refuse(server, role, Refusal.ATTEMPTS);
    else boss.cheers.push(role.id);
    return { $_vivoId, $_count: boss.cheers.length };
  });
  answer(VivoTipsCMD, (role, { $_isTips }) => {
    role.worldBoss.hasTips = $_isTips;
    return { $_isTips };
  });
  // The client stores which bosses the player follows, and tells him when one of them returns.
  answer(VivoGaunzhuCMD, () => {});
  answer(VivoGiveUpBossGainCMD, (role, { $_vivoId }) => {
    const own = role.worldBoss;
    if (own.currentBoss === $_vivoId) own.currentBoss = 0;
    if (own.currentVipBoss === $_vivoId) own.currentVipBoss = 0;
    return { $_combatId: own.currentBoss, $_combatVipId: own.currentVipBoss };
  });
};
