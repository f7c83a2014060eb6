import { enemiesOfWave } from '../../../world/content/curve';
import { beginFight } from '../../testing/fights';
import type { Game } from '../../testing/play';
import type { BattleMode } from '../flow/modes';

/**
 * Returns the cards of three enemies. Their total power is `strength` times that of an average line-up at this level.
 */
export const rats = (strength: number, level = 12) => enemiesOfWave(level, strength, [501, 502, 503]);

/**
 * Begins a fight against `rats` with a time limit of one minute. Also shows the buttons `auto` and `exit`, which are
 * hidden by default.
 */
export function fightRats(game: Game, strength: number, rules: Partial<BattleMode<object>> = {}): void {
  beginFight(game, { enemies: [rats(strength)], time: 60_000 }, { buttons: { auto: true, exit: true }, ...rules });
}
