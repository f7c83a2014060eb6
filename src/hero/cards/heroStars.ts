import { ComponentPart } from '../../core/ui/componentParts';
import { custom, type Part, type Values } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { HeroStarList } from './HeroStarList';

const ALIGNMENTS = { left: AlignType_T.$_LEFT, center: AlignType_T.$_MIDDLE, right: AlignType_T.$_RIGHT };

/**
 * The stars of a hero in a row. `gap` is the distance between the left edges of two stars, and `align` tells which point
 * of the row is at the position of the part.
 */
export class HeroStars extends ComponentPart<HeroStarList> {
  #stars = 0;
  /** If stars overlap, whether the first one is in front. */
  isFirstInFront = false;

  constructor() {
    super();
    this.gap = 30;
    this.align = 'center';
  }
  get stars(): number {
    return this.#stars;
  }
  set stars(v: number) {
    this.#stars = v;
    this.updateComponent();
  }
  protected createComponent(): HeroStarList {
    const list = Manager_T.$_pool.f_create(HeroStarList);
    list.f_initialize(this);
    return list;
  }
  protected applyProperties(list: HeroStarList): void {
    list.f_updateStar(this.#stars, 0, 0, this.gap, ALIGNMENTS[this.align], this.isFirstInFront ? 0 : -1);
  }
}

/**
 * Part of a skin that shows a hero's stars in a row, by default centred at its position:
 *
 *   $_stars: heroStars({ x: 360, y: 588 }),     this.$_stars.stars = hero.f_getStar();
 */
export const heroStars = (set?: Values<HeroStars>): Part<HeroStars> => custom(HeroStars, set);
