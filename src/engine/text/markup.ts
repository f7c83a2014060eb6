import { parseColor } from '../color';
import { unprotectText } from './protectText';

/** Style of a run of text. Missing properties are taken from the field. */
export interface RunStyle {
  color?: number;
  /** 0 means the `defaultSize` of the field's class. */
  size?: number;
  bold?: boolean;
  underline?: boolean;
  fontFamily?: string;
  /** Width of the outline. */
  stroke?: number;
  strokeColor?: number;
  /** The part of the link's address after "event:". */
  link?: string;
}

/** Part of a text with one style. */
export interface Run {
  text: string;
  style: RunStyle;
}

const TAG_START = /<(\/?)([a-z][a-z0-9]*)/iy;
// Names of players and guilds are inserted into links without escaping and may contain quotes. So a quote only ends a
// value if another attribute or the end of the tag follows. The length of a value is limited, because the search would
// otherwise take too long in harmful texts.
const ATTRIBUTE =
  /[\s'"]*([a-z]\w*)\s*=\s*(?:(['"])((?:(?!<\/).){0,999}?)\2(?=\s*(?:\/?>|[a-z]\w*\s*=))|([^\s<>]*))/isy;
const TAG_END = /[\s'"]*\/?>/y;
const ENTITY = /&(?:(lt|gt|amp|quot|apos|nbsp)|#(\d{1,6})|#x([0-9a-f]{1,5}));/gi;
const NAMED: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'", nbsp: '\u00a0' };
const NAMES = new Map(Object.entries(NAMED).map(([name, character]) => [character, name]));

interface Tag {
  name: string;
  closes: boolean;
  attributes: Map<string, string>;
  end: number;
}

interface OpenTag {
  name: string;
  /** Style set by the tag itself. */
  own: RunStyle;
  /** Style including that of the enclosing tags. */
  style: RunStyle;
}

/**
 * Splits markup into runs with one style each. Tags may be nested and may overlap. Unknown tags are removed.
 */
export function parseMarkup(source: string): Run[] {
  const runs: Run[] = [];
  const open: OpenTag[] = [];
  let text = '';
  const endRun = () => {
    if (text) runs.push({ text: unprotectText(text), style: open.at(-1)?.style ?? {} });
    text = '';
  };
  const openTag = (name: string, own: RunStyle) => {
    open.push({ name, own, style: { ...open.at(-1)?.style, ...own } });
  };
  let at = 0;
  while (at < source.length) {
    const next = source.indexOf('<', at);
    const tag = next < 0 ? null : readTag(source, next);
    const textEnd = tag ? next : next < 0 ? source.length : next + 1;
    text += decode(source.slice(at, textEnd));
    at = tag ? tag.end : textEnd;
    if (!tag) continue;
    if (tag.name === 'br') {
      text += '\n';
    } else if (tag.closes) {
      const i = open.findLastIndex((o) => o.name === tag.name);
      if (i < 0) continue;
      endRun();
      // Tags that were opened inside this one and not closed remain open.
      for (const { name, own } of open.splice(i).slice(1)) openTag(name, own);
    } else {
      const own = styleOf(tag);
      if (!own) continue;
      endRun();
      openTag(tag.name, own);
    }
  }
  endRun();
  return runs;
}

/** Escapes a text so that it can be inserted into markup or an attribute and is shown unchanged. */
export function escapeMarkup(text: string): string {
  return text.replace(/[<>&"']/g, (character) => `&${NAMES.get(character)};`);
}

function parseNumber(text: string | undefined): number | undefined {
  const n = Number.parseFloat(text ?? '');
  return n >= 0 ? n : undefined;
}

function readTag(source: string, at: number): Tag | null {
  const start = match(TAG_START, source, at);
  if (!start) return null;
  const attributes = new Map<string, string>();
  let end = at + start[0].length;
  for (let a = match(ATTRIBUTE, source, end); a; a = match(ATTRIBUTE, source, end)) {
    attributes.set(a[1].toLowerCase(), decode(a[3] ?? a[4].replace(/['"]/g, '')));
    end += a[0].length;
  }
  const close = match(TAG_END, source, end);
  if (!close) return null;
  return { name: start[2].toLowerCase(), closes: start[1] !== '', attributes, end: end + close[0].length };
}

function match(pattern: RegExp, source: string, at: number): RegExpExecArray | null {
  pattern.lastIndex = at;
  return pattern.exec(source);
}

function decode(text: string): string {
  if (!text.includes('&')) return text;
  return text.replace(ENTITY, (_all, name?: string, decimal?: string, hex?: string) =>
    name ? NAMED[name.toLowerCase()] : String.fromCodePoint(decimal ? Number(decimal) : Number.parseInt(hex ?? '', 16)),
  );
}

function styleOf({ name, attributes }: Tag): RunStyle | null {
  if (name === 'b') return { bold: true };
  if (name === 'u') return { underline: true };
  if (name === 'a') {
    const event = /^\s*event:(.*)$/s.exec(attributes.get('href') ?? '');
    return event ? { link: event[1] } : {};
  }
  if (name !== 'font') return null;
  const bold = attributes.get('bold');
  return defined({
    color: parseColor(attributes.get('color') ?? ''),
    size: parseNumber(attributes.get('size')),
    stroke: parseNumber(attributes.get('stroke')),
    strokeColor: parseColor(attributes.get('strokecolor') ?? ''),
    fontFamily: attributes.get('fontfamily') || attributes.get('font') || attributes.get('face') || undefined,
    bold: bold === undefined ? undefined : bold === 'true',
  });
}

/** Removes undefined properties, because they would override those of the enclosing tags. */
function defined(style: RunStyle): RunStyle {
  return Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined));
}
