import { Bitmap, Container, EventType, FrameCounter, getTimer, Rect, Texture } from '../../src/engine';
import { addLabel, sheet } from '../art';

const CROWD = 3000;

/**
 * Thousands of pictures. Every third picture swings. Each frame moves another picture to the front. The frame rate
 * should stay at 30.
 */
export default function crowd(root: Container): void {
  const image = sheet();
  const faces = [0, 64, 128, 192].map((x) => new Texture(image, new Rect(x, 0, 64, 64)));
  const all = Array.from({ length: CROWD }, (_, i) => {
    const holder = root.addChild(new Container());
    const b = holder.addChild(new Bitmap(faces[i % 4]));
    b.width = b.height = 24;
    holder.x = (i % 50) * 14;
    holder.y = Math.floor(i / 50) * 20;
    return holder;
  });
  for (let i = 0; i < 100; i++) addLabel(root, `文字 ${i}`, (i % 10) * 70, Math.floor(i / 10) * 120);
  root.on(EventType.ENTER_FRAME, () => {
    if (!root.stage) return;
    const now = getTimer();
    for (let i = 0; i < CROWD; i += 3) all[i].rotation = Math.sin(now / 200 + i) * 20;
    root.addChild(all[Math.floor(now) % CROWD]);
  });
  FrameCounter.show(0, 1240);
}
