import { brightness, cssColor } from '../color';
import { Bounds, Rect } from '../geometry';
import { typing } from './input';
import type { Piece } from './layout';
import type { TextField } from './TextField';

/**
 * Distance of the baseline from the top of a line, as a fraction of the line height. With this value, Chinese
 * characters fill the line.
 */
const BASELINE = 0.88;
/** Maximum distance by which letters extend beyond their line, as a fraction of the font size. */
const OVERHANG = 0.2;
/** Minimum difference in brightness between a letter and its outline, 0 to 255. */
const MIN_CONTRAST = 40;

/** Returns the area that `drawText` draws on, in the field's coordinates. It is empty if `drawText` draws nothing. */
export function textBounds(field: TextField): Rect {
  const area = new Bounds();
  const box = field.bounds();
  if (field.background || field.border) area.addRect(box);
  forEachPiece(field, (piece, x, y) => {
    const { size, stroke } = piece.style;
    const margin = size * OVERHANG + stroke;
    area.add(x - margin, y - size * BASELINE - margin);
    area.add(x + piece.width + margin, y + size * (1 - BASELINE) + margin);
  });
  const drawn = area.toRect();
  if (field.type !== 'input') return drawn;
  const left = Math.max(box.x, drawn.x);
  const width = Math.min(box.x + box.width, drawn.x + drawn.width) - left;
  return width > 0 ? drawn.setTo(left, drawn.y, width, drawn.height) : new Rect();
}

/** Draws a field at the origin of the canvas context. */
export function drawText(field: TextField, ctx: CanvasRenderingContext2D): void {
  ctx.save();
  const box = field.bounds();
  if (field.background) {
    ctx.fillStyle = cssColor(field.backgroundColor);
    ctx.fillRect(box.x, box.y, box.width, box.height);
  }
  if (field.border) {
    ctx.strokeStyle = cssColor(field.borderColor);
    ctx.lineWidth = 1;
    ctx.strokeRect(box.x + 0.5, box.y + 0.5, box.width - 1, box.height - 1);
  }
  if (field.type === 'input') {
    const area = textBounds(field);
    ctx.beginPath();
    ctx.rect(area.x, area.y, area.width, area.height);
    ctx.clip();
  }
  ctx.textBaseline = 'alphabetic';
  ctx.textAlign = 'left';
  ctx.fontKerning = 'none';
  ctx.lineJoin = 'round';
  // Draw all outlines first, so that they do not cover neighbouring letters.
  forEachPiece(field, (piece, x, y) => {
    const { stroke, strokeColor, color, widths } = piece.style;
    // An outline with almost the same brightness would only blur the letter.
    if (!stroke || Math.abs(brightness(strokeColor) - brightness(color)) < MIN_CONTRAST) return;
    ctx.font = widths.font;
    ctx.strokeStyle = cssColor(strokeColor);
    ctx.lineWidth = stroke * 2;
    ctx.strokeText(piece.text, x, y);
    if (piece.style.underline) ctx.strokeRect(...underline(piece, x, y));
  });
  forEachPiece(field, (piece, x, y) => {
    ctx.font = piece.style.widths.font;
    ctx.fillStyle = cssColor(piece.style.color);
    ctx.fillText(piece.text, x, y);
    if (piece.style.underline) ctx.fillRect(...underline(piece, x, y));
  });
  ctx.restore();
}

/** Returns a key for the look of a field. Fields with the same key and the same bounds are drawn identically. */
export function drawingKey(field: TextField): string {
  const values: (string | number | boolean)[] = [];
  if (field.background || field.border) {
    const { x, y, width, height } = field.bounds();
    values.push(field.background && field.backgroundColor, field.border && field.borderColor, x, y, width, height);
  }
  forEachPiece(field, ({ text, style }, x, y) => {
    const { widths, color, stroke, strokeColor, underline } = style;
    values.push(text, x, y, widths.font, color, stroke, strokeColor, underline);
  });
  return values.join('\n');
}

/** Calls `draw` for each piece of text with its position. */
function forEachPiece(field: TextField, draw: (piece: Piece, x: number, baseline: number) => void): void {
  // While the player types, an HTML element shows the text.
  if (typing.shows(field)) return;
  const top = field.textY;
  for (const line of field.layout.lines) {
    const left = field.lineX(line);
    const baseline = top + line.y + line.height * BASELINE;
    for (const piece of line.pieces) draw(piece, left + piece.x, baseline);
  }
}

function underline({ width, style: { size } }: Piece, x: number, baseline: number): [number, number, number, number] {
  return [x, baseline + size * 0.1, width, Math.max(1, size / 16)];
}
