/*
 * Shows the gift of the selected day and creates the cells of the running activity. Events do not
 * draw anything themselves: they set invalidation flags, and `f_draw` then updates the activity,
 * the gift and the claim button, in that order. The order matters because a new activity also
 * resets the selected day, on which the later steps depend. The selection reaches this view and
 * the cells through the same event of the model.
 */
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { SevenLoginConst } from '../SevenLoginConst';
import type { SevenLoginModel } from '../SevenLoginModel';
import { SevenDayLogin1Skin } from '../skins';
import type { SevenDayLoginCVO, SevenDayLoginDicCVO } from '../tables';
import { place, SevenLoginItem } from './SevenLoginItem';

/** Invalidation flag: a gift has been claimed, or a new day has begun. */
const CLAIMS_CHANGED = 1;

/** The seven days of an activity. The gift of the selected day is shown in large. */
export class SevenLoginView extends skinned(EUIView_T, SevenDayLogin1Skin) {
  /**
   * Server day whose gift is shown and which the button claims. A new activity sets it back to the
   * current day.
   */
  $_selectDay = 0;
  /** Id of the activity that is shown, 0 for none. */
  $_actId = 0;
  $_items: SevenLoginItem[] = [];

  private get model(): SevenLoginModel {
    return models.f_getSevenLogin();
  }
  private get table(): SevenDayLoginDicCVO {
    return GameManager.cvo.f_getSevenLogin();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClaim, this.$_claim);
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ActivityEvent.$_SEVEN_LOGIN_INFO, () => this.f_invalidate(CLAIMS_CHANGED));
    this.f_addE(this.model, ActivityEvent.$_SEVEN_LOGIN_SELECT, this.f_onSelect);
  }

  /** Selects today's gift. */
  f_setData(): void {
    // This call raises no event, so the loop below has to tell the cells. While there are none
    // yet, it does nothing, and `f_drawActivity` marks the selected cell later.
    this.f_onSelect(this.model.f_curDay);
    for (const item of this.$_items) item.f_onSelect(this.$_selectDay);
  }
  f_onSelect(day: number): void {
    this.$_selectDay = day;
    // This flag makes `f_draw` fill in the gift again. `CLAIMS_CHANGED` alone refreshes just the
    // button and its light, so a claim does not set up the gift anew.
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_draw(): void {
    super.f_draw();
    // The next activity may have begun at midnight.
    const [activity = 0] = this.model.f_getActIDArr();
    // If no activity runs, the id is 0, which differs from the last one shown and so clears its
    // decoration.
    const isNewActivity = activity !== this.$_actId;
    if (isNewActivity) this.f_drawActivity(activity);
    // Must come after `f_drawActivity`. If day 7 is selected when day 8 begins the second
    // activity, the selection has just moved to 8; an earlier lookup would still find the gift of
    // day 7.
    const row = this.table.f_getInfo(this.$_selectDay);
    this.visible = !!row;
    if (!row) return;
    // `f_drawActivity` changes the selected day without setting the data flag, so a new activity
    // has to count as a new gift here.
    const isNewGift = isNewActivity || this.f_isInvalid(InvalidationType_T.$_DATA);
    if (isNewGift) this.f_drawData(row);
    this.f_drawState();
  }
  f_drawActivity(activity: number): void {
    this.$_actId = activity;
    this.$_selectDay = this.model.f_curDay;
    const decoration = this.table.f_getSignlyInfo(activity);
    const names = [decoration?.$_assistbg, decoration?.$_isyuan, decoration?.$_isbanyuan, decoration?.$_islight];
    const backs = [this.$_back0, this.$_back1, this.$_back2, this.$_back3];
    // Names and pictures are matched by index, so both lists must keep the same order. A missing
    // name gives null, which replaces the picture of the previous activity.
    for (const [i, back] of backs.entries()) back.url = picture(names[i]);
    this.$_awardBack.rotation = decoration?.$_textbgangle ?? 0;
    // A cell is bound to its day for good, so a new activity needs new cells.
    const items = this.model.days.map((day) => new SevenLoginItem(day));
    this.$_items = this.own(items, this.$_items);
    for (const item of items) {
      this.$_itemLayer.addChild(item);
      // The new cells have not received a select event, so they are told the selection directly.
      item.f_onSelect(this.$_selectDay);
    }
  }
  f_drawData(row: SevenDayLoginCVO): void {
    place(this.$_awardBack, row.$_textbg);
    [this.$_awardBack.width, this.$_awardBack.height] = row.$_textbgsize;
    this.$_awardTitle.source = `${row.$_awardTitle}_png`;
    place(this.$_awardTitle, row.$_textloacl);
    place(this.$_back3, row.$_lightlocal);
    this.$_dayNum.value = row.day;
    // A number with two digits starts 12 further left, to stay centred between the two labels of
    // the skin: day 8 is at x 38, day 12 at x 26.
    this.$_dayNum.x = row.day > 9 ? 26 : 38;
    for (const part of [this.$_fightGroup, this.$_fightNum]) part.visible = row.$_fight !== 0;
    this.$_fightNum.value = row.$_fight;
    place(this.$_fightGroup, row.$_fightbg);
    place(this.$_fightNum, row.$_fightnum);
    this.f_drawGift(row);
    this.$_gains.items = row.$_award;
    this.$_gains.effects = row.$_awardAni;
  }

  /** Shows the gift. Slow devices show all gifts as pictures. */
  f_drawGift(row: SevenDayLoginCVO): void {
    const { $_EFFECT, $_IMAGE, $_FIGURE } = SevenLoginConst;
    const type = GameConst.$_isMobilWeb ? $_IMAGE : row.$_awardType;
    const model = type === $_FIGURE ? GameManager.cvo.f_getCardModelCVO().f_getCVO(row.$_longguid) : undefined;

    [this.$_awardImg.width, this.$_awardImg.height] = row.$_awardsize;
    // The picture, the effect and the figure are all set on each call, and those that do not match
    // the type are reset. Otherwise, the gift of the previously selected day would remain beside
    // the new one.
    this.$_awardImg.url = type === $_IMAGE ? picture(row.$_awardImg) : null;
    place(this.$_awardImg, row.$_awardloacl1);
    this.$_effect.effect = type === $_EFFECT ? row.$_ischenghao || row.$_awardImg : '';
    place(this.$_effect, row.$_awardloacl0);
    this.$_figure.look = model?.$_resource ?? '';
    this.$_figure.action = FigureAction.$_ATTACK2;
    place(this.$_figure, row.$_awardloacl2);
    for (const gift of [this.$_effect, this.$_figure]) {
      // The same factor on both axes keeps the proportions. The picture is left out because it has
      // its own size in `$_awardsize`.
      gift.scaleX = row.$_scale;
      gift.scaleY = row.$_scale;
    }
  }

  f_drawState(): void {
    this.$_claim.state = this.isClaimed ? 'claimed' : 'ready';
    // The button also works before the selected day: a tap then tells the player that it is too early.
    this.$_light.visible = !this.isClaimed && this.isReached;
  }
  private get isClaimed(): boolean {
    return this.model.f_getIDs.includes(this.$_selectDay);
  }
  private get isReached(): boolean {
    return this.$_selectDay <= this.model.f_curDay;
  }
  f_onClaim(): void {
    // On day 3 with day 5 selected, no request is sent and the player sees the message instead.
    if (this.isReached) controls.$_activity.f_sevenLoginAward(this.$_selectDay);
    else FloatMsg.f_show(word('activityIV20'));
  }
}

/** Returns the address of a picture, or null if the name is empty. */
function picture(name: string | undefined) {
  return name ? GameManager.$_path.f_getSevenLoginPath(name) : null;
}
