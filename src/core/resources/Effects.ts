import type { Container } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { playEffect } from './playEffect';

interface Point {
  x: number;
  y: number;
}

/** Plays effects once and disposes them afterwards. Disposed together with the view that owns it. */
export class Effects {
  private readonly playing = new Set<Animation_T>();

  constructor(private readonly layer: () => Container) {}

  /** `size` is the scale. A negative value mirrors the effect horizontally. */
  play(name: string, { x, y }: Point, done: () => void = () => {}, size = 1, centre?: number): void {
    const ended = () => {
      this.drop(effect);
      done();
    };
    const effect = playEffect(name, this.layer(), x, y, ended, this, centre);
    effect.scaleX = size;
    effect.scaleY = Math.abs(size);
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
