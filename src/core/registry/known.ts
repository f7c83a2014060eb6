/**
 * The classes of everything that features have brought, by the names under which the registries give them. Nobody edits
 * this file: each feature adds its own where it brings them, as `README.md` in `src/` shows.
 */

// biome-ignore-start lint/suspicious/noEmptyInterface: filled from outside
export interface KnownControls {}
export interface KnownModels {}
export interface KnownTables {}
export interface KnownParts {}

/** What is relied on of those that are yet to come; `core/upcoming` adds it. */
export interface UpcomingControls {}
export interface UpcomingModels {}
export interface UpcomingTables {}
export interface UpcomingParts {}
// biome-ignore-end lint/suspicious/noEmptyInterface: filled from outside

/** Where this does not compile, the name in the message has arrived: take it out of `core/upcoming`. */
type None<Both extends never> = Both;
export type Arrived = [
  None<keyof KnownControls & keyof UpcomingControls>,
  None<keyof KnownModels & keyof UpcomingModels>,
  None<keyof KnownTables & keyof UpcomingTables>,
  None<keyof KnownParts & keyof UpcomingParts>,
];
