import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

const counts = {
  id: i16,
  /** Free draws that are used. */
  $_freeCount: i8,
  $_freeTime: i32,
  /** Draws made. */
  $_totalCount: i32,
  /** Those since the last one of the best. */
  $_baodiCount: i32,
};

/** The events that run, each with what the player has done there. */
export class JyzhInfoCMD extends message(Protocol.$_CMD_JYZH_INFO, {
  answer: list(
    fields({
      ...counts,
      /** In server seconds. */
      $_endTime: i32,
      /** The rewards that are claimed, in their order. */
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

/** Claims a reward for draws. */
export class JyzhRewardCMD extends message(Protocol.$_CMD_JYZH_REWARD, {
  once: true,
  ask: { id: i16, $_gain_index: i8 },
  answer: { id: i16, $_gain_index: i8 },
}) {
  protected override f_onAnswer({ id, $_gain_index }: Answer<this>): void {
    models.f_getJyzh().f_updatepickArr(id, $_gain_index);
  }
}
