import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { DxlbEvent } from './DxlbConst';
import type { DxlbInfo } from './messages';

/** Offers of several packs, of which the player can buy one. */
export class Dxlbmodel extends BaseModel_T {
  /** All offers that the server has sent, also ended ones. */
  declare $_allinfo: readonly DxlbInfo[];
  /** The latest new offer. */
  declare $_info: DxlbInfo | null;
  /** True if the window with the packs should open by itself as soon as no other window is open. */
  declare $_isTanchu: boolean;

  override f_init(): void {
    this.$_allinfo = [];
    this.$_info = null;
    this.$_isTanchu = false;
  }

  f_setAllinfo(offers: readonly DxlbInfo[]): void {
    this.$_allinfo = offers;
    this.raise(DxlbEvent.$_ALLINFO);
  }
  f_setAloneinfo(offer: DxlbInfo): void {
    this.$_info = offer;
    this.$_isTanchu = true;
    const isKnown = this.$_allinfo.some(({ $_groupid }) => $_groupid === offer.$_groupid);
    this.$_allinfo = isKnown
      ? this.$_allinfo.map((old) => (old.$_groupid === offer.$_groupid ? offer : old))
      : [offer, ...this.$_allinfo];
    this.raise(DxlbEvent.$_INFO);
    this.raise(DxlbEvent.$_CHANGE_INFO);
  }

  /** Returns the first offer that has not ended. */
  f_selectInfo(): DxlbInfo | undefined {
    const now = serverSeconds();
    return this.$_allinfo.find(({ $_endTime }) => $_endTime > now);
  }

  override f_popUp(): boolean {
    return this.f_openView();
  }
  /** Opens the window with the packs if `$_isTanchu` is set. Returns true if it has opened. */
  f_openView(): boolean {
    if (!this.$_isTanchu || !this.f_selectInfo()) return false;
    this.$_isTanchu = false;
    open(ViewId.DXLB);
    return true;
  }
}
