import type { Crown, Style } from '../content/costumes';
import { type Colors, type Pen, shade } from './canvas';
import { DARK, fill, flower, gem, ink, leaf, rows, slant, star, turned } from './strokes';

// Head

/** x position of the head's centre. */
export const X = 1.6;
/** y positions of the top of the head and of the brow, and half the width of the head. */
const [top, brow, side] = [-101, -93, 20];
const band = (pen: Pen, colors: Colors) => {
  pen.beginPath();
  pen.ellipse(X, brow + 5, side + 1, 7, 0, Math.PI, 0);
  pen.ellipse(X, brow + 10, side + 1, 7, 0, 0, Math.PI, true);
  ink(pen, shade(pen, brow - 3, brow + 10, colors));
};
const both = (pen: Pen, draw: () => void) => {
  for (const scale of [-1, 1]) {
    pen.save();
    pen.translate(X, 0);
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
      pen.ellipse(X, top - 17, 25, 7.5, 0, 0, 7);
      pen.stroke();
    }
    pen.restore();
    band(pen, colors);
    both(pen, () => {
      for (const [i, angle] of [72, 50, 28].entries()) {
        turned(pen, 15 - i * 1.5, brow + 3, angle, () =>
          leaf(pen, 21 - 2 * i, 5, shade(pen, -20, 0, ['#ffffff', middle])),
        );
      }
    });
    gem(pen, X, brow + 1, 7, '#4fb8ff');
  },
  horns(pen, colors) {
    both(pen, () => {
      pen.beginPath();
      pen.moveTo(9, brow - 2);
      pen.bezierCurveTo(30, -106, 40, -116, 30, -140);
      pen.bezierCurveTo(56, -122, 50, -94, 21, brow + 8);
      ink(pen, slant(pen, [12, -90], [36, -138], [colors[2], colors[1], colors[0]]), 1.4);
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
    fill(pen, '#c42a1c', [
      [X - 8, brow],
      [X, brow - 19],
      [X + 8, brow],
      [X, brow + 9],
    ]);
    gem(pen, X, brow + 1, 6, '#ffdc4a');
  },
  ice(pen, [light, middle, dark]) {
    for (const [x, height, width] of rows('-21,24,6 21,24,6 -12,33,6.5 12,33,6.5 0,46,8')) {
      const foot = brow + 6 - Math.abs(x) * 0.05;
      fill(pen, slant(pen, [0, foot], [0, foot - height], [dark, middle, light]), [
        [X + x - width, foot],
        [X + x * 1.25 - width * 0.9, foot - height * 0.6],
        [X + x * 1.4, foot - height],
        [X + x * 1.2 + width * 0.8, foot - height * 0.5],
        [X + x + width, foot],
      ]);
      fill(
        pen,
        'rgba(255,255,255,0.6)',
        [
          [X + x, foot],
          [X + x * 1.4, foot - height],
          [X + x * 1.25 - width * 0.9, foot - height * 0.6],
        ],
        0,
      );
    }
    band(pen, ['#ffffff', '#a9d4f4', '#4a7fc0']);
    gem(pen, X, brow + 5, 6, '#2f8fff');
  },
  wreath(pen, [light, petal, green]) {
    for (const angle of [-84, -62, -38, -14, 14, 38, 62, 84]) {
      const turn = (angle * Math.PI) / 180;
      turned(pen, X + 21 * Math.sin(turn), brow + 7 - 13 * Math.cos(turn), angle, () => leaf(pen, 15, 5, green));
    }
    const hues = [petal, '#ffd35a', '#ffffff', petal, '#b98aff'];
    for (const [i, angle] of [-78, -40, 78, 40, 0].entries()) {
      const turn = (angle * Math.PI) / 180;
      const size = angle ? 8.5 : 11.5;
      flower(pen, X + 21 * Math.sin(turn), brow + 7 - 13 * Math.cos(turn), size, [
        hues[i] === '#ffd35a' ? petal : '#ffe27a',
        hues[i] ?? light,
      ]);
    }
  },
  hat(pen, [light, middle, dark]) {
    pen.beginPath();
    pen.moveTo(X - 22, brow + 4);
    pen.bezierCurveTo(X - 16, -116, X - 8, -138, X + 16, -150);
    pen.bezierCurveTo(X + 34, -152, X + 36, -138, X + 30, -130);
    pen.bezierCurveTo(X + 14, -134, X + 18, -112, X + 23, brow + 4);
    ink(pen, slant(pen, [-10, -140], [24, -90], [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.ellipse(X, brow + 4, 42, 10, 0, 0, 7);
    ink(pen, shade(pen, brow - 6, brow + 14, [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.ellipse(X, brow - 1, 23, 6, 0, 0, Math.PI);
    pen.ellipse(X, brow - 7, 21, 5, 0, Math.PI, 0, true);
    ink(pen, '#f0b93a', 1);
    for (const [x, y, size] of rows('-4,-112,7 9,-126,4.5 12,-106,4')) star(pen, X + x, y, size, '#ffe79a');
    star(pen, X + 33, -127, 9, '#fff3b8', 1.2);
  },
  kabuto(pen, colors) {
    const [light, middle, dark] = colors;
    both(pen, () => {
      for (const [i, out] of [15, 11, 7].entries()) {
        fill(pen, shade(pen, brow, -58, [light, dark]), [
          [17, brow + 2 + 7 * i],
          [25 + out, brow + 14 + 7 * i],
          [24 + out, brow + 21 + 7 * i],
          [19, brow + 12 + 7 * i],
        ]);
      }
    });
    pen.beginPath();
    pen.ellipse(X, brow + 5, 25, 24, 0, Math.PI, 0);
    pen.quadraticCurveTo(X, brow - 6, X - 25, brow + 5);
    ink(pen, slant(pen, [-18, -118], [22, -88], [light, middle, dark]), 1.5);
    pen.strokeStyle = '#f0b93a';
    pen.lineWidth = 2;
    for (const x of [-12, 0, 12]) {
      pen.beginPath();
      pen.moveTo(X + x * 0.3, -112);
      pen.quadraticCurveTo(X + x, -106, X + x * 1.2, brow);
      pen.stroke();
    }
    // Crescent at the front
    pen.beginPath();
    pen.moveTo(X - 35, -136);
    pen.quadraticCurveTo(X - 26, -100, X, -98);
    pen.quadraticCurveTo(X + 26, -100, X + 35, -136);
    pen.quadraticCurveTo(X + 34, -88, X, -87);
    pen.quadraticCurveTo(X - 34, -88, X - 35, -136);
    ink(pen, shade(pen, -136, -88, ['#fff6c8', '#f4c040', '#a8670f']), 1.4);
    pen.beginPath();
    pen.arc(X, -93, 6, 0, 7);
    ink(pen, '#ff5a4a', 1.2);
  },
  coral(pen, [light, middle, dark]) {
    both(pen, () => {
      for (const [color, wide] of [
        [DARK, 8.6],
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
          rows('17,-106 30,-114 32,-131'),
          rows('16,-100 32,-99 41,-110'),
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
      pen.arc(X + x, brow + 3, 3.4, 0, 7);
      ink(pen, '#ffffff', 0.8);
    }
    gem(pen, X, brow - 1, 8, '#35e0d0');
  },
  ears(pen, [light, middle, red]) {
    both(pen, () => {
      fill(
        pen,
        slant(pen, [14, -92], [30, -132], [middle, middle, light]),
        rows('4,-98 13,-117 31,-135 31,-106 24,-86'),
        1.5,
      );
      fill(pen, '#ffd0c4', rows('13,-100 18,-112 27,-124 26,-105 22,-94'), 0);
    });
    // Mask, pushed up to the forehead
    turned(pen, X - 17, brow - 2, -24, () => {
      pen.beginPath();
      pen.moveTo(-11, -13);
      pen.lineTo(-5, -7);
      pen.lineTo(5, -7);
      pen.lineTo(11, -13);
      pen.quadraticCurveTo(14, 6, 0, 12);
      pen.quadraticCurveTo(-14, 6, -11, -13);
      ink(pen, '#fffaf0', 1.2);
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
      ink(pen, red, 0);
    });
    turned(pen, X + 20, brow + 14, 0, () => {
      pen.beginPath();
      pen.arc(0, 0, 4.4, 0, 7);
      ink(pen, '#ffd35a', 1);
      fill(pen, red, rows('-3,4 3,4 6,20 0,16 -6,20'), 1);
    });
  },
  hood(pen, [light, middle, dark]) {
    pen.beginPath();
    pen.moveTo(X - 38, -42);
    pen.bezierCurveTo(X - 40, -84, X - 36, -112, X + 4, -128);
    pen.bezierCurveTo(X + 38, -112, X + 40, -82, X + 38, -42);
    pen.quadraticCurveTo(X + 20, -50, X + 17, -60);
    pen.bezierCurveTo(X + 26, -82, X + 20, -99, X, -102);
    pen.bezierCurveTo(X - 20, -99, X - 26, -82, X - 17, -60);
    pen.quadraticCurveTo(X - 20, -50, X - 38, -42);
    ink(pen, slant(pen, [-30, -120], [34, -50], [light, middle, dark]), 1.6);
    pen.strokeStyle = '#bccbe6';
    pen.lineWidth = 2;
    pen.beginPath();
    pen.moveTo(X + 17, -60);
    pen.bezierCurveTo(X + 26, -82, X + 20, -99, X, -102);
    pen.bezierCurveTo(X - 20, -99, X - 26, -82, X - 17, -60);
    pen.stroke();
    gem(pen, X, -105, 8, '#c06aff');
  },
  cap(pen, [light, middle, dark]) {
    turned(pen, X + 12, -106, 34, () => {
      leaf(pen, 48, 9, shade(pen, -48, 0, ['#ffffff', '#ff9a5a', '#d8403a']), 1.3);
    });
    pen.beginPath();
    pen.moveTo(X - 26, brow + 3);
    pen.bezierCurveTo(X - 20, -120, X + 8, -126, X + 22, -108);
    pen.lineTo(X + 25, brow + 2);
    ink(pen, slant(pen, [-20, -118], [24, -90], [light, middle, dark]), 1.5);
    pen.beginPath();
    pen.moveTo(X - 34, brow + 1);
    pen.quadraticCurveTo(X, brow + 9, X + 44, brow - 3);
    pen.quadraticCurveTo(X + 10, brow - 11, X - 25, brow - 6);
    pen.closePath();
    ink(pen, shade(pen, -102, -86, [light, dark]), 1.4);
  },
};
export const drawCrown = (pen: Pen, [kind, colors]: Style['crown']): void => crowns[kind](pen, colors);
