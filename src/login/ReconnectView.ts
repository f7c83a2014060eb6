import { GameManager } from '../core/GameManager';
import { ViewId } from '../core/ViewId';
import { skinned } from '../engine';
import type { Animation_T } from '../framework/anim/Animation_T';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../framework/ui/layered/Image_T';
import { EUIButton } from '../framework/ui/skin/EUIButton';
import { EUIView_T } from '../framework/ui/skin/EUIView_T';
import { ObjectUtil_T } from '../framework/util/ObjectUtil_T';
import type { DXCLSkin } from './skins';

const POLL = 1000;
const PATIENCE = 10_000;

/**
 * Covers the game while a lost connection is being restored. After a while it offers the way back to the login screen;
 * the game still goes on by itself as soon as the line is there again.
 */
export class ReconnectView extends skinned(EUIView_T)<typeof DXCLSkin> {
  declare $_leftBtn: EUIButton | null;
  declare $_rightBtn: EUIButton | null;
  declare $_figure: Image_T | null;
  declare $_effect: Animation_T | null;
  declare private isGivenUp: boolean;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('dxcl', 'DXCLSkin');
  }

  override f_start(): void {
    super.f_start();
    this.forget();
  }
  private forget(): void {
    this.$_leftBtn = null;
    this.$_rightBtn = null;
    this.$_figure = null;
    this.$_effect = null;
  }

  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_GM, this);
  }
  f_hide(flag: boolean): boolean {
    if (!flag) this.f_dispose();
    return !flag;
  }
  f_getBackData(): null {
    return null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.touchChildren = true;
    this.$_leftBtn = this.button(this.$_leftBg, this.$_leftLabel);
    this.$_rightBtn = this.button(this.$_rightBg, this.$_rightLabel);
    this.$_figure = Manager_T.$_component.f_createImage('login_ren_png', 290, 480);
    this.f_addViewChild(this.$_figure);
    this.$_effect = GameManager.$_animation.f_createEffect('dxcl_dxcl', false);
    this.$_effect.f_move(350, 600);
    this.f_addViewChild(this.$_effect);
    this.$_closeRect.visible = true;
    this.f_addResize(this.f_resize);
    this.f_resize();
    Manager_T.$_render.f_add(this.f_checkIsConnect, this, POLL);
    this.f_setLoading();
  }
  private button(...parts: Parameters<EUIButton['f_initialize']>): EUIButton {
    const button = Manager_T.$_pool.f_create(EUIButton);
    button.f_initialize(...parts);
    button.f___click(this.f_onTap, this);
    return button;
  }
  f_resize(): void {
    const { $_contentWidth, $_contentHeight } = Manager_T.$_stage;
    this.f_move(Math.floor(($_contentWidth - this.width) / 2), Math.floor(($_contentHeight - this.height) / 2));
  }

  f_setLoading(): void {
    Manager_T.$_socket.f_setAutoReconnect(true);
    this.showWaiting(true);
    Manager_T.$_render.f_add(this.f_reconnectEnd, this, PATIENCE, 1);
  }
  private showWaiting(waiting: boolean): void {
    this.isGivenUp = !waiting;
    this.$_tipsGroup.visible = !waiting;
    for (const o of [this.$_figure, this.$_effect]) if (o) o.visible = waiting;
  }

  f_checkIsConnect(): void {
    const { $_socket, $_view } = Manager_T;
    if ($_socket.f_isConnected) $_view.f_hide(ViewId.RECONNECT);
    else if (this.isGivenUp) $_socket.f_renderReconnect();
  }
  f_reconnectEnd(): void {
    if (!Manager_T.$_socket.f_isConnected) this.f_setReconnect();
  }
  /** From here on the socket does not try by itself; the poll does, once a second. */
  f_setReconnect(): void {
    Manager_T.$_socket.f_setAutoReconnect(false);
    this.showWaiting(false);
    this.$_desc.text = Manager_T.$_lang.f_getContent('loginIV2');
  }

  f_onTap(): void {
    this.f_closeReconnect();
  }
  f_closeReconnect(): void {
    GameManager.$_model.f_getLogin().$_reconnectServer = true;
    GameManager.$_control.$_login.f_doLoginOut(false, false);
  }

  override f_dispose(): void {
    super.f_dispose();
    Manager_T.$_socket.f_setAutoReconnect(true);
    Manager_T.$_render.f_remove(this.f_checkIsConnect, this);
    Manager_T.$_render.f_remove(this.f_reconnectEnd, this);
    ObjectUtil_T.f_disposeList(this.$_leftBtn, this.$_rightBtn, this.$_figure, this.$_effect);
    this.forget();
    ObjectUtil_T.f_removeSkinProperties(this);
  }
}
