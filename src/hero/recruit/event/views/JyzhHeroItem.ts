/*
 * Shows the name plate of one featured hero: `f_setData` keeps the hero and schedules `drawHero`,
 * which fills in stars, name and camp image.
 */
import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { jyzhheroItemSkin } from '../skins';

/** Name and stars of a featured hero. */
export class JyzhHeroItem extends skinned(EUIView_T, jyzhheroItemSkin) {
  /**
   * Null until the first `f_setData`; `drawHero` then leaves the plate untouched.
   */
  private info: ItemsModelInfo | null = null;

  f_setData(info: ItemsModelInfo): void {
    this.info = info;
    this.drawLater(this.drawHero);
  }
  private drawHero(): void {
    const { info } = this;
    if (!info) return;
    this.$_starLayer.stars = info.f_getStar();
    this.$_heroname.text = info.cvo?.f_name ?? '';
    this.$_tagImg2.source = info.f_heroCVO?.f_campSource ?? '';
  }
}
