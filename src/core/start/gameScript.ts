import { faults, reloadPage } from '../../engine';
import { callSafely } from '../../framework/CallBackInfo_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { GameManager } from '../GameManager';
import { controls } from '../registry/controls';
import { installViews } from '../registry/views';
import { FloatMsg } from '../ui/FloatMsg';

/*
 * Loads the main part of the game after the login screen has opened. `src/main.ts` contains what the login screen
 * needs. Everything else (`src/game.ts`) is a separate script:
 *
 *   tools/build.ts   lists it in the manifest
 *   shell/load.js    does not load it, but passes a function that loads it to `startGame`
 *   Main             starts loading it when the login screen opens
 *   this file        registers its features, then runs the callbacks that wait for them
 *
 * Mini-games, host apps, tests and the development server load everything at once. There, callbacks run immediately.
 */

/** Interval in milliseconds at which the player is told that loading takes long. */
const MESSAGE_INTERVAL = 8000;
/** The page is reloaded if no data of the script has arrived for this many milliseconds. */
const RELOAD_TIMEOUT = 60_000;

/** Loads the script. Calls `dataArrived` whenever data has arrived. */
export type LoadScript = (dataArrived: () => void) => Promise<unknown>;

let load: LoadScript | undefined;
let isLoading = false;
const waiting = new Set<() => void>();

/** Call at start-up if the page has not loaded the script yet. */
export function deferGameScript(how: LoadScript): void {
  load = how;
}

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
  // Keep the loading indicator if the player is already entering the game.
  if ($_render.f_contains(reloadPage) >= 0 && !$_socket.f_isConnected) ViewLoading_T.f_getInstance().f_hide();
  for (const timer of [showSlowMessage, reloadPage]) $_render.f_remove(timer);
  for (const go of waiting) callSafely(go, undefined);
  waiting.clear();
}

/** Calls `go` when all features are registered, or immediately if they are. */
export function whenGameLoaded(go: () => void): void {
  if (!load) go();
  else waiting.add(go);
}

/**
 * Like `whenGameLoaded`, but for a player who cannot continue without them: starts loading now and shows the loading
 * indicator.
 */
export function waitForGame(go: () => void): void {
  whenGameLoaded(go);
  if (!load) return;
  loadGameScript();
  ViewLoading_T.f_getInstance().f_show();
  Manager_T.$_render.f_add(showSlowMessage, undefined, MESSAGE_INTERVAL);
  Manager_T.$_render.f_add(reloadPage, undefined, RELOAD_TIMEOUT, 1);
}

function dataArrived(): void {
  const { $_render } = Manager_T;
  if ($_render.f_contains(reloadPage) >= 0) $_render.f_add(reloadPage, undefined, RELOAD_TIMEOUT, 1, undefined, true);
}
function showSlowMessage(): void {
  FloatMsg.f_show(word('loginFirstLoad'));
}
