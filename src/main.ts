import { type EngineOptions, startEngine } from './engine/paint';
import './core';
import './login';
import './platform';
import { deferGameScript, type LoadScript } from './core/start/gameScript';
import { Main } from './core/start/Main';
import { ScreenAdapter } from './core/start/ScreenAdapter';

/** Classes that the page can name in `data-entry-class` of its `player` element. The engine creates one of them. */
const entries: Partial<Record<string, EngineOptions['entry']>> = { Main };

/** After this many milliseconds, the game starts even if the font has not loaded yet. */
const FONT_TIMEOUT = 3000;

/**
 * Called by the page when its scripts have loaded. If `game.ts` is not one of these scripts, `loadLate` loads it later:
 * see `core/start/gameScript.ts`.
 */
async function startGame(player: HTMLElement, loadLate?: LoadScript): Promise<void> {
  if (loadLate) deferGameScript(loadLate);
  const { entryClass = '', frameRate, contentWidth, contentHeight, showFps } = player.dataset;
  const entry = entries[entryClass];
  if (!entry) throw new Error(`Unknown entry class "${entryClass}" in the player element of the page`);
  // The layout depends on the width of the letters, so wait for the font. If it loads later, the texts that are already
  // visible are laid out again.
  const timeout = new Promise((done) => setTimeout(done, FONT_TIMEOUT));
  await Promise.race([document.fonts.load('24px "Microsoft YaHei"', '字').catch(() => {}), timeout]);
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
