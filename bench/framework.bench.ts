import { clock, Shape } from '../src/engine';
import { BaseModel_T } from '../src/framework/BaseModel_T';
import { EventFunManager } from '../src/framework/EventFunManager';
import { setUpBasics } from '../src/framework/fixture';
import { Manager_T } from '../src/framework/Manager_T';
import { ratio } from './ratio';

setUpBasics();
Manager_T.$_log.$_isRelease = true;

class Item extends Shape {
  sum = 0;
  f_add(n: number): void {
    this.sum += n;
  }
}
const items = Array.from({ length: 1000 }, () => new Item());

const FRAME = 33;
let now = 0;
clock.now = () => now;
const timers = items.map((target, i) => ({ fun: target.f_add, target, args: [0], delay: (i % 2) * FRAME, passed: 0 }));
for (const t of timers) Manager_T.$_render.f_add(t.fun, t.target, t.delay);
ratio(
  'a scheduler pass with 1,000 entries',
  () => {
    now += FRAME;
    Manager_T.$_render.f_enterFrame();
  },
  () => {
    for (const t of timers) {
      t.passed += FRAME;
      if (t.passed < t.delay) continue;
      t.args[0] = t.passed;
      t.passed = 0;
      t.fun.apply(t.target, t.args as [number]);
    }
  },
);

/** Exported, so that the compiler does not remove the code that calculates it. */
export let lastResult: unknown;
const pool = Manager_T.$_pool;
const SHAPES = 10_000;
// Fill the pool up to its maximum size
for (const shape of Array.from({ length: pool.$_MAX_NUM }, () => pool.f_createShape())) pool.f_pushShape(shape);
ratio(
  'taking 10,000 shapes from a full pool and returning them',
  () => {
    for (let i = 0; i < SHAPES; i++) pool.f_pushShape(pool.f_createShape());
  },
  () => {
    for (let i = 0; i < SHAPES; i++) lastResult = new Shape();
  },
);
const model = new BaseModel_T();
for (const item of items) EventFunManager.f_addFun(model, 'A', item.f_add, item);
ratio(
  'raising an event with 1,000 listeners',
  () => EventFunManager.f_dispatchFun(model, 'A', 1),
  () => {
    for (const item of items) item.f_add(1);
  },
);
