import { clock } from '../engine';
import { LogManager_T } from './LogManager_T';
import { Manager_T } from './Manager_T';
import { ObjectPoolManager_T } from './ObjectPoolManager_T';
import { RenderManager_T } from './RenderManager_T';

/** Test set-up: new pools, scheduler and log, and a clock that only `frames` advances. */
export function setUpBasics(): void {
  clock.offAll(Manager_T.$_render?.$_shape);
  now = 0;
  clock.now = () => now;
  Manager_T.$_pool = new ObjectPoolManager_T();
  Manager_T.$_render = new RenderManager_T();
  Manager_T.$_log = new LogManager_T();
  Manager_T.$_log.$_CAN_TRACE_ERROR = true;
}

let now = 0;

/** Runs `count` frames, each of them `ms` milliseconds after the previous one. */
export function frames(count: number, ms = 33): void {
  for (let i = 0; i < count; i++) {
    now += ms;
    clock.tick();
  }
}
