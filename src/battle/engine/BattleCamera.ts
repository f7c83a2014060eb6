import type { CardGameObject } from '../units/CardGameObject';
import type { Battle } from './Battle';
import type { BattleTimer } from './BattleTimers';

/** Where the front unit stands on the screen, and where at most. */
const NORMAL_X = 240;
const LIMIT_X = 480;
/** The enemy's front stays so far inside, and whoever is larger as far as he reaches. */
const EDGE = 130;
/** In the endless battle icons take the right edge of the screen. */
const HOOK_EDGE = 200;
/** So does the last of the own side, unless the enemy is too far away for both. */
const OWN_EDGE = 76;
/** Steps for which the camera waits when the front has stepped back. */
const WAIT = 20;

/**
 * Which part of the ground is seen: the left edge is `x`. It follows the front of the own side. What enters the ground
 * does so at the edges of the screen, so it belongs to the battle even where nobody looks.
 */
export class BattleCamera {
  $_isLock = true;
  /** It follows the front. */
  $_isAuto = true;
  $_lockCamerCount = 0;
  $_lastSelfFastX = 0;
  /** Followed in place of the front. */
  $_selfFastObj: CardGameObject | null = null;
  private glide: BattleTimer | null = null;

  constructor(private readonly battle: Battle) {}

  get x(): number {
    return this.battle.f_cameraX;
  }
  set x(x: number) {
    this.battle.f_cameraX = x;
  }

  /** A step of following. */
  f_updateCamera(): void {
    const list = this.battle.f_objectList;
    const front = this.$_selfFastObj ?? list.f_getRightObj(true);
    if (this.$_isLock || !this.$_isAuto || !front) return;
    const x = Math.trunc(front.x);
    let target = x - NORMAL_X;
    let next = Math.max(this.x, x - LIMIT_X);
    if (x < this.$_lastSelfFastX) this.$_lockCamerCount = WAIT;
    if (!this.$_selfFastObj && x === this.$_lastSelfFastX && this.$_lockCamerCount <= 0) {
      const last = list.f_getLeftObj(true);
      if (last) target = Math.min(target, Math.trunc(last.x) - OWN_EDGE);
      const enemy = list.f_getLeftObj(false);
      const edge = this.battle.f_isOnHook ? HOOK_EDGE : EDGE;
      const inside = this.battle.slots.width - Math.max(edge, enemy?.f_bodyHit ?? 0);
      if (enemy && enemy.x > target + inside) target = enemy.x - inside;
      next = Math.abs(target - next) < 1 ? target : next + (target - next) / 10;
    }
    this.x = Math.floor(next);
    this.$_lockCamerCount--;
    this.$_lastSelfFastX = x;
  }

  /** Glides there; another glide ends this one without its end. */
  f_moveTo(x: number, ms = 0, onMove?: () => void, onEnd?: () => void): void {
    this.f_clear();
    const from = this.x;
    const since = this.battle.$_battlePassTime;
    const step = () => {
      const part = ms > 0 ? Math.min(1, (this.battle.$_battlePassTime - since) / ms) : 1;
      this.x = from + (x - from) * part;
      onMove?.();
      if (part < 1) return;
      this.f_clear();
      onEnd?.();
    };
    if (ms > 0) this.glide = this.battle.timers.add(0, step, 0);
    else step();
  }
  f_clear(): void {
    this.glide?.stop();
    this.glide = null;
  }
}
