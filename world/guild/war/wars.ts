import { GuildBattleSelfInfoCMD } from '../../../src/guild/war/messages';
import { lastOpeningHours } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { War } from './simulation';

// Stored data of the guild war, and the progress of each player in it

/** A box that a member has opened. */
export interface Box {
  index: number;
  /** Name of the member. */
  name: string;
  item: number;
  count: number;
}
/** Opened boxes of a guild. `had` contains the ids of simulated members who have opened one. */
export interface GuildBoxes {
  opened: Box[];
  had: number[];
}
export interface GuildWar extends War {
  isOver: boolean;
  /** By guild id. */
  boxes: Record<number, GuildBoxes>;
}
declare module '../../server/World' {
  interface World {
    /** The latest war. */
    guildWar?: GuildWar;
    /**
     * End of the last finished war, and the ids of the guilds that collect taxes from its chapters. Chapters are places
     * on the map of the war.
     */
    guildTaxes?: { since: number; holders: number[] };
  }
  interface Role {
    guildWar: {
      /** Start of the war to which these values belong. */
      war: number;
      /** Guild for which the player fights in this war; 0 if he has not fought yet. */
      guild: number;
      challenges: number;
      /** Time of the last challenge. */
      time: number;
      /** Number of additional challenges that the player has bought. */
      bought: number;
      /** True if the player has opened a box. */
      hasBox: boolean;
      /** Number of tax payments that the player has collected since the last finished war. */
      taxes: number;
      /** End of that war. */
      since: number;
    };
  }
}

/** Returns the chapter that the master of a guild has marked last, and when he did that; both are 0 if there is none. */
export const lastMarkOf = ({ calls }: GuildWar, guildId: number): { chapter: number; at: number } =>
  calls.findLast(({ guild }) => guild === guildId) ?? { chapter: 0, at: 0 };

export const newProgress = (): Role['guildWar'] => ({
  war: 0,
  guild: 0,
  challenges: 0,
  time: 0,
  bought: 0,
  hasBox: false,
  taxes: 0,
  since: 0,
});
/** Returns the player's progress in today's war. Resets the progress of earlier wars, except the taxes. */
export function progressOf(server: GameServer, role: Role): Role['guildWar'] {
  const { from } = lastOpeningHours(server, 'guildWar');
  const war = server.dayOf(from) === server.dayOf() ? from : 0;
  const { taxes, since } = role.guildWar;
  if (role.guildWar.war !== war) role.guildWar = { ...newProgress(), war, taxes, since };
  return role.guildWar;
}
/** True if the player has already fought for another guild in today's war. */
export function hasFoughtForOthers(server: GameServer, role: Role): boolean {
  const { guild } = progressOf(server, role);
  return !!guild && guild !== role.values.$_guildId;
}
/** Returns how often the player has fought for his present guild. Only a player who has fought for it can open a box. */
export const ownChallenges = (server: GameServer, role: Role): number =>
  hasFoughtForOthers(server, role) ? 0 : progressOf(server, role).challenges;

export function sendProgress(server: GameServer, role: Role): void {
  const { time, bought, hasBox } = progressOf(server, role);
  const counts = { $_enterTime: time, $_enterCount: ownChallenges(server, role), $_buyCount: bought };
  const $_isServerCanEnter = !hasFoughtForOthers(server, role);
  server.push(GuildBattleSelfInfoCMD, { ...counts, $_isGetAward: hasBox, $_isServerCanEnter }, role);
}
