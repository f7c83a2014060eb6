import { FeatureSet } from './FeatureSet';
import type { KnownParts } from './known';

/** What else features lend to others: widgets that those show, and rules that they ask. Each goes by its class's name. */
export type Parts = KnownParts;

export const parts = new FeatureSet<Parts>({} as Record<keyof Parts, string>);
