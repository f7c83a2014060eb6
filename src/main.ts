import { type EngineOptions, startEngine } from './engine/paint';
import './core';
import './login';
import './platform';
import { expectLate, type LoadLate } from './core/start/late';
import { Main } from './core/start/Main';
import { ScreenAdapter } from './core/start/ScreenAdapter';

/** What the page's player element may name as the entry class. */
const entries: Partial<Record<string, EngineOptions['entry']>> = { Main };

const FONT_PATIENCE = 3000;

/** Called by the page once its scripts have run. If those lack `game.ts`, it says how that is loaded. */
async function startGame(player: HTMLElement, loadLate?: LoadLate): Promise<void> {
  if (loadLate) expectLate(loadLate);
  const { entryClass = '', frameRate, contentWidth, contentHeight, showFps } = player.dataset;
  const entry = entries[entryClass];
  if (!entry) throw new Error(`The player element names no entry class of the game: "${entryClass}"`);
  // Texts are laid out by the widths of their letters; on a slow line those that show first are laid out again.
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
