import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import { HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { copiesForExchange } from '../offers';
import { HeroMultiSelectItem2 } from './HeroMultiSelectItem2';

/**
 * Pixels by which the confirm button moves to the left, so that it is in the centre of the window. The skin places it
 * on the right, beside a button that is hidden here.
 */
const CONFIRM_OFFSET = 137;

/**
 * Window in which the player selects the heroes that an exchange costs. They must all have the same card. The exchange
 * turns the hero `f_changeHero` into a hero with this card.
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
