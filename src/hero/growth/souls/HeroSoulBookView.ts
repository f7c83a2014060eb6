import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { ScrollerBaseContainer } from '../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { HeroSoulBookItemView, type SoulShelf } from './HeroSoulBookItemView';
import { SoulListView } from './SoulListView';
import { HeroSoulBookViewSkin } from './skins';

/** The book of war souls: lists all that exist, by quality. */
export class HeroSoulBookView extends skinned(SoulListView, HeroSoulBookViewSkin) {
  protected makeList(): ScrollerBaseContainer {
    const list = Manager_T.$_pool.f_create(ScrollerContainer);
    list.f_initialize(HeroSoulBookItemView);
    return list;
  }
  override f_configUI(): void {
    this.$_bg.url = GameManager.$_path.f_getHeroBookPath('bg', 'jpg');
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
  }
  /** A tap beside the book does not close it. */
  override f_hide(isTapOutside = false): boolean {
    return !isTapOutside && super.f_hide();
  }
  f_getList(category: number): SoulShelf[] {
    const table = GameManager.cvo.f_getSoul();
    const qualities = category ? table.$_type2Data[category] : table.$_qualityData;
    // Object keys that are integers are always in ascending order.
    return Object.keys(qualities ?? {}).map((quality) => [category, Number(quality)]);
  }
}
