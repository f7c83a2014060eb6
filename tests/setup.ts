import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { browserArgs, findBrowser } from '../tools/browser';
import { buildClient } from '../tools/build';
import { servePages } from './site';

declare module 'vitest' {
  interface ProvidedContext {
    /** URL of the test pages. */
    site: string;
    /** Address of the running browser. */
    browser: string;
    /** Folder with the built client. `tests/client.ts` adds functions with which the tests control it. */
    client: string;
  }
}

/** All test files share one server, one browser and one built client. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const browser = await chromium.launchServer({ executablePath: findBrowser(), args: browserArgs });
  const client = mkdtempSync(join(tmpdir(), 'client-'));
  await buildClient(client, 'tests/client.ts');
  const pages = readdirSync('tests').filter((file) => file.endsWith('.html'));
  const site = await servePages(pages.map((file) => `tests/${file}`));
  project.provide('site', site.address);
  project.provide('browser', browser.wsEndpoint());
  project.provide('client', client);
  return async () => {
    await browser.close();
    await site.close();
    rmSync(client, { recursive: true });
  };
}
