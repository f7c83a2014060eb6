import { DungeonConst } from '../../battle/flow/DungeonConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { isPending } from '../../core/net/message';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { RedId } from '../../home/red/RedId';
import { continueTrial, enterTrial } from './battle';
import { NShilianBattleStartCMD } from './messages';
import { NShilianBattleInfo } from './NShilianBattleInfo';
import { NShilianConst, NShilianEvent } from './NShilianConst';
import {
  type NShilianHelpHeroData,
  NShilianHistoryData,
  NShilianNowData,
  type NShilianRankData,
  NShilianStorageData,
  type RunRewards,
} from './records';

const { $_TYPE_PUTONG, $_TAB_PUTONG, $_TEAM_NUM, $_HELP_HERO_TAG, $_GXHD_TYPE_CLIENT } = NShilianConst;
/** The player cannot choose a blessing for this many milliseconds before and after midnight. */
const MIDNIGHT_MARGIN = 3000;
const DAY = 86_400_000;
/** Values of `$_state` in the response to a victory: return to the previous screen, continue the run or end the run. */
const AfterVictory = { LEAVE: 0, CONTINUE: 1, END: 2 } as const;

type Ranks = ReadonlyMap<number, NShilianRankData>;
/**
 * The next reward for clearing a level for the first time. `state` is 0 if the player can claim it, -1 if he has
 * claimed all of them, and otherwise the level that he must clear. `level` is the level of the reward.
 */
export type FirstReward = readonly [gains: readonly GainLossVO[], state: number, level: number];

const table = () => GameManager.cvo.f_getNShilianCVO();

/**
 * State of the endless trial. There are several trials: the normal one, and a camp trial for the heroes of each camp.
 * Only one camp trial is open at a time.
 */
export class NShilianModel extends BaseModel_T {
  // By trial type: the player's progress, and his last run of today
  declare $_historyData: ReadonlyMap<number, NShilianHistoryData>;
  declare $_nowData: Map<number, NShilianNowData>;
  /** The open camp trial (0 if none is open), and its end in server seconds. */
  declare $_campType: number;
  declare $_campEndTime: number;
  // Rankings by trial type: the first three players, and the complete list
  declare $_rankDataN: Map<number, Ranks>;
  declare $_rankData: Map<number, Ranks>;
  /** The player's own rank by trial type, 0 if he is not ranked. */
  declare $_myRankMap: Map<number, number>;

  // The current run
  /** Type of the trial that the player has played today, 0 if none. Further runs today must be in the same trial. */
  declare $_battleType: number;
  /** Whether the run has ended. */
  declare $_outBattle: boolean;
  /** Heroes by position, starting at 0. Positions can be empty. The list is empty if no run is active. */
  declare $_team: readonly (NShilianHelpHeroData | undefined)[];
  declare $_teamJingling: NShilianHelpHeroData | null;
  /** Active blessing, 0 if there is none. */
  declare $_buffId: number;
  /** Blessings to choose from. */
  declare $_battleBuffRandomList: readonly number[];
  /** Level of the current or last fight. */
  declare $_inBattleLevel: number;
  /** Trial type and level of the last reported victory. */
  declare $_checkType: number;
  declare $_checkLevel: number;
  /** A value of `AfterVictory`. */
  declare $_battleEndBackState: number;
  /** Trial type of the last request for a run or a reward. */
  declare $_protoLoseType: number;
  /** A new day has begun since the player opened the trial. */
  declare $_dayChanged: boolean;

  // Team selection
  /**
   * The selected team by position, starting at 0. The first value is always 1 and stands for the main role. The others
   * are ids of heroes, or `$_HELP_HERO_TAG` for the borrowed one.
   */
  declare $_teamSelectIds: (number | undefined)[];
  /** Cards of the selected heroes. */
  declare $_teamSelectHeroIds: number[];

  // Lent and borrowed heroes
  // The hero that the player lends, and the one that he has borrowed. The lists have at most one entry
  declare $_helpOtherHero: readonly NShilianHelpHeroData[];
  declare $_helpMeHero: readonly NShilianHelpHeroData[];
  /** Heroes that friends offer, by player id. */
  declare $_otherHelpHeroMap: ReadonlyMap<number, NShilianHelpHeroData>;

  // State that views and battle results share
  declare $_gameOverRewards: RunRewards;
  /** `$_GXHD_TYPE_CLIENT` while a window shows all rewards of the run, otherwise 0. */
  declare $_gxhdOpenType: number;
  /** Rewards that the main screen shows when it opens. */
  declare $_gxhdRewards: RunRewards;
  /** Text that the main screen shows when it opens. */
  declare $_floatLvLimit: string;
  /** If true, the next response to a victory is ignored, because the player already sees the rewards of the run. */
  declare $_notDoThis: boolean;
  /** If true, the run ends after the result screen, because the next level is locked. */
  declare $_notDoThat: boolean;
  /** The player is choosing a blessing between two fights. */
  declare $_isBattleFromBattle: boolean;
  /** The client has sent the chosen blessing, and the fight begins when the server has answered. */
  declare $_isBattleFromBuff: boolean;
  /** The dialog that asks whether the player wants to leave the run, while it is open. */
  declare $_alert: { f_dispose(): void } | null;
  declare $_alertPanelOpened: boolean;

  // Red dots
  /** True if the player has not begun a run today. */
  declare $_challengeRed: boolean;
  /** True if the player can claim a first-clear reward of the normal trial. */
  declare $_firstRewardRed1: boolean;
  /** The same for the open camp trial. */
  declare $_firstRewardRed2: boolean;

  declare $_mainTabIdx: number;
  declare $_friendTabIdx: number;
  declare $_storageData: NShilianStorageData;

  override f_init(): void {
    this.$_historyData = new Map();
    this.$_nowData = new Map();
    this.$_campType = 0;
    this.$_campEndTime = 0;
    this.$_rankDataN = new Map();
    this.$_rankData = new Map();
    this.$_myRankMap = new Map();
    this.$_battleType = 0;
    this.$_outBattle = false;
    this.$_team = [];
    this.$_teamJingling = null;
    this.$_buffId = 0;
    this.$_battleBuffRandomList = [];
    this.$_inBattleLevel = 0;
    this.$_checkType = 1;
    this.$_checkLevel = 1;
    this.$_battleEndBackState = 0;
    this.$_protoLoseType = 0;
    this.$_dayChanged = false;
    this.$_teamSelectIds = [1];
    this.$_teamSelectHeroIds = [];
    this.$_helpOtherHero = [];
    this.$_helpMeHero = [];
    this.$_otherHelpHeroMap = new Map();
    this.$_gameOverRewards = [];
    this.$_gxhdOpenType = 0;
    this.$_gxhdRewards = [];
    this.$_floatLvLimit = '';
    this.$_notDoThis = false;
    this.$_notDoThat = false;
    this.$_isBattleFromBattle = false;
    this.$_isBattleFromBuff = false;
    this.$_alert = null;
    this.$_alertPanelOpened = false;
    this.$_challengeRed = false;
    this.$_firstRewardRed1 = false;
    this.$_firstRewardRed2 = false;
    this.$_mainTabIdx = $_TAB_PUTONG;
    this.$_friendTabIdx = NShilianConst.$_HELP_TAB_ME;
    this.$_storageData = new NShilianStorageData();
    this.$_storageData.f_init();
  }
  override f_newLevel(): void {
    this.f_checkRed();
  }

  // Updates from the server

  f_historyDataInit(history: ReadonlyMap<number, NShilianHistoryData>): void {
    this.$_historyData = history;
    this.f_checkRed();
  }
  f_nowDataChange(type: number, nowLevel: number, rewards: RunRewards, startLevel: number, highLevel: number): void {
    this.$_battleBuffRandomList = [];
    this.f_battleType = type;
    Object.assign(this.nowData(type), {
      $_nowLevel: nowLevel,
      $_nowRewards: rewards,
      $_startLevel: startLevel,
      $_highLevel: highLevel,
    });
    this.raise(NShilianEvent.$_NOW_DATA_CHANGE);
    // Type 0 means that a new day has ended the run.
    if (!type) {
      this.$_gxhdRewards = [];
      this.$_dayChanged = true;
      this.f_forgetChoice();
      this.raise(NShilianEvent.$_DAY_CHANGE);
    }
    this.f_checkRed();
  }
  /** Returns the last run of today in a trial, and creates it if there is none. */
  private nowData(type: number): NShilianNowData {
    const known = this.$_nowData.get(type) ?? new NShilianNowData({ $_nowType: type });
    this.$_nowData.set(type, known);
    return known;
  }
  f_campChange(type: number, end: number): void {
    this.$_campType = type;
    this.$_campEndTime = end;
    this.raise(NShilianEvent.$_CAMP_CHANGE);
    this.f_checkRed();
  }
  f_teamChange(team: NShilianModel['$_team'], spirit: NShilianHelpHeroData | null): void {
    this.$_team = team;
    this.$_teamJingling = spirit;
  }
  f_getFirstRewardBack(level: number): void {
    const type = this.$_protoLoseType;
    const history = this.$_historyData.get(type) ?? new NShilianHistoryData({ $_type: type });
    history.$_getRewardLv = level;
    this.$_historyData = new Map([...this.$_historyData, [type, history]]);
    this.raise(NShilianEvent.$_FIRST_REWARD);
    this.f_checkRed();
  }
  f_helpOtherDataChange(heroes: readonly NShilianHelpHeroData[]): void {
    this.$_helpOtherHero = heroes;
    this.raise(NShilianEvent.$_HELP_HERO_CHANGE);
  }
  f_helpMeDataChange(heroes: readonly NShilianHelpHeroData[]): void {
    const [before] = this.$_helpMeHero;
    // Remove the borrowed hero from the team selection if the player has returned him.
    if (before && before.$_baseId !== heroes[0]?.$_baseId && this.$_teamSelectIds.includes($_HELP_HERO_TAG)) {
      this.f_deleteFromSelectList($_HELP_HERO_TAG, before.$_baseId);
    }
    this.$_helpMeHero = heroes;
    this.raise(NShilianEvent.$_HELP_HERO_CHANGE);
    // Update the list, because it marks the borrowed hero.
    const isAnother = before?.$_playerId !== heroes[0]?.$_playerId;
    if (isAnother && Manager_T.$_view.f_isOpenning(ViewId.N_SHILIAN_FRIEND)) controls.$_nShilian.f_getHelpHeroList();
  }
  f_otherHelpDataChange(heroes: NShilianModel['$_otherHelpHeroMap']): void {
    this.$_otherHelpHeroMap = heroes;
    this.raise(NShilianEvent.$_HELP_HERO_CHANGE);
  }
  f_rankDataChange(type: number, own: number, ranks: Ranks): void {
    this.$_rankData.set(type, ranks);
    this.$_myRankMap.set(type, own);
    this.raise(NShilianEvent.$_RANK_CHANGE);
  }
  f_rankDataNChange(type: number, own: number, ranks: Ranks): void {
    this.$_rankDataN.set(type, ranks);
    this.$_myRankMap.set(type, own);
    this.raise(NShilianEvent.$_RANK_N_CHANGE);
  }

  // Progress

  get f_battleType(): number {
    return this.$_battleType;
  }
  set f_battleType(type: number) {
    this.$_battleType = type;
  }
  /** Trial type on the selected tab of the main screen. */
  get f_nowSelectType(): number {
    return this.$_mainTabIdx === $_TAB_PUTONG ? $_TYPE_PUTONG : this.$_campType;
  }
  f_getHighLevel(type = this.f_nowSelectType): number {
    return this.$_historyData.get(type)?.$_highLevel ?? 0;
  }
  f_getNowData(type: number): NShilianNowData | undefined {
    return this.$_nowData.get(type);
  }
  f_getNowLevel(type: number): number {
    return this.f_getNowData(type)?.$_nowLevel ?? 0;
  }
  get f_getNowRewards(): RunRewards {
    return this.f_getNowData(this.f_battleType)?.$_nowRewards ?? [];
  }
  /** True if no run is active. */
  get f_isBattleEnd(): boolean {
    return this.$_outBattle || !this.$_team.length;
  }
  /** Returns the level at which the first run of a day begins. */
  private firstLevel(type: number): number {
    return Math.max(1, this.f_getHighLevel(type) - table().f_getStartLvSub);
  }
  /** Returns the level of the next fight in a trial. */
  f_getNowChallengeLevel(type = this.f_battleType): number {
    if (!type || type !== this.$_battleType) return this.firstLevel(type || this.f_nowSelectType);
    const now = this.f_getNowData(type);
    if (!this.f_isBattleEnd) return (now?.$_nowLevel ?? 0) + 1;
    const hasFought = now && (now.$_startLevel || (now.$_highLevel && now.$_highLevel !== table().f_backLv));
    return hasFought ? (now.$_nowLevel || now.$_startLevel) + 1 : this.firstLevel(type);
  }
  /** Whether the player has cleared the last level of the selected trial today. */
  get f_isBigestLevel(): boolean {
    const type = this.f_nowSelectType;
    return !table().f_getLvCVO(type, this.f_getNowChallengeLevel(type));
  }
  /** Returns whether this is the last level of a trial. */
  f_isBigLevel(type: number, level: number): boolean {
    return !table().f_getLvCVO(type, level + 1);
  }
  /**
   * Returns whether a run in a camp trial ends after this level, because the trial has closed or the run has reached
   * its maximum number of levels.
   */
  f_isCampLimitLevel(type: number, level: number): boolean {
    if (type <= $_TYPE_PUTONG) return false;
    const from = this.f_getNowData(type)?.$_startLevel || 1;
    const { f_dailyLvLimit: limit } = table();
    return type !== this.$_campType || (limit > 0 && level - from + 1 >= limit);
  }
  /** True if the player can skip the fight, because he has cleared this level today, or much higher ones before. */
  get f_isRepeatLevel(): boolean {
    const now = this.f_getNowData(this.f_battleType);
    if (this.$_dayChanged || !this.f_battleType || !now?.$_startLevel) return false;
    const isFarBelowBest = now.$_nowLevel + table().f_getStartLvSub < this.f_getHighLevel(this.f_battleType);
    return now.$_nowLevel < now.$_highLevel || isFarBelowBest;
  }
  /** Returns whether the player has cleared this level today. Such levels bring no more rewards. */
  f_isRepeatLevel2(type: number, level: number): boolean {
    return level <= (this.f_getNowData(type)?.$_highLevel ?? 0);
  }
  /** Returns whether the player has ever cleared this level. Such levels stay unlocked. */
  f_isRepeatLevel3(type: number, level: number): boolean {
    return level <= this.f_getHighLevel(type);
  }
  f_getMaxShowLv(type: number): number {
    return this.f_getHighLevel(type);
  }
  /** Type of the camp trial that opens after the current one. */
  get f_getNextCampType(): number {
    const { $_TYPE_CAMP1, $_TYPE_CAMP3 } = NShilianConst;
    return this.$_campType < $_TYPE_CAMP1 || this.$_campType >= $_TYPE_CAMP3 ? $_TYPE_CAMP1 : this.$_campType + 1;
  }

  // Rewards

  /** Returns the next first-clear reward. */
  f_getFirstReward(type: number): FirstReward | null {
    if (!type) return null;
    const high = this.f_getHighLevel(type);
    const last = table().f_maxLv(type);
    for (let level = (this.$_historyData.get(type)?.$_getRewardLv ?? 0) + 1; level <= last; level++) {
      const gains = table().f_getLvCVO(type, level)?.$_rewardFirst;
      if (gains?.length) return [gains, level <= high ? 0 : level, level];
    }
    return [table().f_getLvCVO(type, last)?.$_rewardFirst ?? [], -1, last];
  }
  /** Returns the rewards that the run will have after this level, or null if the level brings none. */
  f_getNowRewardsNext(type = this.f_battleType, level = this.$_inBattleLevel): RunRewards | null {
    const now = this.f_getNowData(type);
    if (!now || this.f_isRepeatLevel2(type, level)) return null;
    return addRewards(now.$_nowRewards, table().f_getLvCVO(type, level)?.$_rewardAdd);
  }
  /**
   * Adds the rewards of the current level to those of the run and returns the sum. If `isWithout` is true, returns the
   * rewards of the run alone.
   */
  f_nowRewardsShow(rewards: RunRewards, isWithout = false): RunRewards {
    const { f_battleType: type, $_inBattleLevel: level } = this;
    if (isWithout || this.f_isRepeatLevel2(type, level)) return addRewards(rewards);
    return addRewards(rewards, table().f_getLvCVO(type, level)?.$_rewardAdd);
  }
  f_getRankReward(type: number, rank: number): readonly GainLossVO[] | undefined {
    const rows = table().f_getRankRewardList(type);
    return rows.find(({ $_rank1, $_rank2 }) => $_rank1 <= rank && rank <= $_rank2)?.$_reward;
  }

  // Team selection

  /** Puts a hero in the first free position of the team, or tells the player why it is not possible. */
  f_addToSelectList(id: number, card: number): void {
    const free = Array.from({ length: $_TEAM_NUM }, (_, i) => i).find((i) => i && !this.$_teamSelectIds[i]);
    const type = this.f_nowSelectType;
    const camp = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_camp;
    if (!free) FloatMsg.f_show(word('nShilianIV38'));
    else if (this.$_teamSelectHeroIds.includes(card)) FloatMsg.f_show(word('nShilianIV55'));
    else if (type !== $_TYPE_PUTONG && camp !== type - 1) FloatMsg.f_show(word('nShilianIV57'));
    else {
      this.$_teamSelectHeroIds.push(card);
      this.$_teamSelectIds[free] = id;
      this.raise(NShilianEvent.$_SELECT_HERO);
    }
  }
  f_deleteFromSelectList(id: number, card: number): void {
    this.$_teamSelectIds = this.$_teamSelectIds.map((one, i) => (i && one === id ? undefined : one));
    this.$_teamSelectHeroIds = this.$_teamSelectHeroIds.filter((one) => one !== card);
    this.raise(NShilianEvent.$_SELECT_HERO);
  }
  /** Whether the team of the run contains a borrowed hero. */
  get f_friendHeroInBattle(): boolean {
    return this.$_team.some((one) => one?.$_isHelp);
  }
  /** Maximum power of a borrowed hero. It is slightly above the player's strongest hero. */
  get f_getHeroBigestFight(): number {
    const own = models.f_getItems().f_getHeroStore().f_itemList;
    return table().f_getHelpFightLimit(Math.max(0, ...own.map((hero) => (hero.f_isHeroGroup() ? hero.f_fight : 0))));
  }

  // Course of a run

  /** Starts a run with the selected team. */
  f_beginChallenge(): void {
    // If the player taps again while the messages about the new run are arriving, do not forget its team.
    if (isPending(NShilianBattleStartCMD)) return;
    // The run has already begun, but the response was lost with the connection.
    if (this.f_battleType && !this.f_isBattleEnd) {
      this.f_beginFightBack();
      return;
    }
    const main = models.f_getItems().f_getHeroStore().f_getItemByPos(1);
    const heroes = this.$_teamSelectIds.flatMap((id, i): [number, number][] => {
      if (!i) return main ? [[main.id, 1]] : [];
      return id && id !== $_HELP_HERO_TAG ? [[id, i + 1]] : [];
    });
    const helper = this.$_teamSelectIds.indexOf($_HELP_HERO_TAG) + 1;
    // Forget the last run. As soon as the server sends a new team, the new run has begun, even if the answer is lost with
    // the connection.
    this.f_teamChange([], null);
    this.$_outBattle = false;
    controls.$_nShilian.f_sendBattleStartData(this.f_nowSelectType, heroes, helper);
  }
  /**
   * Called when the server has answered the request for a run. Starts the first fight, or lets the player choose a
   * blessing. If the server has refused the run, there is no team.
   */
  f_beginFightBack(): void {
    if (!this.$_team.length || !this.f_battleType) return;
    this.$_outBattle = false;
    this.$_dayChanged = false;
    this.$_notDoThis = false;
    this.$_notDoThat = false;
    this.$_gameOverRewards = [];
    // Remove the blessing of the last run.
    this.$_buffId = 0;
    this.f_forgetChoice();
    Manager_T.$_view.f_hide(ViewId.N_SHILIAN_READY_FIGHT);
    if (this.f_needShowBuffTip()) open(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
    else this.f_inBattle();
  }
  /**
   * Starts the next fight. If `isInPlace` is true, the fight begins at the place where the last one has ended, without a
   * loading screen.
   */
  f_inBattle(isInPlace = false): void {
    const info = this.f_getBattleInfo();
    if (!info) DungeonConst.f_backLastView(SceneType.$_NSHILIAN, isInPlace);
    else {
      // After a lost connection, the map must be loaded again.
      if (isInPlace && models.f_getBattle().f_isBattle) continueTrial(info);
      else enterTrial(info);
    }
  }
  /** Returns the data of the next fight, or undefined if no run is active. */
  f_getBattleInfo(): NShilianBattleInfo | undefined {
    const level = this.f_getNowChallengeLevel();
    const row = table().f_getLvCVO(this.f_battleType, level);
    if (!row || this.f_isBattleEnd) return undefined;
    this.$_inBattleLevel = level;
    return Object.assign(new NShilianBattleInfo(), {
      $_bossList: row.$_bossIds,
      $_battleTime: 1000 * row.$_timeLimit,
      $_sceneId: row.$_sceneId,
      $_gains: addRewards(this.f_getNowRewards),
    });
  }
  /** Stores the team's remaining HP and anger after a fight. */
  f_setLeft(left: readonly (readonly [position: number, hp: number, anger: number])[]): void {
    for (const [position, hp, anger] of left) {
      const isSpirit = position === this.$_teamJingling?.$_position;
      const one = isSpirit ? this.$_teamJingling : this.$_team[position - 1];
      if (!isSpirit) one?.$_attr.put(AttrType.$_CUR_HP, hp);
      one?.$_attr.put(AttrType.$_anger, anger);
    }
  }
  /** To report a victory, call `f_endBattle(false, true)`. To end the run, call `f_endBattle(true)`. */
  f_endBattle(isLeaving = false, isVictory = false): void {
    const control = controls.$_nShilian;
    const { f_battleType: type, $_inBattleLevel: level } = this;
    // The player may have unlocked the next level of the trial since the last fight.
    this.$_notDoThat = false;
    if (!isLeaving && this.isNextLevelLocked(type)) {
      if (this.f_onEnterClick()) {
        this.$_notDoThis = true;
        control.f_sendBattleEndData(type, level, []);
        return;
      }
      this.$_notDoThat = true;
    }
    const team = this.$_team.flatMap((one): [number, number, number][] => {
      const hp = one?.$_attr.f_getAttrValue(AttrType.$_CUR_HP) ?? -1;
      return one && hp >= 0 ? [[one.$_position, hp, one.$_attr.f_getAttrValue(AttrType.$_anger)]] : [];
    });
    if (!isLeaving && isVictory && this.$_dayChanged) {
      // The server has already ended the run at midnight, so do not report the victory.
      this.f_battleEndBack(AfterVictory.END, []);
    } else if (!isLeaving && team.length) {
      const spirit = this.$_teamJingling;
      if (spirit) team.push([spirit.$_position, 0, spirit.$_attr.f_getAttrValue(AttrType.$_anger)]);
      control.f_sendBattleEndData(type, level, team);
    } else {
      this.$_outBattle = true;
      control.f_endBattle();
    }
  }
  /** If the next level is locked, prepares the message for the main screen and returns true. */
  private isNextLevelLocked(type: number): boolean {
    const next = table().f_getLvCVO(type, this.f_getNowLevel(type) + 2);
    if (!next || next.f_isOk || this.f_isRepeatLevel3(type, next.id)) return false;
    this.$_floatLvLimit = word('nShilianIV75', next.$_cond?.$_value, next.id);
    return true;
  }
  /** Called with the response to a victory. */
  f_battleEndBack(state: number, rewards: RunRewards): void {
    if (this.$_notDoThis) {
      this.$_notDoThis = false;
      return;
    }
    this.nowData(this.f_battleType).$_nowRewards = [...rewards] as [number, number][];
    if (!this.$_dayChanged) this.$_gameOverRewards = rewards;
    const isLast =
      this.f_isBigLevel(this.$_checkType, this.$_checkLevel) ||
      this.f_isCampLimitLevel(this.$_checkType, this.$_checkLevel);
    this.$_checkType = this.$_checkLevel = 1;
    this.$_battleEndBackState = isLast ? AfterVictory.END : state;
    if (this.$_battleEndBackState === AfterVictory.LEAVE) {
      DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
      return;
    }
    this.$_outBattle = this.$_battleEndBackState === AfterVictory.END;
    modes.settle(SceneType.$_NSHILIAN, true);
  }
  /** Shows the rewards of the run. Closing their window ends the run. Returns false if there are no rewards. */
  f_onEnterClick(): boolean {
    const now = this.f_getNowData(this.f_battleType);
    const rewards = now ? this.f_nowRewardsShow(now.$_nowRewards) : [];
    return this.f_showRunRewards(rewards);
  }
  /** Like `f_onEnterClick`, but with the given rewards. */
  f_showRunRewards(rewards: RunRewards): boolean {
    if (!rewards.length) return false;
    this.$_gxhdOpenType = $_GXHD_TYPE_CLIENT;
    open(ViewId.GONG_XI_HUO_DE, rewards, SceneType.$_NSHILIAN);
    return true;
  }
  /** Ends the run and returns to the previous screen. */
  f_onEnterClickFalse(): void {
    this.f_endBattle(true);
    DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
  }

  // Blessings

  /** Returns whether the player must choose a blessing before the next fight. */
  f_needShowBuffTip(type = this.f_battleType): boolean {
    const first = this.f_getNowData(type)?.$_startLevel || this.firstLevel(type);
    return !this.$_buffId || (this.f_getNowChallengeLevel(type) - first) % table().f_getStartLvSub === 0;
  }
  get f_isMidnight(): boolean {
    const clock = serverClock();
    const since = clock.f_serverTime - 1000 * clock.f_getZeroSec();
    return Math.min(since, DAY - since) < MIDNIGHT_MARGIN;
  }
  /** Cancels the fight that waits for the choice of a blessing. */
  f_forgetChoice(): void {
    this.$_isBattleFromBattle = this.$_isBattleFromBuff = false;
  }
  f_setBuffId(buff: number): void {
    this.$_buffId = buff;
    const { $_isBattleFromBattle: isInPlace } = this;
    // Start the fight only if this is the response to the player's choice.
    if (!buff || !this.$_isBattleFromBuff) return;
    this.f_forgetChoice();
    Manager_T.$_view.f_hide(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
    this.f_inBattle(isInPlace);
  }

  // Red dots

  f_checkRed(): void {
    const isOpen = OpenCVO.f_isOpenOne(OpenCVO.$_WUJIN_SHILIAN);
    const isClaimable = (type: number) => isOpen && this.f_getFirstReward(type)?.[1] === 0;
    this.$_firstRewardRed1 = isClaimable($_TYPE_PUTONG);
    this.$_firstRewardRed2 = isClaimable(this.$_campType);
    this.$_challengeRed = isOpen && !this.f_battleType;
    this.raise(NShilianEvent.$_CHECK_RED);
    this.updateReds();
  }
  override get reds(): Reds {
    return { [RedId.TRIAL]: () => this.$_firstRewardRed1 || this.$_firstRewardRed2 || this.$_challengeRed };
  }
}

/** Returns a new list that contains the rewards and the added ones. */
function addRewards(rewards: RunRewards, added: readonly GainLossVO[] = []): [number, number][] {
  const all = rewards.map(([item, count]): [number, number] => [item, count]);
  for (const { $_baseId, num } of added) {
    const same = all.find(([item]) => item === $_baseId);
    if (same) same[1] += num;
    else all.push([$_baseId, num]);
  }
  return all;
}
