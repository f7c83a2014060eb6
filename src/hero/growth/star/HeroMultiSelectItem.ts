import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroEvent } from '../../lineup/HeroEvent';
import { HeroMultiSelectItemSkin } from './skins';

/** A hero that the player can select as material for a star-up. */
export class HeroMultiSelectItem extends skinned(ScrollerItem2<ItemsModelInfo>, HeroMultiSelectItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, this.toggle);
    this.follow(models.f_hero, [HeroEvent.$_TUPO_SELECTED], this.drawSelected);
  }
  override f_drawData(hero: ItemsModelInfo): void {
    this.$_icon.item = hero;
    this.$_nameTxt.html = hero.f_colorName;
    this.drawSelected();
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon.item = null;
  }
  protected isSelected(hero: ItemsModelInfo): boolean {
    return models.f_hero.f_isTupoSelect(hero);
  }
  protected drawSelected(): void {
    const isSelected = !!this.$_data && this.isSelected(this.$_data);
    this.$_grayImg.visible = isSelected;
    this.$_selectedImg.visible = isSelected;
  }
  /** Selects the hero, or deselects it if it is selected already. */
  protected toggle(): void {
    const { $_data: hero } = this;
    if (!hero?.f_isCanLoss(true, true)) return;
    const team = models.f_hero;
    team.f_checkTupoSelected(team.$_tupoSelectItemBase, hero, true);
    if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_INFO, `${hero.f_heroCVO?.$_quality}`);
  }
}
