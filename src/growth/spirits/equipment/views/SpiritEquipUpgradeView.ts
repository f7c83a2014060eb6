import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { type EngineEvent, EventType, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../../framework/ui/ViewConst';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { EqmEvent } from '../../../../hero/equipment/EqmConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { JingLingInfo } from '../../records';
import { SpiritEquipEvent } from '../SpiritEquipEvent';
import { unwornPieces } from '../SpiritEquipModel';
import { SpiritEquipUpgradeAttrSkin, SpiritEquipUpgradeSelectSkin, SpiritEquipUpgradeSkin } from '../skins';
import type { SpiritEquipAttrCVO } from '../tables';

/** Maximum number of pieces that the button for quick selection selects. */
const MAX_QUICK_SELECTION = 10;
const BAR_WIDTH = 419;
/** Duration of the bar animation in milliseconds. */
const BAR_ANIMATION = 500;

interface AttributeValue {
  attribute: SpiritEquipAttrCVO;
  value: number;
}

/** Raises the attributes of a piece. The player selects other pieces, which are used up. */
export class SpiritEquipUpgradeView extends skinned(ScreenView, SpiritEquipUpgradeSkin) {
  /** The piece that is upgraded. */
  $_info: ItemsModelInfo | null = null;
  /** The spirit that wears it. */
  $_jinglingInfo: JingLingInfo | undefined;
  /** Pieces that can be used up. */
  $_list: ItemsModelInfo[] = [];
  declare private attributes: Rows<AttributeValue>;
  declare private materials: Rows<ItemsModelInfo>;
  /** Sum of the attributes when the player requested an upgrade. Set to null when the upgrade has succeeded. */
  private sumAtRequest: number | null = null;
  /** Sum of the attributes that the bars show. */
  private shownSum: number | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.attributes = rowsIn(this.$_attrScroller, SpiritEquipUpgradeAttrItem);
    this.materials = rowsIn(this.$_scroller, SpiritEquipUpgradeSelectItem, { columns: 5 });
    this.button(this.close, this.$_closeBtn);
    this.button(this.f_onQuick, this.$_quick);
    this.button(this.f_onUpgrade, this.$_upgrade);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getItems(), [EqmEvent.$_EQM_WEAR_CHANGE], this.f_drawData);
    this.followHoldings(this.f_drawData);
    this.follow(models.f_getSpiritEquip(), [SpiritEquipEvent.$_POST_UPGRADE], this.f_drawData);
    this.f_addE(this.$_none, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO),
    );
  }
  override f_show(piece?: ItemsModelInfo, spirit?: JingLingInfo): void {
    super.f_show();
    if (piece) this.$_info = piece;
    this.shownSum = null;
    this.$_jinglingInfo = spirit;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.$_jinglingInfo];
  }

  /** Attributes of the piece, in the order of its row in the table. */
  private get values(): AttributeValue[] {
    const sum = models.f_getSpiritEquip().f_getItemAttr(this.$_info ?? undefined);
    const row = GameManager.cvo.f_getSpiritEquip().f_getInfo(this.$_info?.f_base_id ?? 0);
    const attributes = (row?.$_attrList ?? []).flatMap(
      (id) => GameManager.cvo.f_getSpiritEquipAttr().f_getInfo(id) ?? [],
    );
    return attributes.map((attribute) => ({ attribute, value: sum.f_getAttrValue(attribute.f_key) }));
  }
  private f_drawData(): void {
    const { $_info: info } = this;
    if (!info?.cvo) return;
    const { $_type, f_quality } = info.cvo;
    const model = models.f_getSpiritEquip();
    this.$_icon.item = info;
    this.$_name.html = info.cvo.f_colorName;
    this.$_power.value = info.f_fight;
    const { values } = this;
    const sum = sumOf(values);
    // The server also answers if it refuses the upgrade, so check whether the attributes have risen.
    model.$_isChange = this.sumAtRequest !== null && sum > this.sumAtRequest;
    if (model.$_isChange) this.sumAtRequest = null;
    // Do not redraw the bars if only the bag has changed, because that would end their animation.
    if (sum !== this.shownSum) this.attributes.show(values);
    this.shownSum = sum;

    this.$_list = unwornPieces().filter(
      ({ id, cvo }) => id !== info.id && cvo?.$_type === $_type && cvo.f_quality < f_quality,
    );
    this.materials.show(this.$_list);
    this.$_none.visible = !this.$_list.length;
  }

  private f_onQuick(): void {
    if (!this.$_list.length) FloatMsg.f_show(word('spiritEquipIV2'));
    else models.f_getSpiritEquip().f_initSelectList(this.$_list.slice(0, MAX_QUICK_SELECTION).map(({ id }) => id));
  }
  private f_onUpgrade(): void {
    if (!this.$_info) return;
    // If the response to the last upgrade was lost, `$_upgradeSelectList` still contains pieces that no longer exist.
    const held = new Set(this.$_list.map(({ id }) => id));
    const selected = models.f_getSpiritEquip().$_upgradeSelectList.filter((id) => held.has(id));
    if (!selected.length) {
      FloatMsg.f_show(word('spiritEquipIV3'));
      return;
    }
    this.sumAtRequest = sumOf(this.values);
    controls.$_jingLing.f_sendEquipUpgrade(this.$_info.id, selected);
  }
  override f_dispose(): void {
    Object.assign(models.f_getSpiritEquip(), { $_upgradeSelectList: [], $_isChange: false });
    super.f_dispose();
  }
}
const sumOf = (values: readonly AttributeValue[]): number => values.reduce((sum, { value }) => sum + value, 0);

/** An attribute of the piece. A bar shows how close it is to its highest value. */
export class SpiritEquipUpgradeAttrItem extends skinned(ScrollerItem2<AttributeValue>, SpiritEquipUpgradeAttrSkin) {
  declare private glow?: Effects;

  override f_configUI(): void {
    super.f_configUI();
    this.glow = this.own(new Effects(() => this.$_light));
  }
  override f_drawData({ attribute, value }: AttributeValue): void {
    const info = GameManager.cvo.f_getAttr().f_getInfo(attribute.f_key);
    const max = attribute.$_val2[1] ?? 0;
    this.$_attrIcon.source = info?.$_icon ?? '';
    this.$_name.text = `${info?.$_name ?? ''}:`;
    this.$_value.text = `${value}/${max}`;
    const width = max ? Math.min(BAR_WIDTH, (BAR_WIDTH * value) / max) : 0;
    Tween.removeTweens(this.$_bar);
    const { $_isChange: hasRisen } = models.f_getSpiritEquip();
    if (hasRisen && this.glow) this.glow.play('gscience_changeattr', { x: 0, y: 0 }).scaleX = 0.53;
    this.$_bar.width = hasRisen ? 0 : width;
    if (hasRisen) Tween.get(this.$_bar).to({ width }, BAR_ANIMATION);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.glow?.f_dispose();
    Tween.removeTweens(this.$_bar);
  }
}

/** A piece that the player can select as material. */
export class SpiritEquipUpgradeSelectItem extends skinned(ScrollerItem2<ItemsModelInfo>, SpiritEquipUpgradeSelectSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_area);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getSpiritEquip(), [SpiritEquipEvent.$_EQUIP_SELECT], this.f_drawSelected);
  }
  override f_drawData(piece: ItemsModelInfo): void {
    this.$_icon.item = piece;
    this.f_drawSelected();
  }
  private f_drawSelected(): void {
    const { $_upgradeSelectList: selected } = models.f_getSpiritEquip();
    this.$_chosen.visible = !!this.$_data && selected.includes(this.$_data.id);
  }
  private f_onTap(): void {
    const model = models.f_getSpiritEquip();
    const { $_upgradeSelectList: selected } = model;
    const id = this.$_data?.id;
    if (id)
      model.f_initSelectList(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]);
  }
}
