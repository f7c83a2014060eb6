import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { YuekaTipsSkin } from '../skins';

/** Base class of the notices about expired month cards and privilege cards. */
export abstract class CardTipsView extends skinned(ScreenView, YuekaTipsSkin) {
  protected id = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onGo, this.$_go);
  }
  override f_show(id: number): void {
    super.f_show();
    this.id = id;
  }
  protected showNotice(icon: string, text: string): void {
    this.$_icon.source = icon;
    this.$_desc.html = text;
  }
  /** Opens the page on which the player can activate the card again. */
  protected abstract f_onGo(): void;
}
