import { type Group, Image, type Label } from '../../../../engine';
import { Pic } from './Pic';

const GAP = 6;

/**
 * Shows the lines of a text as rows, each with a background and an icon on the left. Place the group below the text, and leave
 * space for the icons.
 */
export function plateLines(plates: Group, text: Label, signs: readonly string[]): void {
  plates.removeChildren();
  let y = text.y - text.lineSpacing / 2;
  for (const [i, source] of signs.entries()) {
    const height = (text.lines[i]?.height ?? 0) + text.lineSpacing;
    const size = height - GAP - 8;
    const x = text.x - size - 14;
    const plate = { x: x - 8, y, width: text.width + size + 22, height: height - GAP };
    plates.addChild(Object.assign(new Image(), { source: Pic.INSET, ...plate }));
    plates.addChild(Object.assign(new Image(), { source, x, y: y + 4, width: size, height: size }));
    y += height;
  }
}
