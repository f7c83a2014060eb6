import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { CountDownVO } from '../../core/net/CountDownVO';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { CrossPvpEvent, CrossPvpLabel } from '../crossladder/CrossPvpConst';
import { GROUP_ROUNDS, Phase, Stage, WeekLabel } from './ChampionshipConst';
import type {
  Kf1v1GroupInfo,
  Kf1v1GuessInfo,
  Kf1v1LastRank3Info,
  Kf1v1ReportInfo,
  Kf1v1RoleInfo,
  Kf1v1WheelGuess,
} from './records';

const WEEK_SECONDS = 7 * 24 * 3600;
/** `f_isShowHomeEff` adds this tolerance to the end of the ladder's season and to the beginning of each stage. */
const TOLERANCE_SECONDS = 10;
/** The window that invites the player to bet may open this many seconds before the player can bet. */
const INVITATION_SECONDS = 3;
/** Number of players in the first round of the knock-out. */
const KNOCK_OUT_PLAYERS = 64;
/** Number of the knock-out round with the semi-finals. */
const SEMI_FINAL = 5;

const number = (label: number) => GameManager.cvo.f_getKf1v1Week().f_number(label);

interface Round {
  $_weekWarType: number;
  $_weekWheel: number;
  $_weekGuessTs: number;
  $_weekBattleTs: number;
  $_weekNextTs: number;
}
const initialValues = {
  $_isWeekOpen: false,
  $_isWeekZan: false,
  $_weekScoreRank: 0,
  $_weekEndTs: 0,
  $_weekStatus: 0,
  $_weekActType: 0,
  $_weekStartTs: 0,
  $_weekRoleWheel: 0,
  $_weekHisRank: 0,
  $_weekRank: 0,
  $_weekScore: 0,
  $_week6WinCnt: 0,
  $_weekWarType: 0,
  $_weekWheel: 0,
  $_weekGuessTs: 0,
  $_weekBattleTs: 0,
  $_weekNextTs: 0,
  $_week6StartTs: 0,
  $_week6EndTs: 0,
  $_week7StartTs: 0,
  $_week7EndTs: 0,
  $_weekRank64Type: 1,
  $_weekSelfRank: 0,
  $_weekSelfScore: 0,
  $_weekSettleTs: 0,
  $_weekWarCdType: 0,
};
/**
 * Values while there is no live fight. `$_battleWheel` is NaN, so that every comparison with the number of a round is
 * false.
 */
const noFight = () => ({ $_battleWheel: Number.NaN, $_battleList: [], $_battleWinRid: 0 });

/** State of the championship. `CrossPvpModel` extends it with the state of the ladder. */
export abstract class ChampionshipModel extends BaseModel_T {
  // Implemented by `CrossPvpModel`
  abstract readonly $_baseInfo: { readonly $_isCross: number; readonly $_endTime: number };
  abstract readonly $_selfRankInfo: { readonly $_rank: number };

  /** True if the championship is open on this server. */
  declare $_isWeekOpen: boolean;
  /** True if the player has liked one of last week's top three. */
  declare $_isWeekZan: boolean;
  /** The player's rank in the ladder, which decides whether he takes part in the championship. */
  declare $_weekScoreRank: number;
  /** End of the season that the ladder shows, in server seconds. It can be later than the championship. */
  declare $_weekEndTs: number;

  /** 1 while a round is running. */
  declare $_weekStatus: number;
  /** The current or next stage. */
  declare $_weekActType: number;
  /** Beginning of that stage, in server seconds. */
  declare $_weekStartTs: number;
  /** Last round of the knock-out that the player has reached; 0 for none. */
  declare $_weekRoleWheel: number;
  /** The player's best rank ever. */
  declare $_weekHisRank: number;
  /** The player's rank of this week. */
  declare $_weekRank: number;
  /** The player's score of this week. */
  declare $_weekScore: number;
  /** Number of the player's victories of this week. */
  declare $_week6WinCnt: number;

  // The current round: its stage and its number (1-based). Then three times in server seconds: when betting opens, when
  // the fights begin, and when the next round begins
  declare $_weekWarType: number;
  declare $_weekWheel: number;
  declare $_weekGuessTs: number;
  declare $_weekBattleTs: number;
  declare $_weekNextTs: number;

  /** Beginning of the score stage (Saturday), in server seconds. */
  declare $_week6StartTs: number;
  /** End of the score stage. */
  declare $_week6EndTs: number;
  /** Beginning of the knock-out stage (Sunday), in server seconds. */
  declare $_week7StartTs: number;
  /** End of the knock-out stage. */
  declare $_week7EndTs: number;

  /** Round of the live fight. */
  declare $_battleWheel: number;
  /** Both players of the live fight. */
  declare $_battleList: Kf1v1RoleInfo[];
  /** Role id of the winner of the live fight. 0 until the result is public. */
  declare $_battleWinRid: number;

  /** Fights of the current round on which players can bet. */
  declare $_guessList: Kf1v1WheelGuess[];
  /** All bets of the player. */
  declare $_guessRecList: Kf1v1GuessInfo[];
  /** The past fights that were requested last. */
  declare $_weekReportList: Kf1v1ReportInfo[];
  /** The best three of last week. */
  declare $_weekRank3List: Kf1v1LastRank3Info[];
  /** True if the server has sent an empty list of them. */
  declare private isPodiumEmpty: boolean;
  /** End of the championship whose top three were last shown to the player, in server seconds. */
  declare $_weekSettleTs: number;

  // Ranking of the score stage
  declare $_weekRank64List: Kf1v1RoleInfo[];
  /** 1 if the score stage has ended. */
  declare $_weekRank64Type: number;
  declare $_weekSelfRank: number;
  declare $_weekSelfScore: number;

  /** The players of the knock-out, by group and position. Both are 1-based. */
  declare $_group64List: Map<number, Map<number, Kf1v1GroupInfo>>;
  /** The eight group winners, by position. */
  declare $_group8List: Map<number, Kf1v1GroupInfo>;

  /** The player's selection in the open tab, restored when he returns to the screen. */
  declare $_weekBackData: [tab: number, group: number] | null;
  /** Countdown to the end of the current phase. */
  declare $_weekWarCd: CountDownVO;
  /** The current phase, a value of `Phase`. */
  declare $_weekWarCdType: number;

  override f_init(): void {
    Object.assign(this, initialValues, noFight(), {
      $_guessList: [],
      $_guessRecList: [],
      $_weekReportList: [],
      $_weekRank3List: [],
      isPodiumEmpty: false,
      $_weekRank64List: [],
      $_group64List: new Map(),
      $_group8List: new Map(),
      $_weekBackData: null,
      $_weekWarCd: new CountDownVO(),
    });
  }

  // Data from the server

  /** Stores values from the server and raises the event. */
  f_storeWeek(values: Partial<ChampionshipModel>, event: string): void {
    Object.assign(this, values);
    this.updateReds();
    this.raise(event);
  }
  f_storeRound(round: Round): void {
    // When another stage begins, discard the live fight of the previous one. Both stages count their rounds from 1, so
    // it would be mistaken for a fight of the new stage. After login, there is no previous stage, so keep a live fight
    // that has already arrived.
    if (this.$_weekWarType && round.$_weekWarType !== this.$_weekWarType) Object.assign(this, noFight());
    this.f_storeWeek(round, CrossPvpEvent.$_WEEK_WHEEL_INFO);
  }
  f_storeSlots(slots: Kf1v1WheelGuess[]): void {
    this.$_guessList = slots.sort((a, b) => a.$_guessIdx - b.$_guessIdx);
    this.f_checkShowGuess();
    this.raise(CrossPvpEvent.$_WEEK_GUESS_INFO);
  }
  f_storeTopThree($_weekRank3List: Kf1v1LastRank3Info[], endTime: number): void {
    this.isPodiumEmpty = !$_weekRank3List.length;
    this.f_storeWeek({ $_weekRank3List }, CrossPvpEvent.$_WEEK_RANK3_LIST);
    if (endTime <= 0 || endTime === this.$_weekSettleTs || models.f_getBattle().f_isBattle) return;
    this.$_weekSettleTs = endTime;
    open(ViewId.KF1V1_WEEK_SETTLE);
  }
  f_storeGroups(players: readonly Kf1v1GroupInfo[]): void {
    const groups = new Map<number, Map<number, Kf1v1GroupInfo>>();
    for (const player of players) {
      const group = groups.get(player.$_groupId) ?? new Map();
      groups.set(player.$_groupId, group);
      addToGroup(group, player);
    }
    this.f_storeWeek({ $_group64List: groups }, CrossPvpEvent.$_WEEK_GROUP64_LIST);
  }
  f_storeGroupWinners(players: readonly Kf1v1GroupInfo[]): void {
    const group = new Map<number, Kf1v1GroupInfo>();
    for (const player of players) addToGroup(group, Object.assign(player, { $_groupId: 1 }));
    this.f_storeWeek({ $_group8List: group }, CrossPvpEvent.$_WEEK_GROUP8_LIST);
  }

  f_getGroup64Info(group: number, place: number): Kf1v1GroupInfo | undefined {
    return this.$_group64List.get(group)?.get(place);
  }
  f_getGroup8Info(place: number): Kf1v1GroupInfo | undefined {
    return this.$_group8List.get(place);
  }
  f_getWeekRank3(rank: number): Kf1v1LastRank3Info | undefined {
    return this.$_weekRank3List.find(({ $_lastRank }) => $_lastRank === rank);
  }

  // State of the week

  /** True if players of several servers take part. */
  get f_isWeekCross(): boolean {
    return this.$_baseInfo.$_isCross === 1;
  }
  /** True while a stage runs. */
  get f_isWeekStarting(): boolean {
    const second = serverSeconds();
    const isIn = (from: number, until: number) => from <= second && second < until;
    return isIn(this.$_week6StartTs, this.$_week6EndTs) || isIn(this.$_week7StartTs, this.$_week7EndTs);
  }
  f_isWeekEnd(): boolean {
    return this.$_week7EndTs > 0 && serverSeconds() >= this.$_week7EndTs;
  }
  /** True if the server has announced no championship. */
  f_isWeekNoWar(): boolean {
    return !this.$_week6StartTs;
  }
  /** True until the ladder's season ends. Its final ranks decide who takes part. */
  f_isWeekToRank(): boolean {
    return serverSeconds() < this.f_getWeek5SettleTs();
  }
  /** True if the player takes part in the score stage. */
  f_isCanJoinWeek6(): boolean {
    return this.$_weekScoreRank > 0 && this.$_weekScoreRank <= number(WeekLabel.TAKES_PART);
  }
  /** True if the player takes part in the knock-out. */
  f_isCanJoinWeek7(): boolean {
    return serverSeconds() >= this.$_week6EndTs && this.$_weekRank > 0 && this.$_weekRank <= KNOCK_OUT_PLAYERS;
  }
  /**
   * Returns the end of the last ladder season before the championship, in server seconds. `$_weekEndTs` can be the end
   * of a later season. The ladder has one season per week.
   */
  f_getWeek5SettleTs(): number {
    const { $_weekEndTs: end, $_week6StartTs: start } = this;
    return start && end > start ? end - WEEK_SECONDS * Math.ceil((end - start) / WEEK_SECONDS) : end;
  }
  f_getWeek6StartTs(): number {
    return this.$_week6StartTs;
  }
  f_getWeek7StartTs(): number {
    return this.$_week7StartTs;
  }
  /** Seconds until this week's championship ends. */
  f_getWeekLeftTime(): number {
    return Math.max(0, this.$_week7EndTs - serverSeconds());
  }

  // State of the round

  /** Returns the current `Phase` and its end in server seconds. */
  f_getPhase(): [phase: number, end: number] {
    const second = serverSeconds();
    if (second < this.$_weekGuessTs) return [Phase.PREPARING, this.$_weekGuessTs];
    if (second < this.$_weekBattleTs) return [Phase.BETTING, this.$_weekBattleTs];
    return [Phase.FIGHTING, this.$_weekNextTs];
  }
  f_isGuessTime2(): boolean {
    return this.f_isWeekStarting && this.f_getPhase()[0] === Phase.BETTING;
  }
  f_isPrepareTime2(): boolean {
    return this.f_isWeekStarting && this.f_getPhase()[0] === Phase.PREPARING;
  }
  /**
   * True if the player can watch a fight: the fights of its round have begun, and its winner is known. If not,
   * `showsReason` shows a message with the reason.
   */
  f_isBatleTime(wheel: number, winner: number, showsReason = false): boolean {
    const hasBegun = wheel < this.$_weekWheel || (wheel === this.$_weekWheel && serverSeconds() >= this.$_weekBattleTs);
    const canSee = !!winner && hasBegun;
    if (!canSee && showsReason) FloatMsg.f_show(word(hasBegun ? 'championshipNotOver' : 'championshipNotBegun'));
    return canSee;
  }
  f_getWheelTitle(type: number, wheel: number): string {
    if (type === Stage.SCORE) return word('championshipScoreRound', wheel);
    if (wheel > SEMI_FINAL) return word('championshipFinal');
    if (wheel === SEMI_FINAL) return word('championshipSemiFinal');
    if (wheel > GROUP_ROUNDS) return word('championshipQuarterFinal');
    const playerCount = (KNOCK_OUT_PLAYERS * 2) / 2 ** wheel;
    return word('championshipRound', playerCount, playerCount / 2);
  }

  // Bets

  /** True if the player can bet on a fight now. If not, `showsReason` shows a message with the reason. */
  f_isGuessTime(slot: Kf1v1WheelGuess | undefined, showsReason = false): boolean {
    const reason = this.betRefusal(slot);
    if (reason && showsReason) FloatMsg.f_show(word(reason));
    return !reason;
  }
  /** Returns the key of the text that says why the player cannot bet on a fight now, or null if he can. */
  private betRefusal(slot: Kf1v1WheelGuess | undefined): string | null {
    if (slot?.$_wheel !== this.$_weekWheel) return 'kf1v1WeekIV50';
    if (serverSeconds() < slot.$_guessStartTs) return 'kf1v1WeekIV48';
    return serverSeconds() >= this.$_weekBattleTs ? 'kf1v1WeekIV49' : null;
  }
  /**
   * Returns the fight on which the player is to be invited to bet: the last one in the list for which betting has
   * opened. Returns undefined if he has already bet on it.
   */
  f_getGuessInfo(): Kf1v1WheelGuess | undefined {
    const second = serverSeconds() + INVITATION_SECONDS;
    const slot = this.$_guessList.findLast(({ $_guessStartTs }) => $_guessStartTs <= second);
    return slot?.$_guessNum ? undefined : slot;
  }
  /** Opens the invitation to bet, unless the player is in a fight or has the championship screen open. */
  f_checkShowGuess(): void {
    const rule = Number(GameManager.cvo.f_getCrossPvpConst().f_getInfo(CrossPvpLabel.BETS_OPEN));
    if (!OpenCVO.f_isOpenOne(rule) || models.f_getBattle().f_isBattle) return;
    if (Manager_T.$_view.f_isOpenning(ViewId.KF1V1_WEEK)) return;
    const slot = this.f_getGuessInfo();
    if (!slot || serverSeconds() + INVITATION_SECONDS >= this.$_weekBattleTs) return;
    open(ViewId.KF1V1_PUSH_GUESS, slot);
  }

  // Red dots

  /**
   * True if the player takes part in the current or next stage. The home screen then marks his portrait. While the
   * ladder's season is running, the player's present rank in the ladder decides.
   */
  f_isShowHomeEff(): boolean {
    const second = serverSeconds();
    const [start6, start7] = [this.f_getWeek6StartTs(), this.f_getWeek7StartTs()];
    // During a stage, this stage counts.
    if (this.f_isWeekStarting) return second < start7 ? this.f_isCanJoinWeek6() : this.f_isCanJoinWeek7();
    // Between the end of the ladder's season and the knock-out, the next stage counts.
    if (this.f_getWeek5SettleTs() + TOLERANCE_SECONDS <= second && second < start7 + TOLERANCE_SECONDS) {
      return second < start6 + TOLERANCE_SECONDS ? this.f_isCanJoinWeek6() : this.f_isCanJoinWeek7();
    }
    const { $_rank } = this.$_selfRankInfo;
    return $_rank > 0 && $_rank <= number(WeekLabel.TAKES_PART);
  }
  f_invalidWeekRed(): void {
    this.updateReds();
  }
  /**
   * True if the player has unlocked the ladder and the championship. The server may send their data before that, but
   * then he cannot like anybody there, so a red dot could not go out.
   */
  protected get isUnlocked(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_CROSS_PVP);
  }
  override get reds(): Reds {
    return {
      [RedId.CHAMPION]: () => this.f_isShowHomeEff(),
      [RedId.CHAMPIONSHIP]: () => this.canLike,
    };
  }
  /**
   * True if the player can still like one of last week's top three. The client requests them only when the championship
   * screen opens, so before that, it assumes that there are some.
   */
  private get canLike(): boolean {
    return this.isUnlocked && this.$_isWeekOpen && !this.$_isWeekZan && !this.isPodiumEmpty;
  }
}

/**
 * Adds a player to a group. If the server sends two players for the same position, the second one replaces the first.
 */
function addToGroup(group: Map<number, Kf1v1GroupInfo>, player: Kf1v1GroupInfo): void {
  if (group.has(player.$_pos)) {
    const line = `-------- repeated group_id:${player.$_groupId}, pos:${player.$_pos}`;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
  }
  group.set(player.$_pos, player);
}
