import { ChargeEvent, ChargeLabel } from '../../../../charge/purchase/ChargeConst';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ask } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../../engine';
import { InvalidationType_T } from '../../../../framework/InvalidationType_T';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { QiandaoConst, QiandaoEvent } from '../QiandaoConst';
import type { QiandaoModel } from '../QiandaoModel';
import { QiandaoItemSkin } from '../skins';
import type { QiandaoCVO } from '../tables';

/** A day of the sign-in on the normal or the noble track (see `QiandaoConst`), with its reward. */
export class QiandaoItem extends skinned(ScrollerItem2<readonly [track: number, row: QiandaoCVO]>, QiandaoItemSkin) {
  private get model(): QiandaoModel {
    return models.f_getQiandao();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => this.$_data && tapDay(...this.$_data));
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.follow(this.model, [QiandaoEvent.$_UPDATE_SIGN], redraw);
    // The payment may arrive after the player has returned from the recharge screen.
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], redraw);
  }
  override f_drawData([track, row]: readonly [number, QiandaoCVO]): void {
    const { model } = this;
    const { day } = row;
    const isSigned = model.f_isSign(track, day);
    const isToday = day === model.$_curDay;
    const canSign = model.f_canSign(track, day);
    this.$_iconBack.item = row.f_getGain(track);
    this.$_iconBack.hasTip = false;
    this.$_grayImg.visible = isSigned || day < model.$_curDay;
    this.$_selectedImg.visible = isSigned;
    this.$_kbqImg.visible = !isSigned && day < model.$_curDay;
    this.$_redImg.visible = canSign;
    this.$_light.visible = canSign && isToday;
  }
}

/** Handles a tap on a day: signs in, or tells the player why he cannot do so now. */
export function tapDay(track: number, row: QiandaoCVO): void {
  const model = models.f_getQiandao();
  const guide = models.f_getGuide();
  const { day } = row;
  if (day === model.$_curDay && !model.f_isSign(track, day) && model.f_isCharged(track, day)) {
    if (track === QiandaoConst.$_SIGN_NORMAL) guide.f_checkHideGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
    controls.$_qiandao.f_signGain(track, day);
    if (track === QiandaoConst.$_SIGN_NOBLE) guide.f_continueGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
    return;
  }
  if (day > model.$_curDay) {
    const gain = row.f_getGain(track);
    if (gain?.cvo) controls.$_items.f_showItemTips(gain.cvo, gain.num);
    FloatMsg.f_show(word('fuliIV9'));
  } else if (!model.f_isSign(track, day)) askToSign(track, day);
  guide.f_continueGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
}
/** Tells the player how much he must recharge today to sign in for this day, and asks whether to continue. */
function askToSign(track: number, day: number): void {
  const model = models.f_getQiandao();
  const isMissed = day < model.$_curDay;
  if (isMissed && model.f_isMadeUp(track)) {
    FloatMsg.f_show(word('fuliIV8'));
    return;
  }
  const rate = GameManager.cvo.f_getCharge().f_getLabel(ChargeLabel.DIAMOND_RATE)?.f_getNumber() || 1;
  const money = Math.max(1, Math.floor(model.f_getNeeded(track, day) / rate));
  const nobleQuestion = isMissed ? 'fuliIV5' : 'fuliIV6';
  ask(word(track === QiandaoConst.$_SIGN_NORMAL ? 'fuliIV4' : nobleQuestion, money), () => {
    if (model.f_isCharged(track, day)) controls.$_qiandao.f_signGain(track, day);
    else models.f_getCharge().f_openChargeView();
  });
}
