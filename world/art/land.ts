import { bush, column, flame, roof, roofs, wall, walls, window } from '../scene/buildings/masonry';
import { MAP, type Place, places } from '../scene/buildings/places';
import { type Colors, glow, type Pen, pick, pseudoRandom, shade } from './canvas';

/**
 * Draws the ground of the maps on which players walk: trees and houses at the far edge, a river, and paths between the
 * buildings. The coordinates are those of the map.
 */

/** y coordinate of the picture's upper edge on the map. */
const LAND_TOP = 280;
/** Distance from the upper edge of the picture to the far edge of the ground. */
const FAR_EDGE = 90;

interface Land {
  /** Number of the map: 1 city, 2 field, 3 guild. */
  map: number;
  /** Colours from far to near. */
  grass: Colors;
  /** Colours of the paths from the middle to the edge. */
  path: Colors;
  /** True for paved paths, false for trodden ones. */
  isPaved: boolean;
  /** Colours of two kinds of trees, from the light to the dark side. */
  leaves: readonly Colors[];
  water: Colors;
  /** Points through which the river flows, from one side of the map to the other. Empty if there is none. */
  river: readonly (readonly [x: number, y: number])[];
}
const lands: Record<string, Land> = {
  city: {
    map: 1,
    grass: ['#b5dd7c', '#79b858', '#4b9048', '#2f6b40'],
    path: ['#efe3cc', '#d3c3a6', '#a08f74'],
    isPaved: true,
    leaves: [
      ['#c4ee86', '#62b04f', '#2a6a3c'],
      ['#ffd9ec', '#ee8fb8', '#a8487e'],
    ],
    water: ['#d5f6ff', '#63c3ee', '#2c7fc0'],
    river: [
      [-40, 800],
      [190, 770],
      [440, 800],
      [620, 800],
      [900, 795],
      [1110, 770],
      [1250, 800],
      [1480, 790],
    ],
  },
  field: {
    map: 2,
    grass: ['#a9d27a', '#6aa653', '#3f7c45', '#27573a'],
    path: ['#ecd0a0', '#cda26a', '#97703f'],
    isPaved: false,
    leaves: [
      ['#a8dc78', '#4b9448', '#1f5334'],
      ['#f5cf76', '#d08a35', '#86481f'],
    ],
    water: ['#d5f6ff', '#5cbbe0', '#276fa8'],
    river: [
      [606, 376],
      [640, 430],
      [560, 600],
      [690, 770],
      [900, 800],
      [1010, 960],
      [940, 1120],
      [1020, 1320],
    ],
  },
  guild: {
    map: 3,
    grass: ['#c0d98a', '#86b462', '#55884f', '#355f47'],
    path: ['#f2e8da', '#cfc3b8', '#978b8c'],
    isPaved: true,
    leaves: [
      ['#bfe694', '#5ba65a', '#275f45'],
      ['#ffe39a', '#e0a740', '#92601e'],
    ],
    water: ['#dcf4ff', '#78bdf0', '#3a74c0'],
    river: [],
  },
};

type Point = readonly [x: number, y: number];
/** Returns the scale of objects with this y coordinate. Distant objects are smaller. */
const scaleAt = (y: number): number => 0.45 + (0.75 * (y - 330)) / (MAP.height - 330);

/** Returns paths that connect all buildings. Each path leads to the nearest building that is already connected. */
function pathsBetween(all: readonly Place[]): readonly (readonly [Point, Point])[] {
  const connected: Place[] = [];
  const paths: (readonly [Point, Point])[] = [];
  const distance = (a: Place, b: Place) => Math.hypot(a.x - b.x, (a.y - b.y) * 1.6);
  for (const place of all.toSorted((a, b) => b.y - a.y)) {
    const [nearest] = connected.toSorted((a, b) => distance(a, place) - distance(b, place));
    if (nearest)
      paths.push([
        [place.x, place.y],
        [nearest.x, nearest.y],
      ]);
    connected.push(place);
  }
  return paths;
}
/** Calls `visit` for points along a slightly curved path, `step` units apart. */
function followPath([from, to]: readonly [Point, Point], step: number, visit: (x: number, y: number) => void): void {
  const bend = (pseudoRandom(`${from}${to}`) - 0.5) * 90;
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  for (let t = 0; t <= 1; t += step / length) {
    const side = Math.sin(t * Math.PI) * bend;
    visit(from[0] + (to[0] - from[0]) * t + side * 0.4, from[1] + (to[1] - from[1]) * t + side * 0.6);
  }
}
/** Draws a disc that lies on the ground. `flatness` is its height relative to its width. */
export function disc(pen: Pen, x: number, y: number, radius: number, fill: unknown, flatness = 0.42): void {
  pen.fillStyle = fill as string;
  pen.beginPath();
  pen.ellipse(x, y, radius, radius * flatness, 0, 0, 7);
  pen.fill();
}

/** Draws the grass with lighter and darker patches. */
function drawGround(pen: Pen, width: number, height: number, land: Land, name: string): void {
  const top = (x: number) =>
    LAND_TOP +
    FAR_EDGE -
    16 * Math.sin((x / width) * 6.28 + 1) -
    9 * Math.sin((x / width) * 18.85 + pseudoRandom(name) * 6);
  for (const [drop, colors] of [
    [-7, ['#e8f7a8', land.grass[1]]],
    [0, land.grass],
  ] as const) {
    pen.fillStyle = shade(pen, LAND_TOP + FAR_EDGE - 30, LAND_TOP + height, colors);
    pen.beginPath();
    pen.moveTo(0, LAND_TOP + height);
    for (let x = 0; x <= width; x += 6) pen.lineTo(x, top(x) + drop);
    pen.lineTo(width, LAND_TOP + height);
    pen.fill();
  }
  for (let i = 0; i < 220; i++) {
    const y = LAND_TOP + FAR_EDGE + 30 + pseudoRandom(`${name} y ${i}`) ** 1.2 * (height - FAR_EDGE - 40);
    const x = pseudoRandom(`${name} x ${i}`) * width;
    const size = (30 + 90 * pseudoRandom(`${name} size ${i}`)) * scaleAt(y);
    disc(pen, x, y, size, i % 2 ? 'rgba(240,255,170,0.1)' : 'rgba(10,50,50,0.07)', 0.3);
  }
}

function drawRiver(pen: Pen, { river, water }: Land): void {
  if (!river.length) return;
  for (const [grow, color] of [
    [16, 'rgba(40,60,40,0.35)'],
    [10, '#e8d9a8'],
    [0, water[2]],
    [-7, water[1]],
  ] as const) {
    pen.fillStyle = color;
    for (let i = 1; i < river.length; i++) {
      const [ax, ay] = river[i - 1];
      const [bx, by] = river[i];
      const steps = Math.ceil(Math.hypot(bx - ax, by - ay) / 5);
      for (let s = 0; s <= steps; s++) {
        // The river bends smoothly at each point.
        const t = s / steps;
        const smooth = t * t * (3 - 2 * t);
        const x = ax + (bx - ax) * (Math.abs(bx - ax) > Math.abs(by - ay) ? t : smooth);
        const y = ay + (by - ay) * (Math.abs(bx - ax) > Math.abs(by - ay) ? smooth : t);
        const radius = (46 + grow) * scaleAt(y);
        pen.beginPath();
        pen.ellipse(x, y, radius, radius * 0.6, 0, 0, 7);
        pen.fill();
      }
    }
  }
  pen.strokeStyle = 'rgba(255,255,255,0.5)';
  pen.lineCap = 'round';
  for (let i = 1; i < river.length; i++) {
    for (let n = 0; n < 9; n++) {
      const t = pseudoRandom(`wave ${i} ${n}`);
      const x = river[i - 1][0] + (river[i][0] - river[i - 1][0]) * t;
      const y = river[i - 1][1] + (river[i][1] - river[i - 1][1]) * t;
      const shift = (pseudoRandom(`${n} ${i}`) - 0.5) * 26 * scaleAt(y);
      pen.lineWidth = 2.2 * scaleAt(y);
      pen.beginPath();
      pen.moveTo(x - 9 + shift, y + shift * 0.4);
      pen.quadraticCurveTo(x + shift, y - 4 + shift * 0.4, x + 9 + shift, y + shift * 0.4);
      pen.stroke();
    }
  }
}

/** Draws the paths, and a round area of the same ground below each building. */
function drawPaths(pen: Pen, land: Land, all: readonly Place[]): void {
  const paths = pathsBetween(all);
  const layers: readonly (readonly [grow: number, drop: number, color: string])[] = [
    [12, 8, 'rgba(20,40,40,0.3)'],
    [6, 3, land.path[2]],
    [0, 0, land.path[1]],
    [-9, -1, land.path[0]],
  ];
  for (const [grow, drop, color] of layers) {
    for (const path of paths) {
      followPath(path, 5, (x, y) => disc(pen, x, y + drop, (34 + grow) * scaleAt(y), color));
    }
    for (const { x, y, scale } of all) disc(pen, x, y + drop, (138 + grow) * scale, color, 0.36);
  }
  const drawStone = (x: number, y: number, i: number) => {
    const size = (6 + 7 * pseudoRandom(`${x}${i}`)) * scaleAt(y);
    disc(pen, x, y + 1.5, size, 'rgba(90,74,60,0.3)');
    disc(pen, x, y, size, i % 3 ? land.path[1] : '#fffaf0');
  };
  if (land.isPaved) {
    for (const path of paths) {
      let i = 0;
      followPath(path, 11, (x, y) =>
        drawStone(x + (pseudoRandom(`${x}`) - 0.5) * 48 * scaleAt(y), y + (pseudoRandom(`${y}`) - 0.5) * 16, i++),
      );
    }
  }
  for (const { x, y, scale } of all) {
    for (let ring = 1; ring <= 3; ring++) {
      const count = 9 + ring * 7;
      for (let i = 0; i < count; i++) {
        const angle = (i / count) * 6.28 + ring;
        drawStone(x + Math.cos(angle) * ring * 40 * scale, y + Math.sin(angle) * ring * 14.4 * scale, i + ring);
      }
    }
  }
}

/** Returns true if a plant of this size covers no building, path or river at this position. */
function isFree(x: number, y: number, size: number, land: Land, all: readonly Place[]): boolean {
  const margin = size * 0.3;
  for (const place of all) {
    // Directly behind a building, the plant would be hidden. Directly in front of it, it would cover the name.
    const dy = y - place.y;
    if (Math.abs(x - place.x) < 150 * place.scale + margin && dy > -230 * place.scale && dy < 56 + size) return false;
  }
  for (const path of pathsBetween(all)) {
    let isOnPath = false;
    followPath(path, 14, (px, py) => {
      if (Math.hypot(px - x, (py - y) * 2) < 52 * scaleAt(py) + margin) isOnPath = true;
    });
    if (isOnPath) return false;
  }
  return !land.river.some(([rx, ry], i) => {
    const [nx, ny] = land.river[i + 1] ?? [rx, ry];
    for (let t = 0; t <= 1; t += 0.1) {
      if (Math.hypot(rx + (nx - rx) * t - x, (ry + (ny - ry) * t - y) * 1.7) < 66 * scaleAt(y) + margin) return true;
    }
    return false;
  });
}

export function tree(pen: Pen, x: number, y: number, size: number, leaves: Colors, isPine: boolean): void {
  disc(pen, x + size * 0.1, y, size * 0.42, 'rgba(10,30,40,0.3)', 0.3);
  pen.fillStyle = '#5d3f28';
  pen.fillRect(x - size * 0.06, y - size * 0.36, size * 0.12, size * 0.37);
  if (!isPine) {
    bush(pen, x, y - size * 0.26, size * 0.74, leaves);
    return;
  }
  for (const [at, width] of [
    [0.2, 0.74],
    [0.48, 0.6],
    [0.76, 0.42],
  ]) {
    pen.fillStyle = shade(pen, y - size * (at + 0.5), y - size * at, leaves);
    pen.strokeStyle = 'rgba(16,40,46,0.8)';
    pen.lineWidth = 2;
    pen.beginPath();
    pen.moveTo(x, y - size * (at + 0.52));
    pen.quadraticCurveTo(x + width * size * 0.2, y - size * (at + 0.14), x + (width * size) / 2, y - size * at);
    pen.quadraticCurveTo(x, y - size * (at - 0.1), x - (width * size) / 2, y - size * at);
    pen.quadraticCurveTo(x - width * size * 0.2, y - size * (at + 0.14), x, y - size * (at + 0.52));
    pen.stroke();
    pen.fill();
  }
}

/** Draws a small decorative house in the distance. */
export function cottage(pen: Pen, x: number, y: number, size: number, name: string): void {
  pen.save();
  pen.translate(x, y);
  pen.scale(size, size);
  wall(pen, 0, 0, 74, 44, pick([walls.stone, walls.marble, walls.wood], name));
  window(pen, -18, -12, 12, 18);
  window(pen, 18, -12, 12, 18);
  roof(pen, 0, -40, 96, 42, pick([roofs.red, roofs.blue, roofs.gold, roofs.slate], `${name} roof`));
  pen.restore();
}
function lantern(pen: Pen, x: number, y: number): void {
  const size = scaleAt(y) * 0.8;
  pen.save();
  pen.translate(x, y);
  pen.scale(size, size);
  column(pen, 0, 0, 56, walls.slate);
  flame(pen, 0, -54, 18, ['#fff9d8', '#ffd36a', '#f09a3a'], '255,214,120');
  pen.restore();
}

/** Draws the ground of a map. `name` contains the name of the map. */
export function land(pen: Pen, width: number, height: number, name: string): void {
  const mapName = Object.keys(lands).find((key) => name.includes(key)) ?? 'field';
  const colors = lands[mapName];
  const buildings = places[colors.map];
  pen.save();
  pen.translate(0, -LAND_TOP);

  /** Houses, plants and lanterns. Only plants have `x`. It is used to keep plants apart. */
  const objects: { x?: number; y: number; draw: () => void }[] = [];
  const top = (x: number) => LAND_TOP + FAR_EDGE - 16 * Math.sin((x / width) * 6.28 + 1);
  // Forest along the far edge
  for (let i = 0; i < 46; i++) {
    const x = ((i + pseudoRandom(`${name} far ${i}`)) / 46) * width;
    const isPine = mapName !== 'city' || i % 3 === 0;
    const size = (48 + 34 * pseudoRandom(`${name} high ${i}`)) * (isPine ? 0.78 : 1);
    tree(pen, x, top(x) + 8, size, colors.leaves[0], isPine);
  }
  drawGround(pen, width, height, colors, name);
  if (mapName !== 'field') {
    for (let i = 0; i < 15; i++) {
      const x = ((i + 0.2 + 0.6 * pseudoRandom(`${name} house ${i}`)) / 15) * width;
      const y = top(x) + 22 + 26 * pseudoRandom(`${name} row ${i}`);
      objects.push({ y, draw: () => cottage(pen, x, y, 0.62 + 0.16 * pseudoRandom(`${i}`), `${name}${i}`) });
    }
  }
  drawRiver(pen, colors);
  drawPaths(pen, colors, buildings);

  for (let i = 0; i < 900 && objects.length < 92; i++) {
    const x = pseudoRandom(`${name} tree x ${i}`) * width;
    const y = 400 + pseudoRandom(`${name} tree y ${i}`) * (MAP.height - 380);
    const kind = pseudoRandom(`${name} kind ${i}`);
    const size = (kind < 0.62 ? 104 : 34) * scaleAt(y) * (0.8 + 0.4 * pseudoRandom(`${i} size`));
    if (!isFree(x, y, size, colors, buildings)) continue;
    const isOccupied = objects.some(
      (other) => other.x !== undefined && Math.hypot(other.x - x, (other.y - y) * 2) < size * 0.7,
    );
    if (isOccupied) continue;
    const leaves = kind < 0.45 ? colors.leaves[0] : colors.leaves[1];
    const draw = () => {
      if (kind < 0.62) tree(pen, x, y, size, leaves, mapName === 'field' && kind < 0.45);
      else if (kind < 0.85) bush(pen, x, y, size, leaves);
      else flowers(pen, x, y, size, `${name}${i}`);
    };
    objects.push({ x, y, draw });
  }
  if (colors.isPaved) {
    for (const { x, y, scale } of buildings) {
      for (const side of [-1, 1]) {
        const lanternX = x + side * 128 * scale;
        objects.push({ y: y + 14, draw: () => lantern(pen, lanternX, y + 14) });
      }
    }
  }
  for (const { draw } of objects.toSorted((a, b) => a.y - b.y)) draw();
  // Darken the lower edge, because buttons are in front of it.
  pen.fillStyle = shade(pen, MAP.height - 260, MAP.height, ['rgba(10,20,54,0)', 'rgba(10,20,54,0.5)']);
  pen.fillRect(0, MAP.height - 260, width, 260);
  pen.restore();
}
function flowers(pen: Pen, x: number, y: number, size: number, name: string): void {
  const color = pick(['#fff4b0', '#ffc2dc', '#ffffff', '#ffd27a', '#c9d8ff'], name);
  for (let i = 0; i < 9; i++) {
    const fx = x + (pseudoRandom(`${name} ${i}`) - 0.5) * size * 1.6;
    const fy = y + (pseudoRandom(`${i} ${name}`) - 0.5) * size * 0.6;
    disc(pen, fx, fy + 2, 3.4, 'rgba(20,60,40,0.4)', 0.7);
    disc(pen, fx, fy, 3.2, color, 0.8);
    disc(pen, fx, fy, 1.2, '#f2a23a', 0.8);
  }
}

/** Draws clouds. The picture can be repeated horizontally without a visible seam. */
export function clouds(pen: Pen, width: number, height: number, name: string, color = '255,255,255'): void {
  for (let i = 0; i < 8; i++) {
    const x = ((i + pseudoRandom(`${name} at ${i}`)) / 8) * width;
    const y = height * (0.16 + 0.66 * pseudoRandom(`${name} height ${i}`));
    const size = 34 + 46 * pseudoRandom(`${name} wide ${i}`);
    for (const shift of [-width, 0, width]) cloud(pen, x + shift, y, size, `${name}${i}`, color);
  }
}
function cloud(pen: Pen, x: number, y: number, size: number, name: string, color: string): void {
  const puffs = Array.from({ length: 7 }, (_, i) => {
    const t = i / 6 - 0.5;
    const r = size * (0.34 + 0.42 * Math.cos(t * 2.9)) * (0.85 + 0.3 * pseudoRandom(`${name} puff ${i}`));
    return [x + t * size * 3.4, y - r * 0.5, r] as const;
  });
  for (const [px, py, r] of puffs) {
    pen.fillStyle = glow(pen, px - r * 0.2, py - r * 0.3, r * 1.25, [
      `rgba(${color},0.85)`,
      `rgba(${color},0.58)`,
      `rgba(${color},0)`,
    ]);
    pen.fillRect(px - 2 * r, py - 2 * r, 4 * r, 4 * r);
  }
}
