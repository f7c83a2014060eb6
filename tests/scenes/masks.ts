import { Bitmap, Container, Rect, Shape, Sprite, stage, Texture } from '../../src/engine';
import { addLabel, addNamedPicture, drawImage, fill, sheet, waitUntilDrawn } from '../art';

/**
 * Shapes, pictures, containers and rectangles as masks, some of them in another container than the masked object. Also
 * scroll rectangles.
 */
export default async function masks(root: Container): Promise<void> {
  const board = new Texture(
    drawImage(120, 120, (pen) => {
      for (let i = 0; i < 36; i++) {
        const color = (i + Math.floor(i / 6)) % 2 ? '#e03030' : '#e0b040';
        fill(pen, color, (i % 6) * 20, Math.floor(i / 6) * 20, 20, 20);
      }
    }),
  );
  const add = (name: string, x: number, y: number, to?: Container) => addNamedPicture(root, name, x, y, board, to);
  const disc = (to: Container, x: number, y: number) => {
    const s = to.addChild(new Shape());
    s.graphics.beginFill(0xffffff).drawCircle(0, 0, 50).endFill();
    s.x = x;
    s.y = y;
    return s;
  };

  add('shape', 20, 40).mask = disc(root, 80, 100);
  const far = root.addChild(new Container());
  far.x = 100;
  far.scaleX = far.scaleY = 0.5;
  add('elsewhere', 160, 40).mask = disc(far, 240, 200);
  const hidden = disc(root, 360, 100);
  hidden.visible = false;
  add('hidden mask', 300, 40).mask = hidden;

  const flipped = root.addChild(new Container());
  flipped.x = 560;
  flipped.scaleX = -1;
  const half = flipped.addChild(new Shape());
  half.graphics.beginFill(0, 0).drawRect(0, 40, 60, 60).endFill();
  add('', 0, 40, flipped).mask = half;
  addLabel(root, 'mirrored', 440, 18);

  const image = sheet();
  const picture = root.addChild(new Bitmap(new Texture(image, new Rect(128, 0, 64, 64))));
  picture.x = 20;
  picture.y = 240;
  picture.width = picture.height = 120;
  add('picture', 20, 240).mask = picture;

  const group = root.addChild(new Sprite());
  group.x = 160;
  group.y = 240;
  group.graphics.beginFill(0).drawRect(0, 0, 40, 40).endFill();
  group.addChild(new Shape()).graphics.beginFill(0).drawRect(60, 60, 60, 60).endFill();
  add('container', 160, 240).mask = group;

  // A mask that two objects share, and a mask that is removed from its object
  const shared = disc(root, 360, 300);
  add('shared', 300, 240).mask = shared;
  add('', 340, 240).mask = shared;
  const freed = disc(root, 520, 300);
  const free = add('taken off', 460, 240);
  free.mask = freed;
  free.mask = null;
  freed.removeFromParent();

  const scroll = (name: string, x: number, y: number, rect: Rect) => {
    const box = root.addChild(new Container());
    box.x = x;
    box.y = y;
    box.scrollRect = rect;
    box.addChild(new Bitmap(board));
    addLabel(root, name, x, y - 22);
    return box;
  };
  scroll('scroll rectangle', 20, 440, new Rect(30, 30, 60, 60));
  scroll('of no width', 160, 440, new Rect(0, 0, 0, 60));
  const turned = scroll('turned, masked', 360, 440, new Rect(20, 20, 80, 80));
  turned.rotation = 45;
  turned.mask = disc(root, 360, 470);
  const cleared = scroll('cleared', 500, 440, new Rect(0, 0, 10, 10));
  cleared.scrollRect = null;
  // A mask that is removed from its object while both are off the stage, as with pooled objects. Masks that are moved
  // or drawn again while they are in use.
  const reused = disc(root, 80, 660);
  const gone = add('reused', 20, 600);
  gone.mask = reused;
  const moved = disc(root, 220, 660);
  add('moved', 160, 600).mask = moved;
  const redrawn = disc(root, 360, 660);
  add('redrawn', 300, 600).mask = redrawn;
  const offStage = disc(root, 500, 660);
  add('mask off stage', 440, 600).mask = offStage;

  // A rectangle that moves down, an empty mask, and a mask that is given to another object
  const movingRect = new Rect(0, 40, 120, 80);
  const maskedByRect = add('rectangle', 20, 780);
  maskedByRect.mask = movingRect;
  add('empty', 160, 780).mask = root.addChild(new Shape());
  const passed = disc(root, 360, 840);
  const first = add('passed on', 300, 780);
  first.mask = passed;
  const next = add('', 440, 780);
  const pale = disc(root, 640, 840);
  pale.alpha = 0.5;
  add('half opaque', 580, 780).mask = pale;

  await waitUntilDrawn();
  gone.removeFromParent();
  reused.removeFromParent();
  gone.mask = null;
  root.addChild(reused);
  moved.x += 50;
  redrawn.graphics.clear().beginFill(0).drawRect(-60, -60, 20, 120).endFill();
  offStage.removeFromParent();
  movingRect.y = 80;
  maskedByRect.mask = movingRect;
  next.mask = passed;
  first.mask = null;
  passed.x += 140;

  addLabel(root, 'snapshot', 20, 918);
  const copy = root.addChild(new Bitmap(stage.snapshot(root, 720, 900)));
  Object.assign(copy, { x: 20, y: 940, width: 240, height: 300 });
}
