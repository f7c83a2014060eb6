import { QuanMingRankInfo } from '../../../src/activity/goalrace/records';
import { currentPeriod, type EventName } from '../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { board, players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { awardsOf, dailyAverage, goalsOf, kindOf, minimumScore } from './kinds';

declare module '../../server/World' {
  interface Role {
    /** State of the single-server races, by race id. */
    goalRaces: Record<number, RaceState>;
    /** State of the cross-server races, by race id. */
    crossRaces: Record<number, RaceState>;
  }
}
/** A role's state in a race. */
interface RaceState {
  /** How often the role had done each deed when the race began. Only later deeds count for the race. */
  since: Deeds;
  /** Claimed goals, 0-based. */
  claimed: number[];
  /** Last known rank; 0 if the role was not ranked. */
  place: number;
  /** Rank at the end of the race; 0 if the role was not ranked. Undefined while the race is running. */
  finalPlace?: number;
}

export interface Race {
  id: number;
  /** The action that brings points, such as recruiting: an id of `raceKinds`. */
  kind: number;
  /** Number of the event's period in which the race takes place, 1-based (see `EventPeriod`). */
  n: number;
}
interface Options {
  /** Field of `Role` that contains the state of these races. */
  part: 'goalRaces' | 'crossRaces';
  event: EventName;
  races: readonly Race[];
  /** Precedes the name of the race in mails. */
  name: string;
  /** Returns the players who compete. Default: the players of the same server. */
  competitors?: typeof players;
  /** Sends the state to the client. `changed` contains the races whose state has changed. */
  sendState(role: Role, changed: readonly Race[]): void;
  /** Called when a race in which the role took part has ended. */
  onEnd?(role: Role, race: Race): void;
  /** Called when the role has dropped in a ranking. */
  onRankDrop?(role: Role, race: Race): void;
}

const DAY = 86_400;
const RACE_DAYS = 7;
/** Index of the reward for all ranks after the third. */
const LAST_AWARD = 3;
const RANK_CHECK_MINUTES = 30;

/**
 * Runs the single-server or the cross-server races. The score of a role is the number of deeds that count for the race,
 * such as draws, since the first day of the race.
 */
export function runRaces(
  server: GameServer,
  { part, event, races, name, competitors = players, sendState, onEnd, onRankDrop }: Options,
) {
  const { rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  const running = (role: Role): Race[] => {
    const period = currentPeriod(server, role, event);
    return period ? races.filter(({ n }) => n === period.n) : [];
  };
  const progress = (role: Role, { id, kind }: Race): number => {
    const state = role[part][id];
    return state ? progressOf(role, kindOf(kind).deed, state.since) : 0;
  };
  const claimsOf = (role: Role, race: Race): Claims => ({
    claimed: role[part][race.id].claimed,
    rewards: goalsOf(race.kind).map(({ target, gains }, id) => {
      return { id, gains, isReached: progress(role, race) >= target };
    }),
  });
  /** Returns the ranked players. `days` is the number of days for which the simulated players have scored. */
  const ranking = (role: Role, race: Race, days = daysOf(role)) => {
    const averageScore = days * dailyAverage(race.kind);
    const scoreOf = (player: Role) => progress(player, race);
    const { list } = board(server, role, `${part}${race.id}`, averageScore, scoreOf, competitors);
    return list.filter(({ value }) => value >= minimumScore(race.kind));
  };
  /** Returns the number of days since the current races began. */
  const daysOf = (role: Role) => (server.seconds - (currentPeriod(server, role, event)?.from ?? server.seconds)) / DAY;
  /** Returns the role's rank; 0 if it is not ranked. */
  const placeOf = (role: Role, race: Race) => ranking(role, race).find(({ id }) => id === role.id)?.place ?? 0;

  /**
   * Saves the final ranks of a role and of all competitors whose race has also ended. Call it before the state of any
   * of them is deleted, because a role without state is no longer ranked.
   */
  const saveFinalPlaces = (role: Role, race: Race) => {
    const places = new Map(ranking(role, race, RACE_DAYS).map(({ id, place }) => [id, place]));
    const competitorIds = new Set(competitors(server, role).map(({ id }) => id));
    for (const one of server.world.roles) {
      const state = one[part][race.id];
      const isRanked = one === role || competitorIds.has(one.id);
      if (isRanked && state && !running(one).includes(race)) state.finalPlace ??= places.get(one.id) ?? 0;
    }
  };
  /** Mails the ranking rewards of finished races and starts new ones. */
  const updateRaces = (role: Role) => {
    const current = running(role);
    for (const race of races) {
      if (current.includes(race) || !role[part][race.id]) continue;
      if (role[part][race.id].finalPlace === undefined) saveFinalPlaces(role, race);
      const place = role[part][race.id].finalPlace;
      delete role[part][race.id];
      onEnd?.(role, race);
      if (!place) continue;
      const { gains } = awardsOf(race.kind)[Math.min(place - 1, LAST_AWARD)];
      const title = `${name}${kindOf(race.kind).name}排行`;
      sendMail(server, role.id, { title, text: `恭喜你获得第${place}名，请领取你的奖励！`, gains });
    }
    const isFirst = currentPeriod(server, role, event)?.first === 1;
    for (const { id } of current) role[part][id] ??= { since: isFirst ? {} : todaysStart(role), claimed: [], place: 0 };
  };
  for (const race of races) {
    mailUnclaimed(server, `${name}${kindOf(race.kind).name}`, (role) =>
      role[part][race.id] && !running(role).includes(race) ? [claimsOf(role, race)] : [],
    );
  }
  const checkRankDrop = (role: Role) => {
    if (!onRankDrop) return;
    for (const race of running(role)) {
      const place = placeOf(role, race);
      const state = role[part][race.id];
      if (state.place && (!place || place > state.place)) onRankDrop(role, race);
      state.place = place;
    }
  };

  rolePart(part, () => ({}));
  eachDay((role) => {
    updateRaces(role);
    sendState(role, running(role));
  });
  onEnter((role) => {
    updateRaces(role);
    sendState(role, running(role));
    checkRankDrop(role);
  });
  eachMinute((serverId, minute, isPast) => {
    if (isPast || minute % RANK_CHECK_MINUTES) return;
    for (const { role } of server.sessions) if (role?.server === serverId) checkRankDrop(role);
  });
  onDeed(server, (role, deed) => {
    const changed = running(role).filter(({ id, kind }) => kindOf(kind).deed === deed && !!role[part][id]);
    if (changed.length) sendState(role, changed);
  });
  // Test roles have played on all previous days and have claimed all reached goals except the last one.
  onGrowTo((role) => {
    role[part] = {};
    updateRaces(role);
    for (const race of running(role)) {
      const state = role[part][race.id];
      state.since = deedsAgo(role, daysOf(role));
      const reached = goalsOf(race.kind).filter(({ target }) => target <= progress(role, race));
      state.claimed = [...reached.keys()].slice(0, -1);
    }
  });

  return {
    running,
    progress,
    ranking,
    claimed: (role: Role, { id }: Race): readonly number[] => role[part][id]?.claimed ?? [],
    /** Claims the reward of a goal. Returns 0, or the reason why the server refuses. */
    claim(role: Role, id: number, goal: number): number {
      const race = running(role).find((one) => one.id === id && role[part][id]);
      return race ? claim(server, role, claimsOf(role, race), goal, Refusal.EXPIRED) : Refusal.EXPIRED;
    },
  };
}

/** Converts a ranking to the format of the messages. */
export function toRankMessage(
  kind: number,
  list: ReturnType<ReturnType<typeof runRaces>['ranking']>,
): QuanMingRankInfo[] {
  return list.map(
    (player) =>
      new QuanMingRankInfo({
        $_rank: player.place,
        $_type: kind,
        $_role_id: player.id,
        $_name: player.name,
        $_rank_value: player.value,
        $_level: player.level,
        $_career: player.sex,
        $_guil_name: player.guildName,
        $_chenghao: player.title,
        $_head: player.portrait,
        $_headTitle: player.frame,
        $_herobase: player.card,
      }),
  );
}
