import { send } from '../../core/net/message';
import { ChampionshipControl } from '../championship/ChampionshipControl';
import * as messages from './messages';

/** Sends requests about the ladder. The base class sends those about the championship. */
export class CrossPvpControl extends ChampionshipControl {
  /** Requests the current opponents (0) or new ones (1). */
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
  /** Likes one of last season's top three. */
  f_sendRank3Zan($_rank: number): void {
    send(messages.CrossPvpRank3ZanCMD, { $_rank });
  }
  /** Opens a chest. */
  f_sendGetGift(id: number): void {
    send(messages.CrossPvpGiftCMD, { id });
  }
  /** Claims the reward for last season. */
  f_sendWeeklyAward(): void {
    send(messages.CrossPvpGetWeeklyAwardCMD);
  }
  /** Tells the server that the player has opened (1) or closed (0) the ladder. */
  f_sendEnterView($_type: number): void {
    send(messages.CrossPvpEnterViewCMD, { $_type });
  }
}
