import { type Colors, GRADES, glow, type Pen, type PlateLook, plate, shade, style, symbol } from './canvas';
import type { Draw } from './looks';

// Draws the parts of the user interface: panels, lists, buttons, tabs and bars.

export const filled =
  (...colors: string[]): Draw =>
  (pen, w, h) => {
    pen.fillStyle = shade(pen, 0, h, colors);
    pen.fillRect(0, 0, w, h);
  };
/** Plate that fills the whole area. */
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
/** Darkens the area below. */
export const cover = (radius: number): Draw => plated({ radius, fill: ['rgba(6,12,30,0.68)'], shine: 0 });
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
    mount(pen);
    pen.restore();
  }
};
/** Draws a golden corner with a blue stone at (0, 0). */
function mount(pen: Pen): void {
  const angle = (inset: number) => {
    const [near, far, thick] = [inset, 33 - inset, 11 - inset];
    pen.beginPath();
    pen.moveTo(near, 14);
    pen.quadraticCurveTo(near, near, 14, near);
    pen.lineTo(far - 3, near);
    pen.quadraticCurveTo(far, thick * 0.6, far - 6, thick);
    pen.quadraticCurveTo(thick + 5, thick + 5, thick, far - 6);
    pen.quadraticCurveTo(thick * 0.6, far, near, far - 3);
    pen.fill();
  };
  pen.fillStyle = style.edge;
  angle(0);
  pen.fillStyle = shade(pen, 0, 32, style.gold);
  angle(1.5);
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

const FACES = {
  blue: ['#7fb0f2', '#3c6fc4', '#254b93'],
  gold: ['#ffe9a3', '#f5b942', '#cf7f1d'],
  grey: ['#b9bfca', '#868e9d', '#5f6675'],
  red: ['#ff9d8a', '#d8423a', '#97202a'],
  green: ['#a6ec7c', '#4fae42', '#2b7230'],
} as const;
export type Face = keyof typeof FACES;

/** Look of a button by the number in its name: 1 normal, 2 highlighted, 3 disabled. */
export const faceOf = (n: string | number): Face => (['blue', 'gold', 'grey'] as const)[Number(n) - 1] ?? 'blue';

export const button =
  (face: Face): Draw =>
  (pen, w, h) => {
    pen.fillStyle = 'rgba(4,8,22,0.45)';
    pen.beginPath();
    pen.roundRect(1, 4, w - 2, h - 4, h * 0.3);
    pen.fill();
    const rim = face === 'grey' ? ['#e4e7ee', '#7a8190'] : style.gold;
    plate(pen, 0, 0, w, h - 3, { radius: h * 0.3, fill: FACES[face], rim, width: h > 40 ? 3 : 2, shine: 0.22 });
  };

/** Tab with space for its label in the upper part. A selected tab has a small ornament at the bottom. */
export const tab =
  (chosen: boolean): Draw =>
  (pen, w, h) => {
    const bottom = h - 9;
    const fill = chosen ? ['#fff2c9', '#f0c468'] : ['#2b4479', '#1a2d5b'];
    const rim = chosen ? style.gold : ['#8ea5d6', '#4b639c'];
    plate(pen, 0, 0, w, bottom, { radius: 12, fill, rim, width: 3, shine: 0.1 });
    if (!chosen) return;
    diamond(pen, w / 2, bottom, 8.5, style.edge);
    diamond(pen, w / 2, bottom, 7, shade(pen, bottom - 7, bottom + 7, style.gold));
  };

/** Band behind a line of text. Both ends fade out; `fade` is the fraction of the width. */
export const band =
  (rgb = '8,14,34', strength = 0.72, fade = 0.25): Draw =>
  (pen, w, h) => {
    const across = (color: string, alpha: number, end: number) => {
      const gradient = pen.createLinearGradient(0, 0, w, 0);
      for (const at of [0, 1]) gradient.addColorStop(at, `rgba(${color},0)`);
      for (const at of [end, 1 - end]) gradient.addColorStop(at, `rgba(${color},${alpha})`);
      return gradient;
    };
    pen.fillStyle = across(rgb, strength, fade);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = across('233,185,92', 0.85, 0.5);
    pen.fillRect(0, 0, w, 1.5);
    pen.fillRect(0, h - 1.5, w, 1.5);
  };

export const track: Draw = (pen, w, h) =>
  plate(pen, 0, 0, w, h, { radius: h / 2, fill: ['#080f24', '#1a2850'], rim: style.gold, width: 2, shine: 0 });
export const bar =
  (face: Face): Draw =>
  (pen, w, h) =>
    plate(pen, 0, 0, w, h, { radius: h / 2, fill: FACES[face], shine: 0.3 });

/** Background of an item icon by quality grade. */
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
  (face: Face, icon?: string): Draw =>
  (pen, size) => {
    const at = size / 2;
    disc(pen, at, at, at - 1, style.edge);
    disc(pen, at, at, at - 2, shade(pen, 0, size, style.gold));
    disc(pen, at, at, size * 0.42, style.edge);
    disc(pen, at, at, size * 0.4, shade(pen, 0, size, FACES[face]));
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

/** Bars at the top and at the bottom of the screen. */
export const topBar: Draw = (pen, w, h) => {
  filled('#2c4780', '#1b2f5d', '#121f44')(pen, w, h - 8);
  pen.fillStyle = shade(pen, h - 14, h - 4, style.gold);
  pen.fillRect(0, h - 13, w, 6);
  pen.fillStyle = shade(pen, h - 7, h, ['rgba(0,0,0,0.5)', 'rgba(0,0,0,0)']);
  pen.fillRect(0, h - 7, w, 7);
};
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
/** Blue cloth with pennants and a golden edge, for the margins next to a screen. */
export const brocade: Draw = (pen, w, h) => {
  filled('#2a4684', '#1a2d60', '#101c42')(pen, w, h);
  lilies(pen, w, h);
  const wide = 72;
  for (let i = 0; i * wide < w; i++) {
    const x = i * wide;
    const cloth = i % 2 ? ['#c93a4c', '#7c1a30'] : ['#3f6cc0', '#1d3876'];
    for (const [grow, fill] of [
      [4, 'rgba(4,8,24,0.4)'],
      [0, shade(pen, 0, 70, style.gold)],
      [-5, shade(pen, 0, 64, cloth)],
    ] as const) {
      pen.fillStyle = fill;
      pen.beginPath();
      pen.moveTo(x + 4 - grow, 0);
      pen.lineTo(x + wide - 4 + grow, 0);
      pen.lineTo(x + wide / 2, 68 + 1.5 * grow);
      pen.fill();
    }
    diamond(pen, x + wide / 2, 24, 8, '#ffdf8e');
  }
  // Darken it, so that it does not distract from the screen.
  pen.fillStyle = shade(pen, 0, h, ['rgba(5,8,26,0.5)', 'rgba(5,8,26,0.72)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = style.edge;
  pen.fillRect(0, 0, w, 10);
  pen.fillStyle = shade(pen, 0, 8, style.gold);
  pen.fillRect(0, 0, w, 8);
};
