import { isPending, send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  FyywAllInfoCMD,
  FyywBattlePlayerCMD,
  FyywCanBattleCMD,
  FyywCountInfoCMD,
  FyywDanMuCMD,
  FyywExtraCountCMD,
  FyywMonsterBattleResultCMD,
  FyywOneInfoCMD,
  FyywPlayerBattleResultCMD,
} from './messages';
import { MonsterHp } from './records';

export class FyywControl extends BaseControl_T {
  f_allInfo(): void {
    send(FyywAllInfoCMD);
  }
  f_oneInfo(): void {
    send(FyywOneInfoCMD);
  }
  f_countInfo(): void {
    send(FyywCountInfoCMD);
  }
  f_monsterSendInfo(id: number, left: readonly { $_bossid: number; $_hp: number }[]): void {
    sendReliably(FyywMonsterBattleResultCMD, { id, $_data: left.map((one) => new MonsterHp(one)) });
  }
  /** True while a request for a fight is waiting for its response. No other fight can be requested meanwhile. */
  get f_isWaiting(): boolean {
    return isPending(FyywCanBattleCMD) || isPending(FyywBattlePlayerCMD);
  }
  f_playerSendInfo(id: number): void {
    send(FyywBattlePlayerCMD, { id });
  }
  f_ischeckBattle(id: number): void {
    send(FyywCanBattleCMD, { id });
  }
  f_playerSendResult(id: number, $_result: number): void {
    sendReliably(FyywPlayerBattleResultCMD, { id, $_result });
  }
  f_sendExtraCount(): void {
    send(FyywExtraCountCMD);
  }
  f_sendDanMu(id: number): void {
    send(FyywDanMuCMD, { id });
  }
}
