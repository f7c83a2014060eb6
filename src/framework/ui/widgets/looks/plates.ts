import { type Group, Image, type Label } from '../../../../engine';
import { Pic } from './Pic';

/** Distance between the backgrounds of two lines. */
const GAP = 6;

/**
 * Adds a background and an icon to each line of a text. `plates` is the group that will contain them. In the skin, put
 * this group before the text, so that it is drawn behind the text, and leave space for the icons to the left of the
 * text.
 */
export function plateLines(plates: Group, text: Label, icons: readonly string[]): void {
  plates.removeChildren();
  let y = text.y - text.lineSpacing / 2;
  for (const [i, source] of icons.entries()) {
    const height = (text.lines[i]?.height ?? 0) + text.lineSpacing;
    const size = height - GAP - 8;
    const x = text.x - size - 14;
    const plate = { x: x - 8, y, width: text.width + size + 22, height: height - GAP };
    plates.addChild(Object.assign(new Image(), { source: Pic.INSET, ...plate }));
    plates.addChild(Object.assign(new Image(), { source, x, y: y + 4, width: size, height: size }));
    y += height;
  }
}
