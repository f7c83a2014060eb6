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

const RED = 1;
const WEEK = 7 * 24 * 3600;
/** Seconds within which the server announces that a stage has begun. */
const ANNOUNCEMENT_SECONDS = 10;
/** The player is invited to bet up to this many seconds before betting opens. */
const INVITATION_SECONDS = 3;
const IN_KNOCK_OUT = 64;
/** First round with a name of its own. */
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
  // Values that come with the ladder's messages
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
/** Values without a live fight. NaN compares as false with every round. */
const noFight = () => ({ $_battleWheel: Number.NaN, $_battleList: [], $_battleWinRid: 0 });

/** State of the championship. `CrossPvpModel`, the model of ladder and championship, extends it. */
export abstract class ChampionshipModel extends BaseModel_T {
  // Provided by the ladder
  abstract readonly $_baseInfo: { readonly $_isCross: number; readonly $_endTime: number };
  abstract readonly $_selfRankInfo: { readonly $_rank: number };

  /** True if the championship is open on this server. */
  declare $_isWeekOpen: boolean;
  /** True if the player has liked one of last week's top three. */
  declare $_isWeekZan: boolean;
  /** The player's rank in the ladder, which decides whether he takes part. */
  declare $_weekScoreRank: number;
  /** End of the ladder's season, in server seconds. */
  declare $_weekEndTs: number;

  /** 1 while a round is running. */
  declare $_weekStatus: number;
  /** The current or next stage, and its beginning in server seconds. */
  declare $_weekActType: number;
  declare $_weekStartTs: number;
  /** Last round of the knock-out that the player has reached; 0 for none. */
  declare $_weekRoleWheel: number;
  // The player's best rank ever, and his rank, score and number of victories of this week
  declare $_weekHisRank: number;
  declare $_weekRank: number;
  declare $_weekScore: number;
  declare $_week6WinCnt: number;

  // Current round
  declare $_weekWarType: number;
  declare $_weekWheel: number;
  declare $_weekGuessTs: number;
  declare $_weekBattleTs: number;
  declare $_weekNextTs: number;

  // Beginning and end of the score stage (Saturday) and of the knock-out (Sunday), in server seconds
  declare $_week6StartTs: number;
  declare $_week6EndTs: number;
  declare $_week7StartTs: number;
  declare $_week7EndTs: number;

  // The live fight; the winner is 0 until the result is public
  declare $_battleWheel: number;
  declare $_battleList: Kf1v1RoleInfo[];
  declare $_battleWinRid: number;

  declare $_guessList: Kf1v1WheelGuess[];
  declare $_guessRecList: Kf1v1GuessInfo[];
  declare $_weekReportList: Kf1v1ReportInfo[];
  /** The best three of last week. */
  declare $_weekRank3List: Kf1v1LastRank3Info[];
  /** Time of the last settlement that the player has seen, in server seconds. */
  declare $_weekSettleTs: number;

  // Ranking of the score stage
  declare $_weekRank64List: Kf1v1RoleInfo[];
  declare $_weekRank64Type: number;
  declare $_weekSelfRank: number;
  declare $_weekSelfScore: number;

  // Knock-out, by group and position
  declare $_group64List: Map<number, Map<number, Kf1v1GroupInfo>>;
  declare $_group8List: Map<number, Kf1v1GroupInfo>;

  // State of the screen
  declare $_weekBackData: [tab: number, group: number, bet?: number] | null;
  declare $_weekWarCd: CountDownVO;
  /** One of `Phase`. */
  declare $_weekWarCdType: number;

  /** Keys of the fights for which the player has been invited to bet. */
  declare private invited: Set<string>;

  override f_init(): void {
    Object.assign(this, initialValues, noFight(), {
      $_guessList: [],
      $_guessRecList: [],
      $_weekReportList: [],
      $_weekRank3List: [],
      $_weekRank64List: [],
      $_group64List: new Map(),
      $_group8List: new Map(),
      $_weekBackData: null,
      $_weekWarCd: new CountDownVO(),
      invited: new Set(),
    });
  }

  // Data from the server

  f_tellWeek(values: Partial<ChampionshipModel>, event: string): void {
    Object.assign(this, values);
    this.f_invalidWeekRed();
    this.raise(event);
  }
  f_newRound(round: Round): void {
    // Both stages count their rounds from 1, so discard the live fight of the previous stage. After login there is no
    // previous stage: the server has sent the live fight of this round just before.
    if (this.$_weekWarType && round.$_weekWarType !== this.$_weekWarType) Object.assign(this, noFight());
    this.f_tellWeek(round, CrossPvpEvent.$_WEEK_WHEEL_INFO);
  }
  f_newSlots(slots: Kf1v1WheelGuess[]): void {
    this.$_guessList = slots.sort((a, b) => a.$_guessIdx - b.$_guessIdx);
    this.f_checkShowGuess();
    this.raise(CrossPvpEvent.$_WEEK_GUESS_INFO);
  }
  f_newBest($_weekRank3List: Kf1v1LastRank3Info[], settled: number): void {
    this.f_tellWeek({ $_weekRank3List }, CrossPvpEvent.$_WEEK_RANK3_LIST);
    if (settled <= 0 || settled === this.$_weekSettleTs || models.f_getBattle().f_isBattle) return;
    this.$_weekSettleTs = settled;
    open(ViewId.KF1V1_WEEK_SETTLE);
  }
  f_newGroups(places: readonly Kf1v1GroupInfo[]): void {
    const groups = new Map<number, Map<number, Kf1v1GroupInfo>>();
    for (const one of places) {
      const group = groups.get(one.$_groupId) ?? new Map();
      groups.set(one.$_groupId, group);
      addToGroup(group, one);
    }
    this.f_tellWeek({ $_group64List: groups }, CrossPvpEvent.$_WEEK_GROUP64_LIST);
  }
  f_newLastEight(places: readonly Kf1v1GroupInfo[]): void {
    const group = new Map<number, Kf1v1GroupInfo>();
    for (const one of places) addToGroup(group, Object.assign(one, { $_groupId: 1 }));
    this.f_tellWeek({ $_group8List: group }, CrossPvpEvent.$_WEEK_GROUP8_LIST);
  }

  /**
   * Key that changes when a round begins and when its winners are known. Lists of fights and scores must then be
   * requested again.
   */
  get roundState(): string {
    const winners = this.$_guessList.map(({ $_winRid }) => $_winRid);
    return [this.$_weekWarType, this.$_weekWheel, ...winners].join();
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
  /** True until the ladder's season ends, which decides who takes part. */
  f_isWeekToRank(): boolean {
    return serverSeconds() < this.f_getWeek5SettleTs();
  }
  f_isCanJoinWeek6(): boolean {
    return this.$_weekScoreRank > 0 && this.$_weekScoreRank <= number(WeekLabel.TAKES_PART);
  }
  f_isCanJoinWeek7(): boolean {
    return serverSeconds() >= this.$_week6EndTs && this.$_weekRank > 0 && this.$_weekRank <= IN_KNOCK_OUT;
  }
  /** End of the ladder's season before the score stage. Later, the server sends the end of the next season. */
  f_getWeek5SettleTs(): number {
    const { $_weekEndTs: end, $_week6StartTs: start } = this;
    return start && end > start ? end - WEEK * Math.ceil((end - start) / WEEK) : end;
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
  /** True if the fight of a round can be watched: only after it has ended for all players. */
  f_isBatleTime(wheel: number, winner: number, isTold = false): boolean {
    const isOver = wheel < this.$_weekWheel || (wheel === this.$_weekWheel && serverSeconds() >= this.$_weekBattleTs);
    const canSee = !!winner && isOver;
    if (!canSee && isTold) FloatMsg.f_show(word('championshipNotOver'));
    return canSee;
  }
  f_getWheelTitle(type: number, wheel: number): string {
    if (type === Stage.SCORE) return word('championshipScoreRound', wheel);
    if (wheel > SEMI_FINAL) return word('championshipFinal');
    if (wheel === SEMI_FINAL) return word('championshipSemiFinal');
    const left = (IN_KNOCK_OUT * 2) / 2 ** wheel;
    return wheel > GROUP_ROUNDS ? word('championshipQuarterFinal') : word('championshipRound', left, left / 2);
  }

  // Bets

  f_isGuessTime(slot: Kf1v1WheelGuess | undefined, isTold = false): boolean {
    const why = this.betRefusal(slot);
    if (why && isTold) FloatMsg.f_show(word(why));
    return !why;
  }
  private betRefusal(slot: Kf1v1WheelGuess | undefined): string | null {
    if (slot?.$_wheel !== this.$_weekWheel) return 'kf1v1WeekIV50';
    if (serverSeconds() < slot.$_guessStartTs) return 'kf1v1WeekIV48';
    return serverSeconds() >= this.$_weekBattleTs ? 'kf1v1WeekIV49' : null;
  }
  private keyOf({ $_wheel, $_guessIdx }: Kf1v1WheelGuess): string {
    return `${this.$_week6StartTs}-${this.$_weekWarType}-${$_wheel}-${$_guessIdx}`;
  }
  /** Returns the newest fight that accepts bets, unless the player has bet on it or was invited before. */
  f_getGuessInfo(): Kf1v1WheelGuess | undefined {
    const slot = this.$_guessList.at(-1);
    return slot && !slot.$_guessNum && !this.invited.has(this.keyOf(slot)) ? slot : undefined;
  }
  /** Invites the player to bet, unless he is fighting or sees the championship already. */
  f_checkShowGuess(): void {
    const rule = Number(GameManager.cvo.f_getCrossPvpConst().f_getInfo(CrossPvpLabel.BETS_OPEN));
    if (!OpenCVO.f_isOpenOne(rule) || models.f_getBattle().f_isBattle) return;
    if (Manager_T.$_view.f_isOpenning(ViewId.KF1V1_WEEK)) return;
    const slot = this.f_getGuessInfo();
    const second = serverSeconds() + INVITATION_SECONDS;
    if (!slot || slot.$_guessNum || second < slot.$_guessStartTs || second >= this.$_weekBattleTs) return;
    this.invited.add(this.keyOf(slot));
    open(ViewId.KF1V1_PUSH_GUESS, slot);
  }

  // Red dots

  /** True if the home screen marks the player's portrait because he takes part. */
  f_isShowHomeEff(): boolean {
    const second = serverSeconds();
    const [start6, start7] = [this.f_getWeek6StartTs(), this.f_getWeek7StartTs()];
    if (this.f_isWeekStarting) return second < start7 ? this.f_isCanJoinWeek6() : this.f_isCanJoinWeek7();
    if (this.f_getWeek5SettleTs() + ANNOUNCEMENT_SECONDS <= second && second < start7 + ANNOUNCEMENT_SECONDS) {
      return second < start6 + ANNOUNCEMENT_SECONDS ? this.f_isCanJoinWeek6() : this.f_isCanJoinWeek7();
    }
    const { $_rank } = this.$_selfRankInfo;
    return $_rank > 0 && $_rank <= number(WeekLabel.TAKES_PART);
  }
  f_invalidWeekRed(): void {
    this.f_invalidate(RED);
  }
  override get reds(): Reds {
    return {
      [RedId.CHAMPION]: () => this.f_isShowHomeEff(),
      [RedId.CHAMPIONSHIP]: () => !this.$_isWeekZan && this.$_weekRank3List.length > 0,
    };
  }
}

/** If the server sends a place twice, the last player has it. */
function addToGroup(group: Map<number, Kf1v1GroupInfo>, one: Kf1v1GroupInfo): void {
  if (group.has(one.$_pos)) {
    const line = `-------- repeated group_id:${one.$_groupId}, pos:${one.$_pos}`;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
  }
  group.set(one.$_pos, one);
}
