import { glow, type Pen, pseudoRandom, shade, style, write } from '../../../art/canvas';
import { type Family, inks, lettering, look, thing } from '../../../art/looks';
import { landscape } from '../../../art/scenery';

const FULL_TURN = Math.PI * 2;
/** Centre of the water in the picture. */
const WATER = { x: 360, y: 436 };

function ellipse(pen: Pen, x: number, y: number, rx: number, ry: number, fill: Pen['fillStyle']): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.ellipse(x, y, rx, ry, 0, 0, FULL_TURN);
  pen.fill();
}
/** A stone bowl filled with water. */
function bowl(pen: Pen, y: number, rx: number, height: number): void {
  const { x } = WATER;
  const ry = rx * 0.3;
  pen.fillStyle = shade(pen, y, y + height, ['#e9eefb', '#a6b2d4', '#5d6a98']);
  pen.strokeStyle = style.edge;
  pen.lineWidth = 4;
  pen.beginPath();
  pen.moveTo(x - rx, y);
  pen.bezierCurveTo(x - rx, y + height, x - rx * 0.4, y + height + ry, x, y + height + ry);
  pen.bezierCurveTo(x + rx * 0.4, y + height + ry, x + rx, y + height, x + rx, y);
  pen.fill();
  pen.stroke();
  ellipse(pen, x, y, rx + 2, ry + 2, style.edge);
  ellipse(pen, x, y, rx, ry, shade(pen, y - ry, y + ry, ['#c9d4ee', '#f6f9ff', '#b8c4e2']));
  ellipse(pen, x, y + 2, rx * 0.9, ry * 0.82, shade(pen, y - ry, y + ry, ['#1b5fae', '#2f9be0', '#8fe3ff']));
}
/** A jet of water that falls into the bowl below. */
function spring(pen: Pen, from: number, to: number, width: number): void {
  const { x } = WATER;
  pen.lineCap = 'round';
  for (let i = 0; i < 13; i++) {
    const side = (i - 6) / 6;
    pen.strokeStyle = `rgba(210,244,255,${0.75 - 0.3 * Math.abs(side)})`;
    pen.lineWidth = 5 - 2 * Math.abs(side);
    pen.beginPath();
    pen.moveTo(x + side * 8, from);
    pen.quadraticCurveTo(x + side * width * 0.8, from - 46, x + side * width, to);
    pen.stroke();
  }
}

function pool(pen: Pen, w: number, h: number): void {
  landscape(pen, w, h, 'dusk');
  pen.fillStyle = glow(pen, WATER.x, WATER.y - 90, 420, [
    'rgba(170,235,255,0.65)',
    'rgba(110,170,255,0.25)',
    'rgba(60,90,200,0)',
  ]);
  pen.fillRect(0, 0, w, h);
  ellipse(pen, WATER.x, WATER.y + 92, 330, 74, 'rgba(10,12,40,0.45)');
  bowl(pen, WATER.y, 300, 66);
  // Coins in the water
  for (let i = 0; i < 34; i++) {
    const angle = pseudoRandom(`pool ${i} at`) * FULL_TURN;
    const distance = Math.sqrt(pseudoRandom(`pool ${i} far`)) * 0.82;
    const x = WATER.x + Math.cos(angle) * 268 * distance;
    const y = WATER.y + 4 + Math.sin(angle) * 70 * distance;
    ellipse(pen, x, y, 12, 6, 'rgba(90,50,10,0.7)');
    ellipse(pen, x, y - 1, 10, 5, shade(pen, y - 5, y + 5, ['#fff3b4', '#f5b942']));
  }
  spring(pen, WATER.y - 96, WATER.y - 10, 210);
  bowl(pen, WATER.y - 96, 128, 34);
  spring(pen, WATER.y - 176, WATER.y - 104, 92);
  bowl(pen, WATER.y - 172, 56, 20);
  spring(pen, WATER.y - 178, WATER.y - 178, 34);
  pen.fillStyle = shade(pen, h - 330, h, ['rgba(10,14,44,0)', 'rgba(10,14,44,0.82)']);
  pen.fillRect(0, h - 330, w, 330);
  write(pen, '许愿池', w / 2, 60, 300, { ...inks.fire, size: 62 });
}

export const pictures: readonly Family[] = [[/^draws\/pool$/, () => look(720, 908, pool)]];
export const art: readonly Family[] = [
  [/^ljhl_jinbi/, () => thing(70, 70, ['two-coins', 'gold'])],
  [/^xyc_baoji/, () => lettering(260, 70, '下次必暴击！', { ...inks.fire, size: 42 })],
];
