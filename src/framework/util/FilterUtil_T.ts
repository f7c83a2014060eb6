import { ColorMatrix, type DisplayObject, stage } from '../../engine';

const GREY_ROW = [0.3, 0.6, 0, 0, 0];
const GREY = [new ColorMatrix([...GREY_ROW, ...GREY_ROW, ...GREY_ROW, 0, 0, 0, 1, 0])];

/**
 * Colour effects. They need WebGL; without it, the object stays unchanged. Set `filters = null` on the object to remove
 * them.
 */
export class FilterUtil_T {
  /** Shows the object in grey, for example because it is locked or disabled. */
  static f_setGrayFilter(o: DisplayObject): void {
    if (stage.renderMode === 'webgl') o.filters = GREY;
  }

  /** Multiplies the object's colours by this colour. */
  static f_setFilter(o: DisplayObject, color: number): void {
    if (stage.renderMode !== 'webgl') return;
    const [r, g, b] = [color >> 16, (color >> 8) & 255, color & 255].map((part) => part / 255);
    o.filters = [new ColorMatrix([r, 0, 0, 0, 0, 0, g, 0, 0, 0, 0, 0, b, 0, 0, 0, 0, 0, 1, 0])];
  }
}
