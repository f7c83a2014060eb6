import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** A floor of the endless tower. */
export interface TowerFloor {
  readonly id: number;
  readonly $_sceneId: number;
  /** By wave. */
  readonly $_bossIDs: readonly (readonly number[])[];
  /** Milliseconds. */
  readonly $_challengeTime: number;
  readonly $_gain: readonly GainLossVO[];
  readonly $_canExit: boolean;
}

/** Groups of floors in which the tower is shown. */
const GROUP = 3;

const tower = () => models.find('f_getDungeon');
const floor = (id: number) =>
  tables.has('f_getDungeonTower') ? GameManager.cvo.f_getDungeonTower().f_getCVO(id) : undefined;

function goUp(): void {
  const next = floor((tower()?.f_towerId ?? 0) + 1);
  if (next && tower()?.f_isCanEnterTower(next.id)) enterTower(next);
  else modes.leave(SceneType.$_WUJIN, true);
}

export const enterTower = modes.bring(SceneType.$_WUJIN, {
  plan: (row: TowerFloor) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_challengeTime }),
  buttons: { auto: true, exit: (row) => row.$_canExit },
  report({ isWin, data: { id } }) {
    const model = tower();
    if (!isWin || !model) return false;
    if (id % GROUP === 0 && floor(id + 1)) model.$_haveAnim = true;
    controls.find('$_dungeon')?.f_towerFinish(id);
    return true;
  },
  gains: ({ data }) => data.$_gain,
  next: ({ data }) => !!floor(data.id + 1) && goUp,
  timeUp: goUp,
  countDown: 10,
  back: () => (tower()?.f_isTowerFinish ? undefined : ViewId.TOWER),
});

export function f_wujin(id: number): void {
  const row = floor(id);
  if (row) enterTower(row);
}
