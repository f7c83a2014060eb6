import { models } from '../../../core/registry/models';
import type { ShenwenInfo } from '../../../growth/runes/records';
import type { JingLingInfo } from '../../../growth/spirits/records';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroEqmView } from './HeroEqmView';
import { HeroMiscItem } from './HeroMiscItem';

/** Read-only variant for heroes of other players. */
export class HeroEqmViewOther extends HeroEqmView {
  override f_start0(): void {
    this.$_isSelf = false;
  }
  protected override f_isShowCh(): boolean {
    return false;
  }
  protected override f_getItem(position: number, slot: number): ItemsModelInfo | undefined {
    return this.$_model.f_getEqmItem(position, slot);
  }
  protected override f_getShenwenInfo(position: number): ShenwenInfo | undefined {
    return models.f_heroOther.f_getShenwenInfo(position) as ShenwenInfo | undefined;
  }
  protected override f_getJinglingInfo(position: number): JingLingInfo | undefined {
    return models.f_heroOther.f_getJinglingInfo(position) as JingLingInfo | undefined;
  }
  override f_drawChkWear(): void {}
  protected override f_isMiscVisible(type: number): boolean {
    const { $_TYPE_FX, $_TYPE_SZ } = HeroMiscItem;
    return type !== $_TYPE_FX && type !== $_TYPE_SZ && super.f_isMiscVisible(type);
  }
}
