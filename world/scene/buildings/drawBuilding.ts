import { type Colors, type Pen, symbol } from '../../art/canvas';
import * as m from './masonry';

const { roofs, walls } = m;
type Paint = (pen: Pen) => void;

// `sign` is the name of the symbol that shows what a building is for.

/** A house with a long roof and a sign above its door. */
const hall =
  (sign: string, wall: Colors, roof: Colors, extra?: Paint): Paint =>
  (pen) => {
    m.shadow(pen, 210);
    extra?.(pen);
    m.wall(pen, 0, 0, 168, 92, wall, 4);
    for (const x of [-58, 58]) m.window(pen, x, -30, 18, 32);
    m.door(pen, 0, 0, 40, 54);
    m.roof(pen, 0, -88, 204, 74, roof);
    m.sign(pen, 0, -112, 28, sign);
    m.bush(pen, -96, 2, 24);
    m.bush(pen, 98, 3, 20);
  };

/** A temple with steps, columns and a dome. */
const temple =
  (sign: string, roof: Colors, light: string): Paint =>
  (pen) => {
    m.shadow(pen, 220);
    const floor = m.steps(pen, 0, 206, 3);
    m.wall(pen, 0, floor, 130, 92, walls.slate);
    m.door(pen, 0, floor, 46, 74, light);
    for (const x of [-70, -40, 40, 70]) m.column(pen, x, floor, 92);
    m.beam(pen, 0, floor - 90, 178, 14);
    m.dome(pen, 0, floor - 106, 128, 84, roof);
    m.sign(pen, 0, floor - 108, 24, sign);
    for (const x of [-76, 76]) m.spire(pen, x, floor - 104, 26, 40, roof);
  };

/** A high tower. */
const tower =
  (sign: string, wall: Colors, roof: Colors, storeys: number, flag?: string, extra?: Paint): Paint =>
  (pen) => {
    m.shadow(pen, 150);
    let y = 0;
    for (let i = 0; i < storeys; i++) {
      const width = 104 - i * 18;
      const height = (storeys > 2 ? 66 : 78) - i * 5;
      m.wall(pen, 0, y, width, height, wall, i ? 0 : 8);
      if (i) for (const x of [-width * 0.26, width * 0.26]) m.window(pen, x, y - height * 0.3, 12, 24);
      else m.door(pen, 0, 0, 34, 48);
      y -= height;
      if (i < storeys - 1) m.battlement(pen, 0, y, width + 8, wall);
    }
    m.spire(pen, 0, y + 2, 128 - storeys * 18, 58, roof, flag);
    m.sign(pen, 0, storeys > 2 ? -74 : -84, 23, sign);
    extra?.(pen);
  };

/** A castle between two towers. */
const keep =
  (sign: string, wall: Colors, roof: Colors, flag: string, cloth: Colors = roof): Paint =>
  (pen) => {
    m.shadow(pen, 240);
    m.wall(pen, 0, 0, 92, 150, wall);
    m.battlement(pen, 0, -150, 96, wall);
    m.spire(pen, 0, -156, 84, 62, roof, flag);
    m.window(pen, 0, -112, 18, 32);
    m.wall(pen, 0, 0, 178, 82, wall);
    m.battlement(pen, 0, -82, 178, wall);
    for (const x of [-84, 84]) {
      m.wall(pen, x, 0, 48, 116, wall, 3);
      m.battlement(pen, x, -116, 52, wall);
      m.spire(pen, x, -122, 52, 52, roof);
      m.window(pen, x, -72, 13, 24);
    }
    m.door(pen, 0, 0, 50, 60);
    for (const x of [-44, 44]) m.banner(pen, x, -74, 24, 48, cloth);
    m.sign(pen, 0, -88, 25, sign);
  };

/** A market stall with a striped roof. */
const stall =
  (sign: string, cloth: string, goods: readonly (readonly [name: string, colors: Colors])[]): Paint =>
  (pen) => {
    m.shadow(pen, 210);
    m.wall(pen, 0, -20, 176, 84, walls.wood);
    for (const [i, [name, colors]] of goods.entries()) symbol(pen, name, -74 + i * 52, -96, 44, colors);
    m.wall(pen, 0, 0, 190, 42, walls.wood, 2);
    m.beam(pen, 0, -40, 200, 8);
    for (const x of [-92, 92]) m.column(pen, x, -4, 108, walls.wood);
    const stripes = 7;
    const width = 224 / stripes;
    for (let i = 0; i < stripes; i++) {
      const top = -78 + i * (156 / stripes);
      pen.beginPath();
      pen.moveTo(top, -170);
      pen.lineTo(top + 156 / stripes, -170);
      pen.lineTo(-112 + (i + 1) * width, -112);
      pen.arc(-112 + (i + 0.5) * width, -112, width / 2, 0, Math.PI);
      pen.closePath();
      pen.fillStyle = i % 2 ? '#fff4dc' : cloth;
      pen.strokeStyle = m.EDGE;
      pen.lineWidth = 3;
      pen.stroke();
      pen.fill();
    }
    m.beam(pen, 0, -166, 170, 8);
    m.sign(pen, 0, -176, 26, sign);
  };

/** Entrance of a cave. */
const cave =
  (sign: string, rock: Colors, light: string, extra?: Paint): Paint =>
  (pen) => {
    m.shadow(pen, 230);
    m.mound(pen, 0, 232, 178, rock);
    m.door(pen, 0, 0, 74, 86, light);
    m.sign(pen, 0, -122, 27, sign);
    for (const x of [-66, 66]) {
      m.column(pen, x, 0, 46, walls.slate);
      m.flame(pen, x, -46, 22, ['#fff6c0', '#ffb640', '#f06a20'], '255,170,70');
    }
    extra?.(pen);
  };

/** Crystals on a stone platform. */
const altar =
  (sign: string, lights: readonly (readonly [colors: Colors, color: string])[], stone: Colors): Paint =>
  (pen) => {
    m.shadow(pen, 220);
    const floor = m.steps(pen, 0, 214, 3, stone);
    for (const [i, [colors, color]] of lights.entries()) {
      const x = (i - (lights.length - 1) / 2) * 66;
      const isMiddle = x === 0;
      m.wall(pen, x, floor, 38, isMiddle ? 84 : 58, stone, 5);
      m.crystal(pen, x, floor - (isMiddle ? 92 : 66), 32, 58, colors, color);
    }
    m.sign(pen, 0, floor - 34, 22, sign);
  };

const arena: Paint = (pen) => {
  m.shadow(pen, 250);
  for (const [y, width, count] of [
    [-62, 204, 7],
    [0, 232, 7],
  ]) {
    m.wall(pen, 0, y, width, 62, walls.stone);
    for (let i = 0; i < count; i++) {
      const x = (i - (count - 1) / 2) * (width / count);
      if (y || i !== 3) m.window(pen, x, y - 10, 18, 38, y ? '#ffb25a' : '#7a4a35');
    }
    m.beam(pen, 0, y - 60, width + 8, 8);
  }
  m.door(pen, 0, 0, 46, 54);
  for (const [i, x] of [-88, -44, 44, 88].entries())
    m.spire(pen, x, -126, 16, 30, roofs.gold, i % 2 ? '#4f8df0' : '#e8523e');
  m.sign(pen, 0, -124, 30, 'crossed-swords');
};

const greatTree: Paint = (pen) => {
  m.shadow(pen, 210);
  m.wall(pen, 0, 0, 46, 120, walls.bark, 24);
  m.door(pen, 0, 0, 30, 44, '#ffd277');
  const crown: readonly (readonly [x: number, y: number, size: number])[] = [
    [-66, -84, 72],
    [66, -82, 74],
    [0, -112, 104],
  ];
  for (const [x, y, size] of crown) m.bush(pen, x, y, size, ['#d2ff9c', '#5fc26a', '#1f7054']);
  for (const [x, y] of [
    [-70, -112],
    [-26, -166],
    [36, -178],
    [76, -120],
    [8, -120],
  ]) {
    m.light(pen, x, y, 20, '190,255,240', 0.9);
    m.ball(pen, x, y, 6, ['#ffffff', '#a6fff0', '#37b9b0']);
  }
  m.sign(pen, 0, -72, 24, 'fairy');
};

const ship: Paint = (pen) => {
  m.shadow(pen, 230);
  pen.strokeStyle = m.EDGE;
  pen.lineWidth = 7;
  pen.beginPath();
  pen.moveTo(0, -40);
  pen.lineTo(0, -214);
  pen.stroke();
  m.banner(pen, -2, -196, 112, 116, ['#fffaf0', '#f2e2c2', '#c7a878']);
  m.sign(pen, -2, -146, 28, 'compass');
  pen.beginPath();
  pen.moveTo(-108, -62);
  pen.quadraticCurveTo(0, -34, 112, -72);
  pen.quadraticCurveTo(92, -4, 52, 0);
  pen.lineTo(-54, 0);
  pen.quadraticCurveTo(-92, -8, -108, -62);
  pen.closePath();
  pen.lineWidth = 5;
  pen.stroke();
  pen.fillStyle = walls.wood[1];
  pen.fill();
  m.beam(pen, 0, -18, 150, 6);
};

const camp: Paint = (pen) => {
  m.shadow(pen, 230);
  for (const [x, size, color] of [
    [-52, 104, '#d6503a'],
    [58, 92, '#3f78d6'],
  ] as const) {
    m.spire(pen, x, 0, size * 1.24, size * 1.3, ['#fff0d2', color, '#3a2238'], color);
    m.door(pen, x, 0, 26, 44);
  }
  m.wall(pen, 2, -2, 60, 46, walls.wood);
  m.sign(pen, 2, -62, 27, 'scroll-quill');
  m.flame(pen, 2, 4, 24, ['#fff6c0', '#ffb640', '#f06a20'], '255,170,70');
};

/** A gate between two towers. */
const gate =
  (sign: string, wall: Colors, cloth: Colors): Paint =>
  (pen) => {
    m.shadow(pen, 230);
    for (const x of [-80, 80]) {
      m.wall(pen, x, 0, 50, 140, wall, 5);
      m.battlement(pen, x, -140, 54, wall);
      m.flame(pen, x, -156, 24, ['#f2fbff', '#7ad0ff', '#3a78f0'], '130,200,255');
      m.banner(pen, x, -112, 28, 66, cloth);
    }
    m.light(pen, 0, -60, 90, '180,220,255', 0.9);
    m.wall(pen, 0, -96, 130, 42, wall);
    m.beam(pen, 0, -94, 142, 8);
    m.beam(pen, 0, -136, 142, 8);
    m.sign(pen, 0, -118, 29, sign);
  };

const chimney: Paint = (pen) => {
  m.wall(pen, 62, -100, 32, 106, walls.rock);
  m.flame(pen, 62, -204, 26, ['#fff6c0', '#ffb640', '#f06a20'], '255,150,60');
};
const skullEyes: Paint = (pen) => {
  for (const x of [-15, 15]) m.ball(pen, x, -46, 7, ['#fffbd0', '#ffd23a', '#f0701c']);
};

/** Colours of a crystal, and the colour of its light as red, green and blue. */
const blue: readonly [Colors, string] = [['#e2f6ff', '#63b8ff', '#2a63c8'], '120,190,255'];
const violet: readonly [Colors, string] = [['#f6e2ff', '#b56bff', '#6a2bc0'], '200,130,255'];
const amber: readonly [Colors, string] = [['#fff6d0', '#ffb63e', '#c76a14'], '255,190,90'];
const jade: readonly [Colors, string] = [['#e6ffe8', '#58d68a', '#1f8a58'], '120,240,170'];

/** Functions that draw the buildings. The keys come from `artId` in `places.ts`: 102 is building 2 of the city. */
export const drawBuilding: Readonly<Record<number, Paint>> = {
  101: hall('anvil', walls.rock, roofs.red, chimney),
  102: temple('star-swirl', roofs.blue, '#7fd0ff'),
  103: tower('recycle', walls.slate, roofs.teal, 2, undefined, (pen) =>
    m.flame(pen, 0, -196, 34, ['#f2fff0', '#7df0b0', '#22a37a'], '120,255,190'),
  ),
  104: hall('compass', walls.wood, roofs.green),
  105: tower('rune-stone', walls.night, roofs.purple, 3, '#c78bff', (pen) => {
    for (const x of [-74, 74]) m.crystal(pen, x, -70, 20, 40, ...violet);
  }),
  106: temple('laurels', roofs.gold, '#ffd98a'),
  107: keep('winged-shield', walls.marble, roofs.blue, '#ffd23a'),
  108: stall('coins', '#e0533f', [
    ['round-potion', ['#ffb0c8', '#d63a6a']],
    ['bread', ['#ffe0a0', '#c9822c']],
    ['gem-pendant', ['#b8ecff', '#2f8fd6']],
  ]),
  109: altar('three-friends', [blue, amber, violet], walls.slate),
  111: greatTree,
  112: hall('crested-helmet', walls.stone, roofs.blue),
  113: altar('stone-tablet', [jade, blue, amber], walls.rock),

  201: arena,
  202: tower('stairs', walls.stone, roofs.red, 3, '#ffd23a'),
  204: camp,
  205: cave('key', walls.rock, '#5aa8e8'),
  208: cave('crowned-skull', walls.night, '#ff7a4a', skullEyes),
  209: cave('dragon-head', walls.rock, '#ff9a3c', skullEyes),
  210: camp,
  212: temple('angel-wings', roofs.gold, '#fff0b0'),
  213: cave('dungeon-gate', walls.slate, '#7a5ad0'),
  214: ship,
  215: keep('spell-book', walls.stone, roofs.green, '#4f8df0'),
  216: altar('treasure-map', [amber, jade, amber], walls.stone),
  217: gate('mountain-road', walls.marble, roofs.blue),

  301: keep('knight-banner', walls.stone, roofs.blue, '#ffd23a'),
  302: hall('gavel', walls.marble, roofs.gold),
  303: tower('upgrade', walls.slate, roofs.blue, 3, '#8fc0ff'),
  304: temple('party-popper', roofs.red, '#ffe08a'),
  305: cave('horned-skull', walls.night, '#ff5a4a', skullEyes),
  306: cave('dungeon-gate', walls.slate, '#5ad0a0'),
  307: keep('crossed-swords', walls.slate, roofs.red, '#ff8a5a'),
  308: stall('coins', '#3f78d6', [
    ['swap-bag', ['#ffe0a0', '#c9822c']],
    ['round-potion', ['#c0ffd0', '#2f9d5a']],
    ['gem-pendant', ['#ffc0f0', '#c03aa8']],
  ]),
  310: hall('shaking-hands', walls.wood, roofs.green),
};

/** Draws the buildings that are not in `drawBuilding`. */
export const drawDefaultBuilding: Paint = hall('hammer-nails', walls.wood, roofs.slate);
