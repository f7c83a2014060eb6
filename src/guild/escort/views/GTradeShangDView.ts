/*
 * Shows the model's caravans with their goods, the amount to rob and the remaining time, and lets
 * the player rob one. The list and the counter of attacks are read when the window is configured.
 * Each row hands its caravan's id to the controller, provided that an attack is left.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GTradeLabel } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { GTradeShangDItemSkin, GTradeShangDViewSkin } from '../skins';

/** Number of rows that fit without scrolling. */
const VISIBLE_ROWS = 5;
const model = () => models.f_getGTrade();
const table = () => GameManager.cvo.f_getGTrade();

/** List of caravans that the player can rob. */
export class GTradeShangDView extends skinned(ScreenView, GTradeShangDViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => controls.$_gTrade.f_refreshShangd(), this.$_imgRefresh);
    this.button(this.close, this.$_imgClose);
    // The setting is inserted as text; if it is missing, `f_text` supplies an empty string.
    this.$_lbTips.html = word('gtradeIV4', table().f_text(GTradeLabel.RECOVERY));
    const { $_shangduiList } = model();
    const rows = rowsIn(this.$_scroller, GTradeShangDItem);
    rows.f_setOffset(10, 8);
    rows.show($_shangduiList);
    // Five caravans keep scrolling off; a sixth turns it on.
    this.$_scroller.scrollPolicyV = $_shangduiList.length > VISIBLE_ROWS ? 'on' : 'off';
    this.$_lbRobNum.html = word('gtradeIV3', model().f_leftAtkCnt, table().f_text(GTradeLabel.ATTACKS));
  }
}

class GTradeShangDItem extends skinned(ScrollerItem2<GTradeShangdInfo>, GTradeShangDItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.rob, this.$_imgRob);
  }
  override f_drawData(car: GTradeShangdInfo): void {
    this.$_head.player = car.player;
    this.$_lbName.text = `(s${car.$_serverId})${car.$_name}`;
    this.$_lbLvl.text = `${car.$_lvl}`;
    this.$_lbGoodsNum.html = word('gtradeIV11', car.$_goodsCount);
    // The amount comes ready in the record and is not calculated from the goods here.
    this.$_lbRobNum.html = word('gtradeIV13', car.$_robCount);
    // The timer gets a point in time, not a duration: a start of 1000 and a length of 1800 end at
    // 2800.
    this.$_lbLeftTime.end = car.$_startTime + table().f_number(GTradeLabel.LENGTH);
  }
  private rob(): void {
    if (!this.$_data) return;
    // The counter is read again at the tap, so it can differ from the number shown above the list.
    // With 1 attack left the request goes out; with 0 only the message appears.
    if (model().f_leftAtkCnt < 1) FloatMsg.f_show(word('gtradeIV15'));
    else controls.$_gTrade.f_rob(this.$_data.id);
  }
}
