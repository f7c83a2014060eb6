import { createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { ShengDianCvo } from './tables';

interface Challenge {
  row: ShengDianCvo;
  /**
   * Number of steps by which the player strengthens the boss before the fight. If he wins, the boss stays stronger, so
   * that it is harder for others to take the sanctuary from him.
   */
  steps: number;
}

const enterSanctuary = modes.register(SceneType.$_SHENGDIAN, {
  plan({ row, steps }: Challenge) {
    const add = models.f_getShenDian().growthOf(row.id, steps);
    const bonuses = { add, buffs: row.$_buffId ? [row.$_buffId] : [] };
    const enemies = row.$_bossIdLiist.map((wave) => wave.map((card) => createEnemy(card, bonuses)));
    return { scene: row.$_sceneId, enemies, time: row.$_time };
  },
  buttons: { auto: true, skip: false, exit: true },
  // Only victories are reported. The server then makes the player the holder of the sanctuary.
  report: ({ isWin, data: { row, steps } }) => isWin && controls.$_shengDian.f_sendFight(row.id, steps, row.$_time),
  draw(screen, { data, isCounted }) {
    if (!isCounted) return;
    const picture = Manager_T.$_component.f_createImage(`shengdian_ch${data.row.$_level}_png`, 237, 653);
    screen.f_put(picture, screen.$__normalLayer);
  },
  back: ViewId.SANCTUARY,
});

/** Starts a fight against the boss of a sanctuary. */
export function f_shengDian(id: number, steps = 1): void {
  const row = GameManager.cvo.f_getShengDian().f_getCvo(id);
  if (row) enterSanctuary({ row, steps });
}
