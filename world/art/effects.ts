import type { Canvas } from '@napi-rs/canvas';
import type { ClipSheet } from '../../src/engine/clip';
import type { Effect } from '../core/effects';
import { effectOf, FADING_PICTURES, PICTURES } from '../tables/effects';
import {
  type Colors,
  characterIcon,
  glow,
  iconPath,
  newCanvas,
  type Pen,
  pick,
  pseudoRandom,
  shade,
  symbol,
  write,
} from './canvas';
import { button } from './frames';
import { inks } from './looks';
import { portrait } from './people';
import { drawTitle } from './pieces';
import { pack } from './sheets';
import { drawThing } from './things';
import { MissingDescription } from './words';

/** Draws one picture of an effect. `progress` goes from 0 to 1 during the animation. */
type Draw = (pen: Pen, w: number, h: number, progress: number, name: string, effect: Effect) => void | Promise<void>;

const FULL_CIRCLE = Math.PI * 2;
/** The pictures of an effect around an object are larger than the object by this margin on each side. */
const MARGIN = 16;
/** Position of the fingertip in the pictures of the look `finger`. */
const FINGERTIP = [15, 35] as const;
/** Colours of a hero's stars by the last digit of the effect's name. */
const STARS: Readonly<Record<string, Colors>> = {
  2: ['#fffbd0', '#ffd23e', '#e88a13'],
  3: ['#ffe0d0', '#ff6a4a', '#b3201f'],
  4: ['#f6dcff', '#c05cf0', '#6a1fa6'],
  5: ['#ffffff', '#6fe0ff', '#1f7ad0'],
};
/** Colours of the glow and the skull that mark an enemy, by the last digit of the effect's name. */
const ENEMY_COLORS: Readonly<Record<string, readonly [rgb: string, colors: Colors]>> = {
  1: ['225,60,50', ['#ffe0d0', '#ff6a4a', '#b3201f']],
  2: ['150,80,225', ['#f6dcff', '#c05cf0', '#6a1fa6']],
  3: ['255,200,80', ['#fffbd0', '#ffd23e', '#e88a13']],
};
/** Colours of the lower and the upper flames by the last word of the effect's name. The default is orange. */
const FIRES: Readonly<Record<string, readonly [string, string]>> = {
  blue: ['110,200,255', '40,90,230'],
  purple: ['225,150,255', '130,50,210'],
  yellow: ['255,235,130', '255,170,30'],
  red: ['255,130,90', '220,30,30'],
};
/** Colours of light, as red, green and blue. */
const HUES = ['255,214,110', '130,205,255', '255,150,90', '205,140,255', '150,255,170'];
const hueOf = (name: string) =>
  /^gnkq/.test(name) ? HUES[0] : /blue|eye/.test(name) ? HUES[1] : /red|fire/.test(name) ? HUES[2] : pick(HUES, name);

/** Draws a glowing point. */
function spark(pen: Pen, x: number, y: number, size: number, rgb: string, strength = 1): void {
  pen.fillStyle = glow(pen, x, y, size, [
    `rgba(255,255,255,${strength})`,
    `rgba(${rgb},${strength * 0.7})`,
    `rgba(${rgb},0)`,
  ]);
  pen.fillRect(x - size, y - size, 2 * size, 2 * size);
}
/** Draws rays around a point. `rotation` is in radians. */
function rays(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  rotation: number,
  rgb: string,
  strength: number,
  count = 12,
): void {
  for (let i = 0; i < count; i++) {
    const angle = rotation + (i / count) * FULL_CIRCLE;
    const halfWidth = 0.09;
    pen.fillStyle = glow(pen, x, y, size, [
      `rgba(${rgb},${strength})`,
      `rgba(${rgb},${strength * 0.5})`,
      `rgba(${rgb},0)`,
    ]);
    pen.beginPath();
    pen.moveTo(x, y);
    pen.arc(x, y, size * (i % 2 ? 0.72 : 1), angle - halfWidth, angle + halfWidth);
    pen.fill();
  }
}

/** Returns the maximum width of a word. A word with up to four characters always fits. */
const maxWordWidth = (fontSize: number): number => Math.max(330, fontSize * 4.4);

/** Draws light that runs around a button or a card. */
const halo: Draw = (pen, w, h, progress, name) => {
  const rgb = /purple/.test(name) ? HUES[3] : /red/.test(name) ? HUES[2] : HUES[0];
  pen.lineWidth = 3;
  for (const [blur, alpha] of [
    [14, 0.55],
    [5, 0.9],
  ]) {
    pen.shadowColor = `rgba(${rgb},1)`;
    pen.shadowBlur = blur + 5 * Math.sin(progress * FULL_CIRCLE);
    pen.strokeStyle = `rgba(${rgb},${alpha * (0.75 + 0.25 * Math.sin(progress * FULL_CIRCLE))})`;
    pen.beginPath();
    pen.roundRect(MARGIN, MARGIN, w - 2 * MARGIN, h - 2 * MARGIN, 14);
    pen.stroke();
  }
  pen.shadowBlur = 0;
  for (const lead of [0, 0.5]) spark(pen, ...pointOnBorder(w - 2 * MARGIN, h - 2 * MARGIN, progress + lead), 16, rgb);
};

/**
 * For each look: the width and height of its pictures, and the function that draws them. If the size is 0, it depends
 * on the object that the effect surrounds.
 */
const looks: Record<Effect['look'], readonly [width: number, height: number, draw: Draw]> = {
  own: [0, 0, (pen, w, h, progress, _, { paint }) => paint?.(pen, w, h, progress)],
  halo: [0, 0, halo],
  button: [
    0,
    0,
    async (pen, w, h, progress, name, effect) => {
      const { word, size = 24 } = effect;
      pen.translate(MARGIN, MARGIN);
      await button('gold')(pen, w - 2 * MARGIN, h - 2 * MARGIN);
      pen.translate(-MARGIN, -MARGIN);
      if (word) write(pen, word, w / 2, h / 2, w, { size, width: size / 5, fill: ['#fff8e0'], edge: '#4a2408' });
      await halo(pen, w, h, progress, name, effect);
    },
  ],
  orbit: [
    0,
    0,
    (pen, w, h, progress) => {
      for (const lead of [0, 0.5]) {
        for (let i = 0; i < 14; i++) {
          const at = (progress * 0.5 + lead - i * 0.016) * FULL_CIRCLE;
          const x = w / 2 + Math.cos(at) * (w / 2 - MARGIN);
          const y = h / 2 + Math.sin(at) * (h / 2 - MARGIN);
          spark(pen, x, y, 12 - i * 0.6, HUES[0], 1 - i / 14);
        }
      }
    },
  ],
  ring: [
    150,
    150,
    (pen, w, h, progress, name) => {
      // Waves that spread from a fingertip. In the tutorial they begin further out, so that they do not cover the
      // highlighted object.
      const from = name.startsWith('guide') ? 44 : 14;
      for (const lead of [0, 0.5]) {
        const waveProgress = (progress + lead) % 1;
        pen.strokeStyle = `rgba(255,226,130,${Math.min(1, waveProgress * 5) * (1 - waveProgress)})`;
        pen.lineWidth = 7 * (1 - waveProgress) + 1;
        pen.beginPath();
        pen.arc(w / 2, h / 2, from + waveProgress * (70 - from), 0, FULL_CIRCLE);
        pen.stroke();
      }
    },
  ],
  finger: [
    130,
    130,
    async (pen, _w, _h, progress) => {
      const press = Math.sin(progress * Math.PI) * 12;
      pen.translate(FINGERTIP[0] + press * 0.7, FINGERTIP[1] + press);
      pen.rotate(-0.6);
      pen.drawImage(await characterIcon('backhand-index-pointing-up-light'), -30, -4, 88, 88);
    },
  ],
  // Arrow that points to the right and moves to and fro. The client can rotate it.
  pointer: [
    64,
    64,
    (pen, w, h, progress) => {
      const x = w / 2 + 5 * Math.sin(progress * FULL_CIRCLE);
      spark(pen, x, h / 2, 26, HUES[0], 0.5);
      pen.beginPath();
      for (const [dx, dy] of [
        [-14, -12],
        [14, 0],
        [-14, 12],
        [-7, 0],
      ])
        pen.lineTo(x + dx, h / 2 + dy);
      pen.closePath();
      pen.lineJoin = 'round';
      pen.lineWidth = 5;
      pen.strokeStyle = '#5a2c06';
      pen.stroke();
      pen.fillStyle = shade(pen, h / 2 - 12, h / 2 + 12, ['#fffbe0', '#ffd257', '#e88a13']);
      pen.fill();
    },
  ],
  person: [
    200,
    220,
    (pen, w, h, progress) => {
      pen.translate(0, Math.sin(progress * FULL_CIRCLE) * 3);
      return portrait('guide_nv', { hasSky: false })(pen, w, h - 4);
    },
  ],
  glint: [
    120,
    120,
    (pen, w, h, progress) => {
      const shine = Math.sin(progress * Math.PI) ** 2;
      rays(pen, w / 2, h / 2, 56 * shine + 2, progress, HUES[1], 0.8 * shine, 8);
      spark(pen, w / 2, h / 2, 16 + 26 * shine, HUES[1], 0.4 + 0.5 * shine);
    },
  ],
  title: [
    330,
    90,
    (pen, w, h, progress, _name, { word = '', grade }) => {
      drawTitle(pen, w / 2, h / 2, word, grade);
      const x = w * (progress * 1.6 - 0.3);
      if (Math.abs(x - w / 2) < w * 0.2) spark(pen, x, h / 2 - 12, 26, HUES[1], 0.8);
    },
  ],
  // Thing that moves up and down in front of rays
  thing: [
    0,
    0,
    (pen, w, h, progress, _name, { thing = ['round-star', 'gold'], width = 100, word }) => {
      const lift = Math.sin(progress * FULL_CIRCLE);
      rays(pen, w / 2, h / 2, w / 2, (progress * FULL_CIRCLE) / 12, HUES[0], 0.28 + 0.08 * lift, 12);
      spark(pen, w / 2, h / 2, w * 0.42, HUES[0], 0.45 + 0.1 * lift);
      drawThing(pen, thing, w / 2, h / 2 - lift * width * 0.02, width * 0.94);
      if (word) write(pen, word, w / 2, h / 2 + width * 0.37, w, { ...inks.title, size: width / 4 });
    },
  ],
  star: [
    100,
    100,
    (pen, w, h, progress, name) => {
      const shine = 0.6 + 0.4 * Math.sin(progress * FULL_CIRCLE);
      rays(pen, w / 2, h / 2, 26, progress * 0.5, HUES[0], 0.5 * shine, 8);
      symbol(pen, 'round-star', w / 2 - 17, h / 2 - 17, 34, STARS[name.slice(-1)] ?? STARS[2]);
      spark(pen, w / 2, h / 2, 16 * shine, HUES[0], 0.6);
    },
  ],
  burst: [
    320,
    320,
    (pen, w, h, progress, name) => {
      const rgb = hueOf(name);
      const left = 1 - progress;
      rays(pen, w / 2, h / 2, 60 + 95 * progress ** 0.5, progress, rgb, 0.8 * left, 14);
      spark(pen, w / 2, h / 2, 20 + 90 * Math.sin(progress * Math.PI), rgb, left);
      for (let i = 0; i < 22; i++) {
        const at = pseudoRandom(`${name} ${i}`) * FULL_CIRCLE;
        const far = (40 + 110 * pseudoRandom(`far ${i}`)) * progress ** 0.6;
        spark(pen, w / 2 + Math.cos(at) * far, h / 2 + Math.sin(at) * far, 4 + 8 * left, rgb, left);
      }
    },
  ],
  chest: [
    150,
    150,
    (pen, w, h, progress) => {
      rays(pen, w / 2, h / 2, 74, (progress * FULL_CIRCLE) / 6, HUES[0], 0.5, 12);
      pen.translate(w / 2, h * 0.72);
      pen.rotate(Math.sin(progress * FULL_CIRCLE * 2) * 0.07 * (progress < 0.5 ? 1 : 0));
      symbol(pen, 'locked-chest', -42, -66, 84);
    },
  ],
  foe: [
    130,
    130,
    (pen, w, h, progress, name) => {
      const [rgb, colors] = ENEMY_COLORS[name.slice(-1)] ?? ENEMY_COLORS[1];
      spark(pen, w / 2, h / 2, 50 + 8 * Math.sin(progress * FULL_CIRCLE), rgb, 0.75);
      symbol(pen, 'horned-skull', w / 2 - 27, h / 2 - 27 + 3 * Math.sin(progress * FULL_CIRCLE), 54, colors);
    },
  ],
  fire: [
    120,
    170,
    (pen, w, h, progress, name) => {
      const [low, high] = FIRES[/[a-z]+$/.exec(name)?.[0] ?? ''] ?? ['255,160,50', '230,70,30'];
      for (let i = 0; i < 34; i++) {
        const risen = (progress + pseudoRandom(`${name} ${i}`)) % 1;
        const x = w / 2 + (pseudoRandom(`x${i}`) - 0.5) * 56 * (1 - risen) + Math.sin((progress + i) * FULL_CIRCLE) * 4;
        spark(pen, x, h - 26 - risen * 120, 24 * (1 - risen) + 3, risen > 0.5 ? high : low, (1 - risen) * 0.55);
      }
    },
  ],
  firework: [
    340,
    340,
    (pen, w, h, progress, name) => {
      for (let i = 0; i < 46; i++) {
        const at = (i / 46) * FULL_CIRCLE;
        const far = (60 + 100 * pseudoRandom(`${name} ${i}`)) * Math.min(1, progress * 1.6);
        spark(
          pen,
          w / 2 + Math.cos(at) * far,
          h / 2 + Math.sin(at) * far + 40 * progress ** 2,
          9 * (1 - progress) + 1,
          HUES[i % HUES.length],
          1 - progress,
        );
      }
    },
  ],
  word: [
    500,
    150,
    (pen, w, h, progress, _, { word = '', size: fontSize = 68, once, fadesAfter }) => {
      const shown = once ? Math.min(1, progress * 3) : 1;
      // The word starts as large as possible and then shrinks.
      const enlargement = Math.min(0.8, w / (fontSize * word.length) - 1);
      const size = once ? 1 + enlargement * (1 - shown) : 1 + 0.03 * Math.sin(progress * FULL_CIRCLE);
      pen.globalAlpha = fadesAfter ? Math.min(shown, (PICTURES - 1 - progress * PICTURES) / FADING_PICTURES) : shown;
      spark(pen, w / 2, h / 2, 74, HUES[0], 0.35 * (once ? 1 - Math.abs(progress - 0.4) : 0.5));
      pen.translate(w / 2, h / 2);
      pen.scale(size, size);
      write(pen, word, 0, 0, maxWordWidth(fontSize), {
        size: fontSize,
        width: fontSize / 5.7,
        fill: ['#fffbe6', '#ffd75e', '#e0761c'],
        edge: '#3a1206',
      });
    },
  ],
  // Digits that roll past. Each picture shows the lower half of one digit and, below it, the upper half of another one.
  reel: [
    70,
    84,
    (pen, w, h, progress) => {
      pen.beginPath();
      pen.rect(0, 2, w, h - 4);
      pen.clip();
      const first = Math.floor(progress * 10);
      for (const [i, y] of [0.1, 0.9].entries()) {
        pen.globalAlpha = 0.8;
        write(pen, `${(first + 10 - i) % 10}`, w / 2, y * h, w, {
          size: 74,
          width: 7,
          fill: ['#fffbe6', '#ffd75e', '#d98a1a'],
          edge: '#2a1008',
        });
      }
    },
  ],
  // Background of the two heroes who use a combination skill. It fades out towards the right, so that the player can
  // see more of the fight.
  streaks: [
    0,
    0,
    (pen, w, h, progress, name) => {
      pen.beginPath();
      pen.rect(MARGIN, MARGIN, w - 2 * MARGIN, h - 2 * MARGIN);
      pen.clip();
      const back = pen.createLinearGradient(MARGIN, 0, w - MARGIN, 0);
      for (const [at, color] of [
        [0, '#ffb84a'],
        [0.3, '#d8452c'],
        [0.62, '#6a1c5c'],
        [1, '#1c1240'],
      ] as const)
        back.addColorStop(at, color);
      pen.fillStyle = back;
      pen.fillRect(0, 0, w, h);
      for (let i = 0; i < 34; i++) {
        const length = 90 + 190 * pseudoRandom(`${name} long ${i}`);
        const x = ((pseudoRandom(`${name} ${i}`) + progress * (1 + (i % 2))) % 1) * (w + length) - length;
        pen.fillStyle = `rgba(255,236,190,${0.12 + 0.3 * pseudoRandom(`${name} bright ${i}`)})`;
        pen.fillRect(
          x,
          MARGIN + pseudoRandom(`${name} high ${i}`) * (h - 2 * MARGIN),
          length,
          1 + 3 * pseudoRandom(`thick ${i}`),
        );
      }
      const opacity = pen.createLinearGradient(MARGIN, 0, w - MARGIN, 0);
      for (const [at, alpha] of [
        [0, 0.8],
        [0.4, 0.6],
        [0.7, 0.25],
        [1, 0],
      ])
        opacity.addColorStop(at, `rgba(0,0,0,${alpha})`);
      pen.globalCompositeOperation = 'destination-in';
      pen.fillStyle = opacity;
      pen.fillRect(0, 0, w, h);
    },
  ],
  // Opening eye of a large monster
  eye: [
    620,
    320,
    (pen, w, h, progress) => {
      const [x, y] = [w / 2, h / 2];
      const open = Math.min(1, 0.06 + progress * 1.5) * 118;
      const setEyePath = () => {
        pen.beginPath();
        pen.moveTo(30, y + 16);
        pen.quadraticCurveTo(x - 20, y - 2 * open, w - 30, y - 10);
        pen.quadraticCurveTo(x + 30, y + 1.7 * open, 30, y + 16);
      };
      pen.save();
      pen.shadowColor = 'rgba(255,120,20,0.9)';
      pen.shadowBlur = 40;
      pen.fillStyle = '#2a0a04';
      setEyePath();
      pen.fill();
      pen.shadowBlur = 0;
      pen.clip();
      pen.fillStyle = glow(pen, x, y, 270, ['#fff2a0', '#ffb52a', '#d8561a', '#5a1408']);
      pen.fillRect(0, 0, w, h);
      pen.lineWidth = 2;
      for (let i = 0; i < 90; i++) {
        const at = (i / 90) * FULL_CIRCLE;
        const [from, to] = [34 + 16 * pseudoRandom(`eye ${i}`), 90 + 40 * pseudoRandom(`long ${i}`)];
        pen.strokeStyle = `rgba(${i % 2 ? '120,30,6' : '255,240,150'},0.45)`;
        pen.beginPath();
        pen.moveTo(x + Math.cos(at) * from, y + Math.sin(at) * from);
        pen.lineTo(x + Math.cos(at) * to, y + Math.sin(at) * to);
        pen.stroke();
      }
      pen.fillStyle = '#140402';
      pen.beginPath();
      pen.ellipse(x, y, 15 + 14 * (1 - progress), 104, 0, 0, FULL_CIRCLE);
      pen.fill();
      pen.fillStyle = 'rgba(255,255,240,0.85)';
      pen.beginPath();
      pen.ellipse(x - 38, y - 38, 17, 11, -0.6, 0, FULL_CIRCLE);
      pen.fill();
      // Shadow of the eyelid
      pen.fillStyle = shade(pen, y - open, y, ['rgba(20,4,0,0.85)', 'rgba(20,4,0,0)']);
      pen.fillRect(0, 0, w, y);
      pen.restore();
      pen.lineWidth = 7;
      pen.strokeStyle = '#6a200c';
      setEyePath();
      pen.stroke();
    },
  ],
  portal: [
    360,
    360,
    (pen, w, h, progress, name) => {
      const rgb = hueOf(name);
      spark(pen, w / 2, h / 2, 165, rgb, 0.5);
      for (const [size, speed] of [
        [350, 1],
        [230, -1],
      ]) {
        pen.save();
        pen.translate(w / 2, h / 2);
        pen.rotate((progress * speed * FULL_CIRCLE) / 6);
        pen.scale(size / 512, size / 512);
        pen.translate(-256, -256);
        // The arms of the icon end at the edges of a square, so let them fade out before.
        pen.fillStyle = glow(pen, 256, 256, 236, [`rgba(${rgb},1)`, `rgba(${rgb},0.8)`, `rgba(${rgb},0)`]);
        pen.fill(iconPath('vortex'));
        pen.restore();
      }
    },
  ],
  // Light that converges from all sides
  gather: [
    480,
    480,
    (pen, w, h, progress, name) => {
      const rgb = hueOf(name);
      const [x, y] = [w / 2, h / 2];
      spark(pen, x, y, 40 + 190 * progress ** 2, rgb, 0.25 + 0.75 * progress);
      for (let i = 0; i < 70; i++) {
        const run = (progress * 1.3 + pseudoRandom(`${name} ${i}`)) % 1;
        for (let tail = 0; tail < 7; tail++) {
          const left = 1 - run + tail * 0.022;
          const at = pseudoRandom(`at ${i}`) * FULL_CIRCLE + left * 2.4;
          const far = left ** 0.8 * 225;
          if (far > 225) break;
          spark(
            pen,
            x + Math.cos(at) * far,
            y + Math.sin(at) * far,
            9 - tail,
            rgb,
            Math.min(1, run * 3) * (1 - tail / 7),
          );
        }
      }
    },
  ],
  rays: [
    190,
    190,
    (pen, w, h, progress, name) => {
      const rgb = hueOf(name);
      rays(pen, w / 2, h / 2, 92, (progress * FULL_CIRCLE) / 6, rgb, 0.55, 12);
      spark(pen, w / 2, h / 2, 52 + 8 * Math.sin(progress * FULL_CIRCLE), rgb, 0.7);
    },
  ],
};

/**
 * Returns a point on the border of an object inside the margin. It runs around the object as `progress` goes from 0 to
 * 1.
 */
function pointOnBorder(w: number, h: number, progress: number): [number, number] {
  let distance = (progress % 1) * 2 * (w + h);
  for (const [x, y, dx, dy, length] of [
    [0, 0, 1, 0, w],
    [w, 0, 0, 1, h],
    [w, h, -1, 0, w],
    [0, h, 0, -1, h],
  ]) {
    if (distance <= length) return [MARGIN + x + dx * distance, MARGIN + y + dy * distance];
    distance -= length;
  }
  return [MARGIN, MARGIN];
}

/** Returns the description of an effect. Throws an error if there is none. */
function describedEffect(name: string): Effect {
  const effect = effectOf(name);
  if (effect) return effect;
  throw new MissingDescription(`the effect ${name}`, `effects: { ${name}: … }`);
}

/** Draws all pictures of an effect in order. They have the same size. */
export async function frames(name: string): Promise<Canvas[]> {
  const effect = describedEffect(name);
  const [width, height, draw] = looks[effect.look];
  const w = width || (effect.width ?? 100) + 2 * MARGIN;
  const h = height || (effect.height ?? effect.width ?? 100) + 2 * MARGIN;
  const pictures: Canvas[] = [];
  for (let i = 0; i < PICTURES; i++) {
    const canvas = newCanvas(w, h);
    await draw(canvas.getContext('2d'), w, h, i / PICTURES, name, effect);
    pictures.push(canvas);
  }
  return pictures;
}

/** Returns where the client places the upper left corner of an effect's pictures. See `centre` of `Effect`. */
export function cornerOf(name: string, { width, height }: Canvas): { x: number; y: number } {
  const { look, centre = [256, 256] } = describedEffect(name);
  const [x, y] = look === 'finger' ? FINGERTIP : [width / 2, height / 2];
  return { x: centre[0] - x, y: centre[1] - y };
}

/** Returns the files of an effect: an image with all pictures, and the description of the animation. */
export async function clip(name: string): Promise<{ image: Canvas; json: ClipSheet }> {
  const pictures = await frames(name);
  const [{ image, places }] = pack(pictures.map((picture, i) => [String(i), picture]));
  const corner = cornerOf(name, pictures[0]);
  return {
    image,
    json: {
      mc: { [name]: { frameRate: 30, frames: pictures.map((_, i) => ({ res: String(i), ...corner })) } },
      res: places,
    },
  };
}
