import { glow, plate, pseudoRandom, shade, style } from '../../art/canvas';
import { windowFrame } from '../../art/frames';
import { lair } from '../../art/lairs';
import { disc, tree } from '../../art/land';
import { backdrop, type Draw, type Family, inks, lettering, look, sliced, stamp } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { points } from './tables';

/** The drawing begins this many pixels above the map. */
const ABOVE = 140;
/** Half the width, in pixels, of a point. Points are the places on the map that players conquer. */
const HALF = 62;

const LEAVES = ['#6f5aa8', '#3b2f6d'];
const HORIZON = 300;
/** Background: a landscape at dusk, with a path between the points. */
const map: Draw = (pen, w, h) => {
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, w, HORIZON + 40);
  pen.clip();
  landscape(pen, w, 620, 'dusk');
  pen.restore();
  pen.fillStyle = shade(pen, HORIZON, h, ['#6b5a9e', '#4d4186', '#332a63', '#1b1638']);
  pen.beginPath();
  pen.moveTo(0, HORIZON + 20);
  pen.bezierCurveTo(w * 0.3, HORIZON - 30, w * 0.6, HORIZON + 50, w, HORIZON);
  pen.lineTo(w, h);
  pen.lineTo(0, h);
  pen.fill();
  for (let i = 0; i < 120; i++) {
    const y = HORIZON + 50 + (h - HORIZON) * pseudoRandom(`field y ${i}`);
    disc(
      pen,
      w * pseudoRandom(`field x ${i}`),
      y,
      30 + 70 * pseudoRandom(`field ${i}`),
      `rgba(190,160,255,${0.03 + 0.05 * pseudoRandom(`${i}`)})`,
    );
  }

  const places = points.rows.map(({ $_local }) => {
    const [x, y] = `${$_local}`.split(',').map(Number);
    return { x: x + HALF, y: y + HALF + ABOVE + 34 };
  });
  pen.lineJoin = pen.lineCap = 'round';
  for (const [width, color, down] of [
    [40, 'rgba(16,8,36,0.5)', 8],
    [34, '#8f7cc0', 0],
    [22, '#b9a6e4', 0],
  ] as const) {
    pen.strokeStyle = color;
    pen.lineWidth = width;
    pen.beginPath();
    pen.moveTo(places[0].x, places[0].y + down);
    for (const [i, at] of places.entries()) {
      const next = places[i + 1];
      if (next) pen.quadraticCurveTo(at.x, at.y + down, (at.x + next.x) / 2, (at.y + next.y) / 2 + down);
      else pen.lineTo(at.x, at.y + down);
    }
    pen.stroke();
  }
  const trees = Array.from({ length: 150 }, (_, i) => ({
    x: w * pseudoRandom(`tree x ${i}`),
    y: HORIZON + 40 + (h - HORIZON - 40) * pseudoRandom(`tree y ${i}`) ** 1.2,
    size: 60 + 50 * pseudoRandom(`tree ${i}`),
  })).filter((one) => places.every(({ x, y }) => Math.hypot(one.x - x, (one.y - y) * 1.2) > 135));
  for (const { x, y, size } of trees.sort((a, b) => a.y - b.y))
    tree(pen, x, y, size * (0.6 + (0.6 * y) / h), LEAVES, true);
  for (const { x, y } of places) {
    disc(pen, x, y + 10, 88, 'rgba(16,8,36,0.5)');
    disc(pen, x, y, 84, '#8674b8');
    disc(pen, x, y - 4, 74, '#c0aeea');
    pen.fillStyle = glow(pen, x, y - 30, 120, ['rgba(214,150,255,0.8)', 'rgba(150,80,240,0)']);
    pen.fillRect(x - 120, y - 150, 240, 240);
  }
};
const hall: Draw = async (pen, w, h) => {
  await windowFrame(pen, w, h);
  pen.save();
  pen.beginPath();
  pen.roundRect(16, 16, w - 32, 366, 10);
  pen.clip();
  pen.translate(16, 16);
  lair(pen, w - 32, 366, { country: 'dusk', y: 284, radius: 175 });
  pen.restore();
};
const frame: Draw = (pen, w, h) => {
  pen.lineWidth = 6;
  pen.strokeStyle = shade(pen, 0, h, style.gold);
  pen.beginPath();
  pen.roundRect(6, 6, w - 12, h - 12, 10);
  pen.stroke();
};
const badge = (text: string, ...fill: string[]) =>
  look(76, 28, async (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 8, fill, rim: style.gold, width: 2, shine: 0.2 });
    await lettering(w, h, text, { ...inks.button, size: 18 }).draw(pen, w, h);
  });

const stamps: Readonly<Record<string, string>> = {
  yifengyin: '已封印',
  yitaopao: '已逃跑',
  yizhanlin: '已占领',
  zhanlinzhong: '占领中',
};
/** Lies over the stamp that shows the state of the point, so it needs a solid background. */
const mine: Draw = async (pen, w, h) => {
  plate(pen, 22, 18, w - 44, h - 36, {
    radius: 8,
    fill: ['#6aa8ff', '#2a5ac8'],
    rim: style.gold,
    width: 3,
    shine: 0.2,
  });
  await lettering(w, h, '我的', { ...inks.button, size: 26 }).draw(pen, w, h);
};
export const art: readonly Family[] = [
  [/^label_ffyw_tzzlr/, () => lettering(132, 36, '挑战占领者', inks.button)],
  [/^ffyw_(yifengyin|yitaopao|yizhanlin|zhanlinzhong)/, (_, name) => stamp(stamps[name])],
  [/^ffyw_wodezhanlin/, () => look(118, 74, mine)],
  [/^ffyw_frame/, () => look(96, 96, frame)],
  [/^ffyw_tuijian/, () => badge('推荐', '#5fd06a', '#2a8a3c')],
  [/^ffyw_beiqiang/, () => badge('被抢', '#ff8a6a', '#c8322a')],
  [
    /^fyyw_xuanzhong2/,
    () =>
      sliced(80, 54, 20, 20, (pen, w, h) =>
        plate(pen, 0, 0, w, h, { radius: 10, fill: ['#fff6d8', '#ffe3a0'], rim: style.gold, width: 3, shine: 0.2 }),
      ),
  ],
];
export const remote: readonly Family[] = [
  [/^fyyw\/bg1/, () => backdrop(map, ABOVE, 1080)],
  [/^fyyw\/bg2/, () => look(664, 900, hall)],
];
