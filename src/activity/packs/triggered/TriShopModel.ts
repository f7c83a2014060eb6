import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { TriShopData } from './messages';
import { TriShopConst, TriShopEvent } from './TriShopConst';

/** Offers that the server makes after certain events, each for some hours. */
export class TriShopModel extends BaseModel_T {
  /** Offers by id, including those that have ended. */
  declare $_baseInfo: ReadonlyMap<number, TriShopData>;
  /** True if a new offer waits to be shown as soon as no window is open. */
  declare $_preOpen: boolean;

  override f_init(): void {
    this.$_baseInfo = new Map();
    this.$_preOpen = false;
  }
  f_updateInfo(offers: ReadonlyMap<number, TriShopData>): void {
    this.$_baseInfo = offers;
    this.raise(TriShopEvent.$_UPDATE_INFO);
  }
  /** Adds a new offer, or starts an existing one again. */
  f_postSingle(offer: TriShopData): void {
    this.$_baseInfo = new Map(this.$_baseInfo).set(offer.$_id, offer);
    this.raise(TriShopEvent.$_SINGLE_UPDATE);
    this.$_preOpen = true;
    models.f_getScene().f_backToSceneDisevent();
  }
  f_setCount(id: number, $_buyCount: number): void {
    const offer = this.$_baseInfo.get(id);
    if (offer) this.f_updateInfo(new Map(this.$_baseInfo).set(id, Object.assign(offer, { $_buyCount })));
  }

  // Available offers

  f_isOver(id: number): boolean {
    return (this.$_baseInfo.get(id)?.$_endTime ?? 0) <= serverSeconds();
  }
  /** Returns how often the player can still buy an offer. */
  f_getRest(id: number): number {
    const limit = GameManager.cvo.f_getTriShop().f_getInfo(id)?.$_buyTimes ?? 0;
    return Math.max(0, limit - (this.$_baseInfo.get(id)?.$_buyCount ?? 0));
  }
  /** Ids of the offers that can be bought, in ascending order. */
  get f_ids(): number[] {
    const available = [...this.$_baseInfo.keys()].filter((id) => !this.f_isOver(id) && this.f_getRest(id));
    return available.sort((a, b) => a - b);
  }

  override f_popUp(): boolean {
    return this.f_openView();
  }
  /** Opens the window if a new offer waits to be shown. Returns true if it opens. */
  f_openView(): boolean {
    const isOpening = this.$_preOpen && this.f_ids.length > 0;
    this.$_preOpen = false;
    if (isOpening) open(ViewId.TRI_SHOP);
    return isOpening;
  }

  // Red dots

  /** Called at each heartbeat. Only this updates the red dots, because they depend on the remaining time. */
  f_heartPost(): void {
    this.updateReds();
  }
  /** True if the offer is about to end. */
  f_singleRed(id: number): boolean {
    const secondsBeforeEnd = Number(GameManager.cvo.f_getTriShopConst().f_getInfo(TriShopConst.$_RED_TIME));
    const end = this.$_baseInfo.get(id)?.$_endTime ?? 0;
    const now = serverSeconds();
    return end > now && end <= now + secondsBeforeEnd && this.f_getRest(id) > 0;
  }
  f_allRed(): boolean {
    return [...this.$_baseInfo.keys()].some((id) => this.f_singleRed(id));
  }
  override get reds(): Reds {
    return { [RedId.TRIGGERED_OFFERS]: () => this.f_allRed() };
  }
}
