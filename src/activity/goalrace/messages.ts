import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, rows } from '../../framework/layout';
import { QuanMingProgress, QuanMingRankInfo, QuanMingRnakDownInfo } from './records';

const model = () => models.f_getQuanMing();

/** Requests the player's progress in all current races. The server also pushes this message. */
export class QuanMingCMD extends message(Protocol.$_CMD_QUANMING_INFO, {
  answer: { $_tasks: list(rows(QuanMingProgress)), $_ready: list(i32), $_claimed: list(i32) },
}) {
  protected override f_onAnswer({ $_tasks, $_ready, $_claimed }: Answer<this>): void {
    model().f_update(new Map($_tasks.map(({ $_taskId, $_progress }) => [$_taskId, $_progress])), $_ready, $_claimed);
  }
}

/** Requests the rankings of the current races. */
export class QuanMingRankCMD extends message(Protocol.$_CMD_QUANMING_RANK_INFO, {
  answer: { $_players: list(rows(QuanMingRankInfo)) },
}) {
  protected override f_onAnswer({ $_players }: Answer<this>): void {
    model().f_setRankInfo($_players);
  }
}

/** Pushed: the player has dropped in a ranking. */
export class QuanMingRankDownCMD extends message(Protocol.$_CMD_QUANMINGRNAK_DOWN_INFO, {
  answer: rows(QuanMingRnakDownInfo),
}) {
  protected override f_onAnswer(drop: Answer<this>): void {
    model().f_rankDownInfo(drop);
  }
}

/** Claims the reward of a goal. */
export class QuanMingRewardCMD extends message(Protocol.$_CMD_QUANMING_GET_REWARD, {
  once: true,
  ask: { id: i32 },
  answer: { $_result: i8, id: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_setClaimed(id);
  }
}
