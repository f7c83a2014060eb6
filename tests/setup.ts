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
    /** Where the pages are served. */
    site: string;
    /** Where the running browser is reached. */
    browser: string;
    /** The folder of the client with the hand of `client.ts`. */
    client: string;
  }
}

/** One server, one browser and one built client serve all test files. */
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
