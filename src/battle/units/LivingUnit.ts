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

/** How far behind itself and how high a unit flies as it dies. */
const FALL = { back: 100, high: 200 };

/** HP, anger and attributes of someone on the ground, and how it dies. */
export abstract class LivingUnit extends GroundUnit {
  $__hp = 0;
  $__anger = 0;
  /** The most HP that it can have; buffs from birth raise it. */
  $_lastHpMax = 0;
  /** A boss whose fight the server has decided keeps this much. */
  $_endHp = 0;
  private $__addHpCallBacks: HpListener[] = [];
  private $__delectHpCallBacks: HpListener[] = [];
  $_beatFly: BeatFly | null = null;
  private attributes: AttrVO | null = null;
  private attrTurn = -1;

  // Attributes

  /** As buffs have changed it. */
  f_getAttrValue(key: number | string, _withBuffs = true): number {
    return this.f_getTotalAttr().f_getAttrValue(key);
  }
  /** All of them, until a buff changes them. */
  f_getTotalAttr(): AttrVO {
    const { $_buff } = this.battle;
    if (!this.attributes || this.attrTurn !== $_buff.attrTurn) {
      this.attributes?.f_pool();
      this.attributes = this.$_battleCardItem?.f_getTotalAttr($_buff.f_getTargetAttr(this.$_id)) ?? null;
      this.attrTurn = $_buff.attrTurn;
    }
    return this.attributes as AttrVO;
  }

  get f_aliveFlag(): boolean {
    return this.$__hp > 0;
  }
  /** In a scripted battle it does not count as living. */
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
    // A spirit counts the time to its next attack instead.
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
    // Nobody comes back from the dead by a healing that was late.
    if (!this.$__cvo || this.f_isJingLing || this.$_beatFly) return;
    const before = this.$__hp;
    if (this.battle.isDecided && value < before) return;
    const hp = MathUtil_T.f_clamb(Math.min(this.leastHp, before), this.$_lastHpMax, value);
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
  /** What a boss is to lose he loses in step with the time: his HP would stand still before the fight is over. */
  private get leastHp(): number {
    const { $_endHp } = this;
    if (!$_endHp) return 0;
    const all = Math.max(0, (this.$_battleCardItem?.$_curHp ?? 0) - $_endHp);
    return Math.ceil($_endHp + all * (1 - this.battle.f_passed));
  }
  /** Calls the function with the unit whenever its HP have risen, or fallen. */
  f_onHpChange(isRise: boolean, fun: (unit: LivingUnit) => void, thisObject?: unknown): void {
    (isRise ? this.$__addHpCallBacks : this.$__delectHpCallBacks).push({ run: (unit) => fun.call(thisObject, unit) });
  }

  /** It dies where its HP have come to an end. */
  f_eventBlood(): void {
    const { battle } = this;
    // What hears of its wounds may have killed it already.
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
    const end = { x: x - FALL.back * this.f_tscaleX, y };
    return BeatFly.f_create(this, { x, y }, { x: x + (end.x - x) / 2, y: y - FALL.high }, end);
  }
  protected f_fall(): void {
    // The flight stays with the dead, over as it is.
    if (this.$_beatFly && !this.$_beatFly.$_finish) this.$_beatFly.f_enterFrame();
  }
  /** A dead unit is back at its place. */
  f_relive(hp: number): void {
    if (this.f_aliveFlag || !this.$_beatFly) return;
    this.f_move(this.$_beatFly.start.x, this.$_beatFly.start.y);
    this.$_beatFly = null;
    this.f_hp = hp;
    this.f_setAction(FigureAction.$_WAKE_UP, true);
    this.battle.raise(BattleEvent.$_UPDATE_ALIVE, this);
    this.battle.raise(BattleEvent.$_BATTLE_UPDATE_COMBINATION);
  }

  /** The buffs that it has from birth; what they add to its HP is there at once. */
  f_addInitBuff(): void {
    for (const id of this.$_battleCardItem?.$_buffs ?? []) {
      this.battle.$_buff.f_addBuff(id, this.$_id, this.$_id, 1);
      const buff = GameManager.cvo.f_getBuff().f_getCVO(id);
      if (!buff) return;
      const table = GameManager.cvo.f_getAttr();
      for (const { $_attrKey, $_attrValue } of AttrUtil.f_getAttrItems(buff.$_scriptValue) ?? []) {
        const attribute = table.f_getNumberKey($_attrKey);
        if (attribute === AttrType.$_hp_Add) this.grow($_attrValue / 10_000);
        if (attribute === AttrType.$_hp_Max && this.$_lastHpMax > 0) this.grow($_attrValue / this.$_lastHpMax);
      }
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `[${this.$_id}-${this.$__cvo?.$_name}] 添加出生buff: ${id}`);
    }
  }
  /** The most HP rise with it, or the first wound would take what has been given; who comes wounded stays as wounded. */
  private grow(part: number): void {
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
  /** The HP strip, a great one for bosses. It shows when something happens to the unit. */
  f_showStrip(): void {
    if (!this.$__cvo || this.f_isJingLing) return;
    this.$__elementShow?.f_showStrip(this.$__hp, this.$_lastHpMax, 0, 0);
  }
  f_hideStrip(_flag?: boolean): void {
    this.$__elementShow?.f_hideStrip();
  }
  /** Asleep, it shows how long it has until it wakes. */
  f_showReliveStrip(_flag?: boolean): void {
    this.$__elementShow?.f_showReliveStrip(true);
  }
  f_updReliveStrip(passed: number, whole: number): void {
    this.$__elementShow?.f_updReliveStrip(passed, whole);
  }
  f_hideReliveStrip(): void {
    this.$__elementShow?.f_showReliveStrip(false);
  }
  /** It grows for a moment, as it begins a great skill; what is great already does not. */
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
