import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GMingLabel } from '../../../src/guild/mining/GMingConst';
import { isOpen } from '../../core/gates';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { settings } from './tables';

// Stored data of the players in the mines

/** State of a real or simulated player in the mines. */
export interface Miner {
  /** Id of the point at which he is; 0 for the base. */
  point: number;
  /** Number of the pit in which he works; 0 for none. */
  pit: number;
  /** Time at which the work for the present reward began. */
  since: number;
  /** HP at the time `hpAt`. While the player is at the base, his HP increases from then on. */
  hp: number;
  hpAt: number;
}
/** Number of moves or attacks left at the time `at`. `addRestored` adds one for each period since then. */
export interface RestoredCount {
  count: number;
  at: number;
}
/** A past fight. */
export interface Fight {
  time: number;
  isWin: boolean;
  /** Attacker and defender, with their state after the fight. */
  sides: { id: number; point: number; pit: number; hp: number }[];
}
declare module '../../server/World' {
  interface World {
    miners?: {
      /** Simulated players in the mines, by id. */
      of: Record<number, Miner>;
      /** Last minute in which simulated players could leave or come. */
      minute: number;
    };
  }
  interface Role {
    mining: Miner & {
      moves: RestoredCount;
      attacks: RestoredCount;
      /** Number of purchases today, by type. */
      bought: Record<number, number>;
      fights: Fight[];
    };
  }
}

/** Returns the initial state of a player. */
export const newMiner = (now: number): Role['mining'] => ({
  point: 0,
  pit: 0,
  since: 0,
  hp: settings[GMingLabel.HP],
  hpAt: now,
  moves: { count: settings[GMingLabel.MOVES], at: now },
  attacks: { count: settings[GMingLabel.ATTACKS], at: now },
  bought: {},
  fights: [],
});
/** Returns whether a player has unlocked the mines and belongs to a guild. */
export const canMine = (server: GameServer, role: Role): boolean =>
  isOpen(server, role, OpenCVO.$_GMING) && !!role.values.$_guildId;
