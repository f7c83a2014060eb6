/*
 * Shows one kind of stone with the number held, a selection frame and a red mark. A tap doesn't
 * change the frame directly: it raises `$_COMPOSE_SELECT` on the model, and each item that hears
 * it compares the stone with its own.
 */
import { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { HeroSantaEvent } from '../HeroSantaConst';
import { HeroSantaComposeItemSkin } from './skins';

/** A kind of stone that the player can compose into a better one. */
export class HeroSantaComposeItem extends skinned(ScrollerItem2<number>, HeroSantaComposeItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, () => model.raise(HeroSantaEvent.$_COMPOSE_SELECT, this.$_data));
    this.f_addE(model, HeroSantaEvent.$_COMPOSE_SELECT, (stone: number) => {
      this.$_selectImg.visible = stone === this.$_data;
    });
  }
  override f_drawData(stone: number): void {
    const held = models.f_getItems().f_getCountByBase(stone);
    const row = GameManager.cvo.f_getSanTaCompose().f_getInfo(stone);
    this.$_icon.item = [stone, held];
    // The mark needs a compose row, enough stones for one composition, and every other cost
    // covered. With 4 stones held and 5 needed it stays hidden.
    this.$_red.visible = !!row && held >= row.$_needCount && GainLossVO.f_isAllEnough(row.$_loss);
    this.$_selectImg.visible = stone === this.f_selectData;
  }
}
