import { MAP } from '../scene/buildings/places';
import { battleground, foreground } from './battleground';
import { type Colors, glow, type Pen, pick, pseudoRandom, shade, symbol, write } from './canvas';
import { clouds, land } from './land';

/** A country is a kind of landscape. `light` and `clouds` are colours as red, green and blue: "255,244,200". */
interface Country {
  /** From top to bottom. */
  sky: Colors;
  light: string;
  /** White by default. */
  clouds?: string;
  /** Colours of the mountain ranges, from far to near. */
  hills: Colors;
  ground: Colors;
  /** Icons of the trees. */
  trees: readonly string[];
  /** Icons of the castles, at most one for each mountain range. */
  castles: readonly string[];
}

const countries: Record<string, Country> = {
  city: {
    sky: ['#2d5fb8', '#6ea8ea', '#ffe2b0'],
    light: '255,244,200',
    hills: ['#8fb4df', '#5d86bf', '#37588f'],
    ground: ['#8fbf62', '#4c8442', '#29502f'],
    trees: ['oak', 'pine-tree'],
    castles: [],
  },
  dusk: {
    sky: ['#0e1b46', '#3b3f8f', '#b06a9a', '#ffc27a'],
    clouds: '214,160,200',
    light: '255,226,170',
    hills: ['#7a5f9e', '#463f7d', '#1f2655'],
    ground: ['#3d5a5c', '#213a48', '#101d33'],
    trees: ['pine-tree', 'pine-tree'],
    castles: ['elven-castle', 'stone-tower', 'white-tower'],
  },
  forest: {
    sky: ['#1e5a6e', '#58a79a', '#d9f0b4'],
    light: '230,255,200',
    hills: ['#6fae8e', '#3d7d63', '#1f4f44'],
    ground: ['#6aa34c', '#37703a', '#1b3f2a'],
    trees: ['oak', 'fruit-tree', 'pine-tree'],
    castles: ['white-tower'],
  },
  snow: {
    sky: ['#3a6bb0', '#9cc8ee', '#f3f8ff'],
    light: '255,255,255',
    hills: ['#c9dcf2', '#94b3d8', '#5f83b3'],
    ground: ['#f4f8ff', '#c2d5ec', '#7f9dc4'],
    trees: ['pine-tree', 'pine-tree'],
    castles: ['elven-castle'],
  },
  desert: {
    sky: ['#3c78b8', '#f3c27a', '#ffe7b8'],
    clouds: '255,238,208',
    light: '255,240,190',
    hills: ['#e0a868', '#b87a45', '#7d4a30'],
    ground: ['#ecc27c', '#c08a4a', '#7c5030'],
    trees: ['cactus', 'palm-tree'],
    castles: ['egyptian-pyramids'],
  },
  lava: {
    sky: ['#1a0c1c', '#6a1f2a', '#ff8a3c'],
    clouds: '72,30,42',
    light: '255,180,90',
    hills: ['#7c3038', '#4a1c2a', '#260f1c'],
    ground: ['#6b3a34', '#3d2026', '#1c0f18'],
    trees: ['dead-wood'],
    castles: ['evil-tower'],
  },
};
countries.guild = {
  ...countries.city,
  sky: ['#2a4a9a', '#8a8fe0', '#ffd7c2'],
  castles: ['qaitbay-citadel', 'white-tower'],
};
countries.field = {
  ...countries.forest,
  sky: ['#2f7fc0', '#86cbe8', '#fff3c4'],
  light: '255,246,206',
  hills: ['#8fc7b4', '#5b9f8c', '#357564'],
  castles: ['castle-ruins'],
};

/** Returns the country whose name is contained in `name`. Otherwise, `name` determines one at random. */
const countryOf = (name: string): Country =>
  Object.entries(countries).find(([country]) => name.includes(country))?.[1] ?? pick(Object.values(countries), name);

/**
 * Returns the height of a mountain range as a function of x. The height is the same at both ends, so that the picture
 * can be repeated horizontally.
 */
function ridge(name: string, width: number, height: number): (x: number) => number {
  const waves = [1, 2, 3, 5, 8, 13].map((frequency) => ({
    frequency,
    phase: pseudoRandom(`${name}${frequency}`) * 6.28,
    size: 1 / (frequency + 1),
  }));
  return (x) => {
    let sum = 0;
    for (const { frequency, phase, size } of waves)
      sum += Math.sin((x / width) * frequency * 2 * Math.PI + phase) * size;
    return height * (0.5 - sum * 0.4);
  };
}
/** Fills the area below a mountain range or the edge of the ground. */
function hill(pen: Pen, width: number, top: (x: number) => number, from: number, bottom: number, fill: unknown): void {
  pen.fillStyle = fill as string;
  pen.beginPath();
  pen.moveTo(0, bottom);
  for (let x = 0; x < width + 4; x += 4) pen.lineTo(x, from + top(x));
  pen.lineTo(width, bottom);
  pen.fill();
}

function sky(pen: Pen, width: number, height: number, land: Country, name: string, hasSun = true): void {
  pen.fillStyle = shade(pen, 0, height * 0.62, land.sky);
  pen.fillRect(0, 0, width, height);
  const x = width * (0.25 + 0.5 * pseudoRandom(name));
  const y = height * 0.2;
  for (const [radius, strength] of [
    [width * 0.55, 0.5],
    [width * 0.16, 0.55],
  ]) {
    pen.fillStyle = glow(pen, x, y, radius, [`rgba(${land.light},${strength})`, `rgba(${land.light},0)`]);
    pen.fillRect(0, 0, width, height);
  }
  if (hasSun) {
    pen.fillStyle = `rgba(${land.light},0.92)`;
    pen.beginPath();
    pen.arc(x, y, width * 0.062, 0, 7);
    pen.fill();
  }
  const stars = land === countries.dusk ? 90 : 0;
  for (let i = 0; i < stars; i++) {
    const at = pseudoRandom(`${name} star ${i}`);
    pen.fillStyle = `rgba(255,255,255,${0.15 + 0.5 * pseudoRandom(`${i}`)})`;
    pen.fillRect(at * width, pseudoRandom(`${name} high ${i}`) * height * 0.4, 2, 2);
  }
  for (let i = 0; i < 7; i++) {
    cloud(
      pen,
      pseudoRandom(`${name} cloud ${i}`) * width,
      height * (0.08 + 0.06 * i),
      60 + 90 * pseudoRandom(`${i} ${name}`),
      land.light,
    );
  }
}
function cloud(pen: Pen, x: number, y: number, size: number, light: string): void {
  for (let i = 0; i < 5; i++) {
    const r = size * [0.3, 0.42, 0.55, 0.4, 0.26][i];
    const cx = x + (i - 2) * size * 0.42;
    pen.fillStyle = glow(pen, cx, y, r, [`rgba(${light},0.34)`, `rgba(${light},0.2)`, `rgba(${light},0)`]);
    pen.fillRect(cx - r, y - r, 2 * r, 2 * r);
  }
}

/** Draws mountain ranges with castles, from far to near. */
function mountains(pen: Pen, width: number, from: number, bottom: number, land: Country, name: string): void {
  const height = bottom - from;
  for (const [i, color] of land.hills.entries()) {
    const top = ridge(`${name}${i}`, width, height * (0.5 - i * 0.08));
    const base = from + (i * height) / 4;
    const castle = land.castles[i];
    if (castle) {
      const size = height * (0.42 - i * 0.05);
      const x = width * (0.12 + 0.62 * pseudoRandom(`${name} castle ${i}`));
      const y = base + top(x + size / 2) - size * 0.86;
      // Leave out a castle whose towers would be cut off at the upper edge of the picture.
      if (y > -0.2 * size) symbol(pen, castle, x, y, size, [mix(color, land.light), color], null);
    }
    hill(
      pen,
      width,
      top,
      base,
      bottom + 2,
      shade(pen, base, bottom, [color, land.hills[Math.min(i + 1, land.hills.length - 1)]]),
    );
    pen.fillStyle = shade(pen, base + height * 0.1, bottom, [`rgba(${land.light},0)`, `rgba(${land.light},0.16)`]);
    pen.fillRect(0, base, width, bottom - base);
  }
}
/** Mixes a colour such as "#8fb4df" with some of the light. */
function mix(color: string, light: string): string {
  const value = Number.parseInt(color.slice(1), 16);
  const rgb = light.split(',').map((c, i) => Math.round(Number(c) * 0.18 + ((value >> (16 - 8 * i)) & 255) * 0.82));
  return `rgb(${rgb})`;
}

/** Draws a row of trees. `y` returns the height of the ground. */
function grove(
  pen: Pen,
  width: number,
  y: (x: number) => number,
  land: Country,
  name: string,
  size: number,
  colors: Colors,
): void {
  const count = Math.round(width / (size * 0.8));
  for (let i = 0; i < count; i++) {
    const treeSize = size * (0.6 + 0.6 * pseudoRandom(`${name} size ${i}`));
    const x = ((i + pseudoRandom(`${name} tree ${i}`)) / count) * (width - treeSize);
    symbol(pen, pick(land.trees, `${name}${i}`), x, y(x + treeSize / 2) - treeSize * 0.94, treeSize, colors, null);
  }
}

function ground(pen: Pen, width: number, from: number, bottom: number, land: Country, name: string): void {
  const top = ridge(`${name} ground`, width, 40);
  grove(pen, width, (x) => from + top(x) + 8, land, `${name} far`, 110, [land.ground[1], land.ground[2]]);
  hill(pen, width, top, from, bottom, shade(pen, from, bottom, land.ground));
  // Patches on the ground. Those in front are larger.
  for (let i = 0; i < 130; i++) {
    const near = pseudoRandom(`${name} near ${i}`);
    const y = from + 50 + near ** 1.6 * (bottom - from - 60);
    const x = pseudoRandom(`${name} patch ${i}`) * width;
    const size = 14 + 90 * near;
    pen.fillStyle = i % 2 ? `rgba(${land.light},0.06)` : 'rgba(0,10,30,0.05)';
    for (const shift of [0, width, -width]) {
      pen.beginPath();
      pen.ellipse(x + shift, y, size, size * 0.22, 0, 0, 7);
      pen.fill();
    }
  }
}

/**
 * Draws a landscape for the background of a full screen. `name` determines its country. Omit the sun if a figure stands
 * in front of the sky.
 */
export function landscape(pen: Pen, width: number, height: number, name: string, hasSun = true): void {
  const land = countryOf(name);
  sky(pen, width, height, land, name, hasSun);
  mountains(pen, width, height * 0.3, height * 0.72, land, name);
  ground(pen, width, height * 0.66, height, land, name);
  pen.fillStyle = shade(pen, height * 0.7, height, ['rgba(6,12,34,0)', 'rgba(6,12,34,0.55)']);
  pen.fillRect(0, height * 0.7, width, height * 0.3);
}

/**
 * Layers of the scenes, by the last part of their names: `scene/forest_ground.png` is the layer `ground` of the forest.
 * The client repeats `clouds`, `ground` and `front` horizontally.
 */
export const layers: Record<
  string,
  readonly [width: number, height: number, draw: (pen: Pen, w: number, h: number, name: string) => void]
> = {
  sky: [1440, 1280, (pen, w, h, name) => sky(pen, w, h, countryOf(name), name)],
  clouds: [1440, 400, (pen, w, h, name) => clouds(pen, w, h, name, countryOf(name).clouds)],
  land: [MAP.width, 1000, land],
  far: [1440, 520, (pen, w, h, name) => mountains(pen, w, 0, h, countryOf(name), name)],
  ground: [1440, 1060, battleground],
  front: [1440, 220, foreground],
};

/** Draws a light behind a figure, so that it stands out from the background. */
export function halo(pen: Pen, x: number, y: number, radius: number): void {
  pen.fillStyle = glow(pen, x, y, radius, ['rgba(255,240,200,0.6)', 'rgba(255,226,170,0.2)', 'rgba(255,226,170,0)']);
  pen.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
}

/** Draws a round stone platform for a figure at this position. */
export function podium(pen: Pen, x: number, y: number, radius: number): void {
  pen.save();
  pen.translate(x, y);
  // Rings from the outer edge to the centre.
  const rings: readonly (readonly [size: number, drop: number, colors: Colors])[] = [
    [1.12, 34, ['rgba(6,10,30,0.5)']],
    [1, 26, ['#3b4a78', '#1d2850']],
    [1, 4, ['#ffe2a0', '#a8702c']],
    [0.97, 3, ['#aebbe0', '#7d8cbc']],
    [0.76, 2, ['#f3cf86', '#b98236']],
    [0.73, 2, ['#c3cdea', '#8f9dca']],
  ];
  for (const [size, drop, colors] of rings) {
    const r = radius * size;
    pen.fillStyle = shade(pen, drop - r * 0.22, drop + r * 0.22, colors);
    pen.beginPath();
    pen.ellipse(0, drop, r, r * 0.22, 0, 0, 7);
    pen.fill();
  }
  pen.scale(1, 0.2);
  pen.fillStyle = glow(pen, 0, 0, radius * 0.6, ['rgba(10,16,44,0.6)', 'rgba(10,16,44,0)']);
  pen.fillRect(-radius, -radius, 2 * radius, 2 * radius);
  pen.restore();
}

/** Draws floating sparks in the lower part of the picture. */
function sparks(pen: Pen, width: number, height: number): void {
  for (let i = 0; i < 60; i++) {
    const x = pseudoRandom(`spark ${i}`) * width;
    const y = height * (0.35 + 0.6 * pseudoRandom(`rise ${i}`));
    const r = 3 + 7 * pseudoRandom(`size ${i}`);
    pen.fillStyle = glow(pen, x, y, r, ['rgba(255,240,190,0.9)', 'rgba(255,210,130,0)']);
    pen.fillRect(x - r, y - r, 2 * r, 2 * r);
  }
}

/** Draws the background of the login screen. */
export function loginScene(pen: Pen, width: number, height: number): void {
  landscape(pen, width, height, 'dusk login');
  halo(pen, 357, 520, 410);
  // The hill on which the heroine stands.
  pen.fillStyle = shade(pen, 770, 1000, ['#48696a', '#25404c', 'rgba(16,29,51,0)']);
  pen.beginPath();
  pen.ellipse(357, 1000, 560, 225, 0, Math.PI, 0);
  pen.fill();
  podium(pen, 357, 795, 215);
  sparks(pen, width, height);
  write(pen, 'Quorvale', width / 2, height * 0.115, width * 0.86, {
    size: 118,
    fill: ['#fffbe6', '#ffe08a', '#d98a2a'],
    edge: '#241035',
    width: 16,
  });
}

/** Draws the background of the screen on which players create their role. */
export function creationScene(pen: Pen, width: number, height: number): void {
  landscape(pen, width, height, 'dusk creation');
  halo(pen, 350, 680, 470);
  podium(pen, 350, 962, 250);
  sparks(pen, width, height);
}
