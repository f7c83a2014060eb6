import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { GameUtil } from '../../core/role/GameUtil';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { AimTaskConst } from '../goals/AimTaskConst';
import type { MainlineTaskCVO } from '../goals/tables';
import { CLAIMED } from '../progress';
import { MainlineTaskSkin } from './skins';

/** Width of the full progress bar. */
const BAR_WIDTH = 196;
/** The pointer is a ring with a finger. This position puts the fingertip at the centre of the ring. */
const FINGER_POSITION = [260, 220] as const;
/** Larger numbers are abbreviated. */
const MAX_PLAIN_NUMBER = 10_000;

const formatAmount = (n: number): string => (n > MAX_PLAIN_NUMBER ? GameUtil.f_getNumShortStr3(n) : `${n}`);

/** Shows the main-line task. A tap claims its reward or leads to the screen where the player can do it. */
export class MainlineTaskStrip extends skinned(EUIView_T, MainlineTaskSkin) {
  private pointer: object[] = [];

  constructor(private readonly onTap: () => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.onTap(), this.$_back);
    this.f_drawTask();
  }

  f_drawTask(): void {
    const { id, pro } = models.f_getMainlineTask();
    const task = GameManager.cvo.f_getMainlineTask().f_getInfo(id);
    if (!task || !this.$_isDrawInit) return;
    const isClaimed = pro === CLAIMED;
    const isDone = !isClaimed && pro >= task.$_param;
    const [done, needed] = this.amounts(task, pro);
    this.$_text.text = task.f_text;
    this.$_icon.item = task.$_gain[0];
    // For a finished task, a tap on the reward claims it instead of opening its tip.
    this.$_icon.hasTip = !isDone;
    this.$_icon.touchChildren = !isDone;
    this.$_bar.visible = !isDone && !isClaimed;
    this.$_progress.width = Math.floor(BAR_WIDTH * Math.min(1, needed > 0 ? done / needed : 1));
    this.$_count.text = isDone || isClaimed ? word('aimTaskIV30') : `${formatAmount(done)}/${formatAmount(needed)}`;
    this.$_frame.visible = isDone;
    this.$_gainEffect.effect = isDone ? task.$_awardEff : '';
  }
  /**
   * Returns how much the player has done, and how much the task needs. For a task about goal stars (`tasks/goals`),
   * `progress` is the id of the player's last star and `$_param` that of the required one. Both are converted to
   * numbers of stars.
   */
  private amounts({ $_enumId, $_param }: MainlineTaskCVO, progress: number): [done: number, needed: number] {
    if ($_enumId !== AimTaskConst.$_TASK_TYPE_LINGJI) return [progress, $_param];
    const goals = models.f_getAimTask();
    return [goals.f_getLvById(progress), goals.f_getLvById($_param)];
  }

  /** Shows or hides the pointer, a ring with a finger. */
  f_point(on: boolean): void {
    if (on === this.$_pointer.visible) return;
    this.$_pointer.visible = on;
    this.pointer = this.own(on ? this.makePointer() : [], this.pointer);
  }
  private makePointer() {
    const ring = Manager_T.$_pool.f_create(ImageAnimation);
    ring.f_update('guide_quan');
    const finger = GameManager.$_animation.f_createEffect('zzxy_zhidao', false);
    finger.f_move(FINGER_POSITION[0], FINGER_POSITION[1]);
    for (const part of [ring, finger]) this.f_addViewChild(part, this.$_pointer);
    return [ring, finger];
  }
}
