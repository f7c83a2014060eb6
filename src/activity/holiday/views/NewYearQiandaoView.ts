import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HolidayConstant, NewYearActEvent } from '../NewYearActConst';
import { NewYearDaySkin, NewYearQiandaoSkin } from '../skins';

const DAYS_PER_PAGE = 3;
/** Distance between two days in pixels. */
const DAY_DISTANCE = 226;
const model = () => models.f_getNewYearQiandao();

/** The sign-in page of a holiday. It shows three days, including today: days 1 to 3, days 4 to 6, and so on. */
export class NewYearQiandaoView extends skinned(EUIView_T, NewYearQiandaoSkin) {
  declare private days: NewYearDay[];

  override f_configUI(): void {
    super.f_configUI();
    const { row } = models.f_getNewYearAct();
    this.$_title.source = row ? `${row.$_midpic}_png` : null;
    this.$_time.html = GameManager.cvo.f_getNewYearConst().f_getInfo(HolidayConstant.TIME);
    this.days = [row?.$_eff0, row?.$_eff1, row?.$_eff2].map((effect = '', i) => {
      const day = this.own(new NewYearDay(effect));
      this.$_days.addChild(day);
      day.f_move(i * DAY_DISTANCE, 0);
      return day;
    });
    this.drawDays();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [NewYearActEvent.$_QIANDAO_GET_AWARD], this.drawDays);
  }
  private drawDays(): void {
    const { $_curId: today } = model();
    const first = today - ((today - 1) % DAYS_PER_PAGE);
    for (const [i, day] of this.days.entries()) {
      day.visible = today > 0;
      if (today > 0) day.f_setData(first + i);
    }
  }
}

class NewYearDay extends skinned(EUIView_T, NewYearDaySkin) {
  private day = 0;

  constructor(private readonly effect: string) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    // The server decides whether the day can be claimed.
    this.button(() => controls.$_newYearAct.f_qiandao(this.day), this.$_back, this.$_claim);
  }
  f_setData(day: number): void {
    this.day = day;
    this.drawLater(this.drawDay);
  }
  private drawDay(): void {
    const { $_curId: today, $_idList: claimed } = model();
    const { day } = this;
    const row = GameManager.cvo.f_getNewYearQiandao().f_getInfo(day);
    this.$_name.text = row?.$_desc ?? '';
    for (const [i, icon] of [this.$_icon0, this.$_icon1].entries()) {
      icon.item = row?.$_gain[i];
      icon.visible = !!row?.$_gain[i];
    }
    const isClaimed = claimed.includes(day);
    const isExpired = !isClaimed && day < today;
    const isOver = isClaimed || isExpired;
    // A holiday can end in the middle of a page. The other days of this page have no gift.
    this.$_claim.visible = !isOver && !!row;
    this.$_claimed.visible = isClaimed;
    this.$_expired.visible = isExpired;
    // Setting `isStill` to false does not restart the effect. So remove the effect here and create it again below.
    if (this.$_effect.isStill && !isOver) this.$_effect.effect = '';
    this.$_effect.isStill = isOver;
    this.$_effect.effect = this.effect;
    if (isOver) FilterUtil_T.f_setGrayFilter(this.$_effect);
    else this.$_effect.filters = null;
  }
}
