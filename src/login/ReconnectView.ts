import { GameManager } from '../core/GameManager';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { skinned } from '../engine';
import type { Animation_T } from '../framework/anim/Animation_T';
import { word } from '../framework/LangManager_T';
import { Manager_T } from '../framework/Manager_T';
import type { PathInfo_T } from '../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../framework/ui/layered/Image_T';
import { Pic } from '../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../framework/ui/widgets/screens/PersistentView';
import { DXCLSkin } from './skins';

/** Interval in milliseconds for checking the connection. */
const CHECK_INTERVAL = 1000;
/** Milliseconds until the player can return to the login screen. */
const OFFER_DELAY = 10_000;
/** Milliseconds added to OFFER_DELAY if the client is connected, because it may still be entering the game. */
const ENTRY_DELAY = 8000;

const FIGURE = 'login_ren_png';
const EFFECT = 'dxcl_dxcl';
const DIALOG_IMAGES = [Pic.DIALOG, Pic.BUTTON_BLUE, Pic.BUTTON, 'label_btn_fhdl_png', 'label_btn_cxdl_png'];

/** Files of this screen. They are loaded in advance, because they cannot be loaded without a connection. */
export function reconnectFiles(): PathInfo_T[] {
  const { $_path } = GameManager;
  return [$_path.f_getEffectPath(EFFECT), ...[FIGURE, ...DIALOG_IMAGES].map((name) => $_path.f_getTexturePath(name))];
}

/**
 * Covers the game while the client is reconnecting. After a while the player can return to the login screen. Until he
 * does, the client continues to reconnect.
 */
export class ReconnectView extends skinned(PersistentView, DXCLSkin) {
  declare $_leftBtn: EUIButton;
  declare $_rightBtn: EUIButton;
  declare $_figure: Image_T;
  declare $_effect: Animation_T;
  /** True once the player can return to the login screen. */
  declare private canLeave: boolean;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_GM;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_leftBtn = this.button(this.f_onTap, this.$_leftBg, this.$_leftLabel);
    this.$_rightBtn = this.button(this.f_onTap, this.$_rightBg, this.$_rightLabel);
    this.$_figure = this.own(Manager_T.$_component.f_createImage(FIGURE, 290, 480));
    this.f_addViewChild(this.$_figure);
    this.$_effect = this.own(GameManager.$_animation.f_createEffect(EFFECT, false));
    this.$_effect.f_move(350, 600);
    this.f_addViewChild(this.$_effect);
    this.$_closeRect.visible = true;
    Manager_T.$_render.f_add(this.f_checkIsConnect, this, CHECK_INTERVAL);
    this.f_setLoading();
  }
  /** Centres the view without scaling it, because it covers the whole screen. */
  override f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
  }

  /** Shows the waiting animation. The player can leave later, see `f_setReconnect`. */
  f_setLoading(): void {
    Manager_T.$_socket.f_setAutoReconnect(true);
    this.showWaiting(true);
    Manager_T.$_render.f_add(this.f_reconnectEnd, this, OFFER_DELAY, 1);
  }
  private showWaiting(waiting: boolean): void {
    this.canLeave = !waiting;
    this.$_tipsGroup.visible = !waiting;
    this.$_figure.visible = waiting;
    this.$_effect.visible = waiting;
  }

  f_checkIsConnect(): void {
    const { $_socket, $_view } = Manager_T;
    if ($_socket.f_isEntered) $_view.f_hide(ViewId.RECONNECT);
    else if (this.canLeave) $_socket.f_renderReconnect();
  }
  f_reconnectEnd(): void {
    const { $_render, $_socket } = Manager_T;
    if ($_socket.f_isConnected) $_render.f_add(this.f_setReconnect, this, ENTRY_DELAY, 1);
    else this.f_setReconnect();
  }
  /**
   * Lets the player leave. From now on, `f_checkIsConnect` tries to reconnect once a second, and the socket manager no
   * longer does.
   */
  f_setReconnect(): void {
    if (Manager_T.$_socket.f_isEntered) return;
    Manager_T.$_socket.f_setAutoReconnect(false);
    this.showWaiting(false);
    this.$_desc.text = word('loginIV2');
  }

  f_onTap(): void {
    this.f_closeReconnect();
  }
  f_closeReconnect(): void {
    models.f_getLogin().$_reconnectServer = true;
    controls.$_login.f_doLoginOut(false, false);
  }

  override f_dispose(): void {
    super.f_dispose();
    const { $_render, $_socket } = Manager_T;
    $_socket.f_setAutoReconnect(true);
    $_render.f_remove(this.f_checkIsConnect, this);
    $_render.f_remove(this.f_reconnectEnd, this);
    $_render.f_remove(this.f_setReconnect, this);
    // If the view closes while there is no connection, let the socket manager try to reconnect.
    if (!$_socket.f_isConnected)
      $_render.f_add($_socket.f_renderReconnect, $_socket, CHECK_INTERVAL, 1, undefined, true);
  }
}
