import type { Style } from '../content/costumes';
import { type Pen, shade } from './canvas';
import { HEAD_X } from './crowns';
import { fillPath, gem, gradientBetween, leaf, parseTuples, polygon, rotated } from './strokes';

// Draws shoulders, cloak and skirt of the costumes. The figure is 180 units high. The centre of its hips is at (0, 0),
// 70 units above the feet. The centre of its head is 77 units higher.

export function drawShoulders(pen: Pen, { skirt, trim }: Style): void {
  const [light, middle, dark] = trim;
  for (const scale of [-1, 1]) {
    pen.save();
    pen.translate(HEAD_X + 32 * scale, -30);
    pen.scale(scale, 1);
    if (skirt === 'plates') {
      for (const i of [2, 1, 0]) {
        const y = 4 + 7 * i;
        pen.beginPath();
        pen.ellipse(1 + 3 * i, y, 16 - 1.5 * i, 13 - i, 0.3, Math.PI, 0);
        pen.quadraticCurveTo(2 + 3 * i, y - 3, -14 + 4 * i, y - 4);
        fillPath(pen, gradientBetween(pen, [-8, y - 14], [14, y + 4], [light, middle, dark]), 1.3);
      }
      gem(pen, 0, -3, 5.5, light);
    } else {
      for (const angle of [150, 120, 92])
        rotated(pen, -5, -8, angle, () => leaf(pen, 26, 9, shade(pen, -26, 0, [light, middle, dark]), 1.2));
      gem(pen, -3, -7, 5, light);
    }
    pen.restore();
  }
}

/** Draws a cloak, 124 wide and down to the feet. Here, (0, 0) is the point between the shoulders, not the hips. */
export function drawCloak(pen: Pen, { cloak: [light, dark], trim, back }: Style): void {
  const isTorn = back?.[0] === 'wisps' || back?.[0] === 'dragon';
  /** Sets the path of the cloak. `inset` makes it smaller on all sides. */
  const setPath = (inset: number) => {
    pen.beginPath();
    pen.moveTo(-24 + inset, 0);
    pen.lineTo(24 - inset, 0);
    pen.bezierCurveTo(46 - inset, 20, 48 - inset, 62, 62 - inset, 98 - inset);
    const steps = isTorn ? 8 : 4;
    for (let i = 1; i <= steps; i++) {
      const x = 62 - inset - ((124 - 2 * inset) * i) / steps;
      const half = x + (62 - inset) / steps;
      if (isTorn) {
        pen.lineTo(half, 84 - inset);
        pen.lineTo(x, 101 - inset);
      } else pen.quadraticCurveTo(half, 108 - inset, x, 98 - inset);
    }
    pen.bezierCurveTo(-48 + inset, 62, -46 + inset, 20, -24 + inset, 0);
  };
  setPath(0);
  fillPath(pen, trim[1], 0);
  setPath(3.5);
  fillPath(pen, shade(pen, 0, 100, [light, dark]), 0);
  pen.strokeStyle = dark;
  pen.lineWidth = 1.6;
  for (const x of [-34, -14, 14, 34]) {
    pen.beginPath();
    pen.moveTo(x * 0.5, 10);
    pen.quadraticCurveTo(x * 0.9, 50, x * 1.25, 92);
    pen.stroke();
  }
}

/** Draws the belt and the clothing that covers the legs. */
export function drawSkirt(pen: Pen, { cloth, skirt, trim, cloak }: Style, shadow: string): void {
  const [light, middle, dark] = trim;
  if (skirt === 'robe') {
    pen.beginPath();
    pen.moveTo(-30, 0);
    pen.lineTo(30, 0);
    pen.quadraticCurveTo(34, 32, 47, 60);
    pen.quadraticCurveTo(0, 72, -47, 60);
    pen.quadraticCurveTo(-34, 32, -30, 0);
    fillPath(pen, shade(pen, 0, 62, [cloth, shadow]), 0);
    pen.strokeStyle = middle;
    pen.lineWidth = 5;
    pen.beginPath();
    pen.moveTo(46, 57);
    pen.quadraticCurveTo(0, 69, -46, 57);
    pen.stroke();
    polygon(pen, shade(pen, 0, 66, [cloak[0], cloak[1]]), parseTuples('-9,2 9,2 15,62 0,65 -15,62'), 1);
    for (const y of [20, 36, 52]) gem(pen, 0, y, 5, light);
  } else if (skirt === 'plates') {
    polygon(pen, shadow, parseTuples('-29,0 29,0 36,34 -36,34'), 0);
    for (const [x, angle] of parseTuples('-25,17 25,-17 -13,8 13,-8 0,0')) {
      rotated(pen, x, 2, angle, () => {
        polygon(pen, shade(pen, 0, 42, [cloth, shadow]), parseTuples('-9,0 9,0 11,32 0,43 -11,32'), 1.2);
        pen.strokeStyle = middle;
        pen.lineWidth = 2.6;
        pen.beginPath();
        pen.moveTo(11, 31);
        pen.lineTo(0, 42);
        pen.lineTo(-11, 31);
        pen.stroke();
      });
    }
  } else {
    for (const [length, angles, color] of [
      [54, [62, 38, 13, -13, -38, -62], [shadow, cloth]],
      [38, [50, 25, 0, -25, -50], [cloth, light]],
    ] as const) {
      for (const angle of angles)
        rotated(pen, angle * -0.3, 0, 180 + angle * 0.62, () =>
          leaf(pen, length, 16, shade(pen, -length, 0, color), 1.2),
        );
    }
  }
  polygon(pen, shade(pen, -1, 8, [light, middle, dark]), parseTuples('-31,-1 31,-1 31,7 -31,7'), 1);
  gem(pen, 0, 3, 8, light);
}
