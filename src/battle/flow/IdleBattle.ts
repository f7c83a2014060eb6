import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { lineUpLook } from './combatants';

/**
 * The endless idle battle of the main line. It restarts after a defeat and when the appearance of the player's heroes
 * changes.
 */
export class IdleBattle {
  constructor(
    /** Ends the battle on the screen and begins the one that the battle model describes. */
    private readonly restart: () => void,
  ) {}

  private get model() {
    return models.f_getBattle();
  }
  /** False if the present battle is another one, such as the fight against the boss of a checkpoint. */
  private get isCurrent(): boolean {
    return this.model.$_isBattleHook;
  }

  /** Call when the player's heroes have died. */
  lost(): void {
    Manager_T.$_render.f_add(this.restartSameCheckPoint, this, GameConst.f_TO_NEXT_TIME, 1, null, true);
  }
  private restartSameCheckPoint(): void {
    const { model } = this;
    // The idle map may be shown before there is a checkpoint, and the player may already have started a boss battle.
    if (!model.f_checkPointData || !this.isCurrent) return;
    model.f_setCheckPointData(model.f_checkPointData, true);
    // The story has already been shown.
    model.$_storys = [];
    this.restart();
  }
  /** Restarts the battle if the player's line-up looks different than at its beginning: see `lineUpLook`. */
  refresh(): void {
    const { model } = this;
    if (this.isCurrent && model.f_flow && model.f_idleLook !== lineUpLook()) this.restartSameCheckPoint();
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
    this.refresh();
  }

  /** Begins the idle battle of the next checkpoint. */
  next(): void {
    const { model } = this;
    const next = GameManager.cvo.f_getCheckPoint().f_getCVO(model.f_checkPointData?.$_nextID ?? 0);
    if (!next) return;
    model.f_setCheckPointData(next, true);
    this.restart();
    // Show how the idle income has risen. `$_formCPId` is -1 if the player has already seen this.
    if (model.$_formCPId > 0) open(ViewId.CHECK_POINT_EFFECT);
  }
  /** Call when the player leaves the battle. */
  leave(): void {
    Manager_T.$_render.f_remove(this.restartSameCheckPoint, this);
  }
}

function isLastSecondOfDay(now: Date): boolean {
  return now.getHours() === 23 && now.getMinutes() === 59 && now.getSeconds() === 59;
}
