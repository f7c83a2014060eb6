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

/** A closed source stands behind all open ones. */
const CLOSED = 100_000;

const isOne = mapped(
  i8,
  (v) => v === 1,
  (v) => (v ? 1 : 0),
);
/** 98x103 */
const size = column((t) => CVOUtil.f_toIntArr(t, 'x'));

/** Everything that can be held, spent or won has such a row. */
export class ItemsCVO extends row({
  id: i32,
  $_imgId1: i32,
  $_name: text,
  /** Of `ItemsConst`. */
  $_group: i8,
  /** Takes the place of `$_objBase` unless it is 0. */
  $_mapId: i32,
  $_type: i8,
  $_quality: i8,
  /** How many make a stack. */
  $_overlap: i16,
  /** Tips do not say how many are held. */
  $_isHideNum: isOne,
  $_provideExp: i32,
  $_usable: bool,
  /** Several at once. */
  $_multiUseable: bool,
  /** What decomposing it gives. */
  $_smelt: gains,
  /** Under which it can be used; also how often ("use_count") and after which recharge ("charge_gold"). */
  $_condition: text,
  /** What it does: "title,5", "pet,3", "baowu_skill,7", "dress_time,604800" in seconds, "charge,8,2" for the kind and id of an offer. */
  $_effect: text,
  $_attr: attrs,
  /** The card, spirit or other thing that it stands for, 0 for none. */
  $_objBase: i32,
  $_extra: text,
  $_desc: text,
  /** Where it is found: 3|5 */
  $_desc_output: text,
  $_sort: i32,
  /** Using it only leads to a screen. */
  $_isPrompt: i8,
  $_viewLinkId: i16,
  $_market: i16,
  $_iconSize: size,
  /** For what has no star of its own. */
  $_star: i8,
  $_santaStoneType: i8,
  /** Stands on the icon of a treasure skill. */
  $_formShowStr: text,
}) {
  declare private $_baseStar?: number;
  declare private $_condVos?: ConditionVO[];
  declare private effects?: Map<string, number[]>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    if (this.$_mapId) this.$_objBase = this.$_mapId;
  }

  /** Of a hero's item. */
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

  /** A fragment has the star of what it becomes. */
  get f_baseStar(): number {
    if (this.$_baseStar !== undefined) return this.$_baseStar;
    const star = this.f_heroCVO?.$_levType ?? this.whole?.f_baseStar ?? this.$_star;
    if (this.$_star > 0 && star !== this.$_star) {
      const line = `道具[${this.f_name}] 的填表星数不对, 填表:${this.$_star}, 实际星数:${star}`;
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    }
    this.$_baseStar = star;
    return star;
  }
  /** What a fragment of a hero or of equipment becomes. */
  private get whole(): ItemsCVO | undefined {
    const { $_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_HERO } = ItemsConst;
    if (this.$_group !== $_GROUP_HERO_CLIP && this.$_group !== $_GROUP_EQM_CLIP) return undefined;
    const made = GameManager.cvo.f_getItem().f_getCvo(GameManager.cvo.f_getHecheng().f_clipToItemBase(this.id));
    return this.$_group === $_GROUP_HERO_CLIP && made?.$_group !== $_GROUP_HERO ? undefined : made;
  }

  /** The fighting power that equipment counts for, 0 for all else. */
  get f_fcScore(): number {
    if (!(this.f_isEqm() || this.f_isBaowu())) return 0;
    return GameManager.cvo.f_getEqm().f_getBaseCVO(this.id)?.$_fcScore ?? 0;
  }
  private isOf(test: (type: number) => boolean): boolean {
    return this.$_group === ItemsConst.$_GROUP_EQUIP && test(this.$_type);
  }
  f_isEqm(): boolean {
    return this.isOf(ItemsConst.f_isEqm);
  }
  f_isBaowu(): boolean {
    return this.isOf(ItemsConst.f_isBaowu);
  }
  f_isShenwen(): boolean {
    return this.isOf(ItemsConst.f_isShenwen);
  }
  /** The level that a tip gives a piece that nobody holds. */
  get f_itemLev(): number {
    return 1;
  }

  /** So many of it become another item. Fragments of spirits are told by their group. */
  get f_isClip(): boolean {
    const { $_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_CLIP } = ItemsConst;
    return [$_GROUP_HERO_CLIP, $_GROUP_EQM_CLIP, $_GROUP_CLIP].includes(this.$_group as typeof $_GROUP_CLIP);
  }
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
  /** How often it can be used, 0 for any number. */
  get f_useCnt(): number {
    return this.condition(ConditionVO.$_USE_COUNT)?.$_value2 ?? 0;
  }
  /** The diamonds that the player must have bought before. */
  get f_chargeGold(): number {
    return this.condition(ConditionVO.$_CHARGE_GOLD)?.$_value ?? 0;
  }

  private values(name: string): number[] {
    this.effects ??= new Map(
      this.$_effect.split('|').map((entry) => {
        const [word, ...values] = entry.split(',');
        return [word, values.map(Number)];
      }),
    );
    return this.effects.get(name) ?? [];
  }
  private effect(name: string): number {
    return this.values(name)[0] ?? 0;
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
  /** Seconds, 0 for ever. */
  get f_agingDressTime(): number {
    return this.effect('dress_time');
  }
  /** The kind and id of the offer that it stands for. */
  get f_chargeInfo(): number[] | undefined {
    const offer = this.values('charge');
    return offer[0] ? offer : undefined;
  }
  /** What it stands for can be had only once. */
  f_isLimitUse(): boolean {
    return !!this.f_chargeInfo && !models.f_getCharge().f_isActiveRepeated(this.f_chargeInfo[0]);
  }
  /** It can be had only once, and the player has it. */
  get f_isHad(): boolean {
    const [kind, id = 0] = this.f_chargeInfo ?? [];
    return !!kind && this.f_isLimitUse() && models.f_getCharge().f_isChargeActive(kind, id);
  }

  get f_imgId(): number {
    return this.$_imgId1;
  }
  get f_tujingIds(): number[] {
    return CVOUtil.f_toIntArr(this.$_desc_output);
  }
  f_hasTujing(): boolean {
    return this.f_tujingIds.length > 0;
  }
}

/** One of the things that a gift offers. */
export class ItemGiftCVO extends row({
  $_itemBase: i32,
  /** From 1 on. */
  $_index: i8,
  $_gains: gain,
}) {}

/** A place where items are found. */
export class ItemTujingCVO extends row({ id: i16, $_name: text, $_linkId: i16 }) {
  declare private $_sort?: number;

  get f_sort(): number {
    return this.$_sort ?? this.id;
  }
  get f_link(): ViewLinkCVO | undefined {
    return GameManager.cvo.f_getViewLink().f_getCvo(this.$_linkId);
  }
  /** Whether it is open; its sort value follows that. */
  f_updateSort(): boolean {
    const isOpen = this.f_link?.f_isOpen() ?? false;
    this.$_sort = isOpen ? this.id : this.id + CLOSED;
    return isOpen;
  }
}

/** All rows of a section, whatever its number of blocks. */
function allRows<T>(b: ByteArrayExtend_T, blocks: number, block: Codec<T[]>): T[] {
  return Array.from({ length: blocks }, () => block.read(b)).flat();
}
const itemRows = list(rows(ItemsCVO));
const giftRows = list(rows(ItemGiftCVO));
const sourceRows = list(rows(ItemTujingCVO));

export class ItemsDicCVO {
  private readonly items = new Map<number, ItemsCVO>();
  /** By group and type: the item of each object, and the object of each item. */
  private readonly itemOf = new Map<string, Map<number, number>>();
  private readonly objectOf = new Map<string, Map<number, number>>();
  private gifts = new Map<number, ItemGiftCVO[]>();
  private sources = new Map<number, ItemTujingCVO>();

  f_parseItem(b: ByteArrayExtend_T, blocks: number): void {
    for (const item of allRows(b, blocks, itemRows)) {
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
    for (const gift of allRows(b, blocks, giftRows)) {
      const offered = this.gifts.get(gift.$_itemBase);
      if (offered) offered.push(gift);
      else this.gifts.set(gift.$_itemBase, [gift]);
    }
  }
  f_parseUtil(b: ByteArrayExtend_T, blocks: number): void {
    this.sources = new Map(allRows(b, blocks, sourceRows).map((source) => [source.id, source]));
  }
  /** The sections of items come one by one. */
  f_parse(b: ByteArrayExtend_T, blocks: number): void {
    this.f_parseItem(b, blocks);
  }

  f_getCvo(id: number): ItemsCVO | undefined {
    return this.items.get(id);
  }
  get f_cvos(): ReadonlyMap<number, ItemsCVO> {
    return this.items;
  }
  /** The item that stands for an object (a hero's card, a war soul, a spirit), 0 for none. */
  f_getItemBase(group: number, type: number, object: number): number {
    return this.itemOf.get(`${group}_${type}`)?.get(object) ?? 0;
  }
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

/** What an item is made from. */
export class HechengCVO extends row({ $_itemBase: i32, f_loss: gains }) {
  /** The fragment, where one kind of item and maybe money is all that it takes. */
  get fragment(): GainLossVO | undefined {
    const things = this.f_loss.filter((entry) => !entry.f_isMoney);
    return things.length === 1 ? things[0] : undefined;
  }
}

export class HechengDicCVO extends row({ $_rows: byKey(HechengCVO, (r) => r.$_itemBase) }) {
  /** By the fragment. */
  declare private fragments: Map<number, HechengCVO>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.fragments = new Map();
    for (const made of this.$_rows.f_values) {
      if (made.fragment) this.fragments.set(made.fragment.$_baseId, made);
    }
  }

  f_getCVO(item: number): HechengCVO | undefined {
    return this.$_rows.f_get(item);
  }
  f_getByClip(fragment: number): HechengCVO | undefined {
    const made = this.fragments.get(fragment);
    if (!made) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `碎片道具【${fragment}】在 hecheng_data 中缺少数据`);
    }
    return made;
  }
  /** What a fragment becomes a part of, 0 for nothing. */
  f_clipToItemBase(fragment: number): number {
    return this.fragments.get(fragment)?.$_itemBase ?? 0;
  }
  f_getMaxNumByClip(fragment: number): number {
    return this.fragments.get(fragment)?.fragment?.num ?? 0;
  }
}
