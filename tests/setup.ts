import { readdirSync } from 'node:fs';
import { chromium } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { browserArgs, findBrowser } from '../tools/browser';
import { servePages } from './site';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the pages are served. */
    site: string;
    /** Where the running browser is reached. */
    browser: string;
  }
}

/** One server and one browser serve all test files. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const pages = readdirSync('tests').filter((file) => file.endsWith('.html'));
  const site = await servePages(pages.map((file) => `tests/${file}`));
  const browser = await chromium.launchServer({ executablePath: findBrowser(), args: browserArgs });
  project.provide('site', site.address);
  project.provide('browser', browser.wsEndpoint());
  return async () => {
    await browser.close();
    await site.close();
  };
}
