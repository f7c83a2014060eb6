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
import { CombatExtra } from '../../../src/pvp/arena/ArenaCombatInfo';
import { openings } from '../../content/calendar';
import { averageProgress, bossHp, opensAt } from '../../content/curve';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { brightParamOf, defineNotice, NoticeAt, type NoticeValue, notice, playing } from '../../core/notices';
import { type Player, player, players } from '../../core/players';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import { type Boss, FIGHT_SECONDS, fightBoss, fightForSimulatedPlayers, newBoss } from '../../pve/worldboss/bosses';
import { onFightEnd, shortLineup, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildAt, guildList, guildOf, masterOf, membersOf, onMemberEnter, realMembers } from '../core/guilds';
import {
  ATTACK_REWARD,
  BOSS_ATTACKS,
  CARD,
  guildPrizes,
  MIN_SCORE,
  PLAYER_ATTACKS,
  prizeAt,
  rolePrizes,
} from './tables';
import { treasureReceivers, treasuresOf } from './treasures';

/** Boss of a guild. When he is defeated, he rises again at once with full HP. */
interface GuildBoss extends Boss {
  /** Ids of the simulated members. The server attacks for them. */
  fighters: number[];
  /** By member id: score taken from other players, minus score lost to them. */
  taken: Record<number, number>;
  /** By id of a simulated member: number of his attacks. */
  attacks?: Record<number, number>;
}
interface News {
  /** Id of the text. */
  id: number;
  /** Values that are inserted into the text. */
  told: NoticeValue[];
  /** In server seconds. */
  time: number;
  /** Ids of the players whom the news is about. */
  players: number[];
  /** Ids of their guilds. */
  guilds: number[];
}
/** One guild boss event on a server. `from` and `until` are its start and end in server seconds. */
interface Hunt {
  from: number;
  until: number;
  /** Boss of each guild, by guild id. */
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
      /** Number of attacks on the boss. */
      attacks: number;
      /** Number of attacks on other players. */
      grabs: number;
      /** Server time in seconds from which the player can attack the boss again. */
      rest: number;
      /** Server time in seconds from which the player can attack another player again. */
      restGrab: number;
      /** Score taken from other players. */
      taken: number;
    };
  }
}

/** Kinds of fights, as registered in `src/guild/boss/battle.ts`. */
const FightKind = { BOSS: 1, PLAYER: 2 } as const;
/** Unlock rule of the guild boss. */
const UNLOCK_RULE = 12;
/** Seconds that a player has to wait after an attack on the boss. */
const BOSS_COOLDOWN = 90;
/** Seconds that a player has to wait after an attack on another player. */
const PLAYER_COOLDOWN = 60;
/** Average number of attacks per simulated member and hour. The HP of the boss are based on it. */
const ATTACKS_PER_HOUR = 6;
/** Score for an average attack on the boss. */
const AVERAGE_SCORE = 100;
/** Share of the opponent's score that the winner takes. */
const TAKEN_SHARE = 0.2;
/** Number of players in the ranking. */
const MAX_RANKS = 50;
/** Number of players in the short ranking below the boss. */
const TOP_PLAYERS = 3;
/** Number of players from whom a player can choose his opponent. */
const MAX_TARGETS = 10;
/** Number of other members whose costumes are sent, because they are shown around the boss. */
const SHOWN_MEMBERS = 12;
const MAX_NEWS = 100;
/** Interval in milliseconds at which the server updates the event while a player has the boss screen open. */
const UPDATE_INTERVAL = 2000;

const news = (n: number, text: string) => defineNotice({ id: 2840 + n, at: NoticeAt.GUILD, text });
const struck = news(1, '{0}重创了公会首领，获得{1}积分！');
const defeated = news(2, '{0}击倒了公会首领，但它又咆哮着站了起来！');
const robbed = news(3, '{0}击败{1}，夺走了{2}积分！');
const tooLate = defineNotice({
  id: 2844,
  at: NoticeAt.PASSING,
  text: '公会首领战已经结束，这场战斗不再夺取积分',
});

/** Values of a player at the start of an event. `hunt` is its start in server seconds. */
const initialValues = (hunt = 0) => ({ hunt, attacks: 0, grabs: 0, rest: 0, restGrab: 0, taken: 0 });
/** Returns the score of a member. */
const scoreOf = ({ damage, taken, level }: GuildBoss, id: number) =>
  Math.max(0, Math.round((AVERAGE_SCORE * (damage[id] ?? 0)) / bossHp(level, FIGHT_SECONDS)) + (taken[id] ?? 0));
const participantsOf = ({ damage }: GuildBoss) => Object.keys(damage).map(Number);

/** Rankings of the players and guilds that have a score, best first. */
interface Rankings {
  players: (Player & { score: number; rank: number })[];
  guilds: { id: number; score: number; rank: number }[];
}
/** Sorts players or guilds by score and adds their ranks. Removes those without a score. */
const withRanks = <T extends { id: number; score: number }>(entries: T[]): (T & { rank: number })[] =>
  entries
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score || a.id - b.id)
    .map((one, i) => ({ ...one, rank: i + 1 }));

registerGuildHours(DailyActivityId.$_GBOSS, 'guildBoss');

export const guildBossServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, world } = server;
  rolePart('guildBoss', initialValues);
  /** Players who have the boss screen open. */
  const watching = new Set<Role>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);
  const huntOf = (serverId: number): Hunt | undefined => world.guildHunts?.[serverId];
  const bossOf = (role: Role): GuildBoss | undefined => huntOf(role.server)?.bosses[role.values.$_guildId];
  /** Returns the player's values for the present event. Resets them when an event has begun or ended. */
  const valuesOf = (role: Role) => {
    const hunt = huntOf(role.server);
    const from = hunt && !hunt.isOver ? hunt.from : 0;
    if (role.guildBoss.hunt !== from) role.guildBoss = initialValues(from);
    return role.guildBoss;
  };

  // Rankings

  const rankingsOf = (viewer: Role): Rankings => {
    const self = player(server, viewer, viewer.id);
    const playersById = new Map([...(self ? [self] : []), ...players(server, viewer)].map((one) => [one.id, one]));
    const guilds = Object.entries(huntOf(viewer.server)?.bosses ?? {}).map(([guildId, boss]) => {
      const memberIds = new Set([...participantsOf(boss), ...Object.keys(boss.taken).map(Number)]);
      const members = [...memberIds].map((id) => ({ id, score: scoreOf(boss, id) }));
      return { id: Number(guildId), members, score: members.reduce((sum, { score }) => sum + score, 0) };
    });
    const ranked = guilds.flatMap(({ id: guildId, members }) =>
      members.flatMap(({ id, score }) => {
        const one = playersById.get(id);
        // A player who has left the guild is not ranked with the score that he had there.
        return one?.guildId === guildId ? { ...one, score } : [];
      }),
    );
    return { players: withRanks(ranked), guilds: withRanks(guilds) };
  };
  /** Returns the fields that describe a player in messages. */
  const playerFields = (one: Player) => ({
    $_rid: one.id,
    $_roleName: one.name,
    $_masterBase: one.card,
    $_masterStar: one.star,
    $_titleId: one.title,
  });
  /** Returns the fields that describe a player's place in the ranking in messages. */
  const rankFields = (one: Rankings['players'][number]) => ({
    $_guildId: one.guildId,
    $_guildName: one.guildName,
    $_score: one.score,
    $_rank: one.rank,
  });

  // Messages to players

  const sendCounts = (role: Role) => {
    const { attacks, rest, grabs, restGrab } = valuesOf(role);
    const counts = { $_bossAtkCnt: attacks, $_atkBossTs: rest, $_roleAtkCnt: grabs, $_atkRoleTs: restGrab };
    push(GbossRoleInfoCMD, counts, role);
  };
  /** Sends the boss of the player's guild and his treasures: items that the guild auctions after the event. */
  const sendBoss = (role: Role) => {
    const boss = bossOf(role);
    if (boss) push(GbossCombatInfoCMD, { $_bossId: boss.card, $_hpMax: boss.maxHp, hp: boss.hp }, role);
    const { level = 1 } = guildOf(server, role) ?? {};
    const $_treasures = treasuresOf(level);
    // The number of participants decides how many treasures the guild gets. Send 0 after the event, because the
    // treasures are in the auction then.
    const $_joinMemCnt = boss && !huntOf(role.server)?.isOver ? participantsOf(boss).length : 0;
    push(GbossBaozhangListCMD, { $_paimaiLv: level, $_treasures }, role);
    push(GbossPaimaiPreviewCMD, { $_joinMemCnt, $_baozangCount: $_treasures.length }, role);
  };
  const sendRanks = (role: Role, { players, guilds } = rankingsOf(role)) => {
    const self = players.find(({ id }) => id === role.id);
    const $_roles = players
      .slice(0, MAX_RANKS)
      .map((one) => new GbossRankInfo({ ...playerFields(one), ...rankFields(one) }));
    push(GbossRoleRankCMD, { $_roles, $_score: self?.score ?? 0, $_rank: self?.rank ?? 0 }, role);
    const best = players
      .slice(0, TOP_PLAYERS)
      .map(({ rank, name, score }) => ({ $_rank: rank, $_roleName: name, $_score: score }));
    push(GbossRank3ListCMD, { $_roles: best }, role);
    const ownGuild = guilds.find(({ id }) => id === role.values.$_guildId);
    const $_guilds = guilds.flatMap(({ id, score, rank }) => {
      const guild = guildAt(server, id, server.openDayOf(role));
      if (!guild) return [];
      const leader = player(server, role, masterOf(guild));
      const names = { $_guildName: guild.name, $_roleName: leader?.name ?? '' };
      return new GbossRankInfo({ ...names, $_guildId: id, $_score: score, $_rank: rank });
    });
    push(GbossGuildRankCMD, { $_guilds, $_score: ownGuild?.score ?? 0, $_rank: ownGuild?.rank ?? 0 }, role);
  };
  /** Sends the boss and the rankings to the players who have the boss screen open. */
  const sendToWatching = (serverId: number) => {
    const roles = [...watching].filter((role) => role.server === serverId);
    if (!roles.length) return;
    const rankings = rankingsOf(roles[0]);
    for (const role of roles) {
      sendBoss(role);
      sendRanks(role, rankings);
    }
  };
  const newsFields = ({ id, told, time }: News) => ({ id, $_params: told.map(brightParamOf), ts: time });
  /** Adds news about players. Their names are inserted into the text, followed by `values`. */
  const addNews = (serverId: number, notice: { id: number }, about: Player[], ...values: NoticeValue[]) => {
    const hunt = huntOf(serverId);
    if (!hunt) return;
    const told = [...about.map(({ id, name }) => ({ id, name })), ...values];
    const players = about.map(({ id }) => id);
    const guilds = about.map(({ guildId }) => guildId);
    const entry = { id: notice.id, told, time: server.seconds, players, guilds };
    hunt.news = [entry, ...hunt.news].slice(0, MAX_NEWS);
    for (const role of watching) {
      if (guilds.includes(role.values.$_guildId)) push(GbossNoticeListCMD, { $_notices: [newsFields(entry)] }, role);
    }
  };

  // The event

  const newGuildBoss = (viewer: Role, id: number, members: readonly Player[], { from, until }: Hunt): GuildBoss => {
    const real = realMembers(server, { id });
    // In the sample world, each role has its own server day. The highest one of the members decides how strong the boss
    // is.
    const day = Math.max(...(real.length ? real : [viewer]).map((role) => server.openDayOf(role)));
    const hours = (until - from) / 3600;
    const boss = newBoss(CARD, averageProgress(day).level, from, hours, members.length, ATTACKS_PER_HOUR);
    const fighters = members.flatMap((one) => (real.some((role) => role.id === one.id) ? [] : one.id));
    return { ...boss, fighters, taken: {} };
  };
  const begin = (viewer: Role, from: number, until: number): Hunt => {
    const hunt: Hunt = { from, until, bosses: {}, news: [], isOver: false };
    for (const { id, members } of guildList(server, viewer)) hunt.bosses[id] = newGuildBoss(viewer, id, members, hunt);
    return hunt;
  };
  /** Carries out the attacks of simulated members up to the time `until`. Returns true if there were any. */
  const runSimulatedAttacks = (serverId: number, hunt: Hunt, until: number): boolean => {
    // `player` needs a role as its argument. Any role of the server will do here.
    const [viewer] = rolesOf(serverId);
    let attackCount = 0;
    for (const [guild, boss] of Object.entries(hunt.bosses)) {
      const hasRealMembers = realMembers(server, { id: Number(guild) }).length > 0;
      boss.attacks ??= {};
      const { attacks, damage } = boss;
      while (boss.simulatedUntil < until) {
        // Simulated members have a limited number of attacks, too, and attack at most once per minute.
        const ready = boss.fighters.filter((id) => (attacks[id] ?? 0) < BOSS_ATTACKS);
        const damageBefore = { ...damage };
        attackCount += fightForSimulatedPlayers(boss, Math.min(until, boss.simulatedUntil + 60), ready);
        for (const id of ready) {
          if (damage[id] === damageBefore[id]) continue;
          attacks[id] = (attacks[id] ?? 0) + 1;
          const one = hasRealMembers && player(server, viewer, id);
          const score = scoreOf(boss, id) - scoreOf({ ...boss, damage: damageBefore }, id);
          if (one) addNews(serverId, boss.killer === id ? defeated : struck, [one], score);
        }
        reviveBoss(boss);
      }
    }
    return attackCount > 0;
  };
  /** Gives a defeated boss his full HP again. Returns false if he has not been defeated. */
  const reviveBoss = (boss: GuildBoss): boolean => {
    if (boss.hp) return false;
    Object.assign(boss, { hp: boss.maxHp, died: undefined, killer: undefined });
    return true;
  };
  /** Ends the event and mails the rewards to all real participants. */
  const finish = (serverId: number, hunt: Hunt) => {
    hunt.isOver = true;
    const [viewer] = rolesOf(serverId);
    const { players, guilds } = rankingsOf(viewer);
    for (const { id, rank, guildId } of players) {
      if (!rolesOf(serverId).some((role) => role.id === id)) continue;
      const prize = prizeAt(rolePrizes, rank);
      const text = `你在公会首领战的个人排名中获得第${rank}名，这是你的奖励。`;
      if (prize) sendMail(server, id, { title: '公会首领', text, gains: prize });
      const guildRank = guilds.find((guild) => guild.id === guildId)?.rank ?? 0;
      const guildPrize = prizeAt(guildPrizes, guildRank);
      const guildText = `你的公会在公会首领战中获得第${guildRank}名，这是每位参与者的奖励。`;
      if (guildPrize) sendMail(server, id, { title: '公会首领', text: guildText, gains: guildPrize });
    }
    for (const [id, boss] of Object.entries(hunt.bosses)) {
      const guild = guildAt(server, Number(id), server.openDayOf(viewer));
      if (guild)
        for (const receive of treasureReceivers) receive(server, guild, treasuresOf(guild.level), participantsOf(boss));
    }
  };
  /**
   * Sends the new state when the event begins or ends. At the end, this includes the final ranking, on which the
   * rewards depend.
   */
  const sendAll = (serverId: number) => {
    let rankings: Rankings | undefined;
    for (const role of playing(server)) {
      if (role.server !== serverId) continue;
      sendIconState(server, role, DailyActivityId.$_GBOSS);
      if (!role.values.$_guildId) continue;
      rankings ??= rankingsOf(role);
      sendCounts(role);
      sendBoss(role);
      sendRanks(role, rankings);
      // After the end, no player can be attacked.
      if (huntOf(serverId)?.isOver) push(GbossGrabListCMD, { $_roles: [] }, role);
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
    // `hour` is the time of day at which an event begins, `length` its duration in hours.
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
    if (advance(serverId)) sendToWatching(serverId);
  });
  /**
   * Updates the event every two seconds while players have the boss screen open, so that they see all changes quickly.
   */
  const updateRegularly = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const online = playing(server);
      for (const role of watching) if (!online.includes(role)) watching.delete(role);
      for (const id of new Set([...watching].map((role) => role.server))) if (advance(id)) sendToWatching(id);
      if (watching.size) updateRegularly();
    }, UPDATE_INTERVAL);
    timer.unref?.();
  };
  onMemberEnter(server, (role) => {
    advance(role.server);
    sendCounts(role);
    sendBoss(role);
    sendRanks(role);
  });

  // The treasures depend on the guild's level, so send them again when it rises.
  server.afterRequest(GuildLevUpCMD, (role) => {
    const guild = guildOf(server, role);
    if (guild) for (const member of realMembers(server, guild)) sendBoss(member);
  });

  // Requests of players

  /** Returns the reason why a player cannot take part, or 0 if he can. */
  const refusalFor = (role: Role): number => {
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
    const $_result = refusalFor(role);
    if ($_result) return { $_result };
    watching.add(role);
    sendCounts(role);
    sendBoss(role);
    sendRanks(role);
    updateRegularly();
    return { $_result };
  });
  answer(GbossShowRoleInfosCMD, (role) => {
    const guild = guildOf(server, role);
    const others = guild ? membersOf(server, role, guild).filter(({ id }) => id !== role.id) : [];
    return {
      $_roles: others
        .slice(0, SHOWN_MEMBERS)
        .map((one) => new GbossRankInfo({ ...playerFields(one), $_dressBase: one.costume })),
    };
  });

  answer(GbossAtkBossCMD, (role) => {
    const refusal = refusalFor(role);
    const values = valuesOf(role);
    const boss = bossOf(role);
    const tooMany = values.attacks >= BOSS_ATTACKS && Refusal.ATTEMPTS;
    const $_result = refusal || tooMany || (values.rest > server.seconds ? Refusal.TOO_SOON : 0);
    const counts = () => ({ $_bossAtkCnt: values.attacks, $_atkBossTs: values.rest });
    if ($_result || !boss) return { $_result: $_result || Refusal.CLOSED, ...counts() };
    values.attacks++;
    values.rest = server.seconds + BOSS_COOLDOWN;
    const scoreBefore = scoreOf(boss, role.id);
    const gainedScore = () => scoreOf(boss, role.id) - scoreBefore;
    const extras = (): [number, number][] => [[VivoExtra.$_BONUS, gainedScore()]];
    fightBoss(server, role, FightKind.BOSS, { boss, gains: ATTACK_REWARD, extras });
    countDeed(server, role, 'worldBoss');
    const self = player(server, role, role.id);
    if (self) addNews(role.server, reviveBoss(boss) ? defeated : struck, [self], gainedScore());
    sendBoss(role);
    sendRanks(role);
    sendToWatching(role.server);
    return { $_result, ...counts() };
  });

  // Attacks on players

  /** Returns all players whom the role can attack. */
  const possibleTargets = (role: Role) =>
    rankingsOf(role).players.filter(({ score, guildId }) => score >= MIN_SCORE && guildId !== role.values.$_guildId);
  /** Returns the players ranked just above the role, followed by those just below him if there is room in the list. */
  const targetList = (role: Role) => {
    const { players } = rankingsOf(role);
    const rank = players.find(({ id }) => id === role.id)?.rank ?? players.length + 1;
    const targets = possibleTargets(role);
    const above = targets.filter((one) => one.rank < rank).slice(-MAX_TARGETS);
    return [...above, ...targets.filter((one) => one.rank > rank)].slice(0, MAX_TARGETS);
  };
  answer(GbossGrabListCMD, (role) => ({
    $_roles: (huntOf(role.server)?.isOver ? [] : targetList(role)).map((one) => {
      const $_heroCombats = shortLineup(server, one).map(({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero);
      const { $_masterBase, $_titleId, ...fields } = playerFields(one);
      return new GbossRankInfo({
        ...fields,
        ...rankFields(one),
        $_fight: one.power,
        $_heroCombats: $_heroCombats as GbossRankInfo['$_heroCombats'],
      });
    }),
  }));
  answer(GbossAtkRoleCMD, (role, { $_tarRid }) => {
    const refusal = refusalFor(role);
    const values = valuesOf(role);
    // Accept players who are not in the list, too, because the ranking may have changed since the list was sent.
    const foe = possibleTargets(role).find(({ id }) => id === $_tarRid);
    const tooMany = values.grabs >= PLAYER_ATTACKS && Refusal.ATTEMPTS;
    const tooSoon = values.restGrab > server.seconds && Refusal.TOO_SOON;
    const $_result = refusal || tooMany || tooSoon || (foe ? 0 : Refusal.WRONG);
    if (!$_result && foe) {
      values.grabs++;
      values.restGrab = server.seconds + PLAYER_COOLDOWN;
      startFight(server, role, { kind: FightKind.PLAYER, foe, about: { hunt: values.hunt } });
    }
    return { $_result, $_roleAtkCnt: values.grabs, $_atkRoleTs: values.restGrab };
  });
  onFightEnd(FightKind.PLAYER, (_, role, { isWin, foe, about }) => {
    const hunt = huntOf(role.server);
    const ownBoss = bossOf(role);
    const foeBoss = foe && hunt?.bosses[foe.guildId];
    const self = player(server, role, role.id);
    if (hunt?.from !== about.hunt || hunt?.isOver) {
      notice(server, tooLate, [], role);
      return {};
    }
    if (!isWin || !self || !ownBoss || !foeBoss) return {};
    const score = Math.ceil(TAKEN_SHARE * scoreOf(foeBoss, foe.id));
    foeBoss.taken[foe.id] = (foeBoss.taken[foe.id] ?? 0) - score;
    ownBoss.taken[role.id] = (ownBoss.taken[role.id] ?? 0) + score;
    valuesOf(role).taken += score;
    addNews(role.server, robbed, [self, foe], score);
    for (const one of rolesOf(role.server)) {
      if (one !== role && one.id !== foe.id) continue;
      push(GbossGrabTotalScoreCMD, { $_score: valuesOf(one).taken }, one);
      sendRanks(one);
    }
    sendToWatching(role.server);
    return { extras: [[CombatExtra.SCORE, score]] };
  });

  answer(GbossNoticeRecListCMD, (role) => {
    const all = huntOf(role.server)?.news ?? [];
    const own = all.filter(({ players }) => players.includes(role.id));
    const others = all.filter((one) => !own.includes(one) && one.guilds.includes(role.values.$_guildId));
    return { $_own: own.map(newsFields), $_guild: others.map(newsFields) };
  });
};

/** Returns the current boss of a player's guild. Only tests use it. */
export const guildBossOf = ({ world }: GameServer, role: Role): GuildBoss | undefined =>
  world.guildHunts?.[role.server]?.bosses[role.values.$_guildId];
