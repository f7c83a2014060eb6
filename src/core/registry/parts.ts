import { FeatureSet } from './FeatureSet';
import type { KnownParts } from './known';

/** Other classes and objects that features share, such as widgets and rules, by name. */
export type Parts = KnownParts;

export const parts = new FeatureSet<Parts>({} as Record<keyof Parts, string>);
