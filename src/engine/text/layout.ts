/**
 * Breaks a text into lines. Each line is filled glyph by glyph. When one does not fit, the word that it belongs to moves
 * to the next line; a word longer than a whole line breaks where the line ends. Blanks never begin a line by themselves:
 * those that no longer fit stay at the end of theirs and count up to the edge of the box.
 */

import { GLYPH, type GlyphWidths, isIdeograph } from './measure';

/** How a stretch of text looks, complete. */
export interface TextStyle {
  widths: GlyphWidths;
  size: number;
  color: number;
  stroke: number;
  strokeColor: number;
  underline: boolean;
  link: string | undefined;
}

export interface StyledRun {
  text: string;
  style: TextStyle;
}

/** Neighbours of one style in one line. */
export interface Piece {
  text: string;
  /** From the start of the line. */
  x: number;
  width: number;
  style: TextStyle;
}

export interface Line {
  width: number;
  /** The largest font size in it; the line spacing comes on top. */
  height: number;
  /** From the top of the text. */
  y: number;
  pieces: Piece[];
}

export interface Layout {
  /** At least one: an empty text has an empty line without height. */
  lines: Line[];
  width: number;
  /** Of all lines with their spacing, that of the last included. */
  height: number;
  /** The width that the lines were broken to. */
  box: number;
}

interface Glyph {
  text: string;
  width: number;
  style: TextStyle;
}

/** A line that fills its box to the last unit must not break for a rounding error. */
const SLACK = 0.01;

/** These stay with what stands before them. */
const CLOSING = '，。、；：！？）》」』】〕”’…,.;:!?)]%';

/** Lines no wider than the box; an endless one breaks at line ends alone. */
export function layoutText(runs: readonly StyledRun[], box: number, lineSpacing: number): Layout {
  const layout: Layout = { lines: [], width: 0, height: 0, box };
  let line: Glyph[] = [];
  let width = 0;
  /** The last place where the line may break, 0 as long as there is none. */
  let wordStart = 0;

  const endLine = (count: number, emptyHeight: number) => {
    const ended = makeLine(line.slice(0, count), layout.height, emptyHeight, box);
    layout.lines.push(ended);
    layout.width = Math.max(layout.width, ended.width);
    layout.height += ended.height + lineSpacing;
    line = line.slice(count);
    width = 0;
    for (const g of line) width += g.width;
    wordStart = 0;
  };

  for (const { text, style } of runs) {
    for (const [glyph] of text.matchAll(GLYPH)) {
      if (glyph === '\n') {
        endLine(line.length, style.size);
        continue;
      }
      const glyphWidth = style.widths.of(glyph);
      if (!isBlank(glyph)) {
        const before = line.at(-1)?.text;
        const mayBreak = before && (isBlank(before) || isIdeograph(before) || isIdeograph(glyph));
        if (mayBreak && !CLOSING.includes(glyph)) wordStart = line.length;
        while (line.length && width + glyphWidth > box + SLACK) endLine(wordStart || line.length, 0);
      }
      line.push({ text: glyph, width: glyphWidth, style });
      width += glyphWidth;
    }
  }
  const last = runs.at(-1);
  endLine(line.length, last?.style.size ?? 0);
  if (!last) layout.height = 0;
  return layout;
}

/** In the middle a sign that stands alone below the others looks lost: the lines then share what there is. */
export function layoutCentred(runs: readonly StyledRun[], box: number, lineSpacing: number): Layout {
  const layout = layoutText(runs, box, lineSpacing);
  const { lines } = layout;
  const last = lines[lines.length - 1];
  if (lines.length < 2 || !last.width || last.width > last.height) return layout;
  const share = lines.reduce((sum, { width }) => sum + width, 0) / lines.length;
  const even = layoutText(runs, Math.min(box, share + last.height), lineSpacing);
  const isBetter = even.lines.length === lines.length && even.lines[lines.length - 1].width > last.width;
  return isBetter ? { ...even, box } : layout;
}

function isBlank(glyph: string): boolean {
  return glyph === ' ' || glyph === '\u3000' || glyph === '\t';
}

function makeLine(glyphs: readonly Glyph[], y: number, emptyHeight: number, box: number): Line {
  const pieces: Piece[] = [];
  let width = 0;
  let height = 0;
  for (const g of glyphs) {
    const piece = pieces.at(-1);
    if (piece?.style === g.style) {
      piece.text += g.text;
      piece.width += g.width;
    } else {
      pieces.push({ text: g.text, x: width, width: g.width, style: g.style });
    }
    width += g.width;
    height = Math.max(height, g.style.size);
  }
  return { width: Math.min(width, box), height: height || emptyHeight, y, pieces };
}
