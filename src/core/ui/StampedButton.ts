import { type DisplayObject, Image } from '../../engine';
import { CompositePart } from '../../framework/ui/widgets/parts/CompositePart';
import { Effect } from './componentParts';

/** State of the button: highlighted if a tap brings a reward, or replaced by its stamp (such as "claimed"). */
interface StampState {
  isLit: boolean;
  isGone: boolean;
}

/**
 * A button in a list row, as a part of a skin. Its first image is the background and its last one the stamp; all others
 * are on top of the background. Taps anywhere on it count: `this.button(this.claim, this.$_claim)`. If it contains an
 * effect, that is used as the highlight instead of the default one.
 */
export abstract class StampedButton extends CompositePart {
  protected override get area(): DisplayObject {
    return this.pieces(Image)[0] ?? this;
  }
  protected setState({ isLit, isGone }: StampState): void {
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
