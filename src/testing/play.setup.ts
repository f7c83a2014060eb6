import { afterEach, beforeEach, vi } from 'vitest';
import { Moment } from './rewind';

/*
 * Runs before each test file that plays. They all use the same loaded client: a file finds it as it was loaded, and each
 * of its tests as the file's top level and its `beforeAll` have left it.
 */

vi.useRealTimers();
Moment.loaded?.putBack();
const { deviceStore } = await import('../engine');
const { endPlay } = await import('./play');
Moment.loaded ??= new Moment();

let suite: unknown = null;
let begun: Moment;
beforeEach(({ task }) => {
  if (task.suite === suite) return;
  suite = task.suite;
  begun = new Moment(Moment.loaded);
});
afterEach(() => {
  begun.putBack();
  // Their texts lie where no variable leads.
  deviceStore.clear();
  endPlay();
});
