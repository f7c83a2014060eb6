import { GameManager } from '../../../core/GameManager';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import type { ZxjlCondCVO, ZxjlResCVO } from './tables';
import { ZxjlEvent } from './ZxjlConst';

const SECOND = 1000;
/** If the timer has not run for this many milliseconds, the device has slept, so the player was not online. */
const MIN_SLEEP = 10 * SECOND;

/** The eggs that the player can break one after another, each after a certain time online. */
export class ZxjlModel extends BaseModel_T {
  /** Number of the last broken egg; 0 for none. */
  declare $_lastId: number;
  /** Today's time online in seconds, as the server has last reported it. */
  declare $_time: number;
  /** Time online since that report in milliseconds, as counted by the client. */
  declare private counted: number;
  /** Rewards from the eggs that the player has broken last. */
  declare $_awardArr: readonly [id: number, count: number][];
  /**
   * Index in `f_eggs` of the egg that the player is breaking. If the server breaks several eggs at once, this is the
   * index of the first.
   */
  declare $_breaking: number;

  override f_init(): void {
    this.$_lastId = 0;
    this.$_time = 0;
    this.counted = 0;
    this.$_awardArr = [];
    this.$_breaking = 0;
  }
  /** Call when the player may be able to break an egg. Updates the red dot. */
  f_setData(): void {
    this.updateReds();
  }
  private get table() {
    return GameManager.cvo.f_getZxjl();
  }

  // Server data

  f_setInfo(lastId: number): void {
    this.$_lastId = lastId;
    Manager_T.$_render.f_add(this.count, this, SECOND);
    this.updateReds();
    this.raise(ZxjlEvent.$_INFO);
  }
  f_setTimeInfo(seconds: number): void {
    this.$_time = seconds;
    this.counted = 0;
    Manager_T.$_render.f_add(this.count, this, SECOND, 0, null, true);
    this.updateReds();
    this.raise(ZxjlEvent.$_TIME_INFO);
  }
  f_setAwardInfo(items: readonly [id: number, count: number][]): void {
    this.$_awardArr = items;
    this.raise(ZxjlEvent.$_AWARD);
  }
  /** Remembers for the hammer animation which egg the player is breaking. */
  f_remember(): void {
    this.$_breaking = this.$_lastId;
  }

  // Activity

  f_getActIDArr(): number[] {
    return runningOnDays(this.table.f_getAllInfo()).map(({ id = 0 }) => id);
  }
  /** The first running activity. */
  get f_current(): ZxjlResCVO | undefined {
    return this.table.f_getSinglyInfo(this.f_getActIDArr()[0] ?? 0);
  }
  /** The small eggs, followed by the big one. */
  get f_eggs(): readonly ZxjlCondCVO[] {
    return this.table.f_getAwardInfo(this.f_current?.$_actid ?? 0);
  }
  /** Running activities; none once the player has broken all eggs. */
  get f_runs(): Run[] {
    return this.$_lastId < (this.f_eggs.at(-1)?.$_onlyid ?? 0) ? runningOnDays(this.table.f_getAllInfo()) : [];
  }
  f_isOpen(): boolean {
    return this.f_runs.length > 0;
  }

  // Online time

  /** Time online up to now, in seconds. */
  get $_temptime(): number {
    return this.$_time + Math.floor(this.counted / SECOND);
  }
  /** Called every second. `ms` is the time since the last call. */
  private count(ms: number): void {
    const wasReady = this.$_isRedPoint;
    if (ms < MIN_SLEEP) this.counted += ms;
    if (this.$_isRedPoint !== wasReady) this.updateReds();
  }
  f_isReached({ $_cond }: ZxjlCondCVO): boolean {
    return $_cond > 0 && this.$_temptime > $_cond;
  }
  /** True if the player can break an egg. */
  get $_isRedPoint(): boolean {
    if (!this.f_isOpen()) return false;
    const smallEggs = this.f_eggs.filter(({ $_cond }) => $_cond);
    const isReady = (egg: ZxjlCondCVO) => egg.$_onlyid > this.$_lastId && this.f_isReached(egg);
    return smallEggs.some(isReady) || this.$_lastId === smallEggs.at(-1)?.$_onlyid;
  }
  override get reds(): Reds {
    return { [RedId.ONLINE_TIME]: () => this.$_isRedPoint };
  }
}
