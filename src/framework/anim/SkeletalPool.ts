// Figures and their pool need one another, so they share a file.
export { SkeletalPool } from './SkeletalAnimation';
