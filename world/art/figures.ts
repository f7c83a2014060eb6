import type { Canvas, Image } from '@napi-rs/canvas';
import type { Action, Bone, Key, Skeleton, Slot, Track } from '../../src/engine/skeleton/format';
import type { Style } from '../content/costumes';
import { petOf } from '../growth/pets/kinds';
import { petPuppet } from '../growth/pets/look';
import { weaponLooks } from '../hero/growth/beyond/weapons';
import { drawArms } from './arms';
import { BACK, drawBack } from './backs';
import { glow, newCanvas, type Pen, pick, symbol } from './canvas';
import { cloak, coat, forearm, leg, type Outfit } from './clothes';
import { drawCrown } from './crowns';
import { addLight } from './light';
import { type Character, characterOf, drawCharacter, drawPlainCharacter } from './people';
import { drawCloak, drawShoulders, drawSkirt } from './regalia';
import { drawThing } from './things';

/** Skeleton with its pictures by name. */
export interface Puppet {
  skeleton: Skeleton;
  pictures: Record<string, Canvas>;
}

const FRAME_RATE = 30;

export const track = (
  target: string,
  property: Track['property'],
  ...keys: [frame: number, value: number, ease?: Key['ease']][]
): Track => ({
  target,
  property,
  keys: keys.map(([frame, value, ease = 'inOut']) => ({ frame, value, ease })),
});
export const once = (name: string, frames: number, tracks: Track[], landsAt?: number): Action => ({
  name,
  frames,
  times: 1,
  tracks,
  events: landsAt === undefined ? [] : [{ frame: landsAt, name: 'hit' }],
});
export const loop = (name: string, frames: number, tracks: Track[]): Action => ({ name, frames, tracks });
/** Moves a property to `size` and back in one cycle. */
const sway = (target: string, property: Track['property'], frames: number, size: number): Track =>
  track(target, property, [0, 0], [frames / 2, size], [frames, 0]);
const pulse = (target: string, property: Track['property'], frames: number, from: number, to: number): Track =>
  track(target, property, [0, from], [frames / 2, to], [frames, from]);

/**
 * Actions that every figure has. They use the bones "root" at the feet, "body" at the hips and "hand", and for figures with
 * legs also "left" and "right". The event of an attack marks the moment of the hit.
 */
export function actions(hasLegs: boolean, s: number): Action[] {
  const step = (frames: number): Track[] =>
    hasLegs
      ? [
          track('left', 'rotation', [0, 26], [frames / 2, -26], [frames, 26]),
          track('right', 'rotation', [0, -26], [frames / 2, 26], [frames, -26]),
          track('body', 'y', [0, 0], [frames / 4, -3 * s], [frames / 2, 0], [(frames * 3) / 4, -3 * s], [frames, 0]),
        ]
      : [
          track('root', 'y', [0, 0, 'out'], [frames / 2, -16 * s, 'in'], [frames, 0]),
          track('body', 'scaleY', [0, 0.94], [frames / 2, 1.05], [frames, 0.94]),
        ];
  const stand = (frames: number, size = 1) => [
    sway('body', 'y', frames, 3 * s * size),
    pulse('body', 'scaleY', frames, 1, 1 - 0.012 * size),
    sway('hand', 'rotation', frames, 5 * size),
  ];
  const strike = (lunge: number, turn: number, at: number, end: number): Track[] => [
    track('root', 'x', [0, 0], [at - 4, -10 * s, 'in'], [at, lunge * s, 'hold'], [at + 4, lunge * s], [end, 0]),
    track('body', 'rotation', [0, 0], [at - 4, -12, 'in'], [at, 14], [end, 0]),
    track('hand', 'rotation', [0, 0], [at - 4, -turn, 'in'], [at, turn * 0.8], [end, 0]),
  ];
  const down: Track[] = [
    track('root', 'rotation', [0, 0, 'in'], [14, -86, 'out'], [18, -80], [22, -86]),
    track('root', 'y', [0, 0], [22, -8 * s]),
  ];
  return [
    loop('stand', 44, stand(44)),
    loop('idle', 60, stand(60, 1.4)),
    loop('walk', 24, step(24)),
    loop('move', 24, step(24)),
    loop('fly', 30, [sway('root', 'y', 30, -18 * s), track('body', 'rotation', [0, 14])]),
    once('hit', 12, [
      track('root', 'x', [0, 0, 'out'], [3, -14 * s], [12, 0]),
      track('body', 'rotation', [0, 0, 'out'], [3, -13], [12, 0]),
    ]),
    once('atk1', 22, strike(26, 70, 10, 22), 10),
    once('atk2', 32, [...strike(46, 110, 18, 32), track('root', 'y', [0, 0, 'out'], [12, -40 * s, 'in'], [18, 0])], 18),
    once('atk3', 36, [...strike(20, 150, 20, 36), track('body', 'scaleX', [0, 1], [14, 1.12], [20, 1])], 20),
    loop('atk2pre', 16, [sway('body', 'x', 4, 2 * s), track('hand', 'rotation', [0, -60])]),
    once('die', 24, down),
    once('rebirthstart', 24, down),
    once('rebirth', 24, [
      track('root', 'rotation', [0, -86], [18, 6], [24, 0]),
      track('root', 'y', [0, -8 * s], [18, 0]),
    ]),
    ...['weapon', 'area', 'effect1', 'meixiaoxi', 'stand1'].map((name) => loop(name, 44, stand(44))),
    ...['mining', 'jingxing', 'stand3', 'stand5', 'stand7', 'tuodong'].map((name) =>
      loop(name, 22, strike(6, 60, 10, 22)),
    ),
    ...['xingxiaoxi', 'stand2', 'stand4', 'stand6'].map((name) => loop(name, 24, step(24))),
    once('effect', 22, strike(26, 70, 10, 22), 10),
  ];
}

export function picture(width: number, height: number, draw: (pen: Pen) => void): Canvas {
  const canvas = newCanvas(width, height);
  draw(canvas.getContext('2d'));
  return canvas;
}

/** Icons of weapons whose handles are in the lower left corner. */
const WEAPONS =
  'broadsword relic-blade gladius katana battle-axe sharp-axe war-pick warhammer thor-hammer flanged-mace crystal-wand fairy-wand torch'.split(
    ' ',
  );
/** The icon of the bow shows the arrow next to it; a figure holds a bow with the arrow on its string. */
const held = (arm: string): string => (arm === 'bow-arrow' ? 'high-shot' : arm);
const STEEL = ['#ffffff', '#c8d6ee', '#7187ac'];
const SKINS: Record<string, string> = {
  light: '#ffd7c2',
  'medium-light': '#eebfaa',
  medium: '#c68d7b',
  genie: '#26c9fc',
};

/** Height of the waist above the feet. The bust ends there. */
const WAIST = 70;
/** Position of the elbows relative to the waist. */
const ELBOW = { x: 28, y: 9 };
/** Horizontal distance from the elbow to the hand. */
const REACH = 12.5;

/** Width of the outline around each part. */
const LINE = 1.6;

/** Derives the colours of the clothes from the lowest row of the bust. */
function outfitOf(person: string, bust: Image): Outfit {
  const { width, height } = bust;
  const pen = newCanvas(width, 1).getContext('2d');
  pen.drawImage(bust, 0, -Math.round(height * 0.89));
  const row = pen.getImageData(0, 0, width, 1).data;
  const colorAt = (x: number) => [...row.subarray(4 * Math.round(x)).subarray(0, 3)];
  const edge = row.findIndex((value, i) => i % 4 === 3 && value > 250) >> 2;
  const [red, green, blue] = colorAt(width * 0.32);
  const [tone] = /(?:medium-)?light$|medium$|genie/.exec(person) ?? ['light'];
  return {
    cloth: `rgb(${[red, green, blue]})`,
    shadow: `rgb(${[red, green, blue].map((c) => Math.round(c * 0.62))})`,
    sleeve: `rgb(${colorAt(edge + width * 0.034)})`,
    skin: SKINS[tone],
    cloak: blue > red ? ['#e2503f', '#8d1f2e'] : ['#4b80e0', '#223f8f'],
    isLong: /woman|princess/.test(person),
  };
}

/** Creates a figure with two legs. Its height is 180 times `s`. */
async function fighter(name: string, s: number, weapon?: string): Promise<Puppet> {
  const who = characterOf(name);
  const arm = weapon ?? (who.weapon || pick(WEAPONS, name));
  const person = who.being;
  const size = Math.round(118 * s);
  const portrait = await drawCharacter(who, size);
  // The icons of mages already hold a staff.
  const isArmed = /mage/.test(person);
  const draw = (width: number, height: number, paint: (pen: Pen) => void) =>
    picture(width * s, height * s, (pen) => {
      pen.scale(s, s);
      paint(pen);
    });
  const outfit = outfitOf(person, await drawPlainCharacter(who, size));
  /** Each part has an outline of its own, so that parts stay distinguishable in motion. */
  const part = (...[width, height, paint]: Parameters<typeof draw>) =>
    addLight(draw(width, height, paint), { line: LINE * s });
  if (who.style) return costumed(who.style, s, { outfit, portrait, part, draw });
  const pictures: Record<string, Canvas> = {
    cloak: part(108, 104, (pen) => {
      pen.translate(2, 0);
      cloak(pen, outfit);
    }),
    leg: part(30, 52, (pen) => {
      pen.translate(2, 1);
      leg(pen, outfit);
    }),
    coat: part(112, 90, (pen) => {
      pen.translate(56, 23);
      coat(pen, outfit);
      pen.translate(-ELBOW.x, -ELBOW.y);
      forearm(pen, outfit, -REACH);
    }),
    body: portrait,
    weapon: part(112, 150, (pen) => {
      if (isArmed) return;
      pen.translate(20, 82);
      pen.save();
      pen.translate(REACH, 34);
      pen.rotate(-0.45);
      // Bows are wide and have no handle below the hand.
      const [length, hilt] = /shot|bow/.test(held(arm)) ? [70, 10] : [86, 18];
      symbol(pen, held(arm), -hilt, hilt - length, length, STEEL, '#33466f');
      pen.restore();
      forearm(pen, outfit, REACH);
    }),
  };

  const slot = slots(s);
  const worn = [
    slot('cloak', 'body', 54, 33),
    slot('leg', 'left', 14, 3),
    slot('leg', 'right', 14, 3),
    slot('coat', 'body', 56, 23),
    // The staff in the icon of a mage extends to the right.
    slot('body', 'body', isArmed ? 53 : 59, 110),
    slot('weapon', 'hand', 20, 82),
  ];
  return {
    skeleton: { frameRate: FRAME_RATE, bones: bonesOf(s), slots: worn, actions: actions(true, s) },
    pictures,
  };
}
const bonesOf = (s: number): Bone[] => [
  { name: 'root' },
  { name: 'left', parent: 'root', x: -14 * s, y: -46 * s },
  { name: 'right', parent: 'root', x: 12 * s, y: -46 * s },
  { name: 'body', parent: 'root', y: -WAIST * s },
  { name: 'hand', parent: 'body', x: ELBOW.x * s, y: -ELBOW.y * s },
];
const slots =
  (s: number) =>
  (name: string, bone: string, pivotX: number, pivotY: number): Slot => ({
    name: `${bone} ${name}`,
    bone,
    pictures: [{ name, pivotX: pivotX * s, pivotY: pivotY * s }],
  });

// Figures in costumes

type Painter = (width: number, height: number, paint: (pen: Pen) => void) => Canvas;
const SIDES = { right: 1, left: -1 } as const;
/** Horizontal position of each spark, and the fraction of the movement at which it starts to rise. */
const SPARKS = [
  [-44, 0],
  [38, 0.15],
  [-16, 0.3],
  [56, 0.4],
] as const;
const SPARKLING = 0.6;

function costumed(
  style: Style,
  s: number,
  { outfit, portrait, part, draw }: { outfit: Outfit; portrait: Canvas; part: Painter; draw: Painter },
): Puppet {
  const { back, light, trim, cloth } = style;
  const own: Outfit = { ...outfit, shadow: outfit.shadow, sleeve: cloth, boots: trim };
  const pictures: Record<string, Canvas> = {
    glow: draw(210, 210, (pen) => {
      pen.globalAlpha = 0.5;
      pen.fillStyle = glow(pen, 105, 105, 105, [light, `${light}66`, `${light}00`]);
      pen.fillRect(0, 0, 210, 210);
    }),
    cloak: part(140, 124, (pen) => {
      pen.translate(70, 8);
      drawCloak(pen, style);
    }),
    leg: part(30, 52, (pen) => {
      pen.translate(2, 1);
      leg(pen, own);
    }),
    coat: part(124, 98, (pen) => {
      pen.translate(62, 23);
      drawSkirt(pen, style, outfit.shadow);
      pen.translate(-ELBOW.x, -ELBOW.y);
      forearm(pen, own, -REACH);
    }),
    body: portrait,
    crown: part(140, 166, (pen) => {
      pen.translate(70, 158);
      drawShoulders(pen, style);
      drawCrown(pen, style.crown);
    }),
    weapon: part(190, 206, (pen) => {
      pen.translate(50, 112);
      pen.save();
      pen.translate(REACH, 34);
      pen.rotate(TILT);
      drawArms(pen, style.arms);
      pen.restore();
      forearm(pen, own, REACH);
    }),
    spark: draw(18, 18, (pen) => {
      pen.fillStyle = glow(pen, 9, 9, 9, ['#ffffff', light, `${light}00`]);
      pen.fillRect(0, 0, 18, 18);
    }),
    ...(back && {
      back: part(BACK.width, BACK.height, (pen) => {
        pen.translate(BACK.x, BACK.y);
        drawBack(pen, back);
      }),
    }),
  };
  const slot = slots(s);
  const sides = back ? Object.entries(SIDES) : [];
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [
        ...bonesOf(s),
        ...sides.map(([side, scaleX]) => ({
          name: `${side} wing`,
          parent: 'body',
          x: 4 * scaleX * s,
          y: -42 * s,
          scaleX,
        })),
        ...SPARKS.map(([x], i) => ({ name: `spark ${i}`, parent: 'root', x: x * s, y: -40 * s })),
      ],
      slots: [
        slot('glow', 'body', 105, 128),
        ...sides.map(([side]) => slot('back', `${side} wing`, BACK.x, BACK.y)),
        slot('cloak', 'body', 70, 44),
        slot('leg', 'left', 14, 3),
        slot('leg', 'right', 14, 3),
        slot('coat', 'body', 62, 23),
        slot('body', 'body', 59, 110),
        slot('crown', 'body', 70, 158),
        slot('weapon', 'hand', 50, 112),
        ...SPARKS.map((_, i) => ({ ...slot('spark', `spark ${i}`, 9, 9), alpha: 0 })),
      ],
      actions: actions(true, s).map((action) => ({
        ...action,
        tracks: [
          ...action.tracks,
          ...sides.flatMap(([side]) => beat(`${side} wing`, action.frames)),
          ...sparkle(action.frames, s),
        ],
      })),
    },
    pictures,
  };
}
const TILT = 0.3;
/** Movement of the wings and other objects behind the shoulders. */
const beat = (wing: string, frames: number): Track[] => [
  pulse(wing, 'scaleX', frames, 1, 0.86),
  sway(wing, 'rotation', frames, wing.startsWith('left') ? 4 : -4),
];
const sparkle = (frames: number, s: number): Track[] =>
  SPARKS.flatMap(([, from], i) => {
    const [first, last] = [Math.round(from * frames), Math.round((from + SPARKLING) * frames)];
    const middle = Math.round((first + last) / 2);
    const begin = first ? ([[0, 0]] as [number, number][]) : [];
    return [
      track(`spark ${i} spark`, 'alpha', ...begin, [first, 0], [middle, 1], [last, 0]),
      track(`spark ${i}`, 'y', ...begin, [first, 0], [last, -90 * s]),
    ];
  });

/** Beings whose icons end at the waist. */
const BUSTS = /^troll$|genie$/;
/** Parts of a cloud: x, y and radius. */
const PUFFS = [
  [0.1, 0.92, 0.05],
  [0.21, 0.89, 0.075],
  [0.36, 0.87, 0.095],
  [0.53, 0.89, 0.08],
  [0.67, 0.86, 0.1],
  [0.81, 0.9, 0.07],
  [0.91, 0.925, 0.045],
] as const;
/** Adds a cloud from which the figure rises. */
function risen(figure: Canvas, size: number): Canvas {
  const cloud = picture(size, size, (pen) => {
    pen.scale(size, size);
    const light = pen.createLinearGradient(0, 0.77, 0, 0.97);
    light.addColorStop(0, '#ffffff');
    light.addColorStop(1, '#a9b6d6');
    pen.fillStyle = light;
    pen.beginPath();
    pen.rect(0.1, 0.9, 0.81, 0.058);
    for (const [x, y, r] of PUFFS) {
      pen.moveTo(x + r, y);
      pen.arc(x, y, r, 0, 2 * Math.PI);
    }
    pen.fill();
  });
  return picture(size, size, (pen) => {
    pen.drawImage(figure, 0, 0);
    pen.drawImage(addLight(cloud, { line: LINE }), 0, 0);
  });
}

/** Scales relative to a hero. */
const MONSTER = 1.1;
const BOSS = 2.5;
/**
 * Creates a beast that consists of a single picture. The icon looks to the left, so it is mirrored to look to the right
 * like all figures.
 */
async function beast(name: string, who: Character, s: number): Promise<Puppet> {
  const size = Math.round(150 * s);
  const figure = await drawCharacter(who, size, true, who.isBoss ? 0.009 : undefined);
  const body = BUSTS.test(who.being) ? risen(figure, size) : figure;
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [{ name: 'root' }, { name: 'body', parent: 'root' }, { name: 'hand', parent: 'body' }],
      slots: [{ name, bone: 'body', pictures: [{ name: 'body', pivotX: size / 2, pivotY: size * 0.95 }] }],
      actions: actions(false, s),
    },
    pictures: { body },
  };
}

/** Draws the figure with a higher resolution, for screens that enlarge it. */
async function detailed(name: string, by: number, arm?: string): Promise<Puppet> {
  const { skeleton, pictures } = await fighter(name, by, arm);
  const [root, ...others] = skeleton.bones;
  const whole = { name: 'whole', scaleX: 1 / by, scaleY: 1 / by };
  return { skeleton: { ...skeleton, bones: [whole, { ...root, parent: whole.name }, ...others] }, pictures };
}

/** Figures that screens request by a fixed name. */
const special: Record<string, (name: string) => Promise<Puppet>> = {
  // Main roles
  '1_1_nvzhujue': (name) => detailed(name, 4, 'broadsword'),
  '2_2_nanzhujue': (name) => detailed(name, 4, 'relic-blade'),
  // Heroine of the login screen. Her position refers to her centre instead of her feet.
  denglu: async (name) => {
    const puppet = await fighter(name, 3.1, 'broadsword');
    Object.assign(puppet.skeleton.bones[0], { x: -14, y: 150 });
    return puppet;
  },
  liaotianrukou: (name) => beast(name, { being: 'owl', isBeast: true }, 0.62),
  huoce: (name) => beast(name, { being: 'horse', isBeast: true }, 1.1),
};

/** Creates the floating weapon of a card. */
function weaponPuppet(card: number): Puppet {
  const [, sign, hue] = weaponLooks[card] ?? weaponLooks[11];
  const size = 200;
  const middle = size / 2;
  const body = picture(size, size, (pen) => {
    pen.fillStyle = glow(pen, middle, middle, middle, ['rgba(255,240,190,0.6)', 'rgba(255,210,120,0)']);
    pen.fillRect(0, 0, size, size);
    drawThing(pen, [sign, hue], middle, middle, size * 0.8);
  });
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: -14 }, { name: 'hand', parent: 'body' }],
      slots: [{ name: 'weapon', bone: 'body', pictures: [{ name: 'body', pivotX: middle, pivotY: size * 0.94 }] }],
      actions: actions(false, 1.6),
    },
    pictures: { body },
  };
}

/**
 * Creates the figure for a name. It is about 180 high, with its feet at (0, 0). Names that contain "boss", "guai" or "monster"
 * stand for beasts.
 */
export function figurePuppet(name: string): Promise<Puppet> {
  const own = special[name];
  if (own) return own(name);
  const [, weapon] = /^weapon-(\d+)/.exec(name) ?? [];
  if (weapon) return Promise.resolve(weaponPuppet(Number(weapon)));
  const pet = petOf(name);
  if (pet) return petPuppet(pet, (size) => actions(false, size));
  const who = characterOf(name);
  if (who.isBeast) return beast(name, who, who.isBoss ? BOSS : MONSTER);
  return who.style ? detailed(name, 2) : fighter(name, 1);
}

/** Draws a standing figure with its feet at (x, y). `s` is the scale relative to battles. */
export async function paintFigure(pen: Pen, name: string, x: number, y: number, s: number): Promise<void> {
  const who = characterOf(name);
  const { skeleton, pictures } = await (who.isBeast ? beast(name, who, s) : fighter(name, s));
  const places = new Map<string | undefined, { x: number; y: number; scale: number }>([
    [undefined, { x, y, scale: 1 }],
  ]);
  for (const { name: bone, parent, x: dx = 0, y: dy = 0, scaleX = 1 } of skeleton.bones) {
    const at = places.get(parent) ?? { x, y, scale: 1 };
    places.set(bone, { x: at.x + dx, y: at.y + dy, scale: scaleX });
  }
  for (const { bone, pictures: shown, alpha = 1 } of skeleton.slots) {
    const [{ name: picture, pivotX = 0, pivotY = 0 }] = shown;
    const at = places.get(bone) ?? { x, y, scale: 1 };
    if (!alpha) continue;
    pen.save();
    pen.translate(at.x, at.y);
    pen.scale(at.scale, 1);
    pen.drawImage(pictures[picture], -pivotX, -pivotY);
    pen.restore();
  }
}
