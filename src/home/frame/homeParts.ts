import { FeatureSet } from '../../core/registry/FeatureSet';

/** A part of the home screen. Its constructor takes no arguments. */
interface HomePart {
  f_switch(show: boolean): void;
  f_dispose(): void;
  isCovered: boolean;
  /** True while the part shows the player what to tap. The home screen gives no other hints meanwhile. */
  readonly isPointing?: boolean;
}
/** Parts of the home screen that other features provide. */
export interface HomeParts {
  ActPushHome: new () => HomePart;
  MainlineTaskHome: new () => HomePart;
}

export const homeParts = new FeatureSet<HomeParts>({
  ActPushHome: 'ActPushHome',
  MainlineTaskHome: 'MainlineTaskHome',
});
