import { GuildBattleConst } from '../../../src/guild/war/GuildBattleConst';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { SIMULATED_PLAYERS, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { ATTRACTION, BOSS_HP, FOCUS } from './tables';

/*
 * Simulation of a war. Simulated players fight at fixed times in the chapter that their guild has chosen. So the whole
 * course follows from the actions of real players, and only these are stored. Damage (`force`) is measured in fights of
 * an average player. Each client gets it converted to HP, which depend on the day of its server.
 */

export interface War {
  from: number;
  until: number;
  /** Holders of the chapters at the start. */
  holders: number[];
  /** Simulated players who had left their original guild at the start. */
  moved: Record<number, number>;
  // Fights of real players, and marks of all masters
  strikes: Strike[];
  calls: Call[];
}
interface Strike {
  at: number;
  who: number;
  guild: number;
  /** 1-based. */
  chapter: number;
  force: number;
}
/** A mark by the master of a guild. His members then fight in that chapter. */
interface Call {
  at: number;
  guild: number;
  chapter: number;
}

const { $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;
const CHAPTERS = BOSS_HP.length;
/** Number of fights of each simulated player per war. */
const FIGHTS = 4;
/** Seconds between two members who follow a mark. */
const FOLLOWER_SECONDS = 180;
/** Part of a boss's HP below which the chapter counts as threatened. */
const THREATENED_HP = 0.3;
/** The strength of simulated players falls linearly from the first to the last; the average is 1. */
const USUAL = 105;
const MEAN = 2 - SIMULATED_PLAYERS / (2 * USUAL);

interface Fighter {
  id: number;
  guild: number;
  force: number;
}
let everybody: Fighter[] | undefined;
/** Simulated players of all servers who are in a guild. */
const fighters = (): Fighter[] => {
  everybody ??= servers.flatMap(({ serverID }) =>
    simulatedPlayers(serverID, 1).flatMap(({ id, guildId: guild }) =>
      guild ? { id, guild, force: (2 - simulatedPlayerNumber(id) / USUAL) / MEAN } : [],
    ),
  );
  return everybody;
};
const TOTAL_ATTRACTION = ATTRACTION.reduce((sum, pull) => sum + pull, 0);

/** Damage by chapter, with the total at index 0. */
type Score = number[];
interface Taken {
  chapter: number;
  at: number;
  by: number;
  from: number;
}

/** State of a war at a certain time. */
export class Front {
  readonly hp = [...BOSS_HP];
  readonly holders: number[];
  readonly guilds = new Map<number, Score>();
  readonly members = new Map<number, { guild: number; score: Score }>();
  /** Damage of each guild to the present boss of each chapter. */
  readonly #present = BOSS_HP.map(() => new Map<number, number>());
  readonly #war: War;
  readonly #people: (Fighter & { at: number })[];
  #at: number;
  #nextPerson = 0;
  #nextStrike = 0;

  constructor(war: War) {
    this.#war = war;
    this.#at = war.from;
    this.holders = [...war.holders];
    const length = war.until - war.from;
    this.#people = fighters()
      .flatMap((one) =>
        Array.from({ length: FIGHTS }, (_, n) => ({
          ...one,
          guild: war.moved[one.id] ?? one.guild,
          at: war.from + Math.floor(length * pseudoRandom(war.from, one.id, n)),
        })),
      )
      .filter(({ guild }) => guild)
      .sort((a, b) => a.at - b.at || a.id - b.id);
  }

  /** Runs the simulation up to a time. Returns the chapters that have been taken. */
  advance(now: number): Taken[] {
    const until = Math.min(now, this.#war.until);
    const { strikes } = this.#war;
    const due: Strike[] = this.followers(until);
    for (; this.#people[this.#nextPerson]?.at <= until; this.#nextPerson++) {
      const { id: who, guild, force, at } = this.#people[this.#nextPerson];
      due.push({
        at,
        who,
        guild,
        chapter: this.chapterOf(guild, at),
        force: force * (0.9 + 0.2 * pseudoRandom(at, who)),
      });
    }
    // If a real and a simulated player fight in the same second, the simulated one comes first.
    due.sort((a, b) => a.at - b.at);
    const taken: Taken[] = [];
    for (const one of due) {
      while (strikes[this.#nextStrike]?.at < one.at) taken.push(...this.strike(strikes[this.#nextStrike++]));
      taken.push(...this.strike(one));
    }
    while (this.#nextStrike < strikes.length) taken.push(...this.strike(strikes[this.#nextStrike++]));
    this.#at = Math.max(this.#at, until);
    return taken;
  }
  /** Fights of members who follow a mark, up to a time. */
  private followers(until: number): Strike[] {
    return this.#war.calls.flatMap(({ at: called, guild, chapter }) => {
      const strikes: Strike[] = [];
      for (let at = called + FOLLOWER_SECONDS; at <= Math.min(until, called + FOCUS); at += FOLLOWER_SECONDS) {
        if (at <= this.#at) continue;
        const own = fighters().filter((one) => (this.#war.moved[one.id] ?? one.guild) === guild);
        const one = own[Math.floor(own.length * pseudoRandom(at, guild))];
        if (one) strikes.push({ at, who: one.id, guild, chapter, force: one.force });
      }
      return strikes;
    });
  }
  /** Chapter in which a guild fights at a time: the marked one, or a random one that changes each hour. */
  chapterOf(guild: number, at: number): number {
    const call = this.#war.calls.findLast((one) => one.guild === guild && one.at < at && at <= one.at + FOCUS);
    if (call) return call.chapter;
    let rest = TOTAL_ATTRACTION * pseudoRandom(this.#war.from, guild, Math.floor((at - this.#war.from) / 3600));
    const i = ATTRACTION.findIndex((pull) => {
      rest -= pull;
      return rest < 0;
    });
    return i + 1;
  }
  private strike({ at, who, guild, chapter, force }: Strike): Taken[] {
    const i = chapter - 1;
    const done = Math.min(this.hp[i], force);
    const member = this.members.get(who) ?? { guild, score: [] };
    const score = this.guilds.get(guild) ?? [];
    for (const list of [member.score, score]) {
      for (const index of [ALL, chapter]) list[index] = (list[index] ?? 0) + done;
    }
    this.members.set(who, member);
    this.guilds.set(guild, score);
    const present = this.#present[i];
    present.set(guild, (present.get(guild) ?? 0) + done);
    this.hp[i] -= done;
    if (this.hp[i] > 0) return [];

    // The guild with the most damage gets the chapter, and a new boss appears.
    const from = this.holders[i] ?? 0;
    const by = this.leaderOf(chapter);
    this.holders[i] = by;
    this.hp[i] = BOSS_HP[i];
    present.clear();
    return by === from ? [] : [{ chapter, at, by, from }];
  }
  private leaderOf(chapter: number): number {
    const [first] = [...this.#present[chapter - 1]].sort(([a, one], [b, other]) => other - one || a - b);
    return first?.[0] ?? 0;
  }
  /** Chapters whose boss is almost defeated, with most of the damage from another guild than the holder. */
  get threatened(): number[] {
    return Array.from({ length: CHAPTERS }, (_, i) => i + 1).filter((chapter) => {
      const holder = this.holders[chapter - 1];
      return holder && this.hp[chapter - 1] < THREATENED_HP * BOSS_HP[chapter - 1] && this.leaderOf(chapter) !== holder;
    });
  }
  heldBy(guild: number): number {
    return this.holders.filter((holder) => holder === guild).length;
  }
  /** Number of members of a guild who have fought in a chapter, or in any. */
  fought(guild: number, chapter: number = ALL): number {
    return [...this.members.values()].filter((one) => one.guild === guild && one.score[chapter]).length;
  }
}

/** Ranking by damage. */
export function rankingOf<T>(all: ReadonlyMap<number, T>, forceOf: (one: T) => number | undefined) {
  return [...all]
    .flatMap(([id, one]) => {
      const force = forceOf(one);
      return force ? { id, one, force, place: 0 } : [];
    })
    .sort((a, b) => b.force - a.force || a.id - b.id)
    .map((entry, i) => ({ ...entry, place: i + 1 }));
}
