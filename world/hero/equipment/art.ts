/*
 * Draws the hero and equipment icons and the forge background on a canvas. Each entry of `art`
 * pairs a name pattern with a function that builds the picture, and the part captured by the
 * pattern selects the icon, so a new alternative in a pattern also needs an entry in the matching
 * icon record. `forge` stands apart from that list and paints in layers from back to front, ending
 * with `anvil`.
 */
import { glow, type Pen, pseudoRandom, shade } from '../../art/canvas';
import { badge, disc } from '../../art/frames';
import { corner, type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { dot } from '../../art/marks';
import type { Thing } from '../../art/things';

const SLOT_ICONS: Readonly<Record<string, Thing>> = {
  wuqi: ['broadsword', 'silver'],
  xiezi: ['leather-boot', 'brown'],
  yifu: ['breastplate', 'blue'],
  toukui: ['barbute', 'gold'],
};

/** Icons of the round buttons around a hero: share, large card, costumes, bonds, replace, rebirth and titles. */
const BUTTON_ICONS: Readonly<Record<string, Thing>> = {
  icon_fx: ['share', 'teal'],
  icon_lh: ['portrait', 'blue'],
  icon_sz: ['ample-dress', 'pink'],
  icon_kz: ['linked-rings', 'gold'],
  btn_huan: ['body-swapping', 'gold'],
  btn_chongsheng: ['backward-time', 'green'],
  btn_chenghao: ['laurels', 'gold'],
};
/** Diameter of the plate behind the buttons for runes and spirits. */
const PLATE = 98;
/**
 * The shorter side sets the diameter, so the plate stays within the picture.
 */
const round: Draw = (pen, w, h) => badge('blue')(pen, Math.min(w, h), 0);

export const art: readonly Family[] = [
  [
    /^juese_(icon_(?:fx|lh|sz|kz)|btn_(?:huan|chongsheng|chenghao))/,
    (_, way) => thing(78, 78, BUTTON_ICONS[way], round),
  ],
  [
    /^juese_btn_di/,
    () =>
      look(110, 100, (pen, w, h) => {
        // Centres the plate: at 110 by 100, it moves 6 to the right and 1 down.
        pen.translate((w - PLATE) / 2, (h - PLATE) / 2);
        return badge('blue')(pen, PLATE, PLATE);
      }),
  ],
  [/^jingling_jingling/, () => thing(54, 54, ['fairy', 'green'])],
  [
    /^jingling_icon_(xz|cz)/,
    (_, way) => thing(50, 50, way === 'cz' ? ['crossed-swords', 'silver'] : ['exit-door', 'red'], round),
  ],
  [/^jingling_zhan/, () => corner('出战')],
  [/^shenwen_default_icon/, () => thing(72, 48, ['rune-stone', 'teal'])],
  [/^zbhc_(wuqi|xiezi|yifu|toukui)/, (_, slot) => thing(55, 55, SLOT_ICONS[slot])],
  [/^zbhc_point(_green)?/, (_, isChosen) => dot(20, !!isChosen, ['#d6ff9a', '#5fc434', '#2b7230'])],
  [/^label_btn_zhuanbei/, () => lettering(57, 33, '装备', inks.button)],
  [/^comN1_btn_zbcb/, () => thing(78, 78, ['anvil', 'gold'])],
  [
    /^lianqi_guang/,
    () =>
      look(400, 400, (pen, w) => {
        const middle = w / 2;
        disc(
          pen,
          middle,
          middle,
          middle,
          glow(pen, middle, middle, middle, ['rgba(255,170,70,0.75)', 'rgba(255,120,20,0)']),
        );
      }),
  ],
];

/** Draws an anvil. `x` and `y` are the centre of its upper edge. */
function anvil(pen: Pen, x: number, y: number): void {
  // Corners of the right half from top to bottom, as offsets from the centre of the upper edge.
  const half = [
    [105, 0],
    [105, 26],
    [48, 46],
    [38, 84],
    [78, 112],
    [78, 150],
  ];
  pen.fillStyle = shade(pen, y, y + 150, ['#4a4258', '#221c38', '#120e24']);
  pen.beginPath();
  pen.moveTo(x - 105, y);
  for (const [dx, dy] of half) pen.lineTo(x + dx, y + dy);
  // The left half mirrors these corners from bottom to top, so the outline ends where it began and
  // does not cross itself.
  for (const [dx, dy] of half.toReversed()) pen.lineTo(x - dx, y + dy);
  pen.fill();
  pen.fillStyle = 'rgba(255,190,110,0.55)';
  pen.fillRect(x - 105, y, 210, 5);
}

/** Background of the forge: a stone vault with a fire in the middle. */
export const forge: Draw = (pen, w, h) => {
  const [x, y, radius] = [w / 2, 449, 300];
  pen.fillStyle = shade(pen, 0, h, ['#141f45', '#26366b', '#141d40']);
  pen.fillRect(0, 0, w, h);
  pen.strokeStyle = 'rgba(8,12,30,0.5)';
  pen.lineWidth = 4;
  for (let row = 0; row * 64 < h; row++) {
    // Odd rows are shifted by 60, half a stone's step, so counting starts at -1 to fill the gap at
    // their left edge.
    for (let stone = -1; stone * 120 < w; stone++) {
      pen.fillStyle = `rgba(120,150,220,${0.03 + 0.07 * pseudoRandom(`${row} ${stone}`)})`;
      pen.beginPath();
      pen.roundRect(stone * 120 + (row % 2) * 60, row * 64, 116, 60, 8);
      pen.fill();
      pen.stroke();
    }
  }
  // This dark disc shows through as joints: the stones cover radii 303 to 349, between the fire at
  // 300 and the disc's edge at 352.
  disc(pen, x, y, radius + 52, '#0c1430');
  for (let stone = 0; stone < 24; stone++) {
    pen.beginPath();
    // Each of the 24 stones spans 15 degrees, less 0.012 radians at either end for the joint.
    pen.arc(x, y, radius + 26, (stone * Math.PI) / 12 + 0.012, ((stone + 1) * Math.PI) / 12 - 0.012);
    pen.lineWidth = 46;
    pen.strokeStyle = stone % 2 ? '#41558f' : '#384a80';
    pen.stroke();
  }
  disc(pen, x, y, radius, glow(pen, x, y, radius, ['#ffd27a', '#e8742c', '#8a2f26', '#3a1830', '#1a1230']));
  for (let n = 0; n < 70; n++) {
    const angle = pseudoRandom(`turn ${n}`) * 2 * Math.PI;
    // The square root spreads the sparks evenly over the area. Without it, they would crowd around
    // the centre.
    const distance = radius * Math.sqrt(pseudoRandom(`far ${n}`));
    disc(
      pen,
      x + Math.cos(angle) * distance,
      y + Math.sin(angle) * distance,
      1 + 3 * pseudoRandom(`size ${n}`),
      'rgba(255,226,150,0.6)',
    );
  }
  // The firelight is painted over the wall and the ring, but before the anvil, which therefore
  // keeps its own dark colours.
  pen.fillStyle = glow(pen, x, y, 560, ['rgba(255,150,60,0.35)', 'rgba(255,120,40,0)']);
  pen.fillRect(0, 0, w, h);
  anvil(pen, x, 520);
};
