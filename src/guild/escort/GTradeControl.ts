import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';

const model = () => models.f_getGTrade();
const note = (text: string) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `** ${text}`);

/** The player's actions in the escort. They run on the device alone. */
export class GTradeControl extends BaseControl_T {
  /** Fights need a caravan on the way and an attempt. Otherwise shows what is missing; `none` is the text for no attempts. */
  private canFight(left: number, none: string): boolean {
    const why = !model().$_isRunning ? 'gtradeIV34' : left < 1 ? none : '';
    if (why) FloatMsg.f_show(word(why));
    return !why;
  }

  f_startCar(id: number): void {
    note(`开始押镖，镖车id: ${id}`);
    if (!model().$_isRunning) model().f_depart(id);
    FloatMsg.f_show(word('escortSent'));
  }
  f_refreshShangd(): void {
    note('刷新商队列表');
    model().f_lookAround();
  }
  f_rob(id: number): void {
    if (!this.canFight(model().f_leftAtkCnt, 'gtradeIV15')) return;
    note(`抢夺镖车，id: ${id}`);
    FloatMsg.f_show(word('escortRobbed', model().f_rob(id)));
  }
  f_reveng(id: number): void {
    if (!this.canFight(model().f_leftSheCnt, 'gtradeIV15')) return;
    note(`复仇，镖车id: ${id}`);
    FloatMsg.f_show(word('escortAvenged', model().f_avenge(id)));
  }
  f_askHelp(id: number): void {
    note(`求援，镖车id: ${id}`);
    model().f_forget(id);
    FloatMsg.f_show(word('escortHelpCame'));
  }
  f_help(id: number): void {
    if (!this.canFight(model().f_leftAssistCnt, 'gtradeIV33')) return;
    note(`协助，镖车id: ${id}`);
    FloatMsg.f_show(word('escortHelped', model().f_help(id)));
  }
  f_buyBuji(): void {
    note('购买补给');
    FloatMsg.f_show(word('escortNoGuards'));
  }
}
