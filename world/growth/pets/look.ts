import type { Canvas } from '@napi-rs/canvas';
import type { Action } from '../../../src/engine/skeleton/format';
import { characterIcon, glow, newCanvas, type Pen } from '../../art/canvas';
import type { Puppet } from '../../art/figures';
import { addLight, addOutlines } from '../../art/light';
import { drawThing } from '../../art/things';
import { FIGURE_SCALE } from '../../content/cast';
import type { PetLook } from './kinds';

// Draws pets: animals, some in other colours, with a glow or with wings.

/** Draws the animal, facing right. */
async function body({ animal, colors = {} }: PetLook, size: number): Promise<Canvas> {
  const picture = await characterIcon(animal, size, {
    key: `pet ${Object.values(colors)}`,
    drawing: (svg) =>
      addOutlines(
        svg.replace(/#\w{6}/g, (color) => colors[color] ?? color),
        false,
      ),
  });
  const canvas = newCanvas(size, size);
  const pen = canvas.getContext('2d');
  pen.translate(size, 0);
  pen.scale(-1, 1);
  pen.drawImage(picture, 0, 0, size, size);
  return addLight(canvas, { outlineWidth: size * 0.012 });
}

/** Draws both wings, which are attached at the origin. */
function drawWings(pen: Pen, hue: NonNullable<PetLook['wings']>, size: number): void {
  for (const [turn, length] of [
    [0.45, 0.6],
    [-0.05, 0.7],
  ]) {
    pen.save();
    pen.rotate(turn);
    drawThing(pen, ['feathered-wing', hue], size * length * -0.42, -size * length * 0.3, size * length);
    pen.restore();
  }
}

/** Draws a glow with sparks around a centre. */
function drawAura(pen: Pen, color: string, x: number, y: number, size: number): void {
  const radius = size * 0.78;
  pen.fillStyle = glow(pen, x, y, radius, [`${color}b0`, `${color}44`, `${color}00`]);
  pen.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  for (let i = 0; i < 9; i++) {
    const angle = i * 2.4;
    const away = size * (0.5 + 0.07 * (i % 3));
    const r = size * (0.022 + 0.012 * (i % 3));
    star(pen, x + Math.cos(angle) * away, y + Math.sin(angle) * away * 0.86, r);
  }
}
function star(pen: Pen, x: number, y: number, r: number): void {
  pen.fillStyle = '#fffdf0';
  pen.beginPath();
  for (let i = 0; i < 8; i++) {
    const away = i % 2 ? r * 0.3 : r * 1.5;
    pen.lineTo(x + Math.cos((i * Math.PI) / 4) * away, y + Math.sin((i * Math.PI) / 4) * away);
  }
  pen.fill();
}

/** Position of the wings relative to the feet, in multiples of the pet's size. */
const WINGS = { x: -0.06, y: -0.5 };

/** Draws a pet that is standing still, with its feet at x, y. */
export async function drawPet(pen: Pen, look: PetLook, x: number, y: number, size: number): Promise<void> {
  if (look.aura) drawAura(pen, look.aura, x, y - size * 0.48, size);
  if (look.wings) {
    pen.save();
    pen.translate(x + WINGS.x * size, y + WINGS.y * size);
    drawWings(pen, look.wings, size);
    pen.restore();
  }
  pen.drawImage(await body(look, Math.round(size)), x - size / 2, y - size * 0.95);
}

/** Creates an animated figure. `actions` returns its animations, with all distances multiplied by `scale`. */
export async function petPuppet(look: PetLook, actions: (scale: number) => Action[]): Promise<Puppet> {
  const size = Math.round(look.height * FIGURE_SCALE);
  const canvasSize = Math.round(size * 1.7);
  const part = (draw: (pen: Pen) => void) => {
    const canvas = newCanvas(canvasSize, canvasSize);
    draw(canvas.getContext('2d'));
    return canvas;
  };
  const middle = canvasSize / 2;
  const { aura, wings } = look;
  const pictures: Record<string, Canvas> = {
    ...(aura && { aura: part((pen) => drawAura(pen, aura, middle, middle, size)) }),
    ...(wings && {
      wings: part((pen) => {
        pen.translate(middle, middle);
        drawWings(pen, wings, size);
      }),
    }),
    body: await body(look, size),
  };
  const slot = (name: string, bone: string, pivotX: number, pivotY: number) =>
    pictures[name] ? [{ name, bone, pictures: [{ name, pivotX, pivotY }] }] : [];
  return {
    skeleton: {
      frameRate: 30,
      bones: [
        { name: 'root' },
        { name: 'body', parent: 'root' },
        { name: 'hand', parent: 'body', x: WINGS.x * size, y: WINGS.y * size },
      ],
      slots: [
        ...slot('aura', 'root', middle, middle + size * 0.48),
        ...slot('wings', 'hand', middle, middle),
        ...slot('body', 'body', size / 2, size * 0.95),
      ],
      actions: actions(size / 150),
    },
    pictures,
  };
}
