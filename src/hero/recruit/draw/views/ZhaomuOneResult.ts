/*
 * Shows the hero of a single draw as one card by handing `ZhaomuSummary` a list with exactly one
 * item. The item arrives through `f_show` or `f_setData`. The base class then draws the card
 * later, at the only entry of `places` and without a fade.
 */
import { GameConst } from '../../../../core/config/GameConst';
import { ViewId } from '../../../../core/ViewId';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { ZhaomuSummary } from './ZhaomuSummary';

/** Result of a single draw. */
export class ZhaomuOneResult extends ZhaomuSummary {
  get f_viewID(): number {
    return ViewId.ZHAOMU_ONE_RESULT;
  }
  protected readonly places = [[255, 415]] as const;
  protected readonly scale = 1;
  protected readonly buttonPlace = [247, 778] as const;
  protected readonly isOnce = true;

  /** Light effect behind the hero. The fast mode for slow devices (`$_isMobilWeb`) does not show it. */
  protected get f_light(): string {
    return GameConst.$_isMobilWeb ? '' : 'zhaomu_eff_new1';
  }
  protected override get f_background(): string {
    return GameConst.$_isMobilWeb ? 'beijing_low' : 'beijing';
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bgEffect.effect = this.f_light;
    this.$_btnClose.y = 935;
  }
  override f_show(item?: ItemsModelInfo): void {
    super.f_show();
    if (item) this.f_setData(item);
  }
  f_setData(item: ItemsModelInfo): void {
    this.f_setList([item]);
  }
  override f_getBackData(): unknown[] {
    // The array matches the parameters of `f_show`. With an empty list its element is undefined,
    // and `f_show` then leaves the list alone.
    return [this.$_list[0]];
  }
}
