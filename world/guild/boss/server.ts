import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import {
  GbossAtkBossCMD,
  GbossAtkRoleCMD,
  GbossBaozhangListCMD,
  GbossCombatInfoCMD,
  GbossEnterCMD,
  GbossGrabListCMD,
  GbossGrabTotalScoreCMD,
  GbossGuildRankCMD,
  GbossNoticeListCMD,
  GbossNoticeRecListCMD,
  GbossPaimaiPreviewCMD,
  GbossRank3ListCMD,
  GbossRoleInfoCMD,
  GbossRoleRankCMD,
  GbossShowRoleInfosCMD,
} from '../../../src/guild/boss/messages';
import { GbossRankInfo } from '../../../src/guild/boss/records';
import { GuildLevUpCMD } from '../../../src/guild/core/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openings } from '../../content/calendar';
import { bossHp, opensAt, usualProgress } from '../../content/curve';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { brightParamOf, defineNotice, NoticeAt, type NoticeValue, playing } from '../../core/notices';
import { type Player, player, players } from '../../core/players';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import { type Boss, FIGHT_SECONDS, fightBoss, fightForSimulatedPlayers, newBoss } from '../../pve/worldboss/bosses';
import { onFightEnd, shortLineup, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildAt, guildList, guildOf, masterOf, membersOf, onMemberEnter, realMembers } from '../core/guilds';
import { ATTACKS, CARD, GRABS, guildPrizes, MIN_SCORE, prizeAt, rolePrizes, SPOILS } from './tables';
import { treasureReceivers, treasuresOf } from './treasures';

/** Boss of a guild. When he is defeated he rises again at once, and all damage counts. */
interface GuildBoss extends Boss {
  /** Role ids of the simulated members, who attack by themselves. */
  fighters: number[];
  /** Score that members have taken from others, or lost (negative). */
  taken: Record<number, number>;
  /** Number of attacks of each simulated member. */
  attacks?: Record<number, number>;
}
interface News {
  id: number;
  told: NoticeValue[];
  time: number;
  /** Role ids and guild ids that the news are about. */
  players: number[];
  guilds: number[];
}
interface Hunt {
  from: number;
  until: number;
  bosses: Record<number, GuildBoss>;
  news: News[];
  isOver: boolean;
}
declare module '../../server/World' {
  interface World {
    /** Latest guild boss event of each server. */
    guildHunts?: Record<number, Hunt>;
  }
  interface Role {
    guildBoss: {
      /** Start of the event to which these values belong. */
      hunt: number;
      attacks: number;
      grabs: number;
      // Time until which the player has to wait after an attack on the boss, and on a player
      rest: number;
      restGrab: number;
      /** Score taken from other players. */
      taken: number;
    };
  }
}

// Kinds of fights as the client numbers them
const BOSS = 1;
const PLAYER = 2;
/** Unlock rule of the guild boss. */
const UNLOCK_RULE = 12;
/** Seconds to wait after an attack on the boss, and on a player. */
const REST = 90;
const REST_GRAB = 60;
/** Number of attacks per member and hour, from which the boss's HP are computed. */
const PACE = 6;
/** Score for an average attack on the boss. */
const POINTS = 100;
/** Part of the opponent's score that a victory takes. */
const SHARE = 0.2;
const MAX_RANKS = 50;
const TOP_PLAYERS = 3;
const MAX_TARGETS = 10;
/** Number of members who are shown around the boss. */
const SHOWN_MEMBERS = 12;
const MAX_NEWS = 100;
/** Interval in milliseconds at which the event is checked while a player watches it. */
const TICK = 2000;

const news = (n: number, text: string) => defineNotice({ id: 2840 + n, at: NoticeAt.GUILD, text });
const struck = news(1, '{0}重创了公会首领，获得{1}积分！');
const risen = news(2, '{0}击倒了公会首领，但它又咆哮着站了起来！');
const robbed = news(3, '{0}击败{1}，夺走了{2}积分！');

const first = (hunt = 0) => ({ hunt, attacks: 0, grabs: 0, rest: 0, restGrab: 0, taken: 0 });
const pointsOf = ({ damage, taken, level }: GuildBoss, id: number) =>
  Math.max(0, Math.round((POINTS * (damage[id] ?? 0)) / bossHp(level, FIGHT_SECONDS)) + (taken[id] ?? 0));
const participantsOf = ({ damage }: GuildBoss) => Object.keys(damage).map(Number);

interface Standings {
  ranks: (Player & { score: number; place: number })[];
  guilds: { id: number; score: number; place: number }[];
}
const placed = <T extends { id: number; score: number }>(all: T[]): (T & { place: number })[] =>
  all
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score || a.id - b.id)
    .map((one, i) => ({ ...one, place: i + 1 }));

registerGuildHours(DailyActivityId.$_GBOSS, 'guildBoss');

export const guildBossServer: Feature = (server) => {
  const { answer, push, pushOptional, rolePart, eachMinute, world } = server;
  rolePart('guildBoss', first);
  /** Players who have the boss screen open. */
  const watching = new Set<Role>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);
  const huntOf = (serverId: number): Hunt | undefined => world.guildHunts?.[serverId];
  const bossOf = (role: Role): GuildBoss | undefined => huntOf(role.server)?.bosses[role.values.$_guildId];
  /** The player's values, reset if a new event has begun. */
  const ownOf = (role: Role) => {
    const { from = 0 } = huntOf(role.server) ?? {};
    if (role.guildBoss.hunt !== from) role.guildBoss = first(from);
    return role.guildBoss;
  };

  // Rankings

  const standingsOf = (viewer: Role): Standings => {
    const self = player(server, viewer, viewer.id);
    const known = new Map([...(self ? [self] : []), ...players(server, viewer)].map((one) => [one.id, one]));
    const bosses = Object.entries(huntOf(viewer.server)?.bosses ?? {}).map(([id, boss]) => ({ id: Number(id), boss }));
    const scored = bosses.map(({ id, boss }) => ({
      id,
      all: [...new Set([...participantsOf(boss), ...Object.keys(boss.taken).map(Number)])].map((one) => ({
        id: one,
        score: pointsOf(boss, one),
      })),
    }));
    return {
      guilds: placed(scored.map(({ id, all }) => ({ id, score: all.reduce((sum, { score }) => sum + score, 0) }))),
      ranks: placed(
        scored.flatMap(({ id: guild, all }) =>
          all.flatMap(({ id, score }) => {
            const one = known.get(id);
            // A player who has left his guild loses his score there.
            return one?.guildId === guild ? { ...one, score } : [];
          }),
        ),
      ),
    };
  };
  // Common fields of a player. Each message sends only some of them.
  const looksOf = (one: Player) => ({
    $_rid: one.id,
    $_roleName: one.name,
    $_masterBase: one.card,
    $_masterStar: one.star,
    $_titleId: one.title,
  });
  const placeOf = (one: Standings['ranks'][number]) => ({
    $_guildId: one.guildId,
    $_guildName: one.guildName,
    $_score: one.score,
    $_rank: one.place,
  });

  // Messages to players

  const sendCounts = (role: Role) => {
    const { attacks, rest, grabs, restGrab } = ownOf(role);
    const told = { $_bossAtkCnt: attacks, $_atkBossTs: rest, $_roleAtkCnt: grabs, $_atkRoleTs: restGrab };
    push(GbossRoleInfoCMD, told, role);
  };
  const sendBoss = (role: Role) => {
    const boss = bossOf(role);
    if (boss) push(GbossCombatInfoCMD, { $_bossId: boss.card, $_hpMax: boss.most, hp: boss.hp }, role);
    const { level = 1 } = guildOf(server, role) ?? {};
    const $_treasures = treasuresOf(level);
    // Number of participants, which decides how many treasures the guild gets. It is 0 after the event, because the
    // treasures are in the auction then.
    const $_joinMemCnt = boss && !huntOf(role.server)?.isOver ? participantsOf(boss).length : 0;
    push(GbossBaozhangListCMD, { $_paimaiLv: level, $_treasures }, role);
    push(GbossPaimaiPreviewCMD, { $_joinMemCnt, $_baozangCount: $_treasures.length }, role);
  };
  const sendRanks = (role: Role, { ranks, guilds } = standingsOf(role)) => {
    const own = ranks.find(({ id }) => id === role.id);
    const $_roles = ranks.slice(0, MAX_RANKS).map((one) => new GbossRankInfo({ ...looksOf(one), ...placeOf(one) }));
    push(GbossRoleRankCMD, { $_roles, $_score: own?.score ?? 0, $_rank: own?.place ?? 0 }, role);
    const best = ranks
      .slice(0, TOP_PLAYERS)
      .map(({ place, name, score }) => ({ $_rank: place, $_roleName: name, $_score: score }));
    push(GbossRank3ListCMD, { $_roles: best }, role);
    const guild = guilds.find(({ id }) => id === role.values.$_guildId);
    const $_guilds = guilds.flatMap(({ id, score, place }) => {
      const one = guildAt(server, id, server.openDayOf(role));
      const master = one && player(server, role, masterOf(one));
      const known = { $_guildId: id, $_guildName: one?.name ?? '', $_roleName: master?.name ?? '' };
      return one ? new GbossRankInfo({ ...known, $_score: score, $_rank: place }) : [];
    });
    push(GbossGuildRankCMD, { $_guilds, $_score: guild?.score ?? 0, $_rank: guild?.place ?? 0 }, role);
  };
  const sendWatchers = (serverId: number) => {
    const there = [...watching].filter((role) => role.server === serverId);
    if (!there.length) return;
    const standings = standingsOf(there[0]);
    for (const role of there) {
      sendBoss(role);
      sendRanks(role, standings);
    }
  };
  const line = ({ id, told, time }: News) => ({ id, $_params: told.map(brightParamOf), ts: time });
  const report = (serverId: number, notice: { id: number }, about: Player[], ...more: NoticeValue[]) => {
    const hunt = huntOf(serverId);
    if (!hunt) return;
    const told = [...about.map(({ id, name }) => ({ id, name })), ...more];
    const players = about.map(({ id }) => id);
    const guilds = about.map(({ guildId }) => guildId);
    const entry = { id: notice.id, told, time: server.seconds, players, guilds };
    hunt.news = [entry, ...hunt.news].slice(0, MAX_NEWS);
    for (const role of watching) {
      if (guilds.includes(role.values.$_guildId)) push(GbossNoticeListCMD, { $_notices: [line(entry)] }, role);
    }
  };

  // The event

  const newGuildBoss = (viewer: Role, id: number, members: readonly Player[], { from, until }: Hunt): GuildBoss => {
    const real = realMembers(server, { id });
    // The boss's strength depends on the oldest server day among the real members.
    const day = Math.max(...(real.length ? real : [viewer]).map((role) => server.openDayOf(role)));
    const boss = newBoss(CARD, usualProgress(day).level, from, (until - from) / 3600, members.length, PACE);
    const fighters = members.flatMap((one) => (real.some((role) => role.id === one.id) ? [] : one.id));
    return { ...boss, fighters, taken: {} };
  };
  const begin = (viewer: Role, from: number, until: number): Hunt => {
    const hunt: Hunt = { from, until, bosses: {}, news: [], isOver: false };
    for (const { id, members } of guildList(server, viewer)) hunt.bosses[id] = newGuildBoss(viewer, id, members, hunt);
    return hunt;
  };
  /** Carries out the attacks of simulated members up to a time. Returns true if there were any. */
  const runSimulatedAttacks = (serverId: number, hunt: Hunt, until: number): boolean => {
    const [viewer] = rolesOf(serverId);
    let blows = 0;
    for (const [guild, boss] of Object.entries(hunt.bosses)) {
      const hasReaders = realMembers(server, { id: Number(guild) }).length > 0;
      boss.attacks ??= {};
      const { attacks, damage } = boss;
      while (boss.seen < until) {
        // Simulated members have a limited number of attacks, too, and attack at most once per minute.
        const ready = boss.fighters.filter((id) => (attacks[id] ?? 0) < ATTACKS);
        const before = { ...damage };
        blows += fightForSimulatedPlayers(boss, Math.min(until, boss.seen + 60), ready);
        for (const id of ready) {
          if (damage[id] === before[id]) continue;
          attacks[id] = (attacks[id] ?? 0) + 1;
          const one = hasReaders && player(server, viewer, id);
          const points = pointsOf(boss, id) - pointsOf({ ...boss, damage: before }, id);
          if (one) report(serverId, boss.killer === id ? risen : struck, [one], points);
        }
        reviveBoss(boss);
      }
    }
    return blows > 0;
  };
  const reviveBoss = (boss: GuildBoss): boolean => {
    if (boss.hp) return false;
    Object.assign(boss, { hp: boss.most, died: undefined, killer: undefined });
    return true;
  };
  /** Sends the rewards to all participants, online or not. */
  const finish = (serverId: number, hunt: Hunt) => {
    hunt.isOver = true;
    const [viewer] = rolesOf(serverId);
    const { ranks, guilds } = standingsOf(viewer);
    for (const { id, place, guildId } of ranks) {
      if (!rolesOf(serverId).some((role) => role.id === id)) continue;
      const prize = prizeAt(rolePrizes, place);
      const text = `你在公会首领战的个人排名中获得第${place}名，这是你的奖励。`;
      if (prize) sendMail(server, id, { title: '公会首领', text, gains: prize });
      const guildPlace = guilds.find((guild) => guild.id === guildId)?.place ?? 0;
      const shared = prizeAt(guildPrizes, guildPlace);
      const thanks = `你的公会在公会首领战中获得第${guildPlace}名，这是每位参与者的奖励。`;
      if (shared) sendMail(server, id, { title: '公会首领', text: thanks, gains: shared });
    }
    for (const [id, boss] of Object.entries(hunt.bosses)) {
      const guild = guildAt(server, Number(id), server.openDayOf(viewer));
      if (guild)
        for (const take of treasureReceivers) take(server, guild, treasuresOf(guild.level), participantsOf(boss));
    }
  };
  /**
   * Sends the new state when the event begins or ends. At the end, this includes the final ranking, on which the
   * rewards depend.
   */
  const sendAll = (serverId: number) => {
    let standings: Standings | undefined;
    for (const role of playing(server)) {
      if (role.server !== serverId) continue;
      sendIconState(server, role, DailyActivityId.$_GBOSS);
      if (!role.values.$_guildId) continue;
      standings ??= standingsOf(role);
      sendCounts(role);
      sendBoss(role);
      sendRanks(role, standings);
      // After the end, no player can be attacked.
      if (huntOf(serverId)?.isOver) pushOptional(GbossGrabListCMD, { $_roles: [] }, role);
    }
  };
  /**
   * Runs the event up to now: starts it, lets simulated members attack, and ends it. Returns true if something has
   * changed.
   */
  const advance = (serverId: number): boolean => {
    const now = server.seconds;
    const [viewer] = rolesOf(serverId);
    if (!viewer) return false;
    world.guildHunts ??= {};
    const last = huntOf(serverId);
    let hasChanged = !!last && !last.isOver && runSimulatedAttacks(serverId, last, Math.min(now, last.until));
    if (last && !last.isOver && now >= last.until) {
      finish(serverId, last);
      sendAll(serverId);
    }
    const day = server.dayOf();
    for (const [, hour, length] of openings('guildBoss')) {
      const [from, until] = [server.secondsAt(day, hour), server.secondsAt(day, hour + length)];
      if (now < from || now >= until || last?.from === from) continue;
      world.guildHunts[serverId] = begin(viewer, from, until);
      runSimulatedAttacks(serverId, world.guildHunts[serverId], now);
      sendAll(serverId);
      hasChanged = true;
    }
    return hasChanged;
  };
  eachMinute((serverId) => {
    if (advance(serverId)) sendWatchers(serverId);
  });
  /** While players have the screen open, checks every two seconds, so that they see all changes quickly. */
  const watch = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const there = playing(server);
      for (const role of watching) if (!there.includes(role)) watching.delete(role);
      for (const id of new Set([...watching].map((role) => role.server))) if (advance(id)) sendWatchers(id);
      if (watching.size) watch();
    }, TICK);
    timer.unref?.();
  };
  onMemberEnter((_, role) => {
    advance(role.server);
    sendCounts(role);
    sendBoss(role);
    sendRanks(role);
  });

  // The treasures depend on the guild's level.
  server.afterRequest(GuildLevUpCMD, (role) => {
    const guild = guildOf(server, role);
    if (guild) for (const member of realMembers(server, guild)) sendBoss(member);
  });

  // Requests of players

  const refusal = (role: Role): number => {
    if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.LEVEL;
    advance(role.server);
    const hunt = huntOf(role.server);
    const guild = guildOf(server, role);
    if (!guild || !hunt || hunt.isOver) return Refusal.CLOSED;
    // The guild may have been founded during the event.
    hunt.bosses[guild.id] ??= newGuildBoss(role, guild.id, membersOf(server, role, guild), hunt);
    return 0;
  };
  answer(GbossEnterCMD, (role, { $_isEnter }) => {
    watching.delete(role);
    if (!$_isEnter) return;
    const $_result = refusal(role);
    if ($_result) return { $_result };
    watching.add(role);
    sendCounts(role);
    sendBoss(role);
    sendRanks(role);
    watch();
    return { $_result };
  });
  answer(GbossShowRoleInfosCMD, (role) => {
    const guild = guildOf(server, role);
    const others = guild ? membersOf(server, role, guild).filter(({ id }) => id !== role.id) : [];
    return {
      $_roles: others
        .slice(0, SHOWN_MEMBERS)
        .map((one) => new GbossRankInfo({ ...looksOf(one), $_dressBase: one.costume })),
    };
  });

  answer(GbossAtkBossCMD, (role) => {
    const why = refusal(role);
    const own = ownOf(role);
    const boss = bossOf(role);
    const tooMany = own.attacks >= ATTACKS && Refusal.ATTEMPTS;
    const $_result = why || tooMany || (own.rest > server.seconds ? Refusal.TOO_SOON : 0);
    const counts = () => ({ $_bossAtkCnt: own.attacks, $_atkBossTs: own.rest });
    if ($_result || !boss) return { $_result: $_result || Refusal.CLOSED, ...counts() };
    own.attacks++;
    own.rest = server.seconds + REST;
    const before = pointsOf(boss, role.id);
    const won = () => pointsOf(boss, role.id) - before;
    fightBoss(server, role, BOSS, { boss, gains: SPOILS, extras: () => [[VivoExtra.$_BONUS, won()]] });
    countDeed(server, role, 'worldBoss');
    const self = player(server, role, role.id);
    if (self) report(role.server, reviveBoss(boss) ? risen : struck, [self], won());
    sendBoss(role);
    sendRanks(role);
    sendWatchers(role.server);
    return { $_result, ...counts() };
  });

  // Attacks on players

  /** Players whom the role can attack. */
  const foesOf = (role: Role) =>
    standingsOf(role).ranks.filter(({ score, guildId }) => score >= MIN_SCORE && guildId !== role.values.$_guildId);
  /** List of opponents: the players ranked just above the role, followed by those below him if there is room. */
  const targetsOf = (role: Role) => {
    const { ranks } = standingsOf(role);
    const place = ranks.find(({ id }) => id === role.id)?.place ?? ranks.length + 1;
    const others = foesOf(role);
    const ahead = others.filter((one) => one.place < place).slice(-MAX_TARGETS);
    return [...ahead, ...others.filter((one) => one.place > place)].slice(0, MAX_TARGETS);
  };
  answer(GbossGrabListCMD, (role) => ({
    $_roles: (huntOf(role.server)?.isOver ? [] : targetsOf(role)).map((one) => {
      const $_heroCombats = shortLineup(server, one).map(({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero);
      const { $_masterBase, $_titleId, ...looks } = looksOf(one);
      return new GbossRankInfo({
        ...looks,
        ...placeOf(one),
        $_fight: one.power,
        $_heroCombats: $_heroCombats as GbossRankInfo['$_heroCombats'],
      });
    }),
  }));
  answer(GbossAtkRoleCMD, (role, { $_tarRid }) => {
    const why = refusal(role);
    const own = ownOf(role);
    // The ranking may have changed since the player received the list.
    const foe = foesOf(role).find(({ id }) => id === $_tarRid);
    const tooMany = own.grabs >= GRABS && Refusal.ATTEMPTS;
    const tooSoon = own.restGrab > server.seconds && Refusal.TOO_SOON;
    const $_result = why || tooMany || tooSoon || (foe ? 0 : Refusal.WRONG);
    if (!$_result && foe) {
      own.grabs++;
      own.restGrab = server.seconds + REST_GRAB;
      startFight(server, role, { kind: PLAYER, foe, about: { hunt: own.hunt } });
    }
    return { $_result, $_roleAtkCnt: own.grabs, $_atkRoleTs: own.restGrab };
  });
  onFightEnd(PLAYER, (_, role, { isWin, foe, about }) => {
    const hunt = huntOf(role.server);
    const mine = bossOf(role);
    const theirs = foe && hunt?.bosses[foe.guildId];
    const self = player(server, role, role.id);
    if (!isWin || !self || !mine || !theirs || hunt.from !== about.hunt || hunt.isOver) return {};
    const points = Math.ceil(SHARE * pointsOf(theirs, foe.id));
    theirs.taken[foe.id] = (theirs.taken[foe.id] ?? 0) - points;
    mine.taken[role.id] = (mine.taken[role.id] ?? 0) + points;
    ownOf(role).taken += points;
    report(role.server, robbed, [self, foe], points);
    for (const one of rolesOf(role.server)) {
      if (one !== role && one.id !== foe.id) continue;
      push(GbossGrabTotalScoreCMD, { $_score: ownOf(one).taken }, one);
      sendRanks(one);
    }
    sendWatchers(role.server);
    return { extras: [[2, points]] };
  });

  answer(GbossNoticeRecListCMD, (role) => {
    const all = huntOf(role.server)?.news ?? [];
    const own = all.filter(({ players }) => players.includes(role.id));
    const others = all.filter((one) => !own.includes(one) && one.guilds.includes(role.values.$_guildId));
    return { $_own: own.map(line), $_guild: others.map(line) };
  });
};

/** Present boss of a player's guild, for tests. */
export const guildBossOf = ({ world }: GameServer, role: Role): GuildBoss | undefined =>
  world.guildHunts?.[role.server]?.bosses[role.values.$_guildId];
