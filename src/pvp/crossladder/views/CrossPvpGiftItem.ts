/*
 * Draws one reward chest as not yet available, ready or opened. The id from f_setData selects the
 * table row and the model supplies the state, so the followed events simply redraw the whole chest
 * from both. A press claims a ready chest and otherwise opens a view with its rewards.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CrossPvpEvent } from '../CrossPvpConst';
import { CrossPvpGiftSkin } from '../skins';

const model = () => models.f_getCrossPvp();

/** A chest that the player can open after a number of attacks in a season. */
export class CrossPvpGiftItem extends skinned(EUIView_T, CrossPvpGiftSkin) {
  $_id = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.open, this.$_gift);
    this.button(this.open, this.$_effGroup);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GIFT_AWARD, $_ATTACK_INFO, $_INIT_INFO } = CrossPvpEvent;
    this.follow(model(), [$_GIFT_AWARD, $_ATTACK_INFO, $_INIT_INFO], this.draw);
  }
  /**
   * An id that arrives before loading is only stored, and f_configUI draws it later.
   */
  f_setData(id: number): void {
    this.$_id = id;
    if (this.$_loadComplete) this.draw();
  }

  private get row() {
    return GameManager.cvo.f_getCrossPvpCountAward().f_getInfo(this.$_id);
  }
  private draw(): void {
    const { row } = this;
    if (!row) return;
    const isReady = model().f_singleGiftRed(this.$_id);
    const isOpened = model().$_baseInfo.$_weekGift.includes(this.$_id);
    this.$_countTxt.text = word('kuafu1v1IV18', row.$_count);
    this.$_gift.source = isOpened ? row.$_openGiftRes : row.$_giftRes;
    // The plain picture and the animated group replace each other. Both lead to `open`, so the
    // chest can be pressed in either state.
    this.$_gift.visible = !isReady;
    this.$_red.visible = this.$_effGroup.visible = isReady;
    if (isReady) this.$_effect.effect = row.$_ani;
  }
  private open(): void {
    // The state is read again at the moment of the press, so it does not depend on the last
    // drawing.
    if (model().f_singleGiftRed(this.$_id)) controls.$_crossPvp.f_sendGetGift(this.$_id);
    else open(ViewId.DAILY_ACT_BOX_TIPS, this.row?.$_gain ?? [], ViewId.CROSS_PVP);
  }
}
