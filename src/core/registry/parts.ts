import { FeatureSet } from './FeatureSet';
import type { KnownParts } from './known';

/** Other objects that features share, such as widgets and rules, by class name. */
export type Parts = KnownParts;

export const parts = new FeatureSet<Parts>({} as Record<keyof Parts, string>);
