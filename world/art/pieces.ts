import { type Colors, GRADES, glow, type Pen, plate, pseudoRandom, shade, style, symbol, write } from './canvas';
import { diamond, disc } from './frames';
import { disc as puddle } from './land';
import { type Draw, type Look, look } from './looks';
import { drawThing, type Thing } from './things';

// Draws large objects for the middle of a screen, such as wheels, cards, maps, boards and gates. `piece('wheel', 480)`
// returns the look of a wheel that is 480 units wide.

const FULL_CIRCLE = 2 * Math.PI;
/** Colours of the sectors of a wheel. They are repeated. */
const SECTOR_COLORS: readonly Colors[] = [
  ['#fff3d0', '#f0cc86'],
  ['#7fb0f2', '#2f5cb0'],
  ['#fff3d0', '#f0cc86'],
  ['#ef8a7a', '#b02c3a'],
];
/** Wheel of fortune with eight sectors. The first one is at the top. The client shows the prizes on them. */
const wheel: Draw = (pen, w, h) => {
  const r = Math.min(w, h) / 2;
  pen.translate(w / 2, h / 2);
  disc(pen, 0, 0, r, style.edge);
  disc(pen, 0, 0, r * 0.985, shade(pen, -r, r, style.gold));
  disc(pen, 0, 0, r * 0.87, style.edge);
  for (let i = 0; i < 8; i++) {
    pen.fillStyle = glow(pen, 0, 0, r * 0.86, SECTOR_COLORS[i % 4]);
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.arc(0, 0, r * 0.85, ((i - 2.5) / 8) * FULL_CIRCLE, ((i - 1.5) / 8) * FULL_CIRCLE);
    pen.fill();
    pen.lineWidth = r * 0.016;
    pen.strokeStyle = '#a8702c';
    pen.stroke();
  }
  for (let i = 0; i < 16; i++) {
    const angle = (i / 16) * FULL_CIRCLE;
    const [x, y] = [Math.cos(angle) * r * 0.93, Math.sin(angle) * r * 0.93];
    disc(pen, x, y, r * 0.034, '#6b3a10');
    disc(pen, x, y, r * 0.026, i % 2 ? '#fffbe0' : '#ff9a4a');
  }
  disc(pen, 0, 0, r * 0.2, style.edge);
  disc(pen, 0, 0, r * 0.19, shade(pen, -r * 0.2, r * 0.2, style.gold));
  disc(pen, 0, 0, r * 0.15, shade(pen, -r * 0.15, r * 0.15, ['#6aa2f2', '#234a96']));
  symbol(pen, 'round-star', -r * 0.1, -r * 0.1, r * 0.2);
};
/** Pointer of a wheel. It points upwards. */
const pointer: Draw = (pen, w, h) => {
  pen.lineJoin = 'round';
  pen.beginPath();
  pen.moveTo(w / 2, h * 0.06);
  pen.lineTo(w * 0.8, h * 0.6);
  pen.lineTo(w / 2, h * 0.94);
  pen.lineTo(w * 0.2, h * 0.6);
  pen.closePath();
  pen.lineWidth = w * 0.1;
  pen.strokeStyle = '#3a0f12';
  pen.stroke();
  pen.fillStyle = shade(pen, 0, h, ['#ffd0b0', '#e2402f', '#8c1626']);
  pen.fill();
};

/** Draws a card without pictures. */
const emptyCard = (pen: Pen, w: number, h: number, rim: Colors, fill: Colors) =>
  plate(pen, 0, 0, w, h, { radius: w * 0.08, fill, rim, width: Math.max(3, w * 0.035), shine: 0.12, isSoft: true });
/** Back of a card. */
const cardback: Draw = (pen, w, h) => {
  emptyCard(pen, w, h, style.gold, ['#4a3a9c', '#2a2168', '#171242']);
  pen.save();
  pen.beginPath();
  pen.roundRect(w * 0.09, w * 0.09, w * 0.82, h - w * 0.18, w * 0.05);
  pen.clip();
  for (let y = 0; y < h + 20; y += w * 0.16) {
    for (let x = 0; x < w + 20; x += w * 0.16) diamond(pen, x, y, w * 0.065, 'rgba(170,150,255,0.16)');
  }
  pen.restore();
  disc(pen, w / 2, h / 2, w * 0.3, glow(pen, w / 2, h / 2, w * 0.3, ['rgba(255,226,150,0.7)', 'rgba(255,200,120,0)']));
  drawThing(pen, ['sun', 'gold'], w / 2, h / 2, w * 0.52);
};
/** Front of a card, with space for its content. */
const cardface: Draw = (pen, w, h) => {
  emptyCard(pen, w, h, style.gold, style.paper);
  for (const [x, y] of [
    [0.16, 0.11],
    [0.84, 0.89],
  ])
    diamond(pen, w * x, h * y, w * 0.055, '#c98a3c');
};

/** Things on the treasure map. */
const LANDMARKS: readonly Thing[] = [
  ['pine-tree', 'green'],
  ['mountains', 'brown'],
  ['castle', 'silver'],
  ['skull-crossed-bones', 'silver'],
  ['palm-tree', 'green'],
];
/** Old map with a dotted path to a cross. */
const treasuremap: Draw = (pen, w, h) => {
  pen.beginPath();
  /** Distance of the torn edge from the border of the picture. */
  const rough = (n: number) => 5 + 9 * pseudoRandom(`torn ${n}`);
  for (let i = 0; i <= 20; i++) pen.lineTo((i / 20) * (w - 20) + 10, rough(i));
  for (let i = 0; i <= 14; i++) pen.lineTo(w - rough(i + 30), (i / 14) * (h - 20) + 10);
  for (let i = 20; i >= 0; i--) pen.lineTo((i / 20) * (w - 20) + 10, h - rough(i + 50));
  for (let i = 14; i >= 0; i--) pen.lineTo(rough(i + 80), (i / 14) * (h - 20) + 10);
  pen.closePath();
  pen.lineWidth = 6;
  pen.strokeStyle = '#4a2a12';
  pen.stroke();
  pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.62, ['#ffeec4', '#efd097', '#b98646']);
  pen.fill();
  pen.save();
  pen.clip();
  puddle(pen, w * 0.86, h * 0.1, w * 0.24, 'rgba(90,150,180,0.34)', 0.8);
  puddle(pen, w * 0.1, h * 0.95, w * 0.2, 'rgba(90,150,180,0.34)', 0.7);
  pen.restore();
  for (const [i, landmark] of LANDMARKS.entries()) {
    drawThing(pen, landmark, w * [0.2, 0.42, 0.7, 0.3, 0.62][i], h * [0.28, 0.2, 0.34, 0.74, 0.82][i], w * 0.12);
  }
  pen.lineCap = 'round';
  pen.lineWidth = w * 0.012;
  pen.strokeStyle = '#8c2a1c';
  pen.setLineDash([w * 0.002, w * 0.03]);
  pen.beginPath();
  pen.moveTo(w * 0.14, h * 0.46);
  pen.bezierCurveTo(w * 0.4, h * 0.3, w * 0.46, h * 0.8, w * 0.82, h * 0.6);
  pen.stroke();
  pen.setLineDash([]);
  pen.lineWidth = w * 0.018;
  for (const side of [-1, 1]) {
    pen.beginPath();
    pen.moveTo(w * 0.82, h * 0.6 - side * w * 0.03);
    pen.lineTo(w * 0.88, h * 0.6 + side * w * 0.03);
    pen.stroke();
  }
};

/** Board with 5 × 5 fields. The border takes a twentieth of the width on each side. */
const board: Draw = (pen, w, h) => {
  plate(pen, 0, 0, w, h, { radius: w * 0.05, fill: ['#8a5a34', '#5a3620'], rim: style.gold, width: 5, shine: 0 });
  const [left, top] = [w * 0.05, h * 0.05];
  const [fieldWidth, fieldHeight] = [(w * 0.9) / 5, (h * 0.9) / 5];
  for (let i = 0; i < 25; i++) {
    const fill = i % 2 ? ['#d9c8a4', '#b39a70'] : ['#f2e6c8', '#d3bd92'];
    const [x, y] = [left + (i % 5) * fieldWidth + 2, top + Math.floor(i / 5) * fieldHeight + 2];
    plate(pen, x, y, fieldWidth - 4, fieldHeight - 4, { radius: 6, fill, shine: 0.5, isSoft: true });
  }
};
/** Notice board for news and requests. */
const notices: Draw = (pen, w, h) => {
  for (const x of [0.1, 0.84]) {
    pen.fillStyle = shade(pen, 0, h, ['#a8703e', '#4c2c18']);
    pen.fillRect(w * x, h * 0.06, w * 0.06, h * 0.92);
  }
  plate(pen, w * 0.02, h * 0.12, w * 0.96, h * 0.66, {
    radius: 10,
    fill: ['#9c6a3c', '#6a4226'],
    rim: ['#d9a468', '#5a3218'],
    width: 5,
    shine: 0,
  });
  for (const [i, [x, y, wide]] of [
    [0.1, 0.2, 0.24],
    [0.38, 0.18, 0.28],
    [0.7, 0.22, 0.2],
    [0.14, 0.5, 0.22],
    [0.44, 0.52, 0.2],
    [0.68, 0.5, 0.24],
  ].entries()) {
    pen.save();
    pen.translate(w * x, h * y);
    pen.rotate((pseudoRandom(`notice ${i}`) - 0.5) * 0.16);
    pen.fillStyle = 'rgba(20,10,4,0.35)';
    pen.fillRect(3, 4, w * wide, h * 0.22);
    pen.fillStyle = shade(pen, 0, h * 0.22, style.paper);
    pen.fillRect(0, 0, w * wide, h * 0.22);
    pen.fillStyle = 'rgba(90,58,24,0.5)';
    for (let line = 1; line < 4; line++) pen.fillRect(w * 0.02, h * 0.05 * line, w * (wide - 0.04), 2);
    disc(pen, (w * wide) / 2, 4, 4.5, '#d8423a');
    pen.restore();
  }
};

/** Stone arch with a magic portal. */
const gate: Draw = (pen, w, h) => {
  const arch = (inset: number) => {
    pen.beginPath();
    pen.moveTo(w * inset, h * 0.96);
    pen.lineTo(w * inset, h * 0.42);
    pen.ellipse(w / 2, h * 0.42, w * (0.5 - inset), h * (0.42 - inset * 0.7), 0, Math.PI, 0);
    pen.lineTo(w * (1 - inset), h * 0.96);
    pen.closePath();
    pen.fill();
  };
  pen.fillStyle = style.edge;
  arch(0.02);
  pen.fillStyle = shade(pen, 0, h, ['#c3cdea', '#7d8cbc', '#3b4a78']);
  arch(0.035);
  pen.fillStyle = shade(pen, 0, h, style.gold);
  arch(0.15);
  pen.fillStyle = glow(pen, w / 2, h * 0.55, h * 0.5, ['#ffffff', '#a8e4ff', '#5a6ae8', '#2a1c78']);
  arch(0.175);
  symbol(pen, 'magic-swirl', w * 0.22, h * 0.3, w * 0.56, ['rgba(255,255,255,0.85)', 'rgba(190,220,255,0.5)'], null);
  pen.fillStyle = shade(pen, h * 0.92, h, ['#aebbe0', '#4a5a8c']);
  pen.fillRect(0, h * 0.93, w, h * 0.07);
};
/** Round stage for a figure or an object. */
const stage: Draw = (pen, w, h) => {
  pen.translate(w / 2, h / 2);
  pen.scale(1, (h / w) * 0.9);
  const r = w / 2;
  disc(pen, 0, r * 0.1, r, '#141c42');
  disc(pen, 0, 0, r * 0.98, shade(pen, -r, r, style.gold));
  disc(pen, 0, 0, r * 0.94, shade(pen, -r, r, ['#c3cdea', '#6c7cb4']));
  disc(pen, 0, 0, r * 0.7, shade(pen, -r, r, style.gold));
  disc(pen, 0, 0, r * 0.67, glow(pen, 0, 0, r * 0.67, ['#e4efff', '#8fa2da']));
};
/** Pennant on a golden bar. */
const pennant: Draw = (pen, w, h) => {
  pen.beginPath();
  pen.moveTo(w * 0.1, h * 0.05);
  pen.lineTo(w * 0.9, h * 0.05);
  pen.lineTo(w * 0.9, h * 0.82);
  pen.lineTo(w / 2, h * 0.98);
  pen.lineTo(w * 0.1, h * 0.82);
  pen.closePath();
  pen.lineWidth = w * 0.07;
  pen.strokeStyle = '#a8702c';
  pen.stroke();
  pen.fillStyle = shade(pen, 0, h, ['#e2505a', '#a3243c', '#5c1230']);
  pen.fill();
  plate(pen, 0, 0, w, h * 0.07, { radius: 6, fill: style.gold, shine: 0.3 });
  drawThing(pen, ['crown', 'gold'], w / 2, h * 0.42, w * 0.5);
};
/** Glowing altar. */
const altar: Draw = (pen, w, h) => {
  pen.fillStyle = glow(pen, w / 2, h * 0.3, w * 0.5, ['rgba(255,240,190,0.9)', 'rgba(255,200,110,0)']);
  pen.fillRect(0, 0, w, h * 0.8);
  for (const [inset, top, bottom] of [
    [0.02, 0.86, 1],
    [0.1, 0.74, 0.87],
    [0.2, 0.56, 0.75],
    [0.1, 0.48, 0.58],
  ]) {
    const fill = ['#d5dcf2', '#8793c0', '#4a5688'];
    plate(pen, w * inset, h * top, w * (1 - 2 * inset), h * (bottom - top), {
      radius: 7,
      fill,
      rim: style.gold,
      width: 3,
    });
  }
  drawThing(pen, ['crystal-growth', 'teal'], w / 2, h * 0.28, w * 0.36);
};

/** Drawing functions by name. */
const pieces = {
  wheel,
  pointer,
  cardback,
  cardface,
  treasuremap,
  board,
  notices,
  gate,
  stage,
  pennant,
  altar,
} satisfies Record<string, Draw>;
export type Piece = keyof typeof pieces;
/** Ratio of height to width of each object. */
export const shapes: Readonly<Record<Piece, number>> = {
  wheel: 1,
  pointer: 1.5,
  cardback: 1.4,
  cardface: 1.4,
  treasuremap: 0.72,
  board: 1,
  notices: 0.8,
  gate: 1.2,
  stage: 0.4,
  pennant: 1.7,
  altar: 1,
};
export const isPiece = (word: string): word is Piece => word in pieces;

/** Returns the look of an object. */
export const piece = (word: Piece, width: number, height = width * shapes[word]): Look =>
  look(width, height, pieces[word]);

/** Draws a title that a player wears above his head. `grade` (1 to 7) is the colour of its plate and wings. */
export function drawTitle(pen: Pen, x: number, y: number, text: string, grade = 5): void {
  const [light, middle, dark] = GRADES[grade] ?? GRADES[5];
  const width = Math.max(2, text.length) * 25 + 34;
  for (const side of [-1, 1]) {
    pen.save();
    pen.translate(x, y);
    pen.scale(side, 1);
    symbol(pen, 'feathered-wing', width / 2 - 16, -30, 54, [light, middle, dark]);
    pen.restore();
  }
  plate(pen, x - width / 2, y - 19, width, 38, {
    radius: 17,
    fill: [middle, dark],
    rim: style.gold,
    width: 3,
    shine: 0.2,
  });
  write(pen, text, x, y, width - 20, { size: 24, fill: ['#ffffff', '#fff0c0'], edge: '#2a1030', width: 4 });
}
