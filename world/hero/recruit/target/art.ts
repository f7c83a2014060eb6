/*
 * Draws the pictures for targeted recruiting in code: rooms, desk, gate, seer, camp marks and
 * empty places. Each entry pairs a file name pattern with a function that makes the picture on
 * demand. This is why `targetPictures` can use `door` before its definition: nothing calls it
 * while the module loads. The gate consists of a hall with an arched hole and two separate doors,
 * whose measurements must match.
 */
import { type Colors, glow, shade } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import * as frames from '../../../art/frames';
import { type Family, look } from '../../../art/looks';
import { campIcon } from '../../../art/marks';
import { hall } from '../draw/art';

const SEER = 'mage-seer';
const SEER_SCALE = 3.3;
/** Position of the seer's feet, which are hidden behind the desk. */
const FEET = { x: 255, y: 640 };

/** Pictures by file name: the seer's room, the desk, and the gate behind which the drawn heroes appear. */
export const targetPictures: readonly Family[] = [
  [/^dxzm\/bg_1$/, () => look(760, 1280, hall('beijing_star4'))],
  [/^dxzm\/bg_2$/, () => look(760, 1280, hall('beijing'))],
  [/^dxzm\/eff_back3$/, () => look(760, 1280, hall('beijing_star5'))],
  [
    /^dxzm\/zhuozi$/,
    () =>
      look(720, 1000, (pen, w, h) => {
        pen.fillStyle = shade(pen, 150, h, ['#5a2f86', '#3b1c62', '#1c0d38']);
        pen.beginPath();
        // The ellipse is 1040 wide on a picture of 720, so its sides are cut off and the desk
        // seems to go on. Its top is at 620 - 470 = 150, where the gradient starts. An end angle
        // of 7 is more than a full turn, which closes the curve.
        pen.ellipse(w / 2, 620, 520, 470, 0, 0, 7);
        pen.fill();
        pen.lineWidth = 8;
        pen.strokeStyle = shade(pen, 150, 600, ['#fff0c0', '#e9b95c', '#a8702c']);
        pen.stroke();
        pen.lineWidth = 3;
        pen.strokeStyle = 'rgba(255,225,150,0.5)';
        pen.beginPath();
        pen.ellipse(w / 2, 620, 496, 446, 0, 0, 7);
        pen.stroke();
        pen.fillStyle = glow(pen, w / 2, 400, 330, [
          'rgba(214,160,255,0.55)',
          'rgba(214,160,255,0.12)',
          'rgba(214,160,255,0)',
        ]);
        // The glow reaches from y 70 to 730 (400 ± 330), so this rectangle covers it completely
        // and shows no hard edge.
        pen.fillRect(0, 60, w, 700);
      }),
  ],
  [
    /^dxzm\/eff_back0$/,
    () =>
      look(720, 1280, (pen, w, h) => {
        hall('beijing_star4')(pen, w, h);
        const arch = () => {
          pen.beginPath();
          pen.roundRect(60, 161, 600, 900, [300, 300, 0, 0]);
        };
        // Cut the opening out of the hall, so that whatever lies behind the picture shows through.
        // The hall must be painted first, because `destination-out` only erases existing pixels.
        // `restore` brings back normal painting for the frame.
        pen.save();
        arch();
        pen.globalCompositeOperation = 'destination-out';
        pen.fill();
        pen.restore();
        arch();
        // Paint from the widest line to the narrowest. Each one leaves a border of the previous
        // one visible, for example (44 - 36) / 2 = 4 pixels of the dark edge on both sides.
        for (const [width, color] of [
          [44, '#140a2c'],
          [36, shade(pen, 161, 1061, ['#fff0c0', '#e9b95c', '#a8702c'])],
          [20, '#5a3a1c'],
          [14, shade(pen, 161, 1061, ['#7d58d6', '#4a2c94', '#2c1866'])],
        ] as const) {
          pen.lineWidth = width;
          pen.strokeStyle = color;
          pen.stroke();
        }
        // The gems sit on the top of the arch, on the points where the curve becomes straight (161
        // + 300 = 461) and on the lower corners. Move them together with the arch.
        for (const [x, y, size] of [
          [360, 161, 46],
          [60, 461, 30],
          [660, 461, 30],
          [60, 1061, 38],
          [660, 1061, 38],
        ]) {
          frames.diamond(pen, x, y, size, '#140a2c');
          frames.diamond(pen, x, y, size - 5, '#e9b95c');
          frames.diamond(pen, x, y, size - 13, shade(pen, y - size, y + size, ['#e6fbff', '#6fd0ff', '#2a78d8']));
        }
      }),
  ],
  [/^dxzm\/eff_back([12])$/, (_, n) => door(n === '1')],
];

/** One of the two doors of the gate. Each has one half of the golden rings. They are complete if the gate is closed. */
const door = (isLeft: boolean) =>
  look(305, 900, (pen, w, h) => {
    const colors: Colors = ['#4a3a9a', '#2c2270', '#1a1448'];
    pen.fillStyle = shade(pen, 0, h, colors);
    pen.fillRect(0, 0, w, h);
    // Centre of the rings, 5 pixels inside the door's inner edge. The canvas cuts off the other
    // half of each ring.
    const seam = isLeft ? w - 5 : 5;
    // Draw a frame that follows the arch. The drawing is for the left door, so mirror it for the right one.
    pen.save();
    if (!isLeft) pen.transform(-1, 0, 0, 1, w, 0);
    for (const [inset, color] of [
      [34, 'rgba(12,6,40,0.55)'],
      [40, '#8f78e0'],
    ] as const) {
      const radius = 300 - inset;
      pen.lineWidth = 5;
      pen.strokeStyle = color;
      pen.beginPath();
      // The arc runs from the left side over the top and stops where it meets the frame's right
      // side, at x = w - inset. With inset 34 that is x 271, so the cosine is (271 - 300) / 266.
      pen.arc(300, 300, radius, Math.PI, -Math.acos((w - inset - 300) / radius));
      pen.lineTo(w - inset, h - inset);
      pen.lineTo(inset, h - inset);
      pen.closePath();
      pen.stroke();
    }
    pen.restore();
    pen.strokeStyle = '#e9b95c';
    for (const [radius, width] of [
      [190, 10],
      [150, 4],
      [60, 8],
    ]) {
      pen.lineWidth = width;
      pen.beginPath();
      pen.arc(seam, 450, radius, 0, 7);
      pen.stroke();
    }
    // Twelve gems in the middle between the rings of radius 190 and 150. Those at the top and
    // bottom lie on the seam, so both doors draw them.
    for (let i = 0; i < 12; i++) {
      const at = (i / 12) * Math.PI * 2;
      frames.diamond(pen, seam + Math.cos(at) * 170, 450 + Math.sin(at) * 170, 11, '#ffe7ac');
    }
    pen.fillStyle = '#ffe7ac';
    pen.fillRect(isLeft ? w - 6 : 0, 0, 6, h);
  });

export const art: readonly Family[] = [
  [/^dxzm_ren_png/, () => look(560, 660, (pen) => paintFigure(pen, SEER, FEET.x, FEET.y, SEER_SCALE))],
  [
    /^dxzm_ren2_png/,
    () =>
      look(52, 60, (pen) => {
        pen.fillStyle = '#eebfab';
        pen.beginPath();
        pen.ellipse(28, 41, 22, 14, 0, 0, 7);
        pen.fill();
        pen.strokeStyle = '#3a1c14';
        pen.lineWidth = 4;
        pen.lineCap = 'round';
        pen.beginPath();
        // Angles grow clockwise on a canvas, so this is the lower part of the circle: a smile.
        pen.arc(28, 32, 17, 0.7, Math.PI - 0.7);
        pen.stroke();
      }),
  ],
  [
    /^dxzm_camp([123])/,
    (_, n) =>
      look(180, 172, async (pen, w) => {
        pen.fillStyle = glow(pen, 90, 80, 88, [
          'rgba(255,236,180,0.9)',
          'rgba(190,130,255,0.5)',
          'rgba(190,130,255,0)',
        ]);
        pen.fillRect(0, 0, w, 172);
        const mark = campIcon(n, 128);
        // Centres the mark of 128 pixels horizontally: 26 + 128 + 26 = 180.
        pen.translate(26, 10);
        await mark.draw(pen, 128, 128);
      }),
  ],
  [
    /^dxzm_empty([12])/,
    () =>
      look(200, 300, (pen, w, h) => {
        pen.save();
        pen.translate(w / 2, h - 34);
        // Flattens the round glow into a pool of light on the floor. Its radius of 100 becomes 34
        // in height, so it ends exactly at the lower edge.
        pen.scale(1, 0.34);
        pen.fillStyle = glow(pen, 0, 0, 100, ['rgba(150,200,255,0.9)', 'rgba(150,200,255,0.4)', 'rgba(150,200,255,0)']);
        pen.fillRect(-100, -100, 200, 200);
        pen.restore();
        pen.fillStyle = 'rgba(10,18,50,0.6)';
        pen.strokeStyle = 'rgba(170,205,255,0.7)';
        pen.lineWidth = 3;
        pen.beginPath();
        pen.arc(w / 2, 80, 44, 0, 7);
        // `roundRect` starts a new subpath, so no line joins head and body.
        pen.roundRect(36, 130, 128, 140, [60, 60, 16, 16]);
        pen.fill();
        pen.stroke();
      }),
  ],
];
