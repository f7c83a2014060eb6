import { GameManager } from '../../../core/GameManager';
import type { Container } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import type { Place } from './places';

/** Effects that play once on a screen, one after another. They go with the screen that owns this. */
export class Effects {
  private readonly playing = new Set<Animation_T>();

  constructor(private readonly layer: () => Container) {}

  /** `size`: -1 for one that looks the other way. */
  play(name: string, { x, y }: Place, done: () => void = () => {}, size = 1): void {
    const effect = GameManager.$_animation.f_createEffect(name, false);
    effect.f_move(x, y);
    effect.scaleX = size;
    effect.f_setPlayCompleteFun(() => {
      this.drop(effect);
      done();
    }, this);
    for (const part of effect.f_layers) this.layer().addChild(part);
    this.playing.add(effect);
  }
  get isPlaying(): boolean {
    return this.playing.size > 0;
  }
  private drop(effect: Animation_T): void {
    if (this.playing.delete(effect)) effect.f_pool();
  }
  f_dispose(): void {
    for (const effect of this.playing) this.drop(effect);
  }
}
