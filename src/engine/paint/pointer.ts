import { clock } from '../clock';
import type { Stage } from '../stage';

/**
 * Maximum plausible delay between a touch and its event, in milliseconds. Some phones report timestamps that are
 * minutes behind after they have slept.
 */
const MAX_DELAY = 10_000;

/**
 * Passes touches and mouse presses on the canvas to the stage. The stage only knows two fingers, with the ids 0 and 1.
 */
export function listenToPointers(canvas: HTMLCanvasElement, stage: Stage): void {
  /** The browser's pointer id of each finger, or undefined if it is not on the canvas. */
  const fingers: (number | undefined)[] = [undefined, undefined];
  const cancelAll = () => {
    for (const finger of fingers.keys()) {
      fingers[finger] = undefined;
      stage.input.cancel(finger);
    }
  };

  const listen = (type: string, forward: (finger: number, x: number, y: number, time: number) => void) =>
    canvas.addEventListener(type, (event) => {
      const e = event as PointerEvent;
      const finger = fingers.indexOf(e.pointerId);
      if (finger < 0) return;
      const area = canvas.getBoundingClientRect();
      const x = ((e.clientX - area.left) / area.width) * stage.width;
      const y = ((e.clientY - area.top) / area.height) * stage.height;
      const delay = performance.now() - e.timeStamp;
      forward(finger, x, y, clock.now() - (delay > 0 && delay < MAX_DELAY ? delay : 0));
    });

  // Browsers on phones do not always report the end of a touch, for example if the player swipes from the edge of the
  // screen. These three listeners then cancel the touch. Otherwise its button would stay pressed.
  canvas.addEventListener('pointerdown', (e) => e.isPrimary && cancelAll());
  canvas.addEventListener('touchend', (e) => e.touches.length === 0 && cancelAll());
  document.addEventListener('visibilitychange', () => document.hidden && cancelAll());

  canvas.addEventListener('pointerdown', (e) => {
    const free = fingers.indexOf(undefined);
    if (free < 0 || e.button !== 0) return;
    fingers[free] = e.pointerId;
    // The canvas then receives moves and the end of the touch even if the finger leaves it.
    canvas.setPointerCapture(e.pointerId);
  });
  listen('pointerdown', (finger, x, y, time) => stage.input.begin(finger, x, y, time));
  listen('pointermove', (finger, x, y, time) => stage.input.move(finger, x, y, time));
  listen('pointerup', (finger, x, y, time) => {
    fingers[finger] = undefined;
    stage.input.end(finger, x, y, time);
  });
  listen('pointercancel', (finger) => {
    fingers[finger] = undefined;
    stage.input.cancel(finger);
  });
  // Browsers add a mouse press to each tap. It would take the focus from a text box that the tap has just opened.
  canvas.addEventListener('mousedown', (e) => e.preventDefault());
  canvas.addEventListener('contextmenu', (e) => e.preventDefault());
}
