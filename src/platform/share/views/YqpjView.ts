import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { YqpjViewSkin } from '../skins';

/** Asks the player to rate the game. */
export class YqpjView extends skinned(ScreenView, YqpjViewSkin) {
  declare $_btnGo: EUIButton;

  /** Schedules a redraw. */
  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_configUI(): void {
    super.f_configUI();
    const picture = this.own(Manager_T.$_component.f_createImageRemote(30, -240));
    picture.f_url = GameManager.$_path.f_getFxylPath('yqpj_bg');
    this.f_addViewChild(picture, this.$_backLayer);
    this.button(this.f_onClick, this.$_btnBack1, this.$_btnLabel1);
    this.$_btnGo = this.button(this.f_onClick, this.$_btnBack2, this.$_btnLabel2);
    HtmlUtil_T.f_setHtml(this.$_desc, word('fxylIV3'));
  }

  f_onClick(_e: unknown, button: EUIButton): void {
    if (button === this.$_btnGo) models.f_getFacebook().f_gotoAppraise();
    this.close();
  }
}
