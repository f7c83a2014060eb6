import { Tween } from '../../engine';

/** Moves a part down and back up in an endless loop to attract attention. `ms` is the duration of one direction. */
export function bob(part: { y: number }, distance: number, ms: number, y = part.y): void {
  Tween.removeTweens(part);
  part.y = y;
  Tween.get(part, { loop: true })
    .to({ y: y + distance }, ms)
    .to({ y }, ms);
}
