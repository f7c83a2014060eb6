import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type DisplayObject, EventType, skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { SevenLoginItemSkin } from '../skins';

/** A day of the login gifts. */
export class SevenLoginItem extends skinned(EUIView_T, SevenLoginItemSkin) {
  constructor(readonly day: number) {
    super();
  }

  override f_configUI(): void {
    super.f_configUI();
    const table = GameManager.cvo.f_getSevenLogin();
    const row = table.f_getInfo(this.day);
    const look = table.f_getSignlyInfo(row?.$_actid ?? 0);
    if (!row || !look) return;
    this.$_icon.source = `${row.$_icon}_png`;
    this.$_label.source = `${row.$_iconLabel}_png`;
    this.$_select.source = `${look.$_xuanzhong}_png`;
    this.$_day.text = word('activityIV42', this.day);
    place(this, row.$_iconPos[0]);
    place(this.$_select, look.$_iconlocal);
    place(this.$_dayGroup, look.$_daylocal);
    place(this.$_pick, look.$_pickloacl);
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
    const isGot = model.f_getIDs.includes(this.day);
    const isReached = this.day <= model.f_curDay;
    this.$_gotBack.visible = isReached && isGot;
    this.$_pick.visible = isReached && isGot;
    this.$_red.visible = isReached && !isGot;
  }
}

/** Moves a part to a position from the table. */
export function place(part: Pick<DisplayObject, 'x' | 'y'>, [x = 0, y = 0]: readonly number[] = []): void {
  part.x = x;
  part.y = y;
}
