/*
 * Lists the configured carts and starts a caravan with the chosen one. Rows are filled from the
 * cart table, while `send` checks the remaining attempts and the player's gold at the tap before
 * it calls the controller.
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
import { GTradeConst, GTradeLabel } from '../GTradeConst';
import { GTradeSelectCarItemSkin, GTradeSelectCarViewSkin } from '../skins';
import type { GTradeCarCVO } from '../tables';

const HOUR_SECONDS = 3600;
/** Number of rows that fit without scrolling. */
const VISIBLE_ROWS = 3;
/** Lowest quality of a cart. The first pictures of `$_QualityImg` are for this quality. */
const BLUE = 4;
const table = () => GameManager.cvo.f_getGTrade();

/** List of the carts that the player can send. */
export class GTradeSelectCarView extends skinned(ScreenView, GTradeSelectCarViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_carCVOs } = table();
    const rows = rowsIn(this.$_scroller, GTradeSelectCarItem);
    rows.f_setOffset(6, 8);
    rows.show($_carCVOs);
    // Three carts fit and keep scrolling off; a fourth turns it on.
    this.$_scroller.scrollPolicyV = $_carCVOs.length > VISIBLE_ROWS ? 'on' : 'off';
    this.button(this.close, this.$_imgClose);
  }
}

class GTradeSelectCarItem extends skinned(ScrollerItem2<GTradeCarCVO>, GTradeSelectCarItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.send, this.$_imgGo);
  }
  override f_drawData({ $_quality, $_volum, $_cost, $_multi, $_showGift }: GTradeCarCVO): void {
    // Qualities start at 4 and the picture table at 0: quality 5 minus 4 reads entry 1. Only the
    // first two pictures of the entry are used.
    const [back, name] = GTradeConst.$_QualityImg[$_quality - BLUE];
    this.$_imgBgQua.source = back;
    this.$_imgCarQua.source = name;
    // The duration is in seconds and is cut to full hours, so 5400 shows 1.
    this.$_lbTime.text = word('gtradeIV7', Math.floor(table().f_number(GTradeLabel.LENGTH) / HOUR_SECONDS));
    this.$_lbRongL.text = word('gtradeIV8', $_volum);
    // A missing cost and a cost of 0 both count as free, which hides the gold icon and empties its
    // text.
    const isFree = !$_cost?.num;
    this.$_imgGold.visible = !isFree;
    this.$_imgGold.source = isFree ? '' : $_cost.f_iconSource;
    this.$_lbGold.text = isFree ? '' : word('gtradeIV9', $_cost.num);
    // A factor of 1 or less leaves the label empty.
    this.$_lbMulti.text = $_multi > 1 ? word('gtradeIV10', $_multi) : '';
    this.$_gains.items = $_showGift;
  }
  private send(): void {
    if (!this.$_data) return;
    const { id, $_cost } = this.$_data;
    // Attempts are checked before gold, so a player who lacks both sees only the message about
    // attempts. A cost equal to the player's gold passes, a missing role counts as 0 gold, and a
    // cart without a cost skips the gold check.
    if (models.f_getGTrade().f_leftYaBiaoCnt < 1) FloatMsg.f_show(word('gtradeIV16'));
    else if ($_cost && $_cost.num > (models.$_role?.f_gold ?? 0)) FloatMsg.f_show(word('gtradeIV14'));
    else controls.$_gTrade.f_startCar(id);
  }
}
