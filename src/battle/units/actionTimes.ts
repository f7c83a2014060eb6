import { FigureAction } from '../../framework/anim/FigureAction';

interface ActionTime {
  /** Its length in steps of the battle. */
  readonly steps: number;
  /** The step at which the first blow lands. */
  readonly lands: number;
}

/**
 * How long actions take that end by themselves. Figures play the same length: they show the battle and do not make it, so
 * that it goes alike where nobody watches.
 */
export const actionTimes: Partial<Record<string, ActionTime>> = {
  [FigureAction.$_HITED]: { steps: 12, lands: 0 },
  [FigureAction.$_ATTACK1]: { steps: 22, lands: 10 },
  [FigureAction.$_ATTACK2]: { steps: 32, lands: 18 },
  [FigureAction.$_ATTACK3]: { steps: 36, lands: 20 },
  [FigureAction.$_WAKE_UP]: { steps: 24, lands: 0 },
};
