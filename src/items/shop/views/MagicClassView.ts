import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { magicClassSkin } from '../skins';

/** A classroom for magic with four doors. The doors do not open, because the game has no rooms behind them yet. */
export class MagicClassView extends skinned(PersistentView, magicClassSkin) {
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getMagicClass('bg', 'jpg');
    for (const door of [this.$_btn1, this.$_btn2, this.$_btn3, this.$_soulShop]) this.button(() => {}, door);
    this.button(this.goBack, this.$_closeBtn);
  }
}

export class MagicClassItem extends ScrollerItem2 {}
