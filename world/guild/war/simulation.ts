import { GuildBattleConst } from '../../../src/guild/war/GuildBattleConst';
import { averageProgress, bossHp } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { SIMULATED_PLAYERS, simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ATTRACTION, BOSS_HP, MARK_SECONDS } from './tables';

/*
 * Simulation of a war. The guilds fight for nine chapters, which are places on a map. A boss guards each of them.
 *
 * Only the actions of real players are stored. The fights of simulated players are always computed with the same times
 * and results, so the server can repeat the simulation after a restart.
 *
 * Damage (`force`) is measured in fights of an average player: 1 is the damage of one such fight. The server converts
 * it to HP for each client with `averageDamage`, because the HP depend on the age of the client's server.
 */

/** All times are in server seconds. */
export interface War {
  from: number;
  until: number;
  /** Ids of the guilds that held the chapters at the start; 0 for none. */
  holders: number[];
  /** Present guild of each simulated player who had left his original guild before the war. */
  moved: Record<number, number>;
  /** Fights of real players. */
  strikes: Strike[];
  /** Chapters in which the masters of guilds have told their members to fight. */
  calls: Mark[];
}
/** A fight against the boss of a chapter. */
interface Strike {
  at: number;
  /** Role id. */
  who: number;
  guild: number;
  /** Number of the chapter, starting with 1. */
  chapter: number;
  force: number;
}
/** A chapter that the master of a guild has marked. For some time, the members fight there. */
interface Mark {
  at: number;
  guild: number;
  chapter: number;
}

/**
 * Returns the damage in HP that an average player does in one fight. It depends on the role's server day, because players
 * become stronger over time.
 */
export const averageDamage = (server: GameServer, role: Role): number =>
  bossHp(averageProgress(server.openDayOf(role)).level, FIGHT_SECONDS);

const { $_TOTAL_RANK_INDEX: ALL } = GuildBattleConst;
const CHAPTERS = BOSS_HP.length;
/** Number of fights of each simulated player per war. */
const FIGHTS = 4;
/**
 * Seconds between two additional fights in a marked chapter. Simulated guild members fight there in addition to their
 * usual `FIGHTS`.
 */
const FOLLOWER_INTERVAL = 180;
/** The boss of a threatened chapter has less than this ratio of his full HP. */
const THREATENED_HP = 0.3;
/** Strength of a simulated player. It falls linearly from the strongest (number 0) to the weakest. */
const strengthOf = (number: number) => 2 - number / 105;
const AVERAGE_STRENGTH = strengthOf(SIMULATED_PLAYERS / 2);

interface Fighter {
  id: number;
  guild: number;
  force: number;
}
let allFighters: Fighter[] | undefined;
/** Simulated players of all servers who are in a guild. */
const fighters = (): Fighter[] => {
  allFighters ??= servers.flatMap(({ serverID }) =>
    simulatedPlayers(serverID, 1).flatMap(({ id, guildId: guild }) =>
      guild ? { id, guild, force: strengthOf(simulatedPlayerNumber(id)) / AVERAGE_STRENGTH } : [],
    ),
  );
  return allFighters;
};
const TOTAL_ATTRACTION = ATTRACTION.reduce((sum, weight) => sum + weight, 0);

/** Damage by chapter, with the total at index 0. */
type Score = number[];
/** A guild or a player in a ranking by damage. */
interface RankingEntry {
  id: number;
  force: number;
  /** 1 is the best. */
  rank: number;
}
/** A chapter that a guild (`by`) has taken from another one (`from`, 0 for none). */
interface Taken {
  chapter: number;
  at: number;
  by: number;
  from: number;
}

/** Sorts guilds or players by damage and adds their ranks. `scores` contains them by id. */
const rankingOf = <T>(scores: ReadonlyMap<number, T>, forceOf: (score: T) => number | undefined): RankingEntry[] =>
  [...scores]
    .flatMap(([id, score]) => {
      const force = forceOf(score);
      return force ? { id, force, rank: 0 } : [];
    })
    .sort((a, b) => b.force - a.force || a.id - b.id)
    .map((entry, i) => ({ ...entry, rank: i + 1 }));

/** State of a war at a certain time. `advance(…)` continues it. */
export class WarSimulation {
  /** Remaining HP of the bosses, by chapter. */
  readonly hp = [...BOSS_HP];
  /** Ids of the guilds that hold the chapters; 0 for none. */
  readonly holders: number[];
  /** Damage of each guild. */
  readonly guilds = new Map<number, Score>();
  /** Damage of each player. */
  readonly members = new Map<number, { guild: number; score: Score }>();
  /** Damage of each guild to the present boss, by chapter. */
  readonly #damageToBosses = BOSS_HP.map(() => new Map<number, number>());
  readonly #war: War;
  /** The usual `FIGHTS` of all simulated players, by time. `followers` returns the additional ones. */
  readonly #fights: (Fighter & { at: number })[];
  /** Time up to which the simulation has run. */
  #at: number;
  // Indexes of the next fight of a simulated player and of a real one
  #nextFight = 0;
  #nextStrike = 0;

  constructor(war: War) {
    this.#war = war;
    this.#at = war.from;
    this.holders = [...war.holders];
    const length = war.until - war.from;
    this.#fights = fighters()
      .flatMap((fighter) =>
        Array.from({ length: FIGHTS }, (_, n) => ({
          ...fighter,
          guild: war.moved[fighter.id] ?? fighter.guild,
          at: war.from + Math.floor(length * pseudoRandom(war.from, fighter.id, n)),
        })),
      )
      .filter(({ guild }) => guild)
      .sort((a, b) => a.at - b.at || a.id - b.id);
  }

  /** Runs the simulation up to a time. Returns the chapters that have been taken. */
  advance(now: number): Taken[] {
    const until = Math.min(now, this.#war.until);
    const { strikes } = this.#war;
    const simulated: Strike[] = this.followers(until);
    for (; this.#fights[this.#nextFight]?.at <= until; this.#nextFight++) {
      const { id: who, guild, force, at } = this.#fights[this.#nextFight];
      simulated.push({
        at,
        who,
        guild,
        chapter: this.chapterOf(guild, at),
        force: force * (0.9 + 0.2 * pseudoRandom(at, who)),
      });
    }
    // If a real and a simulated player fight in the same second, the simulated one comes first.
    simulated.sort((a, b) => a.at - b.at);
    const taken: Taken[] = [];
    for (const strike of simulated) {
      while (strikes[this.#nextStrike]?.at < strike.at) taken.push(...this.apply(strikes[this.#nextStrike++]));
      taken.push(...this.apply(strike));
    }
    while (this.#nextStrike < strikes.length) taken.push(...this.apply(strikes[this.#nextStrike++]));
    this.#at = Math.max(this.#at, until);
    return taken;
  }
  /**
   * Additional fights of simulated members in marked chapters, from the present time of the simulation until `until`.
   */
  private followers(until: number): Strike[] {
    return this.#war.calls.flatMap(({ at: markedAt, guild, chapter }) => {
      const strikes: Strike[] = [];
      const end = Math.min(until, markedAt + MARK_SECONDS);
      for (let at = markedAt + FOLLOWER_INTERVAL; at <= end; at += FOLLOWER_INTERVAL) {
        if (at <= this.#at) continue;
        const members = fighters().filter((fighter) => (this.#war.moved[fighter.id] ?? fighter.guild) === guild);
        const member = members[Math.floor(members.length * pseudoRandom(at, guild))];
        if (member) strikes.push({ at, who: member.id, guild, chapter, force: member.force });
      }
      return strikes;
    });
  }
  /** Chapter in which a guild fights at a time: the marked one, or a random one that changes each hour. */
  chapterOf(guild: number, at: number): number {
    const isValid = (mark: Mark) => mark.guild === guild && mark.at < at && at <= mark.at + MARK_SECONDS;
    const mark = this.#war.calls.findLast(isValid);
    if (mark) return mark.chapter;
    let remaining = TOTAL_ATTRACTION * pseudoRandom(this.#war.from, guild, Math.floor((at - this.#war.from) / 3600));
    const index = ATTRACTION.findIndex((weight) => {
      remaining -= weight;
      return remaining < 0;
    });
    return index + 1;
  }
  /** Applies the damage of a fight. Returns the chapter if a guild has taken it. */
  private apply({ at, who, guild, chapter, force }: Strike): Taken[] {
    const i = chapter - 1;
    const damage = Math.min(this.hp[i], force);
    const member = this.members.get(who) ?? { guild, score: [] };
    const score = this.guilds.get(guild) ?? [];
    for (const list of [member.score, score]) {
      for (const index of [ALL, chapter]) list[index] = (list[index] ?? 0) + damage;
    }
    this.members.set(who, member);
    this.guilds.set(guild, score);
    const damageToBoss = this.#damageToBosses[i];
    damageToBoss.set(guild, (damageToBoss.get(guild) ?? 0) + damage);
    this.hp[i] -= damage;
    if (this.hp[i] > 0) return [];

    // The guild with the most damage gets the chapter, and a new boss appears.
    const from = this.holders[i] ?? 0;
    const by = this.leaderOf(chapter);
    this.holders[i] = by;
    this.hp[i] = BOSS_HP[i];
    damageToBoss.clear();
    return by === from ? [] : [{ chapter, at, by, from }];
  }
  /** Guild with the most damage to the present boss of a chapter; 0 for none. */
  private leaderOf(chapter: number): number {
    const [first] = [...this.#damageToBosses[chapter - 1]].sort(
      ([idA, damageA], [idB, damageB]) => damageB - damageA || idA - idB,
    );
    return first?.[0] ?? 0;
  }
  /** Chapters that another guild is about to take: it has done the most damage, and the boss is almost defeated. */
  get threatened(): number[] {
    return Array.from({ length: CHAPTERS }, (_, i) => i + 1).filter((chapter) => {
      const holder = this.holders[chapter - 1];
      return holder && this.hp[chapter - 1] < THREATENED_HP * BOSS_HP[chapter - 1] && this.leaderOf(chapter) !== holder;
    });
  }
  /** Number of chapters that a guild holds. */
  heldCount(guild: number): number {
    return this.holders.filter((holder) => holder === guild).length;
  }
  /** Number of members of a guild who have fought in a chapter or, by default, in any chapter. */
  fighterCount(guild: number, chapter: number = ALL): number {
    return [...this.members.values()].filter((member) => member.guild === guild && member.score[chapter]).length;
  }
  /** Ranking of the guilds in a chapter or, by default, in the whole war. */
  guildRanking(chapter: number = ALL): RankingEntry[] {
    return rankingOf(this.guilds, (score) => score[chapter]);
  }
  /** Ranking of the players in a chapter or, by default, in the whole war. */
  memberRanking(chapter: number = ALL): RankingEntry[] {
    return rankingOf(this.members, ({ score }) => score[chapter]);
  }
}
