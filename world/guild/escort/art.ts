import { GTradeConst } from '../../../src/guild/escort/GTradeConst';
import { glow, type Pen, plate, shade, style } from '../../art/canvas';
import { disc, tab } from '../../art/frames';
import { type Draw, type Family, look, sliced, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';

/** Position on the map, in pixels, at which the road's coordinates are (0, 0). */
const ORIGIN = { x: 54, y: 54 };

/** Creates a path along the road. It ends behind the golden castle, which stands a little before the last point. */
const traceRoad = (pen: Pen) => {
  pen.beginPath();
  for (const [i, points] of GTradeConst.$_BezierCurves.entries()) {
    if (!i) pen.moveTo(points[0].x, points[0].y);
    const end = i < GTradeConst.$_BezierCurves.length - 1 ? 1 : 0.88;
    for (let t = 0.04; t < end + 0.001; t += 0.04) {
      // De Casteljau's algorithm: interpolate neighbouring points until one is left.
      let left = points.map(({ x, y }) => ({ x, y }));
      while (left.length > 1) {
        left = left.slice(1).map(({ x, y }, n) => ({
          x: left[n].x + (x - left[n].x) * t,
          y: left[n].y + (y - left[n].y) * t,
        }));
      }
      pen.lineTo(left[0].x, left[0].y);
    }
  }
};
/** An old map with the road. */
const route: Draw = (pen, w, h) => {
  plate(pen, 0, 0, w, h, { radius: 26, fill: ['#f4dfae', '#dcb877'], rim: style.gold, width: 7, shine: 0.1 });
  for (const [x, y, size] of [
    [0.2, 0.2, 180],
    [0.8, 0.75, 200],
    [0.62, 0.42, 150],
  ]) {
    pen.fillStyle = glow(pen, x * w, y * h, size, ['rgba(122,150,70,0.4)', 'rgba(122,150,70,0)']);
    pen.fillRect(16, 16, w - 32, h - 32);
  }
  pen.globalAlpha = 0.5;
  for (const [sign, x, y, size] of [
    ['mountaintop', 0.87, 0.36, 90],
    ['pine-tree', 0.5, 0.9, 60],
    ['pine-tree', 0.88, 0.6, 54],
    ['mountaintop', 0.12, 0.13, 80],
    ['pine-tree', 0.14, 0.88, 64],
  ] as const) {
    drawThing(pen, [sign, 'brown'], x * w, y * h, size);
  }
  pen.globalAlpha = 1;
  pen.translate(ORIGIN.x, ORIGIN.y);
  pen.lineCap = pen.lineJoin = 'round';
  for (const [width, color] of [
    [26, '#8a5a2a'],
    [19, '#f7e7bf'],
  ] as const) {
    traceRoad(pen);
    pen.lineWidth = width;
    pen.strokeStyle = color;
    pen.stroke();
  }
  traceRoad(pen);
  pen.lineWidth = 4;
  pen.setLineDash([12, 14]);
  pen.strokeStyle = '#c2823c';
  pen.stroke();
};

const buildings: Readonly<Record<string, Thing>> = {
  1: ['castle', 'silver'],
  2: ['village', 'orange'],
  3: ['windmill', 'teal'],
  4: ['castle', 'gold'],
};
/** Colours of the pins on the map: 1 to 3 for the caravans with the most goods, 4 for the player's own caravan. */
const pinColors: Readonly<Record<string, readonly [string, string]>> = {
  1: ['#ffd75e', '#c97a1c'],
  2: ['#e4ecfa', '#7e8fae'],
  3: ['#f0b27a', '#9c5526'],
  4: ['#a6f08a', '#2f8a3a'],
};
const pin =
  ([light, deep]: readonly [string, string]): Draw =>
  (pen, w, h) => {
    pen.beginPath();
    pen.arc(w / 2, 42, 41, Math.PI * 0.82, Math.PI * 0.18);
    pen.lineTo(w / 2, h - 2);
    pen.closePath();
    pen.fillStyle = shade(pen, 0, h, [light, deep]);
    pen.fill();
    pen.lineWidth = 3;
    pen.strokeStyle = '#2a1808';
    pen.stroke();
    // Window for the portrait
    pen.beginPath();
    pen.ellipse(45, 40, 34, 29, 0, 0, 2 * Math.PI);
    pen.stroke();
    pen.globalCompositeOperation = 'destination-out';
    pen.fill();
  };

const wagon: Draw = (pen, w, h) => {
  const wheel = (x: number) => {
    disc(pen, x, h - 32, 30, '#2a1808');
    disc(pen, x, h - 32, 25, '#a86a32');
    disc(pen, x, h - 32, 17, '#3c2412');
    pen.lineWidth = 5;
    pen.strokeStyle = '#a86a32';
    for (let i = 0; i < 4; i++) {
      const [dx, dy] = [Math.cos((i * Math.PI) / 4) * 22, Math.sin((i * Math.PI) / 4) * 22];
      pen.beginPath();
      pen.moveTo(x - dx, h - 32 - dy);
      pen.lineTo(x + dx, h - 32 + dy);
      pen.stroke();
    }
    disc(pen, x, h - 32, 6, '#f2c86d');
  };
  drawThing(pen, ['wooden-crate', 'brown'], 58, h - 92, 66);
  drawThing(pen, ['swap-bag', 'gold'], 112, h - 88, 56);
  drawThing(pen, ['wooden-crate', 'orange'], 154, h - 86, 52);
  plate(pen, 14, h - 70, 176, 30, { radius: 6, fill: ['#c98a48', '#7c4a20'], rim: style.gold, width: 3 });
  pen.lineWidth = 8;
  pen.strokeStyle = '#7c4a20';
  pen.beginPath();
  pen.moveTo(186, h - 52);
  pen.lineTo(w - 4, h - 62);
  pen.stroke();
  wheel(54);
  wheel(150);
};

const card =
  (colors: readonly string[], sign: Thing): Draw =>
  (pen, w, h) => {
    plate(pen, 0, 0, w, h, { radius: 16, fill: colors, rim: style.gold, width: 6, shine: 0.25 });
    pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.55, ['rgba(255,240,190,0.65)', 'rgba(255,240,190,0)']);
    pen.fillRect(8, 8, w - 16, h - 16);
    return drawThing(pen, sign, w / 2, h / 2, 110);
  };
/** Returns the background of a row in the list of carts, from which the player chooses one for his caravan. */
const rowBackground = (colors: readonly string[]) =>
  sliced(160, 120, 22, 22, (pen, w, h) =>
    plate(pen, 0, 0, w, h, { radius: 16, fill: colors, rim: style.gold, width: 4, shine: 0.18 }),
  );

export const art: readonly Family[] = [
  [/^jtsw_route/, () => look(660, 660, route)],
  [/^jtsw_build(\d)/, (_, n) => thing(112, 112, buildings[n])],
  [/^jtsw_kuang(\d)/, (_, n) => look(88, 100, pin(pinColors[n] ?? pinColors[3]))],
  [/^jtsw_wagon/, () => look(230, 140, wagon)],
  [/^jtsw_caravans/, () => thing(88, 88, ['wooden-crate', 'brown'])],
  [/^jtsw_enemies/, () => thing(88, 88, ['crossed-swords', 'red'])],
  [/^jtsw_rewards/, () => thing(88, 88, ['locked-chest', 'gold'])],
  [/^jtsw_buji1/, () => look(180, 260, card(['#5a6fc0', '#26336e'], ['wooden-crate', 'silver']))],
  [/^jtsw_buji2/, () => look(180, 260, card(['#f0d08a', '#a8662c'], ['round-shield', 'blue']))],
  [/^jtz_icon_bg(\d)/, (_, n) => look(300, 57, tab(n === '1'))],
  [/^jtsw_blue/, () => rowBackground(['#5f8fd8', '#2c4f92'])],
  [/^jtsw_purple/, () => rowBackground(['#a077d6', '#553088'])],
  [/^jtsw_red/, () => rowBackground(['#d8705a', '#8a2a2c'])],
];

const forest: Draw = (pen, w, h) => {
  landscape(pen, w, h * 1.1, 'dusk');
  pen.fillStyle = shade(pen, 0, h, ['rgba(20,10,30,0.55)', 'rgba(20,10,30,0.1)', 'rgba(20,10,30,0.6)']);
  pen.fillRect(0, 0, w, h);
};
export const remote: readonly Family[] = [
  [/^gtrade\/bg_buji/, () => look(580, 560, forest)],
  [
    /^gtrade\/tufei/,
    () =>
      look(100, 100, (pen, w, h) => {
        disc(pen, w / 2, h / 2, 48, '#2a1808');
        disc(pen, w / 2, h / 2, 44, shade(pen, 0, h, ['#7a4a3a', '#38201c']));
        return drawThing(pen, ['bandit', 'silver'], w / 2, h / 2, 70);
      }),
  ],
];
