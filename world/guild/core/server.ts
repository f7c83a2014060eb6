import { GuildConst } from '../../../src/guild/core/GuildConst';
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
import { GuildApplyInfo, GuildListInfo, GuildMemInfo } from '../../../src/guild/core/records';
import { GuildLabel } from '../../../src/guild/core/tables';
import { LoginRoleSelectCMD } from '../../../src/login/messages';
import { opensAt } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { GuildJob, guildId } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing, refuse } from '../../core/notices';
import { type Player, player, players, registerPlayerDetails } from '../../core/players';
import { spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  addNews,
  endGuild,
  enterGuild,
  foundGuild,
  type Guild,
  guildAt,
  guildList,
  guildOf,
  hasPlace,
  jobIn,
  leads,
  leaveGuild,
  masterOf,
  membersOf,
  newsOf,
  onMemberEnter,
  pushToGuild,
  realMembers,
  sendGuildInfo,
  sendGuildState,
  sendMemberState,
} from './guilds';
import { departs, labelOf, levelOf, levels, maxMembersWithJob } from './tables';

const { MASTER, VICE, MEMBER } = GuildJob;
/** Unlock rule of guilds. */
const UNLOCK_RULE = 2;
/** Seconds until a simulated master accepts an application. */
const DECISION_SECONDS = 60;
/** Maximum number of applicants per guild. */
const MAX_APPLICANTS = 30;
/** Maximum number of guilds to which a player can apply at the same time. */
const MAX_APPLICATIONS = 5;

const news = (n: number, text: string) => defineNotice({ id: 1800 + n, at: NoticeAt.GUILD, text });
const founded = news(1, '{0}创建了公会，新的传说开始了！');
const joined = news(2, '{0}加入了公会');
const left = news(3, '{0}离开了公会');
const dismissed = news(4, '{0}被{1}请出了公会');
const promoted = news(5, '{0}成为了新的{1}');
const levelledUp = news(6, '公会升到了{0}级！');
const greeting = news(7, '{0}：欢迎{1}来到我们的公会！');

const youWereDismissed = defineNotice({ id: 1808, at: NoticeAt.PASSING, text: '{0}将你请出了公会' });
const youHaveJoined = defineNotice({ id: 1810, at: NoticeAt.PASSING, text: '你已加入{0}' });
const dissolved = defineNotice({ id: 1809, at: NoticeAt.PASSING, text: '{0}解散了公会' });

const JOBS = { [MASTER]: '会长', [VICE]: '副会长', [MEMBER]: '成员' };
const hasUnlockedGuilds = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
/** Returns the fields that describe a player in messages. */
const playerFields = (one: Player) => ({
  id: one.id,
  $_name: one.name,
  lev: one.level,
  sex: one.sex,
  $_icon: one.portrait,
  $_iconBack: one.frame,
  fc: one.power,
});

export const guildServer: Feature = (server) => {
  const { answer, afterRequest, push, rolePart, onEnter, eachDay, eachMinute, onGrowTo } = server;
  rolePart('membership', () => ({ known: 0, greets: false }));
  onMemberEnter(server, (role) => push(GuildSetAutoWelcomeCMD, { $_autoWelcome: role.membership.greets }, role));

  const refuseWith = (role: Role, reason: number) => refuse(server, role, reason);
  registerPlayerDetails(server, (one, role) => {
    const { guilds = {}, moved = {} } = server.world;
    const id = role ? role.values.$_guildId : (moved[one.id] ?? one.guildId);
    const guild = guilds[id];
    if (guild) return { guildId: id, guildName: guild.name, guildJob: jobIn(guild, one.id) };
    return id && !role ? undefined : { guildId: 0, guildName: '', guildJob: 0 };
  });

  // Messages to players

  const sendMembers = (guild: Guild) => {
    for (const role of realMembers(server, guild)) push(GuildMemListCMD, memberList(role, guild), role);
  };
  const memberList = (role: Role, guild: Guild) => ({
    $_members: membersOf(server, role, guild).map(
      (one) =>
        new GuildMemInfo({ ...playerFields(one), job: one.guildJob, $_isOnline: one.isOnline, $_onlineTs: one.seen }),
    ),
  });
  const guildListFor = (role: Role) => ({
    $_isWhole: true,
    $_guilds: guildList(server, role).map((guild) => {
      const master = guild.members.find(({ guildJob }) => guildJob === MASTER);
      return new GuildListInfo({
        id: guild.id,
        $_name: guild.name,
        lev: guild.level,
        $_memCnt: guild.members.length,
        fc: guild.power,
        $_rank: guild.place,
        $_masterName: master?.name ?? '',
        $_fightLimit: guild.limit,
        $_isApply: !!server.world.guilds?.[guild.id]?.applicants.some(({ id }) => id === role.id),
      });
    }),
  });
  const applicantList = (role: Role, guild: Guild) => ({
    $_applicants: guild.applicants.flatMap(({ id }) => {
      const one = player(server, role, id);
      return one ? [new GuildApplyInfo(playerFields(one))] : [];
    }),
  });
  /** Sends the list of applicants to the member with this id if he is a leader. */
  const sendApplicants = (guild: Guild, id: number) => {
    const role = leads(guild, id) ? server.realRole(id) : undefined;
    if (role) push(GuildApplyListCMD, applicantList(role, guild), role);
  };
  /** Sends the list of guilds to a player without one. */
  const offerGuilds = (role: Role) => {
    if (hasUnlockedGuilds(role) && !role.values.$_guildId) push(GuildListCMD, guildListFor(role), role);
  };
  onEnter((role) => {
    const guild = guildOf(server, role);
    sendMemberState(server, role);
    if (!guild) return;
    sendGuildState(server, role);
    sendApplicants(guild, role.id);
    // The guild has gained experience while the player was away.
    if (guild.gained > role.membership.known) push(GuildAddExpTipsCMD, { $_isWaiting: true, $_exp: 0 }, role);
  });
  // Offer guilds after a login, but not after a reconnect.
  afterRequest(LoginRoleSelectCMD, (role, { $_curIsReConnect }) => {
    if (!$_curIsReConnect) offerGuilds(role);
  });
  eachDay((role) =>
    server.after(0, () => {
      sendMemberState(server, role, true);
      // `sendMemberState` makes the client set the guild's donation progress to 0. Other members may have donated today
      // before this player logged in, so send the actual progress.
      sendGuildState(server, role);
    }),
  );
  onUnlock(server, UNLOCK_RULE, offerGuilds);
  answer(GuildListCMD, guildListFor);

  // Requests of members

  /**
   * Returns a handler for requests of guild members. `isAllowed` decides which members may make the request. All other
   * players are refused.
   */
  const forMembers =
    <Ask, Reply>(
      reply: (role: Role, guild: Guild, ask: Ask) => Reply,
      isAllowed: (guild: Guild, id: number) => boolean,
    ) =>
    (role: Role, ask: Ask): Reply | undefined => {
      const guild = guildOf(server, role);
      if (guild && isAllowed(guild, role.id)) return reply(role, guild, ask);
      refuseWith(role, guild ? Refusal.NO_RIGHT : Refusal.IMPOSSIBLE);
      return undefined;
    };
  const anyMember = () => true;
  const isMaster = (guild: Guild, id: number) => jobIn(guild, id) === MASTER;

  answer(GuildMemListCMD, forMembers(memberList, anyMember));
  answer(
    GuildNoticeListCMD,
    forMembers((_, guild) => ({ $_notices: newsOf(guild) }), anyMember),
  );
  answer(
    GuildSetAutoWelcomeCMD,
    forMembers((role, _, { $_isOn }) => {
      role.membership.greets = $_isOn;
      return { $_autoWelcome: $_isOn };
    }, anyMember),
  );
  answer(
    GuildAddExpTipsCMD,
    forMembers((role, guild) => {
      const $_exp = Math.max(0, guild.gained - role.membership.known);
      role.membership.known = guild.gained;
      return { $_isWaiting: false, $_exp };
    }, anyMember),
  );

  // Joining

  /** Adds a player to the guild. Tells all members except `role` to remove him from their lists of applicants. */
  const join = (role: Role, guild: Guild, one: Player) => {
    enterGuild(server, guild, one.id);
    addNews(server, guild, joined, one);
    const greeter = realMembers(server, guild).find(({ id, membership }) => membership.greets && id !== one.id);
    if (greeter) notice(server, greeting, [greeter, one], { ofGuild: guild.id });
    sendMembers(guild);
    for (const other of realMembers(server, guild)) if (other !== role) push(GuildDealApplyCMD, { rid: one.id }, other);
    const newcomer = server.realRole(one.id);
    if (!newcomer) return;
    if (playing(server).includes(newcomer)) notice(server, youHaveJoined, [guild.name], newcomer);
    else sendMail(server, one.id, { title: '欢迎加入公会', text: `${guild.name}通过了你的申请，伙伴们在公会等着你！` });
  };
  const sendApplication = (guild: Guild, rid: number, $_isApply: boolean) =>
    pushToGuild(server, guild, GuildApplyJoinCMD, { rid, $_guildId: guild.id, $_isApply });
  const hasApplied = (guild: Guild, id: number) => guild.applicants.some((one) => one.id === id);

  answer(GuildApplyJoinCMD, (role, { $_guildId, $_isApply }) => {
    const guild =
      Math.floor($_guildId / 1e7) === role.server ? guildAt(server, $_guildId, server.openDayOf(role)) : undefined;
    const applicant = player(server, role, role.id);
    if (!guild || !applicant || role.values.$_guildId || !masterOf(guild)) {
      // The guild may have ended since the client received the list.
      offerGuilds(role);
      return refuseWith(role, Refusal.IMPOSSIBLE);
    }
    const reply = { rid: role.id, $_guildId, $_isApply };
    if (!$_isApply) {
      guild.applicants = guild.applicants.filter(({ id }) => id !== role.id);
      sendApplication(guild, role.id, false);
      return reply;
    }
    if (!hasUnlockedGuilds(role)) return refuseWith(role, Refusal.LEVEL);
    if (applicant.power < guild.limit) return refuseWith(role, Refusal.NOT_DONE);
    if (!hasPlace(server, role, guild)) return refuseWith(role, Refusal.NO_PLACE);
    if (guild.isOpen) return join(role, guild, applicant);
    const appliedTo = Object.values(server.world.guilds ?? {}).filter((one) => hasApplied(one, role.id));
    if (guild.applicants.length >= MAX_APPLICANTS || appliedTo.length >= MAX_APPLICATIONS) {
      return refuseWith(role, Refusal.NO_PLACE);
    }
    if (!hasApplied(guild, role.id)) guild.applicants.push({ id: role.id, time: server.seconds });
    sendApplication(guild, role.id, true);
    return reply;
  });
  answer(GuildCreateCMD, (role, { $_name }) => {
    const name = $_name.trim();
    const isTaken = guildList(server, role).some((guild) => guild.name === name);
    const price = role.values.f_vipLevel >= Number(labelOf(GuildLabel.VIP)) ? GuildLabel.VIP_PRICE : GuildLabel.PRICE;
    if (role.values.$_guildId) return refuseWith(role, Refusal.IMPOSSIBLE);
    if (!hasUnlockedGuilds(role)) return refuseWith(role, Refusal.LEVEL);
    if (!name || [...name].length > Number(labelOf(GuildLabel.MAX_NAME_LENGTH)) || /[<>\p{C}]/u.test(name) || isTaken) {
      return refuseWith(role, Refusal.NAME);
    }
    if (!spend(server, role, labelOf(price))) return refuseWith(role, Refusal.DIAMONDS);
    addNews(server, foundGuild(server, role, name), founded, role);
  });

  answer(GuildApplyListCMD, forMembers(applicantList, anyMember));
  answer(
    GuildDealApplyCMD,
    forMembers((role, guild, { rid, $_isPass }) => {
      const judged = guild.applicants.filter(({ id }) => !rid || id === rid);
      for (const { id } of judged) {
        const one = player(server, role, id);
        if ($_isPass && one && !hasPlace(server, role, guild)) {
          refuseWith(role, Refusal.NO_PLACE);
          push(GuildApplyListCMD, applicantList(role, guild), role);
          return undefined;
        }
        guild.applicants = guild.applicants.filter((applicant) => applicant.id !== id);
        if ($_isPass && one && !one.guildId) join(role, guild, one);
        else server.sendOrQueue(GuildApplyJoinCMD, { rid: id, $_guildId: guild.id, $_isApply: false }, id);
      }
      // Update the lists of the other leaders.
      for (const other of realMembers(server, guild)) if (other !== role) sendApplicants(guild, other.id);
      return { rid };
    }, leads),
  );

  // Requests of leaders

  answer(
    GuildAutoJoinCMD,
    forMembers((_, guild, { $_autoJoin }) => {
      guild.isOpen = $_autoJoin;
      pushToGuild(server, guild, GuildAutoJoinCMD, { $_isAutoJoin: $_autoJoin });
    }, leads),
  );
  answer(
    GuildApplyFightLimitCMD,
    forMembers((role, guild, { $_limit }) => {
      if ($_limit < 0 || $_limit > GuildConst.$_APPLY_FIGHT_LIMIT_HIGHT) return refuseWith(role, Refusal.WRONG);
      guild.limit = $_limit;
      for (const other of realMembers(server, guild)) if (other !== role) sendGuildInfo(server, other, guild);
      return { $_limit };
    }, leads),
  );
  answer(
    GuildDescCMD,
    forMembers((role, guild, { $_desc }) => {
      if ([...$_desc].length > Number(labelOf(GuildLabel.MAX_DESC_LENGTH))) return refuseWith(role, Refusal.WRONG);
      guild.desc = $_desc;
      pushToGuild(server, guild, GuildDescCMD, { $_desc });
    }, leads),
  );
  answer(
    GuildLevUpCMD,
    forMembers((role, guild) => {
      const { exp } = levelOf(guild.level);
      if (guild.level >= levels.rows.length) return refuseWith(role, Refusal.NOT_DONE);
      if (guild.exp < exp) return refuseWith(role, Refusal.GUILD_EXP);
      guild.level++;
      guild.exp -= exp;
      addNews(server, guild, levelledUp, guild.level);
      pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
    }, leads),
  );

  const setJob = (guild: Guild, id: number, job: number) => {
    if (job === MEMBER) delete guild.jobs[id];
    else guild.jobs[id] = job;
    pushToGuild(server, guild, GuildChangeJobCMD, { rid: id, $_jobType: job });
    sendApplicants(guild, id);
  };
  answer(
    GuildChangeJobCMD,
    forMembers((role, guild, { rid, $_jobType: job }) => {
      const one = player(server, role, rid);
      if (one?.guildId !== guild.id || rid === role.id || !(job in JOBS)) return refuseWith(role, Refusal.IMPOSSIBLE);
      if (one.guildJob === job) return undefined;
      const holders = Object.values(guild.jobs).filter((other) => other === job).length;
      if (job === VICE && holders >= maxMembersWithJob(guild.level, VICE)) return refuseWith(role, Refusal.NO_PLACE);
      // A guild has exactly one master. So the previous master gets the job that his successor had.
      if (job === MASTER) setJob(guild, role.id, one.guildJob);
      setJob(guild, rid, job);
      addNews(server, guild, promoted, one, JOBS[job as keyof typeof JOBS]);
      return undefined;
    }, isMaster),
  );

  // Leaving

  /** Removes a member and tells the others if this makes one of them the master. */
  const removeMember = (role: Role, guild: Guild, id: number) => {
    const master = masterOf(guild);
    leaveGuild(server, role, guild, id);
    const next = masterOf(guild);
    if (next && next !== master) setJob(guild, next, MASTER);
  };
  answer(
    GuildDepartCMD,
    forMembers((role, guild, { rid }) => {
      const one = player(server, role, rid || role.id);
      if (!one || one.guildId !== guild.id) return refuseWith(role, Refusal.IMPOSSIBLE);
      if (one.id === role.id) {
        addNews(server, guild, left, one);
        removeMember(role, guild, one.id);
        return offerGuilds(role);
      }
      if (!leads(guild, role.id) || jobIn(guild, role.id) >= one.guildJob) return refuseWith(role, Refusal.NO_RIGHT);
      if (guild.sentAway >= departs.rows[guild.level - 1].$_count) return refuseWith(role, Refusal.NO_PLACE);
      guild.sentAway++;
      addNews(server, guild, dismissed, one, role);
      mailDismissal(server, guild, one.id, role.name);
      removeMember(role, guild, one.id);
      const dismissedRole = server.realRole(one.id);
      if (dismissedRole) notice(server, youWereDismissed, [role.name], dismissedRole);
      // Tell the other leaders how many members they can still dismiss today.
      for (const other of realMembers(server, guild)) if (other !== role) sendGuildInfo(server, other, guild);
      return undefined;
    }, anyMember),
  );
  answer(
    GuildJiesanCMD,
    forMembers((role, guild) => {
      const others = realMembers(server, guild).filter((other) => other !== role);
      endGuild(server, role, guild);
      offerGuilds(role);
      for (const other of others) {
        notice(server, dissolved, [role.name], other);
        sendMail(server, other.id, {
          title: '公会解散',
          text: `${role.name}解散了${guild.name}。你可以加入其他公会，继续和伙伴们一起冒险。`,
        });
      }
    }, isMaster),
  );

  // Events caused by simulated players

  const isSimulated = (id: number) => !server.realRole(id);
  // Simulated masters accept real applicants. Twice a day, a simulated player applies to each guild with a real master.
  eachMinute((serverId, minute) => {
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId) continue;
      if (isSimulated(masterOf(guild))) {
        for (const { id, time } of [...guild.applicants]) {
          const role = server.realRole(id);
          const one = role && player(server, role, id);
          if (!role || !one || server.seconds - time < DECISION_SECONDS) continue;
          guild.applicants = guild.applicants.filter((other) => other.id !== id);
          if (!one.guildId && hasPlace(server, role, guild)) join(role, guild, one);
          else push(GuildApplyJoinCMD, { rid: id, $_guildId: guild.id, $_isApply: false }, role);
        }
      } else if (Math.floor(pseudoRandom(guild.id, 'applicant') * 720) === minute % 720) {
        const master = server.realRole(masterOf(guild));
        if (master) addSimulatedApplicants(master, guild, 1);
      }
    }
  });
  /** Makes up to `count` simulated players apply to the guild. They are players who have no guild yet. */
  const addSimulatedApplicants = (viewer: Role, guild: Guild, count: number) => {
    const free = players(server, viewer).filter(
      ({ id, guildId, power }) => !guildId && isSimulated(id) && power >= guild.limit && !hasApplied(guild, id),
    );
    for (const one of free.slice(0, Math.min(count, MAX_APPLICANTS - guild.applicants.length))) {
      if (guild.isOpen && hasPlace(server, viewer, guild)) {
        join(viewer, guild, one);
        continue;
      }
      guild.applicants.push({ id: one.id, time: server.seconds });
      sendApplication(guild, one.id, true);
    }
  };

  // Test roles are members of guild number 4. They are its master from day 30 on.
  onGrowTo((role) => {
    const day = server.openDayOf(role);
    const guild = guildAt(server, guildId(role.server, 4), day);
    if (!guild) return;
    guild.level = Math.max(guild.level, Math.min(levels.rows.length, Math.ceil(Math.sqrt(day))));
    guild.exp = Math.max(guild.exp, Math.round(levelOf(guild.level).exp * (day < 30 ? 0.6 : 1.1)));
    role.values.$_guildId = guild.id;
    role.membership.known = guild.gained;
    const master = masterOf(guild);
    if (day >= 30 && isSimulated(master)) {
      guild.jobs[master] = VICE;
      guild.jobs[role.id] = MASTER;
    } else if (day > 1 && !guild.jobs[role.id]) {
      guild.jobs[role.id] = VICE;
    }
    guild.isOpen = false;
    if (!guild.applicants.length) addSimulatedApplicants(role, guild, 2);
    if (guild.news.length) return;
    const others = membersOf(server, role, guild).filter(({ id }) => id !== role.id);
    const [older, newest] = others.slice(-2);
    addNews(server, guild, joined, older);
    addNews(server, guild, levelledUp, guild.level);
    addNews(server, guild, promoted, others[1], JOBS[VICE]);
    addNews(server, guild, joined, newest);
    guild.news = guild.news.map((one, i) => ({ ...one, time: server.seconds - 5400 * (i + 1) }));
  });
};

/** Tells a player by mail that he was dismissed. `leader` is the name of the player who has done it. */
function mailDismissal(server: GameServer, { name }: Guild, id: number, leader: string): void {
  sendMail(server, id, {
    title: '离开公会',
    text: `${leader}将你请出了${name}。你可以加入其他公会，继续和伙伴们一起冒险。`,
  });
}

/**
 * Variants of the console command `guild`: makes the player master, dismisses him, or adds experience for one level.
 */
const commands: Readonly<Record<string, (server: GameServer, role: Role, guild: Guild) => void>> = {
  lead(server, role, guild) {
    guild.jobs = { ...guild.jobs, [masterOf(guild)]: VICE, [role.id]: MASTER };
    pushToGuild(server, guild, GuildChangeJobCMD, { rid: role.id, $_jobType: MASTER });
  },
  expel(server, role, guild) {
    mailDismissal(server, guild, role.id, player(server, role, masterOf(guild))?.name ?? '');
    leaveGuild(server, role, guild, role.id);
  },
  exp(server, _, guild) {
    guild.exp += levelOf(guild.level).exp;
    pushToGuild(server, guild, GuildLevUpCMD, { lev: guild.level, exp: guild.exp });
  },
};
adminCommands.push({
  type: '社交',
  cmd: 'guild',
  desc: '公会 lead/expel/exp',
  example: 'guild expel',
  run(server, role, _value, _second, [word = '']) {
    const guild = guildOf(server, role);
    if (!guild || !(word in commands)) return Object.keys(commands).join(' ');
    commands[word](server, role, guild);
    return guild.name;
  },
});
