import { FeatureSet } from './FeatureSet';
import type { KnownParts } from './known';

/**
 * Classes and objects that features share, such as widgets and rules, by name. Controls, models and tables have
 * registries of their own.
 */
export type Parts = KnownParts;

export const parts = new FeatureSet<Parts>({} as Record<keyof Parts, string>);
