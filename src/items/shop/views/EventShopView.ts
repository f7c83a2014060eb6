import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import type { TimeLabel } from '../../../core/ui/timeLabel';
import type { Group } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsEvent } from '../../stores/ItemsConst';
import { ShopConst, ShopEvent } from '../ShopConst';
import type { ShopItemCvo } from '../tables';
import { type GoodsItem, ShopItem } from './ShopItem';

/** Base of the shop pages in the activity hubs. */
export abstract class EventShopView extends EUIView_T {
  $_shopID = 0;

  protected abstract get scroller(): Scroller_TT;
  protected abstract get goods(): readonly ShopItemCvo[];

  f_setData(shop: unknown): void {
    this.$_shopID = shop as number;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    this.initList(list);
    this.scroller.f_container = list;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Sets the class, the size and the number of columns of the cells. */
  protected initList(list: ScrollerContainer2): void {
    list.f_initialize(ShopItem as new () => GoodsItem, 229, 271, 3);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getShop();
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_addE(model, ShopEvent.$_SHOP_BUY_EVENT, redraw);
    this.f_addE(model, ShopEvent.$_SHOP_REFRESH_EVENT, redraw);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  f_drawData(): void {
    this.scroller.f_container?.f_setDataProvider(this.goods);
  }
}

/** Base of the shops that close at a certain time and show a countdown. */
export abstract class TimedShopView extends EventShopView {
  declare $_timetext: TimeLabel;
  declare $_tipbtn: Group;

  /** Key of the text that explains the shop. */
  protected abstract get help(): string;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => explain(word(this.help), true), this.$_tipbtn);
  }
  protected override get goods(): readonly ShopItemCvo[] {
    return GameManager.cvo.f_getShopItem().f_getShopIdInfo(this.$_shopID);
  }
  override f_drawData(): void {
    super.f_drawData();
    this.$_timetext.end = this.f_getEndTime();
  }
  /** Returns the server time in seconds at which the shop closes. Undefined if it has no end. */
  f_getEndTime(): number | undefined {
    const tab = GameManager.cvo.f_getShopIndex().f_getShopInfo(this.$_shopID);
    if (!tab) return undefined;
    const model = models.f_getShop();
    const rule = model.f_resolveTime(tab.$_time, tab.$_refresh_type);
    if (tab.$_refresh_type === ShopConst.$_OPEN_DAYS) return model.f_getTypeOpenTime(rule)?.[1];
    if (tab.$_refresh_type === ShopConst.$_OPEN_DATES) return model.f_getTypeExtraTime(rule)?.[1];
    return undefined;
  }
}

/** Base of the timed shops that are redrawn whenever the player's items change. */
export abstract class ExchangeView extends TimedShopView {
  declare $__shopItemScroller: Scroller_TT;

  protected override get help(): string {
    return 'dhscIV1';
  }
  protected override get scroller(): Scroller_TT {
    return this.$__shopItemScroller;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_drawData);
  }
}
