import { GameConst } from '../../core/config/GameConst';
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

/** Distance in pixels that a unit flies backwards when it dies, and the height of its flight. */
const DEATH_FLIGHT = { back: 100, high: 200 };

/** HP, anger, attributes and death of a unit. */
export abstract class LivingUnit extends GroundUnit {
  $__hp = 0;
  $__anger = 0;
  /** Maximum HP, including those of initial buffs. */
  $_lastHpMax = 0;
  /** HP that a boss keeps if the server has decided the fight; otherwise 0. */
  $_endHp = 0;
  private $__addHpCallBacks: HpListener[] = [];
  private $__delectHpCallBacks: HpListener[] = [];
  $_beatFly: BeatFly | null = null;
  private attributes: AttrVO | null = null;
  private attributesVersion = -1;

  // Attributes

  /** Includes the effects of buffs. */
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
  /** Scripted battles only: if true, the unit does not count as living. */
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
    // A spirit uses this field for its cool-down instead.
    if (value === this.$__anger || this.f_isJingLing) return;
    const isFilled = this.$_isSelf && value > this.$__anger && this.battle.$_isAngerFull;
    this.$__anger = isFilled ? this.f_angerMax : MathUtil_T.f_clamb(0, this.f_angerMax, value);
    this.battle.raise(BattleEvent.$_UPDATE_ANGER, this);
  }

  // HP

  get f_hp(): number {
    return this.$__hp;
  }
  set f_hp(value: number) {
    // Healing that arrives late must not revive a dead unit.
    if (!this.$__cvo || this.f_isJingLing || this.$_beatFly) return;
    const before = this.$__hp;
    if (this.battle.isDecided && value < before) return;
    const hp = MathUtil_T.f_clamb(Math.min(this.minimumHp, before), this.$_lastHpMax, value);
    if (hp === before) return;
    this.$__hp = hp;
    for (const listener of hp > before ? this.$__addHpCallBacks : this.$__delectHpCallBacks) listener.run(this);
    this.battle.raise(BattleEvent.$_UPDATE_BLOOD, this);
    this.f_eventBlood();
    this.$__elementShow?.f_showStrip(
      this.$__hp,
      this.$_lastHpMax,
      GameConst.f_bloodWaitTime,
      GameConst.f_bloodFadeTime,
    );
  }
  /**
   * Returns the lowest HP that a boss can have now. He loses the HP that the server has decided in proportion to the
   * time; otherwise his HP would reach their final value long before the end of the fight.
   */
  private get minimumHp(): number {
    const { $_endHp } = this;
    if (!$_endHp) return 0;
    const all = Math.max(0, (this.$_battleCardItem?.$_curHp ?? 0) - $_endHp);
    return Math.ceil($_endHp + all * (1 - this.battle.f_passed));
  }
  /** Calls `fun` with the unit each time its HP have risen (if `isRise`) or fallen. */
  f_onHpChange(isRise: boolean, fun: (unit: LivingUnit) => void, thisObject?: unknown): void {
    (isRise ? this.$__addHpCallBacks : this.$__delectHpCallBacks).push({ run: (unit) => fun.call(thisObject, unit) });
  }

  /** Kills the unit if it has no HP left. */
  f_eventBlood(): void {
    const { battle } = this;
    // A listener may have killed the unit already.
    if (this.$__hp > 0 || this.$_beatFly) return;
    this.f_dropWalk();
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
  protected f_fall(): void {
    // After the flight the field stays set, because it marks a dead unit.
    if (this.$_beatFly && !this.$_beatFly.$_finish) this.$_beatFly.f_enterFrame();
  }
  /** Revives a dead unit where it died. */
  f_relive(hp: number): void {
    if (this.f_aliveFlag || !this.$_beatFly) return;
    this.f_move(this.$_beatFly.start.x, this.$_beatFly.start.y);
    this.$_beatFly = null;
    this.f_hp = hp;
    this.f_setAction(FigureAction.$_WAKE_UP, true);
    this.battle.raise(BattleEvent.$_UPDATE_ALIVE, this);
    this.battle.raise(BattleEvent.$_BATTLE_UPDATE_COMBINATION);
  }

  /** Adds the initial buffs. Their additional HP are available immediately. */
  f_addInitBuff(): void {
    for (const id of this.$_battleCardItem?.$_buffs ?? []) {
      this.battle.$_buff.f_addBuff(id, this.$_id, this.$_id, 1);
      const buff = GameManager.cvo.f_getBuff().f_getCVO(id);
      if (!buff) return;
      const table = GameManager.cvo.f_getAttr();
      for (const { $_attrKey, $_attrValue } of AttrUtil.f_getAttrItems(buff.$_scriptValue) ?? []) {
        const attribute = table.f_getNumberKey($_attrKey);
        if (attribute === AttrType.$_hp_Add) this.increaseHp($_attrValue / 10_000);
        if (attribute === AttrType.$_hp_Max && this.$_lastHpMax > 0) this.increaseHp($_attrValue / this.$_lastHpMax);
      }
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `[${this.$_id}-${this.$__cvo?.$_name}] 添加出生buff: ${id}`);
    }
  }
  /**
   * Increases HP and maximum HP by the same ratio. Otherwise a damaged unit would be healed, or the additional HP would
   * be missing.
   */
  private increaseHp(part: number): void {
    this.$__hp = Math.floor((1 + part) * this.$__hp);
    this.$_lastHpMax = Math.floor((1 + part) * this.$_lastHpMax);
  }

  // Name and strips

  f_showName(name: string | null | undefined): void {
    this.$__elementShow?.f_showName(name || null);
  }
  f_hideName(): void {
    this.$__elementShow?.f_showName(null);
  }
  /** Creates the HP bar, a larger one for bosses. It appears when the HP change. */
  f_showStrip(): void {
    if (!this.$__cvo || this.f_isJingLing) return;
    this.$__elementShow?.f_showStrip(this.$__hp, this.$_lastHpMax, 0, 0);
  }
  f_hideStrip(_flag?: boolean): void {
    this.$__elementShow?.f_hideStrip();
  }
  /** Shows the progress of a sleeping unit's revival. */
  f_showReliveStrip(_flag?: boolean): void {
    this.$__elementShow?.f_showReliveStrip(true);
  }
  f_updReliveStrip(passed: number, whole: number): void {
    this.$__elementShow?.f_updReliveStrip(passed, whole);
  }
  f_hideReliveStrip(): void {
    this.$__elementShow?.f_showReliveStrip(false);
  }
  /** Enlarges the unit for a moment when it begins a great skill. Bosses and spirits keep their size. */
  f_doScale(): void {
    const type = this.$__cvo?.$_type;
    if (type !== CardType.$_BOSS && type !== CardType.$_JINGLING) this.$__elementShow?.f_doScale();
  }

  protected f_letGo(): void {
    this.$__addHpCallBacks = [];
    this.$__delectHpCallBacks = [];
    this.$_beatFly = null;
    this.attributes?.f_pool();
    this.attributes = null;
  }
}
