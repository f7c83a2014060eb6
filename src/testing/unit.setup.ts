import { vi } from 'vitest';
import { ObjectSnapshot } from './snapshots';

/*
 * Runs before each test file that does not use `play`. Several files share a process. So that they do not influence
 * each other, each file loads the modules again, and the global object is restored.
 *
 * The clock starts at the same time as in `play`, so that the results do not depend on the current date. To try another
 * date, set the environment variable DATE, for example to 2026-12-31.
 */

declare global {
  var vitestGlobals: ObjectSnapshot | undefined;
}

vi.useRealTimers();
if (globalThis.vitestGlobals) globalThis.vitestGlobals.restore();
else globalThis.vitestGlobals = new ObjectSnapshot(globalThis);
vi.resetModules();

const clock: typeof Date & { realNow?: typeof Date.now } = Date;
clock.realNow ??= Date.now;
const { realNow } = clock;
const offset = new Date(process.env.DATE ?? '2024-05-08T10:00').getTime() - realNow();
Date.now = () => realNow() + offset;
