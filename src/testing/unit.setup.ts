import { vi } from 'vitest';

// Test files that do not play run in one process, too, but each loads the modules anew: it finds nothing of the others.
vi.resetModules();
