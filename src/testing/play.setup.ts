import { afterEach, beforeEach, vi } from 'vitest';
import { Moment } from './rewind';

/*
 * Runs before each test file that plays. All of them use the same loaded client; each file finds it as it was loaded,
 * and each test as the file's own top level and its `beforeAll` have left it.
 */

declare global {
  var loaded: Moment | undefined;
}

vi.useRealTimers();
if (globalThis.loaded) globalThis.loaded.putBack();
else {
  await import('./play');
  globalThis.loaded = new Moment();
}
const { loaded } = globalThis;

let suite: unknown = null;
let begun: Moment;
beforeEach(({ task }) => {
  if (task.suite === suite) return;
  suite = task.suite;
  begun = new Moment(loaded);
});
afterEach(() => begun.putBack());
