import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { hideMoneyBar, showMoneyBar } from '../../../framework/ui/widgets/moneyBar';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { MoneyConst } from '../../money/MoneyConst';
import { magicClassSkin } from '../skins';
import { coverScreen } from './coverScreen';

/** The doors of the magic class, none of which opens yet. */
export class MagicClassView extends skinned(ScreenView, magicClassSkin) {
  override f_show(): void {
    super.f_show();
    const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_SOUL } = MoneyConst;
    showMoneyBar(ViewId.MAGIC_CLASS, $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_SOUL);
  }
  override f_hide(flag = false): boolean {
    if (flag) return false;
    hideMoneyBar(ViewId.MAGIC_CLASS);
    return super.f_hide();
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getMagicClass('bg', 'jpg');
    for (const door of [this.$_btn1, this.$_btn2, this.$_btn3, this.$_soulShop]) this.button(() => {}, door);
    this.button(() => Manager_T.$_view.f_hide(ViewId.MAGIC_CLASS, true), this.$_closeBtn);
  }
}

export class MagicClassItem extends ScrollerItem2 {}
