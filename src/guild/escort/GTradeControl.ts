import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';

const model = () => models.f_getGTrade();
const log = (text: string) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `** ${text}`);

/** The player's actions in the escort. They only write to the log. */
export class GTradeControl extends BaseControl_T {
  /**
   * Returns true if the player can fight: his caravan must be on its way, and he must have attempts left. Otherwise
   * tells him what is missing. `noAttemptsText` is the key of the text for a player without attempts.
   */
  private canFight(attemptsLeft: number, noAttemptsText: string): boolean {
    const { $_isRunning } = model();
    if ($_isRunning && attemptsLeft > 0) return true;
    FloatMsg.f_show(word($_isRunning ? noAttemptsText : 'gtradeIV34'));
    return false;
  }

  f_startCar(id: number): void {
    log(`开始押镖，镖车id: ${id}`);
  }
  f_refreshShangd(): void {
    log('刷新商队列表');
  }
  f_rob(id: number): void {
    if (this.canFight(model().f_leftAtkCnt, 'gtradeIV15')) log(`抢夺镖车，id: ${id}`);
  }
  f_reveng(id: number): void {
    if (this.canFight(model().f_leftSheCnt, 'gtradeIV15')) log(`复仇，镖车id: ${id}`);
  }
  /** Asks the guild for help against an enemy. */
  f_askHelp(id: number): void {
    log(`求援，镖车id: ${id}`);
  }
  f_help(id: number): void {
    if (this.canFight(model().f_leftAssistCnt, 'gtradeIV33')) log(`协助，镖车id: ${id}`);
  }
  f_buyBuji(): void {
    log('购买补给');
  }
}
