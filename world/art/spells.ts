import type { Canvas } from '@napi-rs/canvas';
import type { Action, Bone, Skeleton, Slot, Track } from '../../src/engine/skeleton/format';
import { GRADES, glow, type Pen, pseudoRandom, symbol } from './canvas';
import { loop, once, type Puppet, picture, track } from './figures';

/**
 * Draws the effects of skills and buffs. The first word of a name is the kind of effect and the last one its material:
 * `fly_fire` is a projectile, `hit_fire` hits one target, `burst_fire` hits all targets, and `buff_stun` stays on its
 * target.
 */

/** Look of a material: its colours from the inner light to the dark edge, and its icon. */
type Material = readonly [light: string, color: string, dark: string, sign?: string];
const materials: Readonly<Record<string, Material>> = {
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
  dust: ['#fff8e8', '#d8c8a4', '#8a7450'],
};
/** Returns the look of the material in a name. Names with a number instead, such as `hit2_100301`, are dust. */
const materialOf = (name: string): Material => {
  const [, materialName] = name.split('_');
  if (/^\d+$/.test(materialName)) return materials.dust;
  const [light, color, dark] = GRADES[2 + Math.floor(pseudoRandom(name) * 6)];
  return materials[materialName] ?? [light, color, dark];
};
const withAlpha = (color: string, alpha: number) =>
  `${color}${Math.round(alpha * 255)
    .toString(16)
    .padStart(2, '0')}`;

// Building blocks

/** A picture that can be moved and rotated. */
interface Part {
  picture: Canvas;
  /** Point of the picture that stays in place when it is rotated or scaled. By default, its centre. */
  pivot?: readonly [x: number, y: number];
  /** Position, rotation and scale before the movements. */
  at?: Partial<Omit<Bone, 'name' | 'parent'>>;
  /** Movements by action. The part is hidden in all other actions. */
  moves: Readonly<Record<string, readonly Track[]>>;
}
/** Placeholder for the target of a track. `puppet` replaces it with the name of the part. */
const SELF = '';
type Keyframe = [frame: number, value: number, ease?: 'in' | 'out' | 'linear' | 'inOut' | 'hold'];
/** Animates a property of a part. */
const animate = (property: Track['property'], ...keys: Keyframe[]) =>
  track(SELF, property, ...keys.map(([frame, ...rest]): Keyframe => [Math.round(frame), ...rest]));
const grow = (frames: number, from: number, to: number) => [
  animate('scaleX', [0, from, 'out'], [frames, to]),
  animate('scaleY', [0, from, 'out'], [frames, to]),
];
/** Fades the part out between these frames. */
const fadeOut = (start: number, end: number) => animate('alpha', [0, 1, 'linear'], [start, 1, 'linear'], [end, 0]);

/** Creates a skeleton from the parts. `durations` has the number of frames of each action. */
function puppet(parts: readonly Part[], durations: Readonly<Record<string, number>>): Puppet {
  const bones: Bone[] = [{ name: 'root' }];
  const slots: Slot[] = [];
  const pictures: Record<string, Canvas> = {};
  /** Names of the pictures. Parts with the same picture share one name. */
  const names = new Map<Canvas, string>();
  for (const [i, { picture: drawn, pivot = [drawn.width / 2, drawn.height / 2], at }] of parts.entries()) {
    const name = names.get(drawn) ?? `picture${i}`;
    names.set(drawn, name);
    pictures[name] = drawn;
    bones.push({ name: `place${i}`, parent: 'root', ...at }, { name: `part${i}`, parent: `place${i}` });
    slots.push({ name: `part${i}`, bone: `part${i}`, pictures: [{ name, pivotX: pivot[0], pivotY: pivot[1] }] });
  }
  const actions = Object.entries(durations).map(([name, frames]): Action => {
    const tracks = parts.flatMap(({ moves }, i) => {
      const tracks = moves[name] ?? [animate('alpha', [0, 0])];
      return tracks.map((track) => ({ ...track, target: `part${i}` }));
    });
    return name === 'effect' ? once(name, frames, tracks) : loop(name, frames, tracks);
  });
  return { skeleton: { frameRate: 30, bones, slots, actions } satisfies Skeleton, pictures };
}

/** Round glow. */
const light = ([white, color, dark]: Material, size: number, strength = 1) =>
  picture(size, size, (pen) => {
    const r = size / 2;
    pen.fillStyle = glow(pen, r, r, r, [
      withAlpha(white, strength),
      withAlpha(white, 0.85 * strength),
      withAlpha(color, 0.5 * strength),
      withAlpha(dark, 0.14 * strength),
      withAlpha(dark, 0),
    ]);
    pen.fillRect(0, 0, size, size);
  });
/** Shock wave. Reduce its height to make it lie on the ground. */
const ring = ([white, color, dark]: Material, size: number, width = 0.12) =>
  picture(size, size, (pen) => {
    const r = size / 2;
    const gradient = pen.createRadialGradient(r, r, 0, r, r, r);
    gradient.addColorStop(1 - 3 * width, withAlpha(dark, 0));
    gradient.addColorStop(1 - 1.6 * width, withAlpha(color, 0.55));
    gradient.addColorStop(1 - width, withAlpha(white, 0.95));
    gradient.addColorStop(1 - 0.5 * width, withAlpha(color, 0.7));
    gradient.addColorStop(1, withAlpha(dark, 0));
    pen.fillStyle = gradient;
    pen.fillRect(0, 0, size, size);
  });
/** Spark that points to the right. */
const spark = ([white, color]: Material, length: number, width: number) =>
  picture(length, width, (pen) => {
    const gradient = pen.createLinearGradient(0, 0, length, 0);
    gradient.addColorStop(0, withAlpha(color, 0));
    gradient.addColorStop(0.6, color);
    gradient.addColorStop(1, white);
    pen.fillStyle = gradient;
    pen.beginPath();
    pen.moveTo(0, width / 2);
    pen.quadraticCurveTo(length * 0.8, 0, length, width / 2);
    pen.quadraticCurveTo(length * 0.8, width, 0, width / 2);
    pen.fill();
  });
/** Icon of the material. */
const signOf = ([white, color, dark, sign]: Material, size: number, edge: string | null = null) =>
  picture(size, size, (pen) => {
    if (sign) symbol(pen, sign, size * 0.08, size * 0.08, size * 0.84, [white, color], edge ?? withAlpha(dark, 0.9));
  });

/** Sparks that fly away from the centre in all directions. */
function sparks(material: Material, count: number, distance: number, frames: number): Part[] {
  const sparkPicture = spark(material, distance * 0.5, distance * 0.09);
  return Array.from({ length: count }, (_, i) => ({
    picture: sparkPicture,
    pivot: [0, sparkPicture.height / 2] as const,
    at: { rotation: (360 * i) / count + 38 * pseudoRandom(`${distance} ${i}`) },
    moves: {
      effect: [
        animate('x', [0, distance * 0.1, 'out'], [frames, distance * (0.65 + 0.4 * pseudoRandom(`${i} far`))]),
        animate('scaleX', [0, 0.5, 'out'], [frames / 3, 1.2], [frames, 0.2]),
        fadeOut(frames * 0.5, frames),
      ],
    },
  }));
}

// Hits

/** Duration of a hit in frames. */
const HIT_FRAMES = 11;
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
/** A slash that begins at this frame. */
const cut = (rotation: number, start: number): Part => ({
  picture: slash,
  pivot: [95, 36],
  at: { rotation, scaleX: 1.05, scaleY: 1.15 },
  moves: {
    effect: [
      animate('x', [0, -34, 'out'], [start + 4, 12], [HIT_FRAMES, 22]),
      animate('scaleX', [0, 0.25], [start, 0.25, 'out'], [start + 3, 1.1], [HIT_FRAMES, 1.25]),
      animate('scaleY', [0, 1], [start + 3, 1, 'in'], [HIT_FRAMES, 0.2]),
      animate('alpha', [0, 0, 'hold'], [start, 1, 'linear'], [start + 4, 1, 'linear'], [HIT_FRAMES, 0]),
    ],
  },
});
const hitBlow = (material: Material): Part[] => [
  { picture: light(material, 150, 0.8), moves: { effect: [...grow(5, 0.4, 1), fadeOut(2, 8)] } },
  cut(28, 0),
  ...sparks(['#ffffff', '#ffe08a', '#e0901c'], 6, 92, HIT_FRAMES),
];
const hitSpell = (material: Material): Part[] => [
  { picture: light(material, 190), moves: { effect: [...grow(7, 0.35, 1.05), fadeOut(3, HIT_FRAMES + 2)] } },
  { picture: ring(material, 180), moves: { effect: [...grow(HIT_FRAMES, 0.2, 1.15), fadeOut(4, HIT_FRAMES)] } },
  ...sparks(material, 8, 110, HIT_FRAMES + 1),
];

/** Duration of an explosion in frames. */
const BURST_FRAMES = 22;
/** Explosion over all targets, with the icon of the material in its centre. */
const burst = (material: Material): Part[] => [
  {
    picture: ring(material, 460),
    at: { y: 40, scaleY: 0.42 },
    moves: { effect: [...grow(BURST_FRAMES, 0.15, 1.5), fadeOut(10, BURST_FRAMES)] },
  },
  { picture: light(material, 440), moves: { effect: [...grow(9, 0.25, 1.3), fadeOut(7, BURST_FRAMES)] } },
  { picture: ring(material, 360), moves: { effect: [...grow(14, 0.2, 1.35), fadeOut(6, 15)] } },
  {
    picture: signOf(material, 190),
    moves: {
      effect: [
        ...grow(10, 0.5, 1.25),
        animate('rotation', [0, -30, 'out'], [BURST_FRAMES, 20]),
        animate('alpha', [0, 0.95, 'linear'], [11, 0.8, 'linear'], [18, 0]),
      ],
    },
  },
  ...sparks(material, 14, 270, BURST_FRAMES - 2),
];

// Rising parts: healing, poison and flames

/** Small pictures that rise from the ground one after the other. */
function rising(picture: Canvas, count: number, width: number, height: number, frames: number): Part[] {
  return Array.from({ length: count }, (_, i) => {
    const start = Math.round((frames * i) / count);
    const x = width * ((i + 0.5) / count - 0.5) * (i % 2 ? 1 : 0.8);
    const distance = height * (0.8 + 0.4 * pseudoRandom(`rises ${i}`));
    const size = 0.7 + 0.5 * pseudoRandom(`large ${i}`);
    // The animation is repeated, so the movement must end before the animation ends.
    const end = Math.min(frames, start + frames * 0.6);
    return {
      picture,
      at: { x, y: height * 0.35, scaleX: size, scaleY: size },
      moves: Object.fromEntries(
        ['move', 'effect1', 'effect', 'stand'].map((action) => [
          action,
          [
            animate('y', [0, 0, 'hold'], [start, 0, 'out'], [end, -distance]),
            animate('alpha', [0, 0, 'hold'], [start, 0, 'linear'], [start + 3, 1, 'linear'], [end, 0]),
          ],
        ]),
      ),
    };
  });
}
/** Movements for the actions that are repeated. */
const repeated = (...tracks: Track[]) => ({ move: tracks, effect1: tracks, stand: tracks });
/** Duration of a repeated movement in frames. */
const LOOP_FRAMES = 36;
const changeAlpha = (from: number, to: number) =>
  animate('alpha', [0, from, 'inOut'], [LOOP_FRAMES / 2, to, 'inOut'], [LOOP_FRAMES, from]);

const plus = picture(34, 34, (pen) => {
  pen.fillStyle = '#1f7a34';
  pen.fillRect(10, 0, 14, 34);
  pen.fillRect(0, 10, 34, 14);
  pen.fillStyle = '#c8ff9a';
  pen.fillRect(13, 3, 8, 28);
  pen.fillRect(3, 13, 28, 8);
});
const bubble = ([white, color, dark]: Material) =>
  picture(26, 26, (pen) => {
    pen.fillStyle = glow(pen, 13, 13, 12, [
      withAlpha(white, 0.9),
      withAlpha(color, 0.65),
      withAlpha(dark, 0.85),
      withAlpha(dark, 0),
    ]);
    pen.fillRect(0, 0, 26, 26);
  });
const flame = ([white, color, dark]: Material) =>
  picture(40, 52, (pen) => symbol(pen, 'small-fire', 0, 6, 40, [dark, color, white], withAlpha(dark, 0.5)));

const hitHeal = (material: Material): Part[] => [
  { picture: light(material, 170, 0.7), moves: { effect: [...grow(14, 0.6, 1.1), fadeOut(8, 24)] } },
  {
    picture: ring(material, 170),
    at: { y: 62, scaleY: 0.36 },
    moves: { effect: [...grow(14, 0.5, 1.1), fadeOut(10, 22)] },
  },
  ...rising(plus, 5, 110, 110, 24),
];

// Lasting effects

/** Bubble around the whole body. */
const sphere = ([white, color, dark]: Material): Part[] => [
  {
    picture: picture(170, 200, (pen) => {
      pen.scale(1, 200 / 170);
      pen.fillStyle = glow(pen, 85, 85, 84, [
        withAlpha(color, 0.04),
        withAlpha(color, 0.08),
        withAlpha(color, 0.2),
        withAlpha(white, 0.75),
        withAlpha(dark, 0),
      ]);
      pen.fillRect(0, 0, 170, 170);
      pen.fillStyle = withAlpha(white, 0.5);
      pen.beginPath();
      pen.ellipse(52, 44, 20, 10, -0.8, 0, 7);
      pen.fill();
    }),
    moves: { ...repeated(changeAlpha(0.75, 1)), effect: [...grow(8, 0.4, 1.15), fadeOut(8, 16)] },
  },
];
/** Icon of the material above the head. */
const tag = (material: Material): Part[] => [
  {
    picture: signOf(material, 46, '#1c1430'),
    at: { y: -14 },
    moves: {
      ...repeated(animate('y', [0, 0, 'inOut'], [LOOP_FRAMES / 2, -6, 'inOut'], [LOOP_FRAMES, 0])),
      effect: [...grow(6, 0.4, 1.4), animate('y', [0, 0, 'out'], [20, -26]), fadeOut(14, 22)],
    },
  },
];
/** Stars that circle around the head. Those behind it are smaller. */
function orbit(material: Material): Part[] {
  const star = signOf(material, 30, '#7a4a08');
  const circling = (i: number): Track[] => {
    const angle = (frame: number) => 2 * Math.PI * (frame / LOOP_FRAMES + i / 3);
    const frames = Array.from({ length: 13 }, (_, k) => k * 3);
    return [
      animate('x', ...frames.map((f): [number, number] => [f, 40 * Math.cos(angle(f))])),
      animate('y', ...frames.map((f): [number, number] => [f, 11 * Math.sin(angle(f))])),
      animate('scaleX', ...frames.map((f): [number, number] => [f, 0.85 + 0.25 * Math.sin(angle(f))])),
      animate('scaleY', ...frames.map((f): [number, number] => [f, 0.85 + 0.25 * Math.sin(angle(f))])),
    ];
  };
  return [0, 1, 2].map((i) => ({ picture: star, moves: { ...repeated(...circling(i)), effect: circling(i) } }));
}
/** Light around the feet. */
const circle = (material: Material): Part[] => [
  {
    picture: ring(material, 130, 0.2),
    at: { scaleY: 0.38 },
    moves: { ...repeated(changeAlpha(0.6, 1)), effect: [...grow(12, 0.4, 1.3), fadeOut(8, 20)] },
  },
];

/** Comet with its head at the position of the effect and a tail behind it. */
const comet = (material: Material): Part[] => {
  const [white, color, dark] = material;
  const tail = picture(150, 44, (pen) => {
    const gradient = pen.createLinearGradient(0, 0, 150, 0);
    gradient.addColorStop(0, withAlpha(dark, 0));
    gradient.addColorStop(0.6, withAlpha(color, 0.55));
    gradient.addColorStop(1, withAlpha(white, 0.95));
    pen.fillStyle = gradient;
    pen.beginPath();
    pen.moveTo(0, 22);
    pen.quadraticCurveTo(110, 0, 148, 10);
    pen.quadraticCurveTo(152, 22, 148, 34);
    pen.quadraticCurveTo(110, 44, 0, 22);
    pen.fill();
  });
  return [
    { picture: tail, pivot: [138, 22], moves: repeated(animate('scaleX', [0, 0.9], [3, 1.1], [6, 0.9])) },
    { picture: light(material, 74), moves: repeated(animate('scaleX', [0, 1], [3, 1.15], [6, 1])) },
  ];
};
const arrow = ([white, color, dark]: Material): Part[] => [
  { picture: spark([white, color, dark], 130, 14), pivot: [118, 7], moves: repeated(changeAlpha(0.7, 0.7)) },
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
    moves: repeated(),
  },
];

/** Clouds along the ground. */
const dust = (material: Material): Part[] => {
  const cloud = light(material, 70, 0.8);
  return [-1, -0.45, 0.1, 0.6, 1].map((side, i) => ({
    picture: cloud,
    at: { x: 34 * side, y: -6 - 6 * (i % 2) },
    moves: { effect: [...grow(16, 0.4, 1.1), animate('x', [0, 0, 'out'], [16, 34 * side]), fadeOut(5, 16)] },
  }));
};

/** Drawing functions of buffs by the material in their names. All others are circles. */
const BUFFS: Readonly<Record<string, (material: Material) => Part[]>> = {
  shield: sphere,
  reflect: sphere,
  stun: orbit,
  silence: tag,
  weaken: circle,
  rage: (material) => [...circle(material), ...rising(flame(material), 6, 90, 80, LOOP_FRAMES)],
  fire: (material) => rising(flame(material), 8, 96, 100, LOOP_FRAMES),
  poison: (material) => rising(bubble(material), 9, 96, 110, LOOP_FRAMES),
  heal: () => rising(plus, 6, 90, 110, LOOP_FRAMES),
  anger: (material) => [...hitSpell(material).slice(0, 2), ...tag(material)],
};

function partsOf(name: string): Part[] {
  const [kind, materialName] = name.split('_');
  const material = materialOf(name);
  if (material === materials.dust) return dust(material);
  if (kind === 'fly') return materialName === 'arrow' ? arrow(material) : comet(material);
  if (kind === 'burst') return burst(material);
  if (kind === 'buff') return (BUFFS[materialName] ?? circle)(material);
  if (materialName === 'heal') return hitHeal(material);
  return materialName === 'blow' ? hitBlow(material) : hitSpell(material);
}

/** Creates the skeleton of a battle effect. The action `effect` plays once. All other actions are loops. */
export function spellPuppet(name: string): Puppet {
  const parts = partsOf(name);
  const duration = (action: string) =>
    Math.max(1, ...parts.flatMap(({ moves }) => (moves[action] ?? []).map(({ keys }) => keys.at(-1)?.frame ?? 0)));
  // Every effect needs the actions `move` and `effect`, because the client may play it with either.
  if (!parts.some(({ moves }) => moves.move)) {
    const [first] = parts;
    parts[0] = { ...first, moves: { ...first.moves, ...repeated(changeAlpha(0.6, 1)) } };
  }
  if (!parts.some(({ moves }) => moves.effect)) {
    parts.push({ picture: light(materialOf(name), 150), moves: { effect: [...grow(10, 0.4, 1.1), fadeOut(4, 12)] } });
  }
  return puppet(
    parts,
    Object.fromEntries(['effect', 'effect1', 'move', 'stand'].map((action) => [action, duration(action)])),
  );
}
