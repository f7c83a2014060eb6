import { getTimer } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';

/** Measures how long dialogues are shown, because battles are paused meanwhile. */
export class StoryModel extends BaseModel_T {
  declare $_isPlayStory: boolean;
  // In engine milliseconds
  declare $_startTime: number;
  declare $_endTime: number;
  declare $_totalTime: number;

  override f_init(): void {
    this.$_isPlayStory = false;
    this.f_reset();
  }
  f_reset(): void {
    this.$_startTime = this.$_endTime = this.$_totalTime = 0;
  }
  f_start(): void {
    if (this.$_isPlayStory) return;
    this.$_isPlayStory = true;
    this.$_startTime = getTimer();
  }
  f_end(): void {
    if (!this.$_isPlayStory) return;
    this.$_isPlayStory = false;
    this.$_endTime = getTimer();
    this.$_totalTime += this.$_endTime - this.$_startTime;
  }
}
