import { heroFragment } from '../../content/ids';
import type { GameServer } from '../../server/GameServer';
import type { Guild } from '../core/guilds';

type Treasure = [item: number, count: number];
/** Treasures of the boss. Every few guild levels add one. */
export const treasuresOf = (level: number): Treasure[] => {
  const all: Treasure[] = [
    [40_000_001, 5],
    [40_000_022, 20],
    [heroFragment(107), 10],
    [40_000_002, 2],
    [heroFragment(109), 10],
  ];
  return all.slice(0, 3 + Math.floor(level / 4));
};

type TreasureReceiver = (server: GameServer, guild: Guild, treasures: Treasure[], fighters: readonly number[]) => void;
/** Functions that receive the treasures after the event. The guild's auction registers one. */
export const treasureReceivers: TreasureReceiver[] = [];
