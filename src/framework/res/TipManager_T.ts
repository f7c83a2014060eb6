import { EventType, getTimer, stage } from '../../engine';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../CallBackInfo_T';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { LibConst_T } from '../Model_T';
import { LayerSubIndex_T } from '../ui/LayerSubIndex_T';
import type { Image_T } from '../ui/layered/Image_T';
import { ObjectUtil_T } from '../util/ObjectUtil_T';

const MODAL_ALPHA = 0.8;

export interface Tip {
  /** Adds the tip to the screen. */
  f_show(): void;
  f_dispose(): void;
  /** Called before a tap outside the tip closes it. */
  f_tapHide?(): void;
}
type TipClass<T extends Tip = Tip> = new () => T;

/**
 * Shows tips, which are small windows that describe the object that the player has tapped. Only one tip is open at a
 * time. A dark layer covers the screen behind the tip; a tap on this layer closes the tip.
 */
export class TipManager_T {
  private $_currentTip: Tip | null = null;
  /** The dark layer. Created for the first tip that needs it and then reused. */
  private $_modal: Image_T | null = null;
  private shownAt = 0;
  private $_showCall: CallBackInfo_T | null = null;
  private $_hideCall: CallBackInfo_T | null = null;

  get f_currentTip(): Tip | null {
    return this.$_currentTip;
  }

  f_addShowCB(fun: CallBack, target?: unknown): void {
    this.$_showCall = replaceCallback(this.$_showCall, fun, target);
  }
  f_addHideCB(fun: CallBack, target?: unknown): void {
    this.$_hideCall = replaceCallback(this.$_hideCall, fun, target);
  }

  /** Returns the visible tip if it is of this class. Otherwise closes it and shows a new one. */
  f_show<T extends Tip>(tipClass: TipClass<T>, modal = true): T {
    this.$_showCall?.f_runCallBack();
    if (this.f_isOpenning(tipClass)) return this.$_currentTip as T;
    this.$_currentTip?.f_dispose();
    Manager_T.$_log.f_trace(
      LogType_T.$_INFO,
      `-----------------显示 tips viewCls:${ObjectUtil_T.f_className(tipClass)}`,
    );
    const tip = new tipClass();
    this.$_currentTip = tip;
    tip.f_show();
    if (modal) this.showModal();
    this.shownAt = getTimer();
    stage.input.screenChanged();
    return tip;
  }

  /** Closes the tip. If a class is given, only a tip of this class is closed. */
  f_hide(tipClass?: TipClass): void {
    this.$_hideCall?.f_runCallBack();
    if (tipClass && !this.f_isOpenning(tipClass)) return;
    if (this.$_currentTip) stage.input.screenChanged(this.shownAt);
    this.$_currentTip?.f_dispose();
    this.$_currentTip = null;
    Manager_T.$_stage.f_remove(this.f_resize, this);
    this.$_modal?.f_removeFromParent();
  }

  f_isOpenning(tipClass: TipClass): boolean {
    return this.$_currentTip?.constructor === tipClass;
  }

  f_setModalAlpha(alpha = MODAL_ALPHA): void {
    if (this.$_modal) this.$_modal.alpha = alpha;
  }

  f_touchTap(): void {
    this.$_currentTip?.f_tapHide?.();
    this.f_hide();
  }

  f_resize(width: number, height: number): void {
    this.$_modal?.f_setSize(width, height);
  }

  private showModal(): void {
    const { width, height } = Manager_T.$_stage;
    if (!this.$_modal) {
      this.$_modal = Manager_T.$_component.f_createImage(LibConst_T.$_MODE_TEXTURE_NAME, 0, 0, width, height);
      this.$_modal.alpha = MODAL_ALPHA;
      this.$_modal.touchEnabled = true;
      ObjectUtil_T.f_addE(this.$_modal.f_layers[0], EventType.TOUCH_TAP, this.f_touchTap, this);
    }
    const layer = this.$_modal.f_layers[0];
    if (!layer.stage) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP_MODE, layer);
    Manager_T.$_stage.f_add(this.f_resize, this);
    this.f_resize(width, height);
  }
}
