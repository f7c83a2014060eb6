/*
 * Runs a two-picture clip on a clock set by hand, so that each tick falls on a chosen millisecond,
 * and checks the picture's position, its width and the number of COMPLETE events together.
 */
import { expect, test } from 'vitest';
import type { Bitmap } from './bitmap';
import { type Clip, ClipFactory } from './clip';
import { clock } from './clock';
import { EventType } from './events';
import { Texture, TextureImage } from './texture';

let now = 0;
clock.now = () => now;

test('a clip stops at its last picture and raises COMPLETE once', () => {
  const factory = new ClipFactory(
    {
      mc: {
        glow: {
          frameRate: 10,
          w: 100,
          h: 100,
          frames: [
            { res: 'a', x: 5, y: 6, duration: 2 },
            { res: 'b', x: 7, y: 8 },
          ],
        },
      },
      res: { a: { x: 0, y: 0, w: 20, h: 20 }, b: { x: 20, y: 0, w: 40, h: 20 } },
    },
    new Texture(new TextureImage(null, 50, 50)),
  );
  expect(factory.build('none')).toBe(null);
  const clip = factory.build('glow') as Clip;
  const picture = clip.getChildAt(0) as Bitmap;
  let ends = 0;
  clip.on(EventType.COMPLETE, () => ends++);

  clip.play(2);
  // At 10 frames a second, `a` (2 frames) and `b` (1 frame) make a play of 300 ms. 150 ms is frame
  // 1, still `a`; 350 ms is frame 3, which wraps to 0; 1000 ms is frame 10, past the 6 frames of
  // two plays, so the clip stops on `b`.
  const states = [150, 200, 350, 1000, 2000].map((t) => {
    now = t;
    clock.tick();
    return [picture.x, picture.width, ends];
  });
  expect(states).toEqual([
    [5, 20, 0],
    [7, 40, 0],
    [5, 20, 0],
    [7, 40, 1],
    [7, 40, 1],
  ]);
  // The clip was made for an image of 100 × 100 pixels. This image has 50 × 50 pixels, so all positions and sizes in
  // `res` are halved.
  expect(picture.texture?.frame).toMatchObject({ x: 10, width: 20 });
});
