import { Tween } from '../../engine';
import { PoolObject } from '../PoolObject';

/** Object with an alpha value: a display object, or a component of `ui/layered`. */
interface Fading {
  alpha: number;
}

/** Fades several objects in and out in sync. */
export class EffGiltter extends PoolObject {
  private $_alpha = 1;
  private $_duration = 1000;
  private $_displays: Fading[] = [];
  private $_playing = false;

  get f_alpha(): number {
    return this.$_alpha;
  }
  set f_alpha(v: number) {
    this.$_alpha = v;
    for (const display of this.$_displays) display.alpha = v;
  }
  /** Duration of fading in one direction, in milliseconds. */
  get f_duration(): number {
    return this.$_duration;
  }
  set f_duration(v: number) {
    this.$_duration = v;
  }

  f_addDisplayObj(...displays: Fading[]): void {
    this.$_displays.push(...displays);
  }

  /** Starts fading. Does nothing if the objects are already fading and `restart` is false. */
  f_play(from = 1, to = 0, restart = false): void {
    if (this.$_playing && !restart) return;
    this.f_stop();
    this.$_playing = true;
    this.f_alpha = from;
    Tween.get(this, { loop: true }).to({ f_alpha: to }, this.$_duration).to({ f_alpha: from }, this.$_duration);
  }
  f_stop(): void {
    Tween.removeTweens(this);
    this.$_playing = false;
  }

  override f_start(): void {
    this.$_displays = [];
    this.$_alpha = 1;
    this.$_duration = 1000;
  }
  override f_disposeSelf(): void {
    this.f_stop();
    this.$_displays = [];
  }
}
