import { GameManager } from '../../../../core/GameManager';
import { goTo, open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { AttrType } from '../../../../hero/attributes/AttrType';
import { AttrVO } from '../../../../hero/attributes/AttrVO';
import { EqmEvent } from '../../../../hero/equipment/EqmConst';
import { JingLingEvent } from '../../JingLingConst';
import type { JingLingInfo } from '../../records';
import { SLOTS } from '../SpiritEquipModel';
import { SpiritEquipSuitItemSkin, SpiritEquipViewSkin } from '../skins';
import type { SpiritEquipSuitCVO } from '../tables';
import { GREY, pieceNames, suitColor } from './suits';

/** These attributes are always shown. */
const MAIN_ATTRIBUTES = [AttrType.$_hp_Max, AttrType.$_attack, AttrType.$_phy_Def, AttrType.$_mag_Def];
/** The y position of the attributes if they fill one row, and if they fill two. */
const ATTRIBUTES_Y = { oneRow: 710, twoRows: 694 };

/** Tab of the spirit screen for the equipment of the selected spirit. */
export class SpiritEquipView extends skinned(EUIView_T, SpiritEquipViewSkin) {
  declare private list: Rows<SpiritEquipSuitCVO>;

  private get spirit(): JingLingInfo | undefined {
    return models.f_getJingLing().f_selectInfo;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, SpiritEquipSuitItem, { emptyText: 'spiritEquipIV5' });
    const slots = [this.$_slot1, this.$_slot2, this.$_slot3, this.$_slot4];
    for (const [i, slot] of slots.entries()) this.button(() => this.f_onSlot(i + 1), slot);
    this.button(() => goTo(ViewId.SPIRIT_EQUIP_BOOK), this.$_book);
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getItems(), [EqmEvent.$_EQM_WEAR_CHANGE], this.f_drawData);
    this.followHoldings(this.f_drawData);
    this.follow(models.f_getJingLing(), [JingLingEvent.$_CHANGE_ID, JingLingEvent.$_DATA_UPDATE], this.f_drawData);
  }
  f_setData(): void {
    this.drawLater(this.f_drawData);
  }
  /**
   * Opens the tip of the piece in the slot. If the slot is empty, opens the list of pieces, or says why it is locked.
   */
  private f_onSlot(slot: number): void {
    const { spirit } = this;
    const piece = models.f_getSpiritEquip().worn(spirit, slot);
    if (piece) open(ViewId.SPIRIT_EQUIP_TIP, piece, true, spirit);
    else if (spirit?.$_heroPos) open(ViewId.SPIRIT_EQUIP_WEAR_EQM, slot);
    else if (spirit?.$_isMy) FloatMsg.f_show(word('jinglingIV23'));
    else FloatMsg.f_show(word('spiritEquipIV4'));
  }

  private f_drawData(): void {
    const { spirit } = this;
    const model = models.f_getSpiritEquip();
    const sum = new AttrVO();
    const icons = [this.$_icon1, this.$_icon2, this.$_icon3, this.$_icon4];
    const texts = [this.$_suit1, this.$_suit2, this.$_suit3, this.$_suit4];
    const reds = [this.$_red1, this.$_red2, this.$_red3, this.$_red4];
    for (const [i, slot] of SLOTS.entries()) {
      const piece = model.worn(spirit, slot);
      sum.f_addAttrVO(model.f_getItemAttr(piece));
      icons[i].visible = !!piece;
      icons[i].item = piece;
      reds[i].visible = model.f_posRed(spirit, slot);
      const suitId = GameManager.cvo.f_getSpiritEquip().f_getInfo(piece?.f_base_id ?? 0)?.f_suitId ?? 0;
      const suit = GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(suitId);
      texts[i].text = suit ? `${suit.$_name}(${model.f_getSuitItemCount(spirit, suitId)}/${suit.$_count})` : '';
    }
    this.f_drawAttributes(sum);
    const suits = model.suitsOf(spirit).flatMap((id) => GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(id) ?? []);
    this.list.show(suits);
  }
  private f_drawAttributes(sum: AttrVO): void {
    const otherAttributes = sum.f_keys
      .filter((id) => !MAIN_ATTRIBUTES.includes(id as (typeof MAIN_ATTRIBUTES)[number]))
      .slice(0, MAIN_ATTRIBUTES.length);
    const ids = [...MAIN_ATTRIBUTES, ...otherAttributes];
    const parts = [
      [this.$_attrIcon1, this.$_attrTxt1],
      [this.$_attrIcon2, this.$_attrTxt2],
      [this.$_attrIcon3, this.$_attrTxt3],
      [this.$_attrIcon4, this.$_attrTxt4],
      [this.$_attrIcon5, this.$_attrTxt5],
      [this.$_attrIcon6, this.$_attrTxt6],
      [this.$_attrIcon7, this.$_attrTxt7],
      [this.$_attrIcon8, this.$_attrTxt8],
    ] as const;
    for (const [i, [icon, text]] of parts.entries()) {
      text.visible = icon.visible = i < ids.length;
      if (i >= ids.length) continue;
      icon.source = GameManager.cvo.f_getAttr().f_getInfo(ids[i])?.$_icon ?? '';
      text.text = sum.f_getValueShowStr(ids[i]);
    }
    this.$_attrs.y = otherAttributes.length ? ATTRIBUTES_Y.twoRows : ATTRIBUTES_Y.oneRow;
  }
}

/** A suit with its effect. The spirit wears at least one of its pieces. */
export class SpiritEquipSuitItem extends skinned(ScrollerItem2<SpiritEquipSuitCVO>, SpiritEquipSuitItemSkin) {
  override f_drawData(suit: SpiritEquipSuitCVO): void {
    const spirit = models.f_getJingLing().f_selectInfo;
    const model = models.f_getSpiritEquip();
    const isCompleteInHigherQuality = model.f_activeSuit(spirit).some((id) => {
      const other = GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(id);
      return other?.$_type === suit.$_type && other.$_quality > suit.$_quality;
    });
    const color = model.f_isActiveBuff(spirit, suit.$_id) && !isCompleteInHigherQuality ? suitColor(suit) : GREY;
    this.$_name.textColor = this.$_desc.textColor = color;
    this.$_name.text = `${suit.$_name}:`;
    this.$_desc.html = suit.f_buffCvo?.des ?? '';
    const names = pieceNames(suit, spirit);
    for (const [i, text] of [this.$_piece1, this.$_piece2, this.$_piece3, this.$_piece4].entries()) {
      text.html = names[i] ?? '';
    }
  }
}
