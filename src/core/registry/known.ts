/**
 * The classes of everything that features have brought, by the names under which the registries give them. Nobody edits
 * this file: each feature adds its own where it brings them, as `README.md` in `src/` shows.
 */

// biome-ignore-start lint/suspicious/noEmptyInterface: filled from outside
export interface KnownControls {}
export interface KnownModels {}
export interface KnownTables {}
export interface KnownParts {}
/** By their numbers. */
export interface KnownScreens {}
export interface KnownWords {}
// biome-ignore-end lint/suspicious/noEmptyInterface: filled from outside
