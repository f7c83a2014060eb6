import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

const counts = {
  id: i16,
  /** Number of free draws used. */
  $_freeCount: i8,
  $_freeTime: i32,
  /** Total number of draws. */
  $_totalCount: i32,
  /** Number of draws since the last featured hero. */
  $_baodiCount: i32,
};

/** The running events, with the player's state. */
export class JyzhInfoCMD extends message(Protocol.$_CMD_JYZH_INFO, {
  answer: list(
    fields({
      ...counts,
      /** Server seconds. */
      $_endTime: i32,
      /** Ids of the claimed rewards, in the order in which they were claimed. */
      $_rewardArr: list(i8),
    }),
  ),
}) {
  protected override f_onAnswer(list: Answer<this>): void {
    models.f_getJyzh().f_setInfo(list);
  }
}
export type JyzhInfo = Answer<JyzhInfoCMD>[number];

export class JyzhUpdateInfoCMD extends message(Protocol.$_CMD_JYZH_UPDATE_INFO, { answer: counts }) {
  protected override f_onAnswer({ id, $_freeCount, $_freeTime, $_totalCount, $_baodiCount }: Answer<this>): void {
    models.f_getJyzh().f_updateInfo(id, $_freeCount, $_freeTime, $_totalCount, $_baodiCount);
  }
}

export class JyzhZhaomuCMD extends message(Protocol.$_CMD_JYZH_ZHAOMU, {
  once: true,
  ask: { id: i16, $_cost_type: i8 },
  answer: { id: i16, $_items: list(fields({ f_base_id: i32, $_quantity: i32 })) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    models.f_getJyzh().f_zhaomuResult = $_items.map((item) => ItemsModelInfo.from(item));
  }
}

/** Claims a reward for a number of draws. */
export class JyzhRewardCMD extends message(Protocol.$_CMD_JYZH_REWARD, {
  once: true,
  ask: { id: i16, $_gain_index: i8 },
  answer: { id: i16, $_gain_index: i8 },
}) {
  protected override f_onAnswer({ id, $_gain_index }: Answer<this>): void {
    models.f_getJyzh().f_updatepickArr(id, $_gain_index);
  }
}
