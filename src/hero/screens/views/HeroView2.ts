import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { type HeroEqmView, HeroEqmView2 } from '../../equipment/views/HeroEqmView';
import { type HeroTab, HeroViewConst } from '../HeroViewConst';
import { HeroView } from './HeroView';

/** Hero screen for one of the player's heroes who is not in a battle position. */
export class HeroView2 extends HeroView {
  override get f_viewID(): number {
    return ViewId.HERO2;
  }
  protected override makeEquipment(): HeroEqmView {
    return new HeroEqmView2();
  }
  protected override get itemClass(): (new () => ScrollerItem2) | null {
    return null;
  }
  override f_isShowSoul(): boolean {
    return false;
  }
  override f_show(hero?: ItemsModelInfo, tab?: HeroTab): void {
    super.f_show(hero, tab);
  }
  override f_checkUpdData(...args: unknown[]): void {
    const [hero, tab] = args as [ItemsModelInfo?, HeroTab?];
    if (hero) this.f_setData2(hero, tab);
  }
  f_setData2(hero: ItemsModelInfo, tab: HeroTab = HeroViewConst.$_TAB_LEV): void {
    this.$_info = hero;
    this.$_model.f_setSelectHero(hero);
    this.f_setTabType(tab);
    this.drawLater(this.followHero);
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.followHero);
  }
  /**
   * Closes the screen if the player no longer has the hero. Redraws it if the position of the hero has changed, for
   * example because he is no longer an assistant.
   */
  private followHero(): void {
    const { $_info: hero, $_eqmView: panel } = this;
    if (hero && !models.f_getItems().f_getHeroItem(hero.id)) this.goBack();
    else if (hero && panel && hero.pos !== panel.$_heroPos) this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.$_tabType];
  }
  override f_dispose(): void {
    super.f_dispose();
    // Without an argument, this call selects a hero of the line-up.
    this.$_model.f_setSelectHero();
  }
}
