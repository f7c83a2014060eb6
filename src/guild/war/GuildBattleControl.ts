import { send } from '../../core/net/message';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  GuildBattleAllBoxCMD,
  GuildBattleAllCMD,
  GuildBattleBuyCMD,
  GuildBattleChallengeCMD,
  GuildBattleFocusCMD,
  GuildBattleGetBoxCMD,
  GuildBattleGuildCMD,
  GuildBattleRankCMD,
  GuildTaxCMD,
} from './messages';

/**
 * Sends the requests about the guild war. A chapter is a place on the map. Chapters are numbered from 1, boxes from 0.
 */
export class GuildBattleControl extends BaseControl_T {
  f_sendAllPoolInfo(): void {
    send(GuildBattleAllCMD);
  }
  f_sendChallenge(chapter: number): void {
    send(GuildBattleChallengeCMD, { $_index: chapter });
  }
  f_sendFocus(chapter: number): void {
    send(GuildBattleFocusCMD, { $_index: chapter });
  }
  /** Requests the ranking of a chapter, or of the whole war if `chapter` is 0. */
  f_sendRankInfo(chapter: number, $_type: number): void {
    send(GuildBattleRankCMD, { $_monsterIndex: chapter, $_type });
  }
  f_sendBoxInfo(): void {
    send(GuildBattleAllBoxCMD);
  }
  f_sendGetBox(box: number): void {
    send(GuildBattleGetBoxCMD, { $_index: box });
  }
  f_sendBuy(): void {
    send(GuildBattleBuyCMD);
  }
  f_sendAllGuildInfo(): void {
    send(GuildBattleGuildCMD);
  }
  f_sendGetTax(): void {
    send(GuildTaxCMD);
  }
}
