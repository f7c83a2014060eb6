import { heroFragment } from '../../content/ids';
import type { GameServer } from '../../server/GameServer';
import type { Guild } from '../core/guilds';

type Treasure = [item: number, count: number];
/** Returns the treasures that a guild can win from its boss: three, and one more for every four guild levels. */
export const treasuresOf = (guildLevel: number): Treasure[] => {
  const all: Treasure[] = [
    [40_000_001, 5],
    [40_000_022, 20],
    [heroFragment(107), 10],
    [40_000_002, 2],
    [heroFragment(109), 10],
  ];
  return all.slice(0, 3 + Math.floor(guildLevel / 4));
};

type TreasureReceiver = (server: GameServer, guild: Guild, treasures: Treasure[], fighters: readonly number[]) => void;
/**
 * Functions that are called for each guild when the fights against the guild bosses have ended. The auction house
 * registers one, which decides by the number of `fighters` how many of the `treasures` the guild wins.
 */
export const treasureReceivers: TreasureReceiver[] = [];
