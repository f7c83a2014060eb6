import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { CardTipsView } from '../../monthcards/views/CardTipsView';
import { TequanTipsCMD } from '../messages';

/** Text that sums up the bonuses of the expired card, by card id. */
const TEXTS: Readonly<Record<number, string>> = {
  1: 'chargeIV16',
  2: 'chargeIV17',
  3: 'chargeIV18',
  4: 'chargeIV19',
  5: 'chargeIV31',
};

/** Notice about an expired privilege card. */
export class TequanTipsView extends CardTipsView {
  override f_show(id: number): void {
    super.f_show(id);
    const { cvo, values } = models.f_getTequan().f_getInfo(id);
    this.$_title.text = `${cvo?.$_name ?? ''}${word('chargeIV15')}`;
    this.showNotice(cvo ? `gztq_xuanzhang0${id}_png` : '', TEXTS[id] ? word(TEXTS[id], ...values) : '');
  }
  protected f_onGo(): void {
    this.confirmNotice();
    this.close();
    ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_TEQUAN, null, ViewOpenType_T.$_NONE);
  }
  /** Tells the server that the player has seen the notice. */
  private confirmNotice(): void {
    models.f_getTequan().f_showTips(this.id, false);
    send(TequanTipsCMD, { id: this.id });
  }
  /** `flag` is true if the player has closed the window with a tap outside it. The notice then counts as seen, too. */
  override f_hide(flag = false): boolean {
    if (flag) this.confirmNotice();
    return super.f_hide();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
}
