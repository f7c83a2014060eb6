import { GameManager } from '../../../core/GameManager';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { YuekaAwardCMD, type YuekaData } from '../messages';
import { YuekaItemSkin } from '../skins';
import type { YuekaCVO } from '../tables';

/** Diamonds per yuan. */
const DIAMONDS_PER_UNIT = 10;
const VISIBLE_REWARDS = 3;
/** Width of the full progress bar. */
const BAR_WIDTH = 356;

/** A month card with its rewards, and the progress of the recharges that activate it. */
export class YuekaItemView extends skinned(EUIView_T, YuekaItemSkin) {
  constructor(private readonly id: number) {
    super();
  }
  private get data(): YuekaData | undefined {
    return models.f_getYueka().$_yuekaData[this.id];
  }
  private get row(): YuekaCVO | undefined {
    return GameManager.cvo.f_getYueka().f_getInfo(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_buttons);
    const { row } = this;
    if (row) {
      this.$_back.source = `${row.$_back}_png`;
      this.$_desc.text = `${row.$_gold}${word('chargeIV38')}`;
      this.$_gains.items = row.$_award.slice(0, VISIBLE_REWARDS);
    }
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getYueka(), [ChargeEvent.$_YUEKA_UPDATE], this.draw);
  }

  private draw(): void {
    const price = this.row?.$_money ?? 0;
    const paid = Math.min(this.data?.$_money ?? 0, price);
    this.$_progress.text = word('chargeIV20', `${paid * DIAMONDS_PER_UNIT}/${price * DIAMONDS_PER_UNIT}`);
    this.$_bar.width = price ? (BAR_WIDTH * paid) / price : 0;
    this.$_bar.visible = paid > 0;

    const isOpen = models.f_getYueka().f_isOpen(this.id);
    const isGot = isOpen && !!this.data?.$_dailyGain;
    this.$_btnLabel.source = isOpen ? 'label_btn_lqjl_png' : 'label_yueka_czjh_png';
    this.$_buttons.visible = !isGot;
    this.$_red.visible = isOpen && !isGot;
    this.$_got.visible = isGot;
    this.$_left.text = isGot ? word('chargeIV4', (this.data?.$_leftTime ?? 1) - 1) : '';
  }
  private f_onTap(): void {
    if (models.f_getYueka().f_isOpen(this.id)) send(YuekaAwardCMD, { id: this.id });
    else models.f_getCharge().f_openChargeView();
  }
}
