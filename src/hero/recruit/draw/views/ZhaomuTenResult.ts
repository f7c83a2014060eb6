/*
 * Shows the heroes of a draw of ten at ten fixed places, scaled to 0.8. The list goes through
 * `f_setList` of `ZhaomuSummary`, which switches to its grid if there are more heroes than places.
 */
import { ViewId } from '../../../../core/ViewId';
import { Manager_T } from '../../../../framework/Manager_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { scaleWithMargin } from '../shortScreens';
import { ZhaomuSummary } from './ZhaomuSummary';

/** Result of a draw of ten. */
export class ZhaomuTenResult extends ZhaomuSummary {
  get f_viewID(): number {
    return ViewId.ZHAOMU_TEN_RESULT;
  }
  protected readonly places = [
    [266, 40],
    [40, 168],
    [494, 168],
    [266, 350],
    [40, 504],
    [494, 504],
    [266, 660],
    [40, 840],
    [494, 840],
    [266, 970],
  ] as const;
  protected readonly scale = 0.8;
  protected readonly buttonPlace = [482, 1165] as const;
  protected readonly isOnce = false;

  override f_resize(): void {
    super.f_resize();
    scaleWithMargin(this, this.$_back);
    this.$_btnClose.x = -this.x - 2;
    // Keeps the button on short stages: at a height of 1200 it moves up to 1120, and from 1263 on
    // it stays at 1183.
    this.$_btnClose.y = Math.min(1183, Manager_T.$_stage.height - 80);
  }
  override f_show(list?: ItemsModelInfo[]): void {
    super.f_show();
    if (list) this.f_setData(list);
  }
  f_setData(list: ItemsModelInfo[]): void {
    this.f_setList(list);
  }
  override f_getBackData(): unknown[] {
    return [this.$_list];
  }
}
