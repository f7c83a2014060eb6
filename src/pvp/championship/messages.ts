import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { flag, i8, i32, i64, list, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { CrossPvpEvent } from '../crossladder/CrossPvpConst';
import {
  fighters,
  groupWinners,
  Kf1v1GuessInfo,
  Kf1v1LastRank3Info,
  Kf1v1ReportInfo,
  Kf1v1WheelGuess,
  playersOf64,
  rankedPlayers,
} from './records';

const model = () => models.f_getCrossPvp();
const log = (...parts: unknown[]) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, ...parts);
const clock = (seconds: number, pattern: string) => DateUtil_T.f_formatDate(seconds, pattern, '-', '');

// Messages that the server sends without a request

/** The player's best rank ever, and this week's rank, score and number of victories. */
export class Kf1v1WeekRankCMD extends message(Protocol.$_CMD_KF1V1_WEEK_RANK, {
  answer: { $_weekHisRank: i32, $_weekRank: i32, $_weekScore: i32, $_week6WinCnt: i8 },
}) {
  protected override f_onAnswer(own: Answer<this>): void {
    model().f_storeWeek(own, CrossPvpEvent.$_WEEK_RANK);
  }
}
/** The current round: its stage and number, and when betting, its fights and the next round begin. */
export class Kf1v1WeekWheelInfoCMD extends message(Protocol.$_CMD_KF1V1_WEEK_WHEEL_INFO, {
  answer: { $_weekWarType: i8, $_weekWheel: i8, $_weekGuessTs: i32, $_weekBattleTs: i32, $_weekNextTs: i32 },
}) {
  protected override f_onAnswer(round: Answer<this>): void {
    const [guess, battle, next] = [round.$_weekGuessTs, round.$_weekBattleTs, round.$_weekNextTs].map((ts) =>
      clock(ts, DateUtil_T.$_HH_MM),
    );
    const { $_weekWarType: type, $_weekWheel: wheel } = round;
    log(`竞猜轮数更新 warType:${type}, wheel:${wheel}, guess_ts:${guess}, battle_ts:${battle}, next_ts:${next}`);
    model().f_storeRound(round);
  }
}
/** The live fight of the current round. */
export class Kf1v1WeekBattleInfoCMD extends message(Protocol.$_CMD_KF1V1_WEEK_BATTLE_INFO, {
  answer: { $_battleWheel: i8, $_battleList: fighters, $_battleWinRid: i64 },
}) {
  protected override f_onAnswer(fight: Answer<this>): void {
    model().f_storeWeek(fight, CrossPvpEvent.$_WEEK_BATTLE_INFO);
  }
}
/** The fights of the current round on which players can bet. */
export class Kf1v1WeekGuessInfoCMD extends message(Protocol.$_CMD_KF1V1_WEEK_GUESS_INFO, {
  answer: { $_wheel: i8, $_list: list(rows(Kf1v1WheelGuess)) },
}) {
  protected override f_onAnswer({ $_wheel, $_list }: Answer<this>): void {
    const now = serverSeconds();
    for (const slot of $_list) {
      slot.$_wheel = $_wheel;
      const [start, next, cur] = [slot.$_guessStartTs, slot.$_guessNextTs, now].map((ts) =>
        clock(ts, DateUtil_T.$_HH_MM_SS),
      );
      const about = `竞猜数据 wheel:${$_wheel}, index:${slot.$_guessIdx}, guess_num:${slot.$_guessNum}`;
      log(`${about}, start_ts:${start}, next_ts:${next}, cur_ts:${cur}`);
    }
    model().f_storeSlots($_list);
  }
}
/** Sent when a stage begins or ends. An open screen then reloads all data. */
export class Kf1v1WeekStartCMD extends message(Protocol.$_CMD_KF1V1_WEEK_START, { answer: { $_value: i8 } }) {
  protected override f_onAnswer({ $_value }: Answer<this>): void {
    model().raise(CrossPvpEvent.$_WEEK_START, $_value);
  }
}
/** Beginning and end of both stages of this week. */
export class Kf1v1WeekPushWeekTsCMD extends message(Protocol.$_CMD_KF1V1_WEEK_PUSH_WEEK_TS, {
  answer: { $_week6StartTs: i32, $_week6EndTs: i32, $_week7StartTs: i32, $_week7EndTs: i32 },
}) {
  protected override f_onAnswer(times: Answer<this>): void {
    model().f_storeWeek(times, CrossPvpEvent.$_WEEK_INFO);
  }
}

// Requests of the screens

/** Tells the server which tab of the championship screen is open, and returns the state of the championship. */
export class Kf1v1WeekEnterCMD extends message(Protocol.$_CMD_KF1V1_WEEK_ENTER, {
  /** The open tab: 1 top three, 2 live fight, 3 knock-out, 4 bets, or 0 when the player leaves the screen. */
  ask: { $_type: i8 },
  answer: { $_weekStatus: i8, $_weekActType: i8, $_weekStartTs: i32, $_weekRoleWheel: i8 },
}) {
  protected override f_onAnswer(status: Answer<this>): void {
    model().f_storeWeek(status, CrossPvpEvent.$_WEEK_STATUS);
  }
}
/** Requests last week's top three. */
export class Kf1v1WeekLastRank3ListCMD extends message(Protocol.$_CMD_KF1V1_WEEK_LAST_RANK3_LIST, {
  answer: {
    $_isCross: flag,
    $_list: list(rows(Kf1v1LastRank3Info)),
    /**
     * End of the last championship in server seconds. If this is 0, the client does not open the window with the top
     * three.
     */
    $_settleTs: i32,
  },
}) {
  protected override f_onAnswer({ $_isCross, $_list, $_settleTs }: Answer<this>): void {
    for (const player of $_list) player.$_isCross = $_isCross;
    model().f_storeTopThree($_list, $_settleTs);
  }
}
/** Likes one of last week's top three. */
export class Kf1v1WeekRank3ZanCMD extends message(Protocol.$_CMD_KF1V1_WEEK_LAST_RANK3_ZAN, {
  once: true,
  ask: { $_rank: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_storeWeek({ $_isWeekZan: true }, CrossPvpEvent.$_WEEK_RANK3_ZAN);
  }
}
/** Requests the 64 players of the knock-out. */
export class Kf1v1WeekGroup64ListCMD extends message(Protocol.$_CMD_KF1V1_WEEK_GROUP64_LIST, {
  answer: { $_list: playersOf64 },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_storeGroups($_list);
  }
}
/** Requests the eight group winners. */
export class Kf1v1WeekGroup8ListCMD extends message(Protocol.$_CMD_KF1V1_WEEK_GROUP8_LIST, {
  answer: { $_list: groupWinners },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_storeGroupWinners($_list);
  }
}
/** Requests the ranking of the score stage. */
export class Kf1v1Week6Rank64ListCMD extends message(Protocol.$_CMD_KF1V1_WEEK6_RANK64_LIST, {
  answer: {
    $_list: rankedPlayers,
    /** 1 if the score stage has ended. */
    $_type: i8,
  },
}) {
  protected override f_onAnswer({ $_list, $_type }: Answer<this>): void {
    const own = $_list.findLast(({ rid }) => rid === models.$_role?.id);
    const { $_rank = 0, $_score = 0 } = own ?? {};
    const ranking = { $_weekRank64List: $_list, $_weekRank64Type: $_type };
    const ownValues = { $_weekSelfRank: $_rank, $_weekSelfScore: $_score };
    model().f_storeWeek({ ...ranking, ...ownValues }, CrossPvpEvent.$_WEEK6_RANK64_LIST);
  }
}
/**
 * Requests past fights: in the score stage the player's own, in the knock-out those of a group or of the group winners.
 */
export class Kf1v1WeekReportListCMD extends message(Protocol.$_CMD_KF1V1_WEEK_REPORT_LIST, {
  /** `$_warType` is the stage. In the knock-out, `$_type` is the group, or 0 for the group winners. */
  ask: { $_warType: i8, $_type: i8 },
  answer: { $_list: list(rows(Kf1v1ReportInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_storeWeek({ $_weekReportList: $_list }, CrossPvpEvent.$_WEEK_REPORT_LIST);
  }
}
/** Reports that the player has watched the live fight of a round. `$_type` is the stage. */
export class Kf1v1WeekBattleEndCMD extends message(Protocol.$_CMD_KF1V1_WEEK_BATTLE_END, {
  ask: { $_type: i8, $_wheel: i8 },
}) {}

// Bets

/** Places a bet. If the server refuses it, the response contains the previous bet. */
export class Kf1v1WeekGuessCMD extends message(Protocol.$_CMD_KF1V1_WEEK_GUESS, {
  once: true,
  ask: { $_rid: i64, $_guessCnt: i32, $_wheel: i8, $_guessIdx: i8 },
  answer: { $_wheel: i8, $_rid: i64, $_guessCnt: i32, $_guessIdx: i8 },
}) {
  protected override f_onAnswer({ $_wheel, $_rid, $_guessCnt, $_guessIdx }: Answer<this>): void {
    for (const slot of model().$_guessList) {
      if (slot.$_wheel !== $_wheel || slot.$_guessIdx !== $_guessIdx) continue;
      Object.assign(slot, { $_guessRid: $_rid, $_guessNum: $_guessCnt });
    }
    model().raise(CrossPvpEvent.$_WEEK_GUESS);
  }
}
/** Requests all bets of the player. */
export class Kf1v1WeekGuessListCMD extends message(Protocol.$_CMD_KF1V1_WEEK_GUESS_LIST, {
  answer: { $_list: list(rows(Kf1v1GuessInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_storeWeek({ $_guessRecList: $_list }, CrossPvpEvent.$_WEEK_GUESS_LIST);
  }
}
