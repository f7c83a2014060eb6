import { FeatureSet } from '../../core/registry/FeatureSet';

/** A part of the home screen, made by the frame without arguments. */
interface HomePart {
  f_switch(show: boolean): void;
  f_dispose(): void;
  isCovered: boolean;
  /** It shows the player what to tap, and others wait with that. */
  readonly isPointing?: boolean;
}
/** What others bring to the home screen. */
export interface HomeParts {
  ActPushHome: new () => HomePart;
  MainlineTaskHome: new () => HomePart;
}

export const homeParts = new FeatureSet<HomeParts>({
  ActPushHome: 'ActPushHome',
  MainlineTaskHome: 'MainlineTaskHome',
});
