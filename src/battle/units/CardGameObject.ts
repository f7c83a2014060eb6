import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { FigureAction } from '../../framework/anim/FigureAction';
import { AttrType } from '../../hero/attributes/AttrType';
import type { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import { BuffType } from '../skills/buffTable';
import { PassSkillType } from '../skills/passives/PassSkillType';
import { type SkillCVO, SkillSubType } from '../skills/tables';
import { BattleAttackType } from './BattleAttackType';
import type { BattleCardItem } from './BattleCardItem';
import { Move } from './GroundUnit';
import { LivingUnit } from './LivingUnit';

/** Minimum number of milliseconds between two summons. */
const SUMMON_INTERVAL = 3000;
/** A pet or spirit that is more than this many pixels away from its position in the line-up moves there. */
const FOLLOW_DISTANCE = 50;
/** Milliseconds that a pet or spirit needs to reach its position. */
const FOLLOW_TIME = 200;
/** A spirit leaps to its target to attack it. Duration of the leap in milliseconds. */
const LEAP_TIME = 300;
/** Distance in pixels between a spirit and its target after the leap. */
const LEAP_DISTANCE = 120;

/**
 * A unit in a battle: hero, monster, summoned monster, pet or spirit. In each step of battle time it chooses a skill,
 * and uses it or walks until a target is in range. The skill takes effect at the key frames of the unit's attack
 * action.
 */
export class CardGameObject extends LivingUnit {
  /** Skill that is being used. */
  $_currentSkill: SkillCVO | null = null;
  $_target: CardGameObject[] | null = null;
  /** True if a buff has replaced the skill. */
  $_isChangeSkill = false;
  /** True until the key frame of the attack is reached. */
  $_needDoAttack = false;
  /** Battle time in milliseconds at which the unit last used its normal attack; 0 if it has not used it yet. */
  $__lastNormalSkillTime = 0;
  /** Battle time in milliseconds at which its last anger skill or combination skill ended; 0 if there was none. */
  $_lastBigAttackAciotnTime = 0;
  /** If true, the unit uses its anger skill as soon as possible, even if the automatic mode is off. */
  $_isAutoAnger = false;
  /** Partner for the combination skill; null if there is none at the moment. */
  $_curComposCard: CardGameObject | null = null;
  /** Units that this unit has created with its last summon. */
  $_summonList: CardGameObject[] = [];
  /** Battle time of the last summon in milliseconds. */
  $_summonTime = 0;
  /** Number of summons so far. */
  $_summonCount = 0;
  /** If false, a pet or spirit does not follow the other units. The game never sets it to false. */
  $_isBattleBegin = true;
  /** True while the spirit leaps to its target, attacks there and leaps back. */
  $_isJingLingAtk = false;
  /** True if `f_changeModel` has hidden the unit. */
  private isRemoved = false;
  /** Battle time at which the unit lands after it has been knocked back or up. */
  private landsAt = 0;

  f_init(battle: Battle, item: BattleCardItem, id: number, name?: string): void {
    this.f_initFigure(battle, item, id);
    this.$__hp = item.$_curHp;
    this.$_lastHpMax = item.$_lastHpMax;
    this.$_endHp = item.$_endHp;
    this.$__elementShow = battle.stage.f_showUnit(this);
    this.f_anger = item.$_curAng;
    this.f_onSpeedHode();
    this.f_showStrip();
    this.f_showName(name);
    battle.addListener(BattleEvent.$_SPEED_CHANGE, this.f_onSpeedChange, this);
    battle.addListener(BattleEvent.$_SPEED_HODE, this.f_onSpeedHode, this);
    battle.addListener(BattleEvent.$_BATTLE_UPDATE_COMBINATION, this.f_onBattleDead, this);
  }

  /** Replaces the pet or spirit that this unit represents. If `item` is undefined, hides the unit. */
  f_changeModel(item: BattleCardItem | undefined): void {
    this.isRemoved = !item;
    this.$__elementShow?.f_fade(item ? 1 : 0, 0);
    if (!item) return;
    this.f_initFigure(this.battle, item, this.$_id);
    this.$__elementShow?.f_setView(this);
  }

  /** Call when the unit leaves the battlefield. */
  f_pool(): void {
    this.f_clear();
  }
  f_clear(): void {
    const { battle } = this;
    this.f_stopBattle();
    battle.removeListener(BattleEvent.$_SPEED_CHANGE, this.f_onSpeedChange, this);
    battle.removeListener(BattleEvent.$_SPEED_HODE, this.f_onSpeedHode, this);
    battle.removeListener(BattleEvent.$_BATTLE_UPDATE_COMBINATION, this.f_onBattleDead, this);
    battle.$_buff.f_clearOneCardBuff(this.$_id, false);
    this.$__hp = 0;
    this.$__anger = 0;
    this.$__elementShow?.f_pool();
    this.$__elementShow = null;
    this.$__cvo = undefined;
    this.releaseState();
  }
  f_stopBattle(): void {
    this.cancelMovement();
    this.$_currentSkill = null;
    this.$_target = null;
    this.$_curComposCard = null;
    this.$_needDoAttack = false;
    this.$_isJingLingAtk = false;
  }

  // One step

  f_enterFrame(): void {
    this.updateDeathFlight();
    this.updateMotionAndAction();
    if (this.$_isJingLingAtk) return;
    const { battle } = this;
    if (this.f_isJingLing) this.followAsSpirit();
    const front = this.f_objectList.f_getRelativeCard(this.$_isSelf);
    if (!front) return;
    if (this.f_isPet) this.followAsPet(front);
    else if (
      !this.$__isHold &&
      battle.f_canFight &&
      this.f_aliveFlag &&
      !battle.record.f_isReplayTotal &&
      !this.f_isMovingMH() &&
      !this.f_isXuanYun
    ) {
      this.f_prepareToAtt();
    }
  }

  /**
   * Keeps a spirit at its place on the screen when the camera moves, and updates its cool-down. The first cool-down
   * begins with the fight.
   */
  private followAsSpirit(): void {
    const { battle } = this;
    if (battle.f_canFight && !this.$__lastNormalSkillTime) {
      this.$__lastNormalSkillTime = battle.$_battlePassTime;
      this.f_showCdStrip(true);
    }
    this.f_updCdStrip();
    if (!this.$_isBattleBegin || this.$__isMoving) return;
    // The spirit waits until the front unit of its side is on the screen.
    const list = this.f_objectList;
    const first = this.$_isSelf ? list.f_getRightObj(true) : list.f_getLeftObj(false);
    const edge = battle.f_cameraX + (this.$_isSelf ? FOLLOW_DISTANCE : battle.slots.width - FOLLOW_DISTANCE);
    const isAhead = !first || (this.$_isSelf ? first.x > edge : first.x < edge);
    const distance = this.f_getBattleSceneX() - this.x;
    if (isAhead && Math.abs(distance) > FOLLOW_DISTANCE) this.f_moveDistance(distance, FOLLOW_TIME);
  }
  /** Lets a pet follow the front unit of its side. */
  private followAsPet(front: CardGameObject): void {
    const offset = this.$_battleX - front.$_battleX;
    if (this.$_isBattleBegin && this.$_isSelf && !this.$__isMoving && this.x - front.x < offset - FOLLOW_DISTANCE) {
      this.f_moveDistance(front.x + offset - this.x, FOLLOW_TIME);
    } else if (!this.$__isMoving) this.f_setAction(FigureAction.$_STAND, true);
  }

  // Buffs that prevent actions

  private hasBuff(type: number): boolean {
    return !!this.battle.$_buff.f_getBuffByType(this.$_id, type);
  }
  /** True if the unit is stunned. */
  get f_isXuanYun(): boolean {
    const { $_buff } = this.battle;
    return this.hasBuff(BuffType.$_VERTIGO) || !!$_buff.f_getBuffByType(this.$_id, BuffType.$_VERTIGO01)?.f_isActive;
  }
  /** Returns true while a charmed unit is walking to the other side or back. */
  f_isMovingMH(): boolean {
    return !!this.battle.$_buff.f_getBuffByType(this.$_id, BuffType.$_ENCHANTMENT01)?.f_isMoving;
  }
  /** Returns true if the unit fights for the player's side at the moment. A charmed unit fights for the other side. */
  f_isSelfReal(): boolean {
    return this.$_isSelf !== this.battle.$_buff.f_isMeihuo(this.$_id);
  }
  get f_canPlaySkill(): boolean {
    if (!this.f_aliveFlag || this.$__isHold || this.f_isXuanYun || this.f_isMovingMH()) return false;
    if (!this.$__speedPer || this.battle.$_battlePassTime < this.landsAt) return false;
    // A unit cannot attack during an action with a higher priority, for example while it falls asleep or wakes up.
    return FigureAction.f_getPriority(this.$__action) <= FigureAction.f_getPriority(FigureAction.$_ATTACK1);
  }
  /** True if the unit cannot use anger skills and combination skills, even if the player taps the hero's card. */
  private get isSilent(): boolean {
    return this.hasBuff(BuffType.$_SILENT);
  }

  // Choosing a skill

  /** Returns the skill that the unit can use now. */
  get f_getNextSkill(): SkillCVO | undefined {
    const { battle, f_cvo: card } = this;
    if (!card || this.isRemoved || !this.f_canPlaySkill) return undefined;
    if (this.f_isJingLing) {
      if (this.f_isNormalInCD()) return undefined;
      const usesAngerSkill = card.$_angerSkill && battle.random.testRate(card.$_angerSkillPer ?? 0);
      return usesAngerSkill ? card.f_getAngerSkill() : card.f_getNormalSkill();
    }
    if (!this.$_isSelf) this.$_isAutoAnger = true;
    const usesAnger = (battle.f_isAuto || this.$_isAutoAnger) && !this.hasBuff(BuffType.$_SkillBigLimit);
    if (!battle.f_isOnHook && usesAnger && this.f_isAngerMax && !this.isSilent) {
      const skill = this.angerSkill;
      const mustCheckSummon = skill?.f_isSummonSkill && !skill.f_isCombineSkill;
      if (skill && (!mustCheckSummon || battle.skills.f_canUseSummon(this, skill.$_summonId))) return skill;
    }
    if (this.f_isNormalInCD() || this.hasBuff(BuffType.$_BanNormalAttackBuff)) return undefined;
    return card.f_getNormalSkill();
  }
  /** Returns the unit's anger skill. If there is a partner for it, the combination skill replaces the anger skill. */
  private get angerSkill(): SkillCVO | undefined {
    return (this.$_curComposCard && this.f_cvo?.f_getCombineSkill()) || this.f_cvo?.f_getAngerSkill();
  }

  /** Returns true while the cool-down of the normal attack lasts. */
  f_isNormalInCD(): boolean {
    const { battle, $__speedPer } = this;
    const passed = battle.$_battlePassTime - this.$__lastNormalSkillTime;
    if (this.f_isJingLing) {
      return !this.$__lastNormalSkillTime || passed <= (this.f_cvo?.$_normalSkillCd ?? 0) / $__speedPer;
    }
    if (passed <= this.f_getAttrValue(AttrType.$_attack_Speed) / $__speedPer) return true;
    return battle.$_battlePassTime - this.$_lastBigAttackAciotnTime <= battle.constants.bigSkillSpace;
  }

  /** Chooses a skill and uses it, or walks towards a target. */
  f_prepareToAtt(): void {
    // Test the meditation first, because its buffs are added as soon as it is over, also while a skill is being used.
    const meditation = this.battle.$_passSkill.f_getPassiveByType(this.$_id, PassSkillType.$_PS_MinXian);
    if (meditation?.f_isPrepare() || this.$_currentSkill || !this.f_canPlaySkill) return;
    const skill = this.applySkillReplacement(this.f_getNextSkill);
    if (!skill) this.waitForSkill();
    else if (skill.f_isSummonSkill) this.cast(skill, null);
    else this.useOrApproach(skill);
  }
  /** Returns the skill that the unit uses instead of `skill`. It is the same one, unless a buff replaces it. */
  private applySkillReplacement(skill: SkillCVO | undefined): SkillCVO | undefined {
    const buff = skill && this.battle.$_buff.f_getBuffByType(this.$_id, BuffType.$_SkillReplace);
    if (!buff || 100 * this.battle.random.next() >= buff.$_successRate || buff.$_skillBefore !== skill.id) return skill;
    this.$_isChangeSkill = true;
    return GameManager.cvo.f_getSkill().f_getCVO(buff.$_skillAfter);
  }

  /** Uses the skill if a target is in range; otherwise walks towards it. */
  private useOrApproach(skill: SkillCVO): void {
    const { attacks } = this.battle;
    const first = attacks.f_findFirst(this, skill);
    if (!first) return;
    const range = Math.ceil(skill.$_ackDis * this.f_getScale());
    const isFriend = first.f_isSelfReal() === this.f_isSelfReal();
    if (isFriend || this.f_isJingLing || range >= this.f_getDis(first)) {
      const targets = attacks.f_findTarget(this, skill);
      if (targets?.length) this.cast(skill, targets);
      return;
    }
    // The unit keeps its current target as long as the target is alive.
    const last = this.$_target?.[0];
    if (!last?.f_aliveFlag || last.f_isSelfReal() === this.f_isSelfReal()) {
      this.$_target = attacks.f_findTarget(this, skill);
    }
    const chosen = this.$_target?.[0];
    if (!chosen) return;
    if (range >= this.f_getDis(chosen)) this.cast(skill, this.$_target);
    else this.approach(chosen, range);
  }
  /**
   * Called while the unit cannot use any skill. The front units of a side meanwhile walk towards the enemies, to be in
   * range when the cool-down is over.
   */
  private waitForSkill(): void {
    if (this.f_isJingLing) return;
    const skill = this.f_cvo?.f_getNormalSkill();
    const first = skill && this.battle.attacks.f_findFirst(this, skill);
    if (!first) {
      this.f_stopMove();
      return;
    }
    const range = Math.ceil(skill.$_ackDis * this.f_getScale());
    if (range >= this.f_getDis(first)) return;
    const front = this.f_objectList.f_getRelativeCard(this.f_isSelfReal());
    if (front === this || front?.$_battleX === this.$_battleX) this.approach(first, range);
  }
  /** Walks towards an enemy until it is in range. The enemy may be on either side of the unit. */
  private approach(target: CardGameObject, range: number): void {
    const side = target.x > this.x ? 1 : -1;
    if (this.$__moveType === (side > 0 ? Move.RIGHT : Move.LEFT)) return;
    const distance = this.f_getDis(target) - range;
    const ms = (GameConst.$_MOVE_TO_ATK_BASE * distance) / this.f_getAttrValue(AttrType.$_move_Speed, true);
    // `f_moveDistance` rounds the end of the walk down. Add 1 to make sure that the target is in range.
    this.f_moveDistance(side * (distance + 1), ms, () => this.f_arriveAttack());
  }
  /** Called when the target is in range. Turns the unit towards it. */
  f_arriveAttack(): void {
    const target = this.$_target?.[0];
    if (target && target.x !== this.x) this.f_tscaleX = target.x > this.x ? 1 : -1;
  }

  // Using a skill

  /** Begins to use a skill. `targets` is null for a summon. */
  private cast(skill: SkillCVO, targets: CardGameObject[] | null): void {
    this.$_currentSkill = skill;
    this.$_target = targets;
    this.f_startBattle();
  }
  f_startBattle(): void {
    // A spirit first leaps to its target. It then calls `f_startBattle0`.
    if (this.f_isJingLing) this.f_setAction(FigureAction.$_ATTACK2_PRE);
    else this.f_startBattle0();
  }
  f_startBattle0(): void {
    const { $_currentSkill: skill } = this;
    this.f_stopMove();
    if (this.f_isPet || !skill) return;
    // `f_stopMove` resets this field if the unit was walking.
    this.$_currentSkill = skill;
    if (skill.f_skillSubType !== SkillSubType.NORMAL) this.$_isAutoAnger = false;
    if (skill.id === this.f_cvo?.$_normalSkill || this.$_isChangeSkill || this.f_isJingLing) {
      this.$__lastNormalSkillTime = this.battle.$_battlePassTime;
    }
    this.f_setAction(`atk${skill.f_skillSubType}`);
  }

  /**
   * Call when the player taps the hero's card. The hero then uses his anger skill as soon as possible. Always returns
   * false.
   */
  f_playSpecialSkill(): boolean {
    this.$_isAutoAnger = true;
    if (!this.f_canPlaySkill || !this.f_isAngerMax || this.isSilent) return false;
    // The anger can be full again before the anger skill has ended. Do not interrupt the skill.
    if (FigureAction.f_isBigAttackAction(this.$__action)) return false;
    const { attacks, record, skills } = this.battle;
    const skill = this.angerSkill;
    if (!skill || record.f_isReplayTotal) return false;
    if (!skill.f_isSummonSkill) this.cast(skill, attacks.f_findTarget(this, skill));
    else if (skills.f_canUseSummon(this, skill.$_summonId)) this.cast(skill, null);
    return false;
  }

  override f_eventAction(): void {
    super.f_eventAction();
    if (!this.$_isBattle) return;
    this.f_recordModel.f_changeAct(this.$_id, this.$__action);
    this.$_needDoAttack = false;
    if (FigureAction.f_isAttackAction(this.$__action)) this.beginAttack(this.$__action);
    else {
      this.$_currentSkill = null;
      this.$_isChangeSkill = false;
    }
  }
  /** Called when an attack action begins. */
  private beginAttack(action: string): void {
    const { battle, f_cvo: card } = this;
    const isPlayback = battle.record.f_isReplayTotal;
    const skill = this.skillOf(action);
    this.$_needDoAttack = action !== FigureAction.$_ATTACK2_PRE;
    if (action === FigureAction.$_ATTACK2 || action === FigureAction.$_ATTACK3) {
      this.f_doScale();
      const partner = this.$_curComposCard;
      if (action === FigureAction.$_ATTACK3 && skill && partner && !isPlayback) {
        battle.record.f_setCombination(this.$_modelId, partner.$_modelId, skill.id, this.$_isSelf);
        battle.stage.f_createComposeEff(this.$_modelId, partner.$_modelId, skill.id, this.$_isSelf);
      }
      this.f_anger = 0;
      battle.raise(BattleEvent.$_USE_ANGER_SKILL, this);
    }
    if (!card || !skill) return;
    if (action === FigureAction.$_ATTACK2_PRE && !isPlayback) this.f_playJinglingAtk(skill.id);
    battle.stage.f_playSkillSound(skill.$_skillMusic, skill.$_skillMusicDelay);
    if (FigureAction.f_isBigAttackAction(action)) battle.f_showFaceMask(this);
  }
  /** Returns the skill that belongs to an attack action. */
  private skillOf(action: string): SkillCVO | undefined {
    const card = this.f_cvo;
    if (action === FigureAction.$_ATTACK1) return card?.f_getNormalSkill();
    if (action === FigureAction.$_ATTACK3) return card?.f_getCombineSkill();
    const angerSkill = card?.f_getAngerSkill();
    // The leap of a spirit has the sound of its anger skill, also before a normal attack.
    return action === FigureAction.$_ATTACK2 ? angerSkill : (angerSkill ?? card?.f_getNormalSkill());
  }

  /** Lets the current skill take effect. */
  protected f_playKeyFrame(): void {
    const { battle, $_currentSkill: skill } = this;
    this.$_needDoAttack = false;
    if (!skill) {
      const shownSkill = battle.record.f_isReplayRecord && this.skillOf(this.$__action);
      if (shownSkill) battle.stage.f_playSkillSound(shownSkill.$_flyMusic, shownSkill.$_flyMusicDelay);
      return;
    }
    let targets = this.$_target;
    if (!targets?.[0]?.f_aliveFlag) {
      if (skill.f_isSummonSkill) {
        this.summon(skill);
        return;
      }
      targets = battle.attacks.f_findTarget(this, skill);
    }
    if (!targets?.length) return;
    const ids = targets.map((unit) => unit.$_id);
    battle.stage.f_playSkillSound(skill.$_flyMusic, skill.$_flyMusicDelay);
    battle.attacks.f_doAttacks(this.$_id, ids, skill.id, BattleAttackType.$_START, ++battle.$_attackKey);
  }
  private summon(skill: SkillCVO): void {
    const { battle } = this;
    if (this.$_summonTime && battle.$_battlePassTime - this.$_summonTime <= SUMMON_INTERVAL) return;
    battle.$_attackKey++;
    this.$_summonTime = battle.$_battlePassTime;
    battle.skills.f_summon(this.$_id, skill.id);
  }

  protected f_playComplete(action: string): void {
    if (this.$_needDoAttack) this.f_playKeyFrame();
    if (this.$_isJingLingAtk) this.f_backToBattlePos();
    if (FigureAction.f_isBigAttackAction(action)) {
      this.battle.stage.f_sortAll();
      this.$_lastBigAttackAciotnTime = this.battle.$_battlePassTime;
    }
    this.$_currentSkill = null;
    this.$_target = null;
    this.$_needDoAttack = false;
    const charm = this.battle.$_buff.f_getBuffByType(this.$_id, BuffType.$_ENCHANTMENT01);
    this.f_tscaleX = charm?.f_getScaleX() ?? (this.$_isSelf ? 1 : -1);
  }

  // Attack of a spirit

  /** Leaps to the target and uses the skill there. */
  f_playJinglingAtk(skill: number): void {
    const { battle } = this;
    battle.record.f_setJinglingAtk(this.$_id, skill);
    const list = this.f_objectList;
    const target = this.$_target?.[0] ?? (this.$_isSelf ? list.f_getLeftObj(false) : list.f_getRightObj(true));
    this.$_isJingLingAtk = true;
    this.cancelMovement();
    const x = target ? target.x - LEAP_DISTANCE * this.f_tscaleX : this.x;
    this.moveEvenly(x, target?.y ?? this.y, LEAP_TIME, () => {
      // While a battle record is played back, the effects of the skill come from the record.
      if (battle.record.f_isReplayTotal) this.$__lastNormalSkillTime = battle.$_battlePassTime;
      else this.f_startBattle0();
    });
  }
  /** Lets the spirit leap back to its position. */
  f_backToBattlePos(): void {
    this.moveEvenly(this.f_getBattleSceneX(), this.$_battleY, LEAP_TIME, () => {
      this.$_isJingLingAtk = false;
    });
  }
  /** Shows or hides the progress of a spirit's cool-down. */
  f_showCdStrip(isShown: boolean): void {
    if (!this.f_isJingLing) return;
    if (!isShown) this.$__anger = 0;
    this.$__elementShow?.f_showCdStrip(isShown);
  }
  /** Updates the progress of a spirit's cool-down, which is stored in the field for anger. */
  f_updCdStrip(): void {
    if (!this.$__lastNormalSkillTime) return;
    const passed = Math.max(0, this.battle.$_battlePassTime - this.$__lastNormalSkillTime);
    this.$__anger = Math.floor(passed * this.$__speedPer);
    this.$__elementShow?.f_updCdStrip(passed, (this.f_cvo?.$_normalSkillCd ?? 0) / this.$__speedPer);
  }

  // Waves

  f_beforeWalkToBattle(_wave: number): void {
    this.f_stopMove();
    this.$_isJingLingAtk = false;
    this.f_setAction(FigureAction.$_STAND, true);
  }
  f_battleEnd(_isLast: boolean): void {
    this.f_stopMove();
    this.$_target = null;
  }
  /** Looks for a partner for the combination skill. Called when a side has been created and when a unit has died. */
  f_onBattleDead(): void {
    this.$_curComposCard = this.f_objectList.f_getCombinationHero(this) ?? null;
  }

  // Knocks

  /** Knocks the unit back by `distance` pixels. */
  f_beatBack(distance: number): void {
    this.knock(this.x - distance * this.f_tscaleX);
  }
  f_beatUp(): void {
    this.knock(this.x);
  }
  /** Throws the unit into the air. It lands at `x`. */
  private knock(x: number): void {
    this.f_stopMove();
    this.f_recordModel.f_move(this.$_id, x, KNOCK_TIME, Move.NONE);
    this.landsAt = this.battle.$_battlePassTime + KNOCK_TIME;
    this.moveEvenly(x, this.y, KNOCK_TIME, () => {});
    this.$__elementShow?.f_knock(KNOCK_TIME);
  }
}
/** Milliseconds that a unit stays in the air after it has been knocked back or up. */
const KNOCK_TIME = 200;
