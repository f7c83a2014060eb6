import { glow, type Pen, plate, pseudoRandom, shade } from '../../art/canvas';
import { badge, hollow } from '../../art/frames';
import { tree } from '../../art/land';
import { backdrop, type Draw, type Family, inks, lettering, look, stamp } from '../../art/looks';
import { halo, landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';

const CELL_SIZE = { width: 156, height: 139 };

/** Icon and colour of the events on the cells. */
const things: Readonly<Record<string, Thing>> = {
  sack: ['swap-bag', 'brown'],
  talk: ['camping-tent', 'orange'],
  key: ['key', 'gold'],
  rock: ['stone-pile', 'silver'],
  gate: ['dungeon-gate', 'silver'],
  thorns: ['thorny-vine', 'green'],
  chasm: ['rope-bridge', 'brown'],
  volcano: ['volcano', 'red'],
  copper: ['locked-chest', 'brown'],
  silver: ['locked-chest', 'silver'],
  gold: ['locked-chest', 'gold'],
  ambush: ['bestial-fangs', 'purple'],
  monster: ['bestial-fangs', 'red'],
  shop: ['shop', 'orange'],
  barrel: ['barrel', 'brown'],
  mushroom: ['spotted-mushroom', 'red'],
  fountain: ['water-fountain', 'teal'],
  spring: ['water-fountain', 'blue'],
};
function shadow(pen: Pen, w: number, h: number): void {
  pen.fillStyle = 'rgba(20,10,4,0.35)';
  pen.beginPath();
  pen.ellipse(w / 2, h - 16, w * 0.34, 11, 0, 0, 2 * Math.PI);
  pen.fill();
}
const standing =
  (what: Thing): Draw =>
  (pen, w, h) => {
    shadow(pen, w, h);
    drawThing(pen, what, w / 2, h / 2 - 4, 98);
  };
/** Bushes: the picture of the event `$_A_SPOOF`. */
const thicket: Draw = (pen, w, h) => {
  const leaves = ['#8fcf5a', '#3f8a3c', '#1c5134'];
  for (const [x, y, size] of [
    [0.3, 0.72, 64],
    [0.7, 0.74, 70],
    [0.48, 0.93, 84],
  ]) {
    tree(pen, w * x, h * y, size, leaves, true);
  }
};
const portal =
  (isOpen: boolean): Draw =>
  (pen, w, h) => {
    const colors = isOpen ? ['rgba(150,230,255,0.95)', 'rgba(60,120,255,0.35)', 'rgba(40,60,200,0)'] : [];
    shadow(pen, w, h);
    if (isOpen) {
      pen.fillStyle = glow(pen, w / 2, h / 2, w * 0.5, colors);
      pen.fillRect(0, 0, w, h);
    }
    drawThing(pen, ['magic-portal', isOpen ? 'blue' : 'silver'], w / 2, h / 2 - 4, 112);
  };

/** Draws the ground of one cell: a flat plate with light spots. There are gaps between the cells. */
function paving(pen: Pen, x: number, y: number): void {
  const { width, height } = CELL_SIZE;
  const light = pseudoRandom(`way ${x} ${y}`);
  plate(pen, x + 3, y + 3, width - 6, height - 6, {
    radius: 14,
    shine: 0.12,
    isSoft: true,
    fill: light > 0.5 ? ['#d9bd8c', '#b8935e'] : ['#cfae79', '#ab8652'],
  });
  for (let i = 0; i < 4; i++) {
    const at = (n: number) => pseudoRandom(`stone ${x} ${y} ${i} ${n}`);
    pen.fillStyle = `rgba(255,240,205,${0.12 + 0.16 * at(0)})`;
    pen.beginPath();
    pen.ellipse(x + 30 + 96 * at(1), y + 26 + 86 * at(2), 12 + 14 * at(3), 7 + 6 * at(4), 0, 0, 2 * Math.PI);
    pen.fill();
  }
}
const ground: Draw = (pen, w, h) => {
  plate(pen, 0, 0, w, h, { radius: 20, fill: ['#6b4a2c', '#4a311c'], shine: 0 });
  for (let x = 0; x < 4; x++)
    for (let y = 0; y < 5; y++) paving(pen, 12 + x * CELL_SIZE.width, 12 + y * CELL_SIZE.height);
};
/** A closed cell. Cells that can be opened are brighter. */
const closed =
  (isNear: boolean): Draw =>
  (pen, w, h) => {
    const fill = isNear ? ['#7fb5e6', '#4d7fc0', '#345c9c'] : ['#3d4a73', '#2a3357', '#1d2443'];
    plate(pen, 2, 2, w - 4, h - 4, { radius: 14, fill, shine: isNear ? 0.3 : 0.1, isSoft: true });
    for (let i = 0; i < 5; i++) {
      const at = (n: number) => pseudoRandom(`mist ${isNear} ${i} ${n}`);
      pen.fillStyle = `rgba(255,255,255,${isNear ? 0.2 : 0.07})`;
      pen.beginPath();
      pen.ellipse(24 + (w - 48) * at(1), 20 + (h - 40) * at(2), 20 + 16 * at(3), 9 + 6 * at(4), 0, 0, 2 * Math.PI);
      pen.fill();
    }
    if (isNear) drawThing(pen, ['spyglass', 'brown'], w / 2, h / 2 - 14, 52);
  };

const background =
  (name: string): Draw =>
  (pen, w, h) => {
    landscape(pen, w, h, name);
    pen.fillStyle = shade(pen, 0, h, ['rgba(16,12,40,0.15)', 'rgba(16,12,40,0.55)']);
    pen.fillRect(0, 0, w, h);
  };
const step: Draw = (pen, w, h) => {
  badge('blue')(pen, w, h);
  drawThing(pen, ['spyglass', 'gold'], w / 2, h / 2, 36);
};

export const art: readonly Family[] = [
  [/^mxwf_icon_chuansong(_off)?_png/, (_, off) => look(140, 136, portal(!off))],
  [/^mxwf_icon_thicket/, () => look(128, 128, thicket)],
  [
    /^mxwf_icon_([a-z]+)\d_png/,
    (_, what) => look(128, 128, standing(things[what] ?? ['perspective-dice-six-faces-random', 'silver'])),
  ],
  [/^mxwf_di1([12])_png/, (_, n) => look(CELL_SIZE.width - 2, CELL_SIZE.height - 2, closed(n === '2'))],
  [/^mxwf_ground/, () => look(648, 719, ground)],
  [
    /^mxwf_arrow/,
    () =>
      look(28, 28, (pen, w, h) => {
        pen.fillStyle = shade(pen, 6, 24, ['#ffe9a8', '#e08a2c']);
        pen.strokeStyle = '#4a2a10';
        pen.lineWidth = 3;
        pen.lineJoin = 'round';
        pen.beginPath();
        pen.moveTo(4, 8);
        pen.lineTo(w - 4, 8);
        pen.lineTo(w / 2, h - 5);
        pen.closePath();
        pen.fill();
        pen.stroke();
      }),
  ],
  [/^mxwf_yitongguan/, () => stamp('已通关')],
  [/^mxwf_step/, () => look(58, 58, step)],
  [
    /^mxwf_task/,
    () =>
      look(96, 48, (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 12, fill: ['#4b6fb5', '#2b4580'], shine: 0.3 });
        hollow(['#ffe6a8', '#c48a3c'])(pen, w, h);
      }),
  ],
  [/^mxwf_vs/, () => lettering(80, 80, 'VS', { ...inks.fire, size: 52 })],
  [/^mxwf_rank/, () => look(78, 78, (pen) => drawThing(pen, ['trophy', 'gold'], 39, 39, 74))],
];
export const remote: readonly Family[] = [
  [/^maoxian\/bg$/, () => backdrop(background('dusk'), 0)],
  [/^maoxian\/bg1$/, () => backdrop(background('forest'), 0, 760)],
  [/^maoxian\/mxwf_light/, () => look(250, 250, (pen, w, h) => halo(pen, w / 2, h / 2, w / 2))],
];
