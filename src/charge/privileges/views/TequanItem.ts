import { send } from '../../../core/net/message';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { TequanBuyCMD } from '../messages';
import { TequanItemSkin } from '../skins';
import { TequanConst } from '../TequanConst';
import type { TequanInfo } from '../TequanInfo';
import type { ChargeTequanCVO } from '../tables';

const DAY = 86_400;

/** A privilege card with its bonuses, and its price or remaining time. */
export class TequanItem extends skinned(ScrollerItem2<ChargeTequanCVO>, TequanItemSkin) {
  /** True until the second after the card's end, so that the countdown reaches 0. */
  private isCounting = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
  }
  private get info(): TequanInfo {
    return models.f_getTequan().f_getInfo(this.$_data?.id ?? 0);
  }

  override f_drawData(row: ChargeTequanCVO): void {
    this.$_title.source = `gztq_di0${row.id}_png`;
    this.$_medal.source = `gztq_xuanzhang0${row.id}_png`;
    this.$_desc.html = row.f_getDesc(...this.info.values);
    this.$_gains.items = row.$_gains;
    const hasBadge = row.$_perType >= 1 && row.$_perType <= 3;
    this.$_per.source = hasBadge ? `gztq_fanli_per_${row.$_perType}_png` : '';
    this.$_buy.price = row.$_money > 0 ? row : row.$_needGold;
    this.isCounting = !this.info.$_isForever && this.info.f_endCd > 0;
    this.f_doCountdown();
  }
  /** Called every second. When the card expires, the buy button appears. */
  f_doCountdown(): void {
    const { info, $_data: row } = this;
    if (!row) return;
    const left = info.$_endTs - serverSeconds();
    this.isCounting &&= left >= 0;
    this.$_forever.visible = info.$_isForever;
    this.$_buy.visible = !info.$_isForever && !this.isCounting;
    this.$_light.visible = this.$_buy.visible && row.$_money > 0 && row.id !== TequanConst.$_TYPE_XUANSHANG;
    if (!this.isCounting) this.$_time.text = '';
    else if (left >= DAY) this.$_time.text = word('chargeIV13', Math.floor(left / DAY));
    else this.$_time.text = DateUtil_T.f_formatStr(left, DateUtil_T.$_HH_MM_SS);
  }

  private f_onBuy(): void {
    const { $_data: row } = this;
    if (!row || this.info.f_isActive()) return;
    if (row.$_money > 0) controls.$_charge.f_tequanPay(row);
    else if (row.$_needGold > 0)
      ask(word('chargeIV14', row.$_needGold, row.$_name), () => send(TequanBuyCMD, { id: row.id }));
  }
}
