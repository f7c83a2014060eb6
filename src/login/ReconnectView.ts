import { GameManager } from '../core/GameManager';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { ViewId } from '../core/ViewId';
import { skinned } from '../engine';
import type { Animation_T } from '../framework/anim/Animation_T';
import { word } from '../framework/LangManager_T';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../framework/ui/layered/Image_T';
import type { EUIButton } from '../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../framework/ui/widgets/screens/PersistentView';
import { DXCLSkin } from './skins';

/** Interval in milliseconds for checking the connection. */
const CHECK_INTERVAL = 1000;
/** Milliseconds until the player can return to the login screen. */
const OFFER_DELAY = 10_000;

const FIGURE = 'login_ren_png';
const EFFECT = 'dxcl_dxcl';
/**
 * Covers the game while the client is reconnecting. After a while it stops, and the player can return to the login
 * screen.
 */
export class ReconnectView extends skinned(PersistentView, DXCLSkin) {
  readonly outlastsScreens = true;
  declare $_leftBtn: EUIButton;
  declare $_rightBtn: EUIButton;
  declare $_figure: Image_T;
  declare $_effect: Animation_T;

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
    this.$_tipsGroup.visible = !waiting;
    this.$_figure.visible = waiting;
    this.$_effect.visible = waiting;
  }

  f_checkIsConnect(): void {
    if (Manager_T.$_socket.f_isConnected) Manager_T.$_view.f_hide(ViewId.RECONNECT);
  }
  f_reconnectEnd(): void {
    if (!Manager_T.$_socket.f_isConnected) this.f_setReconnect();
  }
  /** Stops reconnecting and lets the player leave. */
  f_setReconnect(): void {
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
  }
}
