import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';

/** The endless idle battle of the main line. It restarts after a defeat. */
export class IdleBattle {
  constructor(
    /** Ends the battle on the screen and begins the one that the battle model describes. */
    private readonly startBattle: () => void,
  ) {}

  private get model() {
    return models.f_getBattle();
  }

  /** Begins the battle of the same checkpoint again after a pause. Call when the player's heroes have died. */
  lost(): void {
    const pause = GameConst.f_TO_NEXT_TIME / this.model.f_playRate;
    Manager_T.$_render.f_add(this.restart, this, pause, 1, null, true);
  }
  private restart(): void {
    const { model } = this;
    // The idle map may be shown before there is a checkpoint, and the player may already have started another battle.
    if (!model.f_checkPointData || !model.$_isBattleHook) return;
    model.f_setCheckPointData(model.f_checkPointData, true);
    // The story has already been shown.
    model.$_storys = [];
    this.startBattle();
  }

  /**
   * Called every second of a battle. At the end of each day, reads the number of quick fights per day from the global
   * settings.
   */
  tick(): void {
    const { model } = this;
    if (model.$_hasShouYi && --model.f_autoHookTime <= 0) model.$_hasShouYi = false;
    if (isLastSecondOfDay(new Date())) {
      model.f_fastOnHookCount = GameConst.f_ON_HOOK_FAST_COUNT.split('|').length;
    }
  }

  /** Begins the idle battle of the next checkpoint. */
  next(): void {
    const { model } = this;
    const next = GameManager.cvo.f_getCheckPoint().f_getCVO(model.f_checkPointData?.$_nextID ?? 0);
    if (!next) return;
    model.f_setCheckPointData(next, true);
    this.startBattle();
    // Show how the idle income has risen. `$_formCPId` is -1 if the player has already seen this.
    if (model.$_formCPId > 0) open(ViewId.CHECK_POINT_EFFECT);
  }
  /** Call when the player leaves the battle. */
  leave(): void {
    Manager_T.$_render.f_remove(this.restart, this);
  }
}

function isLastSecondOfDay(now: Date): boolean {
  return now.getHours() === 23 && now.getMinutes() === 59 && now.getSeconds() === 59;
}
