import { ChargeEvent } from '../../../../charge/purchase/ChargeConst';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { Diamond } from '../../../../items/icons/Diamond';
import { QiandaoConst, QiandaoEvent } from '../QiandaoConst';
import type { QiandaoModel } from '../QiandaoModel';
import { QiandaoItemSkin } from '../skins';
import type { QiandaoCVO } from '../tables';

/** Row of the recharge constants that says how many diamonds a player gets for a unit of money. */
const RATE_CONSTANT = 1;

/** A day of the sign-in on the normal or the noble track (see `QiandaoConst`), with its reward. */
export class QiandaoItem extends skinned(ScrollerItem2<readonly [track: number, row: QiandaoCVO]>, QiandaoItemSkin) {
  private get model(): QiandaoModel {
    return models.f_getQiandao();
  }
  private get track(): number {
    return this.$_data?.[0] ?? QiandaoConst.$_SIGN_NORMAL;
  }
  private get day(): number {
    return this.$_data ? GameManager.cvo.f_getQiandao().f_getDay(this.$_data[1]) : 0;
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.f_onClick);
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.follow(this.model, [QiandaoEvent.$_UPDATE_SIGN], redraw);
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], redraw);
  }
  override f_drawData([track, row]: readonly [number, QiandaoCVO]): void {
    const { model, day } = this;
    const isSigned = model.f_isSign(track, day);
    const isToday = day === model.$_curDay;
    const canSign = model.f_canSign(track, day);
    this.$_iconBack.item = row.f_getGain(track);
    this.$_iconBack.hasTip = false;
    this.$_day.text = word('activityIV42', day);
    this.$_grayImg.visible = isSigned || day < model.$_curDay;
    this.$_day.textColor = this.$_grayImg.visible ? GameColor.$_DEF : GameColor.$_DARK;
    this.$_selectedImg.visible = isSigned;
    this.$_kbqImg.visible = !isSigned && day < model.$_curDay;
    this.$_redImg.visible = canSign;
    this.$_light.visible = canSign && isToday;
  }

  f_onClick(): void {
    const { model, track, day } = this;
    const guide = models.f_getGuide();
    if (day === model.$_curDay && !model.f_isSign(track, day) && model.f_isCharged(track, day)) {
      guide.f_checkHideGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
      controls.$_qiandao.f_signGain(track, day);
      return;
    }
    if (day > model.$_curDay) this.showReward();
    else if (!model.f_isSign(track, day)) this.askToSign();
    guide.f_continueGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
  }
  /** Shows the reward of a future day. */
  private showReward(): void {
    const gain = this.$_data?.[1].f_getGain(this.track);
    if (gain?.cvo) Diamond.f_showItemInfoTips(gain.cvo, null, gain.num);
    FloatMsg.f_show(word('fuliIV9'));
  }
  /** Tells the player how much he must recharge today to sign in for this day, and asks whether to continue. */
  private askToSign(): void {
    const { model, track, day } = this;
    const isMissed = day < model.$_curDay;
    if (isMissed && model.f_isMadeUp(track)) {
      FloatMsg.f_show(word('fuliIV8'));
      return;
    }
    const rate = GameManager.cvo.f_getCharge().f_getLabel(RATE_CONSTANT)?.f_getNumber() || 1;
    const money = Math.max(1, Math.floor(model.f_getNeeded(track, day) / rate));
    const nobleQuestion = isMissed ? 'fuliIV5' : 'fuliIV6';
    ask(word(track === QiandaoConst.$_SIGN_NORMAL ? 'fuliIV4' : nobleQuestion, money), () => {
      if (model.f_isCharged(track, day)) controls.$_qiandao.f_signGain(track, day);
      else models.f_getCharge().f_openChargeView();
    });
  }
}
