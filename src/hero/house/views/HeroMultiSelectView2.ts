import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import { HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { copiesForExchange } from '../offers';
import { HeroMultiSelectItem2 } from './HeroMultiSelectItem2';

/** The confirm button is in a group whose centre is this many pixels to the right of the window's centre. */
const CONFIRM_OFFSET = 137;

/**
 * An exchange turns a hero into another one, and costs copies of that other hero. The player selects these copies in
 * this window.
 */
export class HeroMultiSelectView2 extends HeroMultiSelectView {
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
    for (const part of [this.$_btnBack1, this.$_btnLabel1, this.$_tabMark]) part.visible = false;
    for (const tab of [this.$_btnTab0, this.$_btnTab1, this.$_btnTab2, this.$_btnTab3]) tab.visible = false;
    // Move the confirm button to the centre of the window.
    for (const part of [this.$_btnBack2, this.$_btnLabel2]) {
      part.left = Number.NaN;
      part.right = Number.NaN;
      part.horizontalCenter = -CONFIRM_OFFSET;
    }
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
    super.confirm();
    this.$_houseModel.raise(HeroHouseEvent.$_EXCHANGE_SELECTED, -1);
  }
  override f_onClose(): void {
    this.close();
  }
}
