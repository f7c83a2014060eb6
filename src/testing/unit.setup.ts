import { vi } from 'vitest';
import { Held } from './rewind';

/*
 * Runs before each test file that does not play. They share a process, too, but each loads the modules anew and finds
 * the globals as they were at first: nothing of the others.
 */

declare global {
  var vitestGlobals: Held | undefined;
}

vi.useRealTimers();
if (globalThis.vitestGlobals) globalThis.vitestGlobals.putBack();
else globalThis.vitestGlobals = new Held(globalThis);
vi.resetModules();
