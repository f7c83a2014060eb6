import type { Digits } from '../../../core/ui/componentParts';
import type { Image } from '../../../engine';

/** VIP badges, with the VIP level from which a player has them. */
const badges = [
  { from: 9, source: 'main_chatVip_03_png', width: 48 },
  { from: 5, source: 'main_chatVip_02_png', width: 38 },
  { from: 1, source: 'main_chatVip_01_png', width: 33 },
];

/**
 * Shows the badge for the VIP level `level`, and the number `shown`. Returns the widths of badge and number. Both are 0
 * if the level has no badge.
 */
export function drawVip(badge: Image, number: Digits, level: number, shown = level): readonly [number, number] {
  const badgeRow = badges.find(({ from }) => level >= from);
  badge.source = badgeRow?.source;
  number.value = shown;
  number.visible = !!badgeRow;
  return [badgeRow?.width ?? 0, badgeRow ? number.length : 0];
}
