import { FigureAction } from '../../framework/anim/FigureAction';

interface ActionTime {
  /** Length in steps of battle time. */
  readonly steps: number;
  /** Step of the first key frame, at which the first blow lands; 0 for actions without blows. */
  readonly firstBlow: number;
}

/**
 * Length of the actions that end by themselves. The battle uses these values and not the length of the animations, so
 * it runs the same way without pictures. Figures adapt the speed of their animations.
 */
export const actionTimes: Partial<Record<string, ActionTime>> = {
  [FigureAction.$_HITED]: { steps: 12, firstBlow: 0 },
  [FigureAction.$_ATTACK1]: { steps: 22, firstBlow: 10 },
  [FigureAction.$_ATTACK2]: { steps: 32, firstBlow: 18 },
  [FigureAction.$_ATTACK3]: { steps: 36, firstBlow: 20 },
  [FigureAction.$_WAKE_UP]: { steps: 24, firstBlow: 0 },
};
