import { enemiesOfWave } from '../../../world/content/curve';
import { beginFight } from '../../testing/fights';
import type { Game } from '../../testing/play';
import type { BattleMode } from '../flow/modes';

/** Returns the cards of three enemies. `share` is their total strength as a ratio of the usual power at this level. */
export const rats = (share: number, level = 12) => enemiesOfWave(level, share, [501, 502, 503]);

/** Begins a fight of one minute against these enemies, with all buttons. */
export function fightRats(game: Game, share: number, rules: Partial<BattleMode<object>> = {}): void {
  beginFight(game, { enemies: [rats(share)], time: 60_000 }, { buttons: { auto: true, exit: true }, ...rules });
}
