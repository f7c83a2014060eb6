import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { build, preview } from 'vite';
import type { TestProject } from 'vitest/node';
import { browserArgs, findBrowser } from '../tools/browser';
import { site } from './site';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the pages are served. */
    site: string;
    /** Where the running browser is reached. */
    browser: string;
  }
}

/** Builds the pages beside this file as a release is built; one server and one browser serve all test files. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const input = readdirSync('tests')
    .filter((file) => file.endsWith('.html'))
    .map((file) => `tests/${file}`);
  const outDir = mkdtempSync(join(tmpdir(), 'site-'));
  await build({ ...site, logLevel: 'warn', build: { outDir, emptyOutDir: true, rolldownOptions: { input } } });
  const server = await preview({ ...site, build: { outDir }, preview: { host: '127.0.0.1', port: 0 } });
  const browser = await chromium.launchServer({
    executablePath: findBrowser(),
    args: browserArgs,
  });
  project.provide('site', server.resolvedUrls?.local[0] ?? '');
  project.provide('browser', browser.wsEndpoint());
  return async () => {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true });
  };
}
