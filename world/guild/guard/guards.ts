import type { Player } from '../../core/players';
import type { Role } from '../../server/World';

// What the server keeps of the guild's guard

export interface Report {
  /** The kind of the fight, and `ReportSide`. */
  type: number;
  other: number;
  isWin: boolean;
  score: number;
  time: number;
  /** Who was helped, or has helped; 0 for nobody. */
  friend: number;
}
/** Somebody asks for help against an enemy. */
export interface Call {
  by: number;
  foe: number;
  time: number;
  /** How many people have come in vain. */
  tries?: number;
}
declare module '../core/guilds' {
  interface Guild {
    guard?: { from: number; calls: Call[] };
  }
}
declare module '../../server/World' {
  interface Role {
    guildGuard: {
      /** The time that this tells of; 0 for none. */
      from: number;
      until: number;
      isOver: boolean;
      /** Each point of it also brings one of the guard's coins, which he keeps. */
      score: number;
      // By the kind of the fight
      used: number[];
      bought: number[];
      /** When an attack comes back; 0 for never. */
      next: number;
      /** Rewards that he has claimed: his own, those of the guild. */
      claimed: [number[], number[]];
      /** Whom he can attack, for how much; 0 when he has won. */
      targets: { id: number; score: number }[];
      /** How often he has looked for others. */
      looks: number;
      /** When he last has by himself. */
      looked: number;
      beaten: number[];
      /** Who has broken through, and has not been answered yet. */
      breaches: number[];
      /** People whom he has attacked, and who will come. */
      grudges: number[];
      reports: Report[];
      /** Up to when standing guard has brought score. */
      paid: number;
    };
  }
}

/** Less for each enemy who has broken through. */
export const WATCH = { least: 2, most: 6 };
const MOST_REPORTS = 30;

/** How strong somebody is beside the player. */
export const share = (role: Role, { power }: Player) => power / (role.values.f_fight || 1);

export type Guard = Role['guildGuard'];
export const first = (from = 0, until = 0, now = 0): Guard => ({
  from,
  until,
  isOver: false,
  score: 0,
  used: [0, 0, 0],
  bought: [0, 0, 0],
  next: 0,
  claimed: [[], []],
  targets: [],
  looks: 0,
  looked: 0,
  beaten: [],
  breaches: [],
  grudges: [],
  reports: [],
  paid: now,
});
/** What standing guard brings in a period. */
export const watchOf = ({ breaches }: Guard) => Math.max(WATCH.least, WATCH.most - breaches.length);
/** Adds to what he reads of his fights. */
export const report = (role: Role, one: Report) => {
  role.guildGuard.reports = [one, ...role.guildGuard.reports].slice(0, MOST_REPORTS);
};
