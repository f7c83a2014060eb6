import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActivityEvent } from '../framework/ActivityConst';
import type { Run } from '../framework/activities';
import { SjjlConst } from './SjjlConst';
import type { SjjlCVO } from './tables';

const SECOND = 1000;

/** Start and end in server seconds. */
interface Span {
  $_startTime: number;
  $_endTime: number;
}
/** A period in which a mode gives more rewards or costs less. */
export interface SjjlInfo extends Span {
  id: number;
  cvo: SjjlCVO;
}

/**
 * Bonus windows. The server applies the bonuses; the client uses `f_changeCount` and `f_changeGains` to show and check
 * the same amounts.
 */
export class SjjlModel extends BaseModel_T {
  /** Includes windows that have not begun yet. */
  declare $_infos: ReadonlyMap<number, SjjlInfo>;
  declare private selected: number;

  override f_init(): void {
    this.$_infos = new Map();
    this.selected = 0;
  }

  /** Replaces all windows. */
  f_update(list: readonly (Span & { id: number })[]): void {
    const table = GameManager.cvo.f_getSjjl();
    const infos = new Map<number, SjjlInfo>();
    for (const { id: activity, $_startTime, $_endTime } of list) {
      for (const id of table.$_idMap.f_get(activity)?.$_ids ?? []) {
        const cvo = table.f_getCVO(id);
        if (cvo) infos.set(id, { id, $_startTime, $_endTime, cvo });
      }
    }
    this.$_infos = infos;
    if (!this.f_getInfo(this.selected)) this.selected = this.$_fubenData.at(-1) ?? this.$_data.at(-1) ?? 0;
    this.scheduleNextChange();
  }
  /** Call when a window is announced, begins or ends. Schedules itself for the next change. */
  private scheduleNextChange(): void {
    const { $_render } = Manager_T;
    $_render.f_remove(this.scheduleNextChange, this);
    const times = [...this.$_infos.values()].flatMap(({ $_startTime, $_endTime }) => [$_startTime, $_endTime]);
    const next = Math.min(...times.filter((time) => time > serverSeconds()));
    if (Number.isFinite(next)) $_render.f_add(this.scheduleNextChange, this, (next - serverSeconds()) * SECOND, 1);
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(ActivityEvent.$_SJJL_LIST_CHANGE);
  }

  // Running windows. Both lists are ordered by descending end time.

  f_getInfo(window: number | undefined): SjjlInfo | undefined {
    const info = this.$_infos.get(window ?? 0);
    return info && info.$_startTime <= serverSeconds() && info.$_endTime > serverSeconds() ? info : undefined;
  }
  private get running(): SjjlInfo[] {
    const all = [...this.$_infos.values()].filter(({ id }) => this.f_getInfo(id));
    return all.sort((a, b) => b.$_endTime - a.$_endTime || a.id - b.id);
  }
  private idsOf(ofDungeons: boolean): number[] {
    return this.running.map(({ id }) => id).filter((id) => SjjlConst.f_isFuben(id) === ofDungeons);
  }
  /** Running windows of modes other than daily dungeons. */
  get $_data(): number[] {
    return this.idsOf(false);
  }
  /** Running windows of daily dungeons. */
  get $_fubenData(): number[] {
    return this.idsOf(true);
  }
  /** Returns the earliest end time of all running windows; 0 if none is running. */
  f_getEndTime(): number {
    return this.running.at(-1)?.$_endTime ?? 0;
  }
  get f_runs(): Run[] {
    const end = this.f_getEndTime();
    return end ? [{ end }] : [];
  }

  // Selected window, as long as it is running

  get f_nowSelectId(): number {
    if (!this.f_getInfo(this.selected)) this.selected = this.$_data.at(-1) ?? this.$_fubenData.at(-1) ?? 0;
    return this.selected;
  }
  f_setSelectId(window: number): void {
    this.selected = window;
    this.raise(ActivityEvent.$_SJJL_CHANGE);
  }

  // Effects of a window

  f_changeCount(cost: number, window: number): number {
    const info = this.f_getInfo(window);
    return info ? Math.floor(cost * (1 - info.cvo.$_addValue / 10_000)) : cost;
  }
  f_changeGains(gains: readonly GainLossVO[], window?: number): readonly GainLossVO[] {
    const info = this.f_getInfo(window);
    if (!info) return gains;
    const factor = 1 + info.cvo.$_addValue / 10_000;
    return gains.map((gain) => Object.assign(gain.f_clone(), { num: Math.floor(gain.num * factor) }));
  }
}
