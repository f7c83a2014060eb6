import { foes } from '../../../world/content/curve';
import { Scene } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import type { Game } from '../../testing/play';
import type { TowerData } from '../flow/modeData';

/** Enemies with a share of the strength that is usual at the role's level. */
export const rats = (share: number, level = 30) => foes(level, share, [501, 502, 503]);

/** Brings the player into a fight of the tower, which has no other needs. */
export function fightInTower(game: Game, share: number, more: Partial<TowerData> = {}): void {
  GameManager.$_model.f_getBattle().f_setDungeonData({
    ...{ id: 1, $_canSkip: true, $_canExit: true, $_gain: [], $_challengeTime: 60_000 },
    $_bossIDs: [rats(share)],
    ...more,
  });
  GameManager.$_control.map.f_enterMap(Scene.BATTLE);
  game.run(500);
}
