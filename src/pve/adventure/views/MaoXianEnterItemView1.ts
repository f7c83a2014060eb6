/*
 * Draws one mission as a row that unfolds on a tap and whose button enters or sweeps the mission.
 * The row animates its own background and reports each toggle through `onToggle`, so that the
 * owning list can shut the other rows and move those below. `isOpen` changes as soon as the player
 * taps, whereas the details appear only when the opening animation has ended.
 */
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { mxwf016Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';
import { mayEnter, sweep } from './entry';
import { ICON_LINE_HEIGHT, ICONS_PER_LINE, MaoXianEnterInfoView } from './MaoXianEnterInfoView';

/**
 * Must equal `ROW.closed` in `MaoXianEnterView1`, which subtracts it from `openHeight` to move the
 * rows below.
 */
const CLOSED_HEIGHT = 146;
/** Milliseconds in which a row opens or closes. */
const OPENING_TIME = 200;
const DETAILS = { x: 20, y: 150 };
const model = () => models.f_getMaoXian();

/** A mission in the list. A tap shows its task and rewards. */
export class MaoXianEnterItemView1 extends skinned(EUIView_T, mxwf016Skin) {
  isOpen = false;
  /**
   * Null while the row is closed and also while it is still opening.
   */
  private details: MaoXianEnterInfoView | null = null;

  constructor(
    private readonly mission: MaoXianMissionCVO,
    private readonly onToggle: (row: MaoXianEnterItemView1) => void,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { mission } = this;
    this.$_icon.item = mission.$_show?.cvo;
    this.$_name.text = mission.$_name;
    this.drawCost();
    this.$_button.word = this.isSweep ? 'label_btn_sd_png' : 'label_btn_jinru_png';
    // Only greys the row. The button still reacts, and `f_enter` then shows a message.
    if (mission.id > model().$_maxMissionId) FilterUtil_T.f_setGrayFilter(this);
    this.button(() => this.f_enter(), this.$_button);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_bg, EventType.TOUCH_TAP, this.toggle);
    // When a bonus begins or ends, show the new cost, because the server takes it from then on.
    this.follow(models.f_getSjjl(), [ActivityEvent.$_SJJL_LIST_CHANGE], this.drawCost);
  }
  private drawCost(): void {
    this.$_cost.text = `${this.cost}`;
  }
  private get cost(): number {
    return model().f_costOf(this.mission);
  }
  private get isSweep(): boolean {
    return model().f_isFinished(this.mission.id);
  }

  /** Height of the opened row. */
  get openHeight(): number {
    // With five rewards this is 289 + 220 + 37 + 30 = 576, so the list moves the rows below down
    // by 576 - 146 = 430.
    return 289 + ICON_LINE_HEIGHT * Math.ceil(this.mission.$_award.length / ICONS_PER_LINE) + 37 + 30;
  }
  private toggle(): void {
    if (this.isOpen) this.f_shut();
    else {
      this.isOpen = true;
      this.$_arrow.rotation = 180;
      this.changeHeight(this.openHeight, () => {
        this.details = this.own(new MaoXianEnterInfoView(this.mission));
        this.addChild(Object.assign(this.details, DETAILS));
      });
    }
    // Comes last, because the list reads the new `isOpen` to compute the positions.
    this.onToggle(this);
  }
  f_shut(): void {
    // The list shuts all other rows on each toggle. Without this check, closed rows would start a
    // needless animation.
    if (!this.isOpen) return;
    this.isOpen = false;
    this.$_arrow.rotation = 0;
    this.details = this.own(null, this.details);
    this.changeHeight(CLOSED_HEIGHT);
  }
  private changeHeight(height: number, onEnd = () => {}): void {
    // Also drops the pending `onEnd`. Otherwise a row that is shut while opening would still add
    // its details afterwards.
    Tween.removeTweens(this.$_bg);
    Tween.get(this.$_bg).to({ height }, OPENING_TIME).call(onEnd);
  }

  /**
   * Asks the player to confirm the mission. If it is completely explored, sweeps it instead, which gives the rewards
   * without playing.
   */
  f_enter(): void {
    // Runs before the checks, so the guide step goes on even if the mission is locked or cannot be
    // entered.
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_MX_ENTER_BTN);
    const { mission, cost } = this;
    if (this.isSweep) sweep(mission, cost);
    else if (mission.id > model().$_maxMissionId) FloatMsg.f_show(word('maoXianIV4'));
    else if (mayEnter(mission, cost)) open(ViewId.MAO_XIAN_CONFIRM, mission);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_bg);
    // `MaoXianEnterView1` animates the y of the row itself, so that tween has to stop as well as
    // the one of the background.
    Tween.removeTweens(this);
    super.f_dispose();
  }
}
