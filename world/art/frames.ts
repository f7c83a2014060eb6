import { type Colors, GRADES, glow, type Pen, type PlateLook, plate, shade, style, symbol } from './canvas';
import type { Draw } from './looks';

// Draws the parts of the user interface: panels, lists, buttons, tabs and bars.

/** Vertical gradient that fills the whole picture. */
export const filled =
  (...colors: string[]): Draw =>
  (pen, w, h) => {
    pen.fillStyle = shade(pen, 0, h, colors);
    pen.fillRect(0, 0, w, h);
  };
/** Plate that fills the whole picture. */
export const plated =
  (look: PlateLook): Draw =>
  (pen, w, h) =>
    plate(pen, 0, 0, w, h, look);

export const darkPlate = plated({
  fill: ['#1a2c59', '#12204a'],
  rim: ['#6d86bd', '#3c5288'],
  width: 2,
  shine: 0.12,
  isSoft: true,
});
export const lightPlate = plated({
  fill: style.paper,
  rim: ['#e8c88c', '#b08a4c'],
  width: 2,
  shine: 0.6,
  isSoft: true,
});
export const bubble = plated({
  radius: 14,
  fill: ['#fffaf0', '#f3e4c6'],
  rim: ['#d8b273', '#a67c3d'],
  width: 2,
  shine: 0.5,
  isSoft: true,
});
/** Semi-transparent cover that darkens the pictures behind it. */
export const cover = (radius: number, alpha = 0.68): Draw =>
  plated({ radius, fill: [`rgba(6,12,30,${alpha})`], shine: 0 });
export const colored = (...fill: string[]): Draw =>
  plated({ fill, rim: style.gold, width: 2, shine: 0.3, isSoft: true });

/** Adds a thin golden border to a picture. */
export const rimmed =
  (picture: Draw): Draw =>
  async (pen, w, h) => {
    const rim = () => {
      pen.beginPath();
      pen.roundRect(3, 3, w - 6, h - 6, 14);
    };
    pen.save();
    rim();
    pen.clip();
    await picture(pen, w, h);
    pen.restore();
    pen.strokeStyle = shade(pen, 0, h, style.gold);
    pen.lineWidth = 4;
    rim();
    pen.stroke();
  };

/** Dialog with a golden border, metal corners, and light below its upper edge. */
export const windowFrame: Draw = (pen, w, h) => {
  plate(pen, 0, 0, w, h, { radius: 16, fill: style.panel, rim: style.gold, width: 5, shine: 0 });
  pen.save();
  pen.beginPath();
  pen.roundRect(6, 6, w - 12, h - 12, 11);
  pen.clip();
  pen.fillStyle = shade(pen, 6, 32, ['rgba(150,190,255,0.42)', 'rgba(150,190,255,0.1)', 'rgba(150,190,255,0)']);
  pen.fillRect(6, 6, w - 12, 26);
  pen.fillStyle = shade(pen, h - 26, h - 6, ['rgba(6,10,34,0)', 'rgba(6,10,34,0.4)']);
  pen.fillRect(6, h - 26, w - 12, 20);
  pen.restore();
  pen.strokeStyle = 'rgba(255,224,150,0.34)';
  pen.lineWidth = 1.5;
  pen.beginPath();
  pen.roundRect(10, 10, w - 20, h - 20, 8);
  pen.stroke();
  for (const [x, y, turn] of [
    [0, 0, 0],
    [w, 0, 1],
    [w, h, 2],
    [0, h, 3],
  ]) {
    pen.save();
    pen.translate(x, y);
    pen.rotate((turn * Math.PI) / 2);
    drawCorner(pen);
    pen.restore();
  }
};
/** Draws the golden upper left corner of a frame, with a blue stone. */
function drawCorner(pen: Pen): void {
  /** Fills the L-shaped corner. `inset` makes it smaller on all sides. */
  const fillCorner = (inset: number) => {
    const [start, end, thickness] = [inset, 33 - inset, 11 - inset];
    pen.beginPath();
    pen.moveTo(start, 14);
    pen.quadraticCurveTo(start, start, 14, start);
    pen.lineTo(end - 3, start);
    pen.quadraticCurveTo(end, thickness * 0.6, end - 6, thickness);
    pen.quadraticCurveTo(thickness + 5, thickness + 5, thickness, end - 6);
    pen.quadraticCurveTo(thickness * 0.6, end, start, end - 3);
    pen.fill();
  };
  pen.fillStyle = style.edge;
  fillCorner(0);
  pen.fillStyle = shade(pen, 0, 32, style.gold);
  fillCorner(1.5);
  diamond(pen, 10.5, 10.5, 5.5, style.edge);
  diamond(pen, 10.5, 10.5, 4, '#6fc3ff');
}
export function diamond(pen: Pen, x: number, y: number, size: number, fill: Pen['fillStyle']): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.moveTo(x, y - size);
  pen.lineTo(x + size, y);
  pen.lineTo(x, y + size);
  pen.lineTo(x - size, y);
  pen.fill();
}
export function disc(pen: Pen, x: number, y: number, radius: number, fill: Pen['fillStyle']): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.arc(x, y, radius, 0, Math.PI * 2);
  pen.fill();
}

/** Colours of buttons, bars and badges. */
const COLORS = {
  blue: ['#7fb0f2', '#3c6fc4', '#254b93'],
  gold: ['#ffe9a3', '#f5b942', '#cf7f1d'],
  grey: ['#b9bfca', '#868e9d', '#5f6675'],
  red: ['#ff9d8a', '#d8423a', '#97202a'],
  green: ['#a6ec7c', '#4fae42', '#2b7230'],
} as const;
export type FrameColor = keyof typeof COLORS;

/** Returns the colour of a button by the number in its name: 1 normal, 2 highlighted, 3 disabled. */
export const colorOfButton = (n: string | number): FrameColor =>
  (['blue', 'gold', 'grey'] as const)[Number(n) - 1] ?? 'blue';

export const button =
  (color: FrameColor): Draw =>
  (pen, w, h) => {
    pen.fillStyle = 'rgba(4,8,22,0.45)';
    pen.beginPath();
    pen.roundRect(1, 4, w - 2, h - 4, h * 0.3);
    pen.fill();
    const rim = color === 'grey' ? ['#e4e7ee', '#7a8190'] : style.gold;
    plate(pen, 0, 0, w, h - 3, { radius: h * 0.3, fill: COLORS[color], rim, width: h > 40 ? 3 : 2, shine: 0.22 });
  };

/** Tab. A selected one has a small ornament at the bottom. */
export const tab =
  (isSelected: boolean): Draw =>
  (pen, w, h) => {
    const bottom = h - 9;
    const fill = isSelected ? ['#fff2c9', '#f0c468'] : ['#2b4479', '#1a2d5b'];
    const rim = isSelected ? style.gold : ['#8ea5d6', '#4b639c'];
    plate(pen, 0, 0, w, bottom, { radius: 12, fill, rim, width: 3, shine: 0.1 });
    if (!isSelected) return;
    diamond(pen, w / 2, bottom, 8.5, style.edge);
    diamond(pen, w / 2, bottom, 7, shade(pen, bottom - 7, bottom + 7, style.gold));
  };

/** Band behind a line of text. Both ends fade out. `fade` is the length of each end as a fraction of the width. */
export const band =
  (rgb = '8,14,34', opacity = 0.72, fade = 0.25): Draw =>
  (pen, w, h) => {
    const fadingOut = (color: string, alpha: number, end: number) => {
      const gradient = pen.createLinearGradient(0, 0, w, 0);
      for (const at of [0, 1]) gradient.addColorStop(at, `rgba(${color},0)`);
      for (const at of [end, 1 - end]) gradient.addColorStop(at, `rgba(${color},${alpha})`);
      return gradient;
    };
    pen.fillStyle = fadingOut(rgb, opacity, fade);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = fadingOut('233,185,92', 0.85, 0.5);
    pen.fillRect(0, 0, w, 1.5);
    pen.fillRect(0, h - 1.5, w, 1.5);
  };

/** Background of a progress bar. */
export const track: Draw = (pen, w, h) =>
  plate(pen, 0, 0, w, h, { radius: h / 2, fill: ['#080f24', '#1a2850'], rim: style.gold, width: 2, shine: 0 });
/** Filled part of a progress bar. */
export const bar =
  (color: FrameColor): Draw =>
  (pen, w, h) =>
    plate(pen, 0, 0, w, h, { radius: h / 2, fill: COLORS[color], shine: 0.3 });

/** Background of an item icon by quality, an index of `GRADES`. */
export const tile =
  (grade: number, radius = 12): Draw =>
  (pen, w, h) => {
    const [light, middle, dark] = GRADES[grade] ?? GRADES[1];
    plate(pen, 0, 0, w, h, { radius, fill: [dark, middle], rim: [light, middle, dark], width: 4, shine: 0.08 });
    pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.5, [`${light}99`, `${light}00`]);
    pen.fillRect(5, 5, w - 10, h - 10);
  };

/** Frame without a filling. */
export const hollow =
  (colors: Colors, width = 5, radius = 12): Draw =>
  (pen, w, h) => {
    pen.beginPath();
    pen.roundRect(width / 2, width / 2, w - width, h - width, radius);
    for (const [line, stroke] of [
      [width, style.edge],
      [width - 2, shade(pen, 0, h, colors)],
    ] as const) {
      pen.lineWidth = line;
      pen.strokeStyle = stroke;
      pen.stroke();
    }
  };

/** Round badge, optionally with an icon. */
export const badge =
  (color: FrameColor, icon?: string): Draw =>
  (pen, size) => {
    const centre = size / 2;
    disc(pen, centre, centre, centre - 1, style.edge);
    disc(pen, centre, centre, centre - 2, shade(pen, 0, size, style.gold));
    disc(pen, centre, centre, size * 0.42, style.edge);
    disc(pen, centre, centre, size * 0.4, shade(pen, 0, size, COLORS[color]));
    if (icon) symbol(pen, icon, size * 0.24, size * 0.24, size * 0.52, ['#ffffff', '#ffe7b0']);
  };

/** Red dot, 26 × 27. */
export const redDot: Draw = (pen) => {
  disc(pen, 13, 13.5, 13, '#ffe9b8');
  disc(pen, 13, 13.5, 11, shade(pen, 2, 25, ['#ff8a70', '#e3262a', '#a80f1c']));
  disc(pen, 10, 9, 3.5, 'rgba(255,255,255,0.65)');
};

/** Blue ribbon behind a title. */
export const ribbon: Draw = (pen, w, h) => {
  const fold = h * 0.55;
  for (const side of [1, -1]) {
    pen.save();
    pen.translate(side < 0 ? w : 0, 0);
    pen.scale(side, 1);
    pen.fillStyle = shade(pen, h * 0.25, h, ['#1a3472', '#0d1c45']);
    pen.beginPath();
    pen.moveTo(0, h * 0.26);
    pen.lineTo(fold * 1.7, h * 0.26);
    pen.lineTo(fold * 1.7, h);
    pen.lineTo(0, h);
    pen.lineTo(fold * 0.55, h * 0.63);
    pen.fill();
    pen.restore();
  }
  const fill = ['#3d66b8', '#234488', '#1a3268'];
  plate(pen, fold, 0, w - 2 * fold, h * 0.88, { radius: 10, fill, rim: style.gold, width: 3, shine: 0.14 });
};

/** Bar at the top of the screen. */
export const topBar: Draw = (pen, w, h) => {
  filled('#2c4780', '#1b2f5d', '#121f44')(pen, w, h - 8);
  pen.fillStyle = shade(pen, h - 14, h - 4, style.gold);
  pen.fillRect(0, h - 13, w, 6);
  pen.fillStyle = shade(pen, h - 7, h, ['rgba(0,0,0,0.5)', 'rgba(0,0,0,0)']);
  pen.fillRect(0, h - 7, w, 7);
};
/** Bar at the bottom of the screen. */
export const bottomBar: Draw = (pen, w, h) => {
  filled('#30508f', '#172a57', '#0d1834')(pen, w, h);
  pen.fillStyle = shade(pen, 0, 7, style.gold);
  pen.fillRect(0, 0, w, 6);
};

/** Draws a pattern of lilies in a lattice, as in woven cloth. */
export function lilies(pen: Pen, w: number, h: number): void {
  const step = 60;
  for (let row = 0; row * step < 2 * h; row++) {
    for (let x = row % 2 ? step / 2 : 0; x <= w; x += step) {
      const y = (row * step) / 2;
      diamond(pen, x, y, 27, 'rgba(140,175,245,0.1)');
      diamond(pen, x, y, 22, 'rgba(12,22,56,0.34)');
      symbol(pen, 'fleur-de-lys', x - 11, y - 11, 22, ['rgba(240,200,120,0.42)', 'rgba(200,140,60,0.3)'], null);
    }
  }
}
/** Blue cloth with pennants and a golden upper edge, for the margins beside a screen. */
export const brocade: Draw = (pen, w, h) => {
  filled('#2a4684', '#1a2d60', '#101c42')(pen, w, h);
  lilies(pen, w, h);
  const pennantWidth = 72;
  for (let i = 0; i * pennantWidth < w; i++) {
    const x = i * pennantWidth;
    const cloth = i % 2 ? ['#c93a4c', '#7c1a30'] : ['#3f6cc0', '#1d3876'];
    for (const [grow, fill] of [
      [4, 'rgba(4,8,24,0.4)'],
      [0, shade(pen, 0, 70, style.gold)],
      [-5, shade(pen, 0, 64, cloth)],
    ] as const) {
      pen.fillStyle = fill;
      pen.beginPath();
      pen.moveTo(x + 4 - grow, 0);
      pen.lineTo(x + pennantWidth - 4 + grow, 0);
      pen.lineTo(x + pennantWidth / 2, 68 + 1.5 * grow);
      pen.fill();
    }
    diamond(pen, x + pennantWidth / 2, 24, 8, '#ffdf8e');
  }
  // Darken the cloth, so that it does not distract from the screen.
  pen.fillStyle = shade(pen, 0, h, ['rgba(5,8,26,0.5)', 'rgba(5,8,26,0.72)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = style.edge;
  pen.fillRect(0, 0, w, 10);
  pen.fillStyle = shade(pen, 0, 8, style.gold);
  pen.fillRect(0, 0, w, 8);
};
