import { ImageAnimation } from '../../core/resources/ImageAnimation';

/** Lowest `$_starType` that is shown as an effect. Lower types are shown as a picture. */
const FIRST_EFFECT = 3;
/** Highest `$_starType` that has its own effect. Higher types show the effect of this type. */
const LAST_EFFECT = 5;
const LAST_EFFECT_SCALE = 0.8;
/** Distance in pixels from the edges of an effect to its centre. */
const EFFECT_CENTER = 256;

/** One star in a row of stars. Tier 0 is a picture, higher tiers are effects. `HeroStarList` explains the tiers. */
export class DiamondStar extends ImageAnimation {
  /** The tier plus 2. It is also the number in the name of the picture or effect. */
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
  /** Shows a star of this tier. */
  set f_starType(tier: number) {
    this.f_stop();
    this.scaleX = 1;
    this.scaleY = 1;
    const type = tier + 2;
    this.$_starType = type;
    if (type < FIRST_EFFECT) {
      this.f_clear();
      this.$_image.f_setSize(-1, -1);
      this.$_image.f_move(0, 0);
      this.$_image.source = `comN2_diamond_star${Math.max(0, type)}_png`;
      return;
    }
    const effect = Math.min(type, LAST_EFFECT);
    const id = `comN2_diamond_star${effect}`;
    this.f_update(id, true, false, EFFECT_CENTER + this.$_offsetX, EFFECT_CENTER + this.$_offsetY);
    if (effect === LAST_EFFECT) {
      this.scaleX = LAST_EFFECT_SCALE;
      this.scaleY = LAST_EFFECT_SCALE;
    }
  }
  /** Ignores pictures of a previous effect that finish loading after the star has changed. */
  override f_complete(): void {
    if (this.$_cvo) super.f_complete();
  }
}
