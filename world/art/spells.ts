import type { Canvas } from '@napi-rs/canvas';
import type { Action, Bone, Skeleton, Slot, Track } from '../../src/engine/skeleton/format';
import { GRADES, glow, type Pen, pseudoRandom, symbol } from './canvas';
import { loop, once, type Puppet, picture, track } from './figures';

/**
 * Draws the effects of skills and buffs. The first word of a name is the kind of effect and the last one its material:
 * `fly_fire` is a projectile, `hit_fire` hits one target, `burst_fire` hits all targets, and `buff_stun` stays on its
 * target.
 */

/** Colours from the inner light to the dark edge, and an optional icon. */
type Matter = readonly [light: string, color: string, dark: string, sign?: string];
const matters: Readonly<Record<string, Matter>> = {
  light: ['#fffbe0', '#ffd45a', '#e0851c', 'sun'],
  dark: ['#f4e4ff', '#a866f0', '#4a1c98', 'moon'],
  fire: ['#fff2b0', '#ff8a2c', '#d02a14', 'fire'],
  star: ['#f0ffff', '#62d2ff', '#1c62d0', 'star-swirl'],
  arrow: ['#fffbe8', '#ffdc9a', '#c07a28'],
  blow: ['#ffffff', '#dceaff', '#6a92d8'],
  heal: ['#f4ffe0', '#8cf07a', '#2c9a3c', 'health-normal'],
  shield: ['#f0fbff', '#7cc4ff', '#2c6ad8'],
  reflect: ['#eafff8', '#5ce0c0', '#14806a'],
  stun: ['#fffbd0', '#ffdc4a', '#c08a14', 'round-star'],
  weaken: ['#f4e8ff', '#b088e0', '#5c2c98', 'broken-shield'],
  silence: ['#ffffff', '#c0ccdc', '#50607c', 'silenced'],
  poison: ['#f4ffc0', '#a4dc3c', '#447a10', 'poison-cloud'],
  anger: ['#fff0c0', '#ffa03c', '#d0401c', 'enrage'],
  rage: ['#ffe0d0', '#ff6a4a', '#a81420', 'enrage'],
  revive: ['#fffdf0', '#ffe27a', '#d89a20', 'angel-wings'],
  taunt: ['#fff0e0', '#ff7a5a', '#b81c1c', 'shouting'],
  dust: ['#fff8e8', '#d8c8a4', '#8a7450'],
};
const matterOf = (name: string): Matter => {
  const [, what] = name.split('_');
  if (/^\d+$/.test(what)) return matters.dust;
  const [light, color, dark] = GRADES[2 + Math.floor(pseudoRandom(name) * 6)];
  return matters[what] ?? [light, color, dark];
};
const clear = (color: string, alpha: number) =>
  `${color}${Math.round(alpha * 255)
    .toString(16)
    .padStart(2, '0')}`;

// Building blocks

/** A picture with a bone of its own, which can be moved and rotated. */
interface Part {
  picture: Canvas;
  pivot?: readonly [x: number, y: number];
  at?: Partial<Omit<Bone, 'name' | 'parent'>>;
  /** Movements by action. In all other actions, the part is hidden. */
  moves: Readonly<Record<string, readonly Track[]>>;
}
const SELF = '';
type Step = [frame: number, value: number, ease?: 'in' | 'out' | 'linear' | 'inOut' | 'hold'];
const over = (property: Track['property'], ...keys: Step[]) =>
  track(SELF, property, ...keys.map(([frame, ...rest]): Step => [Math.round(frame), ...rest]));
const grow = (frames: number, from: number, to: number) => [
  over('scaleX', [0, from, 'out'], [frames, to]),
  over('scaleY', [0, from, 'out'], [frames, to]),
];
const vanish = (full: number, gone: number) => over('alpha', [0, 1, 'linear'], [full, 1, 'linear'], [gone, 0]);

function puppet(parts: readonly Part[], lengths: Readonly<Record<string, number>>): Puppet {
  const bones: Bone[] = [{ name: 'root' }];
  const slots: Slot[] = [];
  const pictures: Record<string, Canvas> = {};
  const known = new Map<Canvas, string>();
  for (const [i, { picture: drawn, pivot = [drawn.width / 2, drawn.height / 2], at }] of parts.entries()) {
    const name = known.get(drawn) ?? `picture${i}`;
    known.set(drawn, name);
    pictures[name] = drawn;
    bones.push({ name: `place${i}`, parent: 'root', ...at }, { name: `part${i}`, parent: `place${i}` });
    slots.push({ name: `part${i}`, bone: `part${i}`, pictures: [{ name, pivotX: pivot[0], pivotY: pivot[1] }] });
  }
  const actions = Object.entries(lengths).map(([name, frames]): Action => {
    const tracks = parts.flatMap(({ moves }, i) => {
      const own = moves[name] ?? [over('alpha', [0, 0])];
      return own.map((t) => ({ ...t, target: `part${i}` }));
    });
    return name === 'effect' ? once(name, frames, tracks) : loop(name, frames, tracks);
  });
  return { skeleton: { frameRate: 30, bones, slots, actions } satisfies Skeleton, pictures };
}

const light = ([white, color, dark]: Matter, size: number, strength = 1) =>
  picture(size, size, (pen) => {
    const r = size / 2;
    pen.fillStyle = glow(pen, r, r, r, [
      clear(white, strength),
      clear(white, 0.85 * strength),
      clear(color, 0.5 * strength),
      clear(dark, 0.14 * strength),
      clear(dark, 0),
    ]);
    pen.fillRect(0, 0, size, size);
  });
/** Shock wave. If it is scaled vertically, it seems to lie on the ground. */
const ring = ([white, color, dark]: Matter, size: number, width = 0.12) =>
  picture(size, size, (pen) => {
    const r = size / 2;
    const gradient = pen.createRadialGradient(r, r, 0, r, r, r);
    gradient.addColorStop(1 - 3 * width, clear(dark, 0));
    gradient.addColorStop(1 - 1.6 * width, clear(color, 0.55));
    gradient.addColorStop(1 - width, clear(white, 0.95));
    gradient.addColorStop(1 - 0.5 * width, clear(color, 0.7));
    gradient.addColorStop(1, clear(dark, 0));
    pen.fillStyle = gradient;
    pen.fillRect(0, 0, size, size);
  });
/** Spark that points to the right. */
const spark = ([white, color]: Matter, length: number, width: number) =>
  picture(length, width, (pen) => {
    const gradient = pen.createLinearGradient(0, 0, length, 0);
    gradient.addColorStop(0, clear(color, 0));
    gradient.addColorStop(0.6, color);
    gradient.addColorStop(1, white);
    pen.fillStyle = gradient;
    pen.beginPath();
    pen.moveTo(0, width / 2);
    pen.quadraticCurveTo(length * 0.8, 0, length, width / 2);
    pen.quadraticCurveTo(length * 0.8, width, 0, width / 2);
    pen.fill();
  });
const signOf = ([white, color, dark, sign]: Matter, size: number, edge: string | null = null) =>
  picture(size, size, (pen) => {
    if (sign) symbol(pen, sign, size * 0.08, size * 0.08, size * 0.84, [white, color], edge ?? clear(dark, 0.9));
  });

/** Sparks that fly away from the centre in all directions. */
function sparks(matter: Matter, count: number, reach: number, frames: number): Part[] {
  const one = spark(matter, reach * 0.5, reach * 0.09);
  return Array.from({ length: count }, (_, i) => ({
    picture: one,
    pivot: [0, one.height / 2] as const,
    at: { rotation: (360 * i) / count + 38 * pseudoRandom(`${reach} ${i}`) },
    moves: {
      effect: [
        over('x', [0, reach * 0.1, 'out'], [frames, reach * (0.65 + 0.4 * pseudoRandom(`${i} far`))]),
        over('scaleX', [0, 0.5, 'out'], [frames / 3, 1.2], [frames, 0.2]),
        vanish(frames * 0.5, frames),
      ],
    },
  }));
}

// Hits

const BLOW = 11;
/** Trace of a blade, thickest in the middle. */
const slash = picture(190, 90, (pen) => {
  const gradient = pen.createLinearGradient(0, 0, 190, 0);
  for (const [at, color] of [
    [0, '#ffffff00'],
    [0.5, '#ffffff'],
    [0.8, '#e6f2ff'],
    [1, '#9cc4ff00'],
  ] as const)
    gradient.addColorStop(at, color);
  pen.fillStyle = gradient;
  pen.beginPath();
  pen.moveTo(2, 78);
  pen.quadraticCurveTo(95, -34, 188, 70);
  pen.quadraticCurveTo(95, 8, 2, 78);
  pen.fill();
});
const cut = (rotation: number, from: number): Part => ({
  picture: slash,
  pivot: [95, 36],
  at: { rotation, scaleX: 1.05, scaleY: 1.15 },
  moves: {
    effect: [
      over('x', [0, -34, 'out'], [from + 4, 12], [BLOW, 22]),
      over('scaleX', [0, 0.25], [from, 0.25, 'out'], [from + 3, 1.1], [BLOW, 1.25]),
      over('scaleY', [0, 1], [from + 3, 1, 'in'], [BLOW, 0.2]),
      over('alpha', [0, 0, 'hold'], [from, 1, 'linear'], [from + 4, 1, 'linear'], [BLOW, 0]),
    ],
  },
});
const hitBlow = (matter: Matter): Part[] => [
  { picture: light(matter, 150, 0.8), moves: { effect: [...grow(5, 0.4, 1), vanish(2, 8)] } },
  cut(28, 0),
  ...sparks(['#ffffff', '#ffe08a', '#e0901c'], 6, 92, BLOW),
];
const hitSpell = (matter: Matter): Part[] => [
  { picture: light(matter, 190), moves: { effect: [...grow(7, 0.35, 1.05), vanish(3, BLOW + 2)] } },
  { picture: ring(matter, 180), moves: { effect: [...grow(BLOW, 0.2, 1.15), vanish(4, BLOW)] } },
  ...sparks(matter, 8, 110, BLOW + 1),
];

/** Explosion over all targets, with the icon of the material in its centre. */
const BURST = 22;
const burst = (matter: Matter): Part[] => [
  {
    picture: ring(matter, 460),
    at: { y: 40, scaleY: 0.42 },
    moves: { effect: [...grow(BURST, 0.15, 1.5), vanish(10, BURST)] },
  },
  { picture: light(matter, 440), moves: { effect: [...grow(9, 0.25, 1.3), vanish(7, BURST)] } },
  { picture: ring(matter, 360), moves: { effect: [...grow(14, 0.2, 1.35), vanish(6, 15)] } },
  {
    picture: signOf(matter, 190),
    moves: {
      effect: [
        ...grow(10, 0.5, 1.25),
        over('rotation', [0, -30, 'out'], [BURST, 20]),
        over('alpha', [0, 0.95, 'linear'], [11, 0.8, 'linear'], [18, 0]),
      ],
    },
  },
  ...sparks(matter, 14, 270, BURST - 2),
];

// Rising parts: healing, poison and flames

function rising(bit: Canvas, count: number, width: number, height: number, frames: number): Part[] {
  return Array.from({ length: count }, (_, i) => {
    const start = Math.round((frames * i) / count);
    const x = width * ((i + 0.5) / count - 0.5) * (i % 2 ? 1 : 0.8);
    const way = height * (0.8 + 0.4 * pseudoRandom(`rises ${i}`));
    const size = 0.7 + 0.5 * pseudoRandom(`large ${i}`);
    // The movement is repeated. Each part is hidden where the cycle starts again.
    const half = frames * 0.6;
    const end = Math.min(frames, start + half);
    return {
      picture: bit,
      at: { x, y: height * 0.35, scaleX: size, scaleY: size },
      moves: Object.fromEntries(
        ['move', 'effect1', 'effect', 'stand'].map((action) => [
          action,
          [
            over('y', [0, 0, 'hold'], [start, 0, 'out'], [end, -way]),
            over('alpha', [0, 0, 'hold'], [start, 0, 'linear'], [start + 3, 1, 'linear'], [end, 0]),
          ],
        ]),
      ),
    };
  });
}
const lasting = (...tracks: Track[]) => ({ move: tracks, effect1: tracks, stand: tracks });
const LASTS = 36;
const breath = (from: number, to: number) => over('alpha', [0, from, 'inOut'], [LASTS / 2, to, 'inOut'], [LASTS, from]);

const plus = picture(34, 34, (pen) => {
  pen.fillStyle = '#1f7a34';
  pen.fillRect(10, 0, 14, 34);
  pen.fillRect(0, 10, 34, 14);
  pen.fillStyle = '#c8ff9a';
  pen.fillRect(13, 3, 8, 28);
  pen.fillRect(3, 13, 28, 8);
});
const bubble = ([white, color, dark]: Matter) =>
  picture(26, 26, (pen) => {
    pen.fillStyle = glow(pen, 13, 13, 12, [clear(white, 0.9), clear(color, 0.65), clear(dark, 0.85), clear(dark, 0)]);
    pen.fillRect(0, 0, 26, 26);
  });
const flame = ([white, color, dark]: Matter) =>
  picture(40, 52, (pen) => symbol(pen, 'small-fire', 0, 6, 40, [dark, color, white], clear(dark, 0.5)));

const hitHeal = (matter: Matter): Part[] => [
  { picture: light(matter, 170, 0.7), moves: { effect: [...grow(14, 0.6, 1.1), vanish(8, 24)] } },
  {
    picture: ring(matter, 170),
    at: { y: 62, scaleY: 0.36 },
    moves: { effect: [...grow(14, 0.5, 1.1), vanish(10, 22)] },
  },
  ...rising(plus, 5, 110, 110, 24),
];

// Lasting effects

/** Bubble around the whole body. */
const sphere = ([white, color, dark]: Matter): Part[] => [
  {
    picture: picture(170, 200, (pen) => {
      pen.scale(1, 200 / 170);
      pen.fillStyle = glow(pen, 85, 85, 84, [
        clear(color, 0.04),
        clear(color, 0.08),
        clear(color, 0.2),
        clear(white, 0.75),
        clear(dark, 0),
      ]);
      pen.fillRect(0, 0, 170, 170);
      pen.fillStyle = clear(white, 0.5);
      pen.beginPath();
      pen.ellipse(52, 44, 20, 10, -0.8, 0, 7);
      pen.fill();
    }),
    moves: { ...lasting(breath(0.75, 1)), effect: [...grow(8, 0.4, 1.15), vanish(8, 16)] },
  },
];
/** Icon above the head. */
const tag = (matter: Matter): Part[] => [
  {
    picture: signOf(matter, 46, '#1c1430'),
    at: { y: -14 },
    moves: {
      ...lasting(over('y', [0, 0, 'inOut'], [LASTS / 2, -6, 'inOut'], [LASTS, 0])),
      effect: [...grow(6, 0.4, 1.4), over('y', [0, 0, 'out'], [20, -26]), vanish(14, 22)],
    },
  },
];
/** Stars that circle around the head. Those behind it are smaller. */
function orbit(matter: Matter): Part[] {
  const star = signOf(matter, 30, '#7a4a08');
  const around = (i: number): Track[] => {
    const at = (frame: number) => (2 * Math.PI * (frame / LASTS + i / 3)) as number;
    const frames = Array.from({ length: 13 }, (_, k) => k * 3);
    return [
      over('x', ...frames.map((f): [number, number] => [f, 40 * Math.cos(at(f))])),
      over('y', ...frames.map((f): [number, number] => [f, 11 * Math.sin(at(f))])),
      over('scaleX', ...frames.map((f): [number, number] => [f, 0.85 + 0.25 * Math.sin(at(f))])),
      over('scaleY', ...frames.map((f): [number, number] => [f, 0.85 + 0.25 * Math.sin(at(f))])),
    ];
  };
  return [0, 1, 2].map((i) => ({ picture: star, moves: { ...lasting(...around(i)), effect: around(i) } }));
}
/** Light around the feet. */
const circle = (matter: Matter): Part[] => [
  {
    picture: ring(matter, 130, 0.2),
    at: { scaleY: 0.38 },
    moves: { ...lasting(breath(0.6, 1)), effect: [...grow(12, 0.4, 1.3), vanish(8, 20)] },
  },
];

/** Column of light from below, for example when a figure is revived. */
const pillar = (matter: Matter): Part[] => [
  {
    picture: picture(120, 300, (pen) => {
      const [white, color] = matter;
      const gradient = pen.createLinearGradient(0, 0, 120, 0);
      for (const [at, alpha] of [
        [0, 0],
        [0.35, 0.5],
        [0.5, 0.95],
        [0.65, 0.5],
        [1, 0],
      ])
        gradient.addColorStop(at, clear(at === 0.5 ? white : color, alpha));
      pen.fillStyle = gradient;
      pen.fillRect(0, 0, 120, 300);
      pen.globalCompositeOperation = 'destination-in';
      const fade = pen.createLinearGradient(0, 0, 0, 300);
      fade.addColorStop(0, '#0000');
      fade.addColorStop(0.4, '#000');
      fade.addColorStop(1, '#000');
      pen.fillStyle = fade;
      pen.fillRect(0, 0, 120, 300);
    }),
    pivot: [60, 230],
    moves: { effect: [over('scaleX', [0, 0.1, 'out'], [8, 1], [18, 1, 'in'], [26, 0.1]), vanish(16, 26)] },
  },
  {
    picture: signOf(matter, 130),
    moves: { effect: [...grow(12, 0.5, 1.1), over('y', [0, 20, 'out'], [26, -40]), vanish(14, 26)] },
  },
];

/** Comet with its head at the position of the effect and a tail behind it. */
const comet = (matter: Matter): Part[] => {
  const [white, color, dark] = matter;
  const tail = picture(150, 44, (pen) => {
    const gradient = pen.createLinearGradient(0, 0, 150, 0);
    gradient.addColorStop(0, clear(dark, 0));
    gradient.addColorStop(0.6, clear(color, 0.55));
    gradient.addColorStop(1, clear(white, 0.95));
    pen.fillStyle = gradient;
    pen.beginPath();
    pen.moveTo(0, 22);
    pen.quadraticCurveTo(110, 0, 148, 10);
    pen.quadraticCurveTo(152, 22, 148, 34);
    pen.quadraticCurveTo(110, 44, 0, 22);
    pen.fill();
  });
  return [
    { picture: tail, pivot: [138, 22], moves: lasting(over('scaleX', [0, 0.9], [3, 1.1], [6, 0.9])) },
    { picture: light(matter, 74), moves: lasting(over('scaleX', [0, 1], [3, 1.15], [6, 1])) },
  ];
};
const arrow = ([white, color, dark]: Matter): Part[] => [
  { picture: spark([white, color, dark], 130, 14), pivot: [118, 7], moves: lasting(breath(0.7, 0.7)) },
  {
    picture: picture(84, 22, (pen: Pen) => {
      pen.lineJoin = 'round';
      for (const [width, wood, steel] of [
        [7, '#2c1a10', '#2c1a10'],
        [3, '#c08a50', '#f4f8ff'],
      ] as const) {
        pen.lineWidth = width;
        pen.strokeStyle = wood;
        pen.beginPath();
        pen.moveTo(8, 11);
        pen.lineTo(66, 11);
        pen.stroke();
        pen.strokeStyle = steel;
        pen.fillStyle = steel;
        pen.beginPath();
        for (const [x, y] of [
          [64, 4],
          [80, 11],
          [64, 18],
        ])
          pen.lineTo(x, y);
        pen.closePath();
        pen.stroke();
        pen.fill();
        for (const x of [6, 14]) {
          pen.beginPath();
          pen.moveTo(x - 2, 3);
          pen.lineTo(x + 6, 11);
          pen.lineTo(x - 2, 19);
          pen.stroke();
        }
      }
    }),
    pivot: [72, 11],
    moves: lasting(),
  },
];

/** Clouds along the ground. */
const dust = (matter: Matter): Part[] => {
  const cloud = light(matter, 70, 0.8);
  return [-1, -0.45, 0.1, 0.6, 1].map((side, i) => ({
    picture: cloud,
    at: { x: 34 * side, y: -6 - 6 * (i % 2) },
    moves: { effect: [...grow(16, 0.4, 1.1), over('x', [0, 0, 'out'], [16, 34 * side]), vanish(5, 16)] },
  }));
};

const BY_BUFF: Readonly<Record<string, (matter: Matter) => Part[]>> = {
  shield: sphere,
  reflect: sphere,
  stun: orbit,
  silence: tag,
  taunt: tag,
  weaken: circle,
  rage: (matter) => [...circle(matter), ...rising(flame(matter), 6, 90, 80, LASTS)],
  fire: (matter) => rising(flame(matter), 8, 96, 100, LASTS),
  poison: (matter) => rising(bubble(matter), 9, 96, 110, LASTS),
  heal: () => rising(plus, 6, 90, 110, LASTS),
  anger: (matter) => [...hitSpell(matter).slice(0, 2), ...tag(matter)],
  revive: pillar,
};

function partsOf(name: string): Part[] {
  const [how, what] = name.split('_');
  const matter = matterOf(name);
  if (matter === matters.dust) return dust(matter);
  if (how === 'fly') return what === 'arrow' ? arrow(matter) : comet(matter);
  if (how === 'burst') return burst(matter);
  if (how === 'buff') return (BY_BUFF[what] ?? circle)(matter);
  if (what === 'heal') return hitHeal(matter);
  return what === 'blow' ? hitBlow(matter) : hitSpell(matter);
}

/** Creates the skeleton of a battle effect. The action `effect` plays once; `effect1` and `move` are loops. */
export function spellPuppet(name: string): Puppet {
  const parts = partsOf(name);
  const length = (action: string) =>
    Math.max(1, ...parts.flatMap(({ moves }) => (moves[action] ?? []).map((t) => t.keys.at(-1)?.frame ?? 0)));
  // Some effects are also used with other actions, so add simple versions of missing ones.
  if (!parts.some(({ moves }) => moves.move)) {
    const own = parts[0];
    parts[0] = { ...own, moves: { ...own.moves, ...lasting(breath(0.6, 1)) } };
  }
  if (!parts.some(({ moves }) => moves.effect)) {
    parts.push({ picture: light(matterOf(name), 150), moves: { effect: [...grow(10, 0.4, 1.1), vanish(4, 12)] } });
  }
  return puppet(parts, Object.fromEntries(['effect', 'effect1', 'move', 'stand'].map((a) => [a, length(a)])));
}
