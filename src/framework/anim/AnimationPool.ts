// Players and their pool need one another, so they share a file.
export { AnimationPool } from './Animation_T';
