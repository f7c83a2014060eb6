import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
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
import type { HdtcViewSkin } from '../skins';
import { FacebookTipCVO } from '../tables';

const WIDTH = 720;

/** A notice that has popped up: a picture that leads somewhere. The player can hide it for the rest of the day. */
export class HdtcView extends skinned(EUIView_T)<typeof HdtcViewSkin> {
  declare $_data: FacebookTipCVO | null;
  declare $_bg: ImageRemote_T | null;
  declare $_btnGo: EUIButton | null;
  declare $_btnCheck: EUIButton | null;
  declare $_isCheck: boolean;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('hdtc', 'HdtcViewSkin');
  }
  override f_start(): void {
    super.f_start();
    this.touchChildren = true;
    this.$_isCheck = false;
    this.forget();
  }
  private forget(): void {
    this.$_data = null;
    this.$_bg = null;
    this.$_btnGo = null;
    this.$_btnCheck = null;
  }

  f_show(tip?: FacebookTipCVO): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT3, this);
    if (tip) this.f_setData(tip);
  }
  f_setData(tip: FacebookTipCVO): void {
    this.$_data = tip;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_getBackData(): unknown[] {
    return [this.$_data];
  }
  /** The flag means that the player is done with it, and the next one may come. */
  f_hide(flag?: boolean): boolean {
    const facebook = GameManager.$_model.f_getFacebook();
    if (flag) Manager_T.$_render.f_add(facebook.f_openView, facebook, 1, 1);
    this.f_dispose();
    return true;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg = Manager_T.$_component.f_createImageRemote();
    this.$_bg.$_isAutoResize = true;
    this.$_bg.f_setCompleteFun(this.f_onLoaded, this);
    this.f_addViewChild(this.$_bg, this.$_backLayer);

    this.$_btnGo = EUIButton.over(this, this.f_go, this.$_btnBack, this.$_btnLabel);
    this.$_btnCheck = EUIButton.over(this, this.f_tick, this.$_check);
    this.$_btnCheck.f_closeOffset = true;
    this.$_btnCheck.f_exClickDisplay = this.$_checkTxt;

    HtmlUtil_T.f_setHtmlW(this.$_checkTxt, Manager_T.$_lang.f_getContent('sdkIV5'));
    this.$_checkBack.width = this.$_checkTxt.width + 2 * (this.$_checkTxt.x - this.$_checkBack.x);
    this.f_addResize(this.f___resize);
    this.f___resize();
  }
  f___resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA) || !this.$_bg || !this.$_data) return;
    this.$_bg.f_url = GameManager.$_path.f_getHiawai(this.$_data.$_bgName);
  }
  f_onLoaded(_loader: unknown, picture: ImageRemote_T): void {
    picture.x = Math.floor((WIDTH - picture.width) / 2);
  }

  f_tick(): void {
    this.$_isCheck = !this.$_isCheck;
    this.$_check.source = this.$_isCheck ? 'comN1_select_on_png' : 'comN1_select_off_png';
  }
  f_go(): void {
    const tip = this.$_data;
    Manager_T.$_view.f_hide(ViewId.HDTC);
    if (!tip) return;
    if (tip.$_openType === FacebookTipCVO.$_OPEN_LINK) ViewLinkCVO.f_gotoTo(Number(tip.$_openURL));
    else GameManager.$_platform.f_goLink(tip.$_openURL);
  }

  override f_dispose(): void {
    if (this.$_isCheck && this.$_data) GameManager.$_localStorage.f_setDailyCheck(this.$_data.f_checkKey, true);
    super.f_dispose();
    ObjectUtil_T.f_disposeList(this.$_bg, this.$_btnGo, this.$_btnCheck);
    this.forget();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
