import { GuildBattleConst } from '../../../src/guild/war/GuildBattleConst';
import { chance } from '../../content/chance';
import { PEOPLE, people, personOf } from '../../content/people';
import { servers } from '../../content/servers';
import { FOCUS, HOLDS_OUT, PULL } from './tables';

/*
 * How a war goes. The people of all servers come at their own times, where their guild has decided to fight; so all of it
 * follows from what the real players do, and nothing else is kept. Damage counts in fights of a usual player: everybody
 * reads it in the HP that his own day knows.
 */

export interface War {
  from: number;
  until: number;
  /** Who holds the chapters when it begins. */
  holders: number[];
  /** People who are not in their usual guilds then. */
  moved: Record<number, number>;
  strikes: Strike[];
  calls: Call[];
}
interface Strike {
  at: number;
  who: number;
  guild: number;
  /** From 1 on. */
  chapter: number;
  force: number;
}
/** The master of a guild marks a chapter, and the members follow. */
interface Call {
  at: number;
  guild: number;
  chapter: number;
}

const { $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;
const CHAPTERS = HOLDS_OUT.length;
/** How often one of the people fights in a war. */
const FIGHTS = 4;
/** A call brings a member each so many seconds. */
const FOLLOWS = 180;
/** So much of its HP a boss then still has. */
const ABOUT_TO_FALL = 0.3;
/** Their strength falls from the first to the last, as `people` has it, and is a usual one in the middle. */
const USUAL = 105;
const MEAN = 2 - PEOPLE / (2 * USUAL);

interface Fighter {
  id: number;
  guild: number;
  force: number;
}
let everybody: Fighter[] | undefined;
/** The people of all servers who are in a guild. */
const fighters = (): Fighter[] => {
  everybody ??= servers.flatMap(({ serverID }) =>
    people(serverID, 1).flatMap(({ id, guildId: guild }) =>
      guild ? { id, guild, force: (2 - personOf(id) / USUAL) / MEAN } : [],
    ),
  );
  return everybody;
};
const ALL_PULL = PULL.reduce((sum, pull) => sum + pull, 0);

/** What somebody has done in each chapter, and in all. */
type Score = number[];
interface Taken {
  chapter: number;
  at: number;
  by: number;
  from: number;
}

/** A war as it stands at some moment. */
export class Front {
  readonly hp = [...HOLDS_OUT];
  readonly holders: number[];
  readonly guilds = new Map<number, Score>();
  readonly members = new Map<number, { guild: number; score: Score }>();
  /** What each guild has done to the boss who stands there now. */
  readonly #present = HOLDS_OUT.map(() => new Map<number, number>());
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
          at: war.from + Math.floor(length * chance(war.from, one.id, n)),
        })),
      )
      .filter(({ guild }) => guild)
      .sort((a, b) => a.at - b.at || a.id - b.id);
  }

  /** Lets happen what has happened until then, and says which chapters have been taken. */
  advance(now: number): Taken[] {
    const until = Math.min(now, this.#war.until);
    const { strikes } = this.#war;
    const due: Strike[] = this.followers(until);
    for (; this.#people[this.#nextPerson]?.at <= until; this.#nextPerson++) {
      const { id: who, guild, force, at } = this.#people[this.#nextPerson];
      due.push({ at, who, guild, chapter: this.chapterOf(guild, at), force: force * (0.9 + 0.2 * chance(at, who)) });
    }
    // Who plays comes after whoever has come in the same second.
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
  /** Members whom their master has called, until then. */
  private followers(until: number): Strike[] {
    return this.#war.calls.flatMap(({ at: called, guild, chapter }) => {
      const strikes: Strike[] = [];
      for (let at = called + FOLLOWS; at <= Math.min(until, called + FOCUS); at += FOLLOWS) {
        if (at <= this.#at) continue;
        const own = fighters().filter((one) => (this.#war.moved[one.id] ?? one.guild) === guild);
        const one = own[Math.floor(own.length * chance(at, guild))];
        if (one) strikes.push({ at, who: one.id, guild, chapter, force: one.force });
      }
      return strikes;
    });
  }
  /** Where a guild fights at that time: where its master calls, or as it has planned for the hour. */
  chapterOf(guild: number, at: number): number {
    const call = this.#war.calls.findLast((one) => one.guild === guild && one.at < at && at <= one.at + FOCUS);
    if (call) return call.chapter;
    let rest = ALL_PULL * chance(this.#war.from, guild, Math.floor((at - this.#war.from) / 3600));
    const i = PULL.findIndex((pull) => {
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

    // Whoever has done most to its boss holds the chapter, and the next one guards it.
    const from = this.holders[i] ?? 0;
    const by = this.leaderOf(chapter);
    this.holders[i] = by;
    this.hp[i] = HOLDS_OUT[i];
    present.clear();
    return by === from ? [] : [{ chapter, at, by, from }];
  }
  private leaderOf(chapter: number): number {
    const [first] = [...this.#present[chapter - 1]].sort(([a, one], [b, other]) => other - one || a - b);
    return first?.[0] ?? 0;
  }
  /** Chapters whose boss is about to fall, mostly by others than those who hold them. */
  get threatened(): number[] {
    return Array.from({ length: CHAPTERS }, (_, i) => i + 1).filter((chapter) => {
      const holder = this.holders[chapter - 1];
      return (
        holder && this.hp[chapter - 1] < ABOUT_TO_FALL * HOLDS_OUT[chapter - 1] && this.leaderOf(chapter) !== holder
      );
    });
  }
  heldBy(guild: number): number {
    return this.holders.filter((holder) => holder === guild).length;
  }
  /** Members of a guild who have fought, there or anywhere. */
  fought(guild: number, chapter: number = ALL): number {
    return [...this.members.values()].filter((one) => one.guild === guild && one.score[chapter]).length;
  }
}

/** By what they have done there, from the first place on. */
export function placed<T>(all: ReadonlyMap<number, T>, forceOf: (one: T) => number | undefined) {
  return [...all]
    .flatMap(([id, one]) => {
      const force = forceOf(one);
      return force ? { id, one, force, place: 0 } : [];
    })
    .sort((a, b) => b.force - a.force || a.id - b.id)
    .map((entry, i) => ({ ...entry, place: i + 1 }));
}
