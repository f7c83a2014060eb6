import { type Colors, glow, shade } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import * as frames from '../../../art/frames';
import { type Family, look } from '../../../art/looks';
import { camp } from '../../../art/marks';
import { hall } from '../draw/art';

const SEER = 'mage-seer';
const SIZE = 3.3;
/** Her feet, hidden behind the desk. */
const FEET = { x: 255, y: 640 };

/** The seer's room, her desk, and the gate through which heroes come. */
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
        pen.fillRect(0, 60, w, 700);
      }),
  ],
  [
    /^dxzm\/eff_back0$/,
    () =>
      look(720, 1280, (pen, w, h) => {
        pen.fillStyle = shade(pen, 0, h, ['#1a1440', '#33226e', '#140e30']);
        pen.beginPath();
        pen.rect(0, 0, w, h);
        pen.roundRect(60, 161, 600, 900, [300, 300, 0, 0]);
        pen.fill('evenodd');
        pen.lineWidth = 16;
        pen.strokeStyle = shade(pen, 161, 1061, ['#fff0c0', '#e9b95c', '#a8702c']);
        pen.beginPath();
        pen.roundRect(60, 161, 600, 900, [300, 300, 0, 0]);
        pen.stroke();
        for (const [x, y, size] of [
          [360, 100, 40],
          [40, 1110, 26],
          [680, 1110, 26],
        ])
          frames.diamond(pen, x, y, size, '#e9b95c');
      }),
  ],
  [/^dxzm\/eff_back([12])$/, (_, n) => door(n === '1')],
];

/** Half of the gate: its ring of signs is whole while both are closed. */
const door = (isLeft: boolean) =>
  look(305, 900, (pen, w, h) => {
    const colors: Colors = ['#4a3a9a', '#2c2270', '#1a1448'];
    pen.fillStyle = shade(pen, 0, h, colors);
    pen.fillRect(0, 0, w, h);
    const seam = isLeft ? w - 5 : 5;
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
    for (let i = 0; i < 12; i++) {
      const at = (i / 12) * Math.PI * 2;
      frames.diamond(pen, seam + Math.cos(at) * 170, 450 + Math.sin(at) * 170, 11, '#ffe7ac');
    }
    pen.fillStyle = '#ffe7ac';
    pen.fillRect(isLeft ? w - 6 : 0, 0, 6, h);
  });

export const art: readonly Family[] = [
  [/^dxzm_ren_png/, () => look(560, 660, (pen) => paintFigure(pen, SEER, FEET.x, FEET.y, SIZE))],
  [
    /^dxzm_ren2_png/,
    () =>
      look(110, 36, (pen) => {
        for (const x of [24, 87]) {
          pen.fillStyle = '#eebfab';
          pen.beginPath();
          pen.ellipse(x, 17, 22, 14, 0, 0, 7);
          pen.fill();
          pen.strokeStyle = '#3a1c14';
          pen.lineWidth = 4;
          pen.lineCap = 'round';
          pen.beginPath();
          pen.arc(x, 8, 17, 0.7, Math.PI - 0.7);
          pen.stroke();
        }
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
        const mark = camp(n, 128);
        pen.translate(26, 10);
        await mark.draw(pen, 128, 128);
      }),
  ],
  [
    /^dxzm_empty([12])/,
    () =>
      look(200, 300, (pen, w, h) => {
        pen.fillStyle = glow(pen, w / 2, h - 40, 100, [
          'rgba(150,200,255,0.7)',
          'rgba(150,200,255,0.2)',
          'rgba(150,200,255,0)',
        ]);
        pen.fillRect(0, h - 140, w, 140);
        pen.fillStyle = 'rgba(10,18,50,0.6)';
        pen.strokeStyle = 'rgba(170,205,255,0.7)';
        pen.lineWidth = 3;
        pen.beginPath();
        pen.arc(w / 2, 80, 44, 0, 7);
        pen.roundRect(36, 130, 128, 140, [60, 60, 16, 16]);
        pen.fill();
        pen.stroke();
      }),
  ],
];
