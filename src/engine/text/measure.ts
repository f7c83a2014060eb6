/** Properties that determine the width of letters. */
export interface Face {
  size: number;
  bold: boolean;
  fontFamily: string;
}

/** One visible character, including accents, joined emoji and both halves of a flag. */
export const GLYPH = /\p{RI}{2}|.[\p{M}\p{EMod}]*(?:\u200d.[\p{M}\p{EMod}]*)*/gsu;

/**
 * Returns true for Chinese and Japanese characters, their punctuation, and emoji. They are as wide as they are high.
 */
export function isIdeograph(glyph: string): boolean {
  return glyph.charCodeAt(0) >= 0x2e80;
}

/** Returns the font in the notation of CSS and canvas. */
export function cssFont(face: Face): string {
  const family = face.fontFamily.replace(/["\\]/g, '');
  return `${face.bold ? 'bold ' : ''}${face.size}px "${family}", "Microsoft YaHei", "Noto Sans SC", sans-serif`;
}

/**
 * Caches the widths of a font's glyphs. Texts are drawn without kerning, so the width of a text is the sum of the
 * widths of its glyphs.
 */
export class GlyphWidths {
  readonly #widths = new Map<string, number>();

  constructor(
    readonly font: string,
    private readonly size: number,
  ) {}

  of(glyph: string): number {
    let width = this.#widths.get(glyph);
    if (width === undefined) {
      width = this.measure(glyph);
      this.#widths.set(glyph, width);
    }
    return width;
  }

  private measure(glyph: string): number {
    const ruler = canvasRuler();
    if (!ruler) return this.size * estimateWidth(glyph);
    ruler.font = this.font;
    ruler.fontKerning = 'none';
    return ruler.measureText(glyph).width;
  }
}

const fonts = new Map<string, GlyphWidths>();

/** Increases when fonts have loaded. Earlier measurements are then out of date. */
export let fontsVersion = 0;

function onFontsLoaded(): void {
  fonts.clear();
  fontsVersion++;
}

export function glyphWidths(face: Face): GlyphWidths {
  const font = cssFont(face);
  let widths = fonts.get(font);
  if (!widths) {
    widths = new GlyphWidths(font, face.size);
    fonts.set(font, widths);
  }
  return widths;
}

/** Returns the width of a text in a single line. */
export function measureText(text: string, face: Face): number {
  const widths = glyphWidths(face);
  let width = 0;
  for (const [glyph] of text.matchAll(GLYPH)) width += widths.of(glyph);
  return width;
}

let ruler: CanvasRenderingContext2D | null | undefined;

function canvasRuler(): CanvasRenderingContext2D | null {
  if (ruler !== undefined) return ruler;
  ruler = null;
  if (typeof document !== 'undefined') {
    ruler = document.createElement('canvas').getContext('2d');
    document.fonts?.addEventListener('loadingdone', onFontsLoaded);
  }
  return ruler;
}

/** Estimates the width of a glyph as a fraction of the font size. Used without a browser, for example in tests. */
function estimateWidth(glyph: string): number {
  if (isIdeograph(glyph)) return 1;
  if (/[\s.,:;!|'ijlI]/.test(glyph)) return 0.3;
  if (/[A-Zmw@%&]/.test(glyph)) return 0.7;
  return 0.55;
}
