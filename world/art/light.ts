import { type Canvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { newCanvas } from './canvas';

// What makes persons and beasts belong to one world with things and buildings: a dark line around them, warm light from
// above left, violet shade below right, and thin lines between their colours.

const LINE = '#1b1433';

/** A picture in one colour. */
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

/** The part of a silhouette that a soft one beside it leaves free: its edge on one side. */
function edge(picture: Canvas, color: string, by: number, blur: number): Canvas {
  const canvas = tinted(picture, color);
  const pen = canvas.getContext('2d');
  pen.globalCompositeOperation = 'destination-out';
  pen.filter = `blur(${blur}px)`;
  pen.drawImage(picture, by, by * 1.15);
  return canvas;
}

export interface Light {
  /** Of the line around it, in pixels. */
  line: number;
  /** Below this height there is no line: something else goes on there. */
  until?: number;
  /** A beast: one colour covers much of it, so that it needs more light and shade to look round. */
  hide?: 'plain' | 'scales';
}

/** Someone, or a part of him, with his line and his light. */
export function lit(picture: Canvas, { line, until = picture.height, hide }: Light): Canvas {
  const { width, height } = picture;
  const canvas = newCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.drawImage(picture, 0, 0);
  pen.globalCompositeOperation = 'source-atop';
  const light = pen.createLinearGradient(width * 0.12, 0, width * 0.88, height);
  for (const [at, color] of LIGHT) light.addColorStop(at, color);
  if (hide === 'scales') drawScales(pen, width, height);
  pen.fillStyle = light;
  pen.fillRect(0, 0, width, height);
  if (hide) {
    pen.drawImage(edge(picture, 'rgba(36,18,84,0.6)', -4.2 * line, 4.5 * line), 0, 0);
    pen.drawImage(edge(picture, 'rgba(255,240,190,0.5)', 3 * line, 3.6 * line), 0, 0);
  }
  pen.drawImage(edge(picture, 'rgba(52,30,104,0.55)', -1.5 * line, 1.2 * line), 0, 0);
  pen.drawImage(edge(picture, 'rgba(255,244,224,0.6)', 1.1 * line, 0.7 * line), 0, 0);

  pen.globalCompositeOperation = 'destination-over';
  pen.beginPath();
  pen.rect(0, 0, width, until);
  pen.clip();
  const dark = tinted(picture, LINE);
  const steps = line > 2 ? 16 : 8;
  for (let i = 0; i < steps; i++) {
    const turn = (i * 2 * Math.PI) / steps;
    pen.drawImage(dark, Math.cos(turn) * line, Math.sin(turn) * line);
  }
  return canvas;
}
/** Rows of arcs over the whole picture. */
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
/** From above left to below right. */
const LIGHT = [
  [0, 'rgba(255,222,160,0.3)'],
  [0.4, 'rgba(255,214,150,0.06)'],
  [0.55, 'rgba(64,36,130,0.02)'],
  [1, 'rgba(58,32,124,0.4)'],
] as const;

/** Where the faces of all persons lie, in the units of their drawings. */
const FACE = { left: 9.2, top: 8.4, right: 22.8, bottom: 22.6 };
const SMALL = 1.7;

/** Puts a line in its own dark around each coloured shape of a drawing but those of the face. */
export function lined(drawing: string, isPerson: boolean): string {
  return drawing.replace(/<path fill="#(\w{6})" d="([^"]+)"/g, (shape, color: string, d: string) => {
    const [left, top, right, bottom] = new Path2D(d).computeTightBounds();
    const isFace = isPerson && left > FACE.left && right < FACE.right && top > FACE.top && bottom < FACE.bottom;
    if (isFace || Math.max(right - left, bottom - top) < SMALL) return shape;
    const dark = [0, 2, 4].map((at, i) =>
      Math.round(Number.parseInt(color.slice(at, at + 2), 16) * [0.42, 0.36, 0.5][i]),
    );
    return `${shape} stroke="rgb(${dark})" stroke-width=".32" stroke-linejoin="round"`;
  });
}
