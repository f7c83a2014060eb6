import { Group, Image } from '../../../engine';

const SIZE = 28;

/** A centred row of stars, some of them lit. `gap` is the distance between two stars. */
export class Stars extends Group {
  show(lit: number, total = lit): void {
    this.removeChildren();
    for (let i = 0; i < total; i++) {
      const source = i < lit ? 'comN2_diamond_star2_png' : 'comN2_diamond_star1_png';
      this.addChild(Object.assign(new Image(), { source, x: (i - (total - 1) / 2) * this.gap - SIZE / 2 }));
    }
  }
}
