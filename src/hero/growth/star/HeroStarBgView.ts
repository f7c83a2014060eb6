import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { HeroStarBack } from '../../screens/heroTabs';
import { HeroStarBgViewSkin } from './skins';

/** The arc has room for five stars. Stars 6 to 10 replace them in another colour. */
const STARS_IN_ARC = 5;
/** Heroes with more stars look like heroes with ten. */
const MAX_STARS = 10;

/** Shows the stars of a hero in an arc above his figure. */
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
    this.$_light2.visible = star > STARS_IN_ARC;
    const shown = Math.min(star, MAX_STARS);
    const count = shown > STARS_IN_ARC ? shown - STARS_IN_ARC : shown;
    for (const [i, image] of this.images.entries()) {
      image.source = star > STARS_IN_ARC ? 'juese_star_2_png' : 'juese_star_1_png';
      image.visible = i < count;
    }
  }
  /** Returns the position of a star (1-based) in the arc. */
  f_starPos(star: number): { x: number; y: number } {
    const { x, y } = this.images[Math.max(0, star - 1) % STARS_IN_ARC] ?? this.$_star1;
    return { x, y };
  }
  f_stopStarUpEff(): void {}
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
