import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { MaoXianEvent } from '../MaoXianConst';
import { mxwf015Skin } from '../skins';
import type { MaoXianLvCVO } from '../tables';
import { MaoXianEnterItemView1 } from './MaoXianEnterItemView1';
import { MissionListView } from './MissionListView';

/** Positions of the rows in pixels. `closed` is the height of a closed row, `end` the space below the last row. */
const ROW = { x: 75, step: 158, closed: 146, end: 316 };
/** Duration of a movement in milliseconds. */
const MOVE_DURATION = 200;
/**
 * Distance in pixels from the race button to the tab on its left, which shows that the adventure has a bonus. Without a
 * race, the button is hidden and the tab moves into its place.
 */
const BONUS_TAB_DISTANCE = { race: 125, noRace: 25 };

const model = () => models.f_getMaoXian();
const guide = () => models.f_getGuide();

/** List of the missions of the player's adventure level. */
export class MaoXianEnterView1 extends skinned(MissionListView, mxwf015Skin) {
  private rows: MaoXianEnterItemView1[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.drawRows();
    this.placeBonusTab();
    this.button(this.f_back, this.$_backBtn);
    this.button(() => open(ViewId.MAO_XIAN_SWEET1), this.$_sweet);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_LEVEL_UPDATE, MaoXianEvent.$_MXWF_EVENT_MAX], this.drawRows);
    this.every(1000, this.placeBonusTab);
    // Enable scrolling after each tap, because the tap may have ended a guide step that had disabled it.
    this.f_addE(this.$_list, EventType.TOUCH_TAP, () => Object.assign(this.$_scroller, { scrollPolicyV: 'on' }));
  }

  protected override drawLevelName(level: MaoXianLvCVO | undefined): void {
    this.$_title.text = word('maoXianIV93') + (level?.des ?? '');
  }
  private placeBonusTab(): void {
    this.$_bonus.x = this.$_rank.x - (this.$_rank.visible ? BONUS_TAB_DISTANCE.race : BONUS_TAB_DISTANCE.noRace);
  }

  // Missions

  private drawRows(): void {
    const missions = GameManager.cvo.f_getMaoXianMission().f_getMissions(model().$_level);
    const toggle = (row: MaoXianEnterItemView1) => this.f_toggle(row);
    this.rows = this.own(
      missions.map((mission) => new MaoXianEnterItemView1(mission, toggle)),
      this.rows,
    );
    for (const [i, row] of this.rows.entries()) {
      this.$_list.addChild(Object.assign(row, { x: ROW.x, y: ROW.step * i }));
    }
    this.$_list.contentHeight = ROW.step * missions.length + ROW.end;
    this.f_checkShowGuide();
  }
  /** Opens or closes a row and moves the rows below it. Only one row is open at a time. */
  private f_toggle(tapped: MaoXianEnterItemView1): void {
    const index = this.rows.indexOf(tapped);
    const extraHeight = tapped.isOpen ? tapped.openHeight - ROW.closed : 0;
    for (const [i, row] of this.rows.entries()) {
      if (row !== tapped) row.f_shut();
      Tween.removeTweens(row);
      Tween.get(row).to({ y: ROW.step * i + (i > index ? extraHeight : 0) }, MOVE_DURATION);
    }
    // If a row at the end is open, extend the list so that its details can be scrolled into view.
    this.$_list.contentHeight = ROW.step * this.rows.length + Math.max(ROW.end, extraHeight);
    const maxScroll = Math.max(0, this.$_list.contentHeight - this.$_scroller.height);
    Tween.removeTweens(this.$_list);
    Tween.get(this.$_list)
      .wait(MOVE_DURATION)
      .to({ scrollV: Math.min(maxScroll, ROW.step * index) }, MOVE_DURATION);
  }

  private f_back(): void {
    guide().f_continueGuide(GuideConst.$_TYPE_MX_ENTER_BACK);
    this.goBack();
  }
  /** Shows the steps of the guide that belong to this screen. */
  f_checkShowGuide(): void {
    const { $_TYPE_QINGBAO_BTN, $_TYPE_MX_ENTER_BTN, $_TYPE_MX_ENTER_BACK, $_GROUP_MAOXIAN } = GuideConst;
    guide().f_continueGuide($_TYPE_QINGBAO_BTN);
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_MAOXIAN)) {
      guide().f_checkToGuideTips($_GROUP_MAOXIAN, $_TYPE_QINGBAO_BTN);
    }
    const isEnterStep = guide().f_toCheckShowGuide($_TYPE_MX_ENTER_BTN);
    const [first] = this.rows;
    this.$_scroller.scrollPolicyV = isEnterStep && first ? 'off' : 'on';
    if (isEnterStep && first) guide().pointAt(this, first.$_button, () => first.f_enter());
    else if (isEnterStep) guide().f_continueGuide($_TYPE_MX_ENTER_BTN);
    else if (guide().f_toCheckShowGuide($_TYPE_MX_ENTER_BACK)) {
      guide().pointAt(this, this.$_backBtn, () => this.f_back());
    }
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_list);
    super.f_dispose();
  }
}
