/*
 * Connects the guild war to the server: client requests, timed updates and an admin command. The
 * handlers hold little logic and pass the work to the neighbouring modules, most of them with the
 * state from `warOf`. The minute task compares the phase of the war with the one it saw last, and
 * tells the guild members who are playing when it has changed. The admin command writes strikes
 * and taxes straight into the stored data.
 */
import {
  GuildBattleAllBoxCMD,
  GuildBattleAllCMD,
  GuildBattleBuyCMD,
  GuildBattleChallengeCMD,
  GuildBattleFocusCMD,
  GuildBattleGetBoxCMD,
  GuildBattleGuildCMD,
  GuildBattleRankCMD,
  GuildTaxCMD,
} from '../../../src/guild/war/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours } from '../../content/calendar';
import { adminCommands } from '../../core/admin';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import { guildOf, onMemberEnter, sendGuildState } from '../core/guilds';
import { boxesOf, openBox, toBoxData } from './boxes';
import { buyChallenge, challenge } from './challenges';
import { holderList, sendThreats } from './chapters';
import { phaseOf, sendState, warOf } from './event';
import { guildList, playingMembers } from './guilds';
import { markChapter, markForSimulatedMaster } from './marks';
import { rankingFor } from './ranking';
import { BOSS_HP, chapterName } from './tables';
import { collectTaxes } from './taxes';
import { lastMarkOf, newProgress, sendProgress } from './wars';

registerGuildHours(DailyActivityId.$_GUILD_BATTLE, 'guildWar');

export const guildWarServer: Feature = (server) => {
  const { answer, rolePart, eachMinute, eachDay } = server;
  rolePart('guildWar', newProgress);

  // Course of the war

  onMemberEnter(server, (role) => sendState(server, role, warOf(server)));
  eachDay((role) => {
    if (role.values.$_guildId) sendProgress(server, role);
  });
  /** Value of `phaseOf` when `eachMinute` last ran. */
  let phase = '';
  eachMinute((_serverId, minute, isPast) => {
    // Wars begin and end on the hour. So when the server catches up, update the war at each full hour. Otherwise, the
    // mails about its end would have a wrong date.
    if (isPast && minute % 60 === 0) warOf(server);
    const members = playingMembers(server);
    // This return comes before `phase` is updated. A change that happens while nobody from a guild
    // is playing is therefore noticed in the first later minute when a member is there.
    if (isPast || !members.length) return;
    const state = warOf(server);
    const newPhase = phaseOf(server);
    // The empty phase of the first run doesn't count as a change, so a server start alone sends no
    // new state.
    const hasChanged = !!phase && phase !== newPhase;
    phase = newPhase;
    if (!hasChanged && !state.war.isOver) sendThreats(server, state.simulation);
    for (const role of members) {
      const guild = guildOf(server, role);
      // Lets simulated members open their boxes.
      if (openingHours(server, 'guildWarBoxes').isOpen) boxesOf(server, role);
      if (hasChanged) {
        sendIconState(server, role, DailyActivityId.$_GUILD_BATTLE);
        sendState(server, role, state);
      }
      if (guild) markForSimulatedMaster(server, guild, state);
    }
  });
  answer(GuildBattleAllCMD, () => ({ $_list: holderList(server, warOf(server).simulation) }));

  // Fights

  answer(GuildBattleChallengeCMD, (role, { $_index }) => ({ $_result: challenge(server, role, $_index) }));
  answer(GuildBattleBuyCMD, (role) => ({ $_result: buyChallenge(server, role) }));
  answer(GuildBattleFocusCMD, (role, { $_index }) => {
    const refusal = markChapter(server, role, $_index);
    // Read after `markChapter`, so a successful call returns the time of the new mark, and a
    // refused one that of the previous mark.
    return { $_result: refusal, $_focusTime: lastMarkOf(warOf(server).war, role.values.$_guildId).at };
  });

  // Participants and rankings

  answer(GuildBattleGuildCMD, () => ({ $_list: guildList(server, warOf(server).simulation) }));
  answer(GuildBattleRankCMD, (role, { $_monsterIndex, $_type }) => rankingFor(server, role, $_monsterIndex, $_type));

  // Boxes and taxes

  answer(GuildBattleAllBoxCMD, (role) => ({
    $_list: role.values.$_guildId ? boxesOf(server, role).opened.map(toBoxData) : [],
  }));
  answer(GuildBattleGetBoxCMD, (role, { $_index }) => openBox(server, role, $_index));
  answer(GuildTaxCMD, (role) => {
    // New taxes begin when a war has ended.
    warOf(server);
    return collectTaxes(server, role);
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
    // Each strike has the full HP of the boss. The first defeats the present boss, whoever leads;
    // the second defeats the new one alone, so the guild surely gets the chapter. With 30 of 90 HP
    // left, they do 30 and 90 damage. The simulation doesn't compare strikes with the end of the
    // war, hence the condition.
    if (server.seconds < war.until) war.strikes.push(strike, strike);
    const holders: number[] = [];
    holders[chapter - 1] = guild;
    // Replaces the holders of all chapters. With one payment per 3600 seconds, three are due at
    // once, and the changed `since` makes `taxState` reset the player's collected count.
    server.world.guildTaxes = { since: server.seconds - 3 * 3600, holders };
    sendGuildState(server, role);
    return chapterName(chapter);
  },
});
