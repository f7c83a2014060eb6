import { byGroup } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { type LabelCVO, WideLabelCVO } from '../../../core/config/LabelCVO';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { i8, i32, list, row, rows } from '../../../framework/layout';

/** A pool of heroes, with its prices, free draws and guaranteed hero. */
export class ZhaomuCVO extends row({
  id: i8,
  /** One of the types below. */
  $_type: i8,
  /** Set for camp pools only. */
  $_camp: i8,
  // Free draws per day: single ones, and draws of ten
  $_freeCnt: i8,
  $_tenFreeCnt: i8,
  /** A hero with at least `$_baodiStar` stars is guaranteed within this many draws. 0 for no guarantee. */
  $_baodiCnt: i8,
  $_baodiStar: i8,
  // Prices: an item or money for a single draw; an item, money or a voucher for ten
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  /** 1 if ten heroes cost less than ten single draws. */
  $_isDaze: i8,
  $_loss2Item2: gain,
  // Items that the diamonds buy. The heroes come as a bonus
  $_oneGains: gains,
  $_tenGains: gains,
}) {
  /** Draws that cost friendship hearts. */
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

  /** Seconds until the next free draw, -1 if there are none left today. */
  f_getFreeCd(): number {
    const { $_freeCnt, $_freeTs } = models.f_zhaomu.f_getInfo(this.id);
    return $_freeCnt >= this.$_freeCnt ? -1 : secondsTo($_freeTs);
  }
  /**
   * Seconds until the next free draw of ten. Unlike `f_getFreeCd`, returns the waiting time even if today's free draws
   * are used up.
   */
  f_getTenFreeCd(): number {
    const { $_tenFreeCnt, $_tenFreeTs } = models.f_zhaomu.f_getInfo(this.id);
    return secondsTo($_tenFreeTs) || ($_tenFreeCnt >= this.$_tenFreeCnt ? -1 : 0);
  }
}

function secondsTo(time: number): number {
  return Math.max(0, time - serverSeconds());
}

/** Reward for a score. Each draw adds to the score. */
export class ZhaomuBoxCVO extends row({ id: i8, $_needScore: i32, $_gains: gains }) {
  f_getNeedScore(): number {
    return this.$_needScore;
  }
}

/** Replaces a pool by another one for roles that have bought at most `$_chargeGold` diamonds. */
export class ZhaomuIdChangeCVO extends row({ id: i8, $_chargeGold: i32, $_toId: i8 }) {}

export const ZhaomuLabel = {
  /** Number of bought diamonds from which on score boxes have a red dot. */
  BOX_RED: 2,
  /** Conditions for claiming a score box. */
  BOX_CONDITIONS: 3,
  /** Number of first draws from the advanced pool that have better odds. */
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
  /** Types of pools, in the order in which they first occur. */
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
  /** Returns the id of the pool that is used instead of this one, for a role that has bought `charged` diamonds. */
  f_getToId(id: number, charged: number): number {
    return this.$_idChangeList.get(id)?.find((change) => charged <= change.$_chargeGold)?.$_toId ?? id;
  }
}
