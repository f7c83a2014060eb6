import { vi } from 'vitest';
import { Held } from './rewind';

/*
 * Runs before each test file that does not use `play`. These files share a process as well, but each loads the modules
 * again, and the global object is restored.
 */

declare global {
  var vitestGlobals: Held | undefined;
}

vi.useRealTimers();
if (globalThis.vitestGlobals) globalThis.vitestGlobals.putBack();
else globalThis.vitestGlobals = new Held(globalThis);
vi.resetModules();
