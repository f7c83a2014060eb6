import { showErrorOrNotice } from '../../core/net/ErrorCode';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, row, rows } from '../../framework/layout';
import { QuanMingRankInfo } from '../goalrace/records';

const model = () => models.f_getQuanMingCross();

/** A race that is running or begins later, with the player's progress. */
export class QuanMingCrossInfo extends row({
  $_actid: i32,
  $_progress: i32,
  // Start and end in server seconds
  $_statr: i32,
  $_end: i32,
  /** Goals whose rewards have been claimed. */
  $_award: list(i32),
}) {}

/** Pushed: all races. */
export class QuanMingCrossInfoCMD extends message(Protocol.$_CMD_QUANMING_CROSS_INFO, {
  answer: { $_info: list(rows(QuanMingCrossInfo)) },
}) {
  protected override f_onAnswer({ $_info }: Answer<this>): void {
    model().f_setInfo($_info);
  }
}

/** Claims the reward of a goal. After each claim, the server pushes the races again. */
export class QuanMingCrossAwardCMD extends message(Protocol.$_CMD_QUANMING_CROSS_AWARD, {
  once: true,
  ask: { $_actid: i32, id: i32 },
  answer: { $_actid: i32, id: i32, $_result: i32 },
}) {
  protected override f_onRefusal(answer: Answer<this>): void {
    showErrorOrNotice(answer.$_result, this.$_protocol, answer);
  }
}

/** Pushed: the ranking of a race. */
export class QuanMingCrossRankInfoCMD extends message(Protocol.$_CMD_QUANMING_CROSS_RANK_INFO, {
  answer: { $_actid: i32, $_start: i32, $_end: i32, $_arr: list(rows(QuanMingRankInfo)) },
}) {
  protected override f_onAnswer({ $_actid, $_arr }: Answer<this>): void {
    model().f_setOnerankInfo($_actid, $_arr);
  }
}
/** Pushed: rankings to remove. */
export class QuanMingCrossRankInfoDeleteCMD extends message(Protocol.$_CMD_QUANMING_CROSS_RANK_DELETE, {
  answer: { $_actids: list(i32) },
}) {
  protected override f_onAnswer({ $_actids }: Answer<this>): void {
    model().f_setDeleteArr($_actids);
  }
}
