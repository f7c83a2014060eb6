import { bush } from '../scene/buildings/masonry';
import { type Colors, glow, type Pen, pick, pseudoRandom, shade, symbol } from './canvas';
import { disc, tree } from './land';

/**
 * Draws battlegrounds: distant trees, open ground with a path, and plants in the foreground. The client repeats the
 * pictures horizontally, because the camera follows the fighters. So there must be no visible seam.
 */

/** Distance from the top of the picture to the far edge of the ground. */
const FAR_EDGE = 110;

interface Field {
  /** Colours from far to near. */
  ground: Colors;
  /** Colour of the path, as red, green and blue. */
  path: string;
  /** Colours of several kinds of leaves, from the light to the dark side. */
  leaves: readonly Colors[];
  /** "round" or "pointed" for drawn trees, otherwise names of icons. */
  trees: readonly string[];
  /** Icons of small objects on the ground. */
  things: readonly (readonly [sign: string, colors: Colors])[];
  /** Colour of the light from cracks in the ground, as red, green and blue. Without it, there are no cracks. */
  glow?: string;
  /** Colours of the plants in the foreground, which are in the shade. */
  front: Colors;
}
const STONE: Colors = ['#d5d3d8', '#8d8a98', '#55526a'];
const fields: Record<string, Field> = {
  forest: {
    ground: ['#a9d673', '#6aa94f', '#41803f', '#285a39'],
    path: '232,220,160',
    leaves: [
      ['#b9e884', '#57a44a', '#235a38'],
      ['#d8ee8a', '#8fb24a', '#476a2c'],
    ],
    trees: ['round', 'pointed', 'round'],
    things: [
      ['stone-pile', STONE],
      ['mushroom', ['#ffd9c8', '#d8604a']],
    ],
    front: ['#2f6a4c', '#174036', '#0c2428'],
  },
  dusk: {
    ground: ['#7d7fa8', '#56588f', '#3a3d74', '#23264f'],
    path: '236,190,214',
    leaves: [
      ['#a58fd6', '#5c4a9c', '#2c2560'],
      ['#e8a2c8', '#9a5292', '#4c2660'],
    ],
    trees: ['pointed', 'round', 'pointed'],
    things: [
      ['stone-pile', STONE],
      ['crystal-growth', ['#e2d2ff', '#8a6ae0']],
    ],
    front: ['#3c3a78', '#211f4e', '#11112e'],
  },
  snow: {
    ground: ['#ffffff', '#e2eefc', '#bcd2ec', '#8eaed4'],
    path: '150,180,220',
    leaves: [
      ['#ffffff', '#9cc4e4', '#3f6f9e'],
      ['#eef8ff', '#7fb0d0', '#35628c'],
    ],
    trees: ['pointed'],
    things: [
      ['stone-pile', ['#ffffff', '#a9bfdc', '#5f7ba6']],
      ['crystal-growth', ['#f4fdff', '#7ac4f0']],
    ],
    front: ['#7fa3cc', '#4a6c9c', '#2c4874'],
  },
  desert: {
    ground: ['#ffe6ac', '#efc57c', '#cf9a58', '#9a683c'],
    path: '255,246,210',
    leaves: [['#d8e27a', '#86a044', '#4a5f2c']],
    trees: ['palm-tree', 'cactus', 'cactus'],
    things: [
      ['stone-pile', ['#fff0d2', '#c99c68', '#7c5636']],
      ['animal-skull', ['#fffaf0', '#d8c4a0']],
    ],
    front: ['#9a7038', '#64451f', '#3a2614'],
  },
  lava: {
    ground: ['#7e5358', '#5c3a45', '#412934', '#271824'],
    path: '255,170,120',
    leaves: [['#8a6a70', '#4c3844', '#281c28']],
    trees: ['dead-wood', 'dead-wood', 'stone-spear'],
    things: [
      ['stone-pile', ['#a08088', '#5c444e', '#2f202a']],
      ['burning-embers', ['#ffe08a', '#f06a2a']],
    ],
    glow: '255,120,40',
    front: ['#4a2a34', '#2a1620', '#160a12'],
  },
};
const fieldOf = (name: string): Field =>
  Object.entries(fields).find(([country]) => name.includes(country))?.[1] ?? pick(Object.values(fields), name);

/** Draws an object. If it is cut off at one side of the picture, the rest of it is drawn at the other side. */
function drawSeamlessly(width: number, x: number, size: number, draw: (x: number) => void): void {
  for (const shift of [-width, 0, width]) if (x + shift > -size && x + shift < width + size) draw(x + shift);
}

export function battleground(pen: Pen, width: number, height: number, name: string): void {
  const field = fieldOf(name);
  const top = (x: number) => FAR_EDGE - 9 * Math.sin((x / width) * 6.28) - 5 * Math.sin((x / width) * 25.1 + 2);
  for (let i = 0; i < 44; i++) {
    const x = ((i + pseudoRandom(`${name} back ${i}`)) / 44) * width;
    // Distant trees are low, because the home screen shows the progress to the next boss above them.
    const size = 36 + 18 * pseudoRandom(`${name} high ${i}`);
    drawTree(pen, width, x, top(x) + 9, size, field, `${name}${i}`);
  }
  pen.fillStyle = shade(pen, FAR_EDGE - 20, height, field.ground);
  pen.beginPath();
  pen.moveTo(0, height);
  for (let x = 0; x <= width; x += 6) pen.lineTo(x, top(x));
  pen.lineTo(width, height);
  pen.fill();
  pen.strokeStyle = 'rgba(255,255,230,0.4)';
  pen.lineWidth = 4;
  pen.beginPath();
  for (let x = 0; x <= width; x += 6) pen.lineTo(x, top(x) + 2);
  pen.stroke();

  // Light patches where the fighters stand
  for (let i = 0; i < 26; i++) {
    const y = 200 + 420 * pseudoRandom(`${name} way ${i}`);
    const size = 130 + 120 * pseudoRandom(`${name} wide ${i}`);
    drawSeamlessly(width, pseudoRandom(`${name} light ${i}`) * width, size, (x) => {
      pen.save();
      pen.translate(x, y);
      pen.scale(1, 0.3);
      pen.fillStyle = glow(pen, 0, 0, size, [`rgba(${field.path},0.26)`, `rgba(${field.path},0)`]);
      pen.fillRect(-size, -size, 2 * size, 2 * size);
      pen.restore();
    });
  }
  for (let i = 0; i < 150; i++) {
    const depth = pseudoRandom(`${name} near ${i}`);
    const y = FAR_EDGE + 30 + depth * (height - FAR_EDGE - 40);
    const size = 12 + 52 * depth;
    const color = i % 2 ? 'rgba(255,255,235,0.09)' : 'rgba(10,16,50,0.07)';
    drawSeamlessly(width, pseudoRandom(`${name} patch ${i}`) * width, size, (x) => disc(pen, x, y, size, color, 0.26));
  }
  drawPath(pen, width, field, name);
  if (field.glow) cracks(pen, width, height, field.glow, name);
  // Place objects behind or in front of the fighters, but not under their feet.
  for (let i = 0; i < 39; i++) {
    const isFar = i % 3 === 0;
    const y = isFar
      ? FAR_EDGE + 16 + 34 * pseudoRandom(`${name} lies ${i}`)
      : PATH_Y - 60 + 300 * pseudoRandom(`${name} lies ${i}`);
    const size = (isFar ? 20 : 40) * (0.8 + 0.5 * pseudoRandom(`${i} large`));
    const [sign, colors] = pick(field.things, `${name} thing ${i}`);
    drawSeamlessly(width, pseudoRandom(`${name} thing at ${i}`) * width, size, (x) => {
      disc(pen, x + 3, y, size * 0.55, 'rgba(10,14,40,0.28)', 0.3);
      if (i % 4) symbol(pen, sign, x - size / 2, y - size * 0.9, size, colors);
      else bush(pen, x, y, size * 0.8, field.leaves[0]);
    });
  }
}
/** y coordinate of the path, which is in front of the fighters. */
const PATH_Y = 700;
const PATH_HALF_WIDTH = 46;
function drawPath(pen: Pen, width: number, field: Field, name: string): void {
  const bend = (x: number, phase: number) =>
    16 * Math.sin((x / width) * 6.28 + phase) + 6 * Math.sin((x / width) * 25.1 + phase);
  const sides = [
    (x: number) => PATH_Y - PATH_HALF_WIDTH + bend(x, 0),
    (x: number) => PATH_Y + PATH_HALF_WIDTH + bend(x, 0.5),
  ] as const;
  const strip = (drop: number, fill: string | ReturnType<typeof shade>) => {
    pen.fillStyle = fill;
    pen.beginPath();
    for (let x = 0; x <= width; x += 6) pen.lineTo(x, sides[0](x) + drop);
    for (let x = width; x >= 0; x -= 6) pen.lineTo(x, sides[1](x) - drop / 2);
    pen.fill();
  };
  strip(0, 'rgba(24,18,54,0.26)');
  strip(
    5,
    shade(pen, PATH_Y - PATH_HALF_WIDTH, PATH_Y + PATH_HALF_WIDTH, [
      `rgba(${field.path},0.42)`,
      `rgba(${field.path},0.66)`,
    ]),
  );
  for (let i = 0; i < 70; i++) {
    const at = pseudoRandom(`${name} pebble ${i}`) * width;
    const size = 3 + 7 * pseudoRandom(`${name} grain ${i}`);
    const y = PATH_Y + bend(at, 0.2) + (PATH_HALF_WIDTH - 14) * (2 * pseudoRandom(`${name} across ${i}`) - 1);
    drawSeamlessly(width, at, size, (x) => {
      disc(pen, x + 1, y + 2, size, 'rgba(24,18,54,0.22)', 0.5);
      disc(pen, x, y, size, `rgba(${field.path},0.5)`, 0.5);
    });
  }
  const [, , dark, darkest] = field.ground;
  for (let i = 0; i < 64; i++) {
    const at = ((i + pseudoRandom(`${name} tuft ${i}`)) / 64) * width;
    const isNear = i % 2;
    const y = sides[isNear](at) + (isNear ? 14 + 150 * pseudoRandom(`${name} low ${i}`) ** 2 : 6);
    drawSeamlessly(width, at, 40, (x) =>
      drawGrass(pen, x, y, isNear ? 30 : 20, [field.leaves[0][1], dark, darkest], `${name}${i}`),
    );
  }
}
function drawTree(pen: Pen, width: number, x: number, y: number, size: number, field: Field, name: string): void {
  const kind = pick(field.trees, name);
  const leaves = pick(field.leaves, `${name} leaves`);
  drawSeamlessly(width, x, size, (at) => {
    if (kind === 'round' || kind === 'pointed')
      tree(pen, at, y, size * (kind === 'round' ? 1 : 0.8), leaves, kind === 'pointed');
    else symbol(pen, kind, at - size / 2, y - size * 0.96, size, leaves);
  });
}
function cracks(pen: Pen, width: number, height: number, color: string, name: string): void {
  pen.lineCap = 'round';
  for (let i = 0; i < 16; i++) {
    const y = FAR_EDGE + 60 + pseudoRandom(`${name} crack ${i}`) * (height - FAR_EDGE - 120);
    const size = 40 + y * 0.09;
    drawSeamlessly(width, pseudoRandom(`${name} crack at ${i}`) * width, size * 2, (x) => {
      for (const [line, stroke] of [
        [14, `rgba(${color},0.16)`],
        [6, `rgba(${color},0.5)`],
        [2.2, '#ffe9a0'],
      ] as const) {
        pen.lineWidth = (line * size) / 90;
        pen.strokeStyle = stroke;
        pen.beginPath();
        for (let step = 0; step < 6; step++) {
          pen.lineTo(x + (step - 2.5) * size * 0.4, y + (pseudoRandom(`${name}${i}${step}`) - 0.5) * size * 0.34);
        }
        pen.stroke();
      }
    });
  }
}

/** Draws the plants in the foreground. */
export function foreground(pen: Pen, width: number, height: number, name: string): void {
  const { front } = fieldOf(name);
  const top = (x: number) => 128 - 16 * Math.sin((x / width) * 12.57 + 1) - 8 * Math.sin((x / width) * 31.4);
  for (let i = 0; i < 54; i++) {
    const x = ((i + pseudoRandom(`${name} leaf ${i}`)) / 54) * width;
    const size = 34 + 34 * pseudoRandom(`${name} large ${i}`);
    drawSeamlessly(width, x, size * 2, (at) => {
      if (i % 3) drawGrass(pen, at, top(x) + 14, size * 1.5, front, `${name}${i}`);
      else bush(pen, at, top(x) + 20, size, front);
    });
  }
  pen.fillStyle = shade(pen, 100, height, [front[1], front[2]]);
  pen.beginPath();
  pen.moveTo(0, height);
  for (let x = 0; x <= width; x += 6) pen.lineTo(x, top(x));
  pen.lineTo(width, height);
  pen.fill();
}
function drawGrass(pen: Pen, x: number, y: number, size: number, colors: Colors, name: string): void {
  for (let i = 0; i < 7; i++) {
    const lean = (i - 3) * 0.2 + (pseudoRandom(`${name} lean ${i}`) - 0.5) * 0.2;
    const height = size * (0.6 + 0.4 * pseudoRandom(`${name} blade ${i}`));
    pen.fillStyle = shade(pen, y - height, y, [colors[i % 2], colors[2]]);
    pen.beginPath();
    pen.moveTo(x + i * 3 - 13, y);
    pen.quadraticCurveTo(
      x + i * 3 - 10 + lean * height * 0.3,
      y - height * 0.6,
      x + i * 3 - 9 + lean * height,
      y - height,
    );
    pen.quadraticCurveTo(x + i * 3 - 3 + lean * height * 0.3, y - height * 0.5, x + i * 3 - 4, y);
    pen.fill();
  }
}
