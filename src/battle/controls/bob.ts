import { Tween } from '../../engine';

/** Something that asks for attention goes down from its place and back, again and again. */
export function bob(part: { y: number }, distance: number, ms: number, y = part.y): void {
  Tween.removeTweens(part);
  part.y = y;
  Tween.get(part, { loop: true })
    .to({ y: y + distance }, ms)
    .to({ y }, ms);
}
