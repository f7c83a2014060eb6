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

/** Sends the requests about the guild war. Chapters (the places on the map) are numbered from 1, boxes from 0. */
export class GuildBattleControl extends BaseControl_T {
  f_sendAllPoolInfo(): void {
    send(GuildBattleAllCMD);
  }
  f_sendChallenge($_index: number): void {
    send(GuildBattleChallengeCMD, { $_index });
  }
  f_sendFocus($_index: number): void {
    send(GuildBattleFocusCMD, { $_index });
  }
  f_sendRankInfo($_monsterIndex: number, $_type: number): void {
    send(GuildBattleRankCMD, { $_monsterIndex, $_type });
  }
  f_sendBoxInfo(): void {
    send(GuildBattleAllBoxCMD);
  }
  f_sendGetBox($_index: number): void {
    send(GuildBattleGetBoxCMD, { $_index });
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
