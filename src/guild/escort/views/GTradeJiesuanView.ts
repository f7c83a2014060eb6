import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GTradeConst } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { GTradeBujdViewSkin, GTradeJiesuanViewSkin } from '../skins';

/** Number in the text "×2" beside the usual rewards. It does not change the amounts on the icons. */
const MULTIPLE = 2;
/** Distance in pixels by which the usual rewards move to the centre if there are no extra rewards. */
const REWARD_OFFSET = 133;

/** Dialog with the goods and rewards of a caravan that has arrived. */
export class GTradeJiesuanView extends skinned(ScreenView, GTradeJiesuanViewSkin) {
  private car: GTradeShangdInfo | null = null;
  f_setData(car: GTradeShangdInfo): void {
    this.car = car;
    this.drawLater(this.drawCar);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_imgOk);
    this.button(this.close, this.$_imgClose);
  }
  private drawCar(): void {
    if (!this.car) return;
    const { $_carId, $_goodsCount } = this.car;
    [this.$_imgBgQua.source, this.$_imgCarQua.source] = GTradeConst.$_QualityImg[$_carId - 1];
    this.$_lbGoodsNum.html = word('gtradeIV11', $_goodsCount);
    const row = GameManager.cvo.f_getGTrade().f_getCarConfById($_carId);
    if (!row) return;
    this.$_scroller1.items = row.$_baseGift;
    this.$_scroller2.items = row.$_extraGift;
    this.$_lbMulti.text = word('gtradeIV42', MULTIPLE);
    const hasExtra = row.$_extraGift.length > 0;
    if (hasExtra === this.$_scroller2.visible) return;
    for (const part of [this.$_imgwzsd, this.$_lbwzsd, this.$_scroller2]) part.visible = hasExtra;
    for (const part of [this.$_imgptjl, this.$_lbptjl, this.$_lbMulti, this.$_scroller1]) {
      part.x += hasExtra ? -REWARD_OFFSET : REWARD_OFFSET;
    }
  }
}

/** Dialog about supplies. The game never opens it. */
export class GTradeBujdView extends skinned(ScreenView, GTradeBujdViewSkin) {
  declare $_data: unknown;

  f_setData(data: unknown): void {
    this.$_data = data;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_imgOk);
    this.button(this.close, this.$_imgClose);
  }
}
