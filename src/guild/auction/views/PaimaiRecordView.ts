/*
 * Shows the purchases of the player and those of others as two blocks of markup, with one line per
 * record. Both blocks are rebuilt from the model's lists on `$_RECORD_UPDATE`. The view requests
 * nothing itself: `PaimaiView` asks for the records just before it opens this view.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { PaimaiEvent } from '../PaimaiConst';
import type { PaimaiRecordInfo } from '../records';
import { PaimaiRecordViewSkin } from '../skins';

/** List of items that the player and others have bought. */
export class PaimaiRecordView extends skinned(ScreenView, PaimaiRecordViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_none1.text = this.$_none2.text = word('paimaiIV4');
    this.button(this.goBack, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getPaimai(), [PaimaiEvent.$_RECORD_UPDATE], this.drawRecords);
  }
  private drawRecords(): void {
    const { $_myRecords, $_otherRecords } = models.f_getPaimai();
    const coin = GameManager.cvo.f_getPaimai().f_costCoin;
    // The arguments fill the text by position: currency, price, item. The text for other players
    // takes the buyer's name first, so a change to the order in `priceAndItem` affects both texts.
    this.$_mine.html = $_myRecords
      .map((one) => `${word('paimaiIV2', coin.f_colorName, ...priceAndItem(one))}<br/>`)
      .join('');
    this.$_others.html = $_otherRecords
      .map((one) => `${word('paimaiIV3', one.$_fromName, coin.f_colorName, ...priceAndItem(one))}<br/>`)
      .join('');
    this.$_none1.visible = !$_myRecords.length;
    this.$_none2.visible = !$_otherRecords.length;
  }
}
/** Price and item as markup. */
function priceAndItem({ $_price, cvo }: PaimaiRecordInfo): [price: string, item: string] {
  const coin = GameManager.cvo.f_getPaimai().f_costCoin;
  const item = cvo?.$_item;
  // A price of 500 becomes "x500" in the color of the currency, or with an empty color if the
  // currency has no table row.
  const price = HtmlUtil_T.f_addColorTag(`x${$_price}`, coin.cvo?.f_colorStr ?? '');
  const count = HtmlUtil_T.f_addColorTag(`x${item?.num}`, item?.cvo?.f_colorStr ?? '');
  return [price, `${item?.f_colorName}${count}`];
}
