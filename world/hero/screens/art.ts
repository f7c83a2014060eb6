import { GRADES, glow, pick, pseudoRandom, shade, style } from '../../art/canvas';
import * as frames from '../../art/frames';
import { corner, type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { star } from '../../art/marks';

/**
 * Colours of the lights and rings behind heroes, as indexes of `GRADES`. The key is the number at the end of the file
 * name. Images without a number have the colours of the best quality.
 */
const LIGHT_GRADES: Readonly<Record<string, number>> = { 1: 5, 2: 4, 3: 3, 4: 2 };
const RING_GRADES: Readonly<Record<string, number>> = { 1: 4, 2: 3, 3: 5, 4: 2 };
const BEST_GRADE = 7;

const light = (grade: number) =>
  look(400, 400, (pen, w) => {
    const [bright, middle] = GRADES[grade];
    const centre = w / 2;
    pen.translate(centre, centre);
    for (let ray = 0; ray < 14; ray++) {
      pen.rotate((2 * Math.PI) / 14);
      pen.fillStyle = glow(pen, 0, 0, centre, [`${bright}66`, `${middle}00`]);
      pen.beginPath();
      pen.moveTo(0, 0);
      pen.lineTo(centre, -26);
      pen.lineTo(centre, 26);
      pen.fill();
    }
    frames.disc(pen, 0, 0, centre, glow(pen, 0, 0, centre, [`${bright}88`, `${middle}44`, `${middle}00`]));
  });
const ring = (grade: number) =>
  look(460, 190, (pen, w, h) => {
    const [bright, middle, dark] = GRADES[grade];
    // Flatten the circles to ellipses. 20 pixels are for the lower edge of the ring.
    pen.scale(1, h / (w + 20));
    frames.disc(pen, w / 2, w / 2 + 24, w / 2 - 6, dark);
    frames.disc(pen, w / 2, w / 2, w / 2 - 6, shade(pen, 0, w, [bright, middle, dark]));
    frames.disc(pen, w / 2, w / 2, w / 2 - 26, '#16244c');
    frames.disc(
      pen,
      w / 2,
      w / 2,
      w / 2 - 34,
      glow(pen, w / 2, w / 2, w / 2, [`${bright}cc`, `${middle}66`, '#1d2f63']),
    );
  });

export const art: readonly Family[] = [
  [/^herobook_sssjibielight0(\d)/, (_, n) => light(LIGHT_GRADES[n])],
  [/^herobook_ssslibgt/, () => light(BEST_GRADE)],
  [/^herobook_sssjibie0?(\d?)/, (_, n) => ring(RING_GRADES[n] ?? BEST_GRADE)],
  [/^label_herobook_lv(max)?/, (_, max) => lettering(46, 24, max ? '满级' : '等级', { ...inks.title, size: 22 })],
  [/^label_juese_zhanli/, () => lettering(108, 40, '战力', inks.title)],
  [/^juese_btn_shuxing/, () => thing(68, 68, ['info', 'blue'], frames.badge('blue'))],
  [/^juese_star_big/, () => star(64, true, undefined)],
  [/^juese_zj_png/, () => corner('组合', ['#ffb25c', '#cf6a30'])],
  [/^juese_zuhe_png/, () => corner('合力', ['#73c8ff', '#2f6cc8'])],
];

/** Colours of the halls: the sky behind the arches, the stone, and the light on the floor. */
const HALLS: Readonly<Record<string, readonly [sky: readonly string[], stone: string, light: string]>> = {
  bg3: [['#7fb4ee', '#f7d9a0', '#f2b06a'], '#3c558f', '#ffe9a8'],
  bg2: [['#141236', '#3a2a78', '#7d4fb8'], '#2c2a5e', '#b99bff'],
  bg1: [['#2a1220', '#8a2f34', '#e2743c'], '#4a3040', '#ffb070'],
  back1: [['#274a8c', '#5f95d8', '#bfe0f0'], '#34508c', '#cfe8ff'],
  bg_star: [['#0a1236', '#1d2f74', '#3a5cc0'], '#22346e', '#8fc0ff'],
  bg_juexing: [['#0c2a38', '#1a6072', '#3cb0a8'], '#1e4a5a', '#9affe8'],
};

const SPINES = ['#8a3346', '#2f5f9c', '#3c7a5c', '#a8702c', '#5d4494', '#37456e'];
/** Dark bookshelves: the background of the hero book. */
const library: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#3a2a4c', '#241a3c', '#140f2a']);
  pen.fillRect(0, 0, w, h);
  for (let y = 150, row = 0; y < h; y += 134, row++) {
    for (let x = 12, n = 0; x < w - 14; n++) {
      const wide = 13 + 17 * pseudoRandom(`book ${row} ${n}`);
      const high = 74 + 30 * pseudoRandom(`tall ${row} ${n}`);
      // Leave some gaps between the books.
      if (pseudoRandom(`gap ${row} ${n}`) > 0.08) {
        pen.fillStyle = pick(SPINES, `spine ${row} ${n}`);
        pen.fillRect(x, y - high, wide, high);
        pen.fillStyle = 'rgba(255,226,160,0.5)';
        pen.fillRect(x, y - high * 0.8, wide, 3);
        pen.fillRect(x, y - high * 0.24, wide, 3);
        pen.fillStyle = 'rgba(10,8,30,0.5)';
        pen.fillRect(x + wide * 0.66, y - high, wide * 0.34, high);
      }
      x += wide + 1.5;
    }
    pen.fillStyle = shade(pen, y, y + 16, ['#b98a54', '#6a4528', '#2e1c18']);
    pen.fillRect(0, y, w, 16);
  }
  pen.fillStyle = glow(pen, w / 2, 420, 640, ['rgba(24,20,60,0.3)', 'rgba(18,14,46,0.62)', 'rgba(10,8,30,0.86)']);
  pen.fillRect(0, 0, w, h);
};

/**
 * Draws a hall with arches. Halls in `HALLS` also have a round stage, on which heroes stand at (360, 530). If `name` is
 * `bg`, draws the library instead.
 */
export const hall =
  (name: string): Draw =>
  (pen, w, h) => {
    if (name === 'bg') return library(pen, w, h);
    const [sky, stone, lit] = HALLS[name] ?? HALLS.back1;
    const middle = w / 2;
    const floor = 470;
    pen.fillStyle = shade(pen, 0, floor, sky);
    pen.fillRect(0, 0, w, floor);
    for (let n = 0; n < 60; n++) {
      const size = 0.8 + 2 * pseudoRandom(`${name} size ${n}`);
      frames.disc(
        pen,
        pseudoRandom(`${name} x ${n}`) * w,
        pseudoRandom(`${name} y ${n}`) * floor,
        size,
        'rgba(255,255,255,0.5)',
      );
    }
    pen.fillStyle = glow(pen, middle, 330, 330, [`${lit}aa`, `${lit}00`]);
    pen.fillRect(0, 0, w, h);
    // Wall with three arches, through which the sky is visible
    pen.fillStyle = shade(pen, 0, floor, [stone, style.edge]);
    pen.beginPath();
    pen.rect(0, 0, w, floor);
    for (const [x, half, top] of [
      [middle, 170, 250],
      [middle - 300, 90, 300],
      [middle + 300, 90, 300],
    ]) {
      pen.moveTo(x - half, floor);
      pen.lineTo(x - half, top);
      pen.arc(x, top, half, Math.PI, 0);
      pen.lineTo(x + half, floor);
    }
    pen.fill('evenodd');
    pen.strokeStyle = `${lit}66`;
    pen.lineWidth = 4;
    pen.beginPath();
    pen.arc(middle, 250, 176, Math.PI, 0);
    pen.stroke();
    // Floor. Halls that are not in `HALLS` have no round stage, because their screens draw one
    pen.fillStyle = shade(pen, floor, h, [stone, '#101a3a', '#0b1228']);
    pen.fillRect(0, floor, w, h - floor);
    if (!HALLS[name]) return;
    pen.save();
    pen.translate(middle, 540);
    pen.scale(1, 0.3);
    frames.disc(pen, 0, 40, 250, '#0c1430');
    frames.disc(pen, 0, 0, 250, shade(pen, -250, 250, [lit, stone]));
    frames.disc(pen, 0, 0, 236, stone);
    frames.disc(pen, 0, 0, 220, glow(pen, 0, 0, 220, [`${lit}dd`, `${lit}22`]));
    pen.restore();
  };
