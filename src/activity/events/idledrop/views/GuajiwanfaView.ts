/*
 * Fills the hub page of an idle drop event from the event's row and from the number of items the
 * player holds. `f_setData` stores the id and schedules the drawing; purchases, shop refreshes and
 * changed holdings draw the page again. Taps either show the item's tips or lead to the shop.
 */
import { ViewLinkCVO } from '../../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ShopEvent } from '../../../../items/shop/ShopConst';
import { gjwf1Skin } from '../skins';
import type { GuajiwanfaResCVO } from '../tables';

/**
 * From this number on, the count is shortened to whole units of ten thousand.
 */
const TEN_THOUSAND = 10_000;
const model = () => models.f_getGuajiwanfa();

/**
 * Page of an event during which the idle income contains a special item. Its button leads to the shop in which the
 * player exchanges this item for goods.
 */
export class GuajiwanfaView extends skinned(EUIView_T, gjwf1Skin) {
  /** Id of the event. */
  private id = 0;

  /**
   * Drawing reads the row through `id`, so the id is set first.
   */
  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.f_drawData);
  }
  private get row(): GuajiwanfaResCVO | undefined {
    return GameManager.cvo.f_getGjwf().f_getSinglyInfo(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onItem, this.$_itemIcon);
    this.button(this.f_onGo, this.$_go);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getShop(), [ShopEvent.$_SHOP_BUY_EVENT, ShopEvent.$_SHOP_REFRESH_EVENT], this.f_drawData);
    this.followHoldings(this.f_drawData);
  }
  /**
   * Without a row the method returns early and leaves the page as it is. The countdown uses
   * `f_dropEnd`, the end of the drops, while the exchange window counts down to `f_end`.
   */
  f_drawData(): void {
    const { row } = this;
    if (!row) return;
    this.$_desc.html = word(`gjwfIV${row.$_desid}`);
    this.$_time.end = row.f_dropEnd;
    this.$_gains.items = row.$_showitem;
    this.$_gains.effects = row.$_showiten_eff;
    this.$_itemIcon.source = row.f_image;
    const held = model().f_getHeld(row);
    // Rounds down, so the page never shows more than the player has: 25300 becomes 2 with the unit
    // text, and 9999 is shown in full.
    this.$_count.text = held >= TEN_THOUSAND ? `${Math.floor(held / TEN_THOUSAND)}${word('gjwfIV7')}` : `${held}`;
    this.$_red.visible = model().f_hasEnough(row);
  }

  /**
   * Does nothing if the event or its item is unknown.
   */
  f_onItem(): void {
    const { row } = this;
    if (row?.$_drop?.cvo) controls.$_items.f_showItemTips(row.$_drop.cvo, model().f_getHeld(row), null, true);
  }
  /**
   * A link other than 0 takes precedence. Otherwise the window opens with the shop id and then the
   * event id, the order that `GuajiwanfaDuihuanView.f_show` expects.
   */
  f_onGo(): void {
    const { row } = this;
    if (row?.$_link) ViewLinkCVO.f_gotoTo(row.$_link, null, ViewOpenType_T.$_GOTO);
    else if (row) open(ViewId.GUAJIWANFA_DUIHUAN, row.$_poolid, row.$_actid);
  }
}
