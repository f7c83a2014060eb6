import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import { foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

export interface Sanctuary {
  readonly id: number;
  readonly $_level: number;
  readonly $_sceneId: number;
  /** By wave. */
  readonly $_bossIdLiist: readonly (readonly number[])[];
  /** Of its boss. */
  readonly $_buffId: number;
  /** Milliseconds. */
  readonly $_time: number;
}
interface Challenge {
  row: Sanctuary;
  /** By how many the player lets the boss grow. */
  steps: number;
}

/** How much stronger the boss becomes with a step, per 10000. */
const STEP = 2;
const share = () =>
  tables.has('f_getShengDianDef') ? Number(GameManager.cvo.f_getShengDianDef().f_getValue(STEP)) || 0 : 0;

export const enterSanctuary = modes.bring(SceneType.$_SHENGDIAN, {
  plan({ row, steps }: Challenge) {
    const look = { add: (steps * share()) / 10_000, buffs: row.$_buffId ? [row.$_buffId] : [] };
    const enemies = row.$_bossIdLiist.map((wave) => wave.map((card) => foe(card, look)));
    return { scene: row.$_sceneId, enemies, time: row.$_time };
  },
  buttons: { auto: true, skip: false, exit: true },
  // Whoever reports becomes its holder.
  report({ isWin, data: { row, steps } }) {
    const control = isWin ? controls.find('$_shengDian') : undefined;
    control?.f_sendFight(row.id, steps, row.$_time);
    return !!control;
  },
  draw(screen, { data }) {
    const picture = Manager_T.$_component.f_createImage(`shengdian_ch${data.row.$_level}_png`, 237, 653);
    screen.f_put(picture, screen.$__normalLayer);
  },
  back: ViewId.SANCTUARY,
});

export function f_shengDian(id: number, steps = 1): void {
  const row = GameManager.cvo.f_getShengDian().f_getCvo(id);
  if (row) enterSanctuary({ row, steps });
}

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_shengDian: BaseControl_T & { f_sendFight(id: number, steps: number, time: number): void };
  }
}
