import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { StorageBase } from '../../../items/stores/StorageBase';
import { HeroConst } from '../../cards/HeroConst';
import { HeroSelectViewSkin } from '../skins';
import { type HeroChoice, HeroSelectItem } from './HeroSelectItem';

const COLUMNS = 4;

/** Lets the player select another hero for a position, or take out the present one. */
export class HeroSelectView extends skinned(ScreenView, HeroSelectViewSkin) {
  $_heroPos = 0;
  /** Camp of the listed heroes, 0 for all. */
  $_camp = 0;
  declare private list: Rows<HeroChoice>;

  override f_show(position?: number): void {
    super.f_show();
    if (position) this.f_setData(position);
  }
  f_setData(position: number): void {
    this.$_heroPos = position;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroPos];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroSelectItem, { columns: COLUMNS, emptyText: 'heroNobodyToField' });
    this.button(this.close, this.$_closeBtn);
    this.button(this.f_takeOut, this.$_btnDownBack, this.$_btnDownLabel);
    for (const [camp, button] of [this.$_campBtn0, this.$_campBtn1, this.$_campBtn2, this.$_campBtn3].entries()) {
      this.button(() => this.f_onCamp(camp), button);
    }
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const items = models.f_getItems();
    this.follow(items, [ItemsEvent.$_HERO_UPDATE_EVENT], this.f_drawData);
  }
  private f_onCamp(camp: number): void {
    this.$_camp = camp;
    this.drawLater(this.f_drawData);
  }

  /**
   * Returns the heroes who can be selected for a position, the best one first. Leaves out heroes below `minQuality`,
   * which is a quality letter from C to SSS.
   */
  static f_getItemsInfo(position: number, minQuality?: string): ItemsModelInfo[] {
    return StorageBase.f_sortUpHeroItems(models.f_hero.candidates(position, minQuality));
  }
  f_drawData(): void {
    const { $_heroPos: position, $_camp: camp } = this;
    const choose = (hero: ItemsModelInfo) => this.f_afterItemClick(hero);
    const choices = HeroSelectView.f_getItemsInfo(position)
      .filter((hero) => !camp || hero.f_heroCVO?.$_camp === camp)
      .map((hero): HeroChoice => ({ hero, position, choose }));
    this.list.show(choices);
    const button = [this.$_campBtn0, this.$_campBtn1, this.$_campBtn2, this.$_campBtn3][camp];
    this.$_campMark.x = button.x - 7;
    // Main roles cannot be taken out.
    const isTaken = !!models.f_hero.f_getItemByPos(position);
    this.$_downLayer.visible = isTaken && position !== HeroConst.$_HERO_POS_MASTER;
  }

  f_afterItemClick(hero: ItemsModelInfo): void {
    controls.$_hero.f_changePos(hero.id, this.$_heroPos);
    this.close();
  }
  private f_takeOut(): void {
    const hero = models.f_hero.f_getItemByPos(this.$_heroPos);
    if (hero) controls.$_hero.f_changePos(hero.id, 0);
    this.close();
  }
}
