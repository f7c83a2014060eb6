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
 * The login screen shows before the whole game has come. `src/main.ts` brings what that screen needs; all else,
 * `src/game.ts`, is a late script:
 *
 *   tools/build.ts   names it in the manifest
 *   shell/load.js    leaves it out and hands `startGame` a function that loads it
 *   Main             has it fetched as soon as the login screen shows
 *   here             what it brings is made known, then whoever has waited for it goes on
 *
 * Where everything was loaded first (mini-games, hosts, tests, the sources themselves) nobody has to wait.
 */

/** The player is told that loading takes long after this many milliseconds, and again each time they have passed. */
const SLOW = 8000;
/** The page loads anew if no piece of the script has arrived for this many milliseconds. */
const TOO_SLOW = 60_000;

/** It tells of every piece that has come. */
export type LoadLate = (moved: () => void) => Promise<unknown>;

let load: LoadLate | undefined;
let isLoading = false;
const waiting = new Set<() => void>();

/** For a page that has left the late script out. */
export function expectLate(how: LoadLate): void {
  load = how;
}

export async function fetchLate(): Promise<void> {
  if (!load || isLoading) return;
  isLoading = true;
  try {
    await load(moved);
    // All three take only what is new.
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
  // Whoever is on his way into the game waits on.
  if ($_render.f_contains(reloadPage) >= 0 && !$_socket.f_isConnected) ViewLoading_T.f_getInstance().f_hide();
  for (const timer of [tellSlow, reloadPage]) $_render.f_remove(timer);
  for (const go of waiting) callSafely(go, undefined);
  waiting.clear();
}

/** Calls that once every feature is there: at once, if they are. */
export function withAll(go: () => void): void {
  if (!load) go();
  else waiting.add(go);
}

/** The same for a player who cannot go on before. */
export function awaitAll(go: () => void): void {
  withAll(go);
  if (!load) return;
  fetchLate();
  ViewLoading_T.f_getInstance().f_show();
  Manager_T.$_render.f_add(tellSlow, undefined, SLOW);
  Manager_T.$_render.f_add(reloadPage, undefined, TOO_SLOW, 1);
}

function moved(): void {
  const { $_render } = Manager_T;
  if ($_render.f_contains(reloadPage) >= 0) $_render.f_add(reloadPage, undefined, TOO_SLOW, 1, undefined, true);
}
function tellSlow(): void {
  FloatMsg.f_show(word('loginFirstLoad'));
}
