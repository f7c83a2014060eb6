import { mkdirSync, writeFileSync } from 'node:fs';
import { createCanvas, loadImage } from '@napi-rs/canvas';

// Puts the README's picture together from what the journey test has photographed: `npm run browser` comes first.

const SHOTS = ['2-login', '3-role', '4-game'];
const WIDTH = 270;
const HEIGHT = 480;
const GAP = 15;
/** Every fourth shade is enough for the eye, and halves the file. */
const STEP = 4;

const canvas = createCanvas((WIDTH + GAP) * SHOTS.length - GAP, HEIGHT);
const pen = canvas.getContext('2d');
pen.beginPath();
for (const i of SHOTS.keys()) pen.roundRect(i * (WIDTH + GAP), 0, WIDTH, HEIGHT, 12);
pen.clip();
for (const [i, shot] of SHOTS.entries()) {
  pen.drawImage(await loadImage(`build/shots/journey-${shot}.png`), i * (WIDTH + GAP), 0, WIDTH, HEIGHT);
}
const picture = pen.getImageData(0, 0, canvas.width, canvas.height);
for (const [i, value] of picture.data.entries()) picture.data[i] = Math.round(value / STEP) * STEP;
pen.putImageData(picture, 0, 0);
mkdirSync('docs', { recursive: true });
writeFileSync('docs/quorvale.png', await canvas.encode('png'));
