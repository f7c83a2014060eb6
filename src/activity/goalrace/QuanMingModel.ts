import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { type ClaimState, sortByClaimState } from '../../tasks/claim';
import { ActivityEvent } from '../framework/ActivityConst';
import type { Run } from '../framework/activities';
import { type Goal, goalText, openGoalLink } from './goals';
import { QuanMingRewardCMD } from './messages';
import { QuanMingEvent, races } from './QuanMingConst';
import type { QuanMingRankInfo, QuanMingRnakDownInfo } from './records';
import type { QuanMingCVO } from './tables';

/** A current race. Its id is the id of its group of goals. */
export interface RaceRun extends Run {
  id: number;
  /** Hub that contains the race. */
  at: number;
  end: number;
  /** The action that brings points: one of the kinds in `QuanMingConst`. */
  kind: number;
}

/** Goal races of a single server. The server sends the goals of the current races; the races are derived from them. */
export class QuanMingModel extends BaseModel_T {
  /** Progress by goal id. */
  declare private progress: ReadonlyMap<number, number>;
  /** Goals whose reward can be claimed according to the server. They come first in the list. */
  declare private ready: readonly number[];
  declare private claimed: readonly number[];
  /** Rankings by kind of race. */
  declare private ranks: Map<number, QuanMingRankInfo[]>;
  /** Set when the player has dropped in a ranking. Shown when he next returns to the city. */
  declare $_rankDownInfo: QuanMingRnakDownInfo | null;

  override f_init(): void {
    this.progress = new Map();
    this.ready = this.claimed = [];
    this.ranks = new Map();
    this.$_rankDownInfo = null;
  }
  private get table() {
    return GameManager.cvo.f_getQuanMing();
  }

  // Server data

  /** Goals that are ready or claimed count as reached, whatever progress the server sends. */
  f_update(progress: ReadonlyMap<number, number>, ready: readonly number[], claimed: readonly number[]): void {
    const previousKinds = this.kinds;
    const reached = [...ready, ...claimed].flatMap((id) => this.table.f_getCvo(id) ?? []);
    this.progress = new Map([...progress, ...reached.map(({ id, $_target }) => [id, $_target] as const)]);
    this.ready = ready;
    this.claimed = claimed;
    // Remove the rankings of finished races, because the next race of the same kind starts a new one.
    for (const kind of this.ranks.keys()) if (!this.racesOf(kind).length) this.ranks.delete(kind);
    if (this.kinds !== previousKinds) {
      EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
    }
    this.changed();
  }
  f_setClaimed(id: number): void {
    this.claimed = [...this.claimed, id];
    this.changed();
  }
  private changed(): void {
    // Updates the red dots at once.
    this.f_repaint();
    this.raise(QuanMingEvent.$_QUANMING_UPDATE);
  }
  f_setRankInfo(players: readonly QuanMingRankInfo[]): void {
    if (!players.length) this.ranks.clear();
    for (const kind of new Set(players.map(({ $_type }) => $_type)))
      this.ranks.set(
        kind,
        players.filter(({ $_type }) => $_type === kind),
      );
    this.raise(QuanMingEvent.$_QUANMING_RANK_INFO);
  }
  /** Returns the ranking, ordered by rank. */
  f_selectIndex_rank(kind: number): QuanMingRankInfo[] {
    return [...(this.ranks.get(kind) ?? [])].sort((a, b) => a.$_rank - b.$_rank);
  }

  // Current races

  /** Rows of all goals of the current races. */
  private get tasks(): QuanMingCVO[] {
    const rows = [...this.progress.keys()].flatMap((id) => this.table.f_getCvo(id) ?? []);
    return rows.sort((a, b) => a.$_group - b.$_group || a.id - b.id);
  }
  /** Kinds of the current races, as text. */
  private get kinds(): string {
    return [...new Set(this.tasks.map(({ $_condId }) => $_condId))].sort().join();
  }
  /**
   * Returns the current races, one for each kind and hub. Races that have ended are included until the server sends the
   * next races. If `kind` is given, returns only the races of this kind.
   */
  racesOf(kind?: number): RaceRun[] {
    const runs = new Map<string, RaceRun>();
    for (const task of this.tasks) {
      if (kind !== undefined && task.$_condId !== kind) continue;
      const at = this.table.f_getViewIndex(task.$_group);
      const key = `${task.$_condId}_${at}`;
      const { id = task.$_group, end = 0 } = runs.get(key) ?? {};
      runs.set(key, { id, at, kind: task.$_condId, end: Math.max(end, task.f_getEndTime()) });
    }
    return [...runs.values()];
  }
  /**
   * Returns the end of a race in server seconds. If the next race has already replaced it, returns the end of that one.
   */
  endOf(race: RaceRun): number {
    return this.racesOf(race.kind).find(({ at }) => at === race.at)?.end ?? race.end;
  }
  /** True if the hub shows a race of this kind. */
  f_checkisExtra(kind: number, hub: number): boolean {
    return this.racesOf(kind).some(({ at }) => at === hub);
  }
  /**
   * Returns the end of a race in server seconds, which can be in the past; 0 if there is none. `tab` is the tab of this
   * kind of race in the main activity hub, also if the race is in another hub.
   */
  f_getEndTime(tab: number): number {
    const race = races.find(({ goalTabs: [[, mainTab]] }) => mainTab === tab);
    return race ? Math.max(0, ...this.racesOf(race.kind).map(({ end }) => end)) : 0;
  }
  f_isShowIcon(tab: number): boolean {
    return this.f_getEndTime(tab) > serverSeconds();
  }
  /** Returns how many additional quick fights or wishes a player can buy per day during a race of this kind. */
  f_getQuanMingExtraCount(kind: number): number {
    const groups = new Set(this.tasks.filter(({ $_condId }) => $_condId === kind).map(({ $_group }) => $_group));
    const rows = [...groups].flatMap((group) => this.table.$_rankConds.get(group) ?? []);
    return rows.find(({ $_type, $_count }) => $_type === kind && $_count)?.$_count ?? 0;
  }

  // Goals

  private stateOf({ id, $_target }: QuanMingCVO): ClaimState {
    if (this.claimed.includes(id)) return 'claimed';
    return (this.progress.get(id) ?? 0) >= $_target ? 'ready' : 'open';
  }
  private tasksOf({ kind, at }: Pick<RaceRun, 'kind' | 'at'>): QuanMingCVO[] {
    return this.tasks.filter(({ $_condId, $_group }) => $_condId === kind && this.table.f_getViewIndex($_group) === at);
  }
  goalsOf(race: RaceRun): Goal[] {
    const description = this.table.f_getCondCvo(race.kind);
    const orderOf = ({ id }: QuanMingCVO) =>
      this.claimed.includes(id) ? 'claimed' : this.ready.includes(id) ? 'ready' : 'open';
    return sortByClaimState(this.tasksOf(race), orderOf).map((task) => ({
      id: task.id,
      state: this.stateOf(task),
      text: goalText(description?.$_condDesc ?? '', task.$_target),
      progress: Math.min(this.progress.get(task.id) ?? 0, task.$_target),
      target: task.$_target,
      gains: task.$_gain,
      effects: task.$_gainEff,
      claim: () => void send(QuanMingRewardCMD, { id: task.id }),
      go: () => openGoalLink(description?.$_linkId ?? [], description?.$_isAct === 1),
    }));
  }
  override get reds(): Reds {
    const isReady = (kind: number, at: number) =>
      this.tasksOf({ kind, at }).some((task) => this.stateOf(task) === 'ready');
    return Object.fromEntries(
      races.flatMap(({ kind, goalTabs }) => goalTabs.map(([hub, , red]) => [red, () => isReady(kind, hub)])),
    );
  }

  // Drop in the ranking

  f_rankDownInfo(drop: QuanMingRnakDownInfo): void {
    this.$_rankDownInfo = drop;
  }
  /**
   * Tells the player in the city that he has dropped in a ranking. Returns false, so that another pop-up can open at
   * the same time.
   */
  override f_popUp(isInCity: boolean): boolean {
    const now = serverSeconds();
    const isOver = !this.racesOf(this.$_rankDownInfo?.$_type).some(({ end }) => end > now);
    if (isOver) this.$_rankDownInfo = null;
    if (isInCity && this.$_rankDownInfo) open(ViewId.QUAN_MING_MAIN_TIPS);
    return false;
  }
}
