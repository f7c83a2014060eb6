/**
 * What the client relies on of features that are yet to be built: just the members in use, in a file for each, and what
 * its model does at its moments. Whoever builds a feature deletes its file, and the line here.
 */
export * from './charge-triggered';
