import { getTimer } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';

/** Measures how long dialogues are shown, because battles are paused meanwhile. */
export class StoryModel extends BaseModel_T {
  declare $_isPlayStory: boolean;
  /** Engine time in milliseconds at which the latest dialogue began. */
  declare $_startTime: number;
  /** Engine time in milliseconds at which the latest dialogue ended. */
  declare $_endTime: number;
  /** Number of milliseconds for which dialogues have been shown since the last call of `f_reset`. */
  declare $_totalTime: number;

  override f_init(): void {
    this.$_isPlayStory = false;
    this.f_reset();
  }
  f_reset(): void {
    this.$_startTime = this.$_endTime = this.$_totalTime = 0;
  }
  f_start(): void {
    this.$_isPlayStory = true;
    this.$_startTime = getTimer();
  }
  f_end(): void {
    this.$_isPlayStory = false;
    this.$_endTime = getTimer();
    this.$_totalTime += this.$_endTime - this.$_startTime;
  }
}
