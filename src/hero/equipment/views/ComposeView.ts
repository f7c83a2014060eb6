/*
 * Lets the player pick a slot by tab, a product from the list and a number of copies, and then
 * sends the compose request. The selected product is kept in `models.eqm.$_composeSelectId`, which
 * the list icons set and compare with; `step` looks up the recipe for it, and the drawing, limits
 * and costs derive from that. Changing the tab selects its first product. A new selection resets
 * the count to 1, whereas a mere change of items keeps it.
 */
import { GainLossVO } from '../../../core/config/GainLossVO';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Group, skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { ListContainer_T } from '../../../framework/ui/layered/ListContainer_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { EqmEvent } from '../EqmConst';
import { ZbhcSkin } from '../skins';
import type { EqmComposeCVO } from '../tables';
import { ComposeItemDiamond } from './ComposeItemDiamond';
import { ComposeTab } from './ComposeTab';

const ICONS_X = 91;
const ICONS_Y = 220;
const BAR_WIDTH = 86;

/**
 * The compose screen: the player composes copies of a piece (the material) into a better piece (the product). It is a
 * page of the recycling panel.
 */
export class ComposeView extends skinned(EUIView_T, ZbhcSkin) {
  private count = 1;
  private tab = 0;
  $_tabs: ComposeTab[] = [];
  $_list: ListContainer_T | null = null;
  $_material: ComposeItemDiamond | null = null;
  $_product: ComposeItemDiamond | null = null;
  $_minus: EUIButton | null = null;
  $_plus: EUIButton | null = null;

  override f_configUI(): void {
    super.f_configUI();
    const { $_component } = Manager_T;
    this.$_minus = this.button(() => this.changeCountBy(-1), this.$_btnMinus);
    this.$_plus = this.button(() => this.changeCountBy(1), this.$_btnPlus);
    this.button(this.f_onCompose, this.$_btnOneBack, this.$_btnOneLabel);
    this.button(this.f_onComposeAll, this.$_btnAllBack, this.$_btnAllLabel);

    const list = this.addOwned($_component.f_createList(604, 325));
    list.f_move(50, 790);
    this.$_list = $_component.f_createListContainer(ComposeItemDiamond, 108, 103);
    this.$_list.f_col = 5;
    this.$_list.f_paddingH = 15;
    this.$_list.f_paddingV = 18;
    list.f_container = this.$_list;

    // `slot` is the key in the compose table, while `i` is the position in `slots` that `tab`
    // refers to. The tabs must exist before `f_drawData` marks the chosen one.
    this.$_tabs = this.own(this.slots.map((slot, i) => this.makeTab(slot, i)));
    this.f_drawData();
  }
  private makeTab(slot: number, index: number): ComposeTab {
    const tab = new ComposeTab();
    tab.$_onClick = (i) => {
      this.f_selectTab = i;
    };
    tab.f_move(103 + 147 * index, 701);
    this.addChild(tab);
    tab.f_setData(slot, index);
    return tab;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { eqm } = models;
    this.follow(eqm, [EqmEvent.$_COMPOSE_SELECT, EqmEvent.$_UPDATE_COMPOSE], this.f_drawView);
    // Uses `drawHeld` instead of `f_drawView`, so that an item update does not reset the number
    // the player has chosen.
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.drawHeld);
    this.f_addE(this.$_countTxt, EventType.FOCUS_OUT, this.f_showTxt);
  }

  /** Slots for which pieces can be composed. */
  private get slots(): number[] {
    return [...GameManager.cvo.f_getEqmCompose().f_getAllInfo().keys()];
  }
  /** Table row for composing the selected product: its material, costs and result. */
  private get step(): EqmComposeCVO | undefined {
    // The lookup goes by product, not by material. It finds nothing if the tab has no products and
    // the selected id is 0.
    return GameManager.cvo.f_getEqmCompose().f_getInfoByNextId(models.eqm.$_composeSelectId);
  }
  /** Maximum number of products for which the player has enough material. */
  private get maxCount(): number {
    const { step } = this;
    // With 7 pieces held and 3 needed for each product, this gives 2.
    return step ? Math.floor(heldMaterial(step) / step.$_costNum) : 0;
  }

  override f_dispose(): void {
    // `$_list` is released together with the `List_T` that contains it, so only clear the reference here.
    this.$_list = null;
    super.f_dispose();
  }

  f_setData(_kind?: unknown): void {
    this.drawLater(this.f_drawData);
  }
  get f_selectTab(): number {
    return this.tab;
  }
  set f_selectTab(v: number) {
    // Without this check, tapping the current tab again would select its first product and reset
    // the count.
    if (v === this.tab) return;
    this.tab = v;
    this.f_drawData();
  }

  // Drawing

  f_drawData(): void {
    const products = this.f_getSortItems();
    // Must come before the list gets its data, because each icon compares itself with this id to
    // draw its frame. No event is raised here, so `f_drawView` is called below.
    models.eqm.$_composeSelectId = products[0] ?? 0;
    if (this.$_list) this.$_list.f_datas = products;
    for (const tab of this.$_tabs) tab.f_setSelect(this.tab);
    this.f_drawView();
  }
  f_getSortItems(): number[] {
    const steps = GameManager.cvo.f_getEqmCompose().f_getPartInfo(this.slots[this.tab])?.values() ?? [];
    return Array.from(steps, (step) => step.$_nextId);
  }
  f_drawView(): void {
    this.drawStep();
    if (this.step) this.f_changeCount = 1;
  }
  private drawStep(): void {
    const { step } = this;
    if (!step) return;
    // The two large icons are made on first use and then only get new data.
    this.$_material ??= this.makeIcon(this.$_iconBack1);
    this.$_product ??= this.makeIcon(this.$_iconBack2);
    this.$_material.f_setData(step.$_itemId);
    this.$_product.f_setData(step.$_nextId);
    const items = GameManager.cvo.f_getItem();
    this.$_nameTxt1.html = items.f_getCvo(step.$_itemId)?.f_colorName ?? '';
    this.$_nameTxt2.html = items.f_getCvo(step.$_nextId)?.f_colorName ?? '';
    // The bar stops at full width: 2 of 3 pieces give 57 of 86 pixels, and 5 of 3 give 86.
    this.$_progressImg.width = Math.floor(BAR_WIDTH * Math.min(heldMaterial(step) / step.$_costNum, 1));
    this.$_progressTxt.text = `${heldMaterial(step)}/${step.$_costNum}`;
  }
  /** Redraws the material. The server may send the changed items after its answer. */
  private drawHeld(): void {
    this.drawStep();
    // Assigning the same number is not redundant: the setter compares it with the new maximum and
    // updates the buttons.
    this.f_changeCount = this.count;
  }
  private makeIcon({ x, y }: Group): ComposeItemDiamond {
    const icon = this.own(Manager_T.$_pool.f_create(ComposeItemDiamond));
    // An icon consists of several layers, and each needs a parent; here all of them go into the
    // same group.
    this.f_addViewChild(icon, ...icon.f_layers.map(() => this.$_iconLayer));
    // `f_start` puts an icon into list mode, where a tap selects the piece, so the mode is
    // switched after the icon is created.
    icon.f_isItem = true;
    icon.f_move(x + ICONS_X, y + ICONS_Y);
    return icon;
  }

  // Number of products

  get f_changeCount(): number {
    return this.count;
  }
  /**
   * The setter does not limit the value. The buttons stay in range because they are disabled at 1
   * and at the maximum, and `f_showTxt` limits typed numbers itself.
   */
  set f_changeCount(v: number) {
    this.count = v;
    const coins = this.step?.coins ?? 0;
    this.$_coinTxt.text = `${coins * v}`;
    // Do not overwrite the number while the player is typing it.
    if (!this.$_countTxt.focused) this.$_countTxt.text = `${v}`;
    this.$_minus?.f_setEnable(v > 1);
    this.$_plus?.f_setEnable(v < this.maxCount);
  }
  private changeCountBy(change: number): void {
    this.f_changeCount = this.count + change;
  }
  /** Called when the player has typed a number. */
  f_showTxt(): void {
    const typed = Number.parseInt(this.$_countTxt.text, 10);
    // Text that is not a number gives NaN, which fails the comparison and becomes 1. If 9 is typed
    // and the material is enough for 4, the count becomes 4.
    this.f_changeCount = typed > 1 ? Math.min(typed, this.maxCount) : 1;
  }

  // Composing

  f_onCompose(): void {
    const { step, count } = this;
    // The count can be 0, when a number above 1 is typed without enough material for one product.
    // The cost check and the request therefore use at least 1.
    if (!step || !GainLossVO.f_isAllEnough(step.$_cost, true, undefined, Math.max(1, count))) return;
    controls.$_equip.f_compose(step.$_nextId, Math.max(1, count));
  }
  f_onComposeAll(): void {
    const slot = this.slots[this.tab];
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_ALL_COMPOSE, true)) return;
    // Nothing is composed here; another screen opens for the whole slot, and only if the model's
    // check for the slot succeeds.
    if (models.eqm.f_composePartRed(slot, true)) open(ViewId.EQUIP_COMPOSE_TIPS, slot);
  }
}

const heldMaterial = (step: EqmComposeCVO): number => models.f_getItems().f_getCountByBase(step.$_itemId);
