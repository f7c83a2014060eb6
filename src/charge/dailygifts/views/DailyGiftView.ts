import { GameManager } from '../../../core/GameManager';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { DailyGiftCMD } from '../messages';
import { mrlbSkin } from '../skins';
import { DailyGiftItem } from './DailyGiftItem';

/** Today's free pack, and the packs that are sold today. */
export class DailyGiftView extends skinned(EUIView_T, mrlbSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const packs = GameManager.cvo.f_getDailyGift().f_getAllInfo();
    rowsIn(this.$_scroller, DailyGiftItem).show(packs.filter((row) => row.$_money > 0 && row.f_isOpen));
    this.button(this.f_onFree, this.$_free);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getCharge(), [ChargeEvent.$_UPDATE_DAILY_GIFT], this.draw);
  }
  private draw(): void {
    const { f_isGiftFree } = models.f_getCharge();
    this.$_free.visible = !!GameManager.cvo.f_getDailyGift().f_free;
    this.$_red.visible = f_isGiftFree;
    this.$_got.visible = this.$_free.visible && !f_isGiftFree;
  }
  private f_onFree(): void {
    const gift = GameManager.cvo.f_getDailyGift().f_free;
    if (gift) send(DailyGiftCMD, { id: gift.id });
  }
}
