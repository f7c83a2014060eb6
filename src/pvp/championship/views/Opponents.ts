import type { ArenaHeroCombat } from '../../../battle/pvp/ArenaHeroCombat';
import { Figure } from '../../../core/ui/componentParts';
import { custom, Group, type Part, type Values } from '../../../engine';

/** Drawing order of the positions, from back to front. */
const $_DRAGON_POS_LIST = [2, 4, 1, 3, 5];

/** Distances in pixels from the centre (x) and from the top (y), for the positions 1 to 5. */
const WIDE = {
  places: [
    [100, 0],
    [130, -100],
    [180, 100],
    [240, -80],
    [280, 80],
  ],
  scaleX: 0.5,
};
const NARROW = {
  places: [
    [80, 0],
    [110, -80],
    [160, 80],
    [200, -60],
    [240, 60],
  ],
  scaleX: 0.45,
};
const scaleY = 0.5;

/** The line-ups of two players, facing each other. */
export class Opponents extends Group {
  isNarrow = false;
  private readonly figures: Figure[][] = [[], []];

  /** Shows a line-up on the left (0) or on the right (1). Without heroes, this side becomes empty. */
  show(side: 0 | 1, heroes: readonly ArenaHeroCombat[] = []): void {
    for (const position of $_DRAGON_POS_LIST) {
      const hero = heroes.find(({ $_pos }) => $_pos === position);
      const model = hero?.f_heroCVO?.f_getCardModel(hero.$_dressBase, false);
      this.figureOf(side, position).look = model?.$_resource ?? '';
    }
  }
  private figureOf(side: 0 | 1, position: number): Figure {
    const existing = this.figures[side][position];
    if (existing) return existing;
    const { places, scaleX } = this.isNarrow ? NARROW : WIDE;
    const [dx, y] = places[position - 1];
    const direction = side ? 1 : -1;
    const figure = Object.assign(new Figure(), {
      x: this.width / 2 + direction * dx,
      y,
      scaleX: -direction * scaleX,
      scaleY,
    });
    this.figures[side][position] = figure;
    return this.addChild(figure);
  }
}
export const opponents = (set?: Values<Opponents>): Part<Opponents> => custom(Opponents, set);
