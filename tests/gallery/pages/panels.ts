/*
 * Registers five sample views with the view manager and adds a button to open each of them. The
 * tabbed panels create a content view for the chosen tab, and its button leads on: the full and
 * hub panels open the framed one, which opens the result. The hub also has a strip of entries
 * whose selection decides the text of its content. The result view shows a scrolling grid of
 * rewards, with a simple icon in place of the real one.
 */
import { EUIPanel } from '../../../src/core/ui/EUIPanel';
import { EUIPanel2 } from '../../../src/core/ui/EUIPanel2';
import { Panel4 } from '../../../src/core/ui/Panel4';
import { type Container, group, image, label, skin, skinned } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import { LayerSubIndex_T } from '../../../src/framework/ui/LayerSubIndex_T';
import { Container_T } from '../../../src/framework/ui/layered/Container_T';
import type { Text_T } from '../../../src/framework/ui/layered/Text_T';
import { ScrollerContainer2 } from '../../../src/framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem4 } from '../../../src/framework/ui/scroll/ScrollerItem4';
import { scrollerTT } from '../../../src/framework/ui/scroll/scrollerTT';
import {
  type ModalType,
  ModalType_T,
  type ViewLevel,
  ViewLevel_T,
  ViewOpenType_T,
  type ViewSizeType,
  ViewSizeType_T,
} from '../../../src/framework/ui/ViewConst';
import type { ViewClass } from '../../../src/framework/ui/ViewManager_T';
import { EUIItemList } from '../../../src/framework/ui/widgets/lists/EUIItemList';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../src/framework/ui/widgets/parts/EUIView_T';
import { BaseSuccView } from '../../../src/framework/ui/widgets/screens/BaseSuccView';
import { ViewContainer } from '../../../src/framework/ui/widgets/screens/ViewContainer';
import type { BaseDiamond } from '../../../src/items/icons/BaseDiamond';
import { EUIGainDiamond } from '../../../src/items/icons/EUIGainDiamond';
import type { Page } from '../Page';

/**
 * The panels pass these ids to their base constructors and `panels` registers the classes under
 * them, so both places must use the same id.
 */
const View = { FULL: 9001, HUB: 9002, FRAMED: 9003, RESULT: 9004, CONTAINER: 9005 };
const Tab = { BAG: 1, HEROES: 2, LOCKED: 3 };

/**
 * The id must have been registered before, which `panels` does while it fills the page.
 */
function open(view: number): void {
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
}

/** Content of a tab, with a button that opens another panel. */
const ContentSkin = skin(
  { width: 660, height: 600 },
  {
    _back: image('comS9_bg_2_png', { left: 0, right: 0, top: 0, bottom: 0 }),
    $_text: label({ size: 30, textColor: GameColor.$_YELLOW, horizontalCenter: 0, verticalCenter: -40 }),
    $_go: image('comN1_btn2_2_png', { horizontalCenter: 0, bottom: 60 }),
    $_goWord: image('label_btn_qianwang_png', { horizontalCenter: 0, bottom: 67 }),
  },
);
class Content extends skinned(EUIView_T, ContentSkin) {
  constructor(text: string, next: number) {
    super();
    // The text and the pictures used below are parts of the skin, so it is assigned first.
    this.skinName = ContentSkin;
    this.touchChildren = true;
    this.$_text.text = text;
    // The button picture and the word lying over it form one button with a single action.
    this.button(() => open(next), this.$_go, this.$_goWord);
  }
}

/**
 * The ids given here come back as the `tab` argument of `f_check` and `f_createSubView`.
 * `FullPanel` alone overrides `f_check`, so the other panels leave the decision about `LOCKED` to
 * their base classes.
 */
function addTabs(panel: EUIPanel | Panel4): void {
  panel.f_add(Tab.BAG, 'label_tab_daoju1_png', 'label_tab_daoju2_png', true);
  panel.f_add(Tab.HEROES, 'label_tab_yingxiong1_png', 'label_tab_yingxiong2_png', false, true);
  panel.f_add(Tab.LOCKED, 'label_tab_juexing1_png', 'label_tab_juexing2_png');
}

class FullPanel extends EUIPanel {
  constructor() {
    super(View.FULL);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setRemoteBack('res4/common/beijing.jpg');
    addTabs(this);
  }
  override f_check(tab: number): boolean {
    // Tabs 1 and 2 are allowed, and tab 3 is refused.
    return tab !== Tab.LOCKED;
  }
  override f_createSubView(tab: number): void {
    const content = new Content(`全屏界面 ${tab}`, View.FRAMED);
    // The content is 660 wide, so x = 30 leaves 30 on both sides of a 720 wide screen.
    content.f_move(30, 250);
    this.$__currentView = this.$__commonLayer.addChild(content);
  }
}

class FramedPanel extends Panel4 {
  constructor() {
    super(View.FRAMED);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setTitle('label_shezhi_title_png', 148, 40);
    addTabs(this);
  }
  override f_createSubView(tab: number): void {
    // Unlike the other two panels, this one runs the base method before it adds its content.
    super.f_createSubView(tab);
    const content = new Content(`框架界面 ${tab}`, View.RESULT);
    content.f_move(30, 130);
    this.$__currentView = this.$__commonLayer.addChild(content);
  }
}

const EntrySkin = skin(
  { width: 120, height: 148 },
  {
    _back: group({}, { $_back: image('comN1_item_03_png', { x: 12, y: 20 }) }),
    _front: group({}, { $_text: label({ x: 12, y: 55, width: 97, textAlign: 'center', size: 22 }) }),
  },
);
class Entry extends skinned(ScrollerItem4<string>, EntrySkin) {
  constructor() {
    super(EntrySkin);
  }
  override f_drawData(name: string): void {
    this.$_text.text = name;
    // An item may be drawn after the selection was made, or be given another record, so the colour
    // is worked out again with each record.
    this.f_onItemSelected(this.f_selectData);
  }
  override f_onItemSelected(name: unknown): void {
    // Compares the texts themselves, so entries must be unique. Two equal names would both be
    // highlighted.
    this.$_text.textColor = name === this.$_data ? GameColor.$_YELLOW_3 : GameColor.$_DEF;
  }
}
const entries = ['签到', '登录', '等级', '战力', '竞技', '副本', '首领', '公会'];
class EntryStrip extends EUIItemList {
  constructor() {
    super();
    const content = Manager_T.$_pool.f_create(ScrollerContainer2);
    // The item class and its size come first, then the records, and last the selection, which must
    // be one of those records.
    content.f_initialize(Entry, 120, 148);
    this.f_getScroller().f_container = content;
    content.f_initArrow(this.f_getLeftArrow(), this.f_getRightArrow());
    content.f_setDataProvider(entries);
    content.f_selectData = entries[0];
  }
}

class HubPanel extends EUIPanel2 {
  constructor() {
    super(View.HUB);
  }
  override f_start(): void {
    super.f_start();
    // The strip comes before the tabs because `f_createSubView` reads its selected entry.
    this.f_initItemList(this.$__commonLayer, EntryStrip, 0, 0);
    this.f_start2();
    this.f_setRemoteBack('res4/common/beijing2.jpg');
    addTabs(this);
  }
  private get entry(): unknown {
    // Gives undefined as long as there is no strip or no container. `f_getViewType` then returns
    // -1, for which `f_getData` finds nothing.
    return this.$__itemList?.f_getScroller().f_container?.f_selectData;
  }
  /**
   * The type is the position in `entries`, and `f_getData` turns it back into the name. For
   * example, '等级' gives 2.
   */
  f_getViewType(): number {
    return entries.indexOf(this.entry as string);
  }
  f_getData(type: number): unknown {
    return entries[type];
  }
  override f_createSubView(tab: number): void {
    // With the first entry and the first tab the text is '签到 1'.
    const content = new Content(`${this.entry} ${tab}`, View.FRAMED);
    content.f_move(30, 250);
    this.$__currentView = this.$__commonLayer.addChild(content);
  }
}

/** Replaces the icon of an item, which needs tables that are not available here. */
class Icon extends Container_T {
  f_isShowTip = false;
  cvo: null = null;
  declare count: Text_T;

  override f_initLayer(): void {
    // The count goes to layer index 3, so four layers are needed. Index 0 holds the gem, 1 the
    // coin, and 2 stays empty.
    this.f_autoCreateLayer(4);
  }
  override f_start(): void {
    super.f_start();
    const { $_component } = Manager_T;
    this.f_addChildAtLayerIndex($_component.f_createImage('comN2_diamond_png', 0, 0), 0);
    this.f_addChildAtLayerIndex($_component.f_createImage('comN1_money_coin_png', 27, 22), 1);
    this.count = this.f_addChildAtLayerIndex($_component.f_createText(0, 72, 88, 24, GameColor.$_DEF, 18, 'right'), 3);
  }
  /**
   * This method and the next do nothing, since the count is written by `f_setUIData`.
   */
  f_setCountAlign(): void {}
  f_setCount(): void {}
  f_setUIData(count: number): void {
    this.count.f_text = `${count}`;
  }
}

class Cell extends EUIGainDiamond {
  override f_createIcon(): BaseDiamond {
    // `Icon` has just some of the members of `BaseDiamond`, and the cast hides that from the
    // compiler. If `EUIGainDiamond` comes to use another member, add it to `Icon`.
    return Manager_T.$_pool.f_create(Icon) as unknown as BaseDiamond;
  }
}

const RewardsSkin = skin({ width: 600, height: 240 }, { $_scroller: scrollerTT({ width: 575, height: 240 }) });
class Rewards extends skinned(EUIView_T, RewardsSkin) {
  constructor() {
    super();
    this.skinName = RewardsSkin;
    this.touchChildren = true;
    const content = Manager_T.$_pool.f_create(ScrollerContainer2);
    // Five cells of 113 take 565 of the 575 available. Twelve rewards then need three rows, 3 ×
    // 118 = 354 high, which is more than 240 and has to scroll.
    content.f_initialize(Cell, 113, 118, 5);
    this.$_scroller.f_container = content;
    content.f_setDataProvider([1, 20, 300, 4000, 50_000, 6, 70, 800, 9000, 10_000, 11, 12]);
  }
}
class Result extends BaseSuccView {
  override f_configUI(): void {
    // Both fields are set before the base method runs, so that it already finds these values.
    this.$__isResize = true;
    this.f_backHeight = 370;
    super.f_configUI();
    // The rewards are handed to `own` as well as added as a child, which ties them to this view.
    this.own(this.addChild(new Rewards())).f_move(32, 65);
  }
}

/**
 * Works with a layer instead of a skin: `f_initLayer` creates it, `f_start` puts the picture on
 * it, and `f_show` adds it to the user interface.
 */
class ContainerView extends ViewContainer {
  declare layer: Container;

  constructor() {
    super(View.CONTAINER);
  }
  override f_initLayer(): void {
    this.layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.f_addChild(Manager_T.$_component.f_createImage('comS9_bg11_png', 60, 340, 600, 600), this.layer);
    this.f_addEvent();
  }
  override f_show(): void {
    super.f_show();
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this.layer);
  }
  f_hide(): boolean {
    // Hiding disposes the view instead of keeping it for the next time.
    this.f_dispose();
    return true;
  }
}

export default function panels(page: Page): void {
  const { $_VIEW1, $_OTHER_VIEW } = ViewLevel_T;
  // Registers the view before its button exists, so a tap cannot ask for an unknown id.
  const add = (name: string, id: number, view: ViewClass, level: ViewLevel, modal: ModalType, size: ViewSizeType) => {
    Manager_T.$_view.f_registerView(id, view, level, modal, 0, null, size);
    page.button(name, () => open(id));
  };
  add('full', View.FULL, FullPanel, $_VIEW1, ModalType_T.$_NONE, ViewSizeType_T.$_FULL);
  add('hub', View.HUB, HubPanel, $_VIEW1, ModalType_T.$_NONE, ViewSizeType_T.$_FULL);
  add('framed', View.FRAMED, FramedPanel, $_VIEW1, ModalType_T.$_PANEL, ViewSizeType_T.$_PART);
  add('container', View.CONTAINER, ContainerView, $_VIEW1, ModalType_T.$_PANEL, ViewSizeType_T.$_PART);
  add('result', View.RESULT, Result, $_OTHER_VIEW, ModalType_T.$_ALERT2, ViewSizeType_T.$_NONE);
}
