import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { buildClient, bytesBeforeLogin, MAX_BYTES_BEFORE_LOGIN } from '../tools/build';

// Checks the size of the scripts that load before the login screen, because players on phones leave while they wait.
// `src/core/start/gameScript.ts` explains how the remaining scripts are loaded.

const folder = mkdtempSync(join(tmpdir(), 'size-'));
await buildClient(folder);
const bytes = bytesBeforeLogin(folder);
rmSync(folder, { recursive: true });

const failed = bytes >= MAX_BYTES_BEFORE_LOGIN;
if (failed) process.exitCode = 1;
const [size, limit] = [bytes, MAX_BYTES_BEFORE_LOGIN].map((n) => `${Math.round(n / 1000)} KB`);
console.log(`${failed ? '✗' : '✓'} scripts before the login screen, compressed: ${size}, limit ${limit}`);
