import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { JingLingConst } from '../../growth/spirits/JingLingConst';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrUtil } from '../../hero/attributes/AttrUtil';
import { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';

/** Value of `$_type` for spirits. */
const SPIRIT = 1;
/** HP of a spirit. They never change, because spirits cannot be hurt. */
const SPIRIT_HP = 999;

/** Basic attributes and the attributes that increase them, per 10,000. */
const PERCENT_ATTRIBUTES = [
  [AttrType.$_hp_Max, AttrType.$_hp_Add],
  [AttrType.$_attack, AttrType.$_ack_Add],
  [AttrType.$_phy_Def, AttrType.$_phy_Def_Add],
  [AttrType.$_mag_Def, AttrType.$_mag_Def_Add],
] as const;

/**
 * A combatant: a hero, monster, pet or spirit as it enters a battle. In the battle a unit (`CardGameObject`) represents
 * it. HP and anger then change in the unit, not here.
 */
export class BattleCardItem {
  /** Id of the card; for spirits a value of `JingLingConst`. */
  id!: number;
  /** Identifies a combatant of the player's side: usually the hero's id on the server, in some modes his position. */
  $_serverId?: number;
  /** Attributes with all percentage bonuses. */
  $_heroAttr?: AttrVO;
  /** Attributes without the percentage bonuses. */
  $_heroAttrBase?: AttrVO;
  /** Initial buffs: ids of the buffs that the unit has from the beginning of the battle. */
  $_buffs: number[] = [];
  /** The initial buffs that the whole side gets. Units that are summoned later get them as well. */
  $_sceneBuffs: readonly number[] = [];
  /** Ids of the passive skills. */
  $_psSkillList: number[] = [];
  $_curHp = 0;
  $_curAng = 0;
  /** If the server decides a boss fight in advance: HP of the boss at the end of the fight. Otherwise 0. */
  $_endHp = 0;
  /** Maximum HP at the beginning of the battle. */
  $_lastHpMax = 0;
  /** Id of the costume that the hero wears; 0 for none. */
  $_dressBase = 0;
  /** Number of stars, which decides the background of the hero's card on the screen. If 0, `CardHome` computes it. */
  $_star = 0;
  /** Additional HP and attack as a ratio: 0.15 for 15 %. Set it before calling `f_setValue`. */
  $_add = 0;
  /** 1 for a spirit, otherwise 0. */
  $_type = 0;
  /** For spirits: id of the row in the table of spirits. */
  $_base_id = 0;
  $_isSelf = false;
  $_isSummon = false;
  /** If this is a summoned monster: id of the unit that summoned it. */
  $_masterId = 0;
  /** Monsters of the last summon of this hero or monster. */
  $_summonList?: BattleCardItem[];
  /** Id of the unit that represents this combatant in the battle. */
  $_objId?: number;
  $_cvo?: CardConfigCVO;

  /**
   * Sets card, attributes and initial buffs. Without `attributes`, those of the card apply. `hp` are the HP at the
   * beginning, by default the maximum. `anger` is added to the anger that the attributes give.
   */
  f_setValue(
    card: number,
    attributes?: AttrVO | null,
    buffs?: number[] | null,
    hp?: number | null,
    anger?: number | null,
    endHp = 0,
  ): void {
    this.id = card;
    this.$_buffs = buffs ?? [];
    this.$_endHp = endHp;
    if (attributes) {
      if (!attributes.f_getAttrValue(AttrType.$_LEVEL)) attributes.put(AttrType.$_LEVEL, 1);
      this.$_heroAttr = attributes;
    } else {
      this.loadCard();
    }
    this.strengthen();
    this.$_curHp = isNumber(hp) ? hp : this.f_getAttr(AttrType.$_hp_Max);
    this.$_curAng = this.f_getAttr(AttrType.$_anger) + (isNumber(anger) ? anger : 0);
    this.f_resetLastHpMax();
    this.f_refreshAttrBase();
  }

  f_addSceneBuffs(buffs: readonly number[]): void {
    this.$_buffs.push(...buffs);
    this.$_sceneBuffs = [...this.$_sceneBuffs, ...buffs];
  }

  /** Loads the attributes of the card again. Call when `id` has changed. */
  f_updateHeroBaseAttr(): void {
    this.loadCard();
    this.strengthen();
    this.$_curHp = this.f_getAttr(AttrType.$_hp_Max);
    this.f_refreshAttrBase();
  }

  private loadCard(): void {
    const card = this.f_cvo;
    const attributes = card?.f_getAttrVO().f_clone() ?? newAttributes();
    attributes.put(AttrType.$_LEVEL, Math.max(1, card?.lev || 1));
    attributes.put(AttrType.$_TUPO_LEV, 0);
    this.$_heroAttr = attributes;
  }
  private strengthen(): void {
    const attributes = this.$_heroAttr;
    if (!attributes || !(this.$_add > 0)) return;
    // Add the increase. Multiplying by 1.15 could give a result just below an integer because of rounding errors.
    for (const id of [AttrType.$_hp_Max, AttrType.$_attack])
      attributes.f_add(id, attributes.f_getAttrValue(id) * this.$_add);
  }

  /** Turns a combatant that already has its attributes into the spirit of a side. */
  f_setIsJingling(spirit: number, isSelf: boolean, level: number, phase: number, star: number): void {
    this.id = isSelf ? JingLingConst.$_JINGLING_MY_CARD_ID : JingLingConst.$_JINGLING_OTHER_CARD_ID;
    this.$_base_id = spirit;
    this.$_type = SPIRIT;
    this.$_isSelf = isSelf;
    this.$_heroAttr?.put(AttrType.$_LEVEL, level);
    this.$_heroAttr?.put(AttrType.$_TUPO_LEV, star);
    this.$_heroAttr?.put(AttrType.$_PHASE_LEV, phase);
    this.$_heroAttr?.put(AttrType.$_hp_Max, SPIRIT_HP);
    this.$_curHp = SPIRIT_HP;
  }

  // Attributes

  /** Computes `$_heroAttrBase` from `$_heroAttr`. */
  f_refreshAttrBase(): void {
    const attributes = this.$_heroAttr?.f_clone();
    for (const [stat, partner] of PERCENT_ATTRIBUTES) {
      attributes?.put(stat, attributes.f_getAttrValue(stat) / (1 + attributes.f_getAttrValue(partner) / FULL_RATE));
    }
    this.$_heroAttrBase = attributes;
  }
  f_resetLastHpMax(): void {
    this.$_lastHpMax = this.f_getAttr(AttrType.$_hp_Max);
  }
  /**
   * Returns the sum of the combatant's attributes, `buffs` and `extra`. The caller must return the result to its pool.
   */
  f_getTotalAttr(buffs?: AttrVO | null, extra?: AttrVO | null): AttrVO {
    return AttrUtil.f_getTotalAttr(this.$_heroAttrBase ?? newAttributes(), buffs, extra);
  }
  /** Returns the maximum HP, including the bonus of buffs. */
  f_getAttr_hp(buffs?: AttrVO | null): number {
    const { $_hp_Max, $_hp_Add } = AttrType;
    const added = this.f_getAttr($_hp_Add) + Math.max(0, buffs?.f_getAttrValue($_hp_Add) ?? 0);
    return Math.floor((this.$_heroAttrBase?.f_getAttrValue($_hp_Max) ?? 0) * (1 + added / FULL_RATE));
  }
  f_getAttr(id: number): number {
    return this.$_heroAttr?.f_getAttrValue(id) ?? 0;
  }
  get f_lev(): number {
    return this.f_getAttr(AttrType.$_LEVEL);
  }
  get f_phase(): number {
    return this.f_getAttr(AttrType.$_PHASE_LEV);
  }
  get f_tupo(): number {
    return this.f_getAttr(AttrType.$_TUPO_LEV);
  }

  get f_isJingling(): boolean {
    return this.$_type === SPIRIT;
  }
  get f_cvo(): CardConfigCVO | undefined {
    if (!this.f_isJingling) return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.id);
    this.$_cvo ??= models
      .f_getJingLing()
      .f_cardInfoCVO2(this.$_base_id, this.f_lev, this.f_phase, this.f_tupo, this.$_isSelf);
    return this.$_cvo;
  }

  // Battle records contain combatants as texts

  f_getValue(): string {
    return [
      this.$_serverId,
      this.id,
      this.$_curHp,
      this.$_curAng,
      JSON.stringify(this.$_buffs),
      JSON.stringify(this.$_heroAttr?.f_attrs ?? {}),
      JSON.stringify(this.$_psSkillList),
      this.$_dressBase,
      this.$_add,
      this.$_type,
      this.$_base_id,
      this.$_isSelf,
      this.$_lastHpMax,
    ]
      .map(String)
      .join('+');
  }

  f_parse(text: string): void {
    const fields = text.split('+');
    const [serverId, id, hp, anger, buffs, attributes, passives, dress, add, type, base, isSelf, hpMax] = fields;
    // A combatant without a server id has the text "undefined" here.
    this.$_serverId = Number.isNaN(Number(serverId)) ? undefined : Number(serverId);
    this.id = toNumber(id);
    this.$_curHp = toNumber(hp);
    this.$_curAng = toNumber(anger);
    this.$_buffs = toNumbers(buffs);
    this.$_heroAttr = newAttributes();
    for (const [id, value] of Object.entries(parseJson(attributes) ?? {}))
      this.$_heroAttr.put(Number(id), Number(value));
    this.$_psSkillList = toNumbers(passives);
    this.$_dressBase = toNumber(dress);
    this.$_add = toNumber(add);
    this.$_type = toNumber(type);
    this.$_base_id = toNumber(base);
    this.$_isSelf = isSelf === 'true';
    this.$_lastHpMax = toNumber(hpMax);
    this.f_refreshAttrBase();
  }
}

const toNumber = (text: string | undefined) => Number(text) || 0;
const isNumber = (value: unknown): value is number => typeof value === 'number' && !Number.isNaN(value);
/** Records come from other players, so invalid JSON is treated like a missing value. */
function parseJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}
function toNumbers(text: string | undefined): number[] {
  const list = parseJson(text);
  return Array.isArray(list) ? list.filter(isNumber) : [];
}
const newAttributes = () => Manager_T.$_pool.f_create(AttrVO);
