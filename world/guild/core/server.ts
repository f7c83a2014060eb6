/*
 * Connects the guild to the server: it registers what happens when players enter, at midnight,
 * each minute, and on requests from players, members and leaders. The rules themselves are mostly
 * in the functions called here. A handler that returns a number reports 0 or a refusal, while an
 * object is the content of the reply. Handlers of `answerMembers` also receive the member's guild,
 * and its optional last argument decides who may ask.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  GuildAddExpTipsCMD,
  GuildApplyFightLimitCMD,
  GuildApplyJoinCMD,
  GuildApplyListCMD,
  GuildAutoJoinCMD,
  GuildChangeJobCMD,
  GuildCreateCMD,
  GuildDealApplyCMD,
  GuildDepartCMD,
  GuildDescCMD,
  GuildJiesanCMD,
  GuildLevUpCMD,
  GuildListCMD,
  GuildMemListCMD,
  GuildNoticeListCMD,
  GuildSetAutoWelcomeCMD,
} from '../../../src/guild/core/messages';
import { LoginRoleSelectCMD } from '../../../src/login/messages';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { registerPlayerDetails } from '../../core/players';
import type { Feature } from '../../server/GameServer';
import {
  answerMembers,
  guildDetails,
  guildOf,
  guildsOn,
  isMaster,
  leads,
  newsOf,
  onMemberEnter,
  sendGuildState,
  sendMemberState,
} from './guilds';
import { apply, found, guildToJoin, judgeApplicants, simulateApplications, withdrawApplication } from './joining';
import { appoint, raiseLevel, setAutoJoin, setDescription, setPowerLimit } from './leaders';
import { dismiss, dissolve, leave } from './leaving';
import { applicantList, guildListFor, memberList, offerGuilds, sendApplicants } from './lists';
import { growRole } from './testers';

export const guildServer: Feature = (server) => {
  const { answer, push, rolePart } = server;
  // `known` is the value of `guild.gained` that the player was last told about, and `greets` is
  // his switch for automatic welcomes.
  rolePart('membership', () => ({ known: 0, greets: false }));
  registerPlayerDetails(server, (one, role) => guildDetails(server, one, role));

  // When players enter the game, and at midnight

  onMemberEnter(server, (role) => push(GuildSetAutoWelcomeCMD, { $_autoWelcome: role.membership.greets }, role));
  server.onEnter((role) => {
    const guild = guildOf(server, role);
    // This comes before the test for a guild, so players without one get their state as well.
    sendMemberState(server, role);
    if (!guild) return;
    sendGuildState(server, role);
    sendApplicants(server, guild, role.id);
    // The guild has gained experience while the player was away.
    if (guild.gained > role.membership.known) push(GuildAddExpTipsCMD, { $_isWaiting: true, $_exp: 0 }, role);
  });
  // Offer guilds after a login, but not after a reconnect.
  server.afterRequest(LoginRoleSelectCMD, (role, { $_curIsReConnect }) => {
    // `offerGuilds` itself skips players who are in a guild or have not unlocked the feature, so
    // no check is needed here.
    if (!$_curIsReConnect) offerGuilds(server, role);
  });
  server.eachDay((role) =>
    server.after(0, () => {
      sendMemberState(server, role, true);
      // `sendMemberState` makes the client set the guild's donation progress to 0. Other members may have donated today
      // before this player logged in, so send the actual progress.
      sendGuildState(server, role);
    }),
  );

  // Finding and joining a guild

  onUnlock(server, OpenCVO.$_GUILD, (role) => offerGuilds(server, role));
  answer(GuildListCMD, (role) => guildListFor(server, role));
  answer(GuildCreateCMD, (role, { $_name }) => found(server, role, $_name));
  // One command serves both directions: `$_isApply` decides between applying and withdrawing.
  answer(GuildApplyJoinCMD, (role, { $_guildId, $_isApply }) => {
    const guild = guildToJoin(server, role, $_guildId);
    if (!guild) return Refusal.IMPOSSIBLE;
    return $_isApply ? apply(server, role, guild) : withdrawApplication(server, role, guild);
  });
  server.eachMinute((serverId, minute) => {
    for (const guild of guildsOn(server, serverId)) simulateApplications(server, guild, minute);
  });

  // Requests of members

  answerMembers(server, GuildMemListCMD, (role, guild) => memberList(server, role, guild));
  answerMembers(server, GuildNoticeListCMD, (_, guild) => ({ $_notices: newsOf(guild) }));
  answerMembers(server, GuildApplyListCMD, (role, guild) => applicantList(server, role, guild));
  answerMembers(server, GuildSetAutoWelcomeCMD, (role, _, { $_isOn }) => {
    role.membership.greets = $_isOn;
    return { $_autoWelcome: $_isOn };
  });
  answerMembers(server, GuildAddExpTipsCMD, (role, guild) => {
    // With 1200 gained and 1000 known, the reply is 200. `known` then becomes 1200, so asking
    // again gives 0 until the guild gains more. If `known` is above `gained`, the player sees 0
    // and not a loss.
    const $_exp = Math.max(0, guild.gained - role.membership.known);
    role.membership.known = guild.gained;
    return { $_isWaiting: false, $_exp };
  });
  // Without an id, or with his own, the player leaves. Any other id means a dismissal, open to all
  // members at this point because `dismiss` checks the right itself.
  answerMembers(server, GuildDepartCMD, (role, guild, { rid }) =>
    rid && rid !== role.id ? dismiss(server, role, guild, rid) : leave(server, role, guild),
  );

  // Requests of leaders

  answerMembers(server, GuildAutoJoinCMD, (_, guild, { $_autoJoin }) => setAutoJoin(server, guild, $_autoJoin), leads);
  // Success is 0, which is falsy, so the reply becomes the object with the new limit. A refusal is
  // passed on as its number.
  answerMembers(
    server,
    GuildApplyFightLimitCMD,
    (role, guild, { $_limit }) => setPowerLimit(server, role, guild, $_limit) || { $_limit },
    leads,
  );
  answerMembers(server, GuildDescCMD, (_, guild, { $_desc }) => setDescription(server, guild, $_desc), leads);
  answerMembers(server, GuildLevUpCMD, (_, guild) => raiseLevel(server, guild), leads);
  answerMembers(
    server,
    GuildDealApplyCMD,
    (role, guild, { rid, $_isPass }) => (judgeApplicants(server, role, guild, rid, $_isPass) ? { rid } : undefined),
    leads,
  );
  // Being a leader is not enough here. `appoint` takes the asking player for the present master
  // and gives him the successor's old job, so if a deputy could ask, the guild would end up with
  // two masters.
  answerMembers(
    server,
    GuildChangeJobCMD,
    (role, guild, { rid, $_jobType }) => appoint(server, role, guild, rid, $_jobType),
    isMaster,
  );
  answerMembers(server, GuildJiesanCMD, (role, guild) => dissolve(server, role, guild), isMaster);

  // Test roles

  server.onGrowTo((role) => growRole(server, role));
};
