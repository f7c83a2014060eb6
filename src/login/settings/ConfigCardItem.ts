import { GameManager } from '../../core/GameManager';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { shezhiCardSkin } from './skins';

/** One of the battle positions: its hero, or the level at which it opens. */
export class ConfigCardItem extends skinned(ScrollerItem2, shezhiCardSkin) {
  declare $_pos: number;
  declare $_hero: ItemsModelInfo | undefined;

  override f_initUI(): void {
    this.$_pos = 0;
  }

  f_dataChange(position: number): void {
    this.$_pos = position;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_clearData(): void {
    this.$_hero = undefined;
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }

  private f_drawData(): void {
    this.$_hero = GameManager.$_model.f_getItems().f_getHeroStore().f_getItemByPos(this.$_pos);
    const hasHero = !!this.$_hero?.f_heroCVO;
    this.$_icon.item = hasHero ? this.$_hero : null;
    this.$_descTxt.text = hasHero ? '' : this.lockText;
  }
  private get lockText(): string {
    const row = GameManager.cvo.f_getBiandui().f_getCVO(this.$_pos);
    return row && !row.f_isOpen() ? word('jibanIV5', row.f_openLev) : '';
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$_hero = undefined;
  }
}
