import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { type AlignType, AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { DiamondStar } from '../../items/icons/DiamondStar';

const STAR_SIZE = 36;
/** Offset of the star effects from the star images, in pixels. */
const OFFSET = [-18, -17] as const;
const HIGHEST_TIER = 3;
const STARS_PER_TIER = 5;
/** Highest number of stars at which an image stands for a single star. */
const LAST_SINGLE_STAR = 10;
/** In the highest tier, each image stands for this number of stars. */
const STARS_PER_IMAGE = 6;

const { $_LEFT, $_MIDDLE, $_RIGHT, $_CENTER, $_TOP, $_BOTTOM } = AlignType_T;
const COLUMNS: readonly AlignType[] = [$_TOP, $_CENTER, $_BOTTOM];

/**
 * Draws a hero's stars with at most five images. Each tier of stars has its own image:
 * - 1 to 5 stars: tier 0, one image for each star.
 * - 6 to 10 stars: tier 1, one image for each star above five.
 * - 11 to 15 stars: tier 2, always five images.
 * - From 16 stars on: tier 3, one image at 16 stars, two at 22, three at 28, and so on.
 */
export class HeroStarList extends PoolObject {
  $_layer: Container | null = null;
  readonly $_starImgs: DiamondStar[] = [];

  f_initialize(layer: Container): void {
    this.$_layer = layer;
  }

  f_getStarType(star: number): number {
    return star <= LAST_SINGLE_STAR ? Math.floor(star / STARS_PER_TIER) : HIGHEST_TIER;
  }
  f_getStarNum(star: number): number {
    if (star > LAST_SINGLE_STAR) return Math.floor((star - LAST_SINGLE_STAR) / STARS_PER_IMAGE);
    return star - STARS_PER_TIER * this.f_getStarType(star);
  }

  /**
   * The stars are in a row, or in a column if `align` is top, centre or bottom. `gap` is the distance between two stars
   * in pixels, and `index` their position among the children of the layer, or -1 for the end. `tier` is the tier of the
   * images, or 0 for the one that belongs to `star`.
   */
  f_updateStar(star: number, x = 0, y = 0, gap = 30, align: AlignType = $_LEFT, index = -1, tier = 0): void {
    let starTier = star > 0 ? this.f_getStarType(star) : 0;
    let count = star > 0 ? this.f_getStarNum(star) : 0;
    // The count is 0 at 5 stars and from 10 to 15 stars. In these cases, draw five images of the tier below.
    if (star > 0 && !count) {
      starTier--;
      count = STARS_PER_TIER;
    }
    starTier = tier || starTier;
    const length = STAR_SIZE + (count - 1) * gap;
    const isColumn = COLUMNS.includes(align);
    let offset = 0;
    if (align === $_MIDDLE || align === $_CENTER) offset = Math.ceil(length / 2);
    else if (align === $_RIGHT || align === $_BOTTOM) offset = length;
    let left = x - (isColumn ? 0 : offset);
    let top = y - (isColumn ? offset : 0) - (starTier === HIGHEST_TIER ? 4 : 0);
    for (let i = 0; i < count; i++) {
      const image = this.$_starImgs[i] ?? this.makeStar();
      this.$_starImgs[i] = image;
      image.f_starType = starTier;
      image.f_move(left, top);
      const [layer] = image.f_layers;
      if (index >= 0) this.$_layer?.addChildAt(layer, index);
      else this.$_layer?.addChild(layer);
      if (isColumn) top += gap;
      else left += gap;
    }
    for (const image of this.$_starImgs.splice(count)) image.f_pool();
  }
  private makeStar(): DiamondStar {
    const image = Manager_T.$_pool.f_create(DiamondStar);
    image.f_updatePos(...OFFSET);
    return image;
  }

  override f_disposeSelf(): void {
    for (const image of this.$_starImgs.splice(0)) image.f_pool();
    this.$_layer = null;
  }
}
