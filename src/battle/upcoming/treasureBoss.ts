import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** A level of the ladder of treasure bosses. */
export interface TreasureBoss {
  readonly $_bossList: readonly number[];
  /** What weakens a player who has too little power. */
  readonly $_deBuffIds: readonly number[];
  /** Milliseconds. */
  readonly $_battleTime: number;
  readonly $_sceneId: number;
  readonly $_gains: readonly ItemEntry[];
}

const ladder = () => models.find('f_getBabyBossModel');

export const enterTreasureBoss = modes.bring(SceneType.$_BABY_BOSS, {
  plan: (fight: TreasureBoss) => ({
    ...{ scene: fight.$_sceneId, enemies: [fight.$_bossList], time: fight.$_battleTime },
    ownBuffs: fight.$_deBuffIds,
  }),
  buttons: { skip: false },
  auto: true,
  report({ isWin }) {
    // Its screen claims the reward.
    const model = ladder();
    if (isWin && model) model.$_isWin = true;
    return false;
  },
  gains: ({ data }) => data.$_gains,
  back() {
    const model = ladder();
    if (model) model.$_backFromBattle = true;
    return ViewId.BABY_BOSS_CREATE;
  },
});
