import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { StyleName_T } from '../../framework/ui/layered/ComponentConst';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import { clearParts, type View_T } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { models } from '../registry/models';
import { TabPanel } from './TabPanel';
import type { TabParams } from './TabParams';

const WIDTH = 720;
const HEIGHT = 1280;
const BAR_HEIGHT = 128;
/** Distance from the top of the bar to the tabs and the back button. */
const BAR_TOP = 5;

/**
 * A full-screen panel. Its content is centred; a bar with the back button and the tabs is at the bottom of the screen.
 *
 * Subclasses build their parts in `f_start` and call `f_start2` there.
 */
export abstract class EUIPanel extends TabPanel {
  declare $__panelId: number | undefined;
  declare $__tabBtnW: number;
  /** Set by panels with a different look of the tabs. */
  declare $__tabParams: TabParams | undefined;
  declare $__back1: Image_T | null;
  declare $_hideBback1: boolean;
  /** Set by panels whose bar has another height or whose back button is at another position. */
  declare $__backHeigth: number | undefined;
  declare $__closeY: number | undefined;
  declare $__remoteBack: ImageRemote_T | null;
  declare $__common2Layer: Container;
  declare $__commonLayer: Container;
  declare $__uiLayer: Container;
  declare $__clabelLayer: Container;
  declare $__commonLayer1: Container;
  declare $__txtLayer1: Container;
  declare $_isInit: boolean;

  constructor(viewId: number, panelId?: number) {
    // Do not call `f_start` yet, because it may need the ids that are set below.
    super(false);
    this.$__viewID = viewId;
    this.$__panelId = panelId;
    this.f_start();
    this.f_addEvent();
  }

  override f_initLayer(): void {
    this.$__common2Layer = this.f_createLayer();
    this.$__commonLayer = this.f_createLayer();
    this.$__uiLayer = this.f_createLayer();
    this.$__clabelLayer = this.f_createLayer();
    this.$__commonLayer1 = this.f_createLayer();
    this.$__txtLayer1 = this.f_createLayer();
    this.$__common2Layer.touchEnabled = true;
    this.$__commonLayer.touchEnabled = true;
    for (const layer of [this.$__commonLayer, this.$__uiLayer, this.$__commonLayer1, this.$__txtLayer1]) {
      layer.touchChildren = true;
    }
  }
  override f_start(): void {
    super.f_start();
    this.$__tabBtnW = 0;
    this.$__back1 = null;
    this.$_hideBback1 = false;
    this.$__remoteBack = null;
    this.$_isInit = false;
  }

  /** Creates the bar, the tabs and the back button. */
  f_start2(withTabs = true, updateScale = true): void {
    this.$__isUpdateScale = updateScale;
    this.$__back1 = Manager_T.$_component.f_createImage(Pic.BOTTOM_BAR, 0, 0, WIDTH, 148);
    this.$__back1.touchEnabled = true;
    this.$__back1.visible = this.visible && !this.$_hideBback1;
    put(this.$__back1, LayerSubIndex_T.$_UI_COMMON);
    if (withTabs) {
      this.makeTab();
      this.f_addTab();
    }
    this.makeCloseButton();
    this.f_addCloseBtn();
    this.f____resize();
  }
  /** Adds the tabs to the screen. */
  f_addTab(): void {
    const tab = this.$__tab;
    if (!tab) return;
    const { $_UI_COMMON, $_UI_IMAGE, $_UI_COMMON1 } = LayerSubIndex_T;
    put(tab, $_UI_COMMON, $_UI_IMAGE, $_UI_COMMON1);
    tab.visible = this.visible;
  }
  f_addCloseBtn(): void {
    const button = this.$__closeBtn;
    if (!button) return;
    put(button, LayerSubIndex_T.$_UI_COMMON1);
    button.visible = this.visible;
  }

  /** Shows a picture behind everything else. The previous one stays visible until the new one has loaded. */
  f_setRemoteBack(source: PathInfo_T | string): void {
    if (!this.$__remoteBack) {
      this.$__remoteBack = Manager_T.$_component.f_createImageRemote();
      this.$__remoteBack.touchEnabled = true;
      this.$__remoteBack.$_isChangeClear = false;
      this.$__remoteBack.visible = this.visible;
      Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this.$__remoteBack.f_layers[0], 0);
    }
    this.$__remoteBack.f_url = source;
  }

  get f_back1(): Image_T | null {
    return this.$__back1;
  }
  get f_hideBback1(): boolean {
    return this.$_hideBback1;
  }
  set f_hideBback1(v: boolean) {
    this.$_hideBback1 = v;
    if (this.$__back1) this.$__back1.visible = this.visible && !v;
  }
  f_setVisible(visible: boolean): void {
    for (const part of [this, this.$__tab, this.$__closeBtn, this.$__remoteBack]) if (part) part.visible = visible;
    this.f_hideBback1 = this.$_hideBback1;
  }

  // Layout

  f____resize(_width?: number, _height?: number): void {
    this.f_updataPos();
    this.f_invalidScaleNow();
    const bar = this.$__back1;
    if (bar) {
      const height = this.$__backHeigth || BAR_HEIGHT;
      bar.f_setSize(WIDTH, height);
      bar.f_move(0, Manager_T.$_stage.height - height);
    }
    if (this.$__closeBtn) this.$__closeBtn.y = this.f_getCloseY();
    this.$__tab?.f_move(this.f_getTabX(), this.f_getTabY());
    this.f_layoutView();
    models.f_getGuide().f_afterResize(this.$__currentView);
  }
  f_updataPos(): void {
    this.f_setSize(WIDTH, HEIGHT);
    Manager_T.$_stage.f_layoutCenter(this, WIDTH, HEIGHT);
  }
  /** Override to lay out the parts that the subclass has added. */
  f_layoutView(): void {}
  f_getTabX(): number {
    const count = this.$__tab?.f_numChildren ?? 0;
    const between = this.$__tab?.f_paddingH ?? 0;
    return this.$__tabParams?.x ?? TabPanel.$_TAB_RIGHT - count * this.$__tabBtnW - (count - 1) * between;
  }
  f_getTabY(): number {
    return this.$__tabParams?.y ?? this.barTop;
  }
  f_getCloseY(): number {
    return this.$__closeY ?? this.barTop;
  }
  private get barTop(): number {
    return (this.$__back1?.y ?? 0) + BAR_TOP;
  }

  // Opening

  // biome-ignore lint/suspicious/noExplicitAny: each panel has its own arguments
  f_show(..._args: any[]): void {
    const { $_UI_COMMON, $_UI_IMAGE, $_UI_NUM, $_UI_COMMON1 } = LayerSubIndex_T;
    put(this, $_UI_COMMON, $_UI_COMMON, $_UI_IMAGE, $_UI_NUM, $_UI_COMMON1, $_UI_COMMON1);
    this.f_configUI0();
  }
  f_configUI0(): void {
    if (this.$_isInit) return;
    this.$_isInit = true;
    this.f_configUI();
  }
  /** Called once, when the panel is opened for the first time. */
  f_configUI(): void {}

  // Tabs

  /** Adds a tab. It is selected if `selected` is true or equal to `tabType`. */
  f_add(
    tabType: number,
    upLabel: string,
    selectedLabel: string,
    selected: boolean | number = false,
    showRed = false,
    enabled = true,
  ): void {
    const params = this.$__tabParams?.$_upBackSkin ? this.$__tabParams : undefined;
    this.$__tabBtnW = params?.$_width || TabPanel.$_TAB_BTN_W;
    const isSelected = typeof selected === 'boolean' ? selected : selected === tabType;
    const button = this.addTab(tabType, upLabel, selectedLabel, isSelected, showRed, params);
    if (!button) return;
    if (params) {
      button.f_setStyleOffset(StyleName_T.$_UP_ICON_SKIN, 0, params.$_upIconY || -15);
      button.f_setStyleOffset(StyleName_T.$_DOWN_ICON_SKIN, 0, params.$_downIconY || -15);
      button.f_setStyleOffset(StyleName_T.$_SELECT_ICON_SKIN, 0, params.$_selectIconY || -7);
    }
    this.$__tab?.f_move(this.f_getTabX(), this.f_getTabY());
    for (const layer of button.f_layers) {
      if (enabled) layer.filters = null;
      else FilterUtil_T.f_setGrayFilter(layer);
    }
  }
  f_switchTab(visible: boolean): void {
    if (this.$__tab) this.$__tab.visible = visible;
  }
  f_____change(previousIndex: number, tab: Tab_T): void {
    const type = this.f_getTabType(tab.f_selectedIndex);
    this.f_change(this.f_getTabType(previousIndex), type);
    if (!this.$__currentView) this.$__tabType = type;
    this.f_createSubView(type);
  }
  /** Called when another tab is selected. Removes the view of the old one. */
  f_change(_previousType: number | undefined, _newType: number | undefined): void {
    this.f_clearView();
  }
  f_changeViewType(): void {
    this.f_clearView();
  }
  /** Creates the view of a tab. Panels with tabs override it. */
  f_createSubView(_tabType: number | undefined): void {}

  override f_dispose(): void {
    this.f_removeEvent();
    this.$__remoteBack?.f_pool();
    this.$__back1?.f_pool();
    this.$__closeBtn?.f_pool();
    if (!this.$__tab?.parent) this.$__tab?.f_pool();
    this.f_clearView();
    clearParts(this, '$__remoteBack', '$__back1', '$__closeBtn', '$__tab', '$__common2Layer', '$__commonLayer');
    clearParts(this, '$__uiLayer', '$__clabelLayer', '$__commonLayer1', '$__txtLayer1');
    super.f_dispose();
  }
}

/** Adds the first layer of the component to the first of these sub-layers of the screen, and so on. */
function put(component: View_T, ...subLayers: number[]): void {
  for (const [i, layer] of component.f_layers.entries()) Manager_T.$_layer.f_addUI(subLayers[i], layer);
}
