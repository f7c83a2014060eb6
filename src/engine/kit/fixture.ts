import { clock } from '../clock';
import { stage } from '../stage';

let now = 0;
clock.now = () => now;

// Test helpers that replace the clock and simulate a finger.

/** Runs one frame that takes this many milliseconds. */
export function pass(ms: number): void {
  now += ms;
  clock.tick();
}
/** Runs frames of 33 ms until this many milliseconds have passed. */
export function frames(ms: number): void {
  for (let left = ms; left > 0; left -= 33) pass(Math.min(33, left));
}

type Point = readonly [x: number, y: number];

export function press([x, y]: Point): void {
  stage.input.begin(0, x, y);
}
/** Moves the finger from point to point, in steps of 10 ms. Runs no frame. */
export function move(...points: Point[]): void {
  for (const [x, y] of points) {
    now += 10;
    stage.input.move(0, x, y);
  }
}
export function lift([x, y]: Point): void {
  stage.input.end(0, x, y);
}
export function tap(at: Point): void {
  press(at);
  lift(at);
}
