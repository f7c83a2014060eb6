import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { chooseHero } from '../../screens/views/chooseHero';
import { HeroEqmItemSkin } from '../skins';

/**
 * A battle position in the list of heroes on the forge, the screen that strengthens equipment. A tap selects the hero.
 * It does nothing if the position is empty.
 */
export class HeroEqmItem extends skinned(ScrollerItem2<number>, HeroEqmItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClick, this.$_clickBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_addE(models.f_hero, HeroEvent.$_SELECT_HERO, redraw);
    this.f_addE(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, redraw);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_UPDATE_BATTLE_CNT, redraw);
  }
  f_isCanUp(): boolean {
    return false;
  }

  override f_drawData(position: number): void {
    const model = models.f_hero;
    const hero = model.f_getItemByPos(position);
    const place = GameManager.cvo.f_getBiandui().f_getCVO(position);
    const isLocked = !hero?.cvo && !!place && !place.f_isOpen();
    this.$_icon.item = hero?.cvo ? hero : null;
    this.$_lockImg.visible = isLocked;
    this.$_descTxt.text = isLocked ? word('jibanIV5', place.f_openLev) : '';
    this.$_selectImg.visible = model.f_selectPos === position;
    this.$_redImg.redKey = position;
    this.$_redLayer.visible = !isLocked;
  }
  private f_onClick(): void {
    const position = this.$_data ?? 0;
    const hero = models.f_hero.f_getItemByPos(position);
    if (hero?.cvo) chooseHero(hero, position, this.f_isCanUp(), true);
  }
}
