import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { AimTaskEvent } from '../goals/AimTaskConst';
import { AimTaskGodData } from './AimTaskGodData';

/** State of all artifacts. Pushed after the login and after every change. */
export class AimTaskGodInfoCMD extends message(Protocol.$_CMD_AIM_TASK_GOD_INFO, {
  answer: { $_infos: list(rows(AimTaskGodData)) },
}) {
  protected override f_onAnswer({ $_infos }: Answer<this>): void {
    const awakeIds = $_infos.filter((info) => info.$_activeProgressAll).map(({ id }) => id);
    const lastAwake = awakeIds.length ? Math.max(...awakeIds) : GameManager.cvo.f_getAimTaskGod().f_getFirstId();
    models.f_getAimTask().f_initGodData(new Map($_infos.map((info) => [info.id, info])), lastAwake);
  }
}

/** Awakens an artifact if `$_position` is 0. Otherwise, `$_position` is the number of the slot to fill. */
export class AimTaskGodActiveCMD extends message(Protocol.$_CMD_AIM_TASK_GOD_ACTIVE, {
  once: true,
  ask: { id: i16, $_position: i8 },
  answer: { id: i16, $_position: i8, $_result: i32 },
}) {
  protected override f_onAnswer({ $_position }: Answer<this>): void {
    if (!$_position) models.f_getAimTask().raise(AimTaskEvent.$_GOD_UNLOCK_NEXT);
  }
}

/** Makes an awakened artifact stronger by one step, which is called infusion. */
export class AimTaskGodPinCMD extends message(Protocol.$_CMD_AIM_TASK_GOD_PIN, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    models.f_getAimTask().raise(AimTaskEvent.$_GOD_PIN_SUCCESS);
  }
}
