import type { Back, Style } from '../content/costumes';
import { type Colors, type Pen, shade, symbol } from './canvas';
import { fillPath, gradientBetween, leaf, type Point, parseTuples, polygon, rotated, star } from './strokes';

// Decoration behind the shoulders of the costumes. Only the right half is drawn here, with the spine at (0, 0).
// `figures.ts` mirrors it.

/** Size of the picture of a right half, and the position of the spine in it. */
export const BACK = { width: 156, height: 226, x: 14, y: 142 };
const backs: Readonly<Record<Back, (pen: Pen, colors: Colors) => void>> = {
  feathers(pen, [light, middle, dark]) {
    /** Draws a fan of feathers. `first` and `last` are the angles of the outermost ones in degrees. */
    const row = (count: number, first: number, last: number, length: number, width: number, colors: Colors) => {
      for (let i = 0; i < count; i++) {
        // Falls from 1 to 0.
        const position = 1 - i / (count - 1);
        const featherLength = length * (0.62 + 0.38 * Math.sin(Math.PI * (0.35 + 0.65 * position)));
        rotated(pen, 8 + 20 * position, -14 - 22 * position, last + (first - last) * position, () =>
          leaf(pen, featherLength, width, shade(pen, -featherLength, 0, colors)),
        );
      }
    };
    row(9, 28, 142, 94, 11, [dark, middle, light]);
    row(7, 36, 132, 62, 10, [middle, light, light]);
    row(5, 44, 120, 36, 9, [light, light]);
  },
  dragon(pen, [light, middle, dark]) {
    const tips: Point[] = [
      [62, -104],
      [122, -62],
      [124, 2],
      [88, 44],
      [40, 50],
    ];
    const wrist: Point = [44, -70];
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.quadraticCurveTo(14, -56, ...wrist);
    pen.lineTo(...tips[0]);
    for (const [i, [x, y]] of tips.slice(1).entries()) {
      const [px, py] = tips[i];
      pen.quadraticCurveTo((x + px) / 2 - 22, (y + py) / 2 + 4, x, y);
    }
    pen.quadraticCurveTo(22, 24, 0, 12);
    fillPath(pen, gradientBetween(pen, [30, -70], [110, 40], [dark, middle, light]), 1.6);
    pen.lineCap = 'round';
    for (const [x, y] of tips) {
      pen.strokeStyle = dark;
      pen.lineWidth = 4;
      pen.beginPath();
      pen.moveTo(...wrist);
      pen.quadraticCurveTo((x + wrist[0]) / 2 + 6, (y + wrist[1]) / 2 - 10, x, y);
      pen.stroke();
    }
    pen.lineWidth = 9;
    pen.beginPath();
    pen.moveTo(0, 4);
    pen.quadraticCurveTo(12, -54, ...wrist);
    pen.stroke();
    pen.strokeStyle = middle;
    pen.lineWidth = 4;
    pen.stroke();
    rotated(pen, ...wrist, -10, () => leaf(pen, 24, 6, '#ffe9c4'));
  },
  crystals(pen, [light, middle, dark]) {
    const shards = parseTuples('20,108,13 122,60,10 42,118,15 100,84,12 64,124,15 82,104,14');
    for (const [angle, length, width] of shards) {
      rotated(pen, 4, -8, angle, () => {
        const body = [0, -14] as const;
        polygon(pen, gradientBetween(pen, [0, 0], [0, -length], [dark, middle, light]), [
          body,
          [width, -length * 0.62],
          [0, -length],
          [-width, -length * 0.7],
        ]);
        polygon(pen, 'rgba(255,255,255,0.55)', [body, [0, -length], [-width, -length * 0.7]], 0);
      });
    }
  },
  butterfly(pen, [light, middle, dark]) {
    const lobe = (points: [Point, Point, Point, Point, Point], size: number) => {
      const [a, b, tip, c, d] = points;
      pen.beginPath();
      pen.moveTo(2, -6);
      pen.bezierCurveTo(...a, ...b, ...tip);
      pen.bezierCurveTo(...c, ...d, 2, -6);
      fillPath(pen, gradientBetween(pen, [0, 0], tip, [light, middle, dark]), 2.6);
      pen.strokeStyle = 'rgba(255,255,255,0.5)';
      pen.lineWidth = 1.4;
      for (const to of [b, tip, c]) {
        pen.beginPath();
        pen.moveTo(6, -8);
        pen.lineTo(to[0] * 0.82, to[1] * 0.82);
        pen.stroke();
      }
      pen.beginPath();
      pen.arc(tip[0] * 0.74, tip[1] * 0.74, size, 0, 7);
      fillPath(pen, light, 1.6);
      pen.beginPath();
      pen.arc(tip[0] * 0.74, tip[1] * 0.74, size / 2, 0, 7);
      fillPath(pen, dark, 0);
    };
    lobe(
      [
        [64, -4],
        [92, 24],
        [72, 50],
        [50, 72],
        [16, 40],
      ],
      7,
    );
    lobe(
      [
        [20, -80],
        [84, -122],
        [112, -84],
        [134, -44],
        [70, -2],
      ],
      10,
    );
  },
  // Two rings with stars around the figure
  stars(pen, [light, middle, dark]) {
    pen.strokeStyle = dark;
    pen.lineWidth = 7;
    pen.beginPath();
    pen.arc(-4, -34, 76, -Math.PI / 2, Math.PI / 2);
    pen.stroke();
    pen.strokeStyle = middle;
    pen.lineWidth = 3;
    pen.stroke();
    pen.lineWidth = 1.6;
    pen.beginPath();
    pen.arc(-4, -34, 62, -Math.PI / 2, Math.PI / 2);
    pen.stroke();
    for (const [angle, size] of parseTuples('12,9 48,13 84,9 122,14 160,9')) {
      const turn = (angle * Math.PI) / 180;
      star(pen, 76 * Math.sin(turn) - 4, -34 - 76 * Math.cos(turn), size, size > 10 ? light : middle, 1.4);
    }
  },
  banners(pen, [light, middle, dark]) {
    for (const [angle, length] of [
      [40, 118],
      [17, 128],
    ]) {
      rotated(pen, 6, 0, angle, () => {
        pen.fillStyle = '#e3b54a';
        pen.fillRect(-2, -length, 4, length);
        polygon(
          pen,
          gradientBetween(pen, [0, -length], [30, -40], [light, middle, dark]),
          [
            [1, -length + 3],
            [31, -length + 1],
            [29, -length + 32],
            [32, -length + 68],
            [17, -length + 58],
            [1, -length + 68],
          ],
          1.6,
        );
        symbol(pen, 'sun', 5, -length + 15, 23, ['#fff3b8', '#f0b93a'], null);
        pen.beginPath();
        pen.arc(0, -length, 4, 0, 7);
        fillPath(pen, '#ffe79a');
      });
    }
  },
  fins(pen, [light, middle, dark]) {
    const rays: readonly [angle: number, length: number][] = [
      [14, 104],
      [40, 122],
      [68, 116],
      [96, 96],
      [124, 74],
    ];
    const tip = (angle: number, length: number): Point => {
      const turn = (angle * Math.PI) / 180;
      return [length * Math.sin(turn), -length * Math.cos(turn)];
    };
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.lineTo(...tip(...rays[0]));
    for (const [i, [angle, length]] of rays.slice(1).entries()) {
      const [before, far] = rays[i];
      pen.quadraticCurveTo(...tip((angle + before) / 2, (length + far) * 0.36), ...tip(angle, length));
    }
    fillPath(pen, gradientBetween(pen, [0, 0], [90, -60], [dark, middle, light]), 1.6);
    pen.lineCap = 'round';
    for (const ray of rays) {
      pen.strokeStyle = dark;
      pen.lineWidth = 5;
      pen.beginPath();
      pen.moveTo(0, 0);
      pen.lineTo(...tip(...ray));
      pen.stroke();
      pen.strokeStyle = '#ffb08f';
      pen.lineWidth = 2.4;
      pen.stroke();
    }
  },
  tails(pen, [light, middle, dark]) {
    for (const [angle, length] of parseTuples('118,88 94,104 70,116 46,122 20,124')) {
      rotated(pen, 0, 30, angle, () => {
        const far = length * 1.02;
        const body = () => {
          pen.beginPath();
          pen.moveTo(-3, 0);
          pen.bezierCurveTo(-26, -far * 0.4, -20, -far * 0.85, 10, -far);
          pen.bezierCurveTo(30, -far * 0.72, 18, -far * 0.3, 5, 0);
        };
        body();
        fillPath(pen, gradientBetween(pen, [0, 0], [0, -far], [dark, middle, middle, light]), 1.6);
        pen.save();
        body();
        pen.clip();
        polygon(
          pen,
          light,
          [
            [-30, -far * 0.72],
            [-10, -far * 0.64],
            [0, -far * 0.74],
            [12, -far * 0.62],
            [34, -far * 0.7],
            [34, -far - 9],
            [-30, -far - 9],
          ],
          0,
        );
        pen.restore();
      });
    }
  },
  wisps(pen, [light, middle, dark]) {
    for (const [angle, length, width] of parseTuples('112,76,17 14,104,16 88,100,19 36,124,20 62,118,21')) {
      rotated(pen, 2, 0, angle, () => {
        pen.beginPath();
        pen.moveTo(-6, 0);
        pen.bezierCurveTo(-width * 1.6, -length * 0.4, width, -length * 0.6, -width * 0.6, -length);
        pen.bezierCurveTo(width * 2, -length * 0.72, width * 0.9, -length * 0.3, 8, 0);
        fillPath(pen, gradientBetween(pen, [0, 0], [0, -length], [dark, middle, light]), 1.4);
      });
    }
  },
};
export const drawBack = (pen: Pen, [kind, colors]: NonNullable<Style['back']>): void => backs[kind](pen, colors);
