import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';

/** Milliseconds: what was gained may show a moment later. */
const PAUSE = 300;

/**
 * Asks whether the player wants to see in its own screen what he has gained: once he has looked at what there was, if that is
 * still wanted then. Who has gone there by himself is not asked, but `there` is told.
 */
export function whenSeen(screen: number, isWanted: () => boolean, ask: () => void, there?: () => void): void {
  const { $_render, $_view } = Manager_T;
  const look = () => {
    if (isWanted() && $_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) return;
    $_render.f_remove(look);
    if (!isWanted()) return;
    if ($_view.f_isOpenning(screen)) there?.();
    else ask();
  };
  $_render.f_add(look, undefined, PAUSE);
}
