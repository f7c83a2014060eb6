/*
 * Keeps a column of up to three optional icons in the city, with an event-driven redraw. VIP and
 * SVIP events only set a draw flag through `f_invalidate`, and `f_draw` later runs the matching
 * draw method. Those methods create or remove icons and end in `f_layoutIcons`, which closes the
 * gaps. The Facebook icon is decided once, in `f_start`.
 */
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { OstraleEvent } from '../../platform/share/channelModels';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { ActBaseIcon } from '../icons/ActBaseIcon';
import { DailyActivityId } from '../icons/IconConst';
import { DailyActivityCVO } from '../icons/tables';
import { BaseHome } from './BaseHome';
import { placeInCity } from './LeftCenterHome';

/** Vertical distance between two icons in pixels. */
const ICON_DISTANCE = 92;

/** A column of icons that only some channels or some players have. */
export class LeftCenterHome1 extends BaseHome {
  static readonly $_DRAW_VIP_GIFT = 1;
  static readonly $_DRAW_OSL_SVIP = 2;

  declare $_vipGift: ActBaseIcon | null;
  declare $_fbFans: ActBaseIcon | null;
  declare $_oslSVIP: ActBaseIcon | null;

  constructor() {
    super();
    // `f_getScene` and `f_getOstrale` are taken off `models` and called bare, so they must not
    // rely on `this`.
    const { $_roleDispatcher, f_getScene, f_getOstrale } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_VIP, this.f_onVip, this);
    EventFunManager.f_addFun(f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f___doResize, this);
    EventFunManager.f_addFun(f_getOstrale(), OstraleEvent.$_SHOW_SVIP, this.f_onSVIP, this);
  }
  override f_start(): void {
    super.f_start();
    // Has to be null rather than undefined, because `f_layoutIcons` filters with `!== null` and
    // would call `f_move` on an undefined entry.
    this.$_vipGift = this.$_oslSVIP = null;
    this.$_fbFans = models.f_getFacebook().f_isFacebook()
      ? this.createIcon(DailyActivityId.$_FACEBOOK_FANS, 999)
      : null;
    this.drawSVIP();
    this.f_invalidate(LeftCenterHome1.$_DRAW_VIP_GIFT);
  }
  f_onVip(): void {
    this.f_invalidate(LeftCenterHome1.$_DRAW_VIP_GIFT);
  }
  f_onSVIP(): void {
    this.f_invalidate(LeftCenterHome1.$_DRAW_OSL_SVIP);
  }

  /** Creates an icon for an activity that has no row in the table. */
  private createIcon(id: number, $_iconId: number): ActBaseIcon {
    const icon = Manager_T.$_pool.f_create(ActBaseIcon);
    icon.f_cvo = new DailyActivityCVO({ id, $_iconId });
    const { $_bgLayer, $_uiLayer, $_txtLayer, $_txt2Layer } = this;
    return this.f_addChild(icon, $_bgLayer, $_uiLayer, $_txtLayer, $_txt2Layer);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(LeftCenterHome1.$_DRAW_VIP_GIFT)) this.drawVipGift();
    if (this.f_isInvalid(LeftCenterHome1.$_DRAW_OSL_SVIP)) this.drawSVIP();
  }
  private drawVipGift(): void {
    const isOpen = models.f_getZsvip().f_isOpen();
    if (isOpen && !this.$_vipGift) this.$_vipGift = this.createIcon(DailyActivityId.$_VIP_GUANJIA, 28);
    else if (!isOpen && this.$_vipGift) {
      this.f_removeChild(this.$_vipGift, true);
      this.$_vipGift = null;
    }
    this.f_layoutIcons();
  }
  /**
   * Only adds. When `$_showSVIP` is unset it returns early and leaves an existing icon in place.
   */
  private drawSVIP(): void {
    if (!models.f_getOstrale().$_showSVIP) return;
    this.$_oslSVIP ??= this.createIcon(DailyActivityId.$_OSTRALE_SVIP, 998);
    this.f_layoutIcons();
  }
  f_layoutIcons(): void {
    // The array order is the order on screen. With all three icons the y positions are 0, 92 and
    // 184; without the gift, the fan icon moves up to 0 and the SVIP icon to 92.
    const shown = [this.$_vipGift, this.$_fbFans, this.$_oslSVIP].filter((icon) => icon !== null);
    for (const [i, icon] of shown.entries()) icon.f_move(0, i * ICON_DISTANCE);
  }

  override f___resize(): void {
    // `LeftCenterHome` sits at 305 and its background ends at 305 + 9 + 100 = 414, so the column
    // starts just below it.
    placeInCity(this, 420);
  }
  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    super.release();
    clearParts(this, '$_vipGift', '$_fbFans', '$_oslSVIP');
  }
}
