/*
 * Keeps the table row of one gift and fills a scroller with its rewards. The gift arrives through
 * `f_show` or `f_setData` as a row, a `GainLossVO` or an id, and is reduced to its row before
 * drawing. `f_getBackData` returns that row in a form that `f_show` accepts.
 */
import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsCVO } from '../../stores/tables';
import { ItemGiftTipsSkin } from '../skins';
import { showRewards } from './giftList';
import { ItemGiftTipsItem } from './ItemGiftSelectItem';

/** Shows the rewards from which the player can choose when he opens a gift. */
export class ItemGiftTips extends skinned(ScreenView, ItemGiftTipsSkin) {
  /** The gift. */
  $_cvo: ItemsCVO | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.f_drawList();
  }
  override f_show(gift?: ItemsCVO | GainLossVO | number): void {
    super.f_show();
    if (gift) this.f_setData(gift);
  }
  /** `gift` can also be an item id. */
  f_setData(gift: ItemsCVO | GainLossVO | number): void {
    const row = typeof gift === 'number' ? GameManager.cvo.f_getItem().f_getCvo(gift) : gift;
    this.$_cvo = (row instanceof GainLossVO ? row.cvo : row) ?? null;
    this.f_drawList();
  }
  override f_getBackData(): unknown[] {
    return [this.$_cvo];
  }
  f_drawList(): void {
    // Both `f_configUI` and `f_setData` call this, so the later of the two finds gift and scroller
    // present, whatever their order.
    if (this.$_cvo && this.$_scroller) showRewards(this.$_scroller, ItemGiftTipsItem, this.$_cvo.id);
  }
  override f_dispose(): void {
    super.f_dispose();
    this.$_cvo = null;
  }
}
