import type { Arms, Style } from '../content/costumes';
import { type Colors, glow, type Pen, shade } from './canvas';
import { fillPath, flower, gem, gradientBetween, leaf, OUTLINE, parseTuples, polygon, rotated, star } from './strokes';

// Weapons of the costumes. They stand upright, and the hand holds them at (0, 0).

const shaft = (pen: Pen, from: number, to: number, colors: Colors, width = 5) => {
  polygon(
    pen,
    gradientBetween(pen, [-width / 2, 0], [width / 2, 0], colors),
    [
      [-width / 2, from],
      [width / 2, from],
      [width / 2, to],
      [-width / 2, to],
    ],
    1.3,
  );
};
const WOOD = ['#c58b52', '#8a5526', '#4a2a10'];
const arms: Readonly<Record<Arms, (pen: Pen, colors: Colors) => void>> = {
  lance(pen, colors) {
    const [light, middle, dark] = colors;
    shaft(pen, 34, -66, ['#ffffff', '#d8cfb8', '#8a7a52']);
    for (const scale of [-1, 1]) {
      pen.save();
      pen.scale(scale, 1);
      for (const [angle, length] of parseTuples('96,20 72,26 46,30'))
        rotated(pen, 1, -60, angle, () => leaf(pen, length, 5, '#ffffff'));
      pen.restore();
    }
    polygon(
      pen,
      gradientBetween(pen, [-9, 0], [9, 0], [light, middle, dark]),
      parseTuples('0,-128 11,-86 5,-62 -5,-62 -11,-86'),
      1.5,
    );
    polygon(pen, '#fffbe0', parseTuples('0,-122 0,-66 -4,-66 -8,-86'), 0);
    gem(pen, 0, -62, 8, '#4fb8ff');
  },
  flame(pen, [light, middle, dark]) {
    pen.beginPath();
    pen.moveTo(-10, -18);
    pen.bezierCurveTo(-20, -50, -4, -60, -17, -88);
    pen.bezierCurveTo(-4, -86, -8, -106, 3, -126);
    pen.bezierCurveTo(8, -104, 22, -100, 15, -76);
    pen.bezierCurveTo(26, -72, 8, -46, 11, -18);
    fillPath(pen, gradientBetween(pen, [0, -18], [4, -120], [dark, middle, light]), 1.6);
    polygon(pen, light, parseTuples('-4,-20 4,-20 5,-76 1,-106 -4,-76'), 0);
    shaft(pen, 20, -14, ['#7a3410', '#3c140a']);
    polygon(pen, '#e3a33a', parseTuples('-21,-24 0,-15 21,-24 15,-10 0,-6 -15,-10'), 1.4);
    gem(pen, 0, -14, 6, '#ff4a2a');
  },
  frost(pen, [light, middle, dark]) {
    polygon(
      pen,
      gradientBetween(pen, [-12, 0], [12, 0], [light, middle, dark]),
      parseTuples('-8,-14 -15,-44 -8,-52 -13,-86 2,-130 13,-92 8,-58 16,-46 8,-14'),
      1.6,
    );
    polygon(pen, 'rgba(255,255,255,0.75)', parseTuples('0,-14 -8,-52 -13,-86 2,-130'), 0);
    shaft(pen, 20, -12, ['#dfeaf8', '#5f7fb0']);
    polygon(pen, '#dff0ff', parseTuples('-22,-20 0,-12 22,-20 12,-5 0,-2 -12,-5'), 1.4);
    gem(pen, 0, -10, 6, '#2f8fff');
  },
  blossom(pen, colors) {
    shaft(pen, 40, -74, ['#9fdc7c', '#3f8f4a', '#1f5a2c']);
    for (const [y, angle] of parseTuples('-20,60 -36,-60 -54,62 10,-64'))
      rotated(pen, 0, y, angle, () => leaf(pen, 20, 6, '#6fc05a'));
    for (const [size, hue] of [
      [31, colors[1]],
      [20, '#ffd3e2'],
    ] as const)
      flower(pen, 0, -90, size, ['#ffe27a', hue]);
  },
  comet(pen, colors) {
    shaft(pen, 40, -76, ['#8f7be0', '#3a2f9a', '#17124a']);
    pen.beginPath();
    pen.arc(0, -98, 23, 0.5, Math.PI * 1.62);
    pen.arc(7, -103, 17, Math.PI * 1.5, 0.62, true);
    pen.closePath();
    fillPath(pen, gradientBetween(pen, [-20, -118], [16, -80], colors), 1.6);
    star(pen, 9, -105, 13, '#fff8d0', 1.4);
    gem(pen, 0, -72, 6, '#b9a2ff');
  },
  naginata(pen, [light, middle, dark]) {
    shaft(pen, 44, -58, ['#c0303a', '#7a1420', '#33070e']);
    pen.beginPath();
    pen.moveTo(-6, -58);
    pen.bezierCurveTo(-10, -90, 0, -112, 24, -128);
    pen.bezierCurveTo(20, -100, 14, -84, 8, -58);
    fillPath(pen, gradientBetween(pen, [-6, -90], [18, -90], [light, middle, dark]), 1.6);
    polygon(pen, '#f0b93a', parseTuples('-12,-62 12,-62 10,-54 -10,-54'), 1.3);
    polygon(pen, '#ff5a4a', parseTuples('-4,-54 4,-54 8,-30 0,-36 -8,-30'), 1.2);
  },
  trident(pen, colors) {
    shaft(pen, 42, -78, ['#7fe0d8', '#1f8f9a', '#0c4a6a']);
    const [light, middle, dark] = colors;
    const gold = shade(pen, -128, -74, [light, middle, dark]);
    pen.beginPath();
    pen.moveTo(-25, -118);
    pen.bezierCurveTo(-22, -84, -12, -76, 0, -76);
    pen.bezierCurveTo(12, -76, 22, -84, 25, -118);
    pen.bezierCurveTo(12, -104, 14, -92, 4, -90);
    pen.lineTo(5, -112);
    pen.lineTo(0, -132);
    pen.lineTo(-5, -112);
    pen.lineTo(-4, -90);
    pen.bezierCurveTo(-14, -92, -12, -104, -25, -118);
    fillPath(pen, gold, 1.6);
    gem(pen, 0, -80, 8, '#35e0d0');
  },
  lantern(pen, [light, middle, dark]) {
    shaft(pen, 42, -112, WOOD);
    pen.strokeStyle = '#5c3010';
    pen.lineWidth = 4;
    pen.beginPath();
    pen.arc(13, -110, 13, Math.PI, 0);
    pen.stroke();
    pen.save();
    pen.shadowColor = '#ffb43a';
    pen.shadowBlur = 12;
    pen.beginPath();
    pen.ellipse(26, -86, 17, 20, 0, 0, 7);
    fillPath(pen, glow(pen, 26, -86, 20, [light, middle, dark]), 1.6);
    pen.restore();
    polygon(pen, '#e3a33a', parseTuples('17,-109 35,-109 32,-102 20,-102'), 1.2);
    polygon(pen, '#e3a33a', parseTuples('19,-70 33,-70 30,-64 22,-64'), 1.2);
    polygon(pen, '#ff5a3a', parseTuples('23,-64 29,-64 32,-46 26,-50 20,-46'), 1);
  },
  scythe(pen, [light, middle, dark]) {
    shaft(pen, 44, -116, ['#8f7fb0', '#3c2f58', '#150e24']);
    pen.beginPath();
    pen.moveTo(-8, -110);
    pen.bezierCurveTo(20, -134, 58, -118, 62, -72);
    pen.bezierCurveTo(48, -100, 24, -104, -4, -94);
    pen.closePath();
    fillPath(pen, gradientBetween(pen, [0, -126], [40, -88], [dark, middle, light]), 1.8);
    gem(pen, 0, -102, 9, '#c06aff');
  },
  bow(pen, [light, middle, dark]) {
    pen.strokeStyle = '#fff6e0';
    pen.lineWidth = 1.6;
    pen.beginPath();
    pen.moveTo(-12, -72);
    pen.lineTo(-12, 46);
    pen.stroke();
    for (const [color, width] of [
      [OUTLINE, 9],
      [dark, 7],
      [middle, 5],
      [light, 1.8],
    ] as const) {
      pen.strokeStyle = color;
      pen.lineWidth = width;
      pen.lineCap = 'round';
      pen.beginPath();
      pen.moveTo(-12, -74);
      pen.bezierCurveTo(2, -66, 14, -36, 2, -13);
      pen.bezierCurveTo(14, 12, 2, 40, -12, 48);
      pen.stroke();
    }
    for (const y of [-50, 24]) rotated(pen, 7, y, 70, () => leaf(pen, 14, 5, '#7fcf4a'));
  },
};
export const drawArms = (pen: Pen, [kind, colors]: Style['arms']): void => arms[kind](pen, colors);
