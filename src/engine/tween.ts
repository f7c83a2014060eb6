import { Easing } from '@tweenjs/tween.js';
import { clock, FrameStep } from './clock';
import { faults } from './events';

export type EaseFun = (t: number) => number;

/**
 * Easing functions for `Tween.to`. They map the elapsed time to the progress of the change, both as fractions from 0 to
 * 1.
 */
export const Ease = {
  quadOut: Easing.Quadratic.Out,
  quadInOut: Easing.Quadratic.InOut,
  cubicOut: Easing.Cubic.Out,
  cubicInOut: Easing.Cubic.InOut,
  quartOut: Easing.Quartic.Out,
  circIn: Easing.Circular.In,
  circOut: Easing.Circular.Out,
} satisfies Record<string, EaseFun>;

/** End values by property name. Numbers are animated; other values are set at the end of the step. */
export type TweenProps = Readonly<Record<string, unknown>>;

export interface TweenOptions {
  /** If true, the steps repeat forever, each time from the start values of the first pass. */
  loop?: boolean;
  /** Called after each change of the target, for the last time when it has the end values. */
  onChange?: () => void;
  onChangeObject?: unknown;
}

/** A property that a step animates. */
interface Change {
  name: string;
  from: unknown;
  to: unknown;
}

interface Step {
  ms: number;
  ease?: EaseFun;
  props?: TweenProps;
  /** Undefined until the step first begins. Loops use the same changes again. */
  changes?: readonly Change[];
  call?: () => unknown;
}

type Target = Record<string, unknown>;

/** All tweens that have not ended, in the order in which they were created. */
let tweens: Tween[] = [];
/**
 * Start time of all tweens that are created between two frames, so that those with equal durations end in the same
 * frame. NaN if no tween has been created since the last frame.
 */
let sharedStart = Number.NaN;

/**
 * Animates properties of any object in real time, step by step:
 *
 *   Tween.get(view, { loop: true }).to({ y: 20 }, 500).to({ y: 15 }, 500);
 *
 * A step starts from the current values. Several tweens of one target can run in parallel; if two steps animate the
 * same property, the one that began later wins.
 */
export class Tween {
  /** Starts a tween. Running tweens of the target continue. */
  static get(target: object, options: TweenOptions = {}): Tween {
    const now = clock.now();
    if (!(sharedStart <= now)) sharedStart = now;
    const tween = new Tween(target as Target, options, sharedStart);
    tweens.push(tween);
    return tween;
  }

  /** Stops all tweens of the target at their current values, without callbacks. */
  static removeTweens(target: object): void {
    for (const t of tweens) if (t.target === target) t.gone = true;
  }

  /** Stops the tweens of the target that repeat forever. The others continue until they end. */
  static removeLoops(target: object): void {
    for (const t of tweens) if (t.target === target && t.options.loop) t.gone = true;
  }

  static has(target: object): boolean {
    return tweens.some((t) => t.target === target && !t.gone);
  }

  /** Advances all tweens to this time. Tweens that callbacks create during this call wait for the next frame. */
  static advance(now: number): void {
    sharedStart = now;
    const count = tweens.length;
    for (let i = 0; i < count; i++) {
      try {
        tweens[i].run(now);
      } catch (error) {
        tweens[i].gone = true;
        faults.report('tween', error);
      }
    }
    if (tweens.some((t) => t.gone)) tweens = tweens.filter((t) => !t.gone);
    sharedStart = Number.NaN;
  }

  private readonly steps: Step[] = [];
  private stepIndex = 0;
  /** Properties that the current step animates; null until it has begun. */
  private changes: readonly Change[] | null = null;
  private gone = false;

  private constructor(
    private readonly target: Target,
    private readonly options: TweenOptions,
    /** Start time of the current step. */
    private stepStart: number,
  ) {}

  /** Animates the properties to these values. */
  to(props: TweenProps, ms: number, ease?: EaseFun): this {
    return this.add({ props, ms, ease });
  }
  /** Sets the properties without animation. */
  set(props: TweenProps): this {
    return this.add({ props, ms: 0 });
  }
  wait(ms: number): this {
    return this.add({ ms });
  }
  call<A extends unknown[]>(fun: (...args: A) => unknown, thisObject?: unknown, ...args: A): this {
    return this.add({ ms: 0, call: () => fun.apply(thisObject, args) });
  }

  private add(step: Step): this {
    if (!(step.ms > 0)) step.ms = 0;
    this.steps.push(step);
    if (this.steps.length === 1 && step.props) this.changes = this.begin(step, step.props);
    return this;
  }

  private run(now: number): void {
    // The frame began at `now`. A listener of ENTER_FRAME may have created this tween slightly later.
    this.stepStart = Math.min(this.stepStart, now);
    // A slow frame can complete several steps.
    while (!this.gone) {
      const step = this.steps[this.stepIndex];
      if (!step) {
        this.gone = true;
        return;
      }
      const passed = now - this.stepStart;
      if (step.props) {
        this.changes ??= this.begin(step, step.props);
        this.apply(this.changes, step, passed);
      }
      if (this.gone || passed < step.ms) return;
      this.changes = null;
      this.stepStart += step.ms;
      this.stepIndex++;
      const last = this.stepIndex === this.steps.length;
      // The tween counts as ended when its last callback runs.
      if (last && !this.options.loop) this.gone = true;
      if (step.call) attempt(step.call);
      if (last && !this.gone && !this.repeat(now)) return;
    }
  }

  /** Reads the start values and stops other tweens from animating the same properties of the target. */
  private begin(step: Step, props: TweenProps): readonly Change[] {
    step.changes ??= Object.keys(props).map((name) => ({ name, from: this.target[name], to: props[name] }));
    for (const t of tweens) {
      if (t !== this && t.target === this.target && t.changes) t.changes = t.changes.filter((c) => !(c.name in props));
    }
    return step.changes;
  }

  private apply(changes: readonly Change[], step: Step, passed: number): void {
    const ended = passed >= step.ms;
    const progress = ended ? 1 : (step.ease?.(passed / step.ms) ?? passed / step.ms);
    for (const { name, from, to } of changes) {
      if (ended) this.target[name] = to;
      else if (typeof to === 'number' && Number.isFinite(from)) {
        this.target[name] = (from as number) + (to - (from as number)) * progress;
      }
    }
    const { onChange, onChangeObject } = this.options;
    if (onChange) attempt(() => onChange.call(onChangeObject));
  }

  /**
   * Returns to the first step and skips the passes that were missed during a long pause. Returns false if all steps
   * together last 0 ms. `run` then stops until the next frame, because it would otherwise loop forever.
   */
  private repeat(now: number): boolean {
    this.stepIndex = 0;
    const length = this.steps.reduce((sum, s) => sum + s.ms, 0);
    if (length > 0) this.stepStart += Math.max(0, Math.floor((now - this.stepStart) / length)) * length;
    return length > 0;
  }
}

/** Calls a callback. If it throws, the error is reported, and the remaining steps still run. */
function attempt(fun: () => unknown): void {
  try {
    fun();
  } catch (error) {
    faults.report('tween', error);
  }
}

clock.addStep(FrameStep.TWEEN, Tween.advance);
