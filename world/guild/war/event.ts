import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GuildBattleFocusMemberCMD, GuildTaxCMD } from '../../../src/guild/war/messages';
import { lastOpeningHours, openingHours } from '../../content/calendar';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendChapters } from './chapters';
import { guildName, playingMembers } from './guilds';
import { type War, WarSimulation } from './simulation';
import { chapterName, rankReward } from './tables';
import { mailTaxes, taxState } from './taxes';
import { type GuildWar, lastMarkOf, sendProgress } from './wars';

// The course of the war: it begins, guilds take chapters from each other, and its end brings rewards and taxes

/** Seconds after which the capture of a chapter is no longer announced. */
const MAX_NEWS_AGE = 120;

const news = (n: number, text: string) => defineNotice({ id: 2950 + n, at: NoticeAt.BAR, text });
const won = news(1, '我们攻占了{0}！');
const lost = news(2, '{0}失守，被{1}夺走了！');
const over = news(4, '公会战已结束，本公会获得第{0}名，快去打开战利品宝箱！');

const simulations = new WeakMap<War, WarSimulation>();
function simulationOf(war: War): WarSimulation {
  const simulation = simulations.get(war) ?? new WarSimulation(war);
  simulations.set(war, simulation);
  return simulation;
}

export interface WarState {
  war: GuildWar;
  simulation: WarSimulation;
}
/**
 * Returns the present war or, if none is running, the last one. Runs it up to now: begins and ends it on time, and tells
 * the guilds which chapters they have taken or lost.
 */
export function warOf(server: GameServer): WarState {
  const { world, seconds: now } = server;
  const { from, until } = lastOpeningHours(server, 'guildWar');
  let war = world.guildWar;
  if (war?.from !== from) {
    if (war) finish(server, war);
    const holders = world.guildTaxes?.holders ?? [];
    war = { from, until, holders, moved: { ...world.moved }, strikes: [], calls: [], isOver: false, boxes: {} };
    world.guildWar = war;
  }
  const simulation = simulationOf(war);
  const taken = simulation.advance(now);
  for (const { chapter, at, by, from: before } of taken) {
    if (at < now - MAX_NEWS_AGE) continue;
    notice(server, won, [chapterName(chapter)], { ofGuild: by });
    if (before) notice(server, lost, [chapterName(chapter), guildName(server, by)], { ofGuild: before });
  }
  if (now >= until) finish(server, war);
  if (taken.length) for (const role of playingMembers(server)) sendChapters(server, role, simulation);
  return { war, simulation };
}
/**
 * Ends a war: mails rewards to the members who have fought, and begins the taxes for the guilds that hold the chapters.
 */
function finish(server: GameServer, war: GuildWar): void {
  if (war.isOver) return;
  war.isOver = true;
  const simulation = simulationOf(war);
  simulation.advance(war.until);
  for (const role of server.world.roles) mailTaxes(server, role, war.until);
  server.world.guildTaxes = { since: war.until, holders: [...simulation.holders] };
  for (const { id, rank } of simulation.guildRanking()) {
    const fighters = new Set(war.strikes.flatMap(({ who, guild }) => (guild === id ? who : [])));
    for (const who of fighters) {
      const text = `你的公会在公会战中获得第${rank}名，这是每位参战成员的奖励。当天22:00前还可以在公会战地图打开战利品宝箱。`;
      sendMail(server, who, { title: '公会战', text, gains: rankReward(rank) });
      const role = server.realRole(who);
      if (role) notice(server, over, [rank], role);
    }
  }
}

/**
 * Returns a text that changes when a war begins, when a war ends, and when the time for opening boxes ends. After each
 * change, the members receive the new state.
 */
export const phaseOf = (server: GameServer): string =>
  [
    lastOpeningHours(server, 'guildWar').from,
    openingHours(server, 'guildWar').isOpen,
    openingHours(server, 'guildWarBoxes').isOpen,
  ].join();
/**
 * Sends a member the state of the war. This excludes the results of rankings: these messages do not name the chapter, so
 * the client could show them in the ranking of another chapter.
 */
export function sendState(server: GameServer, role: Role, { war, simulation }: WarState): void {
  sendProgress(server, role);
  sendChapters(server, role, simulation);
  const mark = lastMarkOf(war, role.values.$_guildId);
  server.push(GuildBattleFocusMemberCMD, { $_index: mark.chapter, $_focusTime: mark.at }, role);
  server.push(GuildTaxCMD, taxState(server, role), role);
}

/** Returns the reason why the player cannot take part in the war now, or 0 if he can. */
export function refusalFor(server: GameServer, role: Role): number {
  if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
  if (!isOpen(server, role, OpenCVO.$_GUILD_BATTLE)) return Refusal.NOT_OPEN;
  return openingHours(server, 'guildWar').isOpen ? 0 : Refusal.CLOSED;
}
