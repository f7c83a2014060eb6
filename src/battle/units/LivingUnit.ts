import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { FigureAction } from '../../framework/anim/FigureAction';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrUtil } from '../../hero/attributes/AttrUtil';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { CardType } from '../../hero/cards/CardType';
import { BattleEvent } from '../engine/BattleEvent';
import { BeatFly } from './BeatFly';
import { GroundUnit } from './GroundUnit';

interface HpListener {
  run(unit: LivingUnit): void;
}

/** A unit that dies is thrown backwards: distance and height of this flight in pixels. */
const DEATH_FLIGHT = { back: 100, high: 200 };

/** HP, anger, attributes and death of a unit. */
export abstract class LivingUnit extends GroundUnit {
  $__hp = 0;
  $__anger = 0;
  /** Maximum HP, including the HP that initial buffs add. */
  $_lastHpMax = 0;
  /** If the server decides a boss fight in advance: HP of the boss at the end of the fight. Otherwise 0. */
  $_endHp = 0;
  private $__addHpCallBacks: HpListener[] = [];
  private $__delectHpCallBacks: HpListener[] = [];
  /** Flight of a unit that has died. Not null as long as the unit is dead. */
  $_beatFly: BeatFly | null = null;
  /** Cached result of `f_getTotalAttr`. */
  private attributes: AttrVO | null = null;
  /** Value of `Buffs.attributesVersion` for which `attributes` was computed. */
  private attributesVersion = -1;

  // Attributes

  /** Returns an attribute including the effects of buffs. */
  f_getAttrValue(key: number | string, _withBuffs = true): number {
    return this.f_getTotalAttr().f_getAttrValue(key);
  }
  /** Returns the attributes including the effects of buffs. The result is cached until a buff changes. */
  f_getTotalAttr(): AttrVO {
    const { $_buff } = this.battle;
    if (!this.attributes || this.attributesVersion !== $_buff.attributesVersion) {
      this.attributes?.f_pool();
      this.attributes = this.$_battleCardItem?.f_getTotalAttr($_buff.f_getTargetAttr(this.$_id)) ?? null;
      this.attributesVersion = $_buff.attributesVersion;
    }
    return this.attributes as AttrVO;
  }

  get f_aliveFlag(): boolean {
    return this.$__hp > 0;
  }
  /** If true, a scripted battle can end while this unit is alive. Always false in this client. */
  f_aliveLimit = false;

  // Anger

  get f_angerMax(): number {
    return this.f_getAttrValue(AttrType.$_anger_Max);
  }
  get f_isAngerMax(): boolean {
    return this.f_angerMax > 0 && this.$__anger >= this.f_angerMax;
  }
  get f_anger(): number {
    return this.$__anger;
  }
  set f_anger(value: number) {
    if (value === this.$__anger) return;
    const isFilled = this.$_isSelf && value > this.$__anger && this.battle.$_isAngerFull;
    this.$__anger = isFilled ? this.f_angerMax : MathUtil_T.f_clamb(0, this.f_angerMax, value);
    this.battle.raise(BattleEvent.$_UPDATE_ANGER, this);
  }

  // HP

  get f_hp(): number {
    return this.$__hp;
  }
  set f_hp(value: number) {
    // Dead units cannot be healed, for example by a projectile that was already flying when the unit died.
    if (!this.$__cvo || this.f_isJingLing || this.$_beatFly) return;
    const before = this.$__hp;
    if (this.battle.isDecided && value < before) return;
    const hp = MathUtil_T.f_clamb(Math.min(this.minimumHp, before), this.$_lastHpMax, value);
    if (hp === before) return;
    this.$__hp = hp;
    for (const listener of hp > before ? this.$__addHpCallBacks : this.$__delectHpCallBacks) listener.run(this);
    this.battle.raise(BattleEvent.$_UPDATE_BLOOD, this);
    this.f_eventBlood();
    this.$__elementShow?.f_updStrip(this.$__hp, this.$_lastHpMax);
  }
  /**
   * Returns the lowest HP that the unit can have at the moment, usually 0. If the server has decided the final HP of a
   * boss, this limit falls evenly to the final HP during the fight.
   */
  private get minimumHp(): number {
    const { $_endHp } = this;
    if (!$_endHp) return 0;
    const lostInTotal = Math.max(0, (this.$_battleCardItem?.$_curHp ?? 0) - $_endHp);
    return Math.ceil($_endHp + lostInTotal * (1 - this.battle.f_passed));
  }
  /** Calls `fun` with the unit each time its HP have risen (if `isRise`) or fallen. */
  f_onHpChange(isRise: boolean, fun: (unit: LivingUnit) => void, thisObject?: unknown): void {
    (isRise ? this.$__addHpCallBacks : this.$__delectHpCallBacks).push({ run: (unit) => fun.call(thisObject, unit) });
  }

  /** Kills the unit if it has no HP left. */
  f_eventBlood(): void {
    const { battle } = this;
    // Listeners for lost HP may already have killed the unit.
    if (this.$__hp > 0 || this.$_beatFly) return;
    this.cancelMovement();
    this.$_beatFly = this.f_doBeatFly();
    battle.raise(BattleEvent.$_UPDATE_ALIVE, this);
    battle.raise(BattleEvent.$_CARD_DEAD, this.$_id);
    battle.$_buff.f_clearOneCardBuff(this.$_id, true);
    this.f_setAction(FigureAction.$_DEAD, true);
    battle.raise(BattleEvent.$_BATTLE_UPDATE_COMBINATION);
  }
  private f_doBeatFly(): BeatFly {
    const { x, y } = this;
    const end = { x: x - DEATH_FLIGHT.back * this.f_tscaleX, y };
    return BeatFly.f_create(this, { x, y }, { x: x + (end.x - x) / 2, y: y - DEATH_FLIGHT.high }, end);
  }
  /** Continues the flight of a unit that has died. */
  protected updateDeathFlight(): void {
    if (this.$_beatFly && !this.$_beatFly.$_finish) this.$_beatFly.f_enterFrame();
  }

  /** Adds the initial buffs, and the HP that they bring. */
  f_addInitBuff(): void {
    for (const id of this.$_battleCardItem?.$_buffs ?? []) {
      this.battle.$_buff.f_addBuff(id, this.$_id, this.$_id, 1);
      const buff = GameManager.cvo.f_getBuff().f_getCVO(id);
      if (!buff) return;
      const table = GameManager.cvo.f_getAttr();
      for (const { $_attrKey, $_attrValue } of AttrUtil.f_getAttrItems(buff.$_scriptValue) ?? []) {
        const attribute = table.f_getNumberKey($_attrKey);
        if (attribute === AttrType.$_hp_Add) this.increaseHp($_attrValue, FULL_RATE);
        if (attribute === AttrType.$_hp_Max && this.$_lastHpMax > 0) this.increaseHp($_attrValue, this.$_lastHpMax);
      }
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `[${this.$_id}-${this.$__cvo?.$_name}] 添加出生buff: ${id}`);
    }
  }
  /** Increases HP and maximum HP by the same ratio, `value` / `whole`, so that a damaged unit stays damaged. */
  private increaseHp(value: number, whole: number): void {
    this.$__hp += Math.floor((value * this.$__hp) / whole);
    this.$_lastHpMax += Math.floor((value * this.$_lastHpMax) / whole);
  }

  // Name and bars

  f_showName(name: string | null | undefined): void {
    this.$__elementShow?.f_showName(name || null);
  }
  f_hideName(): void {
    this.$__elementShow?.f_showName(null);
  }
  /** Creates the HP bar, which is transparent until the HP change, or ends the effect of `f_hideStrip`. */
  f_showStrip(): void {
    if (!this.$__cvo || this.f_isJingLing) return;
    this.$__elementShow?.f_showStrip(this.$__hp, this.f_getAttrValue(AttrType.$_hp_Max));
  }
  f_hideStrip(_flag?: boolean): void {
    this.$__elementShow?.f_hideStrip();
  }
  /** Shows how soon the unit wakes up. Some passive skills put their owner to sleep. */
  f_showReliveStrip(_flag?: boolean): void {
    this.$__elementShow?.f_showReliveStrip(true);
  }
  f_updReliveStrip(passed: number, whole: number): void {
    this.$__elementShow?.f_updReliveStrip(passed, whole);
  }
  f_hideReliveStrip(): void {
    this.$__elementShow?.f_showReliveStrip(false);
  }
  /** Enlarges the unit for a moment when it begins its anger skill. Bosses and spirits keep their size. */
  f_doScale(): void {
    const type = this.$__cvo?.$_type;
    if (type !== CardType.$_BOSS && type !== CardType.$_JINGLING) this.$__elementShow?.f_doScale();
  }

  /** Removes all listeners and releases the attributes. Called when the unit leaves the battlefield. */
  protected releaseState(): void {
    this.$__addHpCallBacks = [];
    this.$__delectHpCallBacks = [];
    this.$_beatFly = null;
    this.attributes?.f_pool();
    this.attributes = null;
  }
}
