import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list } from '../../framework/layout';

/**
 * Pushed: the bonus activities with start and end in server seconds. `SjjlIdCVO` lists the bonuses of each activity.
 */
export class SjjlCMD extends message(Protocol.$_CMD_SJJL_INFO, {
  answer: { $_list: list(fields({ id: i32, $_startTime: i32, $_endTime: i32 })) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getSjjl().f_update($_list);
  }
}
