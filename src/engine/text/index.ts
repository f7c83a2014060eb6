export { drawText, textBounds } from './draw';
export type { TextAlign, VerticalAlign } from './FormattedText';
export { type TypingBox, typing } from './input';
export { measureText } from './measure';
export { type InputKind, TextField } from './TextField';
