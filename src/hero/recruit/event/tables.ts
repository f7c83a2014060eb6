import { byGroup, byKey, column } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import type { KeysObject } from '../../../framework/util/KeysObject';

/** A recruiting event. */
export class JyzhResCVO extends row({
  id: i16,
  // Images
  $_zhaomu_banner: text,
  $_zhaomu_banner_text: text,
  $_zhaomu_bg: text,
  /** Number of free draws. */
  $_freecnt: i8,
  /** A featured hero is guaranteed within this many draws. */
  $_baodi_cnt: i8,
  $_star: i8,
  // Prices of a single draw (`$_loss1…`) and of a draw of ten (`$_loss2…`). `$_loss2Item2` is a voucher for ten draws
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  $_loss2Item2: gain,
  $_mianiconid: text,
  /** Card ids of the featured heroes. */
  $_heroIDArr: column((t) => (t ? t.split('|') : [])),
  /** Tab that shows the event: 0 for the first one, 1 for the second one. */
  $_viewIndex: i8,
}) {}

/** Reward for a number of draws at an event. The player must claim the rewards in order. */
export class JyzhRewardCVO extends row({
  $_zhaomuid: i16,
  $_rewardid: i8,
  $_count: i32,
  $_gains: gains,
  /** Name of an effect on the icon, or empty. */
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
