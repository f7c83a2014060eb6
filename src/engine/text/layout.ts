/**
 * Breaks a text into lines, glyph by glyph. If a glyph does not fit, its word moves to the next line. A word that is
 * longer than a line is split. Spaces that do not fit stay at the end of the line, so the next line never begins with
 * them.
 */

import { GLYPH, type GlyphWidths, isIdeograph } from './measure';

/** Complete style of a piece of text. */
export interface TextStyle {
  widths: GlyphWidths;
  size: number;
  color: number;
  stroke: number;
  strokeColor: number;
  underline: boolean;
  link: string | undefined;
}

/** Part of a text with one style. */
export interface StyledRun {
  text: string;
  style: TextStyle;
}

/** Adjacent characters of a line with the same style. */
export interface Piece {
  text: string;
  /** Distance from the start of the line. */
  x: number;
  width: number;
  style: TextStyle;
}

export interface Line {
  width: number;
  /** The largest font size in the line, without the line spacing. */
  height: number;
  /** Distance from the top of the text. */
  y: number;
  pieces: Piece[];
}

export interface Layout {
  /** At least one: an empty text has one line of height 0. */
  lines: Line[];
  width: number;
  /** Height of all lines, each including the line spacing. */
  height: number;
  /** Width at which the lines were wrapped. */
  wrapWidth: number;
}

interface Glyph {
  text: string;
  width: number;
  style: TextStyle;
}

/** Tolerance for rounding errors, so that a line that fits exactly is not broken. */
const ROUNDING_TOLERANCE = 0.01;

/** Punctuation that must not begin a line. */
const CLOSING = '，。、；：！？）》」』】〕”’…,.;:!?)]%';

/**
 * Breaks the text into lines of at most `wrapWidth` units. If `wrapWidth` is infinite, only line breaks in the text
 * count.
 */
export function layoutText(runs: readonly StyledRun[], wrapWidth: number, lineSpacing: number): Layout {
  const layout: Layout = { lines: [], width: 0, height: 0, wrapWidth };
  let line: Glyph[] = [];
  let width = 0;
  /** Index of the last glyph before which the line can be broken, or 0 if there is none yet. */
  let wordStart = 0;

  const endLine = (count: number, emptyHeight: number) => {
    const ended = makeLine(line.slice(0, count), layout.height, emptyHeight, wrapWidth);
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
        while (line.length && width + glyphWidth > wrapWidth + ROUNDING_TOLERANCE) endLine(wordStart || line.length, 0);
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

/**
 * Like `layoutText`, for centred texts. If the last line would be a single character, makes all lines about equally
 * long.
 */
export function layoutCentred(runs: readonly StyledRun[], wrapWidth: number, lineSpacing: number): Layout {
  const layout = layoutText(runs, wrapWidth, lineSpacing);
  const { lines } = layout;
  const last = lines[lines.length - 1];
  if (lines.length < 2 || !last.width || last.width > last.height) return layout;
  const averageWidth = lines.reduce((sum, { width }) => sum + width, 0) / lines.length;
  const even = layoutText(runs, Math.min(wrapWidth, averageWidth + last.height), lineSpacing);
  const isBetter = even.lines.length === lines.length && even.lines[lines.length - 1].width > last.width;
  return isBetter ? { ...even, wrapWidth } : layout;
}

function isBlank(glyph: string): boolean {
  return glyph === ' ' || glyph === '\u3000' || glyph === '\t';
}

function makeLine(glyphs: readonly Glyph[], y: number, emptyHeight: number, wrapWidth: number): Line {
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
  return { width: Math.min(width, wrapWidth), height: height || emptyHeight, y, pieces };
}
