import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { GameManager } from '../GameManager';

/**
 * Plays an effect in a layer. Its owner releases it, at the latest when it has ended, or cannot be had at all. `centre` is
 * what of its pictures stands on the place, from both sides.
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
    effect.f_setPlayCompleteFun(ended, owner);
    effect.f_fail(ended, owner);
  }
  return effect;
}
