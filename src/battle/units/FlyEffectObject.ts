import type { PointLike } from '../../engine';
import type { Battle } from '../engine/Battle';
import type { SkillCVO } from '../skills/tables';
import { BattleAttackType, BattleSkillChoice2 } from './BattleAttackType';
import type { CardGameObject } from './CardGameObject';

/** Value of `$_hitEffectType2`: the projectile flies to the middle of all targets and hits them together. */
const AT_MIDDLE = 3;
/** If `$_flyEffectBallistic` begins with this value, the projectile flies in a straight line. */
const STRAIGHT = '1';
/** A projectile that has missed its target disappears this many pixels from its start. */
const MAX_DISTANCE = 1000;
/** A projectile hits units that are nearer than this many pixels. */
const HIT_DISTANCE = 10;
/** The length of an arc is measured with this number of straight lines. */
const CHORDS = 10;

/** A projectile. It flies in a straight line or an arc. It hits its targets when it reaches them. */
export class FlyEffectObject {
  x: number;
  y: number;
  /** Degrees. */
  rotation = 0;
  /** True when the flight is over. The projectile is then removed. */
  $_isDisappear = false;
  private readonly $_startX: number;
  private readonly $_startY: number;
  private readonly $_startTime: number;
  private readonly isStraight: boolean;
  /** Control point of the arc, which is a quadratic Bézier curve. */
  private readonly control: PointLike;
  /** Duration of the flight in seconds. */
  private readonly $_flyTotalTime: number;
  /** Units that the projectile cannot hit again. */
  private readonly $_hitObjects = new Set<CardGameObject>();

  private constructor(
    private readonly battle: Battle,
    readonly $_skillCvo: SkillCVO,
    readonly attacker: CardGameObject,
    private readonly targets: readonly CardGameObject[],
    private readonly target: PointLike,
    readonly $_attackKey: number,
  ) {
    const { $_flyOffestX, $_flyOffestY, $_flyEffectBallistic, $_flySpeed } = $_skillCvo;
    this.x = this.$_startX = attacker.x + $_flyOffestX * attacker.f_tscaleX * attacker.f_getBodyScaleX();
    this.y = this.$_startY = attacker.y + $_flyOffestY * attacker.f_getBodyScaleY();
    this.$_startTime = battle.$_battlePassTime;
    this.isStraight = $_flyEffectBallistic.split(',')[0] === STRAIGHT;
    let top = this.$_startY - Math.abs(target.x - this.$_startX) / 2;
    const half = (target.y - this.$_startY) / 2;
    if (top > half) top = half - 20;
    this.control = { x: (this.$_startX + target.x) / 2, y: top };
    const distance = this.isStraight ? battle.attacks.f_distance(attacker, targets[0]) : this.f_getFactorDis();
    this.$_flyTotalTime = distance / $_flySpeed;
  }

  /** Creates a projectile and shows it. Returns undefined if all targets have left the battlefield. */
  static f_createSelf(
    battle: Battle,
    skill: SkillCVO,
    attacker: CardGameObject,
    targetIds: readonly number[],
    key: number,
  ): FlyEffectObject | undefined {
    const list = battle.f_objectList;
    const targets = targetIds.flatMap((id) => list.f_getCardByID(id) ?? []);
    const [main] = targets;
    if (!main) return undefined;
    const isAtMiddle = skill.$_hitEffectType2 === AT_MIDDLE;
    const aim = isAtMiddle ? list.f_getMiddlePosX2(targets) : { x: main.x, y: main.y - main.f_bodyHit };
    const projectile = new FlyEffectObject(battle, skill, attacker, targets, aim, key);
    battle.stage.f_showFly(projectile);
    return projectile;
  }

  private get wayLength(): number {
    return Math.hypot(this.target.x - this.$_startX, this.target.y - this.$_startY);
  }
  /** Returns the length of the arc. */
  f_getFactorDis(): number {
    let length = 0;
    let [x, y] = [this.$_startX, this.$_startY];
    for (let i = 1; i <= CHORDS; i++) {
      const next = this.f_getFactorPos(i / CHORDS);
      length += Math.hypot(next.x - x, next.y - y);
      ({ x, y } = next);
    }
    return length;
  }
  /** Returns a point of the arc: `progress` is 0 for the start, 1 for the end. */
  f_getFactorPos(progress: number): PointLike {
    const { control, target } = this;
    const [a, b, c] = [(1 - progress) ** 2, 2 * progress * (1 - progress), progress ** 2];
    return {
      x: a * this.$_startX + b * control.x + c * target.x,
      y: a * this.$_startY + b * control.y + c * target.y,
    };
  }

  f_enterFrame(): void {
    if (this.$_isDisappear) return;
    const { x: lastX, y: lastY } = this;
    const passed = (this.battle.$_battlePassTime - this.$_startTime) / 1000;
    // If attacker and target stand in the same place, the projectile arrives immediately.
    const progress = this.$_flyTotalTime > 0 ? passed / this.$_flyTotalTime : 1;
    if (this.isStraight) this.f_flyLine(progress, lastX);
    else this.f_factor(Math.min(1, progress), lastX);
    this.rotation = (Math.atan2(this.y - lastY, this.x - lastX) * 180) / Math.PI;
  }
  /**
   * Moves the projectile along its straight line. `progress` can be above 1, because a projectile that misses flies on.
   */
  private f_flyLine(progress: number, lastX: number): void {
    this.x = this.$_startX + (this.target.x - this.$_startX) * progress;
    this.y = this.$_startY + (this.target.y - this.$_startY) * progress;
    if (this.$_skillCvo.$_hitEffectType2 !== AT_MIDDLE) this.f_checkAttack(lastX);
    else if (progress >= 1) this.hitAllTargets();
    const distance = Math.hypot(this.x - this.$_startX, this.y - this.$_startY);
    // A projectile that arrives immediately does not fly on.
    if (distance > MAX_DISTANCE || !this.$_flyTotalTime || !this.wayLength) this.f_onComplete();
  }
  /** Moves the projectile along its arc. */
  private f_factor(progress: number, lastX: number): void {
    const point = this.f_getFactorPos(progress);
    this.x = point.x;
    this.y = point.y;
    if (this.$_skillCvo.$_hitEffectType2 !== AT_MIDDLE) this.f_checkAttack(lastX);
    else if (progress >= 1) this.hitAllTargets();
    if (progress >= 1) this.f_onComplete();
  }

  /** Hits all targets at once. */
  private hitAllTargets(): void {
    this.hit(this.targets);
    this.f_onComplete();
  }
  /** Returns true if the last unit in the list was hit. */
  private hit(units: readonly CardGameObject[]): boolean {
    const ids = units.map((unit) => unit.$_id);
    const { attacker, $_skillCvo, $_attackKey, battle } = this;
    // While a battle record is played back, the hits come from the record.
    if (battle.record.f_isReplayTotal) return false;
    return battle.attacks.f_doAttacks(attacker.$_id, ids, $_skillCvo.id, BattleAttackType.HIT, $_attackKey);
  }

  /** Hits the units that the projectile has reached since the last step. */
  private f_checkAttack(lastX: number): void {
    const { $_hurtNum, $_flyHitDisappear, $_flyHitOther } = this.$_skillCvo;
    const isPlayback = this.battle.record.f_isReplayTotal;
    for (const unit of this.targets) {
      const isMain = unit === this.targets[0];
      // Even a dead main target can stop the projectile, as long as it is on the battlefield.
      const isReachable = unit.f_aliveFlag || (isMain && unit.$__elementShow);
      if (!isReachable || unit.f_isPet || unit.f_isJingLing || this.$_hitObjects.has(unit)) continue;
      const isCrossed = Math.min(lastX, this.x) <= unit.x && unit.x <= Math.max(lastX, this.x);
      if (!isCrossed && Math.hypot(unit.x - this.x, unit.y - this.y) >= HIT_DISTANCE) continue;
      if (isMain && !isPlayback) {
        for (const other of $_hurtNum === 1 ? this.f_fingRangeByFlySkill(unit) : unit.f_aliveFlag ? [unit] : []) {
          this.hitOnTheWay(other);
        }
      } else if (!isMain && $_hurtNum !== 1 && $_flyHitOther && !isPlayback) this.hitOnTheWay(unit);
      if (isMain && $_flyHitDisappear) {
        this.f_onComplete();
        return;
      }
    }
  }
  /** Hits a unit that the projectile passes. If an enemy dodges, the projectile tries again in the next step. */
  private hitOnTheWay(unit: CardGameObject): void {
    const isFriend = this.$_skillCvo.$_targetChoice2 !== BattleSkillChoice2.$_ENEMY;
    if (this.hit([unit]) || isFriend) this.$_hitObjects.add(unit);
  }
  /** Returns the main target and the units of its side within `$_ackScope` pixels, except those already hit. */
  private f_fingRangeByFlySkill(main: CardGameObject): CardGameObject[] {
    const { $_ackScope } = this.$_skillCvo;
    const side = this.battle.f_objectList.f_getObjectsByCardId(main.$_id, true, true, false);
    return side.filter((unit) => !this.$_hitObjects.has(unit) && (unit === main || main.f_getDis(unit) < $_ackScope));
  }

  f_onComplete(): void {
    this.$_isDisappear = true;
  }
}
