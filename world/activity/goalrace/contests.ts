import { QuanMingRankInfo } from '../../../src/activity/goalrace/records';
import { currentPeriod, type EventName } from '../../content/calendar';
import { type Claims, claimAll, mailUnclaimed } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { board, players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { awardsOf, dailyAverage, goalsOf, kindOf, minimumScore } from './themes';

declare module '../../server/World' {
  interface Role {
    /** State by race id. */
    goalRaces: Record<number, Entry>;
    crossRaces: Record<number, Entry>;
  }
}
/** A role's state in a race. */
interface Entry {
  /** The role's deed counts when the race began. Progress is counted from there. */
  since: Deeds;
  /** Claimed goals, 0-based. */
  claimed: number[];
  /** Last known rank; 0 for none. */
  place: number;
}

export interface Contest {
  id: number;
  theme: number;
  /** Number of the event run that the race belongs to, 1-based. */
  n: number;
}
interface Kind {
  /** Field of `Role` that contains the state of these races. */
  part: 'goalRaces' | 'crossRaces';
  event: EventName;
  contests: readonly Contest[];
  name: string;
  /** Returns the players who compete. Default: the players of the same server. */
  competitors?: typeof players;
  /** Sends the state to the client. `changed` contains the races whose state has changed. */
  sendState(role: Role, changed: readonly Contest[]): void;
  onEnd?(role: Role, contest: Contest): void;
  /** Called when the role has dropped in a ranking. */
  onRankDrop?(role: Role, contest: Contest): void;
}

const DAY = 86_400;
const LAST_AWARD = 3;
const RANK_CHECK_MINUTES = 30;

/**
 * Runs single-server or cross-server races. The score of a role is what it has done in the theme of the race since the
 * first day of the race.
 */
export function runContests(
  server: GameServer,
  { part, event, contests, name, competitors = players, sendState, onEnd, onRankDrop }: Kind,
) {
  const { rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  const running = (role: Role): Contest[] => {
    const run = currentPeriod(server, role, event);
    return run ? contests.filter(({ n }) => n === run.n) : [];
  };
  const progress = (role: Role, { id, theme }: Contest): number => {
    const entry = role[part][id];
    return entry ? progressOf(role, kindOf(theme).deed, entry.since) : 0;
  };
  const claimsOf = (role: Role, contest: Contest): Claims => ({
    claimed: role[part][contest.id].claimed,
    rewards: goalsOf(contest.theme).map(({ target, gains }, id) => {
      return { id, gains, isReached: progress(role, contest) >= target };
    }),
  });
  const ranking = (role: Role, contest: Contest, days = daysOf(role)) => {
    const usual = days * dailyAverage(contest.theme);
    const own = (one: Role) => progress(one, contest);
    const { list } = board(server, role, `${part}${contest.id}`, usual, own, competitors);
    return list.filter(({ value }) => value >= minimumScore(contest.theme));
  };
  const daysOf = (role: Role) => (server.seconds - (currentPeriod(server, role, event)?.from ?? server.seconds)) / DAY;
  const placeOf = (role: Role, contest: Contest, days?: number) =>
    ranking(role, contest, days).find(({ id }) => id === role.id)?.place ?? 0;

  /** Mails the ranking rewards of finished races and starts new ones. */
  const updateContests = (role: Role) => {
    const now = running(role);
    for (const contest of contests) {
      if (now.includes(contest) || !role[part][contest.id]) continue;
      const place = placeOf(role, contest, 7);
      delete role[part][contest.id];
      onEnd?.(role, contest);
      if (!place) continue;
      const { gains } = awardsOf(contest.theme)[Math.min(place - 1, LAST_AWARD)];
      const title = `${name}${kindOf(contest.theme).name}排行`;
      sendMail(server, role.id, { title, text: `恭喜你获得第${place}名，请领取你的奖励！`, gains });
    }
    const isFirst = currentPeriod(server, role, event)?.first === 1;
    for (const { id } of now) role[part][id] ??= { since: isFirst ? {} : todaysStart(role), claimed: [], place: 0 };
  };
  for (const contest of contests) {
    mailUnclaimed(server, `${name}${kindOf(contest.theme).name}`, (role) =>
      role[part][contest.id] && !running(role).includes(contest) ? [claimsOf(role, contest)] : [],
    );
  }
  const checkRankDrop = (role: Role) => {
    if (!onRankDrop) return;
    for (const contest of running(role)) {
      const place = placeOf(role, contest);
      const entry = role[part][contest.id];
      if (entry.place && (!place || place > entry.place)) onRankDrop(role, contest);
      entry.place = place;
    }
  };

  rolePart(part, () => ({}));
  eachDay((role) => {
    updateContests(role);
    sendState(role, running(role));
  });
  onEnter((role) => {
    updateContests(role);
    sendState(role, running(role));
    checkRankDrop(role);
  });
  eachMinute((serverId, minute, isPast) => {
    if (isPast || minute % RANK_CHECK_MINUTES) return;
    for (const { role } of server.sessions) if (role?.server === serverId) checkRankDrop(role);
  });
  onDeed(server, (role, deed) => {
    const counts = ({ id, theme }: Contest) => kindOf(theme).deed === deed && !!role[part][id];
    const changed = running(role).filter(counts);
    if (changed.length) sendState(role, changed);
  });
  /** Test roles have played on all previous days and have claimed all reached goals except the last one. */
  onGrowTo((role) => {
    role[part] = {};
    updateContests(role);
    for (const contest of running(role)) {
      const entry = role[part][contest.id];
      entry.since = deedsAgo(role, daysOf(role));
      const reached = goalsOf(contest.theme).filter(({ target }) => target <= progress(role, contest));
      entry.claimed = [...reached.keys()].slice(0, -1);
    }
  });

  return {
    running,
    progress,
    ranking,
    claimed: (role: Role, { id }: Contest): readonly number[] => role[part][id]?.claimed ?? [],
    /**
     * Claims a goal and all other reached goals of the race. Calls `onOtherClaim` for each of the others. Returns 0 or the
     * reason for refusing.
     */
    claim(role: Role, id: number, goal: number, onOtherClaim: (other: number) => void): number {
      const contest = running(role).find((one) => one.id === id && role[part][id]);
      if (!contest) return Refusal.EXPIRED;
      return claimAll(server, role, claimsOf(role, contest), goal, onOtherClaim, Refusal.EXPIRED);
    },
  };
}

/** Converts a ranking to the format of the messages. */
export function toRankMessage(
  theme: number,
  list: ReturnType<ReturnType<typeof runContests>['ranking']>,
): QuanMingRankInfo[] {
  return list.map(
    (one) =>
      new QuanMingRankInfo({
        $_rank: one.place,
        $_type: theme,
        $_role_id: one.id,
        $_name: one.name,
        $_rank_value: one.value,
        $_level: one.level,
        $_career: one.sex,
        $_guil_name: one.guildName,
        $_chenghao: one.title,
        $_head: one.portrait,
        $_headTitle: one.frame,
        $_herobase: one.card,
      }),
  );
}
