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
import { spareEquips } from '../SpiritEquipModel';
import { SpiritEquipUpgradeAttrSkin, SpiritEquipUpgradeSelectSkin, SpiritEquipUpgradeSkin } from '../skins';
import type { SpiritEquipAttrCVO } from '../tables';

/** Maximum number of pieces that the quick selection selects. */
const QUICK = 10;
const BAR = 419;
/** Duration of the bar animation in milliseconds. */
const GROWING = 500;

interface Value {
  kind: SpiritEquipAttrCVO;
  value: number;
}

/** Upgrades the attributes of a piece by using up others. */
export class SpiritEquipUpgradeView extends skinned(ScreenView, SpiritEquipUpgradeSkin) {
  $_info: ItemsModelInfo | null = null;
  $_jinglingInfo: JingLingInfo | undefined;
  $_list: ItemsModelInfo[] = [];
  declare private attributes: Rows<Value>;
  declare private materials: Rows<ItemsModelInfo>;
  /** Total of the attributes when the last upgrade was requested, and the total that the bars show. */
  private before: number | null = null;
  private shown: number | null = null;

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
    this.shown = null;
    this.$_jinglingInfo = spirit;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.$_jinglingInfo];
  }

  private get values(): Value[] {
    const sum = models.f_getSpiritEquip().f_getItemAttr(this.$_info ?? undefined);
    const row = GameManager.cvo.f_getSpiritEquip().f_getInfo(this.$_info?.f_base_id ?? 0);
    const kinds = (row?.$_attrList ?? []).flatMap((id) => GameManager.cvo.f_getSpiritEquipAttr().f_getInfo(id) ?? []);
    return kinds.map((kind) => ({ kind, value: sum.f_getAttrValue(kind.f_key) }));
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
    const sum = total(values);
    // The response can also be a refusal, so compare the values.
    model.$_isChange = this.before !== null && sum > this.before;
    if (model.$_isChange) this.before = null;
    // Do not redraw the bars if only the bag has changed, because that would end their animation.
    if (sum !== this.shown) this.attributes.show(values);
    this.shown = sum;

    this.$_list = spareEquips().filter(
      ({ id, cvo }) => id !== info.id && cvo?.$_type === $_type && cvo.f_quality < f_quality,
    );
    this.materials.show(this.$_list);
    this.$_none.visible = !this.$_list.length;
  }

  private f_onQuick(): void {
    if (!this.$_list.length) FloatMsg.f_show(word('spiritEquipIV2'));
    else models.f_getSpiritEquip().f_initSelectList(this.$_list.slice(0, QUICK).map(({ id }) => id));
  }
  private f_onUpgrade(): void {
    const { $_upgradeSelectList: chosen } = models.f_getSpiritEquip();
    if (!this.$_info) return;
    if (!chosen.length) {
      FloatMsg.f_show(word('spiritEquipIV3'));
      return;
    }
    this.before = total(this.values);
    controls.$_jingLing.f_sendEquipUpgrade(this.$_info.id, [...chosen]);
  }
  override f_dispose(): void {
    models.f_getSpiritEquip().f_init();
    super.f_dispose();
  }
}
const total = (values: readonly Value[]): number => values.reduce((sum, { value }) => sum + value, 0);

/** An attribute of the piece, with a bar for its progress. */
export class SpiritEquipUpgradeAttrItem extends skinned(ScrollerItem2<Value>, SpiritEquipUpgradeAttrSkin) {
  declare private glow?: Effects;

  override f_configUI(): void {
    super.f_configUI();
    this.glow = this.own(new Effects(() => this.$_light));
  }
  override f_drawData({ kind, value }: Value): void {
    const info = GameManager.cvo.f_getAttr().f_getInfo(kind.f_key);
    const most = kind.$_val2[1] ?? 0;
    this.$_attrIcon.source = info?.$_icon ?? '';
    this.$_name.text = `${info?.$_name ?? ''}:`;
    this.$_value.text = `${value}/${most}`;
    const width = most ? Math.min(BAR, (BAR * value) / most) : 0;
    Tween.removeTweens(this.$_bar);
    const { $_isChange: hasGrown } = models.f_getSpiritEquip();
    if (hasGrown) this.glow?.play('gscience_changeattr', { x: 0, y: 0 });
    this.$_bar.width = hasGrown ? 0 : width;
    if (hasGrown) Tween.get(this.$_bar).to({ width }, GROWING);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.glow?.f_dispose();
    Tween.removeTweens(this.$_bar);
  }
}

export class SpiritEquipUpgradeSelectItem extends skinned(ScrollerItem2<ItemsModelInfo>, SpiritEquipUpgradeSelectSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_area);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getSpiritEquip(), [SpiritEquipEvent.$_EQUIP_SELECT], this.f_drawChosen);
  }
  override f_drawData(piece: ItemsModelInfo): void {
    this.$_icon.item = piece;
    this.f_drawChosen();
  }
  private f_drawChosen(): void {
    const { $_upgradeSelectList: chosen } = models.f_getSpiritEquip();
    this.$_chosen.visible = !!this.$_data && chosen.includes(this.$_data.id);
  }
  private f_onTap(): void {
    const model = models.f_getSpiritEquip();
    const { $_upgradeSelectList: chosen } = model;
    const id = this.$_data?.id;
    if (id) model.f_initSelectList(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  }
}
