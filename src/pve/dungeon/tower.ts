import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { DungeonTowerCVO } from './tables';

/** Number of floors that the tower shows at a time. */
export const FLOORS_PER_GROUP = 3;

const model = () => models.f_getDungeon();
const floorRow = (id: number) => GameManager.cvo.f_getDungeonTower().f_getCVO(id);

function fightNextFloor(): void {
  const next = floorRow(model().f_towerId + 1);
  if (next && model().f_isCanEnterTower(next.id)) enterTower(next);
  else modes.leave(SceneType.$_WUJIN, true);
}

const enterTower = modes.register(SceneType.$_WUJIN, {
  plan: (row: DungeonTowerCVO) => ({ scene: row.$_sceneId, enemies: row.$_bossIDs, time: row.$_challengeTime }),
  buttons: { auto: true, exit: (row) => row.$_canExit },
  report({ isWin, data: { id } }) {
    if (!isWin) return false;
    controls.$_dungeon.f_towerFinish(id);
    return true;
  },
  gains: ({ data }) => data.$_gain,
  draw(_screen, { data: { id } }) {
    if (id % FLOORS_PER_GROUP === 0 && floorRow(id + 1)) model().$_haveAnim = true;
  },
  next: ({ data }) => !!floorRow(data.id + 1) && fightNextFloor,
  // After a victory, the next fight begins if the player does not tap a button of the result screen for 10 seconds.
  timeUp: fightNextFloor,
  countDown: 10,
  back: () => (model().f_isTowerFinish ? undefined : ViewId.TOWER),
});

/** Starts the fight for a floor. */
export function f_wujin(id: number): void {
  const row = floorRow(id);
  if (row) enterTower(row);
}
