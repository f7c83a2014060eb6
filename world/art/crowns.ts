import type { Crown, Style } from '../content/costumes';
import { type Colors, type Pen, shade } from './canvas';
import { fillPath, flower, gem, gradientBetween, leaf, OUTLINE, parseTuples, polygon, rotated, star } from './strokes';

// Headgear of the costumes. As in `regalia.ts`, (0, 0) is the centre of the figure's hips. The centre of its head is 77
// units higher.

/** x coordinate of the head's centre. */
export const HEAD_X = 1.6;
/** y coordinates of the top of the head and of the brow, and half the width of the head. */
const [top, brow, side] = [-101, -93, 20];
/** Draws a band around the forehead. */
const band = (pen: Pen, colors: Colors) => {
  pen.beginPath();
  pen.ellipse(HEAD_X, brow + 5, side + 1, 7, 0, Math.PI, 0);
  pen.ellipse(HEAD_X, brow + 10, side + 1, 7, 0, 0, Math.PI, true);
  fillPath(pen, shade(pen, brow - 3, brow + 10, colors));
};
/** Draws something on the right side of the head, and mirrored on the left side. */
const mirrored = (pen: Pen, draw: () => void) => {
  for (const scale of [-1, 1]) {
    pen.save();
    pen.translate(HEAD_X, 0);
    pen.scale(scale, 1);
    draw();
    pen.restore();
  }
};
const crowns: Readonly<Record<Crown, (pen: Pen, colors: Colors) => void>> = {
  halo(pen, colors) {
    const [light, middle, dark] = colors;
    pen.save();
    pen.shadowColor = light;
    pen.shadowBlur = 8;
    for (const [color, width] of [
      [dark, 8],
      [middle, 5.5],
      [light, 2],
    ] as const) {
      pen.strokeStyle = color;
      pen.lineWidth = width;
      pen.beginPath();
      pen.ellipse(HEAD_X, top - 17, 25, 7.5, 0, 0, 7);
      pen.stroke();
    }
    pen.restore();
    band(pen, colors);
    mirrored(pen, () => {
      for (const [i, angle] of [72, 50, 28].entries()) {
        rotated(pen, 15 - i * 1.5, brow + 3, angle, () =>
          leaf(pen, 21 - 2 * i, 5, shade(pen, -20, 0, ['#ffffff', middle])),
        );
      }
    });
    gem(pen, HEAD_X, brow + 1, 7, '#4fb8ff');
  },
  horns(pen, colors) {
    mirrored(pen, () => {
      pen.beginPath();
      pen.moveTo(9, brow - 2);
      pen.bezierCurveTo(30, -106, 40, -116, 30, -140);
      pen.bezierCurveTo(56, -122, 50, -94, 21, brow + 8);
      fillPath(pen, gradientBetween(pen, [12, -90], [36, -138], [colors[2], colors[1], colors[0]]), 1.4);
      pen.strokeStyle = colors[2];
      pen.lineWidth = 1.4;
      for (const [a, b] of [
        [
          [22, -100],
          [32, -94],
        ],
        [
          [29, -108],
          [41, -104],
        ],
        [
          [33, -117],
          [45, -115],
        ],
      ] as const) {
        pen.beginPath();
        pen.moveTo(...(a as unknown as [number, number]));
        pen.lineTo(...(b as unknown as [number, number]));
        pen.stroke();
      }
    });
    band(pen, ['#ffd98a', '#d8862a', '#7a3410']);
    polygon(pen, '#c42a1c', [
      [HEAD_X - 8, brow],
      [HEAD_X, brow - 19],
      [HEAD_X + 8, brow],
      [HEAD_X, brow + 9],
    ]);
    gem(pen, HEAD_X, brow + 1, 6, '#ffdc4a');
  },
  ice(pen, [light, middle, dark]) {
    for (const [x, height, width] of parseTuples('-21,24,6 21,24,6 -12,33,6.5 12,33,6.5 0,46,8')) {
      const foot = brow + 6 - Math.abs(x) * 0.05;
      polygon(pen, gradientBetween(pen, [0, foot], [0, foot - height], [dark, middle, light]), [
        [HEAD_X + x - width, foot],
        [HEAD_X + x * 1.25 - width * 0.9, foot - height * 0.6],
        [HEAD_X + x * 1.4, foot - height],
        [HEAD_X + x * 1.2 + width * 0.8, foot - height * 0.5],
        [HEAD_X + x + width, foot],
      ]);
      polygon(
        pen,
        'rgba(255,255,255,0.6)',
        [
          [HEAD_X + x, foot],
          [HEAD_X + x * 1.4, foot - height],
          [HEAD_X + x * 1.25 - width * 0.9, foot - height * 0.6],
        ],
        0,
      );
    }
    band(pen, ['#ffffff', '#a9d4f4', '#4a7fc0']);
    gem(pen, HEAD_X, brow + 5, 6, '#2f8fff');
  },
  wreath(pen, [light, petal, green]) {
    for (const angle of [-84, -62, -38, -14, 14, 38, 62, 84]) {
      const turn = (angle * Math.PI) / 180;
      rotated(pen, HEAD_X + 21 * Math.sin(turn), brow + 7 - 13 * Math.cos(turn), angle, () => leaf(pen, 15, 5, green));
    }
    const hues = [petal, '#ffd35a', '#ffffff', petal, '#b98aff'];
    for (const [i, angle] of [-78, -40, 78, 40, 0].entries()) {
      const turn = (angle * Math.PI) / 180;
      const size = angle ? 8.5 : 11.5;
      flower(pen, HEAD_X + 21 * Math.sin(turn), brow + 7 - 13 * Math.cos(turn), size, [
        hues[i] === '#ffd35a' ? petal : '#ffe27a',
        hues[i] ?? light,
      ]);
    }
  },
  hat(pen, [light, middle, dark]) {
    pen.beginPath();
    pen.moveTo(HEAD_X - 22, brow + 4);
    pen.bezierCurveTo(HEAD_X - 16, -116, HEAD_X - 8, -138, HEAD_X + 16, -150);
    pen.bezierCurveTo(HEAD_X + 34, -152, HEAD_X + 36, -138, HEAD_X + 30, -130);
    pen.bezierCurveTo(HEAD_X + 14, -134, HEAD_X + 18, -112, HEAD_X + 23, brow + 4);
    fillPath(pen, gradientBetween(pen, [-10, -140], [24, -90], [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.ellipse(HEAD_X, brow + 4, 42, 10, 0, 0, 7);
    fillPath(pen, shade(pen, brow - 6, brow + 14, [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.ellipse(HEAD_X, brow - 1, 23, 6, 0, 0, Math.PI);
    pen.ellipse(HEAD_X, brow - 7, 21, 5, 0, Math.PI, 0, true);
    fillPath(pen, '#f0b93a', 1);
    for (const [x, y, size] of parseTuples('-4,-112,7 9,-126,4.5 12,-106,4')) star(pen, HEAD_X + x, y, size, '#ffe79a');
    star(pen, HEAD_X + 33, -127, 9, '#fff3b8', 1.2);
  },
  kabuto(pen, colors) {
    const [light, middle, dark] = colors;
    mirrored(pen, () => {
      for (const [i, out] of [15, 11, 7].entries()) {
        polygon(pen, shade(pen, brow, -58, [light, dark]), [
          [17, brow + 2 + 7 * i],
          [25 + out, brow + 14 + 7 * i],
          [24 + out, brow + 21 + 7 * i],
          [19, brow + 12 + 7 * i],
        ]);
      }
    });
    pen.beginPath();
    pen.ellipse(HEAD_X, brow + 5, 25, 24, 0, Math.PI, 0);
    pen.quadraticCurveTo(HEAD_X, brow - 6, HEAD_X - 25, brow + 5);
    fillPath(pen, gradientBetween(pen, [-18, -118], [22, -88], [light, middle, dark]), 1.5);
    pen.strokeStyle = '#f0b93a';
    pen.lineWidth = 2;
    for (const x of [-12, 0, 12]) {
      pen.beginPath();
      pen.moveTo(HEAD_X + x * 0.3, -112);
      pen.quadraticCurveTo(HEAD_X + x, -106, HEAD_X + x * 1.2, brow);
      pen.stroke();
    }
    // Crescent at the front
    pen.beginPath();
    pen.moveTo(HEAD_X - 35, -136);
    pen.quadraticCurveTo(HEAD_X - 26, -100, HEAD_X, -98);
    pen.quadraticCurveTo(HEAD_X + 26, -100, HEAD_X + 35, -136);
    pen.quadraticCurveTo(HEAD_X + 34, -88, HEAD_X, -87);
    pen.quadraticCurveTo(HEAD_X - 34, -88, HEAD_X - 35, -136);
    fillPath(pen, shade(pen, -136, -88, ['#fff6c8', '#f4c040', '#a8670f']), 1.4);
    pen.beginPath();
    pen.arc(HEAD_X, -93, 6, 0, 7);
    fillPath(pen, '#ff5a4a', 1.2);
  },
  coral(pen, [light, middle, dark]) {
    mirrored(pen, () => {
      for (const [color, wide] of [
        [OUTLINE, 8.6],
        [dark, 6.6],
        [middle, 5],
        [light, 1.6],
      ] as const) {
        pen.strokeStyle = color;
        pen.lineWidth = wide;
        pen.lineCap = 'round';
        pen.beginPath();
        for (const branch of [
          [
            [10, brow],
            [19, -110],
            [16, -132],
          ],
          parseTuples('17,-106 30,-114 32,-131'),
          parseTuples('16,-100 32,-99 41,-110'),
        ] as const) {
          const [[x1, y1], [x2, y2], [x3, y3]] = branch;
          pen.moveTo(x1, y1);
          pen.quadraticCurveTo(x2, y2, x3, y3);
        }
        pen.stroke();
      }
    });
    band(pen, ['#fff4d0', '#f0b93a', '#94580f']);
    for (const x of [-16, -9, 9, 16]) {
      pen.beginPath();
      pen.arc(HEAD_X + x, brow + 3, 3.4, 0, 7);
      fillPath(pen, '#ffffff', 0.8);
    }
    gem(pen, HEAD_X, brow - 1, 8, '#35e0d0');
  },
  ears(pen, [light, middle, red]) {
    mirrored(pen, () => {
      polygon(
        pen,
        gradientBetween(pen, [14, -92], [30, -132], [middle, middle, light]),
        parseTuples('4,-98 13,-117 31,-135 31,-106 24,-86'),
        1.5,
      );
      polygon(pen, '#ffd0c4', parseTuples('13,-100 18,-112 27,-124 26,-105 22,-94'), 0);
    });
    // Mask, pushed up to the forehead
    rotated(pen, HEAD_X - 17, brow - 2, -24, () => {
      pen.beginPath();
      pen.moveTo(-11, -13);
      pen.lineTo(-5, -7);
      pen.lineTo(5, -7);
      pen.lineTo(11, -13);
      pen.quadraticCurveTo(14, 6, 0, 12);
      pen.quadraticCurveTo(-14, 6, -11, -13);
      fillPath(pen, '#fffaf0', 1.2);
      pen.strokeStyle = red;
      pen.lineWidth = 2;
      for (const x of [-1, 1]) {
        pen.beginPath();
        pen.moveTo(x * 3, 1);
        pen.lineTo(x * 8, -3);
        pen.stroke();
      }
      pen.beginPath();
      pen.arc(0, 8, 1.8, 0, 7);
      fillPath(pen, red, 0);
    });
    rotated(pen, HEAD_X + 20, brow + 14, 0, () => {
      pen.beginPath();
      pen.arc(0, 0, 4.4, 0, 7);
      fillPath(pen, '#ffd35a', 1);
      polygon(pen, red, parseTuples('-3,4 3,4 6,20 0,16 -6,20'), 1);
    });
  },
  hood(pen, [light, middle, dark]) {
    pen.beginPath();
    pen.moveTo(HEAD_X - 38, -42);
    pen.bezierCurveTo(HEAD_X - 40, -84, HEAD_X - 36, -112, HEAD_X + 4, -128);
    pen.bezierCurveTo(HEAD_X + 38, -112, HEAD_X + 40, -82, HEAD_X + 38, -42);
    pen.quadraticCurveTo(HEAD_X + 20, -50, HEAD_X + 17, -60);
    pen.bezierCurveTo(HEAD_X + 26, -82, HEAD_X + 20, -99, HEAD_X, -102);
    pen.bezierCurveTo(HEAD_X - 20, -99, HEAD_X - 26, -82, HEAD_X - 17, -60);
    pen.quadraticCurveTo(HEAD_X - 20, -50, HEAD_X - 38, -42);
    fillPath(pen, gradientBetween(pen, [-30, -120], [34, -50], [light, middle, dark]), 1.6);
    pen.strokeStyle = '#bccbe6';
    pen.lineWidth = 2;
    pen.beginPath();
    pen.moveTo(HEAD_X + 17, -60);
    pen.bezierCurveTo(HEAD_X + 26, -82, HEAD_X + 20, -99, HEAD_X, -102);
    pen.bezierCurveTo(HEAD_X - 20, -99, HEAD_X - 26, -82, HEAD_X - 17, -60);
    pen.stroke();
    gem(pen, HEAD_X, -105, 8, '#c06aff');
  },
  cap(pen, [light, middle, dark]) {
    rotated(pen, HEAD_X + 12, -106, 34, () => {
      leaf(pen, 48, 9, shade(pen, -48, 0, ['#ffffff', '#ff9a5a', '#d8403a']), 1.3);
    });
    pen.beginPath();
    pen.moveTo(HEAD_X - 26, brow + 3);
    pen.bezierCurveTo(HEAD_X - 20, -120, HEAD_X + 8, -126, HEAD_X + 22, -108);
    pen.lineTo(HEAD_X + 25, brow + 2);
    fillPath(pen, gradientBetween(pen, [-20, -118], [24, -90], [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.moveTo(HEAD_X - 34, brow + 1);
    pen.quadraticCurveTo(HEAD_X, brow + 9, HEAD_X + 44, brow - 3);
    pen.quadraticCurveTo(HEAD_X + 10, brow - 11, HEAD_X - 25, brow - 6);
    pen.closePath();
    fillPath(pen, shade(pen, -102, -86, [light, dark]), 1.4);
  },
};
export const drawCrown = (pen: Pen, [kind, colors]: Style['crown']): void => crowns[kind](pen, colors);
