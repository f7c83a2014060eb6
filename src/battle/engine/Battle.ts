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
import { PassiveTriggers } from './PassiveTriggers';
import { RandomNumbers } from './RandomNumbers';

/**
 * Milliseconds for which all other units wait when a unit uses an anger or combination skill with a dark background.
 */
const HOLD_DURATION = 750;

/** Statistics of one unit during a battle. */
export interface BattleHurtStatistics {
  /** Id of the unit. */
  $_idIndex: number;
  /** Id of its card. */
  $_cvoId: number;
  /** True for the player's side. In a fight between players, true for the attacker's side. */
  $_isSelf: boolean;
  /** Damage that the unit has dealt. */
  $_attack: number;
  /** Damage that the unit has taken. */
  $_hurt: number;
  /** HP that the unit has regained. */
  $_hpAdd: number;
}

export interface BattleOptions {
  /** Seed of the random numbers. */
  seed?: number;
  /** Shows the battle. By default, nothing is shown. */
  stage?: BattleStage;
  /** Writes the record for replays. By default, nothing is recorded. */
  record?: BattleRecorder;
  /** Object on which the events of the battle are raised. */
  sender?: Hashed;
}

/**
 * State that all units, buffs and passive skills of one battle share. It draws nothing, so any number of battles can
 * run side by side.
 *
 * Battle time passes in steps of 1/30 s. Walks, cool-downs and buffs all count these steps; at double speed the screen
 * runs two steps per frame. So the same seed and the same line-ups always lead to the same battle. For this reason no
 * part of a battle may read another clock or take random numbers from another source than `random`.
 */
export class Battle {
  static readonly STEP = 1000 / 30;

  readonly hashCode = nextHashCode();
  readonly random: RandomNumbers;
  readonly timers = new BattleTimers();
  readonly stage: BattleStage;
  readonly record: BattleRecorder;
  readonly sender: Hashed;
  readonly constants = new BattleConstants();
  readonly slots = new BattleSlots();
  readonly triggers = new PassiveTriggers();
  readonly attackKeys = new AttackKeys();

  // Parts that `newBattle` creates
  ground!: BattleGround;
  f_objectList!: BattleObjectList;
  attacks!: BattleAttacks;
  $_buff!: Buffs;
  $_passSkill!: Passives;
  skills!: SkillEffects;

  /** Battle time in milliseconds. */
  $_battlePassTime = 0;
  /** Elapsed ratio of the time limit, 0 to 1. Always 1 if there is no limit. */
  f_passed = 1;
  /** Playback speed as a factor. It does not influence the battle. */
  f_playSpeed = 1;
  /** True while the units may act. */
  f_canFight = false;
  /** True when the last wave is over. Projectiles that are still flying then do no damage. */
  isDecided = false;
  /** True if the player's side uses its anger skills automatically. */
  f_isAuto = true;
  /** True for the idle battle of the main line, in which anger skills are not used automatically. */
  f_isOnHook = false;
  /** True while a unit uses a great skill (an anger or combination skill) and all others wait. */
  f_isSpeedHode = false;
  /** If true, any gain of anger fills the anger of the player's units. Only `TutorialFlow` sets this field. */
  $_isAngerFull = false;
  /** True if the damage bonus and reduction for fights between players apply. */
  $_isPH = true;
  /** True if summoned units have the passive skills of their cards. */
  summonsHavePassives = false;
  /** Number of times that units have used a skill so far. Identifies the current use in `attackKeys`. */
  $_attackKey = 0;
  /** Position of the camera: the x coordinate of the ground at the left edge of the screen. */
  f_cameraX = 0;
  /** Statistics by unit id. */
  readonly $_hurtStatistics = new Map<number, BattleHurtStatistics>();

  private steps = 0;
  private holdTimer: BattleTimer | null = null;

  constructor({ seed, stage = noStage, record = noRecord, sender }: BattleOptions = {}) {
    this.random = new RandomNumbers(seed);
    this.stage = stage;
    this.record = record;
    this.sender = sender ?? this;
  }

  /** Runs one step of battle time: first timers, buffs, the record and projectiles, then the units. */
  f_step(): void {
    // Compute the time from the number of steps, because adding 1/30 s in each step would accumulate rounding errors.
    this.$_battlePassTime = (++this.steps * 1000) / 30;
    this.timers.advance(this.$_battlePassTime);
    if (this.f_canFight) this.$_buff.f_enterFrame();
    this.record.f_playLines();
    this.f_objectList.f_effectEnterFrame();
    this.f_objectList.f_enterFrame();
  }

  /**
   * Called when a unit begins a great skill. Darkens the ground behind this unit, and pauses the other units for
   * `HOLD_DURATION`. Units that are also using a great skill continue.
   */
  f_showFaceMask(unit: CardGameObject): void {
    if (!unit.f_cvo?.$_skillModel) return;
    this.holdTimer?.stop();
    this.holdTimer = this.timers.add(HOLD_DURATION, () => this.setHold(false));
    this.setHold(true);
    this.stage.f_showFaceMask(unit);
  }
  /** Ends the pause that `f_showFaceMask` has started. */
  f_release(): void {
    this.holdTimer?.stop();
    if (this.f_isSpeedHode) this.setHold(false);
  }
  private setHold(isHeld: boolean): void {
    this.f_isSpeedHode = isHeld;
    this.raise(BattleEvent.$_SPEED_HODE);
  }

  raise(event: string, ...args: unknown[]): void {
    EventFunManager.f_dispatchFun(this.sender, event, ...args);
  }
  addListener(event: string, fun: CallBack, listener: Hashed): void {
    EventFunManager.f_addFun(this.sender, event, fun, listener);
  }
  removeListener(event: string, fun: CallBack, listener: Hashed): void {
    EventFunManager.f_removeFun(this.sender, event, fun, listener);
  }

  /** Returns the damage that the enemies with this card have taken so far. */
  f_damageTo(card: number): number {
    let damage = 0;
    for (const { $_cvoId, $_isSelf, $_hurt } of this.$_hurtStatistics.values()) {
      if ($_cvoId === card && !$_isSelf) damage += $_hurt;
    }
    return damage;
  }

  /** Adds damage dealt, damage taken and regained HP to the statistics of a unit. */
  f_setStatistics(unit: CardGameObject, dealt: number, taken: number, regained: number): void {
    // The idle battle shows no statistics, and damage after the end of a battle has no effect.
    if (this.f_isOnHook || this.isDecided) return;
    let statistics = this.$_hurtStatistics.get(unit.$_id);
    if (!statistics) {
      statistics = {
        $_idIndex: unit.$_id,
        $_cvoId: unit.$_cardId,
        $_isSelf: unit.$_isSelf,
        $_attack: 0,
        $_hurt: 0,
        $_hpAdd: 0,
      };
      this.$_hurtStatistics.set(unit.$_id, statistics);
    }
    statistics.$_attack += dealt;
    statistics.$_hurt += taken;
    statistics.$_hpAdd += regained;
    this.raise(BattleEvent.$_BATTLE_STATISTICS);
  }
}

/** Constants from the tables that a battle reads often. */
class BattleConstants {
  readonly killAnger = GameConst.f_DEAD_ADD_ANGLE;
  readonly bigSkillSpace = GameConst.f_BIG_SKILL_SPACE;
  readonly beatBack = GameConst.f_beatBack;
  /** Damage between players: the attacker's bonus minus the target's reduction is multiplied by this factor. */
  readonly pvpScale = GameManager.cvo.f_getGlobal().f_getCVO(30)?.f_numVal ?? 0;
  /** Damage between players: maximum change through bonus and reduction, as a ratio of the damage. */
  readonly pvpWeight = GameManager.cvo.f_getGlobal().f_getCVO(31)?.f_numVal ?? 0;
}
