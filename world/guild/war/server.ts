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
import { averageProgress, bossHp, opensAt } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { guilds as simulatedGuilds, simulatedPlayerNumber } from '../../content/simulatedPlayers';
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
import { rankingOf, type War, WarSimulation } from './simulation';
import {
  BOSS_HP,
  BOXES,
  boxContents,
  CHALLENGES,
  chapters,
  damageReward,
  MARK_PAUSE_SECONDS,
  PAUSE_SECONDS,
  priceOf,
  purchasesAt,
  rankReward,
} from './tables';

/** A box that a member has opened. */
interface Box {
  index: number;
  /** Name of the member. */
  name: string;
  item: number;
  count: number;
}
declare module '../../server/World' {
  interface World {
    /** The latest war. */
    guildWar?: War & {
      isOver: boolean;
      /** Opened boxes of each guild. `had` contains the ids of simulated members who have opened one. */
      boxes: Record<number, { opened: Box[]; had: number[] }>;
    };
    /**
     * End of the last finished war, and the ids of the guilds that collect taxes from its chapters. Chapters are places
     * on the map of the war.
     */
    guildTaxes?: { since: number; holders: number[] };
  }
  interface Role {
    guildWar: {
      /** Start of the war to which these values belong. */
      war: number;
      /** Guild for which the player fights in this war; 0 if he has not fought yet. */
      guild: number;
      challenges: number;
      /** Time of the last challenge. */
      time: number;
      /** Number of additional challenges that the player has bought. */
      bought: number;
      /** True if the player has opened a box. */
      hasBox: boolean;
      /** Number of tax payments that the player has collected since the last finished war. */
      taxes: number;
      /** End of that war. */
      since: number;
    };
  }
}

/** Kind of the boss fights, as registered in `src/guild/war/battle.ts`. */
const FIGHT_KIND = 4;
/** Unlock rule of the war. */
const UNLOCK_RULE = 84;
/** Maximum length of a ranking. */
const MAX_RANKS = 100;
/** Seconds after which a simulated master calls on the members to attack another chapter. */
const MARK_INTERVAL = 7200;
/** Seconds after which the capture of a chapter is no longer announced. */
const MAX_NEWS_AGE = 120;
const { $_RANK_TYPE_GUILD, $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;

const news = (n: number, text: string) => defineNotice({ id: 2950 + n, at: NoticeAt.BAR, text });
const won = news(1, '我们攻占了{0}！');
const lost = news(2, '{0}失守，被{1}夺走了！');
const marked = news(3, '会长号召大家集火{0}！');
const over = news(4, '公会战已结束，本公会获得第{0}名，快去打开战利品宝箱！');

const nameOf = (chapter: number) => chapters.rows[chapter - 1].$_name;
const newProgress = () => ({ war: 0, guild: 0, challenges: 0, time: 0, bought: 0, hasBox: false, taxes: 0, since: 0 });
let simulatedNames: Map<number, string> | undefined;
/** Names of the simulated guilds of all servers, by id. */
const simulatedGuildNames = () => {
  simulatedNames ??= new Map(
    servers.flatMap(({ serverID }) => simulatedGuilds(serverID, 1)).map(({ id, name }): [number, string] => [id, name]),
  );
  return simulatedNames;
};

registerGuildHours(DailyActivityId.$_GUILD_BATTLE, 'guildWar');

const simulations = new WeakMap<War, WarSimulation>();
const simulationOf = (war: War): WarSimulation => {
  const simulation = simulations.get(war) ?? new WarSimulation(war);
  simulations.set(war, simulation);
  return simulation;
};

export const guildWarServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, eachDay, world } = server;
  rolePart('guildWar', newProgress);
  /**
   * Text that changes when a war begins, when a war ends, and when the time for opening boxes ends. After each change,
   * the members receive the new state.
   */
  let phase = '';

  const guildName = (id: number) => world.guilds?.[id]?.name ?? simulatedGuildNames().get(id) ?? '';
  const serverOf = (guild: number) => Math.floor(guild / 1e7);
  /**
   * Returns the damage in HP that an average player does in one fight. The damage depends on the role's server day,
   * because players become stronger over time.
   */
  const averageDamage = (role: Role) => bossHp(averageProgress(server.openDayOf(role)).level, FIGHT_SECONDS);

  // Course of the war

  /** Start and end of the present war or, if none is running, of the last one. */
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
    const simulation = simulationOf(war);
    const taken = simulation.advance(now);
    for (const { chapter, at, by, from: before } of taken) {
      if (at < now - MAX_NEWS_AGE) continue;
      notice(server, won, [nameOf(chapter)], { ofGuild: by });
      if (before) notice(server, lost, [nameOf(chapter), guildName(by)], { ofGuild: before });
    }
    if (now >= until) finish(war);
    if (taken.length) for (const role of members()) sendChapters(role, simulation);
    return { war, simulation };
  };
  advanceFunctions.set(server, advance);
  /**
   * Ends a war: mails rewards to the members who have fought, and begins the taxes for the guilds that hold the
   * chapters.
   */
  const finish = (war: NonNullable<typeof world.guildWar>) => {
    if (war.isOver) return;
    war.isOver = true;
    const simulation = simulationOf(war);
    simulation.advance(war.until);
    for (const role of world.roles) mailTaxes(role, war.until);
    world.guildTaxes = { since: war.until, holders: [...simulation.holders] };
    for (const { id, rank } of rankingOf(simulation.guilds, (score) => score[ALL])) {
      const fighters = new Set(war.strikes.flatMap(({ who, guild }) => (guild === id ? who : [])));
      for (const who of fighters) {
        const text = `你的公会在公会战中获得第${rank}名，这是每位参战成员的奖励。当天22:00前还可以在公会战地图打开战利品宝箱。`;
        sendMail(server, who, { title: '公会战', text, gains: rankReward(rank) });
        const role = playing(server).find(({ id: roleId }) => roleId === who);
        if (role) notice(server, over, [rank], role);
      }
    }
  };

  // Messages to players

  const members = () => playing(server).filter(({ values }) => values.$_guildId);
  /** Returns the player's progress in today's war. Resets the progress of earlier wars, except the taxes. */
  const progressOf = (role: Role) => {
    const { from } = lastOpening();
    const war = server.dayOf(from) === server.dayOf() ? from : 0;
    const { taxes, since } = role.guildWar;
    if (role.guildWar.war !== war) role.guildWar = { ...newProgress(), war, taxes, since };
    return role.guildWar;
  };
  /** True if the player has already fought for another guild in today's war. */
  const foughtForOthers = (role: Role) => {
    const { guild } = progressOf(role);
    return !!guild && guild !== role.values.$_guildId;
  };
  /** Number of the player's challenges for his present guild. Only a player who has fought for it can open a box. */
  const ownChallenges = (role: Role) => (foughtForOthers(role) ? 0 : progressOf(role).challenges);
  const sendProgress = (role: Role) => {
    const { time, bought, hasBox } = progressOf(role);
    const $_isServerCanEnter = !foughtForOthers(role);
    const values = { $_enterTime: time, $_enterCount: ownChallenges(role), $_buyCount: bought, $_isGetAward: hasBox };
    push(GuildBattleSelfInfoCMD, { ...values, $_isServerCanEnter }, role);
  };
  const holdersOf = (simulation: WarSimulation) => ({
    $_list: simulation.holders.flatMap((guild, i) =>
      guild
        ? new GuildBattleAllInfoData({ $_index: i + 1, $_serverId: serverOf(guild), $_nickName: guildName(guild) })
        : [],
    ),
  });
  const sendChapters = (role: Role, simulation: WarSimulation) => {
    push(GuildBattleAllCMD, holdersOf(simulation), role);
    push(GuildBattleOccupyCMD, { $_list: simulation.threatened }, role);
  };
  const sendThreats = ({ threatened: $_list }: WarSimulation) => {
    for (const role of members()) push(GuildBattleOccupyCMD, { $_list }, role);
  };
  /** Sends the result of the player's guild or of the player himself in a ranking. */
  const sendResult = (role: Role, simulation: WarSimulation, chapter: number, isGuild: boolean) => {
    const { $_guildId: guild } = role.values;
    const entry = isGuild
      ? rankingOf(simulation.guilds, (score) => score[chapter]).find(({ id }) => id === guild)
      : rankingOf(simulation.members, ({ score }) => score[chapter]).find(({ id }) => id === role.id);
    const rank = entry?.rank ?? 0;
    const $_hurt = Math.round((entry?.force ?? 0) * averageDamage(role));
    const values = { $_rank: rank > MAX_RANKS ? 0 : rank, $_hurt };
    const counts = {
      $_battleMember: simulation.fighterCount(guild, chapter),
      $_occupyCount: simulation.heldCount(guild),
    };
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
  /**
   * Returns the taxes that a player can collect at the time `at`. `row` is the chapter that pays them, `ready` the
   * number of payments that have become due since the war, and `count` how many of them he has not collected yet.
   */
  const dueTaxes = (role: Role, at = server.seconds) => {
    const { $_taxId, $_taxTime, $_taxGetCount } = taxOf(role);
    const row = chapters.rows[$_taxId - 1];
    const ready = row ? Math.min(row.$_taxMax, Math.floor((at - $_taxTime) / row.$_taxSpace)) : 0;
    return { row, ready, count: Math.max(0, ready - $_taxGetCount) };
  };
  /** Mails a player his uncollected taxes. Called when a war ends, just before new taxes replace them. */
  const mailTaxes = (role: Role, at: number) => {
    const { row, ready, count } = dueTaxes(role, at);
    if (!count) return;
    role.guildWar.taxes = ready;
    const rewards = Array.from({ length: count }, (_, id) => ({ id, gains: row.$_taxGain, isReached: true }));
    mailUnclaimedNow(server, role, '上一轮公会税收', [{ claimed: [], rewards }]);
  };
  const sendWar = (role: Role, { war, simulation }: ReturnType<typeof advance>) => {
    sendProgress(role);
    sendChapters(role, simulation);
    const mark = war.calls.findLast(({ guild }) => guild === role.values.$_guildId);
    push(GuildBattleFocusMemberCMD, { $_index: mark?.chapter ?? 0, $_focusTime: mark?.at ?? 0 }, role);
    push(GuildTaxCMD, taxOf(role), role);
  };
  onMemberEnter(server, (role) => sendWar(role, advance()));
  eachDay((role) => {
    if (role.values.$_guildId) sendProgress(role);
  });
  eachMinute((_serverId, minute, isPast) => {
    // Wars begin and end on the hour. So when the server catches up, update the war at each full hour. Otherwise, the
    // mails about its end would have a wrong date.
    if (isPast && minute % 60 === 0) advance();
    if (isPast || !members().length) return;
    const state = advance();
    const newPhase = [
      lastOpening().from,
      openingHours(server, 'guildWar').isOpen,
      openingHours(server, 'guildWarBoxes').isOpen,
    ].join();
    const hasChanged = !!phase && phase !== newPhase;
    phase = newPhase;
    if (!hasChanged && !state.war.isOver) sendThreats(state.simulation);
    for (const role of members()) {
      const guild = guildOf(server, role);
      // Lets simulated members open their boxes.
      if (openingHours(server, 'guildWarBoxes').isOpen) boxesOf(role);
      if (hasChanged) {
        sendIconState(server, role, DailyActivityId.$_GUILD_BATTLE);
        // Do not send results of rankings. These messages do not name the chapter, so the client could show them in the
        // ranking of another chapter.
        sendWar(role, state);
      }
      const last = state.war.calls.findLast((mark) => mark.guild === guild?.id)?.at ?? 0;
      const hasSimulatedMaster = guild && simulatedPlayerNumber(masterOf(guild)) >= 0;
      if (hasSimulatedMaster && !state.war.isOver && server.seconds >= last + MARK_INTERVAL) {
        markChapter(role.values.$_guildId, state.simulation.chapterOf(guild.id, server.seconds));
      }
    }
  });

  // Challenges

  /** Returns 0 if the player can take part in the war now, or the reason for a refusal. */
  const refusal = (role: Role): number => {
    if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return Refusal.LEVEL;
    return openingHours(server, 'guildWar').isOpen ? 0 : Refusal.CLOSED;
  };
  answer(GuildBattleChallengeCMD, (role, { $_index }) => {
    const progress = progressOf(role);
    const { $_guildId: guild } = role.values;
    const reason =
      refusal(role) ||
      (foughtForOthers(role) && Refusal.IMPOSSIBLE) ||
      (progress.challenges >= CHALLENGES + progress.bought && Refusal.ATTEMPTS) ||
      (progress.time + PAUSE_SECONDS > server.seconds && Refusal.TOO_SOON) ||
      (BOSS_HP[$_index - 1] ? 0 : Refusal.WRONG);
    if (reason) return { $_result: reason };
    const { war, simulation } = advance();
    Object.assign(progress, { guild, time: server.seconds, challenges: progress.challenges + 1 });
    const left = simulation.hp[$_index - 1];
    const unit = averageDamage(role);
    const { $_monsterId: card } = chapters.rows[$_index - 1];
    const maxHp = Math.round(BOSS_HP[$_index - 1] * unit);
    const boss = { card, level: 0, hp: Math.ceil(left * unit), maxHp, born: 0, simulatedUntil: 0, damage: {} };
    const expectedDamage = 0.16 * role.values.f_fight * FIGHT_SECONDS;
    const gains = damageReward(expectedDamage);
    const damage = fightBoss(server, role, FIGHT_KIND, { boss, gains });
    const force = boss.hp ? damage / unit : left;
    war.strikes.push({ at: server.seconds, who: role.id, guild, chapter: $_index, force });
    sendThreats(advance().simulation);
    sendProgress(role);
    return { $_result: 0 };
  });
  answer(GuildBattleBuyCMD, (role) => {
    const progress = progressOf(role);
    const reason =
      refusal(role) ||
      (foughtForOthers(role) && Refusal.IMPOSSIBLE) ||
      (progress.bought >= purchasesAt(role.values.f_vipLevel) && Refusal.ATTEMPTS);
    if (reason) return { $_result: reason };
    if (!spend(server, role, priceOf(progress.bought + 1))) return { $_result: Refusal.DIAMONDS };
    progress.bought++;
    sendProgress(role);
    return { $_result: 0 };
  });

  const markChapter = (guild: number, chapter: number) => {
    const at = server.seconds;
    world.guildWar?.calls.push({ at, guild, chapter });
    notice(server, marked, [nameOf(chapter)], { ofGuild: guild });
    pushToGuild(server, { id: guild }, GuildBattleFocusMemberCMD, { $_index: chapter, $_focusTime: at });
  };
  answer(GuildBattleFocusCMD, (role, { $_index }) => {
    const guild = guildOf(server, role);
    const { war } = advance();
    const last = war.calls.findLast((mark) => mark.guild === guild?.id)?.at ?? 0;
    const reason =
      refusal(role) ||
      (guild && masterOf(guild) === role.id ? 0 : Refusal.NO_RIGHT) ||
      (last + MARK_PAUSE_SECONDS > server.seconds && Refusal.TOO_SOON) ||
      (BOSS_HP[$_index - 1] ? 0 : Refusal.WRONG);
    if (reason) return { $_result: reason, $_focusTime: last };
    markChapter(role.values.$_guildId, $_index);
    return { $_result: 0, $_focusTime: server.seconds };
  });

  // Rankings

  answer(GuildBattleAllCMD, () => holdersOf(advance().simulation));
  answer(GuildBattleGuildCMD, () => {
    const real = new Set(world.roles.flatMap(({ values }) => values.$_guildId || []));
    const ids = new Set([...advance().simulation.guilds.keys(), ...simulatedGuildNames().keys(), ...real]);
    const $_list = [...ids].map((id) => new GuildBaseInfo({ $_serverId: serverOf(id), $_guildName: guildName(id) }));
    return { $_list: $_list.sort((a, b) => a.$_serverId - b.$_serverId) };
  });
  answer(GuildBattleRankCMD, (role, { $_monsterIndex: chapter, $_type }) => {
    if (chapter < ALL || chapter > BOSS_HP.length) return undefined;
    const { simulation } = advance();
    const isGuild = $_type === $_RANK_TYPE_GUILD;
    const unit = averageDamage(role);
    const $_list = isGuild
      ? rankingOf(simulation.guilds, (score) => score[chapter])
          .slice(0, MAX_RANKS)
          .map(({ id, force, rank: $_rank }) => ({
            $_rank,
            $_serverId: serverOf(id),
            $_nickName: guildName(id),
            $_damage: Math.round(force * unit),
            $_member: simulation.fighterCount(id, chapter),
            $_occupyCount: simulation.heldCount(id),
          }))
      : rankingOf(simulation.members, ({ score }) => score[chapter])
          .slice(0, MAX_RANKS)
          .map(({ id, force, rank: $_rank }) => ({
            $_rank,
            $_serverId: serverOf(id),
            $_nickName: player(server, role, id)?.name ?? '',
            $_damage: Math.round(force * unit),
            $_member: 0,
            $_occupyCount: 0,
          }));
    sendResult(role, simulation, chapter, isGuild);
    return { $_monsterIndex: chapter, $_type, $_list: $_list.map((entry) => new GuildBattleRankData(entry)) };
  });

  // Boxes

  /** Opened boxes of the player's guild. Lets simulated members open theirs. */
  const boxesOf = (role: Role) => {
    const { war, simulation } = advance();
    const { $_guildId: guild } = role.values;
    war.boxes[guild] ??= { opened: [], had: [] };
    const boxes = war.boxes[guild];
    const { from, until, isOpen } = openingHours(server, 'guildWarBoxes');
    if (!isOpen || from !== war.from) return boxes;
    // Keep a box for each real member who can still open one.
    const waiting = realMembers(server, { id: guild }).filter((m) => ownChallenges(m) && !m.guildWar.hasBox);
    const simulated = [...simulation.members].flatMap(([id, member]) =>
      member.guild === guild && simulatedPlayerNumber(id) >= 0 && !boxes.had.includes(id)
        ? { id, at: war.until + (until - war.until) * pseudoRandom(war.from, id, 'box') }
        : [],
    );
    for (const { id, at } of simulated.sort((a, b) => a.at - b.at)) {
      if (at > server.seconds || boxes.opened.length + waiting.length >= BOXES) break;
      boxes.had.push(id);
      const closed = Array.from({ length: BOXES }, (_, i) => i).filter((i) => !boxes.opened.some((b) => b.index === i));
      open(role, closed[Math.floor(closed.length * pseudoRandom(id, war.from))], player(server, role, id)?.name ?? '');
      pushToGuild(server, { id: guild }, GuildBattleGetBoxCMD, toBoxData(boxes.opened[boxes.opened.length - 1]));
    }
    return boxes;
  };
  /** Opens a box of the player's guild and returns its content. `name` is the name of the member who opens it. */
  const open = (role: Role, index: number, name: string): string => {
    const { $_guildId: guild } = role.values;
    const { war, simulation } = advance();
    const rank = rankingOf(simulation.guilds, (score) => score[ALL]).find(({ id }) => id === guild)?.rank;
    const contents = boxContents(rank ?? Number.POSITIVE_INFINITY);
    const text = contents[Math.floor(contents.length * pseudoRandom(war.from, guild, index))];
    const [{ good, count }] = gainsOf(text);
    war.boxes[guild].opened.push({ index, name, item: good?.id ?? 0, count });
    return text;
  };
  const toBoxData = ({ index, name, item, count }: Box) =>
    new GuildBattleBoxData({ id: index, $_nickName: name, $_itemBase: item, $_itemCount: count });
  answer(GuildBattleAllBoxCMD, (role) => ({
    $_list: role.values.$_guildId ? boxesOf(role).opened.map(toBoxData) : [],
  }));
  answer(GuildBattleGetBoxCMD, (role, { $_index }) => {
    const progress = progressOf(role);
    const { war } = advance();
    const isOpen = openingHours(server, 'guildWarBoxes').isOpen && server.seconds >= war.until;
    const reason =
      (!role.values.$_guildId && Refusal.IMPOSSIBLE) ||
      (!isOpen && Refusal.CLOSED) ||
      (!ownChallenges(role) && Refusal.NOT_DONE) ||
      (progress.hasBox && Refusal.CLAIMED) ||
      ($_index < 0 || $_index >= BOXES ? Refusal.WRONG : 0);
    if (reason) {
      refuse(server, role, reason);
      return undefined;
    }
    const boxes = boxesOf(role);
    const opened = boxes.opened.find(({ index }) => index === $_index);
    if (opened) {
      refuse(server, role, Refusal.LATE);
      return toBoxData(opened);
    }
    progress.hasBox = true;
    const gains = open(role, $_index, role.name);
    rewardAndShow(server, role, gains);
    sendProgress(role);
    const box = toBoxData(boxes.opened[boxes.opened.length - 1]);
    for (const member of realMembers(server, { id: role.values.$_guildId })) {
      if (member !== role) push(GuildBattleGetBoxCMD, box, member);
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

/** The function `advance` of each server. */
const advanceFunctions = new WeakMap<GameServer, () => { war: War; simulation: WarSimulation }>();
/** Present war of a server, for tests and console commands. */
export const warOf = (server: GameServer): { war: War; simulation: WarSimulation } =>
  (advanceFunctions.get(server) as () => { war: War; simulation: WarSimulation })();
