import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

/** Sends requests about the championship. `CrossPvpControl` extends it with requests about the ladder. */
export abstract class ChampionshipControl extends BaseControl_T {
  /** Tells the server which tab of the championship screen is open. For the values, see `Kf1v1WeekEnterCMD`. */
  f_weekEnter($_type: number): void {
    send(messages.Kf1v1WeekEnterCMD, { $_type });
  }
  f_weekLastRank3(): void {
    send(messages.Kf1v1WeekLastRank3ListCMD);
  }
  /** Likes one of last week's top three. `$_rank` is his rank, from 1 to 3. */
  f_weekZan($_rank: number): void {
    send(messages.Kf1v1WeekRank3ZanCMD, { $_rank });
  }
  f_week64List(): void {
    send(messages.Kf1v1WeekGroup64ListCMD);
  }
  f_week8List(): void {
    send(messages.Kf1v1WeekGroup8ListCMD);
  }
  f_week6Rank64(): void {
    send(messages.Kf1v1Week6Rank64ListCMD);
  }
  /**
   * Bets `$_guessCnt` betting coins on a player. Take `$_wheel` and `$_guessIdx` from the `Kf1v1WheelGuess` of his
   * fight.
   */
  f_guess($_rid: number, $_guessCnt: number, $_wheel: number, $_guessIdx: number): void {
    send(messages.Kf1v1WeekGuessCMD, { $_rid, $_guessCnt, $_wheel, $_guessIdx });
  }
  f_guessList(): void {
    send(messages.Kf1v1WeekGuessListCMD);
  }
  /** Requests past fights. For the parameters, see `Kf1v1WeekReportListCMD`. */
  f_reportList($_warType: number, $_type = 0): void {
    send(messages.Kf1v1WeekReportListCMD, { $_warType, $_type });
  }
  /** Reports that the player has watched the live fight of a round. `$_type` is the stage. */
  f_battleEnd($_type: number, $_wheel: number): void {
    send(messages.Kf1v1WeekBattleEndCMD, { $_type, $_wheel });
  }
}
