import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { bool, i8, i16, i32, i64, list, rows, some } from '../../framework/layout';
import { PaimaiInfo, PaimaiRecordInfo } from './records';

const model = () => models.f_getPaimai();

/** All that a house has, or what has changed there. */
export class PaimaiInfoCMD extends message(Protocol.$_CMD_PAIMAI_INFO, {
  answer: { $_type: i8, $_change: i8, $_infos: list(rows(PaimaiInfo)) },
}) {
  protected override f_onAnswer({ $_type, $_change, $_infos }: Answer<this>): void {
    // A row that the table lacks has no item and no price.
    const known = $_infos.filter(({ cvo }) => cvo);
    for (const info of known) info.$_type = $_type;
    const end = Math.max(0, ...known.map(({ $_endTime }) => $_endTime));
    model().f_initData(new Map(known.map((info) => [info.$_sId, info])), $_type, !$_change, end);
  }
}
/** Which house the player looks at: its type + 1, 0 for none. The list answers. */
export class PaimaiOpenCMD extends message(Protocol.$_CMD_PAIMAI_OPEN, { ask: { type: i8 } }) {}

/** A bid, or the price for which it is sold at once. What has changed comes with the list. */
export class PaimaiJingpaiCMD extends message(Protocol.$_CMD_PAIMAI_JINGPAI, {
  once: true,
  ask: { $_type: i8, $_isOne: i8, sId: i64, $_price: i64 },
  answer: { $_result: i32, $_hasBought: bool },
}) {
  protected override f_onAnswer({ $_hasBought }: Answer<this>): void {
    FloatMsg.f_show(word($_hasBought ? 'auctionBought' : 'auctionLeading'));
  }
}

export class PaimaiGuanzhuListCMD extends message(Protocol.$_CMD_PAIMAI_GUANZHU_LIST, {
  answer: { $_ids: list(i64) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_guanzhuListData($_ids);
  }
}
export class PaimaiGuanzhuCMD extends message(Protocol.$_CMD_PAIMAI_GUANZHU, {
  once: true,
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
/** Whether the player has a share in what his guild earns, and among how many it is divided. */
export class PaimaiFenhongCMD extends message(Protocol.$_CMD_PAIMAI_FENHONG, {
  answer: { $_isFenHong: bool, $_fenHongRoleCnt: i16 },
}) {
  protected override f_onAnswer({ $_isFenHong, $_fenHongRoleCnt }: Answer<this>): void {
    model().f_fenHongChange($_isFenHong, $_fenHongRoleCnt);
  }
}
