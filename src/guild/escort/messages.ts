import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, list, rows } from '../../framework/layout';
import { GTradeDiduiInfo, GTradeShangdInfo } from './records';

const model = () => models.f_getGTrade();

/** How the player stands; without a run of his own its start is 0. */
export class GTradeInfoCMD extends message(Protocol.$_CMD_GTRADE_INFO, {
  answer: {
    $_isOpening: bool,
    $_timeRunStart: i32,
    $_yabiaoCnt: i16,
    $_atkCnt: i16,
    $_assistCnt: i16,
    $_curScore: i32,
    $_curGuildScore: i32,
  },
}) {
  protected override f_onAnswer(state: Answer<this>): void {
    model().f_updateState(state);
  }
}
export class GTradeListCMD extends message(Protocol.$_CMD_GTRADE_LIST, {
  answer: {
    $_shangduiList: list(rows(GTradeShangdInfo)),
    $_diduiList: list(rows(GTradeDiduiInfo)),
    $_xiezhuList: list(rows(GTradeDiduiInfo)),
  },
}) {
  protected override f_onAnswer({ $_shangduiList, $_diduiList, $_xiezhuList }: Answer<this>): void {
    model().f_updateLists($_shangduiList, $_diduiList, $_xiezhuList);
  }
}
/** Something has happened to one caravan. */
export class GTradeCarCMD extends message(Protocol.$_CMD_GTRADE_CAR, { answer: { $_car: rows(GTradeShangdInfo) } }) {
  protected override f_onAnswer({ $_car }: Answer<this>): void {
    model().f_updateCar($_car);
  }
}
/** The next part of the way begins, for which supplies can be bought. */
export class GTradeBujiCMD extends message(Protocol.$_CMD_GTRADE_BUJI) {
  protected override f_onAnswer(): void {
    model().f_onBujiEvtPush();
  }
}
/** The player's own caravan has arrived, and he has its rewards. */
export class GTradeJiesuanCMD extends message(Protocol.$_CMD_GTRADE_JIESUAN, {
  answer: { $_car: rows(GTradeShangdInfo), $_isWhole: bool },
}) {
  protected override f_onAnswer({ $_car, $_isWhole }: Answer<this>): void {
    model().f_arrive($_car, $_isWhole);
  }
}
/** One of `GTradeDeed`. What it changes is told by the others. */
export class GTradeDeedCMD extends message(Protocol.$_CMD_GTRADE_DEED, {
  once: true,
  ask: { $_type: i8, id: i32 },
  answer: { $_type: i8, $_result: i32 },
}) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    model().f_done($_type);
  }
}
