import { writeFileSync } from 'node:fs';
import { createCanvas, loadImage } from '@napi-rs/canvas';

// Creates the picture of the README from screenshots that `npm run shot` has taken. Run it with their paths:
// `npx tsx tools/picture.ts city.png battle.png`

const WIDTH = 360;
const HEIGHT = 640;
const GAP = 12;
const QUALITY = 88;

const screenshots = process.argv.slice(2);
const canvas = createCanvas((WIDTH + GAP) * screenshots.length - GAP, HEIGHT);
const pen = canvas.getContext('2d');
pen.fillStyle = '#ffffff';
pen.fillRect(0, 0, canvas.width, canvas.height);
for (const [i, shot] of screenshots.entries()) {
  pen.drawImage(await loadImage(shot), i * (WIDTH + GAP), 0, WIDTH, HEIGHT);
}
writeFileSync('docs/quorvale.jpg', await canvas.encode('jpeg', QUALITY));
