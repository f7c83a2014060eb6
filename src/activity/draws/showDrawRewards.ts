import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';

/** Shows the rewards of a draw. Does nothing after a logout, which closes views in the middle of a draw. */
export function showDrawRewards(gains: readonly ItemEntry[]): void {
  if (gains.length && models.f_getLogin().$_isLogin) open(ViewId.GONG_XI_HUO_DE, gains);
}
