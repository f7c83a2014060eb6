import { ConditionConst } from '../../../core/config/ConditionConst';
import { ConditionVO } from '../../../core/config/ConditionVO';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { GuildCreateTipsSkin } from '../skins';
import { GuildLabel } from '../tables';

const setting = (id: number) => GameManager.cvo.f_getGuild().f_getLabel(id);

/**
 * Dialog to create a guild. A tap beside it does not close it, so that the player does not lose the name he has typed.
 */
export class GuildCreateTips extends skinned(PersistentView, GuildCreateTipsSkin) {
  /** Colour of the price if the player can pay it. */
  private normalColor = 0;

  override f_configUI(): void {
    super.f_configUI();
    const maxLength = setting(GuildLabel.MAX_NAME_LENGTH)?.f_getNumber() ?? 0;
    const { price } = this;
    this.$_input.maxChars = maxLength;
    this.$_input.prompt = word('guildIV6', maxLength);
    this.$_moneyIcon.source = price?.f_iconSource ?? '';
    this.$_price.text = `${price?.num ?? 0}`;
    this.normalColor = this.$_price.textColor;
    this.drawPrice();
    this.button(this.create, this.$_create);
    this.button(this.close, this.$_close);
  }
  /** Price of creating a guild. It is different for players from a certain VIP level on. */
  private get price(): GainLossVO | undefined {
    const isPrivileged = (models.$_role?.f_vipLevel ?? 0) >= (setting(GuildLabel.VIP)?.f_getNumber() ?? 0);
    return setting(isPrivileged ? GuildLabel.VIP_PRICE : GuildLabel.PRICE)?.f_getLoss();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawPrice);
  }
  private drawPrice(): void {
    this.$_price.textColor = this.price?.f_isEnough() === false ? GameColor.$_RED : this.normalColor;
  }
  private create(): void {
    const name = this.$_input.text;
    if (!name.trim()) {
      FloatMsg.f_show(word('guildIV11'));
      return;
    }
    const conditions = setting(GuildLabel.CONDITIONS)?.f_getCondArr();
    const showReason = (failed: ConditionVO) => FloatMsg.f_show(failed.f_getDesc(ConditionConst.$_TIPS_GUIDE_CREATE));
    // If the table has no price, creating a guild is free.
    if (!ConditionVO.f_isAllSatisfy2(conditions, showReason) || !(this.price?.f_isEnough(true, true) ?? true)) return;
    if (controls.$_guild.f_create(name)) this.close();
  }
}
