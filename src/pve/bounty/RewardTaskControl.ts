import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';

/** Sends requests. `$_type`, `type`, `tab` and `$_tabType` are the board, `$_serverIndex` is the slot of the task. */
export class RewardTaskControl extends BaseControl_T {
  /** Requests the tasks of a board. */
  f_sendSort(tab: number): void {
    send(messages.RewardTaskSortCMD, { tab });
  }
  f_sendGetAll($_tabType: number): void {
    send(messages.RewardTaskGetAllCMD, { $_tabType });
  }
  /** Pays to finish a running task now. `id` is the slot of the task. */
  f_sendTaskBeQuick($_tabType: number, id: number): void {
    send(messages.RewardTaskQuickCMD, { $_tabType, id });
  }
  f_sendRefresh(type: number): void {
    send(messages.RewardTaskRefreshCMD, { type });
  }
  f_sendStart($_type: number, $_serverIndex: number, $_heroIdList: number[]): void {
    if (send(messages.RewardTaskStartCMD, { $_type, $_serverIndex, $_heroIdList }))
      models.f_getRewardTask().f_expectStart($_type, $_serverIndex);
  }
  /**
   * Lends a hero or takes him back. Here, `$_type` is `Help.LEND` or `Help.TAKE_BACK`, not a board. `$_index` is the
   * 0-based position of the hero in the list of lent heroes.
   */
  f_sendSetHelp($_type: number, $_heroID: number, $_index: number): void {
    if (send(messages.RewardTaskHelpCMD, { $_type, $_heroID, $_index }))
      models.f_getRewardTask().f_expectHelp($_type, $_heroID);
  }
  f_sendGetHelpList(): void {
    send(messages.RewardTaskHelpListCMD);
  }
  f_sendGetAward($_type: number, $_serverIndex: number): void {
    send(messages.RewardTaskGetCMD, { $_type, $_serverIndex });
  }
}
