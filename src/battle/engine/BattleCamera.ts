import type { CardGameObject } from '../units/CardGameObject';
import type { Battle } from './Battle';
import type { BattleTimer } from './BattleTimers';

/** Usual x coordinate of the player's front unit on the screen. It leaves room for the back row and for wide bosses. */
const NORMAL_X = 300;
/** Maximum x coordinate of this unit. */
const MAX_X = 480;
/** Minimum distance of the enemy's front unit from the right edge of the screen. */
const RIGHT_EDGE = 80;
/** Number of steps after which the camera follows a front unit that has moved back. */
const WAIT_STEPS = 20;

/**
 * Decides which part of the ground is visible. `x` is the x coordinate of the ground at the left edge of the screen. It
 * follows the front unit of the player's side. Battles without a screen have a camera, too, because units enter the
 * ground at the edges of its visible part.
 */
export class BattleCamera {
  /** True while the camera stands still, for example until both sides have met. */
  $_isLock = true;
  /** If false, the camera does not follow the front unit, and only `f_moveTo` moves it. */
  $_isAuto = true;
  /** Counts down from `WAIT_STEPS` after the front unit has moved back. */
  $_lockCamerCount = 0;
  /** X coordinate of the front unit in the previous step. */
  $_lastSelfFastX = 0;
  /** Unit to follow instead of the front unit. */
  $_selfFastObj: CardGameObject | null = null;
  private moveTimer: BattleTimer | null = null;

  constructor(private readonly battle: Battle) {}

  get x(): number {
    return this.battle.f_cameraX;
  }
  set x(x: number) {
    this.battle.f_cameraX = x;
  }

  /** Follows the front unit for one step. */
  f_updateCamera(): void {
    const list = this.battle.f_objectList;
    const front = this.$_selfFastObj ?? list.f_getRightObj(true);
    if (this.$_isLock || !this.$_isAuto || !front) return;
    const x = Math.trunc(front.x);
    let target = x - NORMAL_X;
    let next = Math.max(this.x, x - MAX_X);
    if (x < this.$_lastSelfFastX) this.$_lockCamerCount = WAIT_STEPS;
    if (!this.$_selfFastObj && x === this.$_lastSelfFastX && this.$_lockCamerCount <= 0) {
      const enemy = list.f_getLeftObj(false);
      const inside = this.battle.slots.width - RIGHT_EDGE;
      if (enemy && enemy.x > target + inside) target = enemy.x - inside;
      next = Math.abs(target - next) < 1 ? target : next + (target - next) / 10;
    }
    this.x = Math.floor(next);
    this.$_lockCamerCount--;
    this.$_lastSelfFastX = x;
  }

  /** Moves to `x` within `ms` milliseconds. If another move begins before the end, `onEnd` is not called. */
  f_moveTo(x: number, ms = 0, onMove?: () => void, onEnd?: () => void): void {
    this.f_clear();
    const startX = this.x;
    const startTime = this.battle.$_battlePassTime;
    const step = () => {
      const progress = ms > 0 ? Math.min(1, (this.battle.$_battlePassTime - startTime) / ms) : 1;
      this.x = startX + (x - startX) * progress;
      onMove?.();
      if (progress < 1) return;
      this.f_clear();
      onEnd?.();
    };
    if (ms > 0) this.moveTimer = this.battle.timers.add(0, step, 0);
    else step();
  }
  f_clear(): void {
    this.moveTimer?.stop();
    this.moveTimer = null;
  }
}
