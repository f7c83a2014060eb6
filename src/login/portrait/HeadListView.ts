import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import type { AttrVO } from '../../core/upcoming';
import { ViewId } from '../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import { TabData_T } from '../../framework/ui/layered/TabData_T';
import { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import { EUIButton } from '../../framework/ui/skin/EUIButton';
import { EUIView_T } from '../../framework/ui/skin/EUIView_T';
import { TabPanel } from '../../framework/ui/skin/TabPanel';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { HeadIcon2 } from './HeadIcon2';
import { HeadIconItem } from './HeadIconItem';
import { IconConst, IconEvent } from './IconConst';
import { heroCard, type IconBackCVO, type IconCVO } from './IconDicCVO';
import type { IconModel } from './IconModel';
import type { HeadListViewSkin } from './skins';

const CELL = { width: 128, height: 127, columns: 5 };
const IN_USE = 'heroIV261';

/** The picker of portraits and frames. What is selected stands in the portrait model, where the cells see it too. */
export class HeadListView extends skinned(EUIView_T)<typeof HeadListViewSkin> {
  declare $_tabType: number;
  declare $_tab: Tab_T | null;
  declare $_activeBtn: EUIButton | null;
  declare $_useBtn: EUIButton | null;
  declare $_headIcon: HeadIcon2 | null;
  declare $_model: IconModel | null;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('touxiang', 'HeadListViewSkin');
  }
  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
    this.touchChildren = true;
    this.$_tabType = IconConst.$_ICON_INDEX;
    this.$_tab = null;
    this.$_activeBtn = null;
    this.$_useBtn = null;
    this.$_headIcon = null;
    this.$_model = GameManager.$_model.f_icon;
  }

  f_show(tab: number = IconConst.$_ICON_INDEX): void {
    if (this.stage) return;
    this.$_tabType = tab;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT2, this);
    this.f___resize();
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  f_getBackData(): unknown[] {
    return [this.$_tabType];
  }

  private get model(): IconModel {
    return this.$_model as IconModel;
  }
  private get isPortrait(): boolean {
    return this.$_tabType === IconConst.$_ICON_INDEX;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_activeBtn = this.button(this.$_activeBack, this.$_activeIcon, this.$_activeLabel);
    this.$_useBtn = this.button(this.$_useBack, this.$_useLabel, this.$_useLabel1);
    this.$_headIcon = Manager_T.$_pool.f_create(HeadIcon2);
    this.$_headIcon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    this.f_addViewChild(this.$_headIcon);

    const grid = Manager_T.$_pool.f_create(ScrollerContainer2);
    grid.f_initialize(HeadIconItem, CELL.width, CELL.height, CELL.columns);
    this.$_scroller.f_container = grid;

    this.model.$_curViewIndex = IconConst.$_ICON_INDEX;
    const tab = Manager_T.$_component.f_createTab();
    this.$_tab = tab;
    this.f_addViewChild(tab);
    tab.f_move(455, 998);
    tab.f_change(this.f__change, this);
    // Adding the selected one fills the grid.
    this.f_add('label_tab_touxiang1_png', 'label_tab_touxiang2_png', this.isPortrait, IconConst.$_ICON_INDEX);
    this.f_add('label_tab_xiangkuang1_png', 'label_tab_xiangkuang2_png', !this.isPortrait, IconConst.$_ICON_BACK_INDEX);
    this.f___resize();
  }
  private button(...parts: Parameters<EUIButton['f_initialize']>): EUIButton {
    const button = Manager_T.$_pool.f_create(EUIButton);
    button.f_initialize(...parts);
    button.f___click(this.f_onClick, this);
    return button;
  }

  f_add(label: string, selectedLabel: string, selected: boolean, type: number): void {
    const tab = this.$_tab as Tab_T;
    const data = new TabData_T('comN1_tab_02_png', 'comN1_tab_01_png', label, selectedLabel);
    data.$_width = TabPanel.$_TAB_BTN_W;
    data.$_height = TabPanel.$_TAB_BTN_H;
    data.$_upHeight = TabPanel.$_TAB_BTN_H_UP;
    data.$_selectHeight = TabPanel.$_TAB_BTN_H_S;
    data.$_labelHeight = TabPanel.$_TAB_BTN_H_L;
    data.$_selected = selected;
    data.$_index = tab.f_numChildren;
    tab.f_addAt(data, data.$_index).$_tabType = type;
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const listen = (type: string, fun: (...args: never[]) => void) =>
      EventFunManager.f_addFun(this.model, type, fun, this);
    listen(IconEvent.$_ICON_SELECT, this.f_icon_select);
    listen(IconEvent.$_ICON_BACK_SELECT, this.f_selectEv);
    listen(IconEvent.$_ICON_SWITCH, this.f_showIconDesc);
    listen(IconEvent.$_ICON_BACK_SWITCH, this.f_showIconBackDesc);
    listen(IconEvent.$_ICON_ACTIVE, this.f_showIconDesc);
    listen(IconEvent.$_ICON_BACK_ACTIVE, this.f_showIconBackDesc);
    this.f_addE(this.$_closeBtn, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(this.$_getWay, EventType.LINK, this.f___link);
    this.f_addResize(this.f___resize);
  }

  // Tabs

  f__change(): void {
    this.$_tabType = this.$_tab?.f_selectedIndex ?? IconConst.$_ICON_INDEX;
    this.$_scroller.f_scrollTo(0, false);
    this.model.$_curViewIndex = this.$_tabType;
    const grid = this.$_scroller.f_container as ScrollerContainer2;
    if (this.isPortrait) {
      this.model.f_tempBack = 0;
      grid.f_setDataProvider(this.f_sortIcon(this.model.f_getIconList()));
    } else {
      this.model.f_tempIcon = 0;
      grid.f_setDataProvider(this.model.f_getIconBackList());
    }
    this.f_setShowIcon(this.$_tabType);
  }

  /** The one worn, new ones, those that strengthen, the rest, heroes by what they can grow to, those still to be won. */
  f_sortIcon(ids: number[]): number[] {
    const table = GameManager.cvo.f_getIcon();
    const rank = (id: number): number => {
      if (id === this.model.$_iconBase) return 0;
      if (this.model.$_redArr.includes(id)) return 1;
      const icon = table.f_getIcon(id);
      if (!icon) return 4;
      if (icon.$_actType !== IconConst.$_ICON_TYPE_LIMIT && !this.model.$_iconList.includes(id)) return 5;
      return icon.$_attrText && icon.$_attr.f_fight > 0 ? 2 : 3;
    };
    const growth = (id: number) => heroCard(id)?.$_levMax ?? 0;
    return ids.toSorted((a, b) => rank(a) - rank(b) || growth(b) - growth(a));
  }

  // The selected entry

  f_icon_select(): void {
    this.f_setShowIcon(IconConst.$_ICON_INDEX);
  }
  f_selectEv(): void {
    this.f_setShowIcon(IconConst.$_ICON_BACK_INDEX);
  }
  f_setShowIcon(tab: number): void {
    this.$_headIcon?.f_setData(this.model.f_tempIcon, this.model.f_tempBack);
    if (tab === IconConst.$_ICON_BACK_INDEX) this.f_showIconBackDesc();
    else this.f_showIconDesc();
  }

  f_showIconDesc(): void {
    const table = GameManager.cvo.f_getIcon();
    const id = this.model.f_tempIcon;
    const icon = table.f_getIcon(id);
    const isWorn = id === this.model.$_iconBase;
    if (icon) {
      this.describe(icon, isWorn, id === table.f_defaultIcon, this.model.$_iconList.includes(id));
      return;
    }
    const hero = heroCard(id);
    this.say(hero?.f_colorName ?? '', null);
    if (isWorn) this.f_showWay(Manager_T.$_lang.f_getContent(IN_USE));
    if (hero) this.f_showUse(isWorn);
  }
  f_showIconBackDesc(): void {
    const table = GameManager.cvo.f_getIcon();
    const id = this.model.f_tempBack;
    const back = table.f_getIconBack(id);
    if (!back) this.say('', null);
    else {
      const owned = this.model.$_iconBackList.includes(id);
      this.describe(back, id === this.model.$_iconBackBase, id === table.f_defaultBack, owned);
    }
  }

  /** Name and attributes; the buttons and the way to get it only where they apply. */
  private say(name: string, attributes: AttrVO | null): void {
    HtmlUtil_T.f_setHtml(this.$_nameTxt, name);
    HtmlUtil_T.f_setHtml(this.$_addAttr, attributes?.f_getAttrShowStr() ?? '');
    this.$_getWay.visible = false;
    if (this.$_activeBtn) this.$_activeBtn.f_visible = false;
    if (this.$_useBtn) this.$_useBtn.f_visible = false;
  }
  private describe(entry: IconCVO | IconBackCVO, isWorn: boolean, isDefault: boolean, isOwned: boolean): void {
    this.say(entry.f_getName(), entry.$_attrText ? entry.$_attr : null);
    if (isWorn) {
      if (isDefault) this.f_showWay(Manager_T.$_lang.f_getContent(IN_USE));
      else this.f_showUse(true);
    } else if (isOwned || entry.f_isSatify()) this.f_showUse(false);
    else if (entry.$_actType === IconConst.$_ICON_TYPE_LIMIT) this.f_showWay(entry.f_getCondDesc());
    else if (entry.$_actType === IconConst.$_ICON_TYPE_ITEM) this.f_showWay(entry.$_desc);
    else if (entry.$_actLoss) this.f_showCost(entry.$_actLoss);
  }
  private f_showWay(text: string): void {
    this.$_getWay.visible = true;
    HtmlUtil_T.f_setHtml(this.$_getWay, text);
  }
  /** To put it on, or to take it off. */
  private f_showUse(takeOff: boolean): void {
    if (this.$_useBtn) this.$_useBtn.f_visible = true;
    this.$_useLabel.visible = !takeOff;
    this.$_useLabel1.visible = takeOff;
  }
  private f_showCost(cost: GainLossVO): void {
    if (this.$_activeBtn) this.$_activeBtn.f_visible = true;
    this.$_activeIcon.source = cost.f_iconSource;
    this.$_activeLabel.text = String(cost.num);
  }

  // Buttons

  f_onClick(_e: unknown, button: EUIButton): void {
    const login = GameManager.$_control.$_login;
    const table = GameManager.cvo.f_getIcon();
    const id = this.isPortrait ? this.model.f_tempIcon : this.model.f_tempBack;
    if (button === this.$_activeBtn) {
      const entry = this.isPortrait ? table.f_getIcon(id) : table.f_getIconBack(id);
      if (entry?.$_actLoss?.f_isEnough(true, true)) login.f_iconActive(this.$_tabType, id);
      return;
    }
    const worn = this.isPortrait ? this.model.$_iconBase : this.model.$_iconBackBase;
    const plain = this.isPortrait ? table.f_defaultIcon : table.f_defaultBack;
    login.f_iconSwitch(this.$_tabType, id === worn ? plain : id);
  }
  f_onTap(): void {
    Manager_T.$_view.f_hide(ViewId.HEAD_LIST);
  }
  f___link(e: EngineEvent): void {
    GameManager.$_link.f_linkStr(e.data as string, ViewOpenType_T.$_GOTO);
  }

  f___resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  override f_dispose(): void {
    this.model.f_tempBack = 0;
    this.model.f_tempIcon = 0;
    super.f_dispose();
    this.$_scroller.f_dispose();
    ObjectUtil_T.f_disposeList(this.$_tab, this.$_headIcon, this.$_activeBtn, this.$_useBtn);
    this.$_tab = null;
    this.$_headIcon = null;
    this.$_activeBtn = null;
    this.$_useBtn = null;
    ObjectUtil_T.f_removeSkinProperties(this);
    this.$_model = null;
  }
}
