import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { Component, type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { EqmTipAttrItem } from '../../../hero/equipment/tips/EqmTipAttrItem';
import type { ItemsCVO, ItemTujingCVO } from '../../../items/stores/tables';
import { gotoSource, ItemTujing, type SourcesTip } from '../../../items/tips/ItemTujing';
import type { ShenwenInfo } from '../records';
import { ShenwenAttrGroupSkin, ShenwenMessageSkin } from '../skins';
import { heroesFor } from './heroesFor';
import { wearerText } from './wearer';

type Entry = readonly [attribute: number, value: string];
/** Attributes in a group: distance between their columns and rows, and y position of the first row. */
const ATTRIBUTE = { width: 255, height: 40, top: 36 };
/** Distance between two groups of attributes. */
const GAP = 5;

/** The tip of a rune. The player can take off the rune here, or replace it with another one. */
export class ShenwenMessageView extends skinned(ScreenView, ShenwenMessageSkin) implements SourcesTip {
  $_info: ShenwenInfo | null = null;
  /** True if there are buttons to take off and to replace the rune. */
  $_haveEqm = false;
  readonly $_tujingPos!: number;
  private sources: ItemTujing | null = null;

  override f_show(rune?: ShenwenInfo | number, isWorn?: boolean): void {
    super.f_show();
    if (rune) this.f_setData(rune, isWorn);
  }
  /**
   * `rune` is a rune or the number of a kind. For a kind, the tip shows the player's rune of that kind. If he has none,
   * it shows a rune of the first grade.
   */
  f_setData(rune: ShenwenInfo | number, isWorn = true): void {
    const model = models.f_getShenwen();
    this.$_info =
      typeof rune === 'object'
        ? rune
        : (model.f_shenwenInfoArr[rune] ??
          model.f_initInfoByBag(GameManager.cvo.f_getShenwenConst().getInfo().base_id[rune - 1] ?? 0));
    this.$_haveEqm = isWorn && !this.$_info.$_isOtherRole;
    this.drawLater(this.f_updateView);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.$_haveEqm];
  }
  get f_cvo(): ItemsCVO | null {
    return GameManager.cvo.f_getItem().f_getCvo(this.$_info?.$_itemId ?? 0) ?? null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    this.button(this.f_takeOff, this.$_takeOffBtn);
    this.button(this.f_change, this.$_changeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_wayTxt, EventType.LINK, this.f_link);
  }
  private f_link({ data }: EngineEvent): void {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_tip.f_hide();
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
  }
  f_goto(source: ItemTujingCVO): void {
    const item = this.$_info?.$_itemId;
    this.close();
    gotoSource(source, item);
  }

  private f_updateView(): void {
    const { $_info: info, f_cvo: cvo } = this;
    const base = info?.base;
    if (!info || !base || !cvo) return;
    const [image, heroes] = heroesFor(info.pos);
    this.$_locationImg.source = image;
    this.$_locationLabel.text = word(heroes);
    this.$_icon.item = cvo;
    this.$_nameTxt.html = cvo.f_colorName;
    this.$_quality.source = `label_herobook_${base.letter}_png`;
    this.$_fight.value = models.f_getShenwen().f_shenwenPower2(info);
    this.$_wearTxt.html = wearerText(info);
    this.$_takeOffBtn.visible = this.$_changeBtn.visible = this.$_haveEqm;
    this.drawSources(cvo, this.$_attrLayer.y + this.drawAttributes(info, cvo));
  }
  /** Lists the attributes by their source, such as strengthening. Returns the height of the list. */
  private drawAttributes(info: ShenwenInfo, cvo: ItemsCVO): number {
    const model = models.f_getShenwen();
    const upgradeEntries = (ids: readonly number[] = [], value: (id: number) => number): Entry[] =>
      ids.map((id) => [id, `${value(id)}`]);
    const rolled = info.$_xilianInfo.flatMap(({ row, $_value }): Entry[] =>
      row ? [[row.attribute, row.f_getAttrValue($_value)]] : [],
    );
    // Slots without an attribute take up room, too.
    const slotCount = info.$_xilianInfo.length;
    const groups: [key: string, entries: readonly Entry[], count?: number][] = [
      ['shenwenIV61', cvo.$_attr.f_keys.map((id) => [id, cvo.$_attr.f_getValueShowStr(id)])],
      ['shenwenIV62', upgradeEntries(info.base?.$_strengAttr.f_keys, (id) => model.f_getQianghuaAttr2(info, id))],
      ['shenwenIV63', upgradeEntries(info.base?.$_lvUpAttr.f_keys, (id) => model.f_getShengjieAttr2(info, id))],
      ['shenwenIV64', rolled, slotCount],
    ];
    this.$_attrLayer.removeChildren();
    let y = 0;
    for (const [key, entries, count] of groups) {
      const group = this.$_attrLayer.addChild(new ShenwenAttrGroup());
      group.show(word(key), entries, count);
      group.y = y;
      y += group.height + GAP;
    }
    return y;
  }
  /** Shows where the player can get the rune. `bottom` is the y position below the attributes. */
  private drawSources(cvo: ItemsCVO, bottom: number): void {
    const hasSources = cvo.f_hasTujing();
    this.$_sourceLayer.visible = hasSources;
    this.$_sourceLayer.y = bottom;
    if (hasSources) {
      this.sources ??= this.$_sourceLayer.addChild(this.own(new ItemTujing()));
      this.sources.x = 15;
      this.sources.y = 34;
      this.sources.f_setData(this, 1);
    }
    this.height = bottom + (hasSources ? 190 : 67);
    this.f_resize();
  }

  private f_takeOff(): void {
    const position = this.$_info?.$_wearPos ?? 0;
    this.close();
    controls.$_shenwen.f_wear(position, 0);
  }
  private f_change(): void {
    const position = this.$_info?.$_wearPos ?? 0;
    this.close();
    open(ViewId.SHENWEN_SELECT_ITEM, 0, position, ViewId.SHENWEN_MAIN);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}

/** Attributes from one source, in two columns. */
class ShenwenAttrGroup extends skinned(Component, ShenwenAttrGroupSkin) {
  /** `count` is the number of attributes for which there is room. */
  show(title: string, entries: readonly Entry[], count = entries.length): void {
    this.$_tagTxt.text = title;
    for (const [i, [attribute, value]] of entries.entries()) {
      const row = this.$_rowLayer.addChild(new EqmTipAttrItem());
      row.f_setShenwenInfo(attribute, value);
      row.x = ATTRIBUTE.width * (i % 2);
      row.y = ATTRIBUTE.height * Math.floor(i / 2);
    }
    this.height = ATTRIBUTE.top + ATTRIBUTE.height * Math.ceil(count / 2);
  }
}
