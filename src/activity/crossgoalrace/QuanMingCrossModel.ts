import { GameManager } from '../../core/GameManager';
import { send } from '../../core/net/message';
import { serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { events } from '../../framework/events';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type ClaimState, sortByClaimState } from '../../tasks/claim';
import { ActivityConst } from '../framework/ActivityConst';
import type { Run } from '../framework/activities';
import { type Goal, openGoalLink } from '../goalrace/goals';
import { QuanMingConst, sharedKinds } from '../goalrace/QuanMingConst';
import type { QuanMingRankInfo } from '../goalrace/records';
import { QuanMingCrossAwardCMD, type QuanMingCrossInfo } from './messages';
import type { QuanMingCrossTaskCVO } from './tables';

/** Raised on the model of the cross-server races. */
export const QuanMingCrossEvent = events(
  /** The races or the player's progress have changed. */
  '$_INFO',
  /** The rankings have changed. */
  '$_RANK_INFO',
);
const HUB = ActivityConst.$_PANEL_CROSS_QUANMING;
const SECOND = 1000;

/** Names of the kinds of cross-server races: as they appear in `QuanMingConst`, and as they appear in `RedId`. */
const kindNames = [
  ['ZHAOMU', 'RECRUITING'],
  ['VIVO', 'BOSS'],
  ...sharedKinds,
  ['CHONGZHI', 'RECHARGE'],
  ['XIAOFEI', 'SPENDING'],
  ['BAOZANG', 'TREASURE'],
  ['XINYUAN', 'HEART'],
] as const;
/** The kinds of cross-server races, each with its two tabs: the goals, which have a red dot, and the ranking. */
export const crossRaces = kindNames.map(([name, red]) => ({
  kind: QuanMingConst[`$_QUANMING_CROSS_${name}`] as number,
  tab: ActivityConst[`$_QUANMING_CROSS_${name}`],
  red: RedId[`CROSS_RACE_${red}`],
  ranks: ActivityConst[`$_QUANMING_CROSS_RANK_${name}`],
}));

/** A current race. */
export interface CrossRun extends Run {
  id: number;
  /** The action that brings points: one of the kinds in `QuanMingConst`. */
  kind: number;
  begin: number;
  end: number;
}

/** Cross-server goal races. */
export class QuanMingCrossModel extends BaseModel_T {
  /** The current races and those that begin later, as sent by the server. */
  declare $_info: readonly QuanMingCrossInfo[];
  /** Rankings by race id. */
  declare $_rankInfo: Map<number, readonly QuanMingRankInfo[]>;

  override f_init(): void {
    this.$_info = [];
    this.$_rankInfo = new Map();
  }
  private get table() {
    return GameManager.cvo.f_getQuanMingCross();
  }

  // Server data

  f_setInfo(info: readonly QuanMingCrossInfo[]): void {
    this.$_info = info;
    this.updateReds();
    this.raise(QuanMingCrossEvent.$_INFO);
  }
  /** Schedules an update for the start of the next race. */
  override f_draw(): void {
    const now = serverMilliseconds();
    const millisecondsToStart = Math.min(
      ...this.$_info.map(({ $_statr }) => $_statr * SECOND - now).filter((ms) => ms > 0),
    );
    Manager_T.$_render.f_remove(this.updateReds, this);
    if (Number.isFinite(millisecondsToStart)) {
      Manager_T.$_render.f_add(this.updateReds, this, millisecondsToStart, 1);
    }
  }
  f_setOnerankInfo(race: number, players: readonly QuanMingRankInfo[]): void {
    this.$_rankInfo.set(race, players);
    this.raise(QuanMingCrossEvent.$_RANK_INFO);
  }
  f_setDeleteArr(races: readonly number[]): void {
    for (const race of races) this.$_rankInfo.delete(race);
    this.raise(QuanMingCrossEvent.$_RANK_INFO);
  }
  /** Returns the ranking, ordered by rank. */
  f_selectIndex_rank(race: number): QuanMingRankInfo[] {
    return [...(this.$_rankInfo.get(race) ?? [])].sort((a, b) => a.$_rank - b.$_rank);
  }

  // Current races

  /** Current races that exist in the tables, ordered by start time. */
  get runs(): CrossRun[] {
    const now = serverSeconds();
    return this.$_info
      .flatMap(({ $_actid: id, $_statr: begin, $_end: end }): CrossRun[] => {
        const act = this.table.f_getAct(id);
        if (!act || begin > now || end <= now) return [];
        const { $_mainicon } = this.table.f_getActRes(id) ?? {};
        return [{ id, kind: act.$_condtype, begin, end, picture: $_mainicon && `${$_mainicon}_png` }];
      })
      .sort((a, b) => a.begin - b.begin);
  }
  /** Returns the id of the current race of this kind; 0 if there is none. */
  f_checkId(kind: number): number {
    return this.runs.find((run) => run.kind === kind)?.id ?? 0;
  }
  /** Returns the time at which the race ends in server seconds; 0 if it is not running. */
  f_getEndTime(race: number): number {
    return this.runs.find(({ id }) => id === race)?.end ?? 0;
  }

  // Goals

  private infoOf(race: number): QuanMingCrossInfo | undefined {
    return this.$_info.find(({ $_actid }) => $_actid === race);
  }
  private stateOf(race: number, { $_taskid, $_target }: QuanMingCrossTaskCVO): ClaimState {
    const info = this.infoOf(race);
    if (info?.$_award.includes($_taskid)) return 'claimed';
    return info && info.$_progress >= $_target ? 'ready' : 'open';
  }
  f_sortlist(race: number): Goal[] {
    const description = this.table.f_getActTaskEnum(race);
    const tasks = sortByClaimState(this.table.f_getActTask(race), (task) => this.stateOf(race, task));
    return tasks.map((task) => ({
      id: task.$_taskid,
      state: this.stateOf(race, task),
      text: (description?.$_des ?? '').replace('%d', `${task.$_target}`),
      progress: this.infoOf(race)?.$_progress ?? 0,
      target: task.$_target,
      gains: task.$_gain,
      effects: task.$_gain_eff,
      claim: () => void send(QuanMingCrossAwardCMD, { $_actid: race, id: task.$_taskid }),
      go: () => openGoalLink(description?.$_linkid ?? [], description?.$_isact === 1),
    }));
  }

  override get reds(): Reds {
    const isReady = (race: number) =>
      this.table.f_getActTask(race).some((task) => this.stateOf(race, task) === 'ready');
    return {
      ...Object.fromEntries(crossRaces.map(({ kind, red }) => [red, () => isReady(this.f_checkId(kind))])),
      [RedId.CROSS_RACE_NEW]: () => models.f_getActivity().isNew(HUB, this.runs.at(-1)),
    };
  }
  override f_popUp(): boolean {
    return models.f_getActivity().announce(HUB, this.runs.at(-1));
  }
}
