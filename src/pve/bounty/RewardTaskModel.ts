import type { GainLossVO } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { RewardTaskLent, RewardTaskState } from './messages';
import { HELP_PLACES, Help, RewardTaskConst, RewardTaskEvent } from './RewardTaskConst';
import type { RewardTaskCVO } from './tables';
import type { Candidate, TaskRequirements } from './team';
import { RewardTaskLevelTips } from './views/RewardTaskLevelTips';

const { $_REWARD_TASK_PERSON, $_REWARD_TASK_TEAM } = RewardTaskConst;
/** Milliseconds between two checks of the red dot. */
const RED_DOT_INTERVAL = 10_000;
/** Id of a constant in the charge table: the rate by which the bounty privilege shortens tasks. */
const TIME_CUT = 5;

/**
 * A task on a board. `start` is when the task began, in server seconds. It is 0 if the task has not begun, and negative
 * if the player has claimed the reward. `isCut` is true if the task began with the bounty privilege.
 */
export type TaskEntry = readonly [task: number, start: number, isCut: boolean];
const NONE: TaskEntry = [0, 0, false];

const rowOf = (task: number) => GameManager.cvo.f_getRewardTask().f_getCVO(task);

/**
 * Bounties: two boards with tasks on which the player sends heroes. The tasks of the first board need only his own
 * heroes. Those of the team board also need a hero that another player lends. Each task has a slot, which is its number
 * on the board. A hero on a task is "away": he can still fight, but cannot do another task of the same board.
 */
export class RewardTaskModel extends BaseModel_T {
  /** Flag for `f_invalidate`: the red dots may have changed. */
  static readonly $_RED_CHECK_TASK = 1;

  /** Bounty level, and the number of finished tasks on each board that count towards the next level. */
  declare $_levelData: { $_level?: number; $_personCnt?: number; $_teamCnt?: number };
  // Slots of each board, in the order in which the screen shows them
  declare $_personIdList: readonly number[] | undefined;
  declare $_teamIdList: readonly number[] | undefined;
  // Tasks of each board, by slot
  declare $_personTaskData: Map<number, TaskEntry>;
  declare $_teamTaskData: Map<number, TaskEntry>;
  /** Ids of the heroes who are away, by board. */
  declare $_workingData: Map<number, readonly number[]>;
  /**
   * The heroes that the player lends, by 0-based index in the list. `task` is the id of the task that the hero is doing
   * for another player, or 0.
   */
  declare $_helpPosData: ReadonlyMap<number, readonly [hero: number, task: number]>;
  /** Heroes that other players lend. */
  declare $_helpHeroData: ReadonlyMap<number, ItemsModelInfo>;
  declare $_helpIdList: readonly number[];
  // Free refreshes that are left today, for each board
  declare $_freeTimes: number | undefined;
  declare $_freeTimesTeam: number | undefined;
  /** The task that the player has just started, until the server answers. */
  declare private starting: { board: number; slot: number } | null;
  /** The hero that the player has just lent, until the server answers. Otherwise 0. */
  declare private lending: number;

  override f_init(): void {
    this.$_levelData = {};
    this.$_personIdList = undefined;
    this.$_teamIdList = undefined;
    this.$_personTaskData = new Map();
    this.$_teamTaskData = new Map();
    this.$_workingData = new Map();
    this.$_helpPosData = new Map();
    this.$_helpHeroData = new Map();
    this.$_helpIdList = [];
    this.$_freeTimes = undefined;
    this.$_freeTimesTeam = undefined;
    this.starting = null;
    this.lending = 0;
    this.redsDependOn(this, [RewardTaskEvent.$_REWARD_TASK_INFO_UPDATE, RewardTaskEvent.$_REWARD_REFLASH_RED]);
    Manager_T.$_render.f_add(this.updateReds, this, RED_DOT_INTERVAL);
  }

  // Boards

  private entriesOf(board: number): Map<number, TaskEntry> | undefined {
    return { [$_REWARD_TASK_PERSON]: this.$_personTaskData, [$_REWARD_TASK_TEAM]: this.$_teamTaskData }[board];
  }
  f_getTaskIdList(board: number): readonly number[] {
    return (board === $_REWARD_TASK_TEAM ? this.$_teamIdList : this.$_personIdList) ?? [];
  }
  /** Returns whether the server has sent this board. */
  f_isKnown(board: number): boolean {
    return !!(board === $_REWARD_TASK_TEAM ? this.$_teamIdList : this.$_personIdList);
  }
  f_getTask(board: number, slot: number): TaskEntry {
    return this.entriesOf(board)?.get(slot) ?? NONE;
  }
  /** Returns whether the panel has a tab for this board. */
  f_hasBoard(board: number): boolean {
    return board === $_REWARD_TASK_PERSON || !!this.$_teamIdList;
  }
  /** Replaces the tasks of a board. Ignores tasks that the table does not contain. */
  f_updateTasks(board: number, tasks: readonly RewardTaskState[]): void {
    const entries = this.entriesOf(board);
    if (!entries) return;
    const known = tasks.filter(({ $_task }) => rowOf($_task));
    entries.clear();
    for (const { $_slot, $_task, $_start, $_isCut } of known) entries.set($_slot, [$_task, $_start, $_isCut]);
    // If the response to a start was lost with the connection, the new list shows whether the task has begun.
    const { starting } = this;
    if (starting?.board === board && this.f_getTask(board, starting.slot)[1] > 0) this.announceStart();
    const slots = known.map(({ $_slot }) => $_slot);
    if (board === $_REWARD_TASK_TEAM) this.$_teamIdList = slots;
    else this.$_personIdList = slots;
    this.f_dispatchAllTaskUpdate();
    this.updateReds();
  }
  f_updateOneTaskInfo(board: number, slot: number, start: number, isCut: boolean): void {
    const entries = this.entriesOf(board);
    const old = entries?.get(slot);
    if (old) entries?.set(slot, [old[0], start, isCut]);
    if (this.starting?.board === board && this.starting.slot === slot) {
      if (start > 0) this.announceStart();
      else this.starting = null;
    }
    if (start < 0) this.f_dispatchAllTaskUpdate();
    else this.f_dispatchUpdateTaskInfo();
    this.updateReds();
  }
  private announceStart(): void {
    FloatMsg.f_show(word('rewardTaskIV4'));
    this.starting = null;
  }
  /** Call after sending the request that starts a task. */
  f_expectStart(board: number, slot: number): void {
    this.starting = { board, slot };
  }
  f_updateFree(person: number, team: number): void {
    this.$_freeTimes = person;
    this.$_freeTimesTeam = team;
    this.raise(RewardTaskEvent.$_REWARD_FREE_UPDATE);
  }
  /** Returns the number of free refreshes that are left today. */
  f_getFree(board: number): number {
    return (board === $_REWARD_TASK_TEAM ? this.$_freeTimesTeam : this.$_freeTimes) ?? 0;
  }

  /** Returns the duration of a task in seconds. */
  f_getDuration([task, , isCut]: TaskEntry): number {
    const time = rowOf(task)?.$_time ?? 0;
    const cut = isCut ? (GameManager.cvo.f_getCharge().f_getLabel(TIME_CUT)?.f_getNumber() ?? 0) : 0;
    return cut > 0 ? Math.max(1, Math.ceil((time * (FULL_RATE - cut)) / FULL_RATE)) : time;
  }
  /** Returns the rewards of a task. If it has not begun, the bounty privilege increases them. */
  f_getAward([task, start]: TaskEntry): readonly GainLossVO[] {
    const award = rowOf(task)?.$_award ?? [];
    const extraRate = start ? 0 : models.f_getTequan().f_getXsGainAdd();
    const increased = (num: number) => Math.floor((num * (FULL_RATE + extraRate)) / FULL_RATE);
    return extraRate > 0 ? award.map((gain) => Object.assign(gain.f_clone(), { num: increased(gain.num) })) : award;
  }
  /** Returns the seconds until a running task is finished, 0 or less if it is already finished. */
  f_getLeft(entry: TaskEntry): number {
    return entry[1] + this.f_getDuration(entry) - serverSeconds();
  }
  /** Returns whether the player can claim a reward on this board. */
  private hasAward(board: number): boolean {
    const entries = [...(this.entriesOf(board)?.values() ?? [])];
    return entries.some((entry) => entry[1] > 0 && this.f_getLeft(entry) < 0);
  }
  f_havePerAward(): boolean {
    return this.hasAward($_REWARD_TASK_PERSON);
  }
  f_haveTeamAward(): boolean {
    return this.hasAward($_REWARD_TASK_TEAM);
  }
  /** Returns whether the player has a free refresh of the first board, `$_REWARD_TASK_PERSON`. */
  f_isCheckFree(): boolean {
    return this.f_getFree($_REWARD_TASK_PERSON) > 0;
  }

  f_updateLevelData($_level: number, $_personCnt: number, $_teamCnt: number): void {
    const oldLevel = this.$_levelData.$_level;
    this.$_levelData = { $_level, $_personCnt, $_teamCnt };
    if (oldLevel !== undefined && $_level > oldLevel) Manager_T.$_tip.f_show(RewardTaskLevelTips).f_setData($_level);
    this.raise(RewardTaskEvent.$_REWARD_TASK_LEVEL_UPDATE);
  }

  // Heroes

  /** Returns the ids of the heroes who are away on tasks of this board. */
  f_getWorkingList(board: number): readonly number[] {
    return this.$_workingData.get(board) ?? [];
  }
  f_updateWorkingList(board: number, heroes: readonly number[]): void {
    this.$_workingData.set(board, heroes);
    this.raise(RewardTaskEvent.$_REWARD_TASK_WORKING);
  }
  /** Returns the heroes whom the player can send on tasks of this board, in the order in which he got them. */
  f_getFreeHeroes(board: number): ItemsModelInfo[] {
    const store = models.f_getItems().f_getHeroStore();
    const away = new Set(this.f_getWorkingList(board));
    const present = store.f_heroIdList.flatMap((id) => (away.has(id) ? [] : (store.f_getItemById(id) ?? [])));
    return present.filter((hero) => hero.f_isCanBattle && !hero.f_heroCVO?.f_isMainRole);
  }
  /** Returns the tasks of a board that have not begun, except the one in slot `except`. */
  f_getOffered(board: number, except: number): (TaskRequirements & { row: RewardTaskCVO })[] {
    return this.f_getTaskIdList(board).flatMap((slot) => {
      const [task, start] = this.f_getTask(board, slot);
      const row = start || slot === except ? undefined : rowOf(task);
      return row ? [{ row, needs: row.$_condition, places: row.$_count }] : [];
    });
  }

  // Lending

  /** Returns whether the player lends this hero to others. */
  f_isHelp({ id }: { id: number }): boolean {
    for (const [hero] of this.$_helpPosData.values()) if (hero && hero === id) return true;
    return false;
  }
  /** Returns the hero that the player lends at this index of the list, and his task. Both are 0 if there is none. */
  f_getHeroId(index: number): readonly [hero: number, task: number] {
    return this.$_helpPosData.get(index) ?? [0, 0];
  }
  /** Number of heroes that the player can still lend. */
  get f_helpLeft(): number {
    return HELP_PLACES - [...this.$_helpPosData.values()].filter(([hero]) => hero > 0).length;
  }
  /** Returns whether the player can lend more heroes and has not opened the lending window today. */
  f_isHelpRed(): boolean {
    const lastVisit = Number(GameManager.$_save.f_getValue(SaveDataUtil.$_REWARD_HELP_RED));
    const today = serverClock().f_getServerOpenDay();
    return (lastVisit < 0 || today > lastVisit) && this.f_helpLeft > 0;
  }
  /** Call after sending a request to lend a hero or take him back. `type` is a value of `Help`. */
  f_expectHelp(type: number, hero: number): void {
    this.lending = type === Help.LEND ? hero : 0;
  }
  f_updateHelpPos(lent: readonly RewardTaskLent[]): void {
    this.$_helpPosData = new Map(lent.map(({ $_index, $_heroID, $_task }) => [$_index, [$_heroID, $_task]]));
    if (this.lending && this.f_isHelp({ id: this.lending })) FloatMsg.f_show(word('rewardTaskIV12'));
    this.lending = 0;
    // The player can neither use lent heroes in fights nor as material, so the red dots of heroes change.
    models.f_hero.f_invalidGrowRed();
    models.f_hero.f_invalidBattleRed();
    this.f_dispatchUpdateHelpIdList();
  }
  /** Returns a hero that another player lends. */
  f_getHelpHero(id: number): ItemsModelInfo | undefined {
    return this.$_helpHeroData.get(id);
  }
  f_updateHelpHeroData(heroes: readonly ItemsModelInfo[]): void {
    this.$_helpHeroData = new Map(heroes.map((hero) => [hero.id, hero]));
    this.$_helpIdList = heroes.map(({ id }) => id);
    models.f_hero.f_invalidGrowRed();
    models.f_getItems().f_invalidate(ItemsConst.$_RED_CHECK_EQM);
    this.raise(RewardTaskEvent.$_REWARD_TASK_HELPLIST_UPDATE);
  }

  f_dispatchAllTaskUpdate(): void {
    this.raise(RewardTaskEvent.$_REWARD_TASL_ALL_LIST);
  }
  f_dispatchUpdateTaskInfo(): void {
    this.raise(RewardTaskEvent.$_REWARD_TASK_INFO_UPDATE);
  }
  f_dispatchUpdateHelpIdList(): void {
    this.raise(RewardTaskEvent.$_REWARD_TASK_HELP_UPDATE);
  }

  f_invalidCheckRed(): void {
    this.updateReds();
  }
  f_checkRed(): boolean {
    return this.f_havePerAward() || this.f_isCheckFree();
  }
  override get reds(): Reds {
    return { [RedId.BOUNTY]: () => this.f_checkRed(), [RedId.BOUNTY_TIP]: () => false };
  }
}

/** Returns the properties of a hero on which the requirements of tasks depend. */
export const candidateOf = (hero: ItemsModelInfo): Candidate => ({
  id: hero.id,
  star: hero.f_getStar(),
  camp: hero.f_heroCVO?.$_camp ?? 0,
  card: hero.f_heroCVO?.id ?? 0,
});
