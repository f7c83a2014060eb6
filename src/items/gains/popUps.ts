import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';

/** Milliseconds between two checks. Gained items may show a moment after the message that causes the pop-up. */
export const POP_UP_CHECK = 300;
/** Windows that the player reads before the next pop-up: gained items and a new level. */
const READ_FIRST = [ViewId.GONG_XI_HUO_DE, ViewId.GONGXI_SHENGJI];
/** Screens to which the questions of `askAfterGains` lead. */
const destinations = new Set<number>();

/** Returns true if the player still reads or answers another pop-up. */
export const mustPopUpWait = (): boolean => AlertPanel.f_isShown || READ_FIRST.some(isOpen);
const isOpen = (view: number): boolean => Manager_T.$_view.f_isOpenning(view);

/**
 * Asks whether the player wants to see a new item on the screen where it is used. Several questions come one after the
 * other: each waits until other pop-ups are closed and the player has left the screen to which the last question has
 * led.
 *
 * `isWanted` is checked again just before the question. If the player has opened the screen without being asked,
 * `onScreen` is called instead.
 */
export function askAfterGains(screen: number, isWanted: () => boolean, ask: () => void, onScreen?: () => void): void {
  const { $_render } = Manager_T;
  destinations.add(screen);
  const check = () => {
    const isElsewhere = [...destinations].some((other) => other !== screen && isOpen(other));
    if (isWanted() && (mustPopUpWait() || isElsewhere)) return;
    $_render.f_remove(check);
    if (!isWanted()) return;
    if (isOpen(screen)) onScreen?.();
    else ask();
  };
  $_render.f_add(check, undefined, POP_UP_CHECK);
}
