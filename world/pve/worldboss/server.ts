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
import { CHALLENGE, TICKET } from './goods';
import {
  type BossRow,
  FREE,
  fights as fightPrices,
  hoursAliveOf,
  RESPAWN_SECONDS,
  rankGains,
  strengthOf,
  TIMED,
  TIMED_AFTER,
  bosses as table,
  tasks,
  tickets,
} from './tables';

interface WorldBoss extends Boss {
  /** Points that players have taken from each other, by player id. */
  taken: Record<number, number>;
  /** Players who have used the cheer button. */
  cheers: number[];
  /** For VIP bosses: rank of each role with a reward, 0 after it has been claimed. */
  left: Record<number, number>;
}
declare module '../../server/World' {
  interface World {
    /** World bosses by server id and boss id. */
    worldBosses?: Record<number, Record<number, WorldBoss>>;
  }
  interface Role {
    worldBoss: {
      // Today: fights against normal bosses, claimed rewards of VIP bosses, and purchases
      used: number;
      claimed: number;
      bought: Record<number, number>;
      /** Additional fights from items. */
      added: number;
      // Additional fights that have accumulated over time, and the time of the next one
      timed: number;
      next: number;
      /** Number of fights by boss. */
      fights: Record<number, number>;
      /** Bosses that were defeated with the help of this role. */
      passed: number[];
      /** Normal bosses whose reward can be claimed. */
      gains: number[];
      /** Tasks whose rewards have been claimed. */
      tasks: number[];
      // The normal boss and the VIP boss against which the role has begun to fight
      engaged: number;
      engagedVip: number;
      // End of the waiting time after a fight against a boss and against a player
      rest: number;
      restPlayer: number;
      hasTips: boolean;
    };
  }
}

/** Types of these fights in the client. */
const BOSS_FIGHT = 0;
const PLAYER_FIGHT = 3;
const REST = 60;
const RANKS_SHOWN = 50;
/** Total number of points for the HP of a boss. */
const POINTS_PER_BOSS = 10_000;
/** Part of the loser's points that the winner of a fight between players takes. */
const STOLEN_SHARE = 0.1;
/** Chance of additional rewards, for a fight and for a victory over the boss. */
const LUCK = { FIGHT: 0.15, FALL: 0.3 };
/** Seconds after a boss's defeat in which a client may still show it as alive. */
const JUST_DEAD = 10;
const TICK = 1000;
const { $_TYPE_VIP } = VivoConst;

const fallen = defineNotice({ id: 2401, at: NoticeAt.BAR_AND_WORLD, text: '{0}给了世界首领{1}最后一击！' });
const robbed = defineNotice({ id: 2402, at: NoticeAt.PASSING, text: '{0}从你手中夺走了{1}首领积分' });

const rowOf = (id: number): BossRow | undefined => table.rows.find((row) => row.id === id);
const isVip = (id: number) => rowOf(id)?.$_type === $_TYPE_VIP;
const levelOf = (id: number) => Number(rowOf(id)?.$_conds?.split(',')[1] ?? 0);
const pointsOf = ({ damage, most, taken }: WorldBoss, id: number) =>
  Math.max(0, Math.ceil((POINTS_PER_BOSS * (damage[id] ?? 0)) / most) + (taken[id] ?? 0));
const canClaim = (role: Role) =>
  role.worldBoss.claimed < (privileges.rows.find(({ lv }) => lv === role.values.f_vipLevel)?.$_vivoCnt ?? 0);
const newProgress = () => ({
  used: 0,
  claimed: 0,
  bought: {},
  added: 0,
  timed: 0,
  next: 0,
  fights: {},
  passed: [],
  gains: [],
  tasks: [],
  engaged: 0,
  engagedVip: 0,
  rest: 0,
  restPlayer: 0,
  hasTips: true,
});

uses.set(CHALLENGE, (server, role) => {
  role.worldBoss.added++;
  server.atEndOfRequest(() => sendCounts(server, role));
  return '';
});
function sendCounts({ push }: GameServer, role: Role): void {
  const { used, claimed, added, timed, next } = role.worldBoss;
  push(VivoPushCountCMD, { $_combatCnt: used, $_combatVipCnt: claimed, $_itemAddCnt: added }, role);
  push(VivoTimeCntCMD, { $_count: timed, $_next: next }, role);
}

export const worldBossServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo, world } = server;
  rolePart('worldBoss', newProgress);
  /** Boss that each role is watching. */
  const watching = new Map<Role, number>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  // Bosses

  const newWorldBoss = (id: number, born: number): WorldBoss => ({
    ...newBoss(rowOf(id)?.$_bossId ?? 0, strengthOf(id), born, hoursAliveOf(id)),
    taken: {},
    cheers: [],
    left: {},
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
      $_hpMax: boss.most,
      $_rebornTs: boss.died ? boss.died + RESPAWN_SECONDS : 0,
      $_fight: strengthOf(id),
      $_gainRids: new Map(Object.entries(boss.left).map(([rid, place]) => [Number(rid), place ? 0 : 1])),
      $_killers: killers ? [new VivoKiller(killers)] : [],
    });
  };
  const sendBosses = (role: Role, ids = table.rows.map(({ id = 0 }) => id)) =>
    push(VivoOpenPanelCMD, { $_flag: 0, $_bosses: ids.map((id) => bossData(role, id)) }, role);
  const passOf = ({ worldBoss: own }: Role, id: number) =>
    new VivoPassData({
      id,
      $_isPass: own.passed.includes(id),
      $_totalCnt: own.fights[id] ?? 0,
      $_flag: 0,
      $_killGain: own.gains.includes(id),
    });
  const sendPass = (role: Role, id: number) => push(VivoUpdPassCMD, passOf(role, id), role);
  const sendEngaged = (role: Role) => {
    const { engaged, engagedVip } = role.worldBoss;
    push(VivoGiveUpBossGainCMD, { $_combatId: engaged, $_combatVipId: engagedVip }, role);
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

  /** Call when a boss has been defeated. Everyone who has fought it can claim a reward. */
  const handleDefeat = (serverId: number, id: number) => {
    const boss = bossesOf(serverId)[id];
    for (const role of rolesOf(serverId)) {
      const own = role.worldBoss;
      if (own.engaged === id) own.engaged = 0;
      if (own.engagedVip === id) own.engagedVip = 0;
      if (pointsOf(boss, role.id)) {
        if (!own.passed.includes(id)) own.passed.push(id);
        if (isVip(id)) boss.left[role.id] = ranking(server, role, boss, (one) => pointsOf(boss, one)).place;
        else if (!own.gains.includes(id)) own.gains.push(id);
      }
      if (role.id === boss.killer) notice(server, fallen, [role, rowOf(id)?.$_name ?? ''], serverId);
      sendEngaged(role);
      sendPass(role, id);
    }
    for (const role of playing(server)) if (role.server === serverId) sendBosses(role, [id]);
    updateWatchers(serverId, id);
  };
  const gainsFor = (id: number, place: number) => {
    const own = rankGains.rows.find((row) => row.$_vivoId === id && row.$_rank === place)?.$_gains;
    return [rowOf(id)?.$_gains, own].filter(Boolean).join('|');
  };
  /** Replaces a defeated boss. Sends unclaimed rewards by mail. */
  const respawn = (serverId: number, id: number) => {
    const all = bossesOf(serverId);
    const { left, died = 0 } = all[id];
    for (const role of rolesOf(serverId)) {
      const place = left[role.id];
      if (!place || !canClaim(role)) continue;
      role.worldBoss.claimed++;
      sendCounts(server, role);
      const text = `你在${rowOf(id)?.$_name}的伤害排名中获得第${place}名，这是尚未领取的奖励。`;
      sendMail(server, role.id, { title: 'VIP首领', text, gains: gainsFor(id, place) });
    }
    all[id] = newWorldBoss(id, died + RESPAWN_SECONDS);
    for (const role of playing(server)) if (role.server === serverId) sendBosses(role, [id]);
    updateWatchers(serverId, id);
  };
  /** Simulates a boss up to now. Returns whether anything has changed. */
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
        boss.seen = isOpen ? Math.max(boss.seen, from) : now;
        if (fightForSimulatedPlayers(boss, now, simulatedPlayerIds(serverId))) hasChanged = true;
        if (boss.hp) return hasChanged;
        handleDefeat(serverId, id);
      }
    }
  };
  const simulateAll = (serverId: number) => {
    for (const { id = 0 } of table.rows) if (simulate(serverId, id)) updateWatchers(serverId, id);
  };
  /** Sends an update every second while a player is watching a boss. */
  const sendUpdates = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const there = playing(server);
      for (const role of watching.keys()) if (!there.includes(role)) watching.delete(role);
      const watched = new Map([...watching].map(([{ server: at }, id]) => [`${at},${id}`, [at, id] as const]));
      for (const [at, id] of watched.values()) if (simulate(at, id)) updateWatchers(at, id);
      if (watching.size) sendUpdates();
    }, TICK);
    timer.unref?.();
  };

  // Players

  /** Adds the fights that have accumulated over time, up to the maximum. Returns whether there are new ones. */
  const addTimedFights = (role: Role): boolean => {
    const own = role.worldBoss;
    const before = own.timed;
    if (own.timed < TIMED) own.next ||= server.seconds + TIMED_AFTER;
    while (own.next && own.next <= server.seconds) {
      own.timed++;
      own.next = own.timed < TIMED ? own.next + TIMED_AFTER : 0;
    }
    return own.timed !== before;
  };
  const sendPurchases = (role: Role) => {
    for (const $_type of Object.values(VivoPurchase)) {
      push(VivoItemBuyCMD, { $_type, $_count: role.worldBoss.bought[$_type] ?? 0 }, role);
    }
  };
  const sendWaitingTimes = (role: Role) => {
    const { rest, restPlayer } = role.worldBoss;
    push(VivoAtkBossTsCMD, { $_seconds: Math.max(0, rest - server.seconds) }, role);
    push(VivoAtkRoleTsCMD, { $_seconds: Math.max(0, restPlayer - server.seconds) }, role);
  };
  onEnter((role) => {
    addTimedFights(role);
    const $_bosses = table.rows.map(({ id = 0 }) => passOf(role, id));
    push(VivoRoleInfoCMD, { $_bosses, $_tasks: role.worldBoss.tasks }, role);
    sendCounts(server, role);
    sendPurchases(role);
    sendWaitingTimes(role);
    sendEngaged(role);
  });
  eachDay((role) => {
    Object.assign(role.worldBoss, { used: 0, claimed: 0, bought: {} });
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
    // Leave the last two rewards unclaimed.
    const done = tasks.rows.filter((task) => (fights[task.$_vivoId ?? 0] ?? 0) >= (task.$_count ?? 0));
    const claimed = done.slice(0, -2).map(({ id = 0 }) => id);
    role.worldBoss = { ...newProgress(), fights, passed: ids, gains: normal.slice(-1), tasks: claimed };
    if (ids.length) reward(server, role, `item,${TICKET},2|item,${CHALLENGE},1`);
  });

  const refusal = (role: Role, id: number): number => {
    if (!rowOf(id)) return Refusal.WRONG;
    if (!openingHours(server, 'worldBoss').isOpen || role.values.f_level < opensAt(6)) return Refusal.NOT_OPEN;
    if (role.values.f_level < levelOf(id)) return Refusal.LEVEL;
    simulate(role.server, id);
    const { hp, died = 0 } = bossesOf(role.server)[id];
    if (hp) return 0;
    // A player whose client still showed the boss as alive was too late.
    return server.seconds - died < JUST_DEAD ? Refusal.LATE : Refusal.TOO_SOON;
  };
  /** Uses up a fight, free ones first. Returns false if none is left. */
  const takeFight = (role: Role): boolean => {
    const own = role.worldBoss;
    if (own.used < FREE) own.used++;
    else if (own.timed) own.timed--;
    else if (own.added) own.added--;
    else return false;
    addTimedFights(role);
    return true;
  };
  /**
   * Uses up a fight against a normal boss, or a ticket for the first fight against a VIP boss. Returns 0, or one of
   * `Refusal`.
   */
  const beginToFight = (role: Role, id: number): number => {
    const own = role.worldBoss;
    if (!isVip(id)) {
      if (!takeFight(role)) return Refusal.ATTEMPTS;
      own.engaged = id;
      return 0;
    }
    if (!canClaim(role)) return Refusal.ATTEMPTS;
    if (!own.engagedVip && !spend(server, role, `item,${TICKET},1`)) return Refusal.ITEMS;
    own.engagedVip = id;
    return 0;
  };
  answer(VivoCombatBossCMD, (role, { $_vivoId: id }) => {
    const own = role.worldBoss;
    const isTired = own.rest > server.seconds;
    const $_result = refusal(role, id) || (isTired ? Refusal.TOO_SOON : beginToFight(role, id));
    const engaged = () => ({ $_combatId: own.engaged, $_combatVipId: own.engagedVip });
    if ($_result) return { $_result, ...engaged() };
    own.rest = server.seconds + REST;
    own.fights[id] = (own.fights[id] ?? 0) + 1;
    const row = rowOf(id);
    const luck = row?.$_gains2 && server.random() < LUCK.FIGHT ? row.$_gains2 : '';
    const won = [rewardsWithBonus(server, SjjlConst.$_ID_VIVO, `${row?.$_gains1 ?? ''}`), luck]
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
    return { $_result, ...engaged() };
  });

  answer(VivoCombatPVPCMD, (role, { $_vivoId: id, rid }) => {
    const own = role.worldBoss;
    const boss = bossesOf(role.server)[id];
    const foe = rid !== role.id && player(server, role, rid);
    const why = refusal(role, id) || (own.restPlayer > server.seconds ? Refusal.TOO_SOON : 0);
    if (why) return { $_result: why };
    if (!foe || foe.server !== role.server || !pointsOf(boss, rid)) return { $_result: Refusal.WRONG };
    own.restPlayer = server.seconds + REST;
    sendWaitingTimes(role);
    startFight(server, role, { kind: PLAYER_FIGHT, foe, about: { id, born: boss.born } });
    return { $_result: 0 };
  });
  onFightEnd(PLAYER_FIGHT, (_, role, { isWin, foe, about }) => {
    const boss = bossesOf(role.server)[about.id];
    if (!isWin || !foe || boss.born !== about.born || !boss.hp) return {};
    const points = Math.ceil(STOLEN_SHARE * pointsOf(boss, foe.id));
    boss.taken[foe.id] = (boss.taken[foe.id] ?? 0) - points;
    boss.taken[role.id] = (boss.taken[role.id] ?? 0) + points;
    // Adds the role to the ranking, even if it has not fought the boss.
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
    return { extras: [[2, points]] };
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
    if (!row || !own.gains.includes(id)) return { $_result: Refusal.CLAIMED };
    own.gains = own.gains.filter((one) => one !== id);
    const luck = server.random() < LUCK.FALL ? row.$_killGains2 : '';
    const gains = rewardsWithBonus(server, SjjlConst.$_ID_VIVO, `${row.$_killGains1 ?? ''}`);
    rewardAndShow(server, role, [gains, luck].filter(Boolean).join('|'));
    sendPass(role, id);
    return { $_result: 0 };
  });
  answer(VivoBossGainCMD, (role, { $_vivoId: id }) => {
    const { left } = bossesOf(role.server)[id] ?? { left: {} };
    const place = left[role.id];
    if (!place || !canClaim(role)) {
      refuse(server, role, place ? Refusal.ATTEMPTS : Refusal.CLAIMED);
      return;
    }
    left[role.id] = 0;
    role.worldBoss.claimed++;
    sendCounts(server, role);
    rewardAndShow(server, role, rewardsWithBonus(server, SjjlConst.$_ID_VIVO, gainsFor(id, place)));
    return { $_vivoId: id };
  });
  answer(VivoTaskGainCMD, (role, { $_vivoId: id }) => {
    const { fights, tasks: claimed } = role.worldBoss;
    const rewards = tasks.rows.map(({ id = 0, $_vivoId = 0, $_count = 0, $_gains }) => {
      return { id, gains: `${$_gains}`, isReached: (fights[$_vivoId] ?? 0) >= $_count };
    });
    const why = claim(server, role, { claimed, rewards }, id, Refusal.NOT_DONE);
    if (!why) return { $_vivoId: id };
    refuse(server, role, why);
    return undefined;
  });

  const buyable = { [VivoPurchase.TICKET]: tickets, [VivoPurchase.FIGHT]: fightPrices };
  answer(VivoBuyItemCMD, (role, { $_type }) => {
    const own = role.worldBoss;
    const next = (own.bought[$_type] ?? 0) + 1;
    const price = buyable[$_type as keyof typeof buyable]?.rows.find(({ $_count }) => $_count === next);
    if (!price) return { $_result: Refusal.ATTEMPTS };
    if (!spend(server, role, `${price.$_loss}`)) return { $_result: Refusal.DIAMONDS };
    own.bought[$_type] = next;
    if ($_type === VivoPurchase.FIGHT) own.added++;
    else reward(server, role, `item,${TICKET},1`);
    sendPurchases(role);
    sendCounts(server, role);
    return { $_result: 0 };
  });
  answer(VivoGuwuCMD, (role, { $_vivoId }) => {
    const boss = bossesOf(role.server)[$_vivoId];
    if (!boss) return;
    if (!boss.cheers.includes(role.id)) boss.cheers.push(role.id);
    return { $_vivoId, $_count: boss.cheers.length };
  });
  answer(VivoTipsCMD, (role, { $_isTips }) => {
    role.worldBoss.hasTips = $_isTips;
    return { $_isTips };
  });
  // The followed bosses are only stored in the client.
  answer(VivoGaunzhuCMD, () => {});
  answer(VivoGiveUpBossGainCMD, (role, { $_vivoId }) => {
    const own = role.worldBoss;
    if (own.engaged === $_vivoId) own.engaged = 0;
    if (own.engagedVip === $_vivoId) own.engagedVip = 0;
    return { $_combatId: own.engaged, $_combatVipId: own.engagedVip };
  });
};
