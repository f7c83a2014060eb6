import { type Colors, glow, type Pen, pseudoRandom, shade, style, symbol } from '../../art/canvas';

/**
 * Functions that draw parts of buildings. `x` is the middle of a part and `y` its lower edge. There are exceptions: `y`
 * is the middle of a ball, sign or light, and the upper edge of a banner. The ground is at y = 0, and higher parts have
 * a negative y. The light comes from the upper left.
 */

/** Colour of all outlines. */
export const EDGE = '#1b2347';

/** Colours from the light side to the dark side. */
export const walls = {
  stone: ['#fbf1dc', '#dccba9', '#a58d69'],
  marble: ['#ffffff', '#dde4f2', '#9aa8c8'],
  slate: ['#c3cde2', '#8793b2', '#566083'],
  wood: ['#d9a56a', '#a8713d', '#6e4523'],
  night: ['#7a70a0', '#4b4270', '#2c2648'],
  rock: ['#a89a94', '#766863', '#463c40'],
  bark: ['#b07c4c', '#7d5430', '#4c3220'],
} satisfies Record<string, Colors>;
/** Colours from the ridge to the eaves. */
export const roofs = {
  blue: ['#8fc0ff', '#3f78d6', '#20488f'],
  red: ['#ff9d78', '#d6503a', '#8a2726'],
  purple: ['#d3a4ff', '#8b52cf', '#4d2a87'],
  green: ['#a9e38a', '#4f9e52', '#25603c'],
  gold: ['#fff0b0', '#eeb449', '#a76a1c'],
  teal: ['#9cf0e2', '#35a79c', '#17635f'],
  slate: ['#a9b6d3', '#66759b', '#3b4669'],
} satisfies Record<string, Colors>;

/** Returns a gradient from left to right. */
function horizontalShade(pen: Pen, x: number, width: number, colors: Colors) {
  const gradient = pen.createLinearGradient(x - width / 2, 0, x + width / 2, 0);
  for (const [i, color] of colors.entries()) gradient.addColorStop(i / (colors.length - 1), color);
  return gradient;
}
/** Fills a shape and draws its outline. `edge` is the width of the outline. */
function paint(pen: Pen, fill: unknown, draw: () => void, edge = 3): void {
  pen.beginPath();
  draw();
  pen.closePath();
  pen.lineJoin = 'round';
  pen.lineWidth = edge;
  pen.strokeStyle = EDGE;
  pen.stroke();
  pen.fillStyle = fill as string;
  pen.fill();
}
/** Draws something, but only the part that is inside the shape. */
function inside(pen: Pen, shape: () => void, draw: () => void): void {
  pen.save();
  pen.beginPath();
  shape();
  pen.clip();
  draw();
  pen.restore();
}

export function shadow(pen: Pen, width: number, x = 0): void {
  pen.save();
  pen.translate(x + width * 0.06, 0);
  pen.scale(1, 0.24);
  pen.fillStyle = glow(pen, 0, 0, width * 0.62, ['rgba(8,14,40,0.6)', 'rgba(8,14,40,0.42)', 'rgba(8,14,40,0)']);
  pen.fillRect(-width, -width, 2 * width, 2 * width);
  pen.restore();
}

/** Draws a wall with rows of stones. `lean` makes it wider at its foot. */
export function wall(pen: Pen, x: number, y: number, width: number, height: number, colors: Colors, lean = 0): void {
  const shape = () => {
    pen.moveTo(x - width / 2 - lean, y);
    pen.lineTo(x - width / 2, y - height);
    pen.lineTo(x + width / 2, y - height);
    pen.lineTo(x + width / 2 + lean, y);
  };
  paint(pen, horizontalShade(pen, x, width + 2 * lean, colors), shape);
  inside(pen, shape, () => stones(pen, x, y, width, height, lean));
}
/** Draws the stones and shadows of a wall. */
function stones(pen: Pen, x: number, y: number, width: number, height: number, lean: number): void {
  for (let row = 0; row * 13 < height; row++) {
    for (let left = x - width / 2 - lean - (row % 2) * 13; left < x + width / 2 + lean; left += 26) {
      const light = pseudoRandom(`${x}${width}${row}${left}`);
      if (light > 0.55) continue;
      pen.fillStyle = light < 0.28 ? 'rgba(255,255,255,0.16)' : 'rgba(30,24,50,0.11)';
      pen.beginPath();
      pen.roundRect(left + 1, y - row * 13 - 12, 24, 11, 2.5);
      pen.fill();
    }
  }
  // Shadow below the eaves, and the base
  pen.fillStyle = shade(pen, y - height, y - height + 20, ['rgba(20,18,50,0.42)', 'rgba(20,18,50,0)']);
  pen.fillRect(x - width, y - height, 2 * width, 20);
  pen.fillStyle = 'rgba(24,22,52,0.28)';
  pen.fillRect(x - width, y - 8, 2 * width, 8);
}

/** Draws the long side of a roof with tiles. */
export function roof(pen: Pen, x: number, y: number, width: number, height: number, colors: Colors): void {
  const top = width * 0.62;
  const shape = () => {
    pen.moveTo(x - width / 2, y);
    pen.quadraticCurveTo(x - top / 2 - 4, y - height * 0.55, x - top / 2, y - height);
    pen.lineTo(x + top / 2, y - height);
    pen.quadraticCurveTo(x + top / 2 + 4, y - height * 0.55, x + width / 2, y);
  };
  paint(pen, shade(pen, y - height, y, colors), shape);
  inside(pen, shape, () => tiles(pen, x, y, width, height));
  beam(pen, x, y + 2, width + 8, 7);
  beam(pen, x, y - height + 2, top + 10, 7);
}
function tiles(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.lineWidth = 1.6;
  pen.strokeStyle = 'rgba(16,16,50,0.24)';
  for (let row = 0; row * 10 < height; row++) {
    pen.beginPath();
    for (let left = x - width / 2 - (row % 2) * 7; left < x + width / 2; left += 14) {
      pen.moveTo(left, y - row * 10 - 8);
      pen.quadraticCurveTo(left + 7, y - row * 10 + 2, left + 14, y - row * 10 - 8);
    }
    pen.stroke();
  }
  pen.fillStyle = horizontalShade(pen, x, width, [
    'rgba(255,255,255,0.26)',
    'rgba(255,255,255,0)',
    'rgba(10,10,50,0.26)',
  ]);
  pen.fillRect(x - width / 2, y - height, width, height);
}
/** Draws a golden beam. */
export function beam(pen: Pen, x: number, y: number, width: number, height = 6): void {
  paint(
    pen,
    shade(pen, y - height, y, style.gold),
    () => pen.roundRect(x - width / 2, y - height, width, height, 3),
    2.5,
  );
}

/** Draws a pointed roof with a ball on top, and a flag if `flag` is a colour. */
export function spire(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colors: Colors,
  flag?: string,
): void {
  const shape = () => {
    pen.moveTo(x - width / 2, y);
    pen.quadraticCurveTo(x - width * 0.12, y - height * 0.42, x, y - height);
    pen.quadraticCurveTo(x + width * 0.12, y - height * 0.42, x + width / 2, y);
    pen.quadraticCurveTo(x, y + width * 0.16, x - width / 2, y);
  };
  if (flag) {
    pen.strokeStyle = EDGE;
    pen.lineWidth = 3;
    pen.beginPath();
    pen.moveTo(x, y - height);
    pen.lineTo(x, y - height - 30);
    pen.stroke();
    paint(
      pen,
      flag,
      () => {
        pen.moveTo(x + 1, y - height - 30);
        pen.quadraticCurveTo(x + 14, y - height - 34, x + 27, y - height - 25);
        pen.quadraticCurveTo(x + 14, y - height - 21, x + 1, y - height - 15);
      },
      2,
    );
  }
  paint(pen, shade(pen, y - height, y, colors), shape);
  inside(pen, shape, () => tiles(pen, x, y + 4, width, height));
  ball(pen, x, y - height, 4.5, style.gold);
}
export function ball(pen: Pen, x: number, y: number, radius: number, colors: Colors): void {
  paint(
    pen,
    glow(pen, x - radius * 0.3, y - radius * 0.3, radius * 1.4, colors),
    () => pen.arc(x, y, radius, 0, 7),
    2.5,
  );
}
export function dome(pen: Pen, x: number, y: number, width: number, height: number, colors: Colors): void {
  const shape = () => {
    pen.moveTo(x - width / 2, y);
    pen.bezierCurveTo(x - width * 0.62, y - height * 0.75, x - width * 0.12, y - height * 0.86, x, y - height);
    pen.bezierCurveTo(x + width * 0.12, y - height * 0.86, x + width * 0.62, y - height * 0.75, x + width / 2, y);
  };
  paint(pen, horizontalShade(pen, x, width, colors), shape);
  pen.strokeStyle = 'rgba(255,255,255,0.4)';
  pen.lineWidth = 4;
  pen.beginPath();
  pen.moveTo(x - width * 0.3, y - height * 0.2);
  pen.quadraticCurveTo(x - width * 0.33, y - height * 0.55, x - width * 0.1, y - height * 0.72);
  pen.stroke();
  beam(pen, x, y + 3, width + 8);
  ball(pen, x, y - height - 4, 5, style.gold);
}

function arch(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.moveTo(x - width / 2, y);
  pen.lineTo(x - width / 2, y - height + width / 2);
  pen.arc(x, y - height + width / 2, width / 2, Math.PI, 0);
  pen.lineTo(x + width / 2, y);
}
/** Draws a door. If `light` is a colour, the door is open and light comes out. */
export function door(pen: Pen, x: number, y: number, width: number, height: number, light?: string): void {
  paint(pen, shade(pen, y - height, y, style.gold), () => arch(pen, x, y, width + 10, height + 6));
  const inside = light ? [light, '#fff7d8'] : ['#1d1730', '#40304a'];
  paint(pen, shade(pen, y - height, y, inside), () => arch(pen, x, y, width, height), 2);
  if (light) return;
  pen.fillStyle = horizontalShade(pen, x, width, walls.wood);
  pen.fillRect(x - width / 2 + 2, y - height * 0.62, width - 4, height * 0.62);
  pen.fillStyle = EDGE;
  pen.fillRect(x - 1, y - height * 0.62, 2, height * 0.62);
}
export function window(pen: Pen, x: number, y: number, width = 12, height = 22, light = '#ffc45a'): void {
  paint(pen, shade(pen, y - height, y, ['#fff6c8', light]), () => arch(pen, x, y, width, height), 4);
  pen.strokeStyle = 'rgba(60,36,40,0.75)';
  pen.lineWidth = 1.6;
  pen.beginPath();
  pen.moveTo(x, y);
  pen.lineTo(x, y - height);
  pen.moveTo(x - width / 2, y - height * 0.45);
  pen.lineTo(x + width / 2, y - height * 0.45);
  pen.stroke();
}
export function battlement(pen: Pen, x: number, y: number, width: number, colors: Colors): void {
  const count = Math.max(3, Math.round(width / 16));
  const step = width / (2 * count - 1);
  for (let i = 0; i < count; i++) {
    const left = x - width / 2 + 2 * i * step;
    paint(pen, horizontalShade(pen, x, width, colors), () => pen.roundRect(left, y - 15, step, 16, 2));
  }
  paint(pen, horizontalShade(pen, x, width, colors), () => pen.roundRect(x - width / 2 - 3, y - 4, width + 6, 10, 3));
}
export function column(pen: Pen, x: number, y: number, height: number, colors: Colors = walls.marble): void {
  paint(pen, horizontalShade(pen, x, 13, colors), () => pen.rect(x - 6.5, y - height, 13, height));
  pen.fillStyle = 'rgba(40,50,90,0.18)';
  for (const shift of [-2.5, 1.5]) pen.fillRect(x + shift, y - height + 6, 1.6, height - 12);
  for (const end of [y, y - height + 6]) {
    paint(pen, horizontalShade(pen, x, 20, colors), () => pen.roundRect(x - 10, end - 6, 20, 7, 2), 2.5);
  }
}
/** Draws a flight of steps that begins at the ground. Returns the y of the highest step. */
export function steps(pen: Pen, x: number, width: number, count: number, colors: Colors = walls.marble): number {
  for (let i = 0; i < count; i++) {
    const stepWidth = width - i * 18;
    paint(
      pen,
      horizontalShade(pen, x, stepWidth, colors),
      () => pen.roundRect(x - stepWidth / 2, -(i + 1) * 8, stepWidth, 9, 2),
      2.5,
    );
  }
  return -count * 8;
}

/** Draws a golden symbol on a blue disc, which shows the function of the building. */
export function sign(pen: Pen, x: number, y: number, radius: number, name: string, colors: Colors = style.gold): void {
  ball(pen, x, y, radius + 5, ['#fff0c0', '#e9b95c', '#8f5a20']);
  ball(pen, x, y, radius, ['#4a78d8', '#233f86', '#16275c']);
  const size = radius * 1.56;
  symbol(pen, name, x - size / 2, y - size / 2, size, colors);
}
export function banner(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colors: Colors,
  name?: string,
): void {
  paint(pen, horizontalShade(pen, x, width * 1.3, colors), () => {
    pen.moveTo(x - width / 2, y);
    pen.lineTo(x + width / 2, y);
    pen.lineTo(x + width / 2, y + height);
    pen.lineTo(x, y + height - width * 0.34);
    pen.lineTo(x - width / 2, y + height);
  });
  beam(pen, x, y + 3, width + 8, 5);
  if (name) symbol(pen, name, x - width * 0.36, y + height * 0.2, width * 0.72, style.gold, null);
}

export function light(pen: Pen, x: number, y: number, radius: number, color: string, strength = 0.75): void {
  pen.fillStyle = glow(pen, x, y, radius, [
    `rgba(${color},${strength})`,
    `rgba(${color},${strength / 3})`,
    `rgba(${color},0)`,
  ]);
  pen.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
}
export function crystal(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colors: Colors,
  color: string,
): void {
  light(pen, x, y - height / 2, height * 0.95, color);
  const [bright, middle, dark] = colors;
  const top = y - height;
  const waist = y - height * 0.62;
  paint(pen, middle, () => {
    for (const [dx, at] of [
      [0, top],
      [width / 2, waist],
      [width * 0.3, y],
      [-width * 0.3, y],
      [-width / 2, waist],
    ]) {
      pen.lineTo(x + dx, at);
    }
  });
  for (const [fill, side] of [
    [bright, -1],
    [dark, 1],
  ] as const) {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.moveTo(x, top + 2);
    pen.lineTo(x + side * (width / 2 - 1), waist);
    pen.lineTo(x + side * width * 0.12, y - height * 0.5);
    pen.fill();
  }
}
export function flame(pen: Pen, x: number, y: number, size: number, colors: Colors, color: string): void {
  light(pen, x, y - size * 0.5, size * 1.5, color);
  for (const [scale, fill] of [
    [1, colors[2]],
    [0.7, colors[1]],
    [0.38, colors[0]],
  ] as const) {
    const s = size * scale;
    pen.fillStyle = fill;
    pen.beginPath();
    pen.moveTo(x, y);
    pen.bezierCurveTo(x - s * 0.62, y - s * 0.1, x - s * 0.3, y - s * 0.6, x - s * 0.08, y - s * 1.15);
    pen.bezierCurveTo(x + s * 0.02, y - s * 0.7, x + s * 0.6, y - s * 0.6, x, y);
    pen.fill();
  }
}

export function bush(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  colors: Colors = ['#9fe06a', '#4f9d45', '#22592f'],
): void {
  const parts = [
    [-0.42, 0.3, 0.36],
    [0.4, 0.28, 0.38],
    [0, 0.46, 0.5],
  ] as const;
  for (const edge of [true, false]) {
    for (const [dx, dy, r] of parts) {
      pen.fillStyle = edge
        ? EDGE
        : (glow(pen, x + (dx - 0.12) * size, y - (dy + 0.2) * size, r * size * 1.5, colors) as unknown as string);
      pen.beginPath();
      pen.arc(x + dx * size, y - dy * size, r * size + (edge ? 2 : 0), 0, 7);
      pen.fill();
    }
  }
}
/** Draws the rocks around a cave. */
export function mound(pen: Pen, x: number, width: number, height: number, colors: Colors = walls.rock): void {
  const points = [
    [-0.5, 0],
    [-0.46, 0.3],
    [-0.32, 0.5],
    [-0.24, 0.82],
    [-0.06, 1],
    [0.1, 0.9],
    [0.22, 0.68],
    [0.38, 0.5],
    [0.46, 0.22],
    [0.5, 0],
  ];
  paint(pen, horizontalShade(pen, x, width, colors), () => {
    for (const [dx, dy] of points) pen.lineTo(x + dx * width, -dy * height);
  });
  for (const [i, [dx, dy]] of points.slice(1, -1).entries()) {
    const [nx, ny] = points[i + 2];
    pen.fillStyle = i < 4 ? 'rgba(255,255,255,0.14)' : 'rgba(10,8,30,0.2)';
    pen.beginPath();
    pen.moveTo(x + dx * width, -dy * height);
    pen.lineTo(x + nx * width, -ny * height);
    pen.lineTo(x + (dx + nx) * 0.3 * width, -(dy + ny) * 0.24 * height);
    pen.fill();
  }
}
