import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { TabPanel } from '../../core/ui/TabPanel';
import { type EngineEvent, EventType, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Tab_T } from '../../framework/ui/layered/Tab_T';
import { TabData_T } from '../../framework/ui/layered/TabData_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { HeadIcon2 } from './HeadIcon2';
import { HeadIconItem } from './HeadIconItem';
import { IconConst, IconEvent } from './IconConst';
import { heroCard, type IconBackCVO, type IconCVO } from './IconDicCVO';
import type { IconModel } from './IconModel';
import { HeadListViewSkin } from './skins';

const COLUMNS = 5;
/** Key of the text for the current portrait or frame. */
const IN_USE = 'heroIV261';

/**
 * Screen for choosing a portrait and a frame. The selection is stored in the portrait model, where the cells can see
 * it.
 */
export class HeadListView extends skinned(ScreenView, HeadListViewSkin) {
  $_tabType: number = IconConst.$_ICON_INDEX;
  declare $_tab: Tab_T;
  declare $_activeBtn: EUIButton;
  declare $_useBtn: EUIButton;
  declare $_headIcon: HeadIcon2;
  declare private icons: Rows<number>;

  override f_show(tab: number = IconConst.$_ICON_INDEX): void {
    if (this.stage) return;
    this.$_tabType = tab;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType];
  }

  get $_model(): IconModel {
    return models.f_icon;
  }
  private get isPortrait(): boolean {
    return this.$_tabType === IconConst.$_ICON_INDEX;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_activeBtn = this.button(this.f_onClick, this.$_activeBack, this.$_activeIcon, this.$_activeLabel);
    this.$_useBtn = this.button(this.f_onClick, this.$_useBack, this.$_useLabel, this.$_useLabel1);
    this.$_headIcon = this.own(Manager_T.$_pool.f_create(HeadIcon2));
    const { x, y, width } = this.$_iconBack;
    this.$_headIcon.f_move(x, y);
    this.$_headIcon.scaleX = width / HeadIcon2.$_SIZE;
    this.$_headIcon.scaleY = this.$_headIcon.scaleX;
    this.f_addViewChild(this.$_headIcon);

    this.icons = rowsIn(this.$_scroller, HeadIconItem, { columns: COLUMNS });

    this.$_model.$_curViewIndex = IconConst.$_ICON_INDEX;
    this.$_tab = this.own(Manager_T.$_component.f_createTab());
    this.f_addViewChild(this.$_tab);
    this.$_tab.f_move(455, 998);
    this.$_tab.f_change(this.f__change, this);
    // Adding the selected tab also fills the list.
    this.f_add('label_tab_touxiang1_png', 'label_tab_touxiang2_png', this.isPortrait, IconConst.$_ICON_INDEX);
    this.f_add('label_tab_xiangkuang1_png', 'label_tab_xiangkuang2_png', !this.isPortrait, IconConst.$_ICON_BACK_INDEX);
  }

  f_add(label: string, selectedLabel: string, selected: boolean, type: number): void {
    const data = new TabData_T(Pic.TAB, Pic.TAB_CHOSEN, label, selectedLabel);
    data.$_width = TabPanel.$_TAB_BTN_W;
    data.$_height = TabPanel.$_TAB_BTN_H;
    data.$_upHeight = TabPanel.$_TAB_BTN_H_UP;
    data.$_selectHeight = TabPanel.$_TAB_BTN_H_S;
    data.$_labelHeight = TabPanel.$_TAB_BTN_H_L;
    data.$_selected = selected;
    data.$_tabType = type;
    this.$_tab.f_add(data);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_model, IconEvent.$_ICON_SELECT, this.f_icon_select);
    this.f_addE(this.$_model, IconEvent.$_ICON_BACK_SELECT, this.f_selectEv);
    const { $_ICON_SWITCH, $_ICON_BACK_SWITCH, $_ICON_ACTIVE, $_ICON_BACK_ACTIVE } = IconEvent;
    for (const change of [$_ICON_SWITCH, $_ICON_BACK_SWITCH, $_ICON_ACTIVE, $_ICON_BACK_ACTIVE]) {
      this.f_addE(this.$_model, change, this.refresh);
    }
    this.f_addE(this.$_closeBtn, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(this.$_getWay, EventType.LINK, this.f___link);
  }

  // Tabs

  f__change(): void {
    this.$_tabType = this.$_tab.f_selectedIndex;
    this.$_scroller.f_scrollTo(0, false);
    this.$_model.$_curViewIndex = this.$_tabType;
    if (this.isPortrait) {
      this.$_model.f_tempBack = 0;
      this.icons.show(this.f_sortIcon(this.$_model.f_getIconList()));
    } else {
      this.$_model.f_tempIcon = 0;
      this.icons.show(this.$_model.f_getIconBackList());
    }
    this.f_setShowIcon(this.$_tabType);
  }

  /**
   * Sorts the portraits: the current one, new ones, ones with attributes, others, heroes (by maximum level), and last
   * those that the player must still buy or win.
   */
  f_sortIcon(ids: number[]): number[] {
    const table = GameManager.cvo.f_getIcon();
    const rank = (id: number): number => {
      if (id === this.$_model.$_iconBase) return 0;
      if (this.$_model.$_redArr.includes(id)) return 1;
      const icon = table.f_getIcon(id);
      if (!icon) return 4;
      const { $_actType, $_attr } = icon;
      if ($_actType !== IconConst.$_ICON_TYPE_LIMIT && !this.$_model.isUnlocked(IconConst.$_ICON_INDEX, id)) return 5;
      return $_attr && $_attr.f_fight > 0 ? 2 : 3;
    };
    const maxLevel = (id: number) => heroCard(id)?.$_levMax ?? 0;
    return ids.toSorted((a, b) => rank(a) - rank(b) || maxLevel(b) - maxLevel(a));
  }

  // Selected portrait or frame

  f_icon_select(): void {
    this.f_setShowIcon(IconConst.$_ICON_INDEX);
  }
  f_selectEv(): void {
    this.f_setShowIcon(IconConst.$_ICON_BACK_INDEX);
  }
  /** Updates the preview. It shows the current portrait and frame if no others are selected. */
  private refresh(): void {
    this.f_setShowIcon(this.$_tabType);
  }
  f_setShowIcon(tab: number): void {
    this.$_headIcon.f_setData(this.$_model.f_tempIcon, this.$_model.f_tempBack);
    if (tab === IconConst.$_ICON_BACK_INDEX) this.f_showIconBackDesc();
    else this.f_showIconDesc();
  }
  f_showIconDesc(): void {
    this.describe(IconConst.$_ICON_INDEX);
  }
  f_showIconBackDesc(): void {
    this.describe(IconConst.$_ICON_BACK_INDEX);
  }

  /**
   * Returns the ids of the selected, the current and the default portrait or frame, and the row of the selected one.
   * Portraits of heroes have no row.
   */
  private selection(tab: number): { id: number; currentId: number; defaultId: number; row?: IconCVO | IconBackCVO } {
    const { f_tempIcon, f_tempBack, $_iconBase, $_iconBackBase } = this.$_model;
    const table = GameManager.cvo.f_getIcon();
    return tab === IconConst.$_ICON_INDEX
      ? { id: f_tempIcon, currentId: $_iconBase, defaultId: table.f_defaultIcon, row: table.f_getIcon(f_tempIcon) }
      : {
          id: f_tempBack,
          currentId: $_iconBackBase,
          defaultId: table.f_defaultBack,
          row: table.f_getIconBack(f_tempBack),
        };
  }

  /** Shows the name and attributes of the selected portrait or frame, and what the player can do with it. */
  private describe(tab: number): void {
    const { id, currentId, defaultId, row } = this.selection(tab);
    const attributes = row?.$_attr?.f_getAttrShowStr() ?? '';
    HtmlUtil_T.f_setHtml(this.$_nameTxt, row ? row.f_getName() : (heroCard(id)?.f_colorName ?? ''));
    HtmlUtil_T.f_setHtml(this.$_addAttr, attributes);
    this.$_addAttr.visible = !!attributes;
    this.$_getWay.visible = false;
    this.$_activeBtn.f_visible = false;
    this.$_useBtn.f_visible = false;

    if (id === currentId) {
      if (id === defaultId || !row) this.showNote(word(IN_USE));
      if (id !== defaultId) this.showUse(true);
    } else if (!row || this.$_model.isUnlocked(tab, id)) this.showUse(false);
    else if (row.$_actType === IconConst.$_ICON_TYPE_LIMIT) this.showNote(row.f_getCondDesc());
    else if (row.$_actType === IconConst.$_ICON_TYPE_ITEM) this.showNote(row.$_desc);
    else if (row.$_actLoss) this.showCost(row.$_actLoss);
  }
  private showNote(text: string): void {
    this.$_getWay.visible = true;
    HtmlUtil_T.f_setHtml(this.$_getWay, text);
  }
  /** Shows the button for using the portrait or frame, or for taking it off. */
  private showUse(takeOff: boolean): void {
    this.$_useBtn.f_visible = true;
    this.$_useLabel.visible = !takeOff;
    this.$_useLabel1.visible = takeOff;
  }
  private showCost(cost: GainLossVO): void {
    this.$_activeBtn.f_visible = true;
    this.$_activeIcon.source = cost.f_iconSource;
    this.$_activeLabel.text = String(cost.num);
  }

  // Buttons

  f_onClick(_e: unknown, button: EUIButton): void {
    const login = controls.$_login;
    const { id, currentId, defaultId, row } = this.selection(this.$_tabType);
    if (button !== this.$_activeBtn) login.f_iconSwitch(this.$_tabType, id === currentId ? defaultId : id);
    else if (row?.$_actLoss?.f_isEnough(true, true)) login.f_iconActive(this.$_tabType, id);
  }
  f_onTap(): void {
    this.close();
  }
  f___link(e: EngineEvent): void {
    GameManager.$_link.f_linkStr(e.data as string, ViewOpenType_T.$_GOTO);
  }

  f___resize(): void {
    this.f_resize();
  }

  override f_dispose(): void {
    this.$_model.f_tempBack = 0;
    this.$_model.f_tempIcon = 0;
    super.f_dispose();
  }
}
