import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import { HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { copiesForExchange } from '../offers';
import { HeroMultiSelectItem2 } from './HeroMultiSelectItem2';

/** Distance by which the confirm button moves to the left, because there is no other button. */
const CONFIRM_OFFSET = 115;

/**
 * An exchange turns a hero into another one, and costs copies of that other hero. The player selects these copies in
 * this window.
 */
export class HeroMultiSelectView2 extends HeroMultiSelectView {
  readonly staysClosed = true;

  private get $_houseModel(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  override f_show(): void {
    super.f_show();
    this.f_setData();
  }
  override f_setData(): void {
    this.drawLater(this.drawList);
    this.drawLater(this.drawCount);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    for (const part of [this.$_btnBack1, this.$_btnLabel1]) part.visible = false;
    this.$_btnBack2.left = this.$_btnLabel2.horizontalCenter = -CONFIRM_OFFSET;
    this.$_btnBack2.right = CONFIRM_OFFSET;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.$_houseModel, [HeroHouseEvent.$_EXCHANGE_SELECTED], this.drawCount);
  }

  override saveMaterialSelection(): () => void {
    return this.$_houseModel.f_saveExchangeSelection();
  }
  override f_getItemCls(): typeof HeroMultiSelectItem2 {
    return HeroMultiSelectItem2;
  }
  override f_getItemsInfo(): ItemsModelInfo[] {
    const { f_changeHero: hero, $_matCountMap: counts } = this.$_houseModel;
    return copiesForExchange(hero, counts);
  }
  /** Returns all heroes, whichever camp is selected, because they belong to the same camp. */
  override f_getDataList(): ItemsModelInfo[] {
    this.$_allList ??= this.f_getItemsInfo();
    return this.$_allList;
  }
  override f_getNoHeroTipsStr(): string {
    return word('heroIV25');
  }
  override f_getSelectCnt(): number {
    return this.$_houseModel.f_getChangeLen();
  }
  override f_getTotalCnt(): number {
    return this.$_houseModel.f_changeNeed;
  }
  protected override confirm(): void {
    this.$_isSure = true;
    this.$_houseModel.raise(HeroHouseEvent.$_EXCHANGE_SELECTED, -1);
    this.f_onClose();
  }
  override f_onClose(): void {
    this.close();
  }
}
