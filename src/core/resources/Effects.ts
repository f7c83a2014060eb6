import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { playEffect } from './playEffect';

interface Point {
  x: number;
  y: number;
}

/** Plays effects once and disposes them afterwards. Create it with `this.own(new Effects(…))` in a view. */
export class Effects {
  private readonly playing = new Set<Animation_T>();

  constructor(private readonly layer: () => Container) {}

  /**
   * Plays an effect and then calls `done`. Without `scale`, it has the scale of its table row. `playEffect` explains
   * `centre`.
   */
  play(name: string, { x, y }: Point, done: () => void = () => {}, scale?: number, centre?: number): Animation_T {
    const ended = () => {
      this.remove(effect);
      done();
    };
    const effect = playEffect(name, this.layer(), x, y, ended, this, centre);
    if (scale) effect.scaleX = effect.scaleY = scale;
    this.playing.add(effect);
    return effect;
  }
  get isPlaying(): boolean {
    return this.playing.size > 0;
  }
  private remove(effect: Animation_T): void {
    if (this.playing.delete(effect)) effect.f_pool();
  }
  f_dispose(): void {
    for (const effect of this.playing) this.remove(effect);
  }
}
