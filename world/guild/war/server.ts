import { GuildBattleConst } from '../../../src/guild/war/GuildBattleConst';
import {
  GuildBattleAllBoxCMD,
  GuildBattleAllCMD,
  GuildBattleBuyCMD,
  GuildBattleChallengeCMD,
  GuildBattleFocusCMD,
  GuildBattleFocusMemberCMD,
  GuildBattleGetBoxCMD,
  GuildBattleGuildCMD,
  GuildBattleOccupyCMD,
  GuildBattleRankCMD,
  GuildBattleSelfGuildInfoCMD,
  GuildBattleSelfHurtCMD,
  GuildBattleSelfInfoCMD,
  GuildTaxCMD,
} from '../../../src/guild/war/messages';
import {
  GuildBaseInfo,
  GuildBattleAllInfoData,
  GuildBattleBoxData,
  GuildBattleRankData,
  GuildBattleSelfGuildData,
} from '../../../src/guild/war/records';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours, openings } from '../../content/calendar';
import { bossHp, opensAt, usualProgress } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { simulatedPlayerNumber, guilds as usualGuilds } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { mailUnclaimedNow } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { player } from '../../core/players';
import { rewardAndShow, spend } from '../../core/values';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import { FIGHT_SECONDS, fightBoss } from '../../pve/worldboss/bosses';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf, masterOf, onMemberEnter, pushToGuild, realMembers, sendGuildState } from '../core/guilds';
import { Front, rankingOf, type War } from './front';
import {
  BOSS_HP,
  BOXES,
  CHALLENGES,
  chapters,
  contentsAt,
  FOCUS_REST,
  priceOf,
  prizeAt,
  purchasesAt,
  REST,
  spoilsOf,
} from './tables';

interface Box {
  index: number;
  name: string;
  item: number;
  count: number;
}
declare module '../../server/World' {
  interface World {
    /** The latest war. */
    guildWar?: War & {
      isOver: boolean;
      /** Opened boxes of each guild, and the ids of simulated members who have opened one. */
      boxes: Record<number, { opened: Box[]; had: number[] }>;
    };
    /** Result of the last finished war. The holders of the chapters collect taxes. */
    guildTaxes?: { since: number; holders: number[] };
  }
  interface Role {
    guildWar: {
      /** Start of the war to which these values belong, and the guild for which the player fights in it. */
      war: number;
      guild: number;
      challenges: number;
      /** Time of the last challenge. */
      time: number;
      bought: number;
      hasBox: boolean;
      /** Number of times that the player has collected taxes since the last war. */
      taxes: number;
      since: number;
    };
  }
}

/** Number of this kind of fight in the client. */
const KIND = 4;
/** Unlock rule of the war. */
const UNLOCK_RULE = 84;
const MAX_RANKS = 100;
/** Seconds between two marks of a simulated master. */
const CALL_INTERVAL = 7200;
/** Seconds after which a taken chapter is no longer announced. */
const MAX_NEWS_AGE = 120;
const { $_RANK_TYPE_GUILD, $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;

const news = (n: number, text: string) => defineNotice({ id: 2950 + n, at: NoticeAt.BAR, text });
const won = news(1, '我们攻占了{0}！');
const lost = news(2, '{0}失守，被{1}夺走了！');
const called = news(3, '会长号召大家集火{0}！');
const over = news(4, '公会战已结束，本公会获得第{0}名，快去打开战利品宝箱！');

const nameOf = (chapter: number) => chapters.rows[chapter - 1].$_name;
const first = () => ({ war: 0, guild: 0, challenges: 0, time: 0, bought: 0, hasBox: false, taxes: 0, since: 0 });
let knownNames: Map<number, string> | undefined;
/** Names of the guilds that exist from the start. */
const usualNames = () => {
  knownNames ??= new Map(
    servers.flatMap(({ serverID }) => usualGuilds(serverID, 1)).map(({ id, name }): [number, string] => [id, name]),
  );
  return knownNames;
};

registerGuildHours(DailyActivityId.$_GUILD_BATTLE, 'guildWar');

const fronts = new WeakMap<War, Front>();
const frontOf = (war: War): Front => {
  const front = fronts.get(war) ?? new Front(war);
  fronts.set(war, front);
  return front;
};

export const guildWarServer: Feature = (server) => {
  const { answer, push, pushOptional, rolePart, eachMinute, eachDay, world } = server;
  rolePart('guildWar', first);
  /** State of war and boxes at the last check, to notice a change. */
  let phase = '';

  const guildName = (id: number) => world.guilds?.[id]?.name ?? usualNames().get(id) ?? '';
  const serverOf = (guild: number) => Math.floor(guild / 1e7);
  /** HP that correspond to an average fight, for the day of the player's server. */
  const unitOf = (role: Role) => bossHp(usualProgress(server.openDayOf(role)).level, FIGHT_SECONDS);

  // Course of the war

  /** Start of the latest war. */
  const lastOpening = () => {
    const now = server.seconds;
    const [[days, hour, length]] = openings('guildWar');
    for (let day = server.dayOf(); ; day--) {
      const from = server.secondsAt(day, hour);
      if (from <= now && days.includes(((day + 3) % 7) + 1))
        return { from, until: server.secondsAt(day, hour + length) };
    }
  };
  /** Returns the present war, or the last one, simulated up to now. */
  const advance = () => {
    const { from, until } = lastOpening();
    const now = server.seconds;
    let war = world.guildWar;
    if (war && war.from !== from) finish(war);
    if (!war || war.from !== from) {
      const holders = world.guildTaxes?.holders ?? [];
      war = { from, until, holders, moved: { ...world.moved }, strikes: [], calls: [], isOver: false, boxes: {} };
      world.guildWar = war;
    }
    const front = frontOf(war);
    const taken = front.advance(now);
    for (const { chapter, at, by, from: before } of taken) {
      if (at < now - MAX_NEWS_AGE) continue;
      notice(server, won, [nameOf(chapter)], { ofGuild: by });
      if (before) notice(server, lost, [nameOf(chapter), guildName(by)], { ofGuild: before });
    }
    if (now >= until) finish(war);
    if (taken.length) for (const role of members()) sendChapters(role, front);
    return { war, front };
  };
  courses.set(server, advance);
  /** Ends a war: mails the prizes to those who have fought, and lets the new holders of the chapters collect taxes. */
  const finish = (war: NonNullable<typeof world.guildWar>) => {
    if (war.isOver) return;
    war.isOver = true;
    const front = frontOf(war);
    front.advance(war.until);
    for (const role of world.roles) mailTaxes(role, war.until);
    world.guildTaxes = { since: war.until, holders: [...front.holders] };
    for (const { id, place } of rankingOf(front.guilds, (score) => score[ALL])) {
      const fighters = new Set(war.strikes.flatMap(({ who, guild }) => (guild === id ? who : [])));
      for (const who of fighters) {
        const text = `你的公会在公会战中获得第${place}名，这是每位参战成员的奖励。当天22:00前还可以在公会战地图打开战利品宝箱。`;
        sendMail(server, who, { title: '公会战', text, gains: prizeAt(place) });
        const role = playing(server).find((one) => one.id === who);
        if (role) notice(server, over, [place], role);
      }
    }
  };

  // Messages to players

  const members = () => playing(server).filter(({ values }) => values.$_guildId);
  /** The player's values in today's war, reset if a new one has begun. */
  const ownOf = (role: Role) => {
    const { from } = lastOpening();
    const war = server.dayOf(from) === server.dayOf() ? from : 0;
    const { taxes, since } = role.guildWar;
    if (role.guildWar.war !== war) role.guildWar = { ...first(), war, taxes, since };
    return role.guildWar;
  };
  const sendOwn = (role: Role) => {
    const { challenges, time, bought, hasBox, guild } = ownOf(role);
    const $_isServerCanEnter = !guild || guild === role.values.$_guildId;
    const told = { $_enterTime: time, $_enterCount: challenges, $_buyCount: bought, $_isGetAward: hasBox };
    push(GuildBattleSelfInfoCMD, { ...told, $_isServerCanEnter }, role);
  };
  const holdersOf = (front: Front) => ({
    $_list: front.holders.flatMap((guild, i) =>
      guild
        ? new GuildBattleAllInfoData({ $_index: i + 1, $_serverId: serverOf(guild), $_nickName: guildName(guild) })
        : [],
    ),
  });
  const sendChapters = (role: Role, front: Front) => {
    pushOptional(GuildBattleAllCMD, holdersOf(front), role);
    push(GuildBattleOccupyCMD, { $_list: front.threatened }, role);
  };
  const sendThreats = ({ threatened: $_list }: Front) => {
    for (const role of members()) push(GuildBattleOccupyCMD, { $_list }, role);
  };
  const sendPlace = (role: Role, front: Front, chapter: number, isGuild: boolean) => {
    const { $_guildId: guild } = role.values;
    const own = isGuild
      ? rankingOf(front.guilds, (score) => score[chapter]).find(({ id }) => id === guild)
      : rankingOf(front.members, ({ score }) => score[chapter]).find(({ id }) => id === role.id);
    const place = own?.place ?? 0;
    const $_hurt = Math.round((own?.force ?? 0) * unitOf(role));
    const values = { $_rank: place > MAX_RANKS ? 0 : place, $_hurt };
    const counts = { $_battleMember: front.fought(guild, chapter), $_occupyCount: front.heldBy(guild) };
    if (isGuild) push(GuildBattleSelfGuildInfoCMD, new GuildBattleSelfGuildData({ ...values, ...counts }), role);
    else push(GuildBattleSelfHurtCMD, new GuildBattleSelfGuildData(values), role);
  };
  const taxOf = (role: Role) => {
    const { since = 0, holders = [] } = world.guildTaxes ?? {};
    if (role.guildWar.since !== since) Object.assign(role.guildWar, { since, taxes: 0 });
    const { $_guildId: guild } = role.values;
    // The most valuable chapter that the guild holds.
    const $_taxId = guild ? holders.lastIndexOf(guild) + 1 : 0;
    return { $_result: 0, $_taxId, $_taxGetCount: role.guildWar.taxes, $_taxTime: since };
  };
  /** How often a player can collect the tax of his guild's best chapter at a moment, with the row of that chapter. */
  const dueTaxes = (role: Role, at = server.seconds) => {
    const { $_taxId, $_taxTime, $_taxGetCount } = taxOf(role);
    const row = chapters.rows[$_taxId - 1];
    const ready = row ? Math.min(row.$_taxMax, Math.floor((at - $_taxTime) / row.$_taxSpace)) : 0;
    return { row, ready, count: Math.max(0, ready - $_taxGetCount) };
  };
  /** Mails the taxes that a player has not collected, because those of the next war replace them. */
  const mailTaxes = (role: Role, at: number) => {
    const { row, ready, count } = dueTaxes(role, at);
    if (!count) return;
    role.guildWar.taxes = ready;
    const rewards = Array.from({ length: count }, (_, id) => ({ id, gains: row.$_taxGain, isReached: true }));
    mailUnclaimedNow(server, role, '上一轮公会税收', [{ claimed: [], rewards }]);
  };
  const sendWar = (role: Role, { war, front }: ReturnType<typeof advance>) => {
    sendOwn(role);
    sendChapters(role, front);
    const call = war.calls.findLast(({ guild }) => guild === role.values.$_guildId);
    push(GuildBattleFocusMemberCMD, { $_index: call?.chapter ?? 0, $_focusTime: call?.at ?? 0 }, role);
    push(GuildTaxCMD, taxOf(role), role);
  };
  onMemberEnter((_, role) => {
    const state = advance();
    sendWar(role, state);
    sendPlace(role, state.front, ALL, true);
    sendPlace(role, state.front, ALL, false);
  });
  eachDay((role) => {
    if (role.values.$_guildId) sendOwn(role);
  });
  eachMinute((_serverId, minute, isPast) => {
    // Wars begin and end on the hour. Run these minutes even if nobody plays, so that the mails have the right date.
    if (isPast && minute % 60 === 0) advance();
    if (isPast || !members().length) return;
    const state = advance();
    const now = [
      lastOpening().from,
      openingHours(server, 'guildWar').isOpen,
      openingHours(server, 'guildWarBoxes').isOpen,
    ].join();
    const hasTurned = !!phase && phase !== now;
    phase = now;
    if (!hasTurned && !state.war.isOver) sendThreats(state.front);
    for (const role of members()) {
      const guild = guildOf(server, role);
      // Lets simulated members open their boxes.
      if (openingHours(server, 'guildWarBoxes').isOpen) boxesOf(role);
      if (hasTurned) {
        sendIconState(server, role, DailyActivityId.$_GUILD_BATTLE);
        // Do not send the rankings: the message does not name the chapter, and the player may have another one open.
        sendWar(role, state);
      }
      const last = state.war.calls.findLast((call) => call.guild === guild?.id)?.at ?? 0;
      const isPerson = guild && simulatedPlayerNumber(masterOf(guild)) >= 0;
      if (isPerson && !state.war.isOver && server.seconds >= last + CALL_INTERVAL) {
        call(role.values.$_guildId, state.front.chapterOf(guild.id, server.seconds));
      }
    }
  });

  // Challenges

  const refusal = (role: Role): number => {
    if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.LEVEL;
    return openingHours(server, 'guildWar').isOpen ? 0 : Refusal.CLOSED;
  };
  answer(GuildBattleChallengeCMD, (role, { $_index }) => {
    const own = ownOf(role);
    const { $_guildId: guild } = role.values;
    const why =
      refusal(role) ||
      (own.guild && own.guild !== guild && Refusal.IMPOSSIBLE) ||
      (own.challenges >= CHALLENGES + own.bought && Refusal.ATTEMPTS) ||
      (own.time + REST > server.seconds && Refusal.TOO_SOON) ||
      (BOSS_HP[$_index - 1] ? 0 : Refusal.WRONG);
    if (why) return { $_result: why };
    const { war, front } = advance();
    Object.assign(own, { guild, time: server.seconds, challenges: own.challenges + 1 });
    const left = front.hp[$_index - 1];
    const unit = unitOf(role);
    const { $_monsterId: card } = chapters.rows[$_index - 1];
    const most = Math.round(BOSS_HP[$_index - 1] * unit);
    const boss = { card, level: 0, hp: Math.ceil(left * unit), most, born: 0, seen: 0, damage: {} };
    const gains = spoilsOf(0.16 * role.values.f_fight * FIGHT_SECONDS);
    const done = fightBoss(server, role, KIND, { boss, gains });
    const force = boss.hp ? done / unit : left;
    war.strikes.push({ at: server.seconds, who: role.id, guild, chapter: $_index, force });
    sendThreats(advance().front);
    sendOwn(role);
    return { $_result: 0 };
  });
  answer(GuildBattleBuyCMD, (role) => {
    const own = ownOf(role);
    const why = refusal(role) || (own.bought >= purchasesAt(role.values.f_vipLevel) && Refusal.ATTEMPTS);
    if (why) return { $_result: why };
    if (!spend(server, role, priceOf(own.bought + 1))) return { $_result: Refusal.DIAMONDS };
    own.bought++;
    sendOwn(role);
    return { $_result: 0 };
  });

  const call = (guild: number, chapter: number) => {
    const at = server.seconds;
    world.guildWar?.calls.push({ at, guild, chapter });
    notice(server, called, [nameOf(chapter)], { ofGuild: guild });
    pushToGuild(server, { id: guild }, GuildBattleFocusMemberCMD, { $_index: chapter, $_focusTime: at });
  };
  answer(GuildBattleFocusCMD, (role, { $_index }) => {
    const guild = guildOf(server, role);
    const { war } = advance();
    const last = war.calls.findLast((one) => one.guild === guild?.id)?.at ?? 0;
    const why =
      refusal(role) ||
      (guild && masterOf(guild) === role.id ? 0 : Refusal.NO_RIGHT) ||
      (last + FOCUS_REST > server.seconds && Refusal.TOO_SOON) ||
      (BOSS_HP[$_index - 1] ? 0 : Refusal.WRONG);
    if (why) return { $_result: why, $_focusTime: last };
    call(role.values.$_guildId, $_index);
    return { $_result: 0, $_focusTime: server.seconds };
  });

  // Rankings

  answer(GuildBattleAllCMD, () => holdersOf(advance().front));
  answer(GuildBattleGuildCMD, () => {
    const real = new Set(world.roles.flatMap(({ values }) => values.$_guildId || []));
    const all = new Set([...advance().front.guilds.keys(), ...usualNames().keys(), ...real]);
    const $_list = [...all].map((id) => new GuildBaseInfo({ $_serverId: serverOf(id), $_guildName: guildName(id) }));
    return { $_list: $_list.sort((a, b) => a.$_serverId - b.$_serverId) };
  });
  answer(GuildBattleRankCMD, (role, { $_monsterIndex: chapter, $_type }) => {
    if (chapter < ALL || chapter > BOSS_HP.length) return undefined;
    const { front } = advance();
    const isGuild = $_type === $_RANK_TYPE_GUILD;
    const unit = unitOf(role);
    const $_list = isGuild
      ? rankingOf(front.guilds, (score) => score[chapter])
          .slice(0, MAX_RANKS)
          .map(({ id, force, place: $_rank }) => ({
            $_rank,
            $_serverId: serverOf(id),
            $_nickName: guildName(id),
            $_damage: Math.round(force * unit),
            $_member: front.fought(id, chapter),
            $_occupyCount: front.heldBy(id),
          }))
      : rankingOf(front.members, ({ score }) => score[chapter])
          .slice(0, MAX_RANKS)
          .map(({ id, force, place: $_rank }) => ({
            $_rank,
            $_serverId: serverOf(id),
            $_nickName: player(server, role, id)?.name ?? '',
            $_damage: Math.round(force * unit),
            $_member: 0,
            $_occupyCount: 0,
          }));
    sendPlace(role, front, chapter, isGuild);
    return { $_monsterIndex: chapter, $_type, $_list: $_list.map((one) => new GuildBattleRankData(one)) };
  });

  // Boxes

  const boxesOf = (role: Role) => {
    const { war, front } = advance();
    const { $_guildId: guild } = role.values;
    war.boxes[guild] ??= { opened: [], had: [] };
    const boxes = war.boxes[guild];
    const { from, until, isOpen } = openingHours(server, 'guildWarBoxes');
    if (!isOpen || from !== war.from) return boxes;
    // Keep a box for each real member who can still open one.
    const real = realMembers(server, { id: guild }).filter((one) => ownOf(one).challenges && !one.guildWar.hasBox);
    const comers = [...front.members].flatMap(([id, one]) =>
      one.guild === guild && simulatedPlayerNumber(id) >= 0 && !boxes.had.includes(id)
        ? { id, at: war.until + (until - war.until) * pseudoRandom(war.from, id, 'box') }
        : [],
    );
    for (const { id, at } of comers.sort((a, b) => a.at - b.at)) {
      if (at > server.seconds || boxes.opened.length + real.length >= BOXES) break;
      boxes.had.push(id);
      const free = Array.from({ length: BOXES }, (_, i) => i).filter((i) => !boxes.opened.some((b) => b.index === i));
      open(role, free[Math.floor(free.length * pseudoRandom(id, war.from))], player(server, role, id)?.name ?? '');
      pushToGuild(server, { id: guild }, GuildBattleGetBoxCMD, told(boxes.opened[boxes.opened.length - 1]));
    }
    return boxes;
  };
  /** Opens a box and returns its content. */
  const open = (role: Role, index: number, name: string): string => {
    const { $_guildId: guild } = role.values;
    const { war, front } = advance();
    const place = rankingOf(front.guilds, (score) => score[ALL]).find(({ id }) => id === guild)?.place;
    const contents = contentsAt(place ?? Number.POSITIVE_INFINITY);
    const text = contents[Math.floor(contents.length * pseudoRandom(war.from, guild, index))];
    const [{ good, count }] = gainsOf(text);
    war.boxes[guild].opened.push({ index, name, item: good?.id ?? 0, count });
    return text;
  };
  const told = ({ index, name, item, count }: Box) =>
    new GuildBattleBoxData({ id: index, $_nickName: name, $_itemBase: item, $_itemCount: count });
  answer(GuildBattleAllBoxCMD, (role) => ({
    $_list: role.values.$_guildId ? boxesOf(role).opened.map(told) : [],
  }));
  answer(GuildBattleGetBoxCMD, (role, { $_index }) => {
    const own = ownOf(role);
    const { war } = advance();
    const isOpen = openingHours(server, 'guildWarBoxes').isOpen && server.seconds >= war.until;
    const why =
      (!role.values.$_guildId && Refusal.IMPOSSIBLE) ||
      (!isOpen && Refusal.CLOSED) ||
      (!own.challenges && Refusal.NOT_DONE) ||
      (own.guild !== role.values.$_guildId && Refusal.IMPOSSIBLE) ||
      (own.hasBox && Refusal.CLAIMED) ||
      ($_index < 0 || $_index >= BOXES ? Refusal.WRONG : 0);
    if (why) {
      refuse(server, role, why);
      return undefined;
    }
    const boxes = boxesOf(role);
    const taken = boxes.opened.find(({ index }) => index === $_index);
    if (taken) {
      refuse(server, role, Refusal.LATE);
      return told(taken);
    }
    own.hasBox = true;
    const gains = open(role, $_index, role.name);
    rewardAndShow(server, role, gains);
    sendOwn(role);
    const box = told(boxes.opened[boxes.opened.length - 1]);
    for (const one of realMembers(server, { id: role.values.$_guildId })) {
      if (one !== role) push(GuildBattleGetBoxCMD, box, one);
    }
    return box;
  });

  // Taxes

  answer(GuildTaxCMD, (role) => {
    advance();
    const { row, ready, count } = dueTaxes(role);
    if (!count) return { ...taxOf(role), $_result: row ? Refusal.TOO_SOON : Refusal.IMPOSSIBLE };
    role.guildWar.taxes = ready;
    rewardAndShow(server, role, row.$_taxGain, count);
    return taxOf(role);
  });
};

adminCommands.push({
  type: '活动',
  cmd: 'war',
  desc: '公会占领营地，并有三小时税收 1 ~ 9',
  example: 'war 9',
  run(server, role, chapter) {
    const { $_guildId: guild } = role.values;
    const force = BOSS_HP[chapter - 1];
    if (!force || !guild) return '1 ~ 9';
    const { war } = warOf(server);
    const strike = { at: server.seconds, who: role.id, guild, chapter, force };
    if (server.seconds < war.until) war.strikes.push(strike, strike);
    const holders: number[] = [];
    holders[chapter - 1] = guild;
    server.world.guildTaxes = { since: server.seconds - 3 * 3600, holders };
    sendGuildState(server, role);
    return nameOf(chapter);
  },
});

const courses = new WeakMap<GameServer, () => { war: War; front: Front }>();
/** Present war of a server, for tests and console commands. */
export const warOf = (server: GameServer): { war: War; front: Front } =>
  (courses.get(server) as () => { war: War; front: Front })();
