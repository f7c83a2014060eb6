import { type EngineOptions, startEngine } from './engine/paint';
import './core';
import './login';
import './platform';
import { deferGameScript, type LoadScript } from './core/start/gameScript';
import { Main } from './core/start/Main';
import { ScreenAdapter } from './core/start/ScreenAdapter';

/** Entry classes that the player element of the page can name. */
const entries: Partial<Record<string, EngineOptions['entry']>> = { Main };

const FONT_PATIENCE = 3000;

/** Called by the page when its scripts have loaded. If `game.ts` is not one of them, `loadLate` loads it. */
async function startGame(player: HTMLElement, loadLate?: LoadScript): Promise<void> {
  if (loadLate) deferGameScript(loadLate);
  const { entryClass = '', frameRate, contentWidth, contentHeight, showFps } = player.dataset;
  const entry = entries[entryClass];
  if (!entry) throw new Error(`Unknown entry class "${entryClass}" in the player element of the page`);
  // The layout depends on the width of the letters, so wait for the font. On a slow connection, continue without it
  // after a while; the first texts are then laid out again.
  const late = new Promise((done) => setTimeout(done, FONT_PATIENCE));
  await Promise.race([document.fonts.load('24px "Microsoft YaHei"', '字').catch(() => {}), late]);
  performance.mark('start 2');
  await startEngine({
    parent: player,
    entry,
    adapter: new ScreenAdapter(),
    frameRate: Number(frameRate),
    contentWidth: Number(contentWidth),
    contentHeight: Number(contentHeight),
    showFPS: showFps === 'true',
  });
}

Object.assign(globalThis, { startGame });
