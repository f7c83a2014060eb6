import { vi } from 'vitest';
import { ObjectSnapshot } from './snapshots';

/*
 * Runs before each test file that does not use `play`. Several files share a process. So that they do not influence
 * each other, each file loads the modules again, and the global object is restored.
 */

declare global {
  var vitestGlobals: ObjectSnapshot | undefined;
}

vi.useRealTimers();
if (globalThis.vitestGlobals) globalThis.vitestGlobals.restore();
else globalThis.vitestGlobals = new ObjectSnapshot(globalThis);
vi.resetModules();
