import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, list, rows, some } from '../../framework/layout';
import { PaimaiInfo, PaimaiRecordInfo } from './records';

const model = () => models.f_getPaimai();

/** All items of an auction, or those that have changed. */
export class PaimaiInfoCMD extends message(Protocol.$_CMD_PAIMAI_INFO, {
  answer: { $_type: i8, $_change: i8, $_infos: list(rows(PaimaiInfo)) },
}) {
  protected override f_onAnswer({ $_type, $_change, $_infos }: Answer<this>): void {
    // Skip items that the table does not contain.
    const known = $_infos.filter(({ cvo }) => cvo);
    for (const info of known) info.$_type = $_type;
    const end = Math.max(0, ...known.map(({ $_endTime }) => $_endTime));
    model().f_initData(new Map(known.map((info) => [info.$_sId, info])), $_type, !$_change, end);
  }
}
/**
 * Tells the server which auction the player is viewing. `type` is the type of the auction + 1, or 0 for none. The
 * server answers with `PaimaiInfoCMD`.
 */
export class PaimaiOpenCMD extends message(Protocol.$_CMD_PAIMAI_OPEN, { ask: { type: i8 } }) {}

/** Places a bid or buys at the fixed price. The changed item arrives with `PaimaiInfoCMD`. */
export class PaimaiJingpaiCMD extends message(Protocol.$_CMD_PAIMAI_JINGPAI, {
  once: true,
  ask: {
    $_type: i8,
    /** 1 to buy at the fixed price, 0 to bid. */
    $_isOne: i8,
    sId: i64,
    $_price: i64,
  },
  answer: { $_result: i32 },
}) {}

export class PaimaiGuanzhuListCMD extends message(Protocol.$_CMD_PAIMAI_GUANZHU_LIST, {
  answer: { $_ids: list(i64) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_guanzhuListData($_ids);
  }
}
export class PaimaiGuanzhuCMD extends message(Protocol.$_CMD_PAIMAI_GUANZHU, {
  ask: { type: i8, sId: i64, $_isGuanzhu: i8 },
  answer: { $_id: i64, $_state: i8 },
}) {
  protected override f_onAnswer({ $_id, $_state }: Answer<this>): void {
    model().f_guanzhuUpdate($_id, $_state === 1);
  }
}

export class PaimaiRecordCMD extends message(Protocol.$_CMD_PAIMAI_RECORD, {
  answer: {
    $_mine: list(some(PaimaiRecordInfo, '$_cvoId', '$_price')),
    $_others: list(rows(PaimaiRecordInfo)),
  },
}) {
  protected override f_onAnswer({ $_mine, $_others }: Answer<this>): void {
    const isKnown = ({ cvo }: PaimaiRecordInfo) => !!cvo;
    model().f_recordData($_mine.filter(isKnown), $_others.filter(isKnown));
  }
}
/** Whether the player gets a share of the guild's proceeds, and the number of members who share them. */
export class PaimaiFenhongCMD extends message(Protocol.$_CMD_PAIMAI_FENHONG, {
  answer: { $_isFenHong: bool, $_fenHongRoleCnt: i16 },
}) {
  protected override f_onAnswer({ $_isFenHong, $_fenHongRoleCnt }: Answer<this>): void {
    model().f_fenHongChange($_isFenHong, $_fenHongRoleCnt);
  }
}
