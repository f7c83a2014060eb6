import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { EqmSkillCVO } from '../../hero/equipment/EqmSkillCVO';
import type { HeroSantaInfoData } from '../../hero/growth/beyond/records';
import {
  equipmentAttributes,
  equipmentScore,
  heroAttributes,
  sockets,
  treasureAttributes,
  treasureSkills,
} from './attributes';
import { ItemsConst } from './ItemsConst';
import { passiveSkills } from './passiveSkills';
import type { ExattrItemsinfo } from './records';
import type { ItemsCVO } from './tables';

/** The `pos` of spirit equipment is 1000 + 10 × slot of the piece + position in the line-up. */
const SPIRIT_EQUIPMENT_POS = 1000;
const BATTLE_POSITIONS = 5;

/**
 * An item, hero or piece of equipment that a player owns, or an entry of a reward list.
 *
 * The `pos` of a hero is 1 to 5 in the line-up, 11 to 18 for assistants, and 0 for all other heroes. The `pos` of
 * equipment is the position of the hero who wears it, 0 if nobody does.
 */
export class ItemsModelInfo {
  /**
   * Object id: identifies this item among all items of the player. `f_base_id` is the id of its row in the item table.
   */
  id = 0;
  $_quantity = 0;
  /** A time that the server sends. The client does not use it. */
  $_time = 0;
  /** True if it belongs to this player. */
  $_isSelfOwn = true;
  /** The store that contains it, one of `ItemsConst`. 0 for placeholders. */
  $_storagetype = 0;
  /** For another player's hero: name of that player. */
  $_playerName = '';
  /** For another player's hero: role id of that player. */
  $_playerId = 0;
  /** For another player's hero: awakening level of his battle position. Players awaken positions, not heroes. */
  $_heroJueXingLv = 1;
  $_heroJuexingValue = 0;
  /** True for a monster in a line-up. `$_monBaseId` is its card. */
  $_isMonster = false;
  $_monBaseId = 0;
  /** For fragments: true if the player has enough of them to make an item. Updated by `f_updateCanHechang`. */
  $_isCanHecheng = false;
  /** For material of a star-up: 1 if the hero has the same camp as the hero that gains the star. */
  f_sortCamp = 0;
  /** If the hero is selected as material for a star-up: item id of the required hero, 0 if any hero will do. */
  $_tempStarItemBase = 0;

  /** Table row of the item. Undefined for unknown items and placeholders. */
  cvo: ItemsCVO | undefined;
  private extras: ExattrItemsinfo[] | undefined;
  private $_baseId = 0;
  private $_pos = 0;
  /** Values set with `f_level` and the other setters. They take precedence over the attributes. */
  private overrides: { level?: number; tupo?: number; phase?: number; dress?: number } = {};
  private star: number | undefined;
  private heroBase: AttrVO | null = null;
  private heroAttr: AttrVO | null = null;

  /** Attributes from the last calculation. */
  private $_attr: AttrVO | null = null;
  /** Describes the state for which `$_attr` was calculated. */
  private $_attrCalcKey = '';

  /** The result of `f_getBaseFcScore` when `f_updateSortBaseScore` was called. */
  private sortScore = 0;

  /** Creates an item from the fields that a message contains. */
  static from(
    values: Partial<Pick<ItemsModelInfo, 'id' | 'pos' | 'f_base_id' | '$_quantity' | 'f_infoDict' | '$_time'>>,
  ) {
    return Object.assign(new ItemsModelInfo(), values);
  }

  get f_base_id(): number {
    return this.$_baseId;
  }
  set f_base_id(v: number) {
    this.$_baseId = v;
    this.cvo = v ? GameManager.cvo.f_getItem().f_getCvo(v) : undefined;
    this.clearCache();
  }
  get $_cvo(): ItemsCVO | undefined {
    return this.cvo;
  }
  get pos(): number {
    return this.$_pos;
  }
  set pos(v: number) {
    this.$_pos = v;
    this.clearCache();
  }

  // Extra attributes

  get f_infoDict(): ExattrItemsinfo[] | undefined {
    return this.extras;
  }
  set f_infoDict(v: ExattrItemsinfo[] | undefined) {
    this.extras = v?.length ? v : undefined;
    this.clearCache();
  }
  f_addExattr(entry: ExattrItemsinfo): void {
    this.f_addExattrs([entry]);
  }
  f_addExattrs(entries: readonly ExattrItemsinfo[]): void {
    this.f_infoDict = [...(this.extras ?? []), ...entries];
  }
  /** Returns the first entry of that kind. */
  f_getExattr(kind: number): ExattrItemsinfo | undefined {
    return this.extras?.find((entry) => entry.$_type === kind);
  }
  f_getExattrArr(kind: number): ExattrItemsinfo[] | undefined {
    const found = this.extras?.filter((entry) => entry.$_type === kind);
    return found?.length ? found : undefined;
  }

  // Upgrades. Each getter returns the first of these values that exists: the one set with the setter, the one in the
  // hero attributes sent by the server, the one in the extra attributes.

  get f_level(): number {
    const initial = this.f_isHeroGroup() ? ItemsConst.$_MIN_HERO_LEVEL : ItemsConst.$_MIN_EQM_LEVEL;
    return this.overrides.level ?? this.heroValue(AttrType.$_LEVEL, ItemsConst.$_EXATTR_LEV) ?? initial;
  }
  set f_level(v: number) {
    this.setOverrides({ level: v });
  }
  /** Number of star-ups. */
  get f_tupo(): number {
    return this.overrides.tupo ?? this.heroValue(AttrType.$_TUPO_LEV, ItemsConst.$_EXATTR_TUPO) ?? 0;
  }
  set f_tupo(v: number) {
    this.setOverrides({ tupo: v });
  }
  get f_phase(): number {
    return this.overrides.phase ?? this.heroValue(AttrType.$_PHASE_LEV, ItemsConst.$_EXATTR_PHASE) ?? 0;
  }
  set f_phase(v: number) {
    this.setOverrides({ phase: v });
  }
  /** True if the player owns this hero or hero fragment. False for rewards, offers and other players' heroes. */
  get isInHeroStore(): boolean {
    return this.$_isSelfOwn && this.$_storagetype === ItemsConst.$_HERO;
  }
  /** The costume that the hero wears, 0 for none. */
  get f_dressBase(): number {
    const card = this.isInHeroStore ? this.f_heroCVO : undefined;
    // For the player's own heroes ask the costume model, because it also knows when a costume expires.
    const worn = card && models.find('f_getDress')?.f_getDressBase(card.id);
    return this.overrides.dress ?? worn ?? this.extra(ItemsConst.$_EXATTR_DRESS);
  }
  set f_dressBase(v: number) {
    this.setOverrides({ dress: v });
  }
  get exp(): number {
    return this.extra(ItemsConst.$_EXATTR_EXP);
  }
  get f_refine(): number {
    return this.extra(ItemsConst.$_EXATTR_REFINE);
  }
  private extra(kind: number): number {
    return this.f_getExattr(kind)?.$_value ?? 0;
  }
  private heroValue(attribute: number, kind: number): number | undefined {
    // The server updates the base attributes only for heroes in the line-up. Those of other heroes are outdated.
    const base = this.isInBattle ? this.heroBase : null;
    const fromServer = this.f_heroAttr?.f_getAttrValue(attribute) || base?.f_getAttrValue(attribute);
    return fromServer || this.f_getExattr(kind)?.$_value;
  }
  private setOverrides(values: ItemsModelInfo['overrides']): void {
    Object.assign(this.overrides, values);
    this.clearCache();
  }
  /** Discards all calculated values. */
  private clearCache(): void {
    this.star = undefined;
    this.$_attrCalcKey = '';
  }

  // Type of item

  private isGroup(group: number): boolean {
    return this.cvo?.$_group === group;
  }
  f_isEqm(): boolean {
    return this.cvo?.f_isEqm() ?? false;
  }
  f_isBaowu(): boolean {
    return this.cvo?.f_isBaowu() ?? false;
  }
  f_isShenwen(): boolean {
    return this.cvo?.f_isShenwen() ?? false;
  }
  f_isEqmGroup(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_EQUIP);
  }
  f_isHeroGroup(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_HERO);
  }
  f_isHeroClipGroup(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_HERO_CLIP);
  }
  f_isEqmClipGroup(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_EQM_CLIP);
  }
  f_isJinglingGroup(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_JINGLING);
  }
  f_isSpiritEquip(): boolean {
    return this.isGroup(ItemsConst.$_GROUP_JINGLING_EQUIP);
  }

  /** Returns true for a position of the line-up (1 to 5). */
  static f_isBattle(position: number): boolean {
    return position >= 1 && position <= BATTLE_POSITIONS;
  }
  /** True for a hero in the line-up. */
  get isInBattle(): boolean {
    return this.f_isHeroGroup() && ItemsModelInfo.f_isBattle(this.pos);
  }
  /** Returns the position of the hero who wears the item, 0 for none. */
  static f_getHeroPos(pos: number): number {
    return pos > SPIRIT_EQUIPMENT_POS ? pos % 10 : pos;
  }
  /** Returns the slot in which the item is worn. */
  static f_getWearIndex(pos: number, cvo: ItemsCVO | undefined): number {
    return pos > SPIRIT_EQUIPMENT_POS ? Math.floor((pos - SPIRIT_EQUIPMENT_POS) / 10) : (cvo?.$_type ?? 0);
  }
  get f_heroPos(): number {
    return ItemsModelInfo.f_getHeroPos(this.pos);
  }
  get f_wearIndex(): number {
    return ItemsModelInfo.f_getWearIndex(this.pos, this.cvo);
  }

  get f_heroCVO(): CardConfigCVO | undefined {
    return this.cvo?.f_heroCVO;
  }
  f_getStar(): number {
    this.star ??= this.countStars();
    return this.star;
  }
  private countStars(): number {
    const card = this.f_heroCVO;
    return card ? Math.min(card.$_levType + this.f_tupo, card.$_tupoMax) : (this.cvo?.f_baseStar ?? 0);
  }
  f_resetStar(): void {
    this.star = undefined;
  }

  get f_quality(): number {
    return this.cvo?.f_quality ?? 0;
  }
  get f_color(): number {
    return this.f_heroCVO?.f_getColor(this.f_getStar()) ?? this.cvo?.f_color ?? 0;
  }
  /** Returns the name. A main role has the name of its player. */
  f_getName(roleName = this.$_playerName): string {
    if (!this.f_heroCVO?.f_isMainRole) return this.cvo?.f_name ?? '';
    return roleName || (this.$_isSelfOwn && models.$_role?.f_showNickName) || this.f_heroCVO.$_name;
  }
  get f_colorName(): string {
    return this.f_getColorName();
  }
  f_getColorName(roleName?: string): string {
    return this.f_getColorName2(this.f_getName(roleName));
  }
  /** Returns `name` in the colour of the item. Without `name`, uses the name of the item. */
  f_getColorName2(name?: string | null): string {
    return HtmlUtil_T.f_addColorTag(HtmlUtil_T.f_escape(name || this.f_getName()), this.f_color);
  }

  // Attributes

  /** Attributes that the server sends for a hero, without the bonuses that all heroes of the player have. */
  get f_heroBaseAttr(): AttrVO | null {
    return this.heroBase;
  }
  f_updateHeroBaseAttr(attributes: AttrVO): void {
    if (this.heroBase !== attributes) this.heroBase?.f_pool();
    this.heroBase = attributes;
    this.clearCache();
  }
  f_updateHeroBaseAttrOne(id: number, value: number): void {
    this.heroBase?.put(id, value);
    this.clearCache();
  }
  /** Returns a copy, including the base attributes. Changes of the copy do not affect this hero. */
  f_cloneHeroBase(): ItemsModelInfo {
    const { id, pos, f_base_id, $_quantity, f_infoDict, $_time } = this;
    const copy = ItemsModelInfo.from({ id, pos, f_base_id, $_quantity, f_infoDict, $_time });
    copy.overrides = { ...this.overrides };
    copy.heroBase = this.heroBase?.f_clone() ?? null;
    return Object.assign(copy, { $_storagetype: this.$_storagetype, $_playerName: this.$_playerName });
  }
  /** Final attributes, if the server has calculated them: for other players' heroes and for previews. */
  get f_heroAttr(): AttrVO | null {
    return this.heroAttr;
  }
  set f_heroAttr(v: AttrVO | null) {
    this.heroAttr = v;
    this.clearCache();
  }
  f_setHeroAttr(attributes: AttrVO | null): void {
    this.f_heroAttr = attributes;
  }

  /** Returns the current attributes. Do not keep the returned object, because the item reuses it. */
  f_getAttrVO(): AttrVO | null {
    if (this.f_isEqmGroup()) {
      // The skills in a treasure's sockets depend on the hero who wears it.
      const heroes = models.f_getHero(this.$_isSelfOwn);
      const wearer = this.f_isBaowu() ? heroes.f_getItemByPos(this.f_heroPos)?.f_base_id : 0;
      return this.cached(`${wearer}`, () => this.f_getEqmAttr(this.f_level, this.f_refine));
    }
    if (!this.f_isHeroGroup()) return this.cvo?.$_attr ?? null;
    if (this.f_heroAttr) return this.f_heroAttr;
    const { heroBase } = this;
    if (!this.isInBattle || !heroBase) {
      return this.cached('hero', () => this.f_getHeroAttr(this.f_level, this.f_phase, this.f_tupo));
    }
    const { $_attrVO, $_attrVer } = models.f_getLogin();
    return this.cached(`battle${$_attrVer}`, () => {
      const attributes = heroBase.f_clone();
      if ($_attrVO) attributes.f_addAttrVO($_attrVO);
      for (const id of AttrType.$_ATTR_PER_BASE_LIST) {
        const value = attributes.f_calcAttrValue(id);
        if (value) attributes.put(id, value);
      }
      return attributes;
    });
  }
  /** Returns the last result if `key` has not changed since then, otherwise calculates a new one. */
  private cached(key: string, calculate: () => AttrVO): AttrVO {
    if (this.$_attr && this.$_attrCalcKey === key) return this.$_attr;
    this.$_attr?.f_pool();
    this.$_attr = calculate();
    this.$_attrCalcKey = key;
    return this.$_attr;
  }
  /** Returns the current value of one attribute. */
  f_getAttr(id: number): number {
    return this.f_getAttrVO()?.f_getAttrValue(id) ?? 0;
  }
  f_getEqmAttr(level: number, refine: number): AttrVO {
    return equipmentAttributes(this, level, refine);
  }
  f_getHeroAttr(level: number, phase: number, stars: number): AttrVO {
    return heroAttributes(this.f_heroCVO, level, phase, stars);
  }

  /** Power. */
  get f_fight(): number {
    if (this.f_isShenwen()) {
      const runes = models.f_getShenwen();
      const kind = runes.owned.find((rune) => rune.$_itemId === this.f_base_id)?.pos;
      if (kind) return runes.f_shenwenPower(kind);
    }
    if (this.f_isSpiritEquip()) return models.f_getSpiritEquip().f_getItemAttr(this).f_fight;
    return this.f_getAttrVO()?.f_fight ?? 0;
  }
  /** Returns the score by which lists of equipment are sorted. See `equipmentScore`. */
  f_getBaseFcScore(log = false): number {
    return equipmentScore(this, log);
  }
  get f_baseFcScore(): number {
    return this.f_getBaseFcScore();
  }
  /** True if lists show the score instead of the power. */
  get f_isShowFcScore(): boolean {
    return this.f_isEqm() || this.f_isBaowu();
  }
  get f_fcScore(): number {
    return this.f_getBaseFcScore();
  }

  // Skills

  /** Skills that all pieces with this item id have. */
  get f_skillListNew(): EqmSkillCVO[] {
    if (!this.f_isEqmGroup()) return [];
    return GameManager.cvo.f_getEqm().f_getBaseCVO(this.f_base_id)?.f_skillList ?? [];
  }
  /** Skills that were rolled for a treasure. */
  get f_skillArr(): ExattrItemsinfo[] {
    return this.f_getExattrArr(ItemsConst.$_EXATTR_SKILL) ?? [];
  }
  /** Returns the sockets of a treasure by number: the skill id, 0 for an empty socket, -1 for a locked one. */
  f_getBaowuSkillMap(): Map<number, number> {
    return sockets(this);
  }
  /** Returns the passive skills in the sockets of a treasure that work for the hero who wears it. */
  f_getBaowuPsSkill(): number[] {
    return treasureSkills(this);
  }
  /** Returns the attributes that the skills in the sockets give to the hero who wears the treasure. */
  f_baowuSkillAttr(): AttrVO {
    return treasureAttributes(this);
  }
  /** Returns the passive skills that are active in battle. */
  f_getPsSkillList(): number[] {
    return passiveSkills(this);
  }
  get f_santaInfo(): HeroSantaInfoData | undefined {
    return models.f_getHeroSanta().f_getInfo(this.id);
  }
  /** True if the player has already opened the screen for upgrades beyond ten stars for this hero. */
  get f_isClickSanta(): boolean {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_HERO_SANTA_OPEN).split(',').includes(`${this.id}`);
  }

  // Possible actions

  /** Returns true if the hero is lent to other players. */
  f_isHelp(): boolean {
    return models.f_getRewardTask().f_isHelp(this);
  }
  /**
   * Returns whether the hero can be spent as material. If `show` is true, the player is told why not. If `excludeHelp`
   * is false, heroes who are lent to other players can be spent, too.
   */
  f_isCanLoss(excludeHelp = true, show = false): boolean {
    const isBusy = this.pos > 0 || !!this.f_heroCVO?.f_isMainRole;
    if (!isBusy && !(excludeHelp && this.f_isHelp())) return true;
    if (show) FloatMsg.f_show(word(isBusy ? 'heroInLineup' : 'heroAway'));
    return false;
  }
  get f_isCanBattle(): boolean {
    return this.f_isHeroGroup() && !this.f_heroCVO?.f_isMaterial && !this.f_isHelp();
  }
  /** True if the item can be decomposed. */
  get f_isCanSmelt(): boolean {
    return this.f_isCanLoss() && !!this.cvo?.$_smelt.length;
  }
  /**
   * True if the list of heroes for rebirth contains the hero. Heroes in the line-up are not in the list. The player
   * starts their rebirth with a button of `HeroEqmView`.
   */
  get f_isCanCs(): boolean {
    return this.f_isHeroGroup() && !this.isInBattle && !this.f_heroCVO?.f_isMainRole && this.f_isUpGrown;
  }
  f_isIncludeInList(list: readonly ItemsModelInfo[] | null | undefined): boolean {
    return !!list?.some((other) => other.id === this.id);
  }

  /** True if the player has upgraded the hero or piece. */
  get f_isUpGrown(): boolean {
    const { $_MIN_HERO_LEVEL, $_MIN_HERO_PHASE, $_MIN_HERO_TUPO, $_MIN_EQM_LEVEL, $_MIN_EQM_REFINE } = ItemsConst;
    if (this.f_isHeroGroup()) {
      return this.f_level > $_MIN_HERO_LEVEL || this.f_phase > $_MIN_HERO_PHASE || this.f_tupo > $_MIN_HERO_TUPO;
    }
    if (!this.f_isEqm() && !this.f_isBaowu()) return false;
    return this.exp > 0 || this.f_level > $_MIN_EQM_LEVEL || this.f_refine > $_MIN_EQM_REFINE;
  }
  /** Returns whether this piece should take over the levels of the worn piece when it replaces that piece. */
  f_needTransferUp(worn: ItemsModelInfo | null | undefined): boolean {
    if (!worn || !(worn.f_level || worn.f_refine) || this.f_level || this.f_refine) return false;
    if (worn.f_quality > this.f_quality) return false;
    if (worn.f_quality === this.f_quality && worn.f_getStar() >= this.f_getStar()) return false;
    const items = models.f_getItems();
    return worn.f_level <= items.f_getMaxLev(this, true) && worn.f_refine <= items.f_getMaxLev(this, false);
  }

  /** Number of items that the player can combine from his fragments. */
  get f_hechengCount(): number {
    if (!this.cvo?.f_isClip && !this.isGroup(ItemsConst.$_GROUP_JINGLING_CLIP)) return 0;
    const needed = GameManager.cvo.f_getHecheng().f_getMaxNumByClip(this.f_base_id);
    return needed ? Math.floor(models.f_getItems().f_getCountByBase(this.f_base_id) / needed) : 0;
  }
  f_updateCanHechang(): void {
    this.$_isCanHecheng = this.f_hechengCount > 0;
  }
  /** Called when the item has been put on, moved or taken off. */
  f_afterUpdate(_before: number): void {
    this.clearCache();
  }

  // Sort keys. `StorageBase` sorts lists by several of them, in ascending order.

  /** Row of the item that a fragment becomes, or the item's own row. */
  private get composedRow(): ItemsCVO | undefined {
    if (!this.cvo?.f_isClip) return this.cvo;
    return GameManager.cvo.f_getItem().f_getCvo(GameManager.cvo.f_getHecheng().f_clipToItemBase(this.f_base_id));
  }
  get f_sortPos(): number {
    return -this.priority;
  }
  /**
   * Items with a higher priority come first: heroes before equipment before other items. Among heroes and equipment,
   * those in use come first, then the fragments that can be combined.
   */
  private get priority(): number {
    const { composedRow } = this;
    if (this.f_isHeroGroup() || this.f_isHeroClipGroup()) {
      if (this.f_isHeroGroup() && this.pos > 0) return 1000;
      return this.$_isCanHecheng ? 999 : 900 + (composedRow?.f_heroCVO?.f_getRealZizi() ?? 0);
    }
    if (this.f_isEqmGroup() || this.f_isEqmClipGroup()) {
      if (this.f_isEqmGroup() && this.pos > 0) return 800;
      return this.$_isCanHecheng ? 799 : 500 + (composedRow ? 10 * composedRow.f_baseStar + composedRow.$_quality : 0);
    }
    if (this.$_isCanHecheng) return 3;
    return this.cvo?.f_isClip ? 1 : 2;
  }
  get f_sortStar(): number {
    return -this.f_getStar();
  }
  get f_sortQua(): number {
    return -this.f_quality;
  }
  get f_sortType(): number {
    return this.cvo?.$_type ?? 0;
  }
  /** Order that the item table sets. */
  get f_sort(): number {
    return this.cvo?.$_sort ?? 0;
  }
  /** Fragments come after heroes. */
  get f_sortClipType(): number {
    return this.cvo?.f_isClip ? 1 : 0;
  }
  get f_sortFight(): number {
    return -this.f_fight;
  }
  get f_sortBaseFcScore(): number {
    return -this.sortScore;
  }
  /** Call before sorting by `f_sortBaseFcScore`, which is expensive to calculate. */
  f_updateSortBaseScore(): void {
    this.sortScore = this.f_baseFcScore;
  }
}
