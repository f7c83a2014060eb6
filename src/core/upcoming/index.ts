/**
 * What the client relies on of features that are yet to be built: just the members in use, in a file for each, and what
 * its model does at its moments. Whoever builds a feature deletes its file, and the line here.
 */
export * from './activity-wishingpool';
export * from './charge-triggered';
export * from './guild-auction';
export * from './guild-boss';
export * from './guild-dungeon';
export * from './guild-guard';
export * from './guild-mining';
export * from './guild-redpackets';
export * from './guild-science';
export * from './guild-stronghold';
export * from './guild-war';
export * from './pve-bounty';
export * from './pve-treasure';
export * from './pvp-championship';
export * from './pvp-crossladder';
