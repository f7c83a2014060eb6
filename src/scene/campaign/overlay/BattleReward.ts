import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventFunManager } from '../../../framework/EventFunManager';
import { Manager_T } from '../../../framework/Manager_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { RedEvent } from '../../../home/red/RedConst';
import { RedId } from '../../../home/red/RedId';
import { Gauge } from './Gauge';

/** Gauge of the bounty coins, which the player spends on the bounty board. */
export class BattleReward extends Gauge {
  declare private dot: Image_T;

  protected override get pictureName(): string {
    return 'battle_reward_png';
  }
  protected override get amount(): number {
    return models.$_role?.f_rewardCoin ?? 0;
  }
  protected override get full(): number {
    return GameManager.cvo.f_getRewardTask().$_maxCoin;
  }
  protected override get viewId(): number {
    return ViewId.REWARD_TASK;
  }
  protected override get hasHint(): boolean {
    return this.ratio > 0.5;
  }

  override f_start(): void {
    super.f_start();
    this.dot = Manager_T.$_component.f_createImage(Pic.RED, 90, 0);
    this.dot.scaleX = this.dot.scaleY = 1.2;
    this.f_addChild(this.dot, this.$_layer);
    this.f_updateRed();
  }
  override f_addEvent(): void {
    const { $_roleDispatcher, red } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_REWARD_COIN, this.f_onCoin, this);
    EventFunManager.f_addFun(red, RedEvent.$_RED_CHANGE, this.f_updateRed, this);
  }
  private f_onCoin(): void {
    this.f_update();
    // Move the red dot in front of the glow, which `f_update` may have added.
    this.$_layer.addChild(this.dot.f_layers[0]);
  }
  f_updateRed(): void {
    this.dot.visible = models.red.f_isRed(RedId.BOUNTY);
  }

  protected override f_onClick(): void {
    open(ViewId.REWARD_TASK);
  }
}
