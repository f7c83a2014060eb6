import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Pic } from '../../../../framework/ui/widgets/looks/Pic';
import { type GrandPrize, GrandPrizeItem, PrizeChoice } from '../../PrizeChoice';
import { xyzm2Skin } from '../skins';
import type { HeartWishAwardCVO } from '../tables';

const model = () => models.f_getxyzm();

class HeartWishSelectItem extends GrandPrizeItem {
  override f_configUI(): void {
    super.f_configUI();
    this.$_icon.hasTip = false;
  }
  override f_drawData(prize: GrandPrize): void {
    super.f_drawData(prize);
    this.$_name.html = prize.$_gain?.f_colorName ?? '';
  }
}

/** The dialog for choosing a hero as the grand prize. It has a tab for all heroes and one for each camp. */
export class HeartWishSelectView extends skinned(PrizeChoice, xyzm2Skin) {
  protected get columns(): number {
    return 5;
  }
  protected get itemClass(): typeof GrandPrizeItem {
    return HeartWishSelectItem;
  }
  private get tabs() {
    return [this.$_all, this.$_camp1, this.$_camp2, this.$_camp3];
  }
  override f_configUI(): void {
    super.f_configUI();
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.filter(camp), tab);
    this.button(this.close, this.$_close);
    this.filter(0);
  }
  /** Shows the heroes of a camp; 0 for all. */
  private filter(camp: number): void {
    for (const [i, tab] of this.tabs.entries()) tab.back = i === camp ? Pic.TAB_CHOSEN : Pic.TAB;
    const isOfCamp = ({ $_gain }: HeartWishAwardCVO) => !camp || $_gain?.cvo?.f_heroCVO?.$_camp === camp;
    this.prizes.show(model().f_grandPrizes(this.id).filter(isOfCamp));
  }
  protected choose(awardId: number): void {
    if (!awardId || !model().f_runs.length) {
      FloatMsg.f_show(word('xyzmIV6'));
      return;
    }
    controls.$_xyzm.f_chooseAward(awardId);
    this.close();
  }
}
