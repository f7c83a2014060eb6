import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ShopEvent } from '../../../items/shop/ShopConst';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { GuajiwanfaConst } from './GuajiwanfaConst';
import type { GuajiwanfaResCVO } from './tables';

const { $_VIEWINDEX0, $_VIEWINDEX1 } = GuajiwanfaConst;

/** Events in which the idle income includes items that the player can exchange in a shop. */
export class GuajiwanfaModel extends BaseModel_T {
  override f_init(): void {
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.f_getShop(), [ShopEvent.$_SHOP_BUY_EVENT, ShopEvent.$_SHOP_REFRESH_EVENT]);
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }

  private get table() {
    return GameManager.cvo.f_getGjwf();
  }
  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }
  /** Returns how many of the event's items the player has. */
  f_getHeld({ $_drop }: GuajiwanfaResCVO): number {
    return models.f_getItems().f_getSelfCount($_drop?.$_baseId ?? 0);
  }
  /** True if the player has enough items to be reminded of the shop. */
  f_hasEnough(row: GuajiwanfaResCVO): boolean {
    return this.f_getHeld(row) >= row.$_redPonit;
  }
  /** True if the player has bought as much as possible of everything in the shop. */
  f_checkIsAllbuy(shop: number): boolean {
    const bought = (id: number) => models.f_getShop().f_get_shop_buy_count(id);
    return GameManager.cvo
      .f_getShopItem()
      .f_getShopIdInfo(shop)
      .every(({ id, $_limit }) => bought(id) >= $_limit);
  }
  /** True if an event needs a red dot. `viewIndex` is the number of its hub, `position` its 0-based position there. */
  private isRed(viewIndex: number, position: number): boolean {
    const run = this.f_runs.filter(({ at }) => at === viewIndex)[position];
    const row = this.table.f_getSinglyInfo(run?.id ?? 0);
    return !!row && this.f_hasEnough(row) && !this.f_checkIsAllbuy(row.$_poolid);
  }
  override get reds(): Reds {
    return {
      [RedId.IDLE_DROP]: () => this.isRed($_VIEWINDEX0, 0),
      [RedId.IDLE_DROP_2]: () => this.isRed($_VIEWINDEX0, 1),
      [RedId.IDLE_DROP_3]: () => this.isRed($_VIEWINDEX1, 0),
      [RedId.IDLE_DROP_4]: () => this.isRed($_VIEWINDEX1, 1),
    };
  }
}
