import { FigureAction } from '../../framework/anim/FigureAction';

interface ActionTime {
  /** Duration in steps of battle time. */
  readonly steps: number;
  /** Step of the first key frame, at which the attacker hits for the first time; 0 if the action is no attack. */
  readonly firstKeyFrame: number;
}

/**
 * Durations of the actions that end by themselves. The battle uses these values instead of the durations of the
 * animations, so it runs in the same way without a screen. Figures adapt the speed of their animations to them.
 */
export const actionTimes: Partial<Record<string, ActionTime>> = {
  [FigureAction.$_HITED]: { steps: 12, firstKeyFrame: 0 },
  [FigureAction.$_ATTACK1]: { steps: 22, firstKeyFrame: 10 },
  [FigureAction.$_ATTACK2]: { steps: 32, firstKeyFrame: 18 },
  [FigureAction.$_ATTACK3]: { steps: 36, firstKeyFrame: 20 },
  [FigureAction.$_WAKE_UP]: { steps: 24, firstKeyFrame: 0 },
};
