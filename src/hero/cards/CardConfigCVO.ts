import type { SkillCVO } from '../../battle/skills/tables';
import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, type Column, column } from '../../core/config/columns';
import { QualityConst } from '../../core/config/QualityConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, mapped, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemsConst } from '../../items/stores/ItemsConst';
import type { ItemsCVO } from '../../items/stores/tables';
import { AttrType } from '../attributes/AttrType';
import { AttrVO } from '../attributes/AttrVO';
import type { CardModelCVO } from './CardModelCVO';
import { CardType } from './CardType';
import { Hero_location_type } from './Hero_location_type';
import { HeroConst } from './HeroConst';

/** Column of comma-separated integers, such as `51,0,52`. */
export const commaInts: Column<number[]> = {
  ...column(
    (t) => CVOUtil.f_toIntArr(t, ','),
    (t) => (/^(\d+(,\d+)*)?$/.test(t) ? undefined : `"${t}" must be a list of integers such as "51,0,52"`),
  ),
  write: (b, v) => text.write(b, String(v ?? '')),
};
const isOne = mapped(
  i8,
  (v) => v === 1,
  (v) => (v ? 1 : 0),
);

/** Attribute ids by field name, in the column order that most tables share. */
const stats = {
  $_hpMax: AttrType.$_hp_Max,
  $_attack: AttrType.$_attack,
  $_phyDef: AttrType.$_phy_Def,
  $_magDef: AttrType.$_mag_Def,
  $_angerMax: AttrType.$_anger_Max,
  $_ackAdd: AttrType.$_ack_Add,
  $_hpAdd: AttrType.$_hp_Add,
  $_phyDefAdd: AttrType.$_phy_Def_Add,
  $_magDefAdd: AttrType.$_mag_Def_Add,
  $_critRate: AttrType.$_crit_Rate,
  $_antiCritRate: AttrType.$_anti_Crit_Rate,
  $_critAdd: AttrType.$_crit_Add,
  $_critDec: AttrType.$_crit_Dec,
  $_hitRate: AttrType.$_hit_Rate,
  $_dodgeRate: AttrType.$_dodge_Rate,
  $_hurtAdd: AttrType.$_hurt_Add,
  $_hurtDec: AttrType.$_hurt_Dec,
  $_treatAdd: AttrType.$_treat_Add,
  $_treatRate: AttrType.$_treat_Rate,
  $_pveAdd: AttrType.$_pve_Add,
  $_pveDec: AttrType.$_pve_Dec,
  $_attackSpeed: AttrType.$_attack_Speed,
  $_ignoreDefense: AttrType.$_ignore_Defense,
  $_ignoreDec: AttrType.$_ignore_Dec,
  $_moveSpeed: AttrType.$_move_Speed,
  $_ackDistance: AttrType.$_ack_Distance,
} as const;
type Stat = keyof typeof stats;
const statNames = Object.keys(stats) as Stat[];
/** Pairs of field name and attribute id, sorted by attribute id, as in `AttrVO`. */
const statsById = Object.entries(stats).sort(([, a], [, b]) => a - b) as [Stat, number][];
/** Creates an `AttrVO` with all attributes of a card, including those that are 0. */
export function attributesOf(card: Readonly<Record<Stat, number>>): AttrVO {
  const attributes = new AttrVO();
  for (const [name, id] of statsById) attributes.f_add(id, card[name]);
  return attributes;
}

/** Columns that the tables of heroes, spirits and monsters share. */
export const commonStats = {
  $_hpMax: i32,
  $_attack: i32,
  $_phyDef: i32,
  $_magDef: i32,
  $_angerMax: i32,
  $_ackAdd: i32,
  $_hpAdd: i32,
  $_phyDefAdd: i32,
  $_magDefAdd: i32,
  $_critRate: i32,
  $_antiCritRate: i32,
  $_critAdd: i32,
  $_critDec: i32,
  $_hitRate: i32,
  $_dodgeRate: i32,
  $_hurtAdd: i32,
  $_hurtDec: i32,
  $_treatAdd: i32,
  $_treatRate: i32,
  $_pveAdd: i32,
  $_pveDec: i32,
};
export const movement = { $_moveSpeed: i16, $_ackDistance: i16 };

/**
 * A card: anything that can fight, or a material that is spent on the growth of heroes. Each monster has a short row,
 * `MonsterRow`. The client creates the monster's card from that row and a complete base card.
 */
export class CardConfigCVO extends row({
  id: i32,
  $_name: text,
  /** Shown on the large card of a newly recruited hero. */
  $_shortDesc: text,
  /** Quality letter, C to SSS. */
  $_quality: text,
  /** Card id of the hero that is spent on a star-up, 0 if none. */
  $_starLossHero: i32,
  // Attributes gained by level, star and phase. They are multiplied by the `$_ratio` of the level, star or phase.
  $_growAttr: attrs,
  $_tupoAttr: attrs,
  $_phaseAttr: attrs,
  $_tupoType: i16,
  /** Initial star. The tables of levels and phases have separate rows for each initial star. */
  $_levType: i16,
  $_modelID: i32,
  $_mutePos: i32,
  $_scale: i16,
  /** One of `CardType`. */
  $_type: i8,
  $_camp: i8,
  // Ids of the card's skills, 0 if it has none
  $_normalSkill: i32,
  $_angerSkill: i32,
  $_combinationSkill: i32,
  $_combinationHero: i32,
  /** One skill id per phase, 0 if the phase brings none. */
  $_passiveSkill: commaInts,
  ...commonStats,
  /** Milliseconds between two attacks. */
  $_attackSpeed: i32,
  $_ignoreDefense: i32,
  $_ignoreDec: i32,
  ...movement,
  $_drop: text,
  sex: i8,
  /** One of `Hero_location_type`. */
  $_location: i8,
  /** Item ids of the sweets that players can give to the hero: `pve/adventure/sweets`. */
  $_giftIdList: commaInts,
  $_isOpen: isOne,
  /** 1 if the player can add a star to this hero on the compose tab of the hero house (`hero/house`), otherwise 0. */
  $_canTupo: i8,
  /** Maximum star. */
  $_tupoMax: i8,
  /** Maximum level. */
  $_levMax: i16,
  /** Which heroes activate the combination skill: qualities, locations and camps, such as `S|SS+4+1|2`. */
  $_combinationRule: text,
  /** Description of a campaign boss, also shown in the tip of a hero's item. The large card shows `$_shortDesc`. */
  $_heroDes: text,
  /** Whether the background darkens while the card uses its anger skill. */
  $_skillModel: bool,
  /** Name of the voice file. */
  $_music: text,
}) {
  /** For monsters, the id of the base card; for spirits, their id in the spirit table; otherwise the card's own id. */
  declare $_heroBase: number;
  declare $_isHero: boolean;
  declare $_isMonster: boolean;
  /** Set for monsters only. */
  declare lev: number;
  // Parsed from `$_combinationRule`, undefined if there is no combination skill
  declare $_combinationQuality?: readonly string[];
  declare $_combinationLocation?: readonly number[];
  declare $_combinationCamp?: readonly number[];
  /** For spirits: milliseconds between two normal attacks. */
  declare $_normalSkillCd?: number;
  /** For spirits: chance of the anger skill, per 10,000. */
  declare $_angerSkillPer?: number;

  // The values of the getters below. They are computed on first access
  declare private attributes?: AttrVO;
  declare private quality?: number;
  declare private qualityRank?: number;
  declare private starLoss?: number;

  constructor(values?: Partial<CardConfigCVO>) {
    super();
    Object.assign(this, { $_heroBase: 0, $_isHero: false, $_isMonster: false, lev: 0, $_isOpen: true }, values);
  }

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_heroBase = this.id;
    this.$_isHero = true;
    this.readRule();
  }
  private readRule(): void {
    if (!this.$_combinationRule) return;
    const parts = this.$_combinationRule.split('+');
    if (parts.length !== 3) {
      log(LogType_T.$_ERROR, `卡牌id${this.id}的组合技配置错误，已忽略`);
      return;
    }
    const [qualities, locations, camps] = parts;
    this.$_combinationQuality = qualities.split('|');
    this.$_combinationLocation = CVOUtil.f_toIntArr(locations);
    this.$_combinationCamp = CVOUtil.f_toIntArr(camps);
  }
  /** Returns a new card with the fields that a monster inherits from its base card. */
  f_clone(): CardConfigCVO {
    const copy = new CardConfigCVO();
    const [from, to] = [this, copy] as unknown as Record<string, unknown>[];
    for (const name of inheritedFields) to[name] = from[name];
    copy.$_isHero = true;
    return copy;
  }

  // Type

  get f_baseStar(): number {
    return this.$_levType;
  }
  get f_isMaterial(): boolean {
    return this.$_type === CardType.$_MATIRIAL;
  }
  get f_isMainRole(): boolean {
    if (this.id === this.$_heroBase) return this.$_location === Hero_location_type.$_CENTER2;
    if (this.$_type === CardType.$_JINGLING) return false;
    return cards().f_getCVO(this.$_heroBase, false)?.$_location === Hero_location_type.$_CENTER2;
  }
  /** Returns whether the other hero activates this card's combination skill. */
  accepts(other: CardConfigCVO): boolean {
    return (
      !!this.$_combinationQuality?.includes(other.$_quality) &&
      !!this.$_combinationLocation?.includes(other.$_location) &&
      !!this.$_combinationCamp?.includes(other.$_camp)
    );
  }

  // Hero item

  get f_itemBase(): number {
    return heroItem(this.$_heroBase);
  }
  get f_itemCvo(): ItemsCVO | undefined {
    return GameManager.cvo.f_getItem().f_getCvo(this.f_itemBase);
  }
  get f_imgId(): number | undefined {
    return this.f_itemCvo?.f_imgId;
  }
  /** Id of the hero item that is spent on a star-up, 0 if none. */
  get f_starLossItem(): number {
    this.starLoss ??= this.$_starLossHero ? heroItem(this.$_starLossHero) : 0;
    return this.starLoss;
  }
  get f_heroDes(): string {
    return this.$_heroDes || this.f_itemCvo?.$_desc || '';
  }

  // Quality and names

  /** Returns the quality grade at a star. Below the card's initial star, returns the grade of the initial star. */
  f_getQuality(star = 0): number {
    const colors = GameManager.cvo.f_getCardTupoColor();
    if (star && star >= this.f_baseStar) return colors.f_getQuality(star);
    this.quality ??= colors.f_getQuality(this.f_baseStar);
    return this.quality;
  }
  get f_color(): number {
    return this.f_getColor();
  }
  f_getColor(star = 0): number {
    return QualityConst.f_getColor(this.f_getQuality(star));
  }
  get f_colorStr(): string {
    return this.f_getColorStr();
  }
  f_getColorStr(star = 0): string {
    return QualityConst.f_getHtmlColor(this.f_getQuality(star));
  }
  /** Returns the numeric rank of the quality letter. */
  f_getRealZizi(): number {
    this.qualityRank ??= GameManager.cvo.f_getCardQuality().f_getRealZizi(this.$_quality);
    return this.qualityRank;
  }
  /** Main roles have the name of their player. */
  f_getName(roleName?: string | null): string {
    return (roleName && this.f_isMainRole && roleName) || this.$_name;
  }
  get f_colorName(): string {
    return HtmlUtil_T.f_addColorTag(this.$_name, this.f_color);
  }
  f_getColorName(roleName?: string | null, star = 0): string {
    return HtmlUtil_T.f_addColorTag(HtmlUtil_T.f_escape(this.f_getName(roleName)), this.f_getColor(star));
  }
  get f_campSource(): string {
    return HeroConst.f_campSource(this.$_camp);
  }
  get f_campSource2(): string {
    return HeroConst.f_campSource2(this.$_camp);
  }
  get f_locationName(): string {
    return HeroConst.f_locationName(this.$_location);
  }

  // Skills

  /** Describes which heroes activate the combination skill. */
  f_combinationDesc(separator = ' '): string {
    const { $_combinationQuality: letters = [], $_combinationLocation: [location] = [] } = this;
    return `${letters.join('/')}${separator}${HeroConst.f_locationName(location)}`;
  }
  /** Returns the number of passive skills that are unlocked at a phase. */
  f_passiveSkillActiveCnt(phase: number): number {
    return this.$_passiveSkill.slice(0, Math.max(phase, 0)).filter(Boolean).length;
  }
  f_getNormalSkill(): SkillCVO | undefined {
    return skill(this.$_normalSkill);
  }
  f_getAngerSkill(): SkillCVO | undefined {
    return skill(this.$_angerSkill);
  }
  f_getCombineSkill(): SkillCVO | undefined {
    return skill(this.$_combinationSkill);
  }

  // Attributes

  /** The card's own attributes. The object is shared, so callers must neither change nor pool it. */
  f_getAttrVO(): AttrVO {
    this.attributes ??= attributesOf(this);
    return this.attributes;
  }
  /** Returns the value of an attribute, given by its id or its key. Returns 0 if the attribute is not found. */
  f_getAttr(idOrKey: number | string): number {
    const key = typeof idOrKey === 'string' ? idOrKey : GameManager.cvo.f_getAttr().f_getStrKey(idOrKey);
    const value = key && (this as unknown as Record<string, unknown>)[key];
    if (typeof value === 'number') return value;
    // The keys of these attributes may differ from the names of their fields.
    switch (idOrKey) {
      case AttrType.$_attack:
        return this.$_attack;
      case AttrType.$_hp_Max:
        return this.$_hpMax;
      case AttrType.$_phy_Def:
        return this.$_phyDef;
      case AttrType.$_mag_Def:
        return this.$_magDef;
      default:
        return 0;
    }
  }

  // Appearance and sound

  f_playMusic(): void {
    if (this.$_music) controls.$_sound.f_playHeroMusic(GameManager.$_path.f_getSoundPath(this.$_music));
    else log(LogType_T.$_INFO, `不存在英雄语音 hero_base:${this.id}, music:${this.$_music}`);
  }
  /**
   * Returns the model of the card in a costume. If `costume` is 0, the player's own hero wears the costume that the
   * player has chosen. If the player has hidden the hero's costume, the hero wears none, whatever `costume` is. Pass
   * `isOwn = false` for heroes of other players.
   */
  f_getCardModel(costume = 0, isOwn = true): CardModelCVO | undefined {
    const worn = costume || (isOwn && models.find('f_getDress')?.f_getDress(this.id)?.id) || 0;
    const costumeRow = worn && tables.has('f_getDress') ? GameManager.cvo.f_getDress().f_getInfo(worn) : undefined;
    const model = costumeRow && !(isOwn && this.hidesCostume) ? costumeRow.$_modelId : this.$_modelID;
    return GameManager.cvo.f_getCardModelCVO().f_getCVO(model);
  }
  private get hidesCostume(): boolean {
    const hidden = GameManager.$_save.f_getValue(SaveDataUtil.$_DRESS_HIDE_EFF);
    return hidden.split('|').includes(`${this.f_itemBase},1`);
  }
}

/** Card id of the player's own spirit in battles. */
export const MY_SPIRIT = -111;

const inheritedFields = [
  'id',
  '$_name',
  '$_quality',
  '$_growAttr',
  '$_tupoAttr',
  '$_phaseAttr',
  '$_tupoType',
  '$_levType',
  '$_modelID',
  '$_mutePos',
  '$_scale',
  '$_type',
  '$_camp',
  '$_normalSkill',
  '$_angerSkill',
  '$_combinationSkill',
  '$_combinationHero',
  '$_passiveSkill',
  '$_drop',
  'sex',
  '$_location',
  'lev',
  '$_combinationRule',
  '$_combinationQuality',
  '$_combinationLocation',
  '$_combinationCamp',
  '$_heroDes',
  '$_skillModel',
  '$_music',
  ...statNames,
];

/** A monster's own fields. The monster's card also has the `inheritedFields` of the base card. */
export class MonsterRow extends row({
  id: i32,
  /** If empty, the monster has the name of its base card. */
  $_name: text,
  $_heroBase: i32,
  $_scale: i16,
  /** One of `CardType`. */
  $_type: i8,
  $_passiveSkill: commaInts,
  lev: i32,
  ...commonStats,
  $_ignoreDefense: i32,
  $_ignoreDec: i32,
  // The order differs from the table of heroes: there, this column comes before `$_ignoreDefense`.
  $_attackSpeed: i32,
  ...movement,
  $_drop: text,
  $_skillModel: bool,
}) {
  /** Creates the monster's card from its base card. */
  toCard(base: CardConfigCVO | undefined): CardConfigCVO {
    const card = base?.f_clone() ?? new CardConfigCVO();
    const name = this.$_name || card.$_name;
    return Object.assign(card, this, { $_name: name, $_isMonster: true });
  }
}

const cards = () => GameManager.cvo.f_getCardConfigDicCVO();
const heroItem = (card: number) => GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, card);
const skill = (id: number) => (id ? GameManager.cvo.f_getSkill().f_getCVO(id) : undefined);
function log(level: LogType_T, line: string): void {
  Manager_T.$_log.f_trace(level, line);
}
