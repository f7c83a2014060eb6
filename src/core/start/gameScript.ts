import { faults, reloadPage } from '../../engine';
import { callSafely } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { GameManager } from '../GameManager';
import { controls } from '../registry/controls';
import { installViews } from '../registry/views';

/*
 * Loads the main part of the game after the login screen has opened. `src/main.ts` contains what the login screen
 * needs. Everything else (`src/game.ts`) is in a separate script, the late script:
 *
 *   tools/build.ts   lists the late script in the manifest
 *   shell/load.js    passes a function to `startGame` that loads the late script
 *   Main             starts loading it when the login screen is open
 *   this file        registers its features, then runs the callbacks that wait for them
 *
 * Tests, the development server and channels that run the game inside an app load everything at once. There, callbacks
 * run immediately.
 */

/** If no data of the script arrives for this many milliseconds while the player is waiting, the page is reloaded. */
const RELOAD_TIMEOUT = 60_000;

/** Loads the script. Calls `dataArrived` whenever data has arrived. */
export type LoadScript = (dataArrived: () => void) => Promise<unknown>;

let load: LoadScript | undefined;
let isLoading = false;
/** Functions to call when the script has loaded. */
const callbacks = new Set<() => void>();

/** Sets the function that loads the late script. Call it at start-up if there is a late script. */
export function deferGameScript(loadScript: LoadScript): void {
  load = loadScript;
}

/** Loads the late script, unless it has already been loaded or is loading now. */
export async function loadGameScript(): Promise<void> {
  if (!load || isLoading) return;
  isLoading = true;
  try {
    await load(dataArrived);
    // These three calls skip everything that is already registered.
    controls.start();
    installViews();
    GameManager.cvo.f_initialize();
  } catch (error) {
    faults.report('late script', error);
    return;
  } finally {
    isLoading = false;
  }
  load = undefined;
  const { $_render, $_socket } = Manager_T;
  // If `waitForGame` has shown the loading indicator, hide it, unless the player is already entering the game.
  if ($_render.f_contains(reloadPage) >= 0 && !$_socket.f_isConnected) ViewLoading_T.f_getInstance().f_hide();
  $_render.f_remove(reloadPage);
  for (const callback of callbacks) callSafely(callback, undefined);
  callbacks.clear();
}

/** Calls `callback` when all features have been registered, or immediately if this has already happened. */
export function whenGameLoaded(callback: () => void): void {
  if (!load) callback();
  else callbacks.add(callback);
}

/**
 * Like `whenGameLoaded`, but starts loading at once and shows the loading indicator. Use it when the player cannot
 * continue without the other features.
 */
export function waitForGame(callback: () => void): void {
  whenGameLoaded(callback);
  if (!load) return;
  loadGameScript();
  ViewLoading_T.f_getInstance().f_show();
  Manager_T.$_render.f_add(reloadPage, undefined, RELOAD_TIMEOUT, 1);
}

function dataArrived(): void {
  const { $_render } = Manager_T;
  if ($_render.f_contains(reloadPage) >= 0) $_render.f_add(reloadPage, undefined, RELOAD_TIMEOUT, 1, undefined, true);
}
