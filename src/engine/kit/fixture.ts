import { clock } from '../clock';
import { stage } from '../stage';

let now = 0;
clock.now = () => now;

/** Test helpers: let time pass in a single frame (`pass`) or in frames of 33 ms (`frames`). */
export function pass(ms: number): void {
  now += ms;
  clock.tick();
}
export function frames(ms: number): void {
  for (let left = ms; left > 0; left -= 33) pass(Math.min(33, left));
}

type Point = readonly [x: number, y: number];

export function press([x, y]: Point): void {
  stage.input.begin(0, x, y);
}
/** Moves the finger to each point, 10 ms apart. No frame is run. */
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
