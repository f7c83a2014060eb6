import type { NoticeValue } from '../../core/notices';
import type { Boss } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

// Stored data of the guild boss. Each event is a hunt, in which every guild attacks a boss of its own

/** Boss of a guild. When he is defeated, he rises again at once with full HP. */
export interface GuildBoss extends Boss {
  /** Ids of the simulated members. The server attacks for them. */
  fighters: number[];
  /** By member id: score taken from other players, minus score lost to them. */
  taken: Record<number, number>;
  /** By id of a simulated member: number of his attacks. */
  attacks?: Record<number, number>;
}
export interface News {
  /** Id of the text. */
  id: number;
  /** Values that are inserted into the text. */
  told: NoticeValue[];
  /** In server seconds. */
  time: number;
  /** Ids of the players whom the news is about. */
  players: number[];
  /** Ids of their guilds. */
  guilds: number[];
}
/** One guild boss event on a server. `from` and `until` are its start and end in server seconds. */
export interface Hunt {
  from: number;
  until: number;
  /** Boss of each guild, by guild id. */
  bosses: Record<number, GuildBoss>;
  news: News[];
  isOver: boolean;
}
declare module '../../server/World' {
  interface World {
    /** Latest guild boss event of each server. */
    guildHunts?: Record<number, Hunt>;
  }
  interface Role {
    guildBoss: {
      /** Start of the event to which these values belong. */
      hunt: number;
      /** Number of attacks on the boss. */
      attacks: number;
      /** Number of attacks on other players. */
      grabs: number;
      /** Server time in seconds from which the player can attack the boss again. */
      rest: number;
      /** Server time in seconds from which the player can attack another player again. */
      restGrab: number;
      /** Score taken from other players. */
      taken: number;
    };
  }
}

/** Returns the running event of a server or, if there is none, the last one. */
export const huntOf = ({ world }: GameServer, serverId: number): Hunt | undefined => world.guildHunts?.[serverId];
/** Returns the boss of the player's guild in that event. */
export const guildBossOf = (server: GameServer, role: Role): GuildBoss | undefined =>
  huntOf(server, role.server)?.bosses[role.values.$_guildId];
/** Returns the ids of the members who have attacked the boss. */
export const participantsOf = ({ damage }: GuildBoss): number[] => Object.keys(damage).map(Number);

/** Returns a player's data at the start of an event. `hunt` is that time in server seconds. */
export const newProgress = (hunt = 0): Role['guildBoss'] => ({
  hunt,
  attacks: 0,
  grabs: 0,
  rest: 0,
  restGrab: 0,
  taken: 0,
});
/** Returns the player's data in the running event. Resets them when an event has begun or ended. */
export function progressOf(server: GameServer, role: Role): Role['guildBoss'] {
  const hunt = huntOf(server, role.server);
  const from = hunt && !hunt.isOver ? hunt.from : 0;
  if (role.guildBoss.hunt !== from) role.guildBoss = newProgress(from);
  return role.guildBoss;
}
