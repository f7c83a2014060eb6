export type { TextAlign, VerticalAlign } from './FormattedText';
export { typing } from './input';
export { measureText } from './measure';
export { type InputKind, TextField } from './TextField';
