import { FeatureSet } from './FeatureSet';
import type { KnownParts, UpcomingParts } from './known';

/** What else features lend to others: widgets that those show, and rules that they ask. Each goes by its class's name. */
export type Parts = KnownParts & UpcomingParts;

export const parts = new FeatureSet<Parts>({} as Record<keyof Parts, string>);
