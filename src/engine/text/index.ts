export type { TextAlign, VerticalAlign } from './FormattedText';
export { typing } from './input';
export { escapeMarkup } from './markup';
export { measureText } from './measure';
export { protectText, unprotectText } from './protectText';
export { type InputKind, TextField } from './TextField';
