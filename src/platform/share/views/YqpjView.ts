import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { EUIButton } from '../../../framework/ui/skin/EUIButton';
import { EUIView_T } from '../../../framework/ui/skin/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../../framework/util/ObjectUtil_T';
import type { YqpjViewSkin } from '../skins';

/** Asks the player to rate the game. */
export class YqpjView extends skinned(EUIView_T)<typeof YqpjViewSkin> {
  declare $_bg: ImageRemote_T | null;
  declare $_btnLater: EUIButton | null;
  declare $_btnGo: EUIButton | null;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('yqpj', 'YqpjViewSkin');
  }
  override f_start(): void {
    super.f_start();
    this.touchChildren = true;
    this.forget();
  }
  private forget(): void {
    this.$_bg = null;
    this.$_btnLater = null;
    this.$_btnGo = null;
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
  }
  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_getBackData(): null {
    return null;
  }
  f_hide(_flag?: boolean): boolean {
    this.f_dispose();
    return true;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg = Manager_T.$_component.f_createImageRemote(30, -240);
    this.$_bg.f_url = GameManager.$_path.f_getFxylPath('yqpj_bg');
    this.f_addViewChild(this.$_bg, this.$_backLayer);
    this.$_btnLater = EUIButton.over(this, this.f_onClick, this.$_btnBack1, this.$_btnLabel1);
    this.$_btnGo = EUIButton.over(this, this.f_onClick, this.$_btnBack2, this.$_btnLabel2);
    HtmlUtil_T.f_setHtml(this.$_desc, Manager_T.$_lang.f_getContent('fxylIV3'));
    this.f_addResize(this.f___resize);
    this.f___resize();
  }
  f___resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  f_onClick(_e: unknown, button: EUIButton): void {
    if (button === this.$_btnGo) GameManager.$_model.f_getFacebook().f_gotoAppraise();
    Manager_T.$_view.f_hide(ViewId.YQPJ);
  }

  override f_dispose(): void {
    super.f_dispose();
    ObjectUtil_T.f_disposeList(this.$_bg, this.$_btnLater, this.$_btnGo);
    this.forget();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
