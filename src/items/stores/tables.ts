import { ConditionVO } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, column } from '../../core/config/columns';
import { type GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { QualityConst } from '../../core/config/QualityConst';
import type { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, type Codec, i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { ItemsConst } from './ItemsConst';

/** Added to the sort value of an item source (`ItemTujingCVO`) that is closed, so that it comes after all open ones. */
const CLOSED_SORT_OFFSET = 100_000;

/** A number that is read as true only if it is 1. */
const trueIfOne = mapped(
  i8,
  (v) => v === 1,
  (v) => (v ? 1 : 0),
);
/** Width and height, such as 98x103. */
const size = column((t) => CVOUtil.f_toIntArr(t, 'x'));

/** Table row of an item. Everything that a player can own, spend or receive has such a row. */
export class ItemsCVO extends row({
  id: i32,
  $_imgId1: i32,
  $_name: text,
  /** One of the `$_GROUP_` constants of `ItemsConst`. */
  $_group: i8,
  /** If it is not 0, it replaces `$_objBase`, the id of the object that the item represents. */
  $_mapId: i32,
  $_type: i8,
  $_quality: i8,
  /** Maximum size of a stack. */
  $_overlap: i16,
  /** True if tips do not show how many the player has. */
  $_isHideNum: trueIfOne,
  /** Experience that the item gives. */
  $_provideExp: i32,
  $_usable: bool,
  /** True if the player can use several of them at once. */
  $_multiUseable: bool,
  /** Materials that the player gets by decomposing the item. */
  $_smelt: gains,
  /** Conditions for using it. They include the daily limit ("use_count") and the required recharge ("charge_gold"). */
  $_condition: text,
  /**
   * Function or object that the item unlocks: "title,5", "pet,3" or "baowu_skill,7" with its id. "charge,8,2" gives the
   * player the month card, privilege or fund that an offer sells: 8 is the kind of the offer, 2 is its id.
   * "dress_time,604800" is the duration of a costume in seconds.
   */
  $_effect: text,
  $_attr: attrs,
  /** Id of the card, spirit or other object that the item represents, 0 for none. */
  $_objBase: i32,
  $_extra: text,
  $_desc: text,
  /** Ids of its sources, such as 3|5. */
  $_desc_output: text,
  $_sort: i32,
  /** If it is not 0, the button of the item opens the screen of `$_viewLinkId` instead of using the item. */
  $_isPrompt: i8,
  $_viewLinkId: i16,
  $_market: i16,
  $_iconSize: size,
  /** Number of stars. Only used if `f_baseStar` does not find the number in another table row. */
  $_star: i8,
  /** Only for the stones that heroes with more than ten stars need: the kind of the stone. */
  $_santaStoneType: i8,
  /** Text on the icon of a treasure skill. */
  $_formShowStr: text,
}) {
  declare private $_baseStar?: number;
  declare private $_condVos?: ConditionVO[];
  declare private effects?: Map<string, number[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    if (this.$_mapId) this.$_objBase = this.$_mapId;
  }

  /** The card of a hero item. */
  get f_heroCVO(): CardConfigCVO | undefined {
    if (this.$_group !== ItemsConst.$_GROUP_HERO) return undefined;
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_objBase);
  }

  get f_name(): string {
    return this.f_heroCVO?.$_name ?? this.$_name;
  }
  set f_name(v: string) {
    this.$_name = v;
  }
  get f_quality(): number {
    return this.f_heroCVO?.f_getQuality() ?? this.$_quality;
  }
  get f_color(): number {
    return this.f_heroCVO?.f_getColor(this.f_baseStar) ?? QualityConst.f_getColor(this.$_quality);
  }
  get f_colorStr(): string {
    return this.f_heroCVO?.f_colorStr ?? QualityConst.f_getHtmlColor(this.$_quality);
  }
  get f_colorName(): string {
    return HtmlUtil_T.f_addColorTag(this.f_name, this.f_colorStr);
  }
  f_getColorName(size: number): string {
    return HtmlUtil_T.f_addColorSizeTag(this.f_name, this.f_colorStr, size);
  }

  /** A fragment has the same number of stars as the item it becomes. */
  get f_baseStar(): number {
    if (this.$_baseStar !== undefined) return this.$_baseStar;
    const star = this.f_heroCVO?.$_levType ?? this.composedItem?.f_baseStar ?? this.$_star;
    if (this.$_star > 0 && star !== this.$_star) {
      const line = `道具[${this.f_name}] 的填表星数不对, 填表:${this.$_star}, 实际星数:${star}`;
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    }
    this.$_baseStar = star;
    return star;
  }
  /** The item that a hero or equipment fragment becomes. */
  private get composedItem(): ItemsCVO | undefined {
    const { $_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_HERO } = ItemsConst;
    if (this.$_group !== $_GROUP_HERO_CLIP && this.$_group !== $_GROUP_EQM_CLIP) return undefined;
    const recipe = GameManager.cvo.f_getHecheng().f_getByClip(this.id);
    const item = recipe && GameManager.cvo.f_getItem().f_getCvo(recipe.$_itemBase);
    return this.$_group === $_GROUP_HERO_CLIP && item?.$_group !== $_GROUP_HERO ? undefined : item;
  }

  /** Power score of equipment, 0 for other items. */
  get f_fcScore(): number {
    if (!(this.f_isEqm() || this.f_isBaowu())) return 0;
    return GameManager.cvo.f_getEqm().f_getBaseCVO(this.id)?.$_fcScore ?? 0;
  }
  private isEquipmentOf(test: (type: number) => boolean): boolean {
    return this.$_group === ItemsConst.$_GROUP_EQUIP && test(this.$_type);
  }
  f_isEqm(): boolean {
    return this.isEquipmentOf(ItemsConst.f_isEqm);
  }
  f_isBaowu(): boolean {
    return this.isEquipmentOf(ItemsConst.f_isBaowu);
  }
  f_isShenwen(): boolean {
    return this.isEquipmentOf(ItemsConst.f_isShenwen);
  }
  /** Level that a tip shows for equipment that the player does not own. */
  get f_itemLev(): number {
    return 1;
  }

  /**
   * True for fragments, several of which can be combined into an item. False for fragments of spirits: those have the
   * group `$_GROUP_JINGLING_CLIP`.
   */
  get f_isClip(): boolean {
    const { $_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_CLIP } = ItemsConst;
    return [$_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_CLIP].includes(this.$_group as typeof $_GROUP_CLIP);
  }
  /** Number of fragments that are needed to combine an item. */
  get f_hechengNeed(): number {
    return GameManager.cvo.f_getHecheng().f_getMaxNumByClip(this.id);
  }

  get f_condVos(): ConditionVO[] {
    this.$_condVos ??= ConditionVO.f_parse(this.$_condition);
    return this.$_condVos;
  }
  private condition(type: string): ConditionVO | undefined {
    return ConditionVO.f_getCondVoByType(this.f_condVos, type);
  }
  /** Maximum number of uses in a day, 0 for no limit. */
  get f_useCnt(): number {
    return this.condition(ConditionVO.$_USE_COUNT)?.$_value2 ?? 0;
  }
  /** Amount in diamonds that the player must have recharged to use the item. */
  get f_chargeGold(): number {
    return this.condition(ConditionVO.$_CHARGE_GOLD)?.$_value ?? 0;
  }

  /** Returns the numbers that follow `name` in `$_effect`. */
  private effectValues(name: string): number[] {
    this.effects ??= new Map(
      this.$_effect.split('|').map((entry) => {
        const [word, ...values] = entry.split(',');
        return [word, values.map(Number)];
      }),
    );
    return this.effects.get(name) ?? [];
  }
  private effect(name: string): number {
    return this.effectValues(name)[0] ?? 0;
  }
  get f_titleId(): number {
    return this.effect('title');
  }
  get f_petDressId(): number {
    return this.effect('pet');
  }
  get f_baowuSkillId(): number {
    return this.effect('baowu_skill');
  }
  /** Duration of a temporary costume in seconds, 0 if it does not expire. */
  get f_agingDressTime(): number {
    return this.effect('dress_time');
  }
  /** Kind and id of the offer in `$_effect`. */
  get f_chargeInfo(): number[] | undefined {
    const offer = this.effectValues('charge');
    return offer[0] ? offer : undefined;
  }
  /** Returns true if the item gives a privilege or fund, which a player can get only once. */
  f_isLimitUse(): boolean {
    return !!this.f_chargeInfo && !models.f_getCharge().f_isActiveRepeated(this.f_chargeInfo[0]);
  }
  /** True if the item gives a privilege or fund that the player already has. */
  get f_isHad(): boolean {
    const [kind, id = 0] = this.f_chargeInfo ?? [];
    return !!kind && this.f_isLimitUse() && models.f_getCharge().f_isChargeActive(kind, id);
  }

  get f_imgId(): number {
    return this.$_imgId1;
  }
  /** Ids of the sources, that is, the places where the player can get the item. */
  get f_tujingIds(): number[] {
    return CVOUtil.f_toIntArr(this.$_desc_output);
  }
  f_hasTujing(): boolean {
    return this.f_tujingIds.length > 0;
  }
}

/** One of the rewards that a gift contains. */
export class ItemGiftCVO extends row({
  /** Item id of the gift. */
  $_itemBase: i32,
  /** Index of the reward in the gift, 1-based. */
  $_index: i8,
  $_gains: gain,
}) {}

/** A source: a place where the player can get items. */
export class ItemTujingCVO extends row({ id: i16, $_name: text, $_linkId: i16 }) {
  declare private $_sort?: number;

  get f_sort(): number {
    return this.$_sort ?? this.id;
  }
  get f_link(): ViewLinkCVO | undefined {
    return GameManager.cvo.f_getViewLink().f_getCvo(this.$_linkId);
  }
  /** Returns whether the source is open, and updates its sort value. */
  f_updateSort(): boolean {
    const isOpen = this.f_link?.f_isOpen() ?? false;
    this.$_sort = isOpen ? this.id : this.id + CLOSED_SORT_OFFSET;
    return isOpen;
  }
}

/** Returns the rows of all blocks in one list. */
function readBlocks<T>(b: ByteArrayExtend_T, blocks: number, block: Codec<T[]>): T[] {
  return Array.from({ length: blocks }, () => block.read(b)).flat();
}
const itemRows = list(rows(ItemsCVO));
const giftRows = list(rows(ItemGiftCVO));
const sourceRows = list(rows(ItemTujingCVO));

/** The items, the rewards in gifts, and the sources of items. */
export class ItemsDicCVO {
  private readonly items = new Map<number, ItemsCVO>();
  /** For each group and type, the item ids by `$_objBase`. */
  private readonly itemOf = new Map<string, Map<number, number>>();
  /** For each group and type, `$_objBase` by item id. */
  private readonly objectOf = new Map<string, Map<number, number>>();
  private gifts = new Map<number, ItemGiftCVO[]>();
  private sources = new Map<number, ItemTujingCVO>();

  f_parseItem(b: ByteArrayExtend_T, blocks: number): void {
    for (const item of readBlocks(b, blocks, itemRows)) {
      this.items.set(item.id, item);
      if (!item.$_objBase) continue;
      const key = `${item.$_group}_${item.$_type}`;
      if (!this.itemOf.has(key)) {
        this.itemOf.set(key, new Map());
        this.objectOf.set(key, new Map());
      }
      this.itemOf.get(key)?.set(item.$_objBase, item.id);
      this.objectOf.get(key)?.set(item.id, item.$_objBase);
    }
  }
  f_parseGift(b: ByteArrayExtend_T, blocks: number): void {
    this.gifts = new Map();
    for (const gift of readBlocks(b, blocks, giftRows)) {
      const offered = this.gifts.get(gift.$_itemBase);
      if (offered) offered.push(gift);
      else this.gifts.set(gift.$_itemBase, [gift]);
    }
  }
  /** Reads the sources of items. */
  f_parseUtil(b: ByteArrayExtend_T, blocks: number): void {
    this.sources = new Map(readBlocks(b, blocks, sourceRows).map((source) => [source.id, source]));
  }
  f_parse(b: ByteArrayExtend_T, blocks: number): void {
    this.f_parseItem(b, blocks);
  }

  f_getCvo(id: number): ItemsCVO | undefined {
    return this.items.get(id);
  }
  get f_cvos(): ReadonlyMap<number, ItemsCVO> {
    return this.items;
  }
  /** Returns the item that represents a hero card, war soul, spirit or other object, 0 if there is none. */
  f_getItemBase(group: number, type: number, object: number): number {
    return this.itemOf.get(`${group}_${type}`)?.get(object) ?? 0;
  }
  /** Returns the id of the object that the item represents, 0 if there is none. */
  f_getObjBase(group: number, type: number, item: number): number {
    return this.objectOf.get(`${group}_${type}`)?.get(item) ?? 0;
  }
  f_getGiftCVOs(gift: number): ItemGiftCVO[] {
    return this.gifts.get(gift) ?? [];
  }
  f_getTujing(id: number): ItemTujingCVO | undefined {
    const source = this.sources.get(id);
    if (!source) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `道具获取途径不存在, id:${id}`);
    return source;
  }
}

/** The fragments and money that are needed to combine an item. */
export class HechengCVO extends row({ $_itemBase: i32, f_loss: gains }) {
  /** The cost in fragments. Undefined if the item needs several kinds of fragments. */
  get fragment(): GainLossVO | undefined {
    const items = this.f_loss.filter((cost) => !cost.f_isMoney);
    return items.length === 1 ? items[0] : undefined;
  }
}

export class HechengDicCVO extends row({ $_rows: byKey(HechengCVO, (r) => r.$_itemBase) }) {
  declare private byFragment: Map<number, HechengCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.byFragment = new Map();
    for (const recipe of this.$_rows.f_values) {
      if (recipe.fragment) this.byFragment.set(recipe.fragment.$_baseId, recipe);
    }
  }

  f_getCVO(item: number): HechengCVO | undefined {
    return this.$_rows.f_get(item);
  }
  f_getByClip(fragment: number): HechengCVO | undefined {
    const recipe = this.byFragment.get(fragment);
    if (!recipe) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `碎片道具【${fragment}】在 hecheng_data 中缺少数据`);
    }
    return recipe;
  }
  /** Returns the item that a fragment becomes, 0 for none. */
  f_clipToItemBase(fragment: number): number {
    return this.byFragment.get(fragment)?.$_itemBase ?? 0;
  }
  /** Returns how many fragments are needed to combine an item, 0 if they cannot be combined. */
  f_getMaxNumByClip(fragment: number): number {
    return this.byFragment.get(fragment)?.fragment?.num ?? 0;
  }
}
