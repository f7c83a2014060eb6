import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../../items/stores/tables';
import { ItemTujing } from '../../../../items/tips/ItemTujing';
import type { JingLingInfo } from '../../records';
import { SpiritEquipTipSkin } from '../skins';
import type { SpiritEquipCVO, SpiritEquipSuitCVO } from '../tables';
import { GREY, pieceNames, suitColor } from './suits';
import { wearPiece } from './wearing';

/** Height of the part above the attributes. */
const HEAD_HEIGHT = 232;
/** Number of sources (places where players get the piece) that are visible without scrolling. */
const VISIBLE_SOURCES = 2;

/** The tip of a piece of spirit equipment. */
export class SpiritEquipTip extends skinned(ScreenView, SpiritEquipTipSkin) {
  /** The piece. Null if the tip shows an item that the player does not own. */
  $_info: ItemsModelInfo | null = null;
  /** Row of the piece in the table of items. */
  $_cvo: ItemsCVO | null = null;
  /** True to show the buttons for changing, taking off and upgrading the piece. */
  $_canChange = false;
  /** The spirit that wears the piece. */
  $_jinglingInfo: JingLingInfo | undefined;
  private sources: ItemTujing | null = null;

  private get row(): SpiritEquipCVO | undefined {
    return GameManager.cvo.f_getSpiritEquip().f_getInfo(this.$_cvo?.id ?? 0);
  }
  private get suit(): SpiritEquipSuitCVO | undefined {
    return GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(this.row?.f_suitId ?? 0);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    const labels = [this.$_suitPiece1, this.$_suitPiece2, this.$_suitPiece3, this.$_suitPiece4];
    for (const [i, text] of labels.entries()) this.button(() => this.f_onPiece(i), text);
    this.button(this.f_onChange, this.$_change);
    this.button(this.f_onTakeOff, this.$_takeOff);
    this.button(this.f_onUpgrade, this.$_upgrade);
  }
  override f_show(thing?: ItemsModelInfo | ItemsCVO, canChange = false, spirit?: JingLingInfo): void {
    super.f_show();
    if (!thing) return;
    this.$_info = thing instanceof ItemsModelInfo ? thing : null;
    this.$_cvo = thing instanceof ItemsModelInfo ? (thing.cvo ?? null) : thing;
    this.$_canChange = canChange;
    this.$_jinglingInfo = spirit;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info ?? this.$_cvo, this.$_canChange, this.$_jinglingInfo];
  }

  // Drawing. The methods that draw the attributes, the suit and the sources return the heights of these parts

  private f_drawData(): void {
    const { $_info: info, $_cvo: cvo, $_jinglingInfo: spirit } = this;
    if (!cvo) return;
    this.$_icon.item = info ?? cvo;
    this.$_name.html = cvo.f_colorName;
    this.$_power.value = info?.f_fight ?? 0;
    this.$_spirit.html = spirit ? word('spiritEquipIV9', spirit.cvo?.f_colorName) : word('spiritEquipIV8');
    let y = HEAD_HEIGHT + this.f_drawAttributes();
    y += this.f_drawSuit(y);
    const hasButtons = !!info && this.$_canChange;
    this.$_buttons.visible = hasButtons;
    this.$_buttons.y = y + 10;
    this.$_red.visible = !!info && models.f_getSpiritEquip().f_posRed(spirit, info.f_wearIndex);
    if (hasButtons) y += 70;
    y += this.f_drawSources(cvo, y);
    this.$_back.height = this.height = y;
    this.f_resize();
  }
  private f_drawAttributes(): number {
    const table = GameManager.cvo.f_getSpiritEquipAttr();
    const attributes = (this.row?.$_attrList ?? []).flatMap((id) => table.f_getInfo(id) ?? []);
    const values = models.f_getSpiritEquip().f_getItemAttr(this.$_info ?? undefined);
    const rows = [
      [this.$_attrIcon1, this.$_attrTxt1],
      [this.$_attrIcon2, this.$_attrTxt2],
      [this.$_attrIcon3, this.$_attrTxt3],
      [this.$_attrIcon4, this.$_attrTxt4],
      [this.$_attrIcon5, this.$_attrTxt5],
      [this.$_attrIcon6, this.$_attrTxt6],
    ] as const;
    for (const [i, [icon, text]] of rows.entries()) {
      const attribute = attributes[i];
      icon.visible = text.visible = !!attribute;
      if (!attribute) continue;
      const info = GameManager.cvo.f_getAttr().f_getInfo(attribute.f_key);
      icon.source = info?.$_icon ?? '';
      const [min, max] = attribute.$_val2.map((value) => info?.f_getValueStr(value) ?? value);
      text.text = `${info?.$_name ?? ''}:${values.f_getValueShowStr(attribute.f_key)}　(${min}-${max})`;
    }
    const rowCount = Math.min(attributes.length, rows.length);
    this.$_attrBack.height = 36 * rowCount + 44;
    return 36 * rowCount + 48;
  }
  private f_drawSuit(y: number): number {
    const { suit, row, $_jinglingInfo: spirit } = this;
    this.$_suitGroup.visible = this.$_effectGroup.visible = !!suit;
    if (!suit) return 0;
    this.$_suitGroup.y = y;
    this.$_suitName.text = suit.$_name;
    this.$_suitName.textColor = suitColor(suit);
    const names = pieceNames(suit, spirit);
    const labels = [this.$_suitPiece1, this.$_suitPiece2, this.$_suitPiece3, this.$_suitPiece4];
    for (const [i, text] of labels.entries()) {
      // The other pieces are underlined, because a tap opens their tips.
      const isThisPiece = suit.f_equipCvoArr[i]?.$_id === row?.$_id;
      const name = names[i] ?? '';
      text.html = isThisPiece ? (this.$_cvo?.f_colorName ?? '') : name && `<u>${name}</u>`;
    }
    this.$_effectGroup.y = y + 126;
    const isActive = models.f_getSpiritEquip().f_isActiveBuff(spirit, suit.$_id);
    this.$_effectTitle.textColor = this.$_effect.textColor = isActive ? suitColor(suit) : GREY;
    this.$_effectTitle.text = `${word('spiritEquipIV1', suit.$_count)}(${word('spiritEquipIV10')})`;
    this.$_effect.html = suit.f_buffCvo?.des ?? '';
    return 126 + 64;
  }
  private f_drawSources({ f_tujingIds: ids }: ItemsCVO, y: number): number {
    const known = ids.filter((id) => GameManager.cvo.f_getItem().f_getTujing(id));
    this.$_sources.visible = known.length > 0;
    if (!known.length) return 60;
    this.$_sources.y = y + 10;
    this.sources ??= this.$_sources.addChild(this.own(new ItemTujing()));
    this.sources.f_move(0, 36);
    const rows = Math.min(known.length, VISIBLE_SOURCES);
    this.sources.f_setData2(known, rows);
    return 121 + 110 * rows;
  }

  // Taps

  /** Opens the tip of the piece of another kind that the spirit wears. If he wears none, opens a general tip. */
  private f_onPiece(index: number): void {
    const { suit, $_jinglingInfo: spirit } = this;
    const piece = suit?.f_equipCvoArr[index];
    if (!suit || !piece || piece.$_id === this.row?.$_id) return;
    const worn = models.f_getSpiritEquip().f_getMaxQualityItem(spirit, suit.$_id, piece.f_itemType);
    const row = GameManager.cvo.f_getItem().f_getCvo(piece.$_id);
    this.close();
    if (worn) open(ViewId.SPIRIT_EQUIP_TIP, worn, false, spirit);
    else if (row) controls.$_items.f_showItemTips(row);
  }
  private f_onChange(): void {
    const slot = this.$_info?.f_wearIndex;
    if (slot) open(ViewId.SPIRIT_EQUIP_WEAR_EQM, slot);
    this.close();
  }
  private f_onTakeOff(): void {
    if (this.$_info) wearPiece(this.$_jinglingInfo, this.$_info.f_wearIndex, this.$_info.id, false);
    this.close();
  }
  private f_onUpgrade(): void {
    const { $_info: info, $_jinglingInfo: spirit } = this;
    if (info) open(ViewId.SPIRIT_EQUIP_UPGRADE, info, spirit);
    this.close();
  }
}
