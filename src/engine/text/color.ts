import { plainColor } from '../graphics';

/** Reads "#rrggbb", "0xrrggbb" and plain numbers. */
export function parseColor(text: string): number | undefined {
  const hex = /^\s*(?:#|0x)([0-9a-f]+)\s*$/i.exec(text);
  const color = hex ? Number.parseInt(hex[1], 16) : Number.parseInt(text, 10);
  return color >= 0 ? color : undefined;
}

/** The colour as a canvas and a style sheet take it. */
export function cssColor(color: number): string {
  return `#${plainColor(color).toString(16).padStart(6, '0')}`;
}
