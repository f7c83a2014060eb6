import { byGroup } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { type LabelCVO, WideLabelCVO } from '../../../core/config/LabelCVO';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { i8, i32, list, row, rows } from '../../../framework/layout';

/** A pool of heroes that the player can draw from, with its prices, free draws and guaranteed hero. */
export class ZhaomuCVO extends row({
  id: i8,
  /** One of the constants `$_TYPE_…` below. */
  $_type: i8,
  /** Only set for pools of type `$_TYPE_CAMP`: all their heroes belong to this camp. */
  $_camp: i8,
  /** Free single draws per day. */
  $_freeCnt: i8,
  /** Free draws of ten per day. */
  $_tenFreeCnt: i8,
  /** A hero with at least `$_baodiStar` stars is guaranteed within this many draws. 0 for no guarantee. */
  $_baodiCnt: i8,
  $_baodiStar: i8,
  // Prices. `$_loss1…` pays for a single draw, `$_loss2…` for a draw of ten. `$_loss2Item2` is a voucher for ten draws.
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  /** 1 if the price `$_loss2Asset` has a discount. */
  $_isDaze: i8,
  $_loss2Item2: gain,
  // Items that the player gets in addition to the heroes, unless the draw is free. The first list is for a single draw,
  // the second one for ten draws.
  $_oneGains: gains,
  $_tenGains: gains,
}) {
  /** Draws that cost friendship hearts. */
  static readonly $_TYPE_AIXIN = 1;
  /** The advanced pool. It has heroes of all camps, and better odds than the draws for hearts. */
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
  /** Seconds until `$_tenFreeTs`. After that time, 0 if a free draw of ten is left today, otherwise -1. */
  f_getTenFreeCd(): number {
    const { $_tenFreeCnt, $_tenFreeTs } = models.f_zhaomu.f_getInfo(this.id);
    return secondsTo($_tenFreeTs) || ($_tenFreeCnt >= this.$_tenFreeCnt ? -1 : 0);
  }
}

function secondsTo(time: number): number {
  return Math.max(0, time - serverSeconds());
}

/** A score box: a reward for reaching a score. Each draw from the advanced pool or a camp pool adds to the score. */
export class ZhaomuBoxCVO extends row({ id: i8, $_needScore: i32, $_gains: gains }) {
  f_getNeedScore(): number {
    return this.$_needScore;
  }
}

/** Replaces a pool by another one for roles that have recharged at most `$_chargeGold` diamonds. */
export class ZhaomuIdChangeCVO extends row({ id: i8, $_chargeGold: i32, $_toId: i8 }) {}

/** Ids of the constants in `$_labelCvos`. */
export const ZhaomuLabel = {
  /** Claimable score boxes only have a red dot if the player has recharged at least this many diamonds. */
  BOX_RED: 2,
  /** Conditions for claiming a score box. */
  BOX_CONDITIONS: 3,
  /** A player's first draws from the advanced pool have better odds. This constant is their number. */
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
  /** Returns the pool that replaces `id` for roles that have recharged `charged` diamonds, or `id` if none does. */
  f_getToId(id: number, charged: number): number {
    return this.$_idChangeList.get(id)?.find((change) => charged <= change.$_chargeGold)?.$_toId ?? id;
  }
}
