import { glow, shade, symbol } from '../../art/canvas';
import type { Draw } from '../../art/looks';

/**
 * Colours of the VIP cards: light and dark part of the background, and glow. A card for higher levels has a higher
 * grade.
 */
const GRADES = [
  ['#2c4a8c', '#16234f', '#7fb2ff'],
  ['#4a2f8c', '#20154f', '#c09bff'],
  ['#8c2f55', '#43122c', '#ff9dc4'],
  ['#8c5a1e', '#40240c', '#ffd98a'],
] as const;

/** Draws the background of a level's card. `grade` is 1-based. */
export const card =
  (grade: number): Draw =>
  (pen, w, h) => {
    const [light, dark, shine] = GRADES[Math.min(grade, GRADES.length) - 1];
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 14);
    pen.fillStyle = shade(pen, 0, h, [light, dark]);
    pen.fill();
    pen.save();
    pen.clip();
    pen.fillStyle = glow(pen, 84, h / 2, 190, [`${shine}88`, `${shine}00`]);
    pen.fillRect(0, 0, w, h);
    pen.globalAlpha = 0.14;
    symbol(pen, 'jewel-crown', w - 190, -14, 190, [shine]);
    pen.restore();
    pen.lineWidth = 3;
    pen.strokeStyle = '#e9b44c';
    pen.stroke();
    symbol(pen, 'queen-crown', 42, 8, 66, ['#fffbe6', '#ffd75e', '#d98a1a']);
  };
