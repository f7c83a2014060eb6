/*
 * Asks the player to confirm a draw and sends it only when he taps yes. `f_setData` stores what is
 * to be drawn and paid, and `f_drawData` turns it into the text. While the guide is at a draw
 * step, yes is the only button left. On disposal the state of the check box goes to the model,
 * where `ZhaomuView` reads it to decide whether to ask again.
 */
import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { checkBoxPicture } from '../../../../framework/ui/widgets/looks/styles';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { ZhaomuSureTipsSkin } from '../skins';
import type { ZhaomuCVO } from '../tables';

const { $_TYPE_ZHAOMU_FREE, $_TYPE_ZHAOMU_TEN } = GuideConst;
/** Milliseconds for which touches are blocked after a guided draw, until the drawn heroes are shown. */
const TOUCH_BLOCK_TIME = 3000;

/** Asks for confirmation before a draw is paid with diamonds. */
export class ZhaomuSureTips extends skinned(PersistentView, ZhaomuSureTipsSkin) {
  $_isCheck = false;
  private count = 1;
  private pool: ZhaomuCVO | null = null;
  private cost: GainLossVO | undefined;
  private type = 0;
  private bought: GainLossVO | undefined;
  declare private noBtn: EUIButton;
  declare private closeBtn: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onYes, this.$_btnYesBgImg, this.$_btnYesLabelImg);
    this.noBtn = this.button(this.close, this.$_btnNoBgImg, this.$_btnNoLabelImg);
    this.closeBtn = this.button(this.close, this.$_btnCloseImg);
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_btnCheckImg, this.$_checkTxt]) this.f_addE(part, EventType.TOUCH_TAP, this.f_onCheck);
    this.followHoldings(this.f_drawData);
  }
  /** For `cost`, the player gets `count` draws and the item `bought`. */
  f_setData(count: number, pool: ZhaomuCVO, cost: GainLossVO | undefined, type: number, bought: GainLossVO): void {
    this.count = count;
    this.pool = pool;
    this.cost = cost;
    this.type = type;
    this.bought = bought;
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const { cost, bought, count } = this;
    // `f_configUI` and changed holdings also lead here, possibly before `f_setData` has run. A
    // missing `bought` means that there is nothing to describe yet.
    if (!bought) return;
    this.$_descTxt.html = cost
      ? word('zhaomuIV12', cost.num, cost.f_colorName, cost.f_selfCount, bought.f_colorName, bought.num, count)
      : word('zhaomuIV13', bought.f_colorName, bought.num, count);
    const guide = models.f_getGuide();
    if (!guide.f_isGuiding($_TYPE_ZHAOMU_FREE) && !guide.f_isGuiding($_TYPE_ZHAOMU_TEN)) return;
    // During the guide, both ways to decline disappear and yes moves to the middle: with a width
    // of 500 and a button of 200, x becomes 150.
    this.noBtn.f_visible = false;
    this.closeBtn.f_visible = false;
    this.$_yes.x = (this.width - this.$_yes.width) / 2;
  }
  private f_onCheck(): void {
    this.$_isCheck = !this.$_isCheck;
    this.$_btnCheckImg.source = checkBoxPicture(this.$_isCheck);
  }
  private f_onYes(): void {
    // While the model is waiting, no second draw is sent, but the guide still continues and the
    // view closes.
    if (this.pool && !models.f_zhaomu.f_isWaiting) {
      controls.$_zhaomu.f_zhaomuOperate(this.pool.id, this.type);
    }
    const guide = models.f_getGuide();
    guide.f_continueGuide($_TYPE_ZHAOMU_FREE, TOUCH_BLOCK_TIME);
    guide.f_continueGuide($_TYPE_ZHAOMU_TEN, TOUCH_BLOCK_TIME);
    this.close();
  }
  override f_dispose(): void {
    // Written on each disposal, so declining with the box checked also counts, and an unchecked
    // box resets the flag to false.
    models.f_zhaomu.$_isDailyTips = this.$_isCheck;
    this.pool = null;
    super.f_dispose();
  }
}
