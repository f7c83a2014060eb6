import { ScrollerContainer2 } from './ScrollerContainer2';

/** Grid whose last row is centred. */
export class CentredGrid extends ScrollerContainer2 {
  /** Final number of items, if they are added one by one. */
  declare total: number;

  override f_start(): void {
    super.f_start();
    this.total = 0;
  }
  override f_getPosX(index: number): number {
    const row = Math.floor(index / this.f_col);
    const inRow = Math.min(this.f_col, this.total - row * this.f_col);
    return super.f_getPosX(index) + ((this.f_col - inRow) * this.$_itemWidth) / 2;
  }
}
