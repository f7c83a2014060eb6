import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';

/** What a draw has brought. Views that a logout closes in the middle of one say nothing. */
export function showWon(gains: readonly ItemEntry[]): void {
  if (gains.length && models.f_getLogin().$_isLogin) open(ViewId.GONG_XI_HUO_DE, gains);
}
