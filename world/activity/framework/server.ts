import { SaveDataUtil } from '../../../src/core/save/SaveDataUtil';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** Marks all themes that began before `time` (server seconds) as announced. */
export function markThemesAnnounced(role: Role, time: number): void {
  const { $_ACTIVITY_TITLE_PLAY, $_ACTIVITY_TITLE2_PLAY, $_ACTIVITY_RANK_TITLE_PLAY, $_QUANMING_CROSS_PLAY } =
    SaveDataUtil;
  const keys = [$_ACTIVITY_TITLE_PLAY, $_ACTIVITY_TITLE2_PLAY, $_ACTIVITY_RANK_TITLE_PLAY, $_QUANMING_CROSS_PLAY];
  role.config.text += keys.map((key) => `${key},${time};`).join('');
}

/**
 * For test roles, marks all themes as announced: their opening animation does not play. Themes that began before today
 * are also marked as seen: they have no "new" mark.
 */
export const themes: Feature = (server) =>
  server.onGrowTo((role) => {
    markThemesAnnounced(role, server.seconds);
    const { $_ACTIVITY_TITLE, $_ACTIVITY_TITLE2, $_ACTIVITY_RANK_TITLE, $_QUANMING_CROSS_NEW } = SaveDataUtil;
    const yesterday = server.secondsAt(server.dayOf()) - 1;
    const keys = [$_ACTIVITY_TITLE, $_ACTIVITY_TITLE2, $_ACTIVITY_RANK_TITLE, $_QUANMING_CROSS_NEW];
    role.config.text += keys.map((key) => `${key},${yesterday};`).join('');
  });
