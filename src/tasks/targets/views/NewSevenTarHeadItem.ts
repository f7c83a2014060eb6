/*
 * Shows one day with its picture, lock and red dot, and reports taps to the screen. A locked day
 * still reports them, because `f_onHead` of the screen decides whether to switch or to show a
 * toast.
 */
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DailyTaskEvent } from '../../daily/DailyTaskConst';
import { SevenTarHeadSkin } from '../skins';
import { DAYS_PER_ACTIVITY } from '../TargetConst';

/** One of the seven days at the top of the screen. */
export class NewSevenTarHeadItem extends skinned(EUIView_T, SevenTarHeadSkin) {
  $_day = 0;
  private frames: readonly string[] = [];

  constructor(private readonly select: (day: number) => void) {
    super();
  }
  private get model() {
    return models.f_getNewSevenTarget();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.select(this.$_day), this.$_titlebg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, DailyTaskEvent.$_MUBIAO_DAY_UPDATE, this.f_drawDay);
    this.f_addE(this.model, DailyTaskEvent.$_MUBIAO_RED_UPDATE, this.f_drawDay);
  }

  /** `day` is the server day. `frames` has the background pictures for an unselected and a selected day. */
  f_setDay(day: number, picture: string, frames: readonly string[]): void {
    this.$_day = day;
    this.frames = frames;
    // Server days run on across activities, so day 8 is shown as 1 and day 14 as 7.
    this.$_lb.text = word('dailyTaskIV6', ((day - 1) % DAYS_PER_ACTIVITY) + 1);
    this.$_head.source = `${picture}_png`;
    // Needs `frames`, so it must come after their assignment.
    this.f_choose(false);
    this.drawLater(this.f_drawDay);
  }
  f_choose(isChosen: boolean): void {
    this.$_titlebg.source = `${this.frames[isChosen ? 1 : 0]}_png`;
  }
  f_drawDay(): void {
    // Compares server days, so the lock disappears once the model's day reaches this one.
    this.$_notOpen.visible = this.$_day > this.model.$_day;
    this.$_red.visible = this.model.f_getDayRed(this.$_day);
  }
}
