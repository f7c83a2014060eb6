import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import { clearParts } from '../../framework/ui/layered/View_T';

/**
 * Base class of the parts that stay on the screen beneath all views: bars, buttons, battle controls. The object that
 * creates a part, such as `HomeView2`, switches it on and off with `f_switch`. The part lays itself out when it is
 * shown and when the stage is resized.
 */
export class BaseHome extends Container_T {
  /** All parts that are currently on the screen. */
  static readonly $_shown = new Set<BaseHome>();

  declare $_bgLayer: Container;
  declare $_uiLayer: Container;
  /** Texts and other things that lie above the buttons. */
  declare $_txtLayer: Container;
  /** Lies above the other three layers. */
  declare $_txt2Layer: Container;
  declare $_show: boolean;
  /** Always false, because these parts are created with `new` and not taken from a pool. */
  declare $_isPool: boolean;
  declare private isVisible: boolean;
  declare private covered: boolean;

  override f_initLayer(): void {
    this.f_autoCreateLayer(4);
    [this.$_bgLayer, this.$_uiLayer, this.$_txtLayer, this.$_txt2Layer] = this.$_layers;
    for (const layer of this.$_layers) layer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_isPool = false;
    this.$_show = false;
    this.isVisible = true;
    this.covered = false;
  }

  override get visible(): boolean {
    return this.isVisible;
  }
  override set visible(v: boolean) {
    this.isVisible = v;
    super.visible = v && !this.covered;
  }
  /** Hides the part while a full screen covers it, because its edges would stick out from behind that screen. */
  set isCovered(v: boolean) {
    if (v === this.covered) return;
    this.covered = v;
    this.visible = this.isVisible;
  }

  get f_isShow(): boolean {
    return this.$_show;
  }
  f_switch(show: boolean): void {
    if (show === this.$_show) this.f___doResize();
    else {
      this.$_show = show;
      if (show) this.f_show();
      else this.f_hide();
    }
  }
  f_show(): void {
    const { $_UI_HOME_IMAGE, $_UI_HOME, $_UI_HOME_EFFECT } = LayerSubIndex_T;
    const subIndexes = [$_UI_HOME_IMAGE, $_UI_HOME, $_UI_HOME, $_UI_HOME_EFFECT];
    for (const [i, layer] of this.$_layers.entries()) Manager_T.$_layer.f_addUI(subIndexes[i], layer);
    Manager_T.$_stage.f_add(this.f___doResize, this);
    BaseHome.$_shown.add(this);
    this.f___doResize();
  }
  f_hide(): void {
    BaseHome.$_shown.delete(this);
    Manager_T.$_stage.f_remove(this.f___doResize, this);
    this.f_removeFromParent();
    this.$_show = false;
  }

  f___doResize(): void {
    const { width, height } = Manager_T.$_stage;
    this.f___resize(width, height);
  }
  /** Places the children for the given stage size. */
  f___resize(_width: number, _height: number): void {}

  protected override release(): void {
    BaseHome.$_shown.delete(this);
    Manager_T.$_stage.f_remove(this.f___doResize, this);
    super.release();
    clearParts(this, '$_bgLayer', '$_uiLayer', '$_txtLayer', '$_txt2Layer');
  }
}
