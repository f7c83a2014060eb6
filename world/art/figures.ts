import type { Canvas, Image } from '@napi-rs/canvas';
import type { Action, Bone, Key, Skeleton, Slot, Track } from '../../src/engine/skeleton/format';
import { FIGURE_SCALE } from '../content/cast';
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

/** An animated figure or effect: its skeleton and the pictures of its parts, by name. */
export interface Puppet {
  skeleton: Skeleton;
  pictures: Record<string, Canvas>;
}

const FRAME_RATE = 30;

/** Animates a property of a bone or slot. By default, the movement starts and ends slowly (`inOut`). */
export const track = (
  target: string,
  property: Track['property'],
  ...keys: [frame: number, value: number, ease?: Key['ease']][]
): Track => ({
  target,
  property,
  keys: keys.map(([frame, value, ease = 'inOut']) => ({ frame, value, ease })),
});
/** Creates an action that plays once. `hitFrame` is the frame at which an attack hits. */
export const once = (name: string, frames: number, tracks: Track[], hitFrame?: number): Action => ({
  name,
  frames,
  times: 1,
  tracks,
  events: hitFrame === undefined ? [] : [{ frame: hitFrame, name: 'hit' }],
});
/** Creates an action that is repeated. */
export const loop = (name: string, frames: number, tracks: Track[]): Action => ({ name, frames, tracks });
/** Moves a property from 0 to `distance` and back. */
const sway = (target: string, property: Track['property'], frames: number, distance: number): Track =>
  track(target, property, [0, 0], [frames / 2, distance], [frames, 0]);
/** Changes a property from one value to another and back. */
const pulse = (target: string, property: Track['property'], frames: number, from: number, to: number): Track =>
  track(target, property, [0, from], [frames / 2, to], [frames, from]);

/** Height of a beaten animal, relative to a standing one. */
const FLAT = 0.5;
/**
 * Returns the actions that every figure has. They move the bones "root" at the feet, "body" at the hips and "hand". If
 * the figure has legs, they also move the bones "left" and "right". All distances are multiplied by `scale`.
 *
 * Only enemies without legs need `beaten`. `slot` is the slot whose second picture shows the enemy beaten, and `height`
 * is the distance between the lower edge of this picture and the ground.
 */
export function actions(hasLegs: boolean, scale: number, beaten?: { slot: string; height: number }): Action[] {
  const walk = (frames: number): Track[] =>
    hasLegs
      ? [
          track('left', 'rotation', [0, 26], [frames / 2, -26], [frames, 26]),
          track('right', 'rotation', [0, -26], [frames / 2, 26], [frames, -26]),
          track(
            'body',
            'y',
            [0, 0],
            [frames / 4, -3 * scale],
            [frames / 2, 0],
            [(frames * 3) / 4, -3 * scale],
            [frames, 0],
          ),
        ]
      : [
          track('root', 'y', [0, 0, 'out'], [frames / 2, -16 * scale, 'in'], [frames, 0]),
          track('body', 'scaleY', [0, 0.94], [frames / 2, 1.05], [frames, 0.94]),
        ];
  const stand = (frames: number, strength = 1) => [
    sway('body', 'y', frames, 3 * scale * strength),
    pulse('body', 'scaleY', frames, 1, 1 - 0.012 * strength),
    sway('hand', 'rotation', frames, 5 * strength),
  ];
  /** Moves forward by `distance` and swings the hand by `angle` degrees. The attack hits at the frame `hit`. */
  const strike = (distance: number, angle: number, hit: number, end: number): Track[] => [
    track(
      'root',
      'x',
      [0, 0],
      [hit - 4, -10 * scale, 'in'],
      [hit, distance * scale, 'hold'],
      [hit + 4, distance * scale],
      [end, 0],
    ),
    track('body', 'rotation', [0, 0], [hit - 4, -12, 'in'], [hit, 14], [end, 0]),
    track('hand', 'rotation', [0, 0], [hit - 4, -angle, 'in'], [hit, angle * 0.8], [end, 0]),
  ];
  // People fall on their side. Animals would then seem to stand on their tails, so they collapse on the ground instead.
  const fallDown: Track[] = hasLegs
    ? [
        track('root', 'rotation', [0, 0, 'in'], [14, -86, 'out'], [18, -80], [22, -86]),
        track('root', 'y', [0, 0], [22, -8 * scale]),
      ]
    : [
        track('root', 'rotation', [0, 0, 'out'], [6, -24, 'in'], [14, 0]),
        track('root', 'y', [0, 0, 'in'], [14, (beaten?.height ?? 0) * FLAT]),
        track('body', 'scaleY', [0, 1], [10, 1, 'in'], [15, FLAT * 0.8, 'out'], [18, FLAT * 1.15], [22, FLAT]),
        track('body', 'scaleX', [0, 1], [10, 1, 'in'], [15, 1.2, 'out'], [18, 1.04], [22, 1.1]),
        ...(beaten ? [track(beaten.slot, 'picture', [0, 0], [4, 1])] : []),
      ];
  /** Brings each bone back to its usual position. */
  const getUp = fallDown
    .filter(({ property }) => property !== 'picture')
    .map(({ target, property, keys }) =>
      track(target, property, [0, keys[keys.length - 1].value], [20, keys[0].value]),
    );
  return [
    loop('stand', 44, stand(44)),
    loop('idle', 60, stand(60, 1.4)),
    loop('walk', 24, walk(24)),
    loop('move', 24, walk(24)),
    loop('fly', 30, [sway('root', 'y', 30, -18 * scale), track('body', 'rotation', [0, 14])]),
    once('hit', 12, [
      track('root', 'x', [0, 0, 'out'], [3, -14 * scale], [12, 0]),
      track('body', 'rotation', [0, 0, 'out'], [3, -13], [12, 0]),
    ]),
    once('atk1', 22, strike(26, 70, 10, 22), 10),
    once(
      'atk2',
      32,
      [...strike(46, 110, 18, 32), track('root', 'y', [0, 0, 'out'], [12, -40 * scale, 'in'], [18, 0])],
      18,
    ),
    once('atk3', 36, [...strike(20, 150, 20, 36), track('body', 'scaleX', [0, 1], [14, 1.12], [20, 1])], 20),
    loop('atk2pre', 16, [sway('body', 'x', 4, 2 * scale), track('hand', 'rotation', [0, -60])]),
    once('die', 24, fallDown),
    once('rebirthstart', 24, fallDown),
    once('rebirth', 24, getUp),
    ...['weapon', 'area', 'effect1', 'meixiaoxi', 'stand1'].map((name) => loop(name, 44, stand(44))),
    ...['mining', 'jingxing', 'stand3', 'stand5', 'stand7', 'tuodong'].map((name) =>
      loop(name, 22, strike(6, 60, 10, 22)),
    ),
    ...['xingxiaoxi', 'stand2', 'stand4', 'stand6'].map((name) => loop(name, 24, walk(24))),
    once('effect', 22, strike(26, 70, 10, 22), 10),
  ];
}

/** Draws a picture of this size. */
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
/**
 * Returns the icon of the weapon in a figure's hand. The icon `bow-arrow` shows the arrow beside the bow, so figures
 * hold `high-shot` instead, which shows the arrow on the string.
 */
const iconInHand = (weapon: string): string => (weapon === 'bow-arrow' ? 'high-shot' : weapon);
const STEEL = ['#ffffff', '#c8d6ee', '#7187ac'];
/** Colours of the skin. The key is the last part of the icon's name. */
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
const HAND_DISTANCE = 12.5;

/** Width of the outline around each part of a figure. */
const OUTLINE_WIDTH = 1.6;

/**
 * Derives the colours of the clothes from a row of pixels near the lower end of the bust. `being` is the name of the
 * bust's icon.
 */
function outfitOf(being: string, bust: Image): Outfit {
  const { width, height } = bust;
  const pen = newCanvas(width, 1).getContext('2d');
  pen.drawImage(bust, 0, -Math.round(height * 0.89));
  const row = pen.getImageData(0, 0, width, 1).data;
  const colorAt = (x: number) => [...row.subarray(4 * Math.round(x)).subarray(0, 3)];
  const edge = row.findIndex((value, i) => i % 4 === 3 && value > 250) >> 2;
  const [red, green, blue] = colorAt(width * 0.32);
  const [tone] = /(?:medium-)?light$|medium$|genie/.exec(being) ?? ['light'];
  return {
    cloth: `rgb(${[red, green, blue]})`,
    shadow: `rgb(${[red, green, blue].map((c) => Math.round(c * 0.62))})`,
    sleeve: `rgb(${colorAt(edge + width * 0.034)})`,
    skin: SKINS[tone],
    cloak: blue > red ? ['#e2503f', '#8d1f2e'] : ['#4b80e0', '#223f8f'],
    isLong: /woman|princess/.test(being),
  };
}

/**
 * Creates a person who is 180 × `scale` units high. The bust is the icon of the character, all other parts are drawn.
 * `weapon` replaces the character's own weapon.
 */
async function personPuppet(name: string, scale: number, weapon?: string): Promise<Puppet> {
  const character = characterOf(name);
  const { being, style } = character;
  const weaponIcon = iconInHand(weapon ?? (character.weapon || pick(WEAPONS, name)));
  const size = Math.round(118 * scale);
  const bust = await drawCharacter(character, size);
  // Mages hold a staff on their icon.
  const hasStaff = /mage/.test(being);
  const draw = (width: number, height: number, paint: (pen: Pen) => void) =>
    picture(width * scale, height * scale, (pen) => {
      pen.scale(scale, scale);
      paint(pen);
    });
  const outfit = outfitOf(being, await drawPlainCharacter(character, size));
  /** Draws a part of the figure. Each one has its own outline, so that players can distinguish them when they move. */
  const part = (width: number, height: number, paint: (pen: Pen) => void) =>
    addLight(draw(width, height, paint), { outlineWidth: OUTLINE_WIDTH * scale });
  if (style) return costumedPuppet(style, scale, { outfit, bust, part, draw });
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
      forearm(pen, outfit, -HAND_DISTANCE);
    }),
    body: bust,
    weapon: part(130, 150, (pen) => {
      if (hasStaff) return;
      pen.translate(38, 82);
      pen.save();
      pen.translate(HAND_DISTANCE, 34);
      pen.rotate(-0.45);
      // Bows are wide and have no handle below the hand.
      const [length, handle] = /shot|bow/.test(weaponIcon) ? [70, 10] : [86, 18];
      symbol(pen, weaponIcon, -handle, handle - length, length, STEEL, '#33466f');
      pen.restore();
      forearm(pen, outfit, HAND_DISTANCE);
    }),
  };

  const slot = slots(scale);
  const slotsFromBackToFront = [
    slot('cloak', 'body', 54, 33),
    slot('leg', 'left', 14, 3),
    slot('leg', 'right', 14, 3),
    slot('coat', 'body', 56, 23),
    // Because of the staff, the centre of a mage's body is further to the left.
    slot('body', 'body', hasStaff ? 53 : 59, 110),
    slot('weapon', 'hand', 38, 82),
  ];
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: bonesOf(scale),
      slots: slotsFromBackToFront,
      actions: actions(true, scale),
    },
    pictures,
  };
}
const bonesOf = (scale: number): Bone[] => [
  { name: 'root' },
  { name: 'left', parent: 'root', x: -14 * scale, y: -46 * scale },
  { name: 'right', parent: 'root', x: 12 * scale, y: -46 * scale },
  { name: 'body', parent: 'root', y: -WAIST * scale },
  { name: 'hand', parent: 'body', x: ELBOW.x * scale, y: -ELBOW.y * scale },
];
/** Creates slots. The pivot is the point of the picture that is attached to the bone. */
const slots =
  (scale: number) =>
  (name: string, bone: string, pivotX: number, pivotY: number): Slot => ({
    name: `${bone} ${name}`,
    bone,
    pictures: [{ name, pivotX: pivotX * scale, pivotY: pivotY * scale }],
  });

// Figures in costumes

type DrawPart = (width: number, height: number, paint: (pen: Pen) => void) => Canvas;
const SIDES = { right: 1, left: -1 } as const;
/** Sparks that rise during each action: the x coordinate, and the start as a fraction of the action's duration. */
const SPARKS = [
  [-44, 0],
  [38, 0.15],
  [-16, 0.3],
  [56, 0.4],
] as const;
/** Duration of a spark as a fraction of the action's duration. */
const SPARK_DURATION = 0.6;

/** Creates a person in a costume. */
function costumedPuppet(
  style: Style,
  scale: number,
  { outfit, bust, part, draw }: { outfit: Outfit; bust: Canvas; part: DrawPart; draw: DrawPart },
): Puppet {
  const { back, light, trim, cloth } = style;
  const costumeOutfit: Outfit = { ...outfit, sleeve: cloth, boots: trim };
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
      leg(pen, costumeOutfit);
    }),
    coat: part(124, 98, (pen) => {
      pen.translate(62, 23);
      drawSkirt(pen, style, outfit.shadow);
      pen.translate(-ELBOW.x, -ELBOW.y);
      forearm(pen, costumeOutfit, -HAND_DISTANCE);
    }),
    body: bust,
    crown: part(140, 166, (pen) => {
      pen.translate(70, 158);
      drawShoulders(pen, style);
      drawCrown(pen, style.crown);
    }),
    weapon: part(190, 206, (pen) => {
      pen.translate(50, 112);
      pen.save();
      pen.translate(HAND_DISTANCE, 34);
      pen.rotate(WEAPON_ANGLE);
      drawArms(pen, style.arms);
      pen.restore();
      forearm(pen, costumeOutfit, HAND_DISTANCE);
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
  const slot = slots(scale);
  const sides = back ? Object.entries(SIDES) : [];
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [
        ...bonesOf(scale),
        ...sides.map(([side, scaleX]) => ({
          name: `${side} wing`,
          parent: 'body',
          x: 4 * scaleX * scale,
          y: -42 * scale,
          scaleX,
        })),
        ...SPARKS.map(([x], i) => ({ name: `spark ${i}`, parent: 'root', x: x * scale, y: -40 * scale })),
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
        ...SPARKS.map((_, i) => slot('spark', `spark ${i}`, 9, 9)),
      ],
      actions: actions(true, scale).map((action) => ({
        ...action,
        tracks: [
          ...action.tracks,
          ...sides.flatMap(([side]) => flap(`${side} wing`, action.frames)),
          ...sparkle(action.frames, scale),
        ],
      })),
    },
    pictures,
  };
}
/** Radians. */
const WEAPON_ANGLE = 0.3;
/** Moves the wings or another decoration behind the shoulders. */
const flap = (wing: string, frames: number): Track[] => [
  pulse(wing, 'scaleX', frames, 1, 0.86),
  sway(wing, 'rotation', frames, wing.startsWith('left') ? 4 : -4),
];
/** Lets the sparks rise and fade in and out. */
const sparkle = (frames: number, scale: number): Track[] =>
  SPARKS.flatMap(([, from], i) => {
    const [first, last] = [Math.round(from * frames), Math.round((from + SPARK_DURATION) * frames)];
    const middle = Math.round((first + last) / 2);
    const begin = first ? ([[0, 0]] as [number, number][]) : [];
    return [
      track(`spark ${i} spark`, 'alpha', ...begin, [first, 0], [middle, 1], [last, 0]),
      track(`spark ${i}`, 'y', ...begin, [first, 0], [last, -90 * scale]),
    ];
  });

/** Icons that end at the waist. */
const WITHOUT_LEGS = /^troll$|genie$/;
/** Circles of which a cloud consists: x, y and radius as fractions of the figure's size. */
const CLOUD = [
  [0.1, 0.92, 0.05],
  [0.21, 0.89, 0.075],
  [0.36, 0.87, 0.095],
  [0.53, 0.89, 0.08],
  [0.67, 0.86, 0.1],
  [0.81, 0.9, 0.07],
  [0.91, 0.925, 0.045],
] as const;
/** Hides the lower end of a figure without legs behind a cloud. */
function withCloud(figure: Canvas, size: number): Canvas {
  const cloud = picture(size, size, (pen) => {
    pen.scale(size, size);
    const light = pen.createLinearGradient(0, 0.77, 0, 0.97);
    light.addColorStop(0, '#ffffff');
    light.addColorStop(1, '#a9b6d6');
    pen.fillStyle = light;
    pen.beginPath();
    pen.rect(0.1, 0.9, 0.81, 0.058);
    for (const [x, y, r] of CLOUD) {
      pen.moveTo(x + r, y);
      pen.arc(x, y, r, 0, 2 * Math.PI);
    }
    pen.fill();
  });
  return picture(size, size, (pen) => {
    pen.drawImage(figure, 0, 0);
    pen.drawImage(addLight(cloud, { outlineWidth: OUTLINE_WIDTH }), 0, 0);
  });
}

/** Returns the y coordinate of the lowest visible pixel. */
function lowestPixel(picture: Canvas): number {
  const { width, height } = picture;
  const { data } = picture.getContext('2d').getImageData(0, 0, width, height);
  return Math.floor(data.findLastIndex((value, i) => i % 4 === 3 && value > 0) / 4 / width);
}
/** Returns a picture in darker and greyer colours, so that living figures stand out against it. */
const darkened = (figure: Canvas): Canvas =>
  picture(figure.width, figure.height, (pen) => {
    pen.filter = 'saturate(0.75) brightness(0.8)';
    pen.drawImage(figure, 0, 0);
  });

// Sizes relative to a hero
const MONSTER_SCALE = 1.1 * FIGURE_SCALE;
const BOSS_SCALE = 2.5;
/** Size of a boss in a small panel, below a line of text. */
const SMALL_BOSS_SCALE = 1.7;
/**
 * Creates an animal, which consists of a single picture. The icon looks to the left, so it is mirrored: all figures
 * look to the right.
 */
async function beastPuppet(name: string, character: Character, scale: number): Promise<Puppet> {
  const size = Math.round(150 * scale);
  const draw = async (isBeaten: boolean) => {
    const figure = await drawCharacter({ ...character, isBeaten }, size, true, character.isBoss ? 0.009 : undefined);
    return WITHOUT_LEGS.test(character.being) ? withCloud(figure, size) : figure;
  };
  const pictures: Puppet['pictures'] = { body: await draw(false) };
  if (character.isEnemy) pictures.beaten = darkened(await draw(true));
  const feet = size * 0.95;
  const height = feet - lowestPixel(pictures.body);
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [{ name: 'root' }, { name: 'body', parent: 'root' }, { name: 'hand', parent: 'body' }],
      slots: [
        {
          name,
          bone: 'body',
          pictures: Object.keys(pictures).map((picture) => ({ name: picture, pivotX: size / 2, pivotY: feet })),
        },
      ],
      actions: actions(false, scale, character.isEnemy ? { slot: name, height } : undefined),
    },
    pictures,
  };
}

/** Moves a figure by (x, y). */
async function moved(figure: Promise<Puppet>, x: number, y: number): Promise<Puppet> {
  const puppet = await figure;
  Object.assign(puppet.skeleton.bones[0], { x, y });
  return puppet;
}

/** Figures that screens request by a fixed name. */
const special: Record<string, (name: string) => Promise<Puppet>> = {
  // Main roles of the role creation, lifted so that the name below does not cover their feet
  '1_1_nvzhujue': (name) => moved(personPuppet(name, 3.5, 'broadsword'), 0, -35),
  '2_2_nanzhujue': (name) => moved(personPuppet(name, 3.5, 'relic-blade'), 0, -35),
  // Heroine of the login screen, which positions her by her centre instead of her feet
  denglu: (name) => moved(personPuppet(name, 3.1, 'broadsword'), -14, 150),
  // The explorers of the adventures are as high as a cell of the map.
  'explorer-girl': () => personPuppet('girl-1', 0.9),
  'explorer-boy': () => personPuppet('boy-1', 0.9),
  // The home screen places the mascot's origin below the lower edge of the screen.
  mascot: (name) => moved(beastPuppet(name, characterOf('spirit-1'), 0.85), 0, -165),
  liaotianrukou: (name) => beastPuppet(name, { being: 'owl', isBeast: true }, 0.62),
  huoce: (name) => beastPuppet(name, { being: 'horse', isBeast: true }, 1.1),
};

/** Creates a hero's weapon. The screens of `hero/growth/beyond` show the weapon as a separate figure. */
function weaponPuppet(card: number): Puppet {
  const [, sign, hue] = weaponLooks[card] ?? weaponLooks[11];
  const size = 300;
  const middle = size / 2;
  const body = picture(size, size, (pen) => {
    pen.fillStyle = glow(pen, middle, middle, middle, ['rgba(255,240,190,0.6)', 'rgba(255,210,120,0)']);
    pen.fillRect(0, 0, size, size);
    drawThing(pen, [sign, hue], middle, middle, size * 0.8);
  });
  return {
    skeleton: {
      frameRate: FRAME_RATE,
      bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: -21 }, { name: 'hand', parent: 'body' }],
      slots: [{ name: 'weapon', bone: 'body', pictures: [{ name: 'body', pivotX: middle, pivotY: size * 0.94 }] }],
      actions: actions(false, 2.4),
    },
    pictures: { body },
  };
}

const scaleOf = (name: string, { isBoss }: Character): number =>
  name.startsWith('smallboss') ? SMALL_BOSS_SCALE : isBoss ? BOSS_SCALE : MONSTER_SCALE;
/**
 * Creates the figure for a name. A person is 288 units high, with the feet at (0, 0). See `characterOf` for the names.
 * In addition, `weapon-109` is the weapon that `weaponPuppet` creates for hero 109, and `smallboss-octopus` is a smaller
 * `boss-octopus`.
 */
export function figurePuppet(name: string): Promise<Puppet> {
  const createSpecial = special[name];
  if (createSpecial) return createSpecial(name);
  const [, weapon] = /^weapon-(\d+)/.exec(name) ?? [];
  if (weapon) return Promise.resolve(weaponPuppet(Number(weapon)));
  const pet = petOf(name);
  if (pet) return petPuppet(pet, (scale) => actions(false, scale));
  const character = characterOf(name);
  if (character.isBeast) return beastPuppet(name, character, scaleOf(name, character));
  return personPuppet(name, FIGURE_SCALE);
}

/**
 * Draws a standing figure with its feet at (x, y). A person is 180 × `scale` units high, an animal up to 150 × `scale`.
 */
export async function paintFigure(pen: Pen, name: string, x: number, y: number, scale: number): Promise<void> {
  const character = characterOf(name);
  const { skeleton, pictures } = await (character.isBeast
    ? beastPuppet(name, character, scale)
    : personPuppet(name, scale));
  /** Position of each bone. */
  const positions = new Map<string | undefined, { x: number; y: number; scale: number }>([
    [undefined, { x, y, scale: 1 }],
  ]);
  for (const { name: bone, parent, x: dx = 0, y: dy = 0, scaleX = 1 } of skeleton.bones) {
    const from = positions.get(parent) ?? { x, y, scale: 1 };
    positions.set(bone, { x: from.x + dx, y: from.y + dy, scale: scaleX });
  }
  for (const { bone, pictures: shown } of skeleton.slots) {
    const [{ name: picture, pivotX = 0, pivotY = 0 }] = shown;
    const at = positions.get(bone) ?? { x, y, scale: 1 };
    // Sparks only rise from moving figures.
    if (picture === 'spark') continue;
    pen.save();
    pen.translate(at.x, at.y);
    pen.scale(at.scale, 1);
    pen.drawImage(pictures[picture], -pivotX, -pivotY);
    pen.restore();
  }
}
