import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  MaoXianBattleResCMD,
  MaoXianBoxOpenCMD,
  MaoXianCardOpenCMD,
  MaoXianEnemyCMD,
  MaoXianEnterCMD,
  MaoXianFightHandlerCMD,
  MaoXianHeroHPCMD,
  MaoXianItemConsumeCMD,
  MaoXianMoneyHandlerCMD,
  MaoXianPropUseCMD,
  MaoXianQuitCMD,
  MaoXianSingleCMD,
  MaoXianSweetGiveCMD,
  MaoXianSweetInfoCMD,
  MaoXianSweetRankCMD,
} from './messages';
import type { MaoXianFinishData } from './records';

type HpById = ReadonlyMap<number, number>;

export class MaoXianControl extends BaseControl_T {
  // Mission

  // `done` is called when the server has processed the request

  /** `$_type` is 0 to enter the mission, or 1 to sweep it, which gives the rewards without playing. */
  f_sendEnter(id: number, $_type: number, done?: () => void): void {
    send(MaoXianEnterCMD, { id, $_type }, done);
  }
  /** `$_type` is one of `CellAction`. */
  f_sendHandlerEvent($_gridId: number, $_type: number, done?: () => void): void {
    send(MaoXianSingleCMD, { $_gridId, $_type }, done);
  }
  f_sendMaoXianMoneyHandler($_gridId: number): void {
    send(MaoXianMoneyHandlerCMD, { $_gridId });
  }
  f_sendMaoXianFightHandler($_gridId: number, $_heroId: number, done?: () => void): void {
    send(MaoXianFightHandlerCMD, { $_gridId, $_heroId }, done);
  }
  f_sendMaoXianItemConsume($_idList: number[]): void {
    send(MaoXianItemConsumeCMD, { $_idList });
  }
  f_sendQuit(): void {
    send(MaoXianQuitCMD);
  }
  f_onMaoXianFinishCMD(args: [MaoXianFinishData]): void {
    open(ViewId.MAO_XIAN_OVER, ...args);
  }

  // End of a fight

  f_sendMaoXianEnenmyHp($_gridId: number, hp: HpById): void {
    sendReliably(MaoXianEnemyCMD, { $_gridId, $_data: [...hp] });
  }
  f_sendMaoXianSelfHp(hp: HpById): void {
    sendReliably(MaoXianHeroHPCMD, { $_data: [...hp] });
  }
  /** Reports the end of a fight. The server must receive the HP of the fight first. */
  f_sendMaoXianBattle(): void {
    sendReliably(MaoXianBattleResCMD, {});
  }

  // Memory board, on which the player looks for pairs of cards

  /** Uses an item that helps on this board. `$_type` is 1 for more time, or 2 to see all cards again. */
  f_sendItemUse($_type: number): void {
    send(MaoXianPropUseCMD, { $_type });
  }
  f_sendOpenBox($_index: number): void {
    send(MaoXianBoxOpenCMD, { $_index });
  }
  /** Starts the game on the memory board. */
  f_sendCardOpen(): void {
    send(MaoXianCardOpenCMD);
  }

  // Sweets for heroes. `$_heroId` is the hero's card

  f_sendOpenMXSweetView(): void {
    send(MaoXianSweetInfoCMD);
  }
  f_sendOpenSweetRank($_heroId: number): void {
    send(MaoXianSweetRankCMD, { $_heroId });
  }
  f_sendGift($_heroId: number, $_itemId: number): void {
    send(MaoXianSweetGiveCMD, { $_heroId, $_itemId });
  }
}
