/*
 * Shows one notice from the table with its remote image. `f_show` or `f_setData` supplies the
 * notice, and `f_draw` loads its image, which `f_onLoaded` centres once its size is known. The
 * button closes the view and follows the link, while the tick is only kept in memory until
 * `f_dispose` saves it.
 */
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HdtcViewSkin } from '../skins';
import { FacebookTipCVO } from '../tables';

const WIDTH = 720;

/**
 * A notice: an image with a button that opens a screen or a web page. The player can hide it for the rest of the day.
 */
export class HdtcView extends skinned(ScreenView, HdtcViewSkin) {
  $_data: FacebookTipCVO | null = null;
  declare $_bg: ImageRemote_T;
  $_isCheck = false;

  override f_show(tip?: FacebookTipCVO): void {
    super.f_show();
    if (tip) this.f_setData(tip);
  }
  f_setData(tip: FacebookTipCVO): void {
    this.$_data = tip;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /**
   * Has the same form as the arguments of `f_show`.
   */
  override f_getBackData(): unknown[] {
    return [this.$_data];
  }
  /** A tap outside the notice closes it and opens the next pop-up. */
  override f_hide(isTapOutside?: boolean): boolean {
    const facebook = models.f_getFacebook();
    // Only a tap outside continues with the next pop-up. The button of the notice closes the view
    // without this.
    if (isTapOutside) Manager_T.$_render.f_add(facebook.f_openView, facebook, 1, 1);
    return super.f_hide();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg = this.own(Manager_T.$_component.f_createImageRemote());
    this.$_bg.$_isAutoResize = true;
    this.$_bg.f_setCompleteFun(this.f_onLoaded, this);
    this.f_addViewChild(this.$_bg, this.$_backLayer);

    this.button(this.f_go, this.$_btnBack, this.$_btnLabel);
    const check = this.button(this.f_tick, this.$_check);
    check.f_closeOffset = true;
    check.f_exClickDisplay = this.$_checkTxt;

    HtmlUtil_T.f_setHtmlW(this.$_checkTxt, word('sdkIV5'));
    // Leaves the same margin on both sides of the text. The skin places the text at 302 and its
    // background at 290, so the width is that of the text plus 24.
    this.$_checkBack.width = this.$_checkTxt.width + 2 * (this.$_checkTxt.x - this.$_checkBack.x);
  }

  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA) || !this.$_data) return;
    this.$_bg.f_url = GameManager.$_path.f_getHiawai(this.$_data.$_bgName);
  }
  f_onLoaded(_loader: unknown, picture: ImageRemote_T): void {
    // A picture 600 wide is placed at 60. One wider than the view gets a negative position and
    // sticks out equally on both sides.
    picture.x = Math.floor((WIDTH - picture.width) / 2);
  }

  f_tick(): void {
    this.$_isCheck = !this.$_isCheck;
    this.$_check.source = checkBoxPicture(this.$_isCheck);
  }
  f_go(): void {
    // Kept in a local variable because disposing the view sets `$_data` to null.
    const tip = this.$_data;
    this.close();
    if (!tip) return;
    // For a link inside the game, `$_openURL` holds a number as text.
    if (tip.$_openType === FacebookTipCVO.$_OPEN_LINK) ViewLinkCVO.f_gotoTo(Number(tip.$_openURL));
    else GameManager.$_platform.f_goLink(tip.$_openURL);
  }

  override f_dispose(): void {
    // Saved here and not in `f_tick`, so only the final state of the tick counts. It must come
    // before `$_data` is cleared, because the key is taken from the notice.
    if (this.$_isCheck && this.$_data) GameManager.$_localStorage.f_setDailyCheck(this.$_data.f_checkKey, true);
    this.$_data = null;
    super.f_dispose();
  }
}
