import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { HeroStarBack } from '../../screens/heroTabs';
import { HeroStarBgViewSkin } from './skins';

/** Number of stars in a tier, and the highest star that this view draws. */
const TIER = 5;
const LAST = 10;

/** The stars of a hero in an arc above it. */
export class HeroStarBgView extends skinned(EUIView_T, HeroStarBgViewSkin) implements HeroStarBack {
  $_isSelf = true;
  $_info: ItemsModelInfo | null = null;

  private get images() {
    return [this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }
  f_setData(hero: ItemsModelInfo | null): void {
    this.$_info = hero;
    this.drawLater(this.drawStars);
  }
  private drawStars(): void {
    const star = this.$_info?.f_getStar() ?? 0;
    this.$_light2.visible = star > TIER;
    const count = star >= LAST ? TIER : star > 0 ? ((star - 1) % TIER) + 1 : 0;
    for (const [i, image] of this.images.entries()) {
      image.source = star > TIER ? 'juese_star_2_png' : 'juese_star_1_png';
      image.visible = i < count;
    }
  }
  f_starPos(star: number): { x: number; y: number } {
    const { x, y } = this.images[Math.max(0, star - 1) % TIER] ?? this.$_star1;
    return { x, y };
  }
  f_stopStarUpEff(): void {}
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
