/*
 * Draws one row of the auction list and handles its three buttons: watch, buy at the fixed price,
 * and bid. `f_drawData` fills in what depends on the item and then calls `drawState` for what
 * changes during the auction. Events of the model and a timer redraw only their own parts, from
 * the record in `$_data`. A tap changes nothing in the row itself: it goes to the control or opens
 * the bidding dialog.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { timeLeft } from '../../../core/role/timeLeft';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PaimaiEvent } from '../PaimaiConst';
import type { PaimaiInfo } from '../records';
import { PaimaiItemSkin } from '../skins';

/**
 * Position of the line with the highest bidder, and height of a line, in pixels. Without a bidder, the next lines move
 * up.
 */
const LINES = { bidderY: 56, height: 30 };
const WATCHED = { back: 'comS9_btn3_1_png', stroke: 0x1d3d7a };
const UNWATCHED = { back: 'comS9_btn3_2_png', stroke: 0x7a3a10 };
const model = () => models.f_getPaimai();

/** Returns the name of the picture that shows the state of an item. */
export function stateOf({ $_isSaleEd, $_fromId, f_isJoin }: PaimaiInfo): string {
  // A missing bidder is tested first, so an item with `$_fromId` 0 gets this picture whatever the
  // other two fields say.
  if (!$_fromId) return 'label_jtpm_wrjj_png';
  if ($_isSaleEd) return 'label_jtpm_ykj_png';
  return f_isJoin ? 'label_jtpm_zgj_png' : 'label_jtpm_jjz_png';
}

export class PaimaiItem extends skinned(ScrollerItem2<PaimaiInfo>, PaimaiItemSkin) {
  declare private buyNowButton: EUIButton;
  declare private bidButton: EUIButton;

  override f_initUI(): void {
    super.f_initUI();
    this.$_minLabel.text = word('paimaiIV22');
    this.button(this.f_onGuanzhu, this.$_watchBack, this.$_watchTxt);
    // This button and the next are kept in fields because `drawState` grays them, so they must
    // exist before the first record is drawn.
    this.buyNowButton = this.button(this.f_onOnce, this.$_onceBack, this.$_onceLabel, this.$_onceIcon, this.$_onceTxt);
    this.bidButton = this.button(this.f_onPai, this.$_bid);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [PaimaiEvent.$_LIST_UPDATE], this.drawState);
    this.follow(model(), [PaimaiEvent.$_GUANZHU_UPDATE], this.drawWatched);
    this.every(1000, this.drawTime);
  }

  override f_drawData(info: PaimaiInfo): void {
    const { cvo } = info;
    this.$_icon.item = cvo?.$_item;
    this.$_name.html = cvo?.$_item?.f_colorName ?? '';
    this.$_minTxt.text = `${cvo?.f_minCost(info.$_type) ?? 0}`;
    this.$_onceTxt.text = `${info.f_most}`;
    this.$_onceIcon.source = this.$_minIcon.source = GameManager.cvo.f_getPaimai().f_costCoin.f_iconSource;
    this.drawState();
  }
  private drawState(): void {
    const info = this.$_data;
    // Events and the timer can call the draw methods while the row has no record.
    if (!info) return;
    const hasBidder = info.$_fromId !== 0;
    this.$_from.visible = hasBidder;
    this.$_from.text = `${info.$_fromName}：${info.$_fromPrice}`;
    // With a bidder, the next line is at 56 + 30 = 86 and the time at 116. Without one, they are
    // at 56 and 86.
    const y = LINES.bidderY + (hasBidder ? LINES.height : 0);
    this.$_min.y = y;
    this.$_time.y = y + LINES.height;
    this.$_state.source = stateOf(info);
    this.$_time.visible = !info.$_isSaleEd;
    for (const button of [this.buyNowButton, this.bidButton]) button.f_setGray(info.$_isSaleEd);
    this.drawWatched();
    this.drawTime();
  }
  private drawWatched(): void {
    if (!this.$_data) return;
    const { f_isGuanzhu } = this.$_data;
    const { back, stroke } = f_isGuanzhu ? WATCHED : UNWATCHED;
    this.$_watchTxt.text = word(f_isGuanzhu ? 'paimaiIV16' : 'paimaiIV15');
    this.$_watchTxt.strokeColor = stroke;
    this.$_watchBack.source = back;
  }
  private drawTime(): void {
    if (!this.$_data) return;
    const { f_left, $_endTime } = this.$_data;
    this.$_time.html = f_left > 0 ? word('paimaiIV21', timeLeft($_endTime)) : '';
  }

  private f_onGuanzhu(): void {
    const info = this.$_data;
    // Sends the opposite of the current state. The button keeps its look until an event of the
    // model redraws it.
    if (info) controls.$_paimai.f_guanzhu(info.$_type, info.$_sId, !info.f_isGuanzhu);
  }
  /** Returns the item unless it is sold, which the player is told. */
  private unsoldItem(): PaimaiInfo | null {
    // Without a record this returns the empty `$_data` and shows no message, so callers must still
    // check the result.
    if (!this.$_data?.$_isSaleEd) return this.$_data;
    FloatMsg.f_show(word('paimaiIV29'));
    return null;
  }
  /** Buys the item at its fixed price. */
  private f_onOnce(): void {
    const info = this.unsoldItem();
    // The first argument tells a purchase at the fixed price from a bid, for which `PaimaiTip`
    // passes false. Nothing is sent if `f_canPay` refuses the full price.
    if (info?.f_canPay(info.f_most)) controls.$_paimai.f_pai(true, info.$_type, info.$_sId, info.f_most);
  }
  private f_onPai(): void {
    const info = this.unsoldItem();
    if (info) open(ViewId.PAIMAI_TIP, info);
  }
}
