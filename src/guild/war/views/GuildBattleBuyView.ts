import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ArenaBuyViewSkin } from '../../../pvp/arena/skins';

const bought = () => models.f_getGuildBattle().$_buyCount;

/** Window in which the player buys challenges. A challenge is one of his fights in the guild war. */
export class GuildBattleBuyView extends skinned(ScreenView, ArenaBuyViewSkin) {
  /** Row with the price of the next challenge. When no more can be bought, returns the last row. */
  private get row() {
    const prices = GameManager.cvo.f_getGuildWarChaCount();
    return prices.f_getInfo(bought() + 1) ?? prices.f_getAllInfo().at(-1);
  }
  /** Number of challenges that the player can buy per war at his VIP level. */
  private get maxPurchases(): number {
    const vip = models.$_role?.f_vipLevel ?? 0;
    return GameManager.cvo.f_getVipPrivilege().f_getCVO(vip)?.$_gbBuyCnt ?? 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    const vip = models.$_role?.f_vipLevel ?? 0;
    this.$_text.html = word('arenaIV16', this.row?.$_loss[0]?.num ?? 0, 1, vip, this.maxPurchases);
    this.$_left.html = word('arenaIV17', Math.max(0, this.maxPurchases - bought()));
    this.button(this.buy, this.$_yes);
    this.button(this.close, this.$_no);
    this.button(this.close, this.$_close);
  }
  private buy(): void {
    if (bought() >= this.maxPurchases) {
      FloatMsg.f_show(word('guildwarIV22'));
      return;
    }
    if (GainLossVO.f_isAllEnough(this.row?.$_loss, true)) controls.$_guildBattle.f_sendBuy();
    this.close();
  }
}
