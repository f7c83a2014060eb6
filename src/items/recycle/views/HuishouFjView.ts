import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type Image, type Label, skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroHouseConst } from '../../../hero/house/HeroHouseConst';
import { HeroHouseComponent } from '../../../hero/house/views/HeroHouseComponent';
import type { ItemIcon } from '../../icons/itemIcon';
import type { ShopTypeCVO } from '../../shop/tables';
import { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst, HuishouEvent, SLOT_COUNT } from '../HuishouConst';
import type { HuishouModel } from '../HuishouModel';
import { HuishouFjViewSkin } from '../skins';
import { Label as LabelId } from '../tables';
import { HuishouEqmHouseComponent } from './HuishouEqmHouseComponent';
import { HuishouFjSelectView } from './HuishouFjSelectView';

const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING } = HuishouConst;
const { $_ZHANLING_FJ, $_TAB_FENJIE } = HuishouConst;
/** For each kind of items: key of the explanation, and id of the constant that contains the id of the shop. */
const kinds: Record<number, { text: string; shop: number }> = {
  [$_VIEW_TYPE_HERO]: { text: 'huishouIV1', shop: LabelId.HERO_SHOP },
  [$_VIEW_TYPE_EQM]: { text: 'huishouIV2', shop: LabelId.EQM_SHOP },
  [$_VIEW_TYPE_BAOWU]: { text: 'huishouIV3', shop: LabelId.BAOWU_SHOP },
  [$_VIEW_TYPE_ZHANLING]: { text: 'huishouIV15', shop: LabelId.ZHANLING_SHOP },
};
/** Equipment of this quality or a higher one is never selected automatically. */
const MIN_KEPT_QUALITY = 5;
/** Heroes with more stars than this are never selected automatically. */
const MAX_AUTO_STAR = 4;

/** The parts of a slot. */
interface Slot {
  back: Image;
  icon: ItemIcon;
  /** The plus sign in an empty slot. */
  add: Image;
  nameBack: Image;
  name: Label;
  close: EUIButton;
}
type Gains = (readonly [item: number, count: number])[];

/** The tab for decomposing: the player puts up to six items into slots and gets materials for them. */
export class HuishouFjView extends skinned(EUIView_T, HuishouFjViewSkin) {
  static readonly $_ITEM_COUNT = SLOT_COUNT;

  private kind: number = $_VIEW_TYPE_BAOWU;
  private slots: Slot[] = [];
  $_shop: ShopTypeCVO | undefined;
  $_grid: EUIView_T | null = null;
  $_effects: Animation_T[] = [];
  private gains: Gains = [];
  /** State of the button that fills the slots: if true, it reads "cancel". */
  private isAuto = false;

  private get model(): HuishouModel {
    return models.f_huishou;
  }

  override f_configUI(): void {
    super.f_configUI();
    const parts = this as unknown as Record<string, never>;
    this.slots = Array.from({ length: SLOT_COUNT }, (_, i) => {
      this.button(() => this.f_onSlot(i), parts[`$_touch${i}`]).f_closeOffset = true;
      return {
        back: parts[`$_iconBack${i}`],
        icon: parts[`$_icon${i}`],
        add: parts[`$_addImg${i}`],
        nameBack: parts[`$_nameBack${i}`],
        name: parts[`$_nameTxt${i}`],
        close: this.button(() => this.unlessBusy(() => this.model.f_updateSelected(i)), parts[`$_closeBtnBack${i}`]),
      };
    });
    this.button(() => this.unlessBusy(this.f_onAuto), this.$_btnBack0, this.$_btnLabel0);
    this.button(() => this.unlessBusy(this.f_onDecompose), this.$_btnBack1, this.$_btnLabel1);
    this.button(() => this.unlessBusy(this.f_onShop), this.$_shopBtnBack, this.$_shopBtnLabel1, this.$_shopBtnLabel2);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [HuishouEvent.$_UPDATE_SLEECTED], this.f_drawSelected);
    this.f_addE(this.model, HuishouEvent.$_CHANGE_VIEW, (kind: number) => this.unlessBusy(() => this.f_setData(kind)));
    EventFunManager.f_addFun(this.model, HuishouEvent.$_PREVIEW_FJ, this.f_onAnswer, this);
  }
  /** Calls the function unless the effect is playing. */
  private unlessBusy(action: () => void): void {
    if (!this.$_effects.length) action.call(this);
  }

  /** Shows the tab for a kind of items. `ids` are the object ids of the items to put into the slots. */
  f_setData(kind: number, ids?: readonly number[] | null): void {
    this.$_effects = this.own([], this.$_effects);
    this.kind = kind;
    this.model.$_fjViewType = kind;
    if (ids?.length) this.model.$_selectIds = ids.map((id) => (this.f_getItem(id) ? id : 0));
    else this.model.f_clearSelected();
    this.isAuto = this.model.$_heroFjIsAuto;
    const shop = GameManager.cvo.f_getHuishou().f_getLabel(kinds[kind].shop)?.f_getNumber() ?? 0;
    this.$_shop = GameManager.cvo.f_getShopType().f_getByShopId(shop);
    if (this.$_isDrawInit) this.f_drawData();
  }

  // Drawing

  f_drawData(): void {
    this.f_drawGrid();
    this.setAuto(this.isAuto);
    this.$_descTxt.text = word(kinds[this.kind].text);
    for (const part of [this.$_shopBtnBack, this.$_shopBtnLabel1, this.$_shopBtnLabel2]) part.visible = !!this.$_shop;
    this.$_shopBtnLabel1.source = this.$_shop?.$_shop_icon ?? '';
    this.$_shopBtnLabel2.source = this.$_shop?.$_shop_name_icon ?? '';
    this.f_drawSelected();
  }
  /**
   * Returns the class of the list below the slots. For heroes, it is the list from the screen on which the player
   * composes heroes. Equipment has no list.
   */
  private get gridClass() {
    if (this.kind === $_VIEW_TYPE_EQM) return undefined;
    return this.kind === $_VIEW_TYPE_HERO ? HeroHouseComponent : HuishouEqmHouseComponent;
  }
  f_drawGrid(): void {
    const { gridClass } = this;
    if (!(gridClass && this.$_grid instanceof gridClass)) {
      this.$_grid = this.own(gridClass ? new gridClass() : null, this.$_grid);
      if (this.$_grid instanceof HeroHouseComponent) this.$_grid.f_setData(0, HeroHouseConst.$_TAB_FENJIE);
      if (this.$_grid) this.$_gridLayer.addChild(this.$_grid);
    }
    if (this.$_grid instanceof HuishouEqmHouseComponent) this.$_grid.f_setData(this.kind);
    this.$_noGrid.visible = !gridClass;
  }
  private setAuto(isAuto: boolean): void {
    this.isAuto = isAuto;
    this.$_btnLabel0.source = isAuto ? 'label_btn_qxzd_png' : 'label_huishou_zdtj_png';
  }

  /** Returns the item with this object id, if the player still has it. */
  f_getItem(id: number): ItemsModelInfo | undefined {
    if (!id) return undefined;
    const items = models.f_getItems();
    if (this.kind === $_VIEW_TYPE_HERO) return items.f_getHeroItem(id);
    if (this.kind !== $_VIEW_TYPE_ZHANLING) return items.f_getBagItem(id);
    const soul = models.f_hero.f_getSoulById(id);
    return soul && ItemsModelInfo.from({ id, f_base_id: soul.cvo?.$_resId ?? 0, $_quantity: 1 });
  }
  f_drawSelected(): void {
    for (const [i, slot] of this.slots.entries()) {
      const item = this.f_getItem(this.model.$_selectIds[i]);
      slot.icon.item = item;
      slot.icon.visible = !!item;
      slot.back.visible = !item;
      slot.add.visible = !item;
      slot.nameBack.visible = !!item;
      slot.name.visible = !!item;
      slot.close.f_visible = !!item;
      if (item) HtmlUtil_T.f_setHtml(slot.name, item.f_colorName);
    }
  }

  // Called when the player taps the parts of the view

  f_onSlot(slot: number): void {
    this.unlessBusy(() => {
      this.model.$_fjItemIndex = slot;
      open(ViewId.HUISHOU_FJ_SELECT, this.kind);
    });
  }
  f_onShop(): void {
    if (this.$_shop) goTo(ViewId.SHOP, this.$_shop.id);
  }
  f_onAuto(): void {
    this.setAuto(!this.isAuto);
    if (this.isAuto) this.f_autoAddItem();
    else this.model.$_heroFjIsAuto = false;
  }
  /** Fills the slots with the least valuable items. */
  f_autoAddItem(): void {
    const { model } = this;
    const all = HuishouFjSelectView.f_getItems(this.kind, true).sort(this.f_fenjieSort);
    const cheap = all.filter((item) => !(item.cvo?.$_type && item.f_quality >= MIN_KEPT_QUALITY));
    const selected = [
      ...cheap.filter((item) => item.f_getStar() < MAX_AUTO_STAR),
      ...cheap.filter((item) => item.f_getStar() === MAX_AUTO_STAR),
    ].slice(0, SLOT_COUNT);
    // Clear all slots first, because an item must not be in two of them.
    if (selected.length) model.f_clearSelected();
    for (const [i, { id }] of selected.entries()) model.f_updateSelected(i, id, i === SLOT_COUNT - 1, true);
    if (selected.length < SLOT_COUNT) model.raise(HuishouEvent.$_UPDATE_SLEECTED);
  }
  f_fenjieSort(a: ItemsModelInfo, b: ItemsModelInfo): number {
    return a.f_getStar() - b.f_getStar() || a.f_quality - b.f_quality || a.f_base_id - b.f_base_id;
  }

  f_onDecompose(): void {
    const { kind, model } = this;
    // Remove items that the player no longer has. This happens if the connection was lost before the response arrived.
    const ids = model.$_selectIds.map((id) => (this.f_getItem(id) ? id : 0));
    const isMissing = ids.some((id, i) => id !== model.$_selectIds[i]);
    model.$_selectIds = ids;
    if (isMissing) model.raise(HuishouEvent.$_UPDATE_SLEECTED);
    if (!ids.some(Boolean)) {
      FloatMsg.f_show(word('huishouIV10'));
      return;
    }
    const hasSkill = (id: number) =>
      [...(this.f_getItem(id)?.f_getBaowuSkillMap().values() ?? [])].some((skill) => skill > 0);
    const preview = () => this.f_preview(kind, ids);
    const buttons = AlertPanel.YES | AlertPanel.NO;
    if (kind !== $_VIEW_TYPE_BAOWU || !ids.some(hasSkill)) preview();
    else AlertPanel.f_show(word('eqmIV34'), this, preview, null, buttons, AlignType_T.$_MIDDLE, false);
  }
  f_preview(kind: number, ids: readonly number[]): void {
    controls.$_items.f_huishouFj(true, kind === $_VIEW_TYPE_ZHANLING ? $_ZHANLING_FJ : kind, ids);
  }

  // Server responses

  f_onAnswer(isPreview: boolean, type: number, ids: readonly number[], gains: Gains): void {
    const isSameKind = type === $_ZHANLING_FJ ? this.kind === $_VIEW_TYPE_ZHANLING : type === this.kind;
    if (!isSameKind || !this.model.$_selectIds.every((id) => !id || ids.includes(id))) return;
    if (isPreview) {
      open(ViewId.HUISHOU_PREVIEW, $_TAB_FENJIE, type, gains);
      return;
    }
    Manager_T.$_view.f_hide(ViewId.HUISHOU_PREVIEW);
    this.gains = gains;
    this.f_startAni();
  }
  /** Plays an effect on each filled slot. They end together, so only the first one calls `f_onEnd`. */
  f_startAni(): void {
    const filled = this.slots.filter(({ icon }) => icon.item);
    const effects = filled.map(({ back }, i) =>
      playEffect('huishou_bz', this.$_aniLayer, back.x + 59, back.y + 79, i ? undefined : this.f_onEnd, this),
    );
    this.$_effects = this.own(effects, this.$_effects);
  }
  f_onEnd(): void {
    const { model } = this;
    this.$_effects = this.own([], this.$_effects);
    model.f_clearSelected(true);
    open(ViewId.GONG_XI_HUO_DE, this.gains);
    this.setAuto(model.$_heroFjIsAuto);
    if (this.isAuto) this.f_autoAddItem();
    if (this.kind === $_VIEW_TYPE_ZHANLING) model.raise(HuishouEvent.$_UPDATE_ZHANLING);
  }
}
