import type { GainLossVO } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { ActivityEvent } from '../framework/ActivityConst';
import type { Run } from '../framework/activities';
import { SjjlConst } from './SjjlConst';
import type { SjjlCVO } from './tables';

const SECOND = 1000;

/** Start and end in server seconds. */
interface TimeSpan {
  $_startTime: number;
  $_endTime: number;
}
/** A bonus: for some time, a mode gives more rewards or costs less. */
export interface SjjlInfo extends TimeSpan {
  id: number;
  cvo: SjjlCVO;
}

/**
 * The bonuses of all modes. The server applies them; the client uses `f_changeCount` and `f_changeGains` to show and
 * check the same amounts.
 */
export class SjjlModel extends BaseModel_T {
  /** Bonuses by id, including those that have not begun yet. */
  declare $_infos: ReadonlyMap<number, SjjlInfo>;
  /** Id of the bonus that the player has selected on the screen. */
  declare private selected: number;

  override f_init(): void {
    this.$_infos = new Map();
    this.selected = 0;
  }

  /** Replaces all bonuses. Each entry of `list` is an activity, which stands for one or more bonuses. */
  f_update(list: readonly (TimeSpan & { id: number })[]): void {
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
    this.changed();
  }
  /** Reports that the running bonuses have changed. Calls itself again when the next bonus begins or ends. */
  private changed(): void {
    const { $_render } = Manager_T;
    $_render.f_remove(this.changed, this);
    const times = [...this.$_infos.values()].flatMap(({ $_startTime, $_endTime }) => [$_startTime, $_endTime]);
    const nextTime = Math.min(...times.filter((time) => time > serverSeconds()));
    if (Number.isFinite(nextTime)) $_render.f_add(this.changed, this, (nextTime - serverSeconds()) * SECOND, 1);
    // Bonuses may have begun or ended, so update the icons and tabs.
    this.updateReds();
    this.raise(ActivityEvent.$_SJJL_LIST_CHANGE);
  }

  // Running bonuses

  /** Returns undefined if the bonus is not running. */
  f_getInfo(bonus: number | undefined): SjjlInfo | undefined {
    const info = this.$_infos.get(bonus ?? 0);
    return info && info.$_startTime <= serverSeconds() && info.$_endTime > serverSeconds() ? info : undefined;
  }
  /** Running bonuses, sorted by their end, latest first. */
  private get running(): SjjlInfo[] {
    const all = [...this.$_infos.values()].filter(({ id }) => this.f_getInfo(id));
    return all.sort((a, b) => b.$_endTime - a.$_endTime || a.id - b.id);
  }
  private idsOf(ofDungeons: boolean): number[] {
    return this.running.map(({ id }) => id).filter((id) => SjjlConst.f_isFuben(id) === ofDungeons);
  }
  /** Ids of the running bonuses of all modes except daily dungeons, in the order of `running`. */
  get $_data(): number[] {
    return this.idsOf(false);
  }
  /** Ids of the running bonuses of daily dungeons, in the order of `running`. */
  get $_fubenData(): number[] {
    return this.idsOf(true);
  }
  /** Returns the earliest end of the running bonuses, in server seconds; 0 if none is running. */
  f_getEndTime(): number {
    return this.running.at(-1)?.$_endTime ?? 0;
  }
  get f_runs(): Run[] {
    const end = this.f_getEndTime();
    return end ? [{ end }] : [];
  }

  // Selected bonus

  /** Id of the selected bonus. If it has ended, selects another running one. 0 if none is running. */
  get f_nowSelectId(): number {
    if (!this.f_getInfo(this.selected)) this.selected = this.$_data.at(-1) ?? this.$_fubenData.at(-1) ?? 0;
    return this.selected;
  }
  /** Selects a bonus; 0 selects the default one. Raises `$_SJJL_CHANGE` unless `raise` is false. */
  f_setSelectId(bonus: number, raise = true): void {
    this.selected = bonus;
    if (raise) this.raise(ActivityEvent.$_SJJL_CHANGE);
  }

  // Effects of a bonus

  /** Returns the cost, reduced by the discount of the bonus while the bonus is running. */
  f_changeCount(cost: number, bonus: number): number {
    const info = this.f_getInfo(bonus);
    return info ? Math.floor(cost * (1 - info.cvo.$_addValue / FULL_RATE)) : cost;
  }
  /** Returns the rewards, with larger amounts while the bonus is running. */
  f_changeGains(gains: readonly GainLossVO[], bonus?: number): readonly GainLossVO[] {
    const info = this.f_getInfo(bonus);
    if (!info) return gains;
    const factor = 1 + info.cvo.$_addValue / FULL_RATE;
    return gains.map((gain) => Object.assign(gain.f_clone(), { num: Math.floor(gain.num * factor) }));
  }
}
