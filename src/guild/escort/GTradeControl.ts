import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { FloatMsg } from '../../framework/ui/widgets/FloatMsg';
import { GTradeDeed } from './GTradeConst';
import { GTradeDeedCMD } from './messages';

const model = () => models.f_getGTrade();

/** What the player does on the road. A server that has never told of the escort is asked nothing. */
export class GTradeControl extends BaseControl_T {
  private do($_type: number, text: string, id = 0): void {
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `** ${text}`);
    if (model().$_isLive) send(GTradeDeedCMD, { $_type, id });
  }
  /** Only who is on the way himself fights. */
  private canFight(left: number, none: string): boolean {
    const why = !model().$_isRunning ? 'gtradeIV34' : left < 1 ? none : '';
    if (why) FloatMsg.f_show(word(why));
    return !why;
  }

  f_startCar(id: number): void {
    this.do(GTradeDeed.START, `开始押镖，镖车id: ${id}`, id);
  }
  f_refreshShangd(): void {
    this.do(GTradeDeed.REFRESH, '刷新商队列表');
  }
  f_rob(id: number): void {
    if (this.canFight(model().f_leftAtkCnt, 'gtradeIV15')) this.do(GTradeDeed.ROB, `抢夺镖车，id: ${id}`, id);
  }
  f_reveng(id: number): void {
    if (this.canFight(model().f_leftSheCnt, 'gtradeIV15')) this.do(GTradeDeed.REVENGE, `复仇，镖车id: ${id}`, id);
  }
  f_askHelp(id: number): void {
    this.do(GTradeDeed.ASK_HELP, `求援，镖车id: ${id}`, id);
  }
  f_help(id: number): void {
    if (this.canFight(model().f_leftAssistCnt, 'gtradeIV33')) this.do(GTradeDeed.HELP, `协助，镖车id: ${id}`, id);
  }
  f_buyBuji(): void {
    this.do(GTradeDeed.SUPPLY, '购买补给');
  }
}
