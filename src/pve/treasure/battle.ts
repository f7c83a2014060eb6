import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { SpTreaDigData } from './messages';
import { DigConstant } from './SpiritTreasureConst';
import type { SpiritTreasureEventCVO } from './tables';

const enterDigFight = modes.register(SceneType.$_SP_TREA, {
  plan: ({ $_monster }: Pick<SpiritTreasureEventCVO, '$_monster' | '$_reward'>) => ({
    scene: GameManager.cvo.f_getSptreaConst().f_getNumber(DigConstant.SCENE),
    enemies: [[$_monster]],
  }),
  gains: ({ data }) => (models.f_getSpiritTreasure().$_hasAward ? data.$_reward : []),
  back: ViewId.SPIRIT_TREASURE,
});

/** Starts the fight against the monster that the player has found by digging, and claims the reward for it. */
export function f_spTrea({ $_eventId, $_posId }: Pick<SpTreaDigData, '$_eventId' | '$_posId'>): void {
  const event = GameManager.cvo.f_getSptreaEvent().f_getInfo($_eventId);
  controls.$_spTrea.f_sendBattFinish($_posId);
  if (event) enterDigFight(event);
}
