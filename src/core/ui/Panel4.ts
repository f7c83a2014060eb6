import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { GuideConst } from '../../home/guide/GuideConst';
import { models } from '../registry/models';
import { TabPanel } from './TabPanel';

const TITLE_HEIGHT = 31;
const TITLE_Y = 43;
const WIDTH = 720;
/** How far the back button and the tabs overlap the frame. */
const OVERLAP = 11;

/** A framed panel with a title at the top, and with the back button and the tabs below the frame. */
export abstract class Panel4 extends TabPanel {
  static readonly $_DRAW_RED = 1;
  static readonly $_DRAW_TITLE = 2;

  /** Becomes true when another tab is selected. The subclass sets it to false. */
  declare $__isNewView: boolean;
  declare $__backbg: Image_T;
  declare $__back2: Image_T;
  declare $__titleImg: Image_T;
  /** Background of panels that cover the whole screen. */
  declare $__back0: Image_T | null;
  /** If true, the panel is above other panels. Set it in `f_start`. */
  declare $__addToAlert: boolean;
  declare $__common2Layer: Container;
  declare $__commonLayer: Container;
  declare $__uiLayer: Container;
  declare $__numLayer: Container;
  declare $__txtLayer: Container;
  declare $__commonLayer1: Container;

  constructor(viewId: number, updateScale = true) {
    super();
    this.$__viewID = viewId;
    this.f_afterUpdateViewID();
    this.f_isUpdateScale = updateScale;
    this.f_addEvent();
  }
  /** Called when `$__viewID` has been set. When `f_start` runs, it has not been set yet. */
  f_afterUpdateViewID(): void {}

  override f_initLayer(): void {
    this.$__common2Layer = this.f_createLayer();
    this.$__commonLayer = this.f_createLayer();
    this.$__uiLayer = this.f_createLayer();
    this.$__numLayer = this.f_createLayer();
    this.$__txtLayer = this.f_createLayer();
    this.$__commonLayer1 = this.f_createLayer();
    this.$__commonLayer.touchEnabled = true;
    this.$__uiLayer.width = 561;
    for (const layer of this.f_layers) layer.touchChildren = layer !== this.$__numLayer;
  }
  override f_start(): void {
    super.f_start();
    this.$__isNewView = true;
    this.$__back0 = null;
  }
  f_start2(withTabs = true): void {
    const { $_component } = Manager_T;
    this.$__backbg = $_component.f_createImage(Pic.PAGE, 0, 51, 719, 791);
    this.$__backbg.touchEnabled = true;
    this.$__back2 = $_component.f_createImage(Pic.RIBBON, 189, 10);
    this.$__titleImg = $_component.f_createImage(null, 313, TITLE_Y);
    this.f_addChild(this.$__backbg, this.$__common2Layer);
    this.f_addChild(this.$__back2, this.$__common2Layer);
    this.f_addChild(this.$__titleImg, this.$__uiLayer);
    if (withTabs) {
      const tab = this.makeTab();
      tab.f_move(TabPanel.$_TAB_RIGHT, 821);
      this.f_addChild(tab, this.$__commonLayer, this.$__uiLayer, this.$__commonLayer1);
    }
    this.f_addChild(this.makeCloseButton(), this.$__commonLayer1);
    this.f____resize();
  }

  get f_tab(): Tab_T | null {
    return this.$__tab;
  }
  f_setTitle(source: string, width: number, height = TITLE_HEIGHT): void {
    this.$__titleImg.source = source;
    this.$__titleImg.f_setSize(width, height);
    this.$__titleImg.f_move((WIDTH - width) / 2, TITLE_Y + ((TITLE_HEIGHT - height) >> 1));
  }
  f_setBackSize(width: number, height: number): void {
    this.$__backbg.f_setSize(width, height);
    const y = this.$__backbg.y + height - OVERLAP;
    if (this.$__closeBtn) this.$__closeBtn.y = y;
    if (this.$__tab) this.$__tab.y = y;
    this.f____resize();
  }
  f_showBack0(show: boolean): void {
    if (!show) {
      this.$__back0?.f_pool();
      this.$__back0 = null;
      return;
    }
    if (this.$__back0) return;
    const { width, height } = Manager_T.$_stage;
    this.$__back0 = Manager_T.$_component.f_createImage('comS9_bg27_png', 0, 0, width, height);
    this.$__back0.touchEnabled = true;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this.$__back0.f_layers[0], 0);
  }
  f____onClickModal(): void {
    this.f_hidding();
  }

  // Layout

  f____resize(_width?: number, _height?: number): void {
    const { width, height } = Manager_T.$_stage;
    if (this.$__closeBtn) this.f_setSize(width, this.$__closeBtn.y + this.$__closeBtn.height);
    this.f_move(this.f_getResizeX(width), this.f_getResizeY(height));
    this.$__back0?.f_setSize(width, height);
    this.f_invalidScaleNow();
  }
  override f_invalidScaleNow(): void {
    super.f_invalidScaleNow();
    models.f_getGuide().f_afterResize(this.$__currentView);
  }
  f_getResizeX(contentWidth: number): number {
    return (contentWidth - this.$__backbg.width) >> 1;
  }
  f_getResizeY(contentHeight: number): number {
    return (contentHeight - this.height) >> 1;
  }

  // Opening

  // biome-ignore lint/suspicious/noExplicitAny: each panel has its own arguments
  f_show(..._args: any[]): void {
    const { $_UI_ALERT, $_UI_COMMON, $_UI_IMAGE, $_UI_NUM, $_UI_EFFECT, $_UI_COMMON1 } = LayerSubIndex_T;
    const subLayers = [$_UI_COMMON, $_UI_COMMON, $_UI_IMAGE, $_UI_NUM, $_UI_EFFECT, $_UI_COMMON1];
    for (const [i, layer] of this.f_layers.entries()) {
      Manager_T.$_layer.f_addUI(this.$__addToAlert ? $_UI_ALERT : subLayers[i], layer);
    }
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(Panel4.$_DRAW_RED)) this.f_drawRed();
    if (this.f_isInvalid(Panel4.$_DRAW_TITLE)) this.f_drawTitle();
  }
  f_drawRed(): void {}
  f_drawTitle(): void {}

  // Tabs

  f_add(tabType: number, upLabel: string, selectedLabel: string, selected = false, showRed = false): void {
    const tab = this.$__tab;
    if (!tab) return;
    this.addTab(tabType, upLabel, selectedLabel, selected, showRed);
    tab.f_repaint();
    tab.x = TabPanel.$_TAB_RIGHT - tab.width;
  }
  f_showTabButton(index: number, visible: boolean): void {
    const button = this.$__tab?.f_getAt(index);
    if (button) button.visible = visible;
  }
  f_____change(previousIndex: number, tab: Tab_T): void {
    const type = this.f_getTabType(tab.f_selectedIndex);
    this.f_change(previousIndex, type);
    this.f_createSubView(type);
  }
  f_change(_previousIndex: number, _newType: number | undefined): void {
    this.f_clearView();
    this.$__isNewView = true;
  }
  f_createSubView(tabType: number | undefined): void {
    this.$__tabType = tabType;
  }

  // Guide and closing

  override f_onClickClose(): void {
    super.f_onClickClose();
    const guide = models.f_getGuide();
    if (guide.f_isGuiding(GuideConst.$_TYPE_EQM_UP_BACK)) guide.f_continueGuide(GuideConst.$_TYPE_EQM_UP_BACK);
  }
  f_onClickBack(): void {
    this.f_onClickClose();
  }
  f_checkShowGuide(_flag = false): void {
    const guide = models.f_getGuide();
    if (!guide.$_guideInfo || !guide.f_toCheckShowGuide(GuideConst.$_TYPE_EQM_UP_BACK)) return;
    guide.$_guideInfo.f_updateClickObj(this.f_backGuideInfo, this);
    guide.$_guideInfo.f_nextCallBack(this.f_onClickBack, this);
    guide.f_showGuide();
  }

  override f_dispose(): void {
    this.f_removeEvent();
    this.f_showBack0(false);
    this.f_clearView();
    // The tabs and the parts of the frame are children and are disposed with the panel.
    clearParts(this, '$__tab', '$__closeBtn', '$__backbg', '$__back2', '$__titleImg');
    clearParts(
      this,
      '$__common2Layer',
      '$__commonLayer',
      '$__uiLayer',
      '$__numLayer',
      '$__txtLayer',
      '$__commonLayer1',
    );
    super.f_dispose();
  }
}
