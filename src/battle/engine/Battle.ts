import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { nextHashCode } from '../../engine/events';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';
import type { Buffs } from '../skills/Buffs';
import type { Passives } from '../skills/Passives';
import type { SkillEffects } from '../skills/SkillEffects';
import type { BattleAttacks } from '../units/BattleAttacks';
import type { BattleObjectList } from '../units/BattleObjectList';
import type { CardGameObject } from '../units/CardGameObject';
import { AttackKeys } from './BattleAttackRecord';
import { BattleEvent } from './BattleEvent';
import type { BattleGround } from './BattleGround';
import { type BattleRecorder, noRecord } from './BattleRecorder';
import { BattleSlots } from './BattleSlots';
import { type BattleStage, noStage } from './BattleStage';
import { type BattleTimer, BattleTimers } from './BattleTimers';
import { Chance } from './chance';
import { PassiveTriggers } from './PassiveTriggers';

/** Milliseconds that all wait for a great skill. */
const HOLD = 750;

/** What one unit has done and suffered in a battle. */
export interface BattleHurtStatistics {
  $_idIndex: number;
  $_cvoId: number;
  $_isSelf: boolean;
  $_attack: number;
  $_hurt: number;
  $_hpAdd: number;
}

export interface BattleOptions {
  seed?: number;
  stage?: BattleStage;
  record?: BattleRecorder;
  /** On whom the events are raised. */
  sender?: Hashed;
}

/**
 * One battle, without drawing: what its units, buffs and passive skills share. Any number of them can run side by side.
 *
 * Time passes in steps of a thirtieth of a second, and everything counts it: a walk, a cool-down, a buff. Who watches at
 * double speed takes two steps a frame. So with the same seed and the same two line-ups a battle always goes the same way.
 * Nothing in it may ask another clock or draw from another source than `chance`.
 */
export class Battle {
  static readonly STEP = 1000 / 30;

  readonly hashCode = nextHashCode();
  readonly chance: Chance;
  readonly timers = new BattleTimers();
  readonly stage: BattleStage;
  readonly record: BattleRecorder;
  readonly sender: Hashed;
  readonly terms = new BattleTerms();
  readonly slots = new BattleSlots();
  readonly triggers = new PassiveTriggers();
  readonly attackKeys = new AttackKeys();

  // Its parts, which `newBattle` puts in.
  ground!: BattleGround;
  f_objectList!: BattleObjectList;
  attacks!: BattleAttacks;
  $_buff!: Buffs;
  $_passSkill!: Passives;
  skills!: SkillEffects;

  /** Battle time in milliseconds. */
  $_battlePassTime = 0;
  /** The part of its time that is over, from 0 to 1; without a limit 1. */
  f_passed = 1;
  /** How fast it is shown. */
  f_playSpeed = 1;
  /** The units may act. */
  f_canFight = false;
  /** The last wave is over: what is still on its way hurts nobody any more. */
  isDecided = false;
  /** The own side uses its anger skills by itself. */
  f_isAuto = true;
  /** The endless battle of the main line: no anger skill comes by itself. */
  f_isOnHook = false;
  /** Everybody waits for a great skill. */
  f_isSpeedHode = false;
  /** A scripted battle: the own side's anger fills at once. */
  $_isAngerFull = false;
  /** There the enemies who have fallen stay where they lie. */
  $_isDieLie = false;
  /** Bonus and reduction of damage between players count. */
  $_isPH = true;
  /** Counts the uses of skills. */
  $_attackKey = 0;
  f_cameraX = 0;
  readonly $_hurtStatistics = new Map<number, BattleHurtStatistics>();

  private steps = 0;
  private hold: BattleTimer | null = null;

  constructor({ seed, stage = noStage, record = noRecord, sender }: BattleOptions = {}) {
    this.chance = new Chance(seed);
    this.stage = stage;
    this.record = record;
    this.sender = sender ?? this;
  }

  /** One step of it: what waits, buffs, projectiles, and every unit, the own side first. */
  f_step(): void {
    // Not added up: whole seconds stay whole.
    this.$_battlePassTime = (++this.steps * 1000) / 30;
    this.timers.advance(this.$_battlePassTime);
    if (this.f_canFight) this.$_buff.f_enterFrame();
    this.f_objectList.f_effectEnterFrame();
    this.f_objectList.f_enterFrame();
  }

  /** Everybody but those who use a great skill waits for a moment, as the ground darkens behind this one. */
  f_showFaceMask(unit: CardGameObject): void {
    if (!unit.f_cvo?.$_skillModel) return;
    this.hold?.stop();
    this.hold = this.timers.add(HOLD, () => this.setHold(false));
    this.setHold(true);
    this.stage.f_showFaceMask(unit);
  }
  /** Nobody waits any longer. */
  f_release(): void {
    this.hold?.stop();
    if (this.f_isSpeedHode) this.setHold(false);
  }
  private setHold(isHeld: boolean): void {
    this.f_isSpeedHode = isHeld;
    this.raise(BattleEvent.$_SPEED_HODE);
  }

  raise(event: string, ...args: unknown[]): void {
    EventFunManager.f_dispatchFun(this.sender, event, ...args);
  }
  hear(event: string, fun: CallBack, listener: Hashed): void {
    EventFunManager.f_addFun(this.sender, event, fun, listener);
  }
  ignore(event: string, fun: CallBack, listener: Hashed): void {
    EventFunManager.f_removeFun(this.sender, event, fun, listener);
  }

  /** The HP that the enemies with this card have lost so far. */
  f_damageTo(card: number): number {
    let damage = 0;
    for (const { $_cvoId, $_isSelf, $_hurt } of this.$_hurtStatistics.values()) {
      if ($_cvoId === card && !$_isSelf) damage += $_hurt;
    }
    return damage;
  }

  /** Notes damage that a unit has done and taken, and HP that it got back. */
  f_setStatistics(unit: CardGameObject, dealt: number, taken: number, healed: number): void {
    // Nobody asks what has been done in the endless battle, and what lands after the end does nothing any more.
    if (this.f_isOnHook || this.isDecided) return;
    let all = this.$_hurtStatistics.get(unit.$_id);
    if (!all) {
      all = {
        $_idIndex: unit.$_id,
        $_cvoId: unit.$_cardId,
        $_isSelf: unit.$_isSelf,
        $_attack: 0,
        $_hurt: 0,
        $_hpAdd: 0,
      };
      this.$_hurtStatistics.set(unit.$_id, all);
    }
    all.$_attack += dealt;
    all.$_hurt += taken;
    all.$_hpAdd += healed;
    this.raise(BattleEvent.$_BATTLE_STATISTICS);
  }
}

/** The tunables that a battle reads again and again. */
class BattleTerms {
  readonly killAnger = GameConst.f_DEAD_ADD_ANGLE;
  readonly bigSkillSpace = GameConst.f_BIG_SKILL_SPACE;
  readonly beatBack = GameConst.f_beatBack;
  /** How steeply damage between players follows their bonus and reduction, and how much these change it at most. */
  readonly pvpScale = GameManager.cvo.f_getGlobal().f_getCVO(30)?.f_numVal ?? 0;
  readonly pvpWeight = GameManager.cvo.f_getGlobal().f_getCVO(31)?.f_numVal ?? 0;
}
