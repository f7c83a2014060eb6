import { foes } from '../../../world/content/curve';
import { beginFight } from '../../testing/fights';
import type { Game } from '../../testing/play';
import type { BattleMode } from '../flow/modes';

/** Enemies with a share of the strength that is usual at the role's level. */
export const rats = (share: number, level = 12) => foes(level, share, [501, 502, 503]);

/** Brings the player into a fight against them, with all buttons, for a minute. */
export function fightRats(game: Game, share: number, rules: Partial<BattleMode<object>> = {}): void {
  beginFight(game, { enemies: [rats(share)], time: 60_000 }, { buttons: { auto: true, exit: true }, ...rules });
}
