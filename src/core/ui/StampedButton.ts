import { type DisplayObject, Image } from '../../engine';
import { PiecedPart } from '../../framework/ui/widgets/parts/PiecedPart';
import { Effect } from './heldParts';

/** How a button stands: with a light where a tap brings something for nothing, or gone, with a stamp in its place. */
interface Standing {
  isLit: boolean;
  isGone: boolean;
}

/**
 * A button of a row as a skin part. Its first picture is the back and its last the stamp; all others lie on the back. A
 * tap goes to it as a whole: `this.button(this.claim, this.$_claim)`. An effect among its pieces takes the place of the
 * usual light.
 */
export abstract class StampedButton extends PiecedPart {
  protected override get area(): DisplayObject {
    return this.pieces(Image)[0] ?? this;
  }
  protected stand({ isLit, isGone }: Standing): void {
    const images = this.pieces(Image);
    const stamp = images.length > 1 ? images.at(-1) : undefined;
    for (const piece of this.$children) piece.visible = (piece === stamp) === isGone;
    this.showLight(isLit && !isGone, images[0]);
  }
  private showLight(isLit: boolean, back: Image): void {
    const light = this.pieces(Effect)[0] ?? (isLit ? this.addLight() : undefined);
    if (!light) return;
    light.visible = isLit;
    light.touchChildren = false;
    light.x = back.x + back.width / 2;
    light.y = back.y + back.height / 2;
  }
  private addLight(): Effect {
    return Object.assign(this.addChild(new Effect()), { effect: 'btn_light' });
  }
}
