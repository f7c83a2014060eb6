import { send } from '../../core/net/message';
import { ChampionshipControl } from '../championship/ChampionshipControl';
import * as messages from './messages';

/** What is asked about the ladder; about the championship, see the base class. */
export class CrossPvpControl extends ChampionshipControl {
  /** The opponents: 0 those whom the player has, 1 others. */
  f_sendTarList($_type: number): void {
    send(messages.CrossPvpListCMD, { $_type });
  }
  f_sendCombat($_roleId: number): void {
    send(messages.CrossPvpCombatCMD, { $_roleId });
  }
  f_sendRank(): void {
    send(messages.CrossPvpRankListCMD);
  }
  f_sendReport(): void {
    send(messages.CrossPvpReportListCMD);
  }
  f_sendRank3List(): void {
    send(messages.CrossPvpRank3ListCMD);
  }
  /** Likes one of the best three of last season. */
  f_sendRank3Zan($_rank: number): void {
    send(messages.CrossPvpRank3ZanCMD, { $_rank });
  }
  f_sendGetGift(id: number): void {
    send(messages.CrossPvpGiftCMD, { id });
  }
  f_sendWeeklyAward(): void {
    send(messages.CrossPvpGetWeeklyAwardCMD);
  }
  /** The player has come to the ladder (1), or leaves it (0). */
  f_sendEnterView($_type: number): void {
    send(messages.CrossPvpEnterViewCMD, { $_type });
  }
}
