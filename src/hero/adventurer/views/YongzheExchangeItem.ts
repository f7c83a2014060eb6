import type { GainLossVO } from '../../../core/config/GainLossVO';
import { open } from '../../../core/links/open';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { YongzheExchangeItemSkin } from '../skins';
import type { YongzheExchangeCVO } from '../tables';

/** Returns "held/needed" for a cost, in green if the player has enough, otherwise in red. */
export function heldAndNeeded(cost: GainLossVO): string {
  const color = cost.f_isEnough() ? GameColor.$_GREEN3 : GameColor.$_RED;
  return HtmlUtil_T.f_addColorTag(`${Math.floor(cost.f_selfCount)}/${cost.num}`, color);
}

/** Row of a trade in the list. */
export class YongzheExchangeItem extends skinned(ScrollerItem2<YongzheExchangeCVO>, YongzheExchangeItemSkin) {
  /** Maximum amount that the player can receive. */
  $_canComposeNum = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_exchangeBtn, this.$_exchangeLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.f_drawCount);
  }
  override f_drawData(trade: YongzheExchangeCVO): void {
    this.$_loss.item = trade.$_loss?.cvo;
    this.$_gain.item = trade.$_gain;
    this.$_lossName.html = trade.$_loss?.f_colorName ?? '';
    this.$_gainName.html = trade.$_gain?.f_colorName ?? '';
    this.f_drawCount();
  }
  private f_drawCount(): void {
    const { $_data: trade } = this;
    if (!trade?.$_loss) return;
    this.$_lossNum.html = heldAndNeeded(trade.$_loss);
    this.$_canComposeNum = trade.f_most * (trade.$_gain?.num ?? 0);
    this.$_most.value = this.$_canComposeNum;
  }
  private f_onTap(): void {
    const { $_data: trade } = this;
    if (trade && this.$_canComposeNum > 0) open(ViewId.YONGZHE_BUY, trade.id);
    else FloatMsg.f_show(word('yongzheIV3'));
  }
}
