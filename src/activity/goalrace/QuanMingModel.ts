import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { serverSeconds } from '../../core/net/serverTime';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { type ClaimState, sortByClaimState } from '../../tasks/claim';
import type { Run } from '../framework/activities';
import { type Goal, goalText, openGoalLink } from './goals';
import { QuanMingCMD, QuanMingRewardCMD } from './messages';
import { f_getIndexByActPanelId, QuanMingEvent, races } from './QuanMingConst';
import type { QuanMingRankInfo, QuanMingRnakDownInfo } from './records';
import type { QuanMingCVO } from './tables';

/** A running race. Its id is the id of its group of goals. */
export interface RaceRun extends Run {
  id: number;
  at: number;
  end: number;
  theme: number;
}

/** Goal races of a single server. The server sends the goals of the running races; the races are derived from them. */
export class QuanMingModel extends BaseModel_T {
  /** Progress by goal id. */
  declare private progress: ReadonlyMap<number, number>;
  declare private claimed: readonly number[];
  /** Rankings by theme. */
  declare private ranks: Map<number, QuanMingRankInfo[]>;
  /** Set when the player has dropped in a ranking. Shown when he next returns to the city. */
  declare $_rankDownInfo: QuanMingRnakDownInfo | null;
  /** End of the last race after which the server has been asked for new ones, in server seconds. */
  declare private requestedAfter: number;

  override f_init(): void {
    this.progress = new Map();
    this.claimed = [];
    this.ranks = new Map();
    this.$_rankDownInfo = null;
    this.requestedAfter = 0;
  }
  private get table() {
    return GameManager.cvo.f_getQuanMing();
  }

  // Server data

  /** Goals that are ready or claimed count as reached, whatever progress the server sends. */
  f_update(progress: ReadonlyMap<number, number>, ready: readonly number[], claimed: readonly number[]): void {
    const reached = [...ready, ...claimed].flatMap((id) => this.table.f_getCvo(id) ?? []);
    this.progress = new Map([...progress, ...reached.map(({ id, $_target }) => [id, $_target] as const)]);
    this.claimed = claimed;
    // Remove the rankings of finished races, because the next race of the same theme starts a new one.
    for (const theme of this.ranks.keys()) if (!this.racesOf(theme).length) this.ranks.delete(theme);
    this.changed();
  }
  f_setClaimed(id: number): void {
    this.claimed = [...this.claimed, id];
    this.changed();
  }
  private changed(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(QuanMingEvent.$_QUANMING_UPDATE);
  }
  f_setRankInfo(players: readonly QuanMingRankInfo[]): void {
    if (!players.length) this.ranks.clear();
    for (const theme of new Set(players.map(({ $_type }) => $_type)))
      this.ranks.set(
        theme,
        players.filter(({ $_type }) => $_type === theme),
      );
    this.raise(QuanMingEvent.$_QUANMING_RANK_INFO);
  }
  /** Returns the ranking, ordered by rank. */
  f_selectIndex_rank(theme: number): QuanMingRankInfo[] {
    return [...(this.ranks.get(theme) ?? [])].sort((a, b) => a.$_rank - b.$_rank);
  }

  // Running races

  private get tasks(): QuanMingCVO[] {
    const rows = [...this.progress.keys()].flatMap((id) => this.table.f_getCvo(id) ?? []);
    return rows.sort((a, b) => a.$_group - b.$_group || a.id - b.id);
  }
  /** Returns the running races, one for each theme and hub. If `theme` is given, returns only its races. */
  racesOf(theme?: number): RaceRun[] {
    const runs = new Map<string, RaceRun>();
    for (const task of this.tasks) {
      if (theme !== undefined && task.$_condId !== theme) continue;
      const at = this.table.f_getViewIndex(task.$_group);
      const key = `${task.$_condId}_${at}`;
      const { id = task.$_group, end = 0 } = runs.get(key) ?? {};
      runs.set(key, { id, at, theme: task.$_condId, end: Math.max(end, task.f_getEndTime()) });
    }
    return [...runs.values()];
  }
  /** Returns the end of the current round in server seconds. */
  endOf(race: RaceRun): number {
    return this.racesOf(race.theme).find(({ at }) => at === race.at)?.end ?? race.end;
  }
  /** Asks the server for the next races when one is over. */
  override f_draw(): void {
    const now = serverSeconds();
    const over = Math.max(0, ...this.racesOf().flatMap(({ end }) => (end <= now ? end : [])));
    if (over > this.requestedAfter) send(QuanMingCMD);
    this.requestedAfter = Math.max(this.requestedAfter, over);
  }
  f_checkisExtra(theme: number, hub: number): boolean {
    return this.racesOf(theme).some(({ at }) => at === hub);
  }
  f_getEndTime(tab: number): number {
    const theme = f_getIndexByActPanelId(tab);
    return theme === undefined ? 0 : Math.max(0, ...this.racesOf(theme).map(({ end }) => end));
  }
  f_isShowIcon(tab: number): boolean {
    return this.f_getEndTime(tab) > serverSeconds();
  }
  /** Returns the number of extra purchases allowed while a race of this theme is running. */
  f_getQuanMingExtraCount(theme: number): number {
    const rows = this.racesOf(theme).flatMap(({ id }) => this.table.$_rankConds.get(id) ?? []);
    return rows.find(({ $_type, $_count }) => $_type === theme && $_count)?.$_count ?? 0;
  }

  // Goals

  private stateOf({ id, $_target }: QuanMingCVO): ClaimState {
    if (this.claimed.includes(id)) return 'claimed';
    return (this.progress.get(id) ?? 0) >= $_target ? 'ready' : 'open';
  }
  private tasksOf({ theme, at }: Pick<RaceRun, 'theme' | 'at'>): QuanMingCVO[] {
    return this.tasks.filter(
      ({ $_condId, $_group }) => $_condId === theme && this.table.f_getViewIndex($_group) === at,
    );
  }
  /** Returns the player's progress in a race. */
  f_getScore(group: number, theme: number): number {
    const tasks = this.tasks.filter(({ $_group, $_condId }) => $_group === group && $_condId === theme);
    return Math.max(0, ...tasks.map(({ id }) => this.progress.get(id) ?? 0));
  }
  goalsOf(race: RaceRun): Goal[] {
    const kind = this.table.f_getCondCvo(race.theme);
    return sortByClaimState(this.tasksOf(race), (task) => this.stateOf(task)).map((task) => ({
      id: task.id,
      state: this.stateOf(task),
      text: goalText(kind?.$_condDesc ?? '', task.$_target),
      progress: Math.min(this.progress.get(task.id) ?? 0, task.$_target),
      target: task.$_target,
      gains: task.$_gain,
      effects: task.$_gainEff,
      claim: () => void send(QuanMingRewardCMD, { id: task.id }),
      go: () => openGoalLink(kind?.$_linkId ?? [], kind?.$_isAct === 1),
    }));
  }
  override get reds(): Reds {
    const isReady = (theme: number, at: number) =>
      this.tasksOf({ theme, at }).some((task) => this.stateOf(task) === 'ready');
    return Object.fromEntries(
      races.flatMap(({ theme, places }) => places.map(([hub, , red]) => [red, () => isReady(theme, hub)])),
    );
  }

  // Drop in the ranking

  f_rankDownInfo(drop: QuanMingRnakDownInfo): void {
    this.$_rankDownInfo = drop;
  }
  /**
   * Shows the notice in the city. Returns false, because it is only a line of text and may appear together with other
   * pop-ups.
   */
  override f_popUp(isInCity: boolean): boolean {
    const now = serverSeconds();
    const isOver = !this.racesOf(this.$_rankDownInfo?.$_type).some(({ end }) => end > now);
    if (isOver) this.$_rankDownInfo = null;
    if (isInCity && this.$_rankDownInfo) open(ViewId.QUAN_MING_MAIN_TIPS);
    return false;
  }
}
