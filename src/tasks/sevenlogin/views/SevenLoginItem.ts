/*
 * Draws one day of the row and reports taps on it. The pictures and positions come from the tables
 * once, in `f_configUI`; afterwards only the visibility of the marks changes. A tap raises the
 * select event on the shared model, and the cells and `SevenLoginView` react to that event, so one
 * tap moves the frame and changes the large gift.
 */
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type DisplayObject, EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { SevenLoginItemSkin } from '../skins';

/** One of the seven days, with a small picture of its gift. */
export class SevenLoginItem extends skinned(EUIView_T, SevenLoginItemSkin) {
  constructor(readonly day: number) {
    // `day` is assigned after this call returns, so code run by the base constructor cannot read
    // it yet.
    super();
  }

  override f_configUI(): void {
    super.f_configUI();
    const table = GameManager.cvo.f_getSevenLogin();
    const row = table.f_getInfo(this.day);
    const activity = table.f_getSignlyInfo(row?.$_actid ?? 0);
    if (!row || !activity) return;
    this.$_icon.source = `${row.$_icon}_png`;
    this.$_label.source = `${row.$_iconLabel}_png`;
    this.$_select.source = `${activity.$_xuanzhong}_png`;
    this.$_day.text = word('activityIV42', this.day);
    // The first pair counts: 20,300 puts the cell at x 20, y 300.
    place(this, row.$_iconPos[0]);
    place(this.$_select, activity.$_iconlocal);
    place(this.$_dayGroup, activity.$_daylocal);
    place(this.$_pick, activity.$_pickloacl);
    this.f_drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getSevenLogin();
    this.f_addE(model, ActivityEvent.$_SEVEN_LOGIN_INFO, () => this.f_invalidate(InvalidationType_T.$_DATA));
    this.f_addE(model, ActivityEvent.$_SEVEN_LOGIN_SELECT, this.f_onSelect);
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => model.raise(ActivityEvent.$_SEVEN_LOGIN_SELECT, this.day));
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawState();
  }

  f_onSelect(day: number): void {
    this.$_select.visible = day === this.day;
  }
  f_drawState(): void {
    const model = models.f_getSevenLogin();
    // With current day 3 and claimed days 1 and 2, those two are darkened and ticked, day 3 has
    // the red dot, and day 4 has no mark.
    const isClaimed = model.f_getIDs.includes(this.day);
    const isReached = this.day <= model.f_curDay;
    this.$_gotBack.visible = isReached && isClaimed;
    this.$_pick.visible = isReached && isClaimed;
    this.$_red.visible = isReached && !isClaimed;
  }
}

/** Moves a part to a position from the table. */
export function place(part: Pick<DisplayObject, 'x' | 'y'>, [x = 0, y = 0]: readonly number[] = []): void {
  // Missing numbers count as 0, so a part without a position goes to the origin of its parent.
  part.x = x;
  part.y = y;
}
