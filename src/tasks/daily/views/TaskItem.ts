import type { Image, Label } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { GainRow } from '../../../items/icons/itemIcon';
import type { Claim } from '../../claim';
import { CLAIMED } from '../../progress';

/** Content of a row. */
export interface ShownTask {
  text: string;
  gains: readonly ItemEntry[];
  /** `CLAIMED` if the reward has been claimed. */
  progress: number;
  target: number;
}

/**
 * Base class of all rows with a task or an achievement. The button claims the rewards or opens the screen where the
 * player can do the task.
 */
export abstract class TaskItem extends ScrollerItem2<number> {
  declare $_title: Image;
  declare $_text: Label;
  declare $_gains: GainRow;
  declare $_track: Image;
  declare $_progress: Image;
  declare $_count: Label;
  declare $_claim: Claim;
  declare private barWidth: number;

  /** Returns undefined if the tables do not contain the task. */
  abstract f_getTask(id: number): ShownTask | undefined;
  abstract f_claim(id: number): void;
  abstract f_goto(id: number): void;

  override f_initUI(): void {
    super.f_initUI();
    this.barWidth = this.$_progress.width;
    this.$_claim.canGo = true;
    this.button(this.f_onClick, this.$_claim);
  }
  override f_drawData(): void {
    this.f_drawTask();
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_gains.items = null;
  }

  f_drawTask(): void {
    const task = this.$_data === null ? undefined : this.f_getTask(this.$_data);
    if (!task || this.$_data === null) return;
    const { progress, target } = task;
    const isClaimed = progress === CLAIMED;
    const isDone = !isClaimed && progress >= target;
    this.$_text.text = task.text;
    this.$_gains.items = task.gains;
    for (const part of [this.$_track, this.$_progress, this.$_count]) part.visible = !isClaimed;
    this.$_count.text = `${progress}/${target}`;
    this.$_progress.width = this.barWidth * Math.min(1, target > 0 ? progress / target : 1);
    this.$_claim.state = isClaimed ? 'claimed' : isDone ? 'ready' : 'open';
  }
  f_onClick(): void {
    const task = this.$_data === null ? undefined : this.f_getTask(this.$_data);
    if (!task || this.$_data === null) return;
    if (task.progress >= task.target) this.f_claim(this.$_data);
    else this.f_goto(this.$_data);
  }
}

/** Sorts tasks: claimable ones first, then unfinished ones by their progress, claimed ones last. */
export function sortTasks(
  ids: readonly number[],
  progressOf: (id: number) => number,
  isDone: (id: number) => boolean,
): number[] {
  const claimable = ids.filter(isDone).sort((a, b) => a - b);
  const others = ids.filter((id) => !isDone(id));
  // `CLAIMED` is -1, so claimed tasks come last.
  others.sort((a, b) => progressOf(b) - progressOf(a) || a - b);
  return [...claimable, ...others];
}
