import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Component, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { HeroConst } from '../../../hero/cards/HeroConst';
import type { ItemsCVO } from '../../../items/stores/tables';
import { PetDressConst } from '../../pets/PetDressConst';
import { DressAttrSkin, DressTipsSkin, PetDressBagTipSkin, TitleBagTipSkin } from '../skins';
import { DressType } from '../tables';
import { attrIcon } from './attrIcon';

/**
 * A tip has a button only if its `$_fromType` has this value. When the player taps a costume that is a reward or a
 * cost, `$_fromType` is 2, so the tip has no button.
 */
const WITH_BUTTON = 1;
const COLUMN_WIDTH = 260;
/** Number of attribute rows that fit at full size. If there are more, all are scaled down. */
const FULL_SIZE_ROWS = 2;
const ROW_HEIGHT = 50;
const GREEN = 0x7be84a;
class AttributeCell extends skinned(Component, DressAttrSkin) {}

/**
 * Base class for the tips of items that unlock a costume, pet or title. A tip shows a picture of the costume, pet or
 * title, and has a button that opens the screen where the player can use the item.
 */
abstract class CosmeticTip extends skinned(ScreenView, DressTipsSkin) {
  $_data: ItemsCVO | null = null;
  $_fromType = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_ground.url = GameManager.$_path.f_getDress('itemBg');
    this.button(() => this.$_data && this.f_onGo(this.$_data), this.$_btnBack, this.$_btnIcon);
    this.button(this.f_onClose, this.$_closeBtn);
  }
  override f_show(item?: ItemsCVO, from?: number): void {
    super.f_show();
    if (item) this.f_setData(item, from);
  }
  f_setData(item: ItemsCVO, from = 0): void {
    this.$_data = item;
    this.$_fromType = from;
    this.drawLater(() => this.f_drawData(item));
  }
  override f_getBackData(): unknown[] {
    return [this.$_data, this.$_fromType];
  }

  protected f_drawData(item: ItemsCVO): void {
    this.$_name.html = item.f_colorName;
    this.$_tips.html = item.$_desc;
    const hasButton = this.$_fromType === WITH_BUTTON && this.f_isOfUse(item);
    this.$_btnBack.visible = this.$_btnIcon.visible = hasButton;
    this.$_figure.look = this.f_look(item);
    const attributes = this.f_attributes(item);
    const ids = attributes?.f_keys ?? [];
    this.$_attrBg1.visible = ids.length > 0;
    this.$_attrBg2.visible = ids.length > 2;
    this.$_attrs.removeChildren();
    for (const [i, id] of ids.entries()) {
      const cell = this.$_attrs.addChild(new AttributeCell());
      const scale = shrinkToFit(cell, Math.ceil(ids.length / 2), FULL_SIZE_ROWS);
      cell.x = ids.length > 1 || !this.f_isCentred ? COLUMN_WIDTH * (i % 2) : COLUMN_WIDTH / 2;
      cell.y = scale * ROW_HEIGHT * Math.floor(i / 2);
      cell.$_icon.source = this.f_attrIcon(id);
      cell.$_name.text = controls.$_attr.f_getAttrName(id);
      Object.assign(cell.$_value, { text: attributes?.f_getValueShowStr(id), textColor: GREEN });
    }
  }
  protected f_isOfUse(item: ItemsCVO): boolean {
    return models.f_getItems().f_getSelfCount(item.id) > 0;
  }
  /** True if a single attribute stands in the middle. */
  protected get f_isCentred(): boolean {
    return false;
  }
  protected f_attrIcon(id: number): string {
    return GameManager.cvo.f_getAttr().f_getInfo(id)?.$_icon ?? '';
  }
  protected abstract f_look(item: ItemsCVO): string;
  protected abstract f_attributes(item: ItemsCVO): AttrVO | undefined;
  protected abstract f_onGo(item: ItemsCVO): void;

  protected f_onClose(): void {
    this.goBack();
  }
  protected f_leave(): void {
    this.close();
    Manager_T.$_view.f_hide(ViewId.BAG);
  }
}
const figureOf = (model = 0) => (model && GameManager.cvo.f_getCardModelCVO().f_getCVO(model)?.$_resource) || '';

export class DressBagTips extends CosmeticTip {
  protected override f_drawData(item: ItemsCVO): void {
    super.f_drawData(item);
    this.$_tips.text = item.$_desc;
  }
  protected override f_onClose(): void {
    this.close();
  }
  protected override f_isOfUse(): boolean {
    return true;
  }
  protected override f_attrIcon(id: number): string {
    return attrIcon(id, true);
  }
  protected f_look({ id }: ItemsCVO): string {
    return figureOf(GameManager.cvo.f_getDress().f_getInfoByItemId(id)[0]?.$_modelId);
  }
  protected f_attributes({ $_attr }: ItemsCVO): AttrVO {
    return $_attr;
  }
  protected f_onGo({ id }: ItemsCVO): void {
    const [costume] = GameManager.cvo.f_getDress().f_getInfoByItemId(id);
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_DRESS, true) || !costume) return;
    if (!costume.f_heroIds.some((hero) => models.f_hero.f_isHaveHero(hero))) {
      FloatMsg.f_show(word('dressIV9'));
      return;
    }
    const info = models.f_getDress().f_dressInfo.get(costume.id);
    if (costume.$_type === DressType.TEMPORARY && info && !info.f_isOutTime) FloatMsg.f_show(word('dressIV10'));
    controls.$_dress.f_showDressById(id);
    this.f_leave();
  }
}

export class PetDressBagTip extends skinned(CosmeticTip, PetDressBagTipSkin) {
  private row({ f_petDressId: pet }: ItemsCVO) {
    return GameManager.cvo.f_getPetDress().f_getCVO(pet);
  }
  protected f_look(item: ItemsCVO): string {
    return figureOf(this.row(item)?.$_modelId);
  }
  protected f_attributes(item: ItemsCVO): AttrVO | undefined {
    return this.row(item)?.$_attr;
  }
  protected f_onGo({ f_petDressId: pet }: ItemsCVO): void {
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.$_PET_DRESS, true);
    // `$_GOTO` leads back to the bag when the player closes the pet screen.
    if (isOpen) controls.$_petDress.f_showPetDress([PetDressConst.$_TAB_DRESS, pet], ViewOpenType_T.$_GOTO);
    this.f_leave();
  }
}

export class TitleBagTip extends skinned(CosmeticTip, TitleBagTipSkin) {
  private row({ f_titleId: title }: ItemsCVO) {
    return GameManager.cvo.f_getTitles().f_getCvo(title);
  }
  protected override get f_isCentred(): boolean {
    return true;
  }
  /** Shows the title above the player's own figure. */
  protected f_look(item: ItemsCVO): string {
    this.$_title.title = item.f_titleId;
    const hero = models.f_hero.f_getItemByPos(HeroConst.$_HERO_POS_MASTER);
    return hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
  }
  protected f_attributes(item: ItemsCVO): AttrVO | undefined {
    return this.row(item)?.f_getAttrVO;
  }
  protected f_onGo({ f_titleId: title }: ItemsCVO): void {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_CHENGHAO, true)) return;
    controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO, title);
    this.f_leave();
  }
}
