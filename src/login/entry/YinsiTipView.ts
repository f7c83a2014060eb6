import { GameManager } from '../../core/GameManager';
import { skinned } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIButton } from '../../framework/ui/skin/EUIButton';
import { EUIView_T } from '../../framework/ui/skin/EUIView_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { LoginEvent } from '../LoginEvent';
import type { YinsiTipSkin } from './skins';

/** Asks for the consent without which nobody enters. */
export class YinsiTipView extends skinned(EUIView_T)<typeof YinsiTipSkin> {
  declare $_btn1: EUIButton | null;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('login', 'YinsiTipSkin');
  }
  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
    this.touchChildren = true;
    this.$_btn1 = null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_btn1 = Manager_T.$_pool.f_create(EUIButton);
    this.$_btn1.f_initialize(this.$_btn1Back, this.$_btn1Label);
    this.$_btn1.f___click(this.f_onConfirm, this);
    this.f_addResize(this.f_resize);
    this.f_resize();
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) {
      HtmlUtil_T.f_setHtml(this.$_txtDesc1, Manager_T.$_lang.f_getContent('pelaskIV8'));
    }
  }
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
  }
  f_setData(): void {}
  f_hide(flag = false): void {
    if (!flag) this.f_dispose();
  }

  f_onConfirm(): void {
    EventFunManager.f_dispatchFun(GameManager.$_model.f_getLogin(), LoginEvent.$_GOUXUAN_QUEDING);
    Manager_T.$_tip.f_hide(YinsiTipView);
  }

  override f_dispose(): void {
    this.$_btn1?.f_pool();
    this.$_btn1 = null;
    super.f_dispose();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
