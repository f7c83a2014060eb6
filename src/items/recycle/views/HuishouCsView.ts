import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { EventFunManager } from '../../../framework/EventFunManager';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { Diamond } from '../../icons/Diamond';
import type { ShopTypeCVO } from '../../shop/tables';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { itemTips } from '../../tips/itemTips';
import { HuishouConst, HuishouEvent } from '../HuishouConst';
import type { HuishouModel } from '../HuishouModel';
import { HuishouCsViewSkin } from '../skins';
import { type HuishouDicCVO, Label } from '../tables';

const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_JINGLING, $_HERO_HUITUI, $_TAB_CHONGSHENG } = HuishouConst;
/** For each kind of items, the key of the explanation and the row ids of the price and the shop. */
const kinds: Record<number, { text: string; cost: number; shop: number }> = {
  [$_VIEW_TYPE_HERO]: { text: 'huishouIV4', cost: Label.HERO_COST, shop: Label.HERO_SHOP },
  [$_VIEW_TYPE_EQM]: { text: 'huishouIV5', cost: Label.EQM_COST, shop: Label.EQM_SHOP },
  [$_VIEW_TYPE_JINGLING]: { text: 'huishouIV12', cost: Label.JINGLING_COST, shop: Label.JINGLING_SHOP },
};
const SCREEN_WIDTH = 720;
/** The x position at which a single button is centred. */
const CENTERED_BUTTON_X = 246;
const MAX_NAME_WIDTH = 300;
/** Distance in pixels between the name and the edges of its background. */
const NAME_PADDING = 5;

/** The tab for rebirths: the player selects an item and gets back the materials that he has spent on its upgrades. */
export class HuishouCsView extends skinned(EUIView_T, HuishouCsViewSkin) {
  private kind: number = $_VIEW_TYPE_HERO;
  declare $_icon: Diamond;
  /** Price for the selected item. */
  $_loss: GainLossVO | undefined;
  /** The shop in which the player can spend the currency that he gets back. */
  $_shop: ShopTypeCVO | undefined;
  $_effect: Animation_T | null = null;
  private gains: ItemsModelInfo[] = [];
  declare $_close: EUIButton;
  declare $_btn2: EUIButton;

  private get model(): HuishouModel {
    return models.f_huishou;
  }
  private get table(): HuishouDicCVO {
    return GameManager.cvo.f_getHuishou();
  }
  private get isHero(): boolean {
    return this.kind === $_VIEW_TYPE_HERO;
  }

  override f_configUI(): void {
    super.f_configUI();
    const deselect = () => {
      this.model.f_selectItemId = 0;
    };
    this.$_icon = this.addOwned(
      Manager_T.$_pool.f_create(Diamond),
      this.$_iconLayer,
      this.$_iconLayer,
      this.$_iconLayer,
      this.$_iconLayer,
      this.$_iconLayer,
    );
    this.$_icon.f_move(this.$_iconBack.x, this.$_iconBack.y);
    this.button(this.f_onIcon, this.$_touch).f_closeOffset = true;
    this.$_close = this.button(deselect, this.$_closeBtnBack);
    this.button(this.f_onRebirth, this.$_btnBack, this.$_btnLabel);
    this.$_btn2 = this.button(this.f_takeBackStars, this.$_btn2Back, this.$_btn2Label);
    this.button(this.f_onShop, this.$_shopBtnBack, this.$_shopBtnLabel1, this.$_shopBtnLabel2);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [HuishouEvent.$_UPDATE_SLEECTED], this.f_drawSelected);
    EventFunManager.f_addFun(this.model, HuishouEvent.$_PREVIEW_CS, this.f_onAnswer, this);
  }

  /** Shows the tab for a kind of items, and selects `item` if there is one. */
  f_setData(kind: number, item?: ItemsModelInfo | null): void {
    const { model } = this;
    this.$_effect = this.own(null, this.$_effect);
    this.kind = kind;
    model.f_clearSelected();
    this.$_shop = GameManager.cvo
      .f_getShopType()
      .f_getByShopId(this.table.f_getLabel(kinds[kind]?.shop)?.f_getNumber() ?? 0);
    if (item) model.f_selectItemId = item.id;
    const spirits = models.f_getJingLing();
    const position = spirits.$_csSelectPos;
    if (kind === $_VIEW_TYPE_JINGLING && position && spirits.f_getJingLingInfoByPos(position)) {
      model.f_selectItemId = position;
    }
    spirits.$_csSelectPos = 0;
    if (this.$_isDrawInit) this.f_drawData();
  }

  // Drawing

  f_drawData(): void {
    const { text, cost } = kinds[this.kind];
    this.$_descTxt.text = word(text);
    this.$_btnCsLayer.x = this.isHero ? 2 * CENTERED_BUTTON_X - this.$_btn2Layer.x : CENTERED_BUTTON_X;
    this.f_drawCost(this.table.f_getLabel(cost)?.f_getLoss());
    this.$_shopLayer.visible = !!this.$_shop;
    this.$_shopBtnLabel1.source = this.$_shop?.$_shop_icon ?? '';
    this.$_shopBtnLabel2.source = this.$_shop?.$_shop_name_icon ?? '';
    this.f_drawSelected();
  }
  private f_drawCost(cost: GainLossVO | undefined): void {
    const heroCost = this.table.f_getLabel(this.table.f_isDazhe ? Label.SALE_COST : Label.HERO_COST)?.f_getLoss();
    this.$_loss = cost;
    this.$_money1Img.source = cost?.f_iconSource ?? '';
    this.$_moneyNum1Txt.text = `${cost?.num ?? 0}`;
    this.$_money2Img.source = heroCost?.f_iconSource ?? '';
    this.$_moneyNum2Txt.text = `${heroCost?.num ?? 0}`;
  }
  /** Shows whether rebirths have a reduced price now, and updates the prices. Called every second. */
  f_drawDazhe(): void {
    if (!this.$_isDrawInit) return;
    this.$_tipsImg.visible = this.isHero && this.table.f_isDazhe;
    if (this.isHero) this.f_checkUpdLoss();
  }
  /** Updates the price for the selected hero. */
  f_checkUpdLoss(): void {
    const label = this.f_isHeroDazhe() ? Label.SALE_COST : Label.HERO_COST;
    this.f_drawCost(this.table.f_getLabel(label)?.f_getLoss());
  }
  /** Returns true if the reduced price applies to the selected hero. */
  f_isHeroDazhe(): boolean {
    const star = this.hero?.f_getStar();
    const maximum = this.table.f_getLabel(Label.SALE_STAR)?.f_getNumber() ?? 0;
    return star !== undefined && star <= maximum && this.table.f_isDazhe;
  }
  /** The selected hero. */
  private get hero(): ItemsModelInfo | undefined {
    return this.isHero ? models.f_getItems().f_getHeroItem(this.model.f_selectItemId) : undefined;
  }

  f_drawSelected(): void {
    const id = this.model.f_selectItemId;
    const isSpirit = this.kind === $_VIEW_TYPE_JINGLING;
    const spirit = isSpirit ? models.f_getJingLing().f_getJingLingInfoByPos(id) : undefined;
    let item = this.hero;
    if (!this.isHero && !isSpirit) item = models.f_getItems().f_getBagItem(id);
    this.model.$_uiSelectInfo = item ?? null;
    this.f_drawDazhe();
    this.$_btn2.f_visible = this.isHero;
    for (const part of [this.$_money2Img, this.$_moneyNum2Txt]) part.visible = this.isHero;
    this.$_btn2.f_setGray(!this.canTakeBackStars());
    this.f_showSkeletal();

    const isSelected = !!(item ?? spirit);
    this.$_iconLayer.visible = isSelected && !this.isHero;
    this.$_touch.visible = !item || !this.isHero;
    if (spirit) this.$_icon.f_jingLing = spirit;
    else this.$_icon.f_info = this.isHero ? null : item;
    this.$_iconBack.visible = !isSelected;
    this.$_addImg.visible = !isSelected;
    this.$_close.f_visible = isSelected;
    const { x, y } = this.$_iconBack;
    this.$_close.f_moveTo(x + (this.isHero ? 160 : 79), y + (this.isHero ? 10 : -20));
    this.f_drawName(this.isHero ? '' : (spirit?.cvo?.f_colorName ?? item?.f_colorName ?? ''));
  }
  private f_drawName(name: string): void {
    for (const part of [this.$_nameTxt, this.$_nameBack]) part.visible = !!name;
    if (!name) return;
    this.$_nameTxt.width = MAX_NAME_WIDTH;
    HtmlUtil_T.f_setHtml(this.$_nameTxt, name);
    const width = Math.ceil(this.$_nameTxt.textWidth + 1);
    this.$_nameTxt.width = width;
    this.$_nameTxt.x = Math.floor((SCREEN_WIDTH - width) / 2);
    this.$_nameBack.width = width + 2 * NAME_PADDING;
    this.$_nameBack.x = this.$_nameTxt.x - NAME_PADDING;
  }
  f_showSkeletal(): void {
    const { hero } = this;
    this.$_figure.visible = !!hero;
    this.$_figure.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    this.$_figure.action = FigureAction.$_STAND;
  }
  private canTakeBackStars(): boolean {
    const { hero } = this;
    return !!hero && !hero.f_heroCVO?.f_isMainRole && this.table.f_isCanHuitui(hero.f_getStar());
  }

  // Called when the player taps the parts of the view

  f_onIcon(): void {
    if (this.kind !== $_VIEW_TYPE_JINGLING || models.f_getJingLing().f_getArrData.length) {
      open(ViewId.HUISHOU_CS_SELECT, this.kind);
      return;
    }
    const Tip = itemTips.find('JingLingTip');
    if (Tip) Manager_T.$_tip.f_show(Tip).f_jingLingInfo = null;
  }
  f_onRebirth(): void {
    const id = this.model.f_selectItemId;
    if (!id) FloatMsg.f_show(word('huishouIV8'));
    else if (this.$_loss?.f_isEnough(true) ?? true) controls.$_items.f_huishouCs(true, this.kind, id);
  }
  /** Requests the preview for undoing all upgrades of a hero, including his star-ups. */
  f_takeBackStars(): void {
    const id = this.model.f_selectItemId;
    if (!id) FloatMsg.f_show(word('huishouIV8'));
    else if (this.hero?.f_heroCVO?.f_isMainRole) FloatMsg.f_show(word('huishouIV18'));
    else if (this.$_btn2.f_isGray) FloatMsg.f_show(word('huishouIV16'));
    else controls.$_items.f_huishouCs(true, $_HERO_HUITUI, id);
  }
  f_onShop(): void {
    if (this.$_shop) goTo(ViewId.SHOP, this.$_shop.$_shop_id);
  }

  // Server responses

  f_onAnswer(isPreview: boolean, type: number, id: number, gains: ItemsModelInfo[]): void {
    const isSameKind = type === $_HERO_HUITUI ? this.isHero : type === this.kind;
    if (!isSameKind || id !== this.model.f_selectItemId) return;
    // The only gain is the hero himself, so there are no materials to get back.
    if (this.isHero && gains.length === 1) {
      FloatMsg.f_show(word('huishouIV17'));
      return;
    }
    if (isPreview) {
      open(ViewId.HUISHOU_PREVIEW, $_TAB_CHONGSHENG, type, gains);
      return;
    }
    Manager_T.$_view.f_hide(ViewId.HUISHOU_PREVIEW);
    this.gains = gains;
    this.f_startAni();
  }
  f_startAni(): void {
    if (this.$_effect) return;
    const { $_figure, $_iconBack } = this;
    const isFigure = $_figure.visible;
    const [x, y] = isFigure ? [$_figure.x, $_figure.y - 90] : [$_iconBack.x + 59, $_iconBack.y + 79];
    const name = isFigure ? 'huishou_cs' : 'huishou_bz';
    this.$_effect = this.own(playEffect(name, this.$_aniLayer, x, y, this.f_onEnd, this));
  }
  private f_onEnd(): void {
    this.$_effect = this.own(null, this.$_effect);
    this.model.f_clearSelected(true);
    open(ViewId.GONG_XI_HUO_DE, this.gains);
  }

  override f_dispose(): void {
    this.model.$_uiSelectInfo = null;
    super.f_dispose();
  }
}
