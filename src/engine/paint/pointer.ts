import { clock } from '../clock';
import type { Stage } from '../stage';

/** Hands the page's touches and mouse presses to the stage: two fingers at most, numbered by the place they take. */
export function listenToPointers(canvas: HTMLCanvasElement, stage: Stage): void {
  const fingers: (number | undefined)[] = [undefined, undefined];

  const listen = (type: string, act: (finger: number, x: number, y: number, time: number) => void) =>
    canvas.addEventListener(type, (event) => {
      const e = event as PointerEvent;
      const finger = fingers.indexOf(e.pointerId);
      if (finger < 0) return;
      const page = canvas.getBoundingClientRect();
      const x = ((e.clientX - page.left) / page.width) * stage.width;
      const y = ((e.clientY - page.top) / page.height) * stage.height;
      act(finger, x, y, clock.now() - Math.max(0, performance.now() - e.timeStamp));
    });

  canvas.addEventListener('pointerdown', (e) => {
    const free = fingers.indexOf(undefined);
    if (free < 0 || e.button !== 0) return;
    fingers[free] = e.pointerId;
    // Moves and the end come even when the finger leaves the canvas.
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
  // The mouse press that browsers add to a tap would take the focus from the text box that the tap has just opened.
  canvas.addEventListener('mousedown', (e) => e.preventDefault());
  canvas.addEventListener('contextmenu', (e) => e.preventDefault());
}
