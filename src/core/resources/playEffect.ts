import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { GameManager } from '../GameManager';

/**
 * Plays an effect in a layer. The caller must dispose the effect. `ended` is called once, when the effect has ended or
 * could not be loaded, with `owner` as `this`. The centre of the effect is placed at (x, y). Within the effect's
 * images, the centre has the coordinates (`centre`, `centre`) in pixels, by default (256, 256).
 */
export function playEffect(
  name: string,
  layer: Container,
  x: number,
  y: number,
  ended?: () => void,
  owner?: object,
  centre?: number,
): Animation_T {
  const effect = GameManager.$_animation.f_createEffect(name, false, null, null, centre, centre);
  for (const part of effect.f_layers) layer.addChild(part);
  effect.f_move(x, y);
  if (ended) {
    const end = () => {
      // A file that could not be loaded is requested again, so the effect may fail or end several times.
      effect.f_setPlayCompleteFun(null);
      effect.f_fail(null);
      ended.call(owner);
    };
    effect.f_setPlayCompleteFun(end);
    effect.f_fail(end);
  }
  return effect;
}
