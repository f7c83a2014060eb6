import { Path2D } from '@napi-rs/canvas';
import { glow, type Pen, plate, pseudoRandom, shade, style, symbol } from '../../art/canvas';
import { backdrop, type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';

/** Colours for the ranks 1, 2 and 3, and for all others. */
const METALS = [
  ['#fff1b8', '#e2a93c', '#7a4a12'],
  ['#f4f8ff', '#a9b8cf', '#49566e'],
  ['#ffd9b8', '#c47b45', '#5c2f14'],
  ['#c9d2f0', '#6f7fb8', '#2c3663'],
] as const;
const metal = (rank: string) => METALS[Number(rank) - 1] ?? METALS[3];

/** The stands of the arena by torchlight, with the sand in front. */
const stands: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#241a46', '#5a2f5c', '#a8573f', '#d89a55', '#8c5a34', '#4b2d22']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.3, w * 0.8, ['rgba(255,214,140,0.55)', 'rgba(255,190,110,0)']);
  pen.fillRect(0, 0, w, h);
  for (let tier = 0; tier < 4; tier++) tierOf(pen, w, 150 + tier * 120, 120, tier);
  const sand = 150 + 4 * 120;
  pen.fillStyle = shade(pen, sand, h, ['#e0b070', '#b98047', '#6d4226']);
  pen.fillRect(0, sand, w, h - sand);
  for (let i = 0; i < 260; i++) {
    const y = sand + 10 + pseudoRandom(`sand y ${i}`) ** 2 * (h - sand);
    pen.fillStyle = i % 3 ? 'rgba(90,52,26,0.22)' : 'rgba(255,226,170,0.28)';
    pen.beginPath();
    pen.ellipse(pseudoRandom(`sand x ${i}`) * w, y, 4 + 14 * pseudoRandom(`sand ${i}`), 2, 0, 0, 7);
    pen.fill();
  }
};
function tierOf(pen: Pen, w: number, top: number, height: number, tier: number): void {
  const wide = 90 + 12 * tier;
  pen.fillStyle = shade(pen, top, top + height, ['#8b6a58', '#4d3640']);
  pen.fillRect(0, top, w, height);
  pen.fillStyle = 'rgba(255,226,180,0.45)';
  pen.fillRect(0, top, w, 5);
  for (let x = w / 2 - 5 * wide; x < w + wide; x += wide) {
    pen.fillStyle = shade(pen, top + 20, top + height, ['#1b1230', '#3a2340']);
    pen.beginPath();
    pen.roundRect(x - wide * 0.34, top + 22, wide * 0.68, height, [wide * 0.34, wide * 0.34, 0, 0]);
    pen.fill();
    // The crowd
    for (let i = 0; i < 5; i++) {
      const hue = Math.floor(360 * pseudoRandom(`crowd ${tier} ${x} ${i}`));
      pen.fillStyle = `hsl(${hue} 40% 48%)`;
      pen.beginPath();
      pen.arc(
        x + (i - 2) * wide * 0.13,
        top + height - 14 - 8 * pseudoRandom(`head ${tier} ${x} ${i}`),
        7 + tier,
        0,
        7,
      );
      pen.fill();
    }
    if (tier % 2 === 0) banner(pen, x + wide / 2, top + 8, 26, 62);
  }
}
function banner(pen: Pen, x: number, y: number, w: number, h: number): void {
  pen.fillStyle = shade(pen, y, y + h, ['#d8423a', '#7c1c22']);
  pen.beginPath();
  pen.moveTo(x - w / 2, y);
  pen.lineTo(x + w / 2, y);
  pen.lineTo(x + w / 2, y + h);
  pen.lineTo(x, y + h - 14);
  pen.lineTo(x - w / 2, y + h);
  pen.fill();
}

/** Background of a row in the ladder, with a platform for the figure. */
const ledge =
  ([light, middle, dark]: readonly string[]): Draw =>
  (pen, w, h) => {
    plate(pen, 2, 2, w - 4, h - 4, {
      radius: 14,
      fill: ['rgba(26,20,52,0.86)', 'rgba(40,30,66,0.82)', 'rgba(22,16,42,0.9)'],
      rim: [light, middle, dark],
      width: 3,
      shine: 0.12,
      isSoft: true,
    });
    pen.fillStyle = glow(pen, w * 0.8, h * 0.62, h * 0.8, [`${middle}88`, `${middle}00`]);
    pen.fillRect(6, 6, w - 12, h - 12);
    // The platform
    pen.fillStyle = shade(pen, h - 46, h - 14, [light, middle, dark]);
    pen.beginPath();
    pen.ellipse(w * 0.803, h - 28, 92, 15, 0, 0, 7);
    pen.fill();
  };
const flag =
  ([light, middle, dark]: readonly string[]): Draw =>
  (pen, w, h) => {
    pen.fillStyle = dark;
    pen.fillRect(4, 2, w - 8, 8);
    pen.fillStyle = shade(pen, 8, h, [light, middle, dark]);
    pen.beginPath();
    pen.moveTo(8, 8);
    pen.lineTo(w - 8, 8);
    pen.lineTo(w - 8, h - 2);
    pen.lineTo(w / 2, h - 22);
    pen.lineTo(8, h - 2);
    pen.closePath();
    pen.fill();
    pen.strokeStyle = dark;
    pen.lineWidth = 3;
    pen.stroke();
  };

/** `way` is 1 for up and -1 for down. */
const arrow =
  (way: number, color: string): Draw =>
  (pen, w, h) => {
    pen.translate(w / 2, h / 2);
    pen.scale(1, way);
    pen.fillStyle = color;
    pen.fill(new Path2D('M0 -13 L11 1 L4 1 L4 13 L-4 13 L-4 1 L-11 1 Z'));
  };

export const art: readonly Family[] = [
  [/^arena_back_(\d)/, (_, rank) => look(704, 224, ledge(metal(rank)))],
  [
    /^arena_own_/,
    () =>
      look(704, 224, (pen, w, h) => {
        pen.strokeStyle = shade(pen, 0, h, ['#fffbe0', '#ffd75e', '#e0911c']);
        pen.shadowColor = '#ffcf4a';
        pen.shadowBlur = 12;
        pen.lineWidth = 6;
        pen.beginPath();
        pen.roundRect(8, 8, w - 16, h - 16, 12);
        pen.stroke();
      }),
  ],
  [/^arena_qizi_(\d)/, (_, rank) => look(84, 112, flag(metal(rank)))],
  [/^arena_win_/, () => lettering(72, 44, '胜', inks.fire)],
  [/^arena_loss_/, () => lettering(72, 44, '负', { ...inks.tab, size: 33 })],
  [/^arena_up_/, () => look(24, 28, arrow(1, '#1a850f'))],
  [/^arena_down_/, () => look(24, 28, arrow(-1, '#d8302b'))],
  [/^rcfuben_bxk/, () => thing(70, 62, ['open-treasure-chest', 'silver'])],
  [/^rcfuben_bxg/, () => thing(70, 62, ['chest', 'gold'])],
];
export const remote: readonly Family[] = [
  [/^arena\/back_rank/, () => look(720, 236, line)],
  [/^arena\/back/, () => backdrop(stands, 280)],
];
/** A line between two rows of the ladder. */
const line: Draw = (pen, w, h) => {
  pen.fillStyle = 'rgba(255,226,180,0.7)';
  pen.fillRect(30, h - 6, w - 60, 3);
  symbol(pen, 'crossed-swords', w / 2 - 14, h - 18, 28, style.gold);
};
