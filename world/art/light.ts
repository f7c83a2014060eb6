import { type Canvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { newCanvas } from './canvas';

// Gives people and beasts the same style as objects and buildings: a dark outline, warm light from the upper left, a
// violet shadow on the lower right, and thin lines between areas of different colours.

const OUTLINE_COLOR = '#1b1433';

/** Returns the silhouette of a picture, filled with one colour. */
function tinted(picture: Canvas, color: string): Canvas {
  const { width, height } = picture;
  const canvas = newCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.drawImage(picture, 0, 0);
  pen.globalCompositeOperation = 'source-in';
  pen.fillStyle = color;
  pen.fillRect(0, 0, width, height);
  return canvas;
}

/**
 * Returns the upper left edge of a silhouette, filled with one colour. If `shift` is negative, returns the lower right
 * edge instead. A larger `shift` makes the edge wider.
 */
function oneSide(picture: Canvas, color: string, shift: number, blur: number): Canvas {
  const canvas = tinted(picture, color);
  const pen = canvas.getContext('2d');
  pen.globalCompositeOperation = 'destination-out';
  pen.filter = `blur(${blur}px)`;
  pen.drawImage(picture, shift, shift * 1.15);
  return canvas;
}

export interface Light {
  /** Pixels. */
  outlineWidth: number;
  /** No outline is drawn below this y coordinate. Used for busts, which need no outline at their lower end. */
  outlineUntil?: number;
  /** Only for beasts. Most of them have a single colour and would look flat without additional light and shadow. */
  beastSkin?: 'plain' | 'scales';
}

/** Adds outline, light and shadow to a figure or to one of its parts. */
export function addLight(picture: Canvas, { outlineWidth, outlineUntil = picture.height, beastSkin }: Light): Canvas {
  const { width, height } = picture;
  const canvas = newCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.drawImage(picture, 0, 0);
  pen.globalCompositeOperation = 'source-atop';
  const light = pen.createLinearGradient(width * 0.12, 0, width * 0.88, height);
  for (const [at, color] of LIGHT) light.addColorStop(at, color);
  if (beastSkin === 'scales') drawScales(pen, width, height);
  pen.fillStyle = light;
  pen.fillRect(0, 0, width, height);
  if (beastSkin) {
    pen.drawImage(oneSide(picture, 'rgba(36,18,84,0.6)', -4.2 * outlineWidth, 4.5 * outlineWidth), 0, 0);
    pen.drawImage(oneSide(picture, 'rgba(255,240,190,0.5)', 3 * outlineWidth, 3.6 * outlineWidth), 0, 0);
  }
  pen.drawImage(oneSide(picture, 'rgba(52,30,104,0.55)', -1.5 * outlineWidth, 1.2 * outlineWidth), 0, 0);
  pen.drawImage(oneSide(picture, 'rgba(255,244,224,0.6)', 1.1 * outlineWidth, 0.7 * outlineWidth), 0, 0);

  pen.globalCompositeOperation = 'destination-over';
  pen.beginPath();
  pen.rect(0, 0, width, outlineUntil);
  pen.clip();
  // Draw the dark silhouette several times around the picture, behind it.
  const silhouette = tinted(picture, OUTLINE_COLOR);
  const copies = outlineWidth > 2 ? 16 : 8;
  for (let i = 0; i < copies; i++) {
    const angle = (i * 2 * Math.PI) / copies;
    pen.drawImage(silhouette, Math.cos(angle) * outlineWidth, Math.sin(angle) * outlineWidth);
  }
  return canvas;
}
/** Covers the picture with a pattern of scales. */
function drawScales(pen: SKRSContext2D, width: number, height: number): void {
  const size = width / 22;
  pen.save();
  pen.lineWidth = size * 0.12;
  for (let row = 0; row * size * 0.62 < height; row++) {
    for (let x = (row % 2) * size * 0.5; x < width + size; x += size) {
      pen.beginPath();
      pen.arc(x, row * size * 0.62, size * 0.5, 0.12 * Math.PI, 0.88 * Math.PI);
      pen.strokeStyle = 'rgba(24,16,60,0.2)';
      pen.stroke();
    }
  }
  pen.restore();
}
/** Light and shadow as a gradient from the upper left to the lower right. */
const LIGHT = [
  [0, 'rgba(255,222,160,0.3)'],
  [0.4, 'rgba(255,214,150,0.06)'],
  [0.55, 'rgba(64,36,130,0.02)'],
  [1, 'rgba(58,32,124,0.4)'],
] as const;

/** Position of the face in the icons of people, which are 32 units wide and high. */
const FACE = { left: 9.2, top: 8.4, right: 22.8, bottom: 22.6 };
/** Smaller shapes get no outline. */
const MIN_OUTLINED_SIZE = 1.7;

/** Adds a darker outline to each coloured shape of an SVG icon, except those of a person's face. */
export function addOutlines(drawing: string, isPerson: boolean): string {
  return drawing.replace(/<path fill="#(\w{6})" d="([^"]+)"/g, (shape, color: string, d: string) => {
    const [left, top, right, bottom] = new Path2D(d).computeTightBounds();
    const isFace = isPerson && left > FACE.left && right < FACE.right && top > FACE.top && bottom < FACE.bottom;
    if (isFace || Math.max(right - left, bottom - top) < MIN_OUTLINED_SIZE) return shape;
    const dark = [0, 2, 4].map((at, i) =>
      Math.round(Number.parseInt(color.slice(at, at + 2), 16) * [0.42, 0.36, 0.5][i]),
    );
    return `${shape} stroke="rgb(${dark})" stroke-width=".32" stroke-linejoin="round"`;
  });
}
