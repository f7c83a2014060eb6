import { getTimer } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';

/** The clock of dialogues: while one shows, battles stand still. */
export class StoryModel extends BaseModel_T {
  declare $_isPlayStory: boolean;
  // Engine milliseconds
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
