export type { TextAlign, VerticalAlign } from './FormattedText';
export { foreignText, plainText } from './foreign';
export { typing } from './input';
export { escapeMarkup } from './markup';
export { measureText } from './measure';
export { type InputKind, TextField } from './TextField';
