import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { skinned } from '../../../../engine';
import { GongXiHuoDe } from '../../../../items/gains/views/GongXiHuoDe';
import { GongxihuodeItem } from '../../../../items/gains/views/GongxihuodeItem';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { DxGainViewSkin } from '../skins';

/** A cell that hides the amount 1 and the levels of its item. */
class DxGainItem extends GongxihuodeItem {
  override f_initUI(): void {
    super.f_initUI();
    Object.assign(this.$_icon, { minCount: 2, hasLevel: false });
  }
}

/** Result of a targeted draw, with a button that draws again. */
export class DxGainView extends skinned(GongXiHuoDe, DxGainViewSkin) {
  $_camp = 0;
  protected override readonly f_isAwaited = false;
  protected override readonly cell = DxGainItem;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack, this.$_btnCloseLabel);
    const { $_btnAgainBack, $_btnAgainIcon, $_btnAgainCount, $_btnAgainLabel } = this;
    this.button(this.f_onAgain, $_btnAgainBack, $_btnAgainIcon, $_btnAgainCount, $_btnAgainLabel);
    const { f_price: price } = GameManager.cvo.f_getDxZhaomu();
    $_btnAgainIcon.source = price?.f_iconSource ?? '';
    $_btnAgainCount.text = `${price?.num ?? ''}`;
  }
  /** Receives the result of `f_getBackData` when the player returns to this view. */
  override f_show(...data: unknown[]): void {
    super.f_show();
    if (data.length) this.f_setData(...(data as [number, ItemsModelInfo[], boolean]));
  }
  /** When the player returns to this view, the items appear together instead of one by one. */
  override f_getBackData(): unknown[] {
    return [this.$_camp, this.$_infos, false];
  }
  f_setData(camp: number, entries: readonly ItemsModelInfo[], isOneByOne: boolean): void {
    this.$_camp = camp;
    // Discard the previous items.
    this.$_infos = null;
    this.f_setInfos(entries);
    if (isOneByOne) return;
    this.$_revealed = entries.length;
    this.f_showInfos();
    this.scroller?.f_scrollTo(0, false);
  }

  private f_onAgain(): void {
    const camp = this.$_camp;
    this.close();
    controls.$_zhaomu.f_dxOperate(camp);
  }
}
