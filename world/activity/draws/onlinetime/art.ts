import { type Colors, glow, type Pen, pseudoRandom, shade, style, write } from '../../../art/canvas';
import { disc, hollow } from '../../../art/frames';
import { type Family, inks, look, stamp, thing } from '../../../art/looks';
import { homeIcon } from '../../../home/icons/art';

const FULL_TURN = Math.PI * 2;
const PINK: Colors = ['#ffe3ef', '#ff8fb8', '#c93a78'];
const GOLD: Colors = ['#fffbe0', '#ffd45a', '#c97a16'];

/** Creates a path around an egg that fills the picture. `grow` enlarges the egg by this number of pixels. */
function traceEgg(pen: Pen, w: number, h: number, grow = 0): void {
  const [x, top, bottom, side] = [w / 2, 4 - grow, h - 4 + grow, w / 2 - 5 + grow];
  const widest = top + (bottom - top) * 0.62;
  pen.beginPath();
  pen.moveTo(x, top);
  pen.bezierCurveTo(x + side * 0.62, top, x + side, widest - h * 0.24, x + side, widest);
  pen.bezierCurveTo(x + side, bottom - h * 0.09, x + side * 0.55, bottom, x, bottom);
  pen.bezierCurveTo(x - side * 0.55, bottom, x - side, bottom - h * 0.09, x - side, widest);
  pen.bezierCurveTo(x - side, widest - h * 0.24, x - side * 0.62, top, x, top);
}
function star(pen: Pen, x: number, y: number, radius: number, fill: string): void {
  pen.fillStyle = fill;
  pen.beginPath();
  for (let i = 0; i < 10; i++) {
    const [distance, angle] = [i % 2 ? radius * 0.45 : radius, (i / 10 - 0.25) * FULL_TURN];
    pen.lineTo(x + distance * Math.cos(angle), y + distance * Math.sin(angle));
  }
  pen.fill();
}
/** An egg with a belt of stars. */
function egg(pen: Pen, w: number, h: number, colors: Colors, belt: Colors): void {
  const unit = w / 122;
  traceEgg(pen, w, h, 2);
  pen.fillStyle = style.edge;
  pen.fill();
  pen.save();
  traceEgg(pen, w, h);
  pen.clip();
  pen.fillStyle = glow(pen, w * 0.36, h * 0.3, h * 0.78, colors);
  pen.fillRect(0, 0, w, h);
  const wave = (y: number) => {
    for (let x = 0; x <= w; x += 2) pen.lineTo(x, y + 5 * unit * Math.sin((x / w) * FULL_TURN * 3));
  };
  pen.beginPath();
  wave(h * 0.5);
  pen.lineTo(w, h * 0.72);
  pen.lineTo(0, h * 0.72);
  pen.fillStyle = shade(pen, h * 0.48, h * 0.72, belt);
  pen.fill();
  pen.beginPath();
  wave(h * 0.5);
  pen.lineWidth = 4 * unit;
  pen.strokeStyle = '#fff6d8';
  pen.stroke();
  for (const at of [0.14, 0.38, 0.62, 0.86]) star(pen, at * w, h * 0.62, 10 * unit, '#fff3b0');
  pen.fillStyle = '#fff6d8';
  pen.fillRect(0, h * 0.71, w, 4 * unit);
  for (const [x, y] of [
    [0.32, 0.3],
    [0.66, 0.26],
    [0.5, 0.4],
    [0.3, 0.84],
    [0.7, 0.84],
  ])
    disc(pen, x * w, y * h, 5 * unit, 'rgba(255,255,255,0.6)');
  pen.fillStyle = 'rgba(255,255,255,0.75)';
  pen.beginPath();
  pen.ellipse(w * 0.32, h * 0.2, w * 0.08, h * 0.1, 0.5, 0, FULL_TURN);
  pen.fill();
  pen.restore();
}
/** The empty lower half of a broken egg. */
function broken(pen: Pen, w: number, h: number): void {
  pen.save();
  traceEgg(pen, w, h, 2);
  pen.clip();
  pen.beginPath();
  pen.ellipse(w / 2, h * 0.56, w * 0.47, h * 0.1, 0, 0, FULL_TURN);
  pen.fillStyle = shade(pen, h * 0.46, h * 0.66, ['#4a2438', '#8a4a62']);
  pen.fill();
  pen.beginPath();
  // Jagged upper edge
  for (let i = 0; i <= 8; i++) pen.lineTo((i / 8) * w, h * 0.6 + (i % 2 ? -h * 0.08 : h * 0.03));
  pen.lineTo(w, h);
  pen.lineTo(0, h);
  pen.clip();
  egg(pen, w, h, PINK, ['#ff6aa0', '#b02a68']);
  pen.restore();
  pen.fillStyle = 'rgba(20,10,30,0.28)';
  pen.globalCompositeOperation = 'source-atop';
  pen.fillRect(0, 0, w, h);
}
function shards(pen: Pen, w: number): void {
  for (let i = 0; i < 14; i++) {
    const angle = (i / 14) * FULL_TURN;
    const distance = w * (0.2 + 0.25 * pseudoRandom(`far ${i}`));
    const size = 6 + 10 * pseudoRandom(`size ${i}`);
    pen.save();
    pen.translate(w / 2 + distance * Math.cos(angle), w / 2 + distance * Math.sin(angle));
    pen.rotate(angle * 3);
    pen.beginPath();
    pen.moveTo(-size, -size * 0.5);
    pen.lineTo(size * 0.9, -size * 0.7);
    pen.lineTo(size * 0.2, size);
    pen.closePath();
    pen.lineWidth = 3;
    pen.strokeStyle = style.edge;
    pen.stroke();
    pen.fillStyle = (i % 2 ? PINK : GOLD)[i % 3];
    pen.fill();
    pen.restore();
  }
}
/** The hammer. The handle begins in the lower left corner. */
function hammer(pen: Pen, w: number): void {
  pen.translate(6, w - 6);
  pen.rotate(-Math.PI / 4);
  const part = (x: number, y: number, width: number, height: number, round: number, colors: Colors) => {
    for (const [inset, fill] of [
      [0, style.edge],
      [3, shade(pen, y, y + height, colors)],
    ] as const) {
      pen.fillStyle = fill;
      pen.beginPath();
      pen.roundRect(x + inset, y + inset, width - 2 * inset, height - 2 * inset, round);
      pen.fill();
    }
  };
  part(0, -9, 130, 18, 8, ['#e0a060', '#a8642c', '#6a3614']);
  part(112, -46, 52, 92, 12, ['#ffb0a0', '#e0433c', '#8c1a24']);
  for (const y of [-50, 34]) part(108, y, 60, 18, 6, style.gold);
}

/** Vertical positions of the two shelves. They match the positions of the eggs in `ZxjlView`. */
const SHELVES = [592, 814];
/** Centre of the big egg, the same as in `ZxjlView`. */
const BIG_EGG = { x: 340, y: 268 };
function hall(pen: Pen, w: number, h: number): void {
  pen.save();
  pen.beginPath();
  pen.roundRect(3, 3, w - 6, h - 6, 18);
  pen.clip();
  pen.fillStyle = shade(pen, 0, h, ['#4a1a6a', '#a03a86', '#e86a8a', '#8a2e6e', '#32124e']);
  pen.fillRect(0, 0, w, h);
  pen.save();
  pen.translate(BIG_EGG.x, BIG_EGG.y);
  for (let i = 0; i < 18; i++) {
    pen.rotate(FULL_TURN / 18);
    pen.fillStyle = glow(pen, 0, 0, 420, ['rgba(255,236,170,0.5)', 'rgba(255,200,140,0)']);
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.lineTo(-34, -430);
    pen.lineTo(34, -430);
    pen.fill();
  }
  pen.restore();
  for (let i = 0; i < 60; i++) {
    const [x, y, turn] = ['x', 'y', 'turn'].map((part) => pseudoRandom(`egg hall ${i} ${part}`));
    pen.save();
    pen.translate(x * w, y * 470);
    pen.rotate(turn * FULL_TURN);
    pen.fillStyle = ['#ffe07a', '#7ad8ff', '#ff9ac0', '#b6f08a'][i % 4];
    pen.globalAlpha = 0.7;
    pen.fillRect(-5, -3, 10, 6);
    pen.restore();
  }
  // Stand of the big egg
  for (const [y, halfWidth, height] of [
    [394, 118, 18],
    [408, 150, 20],
  ]) {
    pen.fillStyle = style.edge;
    pen.beginPath();
    pen.roundRect(BIG_EGG.x - halfWidth - 2, y - 2, 2 * halfWidth + 4, height + 4, 11);
    pen.fill();
    pen.fillStyle = shade(pen, y, y + height, style.gold);
    pen.beginPath();
    pen.roundRect(BIG_EGG.x - halfWidth, y, 2 * halfWidth, height, 10);
    pen.fill();
  }
  for (const y of SHELVES) {
    pen.fillStyle = 'rgba(30,8,46,0.36)';
    pen.fillRect(24, y - 140, w - 48, 140);
    pen.fillStyle = shade(pen, y, y + 46, ['#8a4a2c', '#5a2a1c']);
    pen.fillRect(18, y, w - 36, 46);
    pen.fillStyle = shade(pen, y - 4, y + 6, style.gold);
    pen.fillRect(18, y - 4, w - 36, 8);
  }
  pen.fillStyle = 'rgba(24,8,44,0.62)';
  pen.fillRect(0, 884, w, h - 884);
  pen.restore();
  hollow(style.gold, 7, 18)(pen, w, h);
  write(pen, '在线砸彩蛋', w / 2, 62, 420, { ...inks.fire, size: 60 });
}

/** The light around an egg that the player can break. `progress` is the progress of the animation, 0 to 1. */
export function light(pen: Pen, w: number, h: number, progress: number): void {
  pen.translate(w / 2, h / 2);
  for (let i = 0; i < 12; i++) {
    pen.save();
    pen.rotate(((i + progress) / 12) * FULL_TURN);
    pen.fillStyle = glow(pen, 0, 0, w / 2, ['rgba(255,240,150,0.9)', 'rgba(255,214,90,0.55)', 'rgba(255,190,60,0)']);
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.lineTo(-w * 0.07, -w / 2);
    pen.lineTo(w * 0.07, -w / 2);
    pen.fill();
    pen.restore();
  }
  const strength = 0.8 + 0.2 * Math.sin(progress * FULL_TURN);
  pen.fillStyle = glow(pen, 0, 0, w * 0.46, [
    `rgba(255,250,200,${strength})`,
    `rgba(255,230,130,${strength})`,
    'rgba(255,200,80,0)',
  ]);
  pen.fillRect(-w / 2, -h / 2, w, h);
}

export const pictures: readonly Family[] = [[/^zxjl\/zxjl_temp_bg$/, () => look(680, 1120, hall)]];
export const art: readonly Family[] = [
  [/^zxjl_icon/, () => homeIcon(['easter-egg', 'pink'], '砸彩蛋')],
  [/^zxjl_egg_big/, () => look(244, 304, (pen, w, h) => egg(pen, w, h, GOLD, ['#ff8a5a', '#c2302a']))],
  [/^zxjl_egg_broken/, () => look(244, 304, broken)],
  [/^zxjl_egg/, () => look(122, 152, (pen, w, h) => egg(pen, w, h, PINK, ['#a06af0', '#5a2aa8']))],
  [/^zxjl_dansui/, () => look(200, 200, shards)],
  [/^zxjl_muchui/, () => look(150, 150, hammer)],
  [/^zxjl_img_dacheng/, () => stamp('已达成')],
  [/^zxjl_preview/, () => thing(80, 80, ['present', 'gold'])],
];
