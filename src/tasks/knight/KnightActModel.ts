import type { Run } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import type { AimTaskTaskData } from '../goals/records';
import { KnightActEvent } from './KnightActConst';
import { KnightActData } from './records';
import type { KnightActTaskCVO } from './tables';

/** State of the current round of knight tasks, as last sent by the server. */
export class KnightActModel extends BaseModel_T {
  declare $_info: KnightActData;

  override f_init(): void {
    this.$_info = new KnightActData();
    this.redsDependOn(this, Object.values(KnightActEvent));
  }
  override get reds(): Reds {
    return { [RedId.KNIGHTS]: () => this.f_getRed() };
  }

  f_postInfo(round: KnightActData): void {
    this.$_info = round;
    this.raise(KnightActEvent.$_UPDATE_INFO);
  }
  f_postTaskGet({ id, $_progress }: AimTaskTaskData): void {
    if (!this.$_info.$_round) return;
    for (const task of this.$_info.$_taskList) if (task.id === id) task.$_progress = $_progress;
    this.raise(KnightActEvent.$_UPDATE_TASK);
  }
  f_postAwardGet(): void {
    this.$_info.$_isGet = true;
    this.raise(KnightActEvent.$_UPDATE_AWARD);
  }

  f_getTask(id: number): AimTaskTaskData | undefined {
    return this.$_info.$_taskList.find((task) => task.id === id);
  }
  /** Returns the table row of a task of this round. */
  f_getTaskInfo(id: number): KnightActTaskCVO | undefined {
    return GameManager.cvo.f_getKnightActTask().f_getInfo(this.$_info.$_round, id);
  }

  /** Returns true if the reward of any task can be claimed. */
  f_redPoint(): boolean {
    return this.$_info.$_taskList.some(({ id, $_progress }) => this.f_getTaskInfo(id)?.f_isClaimable($_progress));
  }
  /**
   * Returns true if the icon has a red dot. Rewards of tasks cause the red dot until the player has claimed the prize
   * of the round. The prize itself does not cause it.
   */
  f_getRed(): boolean {
    return this.f_redPoint() && !this.$_info.$_isGet;
  }
  /** The current round for the activity icon, or an empty list. */
  get f_runs(): Run[] {
    const { $_round, $_finishTime } = this.$_info;
    const row = GameManager.cvo.f_getKnightAct().f_getInfo($_round);
    if (!row || this.$_info.f_getLeftTime() <= 0) return [];
    return [{ id: $_round, end: $_finishTime, picture: row.$_iconRes }];
  }
  f_showIcon(): boolean {
    return this.f_runs.length > 0;
  }
}
