import { ScrollerContainer2 } from './ScrollerContainer2';

/** Grid whose last line is centred. */
export class CentredGrid extends ScrollerContainer2 {
  /** Final number of items. Set it before you add the first item, because the items may be added one by one. */
  declare total: number;

  override f_start(): void {
    super.f_start();
    this.total = 0;
  }
  override f_getPosX(index: number): number {
    const line = Math.floor(index / this.f_col);
    const itemsInLine = Math.min(this.f_col, this.total - line * this.f_col);
    return super.f_getPosX(index) + ((this.f_col - itemsInLine) * this.$_itemWidth) / 2;
  }
}
