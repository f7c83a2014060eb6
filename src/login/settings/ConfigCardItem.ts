/*
 * Fills one cell from a position number: the hero store supplies the hero, and the line-up table
 * supplies the opening level when there is none.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { shezhiCardSkin } from './skins';

/** One position of the line-up: its hero, or the level at which it opens. */
export class ConfigCardItem extends skinned(ScrollerItem2<number>, shezhiCardSkin) {
  override f_drawData(position: number): void {
    const hero = models.f_getItems().f_getHeroStore().f_getItemByPos(position);
    // A store entry without `f_heroCVO` counts as an empty position.
    const hasHero = !!hero?.f_heroCVO;
    this.$_icon.item = hasHero ? hero : null;
    this.$_descTxt.text = hasHero ? '' : this.lockText(position);
  }
  private lockText(position: number): string {
    // A position that has no row or is already open gets an empty text.
    const row = GameManager.cvo.f_getBiandui().f_getCVO(position);
    return row && !row.f_isOpen() ? word('jibanIV5', row.f_openLev) : '';
  }
}
