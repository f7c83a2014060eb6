import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';

/**
 * Shows the rewards of a draw. Does nothing after a logout: it closes all views, and a view that is closed during a draw
 * shows the rewards at once.
 */
export function showDrawRewards(gains: readonly ItemEntry[]): void {
  if (gains.length && models.f_getLogin().$_isLogin) open(ViewId.GONG_XI_HUO_DE, gains);
}
