import { byGroup, byKey, column } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import type { KeysObject } from '../../../framework/util/KeysObject';

/** An event at which heroes are drawn. */
export class JyzhResCVO extends row({
  id: i16,
  // Pictures
  $_zhaomu_banner: text,
  $_zhaomu_banner_text: text,
  $_zhaomu_bg: text,
  /** Free draws. */
  $_freecnt: i8,
  /** After so many draws one of the best is certain. */
  $_baodi_cnt: i8,
  $_star: i8,
  // What one draw costs, and what ten do; with a voucher for ten, that goes first
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  $_loss2Item2: gain,
  $_mianiconid: text,
  /** The cards of those whom the tab shows. */
  $_heroIDArr: column((t) => (t ? t.split('|') : [])),
  /** The tab that shows it. */
  $_viewIndex: i8,
}) {}

/** A reward for so many draws at an event; they are claimed in their order. */
export class JyzhRewardCVO extends row({
  $_zhaomuid: i16,
  $_rewardid: i8,
  $_count: i32,
  $_gains: gains,
  /** An effect on its icon, or empty. */
  $_gains_effect: text,
}) {}

export class JyzhDictCVO extends row({
  $_resCvo: byKey(JyzhResCVO, (r) => r.id),
  $_rewardCvo: byGroup(JyzhRewardCVO, (r) => r.$_zhaomuid),
}) {
  f_getAllZhaomu(): KeysObject<number, JyzhResCVO> {
    return this.$_resCvo;
  }
  f_getZhaomu(id: number): JyzhResCVO | undefined {
    return this.$_resCvo.f_get(id);
  }
  f_getReward(id: number): readonly JyzhRewardCVO[] {
    return this.$_rewardCvo.get(id) ?? [];
  }
}
