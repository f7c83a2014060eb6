/*
 * Shows one caravan that the caller passes to `f_setData`, which stores it and requests the
 * drawing. The rob button and `drawCar` both read that stored record and do nothing while it is
 * null.
 */
import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GTradeConst, GTradeLabel } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { GTradeCarViewSkin } from '../skins';

/** Speed that the window shows for every caravan. It has no effect. */
const SPEED = '120%';
const table = () => GameManager.cvo.f_getGTrade();

/** Window with the data of another player's caravan and the button to rob it. */
export class GTradeCarView extends skinned(ScreenView, GTradeCarViewSkin) {
  private car: GTradeShangdInfo | null = null;

  f_setData(car: GTradeShangdInfo): void {
    this.car = car;
    this.drawLater(this.drawCar);
  }
  override f_configUI(): void {
    super.f_configUI();
    // The caravan is read at the tap, not here, so the button can be set up before `f_setData` is
    // called.
    this.button(() => this.car && controls.$_gTrade.f_rob(this.car.id), this.$_imgRob);
    this.button(this.close, this.$_imgClose);
  }
  private drawCar(): void {
    const { car } = this;
    if (!car) return;
    // Cart ids start at 1 and the picture table at 0, so id 2 reads entry 1. The title is the
    // third picture; an id outside the table gives an empty name.
    const [, , name = ''] = GTradeConst.$_QualityImg[car.$_carId - 1] ?? [];
    const share = table().f_numbers(GTradeLabel.SHARES)[1] / FULL_RATE;
    this.$_imgTitle.source = name;
    this.$_head.player = car.player;
    this.$_lbName.text = `(S${car.$_serverId})${car.$_name}`;
    this.$_lbLvl.text = `${car.$_lvl}`;
    this.$_lbGoodsNum.html = word('gtradeIV11', car.$_goodsCount);
    this.$_lbSpeed.html = word('gtradeIV35', SPEED);
    // Rounded down to whole goods: 333 goods at a share of 0.15 give 49.
    this.$_lbRobNum.html = word('gtradeIV36', Math.floor(car.$_goodsCount * share));
    this.$_lbLeftTime.end = car.$_startTime + table().f_number(GTradeLabel.LENGTH);
  }
}
