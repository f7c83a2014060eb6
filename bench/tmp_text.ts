import { chromium } from 'playwright-core';
import type {} from '../tests/engine';
import { servePages } from '../tests/site';
import { browserArgs, findBrowser } from '../tools/browser';
const site = await servePages(['tests/engine.html']);
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
page.on('console', (m) => console.log(m.text())); page.on('pageerror', (e) => console.log(String(e)));
await page.addInitScript('globalThis.__name = (f) => f');
await page.goto(`${site.address}tests/engine.html#pictures`);
await page.waitForSelector('body[data-scene=pictures]', { state: 'attached' });
const r = await page.evaluate(async () => {
  const { stage, Container, TextField, clock } = lab;
  const make = () => { const c = new Container(); for (let i = 0; i < 40; i++) { const t = c.addChild(new TextField()); t.text = `设置项目 ${i} ${'音乐音效'.slice(0, i % 5)}`; t.size = 20 + (i % 4) * 4; t.x = (i % 4) * 170; t.y = Math.floor(i / 4) * 100; t.stroke = i % 2 ? 2 : 0; } return c; };
  const opens: number[] = [], closes: number[] = [];
  const next = () => new Promise((d) => requestAnimationFrame(d));
  for (let k = 0; k < 40; k++) {
    const c = make(); stage.addChild(c);
    let s = performance.now(); clock.tick(); opens.push(performance.now() - s);
    await next(); await next();
    stage.removeChild(c); s = performance.now(); clock.tick(); closes.push(performance.now() - s);
    await next(); await next();
  }
  const med = (a: number[]) => [...a].sort((x, y) => x - y)[a.length >> 1].toFixed(2);
  return [med(opens.slice(5)), med(closes.slice(5))];
});
console.log('open/close ms', r);
await browser.close(); await site.close();
