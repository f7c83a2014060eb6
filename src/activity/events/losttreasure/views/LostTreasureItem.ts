/*
 * Draws one task on the map and plays the steps between a claim and the flight of its clue. A tap
 * on a ready task only sends the request. The animation starts when the model reports the claim:
 * the burst plays, a short delay follows, and then the item redraws and raises `$_MAIN_VIEW_EFF`,
 * on which the map moves the clue to the counter. `isCollecting` holds back redraws during these
 * steps.
 */
import { ViewLinkCVO } from '../../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { playEffect } from '../../../../core/resources/playEffect';
import { EventType, skinned, stage, Tween } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { LostTreasureEvent } from '../LostTreasureConst';
import { LostTreasuItemSkin } from '../skins';
import { progress } from './progress';

const model = () => models.f_getLostTreasure();
/** Milliseconds from the end of the claim effect until the reward, a clue, flies to the clue counter. */
const FLIGHT_DELAY = 300;

/** One of today's tasks: a watchtower with the clue that the player gets for the task. */
export class LostTreasureItem extends skinned(EUIView_T, LostTreasuItemSkin) {
  /** Id of the task. */
  private task = 0;
  /** Target of the task. */
  private needed = 0;
  /** True from the claim until the clue starts to fly to the counter. */
  private isCollecting = false;

  f_setData([task, needed]: readonly number[]): void {
    this.task = task;
    this.needed = needed;
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, this.f_onTap);
    this.follow(model(), [LostTreasureEvent.$_TASK_INFO], this.f_drawData);
    this.f_addE(model(), LostTreasureEvent.$_SINGLE_TASK, this.f_onClaimed);
  }

  f_drawData(): void {
    // The updated list of tasks arrives right after the claim and would hide the clue in the
    // middle of its animation. `f_onGone` catches up on the skipped redraw.
    if (this.isCollecting) return;
    const { task, needed } = this;
    const state = model().f_getTaskState(task, needed);
    const isClaimed = state === 'claimed';
    const isReady = state === 'ready';
    this.f_stopSway();
    this.$_tower.source = `slbz_talou_0${isClaimed ? 2 : 1}_png`;
    this.$_sway.visible = !isClaimed;
    this.$_state.source = 'slbz_xiansuo_png';
    this.$_state.alpha = 1;
    this.$_light.visible = isReady;
    const buttonText = isReady ? 'label_slbz_lingqu_png' : 'label_slbz_qianwang_png';
    this.$_btn.source = isClaimed ? null : buttonText;
    // The stored progress of a claimed task is -1, so finished tasks show their target instead:
    // (3/3), not (-1/3). An open task without an entry counts as 0.
    const held = state === 'open' ? (model().$_taskInfo.get(task) ?? 0) : needed;
    const text = GameManager.cvo.f_getLostTTask().f_getInfo(task)?.$_desc ?? '';
    this.$_desc.html = text.replace('{0}', progress(held, needed));
    if (isReady) this.f_startSway();
  }
  private f_startSway(): void {
    // One swing takes 2 seconds and ends at the angle where it began, so the loop has no visible
    // jump.
    Tween.get(this.$_sway, { loop: true })
      .to({ rotation: 10 }, 500)
      .to({ rotation: -10 }, 1000)
      .to({ rotation: 0 }, 500);
  }
  private f_stopSway(): void {
    Tween.removeTweens(this.$_sway);
    // Removing the tween leaves the group at its current angle, so it is set upright here.
    this.$_sway.rotation = 0;
  }

  f_onTap(): void {
    if (model().f_getTaskState(this.task, this.needed) === 'ready') {
      controls.$_lostTreasure.f_sendTaskGet(this.task);
      return;
    }
    const link = GameManager.cvo.f_getLostTTask().f_getInfo(this.task)?.$_viewLink;
    if (link) ViewLinkCVO.f_gotoTo(link);
  }
  private f_onClaimed(task: number): void {
    // Each item on the map hears this event, so the id picks the right one. A repeated event must
    // not start a second burst.
    if (task !== this.task || this.isCollecting) return;
    // The second tap of a double tap was meant for the claim and must not follow the link.
    stage.input.cancelPressOn(this);
    this.isCollecting = true;
    this.f_stopSway();
    this.$_state.source = 'slbz_wancheng_png';
    this.$_state.alpha = 0.5;
    const burst = this.own(playEffect('slbz_click', this.$_burst, 0, 0, () => this.f_onBurst(), this));
    burst.f_play();
  }
  private f_onBurst(): void {
    this.$_state.alpha = 1;
    this.$_light.visible = false;
    Manager_T.$_render.f_add(this.f_onGone, this, FLIGHT_DELAY, 1);
  }
  private f_onGone(): void {
    // Must be cleared before the redraw, which otherwise returns at once.
    this.isCollecting = false;
    this.f_drawData();
    model().raise(LostTreasureEvent.$_MAIN_VIEW_EFF, this.task);
  }

  override f_dispose(): void {
    // A claim may still be waiting for its delay. Without this, `f_onGone` would run on the
    // disposed item.
    Manager_T.$_render.f_remove(this.f_onGone, this);
    if (this.$_sway) Tween.removeTweens(this.$_sway);
    super.f_dispose();
  }
}
