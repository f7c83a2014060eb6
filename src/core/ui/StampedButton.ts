import { type DisplayObject, Image } from '../../engine';
import { CompositePart } from '../../framework/ui/widgets/parts/CompositePart';
import { Effect } from './componentParts';

interface StampState {
  /** The button glows, for example because a reward can be claimed. */
  isHighlighted: boolean;
  /** The button is replaced by its stamp, such as "claimed". */
  isStamped: boolean;
}

/**
 * Base class of buttons that a stamp replaces after use, for example in list rows. They are parts of a skin. The first
 * image of such a button is its background, the last one is the stamp, and all others are on top of the background. An
 * effect in the button replaces the default highlight. It is centred on the background, unless it has a position.
 */
export abstract class StampedButton extends CompositePart {
  #isLightCentred: boolean | undefined;

  protected override get area(): DisplayObject {
    return this.pieces(Image)[0] ?? this;
  }
  protected setState({ isHighlighted, isStamped }: StampState): void {
    const images = this.pieces(Image);
    const stamp = images.length > 1 ? images.at(-1) : undefined;
    for (const piece of this.$children) piece.visible = (piece === stamp) === isStamped;
    this.showLight(isHighlighted && !isStamped, images[0]);
  }
  private showLight(isHighlighted: boolean, back: Image): void {
    const light = this.pieces(Effect)[0] ?? (isHighlighted ? this.addLight() : undefined);
    if (!light) return;
    light.visible = isHighlighted;
    light.touchChildren = false;
    this.#isLightCentred ??= !light.x && !light.y;
    if (!this.#isLightCentred) return;
    light.x = back.x + back.width / 2;
    light.y = back.y + back.height / 2;
  }
  private addLight(): Effect {
    return Object.assign(this.addChild(new Effect()), { effect: 'btn_light' });
  }
}
