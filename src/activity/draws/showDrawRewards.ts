import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';

/**
 * Shows the rewards of a draw. Does nothing if the player has logged out: the logout closes all views, and a view that
 * is closed during the animation of a draw calls this function at once.
 */
export function showDrawRewards(gains: readonly ItemEntry[]): void {
  if (gains.length && models.f_getLogin().$_isLogin) open(ViewId.GONG_XI_HUO_DE, gains);
}
