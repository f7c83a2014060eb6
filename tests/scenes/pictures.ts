import { Bitmap, Container, Rect, Texture } from '../../src/engine';
import { addLabel, addNamedPicture, drawImage, fill, sheet, waitUntilDrawn } from '../art';

/**
 * Complete pictures and parts of a sheet: stretched, trimmed, nine-slice, repeated, stored at a smaller scale, and
 * freed.
 */
export default async function pictures(root: Container): Promise<void> {
  const image = sheet();
  const add = (name: string, x: number, y: number, texture: Texture | null) =>
    addNamedPicture(root, name, x, y, texture);
  const red = new Texture(image, new Rect(0, 0, 64, 64));
  const frame = new Texture(image, new Rect(64, 0, 64, 64));

  add('sheet', 20, 40, new Texture(image));
  add('part', 300, 40, red);
  const wide = add('stretched', 400, 40, red);
  wide.width = 160;
  wide.height = 40;

  // A trimmed picture: the visible 64 × 64 pixels are at (20, 10) of an area of 120 × 90.
  add('trimmed', 20, 240, new Texture(image, new Rect(0, 0, 64, 64), 120, 90, 20, 10));
  const trimmed = add('trimmed, half', 160, 240, new Texture(image, new Rect(0, 0, 64, 64), 120, 90, 20, 10));
  trimmed.width = 60;
  trimmed.height = 45;
  add('stored small', 300, 240, new Texture(image, new Rect(0, 0, 32, 32), 128, 128, 0, 0, 128, 128));

  const grid = new Rect(16, 16, 32, 32);
  const slice = (name: string, x: number, y: number, width: number, height: number) => {
    const b = add(name, x, y, frame);
    b.scale9Grid = grid;
    b.width = width;
    b.height = height;
    return b;
  };
  slice('nine slices', 20, 420, 200, 100);
  slice('small', 260, 420, 20, 100);
  slice('tiny', 320, 420, 16, 16);
  slice('nothing', 380, 420, 0, 50);
  const mirrored = slice('mirrored', 540, 420, 100, 60);
  mirrored.scaleX = -1;

  const tiles = add('repeated', 20, 580, red);
  tiles.fillMode = 'repeat';
  tiles.width = 160;
  tiles.height = 96;

  const hard = add('hard pixels', 220, 580, new Texture(drawImage(2, 2, checker)));
  hard.smoothing = false;
  hard.width = hard.height = 96;
  const soft = add('smooth', 340, 580, new Texture(drawImage(2, 2, checker)));
  soft.width = soft.height = 96;

  const white = () => drawImage(64, 64, (pen) => fill(pen, '#fff', 0, 0, 64, 64));
  const freed = new Texture(white());
  add('freed', 460, 580, freed);
  const swapped = add('swapped', 540, 580, freed);
  add('none', 640, 580, null).width = 64;

  // Order: the last card covers the others until it is moved to the bottom.
  const cardContainer = root.addChild(new Container());
  cardContainer.x = 20;
  cardContainer.y = 740;
  addLabel(root, 'order', 20, 718);
  const cards = [0, 64, 128].map((x, i) => {
    const card = cardContainer.addChild(new Bitmap(new Texture(image, new Rect(x, 0, 64, 64))));
    card.x = i * 30;
    card.y = i * 10;
    return card;
  });
  cardContainer.addChildAt(cards[2], 0);

  // The object pool reuses containers, so a container may be added to its former child
  const outer = root.addChild(new Container());
  outer.x = 200;
  outer.y = 740;
  addLabel(root, 'turned inside out', 200, 718);
  const inner = outer.addChild(new Container());
  const place = root.addChild(new Container());

  await waitUntilDrawn();
  inner.x = 1;
  outer.removeFromParent();
  outer.removeChildren();
  inner.addChild(outer).addChild(new Bitmap(red));
  place.addChild(inner);
  swapped.texture = new Texture(white());
  freed.dispose();
  cardContainer.addChild(cards[0]);
}

function checker(pen: CanvasRenderingContext2D): void {
  fill(pen, '#fff', 0, 0, 2, 2);
  fill(pen, '#000', 0, 0, 1, 1);
  fill(pen, '#000', 1, 1, 1, 1);
}
