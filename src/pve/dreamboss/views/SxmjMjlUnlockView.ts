import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SxmjEvent } from '../SxmjConst';
import { SxmjMjlUnlockViewSkin } from '../skins';

/** Offers the paid part of the pass, with the rewards for the purchase. */
export class SxmjMjlUnlockView extends skinned(ScreenView, SxmjMjlUnlockViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => models.f_getSxmj().f_buyVIP(), this.$_buy);
    this.button(this.close, this.$_imgClose);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getSxmj(), [ActivityEvent.$_BRAVE_UPDATE, SxmjEvent.$_MENG_JL_UPDATE], this.f_drawData);
  }
  f_setData(): void {
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const { f_isVIP } = models.f_getSxmj();
    const offer = GameManager.cvo.f_getMengJLUnlock().f_getVIPCharge();
    this.$_nowGains.items = offer?.$_reward;
    this.$_nowGains.effects = offer?.$_reward.map(({ $_showEffectPath }) => $_showEffectPath);
    this.$_buy.money = offer?.$_priceRMB ?? 0;
    this.$_buy.visible = !f_isVIP;
    this.$_got.visible = f_isVIP;
  }
}
