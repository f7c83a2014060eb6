import { open } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLoadingPropress_T } from '../../framework/ui/ViewLoadingPropress_T';

/** Milliseconds after which the screen is usually open. */
const DELAY = 300;

/** Marks a point (x and y) on the screen that is about to open. */
export function pointAt(place: readonly number[]): void {
  if (place.length > 1) whenOpened(() => open(ViewId.AIM_TASK_GUIDE, place[0], place[1]));
}
/** Calls the function when the screen that is about to open has loaded. */
export function whenOpened(callback: () => void): void {
  Manager_T.$_render.f_add(check, null, DELAY, 1, null, true, callback);
}
function check(_elapsed: number, callback: () => void): void {
  const isLoading = ViewLoadingPropress_T.f_getInstance().$_isOpen || Manager_T.$_view.f_isOpenning(ViewId.PRELOAD);
  if (isLoading) whenOpened(callback);
  else callback();
}
