import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { type AlignType, AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { DiamondStar } from '../../items/icons/DiamondStar';

const STAR_SIZE = 36;
/** Offset of the star effects from the star images, in pixels. */
const OFFSET = [-18, -17] as const;
const HIGHEST = 3;
const PER_TIER = 5;
/** Above this star, one star of the highest tier stands for `PER_HIGHEST` stars. */
const FIRST_TIERS = 10;
const PER_HIGHEST = 6;

const { $_LEFT, $_MIDDLE, $_RIGHT, $_CENTER, $_TOP, $_BOTTOM } = AlignType_T;
const COLUMNS: readonly AlignType[] = [$_TOP, $_CENTER, $_BOTTOM];

/**
 * Draws a hero's stars with at most five images. There are images for several tiers of stars: 1 to 5 and 6 to 10 stars have
 * one image for each star of the tier, 11 to 15 stars have five images, and from 16 stars on, one image stands for six
 * stars.
 */
export class HeroStarList extends PoolObject {
  $_layer: Container | null = null;
  readonly $_starImgs: DiamondStar[] = [];

  f_initialize(layer: Container): void {
    this.$_layer = layer;
  }

  f_getStarType(star: number): number {
    return star <= FIRST_TIERS ? Math.floor(star / PER_TIER) : HIGHEST;
  }
  f_getStarNum(star: number): number {
    if (star > FIRST_TIERS) return Math.floor((star - FIRST_TIERS) / PER_HIGHEST);
    return star - PER_TIER * this.f_getStarType(star);
  }

  /**
   * The stars are in a row, or in a column if `align` is top, centre or bottom. `gap` is the distance between two stars in
   * pixels, and `index` their position among the children of the layer, or -1 for the end. `tier` overrides the tier.
   */
  f_updateStar(star: number, x = 0, y = 0, gap = 30, align: AlignType = $_LEFT, index = -1, tier = 0): void {
    let kind = star > 0 ? this.f_getStarType(star) : 0;
    let count = star > 0 ? this.f_getStarNum(star) : 0;
    if (star > 0 && !count) {
      kind--;
      count = PER_TIER;
    }
    kind = tier || kind;
    const span = STAR_SIZE + (count - 1) * gap;
    const isColumn = COLUMNS.includes(align);
    const isMiddle = align === $_MIDDLE || align === $_CENTER;
    const back = isMiddle ? Math.ceil(span / 2) : align === $_RIGHT || align === $_BOTTOM ? span : 0;
    let left = x - (isColumn ? 0 : back);
    let top = y - (isColumn ? back : 0) - (kind === HIGHEST ? 4 : 0);
    for (let i = 0; i < count; i++) {
      const image = this.$_starImgs[i] ?? this.makeStar();
      this.$_starImgs[i] = image;
      image.f_starType = kind;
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
