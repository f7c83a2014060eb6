import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import type { SpiritTreasureSpot } from '../../core/upcoming';
import { ViewId } from '../../core/ViewId';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** What waits at a spot of the treasure dig. Its reward has been asked for before the fight. */
export interface DigEvent {
  readonly $_monster: number;
  readonly $_reward: readonly GainLossVO[];
}

const SCENE = 4;

export const enterDigFight = modes.bring(SceneType.$_SP_TREA, {
  plan: ({ $_monster }: DigEvent) => ({
    scene: GameManager.cvo.f_getSptreaConst().f_getInfo(SCENE)?.f_getNumber() ?? 0,
    enemies: [[$_monster]],
  }),
  gains: ({ data }) => data.$_reward,
  back: ViewId.SPIRIT_TREASURE,
});

export function f_spTrea({ $_eventId, $_posId }: SpiritTreasureSpot): void {
  const event = GameManager.cvo.f_getSptreaEvent().f_getInfo($_eventId);
  if (!event) return;
  controls.find('$_spTrea')?.f_sendBattFinish($_posId);
  enterDigFight(event);
}
