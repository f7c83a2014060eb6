import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';

/** Milliseconds: what was gained may show a moment later. */
const PAUSE = 300;

/** Goes on once the player has seen what he has gained, if that is still wanted then. */
export function whenSeen(isWanted: () => boolean, goOn: () => void): void {
  const { $_render, $_view } = Manager_T;
  const look = () => {
    if (isWanted() && $_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) return;
    $_render.f_remove(look);
    if (isWanted()) goOn();
  };
  $_render.f_add(look, undefined, PAUSE);
}
