import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { acknowledge, sendReliably } from '../../core/net/outbox';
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
  // The mission

  /** Enters it with 0, sweeps it with 1. */
  f_sendEnter(id: number, $_type: number): void {
    send(MaoXianEnterCMD, { id, $_type });
  }
  /** What the player has done on a cell: one of `CellAction`. */
  f_sendHandlerEvent($_gridId: number, $_type: number): void {
    send(MaoXianSingleCMD, { $_gridId, $_type });
  }
  f_sendMaoXianMoneyHandler($_gridId: number): void {
    send(MaoXianMoneyHandlerCMD, { $_gridId });
  }
  f_sendMaoXianFightHandler($_gridId: number, $_heroId: number): void {
    send(MaoXianFightHandlerCMD, { $_gridId, $_heroId });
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

  // A fight has ended

  f_sendMaoXianEnenmyHp($_gridId: number, hp: HpById): void {
    sendReliably(MaoXianEnemyCMD, { $_gridId, $_data: [...hp] });
  }
  f_sendMaoXianSelfHp(hp: HpById): void {
    sendReliably(MaoXianHeroHPCMD, { $_data: [...hp] });
  }
  /** The server first settles everything that was sent before this, including a fight that it has not confirmed yet. */
  f_sendMaoXianBattle(): void {
    acknowledge(MaoXianBattleResCMD);
    sendReliably(MaoXianBattleResCMD, {});
  }

  // The memory board

  /** The kind of the prop: 1 or 2. */
  f_sendItemUse($_type: number): void {
    send(MaoXianPropUseCMD, { $_type });
  }
  f_sendOpenBox($_index: number): void {
    send(MaoXianBoxOpenCMD, { $_index });
  }
  f_sendCardOpen(): void {
    send(MaoXianCardOpenCMD);
  }

  // Sweets for heroes, by their cards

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
