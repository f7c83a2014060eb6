import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { type WordKey, word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';

const model = () => models.f_getGTrade();
/** Nobody is really there: what the player tries comes to nothing, costs nothing, and he is told why. */
const note = (text: string, outcome: WordKey) => {
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `** ${text}`);
  FloatMsg.f_show(word(outcome));
};

/** What the player does on the road. */
export class GTradeControl extends BaseControl_T {
  /** Only who is on the way himself fights. */
  private canFight(left: number, none: string): boolean {
    const why = !model().$_isRunning ? 'gtradeIV34' : left < 1 ? none : '';
    if (why) FloatMsg.f_show(word(why));
    return !why;
  }

  f_startCar(id: number): void {
    note(`开始押镖，镖车id: ${id}`, 'escortCannotStart');
  }
  f_refreshShangd(): void {
    note('刷新商队列表', 'escortNobodyNear');
  }
  f_rob(id: number): void {
    if (this.canFight(model().f_leftAtkCnt, 'gtradeIV15')) note(`抢夺镖车，id: ${id}`, 'escortRobMissed');
  }
  f_reveng(id: number): void {
    if (this.canFight(model().f_leftSheCnt, 'gtradeIV15')) note(`复仇，镖车id: ${id}`, 'escortRevengeMissed');
  }
  f_askHelp(id: number): void {
    note(`求援，镖车id: ${id}`, 'escortNoHelp');
  }
  f_help(id: number): void {
    if (this.canFight(model().f_leftAssistCnt, 'gtradeIV33')) note(`协助，镖车id: ${id}`, 'escortHelpMissed');
  }
  f_buyBuji(): void {
    note('购买补给', 'escortNoGuards');
  }
}
