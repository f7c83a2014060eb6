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
export * from './pve-adventure';
export * from './pve-babyboss';
export * from './pve-bounty';
export * from './pve-dragoncave';
export * from './pve-dreamboss';
export * from './pve-dungeon';
export * from './pve-herotrial';
export * from './pve-sealmap';
export * from './pve-treasure';
export * from './pve-trial';
export * from './pve-warcollege';
export * from './pve-worldboss';
export * from './pvp-championship';
export * from './pvp-crossladder';
