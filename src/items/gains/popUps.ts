import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';

/**
 * Milliseconds before the first check whether a pop-up can open, and between later checks. Do not check at once,
 * because the window of gained items may open a moment later.
 */
export const POP_UP_CHECK = 300;
/** A pop-up waits until the player has closed these windows: gained items and a new level. */
const BLOCKING_WINDOWS = [ViewId.GONG_XI_HUO_DE, ViewId.GONGXI_SHENGJI];
/** Screens to which the questions of `askAfterGains` lead. */
const destinations = new Set<number>();

/** Returns true if another pop-up is open. */
export const mustPopUpWait = (): boolean => AlertPanel.f_isShown || BLOCKING_WINDOWS.some(isOpen);
const isOpen = (view: number): boolean => Manager_T.$_view.f_isOpenning(view);

/**
 * Asks the player whether he wants to open the `screen` on which a new item is used. Calls `ask` when all other pop-ups
 * are closed and the player has left the screens that earlier questions have opened. So several questions come one
 * after the other.
 *
 * The question is dropped as soon as `isWanted` returns false. If the player has opened the screen by himself,
 * `onScreen` is called instead of `ask`.
 */
export function askAfterGains(screen: number, isWanted: () => boolean, ask: () => void, onScreen?: () => void): void {
  const { $_render } = Manager_T;
  destinations.add(screen);
  const check = () => {
    const isOnOtherScreen = [...destinations].some((other) => other !== screen && isOpen(other));
    if (isWanted() && (mustPopUpWait() || isOnOtherScreen)) return;
    $_render.f_remove(check);
    if (!isWanted()) return;
    if (isOpen(screen)) onScreen?.();
    else ask();
  };
  $_render.f_add(check, undefined, POP_UP_CHECK);
}
