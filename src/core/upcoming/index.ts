/**
 * What the client relies on of features that are yet to be built: just the members in use, in a file for each folder of
 * features. A feature that arrives takes its interfaces out of here, and the compiler shows who needs its classes.
 */
export * from './activity';
export * from './battle';
export * from './charge';
export * from './growth';
export * from './guild';
export * from './modes';
export * from './pve';
export * from './pvp';
export * from './social';
