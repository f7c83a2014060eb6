import { ImageAnimation } from '../../core/resources/ImageAnimation';

/** Stars from this tier on are effects instead of pictures. */
const FIRST_EFFECT = 3;
/** Highest tier. */
const LAST = 5;
const LAST_SCALE = 0.8;
/** Centre of the effect pictures. */
const MIDDLE = 256;

/** One star in a row of stars. The lowest tiers are pictures, the others effects. */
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

  /** Sets the offset that aligns the effects with the pictures. */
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
  /** Ignores pictures of a previous effect that finish loading after the star has changed. */
  override f_complete(): void {
    if (this.$_cvo) super.f_complete();
  }
}
