import { type Colors, glow, type Pen, pseudoRandom, shade, style, write } from '../../../art/canvas';
import { button, disc } from '../../../art/frames';
import { type Family, inks, lettering, look, stamp } from '../../../art/looks';

const HUES: Readonly<Record<string, Colors>> = {
  gold: ['#fff1b0', '#f5b942', '#b8681a'],
  blue: ['#bfe0ff', '#4a90e8', '#1f4c9c'],
  pink: ['#ffd6ea', '#f077b4', '#a8326e'],
  green: ['#d3f7bd', '#5fc25a', '#2a7a3a'],
  purple: ['#e6d2ff', '#9a5ee0', '#542a94'],
  red: ['#ffd0c4', '#ee5a48', '#9c2420'],
};
const colorNames = Object.keys(HUES);

/** A capsule with a coloured lower half and a transparent upper half. `rotation` is in radians. */
function capsule(pen: Pen, x: number, y: number, radius: number, color: string, rotation = 0): void {
  const [light, middle, dark] = HUES[color];
  pen.save();
  pen.translate(x, y);
  pen.rotate(rotation);
  disc(pen, 0, 0, radius, style.edge);
  disc(
    pen,
    0,
    0,
    radius * 0.94,
    glow(pen, -radius * 0.3, -radius * 0.4, radius * 1.5, ['#ffffff', '#e8f2ff', '#a9bfe0']),
  );
  pen.beginPath();
  pen.arc(0, 0, radius * 0.94, 0, Math.PI);
  pen.fillStyle = shade(pen, 0, radius, [middle, dark]);
  pen.fill();
  pen.fillStyle = light;
  pen.fillRect(-radius * 0.93, -radius * 0.08, radius * 1.86, radius * 0.16);
  pen.fillStyle = 'rgba(255,255,255,0.85)';
  pen.beginPath();
  pen.ellipse(-radius * 0.36, -radius * 0.5, radius * 0.2, radius * 0.12, -0.6, 0, Math.PI * 2);
  pen.fill();
  pen.restore();
}

/** The glass ball that contains the capsules. */
const DOME = { x: 220, y: 150, radius: 142 };

/** The machine with the capsules that lie still. The client shows the moving capsules in front of this picture. */
function machine(pen: Pen, w: number, h: number): void {
  const { x, y, radius } = DOME;
  disc(pen, x, y, radius + 8, style.edge);
  disc(pen, x, y, radius, glow(pen, x, y - 40, radius * 1.3, ['#f4fbff', '#a9d2f4', '#5a86c4']));
  pen.save();
  pen.beginPath();
  pen.arc(x, y, radius - 4, 0, Math.PI * 2);
  pen.clip();
  for (let i = 0; i < 22; i++) {
    const [row, column] = [Math.floor(i / 7), i % 7];
    const [capsuleX, capsuleY] = [x - 132 + column * 44 + (row % 2) * 22, y + 138 - row * 36];
    capsule(pen, capsuleX, capsuleY, 30, colorNames[(i * 5) % colorNames.length], pseudoRandom(`capsule ${i}`) * 6);
  }
  pen.restore();
  // Body
  const top = y + radius - 22;
  for (const [inset, fill] of [
    [0, style.edge],
    [5, shade(pen, top, h, ['#ff8a78', '#e0433c', '#9a1f2c'])],
  ] as const) {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.roundRect(46 + inset, top + inset, w - 92 - 2 * inset, h - top - 2 * inset, 30);
    pen.fill();
  }
  pen.fillStyle = shade(pen, top, top + 34, style.gold);
  pen.beginPath();
  pen.roundRect(34, top - 4, w - 68, 32, 15);
  pen.fill();
  disc(pen, x, 360, 62, style.edge);
  disc(pen, x, 360, 58, shade(pen, 300, 420, ['#fff6d8', '#e8b64c', '#9a5c18']));
  // Opening for the drawn capsule
  pen.fillStyle = style.edge;
  pen.beginPath();
  pen.roundRect(x - 62, 430, 124, 46, 16);
  pen.fill();
  pen.fillStyle = shade(pen, 430, 476, ['#20102a', '#5a2440']);
  pen.beginPath();
  pen.roundRect(x - 56, 435, 112, 36, 12);
  pen.fill();
}
/** Reflections on the dome, and its lid. This picture covers the capsules. */
function glass(pen: Pen): void {
  const { x, y, radius } = DOME;
  disc(
    pen,
    x,
    y,
    radius,
    glow(pen, x, y, radius, ['rgba(255,255,255,0)', 'rgba(255,255,255,0.04)', 'rgba(225,242,255,0.42)']),
  );
  pen.lineWidth = 13;
  pen.lineCap = 'round';
  pen.strokeStyle = 'rgba(255,255,255,0.7)';
  pen.beginPath();
  pen.arc(x, y, radius - 22, Math.PI * 1.08, Math.PI * 1.38);
  pen.stroke();
  pen.fillStyle = shade(pen, 0, 26, style.gold);
  pen.beginPath();
  pen.roundRect(x - 52, 0, 104, 24, 11);
  pen.fill();
}

/** A fair at night, with bunting and lanterns. */
function fair(pen: Pen, w: number, h: number): void {
  pen.fillStyle = shade(pen, 0, h, ['#27195e', '#6a2f94', '#d4569a', '#ff9d7a', '#7a2a5a', '#2a1040']);
  pen.fillRect(0, 0, w, h);
  for (let i = 0; i < 70; i++) {
    const [x, y, size] = ['x', 'y', 'size'].map((part) => pseudoRandom(`fair ${i} ${part}`));
    const radius = 8 + 34 * size ** 2;
    pen.fillStyle = glow(pen, x * w, y * h, radius, [
      'rgba(255,240,190,0.5)',
      'rgba(255,200,160,0.16)',
      'rgba(255,200,160,0)',
    ]);
    pen.fillRect(x * w - radius, y * h - radius, 2 * radius, 2 * radius);
  }
  // Two lines of bunting that hang down in the middle
  for (const [top, sag] of [
    [150, 40],
    [210, 66],
  ]) {
    for (let i = 0; i < 15; i++) {
      const fraction = (i + 0.5) / 15;
      const [x, y] = [(w * i) / 15, top + sag * 4 * fraction * (1 - fraction)];
      pen.fillStyle = HUES[colorNames[(i + top) % colorNames.length]][1];
      pen.beginPath();
      pen.moveTo(x + 4, y);
      pen.lineTo(x + 44, y);
      pen.lineTo(x + 24, y + 36);
      pen.fill();
    }
  }
  pen.fillStyle = shade(pen, h - 320, h, ['rgba(24,8,40,0)', 'rgba(24,8,40,0.8)']);
  pen.fillRect(0, h - 320, w, 320);
  write(pen, '幸运扭蛋', w / 2, 60, 300, { ...inks.fire, size: 62 });
}

export const pictures: readonly Family[] = [
  [/^draws\/capsules$/, () => look(720, 908, fair)],
  [/^xynd\/danji$/, () => look(440, 490, machine)],
  [/^xynd\/glass$/, () => look(440, 490, glass)],
];
export const art: readonly Family[] = [
  [/^xynd_egg_([a-z]+)/, (_, color) => look(156, 168, (pen, w, h) => capsule(pen, w / 2, h / 2, 74, color, -0.15))],
  [
    /^xynd_gan0/,
    () =>
      look(92, 92, async (pen, w) => {
        disc(pen, w / 2, w / 2, 45, style.edge);
        disc(pen, w / 2, w / 2, 42, shade(pen, 0, w, ['#ffffff', '#c8d4e8', '#7f8eac']));
        pen.translate(4, 32);
        await button('red')(pen, 84, 30);
      }),
  ],
  [
    /^xynd_glow/,
    () =>
      look(300, 300, (pen, w) => {
        pen.fillStyle = glow(pen, w / 2, w / 2, w / 2, [
          'rgba(255,255,240,0.95)',
          'rgba(255,214,110,0.5)',
          'rgba(255,180,60,0)',
        ]);
        pen.fillRect(0, 0, w, w);
      }),
  ],
  [/^xynd_taken/, () => stamp('已扭出')],
  [/^label_xynd_dajiang/, () => lettering(340, 100, '大奖！', { ...inks.fire, size: 88 })],
  [/^label_xynd_xiaojiang/, () => lettering(340, 100, '恭喜中奖', { ...inks.title, size: 66 })],
];
