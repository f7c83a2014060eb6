import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { HeroEvent } from '../../lineup/HeroEvent';
import { HeroEqmItemSkin } from '../skins';

/** A battle position of the forge. It never places a hero: a tap on an empty one does nothing. */
export class HeroEqmItem extends skinned(ScrollerItem2, HeroEqmItemSkin) {
  declare $_heroPos: number;

  override f_start(): void {
    super.f_start();
    this.$_heroPos = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClick, this.$_clickBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const redraw = () => this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_addE(GameManager.$_model.f_hero, HeroEvent.$_SELECT_HERO, redraw);
    this.f_addE(GameManager.$_model.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, redraw);
  }
  override f_dataChange(position: number): void {
    this.$_heroPos = position;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_clearData(): void {
    this.$_heroPos = 0;
  }
  f_isCanUp(): boolean {
    return false;
  }

  override f_draw(): void {
    super.f_draw();
    if (this.$_heroPos && this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  private f_drawData(): void {
    const model = GameManager.$_model.f_hero;
    const hero = model.f_getItemByPos(this.$_heroPos);
    const place = GameManager.cvo.f_getBiandui().f_getCVO(this.$_heroPos);
    const isLocked = !hero?.cvo && !!place && !place.f_isOpen;
    this.$_icon.item = hero?.cvo ? hero : null;
    this.$_lockImg.visible = isLocked;
    this.$_descTxt.text = isLocked ? word('jibanIV5', place.f_openLev) : '';
    this.$_selectImg.visible = model.f_selectPos === this.$_heroPos;
    this.$_redImg.redKey = this.$_heroPos;
    this.$_redLayer.visible = !isLocked;
  }
  private f_onClick(): void {
    const model = GameManager.$_model.f_hero;
    if (model.f_getItemByPos(this.$_heroPos)?.cvo) model.f_selectPos = this.$_heroPos;
  }
}
