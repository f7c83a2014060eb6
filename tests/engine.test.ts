/*
 * Checks the engine in a browser by opening `tests/engine.html`, sending input and comparing
 * colours at points of a shot, or events and values read from the page. Callbacks given to
 * `page.run` execute in the browser, where they reach the engine through the global `lab` and
 * return plain values. The scene tests run once with and once without a graphics card. The tests
 * in the group `page` share one page, so each starts with the scene, the page size and the untaken
 * events that earlier tests have left. The last test needs a page that has not been touched yet.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import type { Bitmap, Container, EventDispatcher } from '../src/engine';
import type {} from './engine';
import { type GamePage, openPage, type Shot } from './harness';

/**
 * Also stands for "nothing is drawn here": a freed picture, a size of 0 and the area outside a
 * mask are all expected to show this colour.
 */
const BLACK = '#000000';
/**
 * Mixed colours in the lists follow from these values. Half opaque red over black halves each
 * channel: e0 becomes 70 and 30 becomes 18, which gives the `#701818` expected in `shapes`.
 */
const RED = '#e03030';
const GOLD = '#e0b040';
const BLUE = '#304080';
const GREEN = '#30c060';
const WHITE = '#ffffff';

/**
 * The description takes no part in the comparison. It is carried along so that a failed check
 * names the feature that is drawn wrongly and not just a position.
 */
type Points = [description: string, x: number, y: number, color: string][];

/** Expected colours at points of each scene, with and without a graphics card. */
const scenes: Record<string, Points> = {
  pictures: [
    ['the right edge of a stretched part of a sheet', 558, 60, RED],
    ['beside a trimmed picture', 30, 270, BLACK],
    ['a trimmed picture at its offset', 50, 270, RED],
    ['a trimmed picture at half size', 172, 255, RED],
    ['a picture stored at a quarter of its size', 420, 360, RED],
    ['the border of a nine-slice picture', 216, 470, GOLD],
    ['the middle of a nine-slice picture', 208, 470, BLUE],
    ['the border of a narrow nine-slice picture', 262, 470, GOLD],
    ['the middle of a narrow nine-slice picture', 270, 470, BLUE],
    ['a size of 0', 382, 430, BLACK],
    ['a mirrored picture', 443, 450, GOLD],
    ['the second tile', 86, 650, WHITE],
    ['the edge of an enlarged pixel without smoothing', 266, 600, BLACK],
    ['a freed picture', 480, 600, BLACK],
    ['a picture in place of a freed one', 560, 600, WHITE],
    ['the last child on top', 70, 790, RED],
    ['the first child below', 120, 800, GREEN],
    ['a container whose former child is now its parent', 240, 790, RED],
  ],
  shapes: [
    ['a fill', 70, 70, RED],
    ['half opaque', 190, 70, '#701818'],
    ['alpha 0', 310, 70, BLACK],
    ['a rounded corner', 382, 42, BLACK],
    ['a disc', 565, 75, '#3060e0'],
    ['just below a line', 60, 170, BLACK],
    ['the edge of a fill that has no line', 261, 141, '#3060e0'],
    ['a line around a fill', 380, 170, GOLD],
    ['inside a sector', 70, 300, GOLD],
    ['outside a sector', 50, 260, BLACK],
    ['a sprite below its child', 310, 290, BLUE],
    ['the child of a sprite', 340, 270, WHITE],
    ['a shape that was cleared', 490, 270, BLACK],
  ],
  masks: [
    ['inside a round mask', 75, 95, GOLD],
    ['outside a round mask', 25, 45, BLACK],
    ['inside a mask in another container', 215, 95, GOLD],
    ['outside a mask in another container', 165, 50, BLACK],
    ['inside a hidden mask', 355, 95, GOLD],
    ['inside a mirrored mask with a fully transparent fill', 510, 50, GOLD],
    ['a mask with two rectangles: inside the first one', 165, 245, GOLD],
    ['a mask with two rectangles: between them', 210, 290, BLACK],
    ['the second object of a shared mask', 365, 300, GOLD],
    ['an object whose mask was removed', 465, 245, GOLD],
    ['a scroll rectangle shifts', 25, 455, RED],
    ['a scroll rectangle clips', 85, 470, BLACK],
    ['a scroll rectangle without width', 165, 450, BLACK],
    ['a scroll rectangle that was removed', 610, 550, GOLD],
    ['an object that was a mask before', 80, 660, WHITE],
    ['a mask that has moved', 190, 660, BLACK],
    ['inside a mask that was drawn again', 305, 605, GOLD],
    ['outside a mask that was drawn again', 360, 660, BLACK],
    ['a mask that was removed from the stage', 445, 605, GOLD],
    ['above a rectangular mask that has moved down', 30, 830, BLACK],
    ['inside a rectangular mask that has moved down', 30, 870, GOLD],
    ['an empty mask', 220, 840, BLACK],
    ['an object whose mask was given to another one', 305, 785, GOLD],
    ['inside a mask that was given to another object', 505, 845, GOLD],
    ['outside a mask that was given to another object', 445, 785, BLACK],
    ['a half opaque mask', 645, 845, GOLD],
    ['a snapshot of the stage, inside a mask', 43, 970, GOLD],
    ['a snapshot of the stage, outside a mask', 28, 955, BLACK],
  ],
  colors: [
    ['a picture whose filters were removed', 505, 70, '#ff0000'],
    ['half opaque', 225, 170, '#9f2020'],
    ['a half opaque picture in a half opaque container', 345, 170, '#703030'],
    ['additive blending', 490, 170, '#40ff40'],
    ['an anchor', 35, 300, '#ff0000'],
    ['turned', 250, 350, WHITE],
    ['turned and mirrored', 330, 290, WHITE],
    ['a snapshot of the stage', 385, 450, '#404040'],
    ['a snapshot of the stage at half size', 35, 475, '#ff0000'],
  ],
  texts: [],
};

/** Additional points that are only checked with a graphics card. They show colour matrices and transparent masks. */
const withGraphicsCard: Record<string, Points> = {
  masks: [
    ['inside a picture as a mask', 85, 305, GOLD],
    ['a transparent part of a picture as a mask', 25, 245, BLACK],
    ['a transparent part of a picture as a mask, on a snapshot of the stage', 28, 1021, BLACK],
  ],
  colors: [
    ['a red picture with a grey filter', 150, 70, '#4d4d4d'],
    ['a white picture with a grey filter', 230, 70, '#e6e6e6'],
    ['tinted white', 350, 70, '#ff8000'],
    ['a colour offset on blue', 440, 70, '#3333ff'],
    ['a grey group', 25, 170, '#4d4d4d'],
    ['a drawing in a grey group', 160, 170, '#999999'],
    ['a grey picture in a container with additive blending', 590, 170, '#8d8d8d'],
    ['a tinted and mirrored picture with additive blending', 530, 470, '#ffc040'],
  ],
};

/** Returns the points that have another colour than expected. */
function wrongPoints(shot: Shot, points: Points): Points {
  // Keeps the complete entries that do not match, so comparing the result with an empty list
  // prints the description, position and expected colour of each wrong point at once.
  return points.filter(([, x, y, color]) => !shot.shows(color, x, y));
}

// The mode is the query of the address. With `?canvas`, `tests/engine.ts` finds the parameter and
// starts the engine with `useCanvas`; with the empty string it does not.
describe.each(['', '?canvas'])('engine%s', (mode) => {
  let page: GamePage;

  beforeAll(async () => {
    page = await openPage(`tests/engine.html${mode}`);
  });

  // The query stays the same within a mode and just the part after `#` selects the scene. The page
  // sets `data-scene` after the scene has been drawn, so the wait ends when a shot can show it.
  async function show(scene: string): Promise<Shot> {
    await page.goto(`tests/engine.html${mode}#${scene}`);
    await page.waitFor(`body[data-scene=${scene}]`);
    // Gives the two modes separate names, such as `masks` and `masks-canvas`, so that one shot
    // does not take the name of the other.
    return page.shot(`${scene}${mode.replace('?', '-')}`);
  }

  // `texts` has no points, so for this scene the test merely requires that it gets drawn and that
  // a shot can be taken.
  test.each(Object.keys(scenes))('draws the scene %s', async (scene) => {
    const shot = await show(scene);
    // The additional points join if `mode` is empty and the scene has some. For `masks` this makes
    // 28 + 3 = 31 points, and 28 with `?canvas`. For `shapes` the lookup gives undefined, which
    // the empty list replaces.
    const points = [...scenes[scene], ...((!mode && withGraphicsCard[scene]) || [])];
    expect(wrongPoints(shot, points)).toEqual([]);
  });

  test('shows and animates the art of the sample world', async () => {
    const first = await show('world');
    // One point inside each kind of art. The keys serve as names in the failure message.
    const places = { sheet: [90, 60], slices: [180, 300], digits: [255, 57], figure: [500, 340] };
    // The exact colours do not matter here. A point that is still black counts as missing.
    const missing = Object.entries(places).filter(([, [x, y]]) => first.shows(BLACK, x, y));
    expect(missing).toEqual([]);
    const moving = async () => {
      const now = await page.shot('world-moving');
      // The numbers are x, y, width and height of a region. The first two regions must change over
      // time. The third contains the points of the sheet, the slices and the digits, and must stay
      // the same.
      return [
        now.differs(first, 430, 50, 100, 100),
        now.differs(first, 430, 220, 150, 180),
        now.differs(first, 20, 40, 340, 300),
      ];
    };
    // One comparison is not enough, because a moving picture can look as it did in the first shot
    // at some moments. Polling takes new shots until both animated regions differ in the same shot
    // while the still region does not.
    await expect.poll(moving).toEqual([true, true, false]);
    // The tap must land on the link in this scene. The wait below ends when the page has noted the
    // link in `data-link`.
    await page.tap(250, 212);
    await page.waitFor('body[data-link=open]');
  });
});

describe('page', () => {
  let page: GamePage;

  beforeAll(async () => {
    // The stage is 720 units wide and the page 360 pixels.
    page = await openPage('tests/engine.html#pictures', { width: 360, height: 640, density: 2 });
    // The listeners below are added to the stage of the running engine, so the page must have
    // finished its start first.
    await page.waitFor('body[data-scene=pictures]');
    await page.run(() => {
      const { EventType, stage, TouchEvent } = lab;
      const types = [EventType.TOUCH_BEGIN, EventType.TOUCH_MOVE, EventType.TOUCH_END, EventType.TOUCH_CANCEL];
      // Touches and changes of the page go into one list, so a test that compares the complete
      // list also notices events that should not have come.
      for (const type of [...types, EventType.TOUCH_TAP, EventType.PAUSE, EventType.RESUME, EventType.RESIZE]) {
        stage.on(type, (e) => {
          // `TouchEvent` is the class from `lab`, which hides the browser's class of the same
          // name. A touch is stored as type, finger and stage position, as in `touchBegin 0
          // 200,100`; other events are stored by type alone.
          lab.events.push(e instanceof TouchEvent ? `${type} ${e.touchId} ${e.stageX},${e.stageY}` : type);
        });
      }
    });
  });

  /** Events of the stage since the last call. */
  const takeEvents = () => page.run(() => lab.events.splice(0));

  test('draws everything again after the browser has lost the graphics context', async () => {
    await page.run(async () => {
      // A canvas that is in use with another kind of context returns null for `webgl2`. Then
      // `card` is undefined and the calls below do nothing.
      const card = document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
      card?.loseContext();
      // The browser reports the loss with an event that arrives later. The context can be restored
      // only after that event has been handled, so restoring it at once would fail.
      await new Promise((done) => setTimeout(done, 50));
      card?.restoreContext();
    });
    // Losing the context also loses all textures, so the complete list of points is checked again.
    // The points fit this page too, because 360 pixels at density 2 give a shot 720 wide. Polling
    // leaves time for drawing.
    await expect.poll(async () => wrongPoints(await page.shot('returned'), scenes.pictures)).toEqual([]);
  });

  test('touches are reported in stage units', async () => {
    await page.tap(100, 50);
    // The page is half as wide as the stage, so each coordinate doubles: 100,50 on the page
    // becomes 200,100.
    expect(await takeEvents()).toEqual(['touchBegin 0 200,100', 'touchEnd 0 200,100', 'touchTap 0 200,100']);

    // The two steps go to 20,605 and 30,610, which are 40,1210 and 60,1220 on the stage. The stage
    // reports a tap in spite of the movement.
    await page.drag({ x: 10, y: 600 }, { x: 30, y: 610 }, 2);
    expect(await takeEvents()).toEqual([
      'touchBegin 0 20,1200',
      'touchMove 0 40,1210',
      'touchMove 0 60,1220',
      'touchEnd 0 60,1220',
      'touchTap 0 60,1220',
    ]);
  });

  test('reports the touches of two fingers and ignores a third one', async () => {
    // Each call of `touch` below lists the fingers that are down at that moment, so a finger stays
    // down by being listed again.
    const [a, b, c] = [10, 20, 30].map((x) => ({ x, y: 600 }));
    await page.touch('touchStart', [a]);
    await page.touch('touchStart', [a, b]);
    await page.touch('touchStart', [a, b, c]);
    await page.touch('touchCancel', []);
    // Sorting makes the check independent of the order in which the two cancellations arrive. An
    // event of the third finger would appear with the position 60,1200 and fail the comparison.
    expect((await takeEvents()).sort()).toEqual([
      'touchBegin 0 20,1200',
      'touchBegin 1 40,1200',
      'touchCancel 0 20,1200',
      'touchCancel 1 40,1200',
    ]);
  });

  test('a tap works even if the browser has never reported the end of the previous touch', async () => {
    const loseEnd = () =>
      page.run(() => {
        // The capture phase starts at the window, so stopping the event here keeps it from
        // listeners on the elements below. A tap ends with both a pointer event and a touch event,
        // so both must be held back.
        const lose = (e: Event) => e.stopImmediatePropagation();
        for (const type of ['pointerup', 'touchend']) addEventListener(type, lose, { capture: true, once: true });
      });
    for (const x of [10, 20]) {
      // The listeners remove themselves after one event, so they have to be added again before
      // each tap that is to lose its end.
      await loseEnd();
      await page.tap(x, 600);
    }
    await page.tap(30, 600);
    // The unfinished touch is cancelled at its old position when the next one begins: `touchCancel
    // 0 20,1200` comes before `touchBegin 0 40,1200`. The first two touches give no `touchTap`,
    // but the third is complete.
    expect(await takeEvents()).toEqual([
      'touchBegin 0 20,1200',
      'touchCancel 0 20,1200',
      'touchBegin 0 40,1200',
      'touchCancel 0 40,1200',
      'touchBegin 0 60,1200',
      'touchEnd 0 60,1200',
      'touchTap 0 60,1200',
    ]);
  });

  test('only opaque parts of a picture are hit', async () => {
    const hits = await page.run(() => {
      // The first child of the stage is the entry object, and its first child is the container
      // that `show` in `tests/engine.ts` has filled. This path holds only while the scene
      // `pictures` is open.
      const scene = (lab.stage.getChildAt(0) as Container).getChildAt(0) as Container;
      const sheet = scene.getChildAt(0) as Bitmap;
      sheet.touchEnabled = sheet.pixelHitTest = true;
      // Points in the middle of the disc and in the transparent corner next to it.
      return [lab.stage.hit(180, 72) === sheet, lab.stage.hit(150, 42) === sheet];
    });
    expect(hits).toEqual([true, false]);
  });

  test('the stage adapts to the size of the page', async () => {
    await page.page.setViewportSize({ width: 360, height: 720 });
    // Each attempt takes the events out of the list. An attempt that finds none is repeated, but
    // `resize` must arrive as the single event of its attempt.
    await expect.poll(takeEvents).toEqual(['resize']);
    // The adapter in `tests/engine.ts` keeps the stage width and derives the height from the
    // proportions of the page: 720 / 360 * 720 = 1440. `displayHeight` stays in page pixels.
    expect(await page.run(() => [lab.stage.width, lab.stage.height, lab.stage.displayHeight])).toEqual([
      720, 1440, 720,
    ]);
    await page.shot('tall');
  });

  test('draws at most 30 frames per second', async () => {
    const duration = await page.run(
      () =>
        new Promise<number>((done) => {
          const start = performance.now();
          let frames = 0;
          const count = () => {
            // Twelve calls enclose eleven intervals. At 30 frames per second these take about 367
            // ms, and at 60 about 183 ms, so the limit of 330 ms tells them apart and leaves some
            // tolerance.
            if (++frames < 12) return;
            // Without this the callback would stay registered and keep running during the later
            // tests.
            lab.clock.stop(count);
            done(performance.now() - start);
          };
          lab.clock.start(count);
        }),
    );
    expect(duration).toBeGreaterThan(330);
  });

  // Each number is the position of the sound after it has ended, in seconds. An effect returns to the position from
  // which it was played. Music stays at its end.
  test.each([
    ['effect', 0.1],
    ['music', 0.3],
  ] as const)('plays a sound (%s) from a given position and a given number of times', async (kind, after) => {
    // The callback runs in the browser and cannot see the variables of this test, so `kind` is
    // handed over as an argument.
    const result = await page.run(async (kind) => {
      const { COMPLETE, SOUND_COMPLETE } = lab.EventType;
      const next = (o: EventDispatcher, type: string) => new Promise((done) => o.once(type, done));
      const sound = new lab.Sound();
      sound.load('/resource/resource/sound/dianjicuowu.mp3', kind);
      await next(sound, COMPLETE);
      // Both sounds start at 0.1 s. The first is stopped early and the second is to play twice.
      const [stopped, twice] = [sound.play(0.1), sound.play(0.1, 2)];
      // Counts the ends of both sounds. The expected 1 means that a sound that was stopped does
      // not report its end.
      let over = 0;
      for (const play of [stopped, twice]) play.on(SOUND_COMPLETE, () => over++);
      const start = performance.now();
      await next(lab.clock, lab.EventType.ENTER_FRAME);
      stopped.stop();
      twice.volume = 0.5;
      const { volume } = twice;
      // The position of the sound advances in steps.
      let position = twice.position;
      // Waits until playback has visibly moved on from the start position. The check of `over`
      // ends the loop if the sound finishes first, because an effect then stands at 0.1 again and
      // the position alone would keep the loop going.
      while (position <= 0.1 && !over) {
        await next(lab.clock, lab.EventType.ENTER_FRAME);
        position = twice.position;
      }
      await next(twice, SOUND_COMPLETE);
      // The sound lasts 0.3 s, so one round from 0.1 takes about 0.2 s. Two such rounds would take
      // 0.4 s, and one round followed by a whole one 0.5 s. The limit of 0.45 s lies between
      // these.
      const length = (performance.now() - start) / 1000;
      return {
        over,
        volume,
        whole: sound.length,
        begins: position > 0.1,
        ends: length > 0.45,
        after: twice.position,
      };
    }, kind);
    // `closeTo` accepts a difference below 0.005 by default, because the measured lengths and
    // positions are not exact.
    expect(result).toEqual({
      over: 1,
      volume: 0.5,
      whole: expect.closeTo(0.3),
      begins: true,
      ends: true,
      after: expect.closeTo(after),
    });
  });

  test('copied text can be pasted', async () => {
    const copied = await page.run(() => {
      // Copying starts before the text field exists and takes the focus. The result is returned
      // last and must be true.
      const done = lab.copyText('角色 7');
      document.body.append(document.createElement('textarea'));
      document.querySelector('textarea')?.focus();
      return done;
    });
    // `ControlOrMeta` is the Meta key on macOS and Control elsewhere, so the shortcut pastes on
    // each system.
    await page.page.keyboard.press('ControlOrMeta+V');
    const pasted = await page.run(() => {
      const field = document.querySelector('textarea');
      // Removing the field leaves the page as it was for the next tests. The detached element
      // keeps its value, which is read afterwards.
      field?.remove();
      return field?.value;
    });
    expect([copied, pasted]).toEqual([true, '角色 7']);
  });

  test('hiding the page pauses the game', async () => {
    await page.run(() => {
      for (const hidden of [true, false]) {
        // `document.hidden` is read-only, so a property on the document itself covers it. It must
        // be configurable, because the second round defines it again. That round leaves the page
        // marked as visible.
        Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
        document.dispatchEvent(new Event('visibilitychange'));
      }
    });
    expect(await takeEvents()).toEqual(['pause', 'resume']);
  });

  test('the build keeps the names of classes', async () => {
    // A minifier that renames classes would change this string.
    expect(await page.run(() => lab.Container.name)).toBe('Container');
  });

  test('in the build, a field of a subclass does not overwrite the value that the base class has given it', async () => {
    // The constructor of the base class calls `setUp`, which stores the text. With standard class
    // fields, the bare declaration in the subclass would then set the field to undefined.
    expect(await page.run(() => new lab.ClassWithSetUp().field)).toBe('set up');
  });

  // Leaves the scene `pictures`, which some of the tests above need, so it has to come after them.
  test('a tap on a text link with the address "event:go" reports "go"', async () => {
    await page.goto('tests/engine.html#texts');
    await page.waitFor('body[data-scene=texts]');
    await page.tap(320, 119);
    await page.waitFor('body[data-link=go]');
  });
});

// Uses a page of its own, since taps of other tests would already have created the audio context.
test('a tap resumes sound that the device has suspended', async () => {
  const page = await openPage('tests/engine.html#pictures');
  await page.waitFor('body[data-scene=pictures]');
  // The audio library creates its context at the first touch and does not expose it, so intercept the constructor.
  await page.run(() => {
    const Original = AudioContext;
    // Must be in place before the first tap. The subclass behaves like the original and also
    // stores the new context in the global `audio`, where the calls below find it.
    globalThis.AudioContext = class extends Original {
      constructor() {
        super();
        Object.assign(globalThis, { audio: this });
      }
    };
  });
  await page.tap(10, 600);
  // The context cannot leave the browser, so its state is read there as a string on each call.
  const state = () => page.run(() => (globalThis as unknown as { audio: AudioContext }).audio.state);
  await expect.poll(state).toBe('running');
  // Returns the promise of `suspend`, so `run` waits for it and the next line can check the state
  // without polling.
  await page.run(() => (globalThis as unknown as { audio: AudioContext }).audio.suspend());
  expect(await state()).toBe('suspended');
  await page.tap(10, 600);
  await expect.poll(state).toBe('running');
});
