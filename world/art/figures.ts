import type { Canvas } from '@napi-rs/canvas';
import type { Action, Bone, Key, Skeleton, Slot, Track } from '../../src/engine/skeleton/format';
import { type Colors, chance, figure, GRADES, glow, newCanvas, type Pen, pick, shade, style, symbol } from './canvas';
import { BEASTS, personOf } from './people';

/** A skeleton with its pictures by name. */
export interface Puppet {
  skeleton: Skeleton;
  pictures: Record<string, Canvas>;
}

const FRAME_RATE = 30;

const track = (
  target: string,
  property: Track['property'],
  ...keys: [frame: number, value: number, ease?: Key['ease']][]
): Track => ({
  target,
  property,
  keys: keys.map(([frame, value, ease = 'inOut']) => ({ frame, value, ease })),
});
const once = (name: string, frames: number, tracks: Track[], landsAt?: number): Action => ({
  name,
  frames,
  times: 1,
  tracks,
  events: landsAt === undefined ? [] : [{ frame: landsAt, name: 'hit' }],
});
const loop = (name: string, frames: number, tracks: Track[]): Action => ({ name, frames, tracks });
/** There and back in one cycle. */
const sway = (target: string, property: Track['property'], frames: number, size: number): Track =>
  track(target, property, [0, 0], [frames / 2, size], [frames, 0]);
const pulse = (target: string, property: Track['property'], frames: number, from: number, to: number): Track =>
  track(target, property, [0, from], [frames / 2, to], [frames, from]);

/**
 * What every figure can do. All hang on the bones "root" at the feet, "body" at the hips and "hand"; those with legs
 * have "left" and "right" too. An attack lands with its one event.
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

function picture(width: number, height: number, draw: (pen: Pen) => void): Canvas {
  const canvas = newCanvas(width, height);
  draw(canvas.getContext('2d'));
  return canvas;
}

const WEAPONS =
  'broadsword shining-sword spear-hook battle-axe wizard-staff bow-arrow flat-hammer trident crystal-wand war-pick'.split(
    ' ',
  );
const STEEL = ['#ffffff', '#c8d6ee', '#7187ac'];

/** Someone on two legs, `s` times 180 high. */
async function fighter(name: string, s: number, arm = pick(WEAPONS, name)): Promise<Puppet> {
  const person = personOf(name);
  const size = 128 * s;
  const body = newCanvas(size, size);
  const pen = body.getContext('2d');
  pen.drawImage(await figure(person, size > 256 ? 1024 : 256), 0, 0, size, size);
  // The clothes go on in the colour in which the picture ends.
  const [r, g, b] = pen.getImageData(Math.round(size * 0.47), Math.round(size * 0.9), 1, 1).data;
  const cloth = `rgb(${r},${g},${b})`;
  const dark = `rgb(${Math.round(r * 0.55)},${Math.round(g * 0.55)},${Math.round(b * 0.6)})`;

  const skirt = picture(96 * s, 50 * s, (p) => {
    p.scale(s, s);
    p.fillStyle = shade(p, 0, 50, [cloth, dark]);
    p.beginPath();
    p.moveTo(14, 0);
    p.lineTo(82, 0);
    p.quadraticCurveTo(90, 30, 94, 42);
    p.quadraticCurveTo(48, 56, 2, 42);
    p.quadraticCurveTo(8, 30, 14, 0);
    p.fill();
    p.fillStyle = shade(p, 2, 12, style.gold);
    p.fillRect(13, 3, 70, 8);
    p.fillStyle = '#6fc3ff';
    p.fillRect(44, 4.5, 9, 5);
  });
  const leg = picture(26 * s, 44 * s, (p) => {
    p.scale(s, s);
    p.fillStyle = dark;
    p.fillRect(6, 0, 14, 30);
    p.fillStyle = shade(p, 22, 44, ['#8a5a34', '#4a2c18']);
    p.beginPath();
    p.roundRect(4, 24, 21, 19, 6);
    p.fill();
  });
  const hasOwn = /mage|fairy/.test(person);
  const weapon = picture(86 * s, 86 * s, (p) => {
    if (!hasOwn) symbol(p, arm, 4 * s, 4 * s, 78 * s, STEEL);
  });

  const bones: Bone[] = [
    { name: 'root' },
    { name: 'left', parent: 'root', x: -15 * s, y: -42 * s },
    { name: 'right', parent: 'root', x: 15 * s, y: -42 * s },
    { name: 'body', parent: 'root', y: -42 * s },
    { name: 'hand', parent: 'body', x: 42 * s, y: -32 * s },
  ];
  const part = (name: string, bone: string, pivotX: number, pivotY: number): Slot => ({
    name,
    bone,
    pictures: [{ name: name === 'right leg' ? 'left leg' : name, pivotX: pivotX * s, pivotY: pivotY * s }],
  });
  const slots = [
    part('left leg', 'left', 12, 4),
    part('right leg', 'right', 12, 4),
    part('skirt', 'body', 48, 34),
    // Not quite in its middle, as their wands reach out to one side.
    part('body', 'body', 60, 146),
    part('weapon', 'hand', 20, 66),
  ];
  return {
    skeleton: { frameRate: FRAME_RATE, bones, slots, actions: actions(true, s) },
    pictures: { 'left leg': leg, skirt, body, weapon },
  };
}

/** A beast in one piece; like everyone it looks to the right. */
async function beast(name: string, kind: string, s: number): Promise<Puppet> {
  const size = 150 * s;
  const body = newCanvas(size, size);
  const pen = body.getContext('2d');
  if (LOOK_LEFT.has(kind)) {
    pen.translate(size, 0);
    pen.scale(-1, 1);
  }
  pen.drawImage(await figure(kind, size > 256 ? 512 : 256), 0, 0, size, size);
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
const LOOK_LEFT = new Set(['dragon', 'sauropod', 'boar', 'ox', 'ram', 'horse', 'unicorn', 'gorilla', 'crocodile']);

/** Figures with a meaning of their own. */
const special: Record<string, (name: string) => Promise<Puppet>> = {
  // The heroine of the login screen: her middle is at her place, and her sword is raised.
  denglu: async () => {
    const puppet = await fighter('login_nv', 3.3, 'broadsword');
    const [root] = puppet.skeleton.bones;
    const hand = puppet.skeleton.bones.at(-1) as Bone;
    root.x = -14;
    root.y = 330;
    hand.rotation = -44;
    return puppet;
  },
  liaotianrukou: (name) => beast(name, 'owl', 0.62),
  huoce: (name) => beast(name, 'horse', 1.1),
};

/** The figure of a name, about 180 high, with its feet at its place. Names with "boss", "guai" or "monster" are beasts. */
export function figurePuppet(name: string): Promise<Puppet> {
  const own = special[name];
  if (own) return own(name);
  const isBeast = /boss|guai|monster|pet/.test(name);
  return isBeast ? beast(name, pick(BEASTS, name), /boss/.test(name) ? 1.5 : 0.9) : fighter(name, 1);
}

const SPELLS =
  'fire-ring lightning-arc frozen-ring star-swirl wind-slap sun-radiations ice-spear flaming-arrow magic-swirl fireball snowflake-1 poison-cloud'.split(
    ' ',
  );

/** A battle effect: `effect` bursts once, `effect1` glows on, `move` flies. */
export function spellPuppet(name: string): Puppet {
  const colors: Colors = GRADES[2 + Math.floor(chance(name) * 6)];
  const light = picture(200, 200, (p) => {
    p.fillStyle = glow(p, 100, 100, 100, [`${colors[0]}ee`, `${colors[1]}77`, `${colors[1]}00`]);
    p.fillRect(0, 0, 200, 200);
  });
  const sign = picture(130, 130, (p) =>
    symbol(p, pick(SPELLS, name), 8, 8, 114, ['#ffffff', colors[0], colors[1]], null),
  );
  const slot = (name: string, size: number): Slot => ({
    name,
    bone: name,
    pictures: [{ name, pivotX: size / 2, pivotY: size / 2 }],
  });
  const turning = (frames: number) => [track('sign', 'rotation', [0, 0, 'linear'], [frames, 360])];
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [{ name: 'root' }, { name: 'light', parent: 'root' }, { name: 'sign', parent: 'root' }],
      slots: [slot('light', 200), slot('sign', 130)],
      actions: [
        once(
          'effect',
          18,
          [
            ...['light', 'sign'].flatMap((bone) => [
              track(bone, 'scaleX', [0, 0.3, 'out'], [18, 1.5]),
              track(bone, 'scaleY', [0, 0.3, 'out'], [18, 1.5]),
              track(bone, 'alpha', [0, 1], [10, 1], [18, 0]),
            ]),
            track('sign', 'rotation', [0, -50, 'out'], [18, 40]),
          ],
          6,
        ),
        loop('effect1', 40, [pulse('light', 'alpha', 40, 0.6, 1), ...turning(40)]),
        loop('move', 16, [pulse('light', 'scaleX', 16, 0.9, 1.1), ...turning(16)]),
        loop('stand', 40, [pulse('light', 'alpha', 40, 0.6, 1), ...turning(40)]),
      ],
    },
    pictures: { light, sign },
  };
}
