import { SceneType } from '../../../src/battle/flow/SceneType';
import {
  TopTeamAcceptCMD,
  TopTeamApplyCMD,
  TopTeamApplyListCMD,
  TopTeamChallCountCMD,
  TopTeamCombatCMD,
  TopTeamEnrollCMD,
  TopTeamInfoCMD,
  TopTeamInviteCMD,
  TopTeamInviteListCMD,
  TopTeamRankCMD,
  TopTeamReportCMD,
  TopTeamResultCMD,
  TopTeamSelfInviteListCMD,
  TopTeamStateCMD,
} from '../../../src/pvp/teamcontest/messages';
import { TopTeamMateData, TopTeamRankData, TopTeamReportData, TopTeamRole } from '../../../src/pvp/teamcontest/records';
import { ChatChannelType } from '../../../src/social/chat/ChatConst';
import { endsFight } from '../../battle/flow/server';
import { openingHours } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { Owner, ownLink } from '../../content/ids';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { player } from '../../core/players';
import { reward } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sideOf } from '../arena/fights';
import { ATTEMPTS, RESTORE_SECONDS, ranks } from './tables';
import {
  CONTEST_SECONDS,
  chooseFighters,
  playersWithoutTeam,
  ranking,
  scoreOf,
  takesPart,
  teamOf,
  tierAt,
  totalOf,
} from './teams';

/** A past fight of a team. `own` and `foes` are the role ids of both sides. */
interface Report {
  own: number[];
  foes: number[];
  isWin: boolean;
  /** Change of the team's score. */
  change: number;
}
declare module '../../server/World' {
  interface Role {
    teamContest: {
      /** Start of the contest to which these values belong, in seconds. */
      season: number;
      /** True if the player has signed up. */
      isEnrolled: boolean;
      score: number;
      /** Number of attempts left. */
      left: number;
      /** Time at which the next attempt is restored, in seconds; 0 if none is missing. */
      next: number;
      /** Role id of the team-mate; 0 for none. */
      mate: number;
      /** True if the player is the captain. */
      isLeader: boolean;
      /** Role ids of the captains to whom the player has applied. */
      asked: number[];
      /** Role ids of the players who have applied for his team. */
      applicants: number[];
      /** Time at which the player last posted an invitation in the chat, in seconds; 0 if he has posted none. */
      called: number;
      /**
       * Role ids of the other players in the next fight: two on the player's side, then three opponents. If the player
       * has a team-mate, he fights instead of the first one.
       */
      fighters: number[];
      /** Number of the player's fights in this contest. */
      fights: number;
      /** Latest first. */
      reports: Report[];
    };
  }
}

/** Unlock rule of the contest. */
const UNLOCK_RULE = 127;
/** Day of the server from which its players can take part. */
const FIRST_DAY = 7;
const MAX_REPORTS = 20;
/** Minimum number of seconds between two invitations in the chat. */
const INVITATION_COOLDOWN = 30;
/** Number of seconds after which a simulated player answers an application or invitation. */
const ANSWER_SECONDS = 8;
const MINUTE = 60;
/** Interval in minutes at which scores and ranking are pushed. */
const SCORES_INTERVAL = 10;
/** Number of simulated players who apply for a team after an invitation. */
const APPLICANTS = 2;

/** A test role has a team if its level is at least this many levels above the one at which the contest opens. */
const TEAM_LEVELS = 10;

const invitation = defineNotice({
  id: 1601,
  at: NoticeAt.SERVERS,
  text: `{0}正在招募最强小队的队友！<a href="event:panel|1|${ownLink(Owner.ACTIVITIES, 5)}"><u>前往组队</u></a>`,
});

/** Returns the initial values of a player in a contest. */
const initialValues = (season = 0): Role['teamContest'] => ({
  season,
  isEnrolled: false,
  score: 0,
  left: ATTEMPTS,
  next: 0,
  mate: 0,
  isLeader: true,
  asked: [],
  applicants: [],
  called: 0,
  fighters: [],
  fights: 0,
  reports: [],
});

export const teamContestServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo, after } = server;
  rolePart('teamContest', () => initialValues());

  const isUnlocked = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE) && server.openDayOf(role) >= FIRST_DAY;
  /** Returns the start of the running contest in seconds; 0 if none is running. */
  const runningContest = (): number => {
    const { isOpen, from } = openingHours(server, 'teamContest');
    return isOpen ? from : 0;
  };
  /** Returns true if the player takes part in the running contest. */
  const takesPartNow = (role: Role) => !!runningContest() && takesPart(role, runningContest());
  /** Returns the role of a real player; undefined for a simulated one. */
  const realRole = (id: number) => server.world.roles.find((role) => role.id === id);

  // Data for the client

  const playerEntry = (role: Role, id: number): TopTeamRole[] => {
    const one = player(server, role, id);
    return one ? [new TopTeamRole({ ...sideOf(server, one), $_guildName: one.guildName, $_titleId: one.title })] : [];
  };
  const playerList = (role: Role, ids: readonly number[]) => ({ $_list: ids.flatMap((id) => playerEntry(role, id)) });
  const members = (role: Role) => {
    const { season } = role.teamContest;
    const team = teamOf(server, role.id, season);
    const scores = team.map((id) => ({ $_score: scoreOf(server, id, season), $_isLeader: id === team[0] }));
    return { $_list: team.flatMap((id, i) => playerEntry(role, id).map((one) => Object.assign(one, scores[i]))) };
  };
  const mates = (role: Role, ids: readonly number[]) =>
    ids.map((id) => new TopTeamMateData({ $_rId: id, $_name: player(server, role, id)?.name ?? '' }));
  const withCaptains = (role: Role, ids: readonly number[]) =>
    mates(role, ids).map((mate) => {
      const [$_captainId = mate.$_rId] = teamOf(server, mate.$_rId, role.teamContest.season);
      return Object.assign(mate, { $_captainId });
    });

  const sendState = (role: Role) => {
    const { isOpen, from, until } = openingHours(server, 'teamContest');
    push(TopTeamStateCMD, { $_actType: isOpen ? 1 : 0, $_startTime: from, $_endTime: until }, role);
  };
  const sendAttempts = (role: Role) => {
    const { left, next } = role.teamContest;
    // The server restores attempts once a minute, so round the time up to the next minute.
    push(
      TopTeamChallCountCMD,
      { $_atkCount: runningContest() ? left : 0, $_ts: MINUTE * Math.ceil(next / MINUTE) },
      role,
    );
  };
  const sendTeam = (role: Role) => {
    const { fighters, mate } = role.teamContest;
    push(TopTeamInfoCMD, members(role), role);
    push(TopTeamCombatCMD, playerList(role, mate ? [mate, ...fighters.slice(1)] : fighters), role);
  };
  const sendLists = (role: Role) => {
    push(TopTeamApplyListCMD, playerList(role, role.teamContest.applicants), role);
    push(TopTeamSelfInviteListCMD, { $_ids: role.teamContest.asked }, role);
  };
  const sendReports = (role: Role) => {
    const $_list = role.teamContest.reports.map(({ own, foes, isWin, change }) => {
      const sides = { $_team1: withCaptains(role, own), $_team2: withCaptains(role, foes) };
      return new TopTeamReportData({ ...sides, $_isWin: isWin, $_score: change });
    });
    push(TopTeamReportCMD, { $_list }, role);
  };
  const sendRanks = (role: Role) => {
    const $_list = ranking(server, role, role.teamContest.season).map(
      ({ place, value, team }) =>
        new TopTeamRankData({ $_rank: place, $_teamId: team[0], $_mate: mates(role, team), $_score: value }),
    );
    push(TopTeamRankCMD, { $_list }, role);
  };
  const sendAll = (role: Role) => {
    if (!isUnlocked(role)) return;
    sendState(role);
    sendAttempts(role);
    if (!takesPartNow(role)) {
      for (const List of [TopTeamInfoCMD, TopTeamReportCMD, TopTeamRankCMD]) push(List, { $_list: [] }, role);
      return;
    }
    sendTeam(role);
    sendLists(role);
    sendReports(role);
    sendRanks(role);
  };

  // Course of the contest

  /**
   * Pays all players the rewards of a contest that has ended. Computes all results first, because each payment resets a
   * player's data.
   */
  const payOut = () => {
    const over = server.world.roles.filter(({ teamContest: own }) => {
      return own.isEnrolled && server.seconds >= own.season + CONTEST_SECONDS;
    });
    const results = over.map((role) => {
      const { season } = role.teamContest;
      const team = teamOf(server, role.id, season);
      const place = ranking(server, role, season).find((one) => one.team.includes(role.id))?.place ?? 0;
      return { role, tier: tierAt(totalOf(server, team, season)), place };
    });
    for (const { role, tier, place } of results) {
      const tierText = `你的队伍在最强小队中达到${tier.$_name}段位`;
      sendMail(server, role.id, { title: '最强小队段位奖励', text: tierText, gains: tier.$_gain });
      const row = place && ranks.rows.find(({ $_rank }) => $_rank >= place);
      if (row) {
        const text = `你的队伍在最强小队中获得第${place}名`;
        sendMail(server, role.id, { title: '最强小队排名奖励', text, gains: row.$_gain });
      }
      role.teamContest = initialValues();
    }
  };
  /** Pays the rewards of the last contest if it is over. Then resets the player's values if a new one has begun. */
  const startContest = (role: Role) => {
    payOut();
    const season = runningContest();
    if (season && role.teamContest.season !== season) role.teamContest = initialValues(season);
  };
  /** Restores the attempts that are due. Returns true if there were any. */
  const restoreAttempts = (role: Role): boolean => {
    const own = role.teamContest;
    const before = own.left;
    while (own.left < ATTEMPTS && server.seconds >= own.next) {
      own.left++;
      own.next += RESTORE_SECONDS;
    }
    if (own.left >= ATTEMPTS) own.next = 0;
    return own.left > before;
  };
  eachDay((role) => {
    startContest(role);
    sendAll(role);
  });
  onEnter((role) => {
    startContest(role);
    restoreAttempts(role);
    sendAll(role);
  });
  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    for (const role of playing(server).filter((one) => one.server === serverId)) {
      if (restoreAttempts(role)) sendAttempts(role);
      if (minute % SCORES_INTERVAL || !takesPartNow(role)) continue;
      // The team-mate may have changed the score.
      push(TopTeamInfoCMD, members(role), role);
      sendRanks(role);
    }
  });
  // A player who unlocks the function during a contest can sign up at once.
  onUnlock(server, UNLOCK_RULE, (role) => {
    startContest(role);
    sendAll(role);
  });

  const enroll = (role: Role) => {
    role.teamContest.isEnrolled = true;
    role.teamContest.fighters = chooseFighters(server, role);
  };
  answer(TopTeamEnrollCMD, (role) => {
    startContest(role);
    if (!isUnlocked(role)) return { $_result: Refusal.NOT_OPEN };
    if (runningContest() && !takesPartNow(role)) enroll(role);
    sendAll(role);
    return { $_result: 0 };
  });

  // Forming teams

  const isAlone = (role: Role) => takesPartNow(role) && !role.teamContest.mate;
  /** Returns true if a real or simulated player takes part and has no team-mate. */
  const isFree = (id: number) => {
    const other = realRole(id);
    return other ? isAlone(other) : teamOf(server, id, runningContest()).length === 1;
  };
  /** Makes two players a team. */
  const formTeam = (captain: number, mate: number) => {
    const roles = [captain, mate].flatMap((id) => realRole(id) ?? []);
    for (const { id, teamContest } of roles) {
      const isLeader = id === captain;
      Object.assign(teamContest, { mate: isLeader ? mate : captain, isLeader, asked: [], applicants: [], called: 0 });
    }
    // Use a second loop, because the ranking depends on the data of both players.
    for (const role of roles) {
      role.teamContest.fighters = chooseFighters(server, role);
      sendTeam(role);
      sendLists(role);
      sendRanks(role);
    }
    for (const id of [captain, mate]) removeFromLists(id, server.world.roles);
    sendOpenTeams();
  };
  /** Removes a real or simulated player from the applications that these roles have sent and received. */
  const removeFromLists = (id: number, roles: readonly Role[]) => {
    for (const role of roles) {
      const own = role.teamContest;
      if (!own.asked.includes(id) && !own.applicants.includes(id)) continue;
      own.asked = own.asked.filter((one) => one !== id);
      own.applicants = own.applicants.filter((one) => one !== id);
      sendLists(role);
    }
  };

  /** Returns the role ids of all players who are looking for a team-mate. */
  const searchingPlayers = (role: Role): number[] => {
    const called = server.world.roles.filter((one) => isAlone(one) && one.teamContest.called).map(({ id }) => id);
    return [...called, ...playersWithoutTeam(server, role, runningContest()).map(({ id }) => id)];
  };
  /** Sends the list of open teams to all players who are in the game and have no team-mate. */
  const sendOpenTeams = () => {
    for (const role of playing(server).filter(isAlone))
      push(TopTeamInviteListCMD, playerList(role, searchingPlayers(role)), role);
  };
  answer(TopTeamInviteListCMD, (role) =>
    takesPartNow(role) ? playerList(role, searchingPlayers(role)) : { $_list: [] },
  );
  answer(TopTeamInviteCMD, (role, { $_channel }) => {
    const own = role.teamContest;
    if (!takesPartNow(role) || $_channel !== ChatChannelType.$_SERVER) return { $_result: Refusal.IMPOSSIBLE };
    if (own.mate) return { $_result: Refusal.NO_PLACE };
    if (server.seconds < own.called + INVITATION_COOLDOWN) return { $_result: Refusal.TOO_SOON };
    own.called = server.seconds;
    sendOpenTeams();
    notice(server, invitation, [role], undefined);
    after(ANSWER_SECONDS, () => {
      if (!isAlone(role)) return;
      const more = playersWithoutTeam(server, role, runningContest()).filter(
        ({ id }) => !own.applicants.includes(id) && !own.asked.includes(id),
      );
      own.applicants.push(...more.slice(0, APPLICANTS).map(({ id }) => id));
      sendLists(role);
    });
    return { $_result: 0 };
  });
  answer(TopTeamApplyCMD, (role, { $_captainId: captain }) => {
    const own = role.teamContest;
    if (!takesPartNow(role) || captain === role.id) return { $_result: Refusal.IMPOSSIBLE };
    if (own.mate) return { $_result: Refusal.NO_PLACE };
    if (!isFree(captain) || !searchingPlayers(role).includes(captain)) {
      push(TopTeamInviteListCMD, playerList(role, searchingPlayers(role)), role);
      return { $_result: Refusal.EXPIRED };
    }
    if (own.asked.includes(captain)) return { $_result: 0 };
    own.asked.push(captain);
    sendLists(role);
    const other = realRole(captain);
    if (other) {
      if (!other.teamContest.applicants.includes(role.id)) other.teamContest.applicants.push(role.id);
      sendLists(other);
    } else {
      after(ANSWER_SECONDS, () => {
        if (isAlone(role) && own.asked.includes(captain) && isFree(captain)) formTeam(captain, role.id);
      });
    }
    return { $_result: 0 };
  });
  answer(TopTeamAcceptCMD, (role, { $_rId: id, $_isAccept }) => {
    const own = role.teamContest;
    if (!takesPartNow(role) || !own.applicants.includes(id)) return { $_result: Refusal.EXPIRED };
    own.applicants = own.applicants.filter((one) => one !== id);
    if ($_isAccept && own.mate) return { $_result: Refusal.NO_PLACE };
    if ($_isAccept && isFree(id)) formTeam(role.id, id);
    else {
      const applicant = realRole(id);
      if (applicant) removeFromLists(role.id, [applicant]);
      sendLists(role);
    }
    return { $_result: 0 };
  });

  // Fights

  answer(TopTeamResultCMD, (role, { $_isWin }) => {
    if (!endsFight(role, SceneType.$_TOP_TEAM)) return { $_result: 0, $_isWin };
    const own = role.teamContest;
    if (!takesPartNow(role)) return { $_result: Refusal.OVER, $_isWin };
    if (own.left < 1) return { $_result: Refusal.ATTEMPTS, $_isWin };
    const team = teamOf(server, role.id, own.season);
    const tier = tierAt(totalOf(server, team, own.season));
    const change = $_isWin ? tier.$_winScore : tier.$_failScore;
    own.score += change;
    own.left--;
    own.next ||= server.seconds + RESTORE_SECONDS;
    own.fights++;
    reward(server, role, $_isWin ? tier.$_challAward : tier.$_challFailAward);

    const [helper, thirdPlayer, ...foes] = own.fighters;
    const report = { own: [role.id, own.mate || helper, thirdPlayer], foes, isWin: $_isWin, change };
    own.fighters = chooseFighters(server, role);
    for (const member of team.flatMap((id) => realRole(id) ?? [])) {
      member.teamContest.reports = [report, ...member.teamContest.reports].slice(0, MAX_REPORTS);
      sendTeam(member);
      sendReports(member);
      sendRanks(member);
    }
    sendAttempts(role);
    return { $_result: 0, $_isWin };
  });

  /** Gives a test role a team if its level is well above the level at which the contest opens. */
  onGrowTo((role, level) => {
    startContest(role);
    const season = runningContest();
    if (!season || level < opensAt(UNLOCK_RULE) + TEAM_LEVELS) return;
    enroll(role);
    const [mate] = playersWithoutTeam(server, role, season);
    role.teamContest.score = scoreOf(server, mate.id, season);
    role.teamContest.mate = mate.id;
    role.teamContest.reports = [true, false, true].map((isWin) => {
      role.teamContest.fights++;
      const [, thirdPlayer, ...foes] = chooseFighters(server, role);
      return { own: [role.id, mate.id, thirdPlayer], foes, isWin, change: isWin ? 20 : 5 };
    });
  });
};
