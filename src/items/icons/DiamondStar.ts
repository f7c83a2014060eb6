import { ImageAnimation } from '../../core/resources/ImageAnimation';

/** From this kind on a star is an effect; there are no others above the last one. */
const FIRST_EFFECT = 3;
const LAST = 5;
const LAST_SCALE = 0.8;
/** Of the pictures. */
const MIDDLE = 256;

/** One star of a row of them, by its tier: a picture for the lowest, an effect for the others. */
export class DiamondStar extends ImageAnimation {
  declare $_starType: number;
  declare $_offsetX: number;
  declare $_offsetY: number;

  override f_start(): void {
    super.f_start();
    this.$_starType = 0;
    this.$_offsetX = 0;
    this.$_offsetY = 0;
  }

  /** What moves the effects to where the picture stands. */
  f_updatePos(x = 0, y = 0): void {
    this.$_offsetX = x;
    this.$_offsetY = y;
  }
  set f_starType(tier: number) {
    this.f_stop();
    this.scaleX = 1;
    this.scaleY = 1;
    const kind = tier + 2;
    this.$_starType = kind;
    if (kind < FIRST_EFFECT) {
      this.f_clear();
      this.$_image.f_setSize(-1, -1);
      this.$_image.f_move(0, 0);
      this.$_image.source = `comN2_diamond_star${Math.max(0, kind)}_png`;
      return;
    }
    const shown = Math.min(kind, LAST);
    const id = `comN2_diamond_star${shown}`;
    this.f_update(id, true, false, MIDDLE + this.$_offsetX, MIDDLE + this.$_offsetY);
    if (shown === LAST) {
      this.scaleX = LAST_SCALE;
      this.scaleY = LAST_SCALE;
    }
  }
  /** The pictures of an earlier effect may come late. */
  override f_complete(): void {
    if (this.$_cvo) super.f_complete();
  }
}
