import { byGroup } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { type LabelCVO, WideLabelCVO } from '../../../core/config/LabelCVO';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { i8, i32, list, row, rows } from '../../../framework/layout';

/** A pool of heroes: what it costs, what it gives for nothing, what it promises. */
export class ZhaomuCVO extends row({
  id: i8,
  /** One of the kinds below. */
  $_type: i8,
  /** Of a camp pool. */
  $_camp: i8,
  // Free draws in a day, of one hero and of ten
  $_freeCnt: i8,
  $_tenFreeCnt: i8,
  /** At the latest after so many draws a hero of so many stars comes; 0 promises none. */
  $_baodiCnt: i8,
  $_baodiStar: i8,
  // Prices: for one hero an item or money, for ten an item, money or a voucher
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  /** The money for ten is less than for ten single draws. */
  $_isDaze: i8,
  $_loss2Item2: gain,
  // What is bought when diamonds pay; the heroes come with it
  $_oneGains: gains,
  $_tenGains: gains,
}) {
  /** Paid with the hearts of friends. */
  static readonly $_TYPE_AIXIN = 1;
  static readonly $_TYPE_GAOJI = 2;
  static readonly $_TYPE_CAMP = 3;

  get f_isFriendZhaomu(): boolean {
    return this.$_type === ZhaomuCVO.$_TYPE_AIXIN;
  }
  get f_isGaojiZhaomu(): boolean {
    return this.$_type === ZhaomuCVO.$_TYPE_GAOJI;
  }
  get f_isCampZhaomu(): boolean {
    return this.$_type === ZhaomuCVO.$_TYPE_CAMP;
  }

  /** Seconds until the next free draw; -1 when none is left today. */
  f_getFreeCd(): number {
    const { $_freeCnt, $_freeTs } = models.f_zhaomu.f_getInfo(this.id);
    return $_freeCnt >= this.$_freeCnt ? -1 : secondsTo($_freeTs);
  }
  /** The same for ten; a wait is told also when today's are used. */
  f_getTenFreeCd(): number {
    const { $_tenFreeCnt, $_tenFreeTs } = models.f_zhaomu.f_getInfo(this.id);
    return secondsTo($_tenFreeTs) || ($_tenFreeCnt >= this.$_tenFreeCnt ? -1 : 0);
  }
}

function secondsTo(time: number): number {
  return Math.max(0, time - serverSeconds());
}

/** A reward for the score that draws give. */
export class ZhaomuBoxCVO extends row({ id: i8, $_needScore: i32, $_gains: gains }) {
  f_getNeedScore(): number {
    return this.$_needScore;
  }
}

/** Another pool draws for this one until a role has bought more diamonds than that. */
export class ZhaomuIdChangeCVO extends row({ id: i8, $_chargeGold: i32, $_toId: i8 }) {}

export const ZhaomuLabel = {
  /** The diamonds bought from which on score boxes light the red dot. */
  BOX_RED: 2,
  /** What claiming a score box asks for. */
  BOX_CONDITIONS: 3,
  /** The first draws of the advanced pool bring better heroes. */
  RATE_UP: 4,
} as const;

export class ZhaomuDictCVO extends row({
  $_zhaomuCvos: list(rows(ZhaomuCVO)),
  $_labelCvos: list(rows(WideLabelCVO)),
  $_boxCvos: list(rows(ZhaomuBoxCVO)),
  $_idChangeList: byGroup(ZhaomuIdChangeCVO, (r) => r.id),
}) {
  get f_zhaomuCvos(): readonly ZhaomuCVO[] {
    return this.$_zhaomuCvos;
  }
  get f_boxCvos(): readonly ZhaomuBoxCVO[] {
    return this.$_boxCvos;
  }
  /** The kinds of pools in the order of their first ones. */
  get $_typeList(): number[] {
    return [...new Set(this.$_zhaomuCvos.map((pool) => pool.$_type))];
  }
  f_getCVO(id: number): ZhaomuCVO | undefined {
    return this.$_zhaomuCvos.findLast((pool) => pool.id === id);
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labelCvos.findLast((label) => label.id === id);
  }
  f_typeToIdList(type: number): number[] {
    return this.$_zhaomuCvos.filter((pool) => pool.$_type === type).map((pool) => pool.id);
  }
  f_getCampCVO(camp: number): ZhaomuCVO | undefined {
    return this.$_zhaomuCvos.find((pool) => pool.f_isCampZhaomu && pool.$_camp === camp);
  }
  /** The pool that draws for this one, for a role that has bought so many diamonds. */
  f_getToId(id: number, charged: number): number {
    return this.$_idChangeList.get(id)?.find((change) => charged <= change.$_chargeGold)?.$_toId ?? id;
  }
}
