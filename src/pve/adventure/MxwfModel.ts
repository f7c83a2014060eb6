import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { CMDUtil } from '../../core/net/CMDUtil';
import { type Answer, isPending } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { MaoXianConst, MaoXianEvent } from './MaoXianConst';
import {
  MaoXianBoxOpenCMD,
  type MaoXianEnemyCMD,
  type MaoXianHeroCMD,
  type MaoXianHeroHPCMD,
  type MaoXianInitCMD,
} from './messages';
import { type MaoXianBoxInfo, MaoXianEventInfo, type SweetInfo, type SweetRankInfo } from './records';
import type { MaoXianMissionCVO } from './tables';

/** By mission type: key under which the game saves that the player has read the rules. */
const SAVE_KEYS: Readonly<Record<number, string>> = {
  1: SaveDataUtil.$_MAOXIAN_TYPE_1,
  2: SaveDataUtil.$_MAOXIAN_TYPE_2,
  3: SaveDataUtil.$_MAOXIAN_TYPE_3,
  4: SaveDataUtil.$_MAOXIAN_TYPE_4,
  5: SaveDataUtil.$_MAOXIAN_TYPE_5,
};
/** Value of a key that has not been saved yet. */
const UNSAVED = '-1';

/**
 * State of the adventure: the running mission and its current board, the team with its HP, the memory board, and the
 * sweets that players give to heroes.
 */
export class MxwfModel extends BaseModel_T {
  // Mission
  /** 0 if no mission is running. */
  declare $_missionId: number;
  /** Cell on which the explorer stands, negative if there is none. */
  declare $_currentIndex: number;
  /** End of the mission in server seconds, 0 if it has no time limit. */
  declare $_time: number;
  /** Number of the current board, 1-based. */
  declare $_page: number;
  /** Events by cell. */
  declare $_eventList: Map<number, MaoXianEventInfo>;
  /** Number of taps on cells that need several taps to open. The key is "mission_column_row". */
  declare $_clickCount: Record<string, number>;
  /** Number of groups of monsters: beaten, and in total. */
  declare $_curProgress: number;
  declare $_allProgress: number;
  declare $_taskType: number;
  declare $_taskProgress: number;
  /** Explored part of the mission in percent. */
  declare $_search: number;

  // Overall progress
  /** Explored percentage of each completed mission. Not always 100, because cells can stay closed. */
  declare $_passList: ReadonlyMap<number, number>;
  /** Highest mission that the player can enter. */
  declare $_maxMissionId: number;
  /** Adventure level. */
  declare $_level: number;
  declare exp: number;

  // Team and fights
  declare private teamData: Answer<MaoXianHeroCMD>['$_heroes'];
  declare private team?: readonly ItemsModelInfo[];
  /** Remaining and maximum HP by hero id. */
  declare $_selfsHP: ReadonlyMap<number, readonly [hp: number, max: number]>;
  /** Remaining HP of monsters, by cell and monster id. */
  declare $_enemysHP: Map<number, Map<number, number>>;
  /** Group of monsters by cell. */
  declare $_grid2EnemyData: Map<number, number>;
  /** Rewards of the last fight. */
  declare $_reward: readonly [item: number, count: number][];
  /** Maximum number of heroes that can receive potions at once. */
  declare $_consumeLimitCnt: number;

  // Memory board, on which the player turns over cards to find pairs
  /** End of the time limit in server seconds, 0 before the game begins. */
  declare $_boxTime: number;
  /** Cards by index. */
  declare $_boxAllInfo: Map<number, MaoXianBoxInfo>;
  /** False until the cards are on the board, and while two different cards are shown before they turn back. */
  declare $_boxAniComplete: boolean;
  /** False while the server is opening a card. */
  get $_canClick(): boolean {
    return !isPending(MaoXianBoxOpenCMD);
  }
  /** Seconds for which all cards are still shown face up. */
  declare $_showTime: number;
  /** True while all cards are shown face up, so that the player can memorize them. */
  declare $_isInMemoryTime: boolean;

  // Sweets that players give to heroes
  /** Number of heroes who have received sweets from our own player, when the list was opened. */
  declare $_sweetCount: number;
  /** Latest ranking from the server: the players who have given sweets to a hero. */
  declare $_rankList: readonly SweetRankInfo[];
  /** The key is the hero's card. */
  declare private sweets: Map<number, SweetInfo>;

  /** The player has tapped the hint on the intelligence gauge. */
  declare private isHintSeen: boolean;

  override f_init(): void {
    this.$_missionId = 0;
    this.$_currentIndex = -1;
    this.$_time = 0;
    this.$_page = 0;
    this.$_eventList = new Map();
    this.$_passList = new Map();
    this.$_maxMissionId = 0;
    this.$_level = 0;
    this.exp = 0;
    this.f_setTeam([]);
    this.$_selfsHP = new Map();
    this.$_reward = [];
    this.$_consumeLimitCnt = 0;
    this.$_boxAniComplete = false;
    this.isHintSeen = false;
    this.$_sweetCount = 0;
    this.$_rankList = [];
    this.sweets = new Map();
    this.resetMission();
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_QINGBAO, RoleEvent.$_UPDATE_FIGHT]);
  }
  /** Resets the state that belongs to a single mission. */
  private resetMission(): void {
    this.$_clickCount = {};
    this.$_curProgress = 0;
    this.$_allProgress = 0;
    this.$_taskType = 0;
    this.$_taskProgress = 0;
    this.$_search = 0;
    this.$_enemysHP = new Map();
    this.$_grid2EnemyData = new Map();
    this.$_boxTime = 0;
    this.$_boxAllInfo = new Map();
    this.$_showTime = 0;
    this.$_isInMemoryTime = false;
  }

  // Mission

  f_maoXianEventUpdate(state: Answer<MaoXianInitCMD>): void {
    const { $_currentIndex, $_time, $_missionId, $_page, $_events } = state;
    const isNewBoard = $_missionId !== this.$_missionId || $_page !== this.$_page;
    // Remove the beaten monsters of the previous board. Otherwise, monsters in the same cells of the new board would
    // count as beaten, and the player could not fight them.
    if (isNewBoard && this.$_missionId > 0) this.forgetBeaten();
    this.$_currentIndex = $_currentIndex;
    this.$_time = $_time;
    this.$_missionId = $_missionId;
    this.$_page = $_page;
    this.$_eventList = new Map($_events.map((event) => [event.$_gridId, event]));
    if (isNewBoard) this.$_clickCount = {};
    if ($_missionId <= 0) this.resetMission();
    this.raise(MaoXianEvent.$_MXWF_EVENT_LIST);
    this.updateReds();
    if ($_missionId <= 0) this.returnToMissionList();
  }
  /** Leaves the board of a mission that has ended. */
  private returnToMissionList(): void {
    models.f_getShop().$_mxwfShopIds = [];
    const { $_view } = Manager_T;
    const board = [ViewId.MAO_XIAN, ViewId.MAO_XIAN2].find((view) => $_view.f_isOpenning(view));
    if (!board) return;
    // Close a talk that is still open, because it belongs to the mission that has ended.
    controls.$_story.f_close();
    // Keep the window with the result of the mission, which may already be open.
    $_view.f_hideAll([ViewId.MAO_XIAN_OVER]);
    open(ViewId.MAO_XIAN_ENTER1);
    $_view.f_saveToFromArgs(ViewId.MAO_XIAN_ENTER1, board);
  }
  get f_mission(): MaoXianMissionCVO | undefined {
    return this.$_missionId > 0 ? GameManager.cvo.f_getMaoXianMission().f_getCVO(this.$_missionId) : undefined;
  }
  /** Returns the event of a cell. If the server has not sent one, the cell is closed. */
  f_getEventInfo(cell: number): MaoXianEventInfo {
    const { $_CAN_NOT_OPEN } = MaoXianConst;
    return this.$_eventList.get(cell) ?? new MaoXianEventInfo({ $_gridId: cell, $_eventId: $_CAN_NOT_OPEN });
  }
  f_setEvent($_gridId: number, $_eventId: number): void {
    this.$_eventList.set($_gridId, new MaoXianEventInfo({ $_gridId, $_eventId }));
    this.raise(MaoXianEvent.$_MXWF_EVENT_SINGLE, $_gridId);
  }
  f_setProgress(beaten: number, total: number): void {
    this.$_curProgress = beaten;
    this.$_allProgress = total;
    this.raise(MaoXianEvent.$_MXWF_PROGRESS_UPDATE);
  }
  f_setTask(type: number, progress: number): void {
    this.$_taskType = type;
    this.$_taskProgress = progress;
    this.raise(MaoXianEvent.$_MXWF_TASK_UPDATE);
  }
  f_setSearch(percent: number): void {
    this.$_search = percent;
    this.raise(MaoXianEvent.$_MXWF_SEARCH_UPDATE);
  }
  f_onItem(cell: number, item: number): void {
    this.raise(MaoXianEvent.$_MXWF_ITEM_GET, [cell, item]);
    FloatMsg.f_show(word('maoXianIV46', GameManager.cvo.f_getItem().f_getCvo(item)?.f_colorName ?? ''));
  }

  // Overall progress

  f_maoXianMaxUpdate(passed: readonly (readonly [mission: number, percent: number])[]): void {
    this.$_passList = new Map(passed);
    this.unlockNextMission();
    this.raise(MaoXianEvent.$_MXWF_EVENT_MAX);
    this.updateReds();
  }
  f_setLevel(level: number, exp: number): void {
    this.$_level = level;
    this.exp = exp;
    this.unlockNextMission();
    this.raise(MaoXianEvent.$_MXWF_LEVEL_UPDATE);
    this.updateReds();
  }
  /**
   * Unlocks the mission after the last completed one, or the first mission of the adventure level if the player has not
   * completed any.
   */
  private unlockNextMission(): void {
    if (this.$_passList.size) this.$_maxMissionId = Math.max(this.$_maxMissionId, ...this.f_passed.map((id) => id + 1));
    else this.$_maxMissionId = GameManager.cvo.f_getMaoXianMission().f_getMissions(this.$_level)[0]?.id ?? 0;
  }
  private get f_passed(): number[] {
    return [...this.$_passList.keys()];
  }
  /** Returns whether the player has completed the mission and explored all of it. Only then can he sweep it. */
  f_isFinished(mission: number): boolean {
    return (this.$_passList.get(mission) ?? 0) >= 100;
  }
  /** Returns the intelligence cost of a mission, which is lower while the adventure has a bonus. */
  f_costOf(mission: MaoXianMissionCVO): number {
    return models.f_getSjjl().f_changeCount(mission.f_cost, SjjlConst.$_ID_MAOXIAN);
  }

  f_getSaveKey(type: number): string | undefined {
    return SAVE_KEYS[type];
  }
  /** Returns whether the player has not yet seen the rules of this mission type. */
  f_getIsFirstTime(type: number): boolean {
    const key = this.f_getSaveKey(type);
    return !!key && GameManager.$_save.f_getValue(key) === UNSAVED;
  }

  // Team and fights

  f_setTeam(heroes: Answer<MaoXianHeroCMD>['$_heroes']): void {
    this.teamData = heroes;
    this.team = undefined;
    this.raise(MaoXianEvent.$_MXWF_HERO_UPDATE);
  }
  /**
   * The heroes of the running mission. The list is created on first use, because it needs the player's heroes, which
   * the server sends after this team when the role enters the game.
   */
  get $_saveData(): readonly ItemsModelInfo[] {
    this.team ??= this.teamData.map(({ id, $_card, $_attrs }) => {
      // Copy the player's hero, so that line-up position and costume are kept.
      const copy = models.f_getItems().f_getHeroStore().f_getItemById(id)?.f_cloneHeroBase();
      const f_base_id = GameManager.cvo.f_getItem().f_getItemBase(ItemsConst.$_GROUP_HERO, 0, $_card);
      return Object.assign(copy ?? ItemsModelInfo.from({ id, f_base_id, $_quantity: 1 }), {
        f_heroAttr: CMDUtil.f_attrVO($_attrs),
      });
    });
    return this.team;
  }
  f_setHp(heroes: Answer<MaoXianHeroHPCMD>['$_heroes']): void {
    this.$_selfsHP = new Map(heroes.map(({ id, hp, $_hpMax }) => [id, [hp, $_hpMax]]));
    this.raise(MaoXianEvent.$_MXWF_HP_UPDATE);
  }
  f_getHp(hero: number): number {
    return this.$_selfsHP.get(hero)?.[0] ?? 0;
  }
  f_setEnemies(cells: Answer<MaoXianEnemyCMD>['$_cells']): void {
    if (!cells.length) {
      this.$_enemysHP = new Map();
      this.$_grid2EnemyData = new Map();
      return;
    }
    for (const { $_gridId, $_group, $_hp } of cells) {
      this.$_grid2EnemyData.set($_gridId, $_group);
      this.$_enemysHP.set($_gridId, new Map([...(this.$_enemysHP.get($_gridId) ?? []), ...$_hp]));
    }
    this.raise(MaoXianEvent.$_MXWF_ENEMY_HP_UPDATE);
  }
  /** Returns undefined if the monster has not lost any HP. */
  f_getMonsterHp(cell: number, card: number): number | undefined {
    return this.$_enemysHP.get(cell)?.get(card);
  }
  f_getMonsterGroup(cell: number): number | undefined {
    return this.$_grid2EnemyData.get(cell);
  }
  /** Returns whether all monsters of a cell have been beaten. False if the client does not know the monsters. */
  f_isBeaten(cell: number): boolean {
    const group = GameManager.cvo.f_getMaoXianMonster().f_getCVO(this.f_getMonsterGroup(cell) ?? 0);
    return !!group && group.$_monster.every((card) => this.f_getMonsterHp(cell, card) === 0);
  }
  private forgetBeaten(): void {
    for (const cell of [...this.$_grid2EnemyData.keys()].filter((key) => this.f_isBeaten(key))) {
      this.$_grid2EnemyData.delete(cell);
      this.$_enemysHP.delete(cell);
    }
  }
  f_setLimit(heroes: number): void {
    this.$_consumeLimitCnt = heroes;
    this.raise(MaoXianEvent.$_MXWF_LIMIT_CNT);
  }

  // Memory board

  f_updateBoxAllInfo(showTime: number, boxes: readonly MaoXianBoxInfo[]): void {
    this.$_boxAllInfo = new Map(boxes.map((card) => [card.$_index, card]));
    this.$_showTime = showTime;
    this.raise(MaoXianEvent.$_MXWF_BOX_ALL_INFO);
    if (showTime > 0) this.raise(MaoXianEvent.$_MXWF_SHOW_TIME);
  }
  f_updateBoxInfo(boxes: readonly MaoXianBoxInfo[]): void {
    for (const card of boxes) this.$_boxAllInfo.set(card.$_index, card);
    this.raise(MaoXianEvent.$_MXWF_BOX_SINGLE_INFO, boxes);
  }
  /**
   * `end` is in server seconds. `seconds` is the difference to the previous end, and `source` is what has changed it:
   * see `MaoXianBoxTimeCMD`.
   */
  f_setBoxTime(end: number, source: number, seconds: number): void {
    this.$_boxTime = end;
    this.raise(MaoXianEvent.$_MXWF_BOX_TIME, [source, seconds]);
  }
  f_onProp(type: number): void {
    this.raise(MaoXianEvent.$_MXWf_ITEM_USE, type);
  }

  // Sweets

  f_setSweets(heroes: readonly SweetInfo[], count: number): void {
    this.sweets = new Map(heroes.map((hero) => [hero.$_heroId, hero]));
    this.$_sweetCount = count;
    this.raise(MaoXianEvent.$_MXWF_SWEET_INFO);
  }
  f_setSweet(hero: SweetInfo): void {
    this.sweets.set(hero.$_heroId, hero);
    this.raise(MaoXianEvent.$_MXWF_SWEET_SINGLE, hero.$_heroId);
  }
  f_setSweetRank(list: readonly SweetRankInfo[]): void {
    this.$_rankList = list;
    this.raise(MaoXianEvent.$_MXWF_SWEET_RANK);
  }
  /**
   * Returns the name of the player whose sweets for this hero have the highest value, and the value of the sweets from
   * our own player. `card` is the hero's card.
   */
  f_getSweetInfo(card: number): readonly [leader: string, value: number] {
    const info = this.sweets.get(card);
    return [info?.$_nick ?? '', info?.$_sweetValue ?? 0];
  }

  // Hint on the intelligence gauge

  /** Returns whether the player has enough intelligence and power to enter or sweep a mission. */
  get f_canGo(): boolean {
    if (this.$_missionId > 0 || !OpenCVO.f_isOpenOne(OpenCVO.$_MXWF)) return false;
    const missions = GameManager.cvo.f_getMaoXianMission().f_getMissions(this.$_level);
    const { f_qingbao: intelligence = 0, f_fight: power = 0 } = models.$_role ?? {};
    return missions.some(
      (mission) =>
        mission.id <= this.$_maxMissionId &&
        this.f_costOf(mission) <= intelligence &&
        (mission.$_needCombat <= power || this.f_isFinished(mission.id)),
    );
  }
  /** Returns whether the intelligence gauge of the home screen shows the hint. */
  get f_isQingbaoRed(): boolean {
    const { f_qingbao: intelligence = 0 } = models.$_role ?? {};
    const isMoreThanHalfFull = intelligence > models.f_getBattle().f_totalQingBao / 2;
    return this.f_canGo && (!this.isHintSeen || isMoreThanHalfFull);
  }
  /** Returns whether the guide is already pointing at the adventure. */
  get $_aniShowing(): boolean {
    return models.f_getGuide().$_tipsObjs.has(GuideConst.$_GROUP_MAOXIAN);
  }
  /** Call when the player has tapped the gauge. This hides the hint while the gauge is at most half full. */
  f_resetAni(): void {
    this.isHintSeen = true;
    this.raise(MaoXianEvent.$_MXWF_QINGBAO_GUIDE);
  }
  override f_draw(): void {
    // Forget the tap, so that the hint appears the next time that the player can enter a mission.
    if (!this.f_canGo) this.isHintSeen = false;
    this.raise(MaoXianEvent.$_MXWF_QINGBAO_GUIDE);
  }
  override get reds(): Reds {
    return { [RedId.ADVENTURE]: () => this.f_canGo };
  }
}
