/*
 * Connects the members' daily and weekly activities to the game server. Two calls at import add
 * fields to the data of members and guilds, and `programmeServer` then registers the handlers for
 * roles, days, minutes, deeds, messages and mails. Most message handlers call a function that
 * returns 0 or a refusal, and `||` turns the 0 into the answer for the client. A member's own
 * state is in `role.programme`, while the guild's common progress comes from `sharedProgressOf`.
 */
import {
  GuildDailySignCMD,
  GuildDonateCMD,
  GuildHuoyueGainCMD,
  GuildHuoyueRanksCMD,
  GuildHuoyueValCMD,
  GuildHuoyueWeekGainCMD,
  GuildHuoyueWeekInfoCMD,
  GuildHyTargetRewardCMD,
  GuildJsGainsCMD,
  GuildMvpRanksCMD,
  GuildRoleSkillCMD,
} from '../../../src/guild/core/programmeMessages';
import { mailUnclaimed, mailUnclaimedNow } from '../../core/claims';
import { onDeed, todaysStart } from '../../core/deeds';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addGuildFields, addMemberFields, answerMembers, followLeaving, guildOf, onMemberEnter } from '../core/guilds';
import { donate, openDonationBox, signIn } from './donations';
import { beginDay, beginFirstDay, emptyProgress } from './memberProgress';
import { actForSimulatedMembers, sharedProgressOf } from './sharedProgress';
import { raiseSkill } from './skills';
import { skills } from './tables';
import { countNewDeeds, openTargetBox, sendTargets, targetClaims } from './targets';
import { bestMembers, claimTask, openBox, ranking, sendTasksFor, taskInfos } from './tasks';
import { growRole } from './testers';
import { claimWeekReward, expiredWeekClaims, lastWeekClaims, weekInfos } from './weekRewards';

// Object keys are strings, so the skill ids are turned back into numbers: `{ 3: 5 }` becomes a map
// from 3 to 5. `isSigned` is sent as 0 or 1.
addMemberFields((role) => {
  const { programme } = role;
  return {
    $_donateType: programme.donation,
    $_jsGains: programme.donationBoxes,
    $_huoyueGains: programme.boxes,
    $_huoyueVal: programme.activity,
    $_dailySign: Number(programme.isSigned),
    $_roleSkills: new Map(Object.entries(programme.skills).map(([id, level]) => [Number(id), level])),
    $_tasks: taskInfos(role),
  };
});
// `given` is the same value that `openDonationBox` compares with the boxes, so the client and the
// claim go by one number.
addGuildFields((guild, server) => {
  const { given, total } = sharedProgressOf(server, guild);
  return { $_jsProgress: given, $_jsTotalPro: total };
});

export const programmeServer: Feature = (server) => {
  // The part has to exist before the next line, because `beginFirstDay` reads
  // `role.programme.week`. The week 0 from `emptyProgress` marks a role whose first day has not
  // begun.
  server.rolePart('programme', emptyProgress);
  server.eachRole((role) => beginFirstDay(server, role));
  onMemberEnter(server, (role, guild) => sendTargets(server, role, guild));
  server.eachDay((role) => {
    // `beginDay` resets the daily values in any case, but returns true only when the week has
    // changed. So the targets are sent here only at the start of a week.
    if (!beginDay(server, role)) return;
    // The guild is looked up inside the delayed call, so a role that has none by then gets
    // nothing.
    server.after(0, () => {
      const guild = guildOf(server, role);
      if (guild) sendTargets(server, role, guild);
    });
  });
  server.eachMinute((serverId, minute) => actForSimulatedMembers(server, serverId, minute));
  // New deeds are counted for roles without a guild too, but only members are sent their tasks.
  onDeed(server, (role, deed) => {
    countNewDeeds(server, role, deed);
    if (role.values.$_guildId) sendTasksFor(server, role, deed);
  });

  // Donations and skills

  answerMembers(server, GuildDailySignCMD, (role, guild) => signIn(server, role, guild) || {});
  // With type 2, a successful donation answers `{ $_donateType: 2 }`. Another one on the same day
  // returns `Refusal.CLAIMED` before anything is spent.
  answerMembers(server, GuildDonateCMD, (role, guild, { type }) => {
    return donate(server, role, guild, type) || { $_donateType: type };
  });
  answerMembers(server, GuildJsGainsCMD, (role, guild, { $_gainId }) => {
    return openDonationBox(server, role, guild, $_gainId) || { $_gained: $_gainId };
  });
  answerMembers(server, GuildRoleSkillCMD, (role, guild, { $_skillId: id }) => {
    // The right side is evaluated only after `raiseSkill` has returned 0, so the level is read
    // after the raise.
    return raiseSkill(server, role, guild, id) || { id, $_lev: role.programme.skills[id] };
  });

  // Tasks and activity points

  answerMembers(server, GuildHuoyueValCMD, (role, guild, { $_type, $_gainIdx }) => {
    return claimTask(server, role, guild, $_type, $_gainIdx) || { $_huoyueVal: role.programme.activity };
  });
  answerMembers(server, GuildHuoyueGainCMD, (role, _, { $_gainId }) => {
    return openBox(server, role, $_gainId) || { $_gained: $_gainId };
  });
  answerMembers(server, GuildHuoyueRanksCMD, (role, guild) => ({ $_ranks: ranking(server, role, guild) }));
  answerMembers(server, GuildMvpRanksCMD, (role, guild) => ({ $_mvpRankInfos: bestMembers(server, role, guild) }));

  // Weekly rewards and targets

  answerMembers(server, GuildHuoyueWeekInfoCMD, (role, guild) => weekInfos(server, role, guild));
  answerMembers(server, GuildHuoyueWeekGainCMD, (role, guild, { $_type }) => {
    // There is no `||` here: the result of `claimWeekReward` is the whole answer.
    return claimWeekReward(server, role, guild, $_type);
  });
  answerMembers(server, GuildHyTargetRewardCMD, (role, guild, { id }) => {
    return openTargetBox(server, role, guild, id) || { $_boxes: role.programme.targetBoxes };
  });
  /** Returns the guild of a role that was last in the game in an earlier week. Returns undefined for other roles. */
  const guildAfterWeek = (role: Role) => (role.programme.week === server.weekOf() ? undefined : guildOf(server, role));
  // This depends on the old week number still being in `role.programme`. `beginDay` overwrites it
  // and empties `targetBoxes`, after which `guildAfterWeek` returns undefined and nothing is
  // mailed.
  mailUnclaimed(server, '公会目标', (role) => {
    const guild = guildAfterWeek(role);
    return guild ? [targetClaims(server, role, guild)] : [];
  });
  mailUnclaimed(server, '公会每周奖励', (role) => {
    const guild = guildAfterWeek(role);
    return guild ? expiredWeekClaims(server, role, guild) : [];
  });
  // A player who has left his guild can no longer claim its rewards. So mail them before he leaves.
  followLeaving(server, (role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    // Covers both the boxes for the weekly targets and the rewards for last week's activity.
    const claims = [targetClaims(server, role, guild), lastWeekClaims(server, role, guild)];
    mailUnclaimedNow(server, role, '你在原公会的活动', claims);
  });

  // Test roles

  server.onGrowTo((role, level) => growRole(server, role, level));
  server.onCollect('improve', ({ ask, untilNothingChanges }) => {
    // Raise all skills in turn, one level at a time.
    const ids = new Set(skills.rows.map(({ id }) => id));
    // Each round asks once for every skill, so the levels rise side by side. The rounds end when
    // one of them changes nothing.
    untilNothingChanges(() => {
      for (const $_skillId of ids) ask(GuildRoleSkillCMD, { $_skillId });
    });
  });
  // Replaces only the deeds that today's tasks are measured from. Unlike `beginDay`, it keeps the
  // claimed tasks and opened boxes.
  server.onCollect('startToday', ({ role }) => {
    role.programme.since = todaysStart(role);
  });
};
